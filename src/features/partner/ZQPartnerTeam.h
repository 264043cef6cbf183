// The partners who fight beside the player in a dungeon that the server runs. Each change posts TeamInfo.
#pragma once

#include <vector>

#include "common/Singleton.h"
#include "protocol/partner_protocol_fwd.h"

namespace zq {

class ZQPartnerTeam final : public Singleton<ZQPartnerTeam> {
 public:
  struct Member {
    int partnerid, hp, maxhp, level;
  };

  void reset() { _msgTeamInfo.clear(); }
  void onMapChangeStart() { reset(); }
  // Empty where there are none.
  const std::vector<Member>& getPartnerList() const { return _msgTeamInfo; }
  void reqPartnerRelive(int partnerID);

  void onPartnerReliveAckG2C(const PartnerReliveAckG2C& msg);
  void onPartnerTeamInfoNtfG2C(const PartnerTeamInfoNtfG2C& msg);
  void onPartnerTeamHPChangeNtfG2C(const PartnerTeamHPChangeNtfG2C& msg);

 private:
  std::vector<Member> _msgTeamInfo;
};

}  // namespace zq

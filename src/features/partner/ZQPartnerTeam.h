#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPartnerTeam final : public Singleton<ZQPartnerTeam> {
 public:
  void reset();

  void onPartnerReliveAckG2C(const PartnerReliveAckG2C& msg);
  void onPartnerTeamInfoNtfG2C(const PartnerTeamInfoNtfG2C& msg);
  void onPartnerTeamHPChangeNtfG2C(const PartnerTeamHPChangeNtfG2C& msg);
  void onMapChangeStart();
};

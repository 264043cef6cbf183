// The sample role's partners: the roster with its teams, souls and bag, and how they grow. A new role has
// none.
#pragma once

#include <map>
#include <vector>

#include "protocol/partner_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SamplePartners final : public SampleFeature, public Singleton<SamplePartners> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override { sendRoster(); }
  // Partner items and souls don't go into the role's bag.
  bool onGive(int item, std::int64_t count, int reason) override;

  // The client isn't told. Without a star it has that of its row.
  ClientPartnerData add(int id, int level = 1, int star = 0);
  // Empty for one that isn't owned.
  ClientPartnerData find(int id) const;
  // After a change to its record.
  void report(const ClientPartnerData& partner);
  void sendRoster() const;

  std::map<int, ClientPartnerData> owned;
  std::vector<int> battle, tower;

 private:
  template <class Request, class Ack>
  void onTeam(std::vector<int>& team);
  // Answers with what `act` gives for the partner of the request, and with the partner.
  template <class Request, class Ack, class Act>
  void onGrow(int noPartner, Act act);
  int wear(ClientPartnerData partner, int item, int index);
  int addStar(ClientPartnerData partner, bool common);
  void feed(const PartnerAddExpReqC2G& req);
  void summon(int id);
  int compose(int recipe);
  bool exchange(int formula, int count);
  int souls(int id) const;
  void changeSouls(int id, int change, int reason = 0);
  void changeCommonSouls(int grade, int change, int reason = 0);
  void changeItem(int item, int change, int reason = 0);

  std::map<int, int> _souls, _commonSouls, _bag;
};

}  // namespace zq

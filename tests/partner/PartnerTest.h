// The sample game at level 20, and short ways to partners in it.
#pragma once

#include <gmock/gmock.h>

#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/partner_define_fwd.h"
#include "sample/servers/SamplePartners.h"
#include "support/SampleGameTest.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Helpers change the sample server's state first and let its messages carry the change to the
// client, as in play. Those that call settle return once the client has caught up, so a test can
// check at once.
class PartnerTest : public SampleGameTest {
 protected:
  enum Partner { Bram = 101, Sable, Lark, Yarrow, Corvin, Isolde, Wren, Moss };
  enum Item {
    Notes = 15001,
    Manual,
    Treatise,
    LinenCap = 15101,
    LeatherCap = 15111,
    Scrap = 15151,
    Cord,
    BramSoul = 15201,
    SableSoul,
    DimSoul = 15301,
    ClearSoul,
    TavernTicket = 15401
  };
  using Ints = std::vector<int>;
  using Texts = std::vector<std::string>;

  void SetUp() override { logIn({.level = 20}); }

  static ZQPartnerManager& roster() { return ZQPartnerManager::Instance(); }
  static SamplePartners& partnerServer() { return SamplePartners::Instance(); }
  // The id must be one the roster knows, since the pointer is followed unchecked. Where a partner
  // may be missing, ask the roster's getPartner.
  static const ZQPartnerData& partner(int id) { return *roster().getPartner(id); }

  // The server's own record. After changing it, call `update`.
  ClientPartnerData join(int id, int level = 1, int star = 0) {
    const ClientPartnerData record = partnerServer().add(id, level, star);
    update(record);
    return record;
  }
  void update(const ClientPartnerData& record) {
    partnerServer().report(record);
    settle();
  }
  // Takes the ids as they are, even of partners who haven't joined.
  void setTeam(const Ints& team) {
    partnerServer().battle = team;
    partnerServer().sendRoster();
    settle();
  }
  void give(int item, int count = 1, int reason = 0) {
    role().give(item, count, reason);
    settle();
  }
  // The answer carries nothing but its code, so a success sent this way has no record with it.
  template <class Ack>
  void receiveResult(int result) {
    Ack ack;
    ack.set_result(result);
    receive(ack);
  }
  // The record is passed by value but shares its data with the caller's. The client learns of the
  // change only through `update`.
  static void wear(ClientPartnerData record, const Ints& items) {
    record.clear_equip();
    for (const int item : items) record.add_equip(item);
  }
  static Ints ints(const RecordValues<int>& values) { return {values.begin(), values.end()}; }

  // No notification shows, or comes within a few seconds.
  bool isSilent() {
    // Takes three seconds when it succeeds. A notification already on the screen counts too.
    return !client->waitUntil(3, [] { return screen("uinotification").find(": ") != std::string::npos; });
  }
};

}  // namespace zq

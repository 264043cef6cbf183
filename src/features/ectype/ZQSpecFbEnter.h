// The material dungeon: a series of loops, each against the recorded team of another role. The server runs
// the fights; the report is that of the last one.
#pragma once

#include <cstdint>
#include <vector>

#include "common/Singleton.h"
#include "core/ZQEventManager.h"
#include "ectype/DamageReport.h"
#include "protocol/arena_define.h"
#include "protocol/arena_protocol_fwd.h"
#include "protocol/ectype_protocol_fwd.h"

namespace zq {

struct ZQCsvSpecialectype;

// As the servers tell it to whoever enters the world.
struct ToldLoops : DamageReport {
  std::vector<ArenaTeamData> listChallengeInfo;  // that of loop 1 first
  int iCurLoop = 1;
  std::int64_t iTotalMoney = 0;
  bool bSpeFbEnter = false;
};

class ZQSpecFbEnter final : public Singleton<ZQSpecFbEnter>, public ToldLoops {
 public:
  void reset() { static_cast<ToldLoops&>(*this) = {}; }
  void onMapChangeStart();
  // A row for each loop, in their order.
  static std::vector<const ZQCsvSpecialectype*> getCsvDataList();

  void reqGetLoopReward(int loop);
  void reqExitSpFb();
  // Asks for the loops, which show when the next map has loaded.
  void reqShowSpeEnter();

  void onMaterialInfoNtfG2C(const MaterialInfoNtfG2C& msg);
  void onMaterialGetRewardAckG2C(const MaterialGetRewardAckG2C& msg);
  void specFbEnterInfo(const EctypeEndNtfG2C& msg);

 private:
  void onEvent(const ZQEvent& event);

  EventListener _loadingFinish{this, &ZQSpecFbEnter::onEvent};
};

}  // namespace zq

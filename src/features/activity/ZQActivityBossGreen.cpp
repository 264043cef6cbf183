// The green boss: its health on each line, and who hurts it most.
#include <algorithm>

#include "activity/ZQActivityBoss.h"
#include "activity/uigreenbossdpslist.h"
#include "activity/uigreenmapboss.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/boss_protocol.h"

namespace zq {

// The highest health on a single line, not a sum; 0 when no lines are known.
std::int64_t ZQActivityBoss::getMaxGreenBossLeftHP() const {
  std::int64_t most = 0;
  for (const GreenBossLine& line : listGreenBossHP) most = std::max(most, line.hp);
  return most;
}

// Null for an unknown line. The pointer holds until the next onGreenBossInfoAckG2C, which rebuilds
// the list.
const GreenBossLine* ZQActivityBoss::getGreenBossInfoByLineId(int line) const {
  const auto found = std::ranges::find(listGreenBossHP, line, &GreenBossLine::lineid);
  return found == listGreenBossHP.end() ? nullptr : &*found;
}

void ZQActivityBoss::reqGreenBossInfo() { send(GreenBossInfoReqC2M()); }

void ZQActivityBoss::onGreenBossInfoAckG2C(const GreenBossInfoAckG2C& msg) {
  nGreenBossID = msg.bossid();
  nGreenBossCount = msg.todaytotalcount();
  nNoticeGreenBossID = msg.forenoticebossid();
  // The lines are rebuilt from scratch, so a line missing from the answer disappears.
  listGreenBossHP.clear();
  for (const GreenBossLineData line : msg.linebosshp())
    listGreenBossHP.push_back({line.lineid(), line.hp().value(), line.mapid(), line.serverid()});
  // Puts the lines in order of their number, whatever order the server sent them in.
  std::ranges::sort(listGreenBossHP, {}, &GreenBossLine::lineid);
  uigreenmapboss& panel = uigreenmapboss::Instance();
  panel.showAnswer([&] { panel.refresh(); });
}

// Each notice replaces the whole ranking and this role's own rank and damage, and notes the play
// time at which it came. All of it is stored before the list is drawn, since the redraw takes no
// data as argument.
void ZQActivityBoss::onGreenBossDpsNtfG2C(const GreenBossDpsNtfG2C& msg) {
  fGreenBossDpsNtfTime = playTime();
  listGreenBossRank.clear();
  for (const GreenBossRankData entry : msg.ranklist())
    listGreenBossRank.push_back({entry.rank(), entry.hurt().value(), entry.name()});
  iMyGreenBossRank = msg.myrank();
  iMyGreenBossDps = msg.mydps().value();
  uigreenbossdpslist& list = uigreenbossdpslist::Instance();
  list.showOrRedraw([&] { list.refresh(); });
}

}  // namespace zq

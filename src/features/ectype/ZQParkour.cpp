/*
 * Takes the player's own place and time and the ranking from the server's race result, sorts the
 * runners and redraws the finish screen.
 */
#include "ectype/ZQParkour.h"

#include <algorithm>

#include "ectype/uiparkfinish.h"
#include "protocol/activity_protocol.h"

namespace zq {

void ZQParkour::reset() {
  iSelfRank = 0;
  iSelfTime = 0;
  listRankPlayers.clear();
}

void ZQParkour::onParkourResultNtfG2C(const ParkourResultNtfG2C& msg) {
  if (msg.has_myrank()) iSelfRank = msg.myrank();
  if (msg.has_mytime()) iSelfTime = msg.mytime();
  // A message without runners keeps the ranking that is there.
  if (!msg.result().empty()) listRankPlayers.clear();
  for (const ParkourRankData& runner : msg.result())
    listRankPlayers.push_back({runner.rank(), runner.playername(), runner.time()});
  std::ranges::stable_sort(listRankPlayers, sortByRank);
  uiparkfinish::Instance().showOrRedraw();
}

}  // namespace zq

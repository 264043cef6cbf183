// An idle frame in the league's city, at a tip, among 15 buildings and 30 courtyards.
#include "Crowd.h"
#include "league/ZQLeague.h"
#include "league/uicityinfo.h"
#include "manor/uihousetip.h"

namespace zq {
namespace {

void BM_FrameInCity(benchmark::State& state) {
  Crowd crowd;
  ZQLeague& held = ZQLeague::Instance();
  held.LeagueInfo = league::Info();
  held.LeagueInfo->leaguename = "A name too long for a short string";
  // The sample game has fewer spots and courtyards, so several share one.
  for (int i = 0; i < 15; ++i)
    held.listLeagueBuildings.push_back({.buildingid = 1 + i % 5, .position = 1 + i % 5});
  for (int i = 0; i < 30; ++i)
    held.listLeagueManors.push_back({3 + i % 2, 7, "Another name too long for a short string"});
  ZQSceneManager::Instance().changeMap(ZQLeague::CityMapId);
  crowd.client.wait(3);
  ZQActorMain::Instance().syncPos({8, state.range(0) ? 24.0 : 13.0});
  crowd.run(state, [](int) {});
  state.counters["tips"] = uicityinfo::Instance().IsShow() + uihousetip::Instance().IsShow();
}
BENCHMARK(BM_FrameInCity)
    ->ArgName("courtyard")
    ->Arg(0)
    ->Arg(1)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq

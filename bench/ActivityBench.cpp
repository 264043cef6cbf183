// A frame of the dance, and the sorting of the activity list.
#include "Crowd.h"
#include "activity/ZQActivity.h"
#include "activity/ZQActivityDance.h"
#include "activity/ZQCsvDayactivity.h"
#include "core/ZQConfig.h"
#include "protocol/activity_protocol.h"

namespace zq {
namespace {

// 100 players walk over a floor of 6 areas, which count them or don't.
void BM_DanceFrame(benchmark::State& state) {
  Crowd crowd;
  ZQSceneManager::Instance().changeMap(ZQActivityDance::kRoomMap);
  crowd.client.waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; });
  ZQConfig::Instance().listDanceDesignID = {1, 2, 3, 4, 5, 6};
  ZQActivityDance::Instance().reset();
  for (int i = 0; i < 100; ++i) {
    ZQActor& dancer = *ZQActorManager::Instance().addActor(10 + i, EActorType::Player);
    dancer.setProfession(EProfessionID::EProfessionID_Swordman);
    // Rows of 14, half a unit off the whole numbers: dancer 99 stands at x = 1.5 + 1 and y = 1.5 +
    // 7, as 99 / 14 is cut to 7.
    dancer.syncPos({1.5 + i % 14, 1.5 + i / 14});
    dancer.refreshProperty();
    dancer.setMoveSpeed(100);
  }
  DanceStepNtfG2C step;
  step.set_stepid(state.range(0) ? 2 : 1);
  step.set_processid(1);
  ZQActivity::Instance().onDanceStepNtfG2C(step);
  // The step is announced once, before the warm-up; the measured frames add no work of their own.
  crowd.run(state, [](int) {});
}
BENCHMARK(BM_DanceFrame)->ArgName("counting")->Arg(0)->Arg(1)->UseManualTime()->Unit(benchmark::kMicrosecond);

// 80 rows, half of them with two slots.
void BM_SortActivities(benchmark::State& state) {
  Crowd crowd;
  std::vector<ZQCsvDayactivity> table(80);
  ZQActivity::Rows unsorted;
  for (int i = 0; ZQCsvDayactivity & row : table) {
    // Counts i up for the whole row, so the lines below see 1 to 80 and must stay after this one.
    row.iActivityID = 1000 + ++i;
    // 37 and 80 share no factor, so the rows get each index from 0 to 79 once, in mixed order: 37,
    // 74, 31 and so on.
    row.iSortIndex = i * 37 % 80;
    row.iActivityLv = i % 5 == 0 ? i : 0;
    row.iMaxActivityLv = 120;
    row.iMaxCount = row.iDynamicMaxCount = i % 7;
    // Odd rows get two slots, row 13 for example "01:00-01:30" and the evening one; even rows keep
    // an empty list.
    if (i % 2) row.listStrTimeSlot = {formatText("%02d:00-%02d:30", i % 12, i % 12), "20:00-21:00"};
    unsorted.push_back(&row);
  }
  for (auto _ : state) {
    // Sorting works in place, so each round needs a fresh unsorted copy. Only pointers into
    // `table` are copied, and that small cost is part of the figure.
    ZQActivity::Rows rows = unsorted;
    ZQActivity::Instance()._sortActivity(rows);
    benchmark::DoNotOptimize(rows.data());
  }
}
BENCHMARK(BM_SortActivities)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq

// Courtyards in sight and a large interior: twice the objects should cost little more than twice as much.
#include "Crowd.h"
#include "headless/HeadlessEditObjects.h"
#include "manor/ZQCsvHouselevelup.h"
#include "manor/ZQManor.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/manor_protocol.h"

namespace zq {
namespace {

constexpr int kCourtyards = 20, kChair = 21001, kCottage = 21301, kPlanks = 21101;

void place(DecorationData record, int item, int x, int y, std::uint64_t guid) {
  record.set_decorationid(item);
  record.set_posx(x);
  record.set_posy(y);
  record.set_guid(UInt64(guid));
}

EnterSightNtfG2C courtyards(int objects) {
  EnterSightNtfG2C sight;
  for (int id = 1; id <= kCourtyards; ++id) {
    SnapShotManorData manor = sight.add_manorinfo();
    manor.set_manorid(id);
    manor.set_ownername("A name too long for a short string");
    for (int i = 0; i < objects; ++i)
      place(manor.add_outdecorations(), i == 0 ? kCottage : kChair, id * 10 + i % 10, i / 10, id * 1000 + i);
  }
  return sight;
}

// The player stands at the tip of the first.
void BM_FrameAmongCourtyards(benchmark::State& state) {
  Crowd crowd;
  ZQActorMain::Instance().syncPos({13.5, 8});
  ZQManor::Instance().onManorEnterSight(courtyards(state.range(0)).manorinfo());
  crowd.run(state, [](int) {});
}
BENCHMARK(BM_FrameAmongCourtyards)
    ->ArgName("objects")
    ->Arg(60)
    ->Arg(120)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

void BM_CourtyardsAnnouncedAgain(benchmark::State& state) {
  Crowd crowd;
  const EnterSightNtfG2C sight = courtyards(state.range(0));
  for (auto _ : state) {
    ZQManor::Instance().onManorEnterSight(sight.manorinfo());
    ZQManor::Instance().update();
  }
  state.counters["objects"] = HeadlessEditObjects::Instance().objects.size();
}
BENCHMARK(BM_CourtyardsAnnouncedAgain)->ArgName("objects")->Arg(60)->Arg(120)->Unit(benchmark::kMicrosecond);

// Map and floor are loaded, so each notice builds at once.
void BM_BuildInterior(benchmark::State& state) {
  Crowd crowd;
  // The sample game has no house as large.
  auto* house = const_cast<ZQCsvHouselevelup*>(ZQCsvHouselevelupManager::Instance().getDataByLevel(3));
  house->iWidth = house->iLength = 40;
  ManorOnEnterNtfG2C ntf;
  ntf.set_ownerid(Int64(2));
  ntf.set_manorlevel(3);
  place(ntf.add_indecorations(), kPlanks, 0, 0, 1);
  for (int i = 1; i < state.range(0); ++i) place(ntf.add_indecorations(), kChair, i % 40, i / 40, i + 1);
  ZQManor::Instance().onManorOnEnterNtfG2C(ntf);
  crowd.client.wait(3);
  for (auto _ : state) ZQManor::Instance().onManorOnEnterNtfG2C(ntf);
  state.counters["objects"] = HeadlessEditObjects::Instance().objects.size();
}
BENCHMARK(BM_BuildInterior)->ArgName("decorations")->Arg(300)->Arg(600)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq

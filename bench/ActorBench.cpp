// The frame with many actors in sight, all moving, and the two messages that bring and take them.
#include "Crowd.h"
#include "actor/ZQActorHandler.h"
#include "protocol/gameworld_protocol.h"

namespace zq {
namespace {

struct Players : Crowd {
  explicit Players(int count) : enter(players(count)) {
    for (int i = 0; i < count; ++i) exit.add_charid(Int64(kFirstID + i));
  }
  EnterSightNtfG2C enter;
  ExitSightNtfG2C exit;
};

// The whole frame of the logic, heads and names included.
void BM_FrameWithActors(benchmark::State& state) {
  Players crowd(static_cast<int>(state.range(0)));
  ZQActorHandler::Instance().onEnterSightNtfG2C(crowd.enter);
  crowd.client.wait(2);
  crowd.run(state, [](int) {});
}
BENCHMARK(BM_FrameWithActors)->Arg(100)->Arg(300)->Arg(1000)->UseManualTime()->Unit(benchmark::kMicrosecond);

void BM_ActorsEnterAndLeave(benchmark::State& state) {
  Players crowd(static_cast<int>(state.range(0)));
  for (auto _ : state) {
    ZQActorHandler::Instance().onEnterSightNtfG2C(crowd.enter);
    ZQActorHandler::Instance().onExitSightNtfG2C(crowd.exit);
    ZQActorManager::Instance().update();
  }
}
BENCHMARK(BM_ActorsEnterAndLeave)->Arg(100)->Arg(300)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq

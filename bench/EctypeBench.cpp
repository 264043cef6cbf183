// A dungeon's flow of 100 triggers that all wait for monsters to die. A steady frame must not allocate, and
// killing twice the monsters may cost 2.5 times as much at most.
#include <benchmark/benchmark.h>

#include <chrono>

#include "Bench.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "common/Format.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessHost.h"
#include "support/GameTables.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr int kDen = 3, kWolf = 312, kTriggers = 100;

// Packs the tables on the first call and hands out the same folder afterwards, so every Den shares
// it.
const std::string& game() {
  static const std::string folder = [] {
    std::string rows =
        "iUniqueID,iFlowID,iFrontFlowID,fIndicatePosX,fIndicatePosY,listICondition,listStrConditionParam\n3,"
        "1,0,,,,\n";
    // A variable that nobody sets keeps them waiting.
    const char* waits[] = {"301;102,|never;1", "302;102,312|never;1", "302;102,313|never;1",
                           "303;102,312|never;1", "304;201,312;9|0;0;1"};
    // Flows 2 to 100 all name flow 1 as the one before them, so they wait side by side and not in
    // a chain. Each text in `waits` fills the last two columns, with the comma between them: flow
    // 5 takes waits[0] and becomes "3,5,1,30,25,301;102,|never;1".
    for (int flow = 2; flow <= kTriggers; ++flow)
      rows += formatText("3,%d,1,30,25,%s\n", flow, waits[flow % std::size(waits)]);
    return packTablesOverSample("ectype-bench", {{"ectype/ectypeflowpath", rows}});
  }();
  return folder;
}

class Den {
 public:
  Den() {
    client.wait(4);
    ZQActorManager::Instance().createActorMain(1);
    ZQSceneManager::Instance().changeMap(kDen);
    client.wait(5);
  }
  // Clears the den first, so that each call leaves exactly this many monsters, whatever the last
  // round left behind.
  void fill(std::int64_t monsters) {
    ZQActorManager::Instance().removeAllExceptMain();
    // They stand in rows of 20, so 120 of them take x from 10 to 29 and y from 10 to 15. With
    // their AI off they add no fighting to the figure.
    for (int i = 0; i < monsters; ++i)
      ZQEctypeManager::Instance()
          .addLevelMonster(kWolf, 1, 0, 10 + i % 20, 10 + i / 20)
          ->getActorAI()
          ->setEnabled(false);
    client.wait(1);
  }

  // Initialised before the constructor's body runs, so the tables are in place when the body first
  // waits.
  BenchClient client{game()};
};

// Reports the time of `work` alone. The benchmark must be registered with UseManualTime(), or the
// library takes no notice of it.
template <class Work>
void time(benchmark::State& state, Work work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
}

void BM_DungeonFrame(benchmark::State& state) {
  Den den;
  den.fill(60);
  // A long run-up, so that what is allocated once has been allocated before the counting begins.
  den.client.wait(60);
  double now = ZQGameClient::Instance().getTime();
  std::int64_t allocated = 0;
  for (auto _ : state) {
    // The host's tick stays outside both the time and the allocations.
    HeadlessHost::Instance().tick(kFrame);
    const std::int64_t before = allocations;
    time(state, [&] { ZQGameClient::Instance().update(now += kFrame); });
    allocated += allocations - before;
  }
  state.counters["allocations"] = static_cast<double>(allocated);
}
BENCHMARK(BM_DungeonFrame)->Iterations(900)->UseManualTime()->Unit(benchmark::kMicrosecond);

void BM_DungeonKillAll(benchmark::State& state) {
  Den den;
  for (auto _ : state) {
    // Killing empties the den, so every round fills it again, outside the measured time.
    den.fill(state.range(0));
    time(state, [] { ZQEctypeManager::Instance().killMonster(); });
  }
}
// The number of rounds is fixed because the library would otherwise choose it by the short
// measured time, and the slow refilling would stretch the run.
BENCHMARK(BM_DungeonKillAll)
    ->Arg(60)
    ->Arg(120)
    ->Iterations(100)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq

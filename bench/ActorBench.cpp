// The frame with many actors in sight, all moving, and the two messages that bring and take them.
#include <benchmark/benchmark.h>

#include <chrono>

#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "client/ZQGameClient.h"
#include "headless/HeadlessClient.h"
#include "headless/HeadlessHost.h"
#include "protocol/gameworld_protocol.h"
#include "world/ZQSceneManager.h"

namespace {

struct World {
  explicit World(int players) : client({SAMPLE_DIR, "/tmp/game-bench/", 1, 1.0 / 30}) {
    client.wait(3);
    ZQActorManager::Instance().createMain(1);
    ZQSceneManager::Instance().changeMap(2);
    client.waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; });
    for (int i = 0; i < players; ++i) {
      SnapShotPlayerData player = enter.add_playerinfo();
      SnapShotFighterData fighter = player.mutable_fighterdata();
      fighter.mutable_characterdata().set_id(Int64(std::int64_t{100 + i}));
      fighter.mutable_characterdata().set_name("player " + std::to_string(i));
      fighter.mutable_characterdata().set_posx(1 + i % 50);
      fighter.mutable_characterdata().set_posy(1 + i / 50 % 8);
      fighter.set_hp(100);
      fighter.set_hpmax(100);
      fighter.set_movespeed(100);
      exit.add_charid(Int64(std::int64_t{100 + i}));
    }
  }
  HeadlessClient client;
  EnterSightNtfG2C enter;
  ExitSightNtfG2C exit;
};

// The whole frame of the logic, heads and names included. The host moves them outside the time taken.
void BM_FrameWithActors(benchmark::State& state) {
  World world(static_cast<int>(state.range(0)));
  ZQActorHandler::Instance().onEnterSightNtfG2C(world.enter);
  world.client.wait(2);
  double time = ZQGameClient::Instance().getTime();
  for (int frame = 0; auto _ : state) {
    if (frame++ % 30 == 0)
      ZQActorManager::Instance().forEach([&](ZQActor& actor) {
        if (!actor.isMain()) actor.pushNormalMoveEvent(1 + (actor.getID() + frame) % 50, 2);
      });
    HeadlessHost::Instance().tick(1.0 / 30);
    const auto start = std::chrono::steady_clock::now();
    ZQGameClient::Instance().update(time += 1.0 / 30);
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  }
}
BENCHMARK(BM_FrameWithActors)->Arg(100)->Arg(300)->Arg(1000)->UseManualTime()->Unit(benchmark::kMicrosecond);

void BM_ActorsEnterAndLeave(benchmark::State& state) {
  World world(static_cast<int>(state.range(0)));
  for (auto _ : state) {
    ZQActorHandler::Instance().onEnterSightNtfG2C(world.enter);
    ZQActorHandler::Instance().onExitSightNtfG2C(world.exit);
    ZQActorManager::Instance().update();
  }
}
BENCHMARK(BM_ActorsEnterAndLeave)->Arg(100)->Arg(300)->Arg(1000)->Unit(benchmark::kMicrosecond);

}  // namespace

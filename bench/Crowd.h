// A client in the marsh, for figures of whole frames with many actors in sight.
#pragma once

#include <benchmark/benchmark.h>

#include <chrono>

#include "Bench.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQGameClient.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleGame.h"
#include "world/ZQSceneManager.h"

namespace zq {

struct Crowd {
  static constexpr int kWarmFrames = 300;
  static constexpr std::int64_t kFirstID = 100;

  Crowd() {
    client.waitUntil(60, [] { return ZQGameClient::Instance().getLoadingProgress() >= 1; });
    client.wait(2);
    ZQActorManager::Instance().createMain(1)->setProfession(EProfessionID::EProfessionID_Swordman);
    ZQSceneManager::Instance().changeMap(2);
    client.waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; });
  }

  // With the sample game's servers, and every feature unlocked.
  explicit Crowd(const SamplePlayer& player, const std::string& game = SAMPLE_DIR) : client(game) {
    SampleGame::Instance().addLines(client);
    SampleGame::Instance().logIn(client, player);
  }

  static EnterSightNtfG2C players(int count, int hp = 100) {
    EnterSightNtfG2C enter;
    for (int i = 0; i < count; ++i) {
      SnapShotFighterData fighter = enter.add_playerinfo().mutable_fighterdata();
      fighter.mutable_characterdata().set_id(Int64(kFirstID + i));
      fighter.mutable_characterdata().set_name("player " + std::to_string(i));
      fighter.mutable_characterdata().set_posx(1 + i % 50);
      fighter.mutable_characterdata().set_posy(1 + i / 50 % 8);
      fighter.set_hp(hp);
      fighter.set_hpmax(hp);
      fighter.set_movespeed(100);
    }
    return enter;
  }

  // Runs frames in which everybody keeps walking. What counts is the logic's update, with `work(frame)`
  // before it; the host's own work is left out. "allocations" is their number a frame once the pools are
  // warm.
  void run(benchmark::State& state, auto&& work, bool walking = true) {
    double time = ZQGameClient::Instance().getTime();
    int frame = 0;
    std::int64_t allocated = 0;
    const auto runFrame = [&] {
      if (frame++ % 30 == 0 && walking)
        ZQActorManager::Instance().forEach([&](ZQActor& actor) {
          if (!actor.isMain()) actor.pushNormalMoveEvent(1 + (actor.getID() + frame) % 50, 2);
        });
      HeadlessHost::Instance().tick(kFrame);
      const std::int64_t before = allocations;
      const auto start = std::chrono::steady_clock::now();
      work(frame);
      ZQGameClient::Instance().update(time += kFrame);
      allocated += allocations - before;
      return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    while (frame < kWarmFrames) runFrame();
    allocated = 0;
    for (auto _ : state) state.SetIterationTime(runFrame());
    state.counters["models"] = HeadlessActors::Instance().count(false);
    state.counters["allocations"] = {static_cast<double>(allocated), benchmark::Counter::kAvgIterations};
  }

  BenchClient client;
};

}  // namespace zq

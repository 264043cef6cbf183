// A client in the marsh, for figures of whole frames with many actors in sight.
#pragma once

#include <benchmark/benchmark.h>

#include <chrono>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQGameClient.h"
#include "headless/HeadlessClient.h"
#include "headless/HeadlessHost.h"
#include "world/ZQSceneManager.h"

struct Crowd {
  static constexpr double kFrame = 1.0 / 30;

  Crowd() : client({SAMPLE_DIR, "/tmp/game-bench/", 1, kFrame}) {
    client.wait(4);
    ZQActorManager::Instance().createMain(1);
    ZQSceneManager::Instance().changeMap(2);
    client.waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; });
  }

  // Runs frames in which everybody keeps walking. What counts is the logic's update, with `work(frame)`
  // before it; the host's own work is left out.
  void run(benchmark::State& state, auto&& work) {
    double time = ZQGameClient::Instance().getTime();
    int frame = 0;
    for (auto _ : state) {
      if (frame++ % 30 == 0)
        ZQActorManager::Instance().forEach([&](ZQActor& actor) {
          if (!actor.isMain()) actor.pushNormalMoveEvent(1 + (actor.getID() + frame) % 50, 2);
        });
      HeadlessHost::Instance().tick(kFrame);
      const auto start = std::chrono::steady_clock::now();
      work(frame);
      ZQGameClient::Instance().update(time += kFrame);
      state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    }
  }

  HeadlessClient client;
};

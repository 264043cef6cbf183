// A whole frame of the logic with a fight of many monsters in sight, all moving and being hit: actors,
// events, heads, floating numbers and the target frame. The host's own work is left out.
#include <benchmark/benchmark.h>

#include <chrono>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/uiactornumber.h"
#include "client/ZQGameClient.h"
#include "headless/HeadlessClient.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessUI.h"
#include "skill/skill.enums.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace {

constexpr double kFrame = 1.0 / 30;
constexpr int kWolf = 301;
constexpr int kHits = 10;        // each frame
constexpr int kHP = 1000000000;  // nobody dies

void BM_FightWithMonsters(benchmark::State& state) {
  HeadlessClient client({SAMPLE_DIR, "/tmp/game-bench/", 1, kFrame});
  client.wait(4);
  ZQActorManager& actors = ZQActorManager::Instance();
  actors.createMain(1);
  ZQSceneManager::Instance().changeMap(2);
  client.waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; });
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  const int count = static_cast<int>(state.range(0));
  for (int i = 0; i < count; ++i) {
    auto* monster = static_cast<ZQActorMonster*>(actors.addActor(100 + i, EActorType::Monster));
    monster->setCsvID(kWolf);
    monster->syncPos({1.0 + i % 50, 1.0 + i / 50 % 8});
    monster->refreshProperty();
    monster->setMoveSpeed(100);
    monster->setHPMax(kHP);
    monster->setHP(kHP);
  }
  ZQActorMain::Instance().setSelectActorID(100);
  client.wait(2);

  double time = ZQGameClient::Instance().getTime();
  int frame = 0;
  for (auto _ : state) {
    if (++frame % 30 == 0)
      actors.forEach([&](ZQActor& actor) {
        if (!actor.isMain()) actor.pushNormalMoveEvent(1 + (actor.getID() + frame) % 50, 2);
      });
    HeadlessHost::Instance().tick(kFrame);
    const auto start = std::chrono::steady_clock::now();
    for (int hit = 0; hit < kHits; ++hit) {
      ZQActor* target = actors.findActorByID(100 + (frame * kHits + hit) % count);
      target->setHP(target->getHP() - 5);
      uiactornumber::Instance().addPopupNumberHurt(EFlytextType::NormalHurtFromRole,
                                                   EShowFlagType::NormalHurt, -5, target->getID(), 1);
    }
    ZQGameClient::Instance().update(time += kFrame);
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  }
  const auto showing = [](const char* dialog, const char* list) {
    const auto& items = HeadlessUI::Instance().dialog(dialog)->child(list)->items();
    return std::count_if(items.begin(), items.end(), [](const auto& item) { return item->isVisible(); });
  };
  state.counters["heads"] = static_cast<double>(showing("uiactorhead", "list_hpbar"));
  state.counters["numbers"] = static_cast<double>(showing("uiactornumber", "multilist_normal"));
}
BENCHMARK(BM_FightWithMonsters)
    ->Arg(100)
    ->Arg(300)
    ->Arg(1000)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

}  // namespace

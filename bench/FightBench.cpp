// A whole frame of the logic with a fight of many monsters in sight, all moving and being hit: actors,
// events, heads, floating numbers and the target frame.
#include "Crowd.h"
#include "actor/ZQActorMonster.h"
#include "actor/uiactornumber.h"
#include "headless/HeadlessUI.h"
#include "skill/skill.enums.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kWolf = 301;
constexpr int kHits = 10;        // each frame
constexpr int kHP = 1000000000;  // nobody dies

void BM_FightWithMonsters(benchmark::State& state) {
  Crowd crowd;
  ZQActorManager& actors = ZQActorManager::Instance();
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  const int count = static_cast<int>(state.range(0));
  for (int i = 0; i < count; ++i) {
    // The cast is unchecked and relies on addActor() making a ZQActorMonster for this type.
    auto* monster = static_cast<ZQActorMonster*>(actors.addActor(100 + i, EActorType::Monster));
    monster->setCsvID(kWolf);
    // There are 50 * 8 = 400 places. From monster 400 on they are used again, so with 1000
    // monsters two or three begin on the same one.
    monster->syncPos({1.0 + i % 50, 1.0 + i / 50 % 8});
    monster->refreshProperty();
    monster->setMoveSpeed(100);
    monster->setHPMax(kHP);
    monster->setHP(kHP);
  }
  // Selects the first monster, so that the target frame has something to show.
  ZQActorMain::Instance().setSelectActorID(100);
  crowd.client.wait(2);

  crowd.run(state, [&](int frame) {
    for (int hit = 0; hit < kHits; ++hit) {
      // The blows go round in order: with 100 monsters, frame 301 hits 3010 % 100 = 10 and the
      // nine after it, and each monster is hit every tenth frame. The result isn't checked for
      // null, which holds while all the IDs stay in sight.
      ZQActor* target = actors.findActorByID(100 + (frame * kHits + hit) % count);
      target->setHP(target->getHP() - 5);
      uiactornumber::Instance().addPopupNumberHurt(EFlytextType::NormalHurtFromRole,
                                                   EShowFlagType::NormalHurt, -5, target->getID(), 1);
    }
  });
  // Counts only visible items, since a list may also hold hidden ones.
  const auto showing = [](const char* dialog, const char* list) {
    const auto& items = HeadlessUI::Instance().dialog(dialog)->child(list)->items();
    return std::count_if(items.begin(), items.end(), [](const auto& item) { return item->isVisible(); });
  };
  // Both counts are taken after the last frame. A zero would tell that the figure lacks the
  // drawing it is meant to include.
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
}  // namespace zq

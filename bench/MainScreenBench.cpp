// What the main screen adds to a frame, and one pass over its red points.
#include "Crowd.h"
#include "common/TimerManager.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessUI.h"
#include "item/ZQCsvItem.h"
#include "item/ZQPackageMain.h"
#include "mainscreen/uimainrole.h"
#include "mainscreen/uimainsystembutton.h"
#include "sample/servers/SampleGame.h"
#include "sample/servers/SampleRole.h"
#include "skill/ActorBuff.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvStatus.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kMonsters = 300, kWolf = 301, kStacks = 200;

// 300 monsters walk, the player's health changes each frame and seven buffs twinkle. The panel must not add
// an allocation.
void BM_FrameWithRolePanel(benchmark::State& state) {
  Crowd crowd;
  ZQConfig::Instance().bIsOffline = false;
  for (int i = 0; i < kMonsters; ++i) {
    ZQActor& monster = *ZQActorManager::Instance().addActor(100 + i, EActorType::Monster);
    monster.setCsvID(kWolf);
    monster.syncPos({1.0 + i % 50, 1.0 + i / 50});
    monster.refreshProperty();
    monster.setMoveSpeed(100);
  }
  ZQActorMain& player = ZQActorMain::Instance();
  player.setHPMax(1000);
  player.setHP(1000);
  std::vector<ActorBuffData*> buffs;
  for (const ZQCsvStatus* row : ZQCsvStatusManager::Instance().getDatas())
    if (row->iShowOrder > 0 && std::ssize(buffs) < SkillConstants::MaxBuffShowCount &&
        !player.getActorBuff().getBuff(row->iStatusID)) {
      buffs.push_back(player.getActorBuff().addBuff(row->iStatusID, row->iLv));
      buffs.back()->setDuration(1);
      buffs.back()->start();
    }
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  uimainrole::Instance().SetShow(state.range(0));
  crowd.run(state, [&](int frame) {
    player.setHP(500 + frame % 500);
    for (ActorBuffData* buff : buffs) buff->setDuration(1);
  });
  const auto icons = HeadlessUI::Instance().findVisible("uimainrole", "uilist_buff");
  state.counters["icons"] = icons ? icons->rowCount() : 0;
}
BENCHMARK(BM_FrameWithRolePanel)
    ->ArgName("panel")
    ->Arg(0)
    ->Arg(1)
    ->UseManualTime()
    ->Unit(benchmark::kMicrosecond);

// A player of the top level stands in the town. Nothing may be allocated, and no control may change but the
// clock's; "changes" counts the frames in which one did.
void BM_IdleFrameInTown(benchmark::State& state) {
  Crowd crowd({.level = 100});
  crowd.client.wait(30);
  crowd.run(
      state, [](int) {}, false);

  std::string before = HeadlessUI::Instance().screenText();
  int changes = 0;
  for (int frame = 0; frame < 900; ++frame) {
    crowd.client.frame();
    const std::string now = HeadlessUI::Instance().screenText();
    changes += std::exchange(before, now) != now;
  }
  state.counters["changes"] = changes;
}
BENCHMARK(BM_IdleFrameInTown)->Iterations(9000)->UseManualTime()->Unit(benchmark::kMicrosecond);

// All 32 buttons show and are marked, the drawer is open and the bag holds 200 stacks.
void BM_RedPointPass(benchmark::State& state) {
  BenchClient client;
  client.waitUntil(60, [] { return ZQGameClient::Instance().getLoadingProgress() >= 1; });
  const auto& items = ZQCsvItemManager::Instance().getDatas();
  SampleRole& role = SampleRole::Instance();
  for (std::size_t i = 0; std::ssize(role.bag) < kStacks; ++i)
    if (const int item = items[i % items.size()]->iItemID; !SampleRole::isCurrency(item))
      role.put(role.newStack(item, 1));
  if (!SampleGame::Instance().logIn(client, {.level = 60})) return state.SkipWithError("the login got stuck");

  uimainsystembutton& hub = uimainsystembutton::Instance();
  const std::vector<MainSystemButton> buttons = mainSystemButtons();
  std::int64_t tests = 0;
  for (const MainSystemButton& real : buttons)
    hub.defineButton({real.eType, [&] { return real.funcIsShow(), true; }, real.funcClick,
                      [&] { return ++tests, real.funcIsTip && real.funcIsTip(); }});
  hub.refresh();
  hub.showMainBottom();
  client.wait(1);
  tests = 0;
  for (auto _ : state) {
    for (const MainSystemButton& button : buttons) hub.addRefreshRedpoint(button.eType);
    // The pass's timer joins in the first step and fires in the second.
    for (int step = 0; step < 2; ++step) TimerManager::Instance().update(1e-9);
  }
  state.counters["tests"] = {static_cast<double>(tests), benchmark::Counter::kAvgIterations};
  state.counters["stacks"] = static_cast<double>(ZQPackageMain::Instance().getItemList().size());
}
BENCHMARK(BM_RedPointPass)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq

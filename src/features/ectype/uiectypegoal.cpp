/*
 * Shows a row for each goal of a client-run dungeon and polls the dungeon's variables twice a
 * second. _drawn keeps the value last written to each row, so a row is touched only when its value
 * changes. onShow sizes both the list and _drawn, and has to run again when the goals change.
 */
#include "ectype/uiectypegoal.h"

#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "ectype/ZQCsvEctypeGoal.h"
#include "ectype/ZQEctypeManager.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

constexpr double kInterval = 0.5;

const ZQCsvEctypeGoal* currentGoal() {
  const ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  return dungeon.isSingle() ? dungeon.getEctypeGoal() : nullptr;
}

}  // namespace

void uiectypegoal::onShow() {
  const ZQCsvEctypeGoal* goal = currentGoal();
  // Empty entries differ from any value, so the first update draws each row, even at 0.
  _drawn.assign(goal ? goal->listStrEctypeVar.size() : 0, std::nullopt);
  UIManager::Instance().quickSetListCount(_uilist_ectypegoal, static_cast<int>(_drawn.size()));
  _updateTimer.repeat(kInterval, [this] { onUpdate(); });
  onUpdate();
}

void uiectypegoal::onUpdate() {
  const ZQCsvEctypeGoal* goal = currentGoal();
  if (!goal || !IsShow()) return;
  for (int i = 0; i < std::min(std::ssize(_drawn), std::ssize(goal->listStrEctypeVar)); ++i) {
    const double value = ZQEctypeManager::Instance().getVar(goal->listStrEctypeVar[i]);
    if (std::exchange(_drawn[i], value) == value) continue;
    // entryOf is given the goal's number from 1, while the variable list is indexed from 0.
    const int target = entryOf(goal->listIParma, i + 1);
    const UIObject item = _uilist_ectypegoal->GetListItemByIndex(i);
    item->FindChild("text_goaltitle")->SetText(gameText("uiectypegoal_title", i + 1));
    item->FindChild("image1")->SetActive(value < target);
    item->FindChild("image2")->SetActive(value >= target);
    item->FindChild("text_goal")
        ->SetText(formatText("%s (%d/%d)", entryOf(goal->listStrGoalDescription, i + 1), value, target));
  }
}

}  // namespace zq

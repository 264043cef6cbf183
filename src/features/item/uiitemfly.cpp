/*
 * Turns the bag's queue of flying items into icons, one per launch step, and sweeps away those
 * whose animation has ended. Each of the two timers drops itself when it has no more work, and
 * onShow starts whichever is missing.
 */
#include "item/uiitemfly.h"

#include "item/ZQPackageMain.h"
#include "ui/ItemCells.h"

namespace zq {
namespace {

constexpr double kLaunchStep = 0.1, kSweepStep = 1.5;

}  // namespace

void uiitemfly::onShow() {
  // Showing the window again leaves a running timer in its rhythm.
  if (!_updateTimer) _updateTimer.emplace().repeat(kLaunchStep, [this] { launch(); });
  if (!_updateDeleteTimer) _updateDeleteTimer.emplace().repeat(kSweepStep, [this] { sweep(); });
}

void uiitemfly::onHide() {
  _updateTimer.reset();
  _updateDeleteTimer.reset();
}

void uiitemfly::launch() {
  ZQPackageMain& bag = ZQPackageMain::Instance();
  if (bag.listFlyItems.empty()) return _updateTimer.reset();
  const UIObject icon = _uilist_item->AddListItem();
  icon->BringToBack();
  fillItemCell(icon, bag.listFlyItems.front().itemid, bag.listFlyItems.front().itemnum);
  bag.removeFlyItemByIndex(1);
}

void uiitemfly::sweep() {
  const int icons = _uilist_item->GetListItemCount();
  // An icon that is about to start needs the sweep too.
  if (icons == 0 && !_updateTimer) return _updateDeleteTimer.reset();
  // Runs backwards, because removing an icon shifts the indexes after it.
  for (int i = icons - 1; i >= 0; --i)
    if (!_uilist_item->GetListItemByIndex(i)->IsPlayingAnimator()) _uilist_item->RemoveListItemByIndex(i);
}

}  // namespace zq

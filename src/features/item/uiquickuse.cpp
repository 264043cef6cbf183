#include "item/uiquickuse.h"

#include "actor/ZQActorMain.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItem.h"
#include "item/ZQItemChoose.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemchoose.h"
#include "item/uiiteminfo.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr double kAcceptDelay = 5, kStep = 0.1;
// Newer players are shown a fine piece beside the worn one before they put it on.
constexpr int kCompareBelowLevel = 40;

ZQPackageMain& bag() { return ZQPackageMain::Instance(); }

}  // namespace

void uiquickuse::show(const UInt64& guid) {
  if (UIManager::Instance().getUIState() == UIConstants::UISTATE_SELECT) return;
  const UInt64 before = std::exchange(_guid, guid);
  const bool sameItem = before == guid;
  if (!sameItem) {
    const int kind = std::exchange(_kind, bag().getItemByOnlyId(guid).itemid());
    if (before != UInt64::zero && IsShow() && kind != _kind) expectTouchFor(kind);
  }
  showOrRedraw([&] { refresh(sameItem); });
}

void uiquickuse::refresh(bool sameItem) {
  const ItemData stack = bag().getItemByOnlyId(_guid);
  if (!stack || (sameItem && stack.itemnum() == _shownCount)) return;
  _shownCount = stack.itemnum();
  if (sameItem) return _text_num->SetText(std::to_string(_shownCount));
  const ZQItem* item = bag().getKindByOnlyId(_guid);
  if (!item) return;

  UIManager::Instance().quickSetItemByItemID(
      _group_item, stack.itemid(),
      {.countText = std::to_string(_shownCount),
       .onClick = [this](const UIEvent& event) { onbutton_item(event.control); }});
  _text_itemname->SetPureText(item->itemCsv->strName);
  if (HostDialog* dialog = GetSelfDlg()) {
    dialog->PlayAnimation("", 0);
    dialog->PlayAnimator("");
  }
  if (item->itemCsv->iShortCut == EItemQuickUse::AutoUse) {
    _timer.start(
        kAcceptDelay, [this](double left) { showCaption(left); }, [this] { onbutton_ok({}); }, kStep);
  } else {
    _timer.stop();
    showCaption(std::nullopt);
  }
}

void uiquickuse::showCaption(std::optional<double> secondsLeft) {
  const bool compare = needsComparison();
  _slider_bar->SetSliderValue(secondsLeft ? *secondsLeft / kAcceptDelay : 1);
  _text_ok->SetPureText(
      secondsLeft ? gameText(compare ? "uiquickuse_check_auto" : "uiquickuse_use_auto", *secondsLeft)
                  : gameText(compare ? "uiquickuse_check" : "uiquickuse_use"));
}

bool uiquickuse::needsComparison() const {
  const ZQItem* item = bag().getKindByOnlyId(_guid);
  return item && item->isEquip() && ZQActorMain::Instance().getLevel() < kCompareBelowLevel &&
         item->itemCsv->iQuality >= EquipQualityType::EquipQuality_Purple &&
         ZQEquipMain::Instance().getEquipInfo(item->getPart());
}

void uiquickuse::onbutton_ok(const UIObject& button) {
  const ItemData stack = bag().getItemByOnlyId(_guid);
  if (!stack || (button && _kind != _touchedKind && _lateTouch.isExpected())) return;
  const UInt64 guid = stack.guid();
  if (needsComparison()) return UIManager::Instance().showInfo(guid, button, true);
  if (ZQItemChoose::Instance().getItemListById(stack.itemid()).empty()) return answer(true);
  // The box stays on offer. Its countdown must not wipe the picks made in it, or in any other.
  if (_timer.isRunning()) {
    _timer.stop();
    showCaption(std::nullopt);
  }
  const bool automatic = !button;
  if (automatic && uiitemchoose::Instance().IsShow()) return;
  ZQItemChoose::Instance().show(stack.itemid(), uiiteminfo::ItemInBag, guid);
}

// An offer is answered once, also when the countdown ends in the frame of a tap.
void uiquickuse::answer(bool use) {
  const ZQItem* item = bag().getKindByOnlyId(_guid);
  // A second piece would be worn in the first one's place, and a second casting bar takes that of the first.
  const bool oneAtATime = item && (item->isEquip() || item->itemCsv->iSing > 0);
  // What the item held may be on offer before the second touch.
  if (use)
    expectTouchFor(oneAtATime ? 0 : _kind);
  else
    _lateTouch.clear();
  bag().quickUseItem(std::exchange(_guid, UInt64::zero), use);
}

void uiquickuse::expectTouchFor(int kind) {
  _touchedKind = kind;
  _lateTouch.expect();
}

void uiquickuse::onbutton_item(const UIObject& button) { UIManager::Instance().showInfo(_guid, button); }

}  // namespace zq

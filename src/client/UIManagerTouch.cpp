// Touches, the popups that they open and close, and the lookups of dialogs and controls by path.
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiitemequipinfo.h"
#include "item/ZQItem.h"
#include "item/ZQItemChoose.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "item/uiiteminfo.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/item_define.h"
#include "task/ZQNoviceManager.h"
#include "task/uitaskdialog.h"
#include "ui/UIManager.h"
#include "ui/ZQUITipManager.h"
#include "ui/uibase.h"
#include "ui/uiclickeffect.h"

namespace zq {
namespace {

// A name with no dialog behind it is passed over, so callers need not check that the dialog
// exists.
void hide(std::string_view name) {
  if (uibase* dialog = uibase::find(name)) dialog->SetShow(false);
}

// Tells each shown dialog with the given trait that a touch fell beside it; what follows is up to
// its own onTouchBeside. The touched dialog is told apart by address, so a null pointer spares
// none.
void closePopups(uibase::Trait closed, const uibase* touched) {
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (dialog.is(closed) && &dialog != touched && dialog.IsShow()) dialog.onTouchBeside();
  });
}

}  // namespace

void UIManager::onUITouchEvent(const std::string& path, double x, double y, bool quiet) {
  const uibase* touched = getUIDlgByPath(path);
  const std::string_view name = touched ? touched->getName() : "";
  if (!quiet && name != "uijoystick") uiclickeffect::Instance().show(x, y);
  // Touches on these two dialogs end here, after the click effect: open popups stay, and neither
  // the tip manager nor the kick-off start time learns of the touch.
  if (name == "uinovicehelp" || name == "uinewsystem") return;

  closePopups(uibase::ClosedByDialogs, touched);
  if (ZQConfig::Instance().bIsDebug) print("fullpath " + path);
  ZQUITipManager::Instance().onUITouchEvent(getUIDlgNameByPath(path), getUIObjectNameByPath(path));
  ZQDrovNetwork::Instance().setKickOffStartTime();
}

void UIManager::onUIObjectEvent(const std::string& path, int event) {
  ZQNoviceManager::Instance().onUIObjectEvent(path, event);
}

void UIManager::onScreenClick() { closePopups(uibase::ClosedByScene, nullptr); }

// "uibag/panel/btn" gives "uibag"; a path without a slash gives an empty name, even if it is
// itself the name of a dialog.
std::string UIManager::getUIDlgNameByPath(std::string_view path) {
  const auto end = path.find('/');
  return end == path.npos ? std::string() : std::string(path.substr(0, end));
}

// Yields the last segment but one, the parent of what the path points to: "uibag/panel/btn" gives
// "panel", and "uibag/btn" gives "uibag".
std::string UIManager::getUIObjectNameByPath(std::string_view path) {
  const auto end = path.rfind('/');
  if (end == path.npos) return {};
  path = path.substr(0, end);
  // With no slash left, rfind returns npos and adding 1 wraps to 0, so the whole remainder is
  // kept.
  return std::string(path.substr(path.rfind('/') + 1));
}

uibase* UIManager::getDlgByName(std::string_view name, bool onlyRegistered) {
  uibase* dialog = uibase::find(name);
  return dialog && onlyRegistered && !dialog->isRegistered() ? nullptr : dialog;
}

uibase* UIManager::getUIDlgByPath(std::string_view path) { return getDlgByName(getUIDlgNameByPath(path)); }

std::pair<uibase*, UIObject> UIManager::getUIByPath(const std::string& path) {
  uibase* dialog = getUIDlgByPath(path);
  if (!dialog) return {};
  return {dialog, dialog->GetUIObjectByPath(path.substr(path.find('/') + 1))};
}

// An empty anchor removes the entry, so a dialog reopened without one isn't moved to its former
// anchor.
void UIManager::addPopup(uibase& dialog, const UIObject& anchor) {
  if (anchor)
    _listPops[&dialog] = anchor;
  else
    _listPops.erase(&dialog);
}

// Positions are centres measured from the middle of the screen, hence the half widths and heights.
// With kRight 640, kTop 360, an anchor spanning -100 to 0 with its top at 50, and a panel of 200
// by 300, the left side has room (-300 >= -640) and so does the top (350 <= 360), so the panel's
// centre goes to (-200, 200).
void UIManager::onPopupReposition(uibase& dialog) {
  const auto popup = _listPops.find(&dialog);
  if (popup == _listPops.end() || !popup->second || !dialog.IsShow()) return;
  const UIObject& anchor = popup->second;
  const UIObject panel = dialog.GetUIObject("iteminfo_bg");
  constexpr double kRight = ZQConstants::ScreenWidth / 2, kTop = ZQConstants::ScreenHeight / 2;
  const double left = anchor->GetUICameraPosX() - anchor->GetWidth() / 2;
  const double right = anchor->GetUICameraPosX() + anchor->GetWidth() / 2;
  const double top = anchor->GetUICameraPosY() + anchor->GetHeight() / 2;
  const double width = panel->GetWidth(), height = panel->GetHeight();

  // To the left of the anchor and above it, as far as the screen has room.
  const bool raised = top + height <= kTop;
  const bool toLeft = left - width >= -kRight;
  // The panel is pushed against the top edge if it is too tall to stand above the anchor, or if
  // neither side has room for its width.
  panel->SetPos(toLeft ? left - width / 2 : right + width / 2,
                raised && (toLeft || right + width <= kRight) ? top + height / 2 : kTop - height / 2);
}

// Shows an item known only by its kind, so an empty record stands in for the owned one. Equipment
// gets the anchor directly and is the only case that uses quickUse.
void UIManager::showInfo(int itemId, const UIObject& anchor, bool quickUse, std::optional<int> showType) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  if (!item) return;
  const int type = showType.value_or(uiiteminfo::TempData);
  const ItemData none(noRecord);
  if (item->isEquip())
    return uiitemequipinfo::Instance().showInfo(*item, none, EquipPartInfo(noRecord), type, anchor, quickUse);
  addPopup(uiiteminfo::Instance(), anchor);
  // Outside the bag, an item with an entry in the choice list opens the chooser instead of the
  // plain info.
  if (type != uiiteminfo::ItemInBag && !ZQItemChoose::Instance().getItemListById(itemId).empty())
    ZQItemChoose::Instance().show(itemId, type);
  else
    uiiteminfo::Instance().showInfo(*item, none, type);
}

void UIManager::showInfo(const UInt64& guid, const UIObject& anchor, bool quickUse,
                         std::optional<int> showType) {
  int type = showType.value_or(uiiteminfo::ItemInBag);
  ItemData record = ZQPackageMain::Instance().getItemByOnlyId(guid);
  if (!record) {
    // Not in the bag, so the worn equipment is searched. This type replaces even one that the
    // caller passed in.
    type = uiiteminfo::EquipOnPart;
    record = ZQEquipMain::Instance().getEquipByOnlyId(guid);
  }
  // A guid found in neither place leaves the record empty, and nothing is shown.
  const ZQItem* item = record ? ZQItemManager::Instance().getItem(record.itemid()) : nullptr;
  if (!item) return;
  if (item->isEquip())
    return uiitemequipinfo::Instance().showInfo(*item, record, EquipPartInfo(noRecord), type, anchor,
                                                quickUse);
  addPopup(uiiteminfo::Instance(), anchor);
  uiiteminfo::Instance().showInfo(*item, record, type);
}

// The caller supplies the record and the part data, so neither bag nor equipment is searched; an
// empty record or an unknown item id shows nothing.
void UIManager::showInfoByMsgItem(const ItemData& record, const EquipPartInfo& part, const UIObject& anchor,
                                  std::optional<int> showType) {
  const ZQItem* item = record ? ZQItemManager::Instance().getItem(record.itemid()) : nullptr;
  if (!item) return;
  const int type = showType.value_or(uiiteminfo::TempData);
  if (item->isEquip()) return uiitemequipinfo::Instance().showInfo(*item, record, part, type, anchor);
  addPopup(uiiteminfo::Instance(), anchor);
  uiiteminfo::Instance().showInfo(*item, record, type);
}

void UIManager::closeDialog() {
  hide("uinpctalk");
  hide("uitasktake");
  uitaskdialog::Instance().close();
}

}  // namespace zq

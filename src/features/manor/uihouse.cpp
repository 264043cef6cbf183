/*
 * Runs the screen of the house state and passes the player's taps on to the editor in ZQManor.
 * onShow settles whose place this is and which groups are active, and the item list is then chosen
 * by those groups and the toggles. While an object is held, the design tools take the place of the
 * list. Hiding the screen ends the editing and brings back the bottom of the HUD.
 */
#include "manor/uihouse.h"

#include "actor/ZQActorMain.h"
#include "chat/uichat.h"
#include "item/ZQItem.h"
#include "mainscreen/uimainsystembutton.h"
#include "manor/ZQManor.h"
#include "manor/uihouselevelup.h"
#include "network/protocol.enums.h"
#include "shared/ZQRPManager.h"
#include "trade/uishop.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

ZQManor& manor() { return ZQManor::Instance(); }

// The editor's panel needs their room.
void showBottomOfHud(bool show) {
  uimainsystembutton::Instance().refreshLeftButton(show);
  uichat::Instance().SetShow(show, true);
}

}  // namespace

void uihouse::openForCourtyard() {
  // The tip stays within reach during the design, whose panel a change of state would cover with the chat.
  if (manor().getEditMode()) return;
  // It may have been opened from beyond the fence, where it offers only the way out.
  if (IsShow()) SetShow(false);
  UIManager::Instance().enterTemporaryState(UIConstants::UISTATE_HOUSE);
}

void uihouse::onShow() {
  const bool ownHouse = manor().isInMyHouse();
  // showLayout depends on this value, now and at each later change of layout, so it must be set
  // first.
  _ownPlace = ownHouse || manor().isInMyCourtyard();
  showLayout(false);
  if (_ownPlace) manor().reqBagItem();
  _group_otherplayer->SetActive(!_ownPlace);
  _group_menu->SetActive(_ownPlace);
  // itemInUse and isInCategory look at whether this group is active to tell house from courtyard.
  // It therefore has to be set before refreshItems.
  _group_inside->SetActive(ownHouse);
  _group_magic->SetActive(ownHouse);
  _group_outside->SetActive(!ownHouse);
  refreshItems();
  refreshRP();
}

// The screen can close in the middle of a design, so the chat and buttons that the design had
// hidden are restored here.
void uihouse::onHide() {
  showBottomOfHud(true);
  manor().setEditMode(false);
}

// The list and the design tools exclude each other. In another player's place neither the toggles
// nor the list appear, whatever is held.
void uihouse::showLayout(bool holding) {
  _group_toggle->SetActive(_ownPlace && !holding);
  _group_manorlist->SetActive(_ownPlace && !holding);
  _group_design->SetActive(holding);
}

// ZQManor calls this on award messages whether or not the screen is open, hence the check.
void uihouse::refreshRP() {
  if (IsShow()) _image_redpoint->SetActive(ZQRPManager::Instance().checkRP(RPSystem::ManorAward, true));
}

// Only the house, the floor and the wall have a single item in use. With a furniture toggle on,
// the result is null and the list starts directly with the stored items.
const ZQItem* uihouse::itemInUse() const {
  if (!_group_inside->IsActive()) return _toggle_house->GetToggleOn() ? manor().getCurMyHouseItem() : nullptr;
  if (_toggle_floor->GetToggleOn()) return manor().getCurFloorItem();
  return _toggle_wall->GetToggleOn() ? manor().getCurWallItem() : nullptr;
}

bool uihouse::isInCategory(const ZQItem& item) const {
  if (!_group_inside->IsActive())
    return (item.isHouse() && _toggle_house->GetToggleOn()) ||
           (item.isNormal() && _toggle_furnitureoutside->GetToggleOn());
  return (item.isFloor() && _toggle_floor->GetToggleOn()) || (item.isWall() && _toggle_wall->GetToggleOn()) ||
         (item.isNormal() && _toggle_furniture->GetToggleOn());
}

// The item in use comes first, with a count of 1 and its mark. Stored items follow if they have an
// item record and fit the toggle that is on.
void uihouse::refreshItems() {
  if (const ZQItem* item = itemInUse()) addCell(item->itemCsv->iItemID, 1, true);
  for (const auto& [itemId, count] : manor().listMyManorItems)
    if (const ZQItem* item = manorItem(itemId); item && isInCategory(*item)) addCell(itemId, count, false);
  _uilist_manor->EndTryAddListItem();
}

void uihouse::addCell(int itemId, int count, bool inUse) {
  const UIObject cell = _uilist_manor->TryAddListItem();
  UIManager::Instance().quickSetItemByItemID(
      cell, itemId,
      {.countText = std::to_string(count), .onClick = [itemId](const UIEvent&) { onbutton_item(itemId); }});
  cell->FindChild("image_using")->SetActive(inUse);
}

void uihouse::onbutton_item(int itemId) { manor().tryPutDecoration(itemId); }

void uihouse::onbutton_design(const UIObject&) {
  // Taps during the animation are dropped, so that the mode does not change again before the panel
  // has arrived.
  if (_group_house->IsPlayingAnimation("houseup") || _group_house->IsPlayingAnimation("housedown")) return;
  const bool edit = !manor().getEditMode();
  manor().setEditMode(edit);
  _group_house->PlayAnimation(edit ? "houseup" : "housedown", 0);
  _text_edit->SetPureText(gameText(edit ? "UIHouse_EditEnd" : "UIHouse_Edit"));
  if (edit)
    manor().startEditCourtyard();
  else
    showLayout(false);
  showBottomOfHud(!edit);
}

// If the editor does not accept the placement, the object stays in hand and the tools stay up.
void uihouse::onbutton_yes(const UIObject&) {
  if (manor().comfirmEdit()) showLayout(false);
}

void uihouse::onbutton_no(const UIObject&) {
  showLayout(false);
  manor().cancleEdit();
}

void uihouse::onbutton_turn(const UIObject&) { manor().turnEdit(); }

// With no built decoration selected there is nothing to take down, so the button acts as a cancel.
void uihouse::onbutton_dismantle(const UIObject& button) {
  const Decoration* built = manor().getCurSelectDecoration();
  if (!built) return onbutton_no(button);
  // The question may stay open for a while. Only the guid is kept, and the selection is looked up
  // again, so a decoration chosen in the meantime is not taken down by the old answer.
  ask(gameText("UIHouse_WarnBreak"), [this, guid = built->guid] {
    const Decoration* held = manor().getCurSelectDecoration();
    if (!held || held->guid != guid) return;
    manor().reqGetBackCurEdit();
    showLayout(false);
  });
}

// Only a player who is drinking is asked. By the time of the answer the screen may have closed,
// and then there is nothing left to leave.
void uihouse::onbutton_goback(const UIObject&) {
  if (!manor().isDrinking()) return leave();
  ask(gameText("uihouse_leave_drinkingwarn"), [this] {
    if (IsShow()) leave();
  });
}

// Inside a house, leaving is a request to ZQManor and the screen stays for now. Outside, the
// screen closes at once and the temporary state from openForCourtyard ends. Editing stops either
// way.
void uihouse::leave() {
  if (manor().isInHouse()) {
    manor().reqLeave();
  } else {
    SetShow(false);
    UIManager::Instance().leaveTemporaryState(UIConstants::UISTATE_HOUSE);
  }
  manor().setEditMode(false);
}

void uihouse::onbutton_jump(const UIObject&) { ZQActorMain::Instance().jump(); }
void uihouse::onbutton_callteamer(const UIObject&) { manor().reqCallTeamMember(); }
void uihouse::onbutton_shop(const UIObject&) { uishop::Instance().show(EShopType::EShopType_Manor); }
void uihouse::onbutton_drink(const UIObject&) { manor().reqDrinkExpAdd(); }
void uihouse::onbutton_manoraward(const UIObject&) { manor().reqAwardInfo(); }
void uihouse::onbutton_pettrain(const UIObject&) { manor().reqPetInfo(); }

void uihouse::onbutton_reset(const UIObject&) {
  ask(gameText("uihouse_confirmreset"), [] { manor().reqReset(); });
}

// The screen also serves the courtyard, where the house cannot be raised.
void uihouse::onbutton_levelup(const UIObject&) {
  if (!manor().isInMyHouse()) return notify("uihouse_leveluperror");
  uihouselevelup::Instance().SetShow(true);
}

}  // namespace zq

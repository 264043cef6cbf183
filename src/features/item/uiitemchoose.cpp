/*
 * Lists the rewards of the open box and lets the player tick as many as its limit. The ticks and
 * their number live in ZQItemChoose, not in the toggles, so a redraw can restore them. Each toggle
 * reports to ontoggle_choice, which brings the box into line or puts the toggle back, and
 * onbutton_ok sends the choice once the limit is reached.
 */
#include "item/uiitemchoose.h"

#include "item/ZQCsvItemchoose.h"
#include "item/ZQItemChoose.h"
#include "item/ZQItemManager.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {

void uiitemchoose::closechooseui() { UIManager::Instance().onDlgClose(*this); }

void uiitemchoose::onShow() {
  ZQItemChoose& box = ZQItemChoose::Instance();
  const ZQItemManager& items = ZQItemManager::Instance();
  const auto options = box.getItemListById(box.iCurItemId);
  // The limit is read from the first option and holds for the whole box.
  box.iCurMaxCanChoseNum = options.empty() ? 0 : options.front()->iMax;
  for (const ZQCsvItemchoose* option : options) {
    const UIObject row = _uilist_choice->TryAddMultiItem(
        box.iCurMaxCanChoseNum > 1 ? "template_choicemore" : "template_choiceonlyone");
    const UIObject toggle = row->FindChild("toggle_choice");
    toggle->SetUserDataNumber(option->iIndex);
    toggle->RegListener(UIConstants::EVENT_ToggleValueChanged,
                        [this](const UIEvent& event) { ontoggle_choice(event.control); });
    toggle->SetToggleOn(box.isChosen(option->iIndex));
    toggle->FindChild("text_itemname")->SetPureText(items.getItemName(option->iRewardID));
    fillItemCell(row->FindChild("group_item"), option->iRewardID, option->iNum);
  }
  _uilist_choice->EndTryAddListItem();
  _uilist_choice->SetListReposition(true);
  _text_title->SetPureText(items.getItemName(box.iCurItemId));
  showTips();
  _button_ok->SetActive(box.canChoose());
}

void uiitemchoose::showTips() {
  const ZQItemChoose& box = ZQItemChoose::Instance();
  _text_tips->SetPureText(
      gameText("uiitemchoose_tips", box.iCurMaxCanChoseNum, box.iCurTotalChoseNum, box.iCurMaxCanChoseNum));
}

void uiitemchoose::ontoggle_choice(const UIObject& toggle) {
  ZQItemChoose& box = ZQItemChoose::Instance();
  // A box that can't be chosen from still lists its rewards, but its toggles go back off.
  if (!box.canChoose()) return toggle->SetToggleOn(false);
  const int index = numberOf(toggle);
  // Ends the calls that setting a toggle from code may cause: box and toggle agree already, so
  // nothing is counted twice.
  if (toggle->GetToggleOn() == box.isChosen(index)) return;
  if (!toggle->GetToggleOn()) {
    box.removeChoseItemListIndex(index);
  } else if (box.iCurTotalChoseNum < box.iCurMaxCanChoseNum) {
    box.addChoseItemListIndex(index);
  } else {
    // With 2 of 2 ticked, a third goes off again. The box never took it in, so there is nothing to
    // remove.
    toggle->SetToggleOn(false);
    notify("uiitemchoose_chosetips", box.iCurMaxCanChoseNum);
  }
  showTips();
}

void uiitemchoose::onbutton_ok(const UIObject&) {
  ZQItemChoose& box = ZQItemChoose::Instance();
  // Fewer than the limit won't do: 1 ticked of 2 brings the notice and sends nothing.
  if (box.iCurTotalChoseNum < box.iCurMaxCanChoseNum)
    return notify("uiitemchoose_oktips", box.iCurMaxCanChoseNum);
  box.reqUseClientSelectItem();
}

}  // namespace zq

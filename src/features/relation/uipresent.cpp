/*
 * Lets the player choose a receiver, a gift and a count, and sends them with some words. The
 * choices live in the shared ZQPresent, and the window draws from them and writes clicks back.
 * Opening or choosing a receiver leads through showPage to refreshItemList, which fetches the
 * gifts and rebuilds the cells. Rows and cells stand in the same order as ZQPresent's lists, and
 * the later updates of a single row depend on that. Hiding the window resets the shared state.
 */
#include "relation/uipresent.h"

#include "chat/maskInput.h"
#include "relation/ZQCsvGift.h"
#include "relation/ZQPresent.h"
#include "relation/relation.enums.h"
#include "ui/PlayerHead.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uiinputnumber.h"

namespace zq {
namespace {

// A page is filled up with empty cells to this number: 4 gifts are followed by 11 of them, while
// 15 or more get none.
constexpr int kLeastCells = 15;

ZQPresent& present() { return ZQPresent::Instance(); }

// No degree means there is no friendliness to show, which differs from a degree of 0.
void fillFriendliness(const UIObject& row, std::optional<int> degree) {
  const UIObject group = row->FindChild("group_friendliness");
  group->SetActive(degree.has_value());
  if (degree)
    ZQPresent::showFriendliness(group->FindChild("text_lv"), group->FindChild("text_currentvalue"), *degree);
}

}  // namespace

void uipresent::showFriend(std::optional<std::int64_t> player, std::optional<int> itemId) {
  present().listPlayer = present().getPlayerList(player);
  // The first of the list stands in only when no player was asked for. If the list is empty too,
  // the choice stays empty and the page shows its note about having no friends.
  if (!player && !present().listPlayer.empty()) player = present().listPlayer.front().card.id;
  present().iCurChosePlayerId = player;
  if (itemId) present().iCurChoseItemId = *itemId;
  showOrRedraw();
}

void uipresent::showStranger(const PlayerCard& player) {
  // The stranger has to be on record before showFriend, which fetches the list of receivers anew.
  present().addStrangerList(player);
  showFriend(player.id, std::nullopt);
}

void uipresent::onShow() {
  _inputfield_type->SetText("");
  refreshPlayerList();
  showPage(present().ePresentItemType);
}

void uipresent::onHide() {
  _inputfield_type->SetText("");
  present().reset();
}

void uipresent::refreshPlayerList() {
  _uilist_friends->RemoveAllListItem();
  _group_nofriends->SetActive(!present().iCurChosePlayerId);
  for (const ZQPresent::Receiver& receiver : present().listPlayer) {
    const UIObject row = _uilist_friends->AddListItem(), toggle = row->FindChild("toggle_chosen");
    showPlayer(row, receiver.card, receiver.online);
    fillFriendliness(row, receiver.frienddegree);
    // The toggle is set before its listener is attached. The other way round, drawing the list
    // would count as a choice and reset the gift and the page.
    toggle->SetToggleOn(receiver.card.id == present().iCurChosePlayerId);
    onToggleOn(toggle, [this, id = receiver.card.id] { onToggleChosenFriend(id); });
  }
  _uilist_friends->SetListReposition(true);
}

void uipresent::onToggleChosenFriend(std::int64_t player) {
  // The reset comes first so that it can't undo the new choice. Each newly chosen receiver starts
  // on the page of presents.
  present().reset();
  present().iCurChosePlayerId = player;
  showPage(EZQPresentItemType::Present);
}

void uipresent::showPage(int page) {
  // The page is stored before the toggles are set. Their handlers compare against it, find nothing
  // new and don't call showPage again.
  present().ePresentItemType = page;
  _toggle_gift->SetToggleOn(page == EZQPresentItemType::Present);
  _toggle_item->SetToggleOn(page == EZQPresentItemType::Item);
  refreshItemList(present().iCurChosePlayerId, page);
}

void uipresent::ontoggle_gift(const UIObject& toggle) {
  if (toggle->GetToggleOn() && present().ePresentItemType != EZQPresentItemType::Present)
    showPage(EZQPresentItemType::Present);
}

void uipresent::ontoggle_item(const UIObject& toggle) {
  if (toggle->GetToggleOn() && present().ePresentItemType != EZQPresentItemType::Item)
    showPage(EZQPresentItemType::Item);
}

// The list follows the stored page, so ePresentItemType has to be right before any cell is added.
UIObject uipresent::pageList() const {
  return present().ePresentItemType == EZQPresentItemType::Item ? _uilist_item : _uilist_present;
}

void uipresent::refreshItemList(std::optional<std::int64_t> player, int page, std::optional<int> keep) {
  if (!IsShow()) return;
  present().ePresentItemType = page;
  present().listCurItems = present().getItemListByPlayerIdAndType(player, page);
  // Without a gift to keep, the old counts go and the gift ZQPresent names as giving the most
  // friendliness is chosen. It must be in place before setInputNumText, which files the count
  // under the chosen item. With one to keep, choice and count are left alone.
  if (!keep) {
    present().clearDicChoseItem();
    keep = present().iCurChoseItemId = present().getMostFriendlinessId();
    setInputNumText(1);
  }
  const bool items = page == EZQPresentItemType::Item;
  _scrollview_present->SetActive(!items);
  _scrollview_item->SetActive(items);
  _group_num->SetActive(items);

  // Both lists are emptied, so the page that is hidden keeps no old cells.
  _uilist_present->RemoveAllListItem();
  _uilist_item->RemoveAllListItem();
  // The gifts go in first and in the order of listCurItems; updateItemByIdAfterSend finds a cell
  // by that position.
  for (const ZQPresent::Entry& entry : present().listCurItems)
    addGiftCell(entry.itemid, entry.itemnum, entry.iGray, entry.itemid == keep);
  for (auto cells = std::ssize(present().listCurItems); cells < kLeastCells; ++cells)
    pageList()->AddMultiItem("template_default");
  pageList()->SetListReposition(true);
}

void uipresent::addGiftCell(int item, int count, int greyKind, bool chosen) {
  const bool grey = greyKind != EZQPresentGreyType::None;
  const UIObject cell = pageList()->AddMultiItem(grey ? "template_itemgrey" : "template_item");
  UIManager::Instance().quickSetItemByItemID(
      cell, item, {.needCount = std::int64_t{0}, .gray = grey, .ownOnly = true, .ownCount = count});
  cell->FindChild("text_friendliness")
      ->SetText(
          gameText("uipresent_friendliness", ZQCsvGiftManager::Instance().getDataByID(item)->iFriendliness));
  // A grey cell can't be chosen: it gets a click that tells the reason, and no toggle.
  if (grey) return onClick(cell->FindChild("button_itemgrey"), [this, item] { onbutton_item(item); });
  const UIObject toggle = cell->FindChild("toggle_choice");
  // Set before the listener is attached, or marking a kept gift would put its count back to 1.
  toggle->SetToggleOn(chosen);
  toggle->RegListener(UIConstants::EVENT_ToggleValueChanged, [this, item](const UIEvent& event) {
    onToggleChosenItem(item, event.control->GetToggleOn());
  });
}

// A group may report the toggle that went off before or after the one that came on.
void uipresent::onToggleChosenItem(int item, bool on) {
  // Say 5 is chosen and the player picks 8. If 5 reports off first, the choice becomes 0 and then
  // 8. If 8 reports on first, the late report from 5 no longer matches the choice and is dropped.
  // Turning off the chosen gift itself leaves 0, which stands for none.
  if (!on && item != present().iCurChoseItemId) return;
  present().clearDicChoseItem();
  present().iCurChoseItemId = on ? item : 0;
  setInputNumText(1);
}

void uipresent::onbutton_item(int item) {
  // The reason is looked up at the click, not taken from the time the cell was drawn. An entry
  // that is gone or not grey says nothing.
  const ZQPresent::Entry* entry = present().getNewItemById(item);
  switch (entry ? entry->iGray : EZQPresentGreyType::None) {
    case EZQPresentGreyType::NotEnough:
      return notify("uipresent_limitTips");
    case EZQPresentGreyType::Stranger:
      return notify("uipresent_strangeTips");
    case EZQPresentGreyType::UnSex:
      return notify("EGiftResult_9");
  }
}

void uipresent::setInputNumText(int count) {
  if (!IsShow()) return;
  // With nothing chosen only the number on screen changes, as there is no item to file it under.
  if (present().iCurChoseItemId != 0) present().refreshChoseItemDic(present().iCurChoseItemId, count);
  _text_inputnum->SetPureText(std::to_string(count));
}

void uipresent::stepCount(int step) {
  const int item = present().iCurChoseItemId;
  if (item == 0) return notify("uipresent_unchoseTips");
  // The count stays from 1 up to what the player has. With 5 owned, plus at 5 stays at 5 and a
  // count of 7 drops to 5; minus at 1 stays at 1.
  const int count = present().getChoseItemList(item), most = ZQPresent::getItemNumById(item);
  setInputNumText(step < 0 ? std::max(count - 1, 1) : count < most ? count + 1 : most);
}

void uipresent::onbutton_inputnum(const UIObject&) {
  const int item = present().iCurChoseItemId;
  if (item == 0) return;
  // The number pad may answer after another gift was chosen, so the item is remembered and a
  // number for the earlier one is ignored.
  uiinputnumber::Instance().show(
      ZQPresent::getItemNumById(item),
      [this, item](int count) {
        if (item == present().iCurChoseItemId) setInputNumText(count);
      },
      EUIInputNumberPos::Present);
}

void uipresent::onbutton_send(const UIObject&) {
  if (!present().iCurChosePlayerId) return notify("uipresent_noplayer");
  const ZQPresent::GiftList gifts = present().getGiftList();
  if (gifts.empty() || gifts.front().num <= 0) return notify("uipresent_unchoseTips");
  // Gifts, receiver and words are copied now, so what is sent after the question is what the
  // question was about, whatever is chosen in between.
  const auto give = [gifts, receiver = *present().iCurChosePlayerId, words = maskInput(_inputfield_type)] {
    present().reqSendGift(gifts, receiver, words);
  };
  // An item stays chosen, unseen, when the page turns to the presents: the page alone can't waive the
  // question.
  const auto* row = ZQCsvGiftManager::Instance().getDataByID(gifts.front().id);
  // Only a present sent from its own page goes without a question. A gift without a table row is
  // asked about as well.
  if (row && row->iType == EZQPresentItemType::Present && present().ePresentItemType == row->iType)
    return give();
  ask(present().getTipsByGiftList(gifts, "uipresent_confirm"), give);
}

void uipresent::updateItemByIdAfterSend(int item) {
  ZQPresent::Entry* entry = IsShow() ? present().getNewItemById(item) : nullptr;
  if (!entry) return;
  entry->itemnum = ZQPresent::getGiftTotalNumById(item);
  // When the last one is gone the cell may have to change its kind, so the page is rebuilt with
  // the choice kept. The rebuild replaces listCurItems, and entry must not be used after it.
  if (entry->itemnum == 0)
    return refreshItemList(present().iCurChosePlayerId, present().ePresentItemType,
                           present().iCurChoseItemId);
  // The distance from the start of the list is the cell's index: the third entry gives 2.
  const auto position = static_cast<int>(entry - present().listCurItems.data());
  pageList()
      ->GetListItemByIndex(position)
      ->FindChild("text_num")
      ->SetPureText(std::to_string(entry->itemnum));
}

void uipresent::updatePlayerFriendlinessById(std::int64_t player, std::optional<int> degree) {
  const ZQPresent::Receiver* receiver = IsShow() ? present().getPlayerById(player) : nullptr;
  if (!receiver) return;
  // The row is found as for the gifts, by its place in listPlayer, so only its friendliness is
  // redrawn.
  const auto position = static_cast<int>(receiver - present().listPlayer.data());
  fillFriendliness(_uilist_friends->GetListItemByIndex(position), degree);
}

}  // namespace zq

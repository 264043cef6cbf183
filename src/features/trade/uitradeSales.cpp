/*
 * Runs the selling page of the trade window: the player's own tradable stacks in one list, the
 * sale slots in the other. Pressing a stack or a running sale opens no dialog yet. The press is
 * remembered and a market price requested, and onMsgPrice opens the fitting dialog once the price
 * comes in. The two remembered presses, _trySellItem and _tryEditAuctionItemDetail, replace each
 * other, so a price serves the latest one. Slots, sales and requests go through ZQAuction.
 */
#include "core/ZQCommon.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "network/protocol.enums.h"
#include "trade/MarketCurrency.h"
#include "trade/Price.h"
#include "trade/ZQAuction.h"
#include "trade/ZQCsvTradehole.h"
#include "trade/uiitemtrade.h"
#include "trade/uioutofshelf.h"
#include "trade/uitrade.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// For slots only: for items the same number means lock gold.
constexpr int kSlotCostsMoney = 3;

ZQAuction& auction() { return ZQAuction::Instance(); }

// The state bit can bar a single stack although its item may be traded in general. A stack whose
// item isn't known counts as unsellable.
bool isSellable(const ItemData& stack) {
  const ZQItem* item = ZQItemManager::Instance().getItem(stack);
  return item && item->isCanTrade() && !(stack.status() & EItemStatus::ZQ_ITEM_STATE_CANTDEAL);
}

// The request names no slot: after another was unlocked it would pay a price that wasn't checked.
void callbackOpenSlot(int unlockedWhenAsked) {
  // With 4 slots open when the question was asked, the request goes out only while there are still
  // 4. At 5 the late confirmation does nothing.
  if (auction().getSlotCount() == unlockedWhenAsked) auction().reqAuctionOpenSlot();
}

// Slots unlock in their order, whichever was pressed.
void onButtonUnlockSlot(int) {
  // Slots count from 1, so the number of open ones is also the number of the last open one. With 4
  // open, the row read below is that of slot 5, even if slot 7 was pressed.
  const int unlocked = auction().getSlotCount();
  if (unlocked >= auction().getSlotCountMax()) return;
  const auto* row = ZQCsvTradeholeManager::Instance().getDataByIndex(unlocked + 1);
  if (!row) return;
  const Price cost = Price::inShop(eVirtualItemType::eVirtualItem_Money, row->iCostmoneynum);
  // The cost was built as money, so canPay says something only about slots that cost money. Slots
  // with another cost type go straight to the question.
  if (row->iCostmoneytype == kSlotCostsMoney && !cost.canPay()) return notify("uitrade_unlocknotenoughmoney");
  ask(gameText("uitrade_openslotconfirm"), [unlocked] { callbackOpenSlot(unlocked); });
}

void onButtonMySellItem(const UIObject& button, int id) {
  if (const MarketSale* sale = auction().getSale(id))
    UIManager::Instance().showInfoByMsgItem(sale->itemdata, noRecord, button);
}

void fillLockedSlot(const UIObject& group, int slot) {
  const auto* row = ZQCsvTradeholeManager::Instance().getDataByIndex(slot);
  group->FindChild("text_unlockingneedmoney")->SetPureText(row ? std::to_string(row->iCostmoneynum) : "");
  bindButton(group->FindChild("button_unlocking"), slot, onButtonUnlockSlot);
}

}  // namespace

// While the page is out of view nothing is rebuilt, and a stack waiting in _autoReqPriceGUID keeps
// waiting.
void uitrade::refreshMySale() {
  if (!IsShow() || !_group_sell->IsActive()) return;
  refreshMyOwn();
  refreshSellList();
}

void uitrade::refreshMyOwn() {
  // Read and cleared in one step, so the automatic press belongs to this refill alone. If the
  // stack isn't among the sellable ones now, the wish is gone.
  const std::optional<UInt64> wanted = std::exchange(_autoReqPriceGUID, std::nullopt);
  int position = 0;
  for (const ItemData& stack : ZQPackageMain::Instance().getItemList()) {
    if (!isSellable(stack)) continue;
    const UInt64 guid = stack.guid();
    const UIObject cell = _uilist_ownitem->TryAddListItem();
    cell->SetUserDataNumber(stack.itemid());
    UIManager::Instance().quickSetItemByItemID(
        cell, stack.itemid(),
        {.countText = std::to_string(stack.itemnum()),
         .onClick = [this, guid](const UIEvent&) { onMyOwnItemButton(guid); },
         .userData = ++position});
    // Takes the same way as a press on the cell, so the stack is remembered and its price
    // requested alike.
    if (wanted && *wanted == guid) onMyOwnItemButton(guid);
  }
  _uilist_ownitem->EndTryAddListItem();
}

// A cell can outlive its stack: a guid that has left the bag is ignored, and the earlier choice
// stays. Otherwise this stack becomes the one that waits for a price, and a waiting sale is
// forgotten.
void uitrade::onMyOwnItemButton(const UInt64& guid) {
  if (!ZQPackageMain::Instance().getItemByOnlyId(guid)) return;
  _trySellItem = guid;
  _tryEditAuctionItemDetail.reset();
  auction().reqAuctionGetMarketPrice(guid);
}

void uitrade::refreshSellList() {
  if (!IsShow()) return;
  for (int slot = 1; slot <= auction().getSlotCountMax(); ++slot)
    fillSlot(_uilist_selllist->TryAddListItem(), slot);
  _uilist_selllist->EndTryAddListItem();
}

void uitrade::fillSlot(const UIObject& cell, int slot) {
  cell->SetUserDataNumber(slot);
  // With 3 slots open out of 8, slots 1 to 3 are looked up for a sale and 4 to 8 show what
  // unlocking costs. A locked slot has a null sale, so exactly one of the three groups below is
  // active.
  const bool locked = slot > auction().getSlotCount();
  const MarketSale* sale = locked ? nullptr : auction().getSlot(slot);
  const UIObject unlocking = cell->FindChild("group_unlocking"), selling = cell->FindChild("group_sellitem");
  unlocking->SetActive(locked);
  selling->SetActive(sale != nullptr);
  cell->FindChild("group_empty")->SetActive(!locked && !sale);
  if (locked) fillLockedSlot(unlocking, slot);
  if (sale) fillSale(selling, slot, *sale);
}

void uitrade::fillSale(const UIObject& group, int slot, const MarketSale& sale) {
  // The handlers keep the id and look the sale up when pressed, since the reference is only good
  // for this call.
  const int id = sale.id, item = sale.itemdata.itemid();
  UIManager::Instance().quickSetItemByItemID(
      group->FindChild("group_item"), item,
      {.countText = std::to_string(sale.itemdata.itemnum()),
       .onClick = [id](const UIEvent& event) { onButtonMySellItem(event.control, id); },
       .userData = slot});
  group->FindChild("text_itemname")->SetPureText(ZQItemManager::Instance().getItemName(item));
  group->FindChild("text_needmoney")->SetPureText(std::to_string(sale.price));
  group->FindChild("image_sellcoin")
      ->SetUIImage(ZQCommon::getMallCurrencyIcon(MarketCurrency::ofSeller(item)));
  // At most one of the three marks shows, in this order of rank. An expired sale that still holds
  // money shows the money mark, not the overtime one.
  group->FindChild("image_soldout")->SetActive(sale.isSoldOut());
  group->FindChild("image_getmoney")->SetActive(!sale.isSoldOut() && sale.hasMoney());
  group->FindChild("image_overtime")->SetActive(!sale.isSoldOut() && !sale.hasMoney() && sale.isExpired());
  const UIObject button = group->FindChild("button_sellitem");
  button->SetUserDataNumber(slot);
  onClick(button, [this, id] { onButtonSellingItem(id); });
}

// One button with two uses: a sale that is sold out or holds money is cashed in, and any other one
// waits for its market price, after which onMsgPrice shows uioutofshelf. The stack chosen for
// selling is dropped then, or a price for the same item could open the selling dialog later.
void uitrade::onButtonSellingItem(int id) {
  const MarketSale* sale = auction().getSale(id);
  if (!sale) return;
  if (sale->isSoldOut() || sale->hasMoney()) return auction().reqAuctionGetMoney(id);
  auction().reqAuctionGetOnSellMarketPrice(id);
  _tryEditAuctionItemDetail = id;
  _trySellItem.reset();
}

void uitrade::onbutton_getmoney(const UIObject&) { auction().reqAuctionGetAllMoney(); }

void uitrade::onMsgRedpoint() {
  if (IsShow() && _toggle_sell->GetToggleOn()) auction().reqAuctionMySaleList();
}

// A price names only its item, so it is matched to the waiting press by item id, the sale first
// and then the stack. After presses on item 10 and then item 20, the price for 10 finds no match
// and leaves 20 waiting.
void uitrade::onMsgPrice(const MarketPrice& price) {
  if (!IsShow() || !_group_sell->IsActive()) return;
  const MarketSale* sale =
      _tryEditAuctionItemDetail ? auction().getSale(*_tryEditAuctionItemDetail) : nullptr;
  if (sale && sale->itemdata.itemid() == price.itemid) {
    // Forgotten before the dialog opens, so that a further price for the same item doesn't open it
    // again.
    _tryEditAuctionItemDetail.reset();
    return uioutofshelf::Instance().show(*sale);
  }
  if (!_trySellItem) return;
  const ItemData stack = ZQPackageMain::Instance().getItemByOnlyId(*_trySellItem);
  if (!stack || stack.itemid() != price.itemid) return;
  _trySellItem.reset();
  uiitemtrade::Instance().show(stack);
}

}  // namespace zq

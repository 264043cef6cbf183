// Splitting, composing and giving. The items themselves come and go with the bag's changes.
#include "item/ZQItem.h"
#include "item/ZQPackageMain.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/item_protocol.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uirewardshow.h"

namespace zq {
namespace {

// The lowest quality that asks first: 4 is split at once, 5 brings up the question.
constexpr int kAskBeforeSplitQuality = 5;

// Splitting and composing share these result codes, and `action` only supplies the first half of
// the success text. Each known code returns from its case, so the last line is reached by codes
// without one.
void tellResult(std::string_view action, int result) {
  switch (result) {
    case EComposeSplit_Result::EComposeSplit_Success:
      return uinotification::Instance().addText(gameText(action) + gameText("Success"));
    case EComposeSplit_Result::EComposeSplit_Invalid:
      return notify("ComposeSplit_Invalid");
    case EComposeSplit_Result::EComposeSplit_LackMoney:
      return notify("ComposeSplit_LackMoney");
    case EComposeSplit_Result::EComposeSplit_LackMaterial:
      return notify("ComposeSplit_LackMaterial");
    case EComposeSplit_Result::EComposeSplit_LackBagPlace:
      return notify("ComposeSplit_LackBagPlace");
  }
  notify("Unknown_Error");
}

}  // namespace

// False means that the stack isn't in the bag or its item is unknown. True means only that the
// request was sent or the question was put; the outcome comes with onSplitItemAckG2C.
bool ZQPackageMain::doItemSplitOperation(const UInt64& guid, int count) {
  const ZQItem* item = getKindByOnlyId(guid);
  if (!item) return false;
  if (item->itemCsv->iQuality < kAskBeforeSplitQuality)
    reqResolveItem(guid, count);
  else
    uimessagebox::Instance().show(gameText("ConfirmSplitItem"),
                                  [this, guid, count](int result) { onSplitCallback(result, guid, count); });
  return true;
}

// The question may stay open while the bag changes, so the stack is looked up again by its guid
// before anything is sent. The count is still the one given when the question was put.
void ZQPackageMain::onSplitCallback(int result, const UInt64& guid, int count) {
  if (result == UIConstants::Answer_OK && getItemByOnlyId(guid)) reqResolveItem(guid, count);
}

void ZQPackageMain::reqResolveItem(const UInt64& guid, int count) {
  SplitItemReqC2G req;
  req.set_bagtype(0);
  req.set_onlyint(guid);
  req.set_splitnum(count);
  send(req);
}

void ZQPackageMain::onSplitItemAckG2C(const SplitItemAckG2C& msg) { tellResult("ItemSplit", msg.result()); }

void ZQPackageMain::reqSynthetiseItem(int recipe, int count) {
  ComposeItemReqC2G req;
  req.set_formulaid(recipe);
  req.set_composenum(count);
  send(req);
}

void ZQPackageMain::onComposeItemAckG2C(const ComposeItemAckG2C& msg) {
  tellResult("ItemCompose", msg.result());
}

// Sends the whole record of each stack, where the split request names its stack by guid. The order
// of the list is kept.
void ZQPackageMain::reqSendOtherItems(std::int64_t player, const std::vector<ItemData>& items) {
  SendOtherItemsReqC2G req;
  req.set_playerid(Int64(player));
  for (const ItemData& item : items) req.add_itemlist(item);
  send(req);
}

// The message carries totals, not steps, so all four numbers are replaced and a repeated message
// does no harm.
void ZQPackageMain::onRefreshSendItemsNumNtfG2C(const RefreshSendItemsNumNtfG2C& msg) {
  _nSendNum = msg.havesendednum();
  _nMaxSendNum = msg.maxcansendnum();
  _nReciveNum = msg.haverecievednum();
  _nMaxReciveNum = msg.maxcanrecievenum();
}

// Only a refusal is told here; a success passes without a notice.
void ZQPackageMain::onBuyScoreShopItemAckG2C(const BuyScoreShopItemAckG2C& msg) {
  if (msg.result() != EScoreShopBuyResult::eScoreShopBuy_Success)
    notifyResult("ScoreShopBuyResult", msg.result());
}

// An empty table opens no window, so the player isn't shown a reward screen with nothing on it.
void ZQPackageMain::onGainItemTableAckG2C(const GainItemTableAckG2C& msg) {
  if (!msg.itemtable().empty()) uirewardshow::Instance().show(msg);
}

}  // namespace zq

/*
 * Sells action points for money, one portion per press. refresh draws the points, the purchases
 * left and the next price, and keeps that price in _nPrice. onbutton_buy tests the money against
 * the same price, so the player pays attention to one figure only, then tests the purchases left
 * and sends the request.
 */
#include "trade/uiapbuy.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "csvtable/ZQCsvConfig.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoRegister.h"
#include "network/protocol.enums.h"
#include "trade/Price.h"
#include "trade/ZQCsvApbuy.h"
#include "trade/ZQVip.h"
#include "ui/UIManager.h"
#include "ui/notify.h"

namespace zq {
namespace {

int purchasesMade() { return ZQActorMain::Instance().getAPBoughtTime(); }

// The VIP level's extra is added to the shared allowance: 2 shared and 3 extra allow 5. A missing
// shared config counts as 0.
int purchasesAllowed() {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  return (shared ? shared->iAPBuyTimes : 0) + ZQVip::Instance().getApBuy();
}

// The last row holds for every purchase beyond the table.
std::optional<int> nextPrice() {
  const ZQCsvApbuyManager& table = ZQCsvApbuyManager::Instance();
  // Orders count from 1, so after 2 purchases the row of order 3 holds the price.
  const ZQCsvApbuy* row = table.getDataByAPBuyOrder(purchasesMade() + 1);
  if (!row) row = table.getDataByCsvIndex(table.getDatasCount());
  return row ? std::optional(row->iAPBuyMoney) : std::nullopt;
}

bool canReachServer() {
  return ZQProtoRegister::getType("APBuyReqC2G") && ZQDrovNetwork::Instance().isConnected();
}

}  // namespace

void uiapbuy::refresh() {
  if (!IsShow()) return;
  const ZQActorMain& player = ZQActorMain::Instance();
  _text_leftap->SetPureText(std::to_string(player.getAP()));
  _text_totaltimes->SetPureText(std::to_string(purchasesAllowed()));
  _text_lefttimes->SetPureText(std::to_string(purchasesAllowed() - purchasesMade()));
  _nPrice = nextPrice();
  _text_spend->SetPureText(_nPrice ? std::to_string(*_nPrice) : "");
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  _text_apget->SetPureText(std::to_string(shared ? shared->iAPBuyAdd : 0));
  const int extra = ZQVip::Instance().getApBuy();
  _text_vip->SetActive(extra > 0);
  if (extra > 0) _text_vip->SetText(gameText("uiapbuy_vip", player.getVIPLevel(), extra));
}

void uiapbuy::onbutton_buy(const UIObject&) {
  // This must come first, since the next check reads the price out of _nPrice.
  if (!_nPrice) return notify("Unknown_Error");
  if (!Price::inShop(eVirtualItemType::eVirtualItem_Money, *_nPrice).canPay())
    return notify("uiapbuy_lackmoney");
  if (purchasesMade() >= purchasesAllowed()) return notify("uiapbuy_lacktimes");
  ZQActorMain::Instance().reqAPBuy();
  // Without a type id or a connection the window stays open with an error notice instead of
  // closing as if the purchase were under way.
  if (!canReachServer()) return notify("Unknown_Error");
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq

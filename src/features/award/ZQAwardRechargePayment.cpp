// The way of a purchase: the order, the store, the credit.
#include "award/StoreOrder.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvRecharge.h"
#include "award/ZQCsvSpecialrecharge.h"
#include "award/uiawardcompilation.h"
#include "award/uichargefirsttime.h"
#include "award/uiluckdraw.h"
#include "award/uimallrecharge.h"
#include "award/uinewevenchargeeveryday.h"
#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "host/Platform.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/charge_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {
// Both are spans of playTime(): the first parts any two requests, the second is how long one
// item's unanswered order keeps that item from being asked for again.
constexpr double kChargeLock = 3, kOrderWait = 30;
}  // namespace

// Two locks guard the request. Asked at 100, an item holds back every other item until 103 and
// itself until 130, unless its answer comes first or the network counts the request as forgotten.
void ZQAwardRecharge::reqCharge(int rechargeId) {
  const double now = playTime();
  // An order that is still to come opens the store by itself.
  const auto asked = _orderTimes.find(rechargeId);
  const bool awaited = asked != _orderTimes.end() && now - asked->second < kOrderWait &&
                       !ZQDrovNetwork::Instance().isForgotten(asked->second);
  if (awaited || (_lastSendChargeTime && now < *_lastSendChargeTime))
    return notify("awardrecharge_recharge_timelimit");
  print(formatText("ZQAwardRecharge.reqCharge : %d", rechargeId));
  ChargeReqC2G req;
  req.set_index(rechargeId);
  // Only a request that really went out is awaited. The short lock on the next line is set either
  // way, so repeated taps are slowed even when sending fails.
  if (send(req)) _orderTimes[rechargeId] = now;
  _lastSendChargeTime = now + kChargeLock;
}

// The waiting mark is dropped before the result is looked at, so a refused item can be asked for
// again as soon as the short lock ends. Only a success with a known goods row and a complete order
// goes on to the store.
void ZQAwardRecharge::onChargeResG2C(const ChargeResG2C& msg) {
  const UInt64 id = msg.orderid();
  print(formatText("onChargeResG2C result %d orderid %s index %d", msg.result(), id.toString(), msg.index()));
  // A refusal may not say of what.
  if (msg.index() != 0)
    _orderTimes.erase(msg.index());
  else
    _orderTimes.clear();
  if (msg.result() != EChargeErrorType::eChargeType_Succ)
    return notifyResult(EChargeErrorType::members(), msg.result());
  const auto* goods = ZQCsvRechargeManager::Instance().getDataByRechargeID(msg.index());
  if (!goods) return printError("on charge not found csv %d", msg.index());
  const int platform = CS_GetPlatformId();
  // A payment without its order could never be credited.
  const auto order = msg.has_orderid() ? StoreOrder::make(id, *goods, platform) : std::nullopt;
  if (!order) return notify("recharge_payordererror");

  // The order id is kept before the store is called, and the charge request is reported before the
  // payment opens. All of them use the same order, so the id is the same throughout.
  nLastPayOrderid = order->order;
  CS_OnChargeRequest(order->order, std::to_string(goods->iRechargeID), priceOf(*goods),
                     gameText("recharge_currencytype"), goods->iRechargeGold);
  if (platform == EPlatformType::EPlatformType_Velmara) strLastAppsFlyer = order->purchaseEvent();
  CS_Pay(order->order, order->priceText, order->title, order->extra);
}

// Counts one purchase on each offer of this item and drops those that reached their limit: with
// iBuyTimes 2, an offer bought once goes to 2 and is removed. The result stays true for a removed
// offer, since the caller must redraw the list then too. Without a table row there is no limit,
// and nothing is removed.
bool ZQAwardRecharge::countOfferPurchase(int rechargeId) {
  const auto* row = ZQCsvSpecialrechargeManager::Instance().getDataByID(rechargeId);
  bool counted = false;
  for (SpecialOffer& offer : specialrecharge) {
    if (offer.rechargeid != rechargeId) continue;
    ++offer.buytime;
    counted = true;
  }
  // Removal is a pass of its own because erasing inside the loop above would invalidate its
  // iterators.
  std::erase_if(specialrecharge, [&](const SpecialOffer& offer) {
    return row && offer.rechargeid == rechargeId && offer.buytime >= row->iBuyTimes;
  });
  return counted;
}

// Takes the credit of a purchase, which comes apart from the answer that opened the store. Each
// count is written before the window that shows it is refreshed, and records that have not been
// received yet are skipped, not created.
void ZQAwardRecharge::onChargeNtfG2C(const ChargeNtfG2C& msg) {
  print(formatText("ZQAwardRecharge.onChargeNtfG2C : %d", msg.index()));
  const bool offer = countOfferPurchase(msg.index());
  const auto* goods = ZQCsvRechargeManager::Instance().getDataByRechargeID(msg.index());
  if (goods && goods->iSpecialPriceValue > 0 && _msgAllChargeInfo) {
    ++_msgAllChargeInfo->specialbuytime[goods->iRechargeID];
    uimallrecharge::Instance().refreshRecharge();
  }
  if (offer) refreshSpecialrecharge();

  iDayChargeNum = msg.daychargenum();
  if (msg.has_daychargenum()) uinewevenchargeeveryday::Instance().refresh();
  if (msg.has_starchargenum()) {
    nPeriodstarchargenum = msg.starchargenum();
    uiluckdraw::Instance().refresh();
  }
  if (msg.isfirstadd() == 1) {
    if (_msgAllChargeInfo) _msgAllChargeInfo->firstchargebought = true;
    uichargefirsttime::Instance().refresh();
    uimainsystembutton::Instance().refreshSystemButtonSub();
  }
  if (_msgChargeAward && msg.has_periodchargenum()) {
    _msgChargeAward->chargenum = msg.periodchargenum();
    onPeriodAwardsChanged();
  }
  // Runs for every notice, after all the counts above are in place.
  uiawardcompilation::Instance().refreshCurAwardType();
}

void ZQAwardRecharge::reqChargeInfo() { send(ChargeInfoReqC2G()); }
void ZQAwardRecharge::onChargeInfoResG2C(const ChargeInfoResG2C&) { uimallrecharge::Instance().refresh(); }

}  // namespace zq

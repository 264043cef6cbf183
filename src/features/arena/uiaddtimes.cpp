/*
 * Lets the player choose how many extra arena challenges to buy and sends the purchase. Opening
 * requests the VIP info and starts again from a count of 1, and _showPrice redraws the count and
 * its total. Confirming tests the purchases left, the count and the locked gold, in that order,
 * before the request goes out.
 */
#include "arena/uiaddtimes.h"

#include <algorithm>

#include "core/ZQCommon.h"
#include "csvtable/ZQCsvConfig.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQCondition.h"
#include "trade/ZQVip.h"
#include "ui/Amounts.h"
#include "ui/notify.h"

namespace zq {
namespace {
constexpr int kMostAtOnce = 255;
int purchasesLeft() { return ZQVip::Instance().getArenaTimeBuyLeft(); }
}  // namespace

void uiaddtimes::onShow() {
  ZQVip::Instance().reqVIPInfo();
  _nCount.reset(1);
  const ZQCsvConfig* config = ZQCommon::getSharedConfig();
  _nPrice = config ? config->iBuyArenaPrice : 0;
  refresh();
}

void uiaddtimes::refresh() {
  if (!IsShow()) return;
  _text_message->SetPureText(gameText("uiaddtiems_lefttime", purchasesLeft()));
  _showPrice();
}

void uiaddtimes::_showPrice() {
  _text_inputnum->SetPureText(std::to_string(_nCount.count()));
  const std::string total = std::to_string(_total());
  _text_inputprice->SetPureText(redIf(ZQPackageMain::Instance().getLockGold() < _total(), total));
}

void uiaddtimes::onbutton_numplus(const UIObject&) {
  // The lower bound keeps the maximum at 1 when nothing is left to buy: 0 left gives 1, 300 left
  // gives 255.
  _nCount.setMax(std::clamp(purchasesLeft(), 1, kMostAtOnce));
  _nCount.add();
}

void uiaddtimes::onbutton_inputnum(const UIObject&) {
  _nCount.setMax(purchasesLeft());
  _nCount.input();
}

void uiaddtimes::onbutton_ok(const UIObject&) {
  if (purchasesLeft() <= 0) return notify("uiaddtimes_notimes");
  if (_nCount.count() == 0) return;
  if (!ZQCondition::Instance().checkLockGold(_total())) return notify("uiaddtimes_lacklockgold");
  if (ZQVip::Instance().reqBuyArenaTime(_nCount.count())) SetShow(false);
}

}  // namespace zq

/*
 * Opens the market's window and switches between its two pages. The show methods and the toggles
 * set etrade, and refresh derives the toggles, the visible group and the contents from it. State
 * is set before the window is shown, because onShow draws from it at once and then requests the
 * data of the current page.
 */
#include "trade/uitrade.h"

#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "item/ZQPackageMain.h"
#include "trade/Price.h"
#include "trade/ZQAuction.h"
#include "trade/ZQCsvTradeitem.h"

namespace zq {

void uitrade::show() {
  etrade = ZQAuction::Instance().getRedpoint() ? ETrade::MySale : ETrade::Market;
  showOrRedraw();
}

void uitrade::showByItemID(int itemId) {
  const auto* row = ZQCsvTradeitemManager::Instance().getDataById(itemId);
  // An item that the table doesn't list leaves the window and its state untouched.
  if (!row) {
    if (ZQConfig::Instance().bIsDebug) print("tradeItemCSV not found " + std::to_string(itemId));
    return;
  }
  _nFatherType = row->iTradetype1;
  _bFolded = false;
  _nChildType = row->iTradetype2;
  _nChosenItemID = itemId;
  // With the samples off, onShow requests the listings of this item instead of a category's
  // samples.
  _bSampleList = false;
  etrade = ETrade::Market;
  showOrRedraw();
}

void uitrade::showByGUID(const UInt64& guid) {
  etrade = ETrade::MySale;
  _autoReqPriceGUID = guid;
  showOrRedraw();
}

void uitrade::onInit() {
  Price::listenToPurse(_onPurse);
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
  _bTryNextPage = false;
  ZQAuction::Instance().init();
  switchToggles();
}

void uitrade::onShow() {
  // The category rows have to exist before refresh, which fetches them by position.
  initMarketLeftType();
  refresh();
  etrade == ETrade::Market ? reqRefreshRight() : ZQAuction::Instance().reqAuctionMySaleList();
}

void uitrade::onDestroy() {
  ZQAuction::Instance().unloadData();
  _onPurse.remove();
  _onItemChange.remove();
}

// Setting a toggle calls its handler, and the handlers call refresh, which leads back here.
// _bRefresh makes them return at once.
void uitrade::switchToggles() {
  _bRefresh = true;
  _toggle_buy->SetToggleOn(etrade == ETrade::Market);
  _toggle_sell->SetToggleOn(etrade == ETrade::MySale);
  _bRefresh = false;
}

void uitrade::refresh() {
  if (!IsShow()) return;
  switchToggles();
  _group_buy->SetActive(etrade == ETrade::Market);
  _group_sell->SetActive(etrade == ETrade::MySale);
  refreshMarket();
  refreshMySale();
  refreshMyMoney();
  refreshRedpoint();
}

void uitrade::ontoggle_buy(const UIObject& toggle) {
  if (_bRefresh || !toggle->GetToggleOn()) return;
  etrade = ETrade::Market;
  refresh();
}

void uitrade::ontoggle_sell(const UIObject& toggle) {
  if (_bRefresh || !toggle->GetToggleOn()) return;
  // The sales are requested only on a change of page; a toggle that reports the page already shown
  // just redraws it.
  if (std::exchange(etrade, ETrade::MySale) != ETrade::MySale) ZQAuction::Instance().reqAuctionMySaleList();
  refresh();
}

void uitrade::refreshMyMoney() {
  if (!IsShow()) return;
  const ZQPackageMain& purse = ZQPackageMain::Instance();
  _text_buymoney->SetPureText(ZQCommon::getMoneyText(purse.getMoney()));
  _text_sellmoney->SetPureText(ZQCommon::getMoneyText(purse.getMoney()));
  _text_buygod->SetPureText(std::to_string(purse.getGold()));
  _text_lockgold->SetPureText(std::to_string(purse.getLockGold()));
}

void uitrade::refreshRedpoint() {
  if (!IsShow()) return;
  _image_sellredpoint->SetActive(ZQAuction::Instance().getRedpoint());
  _image_getmoneyredpoint->SetActive(ZQAuction::Instance().getAKeyRedpoint());
}

}  // namespace zq

/*
 * Lists the rewards that can still be fetched back, with their prices in money and in locked gold,
 * and starts the purchase of one or of all. refresh copies the counts from ZQActivity into
 * _listFindDatas, joined with their table rows, and the looping list draws its cells from that
 * copy. A single activity is handed on to uiactivityfindbacknum, while takeAll puts the question
 * and sends the request itself. The prices come from FindBackPrice in each case.
 */
#include "activity/uiactivityfindback.h"

#include "activity/FindBackPrice.h"
#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/uiactivityfindbacknum.h"
#include "activity/uiactivitylist.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "item/ZQPackageMain.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kMoney = EActivityFindPayType::eActivityFindPayType_Money;
constexpr int kLockGold = EActivityFindPayType::eActivityFindPayType_Lockgold;

// The price is for a single turn, whatever count the row shows beside it.
void showPrice(const UIObject& button, const std::string& label, const ZQCsvDayactivity& row, int payType) {
  button->FindChild(label)->SetPureText(FindBackPrice::of(row, payType, 1).amount.toString());
}

void onbutton_usemoney(int activity) { uiactivityfindbacknum::Instance().show(activity, kMoney); }
void onbutton_usegold(int activity) { uiactivityfindbacknum::Instance().show(activity, kLockGold); }

}  // namespace

// With nothing left to fetch, an open dialog closes and a closed one stays closed.
void uiactivityfindback::show() {
  if (!ZQActivity::Instance().getFindDatas().empty())
    showOrRedraw();
  else if (IsShow())
    SetShow(false);
}

void uiactivityfindback::autoShow() {
  if (ZQActivity::Instance().bAutoShow) show();
}

void uiactivityfindback::onInit() {
  onFillRow(_uilist_list, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
  // Both kinds of currency share one listener, which is added at init and not at each showing.
  for (const int event : {ZQEventConstants::Money, ZQEventConstants::LockGold})
    ZQEventManager::Instance().addEventListener(event, _onPurse);
}

void uiactivityfindback::onShow() {
  // Set before the red points are refreshed, so that they can take this visit into account.
  ZQActivity::Instance().bHasOpenFindBack = true;
  uiactivitylist::Instance().refreshFindBackRP();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Activity);
  refresh();
}

void uiactivityfindback::showPurse() {
  const ZQPackageMain& purse = ZQPackageMain::Instance();
  _text_bondgold->SetPureText(ZQCommon::getMoneyText(purse.getLockGold()));
  _text_money->SetPureText(ZQCommon::getMoneyText(purse.getMoney()));
}

void uiactivityfindback::refresh() {
  // A call while the dialog is hidden may be dropped, since onShow refreshes everything anyway.
  if (!IsShow()) return;
  showPurse();
  _listFindDatas.clear();
  for (const auto& [activity, count] : ZQActivity::Instance().getFindDatas()) {
    // Activities without a row are logged and left out, so the cells are drawn only from entries
    // that have one.
    if (const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity))
      _listFindDatas.push_back({row, count});
    else
      printError("uiactivityfindback: there is no activity %d", activity);
  }
  // The count is set after the copy is complete, because the cells read from it by index.
  _uilist_list->SetListLoopModeCount(static_cast<int>(_listFindDatas.size()));
  _text_usemoneyall->SetPureText(FindBackPrice::ofAll(kMoney).amount.toString());
  _text_usegoldall->SetPureText(FindBackPrice::ofAll(kLockGold).amount.toString());
}

void uiactivityfindback::onLoopSetData(const UIObject& cell, int index) {
  // The list counts cells from 0 and entryOf from 1, so cell 0 takes entry 1. An entry without a
  // row is not drawn.
  const auto [row, count] = entryOf(_listFindDatas, index + 1);
  if (!row) return;
  cell->FindChild("text_title")->SetText(ZQActivity::getActivityName(row));
  cell->FindChild("text_countvalue")->SetPureText(std::to_string(count));
  cell->FindChild("group_exp")->SetActive(false);
  UIManager::Instance().quickSetItemByItemID(cell->FindChild("group_moneyitem"), row->iMoneyItem);
  UIManager::Instance().quickSetItemByItemID(cell->FindChild("group_golditem"), row->iBandGoldItem);
  const UIObject money = cell->FindChild("button_usemoney");
  const UIObject gold = cell->FindChild("button_usegold");
  showPrice(money, "text_usemoney", *row, kMoney);
  showPrice(gold, "text_usegold", *row, kLockGold);
  // The buttons carry the activity's id rather than the index, which may stand for another
  // activity after the next refresh.
  bindButton(money, row->iActivityID, onbutton_usemoney);
  bindButton(gold, row->iActivityID, onbutton_usegold);
}

void uiactivityfindback::onbutton_close(const UIObject&) {
  // Closing by this button also stops autoShow from reopening the dialog; the closing in show,
  // when nothing is left, does not touch that flag.
  ZQActivity::Instance().bAutoShow = false;
  UIManager::Instance().onDlgClose(*this);
}

void uiactivityfindback::onbutton_usemoneyall(const UIObject&) { takeAll(kMoney); }
void uiactivityfindback::onbutton_usegoldall(const UIObject&) { takeAll(kLockGold); }

void uiactivityfindback::takeAll(int payType) {
  const FindBackPrice price = FindBackPrice::ofAll(payType);
  // A refused price ends the matter before any question is put.
  if (price.refused()) return;
  const char* question =
      price.isMoney() ? "uiactivityfindback_confirmusemoney" : "uiactivityfindback_confirmusegold";
  // The price is captured by value, so the amount agreed to can be compared with the current one.
  // If 300 was asked and it is now 200, the question comes again with 200; if nothing is left to
  // fetch by then, no request is sent.
  ask(gameText(question, price.amount.toString()), [this, price] {
    // The request names no price: one that has changed under the question is asked about anew.
    if (FindBackPrice::ofAll(price.payType).amount == price.amount)
      ZQActivity::Instance().reqTakeActivityFindAwardAll(price.payType);
    else if (!ZQActivity::Instance().getFindDatas().empty())
      takeAll(price.payType);
  });
}

}  // namespace zq

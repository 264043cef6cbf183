/*
 * Lets the player choose how many missed runs of one activity to make up for, and sends the
 * request. show() must have stored a valid row, pay type and count before onShow() draws them. The
 * number stays between 1 and the count read in show(), and each step goes through choose(), which
 * redraws the number and its price together.
 */
#include "activity/uiactivityfindbacknum.h"

#include "activity/FindBackPrice.h"
#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "common/Log.h"
#include "network/protocol.enums.h"
#include "ui/notify.h"

namespace zq {

void uiactivityfindbacknum::show(int activity, int payType) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  if (!row) return printError("uiactivityfindbacknum.show: there is no activity %d", activity);
  const int count = ZQActivity::Instance().getFindBackCount(activity);
  if (count <= 0)
    return printError("uiactivityfindbacknum.show: nothing to find back of activity %d", activity);
  // An unknown pay type leaves before any field is written, so a dialog that is already open keeps
  // its activity and number.
  if (!EActivityFindPayType::members().name(payType)) return;
  _activityCsv = row;
  _nFindBackType = payType;
  _nFindBackCount = count;
  _nFindNum = 1;
  showOrRedraw();
}

void uiactivityfindbacknum::onShow() {
  // A pay type other than money is drawn as lock gold.
  const bool money = _nFindBackType == EActivityFindPayType::eActivityFindPayType_Money;
  _text_activityname->SetText(ZQActivity::getActivityName(_activityCsv));
  _text_activityfindbacktype->SetText(
      gameText(money ? "uiactivityfindbacknum_typemoney" : "uiactivityfindbacknum_typegold"));
  _image_coin_money->SetActive(money);
  _image_coin_lockgold->SetActive(!money);
  _refreshNum();
}

void uiactivityfindbacknum::_refreshNum() {
  if (!_activityCsv) return;
  _text_activityfindbacknum->SetPureText(std::to_string(_nFindNum));
  _text_num->SetPureText(FindBackPrice::of(*_activityCsv, _nFindBackType, _nFindNum).amount.toString());
}

void uiactivityfindbacknum::choose(int count) {
  _nFindNum = count;
  _refreshNum();
}

void uiactivityfindbacknum::onbutton_add1(const UIObject&) {
  if (_nFindNum >= _nFindBackCount) return notify("uiactivityfindbacknum_max", _nFindBackCount);
  choose(_nFindNum + 1);
}

void uiactivityfindbacknum::onbutton_sub1(const UIObject&) {
  if (_nFindNum <= 1) return notify("uiactivityfindbacknum_min");
  choose(_nFindNum - 1);
}

void uiactivityfindbacknum::onbutton_confirm(const UIObject&) {
  // On a refused price or a request that reports failure, the dialog stays open with the chosen
  // number, so the player can change it and try again.
  if (!_activityCsv || FindBackPrice::of(*_activityCsv, _nFindBackType, _nFindNum).refused()) return;
  if (ZQActivity::Instance().reqTakeActivityFindAward(_activityCsv->iActivityID, _nFindBackType, _nFindNum))
    SetShow(false);
}

}  // namespace zq

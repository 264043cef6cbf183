/*
 * Lists what can be earned with the sum paid today. refresh copies the table rows into _showList,
 * drops those not meant for this server level and gives the list a count; onLoopSetData then fills
 * a row by its index into _showList. The page is locked while paid features are hidden or the
 * event's work time is not on.
 */
#include "award/uinewevenchargeeveryday.h"

#include "award/AwardViews.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvChargetotaleveryday.h"
#include "award/award.enums.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "trade/uimallmain.h"
#include "ui/listen.h"

namespace zq {
namespace {

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }
void onbutton_daychargeawardreceived(int id) { recharge().reqFetchDayChargeAward(id); }

}  // namespace

void uinewevenchargeeveryday::onInit() {
  onFillRow(_uilist_chargetotaleveryday,
            [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

bool uinewevenchargeeveryday::getIsLock() const {
  return ZQGameClient::Instance().getPaidHidden() ||
         !recharge().getWorkTimeControl(EAwardWork::ChargeEveryday);
}

void uinewevenchargeeveryday::refresh() {
  if (!IsShow()) return;
  _showList = ZQCsvChargetotaleverydayManager::Instance().getDatas();
  // Indexes from the list refer to this filtered copy, not to the table, so the count below has to
  // be taken after the filter.
  std::erase_if(_showList, [](const auto* row) { return !isForServerLevel(row->listIServerLv); });
  _uilist_chargetotaleveryday->SetListLoopModeCount(static_cast<int>(_showList.size()));
  showWindow(recharge().getWindowToShow(EAwardWork::ChargeEveryday), _text_type4starttime, _text_type4endtime,
             DateStyle::AsWritten);
}

void uinewevenchargeeveryday::onLoopSetData(const UIObject& item, int index) {
  if (index < 0 || index >= std::ssize(_showList)) return;
  const ZQCsvChargetotaleveryday& row = *_showList[index];
  const std::int64_t today = recharge().iDayChargeNum;
  // Three states follow: with 100 needed, 30 paid shows the bar and 70 missing; 100 paid shows the
  // button instead; once fetched, both give way to the bought text.
  const bool fetched = recharge().dicDayChargeAward.contains(row.iID), reached = today >= row.iChargeNum;
  showRewardCells(item->FindChild("group_awarditem"), row.listIItemID, row.listIItemNum);
  item->FindChild("text_money")->SetText(gameText("uiawardcompilation_chargenum", row.iChargeNum));
  item->FindChild("text_hasbought")->SetActive(fetched);

  const UIObject missing = item->FindChild("text_chargenum"), progress = item->FindChild("text_progress"),
                 bar = item->FindChild("slider_bar");
  for (const UIObject& part : {item->FindChild("group_recieved"), missing, progress, bar})
    part->SetActive(!fetched && !reached);
  // Once the goal is reached this is zero or less, but the label is hidden by then.
  missing->SetText(gameText("uiawardcompilation_chargenum", row.iChargeNum - today));
  showProgress(progress, bar, today, row.iChargeNum);

  const UIObject button = item->FindChild("button_recieved");
  button->SetActive(!fetched && reached);
  bindButton(button, row.iID, onbutton_daychargeawardreceived);
}

void uinewevenchargeeveryday::onbutton_charge(const UIObject&) {
  uimallmain::Instance().jumpToRecharge(*this);
}

}  // namespace zq

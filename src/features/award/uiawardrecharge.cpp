/*
 * Lists the awards for a period's charges, each with the sum still missing. It draws at once from
 * what ZQAwardRecharge holds and also asks for the list anew, so refresh has to run again to show
 * the answer.
 */
#include "award/uiawardrecharge.h"

#include "award/AwardLists.h"
#include "award/AwardViews.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardrecharge.h"
#include "award/award.enums.h"
#include "core/ZQConfig.h"

namespace zq {

void uiawardrecharge::onShow() {
  ZQAwardRecharge& recharge = ZQAwardRecharge::Instance();
  recharge.bRechargeNew = false;
  recharge.reqPeriodChargeAwardList();
  refresh();
}

void uiawardrecharge::refresh() {
  if (!IsShow()) return;
  const ZQAwardRecharge& recharge = ZQAwardRecharge::Instance();
  showWindow(recharge.getWorkTimeControl(EAwardWork::AwardRecharge), _text_starttime, _text_endtime,
             DateStyle::Full);
  for (const ZQCsvAwardrecharge* row : ZQCsvAwardrechargeManager::Instance().getDatas()) {
    const UIObject item = _uilist_levelupaward->TryAddListItem();
    showPeriodAward(item, *row);
    const std::int64_t missing = std::int64_t{row->iRechargeNum} - recharge.getChargeNum();
    const UIObject label = item->FindChild("text_needmoneyb");
    label->SetActive(!recharge.isGotAward(row->iRechargeID));
    // Paying past the goal must not show a negative sum: with 500 needed and 620 paid, missing is
    // -120 and the text is 0.
    label->SetPureText(std::to_string(std::max<std::int64_t>(missing, 0)));
  }
  _uilist_levelupaward->EndTryAddListItem();
  showAwardPet(_uiactor_pet, ZQConfig::Instance().iAwardRechargePetID);
}

}  // namespace zq

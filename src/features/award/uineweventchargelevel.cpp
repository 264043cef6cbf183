/*
 * Shows one growth fund with its price, its steps and the gold fetched so far. fundToShow picks
 * the fund on each refresh and _nCurRechargeID keeps it, so the buy button orders the fund that
 * was last drawn. A level-up refreshes the page, since it can change the choice of fund. What has
 * been bought or fetched is read from ZQAwardRecharge.
 */
#include "award/uineweventchargelevel.h"

#include "actor/ZQActorMain.h"
#include "award/AwardLists.h"
#include "award/StoreOrder.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvChargeLevelupReward.h"
#include "award/ZQCsvRecharge.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvConfig.h"
#include "ui/ItemCells.h"

namespace zq {
namespace {

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }
auto stepsOf(int fund) { return ZQCsvChargeLevelupRewardManager::Instance().getDataListByRechargeID(fund); }
bool isFetched(const ZQCsvChargeLevelupReward* step) {
  return recharge().dicGrowthFundAward.contains(step->iLevel);
}

// Who has bought the first keeps seeing it until it is paid out.
int fundToShow() {
  constexpr int kFirst = ZQAwardRecharge::kFirstFund;
  // With no steps all_of is true, so a bought first fund without rows does not hold the page here.
  if (recharge().getBoughtFund(kFirst) && !std::ranges::all_of(stepsOf(kFirst), isFetched)) return kFirst;
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // With iChargelevel at 50, level 50 still gets the first fund and level 51 the later one. A
  // missing config also means the first.
  return !shared || ZQActorMain::Instance().getLevel() <= shared->iChargelevel ? kFirst
                                                                               : ZQAwardRecharge::kLaterFund;
}

}  // namespace

void uineweventchargelevel::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MainLevelUp, _onMainLevelUp);
}

bool uineweventchargelevel::getIsLock() const {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  if (ZQGameClient::Instance().getPaidHidden() || (shared && !shared->bChargeLevelupReward)) return true;
  const auto& steps = ZQCsvChargeLevelupRewardManager::Instance().getDatas();
  // Past the level of the last row the page stays open only while the red point is due. This
  // counts on the last row having the highest level.
  return steps.empty() || (ZQActorMain::Instance().getLevel() > steps.back()->iLevel && !getRedpoint());
}

bool uineweventchargelevel::getRedpoint(int) const { return recharge().getFundRedpoint(); }

void uineweventchargelevel::refresh() {
  if (!IsShow()) return;
  _nCurRechargeID = fundToShow();
  const bool bought = recharge().getBoughtFund(_nCurRechargeID);
  const auto* fund = ZQCsvRechargeManager::Instance().getDataByRechargeID(_nCurRechargeID);
  _button_buyrecharge->SetActive(fund && !bought);
  _text_havebuy->SetActive(bought);
  if (fund) {
    _text_money->SetText(gameText("recharge_priceformat", priceOf(*fund)));
    fillItemCell(_group_buy, ZQConstants::GoldItemID, fund->iRechargeGold);
  }

  std::int64_t fetched = 0, total = 0;
  for (const ZQCsvChargeLevelupReward* step : stepsOf(_nCurRechargeID)) {
    const UIObject item = _uilist_levelupaward->TryAddListItem();
    item->FindChild("image_redpoint_get")->SetActive(showFundStep(item, *step));
    item->FindChild("text_levelupawardrecieved")->SetActive(isFetched(step));
    total += step->iGoldNum;
    if (isFetched(step)) fetched += step->iGoldNum;
  }
  _uilist_levelupaward->EndTryAddListItem();
  _text_totalgetmoney->SetPureText(std::to_string(total));
  // With steps of 100, 200 and 300 and the first two fetched, this reads 300/600.
  _text_getmoney->SetPureText(formatText("%d/%d", fetched, total));
  _text_multiple->SetText(gameText("uineweventchargelevel_rechargeid" + std::to_string(_nCurRechargeID)));
}

void uineweventchargelevel::onbutton_buyrecharge(const UIObject&) { recharge().reqCharge(_nCurRechargeID); }

}  // namespace zq

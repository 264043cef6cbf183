/*
 * Fills one window with up to four kinds of paid award and sends the purchases and claims made
 * there. Each time it is shown, initAwardTypes lists the types that are open now and picks the
 * first of them. From then on _iSelectType decides which group is visible, which toggle is on and
 * which of the four fill methods runs. Buttons for buying and claiming only send requests through
 * ZQAwardRecharge; the state drawn is read from there, so a changed state needs another refresh to
 * appear.
 */
#include "award/uiawardcompilation.h"

#include "award/AwardLists.h"
#include "award/AwardViews.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardtimecontrol.h"
#include "award/ZQCsvChargeLevelupReward.h"
#include "award/ZQCsvChargetotaleveryday.h"
#include "award/ZQCsvPurchaseeveryday.h"
#include "award/ZQCsvRecharge.h"
#include "award/award.enums.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvConfig.h"
#include "network/protocol.enums.h"
#include "ui/listen.h"

namespace zq {
namespace {

using Type = EAwardCompilationType;

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }
void onbutton_daychargeawardreceived(int id) { recharge().reqFetchDayChargeAward(id); }

// Here only the clock counts, and a feature without windows is always open.
bool isInTime(int work) {
  return !ZQCsvAwardtimecontrolManager::Instance().getDataByID(work) || recharge().getWindowByClock(work);
}

}  // namespace

bool uiawardcompilation::_canAddType(int type) {
  // No shared config counts as everything switched on. The week card also needs bCanFetchWeekCard,
  // and the two remaining types depend on the clock.
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  if (type == Type::WeekCard) return (!shared || shared->bDalityReturn) && recharge().bCanFetchWeekCard;
  if (type == Type::GrowthFund) return !shared || shared->bChargeLevelupReward;
  return isInTime(type == Type::DayLimit ? EAwardWork::DayLimit : EAwardWork::ChargeEveryday);
}

void uiawardcompilation::initAwardTypes() {
  // Cleared first so that the loop can take the first open type; if none is open it stays kNoType,
  // which matches no page.
  _iSelectType = kNoType;
  for (int type = Type::Min; type <= Type::Max; ++type) {
    if (!_canAddType(type)) continue;
    if (_iSelectType == kNoType) _iSelectType = type;
    const UIObject item = _uilist_award->TryAddListItem();
    item->FindChild("text_awardtype")
        ->SetText(gameText("uiawardcompilation_awardtype" + std::to_string(type)));
    // _refreshBySelectType reads this number back to find the item of a type, since closed types
    // are left out and the position in the list isn't the type.
    item->FindChild("toggle_chosentype")->SetUserDataNumber(type);
    bindButton(item->FindChild("button_awardtype"), type, [this](int chosen) { onbutton_awardtype(chosen); });
  }
  _uilist_award->EndTryAddListItem();
  _refreshBySelectType();
}

void uiawardcompilation::onbutton_awardtype(int type) {
  if (type != _iSelectType) select(type);
}

void uiawardcompilation::select(int type) {
  // A step past either end lands on that end, so the arrows can't leave the range.
  _iSelectType = std::clamp<int>(type, Type::Min, Type::Max);
  _refreshBySelectType();
}

void uiawardcompilation::_refreshBySelectType() {
  for (int type = Type::Min; type <= Type::Max; ++type)
    controlOf(*this, "group_type", type)->SetActive(type == _iSelectType);
  refreshCurAwardType();
  for (int i = 0, count = _uilist_award->GetListItemCount(); i < count; ++i) {
    const UIObject toggle = _uilist_award->GetListItemByIndex(i)->FindChild("toggle_chosentype");
    // When the arrows reach a type that isn't listed, no toggle matches and all go off.
    toggle->SetToggleOn(toggle->GetUserDataNumber() == _iSelectType);
  }
  _button_leftlip->SetActive(_iSelectType > Type::Min);
  _button_rightlip->SetActive(_iSelectType < Type::Max);
}

// Refills only the chosen page and leaves groups, toggles and arrows as they are.
void uiawardcompilation::refreshCurAwardType() {
  if (!IsShow()) return;
  if (_iSelectType == Type::WeekCard) _refreshAwardType1();
  if (_iSelectType == Type::GrowthFund) _refreshAwardType2();
  if (_iSelectType == Type::DayLimit) _refreshAwardType3();
  if (_iSelectType == Type::ChargeEveryday) _refreshAwardType4();
}

void uiawardcompilation::_refreshAwardType1() {
  // The card can be bought again only once no days are left.
  _button_buyrechargeid9->SetActive(recharge().getLeftDayWeekCard() <= 0);
}

void uiawardcompilation::_refreshAwardType2() {
  constexpr int kFund = ZQAwardRecharge::kFirstFund;
  _button_buyrechargeid8->SetActive(!recharge().getBoughtFund(kFund));
  for (const auto* step : ZQCsvChargeLevelupRewardManager::Instance().getDataListByRechargeID(kFund)) {
    const UIObject item = _uilist_levelupaward->TryAddListItem();
    showFundStep(item, *step);
    item->FindChild("image_levelupawardrecieved")
        ->SetActive(recharge().dicGrowthFundAward.contains(step->iLevel));
  }
  _uilist_levelupaward->EndTryAddListItem();
}

void uiawardcompilation::_refreshAwardType3() {
  for (const auto* goods :
       ZQCsvRechargeManager::Instance().getDataListByType(EChargeType::eChargeType_DayLimit)) {
    const int id = goods->iRechargeID;
    const UIObject group = controlOf(*this, "group_rechargeid", id);
    const auto* pack = ZQCsvPurchaseeverydayManager::Instance().getDataByID(id);
    // A daily pack needs both its own group in the window and a row of contents; goods lacking
    // either are passed over.
    if (!group || !pack) continue;
    const bool bought = recharge().dicDayLimit.contains(id);
    group->FindChild("group_tobuy")->SetActive(!bought);
    controlOf(*this, "button_rechargeid", id)->SetActive(!bought);
    group->FindChild("image_hasbought")->SetActive(bought);
    showRewardCells(group, pack->listIItemID, pack->listIItemNum);
  }
  showWindow(recharge().getWindowToShow(EAwardWork::DayLimit), _text_type3starttime, _text_type3endtime,
             DateStyle::AsWritten);
}

void uiawardcompilation::_refreshAwardType4() {
  for (const auto* row : ZQCsvChargetotaleverydayManager::Instance().getDatas()) {
    const UIObject item = _uilist_chargetotaleveryday->TryAddListItem();
    const bool fetched = recharge().dicDayChargeAward.contains(row->iID);
    // Widened before the subtraction so that it isn't done in int, where it could overflow. With
    // 100 needed and 30 paid today, missing is 70: the label shows it and the button is dead. At
    // 100 paid it is 0, the label empties and the button works.
    const std::int64_t missing = std::int64_t{row->iChargeNum} - recharge().iDayChargeNum;
    showRewardCells(item->FindChild("group_awarditem"), row->listIItemID, row->listIItemNum);
    item->FindChild("image_hasbought")->SetActive(fetched);
    const UIObject open = item->FindChild("group_recieved");
    open->SetActive(!fetched);
    open->FindChild("group_chargenum")->SetActive(missing > 0);
    const UIObject label = open->FindChild("text_chargenum"), button = open->FindChild("button_recieved");
    label->SetText(missing > 0 ? gameText("uiawardcompilation_chargenum", missing) : "");
    button->SetInteractable(missing <= 0);
    bindButton(button, row->iID, onbutton_daychargeawardreceived);
  }
  _uilist_chargetotaleveryday->EndTryAddListItem();
  showWindow(recharge().getWindowToShow(EAwardWork::ChargeEveryday), _text_type4starttime, _text_type4endtime,
             DateStyle::AsWritten);
}

void uiawardcompilation::onbutton_buyrechargeid8(const UIObject&) {
  recharge().reqCharge(ZQAwardRecharge::kFirstFund);
}
void uiawardcompilation::onbutton_buyrechargeid9(const UIObject&) { recharge().reqCharge(kWeekCard); }
// The number is the recharge id, the same that picks the pack's controls in _refreshAwardType3.
void uiawardcompilation::onbutton_rechargeid10(const UIObject&) { recharge().reqCharge(10); }
void uiawardcompilation::onbutton_rechargeid11(const UIObject&) { recharge().reqCharge(11); }
void uiawardcompilation::onbutton_rechargeid12(const UIObject&) { recharge().reqCharge(12); }

}  // namespace zq

/*
 * Switches one mall tab between three views and fills the one that is on. The field emallrecharge
 * holds the wanted view; refresh corrects it when that view is not allowed, switches the groups on
 * or off, and then runs the partial refreshes, which skip a group that is off. The groups must
 * therefore be set before the partial refreshes run. While the code itself sets toggles, _bRefresh
 * mutes them, and _bJump moves the VIP list to the player's own level. Purchases go out as
 * requests, and what is drawn comes from the tables and singletons.
 */
#include "award/uimallrecharge.h"

#include "actor/ZQActorMain.h"
#include "award/AwardLists.h"
#include "award/AwardViews.h"
#include "award/StoreOrder.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardrecharge.h"
#include "award/ZQCsvRecharge.h"
#include "award/award.enums.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "network/protocol.enums.h"
#include "trade/ZQCsvVip.h"
#include "trade/ZQVip.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr double kActionInterval = 2;
constexpr int kLevelsAhead = 3, kLeastLevels = 6;

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }
int vipLevel() { return std::clamp(ZQActorMain::Instance().getVIPLevel(), 0, ZQConstants::MaxInt16); }
void onButtonRecharge(int id) { recharge().reqCharge(id); }

void showPack(const UIObject& item, const ZQCsvRecharge& pack) {
  item->FindChild("text_cost")->SetText(gameText("recharge_priceformat", priceOf(pack)));
  item->FindChild("text_money")->SetText(pack.strTitle);
  item->FindChild("image_icon")->SetUIImage(pack.strIcon);
  // With 3 special purchases allowed and 1 made, 2 are left and the special text wins over the
  // additional money. After the third, timesLeft is 0 and the text falls back to iAdditionalMoney,
  // if there is any.
  const std::int64_t timesLeft = pack.iSpecialPriceTimes - recharge().getSpecialBuyTime(pack.iRechargeID);
  const bool special = pack.iSpecialPriceValue > 0 && timesLeft > 0;
  std::string info;
  if (special)
    info = gameText("uimallrecharge_special", pack.iSpecialPriceValue, timesLeft);
  else if (pack.iAdditionalMoney > 0)
    info = gameText("uimallrecharge_money", pack.iAdditionalMoney);
  item->FindChild("image_info")->SetActive(pack.iSpecialPriceValue > 0 || pack.iAdditionalMoney > 0);
  item->FindChild("text_info")->SetText(info);
  item->FindChild("group_recommend")->SetActive(special || pack.bIsRecommend);
  bindButton(item->FindChild("button_buy"), pack.iRechargeID, onButtonRecharge);
}

}  // namespace

void uimallrecharge::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::TotalRecharge, _onTotalRecharge);
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ActorSetVIPLevel, _onVipLevel);
  onFillRow(_uilist_levelupaward, [this](const UIObject& row, int index) { onLoopSetDataAward(row, index); });
}

// The listeners capture this window, so they must be removed before it goes away.
void uimallrecharge::onDestroy() {
  _onTotalRecharge.remove();
  _onVipLevel.remove();
}

void uimallrecharge::onShow() {
  recharge().bRechargeNew = false;
  recharge().reqPeriodChargeAwardList();
  recharge().reqChargeInfo();
  ZQVip::Instance().reqVIPInfo();
  _timer.repeat(kActionInterval, [this] { onUpdate(); });
  refresh();
}

bool uimallrecharge::isAwardRechargeWork() {
  return recharge().getWorkTimeControl(EAwardWork::AwardRecharge);
}

void uimallrecharge::setView(int view) {
  emallrecharge = view;
  refresh();
}

void uimallrecharge::ontoggle_recharge(const UIObject& toggle) {
  // refresh sets both toggles itself, and without the _bRefresh check a toggle event raised by
  // that would call refresh again. The GetToggleOn check ignores a toggle that is being switched
  // off.
  if (!_bRefresh && toggle->GetToggleOn()) setView(EMallRecharge::Recharge);
}

void uimallrecharge::ontoggle_rechargegift(const UIObject& toggle) {
  if (!_bRefresh && toggle->GetToggleOn()) setView(EMallRecharge::AwardRecharge);
}

void uimallrecharge::onbutton_vip(const UIObject&) {
  // refresh runs within setView, so the flag covers exactly one redraw; later refreshes keep the
  // chosen level and do not move the list.
  _bJump = true;
  setView(EMallRecharge::Vip);
  _bJump = false;
}

void uimallrecharge::refresh() {
  if (!IsShow()) return;
  const bool paid = !ZQGameClient::Instance().getPaidHidden(), period = paid && isAwardRechargeWork();
  // Hidden paid features force the packs whatever was asked for, while a closed award period only
  // turns away the award view, so VIP stays reachable then.
  if ((emallrecharge == EMallRecharge::AwardRecharge && !period) || !paid)
    emallrecharge = EMallRecharge::Recharge;
  const bool awards = emallrecharge == EMallRecharge::AwardRecharge;
  _toggle_rechargegift->SetActive(period);
  _bRefresh = true;
  // VIP has no toggle of its own here, so the recharge toggle stays on for it too.
  _toggle_recharge->SetToggleOn(!awards);
  _toggle_rechargegift->SetToggleOn(awards);
  _bRefresh = false;
  _group_recharge->SetActive(emallrecharge == EMallRecharge::Recharge);
  _group_awardrecharge->SetActive(awards);
  _group_vipui->SetActive(emallrecharge == EMallRecharge::Vip);
  _group_vip->SetActive(paid && !awards);
  refreshVip();
  refreshRecharge();
  refreshAwardRecharge();
  refreshRedpoint();
  refreshVipGroup();
}

void uimallrecharge::refreshRecharge() {
  if (!IsShow() || !_group_recharge->IsActive()) return;
  for (const auto* pack : ZQCsvRechargeManager::Instance().getDataListByType(EChargeType::eChargeType_Gold))
    showPack(_uilist_goodslist->TryAddListItem(), *pack);
  _uilist_goodslist->EndTryAddListItem();
}

void uimallrecharge::refreshAwardRecharge() {
  if (!IsShow() || !_group_awardrecharge->IsActive()) return;
  showWindow(recharge().getWorkTimeControl(EAwardWork::AwardRecharge), _text_starttime, _text_endtime,
             DateStyle::Full);
  showAwardPet(_uiactor_pet, ZQConfig::Instance().iAwardRechargePetID);
  _uilist_levelupaward->SetListLoopModeCount(ZQCsvAwardrechargeManager::Instance().getDatasCount());
}

void uimallrecharge::onLoopSetDataAward(const UIObject& item, int index) {
  // List positions start at 0 and table rows at 1, so position 0 reads row 1.
  const auto* row = ZQCsvAwardrechargeManager::Instance().getDataByCsvIndex(index + 1);
  if (!IsShow() || !row) return;
  showPeriodAward(item, *row);
  const UIObject progress = item->FindChild("text_progress"), bar = item->FindChild("slider_bar");
  for (const UIObject& part : {progress, bar}) part->SetActive(!recharge().isGotAward(row->iRechargeID));
  // The sum is capped at the row's goal: 800 paid toward 500 is passed on as 500 of 500.
  showProgress(progress, bar, std::min(recharge().getChargeNum(), row->iRechargeNum), row->iRechargeNum);
}

void uimallrecharge::refreshRedpoint() {
  if (IsShow()) _image_redpoint_gift->SetActive(recharge().getAwardrechargeRedpoint());
}

void uimallrecharge::onUpdate() {
  // The timer also ticks in the other views, where the pet's attack has no place.
  if (emallrecharge != EMallRecharge::AwardRecharge) return;
  _uiactor_pet->PlayActorAnimation("attack1", EAnimationPriority::Normal);
  _fx_ui_huolimao_attack1->ReplayParticle();
}

// The level may come after the total that earned it. It also comes with the news of the bags bought.
void uimallrecharge::onVipLevel(const ZQEvent& event) {
  if (!IsShow() || event.actor != &ZQActorMain::Instance()) return;
  refreshVip();
  refreshVipGroup();
}

void uimallrecharge::refreshVip() {
  if (!_group_vip->IsActive()) return;
  _text_vip->SetPureText(std::to_string(vipLevel()));
  const ZQCsvVip* next = ZQCsvVipManager::Instance().getDataByVipLv(vipLevel() + 1);
  // Without a row for the next level there is no goal to show, so the labels are blanked and the
  // bar is full.
  if (!next) {
    for (const UIObject& label : {_text_vipnest, _text_needmoney, _text_progress}) label->SetPureText("");
    return _slider_bar->SetSliderValue(1);
  }
  const std::int64_t total = ZQActorMain::Instance().getTotalRecharge();
  _text_vipnest->SetPureText(std::to_string(next->iVipLv));
  // With 300 paid in total and 1000 needed for the next level, 700 is shown as missing and the bar
  // gets 300 of 1000.
  _text_needmoney->SetText(gameText("uimallrecharge_vipneed", next->iNeedPay - total));
  showProgress(_text_progress, _slider_bar, total, next->iNeedPay);
}

void uimallrecharge::refreshVipGroup() {
  if (!_group_vipui->IsActive()) return;
  const ZQCsvVipManager& levels = ZQCsvVipManager::Instance();
  // Level 0 falls back to the row of level 1. Without a jump the level chosen before stays, so a
  // refresh does not throw away the player's choice.
  if (const ZQCsvVip* own = levels.getDataByVipLv(std::max(vipLevel(), 1)); own && _bJump) _vipCsv = own;
  int position = 0, chosen = 0;
  _bRefresh = true;
  for (const ZQCsvVip* row : levels.getDatas()) {
    // Shows up to three levels beyond the player's, but at least up to 6: level 0 sees rows to 6,
    // level 5 sees rows to 8.
    if (row->iVipLv > std::max(vipLevel() + kLevelsAhead, kLeastLevels)) continue;
    const UIObject item = _uilist_viplevel->TryAddListItem();
    item->FindChild("text_servergroupname")->SetText(gameText("uivip_text", row->iVipLv));
    const bool labelled = !isNullorEmpty(row->strVipRewardText);
    item->FindChild("image_label")->SetActive(labelled);
    item->FindChild("text_label")->SetText(labelled ? row->strVipRewardText : "");
    const UIObject toggle = item->FindChild("toggle_chosen");
    bindToggle(toggle, row->iVipLv, [this](int level) { onToggleVipChosen(level); });
    toggle->SetToggleOn(row == _vipCsv);
    // Centring needs the place among the items shown, which is not the same number as the level.
    if (row == _vipCsv) chosen = position;
    ++position;
  }
  _uilist_viplevel->EndTryAddListItem();
  _bRefresh = false;
  if (_bJump) {
    _uilist_viplevel->SetListReposition(true);
    _uilist_viplevel->SetListItemInMaskCenter(chosen);
  }
  refreshVipCsv();
}

void uimallrecharge::onToggleVipChosen(int level) {
  if (_bRefresh) return;
  _vipCsv = ZQCsvVipManager::Instance().getDataByVipLv(level);
  refreshVipCsv();
}

void uimallrecharge::refreshVipCsv() {
  // Nothing is chosen until the VIP view has been opened by a jump or a level has been toggled.
  if (!_vipCsv) return;
  for (const std::string& line : _vipCsv->listStrInfoText)
    if (!isNullorEmpty(line)) _uilist_privilege->TryAddListItem()->FindChild("text_tltle")->SetText(line);
  _uilist_privilege->EndTryAddListItem();
  for (const UIObject& label : {_text_vipinfolevel, _text_vipawardlevel})
    label->SetPureText(std::to_string(_vipCsv->iVipLv));
  fillItemCells(_uilist_ownitem, _vipCsv->listIRewardItem, _vipCsv->listIRewardItemNum);
  const bool bought = ZQVip::Instance().getHadAward(_vipCsv->iVipLv);
  _button_vipreceived->SetInteractable(!bought);
  _text_vipreceived->SetActive(bought);
  _text_vipbuy->SetActive(!bought);
  _text_vip_oldprice->SetPureText(std::to_string(_vipCsv->iRewardOriginalCost));
  _text_vip_nowprice->SetPureText(std::to_string(_vipCsv->iRewardCost));
}

void uimallrecharge::onbutton_vipreceived(const UIObject&) {
  if (_vipCsv) ZQVip::Instance().reqBuyVipBag(_vipCsv->iVipLv);
}

}  // namespace zq

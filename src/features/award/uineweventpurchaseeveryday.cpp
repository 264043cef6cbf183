/*
 * Fills up to three slots with packs from the table and marks those bought already. A row needs
 * matching recharge goods and a fitting server level to get a slot, and its button sends the
 * charge request with the row's id. The dates of the sale come last.
 */
#include "award/uineweventpurchaseeveryday.h"

#include "award/AwardViews.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvPurchaseeveryday.h"
#include "award/ZQCsvRecharge.h"
#include "award/award.enums.h"
#include "core/ZQGameClient.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kSlots = 3, kMainCells = 4;

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }
void onbutton_rechargeid(int id) { recharge().reqCharge(id); }

}  // namespace

bool uineweventpurchaseeveryday::getIsLock() const {
  return ZQGameClient::Instance().getPaidHidden() || !recharge().getWorkTimeControl(EAwardWork::DayLimit);
}

void uineweventpurchaseeveryday::refresh() {
  if (!IsShow()) return;
  int filled = 0;
  for (const ZQCsvPurchaseeveryday* row : ZQCsvPurchaseeverydayManager::Instance().getDatas()) {
    const auto* goods = ZQCsvRechargeManager::Instance().getDataByRechargeID(row->iID);
    // Unfit rows take no slot, so the slots fill without gaps; once three are full, further rows
    // are passed over.
    if (!goods || !isForServerLevel(row->listIServerLv) || filled == kSlots) continue;
    // Slots count from 1, hence the increment before use.
    const UIObject slot = controlOf(*this, "group_rechargeid", ++filled);
    const bool bought = recharge().dicDayLimit.contains(row->iID);
    slot->FindChild("group_tobuy")->SetActive(!bought);
    slot->FindChild("text_hasbought")->SetActive(bought);
    slot->FindChild("text_infomoney")->SetPureText(std::to_string(goods->iRechargeGold));
    showRewardCells(slot, row->listIItemID, row->listIItemNum, 1, kMainCells);
    // The first four cells belong to the main items, so these start at the fifth.
    showRewardCells(slot, row->listIProItemID, row->listIProItemNum, kMainCells + 1);
    const UIObject button = controlOf(*this, "button_rechargeid", filled);
    button->SetActive(!bought);
    bindButton(button, row->iID, onbutton_rechargeid);
  }
  // Slots left over are hidden: with two packs, the third goes.
  for (int slot = 1; slot <= kSlots; ++slot)
    controlOf(*this, "group_rechargeid", slot)->SetActive(slot <= filled);
  showWindow(recharge().getWindowToShow(EAwardWork::DayLimit), _text_type3starttime, _text_type3endtime,
             DateStyle::AsWritten);
}

}  // namespace zq

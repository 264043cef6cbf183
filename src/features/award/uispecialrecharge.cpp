/*
 * Lists the running offers as toggles and shows the goods, price and remaining time of the chosen
 * one. A drawing goes from refresh to refreshDetail to onUpdate, and a timer repeats onUpdate each
 * second, which starts a new drawing when the set of running offers has changed. The choice in
 * _nSelectID is shared by list, detail and purchase, and _lateTouch guards the purchase when that
 * choice was replaced without the player.
 */
#include "award/uispecialrecharge.h"

#include "award/StoreOrder.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvRecharge.h"
#include "award/ZQCsvSpecialrecharge.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "mainscreen/uimainsystembutton.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"

namespace zq {
namespace {

ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }

// Only an offer that has a row runs.
const ZQCsvSpecialrecharge& rowOf(int running) {
  return *ZQCsvSpecialrechargeManager::Instance().getDataByID(running);
}

std::vector<int> runningOffers() {
  std::vector<int> ids;
  for (const auto& offer : recharge().getSpecialrecharge())
    if (recharge().getLeftTime(offer)) ids.push_back(offer.rechargeid);
  return ids;
}

std::optional<double> leftTimeOf(std::optional<int> id) {
  for (const auto& offer : recharge().getSpecialrecharge())
    if (const auto left = recharge().getLeftTime(offer); left && offer.rechargeid == id) return left;
  return std::nullopt;
}

}  // namespace

void uispecialrecharge::show(int offer) {
  if (!IsShow() || !leftTimeOf(_nSelectID)) replaceChoice(offer);
  showOrRedraw([this] { refresh(); });
}

void uispecialrecharge::replaceChoice(int offer) {
  // The exchange hands back the former choice; the very first one replaces nothing, so no late
  // touch is expected then.
  if (std::exchange(_nSelectID, offer)) _lateTouch.expect();
}

void uispecialrecharge::onShow() {
  uimainsystembutton::Instance().refreshSpecialrecharge();
  _updateTimer.repeat(1, [this] { onUpdate(); });
  refresh();
  _lateTouch.clear();  // it was for the window as it last was
}

void uispecialrecharge::refresh() {
  if (!IsShow()) return;
  _showList = runningOffers();
  if (_showList.empty()) return SetShow(false);
  if (!leftTimeOf(_nSelectID)) replaceChoice(_showList.front());
  // While this is set onToggleTitle returns at once, so switching the toggles from code can't
  // change the choice or enter refresh again.
  _bRefresh = true;
  for (const int id : _showList) {
    const UIObject item = _uilist_title->TryAddListItem();
    item->FindChild("text")->SetText(rowOf(id).strTitle);
    const UIObject toggle = item->FindChild("toggle_title");
    bindToggle(toggle, id, [this](int chosen) { onToggleTitle(chosen); });
    toggle->SetToggleOn(id == _nSelectID);
  }
  _uilist_title->EndTryAddListItem();
  _bRefresh = false;
  refreshDetail();
}

void uispecialrecharge::refreshDetail() {
  // refresh has made sure of a choice by now, which the dereference needs.
  const ZQCsvSpecialrecharge& row = rowOf(*_nSelectID);
  _text_info->SetText(row.strInfo);
  fillItemCells(_uilist_item, row.listIItemID, row.listIItemNum);
  // What has no price isn't sold.
  const auto* goods = ZQCsvRechargeManager::Instance().getDataByRechargeID(row.iID);
  _text_buyprice->SetText(goods ? gameText("uispecialrecharge_buyprice", priceOf(*goods)) : "");
  _button_yellow->SetEnabled(goods != nullptr);
  onUpdate();
}

void uispecialrecharge::onUpdate() {
  // Right after a drawing the lists normally agree, so the call from refreshDetail doesn't loop
  // back into refresh.
  if (runningOffers() != _showList) return refresh();
  const ZQCommon::TimeDetail left = ZQCommon::getTimeDetail(leftTimeOf(_nSelectID).value_or(0));
  _text_time->SetPureText(formatText("%02d:%02d", left.hours, left.minutes));
}

void uispecialrecharge::onToggleTitle(int offer) {
  if (_bRefresh) return;
  _nSelectID = offer;
  // The player has chosen for himself, so his next touch is meant for this offer.
  _lateTouch.clear();
  refresh();
}

// It may have ended since the last drawing.
void uispecialrecharge::onbutton_yellow(const UIObject&) {
  if (!leftTimeOf(_nSelectID)) return refresh();
  // A touch may have been aimed at the offer that stood here before, so it buys nothing.
  if (_lateTouch.isExpected()) return;
  recharge().reqCharge(*_nSelectID);
}

}  // namespace zq

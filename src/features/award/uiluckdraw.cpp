/*
 * Turns a prize wheel by timer while the server decides where it ends. A turn starts in startRoll
 * and moves through its states in onUpdate; the request leaves only at full speed, and the wheel
 * keeps turning until stopRoll gets the answer, works out the remaining way and lets it run out
 * and brake. Then stop returns to rest and handOut shows the prize. The angle, its start time and
 * the status belong together, so each state must leave them fit for the next.
 */
#include "award/uiluckdraw.h"

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "award/AwardViews.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardluckdraw.h"
#include "award/ZQDayRoll.h"
#include "award/award.enums.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvConfig.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemfly.h"
#include "ui/ItemCells.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr double kTurn = 360, kSlotAngle = kTurn / ZQDayRoll::kSlots;
// The slot that is chosen when the arrow's rotation is 0. Each slot after it lies one kSlotAngle
// further back.
constexpr int kUprightSlot = 2;

ZQDayRoll& wheel() { return ZQDayRoll::Instance(); }
bool isAllWon() { return wheel().getWonCount() == ZQDayRoll::kSlots; }

}  // namespace

// Both looks of a slot, won and not won, are filled once here; later showSlot only switches
// between them.
void uiluckdraw::onInit() {
  for (int slot = 1; slot <= ZQDayRoll::kSlots; ++slot)
    if (const auto* prize = ZQCsvAwardluckdrawManager::Instance().getDataByID(slot))
      for (const char* cell : {"group_item", "group_itemrecieved"})
        fillItemCell(controlOf(*this, cell, slot), prize->iItemid, prize->iAmount);
  _text_number->SetPureText(std::to_string(ZQConfig::Instance().nLuckDrawPrice));
}

void uiluckdraw::onShow() {
  setSpinning(false);
  refresh();
}

void uiluckdraw::onHide() { setSpinning(false); }

void uiluckdraw::refresh() {
  if (!IsShow()) return;
  refreshLeft();
  refreshItem();
  refreshButton();
  refreshRedpoint();
  showWindow(ZQAwardRecharge::Instance().getWorkTimeControl(EAwardWork::LuckDraw), _text_starttime,
             _text_endtime, DateStyle::Short);
}

void uiluckdraw::refreshLeft() {
  if (!IsShow()) return;
  const ZQActivity& activities = ZQActivity::Instance();
  for (const ZQCsvDayactivity* row : activities.getCsvList()) {
    if (row->iRollpoint <= 0 || !activities.isOffered(*row)) continue;
    const UIObject item = _uilist_awardllist->TryAddListItem();
    item->FindChild("text_activityname")->SetText(row->strActivityName);
    item->FindChild("text_activitynumber")
        ->SetPureText(formatText("%d/%d", activities.getCount(row->iActivityID), row->iRollpointtimes));
    item->FindChild("text_starnumber")->SetPureText(std::to_string(row->iRollpoint));
    bindButton(item->FindChild("button_none"), row->iActivityID, [this](int id) { onButtonActivity(id); });
  }
  _uilist_awardllist->EndTryAddListItem();
  _text_allstarnumber->SetPureText(std::to_string(wheel().getStarNum()));

  const ZQAwardRecharge& recharge = ZQAwardRecharge::Instance();
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  _group_rechargestar->SetActive(recharge.getWorkTimeControl(EAwardWork::ChargeStar) != nullptr);
  _text_starnum->SetPureText(std::to_string(shared ? shared->iChargeStarPerHunderd : 0));
  _text_recharge->SetPureText(std::to_string(recharge.nPeriodstarchargenum));
}

// The server marks the slot as won long before the arrow gets there.
void uiluckdraw::refreshItem() {
  if (_status != Status::Rest) return;
  for (int slot = 1; slot <= ZQDayRoll::kSlots; ++slot) showSlot(slot, wheel().isGotAward(slot));
}

void uiluckdraw::showSlot(int slot, bool won) {
  controlOf(*this, "group_item", slot)->SetActive(!won);
  controlOf(*this, "group_itemrecieved", slot)->SetActive(won);
}

void uiluckdraw::refreshButton() {
  // A reset is free once every prize is won, so the price shown is 0.
  _text_number1->SetPureText(std::to_string(isAllWon() ? 0 : ZQConfig::Instance().nLuckDrawRefreshPrice));
}

void uiluckdraw::refreshRedpoint() { _image_redpoint->SetActive(wheel().getRedpoint() && !isAllWon()); }

void uiluckdraw::onbutton_draw(const UIObject&) {
  if (_status != Status::Rest) return;
  if (wheel().getStarNum() < ZQConfig::Instance().nLuckDrawPrice) return notify("uiluckdraw_notenoughstar");
  if (isAllWon()) return notify("uiluckdraw_allplayed");
  startRoll();
}

bool uiluckdraw::mayReset() const {
  if (_status != Status::Rest) return false;
  // A wheel without a won slot can't be reset, and a fully won one needs no stars. Between the two
  // the stars must cover the price.
  const bool unplayed = wheel().getWonCount() == 0;
  if (!unplayed && (isAllWon() || wheel().getStarNum() >= ZQConfig::Instance().nLuckDrawRefreshPrice))
    return true;
  notify(unplayed ? "uiluckdraw_reset_notplayed" : "uiluckdraw_notenoughstar");
  return false;
}

void uiluckdraw::onbutton_refresh(const UIObject&) {
  if (!mayReset()) return;
  if (isAllWon()) return wheel().reqDayRollReset();
  ask(gameText("uiluckdraw_confirm"), [this] { onCallbackReset(); });
}

void uiluckdraw::onCallbackReset() {
  // Checked again, since stars or status may have changed while the question was open.
  if (mayReset()) wheel().reqDayRollReset();
}

void uiluckdraw::onButtonActivity(int activity) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  if (!row || !ZQActivity::Instance().getActivityState(*row).joinable()) return notify("uiluckdraw_cantjoin");
  ZQActivity::Instance().join(activity);
  SetShow(false);
}

void uiluckdraw::setSpinning(bool spinning) {
  _status = spinning ? Status::SpeedingUp : Status::Rest;
  if (spinning)
    _updateTimer.repeat(UPDATE_INTERVAL, [this] { onUpdate(); });
  else
    _updateTimer.stop();
  _image_choose->SetActive(spinning);
  _image_choose1->SetActive(!spinning);
  _button_draw->SetEnabled(!spinning);
  _button_refresh->SetEnabled(!spinning);
}

void uiluckdraw::startRoll() {
  _fStartAngle = _fCurAngle = _group_arrow->GetRotationZ();
  // 360 / 1.5 gives 240 degrees per second squared, which reaches full speed after 270 degrees.
  _fASpeed = ROLL_SPEED / ROLL_START_INTERVAL;
  _fTimeStart = playTime();
  setSpinning(true);
}

void uiluckdraw::onUpdate() {
  const double passed = playTime() - _fTimeStart;
  if (_status == Status::SpeedingUp) {
    const double t = std::min(passed, ROLL_START_INTERVAL);
    // Time past the start interval runs at full speed, so a late tick doesn't lose any way.
    _fCurAngle = _fStartAngle + _fASpeed * t * t / 2 + ROLL_SPEED * (passed - t);
    if (passed >= ROLL_START_INTERVAL) {
      // Set before the request, because stopRoll takes an answer as this turn's only while
      // Waiting.
      _status = Status::Waiting;
      _fTimeStart = playTime();
      wheel().reqDayRoll();
    }
  } else if (_status == Status::RunningOut && passed > _fStopInterval) {
    // The leftover of this tick already belongs to braking: start angle and time move to the exact
    // moment it began, and the block below uses them at once.
    _fStartAngle = _fCurAngle + ROLL_SPEED * _fStopInterval;
    _fTimeStart += _fStopInterval;
    _status = Status::Braking;
  } else if (_status != Status::Braking) {
    _fCurAngle += ROLL_SPEED * passed;
    // This matters only in RunningOut; what is subtracted while Waiting is overwritten by
    // stopRoll.
    _fStopInterval -= passed;
    _fTimeStart = playTime();
  }

  if (_status == Status::Braking) {
    const double t = std::min(playTime() - _fTimeStart, ROLL_STOP_INTERVAL);
    _fCurAngle = _fStartAngle + ROLL_SPEED * t + _fASpeed * t * t / 2;
    // An exact comparison works because std::min returns the constant itself at the end.
    if (t == ROLL_STOP_INTERVAL) {
      stop();
      handOut(_stopRollIndex);
    }
  }
  _group_arrow->SetRotation(0, 0, _fCurAngle);
  // The frame jumps to the nearest slot: 260 degrees gives 7 steps of 36, that is 252.
  _group_choose->SetRotation(0, 0, kSlotAngle * std::floor(_fCurAngle / kSlotAngle + 0.5));
}

void uiluckdraw::stopRoll(int slot) {
  if (!IsShow()) return;
  if (slot < 1 || slot > ZQDayRoll::kSlots) return stop();
  // The answer to a turn from before the dialog was closed. The bag tells nothing of this prize.
  if (_status != Status::Waiting) return handOut(slot);
  _fASpeed = -ROLL_SPEED / ROLL_STOP_INTERVAL;
  const double braking = ROLL_SPEED * ROLL_STOP_INTERVAL / 2;
  // Full speed must end where braking alone carries the arrow onto the slot. From 100 degrees for
  // slot 5, braking adds 900, and 1000 leaves 280 over; -108 + 360 - 280 is -28, so way becomes
  // 332. With the extra turn that is 692 degrees or about 1.92 s, and 100 + 692 + 900 ends at 252,
  // the same as -108.
  double way = (kUprightSlot - slot) * kSlotAngle + kTurn - std::fmod(_fCurAngle + braking, kTurn);
  if (way < 0) way += kTurn;
  _fStopInterval = (way + ROLL_OVER) / ROLL_SPEED;
  _stopRollIndex = slot;
  _status = Status::RunningOut;
}

void uiluckdraw::stop() {
  if (!IsShow()) return;
  // Rest has to come first, or refreshItem would return without drawing.
  setSpinning(false);
  refreshItem();
  refreshButton();
  refreshRedpoint();
}

void uiluckdraw::handOut(int slot) {
  showSlot(slot, true);
  const auto* prize = ZQCsvAwardluckdrawManager::Instance().getDataByID(slot);
  const ZQItem* item = prize ? ZQItemManager::Instance().getItem(prize->iItemid) : nullptr;
  if (!item) return;
  ZQPackageMain::Instance().addFlyItemList(prize->iItemid, prize->iAmount);
  uiitemfly::Instance().show();
  const std::string name = ZQCommon::getQualityColoredText(item->itemCsv->iQuality, item->itemCsv->strName);
  uinotification::Instance().addText(gameText("ZQPackageMain_ObtainNewItems", prize->iAmount, name),
                                     prize->iItemid);
}

}  // namespace zq

/*
 * Plays a roll on a reel whose timer drives a small state machine. The reel speeds up, sends the
 * request at full speed, and runs on until the server answers. The answer fixes how long it still
 * runs before braking, so that it halts on the amount won. In each tick advance turns the time
 * into a position and may change the state, then moveTo turns the position into items on screen.
 * The purse and the layout are redrawn only in Idle, so a run that ends early must go back there
 * first.
 */
#include "award/uineweventluckycat.h"

#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvLuckycat.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "item/ZQPackageMain.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/award_protocol.h"
#include "shared/ZQCondition.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// Seconds. At full speed a tick of 0.03 moves the reel 30 units, about a quarter of an item.
constexpr double kTick = 0.03, kLayoutDelay = 1;
constexpr int kItemsAboveWin = 3;
// The last step falls on the very end of the braking, and mustn't be lost to rounding.
constexpr double kStepMargin = 1e-6;

const auto& luckCat() { return ZQAwardRecharge::Instance().msgLuckCatID; }

// Null when there is none, or it has nothing to win.
const ZQCsvLuckycat* nextRoll() {
  const auto* row = luckCat() ? ZQCsvLuckycatManager::Instance().getDataByID(luckCat()->id) : nullptr;
  return row && !row->listIGetGold.empty() ? row : nullptr;
}

int amountsOf(const ZQCsvLuckycat& row) { return static_cast<int>(row.listIGetGold.size()); }

// Positions go round, from 1 to `count`.
int wrapped(int position, int count) { return ((position - 1) % count + count) % count + 1; }

void playEffect(const UIObject& effect, const std::string& animation) {
  effect->SetActive(true);
  effect->PlayAnimation(animation, 0);
}

}  // namespace

void uineweventluckycat::onInit() {
  for (UIObject& item : _listItems) item = _uilist_roll->AddListItem();
  ZQEventManager::Instance().addEventListener(ZQEventConstants::LockGold, _onLockGold);
}

void uineweventluckycat::onShow() {
  _fx_ui_neikuangshandong_1->SetActive(false);
  // Forgetting the last time shown makes refreshTime write the text again.
  _secondsShown.reset();
  _updateTimer.repeat(kTick, [this] { onUpdate(); });
  // Comes before refresh, which does nothing outside Idle.
  setIdle();
  refresh();
  refreshTime();
}

void uineweventluckycat::onHide() {
  _state = State::Idle;
  _updateTimer.stop();
  _layoutTimer.stop();
}

bool uineweventluckycat::getIsLock() const {
  // A time left that isn't known yet counts as none, and locks the page.
  return ZQGameClient::Instance().getPaidHidden() ||
         ZQAwardRecharge::Instance().getLuckCatLeftTime().value_or(0) <= 0;
}

bool uineweventluckycat::getRedpoint(int) const {
  const ZQCsvLuckycat* row = nextRoll();
  return row && ZQCondition::Instance().checkLockGold(row->iCostGold);
}

void uineweventluckycat::refresh() {
  if (!IsShow() || _state != State::Idle) return;
  const ZQCsvLuckycatManager& table = ZQCsvLuckycatManager::Instance();
  const ZQCsvLuckycat* row = table.getDataByID(luckCat() ? luckCat()->id : 1);
  // An id without a row, as after the last roll, still leaves a reel to look at.
  if (!row) row = table.getDataByCsvIndex(table.getDatasCount());
  if (row && amountsOf(*row) > 0) {
    // The top item waits one height above the list's origin, out of which it slides down. Between
    // steps the offset stays from -113.5 up to 0.
    _fOffset = -ITEMHEIGHT;
    _fCurPos = 0;
    // With fewer than six amounts this is below zero, and wrapped mends it: with 4 amounts it is
    // -2, and the items show 3, 4, 1, 2, 3, 4.
    _nCurIndex = amountsOf(*row) - static_cast<int>(_listItems.size());
    for (int position = _nCurIndex; const UIObject& item : _listItems) _setListItem(item, *row, ++position);
    placeItems();
    _text->SetPureText(std::to_string(row->iCostGold));
  }
  refreshNextRoll();
  refreshRedpoint();
}

void uineweventluckycat::refreshNextRoll() {
  if (const ZQCsvLuckycat* row = nextRoll()) _text->SetPureText(std::to_string(row->iCostGold));
  // The next roll counts as left: of 10 rolls, id 3 leaves 8 and id 11 leaves 0.
  const std::int64_t rolls = ZQCsvLuckycatManager::Instance().getDatasCount();
  _text_times->SetPureText(
      std::to_string(std::max<std::int64_t>(0, rolls - (luckCat() ? luckCat()->id : 1) + 1)));
}

// While the reel runs, the purse would give the outcome away.
void uineweventluckycat::refreshMoney() {
  if (!IsShow() || _state != State::Idle) return;
  _text_money->SetPureText(std::to_string(ZQPackageMain::Instance().getLockGold()));
  refreshRedpoint();
}

void uineweventluckycat::refreshRedpoint() { _image_redpoint_control->SetActive(getRedpoint()); }

void uineweventluckycat::refreshTime() {
  const auto left = ZQAwardRecharge::Instance().getLuckCatLeftTime();
  if (!left) return;
  const double seconds = std::max(std::floor(*left), 0.0);
  // The timer ticks many times a second, but the text is written only when the whole second
  // changes.
  if (std::exchange(_secondsShown, seconds) != seconds)
    _text_leave->SetPureText(ZQCommon::getTimeStr(seconds));
}

void uineweventluckycat::_setListItem(const UIObject& item, const ZQCsvLuckycat& row, int position) {
  // 64 bits, as the product with 100 below would overflow an int from about 21 million on.
  const std::int64_t amount = row.listIGetGold[wrapped(position, amountsOf(row)) - 1];
  item->FindChild("text_num")->SetPureText(std::to_string(amount));
  item->FindChild("text_percent")
      ->SetPureText(row.iCostGold > 0 ? formatText("+%d%%", amount * 100 / row.iCostGold) : "");
}

void uineweventluckycat::placeItems() {
  for (int i = 0; i < std::ssize(_listItems); ++i) _listItems[i]->SetPos(0, -(_fOffset + i * ITEMHEIGHT));
}

void uineweventluckycat::onbutton_yellow(const UIObject&) {
  if (_state != State::Idle || !luckCat()) return;
  // With a roll on its way, the next draw may be a later one.
  if (ZQDrovNetwork::Instance().awaitsAnswer<LuckCatRollReqC2G>()) return;
  const ZQCsvLuckycat* row = nextRoll();
  if (!row) return notify("uineweventluckycat_notimes");
  const auto onCallback = [this, row](int answer) {
    if (answer == UIConstants::Answer_OK) _doStart(row);
  };
  // False means that nothing is asked, and the roll starts at once. Otherwise it starts from the
  // callback, if the answer is OK.
  if (!ZQPackageMain::Instance().checkExchangeLockGold(row->iCostGold, onCallback)) _doStart(row);
}

void uineweventluckycat::_doStart(const ZQCsvLuckycat* row) {
  // The question may have been open for a while, so the page, the state and the roll are checked
  // again.
  if (!IsShow() || _state != State::Idle || row != nextRoll()) return;
  _state = State::SpeedingUp;
  _csv = row;
  // Full speed is reached after 1.5 seconds and 750 units.
  _fASpeed = MAXSPEED / START_INTERVAL;
  _fTimeStart = playTime();
  _fStartPos = _fCurPos;
  playEffect(_fx_ui_waiquanshandong_1, "fx_ui_waiquanshandong_1");
}

void uineweventluckycat::onUpdate() {
  refreshTime();
  if (_state == State::Idle) return;
  // The request names no roll: it would buy a dearer one than the player agreed to.
  if (_state == State::SpeedingUp && _csv != nextRoll()) return onRollRefused();
  moveTo(advance());
  if (_state == State::Braking && playTime() - _fTimeStart >= STOP_INTERVAL) finish();
}

double uineweventluckycat::advance() {
  const double passed = playTime() - _fTimeStart;
  if (_state == State::SpeedingUp) {
    // A tick that overshoots the 1.5 seconds covers the rest at full speed: at 1.6 it stands at
    // 750 + 100.
    const double t = std::min(passed, START_INTERVAL);
    if (passed > START_INTERVAL) {
      _state = State::Waiting;
      _fTimeStart = playTime();
      ZQAwardRecharge::Instance().reqLuckCatRollReqC2G();
    }
    return _fStartPos + _fASpeed * t * t / 2 + MAXSPEED * (passed - t);
  }
  if (_state == State::RunningOut && passed > _fStopInterval) {
    // Braking starts from the planned place and time, not from those of this tick, or the reel
    // would halt beside the win.
    _fStopStart = _fCurPos + MAXSPEED * _fStopInterval;
    _fTimeStart += _fStopInterval;
    _state = State::Braking;
  }
  if (_state == State::Braking) {
    const double t = std::min(playTime() - _fTimeStart, STOP_INTERVAL);
    return _fStopStart + MAXSPEED * t + _fASpeed * t * t / 2;
  }
  // While waiting or running out, each tick counts from the one before, so stop can plan from the
  // last place drawn.
  _fTimeStart = playTime();
  _fStopInterval -= passed;
  return _fCurPos + MAXSPEED * passed;
}

// A slow frame takes several steps, of which only the last six can be seen.
void uineweventluckycat::moveTo(double pos) {
  _fOffset += pos - std::exchange(_fCurPos, pos);
  // A step is due when the offset reaches 0. From -113.5 a move of 300 gives 186.5, so two steps,
  // and -40.5 remains.
  const double steps = std::max(std::floor(_fOffset / ITEMHEIGHT + kStepMargin) + 1, 0.0);
  const double seen = std::min<double>(steps, _listItems.size());
  const int amounts = amountsOf(*_csv);
  _fOffset -= steps * ITEMHEIGHT;
  // Steps that can't be seen just advance the position: of 20 steps 14 are skipped, and with 8
  // amounts that is 6 further.
  _nCurIndex = wrapped(_nCurIndex + static_cast<int>(std::fmod(steps - seen, amounts)), amounts);
  for (int step = 0; step < seen; ++step) {
    std::ranges::rotate(_listItems, _listItems.end() - 1);
    _nCurIndex = wrapped(_nCurIndex + 1, amounts);
    _setListItem(_listItems.front(), *_csv, _nCurIndex);
  }
  placeItems();
}

void uineweventluckycat::onMsgMoney(int amount) {
  if (!IsShow()) return;
  if (_state == State::Waiting) {
    const std::vector<int>& amounts = _csv->listIGetGold;
    _nAwardNum = amount;
    // Of equal amounts the first is taken.
    if (const auto at = std::ranges::find(amounts, amount); at != amounts.end())
      return stop(static_cast<int>(at - amounts.begin()) + 1);
    setIdle();
  }
  // The reel can't show it, and the bag is silent while this page shows.
  tellWin(amount);
  refresh();
}

void uineweventluckycat::onRollRefused() {
  // Once the win is known, the reel runs to its end.
  if (!IsShow() || _state == State::RunningOut || _state == State::Braking) return;
  setIdle();
  refresh();
}

void uineweventluckycat::stop(int position) {
  _fASpeed = -MAXSPEED / STOP_INTERVAL;
  // Steps until the top item is three positions past the win, which then lies fourth from the top.
  // With 8 amounts, the top at 7 and the win at 2, that is 6 steps, to position 5.
  const int amounts = amountsOf(*_csv), steps = wrapped(position + kItemsAboveWin - _nCurIndex, amounts);
  const double round = ITEMHEIGHT * amounts, braking = MAXSPEED * STOP_INTERVAL / 2;
  // Braking takes 1500 units, of which whole rounds don't matter. For those 6 steps and an offset
  // of -40 the reel needs 607.5; less 592, it runs 15.5 more at full speed. A negative way gets
  // one more round.
  double way = (steps - 1) * ITEMHEIGHT - _fOffset - std::fmod(braking, round);
  if (way < 0) way += round;
  _fStopInterval = way / MAXSPEED;
  _state = State::RunningOut;
}

void uineweventluckycat::setIdle() {
  _state = State::Idle;
  _fx_ui_waiquanshandong_1->SetActive(false);
  refreshMoney();
}

void uineweventluckycat::finish() {
  setIdle();
  playEffect(_fx_ui_neikuangshandong_1, "fx_ui_neikuangshandong_1");
  tellWin(_nAwardNum);
  refreshNextRoll();
  // The win stays in view for a second. If a new roll has started by then, refresh leaves it
  // alone.
  _layoutTimer.once(kLayoutDelay, [this] { refresh(); });
}

void uineweventluckycat::tellWin(int amount) {
  uinotification::Instance().addText(gameText("uineweventluckycat_getmoney", amount),
                                     ZQConstants::LockGoldItemID);
}

}  // namespace zq

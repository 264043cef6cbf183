/*
 * Runs a timed action behind one button: an optional countdown, a progress bar with animation and
 * effect, then the result and, where needed, a wait for the server. Three optional times mark
 * these phases, and a fast timer calls update, which moves from one to the next. The table row
 * must stay set for as long as the timer or the animation runs, so opening and hiding both stop
 * the old run before they change it.
 */
#include "task/uitaskinteract.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Format.h"
#include "common/Text.h"
#include "core/Throttle.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Effects.h"
#include "item/ZQCsvItemregionuse.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "task/ZQCsvTaskInteract.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/uitaskfullscreendialog.h"

namespace zq {
namespace {

constexpr double kCountdown = 3, kTurnTime = 0.5, kHandInAgainAfter = 2;

ZQPackageMain& bag() { return ZQPackageMain::Instance(); }

const ZQCsvTaskInteract* rowOf(int interaction) {
  return ZQCsvTaskInteractManager::Instance().getDataByTaskInteractID(interaction);
}

// What the item calls is here already.
bool isSummoned(const ZQCsvTaskInteract& row) {
  return row.iAddMonsterID > 0 && ZQActorManager::Instance().findMonsterByCsvID(row.iAddMonsterID);
}

}  // namespace

void uitaskinteract::show(int interaction) {
  if (const auto* row = rowOf(interaction)) open(ShowType::Default, *row);
}

void uitaskinteract::showTask(int task) {
  const ZQTaskData* data = ZQTaskManager::Instance().getTaskData(task);
  const auto* row = data ? rowOf(data->getFulfil().getInteractID()) : nullptr;
  if (!row) return;
  _nTaskID = task;
  open(ShowType::Task, *row);
}

void uitaskinteract::showRegionItem(const UInt64& guid) {
  const ItemData stack = bag().getItemByOnlyId(guid);
  const auto* region = stack ? ZQCsvItemregionuseManager::Instance().getDataByID(stack.itemid()) : nullptr;
  const auto* row = region ? rowOf(region->iTaskInteractID) : nullptr;
  // The item stays in the bag for as long as its story plays.
  if (!row || isSummoned(*row) || uitaskfullscreendialog::Instance().IsShow()) return;
  _n64ItemOnlyID = guid;
  open(ShowType::RegionItem, *row);
}

void uitaskinteract::open(ShowType type, const ZQCsvTaskInteract& row) {
  // Comes before the new row is stored, because stopping the animation reads its name from the row
  // that started it.
  stopPlaying();
  _nShowType = type;
  _interactCsv = &row;
  showOrRedraw();
}

void uitaskinteract::checkItemInRegion() {
  const ItemData stack = bag().getItemByOnlyId(_n64ItemOnlyID);
  if (stack && ZQItemManager::Instance().isItemInTriggerRegion(stack.itemid())) return;
  // Forgetting the used stack lets its countdown run again on the next visit to the region.
  _usedItem = {};
  closeBySelf();
}

void uitaskinteract::closeBySelf() {
  _bCloseBySelf = true;
  SetShow(false);
}

void uitaskinteract::onShow() {
  // Cleared on each show, so that closeBySelf counts for one hide only.
  _bCloseBySelf = false;
  if (!_interactCsv) return SetShow(false);
  _fEndProgressTime = _fAutoStartTime = std::nullopt;
  // True when this same stack was used last. The countdown is then left out even for a row that
  // finishes by itself, or the stack would be used up piece by piece.
  const bool again = _nShowType == ShowType::RegionItem && _n64ItemOnlyID == _usedItem;
  if (_interactCsv->bAutoFinish && !again) _fAutoStartTime = playTime();
  _group_effect->SetActive(true);
  _button_cover->SetActive(false);
  _text_interactname->SetText(_interactCsv->strIconText);
  _image_icon->SetSprite(_interactCsv->strIcon);
  _slider_progress->SetSliderValue(0);
  _updateTimer.repeat(0.01, [this] { update(); });
}

void uitaskinteract::onHide() {
  _updateTimer.stop();
  // Needs the row, so it comes before the pointer is cleared.
  stopPlaying();
  _nShowType = ShowType::None;
  _interactCsv = nullptr;
  _fEndProgressTime = _fAutoStartTime = std::nullopt;
  if (!_bCloseBySelf) ZQTask::Instance().setInteractTaskID(0);
}

void uitaskinteract::stopPlaying() {
  // Without a start time nothing was playing, and the return keeps a null row from being read. The
  // exchange also makes a second call harmless.
  if (!std::exchange(_fStartTime, std::nullopt)) return;
  if (_iEffectInstanceID > 0) CS_StopEffect(std::exchange(_iEffectInstanceID, 0));
  player().stopAnimation(_interactCsv->strAction);
}

void uitaskinteract::onbutton_interact(const UIObject&) {
  // A press during the wait for the server checks for the answer; a press while the bar fills does
  // nothing.
  if (_fEndProgressTime) return checkEnd();
  if (_fStartTime || !_interactCsv) return;
  start();
  update();
}

void uitaskinteract::start() {
  const ZQCsvTaskInteract& row = *_interactCsv;
  _fStartTime = playTime();
  // Dropping the countdown's time ends that phase, also when the player pressed before it ran out.
  _fAutoStartTime = _fStartDir = std::nullopt;
  // A negative direction in the row means no turn. Otherwise the angle is brought into 0 to 360:
  // -90 becomes 270.
  if (row.fDirection >= 0) _fStartDir = std::fmod(player().getDir().getAngle() + 360, 360);
  _group_effect->SetActive(false);
  _button_cover->SetActive(true);
  _text_interactname->SetText(row.strProgressText);
  player().playAnimation(row.strAction, EAnimationPriority::Highest, EWrapMode::Loop);
  _iEffectInstanceID = player().playEffect(row.iEffect);
}

void uitaskinteract::update() {
  const ZQCsvTaskInteract& row = *_interactCsv;
  if (_nShowType == ShowType::RegionItem && isSummoned(row)) return SetShow(false);
  if (_fAutoStartTime) {
    // Who is talking can't walk away from it.
    if (IsFakeHidden()) _fAutoStartTime = playTime();
    // After 1.4 s there are 1.6 left, shown as 2.
    const double left = kCountdown - (playTime() - *_fAutoStartTime);
    if (left <= 0) return start();
    _text_interactname->SetPureText(formatText("%s(%d)", row.strIconText, roundHalfUp(left)));
  }
  if (!_fStartTime) return;
  const double elapsed = playTime() - *_fStartTime;
  turn(elapsed);
  if (elapsed <= row.fProgressTime) {
    // The check for more than zero avoids dividing by zero when the row's time is 0; the next tick
    // then goes on to the end.
    if (elapsed > 0) _slider_progress->SetSliderValue(elapsed / row.fProgressTime);
    return;
  }
  _slider_progress->SetSliderValue(1);
  // The timer keeps running after the bar is full. The first such tick completes the action, which
  // either closes the window or sets this time, so complete runs once and later ticks only look
  // for the answer.
  if (_fEndProgressTime)
    checkEnd();
  else
    complete();
}

// Turns the player in half a second: from 270 to 90, a quarter of a second in, the angle is 180.
// The share is capped at 1, so the last step lands exactly on the target before the turn is
// dropped.
void uitaskinteract::turn(double elapsed) {
  if (!_fStartDir) return;
  player().setDir(
      std::lerp(*_fStartDir, double{_interactCsv->fDirection}, std::min(elapsed / kTurnTime, 1.0)));
  if (elapsed > kTurnTime) _fStartDir.reset();
}

// Decides who finishes the deed. With a story, the story's hiding hands in the task or uses the
// item, so this window can close at once; without one, the request goes out here and may need an
// answer.
void uitaskinteract::complete() {
  const ZQCsvTaskInteract& row = *_interactCsv;
  uitaskfullscreendialog& story = uitaskfullscreendialog::Instance();
  bool waits = false;
  if (_nShowType == ShowType::Task) {
    if (row.iFullScreenDialogID > 0)
      story.showByTask(row.iFullScreenDialogID, _nTaskID);
    else
      waits = !ZQTask::Instance().handInOnSpot(_nTaskID);
  } else if (_nShowType == ShowType::RegionItem) {
    _usedItem = _n64ItemOnlyID;
    // Read before the use is asked for, as checkEnd compares against it: from 5, a count of 4 is
    // the answer.
    _nItemCount = bag().getItemByOnlyId(_n64ItemOnlyID).itemnum();
    waits = row.iFullScreenDialogID <= 0;
    if (waits)
      bag().doItemUseOperation(_n64ItemOnlyID, 1);
    else
      story.showByItem(row.iFullScreenDialogID, _n64ItemOnlyID);
  }
  // In a single dungeon the variable is set to 1 for every kind of interaction, and no answer is
  // waited for.
  if (ZQEctypeManager& dungeon = ZQEctypeManager::Instance(); dungeon.isSingle()) {
    dungeon.setVar(row.strEctypeVar, 1);
    waits = false;
  }
  if (waits)
    _fEndProgressTime = playTime();
  else
    closeBySelf();
}

// The server's answer is that the task has left the list, or that the stack has shrunk.
void uitaskinteract::checkEnd() {
  const bool forTask = _nShowType == ShowType::Task;
  const bool answered = forTask ? !ZQTask::Instance().isTaskAccepted(_nTaskID)
                                : bag().getItemByOnlyId(_n64ItemOnlyID).itemnum() < _nItemCount;
  // Unlike closeBySelf, this hide resets the interaction's task id to 0.
  if (answered) return SetShow(false);
  // A second item would be lost, a second hand-in costs nothing.
  if (playTime() - *_fEndProgressTime <= (forTask ? kHandInAgainAfter : Throttle::kAnswerWait)) return;
  // Starting the wait anew spaces out the requests; otherwise each tick from here on would send
  // another.
  _fEndProgressTime = playTime();
  if (forTask)
    ZQTask::Instance().reqFulfilTask(_nTaskID);
  else
    bag().doItemUseOperation(_n64ItemOnlyID, 1);
}

}  // namespace zq

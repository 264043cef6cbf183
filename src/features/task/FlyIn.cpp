/*
 * Flies an emblem to a button in stages that share one timer: start() waits, startMove() begins
 * the ticks, onUpdate() moves the emblem until it arrives, and onDelayClose() hides the dialog and
 * ends the guide step. setEmblem() has to come first, because each start puts the emblem back to
 * the position read there.
 */
#include "task/FlyIn.h"

#include <cmath>

#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQTween.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"
#include "ui/uibase.h"

namespace zq {
namespace {
constexpr double kTick = 0.02;
}  // namespace

void FlyIn::setEmblem(const UIObject& emblem) {
  _emblem = emblem;
  _moveposx = emblem->GetPosX();
  _moveposy = emblem->GetPosY();
}

bool FlyIn::start(const ZQCsvNovicehelp* step, const UIObject& button) {
  // Comes before _buttonObj is overwritten, since it makes the button of an earlier flight visible
  // again.
  stop();
  _dialog.GetSelfDlg()->StopAnimator();
  _emblem->SetPos(_moveposx, _moveposy);
  _startMoved = false;
  _csv = step;
  _buttonObj = button;
  if (!step || !button) {
    _dialog.SetShow(false);
    return false;
  }

  _dialog.SetPanelLayer(step->iLayer + 1);
  button->SetVisible(step->bFlyButtonShow);
  _targetPosX = button->GetUICameraPosX();
  _targetPosY = button->GetUICameraPosY();
  _dialog.GetSelfDlg()->PlayAnimator(_appear);
  const ZQConfig& config = ZQConfig::Instance();
  _clickTime = playTime() + config.fNewsystemClickTime;
  _updateTimer.once(config.fNewsystemStartMoveTime, [this] { startMove(); });
  return true;
}

void FlyIn::hurry() {
  // Before _clickTime the wish is ignored. Once the flight has begun, a second startMove() would
  // put off its end.
  if (playTime() >= _clickTime && !_startMoved) startMove();
}

void FlyIn::stop() {
  _updateTimer.stop();
  _buttonObj->SetVisible(true);
}

void FlyIn::startMove() {
  _startMoved = true;
  _endTime = playTime() + INTERVAL_MOVETOEND;
  _dialog.GetSelfDlg()->PlayAnimator(_vanish);
  _updateTimer.repeat(kTick, [this] { onUpdate(); });
}

void FlyIn::onUpdate() {
  const double left = _endTime - playTime();
  // With 0.15 of the 0.6 seconds left, easeIn gets 0.75. Past the end the share is exactly 1, so
  // the emblem lands on the target however late the tick comes.
  const double way = left > 0 ? ZQTween::easeIn(1 - left / INTERVAL_MOVETOEND) : 1;
  _emblem->SetPos(std::lerp(_moveposx, _targetPosX, way), std::lerp(_moveposy, _targetPosY, way));
  if (left > 0) return;
  _buttonObj->SetVisible(true);
  _updateTimer.once(INTERVAL_ENDTOCLOSE, [this] { onDelayClose(); });
}

void FlyIn::onDelayClose() {
  _dialog.SetShow(false);
  // Another step may have taken its place meanwhile.
  if (ZQNoviceManager::Instance().csvHelp == _csv) ZQNoviceManager::Instance().closeHelp(true);
}

}  // namespace zq

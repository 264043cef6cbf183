/*
 * Plays the lines of a plot one after another, each for its own fDuration. request() picks the
 * first line and has the dialog shown, onShow() starts a check every 0.1 seconds, and update()
 * follows iNextID until it is 0 or less.
 */
#include "task/TimedPlot.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "task/ZQCsvPlotDialog.h"
#include "task/ZQTaskDataDialog.h"
#include "task/talkViews.h"
#include "ui/ModelPreview.h"
#include "ui/uibase.h"
#include "world/ZQSceneManager.h"

namespace zq {

void TimedPlot::request(int plot) {
  const ZQCsvPlotDialog* line = ZQCsvPlotDialogManager::Instance().getDataByID(plot);
  if (!line) return;
  _line = line;
  _lastShowTime = playTime();
  _dialog.showOrRedraw();
}

void TimedPlot::onShow() {
  _bHiding = false;
  _updateTimer.repeat(0.1, [this] { update(); });
  refresh();
}

void TimedPlot::update() {
  // Acts on the flag that an earlier tick set, so the last line stays one tick beyond its
  // duration.
  if (_bHiding) return _dialog.SetShow(false);
  const double now = playTime();
  if (now - _lastShowTime < _line->fDuration) return;
  _bHiding = _line->iNextID <= 0;
  if (_bHiding) return;
  _lastShowTime = now;
  // An id without a row makes _line null, and refresh() then hides the dialog.
  _line = ZQCsvPlotDialogManager::Instance().getDataByID(_line->iNextID);
  refresh();
}

void TimedPlot::refresh() {
  if (!_line) return _dialog.SetShow(false);
  _name->SetPureText(speakerName(*_line));
  _text->SetText(ZQTaskDataDialog::resolveRoleName(_line->strContent));
  if (_line->bIsSelf) {
    _head->SetActive(true);
    ZQActorMain::Instance().flushAvatarUIActor(_head);
    playIdle(_head);
  } else {
    showSpeakerHead(_head, _line->bChangeAvatar, _line->iAvatarID, _line->strModel);
  }
  ZQSceneManager& scene = ZQSceneManager::Instance();
  // A line without a sound also cuts off the voice of the line before it.
  if (isNullorEmpty(_line->strSound))
    scene.stopNpcVoice();
  else
    scene.playNpcVoice(_line->strSound);
}

}  // namespace zq

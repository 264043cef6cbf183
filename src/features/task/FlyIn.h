// The opening of a new function: its emblem rests for a moment, flies to its button on the main screen, and
// then ends its step of the novice guide. It is a member of the dialog that shows the emblem.
#pragma once

#include "common/Timer.h"
#include "host/Dialogs.h"

namespace zq {

class uibase;
struct ZQCsvNovicehelp;

class FlyIn {
 public:
  static constexpr double INTERVAL_MOVETOEND = 0.6;
  static constexpr double INTERVAL_ENDTOCLOSE = 1.3;

  // The dialog's animations for the emblem's coming and for its flight.
  FlyIn(uibase& dialog, const char* appear, const char* vanish)
      : _dialog(dialog), _appear(appear), _vanish(vanish) {}

  // When the dialog has loaded: the emblem starts from where the design has it.
  void setEmblem(const UIObject& emblem);
  // Without a step or a button the dialog hides, and the step stays open.
  bool start(const ZQCsvNovicehelp* step, const UIObject& button);
  // The player doesn't want to wait.
  void hurry();
  void stop();

 private:
  void startMove();
  void onUpdate();
  void onDelayClose();

  uibase& _dialog;
  const char *_appear, *_vanish;
  const ZQCsvNovicehelp* _csv = nullptr;
  UIObject _emblem, _buttonObj;
  double _moveposx = 0, _moveposy = 0, _targetPosX = 0, _targetPosY = 0;
  bool _startMoved = false;
  double _clickTime = 0, _endTime = 0;
  Timer _updateTimer;
};

}  // namespace zq

// A plot whose lines pass by themselves while the game goes on. It is a member of the dialog that shows them.
#pragma once

#include "common/Timer.h"
#include "host/Dialogs.h"

namespace zq {

class uibase;
struct ZQCsvPlotDialog;

class TimedPlot {
 public:
  // The controls are the dialog's own members, which it binds anew with every load.
  TimedPlot(uibase& dialog, const UIObject& name, const UIObject& text, const UIObject& head)
      : _dialog(dialog), _name(name), _text(text), _head(head) {}

  // An id without a row changes nothing.
  void request(int plot);
  void onShow();
  void onHide() { _updateTimer.stop(); }

 private:
  void update();
  void refresh();

  uibase& _dialog;
  const UIObject &_name, &_text, &_head;
  const ZQCsvPlotDialog* _line = nullptr;
  double _lastShowTime = 0;
  bool _bHiding = false;
  Timer _updateTimer;
};

}  // namespace zq

// Lines of a plot during a date. The last voice plays to its end.
#pragma once

#include "task/TimedPlot.h"
#include "task/uidatebriefdialogauto.h"

namespace zq {

class uidatebriefdialog final : public uidatebriefdialogauto<uidatebriefdialog> {
 public:
  void showDialog(int plot) { _plot.request(plot); }
  void onShow() override { _plot.onShow(); }
  void onHide() override { _plot.onHide(); }

 private:
  TimedPlot _plot{*this, _text_name, _text_autpdialog, _uiactor_head};
};

}  // namespace zq

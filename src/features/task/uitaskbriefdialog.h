// Lines of a plot at the edge of the screen. Their voice ends with them.
#pragma once

#include "task/TimedPlot.h"
#include "task/uitaskbriefdialogauto.h"

namespace zq {

class uitaskbriefdialog final : public uitaskbriefdialogauto<uitaskbriefdialog> {
 public:
  void showDialog(int plot) { _plot.request(plot); }
  void onShow() override { _plot.onShow(); }
  void onHide() override;

 private:
  TimedPlot _plot{*this, _text_name, _text_autpdialog, _uiactor_head};
};

}  // namespace zq

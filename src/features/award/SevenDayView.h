// The awards of the first seven days, as a page of the hub and as a dialog of their own. Nothing is drawn
// while the dialog is hidden.
#pragma once

#include "host/Dialogs.h"

namespace zq {

class uibase;

class SevenDayView {
 public:
  static constexpr int kDays = 7;

  explicit SevenDayView(uibase& dialog) : _dialog(dialog) {}
  // Opens on the first day that isn't taken.
  void onShow();
  void refresh();
  void onGetAward();
  void receive();

 private:
  void refreshDetail();
  void onToggleDay(int position);

  uibase& _dialog;
  int _selectIndex = 1;
  bool _bRefresh = false;
};

}  // namespace zq

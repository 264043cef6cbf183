/*
 * Shows one of two groups by number and hides itself after seven seconds; each new showing
 * restarts the timer.
 */
#include "activity/uinoticenumber.h"

namespace zq {
namespace {
constexpr double kShowTime = 7;
}

void uinoticenumber::show(int group) {
  _nGroupid = group;
  showOrRedraw();
}

void uinoticenumber::onShow() {
  _group_1->SetActive(_nGroupid == 1);
  _group_2->SetActive(_nGroupid == 2);
  _updateTimer.once(kShowTime, [this] { SetShow(false); });
}

}  // namespace zq

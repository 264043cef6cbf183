/*
 * Passes drawing to the view and, while shown, updates it once a second by a timer that onHide
 * stops.
 */
#include "award/uineweventonline.h"

#include "award/ZQAward.h"
#include "award/award.enums.h"

namespace zq {

void uineweventonline::onShow() {
  _updateTimer.repeat(1, [this] { _view.onUpdate(); });
  refresh();
}

void uineweventonline::refresh() {
  if (IsShow()) _view.refresh();
}

bool uineweventonline::getRedpoint(int) const {
  return ZQAward::Instance().hasAvailableAward(ZQAwardConstants::Online);
}

}  // namespace zq

/*
 * Asks for the service time when shown and draws at once; hiding it saves the record through
 * ZQNewEvent, which also decides the red point.
 */
#include "award/uineweventleagueevent.h"

#include "award/EventViews.h"
#include "award/ZQNewEvent.h"

namespace zq {

void uineweventleagueevent::onShow() {
  ZQNewEvent::Instance().reqServiceTime();
  refresh();
}

void uineweventleagueevent::onHide() { ZQNewEvent::Instance().saveRecord(); }

void uineweventleagueevent::refresh() {
  if (IsShow()) showLeagueEvent(*this);
}

bool uineweventleagueevent::getRedpoint(int) const { return ZQNewEvent::Instance().isShowLeagueRP(); }

}  // namespace zq

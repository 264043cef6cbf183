/*
 * Asks for the champions each time it shows, and meanwhile draws what is known.
 */
#include "award/uineweventchampion.h"

#include "award/EventViews.h"
#include "award/ZQNewEvent.h"

namespace zq {

void uineweventchampion::onShow() {
  ZQNewEvent::Instance().reqGroupChampion();
  refresh();
}

void uineweventchampion::refresh() {
  if (IsShow()) showChampions(*this);
}

}  // namespace zq

#include "award/uineweventchampion.h"

#include "award/EventViews.h"
#include "award/ZQNewEvent.h"

void uineweventchampion::onShow() {
  ZQNewEvent::Instance().reqGroupChampion();
  refresh();
}

void uineweventchampion::refresh() {
  if (IsShow()) showChampions(*this);
}

#include "activity/uimessageboxdate.h"

#include "common/NotBuilt.h"

void uimessageboxdate::show() { NOT_BUILT; }
void uimessageboxdate::showComeFirst() { NOT_BUILT; }
void uimessageboxdate::showWait() { NOT_BUILT; }

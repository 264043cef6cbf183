#include "league/uileaguequickjoin.h"

#include "league/ZQLeague.h"

void uileaguequickjoin::onbutton_join(const UIObject&) {
  ZQLeague::Instance().reqApply(0);
  SetShow(false);
}

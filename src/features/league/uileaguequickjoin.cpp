/*
 * Sends an application with the argument 0 and hides at once, without waiting for an answer.
 */
#include "league/uileaguequickjoin.h"

#include "league/ZQLeague.h"

namespace zq {

void uileaguequickjoin::onbutton_join(const UIObject&) {
  ZQLeague::Instance().reqApply(0);
  SetShow(false);
}

}  // namespace zq

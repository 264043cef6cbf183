#include "trade/uimallmain.h"

#include "common/NotBuilt.h"

void uimallmain::jumpToMoney(uibase& from) { NOT_BUILT; }
void uimallmain::jumpToLockgold(uibase& from) { NOT_BUILT; }
void uimallmain::jumpToRecharge(uibase& from) { NOT_BUILT; }
void uimallmain::show(std::optional<int> page, std::optional<int> subType, std::optional<int> mall) {
  NOT_BUILT;
}
void uimallmain::jumpToRecharge() { NOT_BUILT; }
void uimallmain::showByID(int source) { NOT_BUILT; }

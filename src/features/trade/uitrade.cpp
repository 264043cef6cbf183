#include "trade/uitrade.h"

#include "common/NotBuilt.h"
void uitrade::showByItemID(int item) { NOT_BUILT; }
void uitrade::show() { NOT_BUILT; }

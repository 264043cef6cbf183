#include "trade/uitrade.h"

#include "common/NotBuilt.h"
void uitrade::showByItemID(int item) { NOT_BUILT; }
void uitrade::show() { NOT_BUILT; }
void uitrade::showByGUID(const UInt64& guid) { NOT_BUILT; }

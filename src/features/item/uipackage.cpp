#include "item/uipackage.h"

#include "common/NotBuilt.h"
void uipackage::refreshCurrency() { NOT_BUILT; }
void uipackage::refreshBase() { NOT_BUILT; }
void uipackage::refreshAttr() { NOT_BUILT; }

/*
 * The one method here hands over to NOT_BUILT and nothing else.
 */
#include "item/uipackage.h"

#include "common/NotBuilt.h"
void uipackage::refreshCurrency() { NOT_BUILT; }

/*
 * Both methods hand straight over to NOT_BUILT and touch no state.
 */
#include "item/ZQItemChoose.h"

#include "common/NotBuilt.h"

void ZQItemChoose::reset() { NOT_BUILT; }
void ZQItemChoose::onUseClientSelectItemAckG2C(const UseClientSelectItemAckG2C&) { NOT_BUILT; }

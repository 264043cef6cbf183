#include "item/uiproduce.h"

#include "common/NotBuilt.h"

void uiproduce::show() { NOT_BUILT; }

/*
 * Bodies of the pack item getters, each of them NOT_BUILT alone.
 */
#include "task/ZQTaskDataFulfil.h"

#include "common/NotBuilt.h"

int ZQTaskDataFulfil::getPackItemID() const { NOT_BUILT; }
int ZQTaskDataFulfil::getPackItemCount() const { NOT_BUILT; }
int ZQTaskDataFulfil::getCurPackItemCount() const { NOT_BUILT; }

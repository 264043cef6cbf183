/*
 * Defines refreshLineInfo with NOT_BUILT as its whole body; the list stays unread.
 */
#include "world/uibigminimap.h"

#include "common/NotBuilt.h"

void uibigminimap::refreshLineInfo(const StageListAckM2C&) { NOT_BUILT; }

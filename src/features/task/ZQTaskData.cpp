#include "task/ZQTaskData.h"

#include "common/NotBuilt.h"

int ZQTaskData::getID() const { NOT_BUILT; }
ZQTaskDataFulfil ZQTaskData::getFulfil() const { NOT_BUILT; }
int ZQTaskData::getType() const { NOT_BUILT; }
ZQTaskDataDialog ZQTaskData::getDialog() const { NOT_BUILT; }

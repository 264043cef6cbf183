#include "task/uitaskarea.h"

#include "common/NotBuilt.h"

void uitaskarea::setSelectType(SelectType) { NOT_BUILT; }
void uitaskarea::onMonsterDead(int monster) { NOT_BUILT; }

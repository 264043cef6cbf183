#include "actor/ZQActorMain.h"

#include "common/NotBuilt.h"

void ZQActorMain::onPlayerVariableValueAckG2C(const PlayerVariableValueAckG2C&) { NOT_BUILT; }
std::int64_t ZQActorMain::getSelectActorID() { NOT_BUILT; }
void ZQActorMain::setSelectActorID(std::int64_t) { NOT_BUILT; }

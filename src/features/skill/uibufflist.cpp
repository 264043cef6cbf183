#include "skill/uibufflist.h"

#include "common/NotBuilt.h"

void uibufflist::show(std::int64_t actor) { NOT_BUILT; }
void uibufflist::onShow() { NOT_BUILT; }

/*
 * Both map-change hooks hand over to NOT_BUILT and keep no state.
 */
#include "login/ZQCreateRole.h"

#include "common/NotBuilt.h"
void ZQCreateRole::onMapChangeStart() { NOT_BUILT; }
void ZQCreateRole::onMapChangeFinish() { NOT_BUILT; }

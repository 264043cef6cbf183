/*
 * The bool of load requires that NOT_BUILT never falls through.
 */
#include "login/ZQServerList.h"

#include "common/NotBuilt.h"

bool ZQServerList::load() { NOT_BUILT; }

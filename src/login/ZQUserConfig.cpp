/*
 * Each method is NOT_BUILT alone; the seconds passed go unread.
 */
#include "login/ZQUserConfig.h"

#include "common/NotBuilt.h"

void ZQUserConfig::load() { NOT_BUILT; }
bool ZQUserConfig::save() { NOT_BUILT; }
void ZQUserConfig::setLastPlayedTime(double seconds) { NOT_BUILT; }

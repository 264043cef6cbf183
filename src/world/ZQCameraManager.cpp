/*
 * Defines playAnimation with NOT_BUILT as its whole body; the name stays unread.
 */
#include "world/ZQCameraManager.h"

#include "common/NotBuilt.h"
void ZQCameraManager::playAnimation(const std::string&) { NOT_BUILT; }

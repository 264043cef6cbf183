#include "world/ZQCameraManager.h"

#include "common/NotBuilt.h"

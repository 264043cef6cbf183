#include "world/ZQVoxelManager.h"

#include "common/NotBuilt.h"

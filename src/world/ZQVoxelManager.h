#pragma once

#include "common/Singleton.h"

class ZQVoxelManager final : public Singleton<ZQVoxelManager> {
 public:
};

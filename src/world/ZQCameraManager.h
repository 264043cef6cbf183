#pragma once

#include "common/Singleton.h"

class ZQCameraManager final : public Singleton<ZQCameraManager> {
 public:
};

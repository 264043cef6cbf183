/*
 * Declares a singleton that is asked for an animation by name.
 */
#pragma once

#include <string>

#include "common/Singleton.h"

class ZQCameraManager final : public Singleton<ZQCameraManager> {
 public:
  void playAnimation(const std::string& name);
};

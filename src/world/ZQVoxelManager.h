/*
 * Declares a singleton that changes objects found by name. The new value is a name as well, except
 * for an effect, which is a number.
 */
#pragma once

#include <string>

#include "common/Singleton.h"

class ZQVoxelManager final : public Singleton<ZQVoxelManager> {
 public:
  void changeMaterial(const std::string& object, const std::string& material);
  void changeAction(const std::string& object, const std::string& action);
  void changeEffect(const std::string& object, int effect);
  void changeModel(const std::string& object, const std::string& model);
};

/*
 * Shares one publicly writable string map, holding one value per key.
 */
#pragma once

#include <map>
#include <string>

#include "common/Singleton.h"

class HeadlessVoxel final : public Singleton<HeadlessVoxel> {
 public:
  std::map<std::string, std::string> changes;
};

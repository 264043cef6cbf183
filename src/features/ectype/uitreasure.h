#pragma once

#include <optional>

#include "ui/uibase.h"

class uitreasure final : public uibase, public Singleton<uitreasure> {
 public:
  uitreasure() : uibase("uitreasure") {}
  void show(int kind, std::optional<int> itemId);
};

#pragma once

#include <optional>
#include <vector>

#include "ui/uibase.h"

class uishop final : public uibase, public Singleton<uishop> {
 public:
  uishop() : uibase("uishop") {}
  void show(std::optional<int> shopType, const std::vector<int>& shops, std::optional<int> shop);
};

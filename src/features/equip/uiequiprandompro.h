#pragma once

#include <optional>

#include "ui/uibase.h"

class uiequiprandompro final : public uibase, public Singleton<uiequiprandompro> {
 public:
  uiequiprandompro() : uibase("uiequiprandompro") {}
  void showPart(std::optional<int> part = std::nullopt);
};

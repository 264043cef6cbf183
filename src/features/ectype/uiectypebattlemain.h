#pragma once

#include <optional>

#include "ui/uibase.h"

class uiectypebattlemain final : public uibase, public Singleton<uiectypebattlemain> {
 public:
  uiectypebattlemain() : uibase("uiectypebattlemain") {}
  void show(std::optional<int> enter = std::nullopt);
};

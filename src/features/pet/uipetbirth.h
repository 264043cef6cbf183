#pragma once

#include <optional>

#include "ui/uibase.h"

class uipetbirth final : public uibase, public Singleton<uipetbirth> {
 public:
  uipetbirth() : uibase("uipetbirth") {}
  void show(std::optional<int> mode);
};

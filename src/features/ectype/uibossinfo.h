#pragma once

#include <optional>

#include "ui/uibase.h"

class uibossinfo final : public uibase, public Singleton<uibossinfo> {
 public:
  uibossinfo() : uibase("uibossinfo") {}
  void show(int boss, std::optional<int> seconds);
};

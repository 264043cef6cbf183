#pragma once

#include <optional>

#include "ui/uibase.h"

class uifactionchoose final : public uibase, public Singleton<uifactionchoose> {
 public:
  uifactionchoose() : uibase("uifactionchoose") {}
  void show(std::optional<int> faction = std::nullopt);
};

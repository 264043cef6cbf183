#pragma once

#include <optional>

#include "ui/uibase.h"

class uileaguecreate final : public uibase, public Singleton<uileaguecreate> {
 public:
  enum ShowType { Apply = 1, Create, Reply };

  uileaguecreate() : uibase("uileaguecreate") {}
  void show(std::optional<int> page = std::nullopt);
};

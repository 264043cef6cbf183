#pragma once

#include <cstdint>

#include "ui/uibase.h"

class uibufflist final : public uibase, public Singleton<uibufflist> {
 public:
  uibufflist() : uibase("uibufflist") {}
  void show(std::int64_t actor);
};

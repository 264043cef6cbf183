#pragma once

#include "ui/uibase.h"

class uiwatching final : public uibase, public Singleton<uiwatching> {
 public:
  uiwatching() : uibase("uiwatching") {}
  void show();
};

#pragma once

#include "ui/uibase.h"

class uitrade final : public uibase, public Singleton<uitrade> {
 public:
  uitrade() : uibase("uitrade") {}
  void showByItemID(int item);
  void show();
};

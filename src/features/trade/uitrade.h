#pragma once

#include "common/ZQInt64.h"
#include "ui/uibase.h"

class uitrade final : public uibase, public Singleton<uitrade> {
 public:
  uitrade() : uibase("uitrade") {}
  void showByItemID(int item);
  void show();
  void showByGUID(const UInt64& guid);
};

#pragma once

#include "ui/uibase.h"

class uipackage final : public uibase, public Singleton<uipackage> {
 public:
  uipackage() : uibase("uipackage") {}
  void refreshCurrency();
  void refreshBase();
  void refreshAttr();
};

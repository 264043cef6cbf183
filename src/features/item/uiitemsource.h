#pragma once

#include "ui/uibase.h"

class uiitemsource final : public uibase, public Singleton<uiitemsource> {
 public:
  uiitemsource() : uibase("uiitemsource") {}
  void show(int itemId);
};

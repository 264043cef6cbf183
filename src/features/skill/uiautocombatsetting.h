#pragma once

#include "ui/uibase.h"

class uiautocombatsetting final : public uibase, public Singleton<uiautocombatsetting> {
 public:
  uiautocombatsetting() : uibase("uiautocombatsetting") {}
  void refresh();
};

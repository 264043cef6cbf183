#pragma once

#include "ui/uibase.h"

class uiwildkillmonster final : public uibase, public Singleton<uiwildkillmonster> {
 public:
  uiwildkillmonster() : uibase("uiwildkillmonster") {}
  void show();
};

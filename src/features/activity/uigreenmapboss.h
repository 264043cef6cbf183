#pragma once

#include "ui/uibase.h"

class uigreenmapboss final : public uibase, public Singleton<uigreenmapboss> {
 public:
  uigreenmapboss() : uibase("uigreenmapboss") {}
  void show();
};

#pragma once

#include "ui/uibase.h"

class uisectwarresult final : public uibase, public Singleton<uisectwarresult> {
 public:
  uisectwarresult() : uibase("uisectwarresult") {}
  void show();
};

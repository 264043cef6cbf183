#pragma once

#include "ui/uibase.h"

class uisectwarranklist final : public uibase, public Singleton<uisectwarranklist> {
 public:
  uisectwarranklist() : uibase("uisectwarranklist") {}
  void show();
  void refresh();
};

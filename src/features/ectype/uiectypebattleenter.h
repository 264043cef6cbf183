#pragma once

#include "ui/uibase.h"

class uiectypebattleenter final : public uibase, public Singleton<uiectypebattleenter> {
 public:
  uiectypebattleenter() : uibase("uiectypebattleenter") {}
  void refreshDetail();
};

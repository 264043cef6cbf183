#pragma once

#include "ui/uibase.h"

class uiequipmaster final : public uibase, public Singleton<uiequipmaster> {
 public:
  enum class ShowType { Strengthen = 1, Star, Gem };

  uiequipmaster() : uibase("uiequipmaster") {}
  void show(ShowType type, bool byPackage = false);
};

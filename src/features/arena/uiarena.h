#pragma once

#include "ui/uibase.h"

class uiarena final : public uibase, public Singleton<uiarena> {
 public:
  uiarena() : uibase("uiarena") {}
  void refresh();
};

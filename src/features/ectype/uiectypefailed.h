#pragma once

#include "ui/uibase.h"

class uiectypefailed final : public uibase, public Singleton<uiectypefailed> {
 public:
  uiectypefailed() : uibase("uiectypefailed") {}
};

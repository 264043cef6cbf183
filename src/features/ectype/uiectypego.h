#pragma once

#include "ui/uibase.h"

class uiectypego final : public uibase, public Singleton<uiectypego> {
 public:
  uiectypego() : uibase("uiectypego") {}
  void setArrowTarget(double x, double y);
  void clearArrow();
};

#pragma once

#include "ui/uibase.h"

class uiblinddatematch final : public uibase, public Singleton<uiblinddatematch> {
 public:
  uiblinddatematch() : uibase("uiblinddatematch") {}
  void show();
};

#pragma once

#include "ui/uibase.h"

class uiteacher final : public uibase, public Singleton<uiteacher> {
 public:
  uiteacher() : uibase("uiteacher") {}
  void refreshWantStudent();
};

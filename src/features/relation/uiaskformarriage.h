#pragma once

#include "ui/uibase.h"

class uiaskformarriage final : public uibase, public Singleton<uiaskformarriage> {
 public:
  uiaskformarriage() : uibase("uiaskformarriage") {}
  void refreshGift();
};

#pragma once

#include "ui/uibase.h"

class uipkentrance final : public uibase, public Singleton<uipkentrance> {
 public:
  uipkentrance() : uibase("uipkentrance") {}
  void onbutton_cancel();
};

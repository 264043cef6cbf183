#pragma once

#include "ui/uibase.h"

class uipetstar final : public uibase, public Singleton<uipetstar> {
 public:
  uipetstar() : uibase("uipetstar") {}
  void refresh();
  void onStarUp();
};

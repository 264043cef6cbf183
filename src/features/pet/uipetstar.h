#pragma once

#include "common/ZQInt64.h"
#include "ui/uibase.h"

class uipetstar final : public uibase, public Singleton<uipetstar> {
 public:
  uipetstar() : uibase("uipetstar") {}
  void show(const UInt64& dbid);
  void refresh();
  void onStarUp();
};

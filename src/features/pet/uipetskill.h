#pragma once

#include "ui/uibase.h"

class uipetskill final : public uibase, public Singleton<uipetskill> {
 public:
  uipetskill() : uibase("uipetskill") {}
  void refreshMoney();
  void refreshName();
  void refreshExp();
  void refreshSkill();
};

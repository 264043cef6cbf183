#pragma once

#include "ui/uibase.h"

struct EMallRecharge {
  enum Value { Recharge = 1, AwardRecharge, Vip };
};

class uimallrecharge final : public uibase, public Singleton<uimallrecharge> {
 public:
  uimallrecharge() : uibase("uimallrecharge") {}
  void refresh();

  int emallrecharge = EMallRecharge::Recharge;  // the page that shows next
};

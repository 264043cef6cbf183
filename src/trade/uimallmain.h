/*
 * Declares the singleton mall window, whose jumps each take the window they come from.
 */
#pragma once

#include "ui/uibase.h"

class uimallmain final : public uibase, public Singleton<uimallmain> {
 public:
  uimallmain() : uibase("uimallmain") {}
  void jumpToMoney(uibase& from);
  void jumpToLockgold(uibase& from);
  void jumpToRecharge(uibase& from);
};

/*
 * Declares a singleton window that is given two numbers.
 */
#pragma once

#include "ui/uibase.h"

class uifightpowerpopup final : public uibase, public Singleton<uifightpowerpopup> {
 public:
  uifightpowerpopup() : uibase("uifightpowerpopup") {}
  void show(int before, int now);
};

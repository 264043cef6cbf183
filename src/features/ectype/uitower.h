#pragma once

#include "ui/uibase.h"

class uitower final : public uibase, public Singleton<uitower> {
 public:
  uitower() : uibase("uitower") {}
  void refreshEnter();
};

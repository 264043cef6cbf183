#pragma once

#include "ui/uibase.h"

class uidayquestion final : public uibase, public Singleton<uidayquestion> {
 public:
  uidayquestion() : uibase("uidayquestion") {}
  void show(int activity);
};

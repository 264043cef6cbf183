#pragma once

#include "ui/uibase.h"

class uitaskwatching final : public uibase, public Singleton<uitaskwatching> {
 public:
  uitaskwatching() : uibase("uitaskwatching") {}
  // The state is 1 for a task that can be handed in.
  void show(int task, int state);
};

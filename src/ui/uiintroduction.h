#pragma once

#include "ui/uibase.h"

class uiintroduction final : public uibase, public Singleton<uiintroduction> {
 public:
  uiintroduction() : uibase("uiintroduction") {}
  void show(int number, const UIObject& button);
};

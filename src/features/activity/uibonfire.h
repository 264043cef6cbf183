#pragma once

#include "ui/uibase.h"

class uibonfire final : public uibase, public Singleton<uibonfire> {
 public:
  uibonfire() : uibase("uibonfire") {}
  void refreshQuestionProgress();
};

#pragma once

#include "ui/uibase.h"

class uileaguemain final : public uibase, public Singleton<uileaguemain> {
 public:
  enum ShowType { Info = 1, Member, Activity, Welfare, ApplyList };

  uileaguemain() : uibase("uileaguemain") {}
  void refreshRP();
};

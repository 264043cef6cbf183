/*
 * A singleton window; Singleton comes in through ui/uibase.h, the only include.
 */
#pragma once

#include "ui/uibase.h"

class uileaguemain final : public uibase, public Singleton<uileaguemain> {
 public:
  uileaguemain() : uibase("uileaguemain") {}
  void refreshRP();
};

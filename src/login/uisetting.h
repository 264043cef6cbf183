/*
 * A singleton window, named to uibase, with a refresh for callers.
 */
#pragma once

#include "ui/uibase.h"

class uisetting final : public uibase, public Singleton<uisetting> {
 public:
  uisetting() : uibase("uisetting") {}
  void refresh();
};

/*
 * A singleton window, named to uibase, that has a separate start.
 */
#pragma once

#include "ui/uibase.h"

class uiupdate final : public uibase, public Singleton<uiupdate> {
 public:
  uiupdate() : uibase("uiupdate") {}
  void start();
};

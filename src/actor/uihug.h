/*
 * Declares the singleton hug window, which adds only its name to uibase.
 */
#pragma once

#include "ui/uibase.h"

class uihug final : public uibase, public Singleton<uihug> {
 public:
  uihug() : uibase("uihug") {}
};

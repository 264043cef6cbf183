/*
 * Declares a singleton dialog that adds only its name to uibase.
 */
#pragma once

#include "ui/uibase.h"

class uitrans final : public uibase, public Singleton<uitrans> {
 public:
  uitrans() : uibase("uitrans") {}
};

/*
 * Declares a singleton dialog that adds only its name to uibase.
 */
#pragma once

#include "ui/uibase.h"

class uicutscene final : public uibase, public Singleton<uicutscene> {
 public:
  uicutscene() : uibase("uicutscene") {}
};

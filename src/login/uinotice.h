/*
 * A singleton window that adds only its name to uibase's behaviour.
 */
#pragma once

#include "ui/uibase.h"

class uinotice final : public uibase, public Singleton<uinotice> {
 public:
  uinotice() : uibase("uinotice") {}
};

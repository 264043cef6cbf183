/*
 * Gives the dialog "uikickoff" a single instance and adds nothing to uibase.
 */
#pragma once

#include "ui/uibase.h"

class uikickoff final : public uibase, public Singleton<uikickoff> {
 public:
  uikickoff() : uibase("uikickoff") {}
};

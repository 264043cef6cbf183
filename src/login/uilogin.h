/*
 * A singleton window that gives uibase its own name as text.
 */
#pragma once

#include "ui/uibase.h"

class uilogin final : public uibase, public Singleton<uilogin> {
 public:
  uilogin() : uibase("uilogin") {}
  void refresh();
};

/*
 * Declares a singleton dialog with one handler for the joystick.
 */
#pragma once

#include "ui/uibase.h"

class uiphoto final : public uibase, public Singleton<uiphoto> {
 public:
  uiphoto() : uibase("uiphoto") {}
  void onJoystick();
};

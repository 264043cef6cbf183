#pragma once

#include "ui/uibase.h"

class uinewsystem final : public uibase, public Singleton<uinewsystem> {
 public:
  // Seconds of an emblem's flight to its button, and from its arrival to the end of the step.
  static constexpr double INTERVAL_MOVETOEND = 0.6;
  static constexpr double INTERVAL_ENDTOCLOSE = 1.3;

  uinewsystem() : uibase("uinewsystem") {}
};

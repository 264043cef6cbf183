#pragma once

#include "common/Singleton.h"

/* Declares a singleton that takes a time step and answers one yes-or-no question. */
class ZQEctypeManager final : public Singleton<ZQEctypeManager> {
 public:
  void update(double delta);
  bool isSingle();
};

#pragma once

#include "common/Singleton.h"

class ZQTaskPlay final : public Singleton<ZQTaskPlay> {
 public:
  void reset();
  void update();
  void play(int id);
};

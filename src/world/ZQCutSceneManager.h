#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQCutSceneManager final : public Singleton<ZQCutSceneManager> {
 public:
  void reset();

  void onMultiPlayerCSNtfG2C(const MultiPlayerCSNtfG2C& msg);
};

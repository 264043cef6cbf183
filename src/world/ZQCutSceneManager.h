#pragma once

#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQCutSceneManager final : public Singleton<ZQCutSceneManager> {
 public:
  void reset();
  void playCS(const std::string& name);

  void onMultiPlayerCSNtfG2C(const MultiPlayerCSNtfG2C& msg);
};

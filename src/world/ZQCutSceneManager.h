#pragma once

#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQCutSceneManager final : public Singleton<ZQCutSceneManager> {
 public:
  void reset();
  void playCS(const std::string& name);
  // One was asked for and hasn't started.
  bool isPreparing() const;
  // The opening one, "rz_start".
  bool bFirstCutSceneStarted = false;

  void onMultiPlayerCSNtfG2C(const MultiPlayerCSNtfG2C& msg);
};

#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQGameSetting final : public Singleton<ZQGameSetting> {
 public:
  void reset();
  void checkFps(double delta);
  void init();

  void onGameSettingAckG2C(const GameSettingAckG2C& msg);
};

/*
 * One shared object with public settings, which start at 0 and false; nRenderQuality thus starts
 * as something other than Quality_Simple.
 */
#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQGameSetting final : public Singleton<ZQGameSetting> {
 public:
  void reset();
  void checkFps(double delta);
  void init();

  void onGameSettingAckG2C(const GameSettingAckG2C& msg);
  static constexpr int Quality_Simple = 1;
  int nRenderQuality = 0;
  int nMaxVisibleActors = 0;
  bool bShieldFaction = false;
  bool bShieldActNpc = false;
};

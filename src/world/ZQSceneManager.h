/*
 * Declares the scene singleton with its update, camera and login scene calls and four handlers,
 * which take their server messages by const reference.
 */
#pragma once

#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQSceneManager final : public Singleton<ZQSceneManager> {
 public:
  void update();
  void setupCamera(const std::string& settings, bool now);
  void enterLoginScene();

  void onChannelStatusNtfG2C(const ChannelStatusNtfG2C& msg);
  void onTaskChangeWorldAckG2C(const TaskChangeWorldAckG2C& msg);
  void onDynamicMapUnitNtfG2C(const DynamicMapUnitNtfG2C& msg);
  void onLadderStatusNtfG2C(const LadderStatusNtfG2C& msg);
};

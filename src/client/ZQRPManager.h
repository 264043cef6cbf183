/*
 * Declares a singleton with a reset and a handler for one message.
 */
#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQRPManager final : public Singleton<ZQRPManager> {
 public:
  void reset();
  void onSystemStateNtfM2C(const SystemStateNtfM2C& msg);
};

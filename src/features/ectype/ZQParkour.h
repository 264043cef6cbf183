#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQParkour final : public Singleton<ZQParkour> {
 public:
  void onParkourResultNtfG2C(const ParkourResultNtfG2C& msg);
};

#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPvpShow final : public Singleton<ZQPvpShow> {
 public:
  void reset();

  void onPvpTargetNtfG2C(const PvpTargetNtfG2C& msg);
  void onMapChangeStart();
};

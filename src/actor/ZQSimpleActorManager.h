#pragma once

#include <cstdint>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQSimpleActorManager final : public Singleton<ZQSimpleActorManager> {
 public:
  void reset();
  void init();

  void onEnterSightSimpleNtfG2C(const EnterSightSimpleNtfG2C& msg);
  void removeActor(std::int64_t id);
};

/*
 * Declares a singleton that deals in actors reduced to a position, addressed by id and announced
 * by a sight message.
 */
#pragma once

#include <cstdint>

#include "common/Singleton.h"
#include "protocol/messages.h"

struct ZQSimpleActor {
  double fPosX = 0, fPosZ = 0;
};

class ZQSimpleActorManager final : public Singleton<ZQSimpleActorManager> {
 public:
  void reset();
  void init();

  void onEnterSightSimpleNtfG2C(const EnterSightSimpleNtfG2C& msg);
  void removeActor(std::int64_t id);
  ZQSimpleActor* findActorByID(std::int64_t id);
};

#pragma once

#include <cstdint>

#include "common/Singleton.h"

class ZQActor;

class ZQActorManager final : public Singleton<ZQActorManager> {
 public:
  ZQActor* findActorByID(std::int64_t id);
  void preUpdate();
  void update();
  void prewarm();
};

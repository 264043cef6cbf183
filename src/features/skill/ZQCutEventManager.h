#pragma once

#include "common/Singleton.h"

class ZQActor;

class ZQCutEventManager final : public Singleton<ZQCutEventManager> {
 public:
  void onEvent(ZQActor& actor, int event);
};

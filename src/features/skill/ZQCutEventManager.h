// Tells an actor's buffs, skills, passive skills and AI what has just happened to it. Online that is the
// server's business.
#pragma once

#include "common/Singleton.h"

namespace zq {

class ZQActor;

class ZQCutEventManager final : public Singleton<ZQCutEventManager> {
 public:
  // `event` is of ECutEventType.
  void onEvent(ZQActor& actor, int event);
};

}  // namespace zq

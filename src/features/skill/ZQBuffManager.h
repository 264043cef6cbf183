#pragma once

#include "common/Singleton.h"

class ZQActor;

class ZQBuffManager final : public Singleton<ZQBuffManager> {
 public:
  bool addBuff(ZQActor& caster, int status, int level, ZQActor& target);
  ZQActor* getResultCaster();
};

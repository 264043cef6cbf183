/*
 * Declares the skill manager, a singleton whose one operation of its own is load.
 */
#pragma once

#include "common/Singleton.h"

class ZQSkillManager final : public Singleton<ZQSkillManager> {
 public:
  void load();
};

#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQProduce final : public Singleton<ZQProduce> {
 public:
  void reset();

  void onLivingSkillInfoAckG2C(const LivingSkillInfoAckG2C& msg);
  void onDoLivingSkillAckG2C(const DoLivingSkillAckG2C& msg);
  void onLevelUpLivingSkillAckG2C(const LevelUpLivingSkillAckG2C& msg);
};

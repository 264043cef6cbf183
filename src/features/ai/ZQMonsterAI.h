#pragma once

#include "ai/ZQActorAI.h"

class ZQMonsterAI final : public ZQActorAI {
 public:
  explicit ZQMonsterAI(ZQActor& owner);
  bool init() override;
  void update() override;
  void addAggro(ZQActor& actor, double amount) override;
};

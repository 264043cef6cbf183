#pragma once

#include "ai/ZQActorAI.h"

class ZQPetAI final : public ZQActorAI {
 public:
  explicit ZQPetAI(ZQActor& owner);
  bool init() override;
  void update() override;
  void onActorPetState(int state);
};

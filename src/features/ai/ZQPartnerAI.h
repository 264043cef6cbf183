#pragma once

#include "ai/ZQActorAI.h"

class ZQPartnerAI final : public ZQActorAI {
 public:
  explicit ZQPartnerAI(ZQActor& owner);
  bool init() override;
  void update() override;
};

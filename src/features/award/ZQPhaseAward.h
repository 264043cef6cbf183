#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPhaseAward final : public Singleton<ZQPhaseAward> {
 public:
  void reset();
  void init();

  void onPhaseRewardInfoNtfG2C(const PhaseRewardInfoNtfG2C& msg);
};

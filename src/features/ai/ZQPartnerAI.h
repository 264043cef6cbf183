// A partner keeps its place beside the player and fights whom the partner manager names.
#pragma once

#include "ai/ZQMonsterAI.h"

namespace zq {

class ZQPartnerAI final : public ZQMonsterAI {
 public:
  using ZQMonsterAI::ZQMonsterAI;
  void reset() override;
  bool init() override;
  ZQActor* getFightTarget() override;
  // To the player at once, and from there to its place.
  void transport();

 private:
  static constexpr double _fMoveCheckInterval = 0.1, _fTargetCheckInterval = 0.1;

  void changeState(int state) override;
  void updateIdle() override;
  void updateFindTarget() override;
  void updateDoSkill() override;
  bool checkTarget();
  void checkMoveToPlayer(bool force = false);
  ZQVector2 getFormatPos() const;

  double _fMoveCheckTime = 0, _fTargetCheckTime = 0;  // not before
};

}  // namespace zq

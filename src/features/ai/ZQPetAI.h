// The player's pet follows its owner on every map, and in client-run dungeons attacks whom the owner selects.
#pragma once

#include "ai/ZQMonsterAI.h"

namespace zq {

class ZQActorPet;

class ZQPetAI final : public ZQMonsterAI {
 public:
  using ZQMonsterAI::ZQMonsterAI;
  void reset() override;
  bool init() override;
  void update() override { ZQActorAI::update(); }
  ZQActor* getFightTarget() override;
  bool tryDoSkill(int skill, int level, const ZQActor& target, const ZQVector2& pos) override;
  // Tells the pet's script; `state` is of EActorPetState.
  void onActorPetState(int state);
  // Next to its owner at once.
  void transport();

 private:
  static constexpr double _moveCheckInterval = 0.5, _targetCheckInterval = 0.1;

  void updateIdle() override;
  void updateFindTarget() override;
  void updateDoSkill() override;
  void flowSelectSkill() override;
  bool checkTarget();
  void checkMoveToPlayer();
  bool isLeftBehind(const ZQActor& owner) const;
  // The point at that distance from the owner, on the pet's side.
  void updateFormatPos(const ZQActor& owner, double distance);
  ZQActorPet& pet() const;
  const ZQActor* getOwner() const;

  double _moveCheckTime = 0, _targetCheckTime = 0;  // not before
  ZQVector2 _vFormatPos;
};

}  // namespace zq

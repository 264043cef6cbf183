#include "ai/ZQActorAI.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"

namespace zq {

void ZQActorAI::reset() {
  _aiState = EAIStateType::Idle;
  _bAIEnabled = true;
  _forcedFightTarget = 0;
}

void ZQActorAI::update() {
  if (!_bAIEnabled || _actor.isDead()) return;
  // One update can lead from idling to the first blow, but never back.
  if (_aiState == EAIStateType::Idle) updateIdle();
  if (_aiState == EAIStateType::FindTarget) updateFindTarget();
  if (_aiState == EAIStateType::DoSkill) updateDoSkill();
}

void ZQActorAI::setForcedFightTarget(const ZQActor* target) {
  _forcedFightTarget = target ? target->getID() : 0;
}

ZQActor* ZQActorAI::getForcedFightTarget() const {
  return _forcedFightTarget != 0 ? findActor(_forcedFightTarget) : nullptr;
}

}  // namespace zq

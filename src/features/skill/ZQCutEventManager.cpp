/*
 * Hands an event to buffs, skills and passive skills, in that order, and in single mode only; a
 * hurt or a cut sing then also reaches the actor's AI, if it has one and the ectype is single.
 */
#include "skill/ZQCutEventManager.h"

#include "actor/ZQActor.h"
#include "ai/ZQMonsterAI.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"

namespace zq {

void ZQCutEventManager::onEvent(ZQActor& actor, int event) {
  if (!isSingleMode()) return;
  actor.getActorBuff().checkCutEvent(event);
  actor.getActorSkill().checkCutEvent(event);
  actor.getActorPassiveSkill().checkTriggerEvent(event);

  if (event != ECutEventType::IntonateSkillCut && event != ECutEventType::Hurt) return;
  auto* ai = actor.getActorAI();
  if (!ai || !ZQEctypeManager::Instance().isSingle()) return;
  if (event == ECutEventType::Hurt)
    ai->onHurtEvent();
  else
    ai->onCutEvent();
}

}  // namespace zq

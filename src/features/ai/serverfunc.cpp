/*
 * Carries out the commands and answers the questions of AI scripts, which know actors only by id.
 * Each actor function looks the id up again and passes the call to the actor or its AI; the ectype
 * functions go to their manager. An id that finds nobody gives a neutral result, such as No, 0 or
 * no action, rather than an error. Some functions also turn away the dead, through findAlive,
 * while others still accept them.
 */
#include "ai/serverfunc.h"

#include "actor/ZQActorManager.h"
#include "actor/ZQActorPartner.h"
#include "common/Log.h"
#include "ectype/ZQEctypeManager.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerManager.h"

namespace zq {
namespace {

ScriptAnswer answer(bool yes) { return yes ? ScriptAnswer::Yes : ScriptAnswer::No; }

// Gives null for a missing actor and for a dead one, so callers need a single test.
ZQActor* findAlive(std::int64_t id) {
  ZQActor* actor = findActor(id);
  return actor && !actor->isDead() ? actor : nullptr;
}

// Accepts null, so a lookup can be passed in unchecked.
ZQMonsterAI* aiOf(const ZQActor* actor) { return actor ? actor->getActorAI() : nullptr; }

}  // namespace

void C_Debug(std::string_view text) { print(text); }

// Yes is possible only for a partner in a single ectype. The partner's data is found by its csv
// id, not by the actor id.
ScriptAnswer C_IsHaveSkill(std::int64_t id, int skill) {
  const ZQActor* actor = findActor(id);
  if (!actor || !actor->isPartner() || !ZQEctypeManager::Instance().isSingle()) return ScriptAnswer::No;
  const ZQPartnerData* partner = ZQPartnerManager::Instance().getPartner(actor->getCsvID());
  return answer(partner && partner->hasSkill(skill));
}

// Yes means that isCD is false. No can also mean that the actor or its AI is missing.
ScriptAnswer C_IsSkillCoolDown(std::int64_t id, int skill) {
  const ZQMonsterAI* ai = aiOf(findActor(id));
  return answer(ai && !ai->isCD(skill));
}

// The second id is ignored. Yes says only that the actor exists, even when it has no AI to do the
// skill.
ScriptAnswer C_AIDoSkillByID(std::int64_t id, std::int64_t, int skill, std::optional<int> finishBehaviour) {
  const ZQActor* actor = findActor(id);
  if (ZQMonsterAI* ai = aiOf(actor)) ai->doSkillByID(skill, finishBehaviour);
  return answer(actor);
}

// An actor that isn't a partner does nothing here, yet the answer is Yes. The isPartner test must
// come before the cast. A partner without a listed attack passes on skill 0.
ScriptAnswer C_AIDoCommonAttack(std::int64_t id, std::int64_t target, int finishBehaviour) {
  const ZQActor* actor = findActor(id);
  if (!actor || !actor->isPartner()) return answer(actor);
  const ZQCsvPartner* row = static_cast<const ZQActorPartner*>(actor)->getDataCsv();
  const int attack = row && !row->listICommonAttack.empty() ? row->listICommonAttack.front() : 0;
  return C_AIDoSkillByID(id, target, attack, finishBehaviour);
}

// The caster must be alive, but the target need only exist.
void C_DoSkill(std::int64_t id, std::int64_t targetID, int skill, int level) {
  ZQMonsterAI* ai = aiOf(findAlive(id));
  const ZQActor* target = findActor(targetID);
  if (ai && target) ai->tryDoSkill(skill, level, *target, target->getPos());
}

// The actor is its own target, at level 1, and the offset counts from where it stands: at (10, 5),
// an offset of (3, 0) aims at (13, 5).
void CC_ActorPlaySkill(std::int64_t id, int skill, double dx, double dy) {
  const ZQActor* actor = findAlive(id);
  if (ZQMonsterAI* ai = aiOf(actor)) ai->tryDoSkill(skill, 1, *actor, actor->getPos() + ZQVector2{dx, dy});
}

void CC_ActorDoBehavior(std::int64_t id, int behaviour) {
  if (ZQMonsterAI* ai = aiOf(findAlive(id))) ai->doBehavior(behaviour);
}

int C_GetCharHP(std::int64_t id) {
  const ZQActor* actor = findActor(id);
  return actor ? actor->getHP() : 0;
}

// A missing actor gives 0, so a share of HP needs a check before dividing.
int C_GetCharMaxHP(std::int64_t id) {
  const ZQActor* actor = findActor(id);
  return actor ? actor->getHPMax() : 0;
}

ZQVector2 CC_GetActorPos(std::int64_t id) {
  const ZQActor* actor = findActor(id);
  return actor ? actor->getPos() : ZQVector2{};
}

ScriptAnswer C_AIMoveToPos(std::int64_t id, double x, double y) {
  ZQActor* actor = findActor(id);
  if (actor) actor->tryMoveTo(x, y);
  return answer(actor);
}

void C_SetPos(std::int64_t id, double x, double y) {
  if (ZQActor* actor = findAlive(id)) actor->syncPos({x, y});
}

void CC_ActorJump(std::int64_t id, double x, double y) {
  if (ZQActor* actor = findAlive(id)) actor->jumpToPos(x, y);
}

void CC_ActorDirAngle(std::int64_t id, double degrees) {
  if (ZQActor* actor = findAlive(id)) actor->setDir(degrees);
}

// A target is found only through a living actor's AI, so actor can't be null where it turns.
bool CC_AILookAtFightTarget(std::int64_t id) {
  ZQActor* actor = findAlive(id);
  const ZQActor* target = aiOf(actor) ? aiOf(actor)->getFightTarget() : nullptr;
  if (target) actor->syncLookAt(target->getPos());
  return target;
}

double C_GetAIVar(std::int64_t id, int index) {
  const ZQActor* actor = findActor(id);
  if (!actor) return 0;
  // Looks up without inserting, so an unset variable reads as 0 and stays unset.
  const auto at = actor->dicVar.find(index);
  return at == actor->dicVar.end() ? 0 : at->second;
}

// Answers Yes even when the actor is missing and the value is dropped.
ScriptAnswer C_SetAIVar(std::int64_t id, int index, double value) {
  if (ZQActor* actor = findActor(id)) actor->dicVar[index] = value;
  return ScriptAnswer::Yes;
}

// The first argument is ignored. The index becomes a decimal text key, 12 giving "12", and the
// setter must build it the same way.
double C_GetEctypeIntVar(int, std::int64_t index) {
  return ZQEctypeManager::Instance().getVar(std::to_string(index));
}

void C_SetEctypeIntVar(int, std::int64_t index, double value) {
  ZQEctypeManager::Instance().setVar(std::to_string(index), value);
}

double CC_GetEctypeTime() { return ZQEctypeManager::Instance().getPassedTime(); }

void CC_AddMonster(int monster, double x, double y, double direction, int rate, bool aiOff,
                   std::int64_t owner) {
  ZQEctypeManager::Instance().addMonster(monster, x, y, direction, rate, aiOff, owner);
}

}  // namespace zq

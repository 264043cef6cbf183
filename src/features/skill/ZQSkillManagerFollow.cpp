// The skills that a skill brings after it.
#include "actor/ZQActor.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

// A null actor carries nothing. When the requirement names a stack count it has to match exactly:
// a wanted count of 3 fails at 2 and also at 4. Without a count the running buff alone is enough.
bool carries(const ZQActor* actor, const SkillRules::Requirement& wanted) {
  const ActorBuffData* buff = actor ? actor->getActorBuff().getRunningBuff(wanted.id) : nullptr;
  return buff && (!wanted.stacks || *wanted.stacks == buff->getCount());
}

}  // namespace

// The rules are built from the row on the first request and found again by the row's address
// afterwards, so a row has to stay where it is for its entry to be of use.
const SkillRules& ZQSkillManager::getRules(const ZQCsvSkill& skill) {
  return _rules.try_emplace(&skill, skill).first->second;
}

// Null means that the row has no such list, which callers can tell from a list that is there but
// empty.
const std::vector<FollowSkill>* ZQSkillManager::getNextSkill(const ZQCsvSkill& skill) {
  const auto& list = getRules(skill).next;
  return list ? &*list : nullptr;
}

const std::vector<FollowSkill>* ZQSkillManager::getExtraNextSkill(const ZQCsvSkill& skill) {
  const auto& list = getRules(skill).extraNext;
  return list ? &*list : nullptr;
}

// A skill without a requirement falls through to the default branch and gives false, not true. The
// caller says whether the target has died; it isn't asked of the target here.
bool ZQSkillManager::meetCondition(const ZQActor* caster, const ZQCsvSkill& skill, const ZQActor* target,
                                   bool targetDead) {
  const auto& wanted = getRules(skill).requirement;
  switch (wanted ? wanted->kind : ENextSkillRequirement::None) {
    case ENextSkillRequirement::IsExistStatusOnCaster:
      return carries(caster, *wanted);
    case ENextSkillRequirement::IsExistStatusOnTarget:
      return carries(target, *wanted);
    case ENextSkillRequirement::onTargetDead:
      return targetDead;
    case ENextSkillRequirement::IsExistPassiveSkillOnCaster:
      return caster && caster->getActorPassiveSkill().getPassiveSkillData(wanted->id);
    default:
      return false;
  }
}

// Follow skills are cast at the level of the skill that brings them, with target 0 when there is
// none. Only a refusal gives false.
bool ZQSkillManager::triggerFollowSkill(ZQActor& caster, const ZQCsvSkill& skill, int level,
                                        const ZQActor* target, const std::optional<ZQVector2>& pos, int time,
                                        bool targetDead) {
  const auto cast = [&](int follow) {
    return doSkill(caster.getID(), follow, level, target ? target->getID() : 0, pos, /*ignoreStatus=*/true);
  };
  return walkFollowSkills(&caster, skill, target, time, targetDead, cast) != Follow::Refused;
}

}  // namespace zq

#include "skill/ZQSkillManager.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "common/NotBuilt.h"
#include "core/ZQGameClient.h"

void ZQSkillManager::load() { NOT_BUILT; }
void ZQSkillManager::refreshCSSkillCsv(ZQActor& actor, int eventKind, int skill, bool intonate) { NOT_BUILT; }
const ZQCsvSkill* ZQSkillManager::getResultSkillCsv() { NOT_BUILT; }
ZQActor* ZQSkillManager::getResultCaster() { NOT_BUILT; }
ZQActor* ZQSkillManager::getResultTarget() { NOT_BUILT; }
bool ZQSkillManager::meetTargetType(const ZQCsvSkill& skill, const ZQActor& caster, const ZQActor& target) {
  NOT_BUILT;
}
bool ZQSkillManager::meetHeightDiff(const ZQCsvSkill& skill, double difference) { NOT_BUILT; }
void ZQSkillManager::doSkill(std::int64_t caster, int skill, int level, std::int64_t target) { NOT_BUILT; }

void ZQSkillManager::postProcessHurtEvent(std::int64_t id, int changeHP, int currentHP, int hpIndex,
                                          std::int64_t caster, int skill) {
  ZQActor* actor = ZQActorManager::Instance().findActorByID(id);
  if (!actor) return;
  if (ZQGameClient::Instance().isSingleMode()) {
    int hp = actor->getHP() + changeHP;
    if (hp <= 0 && actor->isExistEffect(EStatusEffectType::NoDead)) hp = 1;
    if (hp <= 0) actor->die(caster, skill);
    return actor->setHP(hp);
  }
  // A newer word on the HP came in while the hit was on its way.
  if (actor->getCurHPIndex() > hpIndex) return;
  if (currentHP <= 0) actor->die(caster, skill);
  actor->setHP(currentHP, true);
}

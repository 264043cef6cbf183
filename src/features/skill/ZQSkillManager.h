#pragma once

#include <cstdint>

#include "common/Singleton.h"

class ZQActor;
struct ZQCsvSkill;

class ZQSkillManager final : public Singleton<ZQSkillManager> {
 public:
  void load();
  // Called by the host when it plays a hit: only now the HP falls.
  void postProcessHurtEvent(std::int64_t actor, int changeHP, int currentHP, int hpIndex, std::int64_t caster,
                            int skill);
  void refreshCSSkillCsv(ZQActor& actor, int eventKind, int skill, bool intonate = false);
  const ZQCsvSkill* getResultSkillCsv();
  ZQActor* getResultCaster();
  ZQActor* getResultTarget();
  bool meetTargetType(const ZQCsvSkill& skill, const ZQActor& caster, const ZQActor& target);
  bool meetHeightDiff(const ZQCsvSkill& skill, double difference);
  void doSkill(std::int64_t caster, int skill, int level, std::int64_t target);
};

// The skills of one actor, and the gate that paces them: the common cool-down, the chain of normal attacks
// and what a running skill forbids. Main skills are the actor's own; a trigger skill is one that something
// else makes it cast, and is kept only while it runs.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "skill/ActorSkillData.h"
#include "skill/StableSet.h"

namespace zq {

class ActorSkill {
 public:
  explicit ActorSkill(ZQActor& owner) : _actor(owner) {}
  void reset();
  void update();
  void onMapChangeStart();

  // for (const ActorSkillData& skill : getMainSkills())
  const StableSet<ActorSkillData>& getMainSkills() const { return _dicMainSkills; }
  bool isMainSkill(int skill) const { return _dicMainSkills.find(skill); }
  // The main entry, else the trigger entry.
  ActorSkillData* getSkillData(int skill) const;
  int getButtonID(int skill) const;
  bool addMainSkill(int skill, int level);
  void removeMainSkill(int skill);
  void clearMainSkill();
  void refreshSkillLevel();

  // False when a cool-down of the set holds it back.
  bool cast(const ZQCsvSkill& row, int level, ZQActor* target, const std::optional<ZQVector2>& pos,
            bool passive = false);
  // Seconds left of the cast phase.
  double getSkillTime(int skill) const;
  void checkCutEvent(int event);
  void cutSkill(int skill);
  void cutAllSkill();

  bool isCommonCD() const { return _fCommonCD > 0; }
  bool isNormalAttackCD() const { return _fNormalAttackCD > 0; }
  bool isCD(int skill) const;
  // Milliseconds, but seconds for a normal attack. The common cool-down doesn't count.
  double getLeftCD(int skill) const;
  double getCDProgress(int skill) const;
  void startCD(int skill);
  void setSkillCD(int skill, double milliseconds);
  // Of one main skill, or of all.
  void resetCD(std::optional<int> skill = std::nullopt);

  // One entry stands for all normal attacks of the player, a partner or a pet. The player's is kept under the
  // id of the attack that comes next; the others' stays under the first.
  void updateCurNormalSkill(const ZQCsvSkill& row);
  bool isNormalAttackRunning() const { return _bIsNormalAttackRunning; }

  // With seconds it forbids moving and attacking for so long; without, what the row says for the skill's
  // time.
  void initForbidMask(int skill, std::optional<double> seconds = std::nullopt);
  void clearForbidMask(int skill);
  bool isExistForbidBehaviour(int behaviour) const;

  void beginSkillSing(const ZQCsvSkill& row);
  void endSkillSing(const ZQCsvSkill& row);
  bool isSing(int skill) const;
  // The skill that began last and hasn't ended; 0 for none.
  int getSingSkillID() const { return _nLatestSingSkillID; }

  // `type` is of ESummonObjectType. Beyond the row's limit the oldest of that skill is destroyed.
  void addSummonObject(int type, std::int64_t id, const ZQCsvSkill& row);
  void removeSummonObject(int type, std::int64_t id);

 private:
  struct SummonObject {
    int skill;
    int _summonType;
    std::int64_t _uniqueID;
  };
  struct ForbidMask {
    int skill;
    unsigned behaviours;  // a bit for each EForbidBehaviourType
    double end;           // on the real clock
  };
  struct Sing {
    const ZQCsvSkill* row;
    double start;
  };

  bool hasChain() const;
  void initNormalSkill(int skill);
  void switchNormalSkill(ActorSkillData& entry, int skill);
  void checkResetNormalSkill();
  void updateForbidMask();
  void updateSingSkill();
  ActorSkillData* getTriggerOrMain(int skill) const;

  ZQActor& _actor;
  StableSet<ActorSkillData> _dicMainSkills, _dicTriggerSkills;
  std::vector<int> _dicNormalSkills;
  int _curNormalSkillIndex = 0;  // from 1
  double _fCommonCD = 0, _fNormalAttackCD = 0;
  std::optional<double> _fLastUpdateNormalSkillTime;
  bool _bIsNormalAttackRunning = false;
  std::vector<SummonObject> _dicSummonObjects;  // oldest first
  std::vector<Sing> _dicSingSkillCsvs;
  int _nLatestSingSkillID = 0;
  std::vector<ForbidMask> _forbidMask;
};

}  // namespace zq

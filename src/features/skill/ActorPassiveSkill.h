// The passive skills of one actor: they cast on cut events in single mode, and change the skill of a button.
#pragma once

#include <set>

#include "skill/ActorPassiveSkillData.h"
#include "skill/StableSet.h"

namespace zq {

class ActorPassiveSkill {
 public:
  explicit ActorPassiveSkill(ZQActor& owner) : _actor(owner) {}
  void reset();
  void start();
  void stop();
  void update();
  void onMapChangeFinish();

  ActorPassiveSkillData* getPassiveSkillData(int id) const { return _dicPassiveSkills.find(id); }
  // 0 for one that the actor lacks.
  int getPassiveSkillLevel(int id) const;
  // A new one triggers only after the next start.
  void addPassiveSkill(int id, int level);
  void updatePassiveSkill(int id, int level);
  void removePassiveSkill(int id);
  void checkTriggerEvent(int event);

  // Percent. Of several for one button the first counts.
  int getReduceCD(int button) const;
  int getReduceCostMP(int button) const;
  int getFormulaID(int button) const;
  bool hasLuckyNum(int number) const { return _luckyNums.contains(number); }
  bool hasLuckyNumSet() const;

 private:
  int firstAnswer(int (ActorPassiveSkillData::*ask)(int) const, int button) const;
  void grantLuckyNum(const ActorPassiveSkillData& skill);

  ZQActor& _actor;
  StableSet<ActorPassiveSkillData> _dicPassiveSkills;
  std::set<int> _luckyNums;
};

}  // namespace zq

/*
 * Holds the passive skills of one actor and passes starts, frames and trigger events on to them,
 * the last two in single mode only. It also answers what they change about a button's skill, and
 * keeps their lucky numbers in a set of its own, which has to follow when skills come and go.
 */
#include "skill/ActorPassiveSkill.h"

#include "core/ZQGameClient.h"

namespace zq {
namespace {
constexpr std::size_t kLuckySet = 6;  // different numbers, any of them

}  // namespace

void ActorPassiveSkill::reset() {
  _dicPassiveSkills.clear();
  _luckyNums.clear();
}

void ActorPassiveSkill::start() {
  for (ActorPassiveSkillData& skill : _dicPassiveSkills) skill.start();
}

void ActorPassiveSkill::stop() {
  for (ActorPassiveSkillData& skill : _dicPassiveSkills) skill.stop();
}

void ActorPassiveSkill::update() {
  if (_dicPassiveSkills.empty() || !isSingleMode()) return;
  for (ActorPassiveSkillData& skill : _dicPassiveSkills) skill.update();
}

void ActorPassiveSkill::onMapChangeFinish() {
  // The mode is asked again after each map change, and the skills are started or stopped to match.
  if (isSingleMode())
    start();
  else
    stop();
}

int ActorPassiveSkill::getPassiveSkillLevel(int id) const {
  const ActorPassiveSkillData* skill = getPassiveSkillData(id);
  return skill ? skill->getPassiveSkillLevel() : 0;
}

void ActorPassiveSkill::addPassiveSkill(int id, int level) {
  // A lower level is removed first, so that its lucky number goes with it. For a skill the actor
  // lacks, this does nothing.
  if (getPassiveSkillLevel(id) < level) removePassiveSkill(id);
  grantLuckyNum(_dicPassiveSkills.add(id, _actor, id, level));
}

void ActorPassiveSkill::updatePassiveSkill(int id, int level) {
  ActorPassiveSkillData* skill = getPassiveSkillData(id);
  if (!skill) return addPassiveSkill(id, level);
  skill->setPassiveSkillLevel(level);
  grantLuckyNum(*skill);
}

void ActorPassiveSkill::removePassiveSkill(int id) {
  const ActorPassiveSkillData* skill = getPassiveSkillData(id);
  if (!skill) return;
  // Read before the removal, while the skill is still there.
  _luckyNums.erase(skill->getLuckyNum());
  _dicPassiveSkills.remove(skill);
}

void ActorPassiveSkill::grantLuckyNum(const ActorPassiveSkillData& skill) {
  if (skill.getLuckyNum() > 0) _luckyNums.insert(skill.getLuckyNum());
}

// Equal numbers count once: 3, 3 and 5 make two.
bool ActorPassiveSkill::hasLuckyNumSet() const { return _luckyNums.size() >= kLuckySet; }

void ActorPassiveSkill::checkTriggerEvent(int event) {
  if (_dicPassiveSkills.empty() || !isSingleMode()) return;
  for (ActorPassiveSkillData& skill : _dicPassiveSkills) skill.checkTriggerEvent(event);
}

int ActorPassiveSkill::firstAnswer(int (ActorPassiveSkillData::*ask)(int) const, int button) const {
  // Answers of 0, 20 and 30 give 20: they are neither added up nor compared.
  for (const ActorPassiveSkillData& skill : _dicPassiveSkills)
    if (const int answer = (skill.*ask)(button); answer > 0) return answer;
  return 0;
}

int ActorPassiveSkill::getReduceCD(int button) const {
  return firstAnswer(&ActorPassiveSkillData::getReduceCD, button);
}

int ActorPassiveSkill::getReduceCostMP(int button) const {
  return firstAnswer(&ActorPassiveSkillData::getReduceCostMP, button);
}

int ActorPassiveSkill::getFormulaID(int button) const {
  return isSingleMode() ? firstAnswer(&ActorPassiveSkillData::getFormulaID, button) : 0;
}

}  // namespace zq

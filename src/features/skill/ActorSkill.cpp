/*
 * Gates and books the skills of one actor: cast looks for a main entry, checks the shared
 * cool-downs and lets ActorSkillData do the cast, or uses a trigger entry, which no cool-down here
 * holds back. While it runs, the cast calls back into this class to begin and end its song and to
 * set and clear its forbid mask. update takes the frame's delta off the cool-downs, so it should
 * run once a frame; it then drops finished trigger entries, resets an idle chain of normal attacks
 * and removes masks and songs whose time is over.
 */
#include "skill/ActorSkill.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "ai/ZQBulletManager.h"
#include "common/Log.h"
#include "common/Masks.h"
#include "common/Scratch.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "task/ZQTask.h"

namespace zq {
namespace {

using Hold = StableSet<ActorSkillData>::Hold;

constexpr unsigned kMove = maskOf(EForbidBehaviourType::Move);
constexpr unsigned kMoveAndAttack =
    kMove | maskOf(EForbidBehaviourType::NormalAttack) | maskOf(EForbidBehaviourType::SkillAttack);

bool isNormalAttack(const ActorSkillData& skill) {
  return skill.getSkillCsv() && skill.getSkillCsv()->bNormalAttack;
}

}  // namespace

void ActorSkill::reset() {
  clearMainSkill();
  _dicTriggerSkills.clear();
  _fCommonCD = _fNormalAttackCD = 0;
  _fLastUpdateNormalSkillTime.reset();
  _bIsNormalAttackRunning = false;
  _dicSummonObjects.clear();
  _dicSingSkillCsvs.clear();
  _nLatestSingSkillID = 0;
  _forbidMask.clear();
}

void ActorSkill::update() {
  const ZQGameClient& client = ZQGameClient::Instance();
  if (_fCommonCD > 0) _fCommonCD -= client.getDeltaTime();
  if (_fNormalAttackCD > 0) _fNormalAttackCD -= client.getDeltaTime();
  for (ActorSkillData& skill : _dicMainSkills) skill.update();
  // An entry stays while it has skill time left or sings. A skill without a phase keeps the
  // initial time of -1 and goes at the next update; a cut one has had its time set to 0.
  if (!_dicTriggerSkills.empty())
    for (ActorSkillData& skill : _dicTriggerSkills) {
      // A missile on its way has no time of its own.
      if (skill.getSkillTime() > 0 || skill.isSinging())
        skill.update();
      else
        _dicTriggerSkills.remove(&skill);
    }
  if (_fLastUpdateNormalSkillTime) checkResetNormalSkill();
  if (!_forbidMask.empty()) updateForbidMask();
  if (!_dicSingSkillCsvs.empty()) updateSingSkill();
}

void ActorSkill::onMapChangeStart() {
  if (isSingleMode())
    cutAllSkill();
  else
    _forbidMask.clear();
  _dicSingSkillCsvs.clear();
  _nLatestSingSkillID = 0;
}

ActorSkillData* ActorSkill::getSkillData(int skill) const {
  ActorSkillData* main = _dicMainSkills.find(skill);
  return main ? main : _dicTriggerSkills.find(skill);
}

// The reverse order of getSkillData: where an id is in both sets, the trigger entry tells the time
// and progress.
ActorSkillData* ActorSkill::getTriggerOrMain(int skill) const {
  ActorSkillData* trigger = _dicTriggerSkills.find(skill);
  return trigger ? trigger : _dicMainSkills.find(skill);
}

int ActorSkill::getButtonID(int skill) const {
  const ActorSkillData* main = _dicMainSkills.find(skill);
  return main ? main->getButtonID() : 0;
}

bool ActorSkill::addMainSkill(int skill, int level) {
  if (isMainSkill(skill)) {
    printError("addMainSkill: skill %d (level %d) is there already", skill, level);
    return false;
  }
  const auto* row = ZQCsvSkillManager::Instance().getDataBySkillID(skill);
  if (!row) {
    printError("addMainSkill: skill %d (level %d) has no row", skill, level);
    return false;
  }
  // For an actor with a chain, the first normal attack makes the entry and later ones only join
  // the list: adding 11, 12 and 13 leaves one entry and the list 11, 12, 13.
  const bool chained = row->bNormalAttack && hasChain();
  if (!chained || _dicNormalSkills.empty()) _dicMainSkills.add(skill, _actor, skill, level);
  if (chained) initNormalSkill(skill);
  return true;
}

// The chain has a single entry, so when that goes the list goes with it.
void ActorSkill::removeMainSkill(int skill) {
  if (_dicMainSkills.remove(_dicMainSkills.find(skill)) && std::ranges::count(_dicNormalSkills, skill) > 0)
    _dicNormalSkills.clear();
}

void ActorSkill::clearMainSkill() {
  _dicMainSkills.clear();
  _dicNormalSkills.clear();
}

void ActorSkill::refreshSkillLevel() {
  if (!_actor.isMain()) return;
  // The level is asked by the row's id, so the chain's entry gets the level of the attack it
  // stands for now.
  for (ActorSkillData& skill : _dicMainSkills)
    if (const ZQCsvSkill* row = skill.getSkillCsv())
      skill.setSkillLevel(ZQPlayerSkill::Instance().getSkillLevel(row->iSkillID));
}

bool ActorSkill::cast(const ZQCsvSkill& row, int level, ZQActor* target, const std::optional<ZQVector2>& pos,
                      bool passive) {
  ActorSkillData* skill = _dicMainSkills.find(row.iSkillID);
  if (!skill) {
    skill = _dicTriggerSkills.find(row.iSkillID);
    if (!skill) skill = &_dicTriggerSkills.add(row.iSkillID, _actor, row.iSkillID, level);
    // The cast can start further skills or cuts that come back to this set, so it is held while
    // the entry is in use.
    const Hold hold(_dicTriggerSkills);
    skill->setTriggerSkill(true);
    skill->setPassiveSkill(passive);
    skill->cast(target, pos);
    return true;
  }

  // A normal attack waits for its own cool-down, other skills for the common one, save for
  // SeekPosSkillID. The skill's own cool-down isn't looked at here; isCD tells it.
  const bool waitsForCommonCD = isCommonCD() && row.iSkillID != SkillConst::SeekPosSkillID;
  if (row.bNormalAttack ? isNormalAttackCD() : waitsForCommonCD) return false;
  const Hold hold(_dicMainSkills);
  skill->setPassiveSkill(passive);
  skill->cast(target, pos);
  // A normal attack leaves the common cool-down at 0, so a skill may follow at once, while a skill
  // sets both, so a normal attack has to wait as well.
  _fCommonCD = row.bNormalAttack ? 0 : SkillConst::CommonCD;
  const double speed = row.bNormalAttack ? _actor.getAttr(ECharAttr::CharAttr_AttackSpeed) : 0;
  // An attack speed of 80 gives 100 / 80 = 1.25 seconds, and an fCDR of 0.8 makes it 1 second. A
  // speed of 0 can't be divided by and falls back to CommonCD, which other skills set here too.
  _fNormalAttackCD = speed > 0 ? 100 / speed * (row.fCDR > 0 ? row.fCDR : 1) : SkillConst::CommonCD;
  return true;
}

double ActorSkill::getSkillTime(int skill) const {
  const ActorSkillData* data = getTriggerOrMain(skill);
  return data ? data->getSkillTime() : 0;
}

void ActorSkill::checkCutEvent(int event) {
  for (ActorSkillData& skill : _dicMainSkills) skill.checkCutEvent(event);
  for (ActorSkillData& skill : _dicTriggerSkills) skill.checkCutEvent(event);
}

void ActorSkill::cutSkill(int skill) {
  for (const auto* skills : {&_dicMainSkills, &_dicTriggerSkills}) {
    const Hold hold(*skills);
    if (ActorSkillData* data = skills->find(skill)) data->cutSinging();
  }
}

void ActorSkill::cutAllSkill() {
  for (ActorSkillData& skill : _dicMainSkills) skill.cutSinging();
  for (ActorSkillData& skill : _dicTriggerSkills) skill.cutSinging();
}

bool ActorSkill::isCD(int skill) const {
  // A trigger entry answers for itself alone; the shared cool-downs count for main skills only. An
  // unknown id isn't cooling down.
  if (const ActorSkillData* trigger = _dicTriggerSkills.find(skill)) return trigger->isCD();
  const ActorSkillData* main = _dicMainSkills.find(skill);
  if (!main) return false;
  if (isNormalAttack(*main)) return isNormalAttackCD();
  return main->isCD() || (isCommonCD() && skill != SkillConst::SeekPosSkillID);
}

double ActorSkill::getLeftCD(int skill) const {
  const ActorSkillData* data = getSkillData(skill);
  if (!data) return 0;
  return isNormalAttack(*data) ? _fNormalAttackCD : data->getLeftCD();
}

double ActorSkill::getCDProgress(int skill) const {
  const ActorSkillData* data = getTriggerOrMain(skill);
  return data ? data->getCDProgress() : 0;
}

void ActorSkill::startCD(int skill) {
  if (ActorSkillData* data = getSkillData(skill)) data->startCD();
}

void ActorSkill::setSkillCD(int skill, double milliseconds) {
  if (ActorSkillData* data = getSkillData(skill)) data->setSkillCD(milliseconds);
}

// Trigger entries, the common cool-down and that of normal attacks are left as they are.
void ActorSkill::resetCD(std::optional<int> skill) {
  if (!skill)
    for (ActorSkillData& data : _dicMainSkills) data.setSkillCD(0);
  else if (ActorSkillData* data = _dicMainSkills.find(*skill))
    data->setSkillCD(0);
}

bool ActorSkill::hasChain() const { return _actor.isMain() || _actor.isPartner() || _actor.isPet(); }

void ActorSkill::initNormalSkill(int skill) {
  _curNormalSkillIndex = 1;
  if (std::ranges::count(_dicNormalSkills, skill) == 0) _dicNormalSkills.push_back(skill);
}

void ActorSkill::switchNormalSkill(ActorSkillData& entry, int skill) {
  if (_actor.isMain()) {
    // Key and row move together for the player, so if the id is there already, as in a chain of
    // one, there is nothing to change.
    if (isMainSkill(skill)) return;
    _dicMainSkills.rekey(&entry, skill);
  }
  entry.updateSkillCsv(skill);
}

void ActorSkill::updateCurNormalSkill(const ZQCsvSkill& row) {
  ActorSkillData* entry = row.bNormalAttack ? _dicMainSkills.find(row.iSkillID) : nullptr;
  if (!entry || _dicNormalSkills.empty()) return;
  // The place counts from 1 and wraps: with three attacks it goes 1, 2, 3, 1. An index out of
  // range also starts again at 1.
  const bool last = _curNormalSkillIndex <= 0 || _curNormalSkillIndex >= std::ssize(_dicNormalSkills);
  _curNormalSkillIndex = last ? 1 : _curNormalSkillIndex + 1;
  _fLastUpdateNormalSkillTime = playTime();
  _bIsNormalAttackRunning = true;
  switchNormalSkill(*entry, _dicNormalSkills[_curNormalSkillIndex - 1]);
}

void ActorSkill::checkResetNormalSkill() {
  const ZQConfig& config = ZQConfig::Instance();
  const double rest =
      _actor.isPartner() ? config.fResetNormalSkillDurationPartner : config.fResetNormalSkillDuration;
  if (playTime() - *_fLastUpdateNormalSkillTime <= rest) return;
  _fLastUpdateNormalSkillTime.reset();
  _bIsNormalAttackRunning = false;
  _curNormalSkillIndex = 1;
  // The entry may be kept under whichever attack was due next, so every id of the chain is tried.
  for (const int member : _dicNormalSkills)
    if (ActorSkillData* entry = _dicMainSkills.find(member))
      switchNormalSkill(*entry, _dicNormalSkills.front());
}

void ActorSkill::initForbidMask(int skill, std::optional<double> seconds) {
  const auto* row = ZQCsvSkillManager::Instance().getDataBySkillID(skill);
  if (!row) return;
  unsigned behaviours = seconds ? kMoveAndAttack : 0;
  if (!seconds)
    for (const int behaviour : row->listICannotCastAct) behaviours |= maskOf(behaviour);
  // A skill has at most one mask: a new one replaces the old, even if it ends sooner.
  std::erase_if(_forbidMask, [skill](const ForbidMask& mask) { return mask.skill == skill; });
  _forbidMask.push_back({skill, behaviours, realTime() + seconds.value_or(row->iSkillTimeAll * 0.001)});
  if (_actor.isMain() && (behaviours & kMove)) _actor.syncMovable();
}

void ActorSkill::clearForbidMask(int skill) {
  const auto mask = std::ranges::find(_forbidMask, skill, &ForbidMask::skill);
  // Read before the erase, which makes the iterator invalid.
  const bool heldMove = mask != _forbidMask.end() && (mask->behaviours & kMove);
  if (mask != _forbidMask.end()) _forbidMask.erase(mask);
  if (!_actor.isMain()) return;
  if (heldMove) _actor.syncMovable();
  // For the player the tasks are told even if the skill had no mask.
  ZQTask::Instance().onClearForbidMask();
}

void ActorSkill::updateForbidMask() {
  const double now = realTime();
  // A copy: the task that goes on may cast.
  for (const ForbidMask& mask : Scratch<ForbidMask>(_forbidMask))
    if (now >= mask.end) clearForbidMask(mask.skill);
}

// Masks of several skills may overlap; a behaviour is free again only when the last one that
// forbids it is gone.
bool ActorSkill::isExistForbidBehaviour(int behaviour) const {
  return std::ranges::any_of(_forbidMask,
                             [&](const ForbidMask& mask) { return hasBit(mask.behaviours, behaviour); });
}

void ActorSkill::beginSkillSing(const ZQCsvSkill& row) {
  // Removes an earlier song of the same skill, so each skill is listed once, with its latest
  // start.
  endSkillSing(row);
  _dicSingSkillCsvs.push_back({&row, playTime()});
  _nLatestSingSkillID = row.iSkillID;
}

void ActorSkill::endSkillSing(const ZQCsvSkill& row) {
  std::erase_if(_dicSingSkillCsvs, [&](const Sing& sing) { return sing.row->iSkillID == row.iSkillID; });
  // When the latest song ends this goes to 0, not back to an earlier one that still runs; isSing
  // does find that one.
  if (_nLatestSingSkillID == row.iSkillID) _nLatestSingSkillID = 0;
}

bool ActorSkill::isSing(int skill) const {
  return std::ranges::any_of(_dicSingSkillCsvs,
                             [skill](const Sing& sing) { return sing.row->iSkillID == skill; });
}

void ActorSkill::updateSingSkill() {
  const double now = playTime();
  std::erase_if(_dicSingSkillCsvs,
                [now](const Sing& sing) { return now - sing.start > sing.row->iSkillTimeAll * 0.001; });
}

void ActorSkill::addSummonObject(int type, std::int64_t id, const ZQCsvSkill& row) {
  // Nothing but the limit reads the list.
  if (row.iSummonNumLimit <= 0) return;
  // Checked before the new one is added: with a limit of 2 and two present, the first in the list
  // goes and the count stays at 2.
  if (std::ranges::count(_dicSummonObjects, row.iSkillID, &SummonObject::skill) >= row.iSummonNumLimit) {
    const auto at = std::ranges::find(_dicSummonObjects, row.iSkillID, &SummonObject::skill);
    // Copied and taken off the list before it is destroyed, so a call of removeSummonObject from
    // there finds nothing and can't disturb the erase.
    const SummonObject oldest = *at;
    _dicSummonObjects.erase(at);
    if (oldest._summonType == ESummonObjectType::Monster)
      ZQActorManager::Instance().destroyActor(oldest._uniqueID);
    else
      ZQBulletManager::Instance().destroyBullet(oldest._uniqueID);
  }
  _dicSummonObjects.push_back({row.iSkillID, type, id});
}

void ActorSkill::removeSummonObject(int type, std::int64_t id) {
  std::erase_if(_dicSummonObjects, [&](const SummonObject& object) {
    return object._summonType == type && object._uniqueID == id;
  });
}

}  // namespace zq

/*
 * Answers events on an actor with a skill cast, and gives out the bonuses a passive skill has for
 * one button. reset picks the row by id and level; after start, checkTriggerEvent compares an
 * event with the row's list and hands a match to trigger, which rolls the chance and calls
 * ZQSkillManager::doSkill. _fTriggerTime is set while the cool-down runs and blocks further events
 * until update clears it, so update has to be called regularly.
 */
#include "skill/ActorPassiveSkillData.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "skill/ZQBuffManager.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

// Whom a trigger answers; null for what the actor does itself.
const ZQActor* findAttacker(const ZQActor& actor, int event) {
  switch (event) {
    // Raised while the hit is worked out, before the actor has noted who it came from.
    case ECutEventType::Hurt: {
      const ZQActor* caster = ZQSkillManager::Instance().getResultCaster();
      return caster ? caster : ZQBuffManager::Instance().getResultCaster();
    }
    case ECutEventType::Fixed:
    case ECutEventType::Silence:
    case ECutEventType::Dizzy:
    case ECutEventType::IntonateSkillCut:
      return findActor(actor.getCasterID());
    default:
      return nullptr;
  }
}

}  // namespace

void ActorPassiveSkillData::reset(ZQActor& actor, int id, int level) {
  _actor = &actor;
  _nPassiveSkillID = id;
  // The id has to be set before this, because the row is looked up by it.
  setPassiveSkillLevel(level);
  stop();
}

void ActorPassiveSkillData::setPassiveSkillLevel(int level) {
  _nPassiveSkillLevel = level;
  _dataCsv = ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(_nPassiveSkillID, level);
  if (!_dataCsv) printError("passive skill %d has no row for level %d", _nPassiveSkillID, level);
}

void ActorPassiveSkillData::start() {
  _bStart = true;
  _fTriggerTime.reset();
}

void ActorPassiveSkillData::stop() {
  _bStart = false;
  _fTriggerTime.reset();
}

void ActorPassiveSkillData::update() {
  // The row counts in milliseconds and playTime in seconds: 1500 holds it back for 1.5 seconds.
  if (_fTriggerTime && _dataCsv && playTime() - *_fTriggerTime >= _dataCsv->iTriggerCoolDownTime * 0.001)
    _fTriggerTime.reset();
}

void ActorPassiveSkillData::checkTriggerEvent(int event) {
  if (!_bStart || _fTriggerTime || !_dataCsv) return;
  for (const int listed : _dataCsv->listITrigger)
    if (listed == event) trigger(event);
}

void ActorPassiveSkillData::trigger(int event) {
  // Set before the roll, so a failed roll spends the cool-down too.
  _fTriggerTime = playTime();
  // With a rate of 30 a roll of 30 still casts and 31 doesn't.
  if (randomInt(1, 100) > _dataCsv->iTriggerEventRate) return;
  if (event == ECutEventType::Purify || event == ECutEventType::Dispel) return;
  const ZQActor* attacker = findAttacker(*_actor, event);
  ZQSkillManager::Instance().doSkill(_actor->getID(), _dataCsv->iTriggerSkillID, _nPassiveSkillLevel,
                                     attacker ? attacker->getID() : 0,
                                     attacker ? std::optional(attacker->getPos()) : std::nullopt,
                                     /*ignoreStatus=*/false, /*passive=*/true);
}

// The row's changes hold for one button; for another, or without a row, the getters that ask this
// give 0.
bool ActorPassiveSkillData::changes(int button) const {
  return _dataCsv && _dataCsv->iSkillButtonChangeID == button;
}

int ActorPassiveSkillData::getFormulaID(int button) const {
  return changes(button) ? _dataCsv->iSkillFormulaChange : 0;
}

int ActorPassiveSkillData::getReduceCD(int button) const {
  return changes(button) ? _dataCsv->iCDDecrease : 0;
}

int ActorPassiveSkillData::getReduceCostMP(int button) const {
  return changes(button) ? _dataCsv->iMPCostDecrease : 0;
}

int ActorPassiveSkillData::getLuckyNum() const { return _dataCsv ? _dataCsv->iLuckyNumber : 0; }

}  // namespace zq

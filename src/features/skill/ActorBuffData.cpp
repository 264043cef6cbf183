/*
 * Runs the life of a single buff: reset() binds it to its table row and actor, start() sets it
 * going, update() repeats its action at intervals, and finish() ends it once. In single mode each
 * of these stages goes through act(), which changes HP or MP, may cast a skill and runs a formula.
 * Online the same object keeps the looks and the numbers it is given. Its actions can reach back
 * into the actor's set and end other buffs or this one, so state is updated before acting and
 * _bIsFinished is checked again afterwards.
 */
#include "skill/ActorBuffData.h"

#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQAvatar.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "host/Effects.h"
#include "skill/ActorBuff.h"
#include "skill/ZQBuffManager.h"
#include "skill/ZQCsvStatus.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

using Hold = StableSet<ActorBuffData>::Hold;

constexpr double kWholeResistance = 10000;
constexpr const char* kVertigo = "vertigo";
constexpr const char* kHitDown = "hit_down";
constexpr const char* kHitDownIdle = "hit_down_idle";

// Forced, BeReplaced and RemovedByBuff are left out: a buff that ends for these reasons goes
// without its last action.
bool runsEndActions(int reason) {
  return reason == EBuffFinishReason::Normal || reason == EBuffFinishReason::RemovedBySkill ||
         reason == EBuffFinishReason::BeCut || reason == EBuffFinishReason::ShieldExhaust;
}

}  // namespace

// The caster is kept by id and looked up at each use, so no pointer to it is held while the buff
// lasts.
void ActorBuffData::reset(const ZQCsvStatus& row, ZQActor& actor, const ZQActor* caster, bool local) {
  *this = {};
  buffCsv = &row;
  _rules = &ZQBuffManager::Instance().getRules(row);
  _caster = caster ? caster->getID() : 0;
  _actor = &actor;
  _bIsLocal = local;
  _nCsvID = row.iStatusID;
  _fAddTime = playTime();
  _iStartHP = actor.getHP();
}

void ActorBuffData::setCount(int count) {
  _nCount = count;
  _actor->getActorBuff().touch();
}

double ActorBuffData::getDuration() const { return _fDuration - (playTime() - _fStartTime); }

// Sets the time left, not the full length: the clock restarts at this moment.
void ActorBuffData::setDuration(double seconds) {
  _fDuration = seconds;
  _fStartTime = playTime();
  _actor->getActorBuff().touch();
}

void ActorBuffData::setShieldHurt(int damage) {
  _nShieldHurt = damage;
  _actor->getActorBuff().touch();
}

double ActorBuffData::getDueTime(bool single) const {
  // A finished buff is due at its start time, which has already passed. A running one with
  // intervals of 2 seconds, last acting at 102 and ending at 106, is due at 104.
  const double end = _bIsFinished ? _fStartTime : _fStartTime + _fDuration;
  return single && buffCsv->iKeepCounts > 1 ? std::min(end, _fLastIntervalTime + buffCsv->iInterTime * 0.001)
                                            : end;
}

bool ActorBuffData::isExistEffect(int statusEffect) const {
  return _rules->effects & StatusRules::bit(statusEffect);
}

int ActorBuffData::getPlayEffectID(int count) const {
  const auto at = _rules->stackEffects.find(count);
  return at == _rules->stackEffects.end() ? buffCsv->iShowEffect : at->second;
}

void ActorBuffData::start(bool restack) {
  ActorBuff& set = _actor->getActorBuff();
  // Taken before anything acts, because the start can take buffs out of the set while this method
  // still runs.
  const Hold hold(set._dicBuffs);
  if (isSingleMode() && !startActing(restack)) return;
  // Its own start may have ended it, and then nobody would take its looks away.
  if (!_bIsFinished) {
    if (!restack) startLooks();
    setDuration(_fDuration);
    playEffect();
    for (const int effect : buffCsv->listIEffectType) addStatusEffect(effect);
  }
  set.onBuffsChanged();
}

// False when resistance leaves it no time at all.
bool ActorBuffData::startActing(bool restack) {
  const ZQCsvStatus& row = *buffCsv;
  const ZQBuffManager& rules = ZQBuffManager::Instance();
  if (_nCount < row.iMaxNum) setCount(_nCount + 1);
  // Only the resistance beyond the caster's counter value counts. With 4000 against 1500, 2500 is
  // left, so 3 intervals of 2000 milliseconds last 4.5 seconds instead of 6.
  const double resisted = std::max(0.0, rules.getResistanceValue(_actor, row.iResistType) -
                                            rules.getAntiResistValue(findActor(_caster), row.iResistType));
  _fTotalDuration =
      0.001 * row.iKeepCounts * row.iInterTime * (kWholeResistance - resisted) / kWholeResistance;
  setDuration(_fTotalDuration);
  if (_fDuration <= 0) return false;

  _fLastIntervalTime = playTime();
  // A restack keeps the HP of the first start, which the formulas receive.
  if (!restack) _iStartHP = _actor->getHP();
  _nShieldHurt = _nTotalShieldHurt = row.iDamageBlock;
  _nShieldHit = _nTotalShieldHit = row.iBlockCount;
  // Before act(), so that the first action already meets the changed attributes.
  executeAttributeChange();
  act(_rules->startStateChange, row.listIBuffBeginSkill, _rules->beginFormula);
  return true;
}

void ActorBuffData::executeAttributeChange() {
  _bChangesAttrs = true;
  _actor->getActorBuff().touch();
}

// start and finish() both ask this, so a disguise that a monster resisted is not ended either.
bool ActorBuffData::disguises() const {
  if (buffCsv->strModel.empty() && buffCsv->iAvatarID <= 0) return false;
  const auto* monster = _actor->isMonster() ? static_cast<ZQActorMonster*>(_actor)->getDataCsv() : nullptr;
  return !monster || !monster->bResistChange;
}

void ActorBuffData::startLooks() {
  const ZQCsvStatus& row = *buffCsv;
  _fAddTime = playTime();
  _actor->addFightTip(row.iTextType);
  if (row.fSizeModify > 0) _actor->setUpdateScale(row.fSizeModify);
  if (!disguises()) return;
  _actor->setBornAnim(row.strBornAnimation);
  ZQAvatar& avatar = _actor->getAvatar();
  if (row.iAvatarID > 0)
    avatar.startDisguise(row.iAvatarID);
  else
    avatar.startDisguise(row.strModel);
}

void ActorBuffData::addStatusEffect(int statusEffect) {
  switch (statusEffect) {
    case EStatusEffectType::RemovePositiveBuff:
      // Online nothing is purged from here. In single mode the purge may finish this buff too,
      // while start() is still going through its effects.
      if (isSingleMode()) _actor->getActorBuff().removePositiveBuffs();
      break;
    case EStatusEffectType::RemoveNegativeBuff:
      if (isSingleMode()) _actor->getActorBuff().removeNegativeBuffs();
      break;
    // A purge earlier in the list may have taken this buff too.
    case EStatusEffectType::Dizzy:
      if (!_bIsFinished) _actor->playAnimation(kVertigo, EAnimationPriority::Highest, EWrapMode::Loop);
      break;
    case EStatusEffectType::KnockDown:
      if (_bIsFinished) break;
      _actor->stopMove();
      _actor->playAnimation(kHitDown, EAnimationPriority::Highest, EWrapMode::Once);
      // The loop gets the lower priority, beneath the fall that plays once.
      _actor->playAnimation(kHitDownIdle, EAnimationPriority::Higher, EWrapMode::Loop);
      break;
  }
}

// What lasts of its looks, for a model that came after the start.
void ActorBuffData::showAgain() {
  if (_bIsFinished || _fDuration <= 0) return;
  playEffect();
  if (buffCsv->fSizeModify > 0) _actor->setUpdateScale(buffCsv->fSizeModify);
  if (isExistEffect(EStatusEffectType::Dizzy))
    _actor->playAnimation(kVertigo, EAnimationPriority::Highest, EWrapMode::Loop);
  if (isExistEffect(EStatusEffectType::KnockDown))
    _actor->playAnimation(kHitDownIdle, EAnimationPriority::Higher, EWrapMode::Loop);
}

void ActorBuffData::playEffect() {
  // Each stack count can have its own effect, so the old one goes before its handle is
  // overwritten.
  stopEffect();
  _iEffectInstanceID = _actor->playEffect(getPlayEffectID(_nCount));
}

void ActorBuffData::stopEffect() {
  if (_iEffectInstanceID > 0) CS_StopEffect(_iEffectInstanceID);
  _iEffectInstanceID = -1;
}

void ActorBuffData::update() {
  if (buffCsv->iKeepCounts <= 1 || getDuration() <= 0 ||
      playTime() - _fLastIntervalTime < buffCsv->iInterTime * 0.001)
    return;
  // Set to now, not to the due time: an interval of 2 seconds noticed at 102.03 is next due at
  // 104.03. Missed intervals are not made up.
  _fLastIntervalTime = playTime();
  act(_rules->eachStateChange, buffCsv->listIBuffIntervalSkill, _rules->everyTimeFormula);
}

void ActorBuffData::checkCutEvent(int event) {
  if (std::ranges::count(buffCsv->listIBreakType, event) > 0) finish(EBuffFinishReason::BeCut);
  const std::vector<int>& trigger = buffCsv->listITrigger;
  // The trigger holds an event, a skill and a chance in percent. It is tested even when the same
  // event has just cut the buff.
  if (trigger.size() >= 3 && trigger[0] == event && randomFraction() * 100 <= trigger[2])
    ZQSkillManager::Instance().doSkill(_actor->getID(), trigger[1], buffCsv->iLv);
}

int ActorBuffData::absorbDamage(int change) {
  if (change >= 0) return 0;
  // The last hit is swallowed whole as well, and only then does the shield end.
  if (_nShieldHit > 0) {
    if (--_nShieldHit == 0) finish(EBuffFinishReason::ShieldExhaust);
    return 0;
  }
  if (_nShieldHurt <= 0) return change;
  // A shield of 150 hit by -100 keeps 50 and returns 0; one of 30 ends and returns -70. An exact
  // match ends it and returns 0.
  const int left = _nShieldHurt + change;
  setShieldHurt(std::max(left, 0));
  if (left <= 0) finish(EBuffFinishReason::ShieldExhaust);
  return std::min(left, 0);
}

void ActorBuffData::finish(int reason) {
  // First of all: the damage of its end is a cut event that could end it again.
  if (std::exchange(_bIsFinished, true)) return;
  ActorBuff& set = _actor->getActorBuff();
  const Hold hold(set._dicBuffs);
  // Makes getDuration() report no time left, and must precede the end actions, which may ask about
  // this buff.
  _fDuration = 0;
  set.touch();

  stopEffect();
  if (buffCsv->fSizeModify > 0) _actor->setUpdateScale(0);
  if (disguises()) _actor->getAvatar().endDisguise();
  if (isExistEffect(EStatusEffectType::Dizzy)) _actor->stopAnimation(kVertigo);
  if (isExistEffect(EStatusEffectType::KnockDown)) {
    _actor->stopAnimation(kHitDown);
    _actor->stopAnimation(kHitDownIdle);
    _actor->playAnimation("hit_down_up", EAnimationPriority::Highest, EWrapMode::Once);
  }
  if (runsEndActions(reason) && isSingleMode())
    act(_rules->endStateChange, buffCsv->listIBuffEndSkill, _rules->endFormula);
}

void ActorBuffData::act(const std::vector<StateChange>& changes, const std::vector<int>& skillAndChance,
                        const BuffFormula::Formula* formula) {
  // In the middle of another hit, that one stays with whoever shows it.
  ZQActor& actor = *_actor;
  const auto hit = ZQSkillManager::Instance().isInResult() ? actor.takeHit() : ZQActor::PendingHit();
  processStateChange(changes);
  processSkill(skillAndChance);
  processResult(formula);
  actor.giveBackHit(hit);
}

void ActorBuffData::processStateChange(const std::vector<StateChange>& changes) {
  for (const StateChange& change : changes) {
    const double before = change.hp ? _actor->getHP() : _actor->getMP();
    // The flat part comes first: 1000 HP with 100 added and 100 percent more gives 2200, so
    // modifyHP() gets 1200.
    const double after = (before + change.add) * (1 + change.percent / 100);
    if (!change.hp) {
      // Below 0 even the skills that cost nothing would be refused.
      _actor->setMP(std::max(after, 0.0));
      continue;
    }
    _actor->setShowFlag(after > before ? EShowFlagType::HealHP : EShowFlagType::NormalHurt);
    // Not read again, but it has to exist while the HP changes.
    const ZQBuffManager::ResultData result(*buffCsv, findActor(_caster));
    _actor->modifyHP(after - before);
    _actor->hurt(false, 0);
  }
}

void ActorBuffData::processSkill(const std::vector<int>& skillAndChance) {
  // The pair is a skill and its chance: 30 passes on rolls from 1 to 30, and 0 fails on every
  // roll.
  if (skillAndChance.size() == 2 && skillAndChance[1] >= randomInt(1, 100))
    ZQSkillManager::Instance().doSkill(_actor->getID(), skillAndChance[0], buffCsv->iLv);
}

void ActorBuffData::processResult(const BuffFormula::Formula* formula) {
  if (!formula) return;
  ZQActor* caster = findActor(_caster);
  const ZQBuffManager::ResultData result(*buffCsv, caster);
  (*formula)(buffCsv->iStatusID, buffCsv->iLv, caster, *_actor, _iStartHP);
  _actor->hurt(false, 0);
}

}  // namespace zq

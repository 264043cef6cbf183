/*
 * Runs one skill from cast to end. cast either sends a request or pays the costs and works the
 * skill out: castAtOnce for a row without a phase, startSinging for one with it, after which
 * update leads the phase to endSinging, or to cutSinging if an interval cast fails. _nSingState
 * goes from Start to Sing, then to End or Cut, and is looked at again after calls that may trigger
 * other skills, since those can cut this phase or begin it anew. The target is kept as an id and
 * looked up when needed, as it may be gone by then.
 */
#include "skill/ActorSkillData.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "ai/ZQBulletManager.h"
#include "ai/ZQMonsterAI.h"
#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/ZQBuffManager.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQCsvStatus.h"
#include "skill/ZQCutEventManager.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/ZQSkillManager.h"
#include "skill/uising.h"

namespace zq {
namespace {

constexpr double kDashLock = 0.5;  // seconds, for a dash whose row gives no time

// Whether the cast of a skill without a phase names its target, beside what it is aimed at.
bool namesTarget(const ZQCsvSkill& row) {
  return row.iSkillType == ESkillType::Target || row.iCenterPosChoseType == ECenterPosChoseType::Target ||
         row.bNormalAttack;
}

// Whether an area skill has all that it is aimed by.
bool isAimed(const ZQCsvSkill& row, const ZQActor* target, const std::optional<ZQVector2>& pos) {
  return pos && (target || row.iCenterPosChoseType != ECenterPosChoseType::Target);
}

}  // namespace

// The entry is wiped first, so nothing of an earlier use remains. A missing row is only logged;
// cast then returns at once.
void ActorSkillData::reset(ZQActor& actor, int skill, int level) {
  *this = {};
  _actor = &actor;
  _nSkillLevel = level;
  updateSkillCsv(skill);
  if (!_skillCsv) print(formatText("ActorSkillData ctor skillID not found : %d", skill));
  if (!actor.isMain()) return;
  if (const auto* advance = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skill)) {
    _nMartialartID = advance->iMartialArtID;
    _nButton = advance->iButtonID;
  }
}

void ActorSkillData::updateSkillCsv(int skill) {
  _skillCsv = ZQCsvSkillManager::Instance().getDataBySkillID(skill);
}

double ActorSkillData::getCDProgress() const {
  return _skillCsv && _skillCsv->iCD > 0 ? _fLeftCD / _skillCsv->iCD : 0;
}

// Normal attacks get none, as ActorSkill paces them all together. For others a row value of 10000
// with a reduction of 20 gives 8000 milliseconds, and getCDProgress, which divides by the full
// 10000, begins at 0.8.
void ActorSkillData::startCD() {
  _fLeftCD = !_skillCsv || _skillCsv->bNormalAttack
                 ? 0
                 : _skillCsv->iCD * (1 - _actor->getActorPassiveSkill().getReduceCD(_nButton) * 0.01);
}

void ActorSkillData::updateCD() {
  _fLeftCD = std::max(0.0, _fLeftCD - ZQGameClient::Instance().getDeltaTime() * 1000);
}

double ActorSkillData::getSkillTotalTime() const { return _skillCsv ? _skillCsv->iSkillTimeAll * 0.001 : 0; }

bool ActorSkillData::isSinging() const {
  return _nSingState == ESingState::Start || _nSingState == ESingState::Sing;
}

bool ActorSkillData::hasSingBar() const { return _skillCsv->bShowTimeLine && _actor->isMain(); }

// Only skills of type Target can lose it; the others go on with a null target.
bool ActorSkillData::hasLost(const ZQActor* target) const {
  return _skillCsv->iSkillType == ESkillType::Target && (!target || !target->canBeAttacked());
}

void ActorSkillData::cast(ZQActor* target, const std::optional<ZQVector2>& pos) {
  if (!_skillCsv) return;
  if (!isSingleMode()) {
    if (_actor->isMain()) request(target, pos);
    return;
  }

  const ZQCsvSkill& row = *_skillCsv;
  startCD();
  _actor->setMP(_actor->getMP() - ZQSkillManager::Instance().getCostMP(*_actor, row, _nButton));
  if (_nButton == SkillConstants::MaxButtonID) _actor->setRage(0);
  // Raised before this skill's own phase begins, so a cut it causes can't hit that phase. Skills
  // cast as a trigger or passive raise nothing here, which keeps them from setting off further
  // triggers through this event.
  if (!_bIsTriggerSkill && !_bIsPassiveSkill)
    ZQCutEventManager::Instance().onEvent(
        *_actor, row.bNormalAttack ? ECutEventType::NormalAttack : ECutEventType::SkillAttack);
  if (row.iAddBuffIDForMe > 0) _actor->addBuff(row.iAddBuffIDForMe, _nSkillLevel);

  if (row.iIntonateType > EIntonateType::None) {
    onSkillStart();
    startSinging(target, pos);
  } else {
    castAtOnce(target, pos);
  }

  // The statuses, bullets and grids go out at the cast itself, for a skill with a phase as well,
  // not when the phase ends.
  if (row.iSkillType == ESkillType::Target && target) stealStatuses(row, *target);
  ZQBulletManager& bullets = ZQBulletManager::Instance();
  for (const int bullet : row.listIBullets)
    if (bullet > 0) bullets.addBullet(bullet, _nSkillLevel, *_actor, nullptr, row, target, pos);
  if (row.iGridListID > 0)
    bullets.addGridList(row.iGridListID, _nSkillLevel, *_actor, nullptr, row, target, pos);
}

void ActorSkillData::request(const ZQActor* target, const std::optional<ZQVector2>& pos) {
  const ZQCsvSkill& row = *_skillCsv;
  const bool dash = row.iSkillTimeAll == 0 && row.iMeMoveType == EMeMoveType::Assault;
  _actor->getActorSkill().initForbidMask(row.iSkillID, dash ? kDashLock : getSkillTotalTime());

  ZQPlayerSkill& player = ZQPlayerSkill::Instance();
  switch (row.iSkillType) {
    case ESkillType::Target:
    case ESkillType::Collection:
    case ESkillType::Seekpos:
      if (target) player.reqDoSkill_TargetID(row.iSkillID, target->getID());
      break;
    case ESkillType::Range:
      // isAimed has made sure that pos is set. The target's id goes along only where namesTarget
      // asks for it; else it is 0.
      if (isAimed(row, target, pos))
        player.reqDoSkill_TargetPos(row.iSkillID, *pos, target && namesTarget(row) ? target->getID() : 0);
      break;
    case ESkillType::Marriage:
      player.reqDoSkill(row.iSkillID);
      break;
  }
}

void ActorSkillData::castAtOnce(ZQActor* target, const std::optional<ZQVector2>& pos) {
  const ZQCsvSkill& row = *_skillCsv;
  ZQSkillManager& rules = ZQSkillManager::Instance();
  if (row.iSkillType == ESkillType::Target)
    rules.pushSkillNormalEvent(*_actor, row, target);
  else if (row.iSkillType == ESkillType::Range && isAimed(row, target, pos))
    rules.pushSkillNormalEvent(*_actor, row, namesTarget(row) ? target : nullptr, pos);

  // The result comes first because the follow-up skills are told whether it killed. With no phase
  // in between, those for the start and for the end run one after the other.
  const bool kills = rules.processResult(*_actor, row, _nSkillLevel, target, pos).kills;
  for (const int time : {EFollowSkillTime::Start, EFollowSkillTime::End})
    rules.triggerFollowSkill(*_actor, row, _nSkillLevel, target, pos, time, kills);
  onSkillEnd();
}

void ActorSkillData::stealStatuses(const ZQCsvSkill& row, const ZQActor& target) {
  for (const auto& [status, chance] : ZQSkillManager::Instance().getRules(row).thefts) {
    // The chance is in percent: at 30 a fraction of 0.25 passes and 0.4 doesn't. The actor gets
    // the status at the target's level; nothing is removed from the target here.
    if (chance < randomFraction() * 100) continue;
    if (const ActorBuffData* buff = target.getActorBuff().getRunningBuff(status))
      _actor->addBuff(status, buff->buffCsv->iLv);
  }
}

void ActorSkillData::onSkillStart() { _nSingState = ESingState::Start; }

void ActorSkillData::startSinging(ZQActor* target, const std::optional<ZQVector2>& pos) {
  const ZQCsvSkill& row = *_skillCsv;
  ZQSkillManager& rules = ZQSkillManager::Instance();
  _curPos = _actor->getPos();
  if (row.iIntonateType == EIntonateType::Normal) {
    _fSkillTime = getSkillTotalTime();
    if (hasSingBar()) uising::Instance().show(&row);
  } else if (row.iIntonateType == EIntonateType::Assault) {
    // A wall may cut the dash short: the way counts, not the time that was planned.
    const auto end = rules.processMeMove(*_actor, row, target, pos).end;
    // 6 units at a speed of 12 take 0.5 seconds. Without an end the time is 0 and the next update
    // ends the phase.
    _fSkillTime = end ? (*end - _curPos).length() / row.fMeMoveSpeed : 0;
  }
  _triggerTime = _updateTime = playTime();
  _intonateTargetID = target ? target->getID() : 0;
  _intonateTargetPos = pos;

  if (row.iSkillType == ESkillType::Target && target)
    rules.pushSkillSingingStartEvent(*_actor, row, target->getID(), target->getPos());
  else if (row.iSkillType == ESkillType::Range && pos)
    rules.pushSkillSingingStartEvent(*_actor, row, 0, *pos);
  // Song and mask must stand before the follow-up skills run, so that a cut from them finds both
  // and removes them.
  _actor->getActorSkill().beginSkillSing(row);
  _actor->getActorSkill().initForbidMask(row.iSkillID);
  rules.triggerFollowSkill(*_actor, row, _nSkillLevel, target, pos, EFollowSkillTime::Start);
  // What followed may have cut it already.
  if (_nSingState == ESingState::Start) _nSingState = ESingState::Sing;
}

void ActorSkillData::update() {
  if (_fLeftCD > 0) updateCD();
  if (_nSingState != ESingState::Sing || !isSingleMode()) return;
  if (_skillCsv->iIntonateType == EIntonateType::Remote)
    updateRemote();
  else
    updateSinging();
}

void ActorSkillData::updateSinging() {
  const ZQCsvSkill& row = *_skillCsv;
  // An interval of 500 casts about every half second, at most once an update, because the count
  // starts again from now.
  if (row.iCastIntervalTime > 0 && playTime() - _triggerTime > row.iCastIntervalTime * 0.001) {
    _triggerTime = playTime();
    const ZQActor* target = findActor(_intonateTargetID);
    // A copy, since a follow-up that casts this skill anew overwrites the member.
    const std::optional<ZQVector2> pos = _intonateTargetPos;
    if (hasLost(target) || !ZQSkillManager::Instance().triggerFollowSkill(*_actor, row, _nSkillLevel, target,
                                                                          pos, EFollowSkillTime::Interval))
      cutSinging();
    if (!isSinging()) return;
  }
  _fSkillTime -= playTime() - _updateTime;
  _updateTime = playTime();
  if (_fSkillTime <= 0) endSinging(/*mayTurn=*/true);
}

void ActorSkillData::updateRemote() {
  if (const ZQActor* target = findActor(_intonateTargetID)) {
    ZQVector2 way = target->getCachedPos() - _curPos;
    const double distance = way.normalize();
    // At a speed of 10 and 0.05 seconds the step is 0.5: a missile 3 away flies on, one 0.4 away
    // has arrived. A target that is gone ends the flight at once.
    const double step = _skillCsv->iBulletFlySpeed * (playTime() - _updateTime);
    if (distance > 0 && distance > step) {
      _updateTime = playTime();
      _curPos = _curPos + way * step;
      return;
    }
  }
  endSinging(/*mayTurn=*/false);
}

void ActorSkillData::endSinging(bool mayTurn) {
  const ZQCsvSkill& row = *_skillCsv;
  ZQSkillManager& rules = ZQSkillManager::Instance();
  // From here on a counter-attack has nothing left to cut.
  _nSingState = ESingState::End;
  _actor->getActorSkill().clearForbidMask(row.iSkillID);
  rules.pushSkillSingingEndEvent(*_actor, row);

  ZQActor* target = findActor(_intonateTargetID);
  const std::optional<ZQVector2> pos = _intonateTargetPos;
  const auto [first, kills] = rules.processResult(*_actor, row, _nSkillLevel, target, pos);
  // Asked after the result, so a target that can't be attacked any more by then gets no follow-up.
  if (!hasLost(target))
    rules.triggerFollowSkill(*_actor, row, _nSkillLevel, target, pos, EFollowSkillTime::End, kills);
  // Only after a timed phase, and for an area around the actor itself, does it turn towards the
  // one that processResult gave as first. Equal positions give no direction and are left out.
  if (mayTurn && first && row.bTurnFace && row.iSkillType == ESkillType::Range &&
      row.iCenterPosChoseType == ECenterPosChoseType::Self && first->getCachedPos() != _actor->getCachedPos())
    _actor->setDirVec(first->getCachedPos() - _actor->getCachedPos());
  // A skill that follows itself has begun anew.
  if (!isSinging()) onSkillEnd();
}

void ActorSkillData::onSkillEnd() {
  const ZQCsvSkill& row = *_skillCsv;
  _nSingState = ESingState::End;
  if (hasSingBar() && uising::Instance().IsShow()) uising::Instance().finish(row.iSkillID);
  if (auto* ai = _actor->getActorAI()) ai->onSkillResult();
  ActorSkill& skills = _actor->getActorSkill();
  skills.endSkillSing(row);
  // The end action holds the actor for the length of its animation, with a mask that replaces any
  // the skill still has.
  if (!row.strEndAction.empty())
    if (const double seconds = _actor->getAnimationLength(row.strEndAction); seconds > 0)
      skills.initForbidMask(row.iSkillID, seconds);
  // Comes last, because it may point _skillCsv at the next attack of the chain while row still
  // means the one that ended.
  if (row.iIntonateType != EIntonateType::None) ZQSkillManager::Instance().updateCurNormalSkill(*_actor, row);
}

void ActorSkillData::checkCutEvent(int event) {
  if (_skillCsv && std::ranges::count(_skillCsv->listIStopSkillType, event) > 0) cutSinging();
}

bool ActorSkillData::cutSinging() {
  // Time and mask are cleared even without a phase: ActorSkill drops a trigger entry once its time
  // is 0, and online request sets a mask though no phase runs here.
  _fSkillTime = 0;
  if (!_skillCsv) return false;
  const ZQCsvSkill& row = *_skillCsv;
  _actor->getActorSkill().clearForbidMask(row.iSkillID);
  if (!isSinging()) return false;
  // Set before the calls below, so a cut that the event brings about finds no phase and stops at
  // the check above.
  _nSingState = ESingState::Cut;
  ZQSkillManager::Instance().pushSkillSingingCutEvent(*_actor, row);
  _actor->getActorSkill().endSkillSing(row);
  if (!_bIsTriggerSkill) ZQCutEventManager::Instance().onEvent(*_actor, ECutEventType::IntonateSkillCut);
  if (hasSingBar() && uising::Instance().IsShow()) uising::Instance().interrupt(row.iSkillID);
  return true;
}

}  // namespace zq

// Skills, hits, death, and who stands on whose side.
#include "actor/ZQActor.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQAvatar.h"
#include "actor/ZQCsvMonsterHatred.h"
#include "actor/uiactorhead.h"
#include "actor/uiactornumber.h"
#include "ai/ZQMonsterAI.h"
#include "ai/ZQThreatList.h"
#include "chat/uichatbubble.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "ectype/ZQBattleStatistic.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "equip/ZQCsvStarset.h"
#include "league/ZQFaction.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQBuffManager.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQCutEventManager.h"
#include "skill/ZQSkillManager.h"
#include "team/ZQTeam.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Carries a hit from its HP change to the host object behind an actor, and decides who is a friend
// or a teammate. modifyHP() gathers what shields let through in _iModifyHP and feeds aggro and
// statistics. hurt() then turns that sum and _dicFlags into one host event, applies MP and rage,
// and tells whether the hit is deadly without lowering the HP itself. takeHit() and giveBackHit()
// move a gathered hit out and merge it back. die() runs its effects once, until relive() clears
// _bDead. Other methods pass calls on to the buffs, the skills or the host object.
bool fightsForPlayers(const ZQActor& actor) {
  return actor.isMain() || actor.isPlayer() || actor.isPartner();
}

// Aggro for each point of damage or healing, by the profession of who causes it.
double aggroRatio(const ZQActor& caster, int ZQCsvMonsterHatred::*column) {
  // A profession without a row counts as ratio 1, so each point of damage or healing is then worth
  // one point of aggro.
  const auto* row = ZQCsvMonsterHatredManager::Instance().getDataByProfessional(caster.getProfession());
  return row ? row->*column : 1;
}

// The scales of some formulas reach beyond any HP. Two of these still add up within an int.
int boundedChange(double change) {
  constexpr double kMost = 1e9;
  // NaN has to be caught before the clamp, which would let it through, and casting it to int is
  // undefined.
  return std::isnan(change) ? 0 : static_cast<int>(std::clamp(change, -kMost, kMost));
}

bool sameOwner(const ZQActor& a, const ZQActor& b) {
  // Owner 0 means no owner. Without this line two ownerless actors would match on 0 == 0 and count
  // as each other's own.
  if (a.getOwnerID() == 0 && b.getOwnerID() == 0) return false;
  // Three ways to belong together: b owns a, a owns b, or both have the same owner. A pet with
  // owner 7 matches player 7, and also a monster with owner 7.
  return a.getOwnerID() == b.getID() || b.getOwnerID() == a.getID() || a.getOwnerID() == b.getOwnerID();
}

// Nothing is over the dead ones of these kinds.
bool losesHead(const ZQActor& actor) { return !actor.isMain() && !actor.isPlayer() && !actor.isPet(); }

}  // namespace

bool ZQActor::isExistEffect(int statusEffect) const { return _actorBuff->isExistEffect(statusEffect); }
bool ZQActor::isExistBuff(int status) const { return _actorBuff->hasBuff(status); }
int ZQActor::getBuffStackCount(int status) const { return _actorBuff->getStackCount(status); }
void ZQActor::addBuff(int status, int level) {
  // This actor fills both actor places of the call, so a buff added this way has no other source
  // than its bearer.
  ZQBuffManager::Instance().addBuff(*this, status, level, *this);
}
void ZQActor::cutBuff(int status) { _actorBuff->cutBuff(status); }
void ZQActor::cutSkill(int skill) { _actorSkill->cutSkill(skill); }
void ZQActor::clearSkillCD(std::optional<int> skill) { _actorSkill->resetCD(skill); }
int ZQActor::getPassiveSkillLevel(int passiveSkill) const {
  return _actorPassiveSkill->getPassiveSkillLevel(passiveSkill);
}

void ZQActor::pushSkillNormalEvent(const HostSkillEvent& event) {
  // The refresh for this skill comes before the host gets the event. The singing, hurt and dead
  // pushes keep the same order.
  ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Skill, event.skill);
  _csClass->PushSkillNormalEvent(event);
}

void ZQActor::pushSkillSingingStartEvent(const HostSkillEvent& event) {
  ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Skill, event.skill, true);
  // A collecting time for the target wins. Without one the skill's own total time is used, turned
  // from milliseconds into seconds: 2500 becomes 2.5.
  double seconds = ZQActorManager::Instance().getCollectDuration(event.target);
  if (seconds <= 0)
    if (const auto* row = ZQCsvSkillManager::Instance().getDataBySkillID(event.skill))
      seconds = row->iSkillTimeAll * 0.001;
  _csClass->PushSkillSingingStartEvent(event, seconds);
}

void ZQActor::pushSkillSingingCutEvent(int skill, int type) {
  ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Skill, skill, true);
  _csClass->PushSkillSingingCutEvent(skill, type);
}

void ZQActor::pushSkillSingingEndEvent(int skill, int type) {
  ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Skill, skill, true);
  _csClass->PushSkillSingingEndEvent(skill, type);
}

// The event is taken by value because the fly text may be removed below, which must not reach the
// caller's copy.
void ZQActor::pushHurtEvent(HostHurtEvent event, bool showAll) {
  if (event.skill > 0) ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Hurt, event.skill);
  // Auto combat notes the caster as an attacker just when the player is the main target and the
  // hit is neither a heal nor a miss.
  const std::int64_t main = ZQActorMain::Instance().getID();
  if (event.mainTarget != 0 && event.mainTarget == main && event.showFlag != EShowFlagType::HealHP &&
      event.showFlag != EShowFlagType::HealMP && event.showFlag != EShowFlagType::Miss)
    ZQAutoCombat::Instance().addAttackerID(event.caster);

  if (!showAll && !ZQSceneManager::Instance().canShowAllHurt()) {
    const ZQActor* caster = findActor(event.caster);
    // A number concerns the player if the player is hit or is the caster, if the victim is the
    // player's own pet or monster, or if the caster belongs to the player. Otherwise only the fly
    // text goes; the hit itself still reaches the host.
    const bool mine = isMain() || event.caster == main || ((isPet() || isMonster()) && _nOwnerID == main) ||
                      (caster && caster->getOwnerID() == main);
    if (!mine) event.flyText = EFlytextType::None;
  }
  if (isMonster()) setFightingStatus(true);
  // The index goes to the host with the event and moves on by one for each hurt, except in single
  // mode, where it stays as it is.
  if (!isSingleMode()) ++_nCurHPIndex;
  _csClass->PushHurtEvent(event, _nCurHPIndex);
}

bool ZQActor::pushDeadEvent(std::optional<std::int64_t> caster, std::optional<int> skill) {
  // Both caster and skill are needed to name a cause. If either is missing, the host gets zeros
  // and no skill is refreshed.
  if (!caster || !skill) return _csClass->PushDeadEvent(0, 0, "");
  ZQSkillManager::Instance().refreshCSSkillCsv(*this, EEventType::Dead, *skill);
  return _csClass->PushDeadEvent(*caster, *skill, "");
}

void ZQActor::clearShowFlag(int flag) {
  // Clears the flag only if it is still the one named, so a different flag set since then
  // survives.
  if (_dicFlags == flag) _dicFlags = EShowFlagType::None;
}

void ZQActor::clearFormulaSkillFlags() {
  _dicFlags = EShowFlagType::None;
  _iModifyHP = 0;
  _iModifyMP = _iModifyRage = 0;
}

ZQActor::PendingHit ZQActor::takeHit() {
  // The hit is copied before the clearing, so the caller holds the only record of it and the actor
  // starts again from zero.
  const PendingHit hit{_dicFlags, _iModifyHP, _iModifyMP, _iModifyRage};
  clearFormulaSkillFlags();
  return hit;
}

void ZQActor::giveBackHit(const PendingHit& hit) {
  // A flag that is given back replaces the present one, but None doesn't wipe out what a newer hit
  // has set.
  if (hit.flag != EShowFlagType::None) _dicFlags = hit.flag;
  // Added as doubles, so the sum can't overflow before it is bounded. With -50 gathered since,
  // giving back -200 leaves -250.
  _iModifyHP = boundedChange(static_cast<double>(_iModifyHP) + hit.hp);
  _iModifyMP += hit.mp;
  _iModifyRage += hit.rage;
}

void ZQActor::modifyHP(double exact) {
  // Damage is negative and healing positive from here on.
  const int change = boundedChange(roundHalfUp(exact));
  // Shields take their part of the damage; aggro and statistics count all of it.
  const int through = _actorBuff->absorbDamage(change);
  // Changes add up until hurt() or takeHit() collects them. If shields leave 100 of 150 damage,
  // -100 is added here while aggro and statistics below still count 150.
  _iModifyHP = boundedChange(_iModifyHP + through);
  // Tests the change before shields, so a hit that is absorbed whole still raises the Hurt event.
  if (change < 0) ZQCutEventManager::Instance().onEvent(*this, ECutEventType::Hurt);

  // A running skill names the caster first, a buff second. With neither, the HP change stands but
  // nobody gets aggro or statistics for it.
  ZQActor* caster = ZQSkillManager::Instance().getResultCaster();
  if (!caster) caster = ZQBuffManager::Instance().getResultCaster();
  if (!caster) return;

  // Damage to a monster makes it turn on the caster. Pets count here, though not for the healing
  // below. A change of -150 at ratio 2 adds 300.
  if (change < 0 && isMonster() && (fightsForPlayers(*caster) || caster->isPet())) {
    if (ZQMonsterAI* ai = getActorAI())
      ai->addAggro(*caster, -change * aggroRatio(*caster, &ZQCsvMonsterHatred::iDamageRatio));
  }
  // Healing angers the monsters on the healed one's threat list, not the healed one. Each of them
  // gets the full amount: 300 healed at ratio 2 without a taunt is 600 for every one that is found
  // and has an AI.
  if (change > 0 && fightsForPlayers(*this) && fightsForPlayers(*caster) && getThreatList()) {
    const auto* skill = ZQSkillManager::Instance().getResultSkillCsv();
    // A missing skill or a ratio of 0 or less counts as 1, so the healing still causes aggro.
    const double taunt = skill && skill->fTauntRatio > 0 ? skill->fTauntRatio : 1;
    const double aggro = change * aggroRatio(*caster, &ZQCsvMonsterHatred::iHealRatio) * taunt;
    // A copy: what wakes a monster may change the list.
    for (const std::int64_t id : Scratch<std::int64_t>(getThreatList()->getData()))
      if (ZQActor* monster = findActor(id); monster && monster->getActorAI())
        monster->getActorAI()->addAggro(*caster, aggro);
  }

  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  // The dungeon's own counters and the battle statistics below are kept only in single dungeons.
  if (!dungeon.isSingle()) return;
  const int size = std::abs(change);
  if (change < 0 && caster->isMain()) dungeon.addStat(EEctypeConstants::STAT_PLAYER_INFLICT, size);
  if (isMain() && caster->isMonster()) dungeon.addStat(EEctypeConstants::STAT_PLAYER_SUFFER, size);
  ZQBattleStatistic& statistic = ZQBattleStatistic::Instance();
  if (change < 0) {
    statistic.addStat(caster->getID(), EBattleStatType::eDamage, size);
    statistic.addStat(_nID, EBattleStatType::eHurt, size);
  } else if (change > 0) {
    // What a monument heals is its owner's doing.
    const bool monument =
        caster->isMonster() &&
        static_cast<const ZQActorMonster*>(caster)->getMonsterType() == EMonsterType::PriestMonument;
    statistic.addStat(monument ? caster->getOwnerID() : caster->getID(), EBattleStatType::eCure, size);
  }
}

bool ZQActor::hurt(bool sideTarget, double delay) {
  const auto* skill = ZQSkillManager::Instance().getResultSkillCsv();
  const ZQActor* target = ZQSkillManager::Instance().getResultTarget();
  const ZQActor* caster = ZQSkillManager::Instance().getResultCaster();
  if (!caster) caster = ZQBuffManager::Instance().getResultCaster();
  // The caster is remembered by id, with 0 for none, so nothing here depends on how long that
  // actor lives.
  _nCasterID = caster ? caster->getID() : 0;

  const auto bySource = [&](int role, int partner, int pet, int others) {
    if (!caster) return others;
    // A monster owned by the player counts as the player's own hit. Without a caster the number
    // looks like one from others.
    if (caster->isMain() || (caster->isMonster() && caster->getOwnerID() == ZQActorMain::Instance().getID()))
      return role;
    return caster->isPartner() ? partner : caster->isPet() ? pet : others;
  };
  // Built before the switch, which empties _dicFlags; the event keeps the flag and the gathered HP
  // change.
  HostHurtEvent event{_nCasterID, skill ? skill->iSkillID : 0, target ? target->getID() : 0, _iModifyHP,
                      _dicFlags};
  // isMonster() must come first, since the cast holds only for monsters. A monster without a table
  // row gives false.
  event.monsterFlag = isMonster() && static_cast<const ZQActorMonster*>(this)->getDataCsv() &&
                      static_cast<const ZQActorMonster*>(this)->getDataCsv()->bCanBeHit;
  event.sideTarget = sideTarget;
  event.delay = delay;
  event.passThrough = true;
  switch (std::exchange(_dicFlags, EShowFlagType::None)) {
    case EShowFlagType::None:
    // No hurt event is sent for these two, but the MP and rage gathered are still applied below.
    case EShowFlagType::HealMP:
      event.showFlag = EShowFlagType::None;
      break;
    case EShowFlagType::NormalHurt:
      event.flyText = bySource(EFlytextType::NormalHurtFromRole, EFlytextType::NormalHurtFromPartner,
                               EFlytextType::NormalHurtFromPet, EFlytextType::NormalHurtFromOthers);
      break;
    case EShowFlagType::CriticalHurt:
      event.flyText = bySource(EFlytextType::CriticalHurtFromRole, EFlytextType::CriticalHurtFromPartner,
                               EFlytextType::CriticalHurtFromPet, EFlytextType::CriticalHurtFromOthers);
      break;
    case EShowFlagType::Miss:
      event.flyText = EFlytextType::Miss;
      // A miss shows at once and carries no HP change, whatever was gathered.
      event.changeHP = 0;
      event.delay = 0;
      event.passThrough = false;
      break;
    case EShowFlagType::HealHP:
      event.flyText = EFlytextType::HealHP;
      break;
    default:
      event.flyText = EFlytextType::NormalHurtFromOthers;
      break;
  }
  if (event.showFlag != EShowFlagType::None) pushHurtEvent(event);

  // A formula may take the whole MP once for each target.
  setMP(std::max(_iMP + _iModifyMP, 0.0));
  setRage(_iRage + _iModifyRage);
  // Must be worked out before the clearing. With 80 HP left, a change of -80 kills and -79
  // doesn't. Acting on the answer is left to the caller.
  const bool kills = _iHP <= -_iModifyHP;
  clearFormulaSkillFlags();
  return kills;
}

void ZQActor::die(std::optional<std::int64_t> caster, std::optional<int> skill) {
  _iHP = 0;
  // A second call ends here, so the effects of a death run once. The flag is set before
  // dieEvent(), and what that calls already finds the actor dead.
  if (std::exchange(_bDead, true)) return;
  dieEvent(caster, skill);
  ZQCutEventManager::Instance().onEvent(*this, ECutEventType::Dead);
  if (!isMain()) return;
  ZQActorMain::Instance().cutPathFind();
  const auto* map = ZQSceneManager::Instance().getWorldMap();
  // Auto combat goes on after the player's death unless the map asks for it to stop.
  if (map && map->bStopAutoCombatOnDead && ZQAutoCombat::Instance().isRunning())
    ZQAutoCombat::Instance().stop();
}

bool ZQActor::dieEvent(std::optional<std::int64_t> caster, std::optional<int> skill) {
  if (isSingleMode())
    _actorBuff->removeAllBuffs();
  else
    _actorBuff->removeBuffsOnDead();
  ZQActorMain& main = ZQActorMain::Instance();
  if (_nID != 0 && main.getSelectActorID() == _nID) main.clearSelectActorID();
  // If the host turns the event down, the head stays and the caller gets false; buffs and
  // selection are cleared by then.
  if (!pushDeadEvent(caster, skill)) return false;
  if (losesHead(*this)) uiactorhead::Instance().removeActor(_nID);
  return true;
}

void ZQActor::relive() {
  // Lets die() take effect again. The HP isn't restored here, so the caller has to set it.
  _bDead = false;
  _avatar->endDisguise();
  pushReliveEvent();
  if (losesHead(*this)) uiactorhead::Instance().addActor(_nID);
}

void ZQActor::setFightingStatus(bool fighting) {
  _bFightingStatus = fighting;
  _csClass->SetIsFighting(fighting);
}

bool ZQActor::isFriend(const ZQActor* other) const {
  if (!other) return false;
  // These hold before any battle rule: an NPC is everyone's friend, and so are an owner and what
  // it owns.
  if (other == this || isNpc() || other->isNpc() || sameOwner(*this, *other)) return true;
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  // In a PvP battle only the two PvP factions are compared; the map's faction type isn't asked.
  if (scene.isPvpBattle()) return _nPvpFaction == other->_nPvpFaction;
  const int campType = scene.getFactionType();
  // With faction type 0 nobody beyond the cases above is a friend.
  return campType != 0 && ZQFaction::Instance().isFriend(campType, this, other);
}

bool ZQActor::isTeammate(const ZQActor* other) const {
  // An actor isn't its own teammate, though isFriend() counts it as its own friend.
  if (!other || other == this) return false;
  if (sameOwner(*this, *other)) return true;
  const auto inTeam = [](const ZQActor& actor) {
    ZQTeam& team = ZQTeam::Instance();
    // A pet or a monster is in the team through its owner's id. Owner 0 is left out, so an
    // ownerless actor counts by its own id alone.
    return team.isPlayerInTeam(actor._nID) || (actor._nOwnerID != 0 && team.isPlayerInTeam(actor._nOwnerID));
  };
  return inTeam(*this) && inTeam(*other);
}

void ZQActor::addFightTip(int flyText) {
  if (isMain()) uiactornumber::Instance().addPopupNumber(flyText, "", _nID);
}

void ZQActor::addChatBubble(const std::string& text, std::optional<double> seconds, bool pet) {
  if (!text.empty()) uichatbubble::Instance().addBubble(_nID, text, seconds, pet);
}

void ZQActor::setHugged(std::int64_t actor) {
  _nHuggedActorID = actor;
  _csClass->CS_SetHugged(actor);
}

void ZQActor::setHugging(std::int64_t actor) {
  _nHuggingActorID = actor;
  _csClass->CS_SetHugging(actor);
}

void ZQActor::stopHug() {
  // Ends both roles of this actor only; its counterpart needs a call of its own.
  _nHuggedActorID = _nHuggingActorID = 0;
  _csClass->CS_StopHug();
}

void ZQActor::playStarMasterEffect(double delay) {
  const auto* row = ZQCsvStarsetManager::Instance().getDataByLevel(_iStarMaster);
  // Without a row for this level nothing plays and the start time stays as it was.
  if (!row) return;
  playEffect(row->iEffect, _nID);
  setStarEffectStartTime(delay);
}

void ZQActor::setStarEffectStartTime(double delay) { _fStarEffectStartTime = playTime() + delay; }

void ZQActor::joinStarEffect(double began) {
  const double period = ZQConfig::Instance().fStarEffectCDTime;
  // Also turns away NaN, and keeps the fmod below from dividing by zero.
  if (!(period > 0)) return;
  // The time is another client's word, and may lie ahead.
  const double phase = std::fmod(serverTime() - began, period);
  // Waits for the next beat of the rhythm others already see. With a period of 10, a start 23
  // seconds ago gives phase 3 and a wait of 7; a start 3 seconds ahead gives -3 and a wait of 3.
  setStarEffectStartTime(phase < 0 ? -phase : period - phase);
}

void ZQActor::updateStarEffect() {
  // A start time of 0 means none is set. Playing sets the next start one period on, so the effect
  // repeats for as long as this is called.
  if (_iStarMaster != 0 && _fStarEffectStartTime != 0 && playTime() >= _fStarEffectStartTime)
    playStarMasterEffect(ZQConfig::Instance().fStarEffectCDTime);
}

int ZQActor::playEffect(int effect, std::int64_t target, double scale) {
  // A scale of 0 or less, or NaN, falls back to 1.
  return _csClass->PlayEffect(effect, target, scale > 0 ? scale : 1);
}

void ZQActor::playAnimation(const std::string& name, int priority, int wrapMode) {
  _csClass->PlayAnimation(name, priority, wrapMode);
}

}  // namespace zq

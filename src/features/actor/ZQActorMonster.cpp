/*
 * Carries a monster through one life in an object that is used again: setCsvID finds its table
 * row, refreshProperty applies it, initAI starts the thinking and update runs it. The row has to
 * be there first, since refreshProperty gives up without it. In single mode name, level and
 * attributes come from the tables as well, and refreshLevel and the strengthening then alter them.
 * The host object gets its parameters through presentToHost, at refreshProperty and again when
 * refreshCSClass runs. Death goes from dieEvent to the dungeon's conditions, the drop, a possible
 * successor and the task area, working from values copied beforehand.
 */
#include "actor/ZQActorMonster.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPlayer.h"
#include "actor/ZQAvatar.h"
#include "actor/ZQCsvMonsterLevel.h"
#include "actor/ZQCsvMonsterLevelRate.h"
#include "actor/ZQCsvMonsterStrengthen.h"
#include "actor/ZQCsvMonsterStrengthenType.h"
#include "common/Log.h"
#include "core/Random.h"
#include "core/ZQCommand.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeChapter.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "network/protocol.enums.h"
#include "protocol/item_define.h"
#include "skill/ActorBuff.h"
#include "skill/ActorSkill.h"
#include "task/uitaskarea.h"
#include "team/ZQTeam.h"
#include "world/ZQDropManager.h"

namespace zq {
namespace {
constexpr int kDropTestMonster = 10;  // offline, its death runs the debug command "drop"
}

ZQActorMonster::ZQActorMonster() : _actorAI(std::make_unique<ZQMonsterAI>(*this)) {}

void ZQActorMonster::reset() {
  ZQActor::reset();
  setLevel(0);
  // Puts the whole MonsterLife part back to its initial values, so a field added there needs no
  // line here. A field added to ZQActorMonster itself would have to be reset by hand, as the AI is
  // below.
  static_cast<MonsterLife&>(*this) = {};
  _actorAI->reset();
}

void ZQActorMonster::setCsvID(int id) {
  ZQActor::setCsvID(id);
  _dataCsv = ZQCsvMonsterManager::Instance().getDataByMonsterID(id);
}

void ZQActorMonster::setMonsterType(int type) {
  _eMonsterType = type;
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::MonsterTypeUpdate, *this);
}

// Safe to repeat for the look, but it also restarts the life time that update measures, and in
// single mode it writes the table's attributes over whatever levels or strengthening had made of
// them.
void ZQActorMonster::refreshProperty(bool force) {
  if (!_dataCsv) return print(formatText("not find monster id %d", getCsvID()));
  const bool single = isSingleMode();
  _fBornTime = playTime();
  // Has to come before presentToHost, which sends the type and asks canBeSelected, and that
  // depends on the type too.
  setMonsterType(_dataCsv->iMonsterType);
  setScale(_dataCsv->fBodyScale);
  if (_dataCsv->bHasDirection) setDir(_dataCsv->iDirection);
  // An avatar setting wins over the model file; the file is used just for rows whose avatar id is
  // 0.
  if (_dataCsv->iAvatarID != 0)
    getAvatar().changeByAvatarSetting(_dataCsv->iAvatarID, force);
  else
    setModelFile(_dataCsv->strModel, force);
  if (single) {
    setFactionID(_dataCsv->iFactionID);
    setName(_dataCsv->strName);
    setLevel(_dataCsv->iMonsterLevel);
    initAttrs();
    // Comes after the avatar or model above, since the copied look is meant to replace it.
    refreshReplication();
  }
  // Online only those whose birth the server has announced.
  _bNeedBorn = (single || _bNeedBorn) && _dataCsv->bIsBornAnimation;
  // Passes the birth flag without lowering it. refreshCSClass lowers it, so a model that arrives
  // later can still show the birth.
  presentToHost(_bNeedBorn);
  // From here on, the link to the summoner, which is made outside single mode for rows that name
  // one.
  if (single || _dataCsv->iSummonID <= 0) return;
  const ZQActorMonster* summoner = ZQActorManager::Instance().findMonsterByCsvID(_dataCsv->iSummonID);
  // The search goes by table id, so a row that names its own id could find this very monster,
  // which must not become its own owner.
  if (!summoner || summoner == this) return;
  // setDirVec doesn't ask canTurn as setDir does, so it is asked here.
  if (canTurn()) setDirVec(summoner->getDir());
  setOwnerID(summoner->getID());
}

// Reads the row without a check: a caller must have made sure that _dataCsv isn't null, as
// refreshProperty and refreshCSClass do.
void ZQActorMonster::presentToHost(bool born) {
  HostMonsterParams params;
  params.type = _eMonsterType;
  params.needBorn = born;
  params.bornAnim = _dataCsv->strBornAnimation.empty() ? "born" : _dataCsv->strBornAnimation;
  params.bornEffect = _dataCsv->iBornEffect;
  params.shadow = _dataCsv->bIsShadowShow;
  params.selectionEffect = _dataCsv->bIsSelectionEffectShow;
  params.nameAdjust = _dataCsv->iNameAdjust;
  // Worked out from type, exclusive owner and team as they are now, so these must be set before
  // this call to count in it.
  params.selectable = canBeSelected();
  params.deathDelay = _dataCsv->bDeathDelay;
  params.hitColor = _dataCsv->bIsHitColorOn;
  params.idleAnim = _dataCsv->strIdleAnim;
  params.canTurn = _dataCsv->bCanTurnAround;
  params.effectModify = _dataCsv->fEffectModify;
  params.canBeHit = _dataCsv->bCanBeHit;
  params.hitAction = _dataCsv->bIsHitActionOn;
  params.bornSound = _dataCsv->strBornSound;
  params.deathSound = _dataCsv->strDeathSound;
  params.popupAdjust = _dataCsv->fPopupAdjust;
  params.checkFight = _dataCsv->bCheckFight;
  getCSClass().RefreshActorMonsterParams(params);
}

void ZQActorMonster::refreshCSClass(bool full) {
  // The base class goes first; the monster's parameters and tint are then put on top of what it
  // has refreshed.
  ZQActor::refreshCSClass(full);
  // Who was born without a model is born again when it gets one, but only once.
  const bool born = std::exchange(_bNeedBorn, false) && full;
  if (!_dataCsv) return;
  presentToHost(born);
  // The tint was given to the host by setStrengthenType; it is kept in _tint so that it can be
  // given again on a full refresh.
  if (full && !_tint.empty()) setSpecialEffect(_tint);
}

void ZQActorMonster::initAttrs() {
  if (!_dataCsv) return;
  // MoveSpeed receives the fighting speed, although the host is told the peaceful one at the end:
  // syncMoveSpeed leaves the attribute alone. Attributes for which the row has no value are
  // written as 0 rather than left as they were.
  const std::pair<int, double> values[] = {{ECharAttr::CharAttr_MaxHP, _dataCsv->iMaxHP},
                                           {ECharAttr::CharAttr_MaxMP, 0},
                                           {ECharAttr::CharAttr_HPRecover, 0},
                                           {ECharAttr::CharAttr_MPRecover, 0},
                                           {ECharAttr::CharAttr_AttackSpeed, _dataCsv->iAtkSpeed},
                                           {ECharAttr::CharAttr_MoveSpeed, _dataCsv->fFightSpeed},
                                           {ECharAttr::CharAttr_Hit, _dataCsv->iHit},
                                           {ECharAttr::CharAttr_Dodge, _dataCsv->iDodge},
                                           {ECharAttr::CharAttr_Crit, _dataCsv->iCritical},
                                           {ECharAttr::CharAttr_CritResistance, 0},
                                           {ECharAttr::CharAttr_PhysicalAttack, _dataCsv->iPhyAtk},
                                           {ECharAttr::CharAttr_MagicAttack, _dataCsv->iMagicAtk},
                                           {ECharAttr::CharAttr_PhysicalDefence, _dataCsv->iPhyDef},
                                           {ECharAttr::CharAttr_MagicDefence, _dataCsv->iMagicDef},
                                           {ECharAttr::CharAttr_PhysicalPenetrate, 0},
                                           {ECharAttr::CharAttr_MagicPenetrate, 0},
                                           {ECharAttr::CharAttr_PhysicalResistance, 0},
                                           {ECharAttr::CharAttr_MagicResistance, 0},
                                           {ECharAttr::CharAttr_SilenceResistance, _dataCsv->iResistSilent},
                                           {ECharAttr::CharAttr_DizzyResistance, _dataCsv->iResistStun},
                                           {ECharAttr::CharAttr_FrozenResistance, _dataCsv->iResistFrozen},
                                           {ECharAttr::CharAttr_KnockdownResistance, _dataCsv->iResistSleep}};
  for (const auto& [attribute, value] : values) setAttr(attribute, value);
  // It strolls until its AI finds somebody to fight.
  syncMoveSpeed(_dataCsv->fPeaceSpeed);
}

void ZQActorMonster::refreshLevel() {
  if (getLevel() <= 0 || _nRateID <= 0) return;
  const auto* base = ZQCsvMonsterLevelManager::Instance().getDataByLevel(getLevel());
  const auto* rate = ZQCsvMonsterLevelRateManager::Instance().getDataByID(_nRateID);
  if (!base || !rate) return;
  setAttr(ECharAttr::CharAttr_MaxHP, base->iHP * rate->fHP);
  setAttr(ECharAttr::CharAttr_Hit, base->iHitrate * rate->fHitrate);
  setAttr(ECharAttr::CharAttr_Dodge, base->iDodgerate * rate->fDodgerate);
  setAttr(ECharAttr::CharAttr_Crit, base->iCriticalrate * rate->fCriticalrate);
  setAttr(ECharAttr::CharAttr_PhysicalAttack, base->iPhysicalattack * rate->fPhysicalattack);
  setAttr(ECharAttr::CharAttr_MagicAttack, base->iMagicattack * rate->fMagicattack);
  setAttr(ECharAttr::CharAttr_PhysicalDefence, base->iPhysicaldefence * rate->fPhysicaldefence);
  setAttr(ECharAttr::CharAttr_MagicDefence, base->iMagicdefence * rate->fMagicdefence);
  // After the new maximum, so that the monster starts with full health.
  setHP(getHPMax());
}

void ZQActorMonster::refreshStrengthen() {
  // The rate is a percentage: at 30, the draws 1 to 30 strengthen the monster and 31 to 100 leave
  // it plain.
  if (_dataCsv && randomInt(1, 100) <= _dataCsv->iStrengthenRate) setStrengthen(_dataCsv->iStrengthenID);
}

// Picks a row by adding up probabilities until the sum reaches the draw. With rows of 50 and 30, a
// draw of 65 passes the first (50) and takes the second (80), while a draw of 90 takes none and
// leaves type 0.
void ZQActorMonster::setStrengthen(int group) {
  const int draw = randomInt(1, 100);
  int sum = 0, type = 0;
  for (const auto* row : ZQCsvMonsterStrengthenManager::Instance().getDataListByStrengthenID(group))
    if (draw <= (sum += row->iProbability)) {
      type = row->iStrengthenType;
      break;
    }
  setStrengthenType(type);
}

void ZQActorMonster::setStrengthenType(int type) {
  // Stored before the row is looked up, so getStrengthenType also reports a type that has no row
  // and changes nothing else.
  _strengthenType = type;
  const auto* row = ZQCsvMonsterStrengthenTypeManager::Instance().getDataByStrengthenType(type);
  if (!row || !_dataCsv) return;
  // Name and scale start from the table row, so a second call replaces them. The factors below
  // multiply the stored attributes instead and would add up over several calls, unless initAttrs
  // has run in between.
  setName(_dataCsv->strName + "\u00B7" + row->strName);
  setSpecialEffect(_tint = row->strEffectColor);
  setScale(_dataCsv->fBodyScale * row->fBodyScale);
  _bMutated = true;
  // Outside single mode the change is one of name, tint, scale and flag; the attributes are left
  // alone.
  if (!isSingleMode()) return;
  const std::pair<int, double> factors[] = {{ECharAttr::CharAttr_PhysicalAttack, row->fPhysicalattack},
                                            {ECharAttr::CharAttr_MagicAttack, row->fMagicattack},
                                            {ECharAttr::CharAttr_PhysicalDefence, row->fPhysicaldefence},
                                            {ECharAttr::CharAttr_MagicDefence, row->fMagicdefence},
                                            {ECharAttr::CharAttr_MoveSpeed, row->fRunSpeed},
                                            {ECharAttr::CharAttr_MaxHP, row->fHP}};
  // What buffs add to them now must not stay when the buffs have gone.
  for (const auto& [attribute, factor] : factors)
    if (const auto own = storedAttr(attribute)) setAttr(attribute, *own * factor);
  // The maximum has just been multiplied, so health is filled up to the new one.
  setHP(getHPMax());
}

bool ZQActorMonster::canBeSelected() const {
  switch (_eMonsterType) {
    case EMonsterType::ShowMonster:
    case EMonsterType::Trap:
    case EMonsterType::PriestMonument:
      return false;
  }
  // Second condition, after the type: a monster reserved for an actor or a team can be selected by
  // that one alone. Other exclusive types leave it open.
  switch (_eExclusiveType) {
    case EMonsterExclusiveType::Actor:
      return _nExclusiveID == ZQActorMain::Instance().getID();
    case EMonsterExclusiveType::Team:
      return _nExclusiveID == ZQTeam::Instance().nTeamID;
  }
  return true;
}

bool ZQActorMonster::canBeAttacked(const ZQActor* attacker) const {
  // Its own skills reach any monster.
  if (attacker == this && !isDead()) return true;
  // Types besides these two are refused even when they can be selected, as a collection can.
  if (_eMonsterType != EMonsterType::NormalMonster && _eMonsterType != EMonsterType::BossMonster)
    return false;
  if (_dataCsv && _dataCsv->bIsBornAnimation && !_dataCsv->bBornProtection && isBorning()) return false;
  return canBeSelected() && ZQActor::canBeAttacked(attacker);
}

// The base ignores `force`, so it has its effect here: it turns even a monster whose row forbids
// turning.
void ZQActorMonster::setDir(double angle, bool force) {
  if (force || canTurn()) ZQActor::setDir(angle, force);
}

void ZQActorMonster::syncLookAt(const ZQVector2& point) {
  if (canTurn()) ZQActor::syncLookAt(point);
}

void ZQActorMonster::setFightingStatus(bool fighting) {
  if (_dataCsv && _dataCsv->bCheckFight) ZQActor::setFightingStatus(fighting);
}

void ZQActorMonster::setIdleAnim2(bool on) {
  getCSClass().SetIdleAnim(on && _dataCsv ? _dataCsv->strIdleAnim : std::string());
}

// The birth pause counts from this call: at play time 10 with a pause of 2, isBorning holds until
// 12, and update keeps the AI waiting until then. If the AI's init fails, update leaves it out for
// good unless initAI is called again.
void ZQActorMonster::initAI() {
  _bHasInitAI = _dataCsv && _actorAI->init();
  _fBornIdleTime = playTime() + (_dataCsv ? _dataCsv->fBornIdleTime : 0);
}

bool ZQActorMonster::isBorning() const { return playTime() < _fBornIdleTime; }

void ZQActorMonster::update() {
  ZQActor::update();
  // Skills and buffs advance during the birth pause too; the AI alone waits, and it comes last so
  // that it decides on their current state.
  getActorSkill().update();
  getActorBuff().update();
  if (_bHasInitAI && !isBorning()) _actorAI->update();
  // The limited life of a single-mode monster, counted from refreshProperty. destroyActor puts the
  // removal off to the manager's next update, so the monster isn't taken away in the middle of its
  // own.
  if (_dataCsv && _dataCsv->bIsRemove && isSingleMode() && playTime() - _fBornTime >= _dataCsv->fRemoveTime)
    ZQActorManager::Instance().destroyActor(getID());
}

void ZQActorMonster::setAvatarData(const MonsterAvatarData& data, bool force) {
  if (!data) return;
  ZQActorPlayer::flushAvatarToActor(*this, data.masterprofession(), data.mastersex(), data.avatar(), force);
}

void ZQActorMonster::refreshReplication() {
  // When the actor to copy isn't in sight nothing happens, but the id is kept, so a later call can
  // still succeed.
  const ZQActor* model = _nReplicationID > 0 ? findActor(_nReplicationID) : nullptr;
  // Its own look from now on: a change of the host object or the end of a disguise keeps it.
  if (model) getAvatar().change(model->getAvatar().getLook(), true);
}

bool ZQActorMonster::dieEvent(std::optional<std::int64_t> caster, std::optional<int> skill) {
  // When the base refuses the death, nothing is counted, dropped or summoned.
  if (!ZQActor::dieEvent(caster, skill)) return false;
  // The dungeon may answer the death by removing the monster.
  const Remains remains = getRemains();
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  // The first condition names this very monster by its id, the second just its table id, so that
  // deaths of one kind can be counted.
  dungeon.onConditionEvent(EEctypeCondition::CONDITION_MONSTER_DEAD_ONCE, {remains.table, getID()});
  dungeon.onConditionEvent(EEctypeCondition::CONDITION_MONSTER_DEAD_COUNT, {remains.table});
  dropItem(remains);
  if (!remains.row) return true;
  if (remains.row->iOnDeadEffect != 0) playEffect(remains.row->iOnDeadEffect);
  // Successor and task progress belong to a client-run dungeon that is still running. This is
  // asked after the conditions above, which may have changed the dungeon's state.
  if (!dungeon.isSingle() || !dungeon.isRun()) return true;
  if (remains.row->iDeathSummon != 0)
    dungeon.addMonster(remains.row->iDeathSummon, remains.pos.fX, remains.pos.fY);
  uitaskarea::Instance().onMonsterDead(remains.row->iMonsterID);
  return true;
}

// Static, and fed by Remains alone, so that it works without the monster.
void ZQActorMonster::dropItem(const Remains& remains) {
  if (ZQConfig::Instance().bIsOffline && remains.table == kDropTestMonster) {
    ZQCommand::Instance().process("drop");
    return;
  }
  if (remains.type == EMonsterType::ShowMonster || remains.type == EMonsterType::Trap ||
      remains.type == EMonsterType::PriestMonument)
    return;
  ZQActorEctype& reward = ZQActorEctype::Instance();
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  int coins = 0, piles = 0;
  std::vector<DropItemData> items;
  if (remains.type == EMonsterType::BossMonster) {
    const auto* chapter = dungeon.getEctypeChapter();
    // Just the chapter's own boss brings the boss treasure. Another boss goes on with no coins and
    // no items, yet is still counted at the end.
    if (remains.row && chapter && chapter->iChapterBossID == remains.row->iMonsterID) {
      coins = reward.getBossDropCoinNum();
      piles = reward.getBossDropCoinSplitNum();
      items = reward.getBossDropItem();
    }
  } else {
    const int monsters = dungeon.getAddMonsterCount();
    // Keeps the division below from a zero count, and leaves without counting the death.
    if (monsters <= 0) return;
    // An equal share, rounded down: 100 coins among 3 monsters give 33 for each, and the last coin
    // is dropped.
    coins = reward.getMonsterDropCoinNum() / monsters;
    piles = randomInt(1, ZQConfig::Instance().iMonsterDropSplitNum);
    // One entry for each monster, in the order of their deaths.
    const auto all = reward.getMonsterDropItem();
    const int killed = reward.getRewardMonster();
    // `killed` is the index: with 2 deaths counted before, the third entry is taken. Outside the
    // list there is no item, but the coins still fall.
    if (killed >= 0 && killed < static_cast<int>(all.size())) items = {all[killed]};
  }
  ZQDropManager::Instance().dropItems(items, remains.pos, ZQActorMain::Instance().getID(), piles, coins);
  // After the drop, because the count read above has to be that of the deaths before this one.
  reward.addRewardMonster();
}

}  // namespace zq

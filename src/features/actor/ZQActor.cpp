/*
 * Holds the state common to all actors and passes changes on to the host object and to event
 * listeners. Setters store a value first and post their event afterwards, so listeners read the
 * new state. Vitals are capped by maximum attributes, which therefore have to be set before HP, MP
 * or rage. An actor object is reused: release() detaches it from host and id and resets it, while
 * refreshCSClass() replays the stored state to a host object that replaces another.
 */
#include "actor/ZQActor.h"

#include "actor/ZQActorManager.h"
#include "actor/ZQAvatar.h"
#include "ai/ZQMonsterAI.h"
#include "core/ZQCommon.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"
#include "partner/ZQCsvLevel.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"

namespace zq {
namespace {
HostActor& noHost() {
  static HostActor none;
  return none;
}
}  // namespace

ZQActor::ZQActor()
    : _csClass(&noHost()),
      _dicAttrs(ECharAttr::CharAttr_Max),
      _actorBuff(std::make_unique<ActorBuff>(*this)),
      _actorSkill(std::make_unique<ActorSkill>(*this)),
      _actorPassiveSkill(std::make_unique<ActorPassiveSkill>(*this)),
      _avatar(std::make_unique<ZQAvatar>(*this)) {}

ZQActor::~ZQActor() = default;

void ZQActor::reset() {
  // Assigning a default ActorLife restores all its fields at once, so a field added there needs no
  // line here. Members declared in ZQActor itself must be reset by hand.
  static_cast<ActorLife&>(*this) = {};
  std::ranges::fill(_dicAttrs, std::nullopt);
  _actorBuff->reset();
  _actorSkill->reset();
  _actorPassiveSkill->reset();
  _avatar->reset();
  _bIsMoving = false;
  dicVar.clear();
}

void ZQActor::release() {
  _csClass = &noHost();
  _nID = 0;
  reset();
}

void ZQActor::onRemove() {
  _actorBuff->removeAllBuffs();
  // Only monsters are struck from an owner's summon list, and an owner that can no longer be found
  // is skipped.
  if (ZQActor* owner = isMonster() ? findActor(_nOwnerID) : nullptr)
    owner->_actorSkill->removeSummonObject(ESummonObjectType::Monster, _nID);
  // While its id still names it in the threat lists of others.
  if (ZQMonsterAI* ai = getActorAI()) ai->clearAggroList();
}

void ZQActor::setName(const std::string& name) {
  _strName = name;
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ChangeName, *this);
}

void ZQActor::setOwnerID(std::int64_t id) {
  _nOwnerID = id;
  // A new owner, like a new faction or PvP faction, also drops the registry's grid; writing the
  // field directly would skip that.
  ZQActorManager::Instance().dropGrid();
}

void ZQActor::setFactionID(int id) {
  _nFactionID = id;
  ZQActorManager::Instance().dropGrid();
  ZQEventManager::Instance().onActorUpdateFaction(this);
}

void ZQActor::setPvpFaction(int faction) {
  _nPvpFaction = faction;
  ZQActorManager::Instance().dropGrid();
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorPvpFaction, *this);
}

Int64 ZQActor::getMaxExp() const {
  const auto* row = ZQCsvLevelManager::Instance().getDataByPlayerLevel(_nLevel);
  return row ? row->i64LevelUpExp : Int64::zero;
}

void ZQActor::setAttr(int attribute, double value) {
  // An attribute out of range is ignored without an event. A valid one posts its event even if the
  // value is unchanged.
  if (attribute < 0 || attribute >= std::ssize(_dicAttrs)) return;
  _dicAttrs[attribute] = value;
  ZQEventManager::Instance().postActorAttrEvent(*this, attribute);
}

std::optional<double> ZQActor::storedAttr(int attribute) const {
  return attribute >= 0 && attribute < std::ssize(_dicAttrs) ? _dicAttrs[attribute] : std::nullopt;
}

double ZQActor::getAttr(int attribute) const {
  const auto stored = storedAttr(attribute);
  // Outside single mode the stored value is returned as it is, with no buffs applied. An unset
  // attribute reads 0 in either mode.
  if (!stored || !isSingleMode()) return stored.value_or(0);
  // A positive set value from buffs replaces the whole calculation, percentages and additions
  // included.
  if (const double set = _actorBuff->getAttrSet(attribute); set > 0) return set;
  // The percentage applies to the stored value before the absolute part is added: 200 with 10
  // percent and -30 gives 190. The result never falls below 0.
  return std::max(0.0, *stored * (1 + _actorBuff->getAttrPercent(attribute) * 0.01) +
                           _actorBuff->getAttrAbsolute(attribute));
}

void ZQActor::setAttrByStr(std::string_view name, double value) {
  if (const int attribute = ZQCommon::getCharAttrByName(name); attribute != ECharAttr::CharAttr_Invalid)
    setAttr(attribute, value);
}

double ZQActor::getAttrByStr(std::string_view name) const {
  const int attribute = ZQCommon::getCharAttrByName(name);
  // An unknown name gives -1, which tells it apart from an unset attribute's 0.
  return attribute == ECharAttr::CharAttr_Invalid ? -1 : getAttr(attribute);
}

void ZQActor::initAttrs() {
  setHPMax(100);
  setMPMax(100);
  setRageMax(100);
  setAttr(ECharAttr::CharAttr_HPRecover, 0);
  setAttr(ECharAttr::CharAttr_MPRecover, 0);
  setAttr(ECharAttr::CharAttr_AttackSpeed, 1);
  setAttr(ECharAttr::CharAttr_MoveSpeed, 100);
  // Zeros are stored on purpose: in single mode a buff adding 15 to a stored 0 gives 15, while an
  // unset attribute would stay at 0.
  for (int attribute : {ECharAttr::CharAttr_Hit,
                        ECharAttr::CharAttr_Dodge,
                        ECharAttr::CharAttr_Crit,
                        ECharAttr::CharAttr_CritResistance,
                        ECharAttr::CharAttr_PhysicalAttack,
                        ECharAttr::CharAttr_PhysicalDefence,
                        ECharAttr::CharAttr_MagicAttack,
                        ECharAttr::CharAttr_MagicDefence,
                        ECharAttr::CharAttr_PhysicalPenetrate,
                        ECharAttr::CharAttr_PhysicalResistance,
                        ECharAttr::CharAttr_MagicPenetrate,
                        ECharAttr::CharAttr_MagicResistance,
                        ECharAttr::CharAttr_SilencePenetrate,
                        ECharAttr::CharAttr_SilenceResistance,
                        ECharAttr::CharAttr_DizzyPenetrate,
                        ECharAttr::CharAttr_DizzyResistance,
                        ECharAttr::CharAttr_FrozenPenetrate,
                        ECharAttr::CharAttr_FrozenResistance,
                        ECharAttr::CharAttr_KnockdownPenetrate,
                        ECharAttr::CharAttr_KnockdownResistance})
    setAttr(attribute, 0);
}

int ZQActor::getHPMax() const {
  constexpr double most = std::numeric_limits<int>::max();
  // Clamped while still a double, because converting a value outside the range of int is
  // undefined.
  return static_cast<int>(std::max(0.0, std::min(most, getAttr(ECharAttr::CharAttr_MaxHP))));
}
void ZQActor::setHPMax(double value) { setAttr(ECharAttr::CharAttr_MaxHP, value); }
double ZQActor::getMPMax() const { return getAttr(ECharAttr::CharAttr_MaxMP); }
void ZQActor::setMPMax(double value) { setAttr(ECharAttr::CharAttr_MaxMP, value); }
double ZQActor::getRageMax() const { return getAttr(ECharAttr::CharAttr_MaxRage); }
void ZQActor::setRageMax(double value) { setAttr(ECharAttr::CharAttr_MaxRage, value); }
double ZQActor::getMoveSpeed() const { return getAttr(ECharAttr::CharAttr_MoveSpeed); }

void ZQActor::setHP(int hp, bool keepIndex) {
  if (!keepIndex) ++_nCurHPIndex;
  // With no maximum set the cap is 0, so setHP(50) right after reset() stores 0 and runs die().
  _iHP = std::min(hp, getHPMax());
  if (_iHP > 0)
    _bDead = false;
  else
    die();
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetHP, *this);
}

void ZQActor::setMP(double mp) {
  // The cap is getMPMax(), so in single mode buffs on the maximum count here as well.
  _iMP = std::min(mp, getMPMax());
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetMP, *this);
}

void ZQActor::setRage(double rage) {
  _iRage = std::min(rage, getRageMax());
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetRage, *this);
}

void ZQActor::initModel(bool init) {
  // The shield changes only when the flag does. As the flag starts true, a first initModel(true)
  // leaves a shield set elsewhere alone.
  if (std::exchange(_bInitModel, init) != init) setShield(!init);
}

void ZQActor::setCSClass(HostActor* host) {
  _csClass = host ? host : &noHost();
  // Position and facing must be read anew from this host; changeCSClass() skips this to keep the
  // known ones.
  dropCache();
}

void ZQActor::refreshCSClass(bool full) {
  // The cached fields are read directly, since the getters might ask the new host object, which
  // doesn't know the position yet.
  _csClass->SetPosImmediately(_vCachedPos.fX, _vCachedPos.fY);
  _csClass->SetDir(_vCachedDir.fX, _vCachedDir.fY);
  // The speed last told to the host wins over the attribute, which may differ from it.
  syncMoveSpeed(_fHostSpeed.value_or(getMoveSpeed()));
  _csClass->SetIsFighting(_bFightingStatus);
  // Left out if the host was never told, so the new object keeps its own default.
  if (_bMovable) _csClass->SetMovable(*_bMovable);
  if (_nHuggedActorID != 0) _csClass->CS_SetHugged(_nHuggedActorID);
  if (_nHuggingActorID != 0) _csClass->CS_SetHugging(_nHuggingActorID);
  if (_iRaiseObject != 0) raiseObject(_iRaiseObject);
  _actorBuff->refreshCSClass(full);
  // A light host object gets no scale and no avatar.
  if (!full) return;
  _csClass->SetScale(_fScale);
  _avatar->flush();
}

}  // namespace zq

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

namespace {
constexpr std::int64_t kStartExp = 200;

HostActor& noHost() {
  static HostActor none;
  return none;
}
}  // namespace

ZQActor::ZQActor()
    : _host(&noHost()),
      _attrs(ECharAttr::CharAttr_Max),
      _buff(std::make_unique<ActorBuff>(*this)),
      _skill(std::make_unique<ActorSkill>(*this)),
      _passiveSkill(std::make_unique<ActorPassiveSkill>(*this)),
      _avatar(std::make_unique<ZQAvatar>(*this)) {}

ZQActor::~ZQActor() = default;

void ZQActor::reset() {
  _fHostSpeed.reset();
  _name.clear();
  _csvID = _sex = _profession = _headFrame = _headExpression = 0;
  _level = 1;
  _exp = Int64(kStartExp);
  _popularity = _generous = _fightPower = _factionID = _pvpFaction = _leagueID = 0;
  _ownerID = 0;
  _starMaster = 0;
  _starEffectStartTime = 0;

  std::fill(_attrs.begin(), _attrs.end(), std::nullopt);
  _hp = _hpIndex = 0;
  _mp = _rage = 0;
  _dead = _fighting = false;
  _buff->reset();
  _skill->reset();
  _passiveSkill->reset();
  _avatar->reset();

  clearFormulaSkillFlags();
  _casterID = 0;
  _pos = {};
  _dir = {1, 0};
  _posCached = _dirCached = _moving = false;
  _walk.reset();
  _scale = 1;
  _raisedObject = 0;
  _hitFly = _shield = false;
  _modelInited = true;
  _movable.reset();
  _huggingActorID = _huggedActorID = 0;
  dicVar.clear();
}

void ZQActor::release() {
  _host = &noHost();
  _id = 0;
  reset();
}

void ZQActor::onRemove() {
  _buff->removeAllBuffs();
  if (ZQActor* owner = isMonster() ? ZQActorManager::Instance().findActorByID(_ownerID) : nullptr)
    owner->_skill->removeSummonObject(ESummonObjectType::Monster, _id);
  // While its id still names it in the threat lists of others.
  if (ZQMonsterAI* ai = getActorAI()) ai->clearAggroList();
}

void ZQActor::setName(const std::string& name) {
  _name = name;
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ChangeName, *this);
}

void ZQActor::setFactionID(int id) {
  _factionID = id;
  ZQEventManager::Instance().onActorUpdateFaction(this);
}

void ZQActor::setPvpFaction(int faction) {
  _pvpFaction = faction;
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorPvpFaction, *this);
}

Int64 ZQActor::getMaxExp() const {
  const auto* row = ZQCsvLevelManager::Instance().getDataByPlayerLevel(_level);
  return row ? row->i64LevelUpExp : Int64::zero;
}

void ZQActor::setAttr(int attribute, double value) {
  if (attribute < 0 || attribute >= std::ssize(_attrs)) return;
  _attrs[attribute] = value;
  ZQEventManager::Instance().postActorAttrEvent(*this, attribute);
}

std::optional<double> ZQActor::storedAttr(int attribute) const {
  return attribute >= 0 && attribute < std::ssize(_attrs) ? _attrs[attribute] : std::nullopt;
}

double ZQActor::getAttr(int attribute) const {
  const auto stored = storedAttr(attribute);
  if (!stored || !ZQGameClient::Instance().isSingleMode()) return stored.value_or(0);
  if (const double set = _buff->getAttrSet(attribute); set > 0) return set;
  return std::max(
      0.0, *stored * (1 + _buff->getAttrPercent(attribute) * 0.01) + _buff->getAttrAbsolute(attribute));
}

void ZQActor::setAttrByStr(std::string_view name, double value) {
  if (const int attribute = ZQCommon::getCharAttrByName(name); attribute != ECharAttr::CharAttr_Invalid)
    setAttr(attribute, value);
}

double ZQActor::getAttrByStr(std::string_view name) const {
  const int attribute = ZQCommon::getCharAttrByName(name);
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
  return static_cast<int>(std::max(0.0, std::min(most, getAttr(ECharAttr::CharAttr_MaxHP))));
}
void ZQActor::setHPMax(double value) { setAttr(ECharAttr::CharAttr_MaxHP, value); }
double ZQActor::getMPMax() const { return getAttr(ECharAttr::CharAttr_MaxMP); }
void ZQActor::setMPMax(double value) { setAttr(ECharAttr::CharAttr_MaxMP, value); }
double ZQActor::getRageMax() const { return getAttr(ECharAttr::CharAttr_MaxRage); }
void ZQActor::setRageMax(double value) { setAttr(ECharAttr::CharAttr_MaxRage, value); }
double ZQActor::getMoveSpeed() const { return getAttr(ECharAttr::CharAttr_MoveSpeed); }

void ZQActor::setHP(int hp, bool keepIndex) {
  if (!keepIndex) ++_hpIndex;
  _hp = std::min(hp, getHPMax());
  if (_hp > 0)
    _dead = false;
  else
    die();
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetHP, *this);
}

void ZQActor::setMP(double mp) {
  _mp = std::min(mp, getMPMax());
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetMP, *this);
}

void ZQActor::setRage(double rage) {
  _rage = std::min(rage, getRageMax());
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::ActorSetRage, *this);
}

void ZQActor::initModel(bool init) {
  if (std::exchange(_modelInited, init) != init) setShield(!init);
}

void ZQActor::setCSClass(HostActor* host) {
  _host = host ? host : &noHost();
  dropCache();
}

bool ZQActor::hasCSClass() const { return _host != &noHost(); }

void ZQActor::refreshCSClass(bool full) {
  _host->SetPosImmediately(_pos.fX, _pos.fY);
  _host->SetDir(_dir.fX, _dir.fY);
  syncMoveSpeed(_fHostSpeed.value_or(getMoveSpeed()));
  _host->SetIsFighting(_fighting);
  if (_movable) _host->SetMovable(*_movable);
  if (_huggedActorID != 0) _host->CS_SetHugged(_huggedActorID);
  if (_huggingActorID != 0) _host->CS_SetHugging(_huggingActorID);
  _buff->refreshCSClass(full);
  if (!full) return;
  _host->SetScale(_scale);
  _avatar->flush();
}

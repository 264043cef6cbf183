// Noticing enemies, the aggro table, and giving up.
#include "ai/ZQMonsterAI.h"

#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPet.h"
#include "actor/ZQCsvMonsterHatred.h"
#include "ai/ZQCsvMonsterHPAI.h"
#include "ai/ZQThreatList.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGlobals.h"
#include "ectype/ZQEctypeManager.h"
#include "partner/ZQPartnerManager.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {

constexpr double kFirstHatred = 10;  // for a profession without a row
constexpr std::size_t kUsualFoes =
    6;  // the player, a pet and four partners: their first hits allocate nothing
// A monster comes well into its range, so that one step of its target doesn't take it out again.
constexpr double kRangeMargin = 0.5, kMonsterCloser = 0.6;

// The other side of an aggro entry. The actor may be gone by now, or keep no such list.
void leaveThreatList(std::int64_t actor, std::int64_t monster) {
  if (const ZQActor* former = findActor(actor); former && former->getThreatList())
    former->getThreatList()->remove(monster);
}

}  // namespace

void ZQMonsterAI::reset() {
  ZQActorAI::reset();
  _listAggro.clear();
  _listAggro.reserve(kUsualFoes);
  _nCheckEyeShotTime = _nCheckAggroListTime = _nBehaviorTime = 0;
  _listBehavior = {};
  _patrolList = {};
  _patrolIndex = 0;
  _patrolWork = false;
  _listAI = {};
  _nHPNumMax = 0;
  _hpskillcount.clear();
  _aiflow = ZQMonsterAIConstants::FLOW_SELECTSKILL;
  _flowTargetObj = 0;
  _choice = {};
  _nSkillWillFinishTime = 0;
  _script = nullptr;
}

// Partners and pets have no monster row, so this fails for them and sets up nothing.
bool ZQMonsterAI::init() {
  const ZQCsvMonster* row = getMonsterCsv();
  if (!row) return false;
  initBattleAI(row->iAICSV);
  initIdleAI(row->iBehaviorID);
  initScriptAI(row->iClientAI);
  return true;
}

void ZQMonsterAI::initBattleAI(int group) {
  _listAI = AITables::Instance().getPhases(group);
  // The highest bar number among the phases serves as the count of bars: rows for bars 1, 2 and 3
  // give 3.
  _nHPNumMax = -1;
  for (const AIPhase& phase : _listAI) _nHPNumMax = std::max(_nHPNumMax, phase.row->iHPNum);
}

void ZQMonsterAI::initIdleAI(int group) { _listBehavior = AITables::Instance().getBehaviors(group); }

void ZQMonsterAI::initScriptAI(int script) { setServerAIScript(EDesignerScriptKind::Monster, script); }

void ZQMonsterAI::setServerAIScript(EDesignerScriptKind kind, int id) {
  _script = id != 0 ? ZQDesignerScriptRegistry::Instance().load(kind, id) : nullptr;
}

void ZQMonsterAI::update() {
  // Comes before the check of the dungeon, so the dead and the distant are dropped even while the
  // AI is held.
  checkAggroList();
  if (!ZQEctypeManager::Instance().isAIWork()) return;
  // Also for the dead and the disabled: their scripts keep the dungeon's story going.
  runAIScriptFunc(&DesignerScript::HeartBeat, _actor.getID());
  ZQActorAI::update();
}

void ZQMonsterAI::changeState(int state) {
  setAIState(state);
  if (const ZQCsvMonster* row = getMonsterCsv())
    _actor.syncMoveSpeed(state == EAIStateType::Idle ? row->fPeaceSpeed : _actor.getMoveSpeed());
}

// A forced target goes before the aggro table. Finding one has a side effect: the state becomes
// DoSkill, whichever path this was called on.
ZQActor* ZQMonsterAI::getFightTarget() {
  ZQActor* target = getForcedFightTarget();
  if (!target) target = getAggroTarget().actor;
  if (target) changeState(EAIStateType::DoSkill);
  return target;
}

void ZQMonsterAI::updateIdle() {
  checkEyeShot();
  // What was just seen may have ended the idling through addAggro; a stroll would then work
  // against the fight.
  if (getAIState() == EAIStateType::Idle) checkIdleBehavior();
}

void ZQMonsterAI::updateFindTarget() {
  if (!getFightTarget()) changeState(EAIStateType::Idle);
}

void ZQMonsterAI::checkEyeShot() {
  const ZQCsvMonster* row = getMonsterCsv();
  if (!row || !row->bActiveAttack || playTime() <= _nCheckEyeShotTime) return;
  _nCheckEyeShotTime = playTime() + _nCheckEyeShotInterval;

  ZQActorManager& actors = ZQActorManager::Instance();
  const auto enemies = actors.findActorsByRange(_actor, _actor.getPos(), row->iRangeOnSight, true);
  if (enemies.empty()) return;
  const auto around = actors.findActorsByRange(_actor, _actor.getPos(), row->iHatredRadius, false);
  for (ZQActor* enemy : enemies) {
    // An enemy on a safe spot isn't noticed, but aggro it has from elsewhere stays.
    if (!ZQVoxelManager::Instance().isPosSafe(enemy->getCachedPos())) continue;
    const auto* hatred = ZQCsvMonsterHatredManager::Instance().getDataByProfessional(enemy->getProfession());
    const double value = hatred ? hatred->iFirstHatred : kFirstHatred;
    addAggro(*enemy, value);
    informAroundMonster(around, *enemy, value);
  }
}

// Goes one step: addAggro informs nobody, so the neighbours of these neighbours aren't drawn in by
// it.
void ZQMonsterAI::informAroundMonster(std::span<ZQActor* const> around, ZQActor& target, double value) {
  for (const ZQActor* neighbour : around)
    if (ZQMonsterAI* ai = neighbour->getActorAI()) ai->addAggro(target, value);
}

// With 10 in the table, a value of 5 makes 15, or 5 when `set` is true. An actor has one entry at
// most; a new one starts at the value either way.
void ZQMonsterAI::addAggro(ZQActor& actor, double value, bool set) {
  if (_actor.isFriend(&actor)) return;
  const auto entry = std::ranges::find(_listAggro, actor.getID(), &Aggro::actor);
  if (entry == _listAggro.end())
    _listAggro.push_back({actor.getID(), value});
  else
    entry->value = set ? value : entry->value + value;

  // The enemy's side learns of it too; removeAggro and clearAggroList take the monster off this
  // list again.
  if (ZQThreatList* threats = actor.getThreatList()) threats->add(_actor.getID());
  if (_actor.isMonster()) {
    if (actor.isPartner() || actor.isMain()) ZQPartnerManager::Instance().addThreatId(_actor.getID());
    if (actor.isPet()) static_cast<ZQActorPet&>(actor).addThreatID(_actor.getID());
  }
  if (getAIState() == EAIStateType::Idle) changeState(EAIStateType::FindTarget);
}

void ZQMonsterAI::removeAggro(std::int64_t actor) {
  std::erase_if(_listAggro, [actor](const Aggro& entry) { return entry.actor == actor; });
  leaveThreatList(actor, _actor.getID());
}

void ZQMonsterAI::clearAggroList() {
  for (const Aggro& entry : _listAggro) leaveThreatList(entry.actor, _actor.getID());
  _listAggro.clear();
}

ZQMonsterAI::AggroTarget ZQMonsterAI::getAggroTarget() const {
  Aggro top{0, 0};
  for (const Aggro& entry : _listAggro)
    if (entry.value > top.value) top = entry;
  // Values of 0, as BEHAVIOR_CLEAR_AGGRO leaves them, don't make a target.
  return {top.value > 0 ? findActor(top.actor) : nullptr, top.value};
}

void ZQMonsterAI::checkAggroList() {
  if (_listAggro.empty() || playTime() - _nCheckAggroListTime <= _nCheckAggroListInterval) return;
  const ZQCsvMonster* row = getMonsterCsv();
  // Past this point the actor is a monster, which the cast below relies on.
  if (!row) return;
  _nCheckAggroListTime = playTime();

  // Backwards, since removeAggro erases from the list: entries still to be looked at keep their
  // index.
  for (std::size_t i = _listAggro.size(); i-- > 0;) {
    const ZQActor* enemy = findActor(_listAggro[i].actor);
    if (!enemy || enemy->isDead() || distanceTo(*enemy) > row->iFightRange) removeAggro(_listAggro[i].actor);
  }

  // Full HP would raise a monster that fell far from home.
  const ZQVector2 home = static_cast<const ZQActorMonster&>(_actor).getBornPos();
  if (_actor.isDead() || (_actor.getCachedPos() - home).length() <= row->iChaseRange) return;
  // The table is emptied before the state turns Idle; otherwise an idle behaviour could find a
  // remaining enemy and pull the monster back into the fight.
  clearAggroList();
  _actor.setHP(_actor.getHPMax());
  walkTo(home);
  changeState(EAIStateType::Idle);
}

void ZQMonsterAI::onHurtEvent() {
  // An active monster needs no waking: the aggro of the damage moves it.
  const ZQCsvMonster* row = getMonsterCsv();
  if (!row || row->bActiveAttack || getAIState() == EAIStateType::DoSkill) return;
  // The running speed comes later, when getFightTarget finds the enemy and calls changeState.
  setAIState(EAIStateType::DoSkill);
  // An idle behaviour may still hold for a while, and updateDoSkill would wait for it.
  _nBehaviorTime = 0;
}

void ZQMonsterAI::checkIdleBehavior() {
  // A patrol keeps new behaviours from being rolled until its route is done.
  if (_patrolWork) return checkPatrol();
  if (playTime() >= _nBehaviorTime) rollBehavior(_listBehavior);
}

void ZQMonsterAI::checkPatrol() {
  if (!_actor.isAIIdle()) return;
  // A route of three points takes three walks; the next check after the last walk ends the patrol.
  if (_patrolIndex < _patrolList.size())
    walkTo(_patrolList[_patrolIndex++]);
  else
    _patrolWork = false;
}

bool ZQMonsterAI::moveToTarget(double range, const ZQActor& target) {
  ZQVector2 away = _actor.getCachedPos() - target.getCachedPos();
  // normalize gives the former length and leaves a direction of length 1.
  if (away.normalize() <= range) return false;
  // A range of 5 gives a monster (5 - 0.5) * 0.6 = 2.7, a partner or pet 4.5.
  const double reach = std::max(0.0, range - kRangeMargin) * (_actor.isMonster() ? kMonsterCloser : 1);
  // Those who come close fan out.
  if (const ZQConfig& config = ZQConfig::Instance(); reach <= config.fMonsterMoveRandomDist) {
    const double fan = config.fMonsterMoveRandomAngle;
    // An angle of 60 turns the approach by -30 to 30 degrees.
    away = turned(away, randomInt(0, ZQGlobals::toInt(fan)) - fan / 2);
  }
  // Short ranges would end almost on the target: for a monster a range of 1 gives 0.3, which is
  // raised to _nMoveDistMin, 1.
  walkTo(target.getCachedPos() + away * std::max(reach, _nMoveDistMin));
  return true;
}

const ZQCsvMonster* ZQMonsterAI::getMonsterCsv() const {
  return _actor.isMonster() ? static_cast<const ZQActorMonster&>(_actor).getDataCsv() : nullptr;
}

double ZQMonsterAI::distanceTo(const ZQActor& other) const {
  return (other.getCachedPos() - _actor.getCachedPos()).length();
}

void ZQMonsterAI::walkTo(const ZQVector2& pos) { _actor.tryMoveTo(pos.fX, pos.fY); }

int ZQMonsterAI::roll() { return randomInt(0, 100); }

ZQVector2 ZQMonsterAI::turned(const ZQVector2& direction, double degrees) {
  return direction.rotate(degrees * ZQConstants::Pi / 180);
}

}  // namespace zq

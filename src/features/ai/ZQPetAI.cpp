/*
 * Moves a pet after its owner and, where the ectype manager lets the AI work, has it attack the
 * actor that the main player has selected. Idle looks for a target and otherwise follows; the
 * skill state gives way to a jump back when the owner is too far off, and to the target search
 * when the selection no longer qualifies. Searching and following each have their own deadline in
 * play time, cleared by reset(). Steps and skills are also reported to the pet's script.
 */
#include "ai/ZQPetAI.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPet.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "ectype/ZQEctypeManager.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetSkill.h"

namespace zq {
namespace {

constexpr double kThere = 0.1;
constexpr double kFollowSlack = 0.1;  // squared
constexpr double kParallel = 0.9;     // the cosine between two facings

bool isAIWork() { return ZQEctypeManager::Instance().isAIWork(); }

// Compares squares to spare the root. Exactly at the distance is not yet farther.
bool isFartherThan(const ZQActor& a, const ZQActor& b, double distance) {
  return (a.getCachedPos() - b.getCachedPos()).lengthSqr() > distance * distance;
}

}  // namespace

void ZQPetAI::reset() {
  ZQMonsterAI::reset();
  _moveCheckTime = _targetCheckTime = 0;
  _vFormatPos = {};
}

bool ZQPetAI::init() {
  const ZQCsvPet* row = pet().getDataCsv();
  if (row) setServerAIScript(EDesignerScriptKind::Pet, row->iTalkScript);
  return row;
}

ZQActorPet& ZQPetAI::pet() const { return static_cast<ZQActorPet&>(_actor); }

const ZQActor* ZQPetAI::getOwner() const { return findActor(_actor.getOwnerID()); }

void ZQPetAI::onActorPetState(int state) {
  // A state that is not in this table is ignored.
  static constexpr std::pair<int, decltype(&DesignerScript::onMove)> kEvents[] = {
      {EActorPetState::SetBattle, &DesignerScript::onSetBattle},
      {EActorPetState::DoSkill, &DesignerScript::onDoSkill},
      {EActorPetState::Move, &DesignerScript::onMove},
      {EActorPetState::Dead, &DesignerScript::onDead}};
  for (const auto& [one, event] : kEvents)
    if (one == state) runAIScriptFunc(event, pet());
}

ZQActor* ZQPetAI::getFightTarget() {
  const ZQActorMain& main = ZQActorMain::Instance();
  // The selection belongs to the main player, so a pet of anyone else gets no target.
  if (getOwner() != &main) return nullptr;
  ZQActor* selected = findActor(main.getSelectActorID());
  return selected && selected->canBeAttacked() && main.isEnemy(selected) ? selected : nullptr;
}

void ZQPetAI::updateIdle() {
  if (isAIWork() && checkTarget())
    setAIState(EAIStateType::DoSkill);
  else
    checkMoveToPlayer();
}

void ZQPetAI::updateFindTarget() {
  if (!getFightTarget())
    setAIState(EAIStateType::Idle);
  else if (isAIWork())
    setAIState(EAIStateType::DoSkill);
}

bool ZQPetAI::checkTarget() {
  if (playTime() < _targetCheckTime) return false;
  if (getFightTarget()) return true;
  _targetCheckTime = playTime() + _targetCheckInterval;
  return false;
}

void ZQPetAI::updateDoSkill() {
  const ZQActor* owner = getOwner();
  if (!owner) return;
  // The distance to the owner comes before the target, so a pet left behind returns even in the
  // middle of a fight.
  if (isLeftBehind(*owner)) return transport();
  const ZQActor* target = getFightTarget();
  if (!target) return setAIState(EAIStateType::FindTarget);
  if (!isFartherThan(*target, *owner, ZQConfig::Instance().fRefightR)) ZQMonsterAI::updateDoSkill();
}

void ZQPetAI::flowSelectSkill() {
  if (!isAtStep(ZQMonsterAIConstants::FLOW_SELECTSKILL)) return;
  // Skills count from 1 and the first one not held back by isCD wins, so a lower number has
  // priority. With none ready the pet uses the time to follow.
  for (int i = 1; i <= pet().getSkillCount(); ++i)
    if (!isCD(pet().getSkillID(i))) return choose({pet().getSkillID(i), pet().getSkillLevel(i)});
  checkMoveToPlayer();
}

bool ZQPetAI::tryDoSkill(int skill, int level, const ZQActor& target, const ZQVector2& pos) {
  if (!ZQMonsterAI::tryDoSkill(skill, level, target, pos)) return false;
  onActorPetState(EActorPetState::DoSkill);
  if (const auto* row = ZQCsvPetSkillManager::Instance().getDataByID(skill);
      row && !row->strChatBubble.empty())
    _actor.addChatBubble(gameText("petskillbubble", row->strChatBubble, level), std::nullopt, true);
  return true;
}

bool ZQPetAI::isLeftBehind(const ZQActor& owner) const {
  return isFartherThan(_actor, owner, ZQConfig::Instance().fPetTransportR);
}

void ZQPetAI::checkMoveToPlayer() {
  if (playTime() < _moveCheckTime) return;
  const ZQActor* owner = getOwner();
  if (!owner) return;
  // Set only once an owner is found; without one the next call looks again at once.
  _moveCheckTime = playTime() + _moveCheckInterval;
  if (isLeftBehind(*owner)) return transport();

  const double follow = ZQConfig::Instance().fPetFollowR;
  const double squared = (owner->getCachedPos() - _actor.getCachedPos()).lengthSqr();
  // Once under way it keeps up with a walking owner, instead of stopping and starting at the edge.
  const bool keepsUp = squared > follow * follow / 4 + kFollowSlack && owner->isMoving() && _actor.isMoving();
  // With a follow radius of 4, a standing pet sets off when the squared distance passes 16, while
  // one already walking behind a moving owner goes on until it is down to 4.1, just over half the
  // radius.
  if (!keepsUp && squared <= follow * follow) return;
  // The absolute value makes opposite facings count as parallel too. When the facings differ more,
  // the pet aims for half the radius.
  const bool turning = std::abs(ZQVector2::dot(owner->getCachedDir(), _actor.getCachedDir())) < kParallel;
  updateFormatPos(*owner, turning ? follow / 2 : follow);
  if ((_vFormatPos - _actor.getCachedPos()).length() <= kThere) return _actor.syncLookAt(owner->getPos());
  walkTo(_vFormatPos);
  onActorPetState(EActorPetState::Move);
}

void ZQPetAI::updateFormatPos(const ZQActor& owner, double distance) {
  ZQVector2 towards = owner.getCachedPos() - _actor.getCachedPos();
  // On the very same spot there is no direction, so the x axis stands in and the point still lies
  // at the wanted distance.
  if (towards.normalize() == 0) towards = {1, 0};
  _vFormatPos = owner.getCachedPos() - towards * distance;
}

void ZQPetAI::transport() {
  const ZQActor* owner = getOwner();
  if (!owner) return;
  // Lands at the follow radius on the side the pet came from, not on top of the owner.
  updateFormatPos(*owner, ZQConfig::Instance().fPetFollowR);
  _actor.stopMove();
  _actor.syncPos(_vFormatPos);
}

}  // namespace zq

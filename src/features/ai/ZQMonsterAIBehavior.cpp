// The small deeds between skills, and of an idle monster.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQCsvTalk.h"
#include "ai/ZQMonsterAI.h"
#include "core/Random.h"
#include "core/ZQGlobals.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Effects.h"
#include "skill/ZQCsvSkill.h"

namespace zq {
namespace {

using AI = ZQMonsterAIConstants;

constexpr double kLeastStep = 0.1;
constexpr int kSway = 60;          // degrees to either side of the straight way
constexpr double kLopsided = 1.5;  // as many on one side as on the other

const ZQActor* findMain() { return findActor(ZQActorMain::Instance().getID()); }

// Kinds that wait for a time from their row. It tests a range of numbers, so a new kind inside
// that range holds too unless it is named here.
bool holds(int kind) {
  return kind >= AI::BEHAVIOR_MOVE && kind <= AI::BEHAVIOR_CLEAR_AGGRO && kind != AI::BEHAVIOR_DIALOG &&
         kind != AI::BEHAVIOR_PATROL && kind != AI::BEHAVIOR_SCATTER;
}

}  // namespace

void ZQMonsterAI::doBehavior(std::optional<int> group) {
  if (group) rollBehavior(AITables::Instance().getBehaviors(*group));
}

void ZQMonsterAI::rollBehavior(std::span<const AIBehavior> group) {
  if (group.empty()) return;
  // Weights are laid end to end: with 30 and 50, a roll of 0 to 29 takes the first row and 30 to
  // 79 the second. From 80 on nothing happens, and the hold time stays as it was.
  const int rolled = roll();
  std::int64_t total = 0;
  for (const AIBehavior& behavior : group)
    if (rolled < (total += behavior.weight)) return processBehavior(behavior);
}

void ZQMonsterAI::processBehavior(const AIBehavior& behavior) {
  const int hold = holds(behavior.kind) ? randomInt(behavior.holdMin, behavior.holdMax) : 0;
  switch (behavior.kind) {
    case AI::BEHAVIOR_MOVE:
      // getFightTarget also turns an idle monster with an enemy to the fight, here and in the
      // cases below that call it.
      if (const ZQActor* target = getFightTarget()) moveAbout(*target, behavior.p2);
      break;
    case AI::BEHAVIOR_MOVEDIST:
      if (const ZQActor* target = getFightTarget()) moveToDistance(*target, behavior.p2, behavior.p3);
      break;
    case AI::BEHAVIOR_DIALOG:
      if (ZQEctypeManager& dungeon = ZQEctypeManager::Instance(); dungeon.isSingle())
        dungeon.playDialog(ZQGlobals::toInt(behavior.p1));
      break;
    case AI::BEHAVIOR_MOVEPLAYERROLE:
      if (const ZQActor* main = findMain()) {
        ZQVector2 away = _actor.getCachedPos() - main->getCachedPos();
        const double excess = away.normalize() - behavior.p2;
        if (excess > kLeastStep) walkTo(main->getCachedPos() + away * excess);
      }
      break;
    case AI::BEHAVIOR_MOVESKILLDIST:
      if (const ZQActor* target = getFightTarget()) {
        const AIPhase* phase = getCurPhaseData();
        if (!phase) return;
        moveToSkillDistance(*target, *phase, behavior.p2);
      }
      break;
    // A whole degree on the circle of radius p2 around the birth point, not around the present
    // spot, so strolls don't add up to a long way from home.
    case AI::BEHAVIOR_ROUND_MOVE:
      // Partners and pets have no birth point.
      if (_actor.isMonster())
        walkTo(static_cast<const ZQActorMonster&>(_actor).getBornPos() +
               turned({1, 0}, randomInt(0, 360)) * behavior.p2);
      break;
    case AI::BEHAVIOR_PATROL:
      // _patrolList is a view: the route must outlive the patrol.
      _patrolList = behavior.route;
      _patrolIndex = 0;
      _patrolWork = true;
      // Sets out for the first point now if the actor is free; otherwise checkIdleBehavior does it
      // later.
      checkPatrol();
      break;
    case AI::BEHAVIOR_SPEAK_TIME:
      doSpeak(ZQGlobals::toInt(behavior.p2));
      break;
    case AI::BEHAVIOR_TRANSPORT_PLAYERROLE:
      // Farther than p2 the actor is put at the player's position without walking.
      if (const ZQActor* main = findMain(); main && distanceTo(*main) > behavior.p2)
        _actor.syncPos(main->getPos());
      break;
    case AI::BEHAVIOR_SCATTER:
      if (const ZQActor* target = getFightTarget()) scatter(*target, behavior);
      break;
    case AI::BEHAVIOR_CLEAR_AGGRO:
      // The entries stay, so the enemies remain known, but at 0 none of them is an aggro target
      // until new aggro comes.
      for (Aggro& entry : _listAggro) entry.value = 0;
      break;
  }
  // Kinds without a hold get the present time, which also ends an earlier hold.
  _nBehaviorTime = playTime() + hold;
}

void ZQMonsterAI::stepTowards(const ZQActor& target, double step) {
  const ZQVector2 pos = _actor.getPos();
  walkTo(pos + turned((target.getCachedPos() - pos).normalized(), randomInt(-kSway, kSway)) * step);
}

void ZQMonsterAI::moveAbout(const ZQActor& target, double most) {
  // From 5 away with `most` 2 there is room for 4, so the step is 2. Closer than 1 the actor goes
  // round the target instead, at the distance it has.
  const double room = distanceTo(target) - _nMoveDistMin;
  if (room < 0)
    walkTo(target.getCachedPos() +
           turned(_actor.getCachedPos() - target.getCachedPos(), randomInt(-kSway, kSway)));
  else if (const double step = std::min(room, most); step > kLeastStep)
    stepTowards(target, step);
}

void ZQMonsterAI::moveToDistance(const ZQActor& target, double wanted, double most) {
  ZQVector2 away = _actor.getCachedPos() - target.getCachedPos();
  const double distance = away.normalize();
  // Doesn't overshoot: from 8 away with 5 wanted and at most 2, it goes to 6; with 9 wanted, to 9.
  const double step = std::min(std::abs(wanted - distance), most);
  if (step > kLeastStep)
    walkTo(target.getCachedPos() + away * (wanted > distance ? distance + step : distance - step));
}

// Towards the range of the next shorter skill.
void ZQMonsterAI::moveToSkillDistance(const ZQActor& target, const AIPhase& phase, double most) {
  const double distance = distanceTo(target);
  const std::size_t reaching = phase.firstBeyond(distance).value_or(0);
  const double base = reaching > 0 ? phase.byRange[reaching - 1].row->fRangeForClient : 0;
  stepTowards(target, std::min(most, distance - base));
}

void ZQMonsterAI::scatter(const ZQActor& target, const AIBehavior& behavior) {
  const double chance = behavior.p1, crowding = behavior.p2, ring = behavior.p3;
  const ZQVector2 centre = target.getPos(), line = _actor.getCachedPos() - centre;
  if (line.length() > ring || roll() >= chance) return;
  const auto crowd = ZQActorManager::Instance().findActorsByRange(_actor, _actor.getPos(), crowding, false);
  if (crowd.empty()) return;

  // Above 0 below the line through target and actor, whichever way that runs.
  const auto side = [&](const ZQActor* member) {
    return ZQVector2::cross(member->getCachedPos() - centre, line) * (line.fX < 0 ? -1 : 1);
  };
  const auto below = std::ranges::count_if(crowd, [&](const ZQActor* member) { return side(member) > 0; });
  const auto above = std::ranges::count_if(crowd, [&](const ZQActor* member) { return side(member) < 0; });
  // Those on the line count with the larger side.
  const double smaller = static_cast<double>(std::min(below, above));
  // With 3 on one side and 2 on the other the larger, 3, isn't above 2 * 1.5 and the actor stays;
  // 4 and 1 pass. An empty side makes any crowd lopsided.
  if (static_cast<double>(crowd.size()) - smaller <= smaller * kLopsided) return;
  // Somebody is found in either case: the larger side has a member, or, with both counts at 0, the
  // whole crowd lies on the line, which the test includes.
  const ZQActor* nearest = *std::ranges::find_if(
      crowd, [&](const ZQActor* member) { return below > above ? side(member) >= 0 : side(member) <= 0; });
  if (nearest->isMoving()) return;

  // Both crossings lie on the circle around the neighbour, so neither is farther from it.
  const auto crossing = ZQGlobals::insectTowCircle(centre, ring, nearest->getCachedPos(), crowding);
  // Circles that don't meet leave the actor where it is.
  if (crossing.count > 0) walkTo(crossing.count == 2 ? crossing.second : crossing.first);
}

void ZQMonsterAI::doSpeak(int group) {
  const ZQCsvTalk* talk = ZQActorNpc::getTalk(group, roll());
  if (!talk) return;
  _actor.addChatBubble(talk->strWords, talk->fLastTime);
  if (!talk->strVoice.empty()) CS_PlaySound(talk->strVoice);
}

}  // namespace zq

// The fight: choose a skill, get into position, cast, wait for its end, and do what follows it.
#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "ai/ZQCsvMonsterHPAI.h"
#include "ai/ZQMonsterAI.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

using AI = ZQMonsterAIConstants;

constexpr int kDeadFriend = 888;  // in place of a percentage
constexpr int kSideStep = 90;     // degrees to either side

const ZQCsvSkill* skillRow(int skill) { return ZQCsvSkillManager::Instance().getDataBySkillID(skill); }

std::optional<int> groupAt(const std::vector<int>& groups, int position) {
  return position < std::ssize(groups) ? std::optional(groups[position]) : std::nullopt;
}

}  // namespace

void ZQMonsterAI::updateDoSkill() {
  if (playTime() < _nBehaviorTime) return;
  const ZQActor* enemy = getFightTarget();
  if (!enemy) return changeState(EAIStateType::Idle);
  // Skill and distance were chosen for the stored target, so another one starts the choice anew.
  if (std::exchange(_flowTargetObj, enemy->getID()) != enemy->getID()) _aiflow = AI::FLOW_SELECTSKILL;
  if (!_actor.canDoSkill(nullptr)) return;

  flowSelectSkill();
  // The choice may have turned to a friend, and what a script did may have removed anybody.
  ZQActor* target = getFlowTarget();
  if (!target || flowReadySkill(*target)) return;
  // The steps test _aiflow themselves, so one update may take several: flowReadySkill finds a
  // cooldown, and flowDoBehaviorCD acts on it in the same call.
  flowAdjustDist(*target);
  flowAdjustOverlap(*target);
  flowWaitSkillFinish();
  if (!flowDoBehaviorFinish() && !flowDoBehaviorCD()) flowDoBehaviorCut();
}

ZQActor* ZQMonsterAI::getFlowTarget() const { return findActor(_flowTargetObj); }

// Waits until the actor is idle. The two adjusting steps compare _aiflow directly instead, so they
// can correct a walk that is under way.
bool ZQMonsterAI::isAtStep(int step) const { return _aiflow == step && _actor.isAIIdle(); }

void ZQMonsterAI::choose(const Choice& choice) {
  _choice = choice;
  _aiflow = AI::FLOW_READYSKILL;
}

void ZQMonsterAI::doSkillByID(int skill, std::optional<int> finishBehavior) {
  choose({skill, 1, finishBehavior});
}

void ZQMonsterAI::flowSelectSkill() {
  if (!isAtStep(AI::FLOW_SELECTSKILL)) return;
  // A script may choose for itself through doSkillByID; the step has then moved on and the table
  // is passed over.
  runAIScriptFunc(&DesignerScript::OnThinkingAttack, _actor.getID(), _flowTargetObj);
  if (_aiflow != AI::FLOW_SELECTSKILL) return;
  const AIPhase* phase = getCurPhaseData();
  if (!phase) return;
  // A rule may choose nothing, or a cooldown group alone; old groups mustn't mix with that.
  _choice = {};
  if (!selectHPSkill(*phase) && !selectFriendSkill(*phase)) selectByRule(*phase);
}

bool ZQMonsterAI::selectHPSkill(const AIPhase& phase) {
  const ZQCsvMonsterHPAI& row = *phase.row;
  for (int i = 0; i < std::ssize(row.listIHPTriggerSkill); ++i) {
    // The key is the bar and its threshold, not the skill: two skills with the same pair count as
    // one, and the first to finish uses up both. A threshold of 30 lets the skill go once 30
    // percent or less of the bar is left.
    const std::pair trigger(row.iHPNum, entryOf(row.listIHPSkillParam, i + 1));
    if (row.listIHPTriggerSkill[i] == 0 || getHPPercentInPhase() > trigger.second ||
        std::ranges::count(_hpskillcount, trigger) > 0)
      continue;
    choose({._flowSkillID = row.listIHPTriggerSkill[i],
            ._flowBehaviorFinish = groupAt(row.listIHPFinishBH, i),
            ._flowHpSkillPhase = trigger});
    return true;
  }
  return false;
}

bool ZQMonsterAI::selectFriendSkill(const AIPhase& phase) {
  const ZQCsvMonsterHPAI& row = *phase.row;
  const ZQActor* needy = row.iFriendSkillID != 0 ? checkFriend(row.iFriendSkillParamHP) : nullptr;
  if (!needy) return false;
  // From here the flow aims at the friend: the cast and its distance are measured to it.
  _flowTargetObj = needy->getID();
  doSkillByID(row.iFriendSkillID, row.iFriendFinishBH);
  return true;
}

const ZQActor* ZQMonsterAI::checkFriend(int percent) const {
  const ZQActor* found = nullptr;
  // Takes the first that fits, not the one worst off.
  ZQActorManager::Instance().forEach([&found, percent](const ZQActor& actor) {
    // A corpse has the fewest HP of all, and would keep a healer from everything else.
    if (found || !actor.isMonster() || actor.isDead() != (percent == kDeadFriend)) return;
    // Multiplied in 64 bits rather than divided: 29 of 100 HP against 30 percent compares 2900
    // with 3000.
    if (actor.isDead() || actor.getHP() * std::int64_t{100} < actor.getHPMax() * std::int64_t{percent})
      found = &actor;
  });
  return found;
}

void ZQMonsterAI::selectByRule(const AIPhase& phase) {
  const ZQCsvMonsterHPAI& row = *phase.row;
  const auto chooseAt = [&](int position) {
    choose({entryOf(row.listISkill, position + 1), 1, groupAt(row.listISkillFinishBH, position),
            groupAt(row.listISkillCDBH, position), groupAt(row.listISkillCutBH, position)});
  };
  switch (row.iSkillRegular) {
    case AI::SKILL_RULE_DISTANCE:
      // When firstBeyond finds no skill, the last of byRange is taken, and the flow walks closer
      // if that is still too far.
      if (const ZQActor* target = getFlowTarget(); target && !phase.byRange.empty())
        chooseAt(phase.byRange[phase.firstBeyond(distanceTo(*target)).value_or(phase.byRange.size() - 1)]
                     .position);
      return;
    case AI::SKILL_RULE_PROBABILITY: {
      // With totals of 40 and 70 a roll of 55 takes position 1. At 70 or more nothing is chosen,
      // and the next update rolls again.
      const int rolled = roll();
      for (int position = 0; position < std::ssize(phase.totals); ++position)
        if (rolled < phase.totals[position]) return chooseAt(position);
      return;
    }
    case AI::SKILL_RULE_CD: {
      // Takes the first skill in row order that is ready. When they all cool, the first one's
      // cooldown behaviour fills the wait.
      std::optional<int> cooling;
      for (int position = 0; position < AIPhase::kSkills; ++position) {
        const int skill = entryOf(row.listISkill, position + 1);
        if (skill == 0) continue;
        if (!isCD(skill)) return chooseAt(position);
        if (!cooling) cooling = position;
      }
      if (!cooling) return;
      _choice._flowBehaviorCD = groupAt(row.listISkillCDBH, *cooling);
      _aiflow = AI::FLOW_DOBEHAVIORCD;
    }
  }
}

bool ZQMonsterAI::flowReadySkill(ZQActor& target) {
  if (!isAtStep(AI::FLOW_READYSKILL)) return false;
  const int skill = _choice._flowSkillID;
  // A cooldown goes before distance, so the actor doesn't walk for a skill it can't use yet;
  // crowding is tested last, and for a rolled part of the casts.
  if (isCD(skill))
    _aiflow = AI::FLOW_DOBEHAVIORCD;
  else if (isDistFar(skill, target))
    _aiflow = AI::FLOW_ADJUSTDIST;
  else if (roll() < ZQConfig::Instance().fMonsterOverlapCheckPercent && isCrowded())
    _aiflow = AI::FLOW_ADJUSTOVERLAP;
  if (_aiflow != AI::FLOW_READYSKILL) return false;

  // Before the cast, which may be cut at once.
  _aiflow = AI::FLOW_WAITSKILLFINISH;
  _actor.syncLookAt(target.getPos());
  if (tryDoSkill(skill, _choice._flowSkillLevel, target, target.getPos())) {
    // Milliseconds to seconds: 1500 gives 1.5.
    _nSkillWillFinishTime = playTime() + skillRow(skill)->iSkillTimeAll * 0.001;
    _actor.setFightingStatus(true);
  } else {
    // A refused cast is followed by the same behaviour as a finished one, but an HP trigger isn't
    // counted as used.
    _aiflow = AI::FLOW_DOBEHAVIORFINISH;
  }
  return true;
}

bool ZQMonsterAI::isCD(int skill) const { return _actor.getActorSkill().isCD(skill); }

bool ZQMonsterAI::isDistFar(int skill, ZQActor& target) const {
  const ZQCsvSkill* row = skill != 0 ? skillRow(skill) : nullptr;
  if (!row) return false;
  ZQSkillManager& rules = ZQSkillManager::Instance();
  // Other refusals don't count as far, so the flow doesn't walk because of them.
  if (!rules.canDoSkill(*row, _actor, &target, target.getPos()))
    return rules.getLastSkillCode() == ESkillResultCode::Distance;
  // The rules don't measure a skill that goes off around its caster.
  return entryOf(row->listITargetType, 1) == ESkillTargetType::Enemy &&
         row->fRangeForClient < distanceTo(target);
}

bool ZQMonsterAI::isCrowded() const {
  return ZQActorManager::Instance().isAnyActorInRange(_actor, _actor.getPos(),
                                                      ZQConfig::Instance().fMonsterOverlapDist, false);
}

bool ZQMonsterAI::tryDoSkill(int skill, int level, const ZQActor& target, const ZQVector2& pos) {
  if (skill == 0) return false;
  if (ActorSkill& skills = _actor.getActorSkill(); !skills.isMainSkill(skill))
    skills.addMainSkill(skill, level);
  return ZQSkillManager::Instance().doSkill(_actor.getID(), skill, level, target.getID(), pos);
}

void ZQMonsterAI::flowAdjustDist(const ZQActor& target) {
  if (_aiflow != AI::FLOW_ADJUSTDIST) return;
  const ZQCsvSkill* row = skillRow(_choice._flowSkillID);
  if (!row) return;
  // The hold lets the actor walk for 0.2 seconds before the target's new position is looked at.
  if (moveToTarget(row->fRangeForClient, target))
    _nBehaviorTime = playTime() + _nMoveToTargetInterval;
  else
    _aiflow = AI::FLOW_READYSKILL;
}

void ZQMonsterAI::flowAdjustOverlap(const ZQActor& target) {
  if (_aiflow != AI::FLOW_ADJUSTOVERLAP) return;
  // Asked again on each visit, so the side steps end as soon as there is room.
  if (!isCrowded()) {
    _aiflow = AI::FLOW_READYSKILL;
    return;
  }
  const ZQVector2 away = (_actor.getCachedPos() - target.getCachedPos()).normalized();
  walkTo(target.getCachedPos() + turned(away, randomInt(-kSideStep, kSideStep)) * _nMoveDistMin);
  _nBehaviorTime = playTime() + _nMoveToTargetInterval;
}

void ZQMonsterAI::flowWaitSkillFinish() {
  if (_aiflow != AI::FLOW_WAITSKILLFINISH || !isSkillFinished()) return;
  _aiflow = AI::FLOW_DOBEHAVIORFINISH;
  // Only now: an HP-trigger skill that was cut comes again.
  if (_choice._flowHpSkillPhase) _hpskillcount.push_back(*_choice._flowHpSkillPhase);
}

bool ZQMonsterAI::flowDoBehaviorFinish() {
  return flowDoBehavior(AI::FLOW_DOBEHAVIORFINISH, _choice._flowBehaviorFinish);
}
bool ZQMonsterAI::flowDoBehaviorCD() {
  return flowDoBehavior(AI::FLOW_DOBEHAVIORCD, _choice._flowBehaviorCD);
}
bool ZQMonsterAI::flowDoBehaviorCut() {
  return flowDoBehavior(AI::FLOW_DOBEHAVIORCUT, _choice._flowBehaviorCut);
}

// A step without a group still ends here. A hold set by the behaviour delays the next choice
// through updateDoSkill.
bool ZQMonsterAI::flowDoBehavior(int step, std::optional<int> group) {
  if (!isAtStep(step)) return false;
  doBehavior(group);
  _aiflow = AI::FLOW_SELECTSKILL;
  return true;
}

// Works from whatever step the flow is at. It takes the flow out of the wait, so
// flowWaitSkillFinish doesn't record the HP trigger.
void ZQMonsterAI::onCutEvent() {
  if (getCurPhaseData()) _aiflow = AI::FLOW_DOBEHAVIORCUT;
}

// A bar holds the maximum over the number of bars, which needn't be whole: the HP are multiplied instead.
int ZQMonsterAI::getCurPhase() const {
  const int most = _actor.getHPMax();
  if (most == 0) return 1;
  // With 1000 HP at most and 3 bars, 334 HP give 333 * 3 = 999 and bar 1, 335 give 1002 and bar 2.
  // Without the - 1, full HP would land in bar 4. 0 HP give -3, which the correction below rounds
  // down: bar 0.
  const std::int64_t scaled = (std::int64_t{_actor.getHP()} - 1) * _nHPNumMax;
  return static_cast<int>(scaled / most - (scaled % most < 0) + 1);
}

const AIPhase* ZQMonsterAI::getCurPhaseData() const {
  if (_listAI.empty()) return nullptr;
  const auto at =
      std::ranges::find(_listAI, getCurPhase(), [](const AIPhase& phase) { return phase.row->iHPNum; });
  return at == _listAI.end() ? nullptr : &*at;
}

double ZQMonsterAI::getHPPercentInPhase() const {
  const int most = _actor.getHPMax();
  // 500 of 1000 HP in 3 bars give 1500 % 1000 = 500, so 50 percent. A remainder of 0 is a bar
  // still full, so 100; 0 HP give 100 as well.
  const std::int64_t rest = most > 0 ? std::int64_t{_actor.getHP()} * _nHPNumMax % most : 0;
  return rest > 0 ? static_cast<double>(rest * 100) / most : 100;
}

}  // namespace zq

// How a monster thinks in a client-run dungeon: whom it fights (ZQMonsterAI.cpp), with which skill
// (ZQMonsterAIFlow.cpp) and what it does in between (ZQMonsterAIBehavior.cpp). Partners and pets fight the
// same way, with targets of their own.
#pragma once

#include <optional>
#include <span>
#include <vector>

#include "ai/AITables.h"
#include "ai/ZQActorAI.h"
#include "ai/ZQDesignerScriptRegistry.h"
#include "core/ZQGameClient.h"

namespace zq {

struct ZQCsvMonster;

class ZQMonsterAI : public ZQActorAI {
 public:
  using ZQActorAI::ZQActorAI;
  void reset() override;
  bool init() override;
  void update() override;

  // ---- targets. A monster that finds one takes up the fight.
  ZQActor* getFightTarget() override;
  void addAggro(ZQActor& actor, double value, bool set = false);
  void setAggro(ZQActor& actor, double value) { addAggro(actor, value, true); }
  void removeAggro(std::int64_t actor);
  void clearAggroList();
  struct AggroTarget {
    ZQActor* actor = nullptr;
    double value = 0;
  };
  // The highest value above 0; of equal ones the oldest entry.
  AggroTarget getAggroTarget() const;
  void onHurtEvent();

  // ---- skills
  bool isCD(int skill) const;
  // Casts now, whatever the flow is at. A skill that the actor lacks is given to it first.
  virtual bool tryDoSkill(int skill, int level, const ZQActor& target, const ZQVector2& pos);
  // The flow's next skill, and the behaviour group after it.
  void doSkillByID(int skill, std::optional<int> finishBehavior = std::nullopt);
  // No AI has a use yet for the end of its own skill, or for its master's cast.
  void onSkillResult() {}
  void onMasterSkill(int skill) {}
  void onCutEvent();
  // HP bars count from 1, the last to be lost.
  int getCurPhase() const;
  const AIPhase* getCurPhaseData() const;
  double getHPPercentInPhase() const;

  // ---- behaviours: one row of a group, by a roll
  void doBehavior(std::optional<int> group);
  void doSpeak(int group);

 protected:
  // What the flow is about to cast or has cast, and the behaviour groups for each way that can end.
  struct Choice {
    int _flowSkillID = 0;
    int _flowSkillLevel = 1;
    std::optional<int> _flowBehaviorFinish, _flowBehaviorCD, _flowBehaviorCut;
    // Phase and threshold of an HP-trigger skill.
    std::optional<std::pair<int, int>> _flowHpSkillPhase;
  };

  // Monsters stroll while idle and run while they fight.
  virtual void changeState(int state);
  void updateIdle() override;
  void updateFindTarget() override;
  void updateDoSkill() override;
  virtual void flowSelectSkill();
  bool isAtStep(int step) const;
  void choose(const Choice& choice);
  void initBattleAI(int group);

  // 0 is no script.
  void setServerAIScript(EDesignerScriptKind kind, int id);
  template <class Handler>
  const Handler* getAIScriptFunc(Handler DesignerScript::*event) const {
    return _script && _script->*event ? &(_script->*event) : nullptr;
  }
  // False when there is no handler.
  template <class Handler, class... Args>
  bool runAIScriptFunc(Handler DesignerScript::*event, Args&&... args) const {
    const Handler* handler = getAIScriptFunc(event);
    if (handler) (*handler)(args...);
    return handler;
  }

  double distanceTo(const ZQActor& other) const;
  void walkTo(const ZQVector2& pos);

 private:
  static constexpr double _nCheckEyeShotInterval = 0.5, _nCheckAggroListInterval = 2;
  static constexpr double _nMoveDistMin = 1, _nMoveToTargetInterval = 0.2;

  // Null for partners and pets.
  const ZQCsvMonster* getMonsterCsv() const;
  void initIdleAI(int group);
  void initScriptAI(int script);
  void checkEyeShot();
  void informAroundMonster(std::span<ZQActor* const> around, ZQActor& target, double value);
  void checkAggroList();
  void checkIdleBehavior();
  void checkPatrol();
  // False when the target is in range already.
  bool moveToTarget(double range, const ZQActor& target);

  ZQActor* getFlowTarget() const;
  bool selectHPSkill(const AIPhase& phase);
  bool selectFriendSkill(const AIPhase& phase);
  void selectByRule(const AIPhase& phase);
  const ZQActor* checkFriend(int percent) const;
  // True when a cast was tried.
  bool flowReadySkill(ZQActor& target);
  void flowAdjustDist(const ZQActor& target);
  void flowAdjustOverlap(const ZQActor& target);
  void flowWaitSkillFinish();
  bool flowDoBehaviorFinish();
  bool flowDoBehaviorCD();
  bool flowDoBehaviorCut();
  bool flowDoBehavior(int step, std::optional<int> group);
  bool isDistFar(int skill, ZQActor& target) const;
  bool isCrowded() const;
  bool isSkillFinished() const { return _nSkillWillFinishTime < playTime(); }

  void rollBehavior(std::span<const AIBehavior> group);
  void processBehavior(const AIBehavior& behavior);
  void stepTowards(const ZQActor& target, double step);
  void moveAbout(const ZQActor& target, double most);
  void moveToDistance(const ZQActor& target, double wanted, double most);
  void moveToSkillDistance(const ZQActor& target, const AIPhase& phase, double most);
  void scatter(const ZQActor& target, const AIBehavior& behavior);
  // Percentages are rolled from 0 to 100, both included: a chance of 100 fails once in 101 times.
  static int roll();
  static ZQVector2 turned(const ZQVector2& direction, double degrees);

  struct Aggro {
    std::int64_t actor;
    double value;
  };
  std::vector<Aggro> _listAggro;  // in the order of their coming
  double _nCheckEyeShotTime = 0, _nCheckAggroListTime = 0;

  double _nBehaviorTime = 0;  // it holds until then, idle or fighting
  std::span<const AIBehavior> _listBehavior;
  std::span<const ZQVector2> _patrolList;
  std::size_t _patrolIndex = 0;  // of the next point
  bool _patrolWork = false;

  std::span<const AIPhase> _listAI;
  int _nHPNumMax = 0;
  std::vector<std::pair<int, int>> _hpskillcount;  // the HP-trigger skills that were used
  int _aiflow = ZQMonsterAIConstants::FLOW_SELECTSKILL;
  std::int64_t _flowTargetObj = 0;
  Choice _choice;
  double _nSkillWillFinishTime = 0;

  const DesignerScript* _script = nullptr;
};

}  // namespace zq

/*
 * Turns the condition codes of a dungeon's flow into objects that know whether they hold. kindOf
 * maps a code to a kind, and create builds the class registered for that kind. Script and interval
 * conditions are worked out in check, while the others change their state when onEvent hands them
 * an event.
 */
#include "ectype/ZQEctypeCondition.h"

#include "actor/ZQActorMain.h"
#include "core/ZQGlobals.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"

namespace zq {
namespace {

using Code = EEctypeConstants;
using Kind = EEctypeCondition;

// Keeps no state of its own: each check asks the dungeon, the player or the records afresh, so a
// condition that held can fail again.
class ZQEctypeConditionScript final : public ZQEctypeCondition {
  bool check(double) override { return _bIsTrue = holds(); }

  bool holds() const {
    ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
    const EctypeParameters& p = _parameters;
    switch (_code) {
      case Code::COND_TIMER_GREATER:
        return dungeon.getTimer(p.text(1)) >= p.number(2);
      case Code::COND_ECTYPE_PASSED:
        return dungeon.getPassedTime() >= p.number(1);
      case Code::COND_ECTYPE_VAL_EQUAL:
        // An exact comparison. A missing second parameter reads as 0, so it then asks whether the
        // variable is 0.
        return dungeon.getVar(p.text(1)) == p.number(2);
      case Code::COND_ECTYPE_VAL_GREATER:  // the tables mean "at least"
        return dungeon.getVar(p.text(1)) >= p.number(2);
      case Code::COND_ECTYPE_DELAY_GREATER:
        return dungeon.getTimer(kDelayTimer) >= p.number(1);
      case Code::COND_ECTYPE_VAL_LESS:
        return dungeon.getVar(p.text(1)) < p.number(2);
      case Code::COND_PLAYER_AREA_ROUND: {
        const ZQVector2 pos = ZQActorMain::Instance().getPos();
        return ZQGlobals::isIntersectPointCircle(pos.fX, pos.fY, p.number(1), p.number(2), p.number(3));
      }
      case Code::COND_PLAYER_AREA_SQUARE: {
        const ZQVector2 pos = ZQActorMain::Instance().getPos();
        return ZQGlobals::isIntersectPointRectangle(pos.fX, pos.fY, p.number(1), p.number(2), p.number(3),
                                                    p.number(4));
      }
      case Code::COND_PLAYER_FINISHD_ECTYPE:
        // Compares two truths: "12;1" holds once dungeon 12 is finished, "12;0" or a lone "12" as
        // long as it is not.
        return ZQActorEctype::Instance().isFinish(p.whole(1)) == p.flag(2);
      case Code::COND_MONSTER_ALLDEAD:
        return dungeon.isMonsterAllDead();
      case Code::COND_MONSTER_DEAD:
        return dungeon.isMonsterTypeDead(p.whole(1));
    }
    return false;
  }
};

class ZQEctypeConditionLoopInterval final : public ZQEctypeCondition {
  // Strictly more than the interval is needed: for 1 and steps of 0.4 the sums 0.4 and 0.8 fail,
  // and 1.2 holds. It then goes on holding until a reset.
  bool check(double delta) override { return _bIsTrue = (_gathered += delta) > _parameters.number(1); }
  void reset() override {
    // Starts from 0 again, so the part by which the interval was overshot is not carried over.
    _gathered = 0;
    setFalse();
  }
  double _gathered = 0;
};

// Does not look at the event at all, so whoever delivers events must pass on only those of the
// right kind.
class AnyEvent final : public ZQEctypeCondition {
  void onEvent(const EctypeEvent&) override { setTrue(); }
};
using ZQEctypeConditionPlayerEnter = AnyEvent;
using ZQEctypeConditionPlayerLeave = AnyEvent;

// An event with another id changes nothing, so once true it stays true until it is reset.
class EventOfID final : public ZQEctypeCondition {
  void onEvent(const EctypeEvent& event) override {
    if (event.id == _parameters.whole(1)) setTrue();
  }
};
using ZQEctypeConditionPlayerUseSkill = EventOfID;
using ZQEctypeConditionEctypeUseItem = EventOfID;
using ZQEctypeConditionMonsterDeadOnce = EventOfID;

// The count outlasts a reset: once it is reached, a loop fires at every further death.
class ZQEctypeConditionMonsterDeadCount final : public ZQEctypeCondition {
  void onEvent(const EctypeEvent& event) override {
    // The id is tested first, so other deaths do not count. For "7;3" the third death of 7 sets
    // it, and after a reset the fourth does so at once, as 4 >= 3.
    if (event.id == _parameters.whole(1) && ++_count >= _parameters.number(2)) setTrue();
  }
  int _count = 0;
};

class ZQEctypeConditionNpcInteract final : public ZQEctypeCondition {
  // Unlike EventOfID, an interaction with another id turns it false again: the latest one decides.
  void onEvent(const EctypeEvent& event) override { _bIsTrue = event.id == _parameters.whole(1); }
};

// Gives every class a factory of the same signature, which lets the table below hold them as plain
// function pointers.
template <class Condition>
std::shared_ptr<ZQEctypeCondition> make() {
  return std::make_shared<Condition>();
}

// Kinds that share a class still need a row each. A kind returned by kindOf but absent here would
// make create return null.
constexpr struct {
  int kind;
  std::shared_ptr<ZQEctypeCondition> (*make)();
} EctypeConditionMap[] = {
    {Kind::CONDITION_SCRIPT, make<ZQEctypeConditionScript>},
    {Kind::CONDITION_LOOP_INTERVAL, make<ZQEctypeConditionLoopInterval>},
    {Kind::CONDITION_PLAYER_ENTER, make<ZQEctypeConditionPlayerEnter>},
    {Kind::CONDITION_PLAYER_LEAVE, make<ZQEctypeConditionPlayerLeave>},
    {Kind::CONDITION_PLAYER_USESKILL, make<ZQEctypeConditionPlayerUseSkill>},
    {Kind::CONDITION_PLAYER_USEITEM, make<ZQEctypeConditionEctypeUseItem>},
    {Kind::CONDITION_MONSTER_DEAD_ONCE, make<ZQEctypeConditionMonsterDeadOnce>},
    {Kind::CONDITION_MONSTER_DEAD_COUNT, make<ZQEctypeConditionMonsterDeadCount>},
    {Kind::CONDITION_NPC_INTERACT, make<ZQEctypeConditionNpcInteract>},
};

}  // namespace

// Each call makes a new object, so that no two conditions share a count or a gathered time. The
// caller must be ready for null when the kind has no row.
std::shared_ptr<ZQEctypeCondition> ZQEctypeCondition::create(int kind) {
  for (const auto& entry : EctypeConditionMap)
    if (entry.kind == kind) return entry.make();
  return nullptr;
}

// Many codes fall together into the script kind, so the code itself must reach the object as well:
// holds switches on it. A new script code needs a case both there and here.
int ZQEctypeCondition::kindOf(int code) {
  switch (code) {
    case Code::COND_TIMER_GREATER:
    case Code::COND_ECTYPE_PASSED:
    case Code::COND_ECTYPE_VAL_EQUAL:
    case Code::COND_ECTYPE_VAL_GREATER:
    case Code::COND_ECTYPE_DELAY_GREATER:
    case Code::COND_ECTYPE_VAL_LESS:
    case Code::COND_PLAYER_AREA_ROUND:
    case Code::COND_PLAYER_AREA_SQUARE:
    case Code::COND_PLAYER_FINISHD_ECTYPE:
    case Code::COND_MONSTER_ALLDEAD:
    case Code::COND_MONSTER_DEAD:
      return Kind::CONDITION_SCRIPT;
    case Code::COND_INTERVAL:
      return Kind::CONDITION_LOOP_INTERVAL;
    // These two are crosswise, and the tables are written for that.
    case Code::COND_PLAYER_ENTER_ECTYPE:
      return Kind::CONDITION_PLAYER_LEAVE;
    case Code::COND_PLAYER_LEAVE_ECTYPE:
      return Kind::CONDITION_PLAYER_ENTER;
    case Code::COND_PLAYER_USESKILL:
      return Kind::CONDITION_PLAYER_USESKILL;
    case Code::COND_PLAYER_USEITEM:
      return Kind::CONDITION_PLAYER_USEITEM;
    case Code::COND_NPC_INTERACT:
      return Kind::CONDITION_NPC_INTERACT;
    case Code::COND_MONSTER_DEAD_ONCE:
      return Kind::CONDITION_MONSTER_DEAD_ONCE;
    case Code::COND_MONSTER_DEAD_COUNT:
      return Kind::CONDITION_MONSTER_DEAD_COUNT;
  }
  // An unknown code gives 0 instead of a kind.
  return 0;
}

}  // namespace zq

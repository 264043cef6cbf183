// The scripted boss fights. All their state is in dungeon variables, whose numbers the dungeons' flows and
// the other scripts know: monsters of one script share it, and an event runs at most one step.
#include "ai/ZQDesignerScriptRegistry.h"
#include "ai/serverfunc.h"
#include "common/Format.h"
#include "core/Random.h"
#include "core/ZQGlobals.h"

namespace zq {
namespace {

constexpr int kScope = -1;
constexpr double kAddedFacing = 90;
constexpr double kArrived = 0.5;
constexpr int kSecond = 10;  // stamps are tenths
constexpr int kShowSkill = 20129;
constexpr int kSignal = 2;  // from script 95 to script 15102

struct Var {
  std::int64_t index;
  int get() const { return ZQGlobals::toInt(C_GetEctypeIntVar(kScope, index)); }
  void set(double value) const { C_SetEctypeIntVar(kScope, index, value); }
  void increase() const { set(get() + 1.0); }

  // As a time stamp.
  void stamp() const { set(std::floor(kSecond * CC_GetEctypeTime())); }
  bool isOlderThan(int tenths) const {
    return kSecond * CC_GetEctypeTime() >= static_cast<double>(get()) + tenths;
  }
};

// True once a second, and first a second after the first call.
bool ticks(Var stamp) {
  const bool started = stamp.get() != 0;
  if (started && !stamp.isOlderThan(kSecond)) return false;
  stamp.stamp();
  return started;
}

void performEvery(int tenths, Var stamp, std::int64_t monster, int behavior) {
  if (stamp.get() != 0 && !stamp.isOlderThan(tenths)) return;
  CC_ActorDoBehavior(monster, behavior);
  stamp.stamp();
}

ZQVector2 posInTenths(std::int64_t boss) {
  const ZQVector2 pos = CC_GetActorPos(boss);
  return {std::floor(10 * pos.fX) / 10, std::floor(10 * pos.fY) / 10};
}

// Sends the boss there until it is.
bool arrives(std::int64_t boss, const ZQVector2& goal) {
  const ZQVector2 off = posInTenths(boss) - goal;
  if (std::abs(off.fX) < kArrived && std::abs(off.fY) < kArrived) return true;
  C_AIMoveToPos(boss, goal.fX, goal.fY);
  return false;
}

void place(std::int64_t boss, const ZQVector2& pos) { C_SetPos(boss, pos.fX, pos.fY); }

void addMonster(int monster, const ZQVector2& pos) {
  CC_AddMonster(monster, pos.fX, pos.fY, kAddedFacing, 0, false, 0);
}

// A fight in HP bands. Each state but the first counts its steps in the variable of its own number.
namespace MonsterFunction_72 {

constexpr Var kState{10}, kTeleports{11}, kFinale{12};
enum State { Choose, FirstTeleport, LastTeleport = 3, Reinforce, Finale };
constexpr int kVanish = 20119, kReturn = 20127;
constexpr int kGuard = 91, kReinforcement = 89;
constexpr int kFinalePercent = 40;

constexpr struct {
  int least, most;  // percent
  int teleports;    // it starts one while fewer are done
  std::optional<ZQVector2> guard;
} kBands[] = {{90, 95, 1, std::nullopt},          {80, 85, 2, ZQVector2{17.5, 26.5}},
              {70, 75, 2, std::nullopt},          {60, 65, 2, ZQVector2{13.5, 22.5}},
              {50, 55, 3, ZQVector2{22.5, 24.5}}, {40, 45, 4, std::nullopt}};

constexpr struct {
  ZQVector2 post;
  double facing;
  int skill;
  ZQVector2 back;
} kTeleportsByState[] = {{{18, 26.5}, 270, 20093, {18, 23}},
                         {{14.5, 23.5}, 0, 20095, {18, 23.5}},
                         {{21.5, 23.5}, 180, 20100, {18, 23.5}}};

void choose(std::int64_t boss, std::int64_t target) {
  const std::int64_t hp = C_GetCharHP(boss) * std::int64_t{100}, most = C_GetCharMaxHP(boss);
  if (hp <= most * kFinalePercent) kState.set(Finale);
  for (const auto& band : kBands) {
    if (hp < most * band.least || hp > most * band.most) continue;
    if (kTeleports.get() >= band.teleports) return;
    if (band.guard) addMonster(kGuard, *band.guard);
    return kState.set(randomInt(FirstTeleport, LastTeleport));
  }
  switch (randomInt(1, 3)) {
    case 1:
      return C_DoSkill(boss, target, 20062);
    case 2:
      return C_DoSkill(boss, target, 20065);
    default:
      return CC_ActorDoBehavior(boss, 122);
  }
}

void teleport(int state, std::int64_t boss, std::int64_t target) {
  const auto& way = kTeleportsByState[state - FirstTeleport];
  const Var step{state};
  switch (step.get()) {
    case 0:
      C_DoSkill(boss, target, kVanish);
      break;
    case 1:
      place(boss, way.post);
      CC_ActorDirAngle(boss, way.facing);
      CC_ActorDoBehavior(boss, 112);
      break;
    case 2:
      C_DoSkill(boss, target, way.skill);
      break;
    case 3:
      CC_ActorDoBehavior(boss, 8);
      break;
    case 4:
      C_DoSkill(boss, target, kReturn);
      break;
    case 5:
      place(boss, way.back);
      break;
    case 6:
      CC_ActorDoBehavior(boss, 8);
      kState.set(Choose);
      kTeleports.increase();
      return step.set(0);
    default:
      return;
  }
  step.increase();
}

// Only the dungeon's flow asks for it, and only its first asking is answered.
void reinforce(std::int64_t boss) {
  const Var step{Reinforce};
  if (step.get() != 0) return kState.set(Choose);
  for (const double y : {28.5, 29.5})
    for (const double x : {17.5, 18.5}) addMonster(kReinforcement, {x, y});
  CC_ActorDoBehavior(boss, 119);
  step.increase();
}

void finale(std::int64_t boss, std::int64_t target) {
  const Var step{Finale};
  switch (step.get()) {
    case 0:
      CC_ActorDoBehavior(boss, 120);
      break;
    case 1:
    case 3:
      C_DoSkill(boss, target, kVanish);
      break;
    case 2:
      place(boss, {13.5, 21.5});
      CC_ActorDoBehavior(boss, 121);
      kFinale.set(1);
      break;
    case 4:
      place(boss, {7.5, 22.5});
      CC_ActorDoBehavior(boss, 121);
      break;
    case 5:
      C_DoSkill(boss, target, 20099);
      break;
    case 6:
      kFinale.set(2);
      break;
    default:
      return;
  }
  step.increase();
}

void OnThinkingAttack(std::int64_t boss, std::int64_t target) {
  const int state = kState.get();
  if (state == Choose) choose(boss, target);
  if (state >= FirstTeleport && state <= LastTeleport) teleport(state, boss, target);
  if (state == Reinforce) reinforce(boss);
  if (state == Finale) finale(boss, target);
}

}  // namespace MonsterFunction_72

// Walks three points with pauses, performs, and gives the signal.
namespace MonsterFunction_95 {

constexpr Var kState{10}, kStamp{20}, kStep{1}, kPauses{30};

// All pauses count on one variable.
bool hasPaused(int total) {
  if (kPauses.get() >= total) return true;
  kPauses.increase();
  return false;
}

void HeartBeat(std::int64_t boss) {
  if (!ticks(kStamp)) return;
  if (kState.get() == 0) return kState.set(1);
  if (kState.get() != 1) return;
  switch (kStep.get()) {
    case 0:
      if (!arrives(boss, {30.5, 5.5})) return;
      CC_ActorDoBehavior(boss, 200);
      break;
    case 1:
      if (!arrives(boss, {32.5, 5.5}) || !hasPaused(1)) return;
      CC_ActorDoBehavior(boss, 202);
      break;
    case 2:
      if (!arrives(boss, {31.5, 4.5}) || !hasPaused(3)) return;
      CC_ActorDoBehavior(boss, 203);
      break;
    case 3:
    case 5:
      break;
    case 4:
      if (!hasPaused(4)) return;
      C_DoSkill(boss, boss, kShowSkill);
      break;
    case 6:
      Var{kSignal}.set(1);
      break;
    default:
      return;
  }
  kStep.increase();
}

}  // namespace MonsterFunction_95

// Waits for the dungeon's flow, then walks to its point and performs.
namespace MonsterFunction_96 {

constexpr int kWaiting = 1, kRunning = 21;
constexpr Var kState{40}, kStamp{50}, kStep{kRunning};

void HeartBeat(std::int64_t boss) {
  if (!ticks(kStamp)) return;
  C_Debug("time" + numberText(CC_GetEctypeTime()));
  if (kState.get() == 0) return kState.set(kWaiting);
  if (kState.get() != kRunning) return;
  switch (kStep.get()) {
    case 0:
      C_Debug("1==" + numberText(posInTenths(boss).fX) + "==" + numberText(posInTenths(boss).fY));
      if (!arrives(boss, {36.5, 23.5})) return;
      CC_ActorDoBehavior(boss, 200);
      break;
    case 1:
      C_DoSkill(boss, boss, kShowSkill);
      break;
    case 2:
      break;
    default:
      return;
  }
  kStep.increase();
}

}  // namespace MonsterFunction_96

// The first to see the signal jumps.
void MonsterFunction_15102(std::int64_t monster) {
  const Var signal{kSignal};
  if (signal.get() != 1) return;
  CC_ActorJump(monster, 110.5, 56.5);
  signal.set(2);
}

// Each monster by its own clock, while the dungeon's flow wants it.
void MonsterFunction_15115(std::int64_t monster) {
  if (Var{61}.get() == 1) performEvery(3 * kSecond, Var{monster}, monster, 15115);
}

// One clock for all of them.
void MonsterFunction_15120(std::int64_t monster) { performEvery(2 * kSecond, Var{50}, monster, 15120); }

}  // namespace

std::optional<DesignerScript> makeMonsterScript(int id) {
  switch (id) {
    case 72:
      return DesignerScript{.OnThinkingAttack = MonsterFunction_72::OnThinkingAttack};
    case 95:
      return DesignerScript{.HeartBeat = MonsterFunction_95::HeartBeat};
    case 96:
      return DesignerScript{.HeartBeat = MonsterFunction_96::HeartBeat};
    case 15102:
      return DesignerScript{.HeartBeat = MonsterFunction_15102};
    case 15115:
      return DesignerScript{.HeartBeat = MonsterFunction_15115};
    case 15120:
      return DesignerScript{.HeartBeat = MonsterFunction_15120};
    default:
      return std::nullopt;
  }
}

}  // namespace zq

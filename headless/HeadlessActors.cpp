/*
 * Plays the actors without graphics: each one moves along its points, runs down its timers for
 * jumps and casts, and notes in HeadlessSkills what a player would see. Orders from the logic
 * mostly just set a state, and the tick registered with HeadlessHost carries it out as time
 * passes. News of the main actor, such as a landing, a finished special move or its death, goes
 * back to ZQActorMain through HeadlessHost::later(). The free functions at the end add and remove
 * entries in the map of HeadlessActors, where one id can have a full and a light object at once,
 * and steer the main actor.
 */
#include "headless/HeadlessActors.h"

#include "actor/ZQActorMain.h"
#include "actor/actor.enums.h"
#include "common/Log.h"
#include "common/Scratch.h"
#include "core/ZQGameManager.h"
#include "core/core.enums.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessScene.h"
#include "headless/HeadlessSkills.h"
#include "mainscreen/uijoystick.h"

namespace zq {

template class Singleton<HeadlessActors>;

namespace {
// In seconds, like the delta that runs them down.
constexpr double kJumpTime = 0.6;
constexpr double kActionTime = 0.4;
constexpr double kEffectTime = 2;
}  // namespace

double HeadlessActor::GetPosY() { return HeadlessScene::Instance().cell(pos).height; }

// A special move reports None here, so callers have to ask IsSpecialMove() for it.
int HeadlessActor::CS_GetMoveType() {
  switch (_move) {
    case Move::Walk:
      return EMoveType::Normal;
    case Move::Fast:
      return EMoveType::FastMove;
    default:
      return EMoveType::None;
  }
}

// Only a walk ends when the actor is put elsewhere. A dash or special move goes on from the new
// place to its old goal.
void HeadlessActor::place(const ZQVector2& where) {
  ++_orders;
  pos = where;
  if (_move == Move::Walk) endMove();
}

void HeadlessActor::face(const ZQVector2& point) {
  // The actor's own place gives no direction, so the old one stays.
  if (!(point == pos)) dir = (point - pos).normalized();
}

void HeadlessActor::SetMovable(bool value) {
  _movable = value;
  // A dash or a push carries on: it is not the actor's own doing.
  if (!value && _move == Move::Walk) StopMove();
}

// Counts as an order even when nothing moves. A special move runs on, since only StopSpecialMove()
// or a new movement takes it away.
void HeadlessActor::StopMove() {
  ++_orders;
  if (_move == Move::Walk || _move == Move::Fast) endMove();
}

void HeadlessActor::StopSpecialMove() {
  if (_move == Move::Special) endMove();
}

void HeadlessActor::endMove() {
  _move = Move::None;
  _path.clear();
}

// Replaces a walk or a dash, but is ignored during a special move, while the actor may not move,
// or without points. An ignored call does not count as an order.
void HeadlessActor::walk(const std::vector<ZQVector2>& path) {
  if (!_movable || _move == Move::Special || path.empty()) return;
  ++_orders;
  _move = Move::Walk;
  _path = path;
  _moveSpeed = 0;  // its own
  _endDir = {};
}

void HeadlessActor::PushNormalMoveEvent(double x, double y) {
  Scratch<ZQVector2> path;
  path.push_back({x, y});
  walk(path);
}

void HeadlessActor::PushDirMoveEvent(double x, double y, double dirX, double dirY) {
  PushNormalMoveEvent(x, y);
  // SetMovable(false) has ended any older walk, so Walk here means the order was taken and the
  // direction can wait for the arrival. Otherwise the actor turns at once.
  if (_move == Move::Walk)
    _endDir = {dirX, dirY};
  else
    dir = {dirX, dirY};
}

// Unlike walk(), this asks neither for _movable nor for a running special move. A special move
// replaced here never reports its end.
void HeadlessActor::PushFastMoveEvent(int, double x, double y, double fast) {
  ++_orders;
  _move = Move::Fast;
  _path = {{x, y}};
  _moveSpeed = fast;
  _endDir = {};
}

void HeadlessActor::CS_PushSpecialMoveEvent(const HostSpecialMove& move) {
  ++_orders;
  _move = Move::Special;
  _path = {move.pos};
  _moveSpeed = move.speed;
  _specialType = move.type;
  _endDir = {};
  HeadlessSkills::Instance().note(id, "makes move %d to %s %s with %s %s %s", move.type, move.pos.fX,
                                  move.pos.fY, move.speed, move.height, move.last);
}

void HeadlessActor::CS_PushBalloonBack(int kind, const HostSpecialMove&) {
  HeadlessSkills::Instance().note(id, "goes back by balloon %d", kind);
}

// Over whatever lies between.
void HeadlessActor::CS_JumpToPos(double x, double y) {
  // The speed is chosen so that the dash lasts as long as the jump: 3 units in 0.6 seconds make a
  // speed of 5.
  PushFastMoveEvent(0, x, y, (ZQVector2{x, y} - pos).length() / kJumpTime);
  startJump(0);
}

// Kept by id and not in the object, so the answer is the same for the full and the light one.
bool HeadlessActor::IsOnCarrier() { return HeadlessActors::Instance().carriers.contains(id); }

void HeadlessActor::CS_NetJump(int kind) {
  HeadlessSkills::Instance().note(id, "jumps %d", kind);
  startJump(kind);
}

bool HeadlessActor::CS_RaiseObject(int object) {
  lifted = object;
  return true;
}

bool HeadlessActor::CS_PutDownObject(double x, double y) {
  // The exchange empties the hands in the same step, so a second call returns false and leaves the
  // recorded place alone.
  if (std::exchange(lifted, 0) == 0) return false;
  // The qualifier is needed: the bare name would find this method again and never the free
  // function that records the place.
  zq::CS_PutDownObject(x, y);
  return true;
}

// A new skeleton comes bare.
void HeadlessActor::SetModelFile(const std::string& file) {
  // The same file again keeps parts, colors and emotion.
  if (std::exchange(model, file) == file) return;
  parts.clear();
  colors.clear();
  emotion.clear();
}

void HeadlessActor::startJump(int kind) {
  // A jump in the air is not started anew, so its time and kind stay those of the first call.
  if (_jumpLeft > 0) return;
  _jumpLeft = kJumpTime;
  _jumpType = kind;
  if (type == EActorType::Main)
    HeadlessHost::Instance().later(0, [kind] { ZQActorMain::Instance().onJumpEvent(true, kind, 0); });
}

void HeadlessActor::PushSkillNormalEvent(const HostSkillEvent& event) {
  lastSkill = event;
  // A higher rate shortens the action, a rate below 1 does not lengthen it: rate 2 gives 0.2
  // seconds, rate 0.5 still 0.4.
  _actionLeft = kActionTime / std::max(1.0, event.speedRate);
  HeadlessSkills::Instance().note(id, "casts %d at %d", event.skill, event.target);
}

void HeadlessActor::PushSkillSingingStartEvent(const HostSkillEvent& event, double seconds) {
  lastSkill = event;
  // Even a very short song keeps the actor busy for kActionTime.
  _actionLeft = std::max(seconds, kActionTime);
  HeadlessSkills::Instance().note(id, "sings %d at %d", event.skill, event.target);
}

void HeadlessActor::PushSkillSingingCutEvent(int skill, int) {
  _actionLeft = 0;
  HeadlessSkills::Instance().note(id, "breaks off %d", skill);
}

void HeadlessActor::PushSkillSingingEndEvent(int skill, int) {
  _actionLeft = 0;
  HeadlessSkills::Instance().note(id, "ends %d", skill);
}

void HeadlessActor::PushHurtEvent(const HostHurtEvent& event, int hpIndex) {
  HeadlessSkills::Instance().playHit(id, event, hpIndex);
}

// Ends any movement, a special one too, without reporting its end and without counting an order.
bool HeadlessActor::PushDeadEvent(std::int64_t, int, const std::string&) {
  dead = true;
  _actionLeft = 0;
  endMove();
  if (type == EActorType::Main)
    HeadlessHost::Instance().later(0, [] { ZQActorMain::Instance().onStartDead(); });
  return true;
}

int HeadlessActor::PlayEffect(int effect, std::int64_t target, double) {
  // No effect to play, so 0 goes back in place of a handle.
  if (effect <= 0) return 0;
  HeadlessSkills::Instance().note(id, "shows effect %d to %d", effect, target);
  return HeadlessEffects::Instance().play(std::to_string(effect), kEffectTime);
}

double HeadlessActor::GetAnimationLength(const std::string& name) {
  const auto& lengths = HeadlessSkills::Instance().animationLengths;
  const auto at = lengths.find(name);
  return at == lengths.end() ? 0 : at->second;
}

void HeadlessActor::PlayAnimation(const std::string& name, int, int) {
  HeadlessSkills::Instance().note(id, "plays %s", name);
}

void HeadlessActor::StopAnimation(const std::string& name) {
  HeadlessSkills::Instance().note(id, "stops %s", name);
}

// Advances the timers first and then the movement, so an actor that stands still can land and
// finish its cast too.
void HeadlessActor::tick(double delta) {
  // Reports wait: what the logic does with them may remove this actor.
  if (_jumpLeft > 0 && (_jumpLeft -= delta) <= 0 && type == EActorType::Main)
    HeadlessHost::Instance().later(
        0, [kind = _jumpType] { ZQActorMain::Instance().onJumpEvent(false, kind, 0); });
  // These two run on below zero, which does no harm because they are only compared with zero.
  _hitFlyLeft -= delta;
  _actionLeft -= delta;
  if (_move == Move::None) return;
  // A _moveSpeed of 0 means the actor's own speed, read anew in each tick so that a change works
  // in the middle of a walk.
  double left = (_moveSpeed > 0 ? _moveSpeed : speed) * delta;
  // One tick can pass several points. With speed 5 and a delta of 0.1 there is 0.5 to go: a point
  // 0.3 away is reached, and the other 0.2 leads towards the next.
  while (left > 0 && !_path.empty()) {
    const ZQVector2 way = _path.front() - pos;
    const double distance = way.length();
    if (distance > 0) dir = way * (1 / distance);
    if (distance > left) {
      pos = pos + dir * left;
      return;
    }
    left -= distance;
    pos = _path.front();
    _path.erase(_path.begin());
  }
  // The way for this tick ended exactly on a point with more to follow, or there was none to go.
  // The movement stays open for the next tick.
  if (!_path.empty()) return;
  // Read before endMove(), which sets _move back to None.
  const bool special = _move == Move::Special;
  // A zero vector stands for no wanted direction, and the actor keeps facing the way it came.
  if (!(_endDir == ZQVector2{})) dir = _endDir;
  endMove();
  if (special && type == EActorType::Main)
    HeadlessHost::Instance().later(
        0, [kind = _specialType] { ZQActorMain::Instance().onSpecialMoveEvent(kind); });
}

// The knob shows while a finger is on the stick.
static void holdKnob(bool held) {
  uijoystick& stick = uijoystick::Instance();
  stick.GetUIObject("image_joystick")->SetActive(held);
  held ? stick.onDrag() : stick.onPointerUp();
}

HeadlessActors::HeadlessActors() {
  HeadlessHost::Instance().everyTick([this](double delta) { tick(delta); });
}

void HeadlessActors::tick(double delta) {
  // Without a main actor the finger's time stands still.
  if (_joystickLeft > 0 && _main) {
    _joystickLeft -= delta;
    ZQGameManager::Instance().onJoystick();
    // Asked again because onJoystick() runs game logic, which may have removed the main actor.
    if (_main) {
      // Aims two ticks ahead so that the walk is still going when the next tick renews it. At
      // speed 5 and a delta of 0.1 the goal lies 1 away while the actor covers 0.5.
      const ZQVector2 wanted = _main->pos + _joystick * (_main->speed * delta * 2);
      const ZQVector2 end = HeadlessScene::Instance().walkLine(_main->pos, wanted, 1);
      // Stops when the time is up or when walkLine() leaves no way to go.
      _joystickLeft > 0 && !(end == _main->pos) ? _main->walk({end}) : _main->StopMove();
    }
    holdKnob(_joystickLeft > 0);
  }
  // What an actor reports may remove others.
  std::vector<std::pair<std::int64_t, bool>> keys;
  for (const auto& entry : _actors) keys.push_back(entry.first);
  // Each key is looked up again, so removed actors are skipped, and one added under a new key
  // waits for the next tick.
  for (const auto& key : keys)
    if (const auto at = _actors.find(key); at != _actors.end()) at->second->tick(delta);
  HeadlessSkills::Instance().tick();
  if (_main) ZQActorMain::Instance().tipSafeRegion();
}

void HeadlessActors::joystick(const ZQVector2& direction, double seconds) {
  _joystick = direction.normalized();
  _joystickLeft = seconds;
}

HeadlessActor* HeadlessActors::find(std::int64_t id) const {
  for (const bool light : {false, true})
    if (const auto at = _actors.find({id, light}); at != _actors.end()) return at->second.get();
  return nullptr;
}

int HeadlessActors::count(bool light) const {
  return static_cast<int>(std::count_if(_actors.begin(), _actors.end(),
                                        [&](const auto& one) { return one.first.second == light; }));
}

// An object of the same id and kind is replaced and destroyed, which makes older pointers to it
// invalid.
HostActor* addActor(std::int64_t id, int type, bool light) {
  HeadlessActors& actors = HeadlessActors::Instance();
  const HeadlessActor* other = actors.find(id);
  auto made = std::make_unique<HeadlessActor>(id, type, light);
  // Takes over the place, so that a change between full and light does not move the actor. It has
  // to happen before the map may destroy the other object.
  if (other) made->pos = other->pos;
  if (type == EActorType::Main) actors._main = made.get();
  return (actors._actors[{id, light}] = std::move(made)).get();
}

void removeActor(std::int64_t id, bool light) {
  HeadlessActors& actors = HeadlessActors::Instance();
  const auto at = actors._actors.find({id, light});
  if (at == actors._actors.end()) return;
  // The map owns the object, so the bare pointer must go before the erase. It stays when it points
  // to the id's other object.
  if (actors._main == at->second.get()) actors._main = nullptr;
  actors._actors.erase(at);
}

HostActor* CS_AddActor(std::int64_t id, int type, int) {
  // Only logs, and the object is added all the same.
  if (HeadlessActors::Instance().find(id)) printError("actor %d still has its other object", id);
  return addActor(id, type, false);
}
HostActor* CS_AddActorLight(std::int64_t id, int type, int) { return addActor(id, type, true); }
void CS_RemoveActorOnly(std::int64_t id) { removeActor(id, false); }
void CS_RemoveActorLight(std::int64_t id) { removeActor(id, true); }
// Clears the whole id, carrier entry included. The two functions above leave that entry, as the
// actor may live on in its other object.
void CS_RemoveActor(std::int64_t id) {
  HeadlessActors::Instance().carriers.erase(id);
  removeActor(id, false);
  removeActor(id, true);
}

bool CS_ActorMainFindPath(double x, double y) {
  HeadlessActor* main = HeadlessActors::Instance().main();
  if (!main) return false;
  // The goal may lie on blocked ground, so the walk leads to the nearest place that can be walked
  // on. Without such a place or a path the current movement is left alone.
  const auto goal = HeadlessScene::Instance().nearestWalkable({x, y});
  if (!goal) return false;
  auto path = HeadlessScene::Instance().findPath(main->pos, *goal);
  if (path.empty()) return false;
  main->walk(path);
  return true;
}
// Both calls are needed, since each leaves the other's kind of movement running. Timers for jumps
// and casts are not touched.
void CS_ActorMainStopAllAction() {
  if (HeadlessActor* main = HeadlessActors::Instance().main()) {
    main->StopMove();
    main->StopSpecialMove();
  }
}
void CS_ActorMainStopActionByFlyPos() { CS_ActorMainStopAllAction(); }
ZQVector2 CS_GetRoleNextPathPoint() {
  const HeadlessActor* main = HeadlessActors::Instance().main();
  return main ? main->nextPoint() : ZQVector2{};
}
// True for any walk, also one led by the joystick or to a single point.
bool CS_ActorMainIsFindingPath() {
  HeadlessActor* main = HeadlessActors::Instance().main();
  return main && main->CS_GetMoveType() == EMoveType::Normal;
}
void CS_SelectActor(std::int64_t id, bool) { HeadlessActors::Instance().selected = id; }
void CS_SetActorOnCarrier(std::int64_t id, int vehicle) { HeadlessActors::Instance().carriers[id] = vehicle; }
void CS_PutDownObject(double x, double y) { HeadlessActors::Instance().putDown = {x, y}; }

}  // namespace zq

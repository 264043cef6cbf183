// Actors without a picture: they move at their speed, one movement at a time, and play what happens to them.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "host/Actors.h"

namespace zq {

// One actor as the logic sees it through HostActor. Setters mostly store their value in a public
// field for others to read, while movement goes through the private state below and advances only
// in tick(). At most one movement runs at a time: a new one overwrites the path, speed and end
// direction of the last.
class HeadlessActor final : public HostActor {
 public:
  HeadlessActor(std::int64_t id, int type, bool light) : id(id), type(type), light(light) {}

  ZQVector2 GetPos() override { return pos; }
  ZQVector2 GetDir() override { return dir; }
  double GetPosY() override;
  double GetTerrainY() override { return GetPosY(); }
  // Both ways of placing do the same here, as there is no picture that could glide to the new
  // place.
  void SetPos(double x, double y) override { place({x, y}); }
  void SetPosImmediately(double x, double y) override { place({x, y}); }
  void SetDir(double x, double y) override { dir = {x, y}; }
  void SetLookAt(double x, double y) override { face({x, y}); }

  // A special move is left out and has its own question, IsSpecialMove().
  bool IsMoving() override { return _move != Move::None && _move != Move::Special; }
  bool IsJumping() override { return _jumpLeft > 0; }
  bool IsSpecialMove() override { return _move == Move::Special; }
  bool IsClimbing() override { return climbing; }
  bool IsOnCarrier() override;
  // Being hit into the air does not count: an actor can be idle while IsHitFly() is true.
  bool IsIdle() override { return _move == Move::None && _jumpLeft <= 0 && _actionLeft <= 0; }
  bool IsAIIdle() override { return IsIdle(); }
  bool IsHitFly() override { return _hitFlyLeft > 0; }
  bool IsPlayingSkillAction() override { return _actionLeft > 0; }
  int CS_GetMoveType() override;

  void SetMoveSpeed(double value) override { speed = value; }
  void SetQuickRun(bool on) override { quickRun = on; }
  void SetMovable(bool value) override;
  void StopMove() override;
  void StopSpecialMove() override;
  void PushNormalMoveEvent(double x, double y) override;
  void PushDirMoveEvent(double x, double y, double dirX, double dirY) override;
  void PushFastMoveEvent(int skill, double x, double y, double speed) override;
  void CS_PushSpecialMoveEvent(const HostSpecialMove& move) override;
  void CS_PushBalloonBack(int kind, const HostSpecialMove& move) override;
  void CS_Jump() override { startJump(0); }
  void CS_NetJump(int kind) override;
  void CS_JumpToPos(double x, double y) override;
  // The given value is not used, and each new hit starts the 0.6 seconds again.
  void HitFly(double) override { _hitFlyLeft = 0.6; }
  bool CS_RaiseObject(int object) override;
  bool CS_PutDownObject(double x, double y) override;

  void SetIsFighting(bool value) override { fighting = value; }
  void PushSkillNormalEvent(const HostSkillEvent& event) override;
  void PushSkillSingingStartEvent(const HostSkillEvent& event, double seconds) override;
  void PushSkillSingingCutEvent(int skill, int type) override;
  void PushSkillSingingEndEvent(int skill, int type) override;
  void PushHurtEvent(const HostHurtEvent& event, int hpIndex) override;
  bool PushDeadEvent(std::int64_t caster, int skill, const std::string& action) override;
  // Only lifts the mark. The movement that death ended does not come back.
  void PushReliveEvent() override { dead = false; }

  void CS_SetHidden(bool value) override { hidden = value; }
  void SetModelFile(const std::string& file) override;
  void ChangeAvatar(int part, const std::string& path) override { parts[part] = path; }
  void ChangeColor(int part, int slot, const std::string& color) override { colors[{part, slot}] = color; }
  void ChangeEmotion(const std::string& name, bool) override { emotion = name; }
  void SetWeaponEffect(int effect) override { weaponEffect = effect; }
  void SetIdleAnim(const std::string& name) override { idleAnim = name; }
  void SetScale(double value) override { scale = value; }
  void SetUpdateScale(double value) override { updateScale = value; }
  void SetBornAnim(const std::string& name) override { bornAnim = name; }
  // Counted rather than marked, so that a repeated birth shows.
  void Born() override { ++births; }
  void SetSpecialEffectColor(const std::string& color) override { tint = color; }
  void RefreshActorMonsterParams(const HostMonsterParams& params) override { monster = params; }
  int PlayEffect(int effect, std::int64_t target, double scale) override;
  double GetAnimationLength(const std::string& name) override;
  void PlayAnimation(const std::string& name, int priority, int wrapMode) override;
  void StopAnimation(const std::string& name) override;

  // Follows these points, one after the other.
  void walk(const std::vector<ZQVector2>& path);
  void tick(double delta);
  // The actor's own place when it has no way to go.
  ZQVector2 nextPoint() const { return _path.empty() ? pos : _path.front(); }
  // Counts the orders to move or to stop, so that a chase sees when another has taken over.
  int orders() const { return _orders; }

  // Together with light this is the key in HeadlessActors, so neither may change during the
  // object's life.
  const std::int64_t id;
  const int type;
  const bool light;
  ZQVector2 pos, dir{1, 0};
  // The actor's own speed in units per second. It is 0 until SetMoveSpeed(), and a walk gets
  // nowhere until then.
  double speed = 0;
  bool fighting = false, dead = false, hidden = false, quickRun = false, climbing = false;
  int lifted = 0;  // the object's id
  std::string model, emotion, idleAnim, bornAnim;
  // By part. A change of model empties this, the colors and the emotion.
  std::map<int, std::string> parts;
  std::map<std::pair<int, int>, std::string> colors;  // by part and slot
  int weaponEffect = 0, births = 0;
  double scale = 1, updateScale = 0;
  // The last cast or song as it was given. It stays after the action has ended.
  HostSkillEvent lastSkill;
  std::string tint;
  HostMonsterParams monster;

 private:
  // Walk is the actor's own doing and can be forbidden by SetMovable(). Fast and Special are not
  // bound by it.
  enum class Move { None, Walk, Fast, Special };
  void place(const ZQVector2& where);
  void face(const ZQVector2& point);
  void startJump(int kind);
  void endMove();

  Move _move = Move::None;
  // The points still ahead, the next one in front. Reached points are erased, and endMove() clears
  // the rest.
  std::vector<ZQVector2> _path;
  // The direction to take on arrival, zero for none. Every new movement sets it again, so an old
  // one cannot leak into the next.
  ZQVector2 _endDir;
  // The speed of the current movement, where 0 means the actor's own.
  double _moveSpeed = 0;
  int _specialType = 0, _jumpType = 0, _orders = 0;
  bool _movable = true;
  // Seconds left, running while above zero.
  double _jumpLeft = 0, _hitFlyLeft = 0, _actionLeft = 0;
};

// Owns all actors and moves them once per tick of HeadlessHost. The logic reaches it through the
// free functions of the host, two of which are friends because they change the map and the main
// pointer together.
class HeadlessActors final : public Singleton<HeadlessActors> {
 public:
  HeadlessActors();
  // The full object when there is one.
  HeadlessActor* find(std::int64_t id) const;
  // Null before the main actor is added and after its object is removed, so callers have to check.
  HeadlessActor* main() const { return _main; }
  int count(bool light) const;

  // The player's finger on the joystick, for that much game time.
  void joystick(const ZQVector2& direction, double seconds);
  std::int64_t selected = 0;
  ZQVector2 putDown;                     // where the last object was
  std::map<std::int64_t, int> carriers;  // by who is on them

 private:
  friend HostActor* addActor(std::int64_t, int, bool);
  friend void removeActor(std::int64_t, bool);
  void tick(double delta);

  // By id and light. False sorts before true, so an id's full object moves before its light one.
  std::map<std::pair<std::int64_t, bool>, std::unique_ptr<HeadlessActor>> _actors;
  // Points into the map without owning. With two objects for the main actor it is the one added
  // last.
  HeadlessActor* _main = nullptr;
  // Of length 1, since only the direction counts and the speed comes from the actor.
  ZQVector2 _joystick;
  double _joystickLeft = 0;
};
// Keeps other sources from instantiating the singleton themselves. The one instantiation is in
// HeadlessActors.cpp.
extern template class Singleton<HeadlessActors>;

}  // namespace zq

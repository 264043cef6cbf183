// The characters of the scene. The host draws, animates and moves them; the logic tells each what to do
// through its object, which is valid from the call that adds it to the one that removes it. The interface
// does nothing and answers neutrally by default.
#pragma once

#include <cstdint>
#include <string>

#include "common/ZQVector2.h"

namespace zq {

struct HostHurtEvent {
  std::int64_t caster = 0;
  int skill = 0;
  std::int64_t mainTarget = 0;
  int changeHP = 0;
  int showFlag = 0;  // EShowFlagType
  int currentHP = 0;
  int flyText = 0;  // EFlytextType
  bool monsterFlag = false;
  int forceMove = 0;  // ETargetMoveType
  ZQVector2 forceMovePos = {};
  bool sideTarget = false;
  double delay = 0;
  bool passThrough = false;
};

struct HostSkillEvent {
  int skill = 0;
  int type = 0;
  std::int64_t target = 0;
  ZQVector2 pos = {};
  int rangeEffect = -1;
  double rangeSize = 0;
  double speedRate = 1;
  bool attackChain = false;
};

struct HostSpecialMove {
  int type = 0;  // ESpecialMoveType
  ZQVector2 pos = {};
  double speed = 0;
  double height = 0;
  double last = 0;  // passed on: the server's speed, or what the dungeon data says
  std::string actorAction, mountModel, mountAction, mountPoint;
  int mountEffect = 0, mountLandEffect = 0;
};

// How the host presents a monster.
struct HostMonsterParams {
  int type = 0;
  bool needBorn = false;
  std::string bornAnim;
  int bornEffect = 0;
  bool shadow = false, selectionEffect = false;
  int nameAdjust = 0;
  bool selectable = false, deathDelay = false, hitColor = false;
  std::string idleAnim;
  bool canTurn = false;
  double effectModify = 0;
  bool canBeHit = false, hitAction = false;
  std::string bornSound, deathSound;
  double popupAdjust = 0;
  bool checkFight = false;
};

class HostActor {
 public:
  virtual ~HostActor() = default;

  // Where it is. Positions and facings lie on the ground plane.
  virtual ZQVector2 GetPos() { return {}; }
  virtual ZQVector2 GetDir() { return {}; }
  virtual double GetPosY() { return 0; }
  virtual double GetTerrainY() { return 0; }
  virtual void SetPos(double x, double y) {}
  virtual void SetPosImmediately(double x, double y) {}
  virtual void SetDir(double x, double y) {}
  virtual void SetLookAt(double x, double y) {}  // towards that point
  virtual void SetSafeVoxelPos(double x, double y) {}

  // What it does.
  virtual bool IsMoving() { return false; }
  virtual bool IsJumping() { return false; }
  virtual bool IsClimbing() { return false; }
  virtual bool IsSpecialMove() { return false; }
  virtual bool IsIdle() { return false; }
  virtual bool IsAIIdle() { return false; }
  virtual bool IsHitFly() { return false; }
  virtual bool IsOnCarrier() { return false; }
  virtual bool IsForbidSkill() { return false; }
  virtual bool IsPlayingSkillAction() { return false; }
  virtual int CS_GetMoveType() { return 0; }  // EMoveType
  // Whether an event of that EEventType is playing or waits to.
  virtual bool HasEvent(int kind) { return false; }

  // Movement. Speeds are world units a second.
  virtual void SetMoveSpeed(double speed) {}
  virtual void SetQuickRun(bool on) {}
  virtual void SetMovable(bool movable) {}
  virtual void StopMove() {}
  virtual void StopSpecialMove() {}
  virtual void PushNormalMoveEvent(double x, double y) {}
  // To the point, and then facing that way.
  virtual void PushDirMoveEvent(double x, double y, double dirX, double dirY) {}
  // A dash, or a push by somebody's skill.
  virtual void PushFastMoveEvent(int skill, double x, double y, double speed) {}
  virtual void CS_PushSpecialMoveEvent(const HostSpecialMove& move) {}
  // Carries it back to safe ground. The kind is always 2, and a jump's type is the server's: both for the
  // host alone.
  virtual void CS_PushBalloonBack(int kind, const HostSpecialMove& balloon) {}
  virtual void CS_Jump() {}
  virtual void CS_NetJump(int type) {}
  virtual void CS_JumpToPos(double x, double y) {}
  virtual void HitFly(double distance) {}
  virtual bool CS_RaiseObject(int object) { return false; }
  virtual bool CS_PutDownObject(double x, double y) { return false; }

  // Fighting. A hurt event comes back through ZQSkillManager.postProcessHurtEvent when the hit is played,
  // with the `hpIndex` it was pushed with: that tells a hit from the HP that the server has sent since.
  virtual void SetIsFighting(bool fighting) {}
  virtual void PushSkillNormalEvent(const HostSkillEvent& event) {}
  virtual void PushSkillSingingStartEvent(const HostSkillEvent& event, double seconds) {}
  virtual void PushSkillSingingCutEvent(int skill, int type) {}
  virtual void PushSkillSingingEndEvent(int skill, int type) {}
  virtual void PushHurtEvent(const HostHurtEvent& event, int hpIndex) {}
  // False when the host refuses the death.
  virtual bool PushDeadEvent(std::int64_t caster, int skill, const std::string& action) { return true; }
  virtual void PushReliveEvent() {}

  // Looks.
  virtual void CS_SetHidden(bool hidden) {}
  virtual void SetScale(double scale) {}
  virtual void SetUpdateScale(double scale) {}  // for a while; 0 ends it
  virtual void SetSpecialEffectColor(const std::string& color) {}
  virtual void ChangeModel(const std::string& model) {}
  virtual void SetModelFile(const std::string& file) {}
  virtual void ChangeAvatar(int part, const std::string& path) {}
  virtual void ChangeColor(int part, int slot, const std::string& color) {}
  virtual void ChangeEmotion(const std::string& emotion, bool flag) {}
  virtual void ChangeTextureTile(int part, const std::string& tile) {}
  virtual void ChangeTextureTile(const std::string& tile) {}
  virtual void SetWeaponVisible(bool visible) {}
  virtual void SetWeaponEffect(int effect) {}
  virtual void SetIdleAnim(const std::string& name) {}
  virtual void SetBornAnim(const std::string& name) {}
  virtual void Born() {}
  virtual void RefreshActorMonsterParams(const HostMonsterParams& params) {}
  // The handle of the playing effect.
  virtual int PlayEffect(int effect, std::int64_t target, double scale) { return 0; }
  virtual double GetAnimationLength(const std::string& name) { return 0; }
  // Of EAnimationPriority and EWrapMode.
  virtual void PlayAnimation(const std::string& name, int priority, int wrapMode) {}
  virtual void StopAnimation(const std::string& name) {}
  virtual void CS_SetHugged(std::int64_t actor) {}
  virtual void CS_SetHugging(std::int64_t actor) {}
  virtual void CS_StopHug() {}
};

// Full actors have a model, light ones don't. `type` is of EActorType, `state` of EActorState. An id may have
// one of each for a moment, while one replaces the other: the last two remove only the full or the light one,
// the first whatever there is.
HostActor* CS_AddActor(std::int64_t id, int type, int state);
HostActor* CS_AddActorLight(std::int64_t id, int type, int state);
void CS_RemoveActor(std::int64_t id);
void CS_RemoveActorOnly(std::int64_t id);
void CS_RemoveActorLight(std::int64_t id);

// A destination towards a wanted point: any walkable one, or one along the straight line.
struct WalkableAnswer {
  bool found = false;
  ZQVector2 pos = {};
};
WalkableAnswer CS_TryGetWalkablePos(const ZQVector2& from, const ZQVector2& to);
WalkableAnswer CS_TryGetWalkableLine(const ZQVector2& from, const ZQVector2& to);
WalkableAnswer CS_TryGetWalkableLineSameHeight(const ZQVector2& from, const ZQVector2& to);

// The player's own actor.
bool CS_ActorMainFindPath(double x, double y);
bool CS_ActorMainIsFindingPath();
void CS_ActorMainStopAllAction();
// The same, just before a server carries it elsewhere.
void CS_ActorMainStopActionByFlyPos();
// The next point of the way that it walks.
ZQVector2 CS_GetRoleNextPathPoint();
// Walks it towards the target, into the range that CS_RefreshSkillCsvByEventMove gave for the skill.
void CS_FollowActor(std::int64_t target, int skill);
void CS_ClearFollowActor();
// Marks the selected actor, friendly or hostile; 0 removes the mark.
void CS_SelectActor(std::int64_t id, bool isFriend);

void CS_SetActorOnCarrier(std::int64_t id, int vehicle);
// For an object whose carrier isn't in sight.
void CS_PutDownObject(double x, double y);

}  // namespace zq

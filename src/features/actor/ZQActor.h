// What every character in the world shares: the player's own role, other players, monsters, NPCs, partners
// and pets. The registry (ZQActorManager) creates actors, pools them and removes them: keep an id, never a
// pointer. Online the servers decide, and their messages call the setters; in single mode the client's own
// fight does.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "actor/actor.enums.h"
#include "common/ZQInt64.h"
#include "common/ZQVector2.h"
#include "host/Actors.h"
#include "skill/skill.enums.h"

namespace zq {

class ActorBuff;
class ActorPassiveSkill;
class ActorSkill;
class ZQAvatar;
class ZQMonsterAI;
class ZQThreatList;
struct ZQCsvSkill;

// What the next actor in the same object knows nothing of.
struct ActorLife {
  std::string _strName;
  int _nCsvID = 0, _nSex = 0, _nProfession = 0, _iHeadFrame = 0, _iHeadExpression = 0, _nLevel = 1;
  Int64 _u64Exp = Int64(200);
  int _iPopularity = 0, _iGenerous = 0, _nFightPower = 0, _nFactionID = 0, _nPvpFaction = 0, _iLeagueID = 0;
  std::int64_t _nOwnerID = 0;
  int _iStarMaster = 0;
  double _fStarEffectStartTime = 0;

  int _iHP = 0, _nCurHPIndex = 0;
  double _iMP = 0, _iRage = 0;
  bool _bDead = false, _bFightingStatus = false;

  int _iModifyHP = 0;
  double _iModifyMP = 0, _iModifyRage = 0;
  std::int64_t _nCasterID = 0;
  int _dicFlags = 0;

  mutable ZQVector2 _vCachedPos, _vCachedDir = {1, 0};
  mutable bool _bCachePos = false, _bCacheDir = false;
  struct Walk {
    ZQVector2 to;
    std::optional<ZQVector2> facing;  // at its end
  };
  std::optional<Walk> _walk;
  double _fScale = 1;
  int _iRaiseObject = 0;
  bool _bHitFly = false, _bShield = false, _bInitModel = true;
  std::optional<bool> _bMovable;      // as last told to the host
  std::optional<double> _fHostSpeed;  // told last: a monster at peace walks slower than its attribute says
  std::int64_t _nHuggingActorID = 0, _nHuggedActorID = 0;
};

class ZQActor : ActorLife {
 public:
  ZQActor();
  virtual ~ZQActor();
  ZQActor(const ZQActor&) = delete;
  ZQActor& operator=(const ZQActor&) = delete;

  // Every field but the id and the host object. Run when a new actor is taken into use, and by release.
  virtual void reset();
  // Before the actor goes back to its pool.
  void release();
  // First thing when the registry removes the actor.
  virtual void onRemove();
  virtual void update();

  // ---- identity
  std::int64_t getID() const { return _nID; }
  void setID(std::int64_t id) { _nID = id; }
  virtual int getType() const { return -1; }
  bool isMain() const { return getType() == EActorType::Main; }
  bool isPlayer() const { return getType() == EActorType::Player; }
  bool isNpc() const { return getType() == EActorType::Npc; }
  bool isMonster() const { return getType() == EActorType::Monster; }
  bool isPet() const { return getType() == EActorType::Pet; }
  bool isPartner() const { return getType() == EActorType::Partner; }

  const std::string& getName() const { return _strName; }
  void setName(const std::string& name);
  int getCsvID() const { return _nCsvID; }
  virtual void setCsvID(int id) { _nCsvID = id; }
  // What the actor's table row and the rules say of it, told to the host; `force` sends what hasn't changed
  // too.
  virtual void refreshProperty(bool force = false) {}
  int getSex() const { return _nSex; }
  void setSex(int sex) { _nSex = sex; }
  int getProfession() const { return _nProfession; }
  void setProfession(int profession) { _nProfession = profession; }
  int getHeadFrame() const { return _iHeadFrame; }
  void setHeadFrame(int id) { _iHeadFrame = id; }
  int getHeadExpression() const { return _iHeadExpression; }
  void setHeadExpression(int id) { _iHeadExpression = id; }
  int getLevel() const { return _nLevel; }
  void setLevel(int level) { _nLevel = level; }
  const Int64& getExp() const { return _u64Exp; }
  void setExp(const Int64& exp) { _u64Exp = exp; }
  // What leaving the current level takes; zero when there is no such level.
  Int64 getMaxExp() const;
  int getPopularity() const { return _iPopularity; }
  void setPopularity(int value) { _iPopularity = value; }
  int getGenerous() const { return _iGenerous; }
  void setGenerous(int value) { _iGenerous = value; }
  int getFightPower() const { return _nFightPower; }
  void setFightPower(int value) { _nFightPower = value; }
  int getFactionID() const { return _nFactionID; }
  void setFactionID(int id);
  int getPvpFaction() const { return _nPvpFaction; }
  void setPvpFaction(int faction);
  std::int64_t getOwnerID() const { return _nOwnerID; }
  void setOwnerID(std::int64_t id);
  virtual int getLeagueID() const { return _iLeagueID; }
  void setLeagueID(int id) { _iLeagueID = id; }
  int getStarMaster() const { return _iStarMaster; }
  void setStarMaster(int level) { _iStarMaster = level; }

  ZQAvatar& getAvatar() const { return *_avatar; }
  ActorSkill& getActorSkill() const { return *_actorSkill; }
  ActorBuff& getActorBuff() const { return *_actorBuff; }
  ActorPassiveSkill& getActorPassiveSkill() const { return *_actorPassiveSkill; }
  virtual ZQMonsterAI* getActorAI() const { return nullptr; }
  virtual ZQThreatList* getThreatList() const { return nullptr; }

  // ---- attributes, by ECharAttr
  void setAttr(int attribute, double value);
  virtual double getAttr(int attribute) const;
  void setAttrByStr(std::string_view name, double value);
  double getAttrByStr(std::string_view name) const;
  virtual void initAttrs();
  int getHPMax() const;
  void setHPMax(double value);
  double getMPMax() const;
  void setMPMax(double value);
  double getRageMax() const;
  void setRageMax(double value);
  double getMoveSpeed() const;

  // ---- vitals
  int getHP() const { return _iHP; }
  // Above the maximum it is cut; at 0 or less the actor dies. The maximum must be known first.
  void setHP(int hp, bool keepIndex = false);
  double getMP() const { return _iMP; }
  void setMP(double mp);
  double getRage() const { return _iRage; }
  void setRage(double rage);
  // Orders what servers say of the HP against hits that the host plays later.
  int getCurHPIndex() const { return _nCurHPIndex; }
  void addCurHPIndex() { ++_nCurHPIndex; }
  bool isDead() const { return _bDead; }

  // ---- the host's object, position and movement
  void setCSClass(HostActor* host);
  // One takes the place of another; position and facing stay known.
  void changeCSClass(HostActor* host) { _csClass = host; }
  HostActor& getCSClass() const { return *_csClass; }
  // Read from the host once a frame, and only when somebody asks.
  ZQVector2 getPos() const { return getCachedPos(); }
  const ZQVector2& getCachedPos() const;
  ZQVector2 getDir() const { return getCachedDir(); }
  const ZQVector2& getCachedDir() const;
  void dropCache();
  void syncPos(const ZQVector2& pos, bool immediately = false);
  // Degrees.
  virtual void setDir(double angle, bool force = false);
  void setDirVec(const ZQVector2& direction);
  virtual void syncLookAt(const ZQVector2& point);
  double getPosY() const { return _csClass->GetPosY(); }
  double getTerrainY() const { return _csClass->GetTerrainY(); }
  void setSafeVoxelPos(const ZQVector2& pos) { _csClass->SetSafeVoxelPos(pos.fX, pos.fY); }
  double getScale() const { return _fScale; }
  void setScale(double scale);
  void setUpdateScale(double scale) { _csClass->SetUpdateScale(scale); }
  // Hundredths of the host's unit. What the player owns takes the player's speed.
  void setMoveSpeed(double speed);
  void syncMoveSpeed(double speed);
  void SetQuickRun(bool on) { _csClass->SetQuickRun(on); }

  bool isMoving() const { return _csClass->IsMoving(); }
  bool isJumping() const { return _csClass->IsJumping(); }
  bool isClimbing() const { return _csClass->IsClimbing(); }
  bool isSpecialMove() const { return _csClass->IsSpecialMove(); }
  bool isIdle() const { return _csClass->IsIdle(); }
  bool isAIIdle() const { return _csClass->IsAIIdle(); }
  bool isPlayingSkillAction() const { return _csClass->IsPlayingSkillAction(); }
  int getMoveType() const { return _csClass->CS_GetMoveType(); }
  bool hasEvent(int kind) const { return _csClass->HasEvent(kind); }

  void pushNormalMoveEvent(double x, double y);
  void pushDirMoveEvent(double x, double y, double dirX, double dirY);
  // The rest of the last walk, for a host object that took over in the middle of it.
  void walkOn();
  virtual void stopMove() { _csClass->StopMove(); }
  void stopSpecialMove() { _csClass->StopSpecialMove(); }
  void pushFastMoveEvent(int skill, double x, double y, double speed);
  // False when no way leads there; nothing moves then.
  bool tryMoveTo(double x, double y);
  void pushSpecialMove(int type, double x, double y, double speed, double height, double last);
  void balloonBack(int kind);
  void jump();
  void netJump(int type) { _csClass->CS_NetJump(type); }
  void jumpToPos(double x, double y) { _csClass->CS_JumpToPos(x, y); }
  void hitFly(double distance);
  void raiseObject(int object);
  void putDownObject(double x, double y);
  // The actor goes where the object it carries can't come along.
  void leaveObject();
  void tryRaiseObject(int object);
  void tryPutDownObject(double x, double y);
  int getRaiseObject() const { return _iRaiseObject; }

  void setModelFile(const std::string& model, bool force = false);
  void changeModel(const std::string& model) { _csClass->ChangeModel(model); }
  void setBornAnim(const std::string& name);
  void born() { _csClass->Born(); }
  void setSpecialEffect(const std::string& color) { _csClass->SetSpecialEffectColor(color); }

  bool canMove(int* reason = nullptr) const;  // the reason is of ECanntMoveReason
  bool canJump() const;
  bool canDoSkill(const ZQCsvSkill* skill) const;
  virtual bool canBeAttacked(const ZQActor* attacker = nullptr) const;
  virtual bool canBeSelected() const { return true; }
  void syncMovable();

  // ---- skills, buffs and fighting
  bool isExistEffect(int statusEffect) const;
  bool isExistBuff(int status) const;
  int getBuffStackCount(int status) const;
  void addBuff(int status, int level);
  void cutBuff(int status);
  void cutSkill(int skill);
  void clearSkillCD(int skill);
  int getPassiveSkillLevel(int passiveSkill) const;

  void pushSkillNormalEvent(const HostSkillEvent& event);
  void pushSkillSingingStartEvent(const HostSkillEvent& event);
  void pushSkillSingingCutEvent(int skill, int type);
  void pushSkillSingingEndEvent(int skill, int type);
  void pushHurtEvent(HostHurtEvent event, bool showAll = false);
  void pushReliveEvent() { _csClass->PushReliveEvent(); }
  bool pushDeadEvent(std::optional<std::int64_t> caster, std::optional<int> skill);

  // The hit that the client is working out: what it shows and what it changes, until `hurt` turns it into
  // events.
  void setShowFlag(int flag) { _dicFlags = flag; }
  bool hasShowFlag(int flag) const { return _dicFlags == flag; }
  void clearShowFlag(int flag);
  void modifyHP(double change);
  void modifyMP(double change) { _iModifyMP += change; }
  void modifyRage(double change) { _iModifyRage += change; }
  int getModifyHP() const { return _iModifyHP; }
  double getModifyMP() const { return _iModifyMP; }
  std::int64_t getCasterID() const { return _nCasterID; }
  // Whether the pending change kills. The HP itself falls when the host has played the hit.
  bool hurt(bool sideTarget, double delay);
  void clearFormulaSkillFlags();
  // Sets the pending hit aside for what happens meanwhile and has hits of its own.
  struct PendingHit {
    int flag = 0, hp = 0;
    double mp = 0, rage = 0;
    bool isEmpty() const { return flag == 0 && hp == 0 && mp == 0 && rage == 0; }
  };
  PendingHit takeHit();
  void giveBackHit(const PendingHit& hit);

  void die(std::optional<std::int64_t> caster = std::nullopt, std::optional<int> skill = std::nullopt);
  // False when the host refuses the death.
  virtual bool dieEvent(std::optional<std::int64_t> caster, std::optional<int> skill);
  // HP is the caller's to set.
  void relive();
  virtual void setFightingStatus(bool fighting);
  bool getFightingStatus() const { return _bFightingStatus; }

  bool isFriend(const ZQActor* other) const;
  bool isEnemy(const ZQActor* other) const { return other && !isFriend(other); }
  bool isTeammate(const ZQActor* other) const;

  void addFightTip(int flyText);
  virtual void addChatBubble(const std::string& text, std::optional<double> seconds = std::nullopt,
                             bool pet = false);
  void setHugged(std::int64_t actor);
  void setHugging(std::int64_t actor);
  std::int64_t getHuggedActorID() const { return _nHuggedActorID; }
  std::int64_t getHuggingActorID() const { return _nHuggingActorID; }
  bool isHugged() const { return _nHuggedActorID != 0; }
  bool isHugging() const { return _nHuggingActorID != 0; }
  void stopHug();

  void playStarMasterEffect(double delay);
  void setStarEffectStartTime(double delay = 0);
  // Plays it in step with the actor's own client, where it began at this server time.
  void joinStarEffect(double began);
  double getStarEffectStartTime() const { return _fStarEffectStartTime; }
  void setWeaponVisible(bool visible) { _csClass->SetWeaponVisible(visible); }
  void setWeaponEffect(int effect) { _csClass->SetWeaponEffect(effect); }
  int playEffect(int effect, std::int64_t target = 0, double scale = 1);
  double getAnimationLength(const std::string& name) const { return _csClass->GetAnimationLength(name); }
  void playAnimation(const std::string& name, int priority, int wrapMode);
  void stopAnimation(const std::string& name) { _csClass->StopAnimation(name); }

  // ---- seen or not
  // A shielded actor must do without a model; the registry acts on it.
  void setShield(bool shield) { _bShield = shield; }
  bool isShield() const { return _bShield; }
  // Another host object took the place of the old one: it hears all that the old one knew, and nothing
  // changes. A light one has no use for the look.
  virtual void refreshCSClass(bool full);
  void setHidden(bool hidden) { _csClass->CS_SetHidden(hidden); }
  void initModel(bool init);

  // Variables of the AI scripts; an unset one reads 0.
  std::unordered_map<int, double> dicVar;

 protected:
  // Nothing when the attribute was never set: buffs don't add to it then.
  std::optional<double> storedAttr(int attribute) const;
  // Finds its way around corners in client-run dungeons too.
  virtual bool canSlipFloor() const { return false; }
  // The star effect comes again when its time has come.
  void updateStarEffect();
  bool _bIsMoving = false;  // as the last update saw it

 private:
  std::int64_t _nID = 0;
  HostActor* _csClass;                           // never null: without a host object, one that does nothing
  std::vector<std::optional<double>> _dicAttrs;  // by ECharAttr
  std::unique_ptr<ActorBuff> _actorBuff;
  std::unique_ptr<ActorSkill> _actorSkill;
  std::unique_ptr<ActorPassiveSkill> _actorPassiveSkill;
  std::unique_ptr<ZQAvatar> _avatar;
};

}  // namespace zq

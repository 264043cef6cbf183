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

class ActorBuff;
class ActorPassiveSkill;
class ActorSkill;
class ZQAvatar;
class ZQMonsterAI;
class ZQThreatList;
struct ZQCsvSkill;

class ZQActor {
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
  std::int64_t getID() const { return _id; }
  void setID(std::int64_t id) { _id = id; }
  virtual int getType() const { return -1; }
  bool isMain() const { return getType() == EActorType::Main; }
  bool isPlayer() const { return getType() == EActorType::Player; }
  bool isNpc() const { return getType() == EActorType::Npc; }
  bool isMonster() const { return getType() == EActorType::Monster; }
  bool isPet() const { return getType() == EActorType::Pet; }
  bool isPartner() const { return getType() == EActorType::Partner; }

  const std::string& getName() const { return _name; }
  void setName(const std::string& name);
  int getCsvID() const { return _csvID; }
  virtual void setCsvID(int id) { _csvID = id; }
  // What the actor's table row and the rules say of it, told to the host; `force` sends what hasn't changed
  // too.
  virtual void refreshProperty(bool force = false) {}
  int getSex() const { return _sex; }
  void setSex(int sex) { _sex = sex; }
  int getProfession() const { return _profession; }
  void setProfession(int profession) { _profession = profession; }
  int getHeadFrame() const { return _headFrame; }
  void setHeadFrame(int id) { _headFrame = id; }
  int getHeadExpression() const { return _headExpression; }
  void setHeadExpression(int id) { _headExpression = id; }
  int getLevel() const { return _level; }
  void setLevel(int level) { _level = level; }
  const Int64& getExp() const { return _exp; }
  void setExp(const Int64& exp) { _exp = exp; }
  // What leaving the current level takes; zero when there is no such level.
  Int64 getMaxExp() const;
  int getPopularity() const { return _popularity; }
  void setPopularity(int value) { _popularity = value; }
  int getGenerous() const { return _generous; }
  void setGenerous(int value) { _generous = value; }
  int getFightPower() const { return _fightPower; }
  void setFightPower(int value) { _fightPower = value; }
  int getFactionID() const { return _factionID; }
  void setFactionID(int id);
  int getPvpFaction() const { return _pvpFaction; }
  void setPvpFaction(int faction);
  std::int64_t getOwnerID() const { return _ownerID; }
  void setOwnerID(std::int64_t id) { _ownerID = id; }
  virtual int getLeagueID() const { return _leagueID; }
  void setLeagueID(int id) { _leagueID = id; }
  int getStarMaster() const { return _starMaster; }
  void setStarMaster(int level) { _starMaster = level; }

  ZQAvatar& getAvatar() const { return *_avatar; }
  ActorSkill& getActorSkill() const { return *_skill; }
  ActorBuff& getActorBuff() const { return *_buff; }
  ActorPassiveSkill& getActorPassiveSkill() const { return *_passiveSkill; }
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
  int getHP() const { return _hp; }
  // Above the maximum it is cut; at 0 or less the actor dies. The maximum must be known first.
  void setHP(int hp, bool keepIndex = false);
  double getMP() const { return _mp; }
  void setMP(double mp);
  double getRage() const { return _rage; }
  void setRage(double rage);
  // Orders what servers say of the HP against hits that the host plays later.
  int getCurHPIndex() const { return _hpIndex; }
  void addCurHPIndex() { ++_hpIndex; }
  bool isDead() const { return _dead; }

  // ---- the host's object, position and movement
  void setCSClass(HostActor* host);
  // One takes the place of another; position and facing stay known.
  void changeCSClass(HostActor* host) { _host = host; }
  bool hasCSClass() const;
  HostActor& getCSClass() const { return *_host; }
  // Read from the host once a frame, and only when somebody asks.
  ZQVector2 getPos() const { return getCachedPos(); }
  const ZQVector2& getCachedPos() const;
  ZQVector2 getDir() const { return getCachedDir(); }
  const ZQVector2& getCachedDir() const;
  void dropCache() { _posCached = _dirCached = false; }
  void syncPos(const ZQVector2& pos, bool immediately = false);
  // Degrees.
  virtual void setDir(double angle, bool force = false);
  void setDirVec(const ZQVector2& direction);
  virtual void syncLookAt(const ZQVector2& point);
  double getPosY() const { return _host->GetPosY(); }
  double getTerrainY() const { return _host->GetTerrainY(); }
  void setSafeVoxelPos(const ZQVector2& pos) { _host->SetSafeVoxelPos(pos.fX, pos.fY); }
  double getScale() const { return _scale; }
  void setScale(double scale);
  void setUpdateScale(double scale) { _host->SetUpdateScale(scale); }
  // Hundredths of the host's unit. What the player owns takes the player's speed.
  void setMoveSpeed(double speed);
  void syncMoveSpeed(double speed);
  void SetQuickRun(bool on) { _host->SetQuickRun(on); }

  bool isMoving() const { return _host->IsMoving(); }
  bool isJumping() const { return _host->IsJumping(); }
  bool isClimbing() const { return _host->IsClimbing(); }
  bool isSpecialMove() const { return _host->IsSpecialMove(); }
  bool isIdle() const { return _host->IsIdle(); }
  bool isAIIdle() const { return _host->IsAIIdle(); }
  bool isPlayingSkillAction() const { return _host->IsPlayingSkillAction(); }
  int getMoveType() const { return _host->CS_GetMoveType(); }
  bool hasEvent(int kind) const { return _host->HasEvent(kind); }

  void pushNormalMoveEvent(double x, double y);
  void pushDirMoveEvent(double x, double y, double dirX, double dirY);
  // The rest of the last walk, for a host object that took over in the middle of it.
  void walkOn();
  void stopMove() { _host->StopMove(); }
  void stopSpecialMove() { _host->StopSpecialMove(); }
  void pushFastMoveEvent(int skill, double x, double y, double speed);
  // False when no way leads there; nothing moves then.
  bool tryMoveTo(double x, double y);
  void pushSpecialMove(int type, double x, double y, double speed, double height, double last);
  void balloonBack(int kind);
  void jump();
  void netJump(int type) { _host->CS_NetJump(type); }
  void jumpToPos(double x, double y) { _host->CS_JumpToPos(x, y); }
  void hitFly(double distance);
  void raiseObject(int object);
  void putDownObject(double x, double y);
  void tryRaiseObject(std::optional<int> object);
  void tryPutDownObject(std::optional<double> x, std::optional<double> y);
  int getRaiseObject() const { return _raisedObject; }

  void setModelFile(const std::string& model, bool force = false);
  void changeModel(const std::string& model) { _host->ChangeModel(model); }
  void setBornAnim(const std::string& name);
  void born() { _host->Born(); }
  void setSpecialEffect(const std::string& color) { _host->SetSpecialEffectColor(color); }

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
  void clearSkillCD(std::optional<int> skill);
  int getPassiveSkillLevel(int passiveSkill) const;

  void pushSkillNormalEvent(const HostSkillEvent& event);
  void pushSkillSingingStartEvent(const HostSkillEvent& event);
  void pushSkillSingingCutEvent(int skill, int type);
  void pushSkillSingingEndEvent(int skill, int type);
  void pushHurtEvent(HostHurtEvent event, bool showAll = false);
  void pushReliveEvent() { _host->PushReliveEvent(); }
  bool pushDeadEvent(std::optional<std::int64_t> caster, std::optional<int> skill);

  // The hit that the client is working out: what it shows and what it changes, until `hurt` turns it into
  // events.
  void setShowFlag(int flag) { _showFlag = flag; }
  bool hasShowFlag(int flag) const { return _showFlag == flag; }
  void clearShowFlag(int flag);
  void modifyHP(double change);
  void modifyMP(double change) { _modifyMP += change; }
  void modifyRage(double change) { _modifyRage += change; }
  int getModifyHP() const { return _modifyHP; }
  double getModifyMP() const { return _modifyMP; }
  std::int64_t getCasterID() const { return _casterID; }
  // Whether the pending change kills. The HP itself falls when the host has played the hit.
  bool hurt(bool sideTarget, double delay);
  void clearFormulaSkillFlags();

  void die(std::optional<std::int64_t> caster = std::nullopt, std::optional<int> skill = std::nullopt);
  // False when the host refuses the death.
  virtual bool dieEvent(std::optional<std::int64_t> caster, std::optional<int> skill);
  // HP is the caller's to set.
  void relive();
  virtual void setFightingStatus(bool fighting);
  bool getFightingStatus() const { return _fighting; }

  bool isFriend(const ZQActor* other) const;
  bool isEnemy(const ZQActor* other) const { return other && !isFriend(other); }
  bool isTeammate(const ZQActor* other) const;

  void addFightTip(int flyText);
  virtual void addChatBubble(const std::string& text, std::optional<double> seconds = std::nullopt,
                             bool pet = false);
  void setHugged(std::int64_t actor);
  void setHugging(std::int64_t actor);
  std::int64_t getHuggedActorID() const { return _huggedActorID; }
  std::int64_t getHuggingActorID() const { return _huggingActorID; }
  bool isHugged() const { return _huggedActorID != 0; }
  bool isHugging() const { return _huggingActorID != 0; }
  void stopHug();

  void playStarMasterEffect(double delay);
  void setStarEffectStartTime(double delay = 0);
  // Plays it in step with the actor's own client, where it began at this server time.
  void joinStarEffect(double began);
  double getStarEffectStartTime() const { return _starEffectStartTime; }
  void setWeaponVisible(bool visible) { _host->SetWeaponVisible(visible); }
  void setWeaponEffect(int effect) { _host->SetWeaponEffect(effect); }
  int playEffect(int effect, std::int64_t target = 0, double scale = 1);
  double getAnimationLength(const std::string& name) const { return _host->GetAnimationLength(name); }
  void playAnimation(const std::string& name, int priority, int wrapMode);
  void stopAnimation(const std::string& name) { _host->StopAnimation(name); }

  // ---- seen or not
  // A shielded actor must do without a model; the registry acts on it.
  void setShield(bool shield) { _shield = shield; }
  bool isShield() const { return _shield; }
  // Another host object took the place of the old one: it hears all that the old one knew, and nothing
  // changes. A light one has no use for the look.
  virtual void refreshCSClass(bool full);
  void setHidden(bool hidden) { _host->CS_SetHidden(hidden); }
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
  bool _moving = false;  // as the last update saw it

 private:
  std::string _name;
  std::int64_t _id = 0;
  HostActor* _host;  // never null: without a host object, one that does nothing
  int _csvID = 0, _sex = 0, _profession = 0, _headFrame = 0, _headExpression = 0, _level = 1;
  Int64 _exp;
  int _popularity = 0, _generous = 0, _fightPower = 0, _factionID = 0, _pvpFaction = 0, _leagueID = 0;
  std::int64_t _ownerID = 0;
  int _starMaster = 0;
  double _starEffectStartTime = 0;

  std::vector<std::optional<double>> _attrs;  // by ECharAttr
  int _hp = 0, _hpIndex = 0;
  double _mp = 0, _rage = 0;
  bool _dead = false, _fighting = false;

  std::unique_ptr<ActorBuff> _buff;
  std::unique_ptr<ActorSkill> _skill;
  std::unique_ptr<ActorPassiveSkill> _passiveSkill;
  std::unique_ptr<ZQAvatar> _avatar;

  int _modifyHP = 0;
  double _modifyMP = 0, _modifyRage = 0;
  std::int64_t _casterID = 0;
  int _showFlag = 0;

  mutable ZQVector2 _pos, _dir;
  mutable bool _posCached = false, _dirCached = false;
  struct Walk {
    ZQVector2 to;
    std::optional<ZQVector2> facing;  // at its end
  };
  std::optional<Walk> _walk;
  double _scale = 1;
  int _raisedObject = 0;
  bool _hitFly = false, _shield = false, _modelInited = true;
  std::optional<bool> _movable;       // as last told to the host
  std::optional<double> _fHostSpeed;  // told last: a monster at peace walks slower than its attribute says
  std::int64_t _huggingActorID = 0, _huggedActorID = 0;
};

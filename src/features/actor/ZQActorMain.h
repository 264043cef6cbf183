// The player's own character: one object for the whole run, reset when a role leaves. Beyond what every
// player has, it holds the role's own values, reports its movement to the server, finds its way across maps
// and selects targets.
#pragma once

#include <functional>
#include <unordered_set>

#include "actor/ZQActorPlayer.h"
#include "common/Singleton.h"
#include "core/Throttle.h"
#include "protocol/other_protocol_fwd.h"

namespace zq {

struct ZQCsvAreatrigger;
struct ZQCsvTreasure;

// As the servers tell it to whoever enters the world, and what he does there.
struct ToldRole {
  int iRenameCost = 0;
  double iRegisterDay = 0;  // server time
  // The partner of a kiss, or of an experience transmission.
  std::int64_t nKissActorID = 0, nExpTransActorID = 0;
  bool bFindPathByAutoCombat = false;

 protected:
  std::int64_t _nSelectActorID = 0, _nBattleActorID = 0;
  int _nReliveTimes = 0, _nReliveCost = 0, _nPrestige = 0, _nDayPrestige = 0, _nAp = 0, _nApboughttime = 0;
  int _nFactionCoin = 0, _nTotalRecharge = 0, _iDrugItemID = 0;
  std::optional<std::unordered_map<int, int>> _dicVirtualCoin;
  bool _bNewCharFlag = false;
  UInt64 _nSkillExp, _u64OfflineExp;
  std::unordered_map<int, double> _dicFixedAttr, _dicPercentAttr, _dicExtraAttr;
  double _recoverMPTime = 0;
  Throttle _fCheckDrugItemTime;
  std::unordered_set<int> _dicNeedItem;
  std::unordered_map<int, int> _listMyPlayerVariable;

  // Movement reports.
  bool _bNeedSendSyncMsg = false, _bNeedModifyError = false, _bTryReqMoveEnd = false;
  std::optional<ZQVector2> _vecCurSyncPos, _vecLastSyncPos;
  double _fLastSendSyncMoveTime = 0, _fLastSendEndMoveTime = 0;
  int _iSyncServerMapID = 0;
  int _eSafeRegionState = 0;
  Throttle _fCheckTransferTime;
  std::optional<double> _fLeaveTime;  // when the server was last asked to take him to another map
};

// What he walks somewhere for.
struct Errand {
  int _nDestNpcCsvID = 0, _nDestMonsterCsvID = 0;
  const ZQCsvTreasure* _csvTreasure = nullptr;
  struct Arrival {
    int map = 0;
    ZQVector2 pos;
    std::function<void()> call;
  };
  std::optional<Arrival> _findPathCallback;
};

// The way there. Both go on after a lost connection.
struct OwnWay : Errand {
  std::optional<int> _nPathDestMapID;
  std::optional<ZQVector2> _pathPos;  // on that map
  int _nDestShopType = 0, _nDestShopID = 0;
  std::optional<std::pair<int, ZQVector2>> _taskScroll;
  bool _bFindByClickActor = false, _bShowAutoPath = false;
};

class ZQActorMain final : public ZQActorPlayer, public Singleton<ZQActorMain>, public ToldRole, OwnWay {
 public:
  void reset() override;
  void forgetRole() { static_cast<OwnWay&>(*this) = {}; }
  int getType() const override { return EActorType::Main; }
  void update() override;
  void initAttrs() override;
  double getAttr(int attribute) const override;
  bool isInited() const { return _bInited; }

  // ---- the role's values
  std::int64_t getBattleActorID() const { return _nBattleActorID; }
  void setBattleActorID(std::int64_t id) { _nBattleActorID = id; }
  int getReliveTimes() const { return _nReliveTimes; }
  void setReliveTimes(int times) { _nReliveTimes = times; }
  int getReliveCost() const { return _nReliveCost; }
  void setReliveCost(int cost) { _nReliveCost = cost; }
  const UInt64& getSkillExp() const { return _nSkillExp; }
  void setSkillExp(const UInt64& exp) { _nSkillExp = exp; }
  int getPrestige() const { return _nPrestige; }
  void setPrestige(int value) { _nPrestige = value; }
  int getDayPrestige() const { return _nDayPrestige; }
  void setDayPrestige(int value) { _nDayPrestige = value; }
  int getAP() const { return _nAp; }
  void setAP(int value) { _nAp = value; }
  int getAPBoughtTime() const { return _nApboughttime; }
  void setAPBoughtTime(int times) { _nApboughttime = times; }
  int getFactionCoin() const { return _nFactionCoin; }
  void setFactionCoin(int value);
  int getVirtualCoin(int index) const;
  void setVirtualCoin(int index, int amount);
  bool isVirtualCoinInited() const { return _dicVirtualCoin.has_value(); }
  bool getNewCharFlag() const { return _bNewCharFlag; }
  void setNewCharFlag(bool isNew) { _bNewCharFlag = isNew; }
  const UInt64& getOfflineExp() const { return _u64OfflineExp; }
  void setOfflineExp(const UInt64& exp) { _u64OfflineExp = exp; }
  int getTotalRecharge() const { return _nTotalRecharge; }
  void setTotalRecharge(int total) { _nTotalRecharge = total; }
  void setDrugItemID(int item) { _iDrugItemID = item; }

  // The parts that an attribute is made of in single mode.
  double getFixedAttr(int attribute) const;
  void setFixedAttr(int attribute, double value);
  double getPercentAttr(int attribute) const;
  void setPercentAttr(int attribute, double value);
  double getExtraAttr(int attribute) const;
  void setExtraAttr(int attribute, double value);
  // The share of gained experience that the server level adds.
  double getExpCoefficient() const;
  bool isNoobPlayer() const;

  // ---- movement reports, and what the host tells
  void onEndMove();
  void reqMoveEnd();
  void setSyncServerMapID(int map) { _iSyncServerMapID = map; }
  void onJumpEvent(bool started, int type, double heightChange);
  void onCarrierEvent(bool boarding, int carrier, int dock);
  void onSpecialMoveEvent(int type);
  void onDropToBottom(int channel);
  void onEndClimb();
  void onStartDead();
  // No map has areas with a camera of their own.
  void updateCameraView() {}
  void tipSafeRegion();
  // Flights are asked for at once: none ever waits for the host.
  void doSeekPos() {}
  std::vector<ZQActor*> getPKList() const;

  // ---- paths. Each start answers whether the way was found; `kind` is of EDstCharType.
  // Whatever stops him ends his walk, with its goal and what was to happen there, unless the way leads on
  // through a flight, a gate or a loading.
  void stopMove() override;
  // A flight or a gate is about to take him on to a goal on another map.
  bool isLeaving() const;
  // The servers were to take him to a goal on another map, and by now they won't: a hit has broken the flight
  // off, or no answer came.
  bool isFlightLost() const;
  bool findPathCsv(int id, int kind, bool byClick = false);
  bool findPathPos(double x, double z);
  bool findPathByAutoCombat(double x, double z);
  bool findPathToMap(int map, double x, double z, std::function<void()> onArrive = nullptr);
  // The same for the goal that is set already.
  bool startPath(int map, double x, double z, std::function<void()> onArrive = nullptr);
  bool findCurrentMap(double x, double z);
  // He gives the goal up, wherever the way leads. The host may walk him on, as the stick does.
  void cutPathFind();
  // The same, and he stands still.
  void endWalk();
  void clearPathInfo();
  void restorePathFind();
  bool isPathFinding() const { return _pathPos.has_value(); }
  std::optional<int> getPathDestMapID() const { return _nPathDestMapID; }
  std::optional<ZQVector2> getPathDestPos() const { return _pathPos; }
  void setShowPath(bool show) { _bShowAutoPath = show; }
  bool isShowPathFinding() const { return _bShowAutoPath && isPathFinding(); }
  void setDestNpcCsvID(int id) { _nDestNpcCsvID = id; }
  int getDestShopType() const { return _nDestShopType; }
  void setDestShopType(int type) { _nDestShopType = type; }
  int getDestShopID() const { return _nDestShopID; }
  void setDestShopID(int id) { _nDestShopID = id; }
  void setTaskScrollDest(int map, double x, double y);
  bool startSeekPosSkill(int index);
  void startFlyMapSkill(int map);
  void reqChangeMap(int map);
  void reqChangeMapByFollow(int map);
  void reqSceneCarry(int transfer);
  bool isPlayingFlySkill() const;
  void setSeekPos(const ZQVector2& pos);
  void clearPosArrow();
  std::optional<ZQVector2> getNowSeekPos() const;

  // ---- selection, interactions, and what else a player does
  std::int64_t getSelectActorID() const { return _nSelectActorID; }
  void setSelectActorID(std::int64_t id);
  void clearSelectActorID() { setSelectActorID(0); }
  void stopSkillAction();
  void onMapChangeStart();
  void onMapChangeFinish();
  void onCallbackBind(int answer);
  void setFocusPos(double x, double y);
  // `action` is of EPlayerInteractType.
  void reqInteract(std::int64_t target, int action);
  void reqHug(std::int64_t target);
  void reqKiss(std::int64_t target);
  void reqQuitInteract();
  void reqInteractRes(std::int64_t inviter, int result, int action);
  bool isInteracting() const { return isHugging() || isHugged(); }
  void reqRenameCost();
  void reqRename(const std::string& name);
  void renameCallback(int answer, const std::string& name);
  void reqGetOfflineExp(int type);
  void reqAPBuy();
  // The items that tasks still ask for, as of the last calculation.
  void calcNeedInfo();
  bool isNeedItem(int item) const { return _dicNeedItem.contains(item); }
  // Kept by the server, by EActorMainVarIndex.
  void reqSaveVar(int index, int value);
  void reqGetVar(int index);
  int getPlayerVariable(int index) const;
  void setPlayerVariable(int index, int value) { _listMyPlayerVariable[index] = value; }
  void onPlayerVariableValueAckG2C(const PlayerVariableValueAckG2C& msg);

  bool bGotPlataccid = false;
  // Set while a position of the server's is applied: no stop is reported then.
  bool isFlyPos = false;

 private:
  void recoverMP();
  void checkDrugItem();
  void checkDeadWarning();
  void syncRoleMove();
  double getSyncMoveInterval() const;
  void reqMoveTarget();
  void clearErrand() { static_cast<Errand&>(*this) = {}; }
  // The shop as well, which opens from the talk that stops him.
  void clearGoals();
  bool findOtherMap(int map, double x, double z);
  bool enterLeagueCity(int map, const ZQVector2& pos);
  bool reqSeekPosFly(int index);
  bool isLevelAllowed(int map);
  void updateFindPath();
  // What the player walked somewhere for.
  void checkArrivals();
  void checkDistToNpc();
  void checkDistToMonster();
  void checkDistToTaskScroll();
  void checkDistToTreasure();
  void checkDistToCallback();
  bool isNear(int map, const ZQVector2& point, double range) const;
  void checkMapTransfer();
  void checkAreatrigger();
  void updatePosArrow();
  void checkSelectActorDist();
  void updateExpTransmit();

  bool _bInited = false;

  Throttle _lastLvLimitTime;
  std::vector<const ZQCsvAreatrigger*> _listAreatrigger;
  std::unordered_set<int> _dicAreatrigger;
  std::optional<ZQVector2> _vecSeekPos;
};
extern template class Singleton<ZQActorMain>;

inline ZQActorMain& player() { return ZQActorMain::Instance(); }

}  // namespace zq

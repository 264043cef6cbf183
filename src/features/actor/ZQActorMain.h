// The player's own character: one object for the whole run, reset when a role leaves. Beyond what every
// player has, it holds the role's own values, reports its movement to the server, finds its way across maps
// and selects targets.
#pragma once

#include <functional>
#include <unordered_set>

#include "actor/ZQActorPlayer.h"
#include "common/Singleton.h"
#include "protocol/messages.h"

struct ZQCsvAreatrigger;
struct ZQCsvTreasure;
struct ZQCsvWorldMap;

class ZQActorMain final : public ZQActorPlayer, public Singleton<ZQActorMain> {
 public:
  void reset() override;
  int getType() const override { return EActorType::Main; }
  void update() override;
  void initAttrs() override;
  double getAttr(int attribute) const override;
  bool isInited() const { return _inited; }

  // ---- the role's values
  std::int64_t getBattleActorID() const { return _battleActorID; }
  void setBattleActorID(std::int64_t id) { _battleActorID = id; }
  int getReliveTimes() const { return _reliveTimes; }
  void setReliveTimes(int times) { _reliveTimes = times; }
  int getReliveCost() const { return _reliveCost; }
  void setReliveCost(int cost) { _reliveCost = cost; }
  const UInt64& getSkillExp() const { return _skillExp; }
  void setSkillExp(const UInt64& exp) { _skillExp = exp; }
  int getPrestige() const { return _prestige; }
  void setPrestige(int value) { _prestige = value; }
  int getDayPrestige() const { return _dayPrestige; }
  void setDayPrestige(int value) { _dayPrestige = value; }
  int getAP() const { return _ap; }
  void setAP(int value) { _ap = value; }
  int getAPBoughtTime() const { return _apBoughtTime; }
  void setAPBoughtTime(int times) { _apBoughtTime = times; }
  int getFactionCoin() const { return _factionCoin; }
  void setFactionCoin(int value);
  int getVirtualCoin(int index) const;
  void setVirtualCoin(int index, int amount);
  bool isVirtualCoinInited() const { return _virtualCoins.has_value(); }
  bool getNewCharFlag() const { return _newChar; }
  void setNewCharFlag(bool isNew) { _newChar = isNew; }
  const UInt64& getOfflineExp() const { return _offlineExp; }
  void setOfflineExp(const UInt64& exp) { _offlineExp = exp; }
  int getTotalRecharge() const { return _totalRecharge; }
  void setTotalRecharge(int total) { _totalRecharge = total; }
  void setDrugItemID(int item) { _drugItemID = item; }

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
  void setSyncServerMapID(int map) { _syncServerMapID = map; }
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
  bool findPathCsv(int id, int kind, bool byClick = false);
  bool findPathPos(double x, double z);
  bool findPathByAutoCombat(double x, double z);
  bool findPathToMap(int map, double x, double z, std::function<void()> onArrive = nullptr);
  bool findCurrentMap(double x, double z);
  void cutPathFind();
  void clearPathInfo();
  void restorePathFind();
  bool isPathFinding() const { return _pathMap || _pathPos; }
  std::optional<int> getPathDestMapID() const { return _pathMap; }
  std::optional<ZQVector2> getPathDestPos() const { return _pathPos; }
  void setShowPath(bool show) { _showPath = show; }
  bool isShowPathFinding() const { return _showPath && isPathFinding(); }
  void setDestNpcCsvID(int id) { _destNpc = id; }
  int getDestShopType() const { return _destShopType; }
  void setDestShopType(int type) { _destShopType = type; }
  int getDestShopID() const { return _destShopID; }
  void setDestShopID(int id) { _destShopID = id; }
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
  std::int64_t getSelectActorID() const { return _selectActorID; }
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
  bool isNeedItem(int item) const { return _needItems.contains(item); }
  // Kept by the server, by EActorMainVarIndex.
  void reqSaveVar(int index, int value);
  void reqGetVar(int index);
  int getPlayerVariable(int index) const;
  void setPlayerVariable(int index, int value) { _playerVariables[index] = value; }
  void onPlayerVariableValueAckG2C(const PlayerVariableValueAckG2C& msg);

  int iRenameCost = 0;
  double iRegisterDay = 0;  // server time
  // The partner of a kiss, or of an experience transmission.
  std::int64_t nKissActorID = 0, nExpTransActorID = 0;
  bool bGotPlataccid = false;
  // Set while a position of the server's is applied: no stop is reported then.
  bool isFlyPos = false;
  bool bFindPathByAutoCombat = false;

 private:
  void recoverMP();
  void checkDrugItem();
  void checkDeadWarning();
  void syncRoleMove();
  double getSyncMoveInterval() const;
  void reqMoveTarget();
  bool findOtherMap(int map, double x, double z);
  bool enterLeagueCity(int map, const ZQVector2& pos);
  bool flyToSeekPos(int index);
  bool reqSeekPosFly(int index);
  bool isLevelAllowed(const ZQCsvWorldMap& map);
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

  bool _inited = false;
  std::int64_t _selectActorID = 0, _battleActorID = 0;
  int _reliveTimes = 0, _reliveCost = 0, _prestige = 0, _dayPrestige = 0, _ap = 0, _apBoughtTime = 0;
  int _factionCoin = 0, _totalRecharge = 0, _drugItemID = 0;
  std::optional<std::unordered_map<int, int>> _virtualCoins;
  bool _newChar = false;
  UInt64 _skillExp, _offlineExp;
  std::unordered_map<int, double> _fixedAttrs, _percentAttrs, _extraAttrs;
  double _recoverMPTime = 0;
  std::optional<double> _checkDrugItemTime;
  std::unordered_set<int> _needItems;
  std::unordered_map<int, int> _playerVariables;

  // Movement reports.
  bool _needSync = false, _needCorrection = false, _tryMoveEnd = false;
  std::optional<ZQVector2> _syncPos, _lastSyncPos;
  double _lastMoveTime = 0, _lastMoveEndTime = 0;
  int _syncServerMapID = 0;
  int _safeRegionState = 0;

  // The way somewhere, and what is done on arrival.
  std::optional<int> _pathMap;
  std::optional<ZQVector2> _pathPos;
  struct Arrival {
    int map = 0;
    ZQVector2 pos;
    std::function<void()> call;
  };
  std::optional<Arrival> _arrival;
  int _destNpc = 0, _destMonster = 0, _destShopType = 0, _destShopID = 0;
  const ZQCsvTreasure* _destTreasure = nullptr;
  std::optional<std::pair<int, ZQVector2>> _taskScroll;
  bool _byClick = false, _showPath = false;
  double _checkTransferTime = 0, _levelLimitTime = 0;  // not before
  std::vector<const ZQCsvAreatrigger*> _areaTriggers;
  std::unordered_set<int> _insideTriggers;
  std::optional<ZQVector2> _seekPos;
};

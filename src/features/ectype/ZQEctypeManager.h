// Runs the single-player dungeons that the client simulates itself. Monsters and partners think only while
// one runs; its flow and the designers' scripts talk to each other through its variables.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "core/ZQEventManager.h"

class ZQActorMonster;
struct ZQCsvEctypeBaseInfo;
struct ZQCsvEctypeChapter;
struct ZQCsvEctypeGoal;

class ZQEctypeManager final : public Singleton<ZQEctypeManager> {
 public:
  void reset();
  void start(int dungeon);
  void onMapChangeStart();
  void onMapChangeFinish();
  void update(double delta);
  void onActorMainDead();
  void onReconnect();

  // From the arrival on its map until the next change of map begins.
  bool isSingle() const { return nCurEctypeID != 0; }
  bool isRun() const { return !_bIsPause && !bPlayDialog; }
  bool isAIWork() const { return isSingle() && isRun(); }
  int getCurEctypeID() const { return nCurEctypeID; }
  const ZQCsvEctypeBaseInfo* getEctypeBaseInfo() const { return _csvEctypeBaseInfo; }
  const ZQCsvEctypeGoal* getEctypeGoal() const { return _csvEctypeGoal; }
  const ZQCsvEctypeChapter* getEctypeChapter() const { return _csvEctypeChapter; }
  int getPlayerAverageLevel() const { return _nPlayerAverageLevel; }
  // Seconds; they pass only while it runs.
  double getPassedTime() const { return _fPassedTime; }
  double getLeftCountTime() const;

  // An unset variable reads 0, and so does a timer that was never started.
  double getVar(const std::string& name) const;
  void setVar(const std::string& name, double value) { _dicVariables[name] = value; }
  void addVar(const std::string& name, double amount) { _dicVariables[name] += amount; }
  void addTimer(const std::string& name) { _dicTimers[name] = _fPassedTime; }
  double getTimer(const std::string& name) const;
  // By the STAT_* of EEctypeConstants. Nothing is counted before a dungeon has begun.
  void setStat(int code, double value) { _dicStatistic[code] = value; }
  void addStat(int code, double amount);

  // ---- monsters. This one comes with the next update in which the dungeon runs. The direction is in
  // degrees; with a rate the dungeon's row decides the level.
  void addMonster(int monster, double x, double y, std::optional<double> direction = std::nullopt,
                  int rate = 0, bool noAI = false, std::int64_t owner = 0);
  // At once; null without a table row.
  ZQActorMonster* addLevelMonster(int monster, int level, int rate, double x, double y,
                                  std::optional<double> direction = std::nullopt, std::int64_t owner = 0);
  // A full-screen plot dialog stops the dungeon while it shows.
  void playDialog(int plot);

  // ---- the flow, and the end
  // `condition` is of EEctypeCondition.
  void onConditionEvent(int condition, std::vector<std::int64_t> arguments = {});
  std::optional<ZQVector2> getNowSeekPos();
  int getAddMonsterCount();
  void reloadEctypeFlowPath();
  void finish();
  void finishWithoutUI();
  void reqQuit();

  int nCurEctypeID = 0;
  bool bPlayDialog = false;

 private:
  static constexpr double _nMainCallInterval = 0.1;

  struct MonsterRequest {
    int monster;
    ZQVector2 pos;
    std::optional<double> direction;
    int rate;
    bool noAI;
    std::int64_t owner;
  };

  void begin(const ZQCsvEctypeBaseInfo& row);
  void placeMainActor();
  void initStat();
  void onEvent(const ZQEvent& event);
  ZQActorMonster* addMonsterEX(const MonsterRequest& request);
  void loadEctypeConfig(int dungeon);
  void updateTrigger(double delta);
  void runDrov(const std::string& name);
  void runDrovMain();

  const ZQCsvEctypeBaseInfo* _csvEctypeBaseInfo = nullptr;
  const ZQCsvEctypeGoal* _csvEctypeGoal = nullptr;
  const ZQCsvEctypeChapter* _csvEctypeChapter = nullptr;
  bool _bIsPause = true, _bEctypeFinish = false;
  double _fPassedTime = 0, _nMainCallDuration = 0;
  std::optional<double> _fCloseTime;
  int _nPlayerAverageLevel = 0;
  std::unordered_map<std::string, double> _dicVariables, _dicTimers;
  std::unordered_map<int, double> _dicStatistic;
  std::vector<MonsterRequest> _listAddMonsterEvent;
  EventListener _bornAnimation{this, &ZQEctypeManager::onEvent};
};

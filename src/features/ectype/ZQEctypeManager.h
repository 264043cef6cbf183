// Runs the single-player dungeons that the client simulates itself. Monsters and partners think only while
// one runs; its flow and the designers' scripts talk to each other through its variables.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "common/ZQVector2.h"
#include "core/ZQEventManager.h"

namespace zq {

class ZQActorMonster;
class ZQEctypeCondition;
class ZQEctypeFlowTrigger;
class ZQEctypeScript;
struct EctypeResult;
struct ZQCsvEctypeBaseInfo;
struct ZQCsvEctypeChapter;
struct ZQCsvEctypeGoal;

// What an event is about: the table id of a monster, an NPC, a skill or an item; a monster's actor; a dialog.
struct EctypeEvent {
  int id = 0;
  std::int64_t actor = 0;
  std::string_view name = {};
};

// One run of a dungeon. The next change of map ends it.
struct EctypeRun {
  int nCurEctypeID = 0;
  bool bPlayDialog = false;

 protected:
  enum class Outcome { Open, Finished, Lost };
  struct MonsterRequest {
    int monster;
    ZQVector2 pos;
    std::optional<double> direction;
    int rate;
    bool noAI;
    std::int64_t owner;
  };

  const ZQCsvEctypeBaseInfo* _csvEctypeBaseInfo = nullptr;
  const ZQCsvEctypeGoal* _csvEctypeGoal = nullptr;
  const ZQCsvEctypeChapter* _csvEctypeChapter = nullptr;
  ZQEctypeScript* _drovClassEctype = nullptr;
  bool _bIsPause = true, _bEctypeFinish = false;
  Outcome _outcome = Outcome::Open;
  double _fPassedTime = 0, _nMainCallDuration = 0, _fFinishTime = 0;
  std::optional<double> _fCloseTime;
  int _nPlayerAverageLevel = 0, _nFinishStarCount = 0;
  std::optional<bool> _autoFightState;
  std::unordered_map<std::string, double> _dicVariables, _dicTimers;
  std::unordered_map<int, double> _dicStatistic;
  std::vector<MonsterRequest> _listAddMonsterEvent;
};

class ZQEctypeManager final : public Singleton<ZQEctypeManager>, public EctypeRun {
 public:
  void reset();
  // Into any dungeon, whoever runs it.
  void start(int dungeon);
  void onMapChangeStart();
  void onMapChangeFinish();
  void update(double delta);
  // Whether that has lost the dungeon: not when it was decided before.
  bool onActorMainDead();
  void onReconnect();

  // From the arrival on its map until the next change of map begins.
  bool isSingle() const { return nCurEctypeID != 0; }
  // Or on the way into one, which no lost connection holds up.
  bool isSingleAhead() const;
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
  double getStat(int code) const;
  void setStat(int code, double value) { _dicStatistic[code] = value; }
  void addStat(int code, double amount);

  // ---- the end. A dungeon is won or lost once, and outside one nothing is won.
  void finish();
  void finishWithoutUI();
  void finishAndChangeMap(int map);
  void finishAndChangeEctype(int dungeon);
  // The ways out: after a win, and otherwise.
  void reqFinish();
  void reqQuit();
  void revive();
  // Clears the dungeon and stops it, once.
  void _setEctypeFinish();

  // ---- the flow. `condition` is of EEctypeCondition.
  void onConditionEvent(int condition, const EctypeEvent& event = {});
  std::optional<ZQVector2> getNowSeekPos() const { return _seekPos; }
  bool isMonsterAllDead();
  bool isMonsterTypeDead(int monster);
  // `kind` is a RUN_* of EEctypeConstants; a result of an unknown kind is empty.
  EctypeResult praseRunScriptEX(int kind, const std::string& parameters, std::optional<int> flow);
  void runResult(const EctypeResult& result);
  // Those that the prepared results add: they share the dungeon's coins.
  int getAddMonsterCount() const { return _nAddMonsterCount; }
  bool reloadEctypeFlowPath();

  // ---- monsters. This one comes with the next update in which the dungeon runs. The direction is in
  // degrees; with a rate the dungeon's row decides the level.
  void addMonster(int monster, double x, double y, std::optional<double> direction = std::nullopt,
                  int rate = 0, bool noAI = false, std::int64_t owner = 0);
  // At once; null without a table row.
  ZQActorMonster* addLevelMonster(int monster, int level, int rate, double x, double y,
                                  std::optional<double> direction = std::nullopt, std::int64_t owner = 0);
  // Around a point, each a step farther out; without a direction each gets its own.
  void addMonsterRound(int monster, double x, double y, double radius, int rate, int count,
                       std::optional<double> direction = std::nullopt);
  struct MonsterGroup {
    int monster, count;
  };
  void addMonsterRandomRound(double x, double y, double radius, std::span<const MonsterGroup> groups);
  void killMonster();
  // These are for all of a table id.
  void killMonsterByID(int monster);
  void removeMonster(int monster);
  void monsterMove(int monster, double x, double y);
  void monsterLookPlayer(int monster);
  void playMonsterJump(int monster, double x, double y);
  void playMonsterSkill(int monster, int skill, double dx, double dy);
  void playMonsterSpeak(int monster, int talk);
  void playMonsterBehavior(int monster, int behavior);
  void setMonsterAI(int monster, bool on);
  void setMonsterType(int monster, int type);
  void setMonsterIdleAnim2(int monster, bool on);
  void removeNpc(int npc);

  // ---- the player and the companions
  void playPlayerEffect(int effect);
  void playRoleSkill(int skill);
  void removeActorBuff(int buff);
  void setActorMainHead(bool show);
  void setPetPartnerAIWork(bool on);
  void setPetPartnerTransport();
  void setAutoFightPause(bool pause);
  void setAutoFightStart();
  // A full-screen plot dialog stops the dungeon while it shows.
  void playDialog(int plot);
  void showUITouch(int value);
  void addSystemTextWithVal(const std::string& format, const std::string& variable);

 private:
  static constexpr double _nMainCallInterval = 0.1;

  void callbackTeam(int result, const ZQCsvEctypeBaseInfo& row);
  void requestEntry(const ZQCsvEctypeBaseInfo& row);
  void begin(const ZQCsvEctypeBaseInfo& row);
  void placeMainActor();
  void initStat();
  void onEvent(const ZQEvent& event);
  ZQActorMonster* addMonsterEX(const MonsterRequest& request);

  bool canFinish() const { return isSingle() && _outcome == Outcome::Open; }
  void finishEX();
  int countStars() const;
  bool lacksPower() const;
  void delayShowFinish();
  void leave(bool finished);
  void endSingle();

  void clearFlow();
  void loadEctypeConfig(int dungeon);
  ZQEctypeFlowTrigger& createTrigger(int flow);
  std::shared_ptr<ZQEctypeCondition> praseCondition(int code, const std::string& parameters);
  std::shared_ptr<ZQEctypeCondition> createConditon(int kind);
  std::vector<EctypeResult> praseRunScript(const std::vector<int>& kinds,
                                           const std::vector<std::string>& parameters, int flow);
  void updateTrigger(double delta);
  void updateSeekPos();
  void takeCensus();
  void runDrov(const std::string& name);
  void runDrovMain();

  bool _bActorMainHeadShow = true;
  bool _bActorMainDead = false;  // for the host
  int _nAddMonsterCount = 0;

  // Shared with the passes: a result may reset the dungeon, and the rows behind it still count.
  std::shared_ptr<std::map<int, ZQEctypeFlowTrigger>> _dicFlowTriggers;
  std::map<int, std::vector<std::shared_ptr<ZQEctypeCondition>>> _dicConditions;
  std::optional<ZQVector2> _seekPos;
  // The monsters that may be alive, all and by table id: the passes after a death needn't walk the registry.
  std::vector<std::int64_t> _living;
  std::unordered_map<int, std::vector<std::int64_t>> _livingByID;
  bool _censusTaken = false;

  Timer _timerDelayFinish;
  EventListener _bornAnimation{this, &ZQEctypeManager::onEvent};
};
extern template class Singleton<ZQEctypeManager>;

}  // namespace zq

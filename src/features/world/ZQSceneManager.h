// Which map the player is on, and every change of map: the host's loading, between the features' hooks of
// ZQGameManager. It also answers what the map allows, and keeps the states of its channels, ladders and
// carriers.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Scratch.h"
#include "common/Singleton.h"
#include "common/Timer.h"
#include "common/ZQVector2.h"
#include "core/Throttle.h"
#include "network/Record.h"
#include "protocol/gameworld_protocol.h"

namespace zq {

struct ZQCsvEctypeBaseInfo;
struct ZQCsvEctypepath;
struct ZQCsvMapChange;
struct ZQCsvWorldMap;

// What holds for one map: a change to another makes it anew.
struct MapState {
 protected:
  // Asked for since the change has begun: it goes before the map's own.
  std::string _newCamera;
  std::optional<std::string> _newMusic;

  std::vector<const ZQCsvMapChange*> _listMapChangeCsv;
  std::unordered_map<int, bool> _closeMapChangeCsvID;
  // What was announced before the floor was there, by id: open or not.
  std::optional<std::unordered_map<int, bool>> _dicChannelStatus, _dicLadderStatus;
};

// Where the player is. At the login screen, nowhere.
struct ScenePlace : MapState {
  enum class ESceneState { None, Login, Create, Game };

  int iCurMapID = 0, iOldMapID = 0;
  int iLineID = 0;  // from 0; players see one more
  const ZQCsvWorldMap* csvWorldMap = nullptr;
  const ZQCsvWorldMap* csvOldWorldMap = nullptr;
  // Null when the map is no dungeon.
  const ZQCsvEctypeBaseInfo* csvEctypeBaseInfo = nullptr;
  const ZQCsvEctypeBaseInfo* csvOldEctypeBaseInfo = nullptr;
  bool bLoadFinished = true;

 protected:
  ESceneState _iSceneState = ESceneState::None;
  std::string _strFloor;
  std::function<void()> _customFinishCallback;
  std::optional<int> _nSoundID;
  bool _bClearCulling = false;
};

class ZQSceneManager final : public Singleton<ZQSceneManager>, public ScenePlace {
 public:
  static constexpr int kCreateRoleMap = 50;

  void reset();
  void update();

  // ---- scenes and maps
  void enterLoginScene();
  void enterCreateScene();
  void setSceneState(ESceneState state);
  ESceneState getSceneState() const { return _iSceneState; }
  // True when a change started, false for an unknown map, nothing when map and floor are current already.
  std::optional<bool> changeMap(int map, const std::string& floor = {},
                                std::function<void()> onFinish = nullptr);
  double getLoadingProgress() const;
  // Called by the host.
  void onSceneLoadStart();
  void onSceneLoadFinish();
  void onFloorLoadFinish();
  void callCSharpChangeMap();
  // The servers answer an arrival with all that belongs to the map. One that they haven't heard of, for want
  // of a connection, is told after it.
  void tellArrival();

  // ---- what the current map is and allows
  int getMapID() const { return iCurMapID; }
  int getOldMapID() const { return iOldMapID; }
  const ZQCsvWorldMap* getWorldMap() const { return csvWorldMap; }
  int getUIMode() const;
  std::string getMapCameraMode() const;
  std::optional<int> getAutoType() const;  // EAutoType
  int getFactionType() const;
  bool isPeaceMode() const;
  bool isAutoCombat() const;
  bool isAutoCloseFollow() const;
  bool canShowAllHurt() const;
  int getPKType() const;  // EPKType
  bool isPvpBattle() const;
  bool isLeagueWar2() const;
  bool isMaterial() const;
  bool isWhiteBossMap() const;
  bool isMaterialMap() const;
  bool isCameraFree() const { return true; }
  bool ingoreActorNum() const;
  // The open transfer points of the map.
  Scratch<const ZQCsvMapChange*> getMapChangeList() const;
  void setTransferOpen(int transfer, bool open) { _closeMapChangeCsvID[transfer] = open; }
  void reqChangeMap(int map);
  void reqSceneCarry(int transfer);

  // ---- the camera's settings text
  void setupCamera(const std::string& settings, bool instant);
  void setCamRefreshInstant();

  // ---- channels, ladders, carriers
  void onChannelStatusNtfG2C(const ChannelStatusNtfG2C& msg);
  void onLadderStatusNtfG2C(const LadderStatusNtfG2C& msg);
  void onDynamicMapUnitNtfG2C(const DynamicMapUnitNtfG2C& msg);
  void onTaskChangeWorldAckG2C(const TaskChangeWorldAckG2C& msg);
  void setCarrierData(const RecordList<VehicleData>& vehicles, double serverTime);

  // ---- effects and sound
  int playEffectGround(int effect, double x, double y, double last = 1);
  int playEffect(int effect, double a, double b, double c, double last = 1);
  void stopEffect(int effect);
  void clearEffect();
  void playPathEffect(int path);
  void stopPathEffect(int path);
  void clearPathEffect();
  void resetCullingDistance();
  void clearCullingDistance();
  void playMusic(const std::string& name);
  void playNpcVoice(const std::string& name);
  void stopNpcVoice();
  int playSound(const std::string& name);

 private:
  void clearMap();
  void onMapChangeFinish();
  void placeMainActor();
  const std::string& wantedFloor() const;
  bool isFloorThere() const;
  void loadScene();
  void loadFloor();
  void onFloorReady();
  enum class Report { None, Scene, Floor };
  void await(Report report);
  void nextStep(double seconds, void (ZQSceneManager::*step)());
  void refreshCarrierData();
  void refreshChannelData();
  void refreshLadderData();
  void updatePathEffect();

  // What a change waits for: one step, or one report of the host. It may also report loads that a newer
  // change has replaced.
  Timer _step;
  Report _awaited = Report::None;
  bool _bArrivalTold = true;
  std::string _sceneLoading;  // asked for last and not there yet
  struct Carrier {
    int id;
    double runTime;
    bool running;
  };
  std::vector<Carrier> _carrierList;
  double _carrierMsgTime = 0;

  struct PathEffect {
    const ZQCsvEctypepath* row;
    double wait;
    ZQVector2 direction;
    double pieces, spacing;
    std::vector<int> effects;
  };
  void placePathPiece(PathEffect& effect);
  std::unordered_map<int, PathEffect> _dicPathEffect;
  std::unordered_map<int, std::vector<int>> _effectMap;
  int _nMusicID = 0;
  Throttle _lastSendSceneCarryTime;
};
extern template class Singleton<ZQSceneManager>;

}  // namespace zq

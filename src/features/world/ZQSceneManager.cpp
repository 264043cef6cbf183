/*
 * Takes the player from one map to the next: first the scene, then its floor, then camera, music
 * and the main actor's place. changeMap records the new map and starts the chain, and the later
 * stages are set off by the host's reports or by a timer. _awaited holds the report that is
 * expected and _step the delayed stage. Setting one cancels the other, so an unfinished change can
 * be replaced by a newer one. bLoadFinished is false from changeMap until onMapChangeFinish.
 */
#include "world/ZQSceneManager.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/uiactorhead.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/uiectypeblack.h"
#include "host/Scene.h"
#include "login/ZQLogin.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uinightdark.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQCsvWorldMap.h"
#include "world/uiloading.h"
#include "world/uitrans.h"

namespace zq {

template class Singleton<ZQSceneManager>;

namespace {

constexpr double kSameSceneTime = 0.1;
constexpr double kFinishTime = 0.3;
constexpr std::int64_t kCreateRoleActor = 1;

bool isHouse(int map) { return map == ZQManor::HouseMap || map == ZQManor::HouseDefendMap; }
bool isStory(const ZQCsvEctypeBaseInfo* dungeon) {
  return dungeon && dungeon->iPlayGameMode == EEctypeMode::eStory;
}
// In a dungeon of the client's, the answer brings the role's attributes.
bool isArrivalAnswered() { return ZQActorMain::Instance().getFixedAttr(ECharAttr::CharAttr_MaxHP) > 0; }

}  // namespace

void ZQSceneManager::reset() {
  // Assigning a fresh ScenePlace resets that whole base at once, so a field added to it needs no
  // line here.
  static_cast<ScenePlace&>(*this) = {};
  clearPathEffect();
  playMusic("");
  // A change that was on its way would find no map.
  _step.stop();
  _awaited = Report::None;
}

void ZQSceneManager::update() { updatePathEffect(); }

void ZQSceneManager::enterLoginScene() {
  // A scene that is still loading would end on a screen of its own.
  reset();
  setSceneState(ESceneState::Login);
  ZQActorManager::Instance().removeAll();
  UIManager::Instance().setUIState(UIConstants::UISTATE_LOGIN);
  playMusic(ZQConfig::Instance().strLoginSceneMusic);
}

void ZQSceneManager::enterCreateScene() {
  setSceneState(ESceneState::Create);
  ZQActorManager::Instance().removeAll();
  ZQActorMain::Instance().reset();
  // No role has been chosen at this point, so the main actor gets a fixed id, and its head display
  // is taken away again below.
  ZQActorManager::Instance().createMain(kCreateRoleActor);
  ZQActorMain::Instance().syncMoveSpeed(0);
  uiactorhead::Instance().removeActor(kCreateRoleActor);
  changeMap(kCreateRoleMap);
}

void ZQSceneManager::setSceneState(ESceneState state) {
  _iSceneState = state;
  CS_SyncSceneState(static_cast<int>(state));
}

double ZQSceneManager::getLoadingProgress() const {
  return _iSceneState == ESceneState::Login ? ZQGameClient::Instance().getLoadingProgress()
                                            : CS_GetSceneLoadingProgress();
}

// Gives false for an unknown map, nothing when the player is already there, and true when a change
// has begun. The callback is dropped in the first case, runs at once in the second and waits for
// onMapChangeFinish in the third.
std::optional<bool> ZQSceneManager::changeMap(int map, const std::string& floor,
                                              std::function<void()> onFinish) {
  // An unknown map changes nothing, or what waits for the end of the change would wait for ever.
  const auto* row = ZQCsvWorldMapManager::Instance().getDataByMapID(map);
  if (!row) {
    printError("changeMap: there is no map %d", map);
    return false;
  }
  if (!isHouse(map)) ZQManor::Instance().leave();
  // The role screen has no floor and comes again after the login screen, which has no map of its own.
  if (map == iCurMapID && map != kCreateRoleMap && floor == CS_GetFloorName()) {
    _customFinishCallback = onFinish;
    if (onFinish) onFinish();
    return std::nullopt;
  }
  bLoadFinished = false;
  UIManager::Instance().beginMapChange();
  setSceneState(map == kCreateRoleMap ? ESceneState::Create : ESceneState::Game);

  // The host's scene name counts only while no other scene is loading. Otherwise the scene in
  // place is about to be replaced, and the full way through a scene load is needed.
  const bool sameScene = _sceneLoading.empty() && row->strModelPath == CS_GetSceneName();
  // The previous map, row and dungeon are kept, as placeMainActor needs the old dungeon to find
  // where a story lets the player out.
  iOldMapID = std::exchange(iCurMapID, map);
  csvOldWorldMap = std::exchange(csvWorldMap, row);
  csvOldEctypeBaseInfo =
      std::exchange(csvEctypeBaseInfo, ZQCsvEctypeBaseInfoManager::Instance().getDataByMapID(map));
  clearMap();
  ZQGameManager::Instance().onMapChangeStart();
  // Set after clearMap and onMapChangeStart, so that whatever those two reset can't touch the new
  // values.
  _strFloor = floor;
  _customFinishCallback = std::move(onFinish);

  // uiloading appears only for a scene load, so a story that stays on the same scene and floor has
  // a cover of its own: the black screen for mode 1, uitrans for mode 0, none for other modes.
  if (sameScene && row->strFloorInfo == CS_GetFloorName() && isStory(csvEctypeBaseInfo)) {
    if (csvEctypeBaseInfo->iStoryEnterMode == 1) uiectypeblack::Instance().SetShow(true);
    if (csvEctypeBaseInfo->iStoryEnterMode == 0) uitrans::Instance().SetShow(true);
  }
  if (sameScene) {
    nextStep(kSameSceneTime, &ZQSceneManager::loadFloor);
  } else {
    uiloading::Instance().show();
    // Comes before the load is requested, so that its report is expected in time. It also stops a
    // delayed step left from an unfinished change.
    await(Report::Scene);
    // It may be on its way already, for a change that this one replaces.
    if (_sceneLoading != row->strModelPath) {
      CS_SetSceneLoadFlag();
      loadScene();
    }
  }
  return true;
}

void ZQSceneManager::clearMap() {
  static_cast<MapState&>(*this) = {};
  clearPathEffect();
  clearEffect();
}

void ZQSceneManager::await(Report report) {
  _step.stop();
  _awaited = report;
}

void ZQSceneManager::nextStep(double seconds, void (ZQSceneManager::*step)()) {
  await(Report::None);
  _step.once(seconds, [this, step] { (this->*step)(); });
}

void ZQSceneManager::loadScene() {
  _sceneLoading = csvWorldMap->strModelPath;
  CS_ChangeScene(_sceneLoading);
}

void ZQSceneManager::onSceneLoadStart() {
  // The player has left for the login screen meanwhile.
  if (!csvWorldMap) return;
  UIManager::Instance().setMapState(UIConstants::UISTATE_LOADING);
  ZQGameManager::Instance().gcDetect();
}

void ZQSceneManager::onSceneLoadFinish() {
  const std::string scene = CS_GetSceneName();
  // Done even when the player has moved on to another map or the login screen. Otherwise changeMap
  // would go on treating this scene as still loading.
  if (scene == _sceneLoading) _sceneLoading.clear();
  // The report may belong to a change that has been replaced. Only the present map's scene leads
  // on to the floor.
  if (!csvWorldMap || scene != csvWorldMap->strModelPath) return;
  // Loaded once more, it has lost its floor, though the player may have arrived there.
  const bool lacksFloor = iCurMapID != kCreateRoleMap && CS_GetFloorName() != wantedFloor();
  if (_awaited != Report::None || lacksFloor) loadFloor();
}

const std::string& ZQSceneManager::wantedFloor() const {
  // A floor named in changeMap goes before the map's own.
  return _strFloor.empty() ? csvWorldMap->strFloorInfo : _strFloor;
}

void ZQSceneManager::loadFloor() {
  if (wantedFloor() != CS_GetFloorName() && iCurMapID != kCreateRoleMap) {
    // Awaited before the request, so that a quick report isn't missed. If the host refuses the
    // floor, the change goes on without it, as nextStep below cancels the wait and the player
    // isn't left on the loading screen.
    await(Report::Floor);
    if (CS_ChangeFloor(wantedFloor())) return;
    print("load floor map data failed " + wantedFloor());
  }
  nextStep(0, &ZQSceneManager::onFloorReady);
}

void ZQSceneManager::onFloorLoadFinish() {
  // The name is compared as well, since the report may be about a floor that an earlier change
  // asked for.
  if (_awaited == Report::Floor && CS_GetFloorName() == wantedFloor()) onFloorReady();
}

void ZQSceneManager::onFloorReady() {
  nextStep(kFinishTime, &ZQSceneManager::onMapChangeFinish);
  // The flag may still stand for the previous map, and tellArrival would then send nothing for
  // this one.
  _bArrivalTold = false;
  tellArrival();
}

void ZQSceneManager::tellArrival() {
  // What was sent, or its answer, may be lost with the connection.
  if (_bArrivalTold && (!bLoadFinished || isArrivalAnswered())) return;
  TaskChangeWorldReqC2G req;
  req.set_mapid(iCurMapID);
  // Keeps the result of send, so after a failed attempt the next call tries again.
  _bArrivalTold = send(req);
}

// The map stays the same and only its scene is loaded anew. Awaiting the scene makes
// onSceneLoadFinish go on to the floor and the finish even if the floor's name is unchanged.
void ZQSceneManager::callCSharpChangeMap() {
  if (!csvWorldMap) return;
  UIManager::Instance().beginMapChange();
  await(Report::Scene);
  loadScene();
}

void ZQSceneManager::onMapChangeFinish() {
  // Must come before setupCamera, which would otherwise add this whole text to _newCamera once
  // more.
  bLoadFinished = true;
  setupCamera(getMapCameraMode() + _newCamera, true);
  for (const auto& floor : split(csvWorldMap->strFloorShow, ";"))
    if (!floor.empty()) CS_SetFloorShow(floor, true);
  refreshCarrierData();
  refreshChannelData();
  refreshLadderData();
  uinightdark::Instance().SetShow(csvWorldMap->bIsNight);
  _listMapChangeCsv = ZQCsvMapChangeManager::Instance().getDataListByOldMapId(iCurMapID);
  placeMainActor();
  // _newMusic is optional, so even an empty name in it goes before the map's own music.
  playMusic(_newMusic.value_or(csvWorldMap->strBGM));

  UIManager::Instance().setMapState(iCurMapID != kCreateRoleMap      ? UIConstants::UISTATE_MAIN
                                    : ZQLogin::Instance().hasRoles() ? UIConstants::UISTATE_SELECT
                                                                     : UIConstants::UISTATE_CREATE);
  ZQGameManager::Instance().onMapChangeFinish();
  // It may ask for the next change, which brings a callback of its own.
  if (const auto finish = _customFinishCallback) finish();
  // With enter mode 1 the black screen stays until ZQCutSceneManager::onCSFinished hides it. This
  // is read after the callback, so if that has begun another change, the new map's mode decides.
  if (!csvEctypeBaseInfo || csvEctypeBaseInfo->iStoryEnterMode != 1) uiectypeblack::Instance().SetShow(false);
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MapChangeFinish);
  resetCullingDistance();
}

void ZQSceneManager::placeMainActor() {
  ZQActorMain& main = ZQActorMain::Instance();
  // Offline the map's table gives the entry point and the facing. Otherwise the main actor keeps
  // the position it has, unless a story with a leave position of its own has just ended.
  if (ZQConfig::Instance().bIsOffline) {
    const ZQVector2 entry{csvWorldMap->fFlyInX, csvWorldMap->fFlyInY};
    main.syncPos(entry);
    main.setSafeVoxelPos(entry);
    main.setDir(csvWorldMap->fPlayerFace);
    return setCamRefreshInstant();
  }
  if (iCurMapID == kCreateRoleMap) return;
  main.stopSpecialMove();
  if (isHouse(iCurMapID)) CS_ActorMainStopAllAction();
  if (isStory(csvOldEctypeBaseInfo) && csvOldEctypeBaseInfo->bIsStoryLeavePos)
    main.syncPos({csvOldEctypeBaseInfo->fStoryLeavePosX, csvOldEctypeBaseInfo->fStoryLeavePosY});
  else
    main.syncPos(main.getPos());
  // Follows syncPos, so that the safe position is the one on the new map.
  main.setSafeVoxelPos(main.getPos());
  setCamRefreshInstant();
}

}  // namespace zq

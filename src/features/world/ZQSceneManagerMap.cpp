// What the current map is and allows, and the states of its channels, ladders and carriers.
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "host/Scene.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQCsvTaskchangeworld.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {
constexpr double kSceneCarryInterval = 5;
constexpr int kOpen = 1;

// Null means a map without a dungeon, so each check built on this answers no there.
bool isMode(const ZQCsvEctypeBaseInfo* dungeon, int mode) {
  return dungeon && dungeon->iPlayGameMode == mode;
}

// States wait for the end of a change of map. What is news by then must not be undone by what waited.
void keep(std::optional<std::unordered_map<int, bool>>& waiting, int id, bool open, bool floorLoaded) {
  // With the floor there and nothing waiting, nothing is stored, as the caller has applied the
  // state already. If older states still wait, the new one overwrites its entry: channel 7 waiting
  // as open and closed just now becomes false, and a later refresh doesn't open it again.
  if (!waiting && !floorLoaded) waiting.emplace();
  if (waiting) (*waiting)[id] = open;
}
}  // namespace

int ZQSceneManager::getUIMode() const { return csvWorldMap ? csvWorldMap->iUIMode : 0; }
std::string ZQSceneManager::getMapCameraMode() const { return csvWorldMap ? csvWorldMap->strCameraMode : ""; }
std::optional<int> ZQSceneManager::getAutoType() const {
  return csvWorldMap ? std::optional(csvWorldMap->iAutoCombatType) : std::nullopt;
}
int ZQSceneManager::getFactionType() const { return csvWorldMap ? csvWorldMap->iCampType : 0; }
bool ZQSceneManager::isPeaceMode() const { return csvWorldMap && csvWorldMap->bLovePeace; }
bool ZQSceneManager::isAutoCombat() const { return csvWorldMap && csvWorldMap->bAutoCombat; }
bool ZQSceneManager::isAutoCloseFollow() const { return csvWorldMap && csvWorldMap->bAutoCloseFollow; }
bool ZQSceneManager::canShowAllHurt() const { return csvWorldMap && csvWorldMap->bCanShowAllHurt; }
int ZQSceneManager::getPKType() const { return EPKType::Green; }
bool ZQSceneManager::isPvpBattle() const {
  return isMode(csvEctypeBaseInfo, EEctypeMode::ePvp) || isMode(csvEctypeBaseInfo, EEctypeMode::eLeagueFight);
}
bool ZQSceneManager::isLeagueWar2() const { return isMode(csvEctypeBaseInfo, EEctypeMode::eLeagueWar); }
bool ZQSceneManager::isMaterial() const { return isMode(csvEctypeBaseInfo, EEctypeMode::eMaterial); }
bool ZQSceneManager::isWhiteBossMap() const {
  return iCurMapID == 2000 || iCurMapID == 2100 || iCurMapID == 2200;
}
bool ZQSceneManager::isMaterialMap() const { return iCurMapID == 66 || iCurMapID == 67; }
// On these maps resetCullingDistance passes 0 in place of the usual distance.
bool ZQSceneManager::ingoreActorNum() const {
  return ZQConfig::Instance().dicWithoutCullMap.contains(iCurMapID);
}

Scratch<const ZQCsvMapChange*> ZQSceneManager::getMapChangeList() const {
  Scratch<const ZQCsvMapChange*> open;
  // A transfer point without an entry counts as open; only one that setTransferOpen has marked
  // false is left out.
  for (const auto* transfer : _listMapChangeCsv)
    if (const auto at = _closeMapChangeCsvID.find(transfer->iID);
        at == _closeMapChangeCsvID.end() || at->second)
      open.push_back(transfer);
  return open;
}

void ZQSceneManager::reqChangeMap(int map) {
  ChangeMapReqC2G req;
  req.set_mapid(map);
  send(req);
}

void ZQSceneManager::reqSceneCarry(int transfer) {
  // A request that comes too soon after the last one is dropped, not queued, so the player has to
  // ask again.
  if (!_lastSendSceneCarryTime.atLeast(kSceneCarryInterval)) return;
  SceneCarryReqC2G req;
  req.set_id(transfer);
  send(req);
}

// The floor that is loaded may still be the one that the player leaves.
bool ZQSceneManager::isFloorThere() const {
  // Outside a change, a loaded floor is enough. During one, the host must also be past loading the
  // scene, and the floor must bear the wanted name; otherwise states meant for the new floor would
  // be spent on the old.
  return CS_IsFloorLoaded() &&
         (bLoadFinished || (_awaited != Report::Scene && CS_GetFloorName() == wantedFloor()));
}

void ZQSceneManager::onChannelStatusNtfG2C(const ChannelStatusNtfG2C& msg) {
  const bool open = msg.status() == kOpen;
  const bool loaded = isFloorThere();
  // A single piece of news goes through playChannelOpen, while the states that refreshChannelData
  // applies together go through setChannelOpen.
  if (loaded) ZQVoxelManager::Instance().playChannelOpen(msg.channelid(), open);
  keep(_dicChannelStatus, msg.channelid(), open, loaded);
}

void ZQSceneManager::onLadderStatusNtfG2C(const LadderStatusNtfG2C& msg) {
  const bool open = msg.status() == kOpen;
  const bool loaded = isFloorThere();
  if (loaded) ZQVoxelManager::Instance().setLadderOpen(msg.ladderid(), open);
  keep(_dicLadderStatus, msg.ladderid(), open, loaded);
}

void ZQSceneManager::onDynamicMapUnitNtfG2C(const DynamicMapUnitNtfG2C& msg) {
  const bool loaded = isFloorThere();
  // It names all that is open: for a floor that is there, nothing older counts.
  if (loaded || !_dicChannelStatus) _dicChannelStatus.emplace();
  // For a floor that is there, emplace throws away what waited and starts empty. Before that, the
  // ids below are merged into what waits: with channel 3 noted as closed and 5 named now, both
  // entries remain.
  if (loaded || !_dicLadderStatus) _dicLadderStatus.emplace();
  for (const int id : msg.opendynamicmask()) (*_dicChannelStatus)[id] = true;
  for (const int id : msg.openladder()) (*_dicLadderStatus)[id] = true;
  // Without the floor the states stay in the two maps until the refresh methods are called.
  if (!loaded) return;
  refreshChannelData();
  refreshLadderData();
}

void ZQSceneManager::refreshChannelData() {
  // No map and an empty one differ: an empty one comes from a message that names nothing open, and
  // then everything still has to be set off.
  if (!_dicChannelStatus) return;
  CS_ChannelSetOff();
  for (const auto& [id, open] : *_dicChannelStatus) ZQVoxelManager::Instance().setChannelOpen(id, open);
  // Dropped once applied, so that another refresh can't put these states over later news.
  _dicChannelStatus.reset();
}

void ZQSceneManager::refreshLadderData() {
  if (!_dicLadderStatus) return;
  CS_LadderSetOff();
  for (const auto& [id, open] : *_dicLadderStatus) ZQVoxelManager::Instance().setLadderOpen(id, open);
  _dicLadderStatus.reset();
}

void ZQSceneManager::setCarrierData(const RecordList<VehicleData>& vehicles, double) {
  _carrierList.clear();
  for (const VehicleData& vehicle : vehicles)
    _carrierList.push_back({vehicle.vehicleid(), vehicle.runtime() * 0.001, vehicle.status() == kOpen});
  // The time of arrival is kept beside the list, so that refreshCarrierData can be called at any
  // later moment and still find the right position.
  _carrierMsgTime = playTime();
  refreshCarrierData();
}

void ZQSceneManager::refreshCarrierData() {
  const double passed = playTime() - _carrierMsgTime;
  for (const Carrier& carrier : _carrierList) {
    // The time since the message is added to a value that itself stays unchanged, so repeated
    // calls don't add up. A run time of 2.5 refreshed 4 seconds after the message gives 6.5.
    ZQVoxelManager::Instance().setCarrierTime(carrier.id, carrier.runTime + passed);
    ZQVoxelManager::Instance().setCarrierOpen(carrier.id, carrier.running);
  }
}

void ZQSceneManager::onTaskChangeWorldAckG2C(const TaskChangeWorldAckG2C& msg) {
  for (const int id : msg.id()) {
    const auto* row = ZQCsvTaskchangeworldManager::Instance().getDataByID(id);
    if (!row) continue;
    // Results and parameters are paired by index, and the parameter list may be shorter. Results
    // 4, 0, 9 with the single parameter "a" run 4 with "a", skip 0 and run 9 with an empty text.
    for (std::size_t i = 0; i < row->listIResult.size(); ++i)
      if (row->listIResult[i] > 0)
        ZQActorEctype::Instance().onEctypeResultRun(
            row->listIResult[i], i < row->listStrResultParam.size() ? row->listStrResultParam[i] : "");
  }
}

}  // namespace zq

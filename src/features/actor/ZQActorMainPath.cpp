// The way to a place on any map: on foot, through the transfer areas between maps, or by flying to the fixed
// landing points. Each change of map takes the next step.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQCsvAreatrigger.h"
#include "actor/ZQCsvMonster.h"
#include "actor/ZQCsvSeekposfly.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "core/ZQGlobals.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvTreasure.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ZQTreasureMap.h"
#include "ectype/uiectypego.h"
#include "item/ZQCsvItem.h"
#include "item/ZQCsvItemsource.h"
#include "item/ZQPackageMain.h"
#include "item/item.enums.h"
#include "league/ZQCsvLeaguecitypos.h"
#include "league/ZQLeague.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_define.h"
#include "protocol/league_define.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQPlayerSkill.h"
#include "task/ZQCsvNpc.h"
#include "task/ZQTask.h"
#include "team/ZQTeamFollow.h"
#include "trade/uitrade.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uinotification.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// The ranges nest. Within 1.5 a talk, a fight or a task scroll can start while the path is still
// set, treasures and callbacks want 1, and at 0.5 updateFindPath() drops the path.
constexpr double kPathRange = 0.5, kSpotRange = 1, kTargetRange = 1.5;
constexpr double kTransferInterval = 1;
constexpr double kLeaveWait = 6;    // for the server's answer and the sing
constexpr double kFlightLost = 15;  // slow servers take twelve

int currentMap() { return ZQSceneManager::Instance().getMapID(); }
bool isElsewhere(std::optional<int> map) { return map && map != currentMap(); }

ZQVector2 centre(const ZQCsvMapChange& transfer) {
  return {(transfer.fAreaStartPosX + transfer.fAreaEndPosX) / 2,
          (transfer.fAreaStartPosY + transfer.fAreaEndPosY) / 2};
}

// Null for a map without landing points.
const ZQCsvSeekposfly* nearestLanding(int map, const ZQVector2& pos) {
  const ZQCsvSeekposfly* nearest = nullptr;
  double shortest = 0;
  for (const auto* landing : ZQCsvSeekposflyManager::Instance().getDataListByMapid(map)) {
    // Squared distances compare like real ones and save the root. On a tie the earlier row stays.
    const double distance = (ZQVector2{landing->fMapidposx, landing->fMapidposy} - pos).lengthSqr();
    if (nearest && distance >= shortest) continue;
    nearest = landing;
    shortest = distance;
  }
  return nearest;
}

// The maps to enter, from the first after `start` to `destination`; empty when no transfers lead there. The
// search goes backwards and takes the first way it finds.
std::vector<int> mapsBetween(int start, int destination) {
  // Shared by all depths of the search: a map is expanded once, so transfers that lead in a circle
  // can't keep it going.
  std::unordered_set<int> visited;
  std::vector<int> maps;
  const std::function<bool(const std::vector<int>&)> search = [&](const std::vector<int>& frontier) {
    for (const int map : frontier) {
      if (!visited.insert(map).second) continue;
      std::vector<int> next;
      bool found = false;
      for (const auto* transfer : ZQCsvMapChangeManager::Instance().getDatas()) {
        if (transfer->iNewMapId != map) continue;
        if ((found = transfer->iOldMapId == start)) break;
        next.push_back(transfer->iOldMapId);
      }
      if (!found && !search(next)) continue;
      // Pushed while the recursion returns, so the map next to `start` comes first. With transfers
      // from 1 to 2 and from 2 to 3, a search from 1 to 3 finds 2 before 3, then 1 before 2; it
      // pushes 2, then 3.
      maps.push_back(map);
      return true;
    }
    return false;
  };
  search({destination});
  return maps;
}

bool isInside(const ZQCsvMapChange& gate, const ZQVector2& pos) {
  return ZQGlobals::isIntersectPointRectangle(pos.fX, pos.fY, gate.fAreaStartPosX, gate.fAreaStartPosY,
                                              gate.fAreaEndPosX, gate.fAreaEndPosY);
}

bool mustConfirmLeaving() {
  const auto* dungeon = ZQSceneManager::Instance().csvEctypeBaseInfo;
  return dungeon && dungeon->bConfirmSeekposOut;
}

}  // namespace

// Turns an id into a goal: the errand is noted first, then the walk starts. That has to go through
// startPath(), since findPathToMap() would clear the errand again. An unknown id or kind answers
// false, with the old path and goals already gone.
bool ZQActorMain::findPathCsv(int id, int kind, bool byClick) {
  clearPathInfo();
  clearGoals();
  _bShowAutoPath = true;
  _bFindByClickActor = byClick;
  switch (kind) {
    case EDstCharType::NPC: {
      const auto* row = ZQCsvNpcManager::Instance().getDataByUniqueID(id);
      if (!row) return false;
      _nDestNpcCsvID = id;
      if (enterLeagueCity(row->iFmapId, {row->fFmapX, row->fFmapY})) return true;
      // An NPC that is present may stand elsewhere than the table says, so its live position is
      // preferred.
      const ZQActorNpc* npc = ZQActorManager::Instance().findNpcByCsvID(id);
      const ZQVector2 pos = npc ? npc->getPos() : ZQVector2{row->fMapX, row->fMapY};
      return startPath(row->iFmapId, pos.fX, pos.fY);
    }
    case EDstCharType::Monster: {
      const auto* row = ZQCsvMonsterManager::Instance().getDataByMonsterID(id);
      if (!row) return false;
      _nDestMonsterCsvID = id;
      return enterLeagueCity(row->iMapId, {row->fMapX, row->fMapY}) ||
             startPath(row->iMapId, row->fMapX, row->fMapY);
    }
    case EDstCharType::Item: {
      const auto* item = ZQCsvItemManager::Instance().getDataByItemID(id);
      if (!item) return false;
      for (const auto* source : ZQCsvItemsourceManager::Instance().getDataListByID(item->iAccess)) {
        // Opening the trade window doesn't end the loop, as a later source may still lead to an
        // NPC. The first FindNpc source with a parameter decides.
        if (source->iType == ItemSourceType::TradeUI) uitrade::Instance().showByItemID(id);
        if (source->iType != ItemSourceType::FindNpc || source->listIParam.empty()) continue;
        const auto* npc = ZQCsvNpcManager::Instance().getDataByUniqueID(source->listIParam[0]);
        if (!npc) return false;
        _nDestNpcCsvID = npc->iUniqueID;
        return startPath(npc->iFmapId, npc->fFmapX, npc->fFmapY);
      }
      return false;
    }
    case EDstCharType::Treasure: {
      const auto* spot = ZQTreasureMap::Instance().getTreasureCsv(id);
      if (!spot) return false;
      _csvTreasure = spot;
      return startPath(spot->iMapID, spot->fPosX, spot->fPosY);
    }
    case EDstCharType::LeagueBuilding: {
      const auto building = ZQLeague::Instance().getBuildingInfo(id);
      const auto* spot =
          building ? ZQCsvLeaguecityposManager::Instance().getDataByID(building->position) : nullptr;
      if (!spot) return false;
      // The second half runs just when he is in the city already, and walks to a different point
      // of the row than the one noted on entering.
      return enterLeagueCity(ZQLeague::CityMapId, {spot->fPositionX, spot->fPositionY}) ||
             startPath(ZQLeague::CityMapId, spot->fFindPosX, spot->fFindPosY);
    }
    default:
      return false;
  }
}

// The league brings its members into its city, from anywhere: the walk starts there.
bool ZQActorMain::enterLeagueCity(int map, const ZQVector2& pos) {
  // False means that the league isn't needed and the caller walks as usual.
  if (map != ZQLeague::CityMapId || currentMap() == ZQLeague::CityMapId) return false;
  // Holds the position by value, because the message box may call it after this function has
  // returned. It sets a goal without a walk, and the time stamp lets the goal outlast a stop while
  // the answer is awaited.
  const auto enter = [this, pos] {
    ZQLeague::Instance().reqEnterMap(true);
    _fLeaveTime = playTime();
    _nPathDestMapID = ZQLeague::CityMapId;
    _pathPos = pos;
    _findPathCallback.reset();
  };
  if (mustConfirmLeaving())
    uimessagebox::Instance().show(gameText("findpath_msg_inectype"), [this, enter](int answer) {
      answer == UIConstants::Answer_OK ? enter() : cutPathFind();
    });
  else
    enter();
  // True even while the question is open. A refusal then drops the goal together with its errand.
  return true;
}

bool ZQActorMain::findPathPos(double x, double z) {
  clearPathInfo();
  return findPathToMap(currentMap(), x, z);
}

bool ZQActorMain::findPathByAutoCombat(double x, double z) {
  if (!findPathPos(x, z)) return false;
  // Set after the search, because findCurrentMap() clears it.
  bFindPathByAutoCombat = true;
  return true;
}

bool ZQActorMain::findPathToMap(int map, double x, double z, std::function<void()> onArrive) {
  // Drops the errand of the walk before, or he would still talk or fight for it on the new way.
  clearGoals();
  return startPath(map, x, z, std::move(onArrive));
}

bool ZQActorMain::startPath(int map, double x, double z, std::function<void()> onArrive) {
  _nPathDestMapID = map;
  _pathPos = {x, z};
  // A request made for an earlier goal must not count for this one in isLeaving() and
  // isFlightLost(). A flight started below stamps the time anew.
  _fLeaveTime.reset();
  // Its place is named before the walk there begins. Any other walk gives it up.
  if (_taskScroll != std::pair(map, *_pathPos)) _taskScroll.reset();
  // onArrive is held by value, which matters here: restorePathFind() passes on the very call that
  // this line destroys.
  _findPathCallback.reset();
  if (onArrive) _findPathCallback = {map, {x, z}, std::move(onArrive)};
  ZQPlayerSkill::Instance().setAutoNormalAttack(false);
  // One who lies dead would set out at his first jump after rising.
  if (!isDead() && findOtherMap(map, x, z)) {
    ZQEventManager::Instance().postActorEvent(ZQEventConstants::MainAutoPlay, *this);
    return true;
  }
  // While a scene loads, the way is looked for again at the end.
  if (!ZQSceneManager::Instance().bLoadFinished) return false;
  // The base version on purpose: his own stopMove() would clear the errand before the distance is
  // looked at, or keep the goal if a refused flight had just stamped the time.
  ZQActorPlayer::stopMove();
  clearPathInfo();
  // No way leads to where he stands already: there it happens now.
  if (!isNear(map, {x, z}, kTargetRange)) clearErrand();
  return false;
}

// Online it tries, in this order: the walk on this map, the gate of a map that must be left on
// foot, a flight to the goal's map, a flight to a map along the way, a gate here, and a flight to
// the parent of the goal's map. The first that applies gives the answer, even when it is refused.
bool ZQActorMain::findOtherMap(int map, double x, double z) {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  const int current = scene.getMapID();
  if (map == 0 || !scene.bLoadFinished) return false;
  if (map == current) return findCurrentMap(x, z);
  if (ZQConfig::Instance().bIsOffline) {
    startFlyMapSkill(map);
    return true;
  }

  // A map's parent is known by a landing point there.
  const auto* parent = scene.csvWorldMap
                           ? ZQCsvSeekposflyManager::Instance().getDataByIndex(scene.csvWorldMap->iFatherMap)
                           : nullptr;
  const auto open = scene.getMapChangeList();
  const auto walkTo = [this](const ZQCsvMapChange& transfer) {
    const ZQVector2 pos = centre(transfer);
    return findCurrentMap(pos.fX, pos.fY);
  };
  if (parent && scene.csvWorldMap->bOnlyWalkOut && map == parent->iMapid) {
    if (!open.empty()) return walkTo(*open.front());
    uinotification::Instance().addText(gameText("findpath_cantwalkout"));
    return false;
  }

  if (const auto* landing = nearestLanding(map, {x, z})) return startSeekPosSkill(landing->iIndex);

  const std::vector<int> maps = mapsBetween(current, map);
  // Goes from the far end, to land as near to the goal as possible. With maps {2, 3, 4} it looks
  // for a landing on 3 near the gate to 4, then on 2 near the gate to 3. With one map or none the
  // loop is skipped.
  for (std::size_t i = maps.size(); i-- > 1;)
    for (const auto* transfer : ZQCsvMapChangeManager::Instance().getDatas())
      if (transfer->iOldMapId == maps[i - 1] && transfer->iNewMapId == maps[i])
        if (const auto* landing = nearestLanding(maps[i - 1], centre(*transfer)))
          return startSeekPosSkill(landing->iIndex);
  for (const auto* transfer : open)
    if (!maps.empty() && transfer->iNewMapId == maps.front()) return walkTo(*transfer);

  // A flight to the map that one stands on would start over at its end.
  const auto* row = ZQCsvWorldMapManager::Instance().getDataByMapID(map);
  const auto* landing = row ? ZQCsvSeekposflyManager::Instance().getDataByIndex(row->iFatherMap) : nullptr;
  return landing && landing->iMapid != current && startSeekPosSkill(landing->iIndex);
}

bool ZQActorMain::findCurrentMap(double x, double z) {
  if (!ZQSceneManager::Instance().bLoadFinished) return false;
  bFindPathByAutoCombat = false;
  return CS_ActorMainFindPath(x, z);
}

// Drops the way but not the errand: updateFindPath() calls this on arrival, and checkArrivals()
// still has to know what he came for. The event comes last, so that listeners find no path.
void ZQActorMain::clearPathInfo() {
  _nPathDestMapID.reset();
  _pathPos.reset();
  _bShowAutoPath = false;
  ZQEventManager::Instance().postActorEvent(ZQEventConstants::MainAutoPlay, *this);
}

void ZQActorMain::clearGoals() {
  clearErrand();
  _nDestShopType = _nDestShopID = 0;
}

void ZQActorMain::stopMove() {
  ZQActorPlayer::stopMove();
  // Whoever is about to take him off the map must set _fLeaveTime before calling this, or the goal
  // beyond the flight is lost here.
  if (isLeaving() || !ZQSceneManager::Instance().bLoadFinished) return;
  clearPathInfo();
  clearErrand();
}

bool ZQActorMain::isLeaving() const {
  if (!isElsewhere(_nPathDestMapID)) return false;
  // A recent request is one sign, a place inside a gate the other. The second is needed because
  // checkMapTransfer() acts only after he has stopped, and that stop must not drop the goal.
  if (_fLeaveTime && playTime() - *_fLeaveTime < kLeaveWait) return true;
  return std::ranges::any_of(ZQSceneManager::Instance().getMapChangeList(),
                             [pos = getPos()](const ZQCsvMapChange* gate) { return isInside(*gate, pos); });
}

bool ZQActorMain::isFlightLost() const {
  // Between 6 and 15 after the request he is neither lost nor, outside a gate, leaving: at 10 both
  // answer false. A flight still being sung isn't lost however long it takes.
  return isElsewhere(_nPathDestMapID) && _fLeaveTime && playTime() - *_fLeaveTime >= kFlightLost &&
         !isPlayingFlySkill();
}

void ZQActorMain::cutPathFind() {
  clearPathInfo();
  clearGoals();
  CS_ClearFollowActor();
  ZQPlayerSkill::Instance().onActorMainCutPath();
  ZQTask::Instance().onActorMainCutPath();
}

void ZQActorMain::endWalk() {
  // stopMove() may keep a goal on another map; cutPathFind() drops it in any case.
  stopMove();
  cutPathFind();
}

void ZQActorMain::restorePathFind() {
  // Map and position are set and cleared together, so one check covers both. startPath() keeps the
  // errand of a way that is found, and the callback is handed over to be armed again.
  if (_pathPos)
    startPath(*_nPathDestMapID, _pathPos->fX, _pathPos->fY,
              _findPathCallback ? _findPathCallback->call : nullptr);
}

// Has to come before the walk and name the same map and place, or startPath() clears it.
void ZQActorMain::setTaskScrollDest(int map, double x, double y) { _taskScroll = {map, {x, y}}; }

bool ZQActorMain::startSeekPosSkill(int index) {
  if (ZQEctypeManager::Instance().isSingle()) {
    uinotification::Instance().addText(gameText("findpath_nofly_insingle"));
    return false;
  }
  if (!mustConfirmLeaving()) return reqSeekPosFly(index);
  uimessagebox::Instance().show(gameText("findpath_msg_inectype"), [this, index](int answer) {
    // The cast gives both branches the type void, as the conditional needs.
    answer == UIConstants::Answer_OK ? void(reqSeekPosFly(index)) : cutPathFind();
  });
  return true;
}

bool ZQActorMain::isLevelAllowed(int map) {
  const auto* row = ZQCsvWorldMapManager::Instance().getDataByMapID(map);
  // An unknown map is refused silently, a level out of range with a message and the loss of the
  // goal. Both ends count: for 30 to 50, level 50 may enter and 51 may not.
  if (!row) return false;
  if (row->iLvMin <= getLevel() && getLevel() <= row->iLvMax) return true;
  cutPathFind();
  uimessagebox::Instance().show(gameText("uibigminimap_lvlimit"));
  return false;
}

bool ZQActorMain::reqSeekPosFly(int index) {
  if (isJumping()) return false;
  // The time comes first: with it isLeaving() holds, and stopMove() spares a goal on another map.
  // He is stopped before landing and level are checked, so a refused flight halts him too.
  _fLeaveTime = playTime();
  stopMove();
  const auto* landing = ZQCsvSeekposflyManager::Instance().getDataByIndex(index);
  if (!landing || !isLevelAllowed(landing->iMapid)) return false;
  SeekPosFlyReqC2G req;
  req.set_index(index);
  send(req);
  return true;
}

void ZQActorMain::startFlyMapSkill(int map) {
  if (isJumping()) return;
  // Stamped before the stop for the same reason as in reqSeekPosFly().
  _fLeaveTime = playTime();
  stopMove();
  ZQTeamFollow::Instance().isFollowing() ? reqChangeMapByFollow(map) : reqChangeMap(map);
}

void ZQActorMain::reqChangeMap(int map) {
  if (!isLevelAllowed(map)) return;
  if (ZQConfig::Instance().bIsOffline)
    ZQSceneManager::Instance().changeMap(map);
  else
    ZQSceneManager::Instance().reqChangeMap(map);
}

void ZQActorMain::reqChangeMapByFollow(int map) {
  // A map that the tables don't know yet isn't above his level: following goes on.
  if (!ZQCsvWorldMapManager::Instance().getDataByMapID(map)) return;
  // By now isLevelAllowed() has dropped the goal and shown its message; following has to end as
  // well.
  if (!isLevelAllowed(map)) return ZQTeamFollow::Instance().stop();
  ChangeMapByFollowReqC2G req;
  req.set_mapid(map);
  send(req);
}

void ZQActorMain::reqSceneCarry(int transfer) {
  // Starts the wait in which a stop spares the goal beyond the gate.
  _fLeaveTime = playTime();
  ZQSceneManager::Instance().reqSceneCarry(transfer);
}

bool ZQActorMain::isPlayingFlySkill() const {
  return getActorSkill().getSingSkillID() == SkillConst::SeekPosSkillID;
}

// While a map change runs, the new map is current already, and the player still stands on the old one.
bool ZQActorMain::isNear(int map, const ZQVector2& point, double range) const {
  return map == currentMap() && ZQSceneManager::Instance().bLoadFinished &&
         (getPos() - point).length() <= range;
}

void ZQActorMain::updateFindPath() {
  if (_nPathDestMapID && _pathPos && isNear(*_nPathDestMapID, *_pathPos, kPathRange)) clearPathInfo();
}

void ZQActorMain::checkArrivals() {
  checkDistToNpc();
  checkDistToMonster();
  checkDistToTaskScroll();
  checkDistToTreasure();
  checkDistToCallback();
}

void ZQActorMain::checkDistToNpc() {
  const auto* row =
      _nDestNpcCsvID > 0 ? ZQCsvNpcManager::Instance().getDataByUniqueID(_nDestNpcCsvID) : nullptr;
  if (!row) return;
  ZQActorNpc* npc = ZQActorManager::Instance().findNpcByCsvID(_nDestNpcCsvID);
  // Measured to the NPC itself if it is present, else to the goal of the path, and once that is
  // cleared, to the place in the table.
  const bool near = npc        ? isNear(currentMap(), npc->getPos(), kTargetRange)
                    : _pathPos ? isNear(_nPathDestMapID.value_or(0), *_pathPos, kTargetRange)
                               : isNear(row->iFmapId, {row->fMapX, row->fMapY}, kTargetRange);
  if (!near) return;
  // Cleared first, so that the talk isn't asked for again on the next frame.
  _nDestNpcCsvID = 0;
  const bool interacts = row->iType == ENpcType::InteractNpc;
  if (npc) {
    npc->stopMove();
    ZQTask::Instance().playNpcSound(row->iUniqueID);
    if (!interacts && row->bFacePlayer) npc->syncLookAt(getPos());
  }
  // What an interactive one offers, it shows over its head.
  if (!interacts) ZQTask::Instance().reqTaskNpc(row->iUniqueID, _bFindByClickActor);
}

void ZQActorMain::checkDistToMonster() {
  const auto* row =
      _nDestMonsterCsvID ? ZQCsvMonsterManager::Instance().getDataByMonsterID(_nDestMonsterCsvID) : nullptr;
  if (!row) return;
  const bool near = _pathPos ? isNear(_nPathDestMapID.value_or(0), *_pathPos, kTargetRange)
                             : isNear(row->iMapId, {row->fMapX, row->fMapY}, kTargetRange);
  const ZQActorMonster* monster =
      near ? ZQActorManager::Instance().findMonsterByCsvID(_nDestMonsterCsvID) : nullptr;
  // Without a living monster the id stays, and the search is repeated on later frames while the
  // goal stands.
  if (!monster || monster->isDead()) return;
  if (row->iMonsterType == EMonsterType::Collection) {
    // The walk ends first, since cutPathFind() reports the cut to ZQTask; collecting begins after
    // that.
    endWalk();
    ZQTask::Instance().startCollect();
  } else {
    ZQAutoCombat::Instance().setTaskMonsterCsvID(_nDestMonsterCsvID);
    ZQAutoCombat::Instance().start();
  }
  _nDestMonsterCsvID = 0;
}

void ZQActorMain::checkDistToTaskScroll() {
  if (!_taskScroll || !isNear(_taskScroll->first, _taskScroll->second, kTargetRange)) return;
  _taskScroll.reset();
  ZQAutoCombat::Instance().start();
}

void ZQActorMain::checkDistToTreasure() {
  if (!_csvTreasure || !isIdle() ||
      !isNear(_csvTreasure->iMapID, {_csvTreasure->fPosX, _csvTreasure->fPosY}, kSpotRange))
    return;
  // Taken out before the use, so the goal is gone even if the pack doesn't hold the item.
  const int item = std::exchange(_csvTreasure, nullptr)->iItemID;
  const ItemData map = ZQPackageMain::Instance().getItemByItemID(item);
  if (map.has_guid()) ZQPackageMain::Instance().quickUseItem(map.guid(), true);
}

void ZQActorMain::checkDistToCallback() {
  if (!_findPathCallback || !isIdle() || !isNear(_findPathCallback->map, _findPathCallback->pos, kSpotRange))
    return;
  // Moved out and cleared before the call, because it may start another walk. startPath() would
  // otherwise destroy the function while it runs, and a reset afterwards would wipe the new
  // callback.
  const auto call = std::move(_findPathCallback->call);
  _findPathCallback.reset();
  call();
}

void ZQActorMain::checkMapTransfer() {
  // Walking across a gate doesn't take him away; he must have stopped in it.
  if (!_fCheckTransferTime.atLeast(kTransferInterval) || _bIsMoving) return;
  const ZQVector2 pos = getPos();
  for (const auto* transfer : ZQSceneManager::Instance().getMapChangeList()) {
    if (!isInside(*transfer, pos)) continue;
    const auto* map = ZQCsvWorldMapManager::Instance().getDataByMapID(transfer->iNewMapId);
    if (!map) continue;
    if (getLevel() < map->iLvMin) {
      // Needed because inside a gate isLeaving() makes stopMove() keep the goal. The message has
      // its own interval, as he may go on standing there.
      cutPathFind();
      if (!_lastLvLimitTime.atLeast(ZQConfig::Instance().fChangeMapLvLimitMsgBoxTime)) return;
      return uimessagebox::Instance().show(gameText("dlgworldmap_lvlimit"));
    }
    return ZQConfig::Instance().bIsOffline ? reqChangeMap(transfer->iNewMapId) : reqSceneCarry(transfer->iID);
  }
}

void ZQActorMain::checkAreatrigger() {
  const ZQVector2 pos = getPos();
  for (const auto* area : _listAreatrigger) {
    if (!ZQGlobals::isIntersectPointRectangle(pos.fX, pos.fY, area->fStartPosX, area->fStartPosY,
                                              area->fEndPosX, area->fEndPosY)) {
      // The set holds the areas he is in now. A hundred frames inside area 7 send one message,
      // since insert() succeeds just on entry; leaving erases it, so coming back sends another.
      _dicAreatrigger.erase(area->iIndex);
    } else if (_dicAreatrigger.insert(area->iIndex).second) {
      EnterTriggerAreaNtfC2G ntf;
      ntf.set_id(area->iIndex);
      send(ntf);
    }
  }
}

void ZQActorMain::setSeekPos(const ZQVector2& pos) {
  _vecSeekPos = pos;
  uiectypego::Instance().setArrowTarget(pos.fX, pos.fY);
}

void ZQActorMain::clearPosArrow() {
  _vecSeekPos.reset();
  uiectypego::Instance().clearArrow();
}

std::optional<ZQVector2> ZQActorMain::getNowSeekPos() const {
  // A single dungeon has a target of its own, and the stored one isn't looked at there.
  return ZQEctypeManager::Instance().isSingle() ? ZQEctypeManager::Instance().getNowSeekPos() : _vecSeekPos;
}

void ZQActorMain::updatePosArrow() {
  const auto pos = getNowSeekPos();
  // The zero vector counts as no target, and clearPosArrow() then forgets the stored position too.
  if (pos && *pos != ZQVector2{})
    uiectypego::Instance().setArrowTarget(pos->fX, pos->fY);
  else
    clearPosArrow();
}

}  // namespace zq

/*
 * Places the models of the league's buildings and owned manors in the city map, and chooses which
 * one of them gets a tip. The handles from CS_AddEditObject are kept by building id in
 * _dicBuildings and as a plain list in _houses, and clear gives them back for removal. placeAll
 * clears before it places, so calling it again doesn't double the objects.
 */
#include "league/LeagueCityScene.h"

#include "actor/ZQActorMain.h"
#include "host/EditObjects.h"
#include "item/ZQCsvManoritem.h"
#include "item/ZQItem.h"
#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQCsvLeaguecitypos.h"
#include "league/ZQLeague.h"
#include "league/uicityinfo.h"
#include "manor/Decoration.h"
#include "manor/NearestTip.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/uihousetip.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr const char* kChunk = "chunk_courtyard";

// The map id alone isn't enough to place objects, as the scene may still be loading.
bool isInCity() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  return scene.iCurMapID == ZQLeague::CityMapId && scene.bLoadFinished;
}

}  // namespace

void LeagueCityScene::clear() {
  // The exchange empties the member as the handles are taken, so a second clear can't remove the
  // same object twice.
  for (const auto& [building, object] : std::exchange(_dicBuildings, {})) CS_RemoveEditObject(object);
  for (const int object : std::exchange(_houses, {})) CS_RemoveEditObject(object);
  uicityinfo::Instance().hide();
}

void LeagueCityScene::placeAll() {
  clear();
  // Comes after the clear, so outside the city the old handles are still dropped.
  if (!isInCity()) return;
  const ZQLeague& held = ZQLeague::Instance();
  for (const league::Building& building : held.listLeagueBuildings) _createBuildingObject(building);
  for (const league::Manor& manor : held.listLeagueManors)
    if (manor.ownerid != 0) placeHouse(manor.id);
}

void LeagueCityScene::_createBuildingObject(const league::Building& building) {
  // The old object goes even when no new one can follow. The building then has no entry until it
  // is placed again.
  if (const auto old = _dicBuildings.extract(building.buildingid)) CS_RemoveEditObject(old.mapped());
  const auto* level = league::levelRow(building);
  const auto* spot = league::spotRow(building.position);
  if (level && spot && isInCity())
    _dicBuildings[building.buildingid] =
        CS_AddEditObject(kChunk, level->strModel, spot->fPositionX, spot->fPositionY, 0, false);
}

void LeagueCityScene::placeHouse(int courtyard) {
  const auto* row = ZQCsvCourtyardManager::Instance().getDataByID(courtyard);
  // Houses are kept without their courtyard's id, so they can only be removed together, by clear.
  if (const auto house = row ? Decoration::firstHouseOf(*row) : std::nullopt)
    _houses.push_back(CS_AddEditObject(kChunk, house->item()->manorCsv->strModel, house->posx, house->posy,
                                       house->dir, false));
}

void LeagueCityScene::updateTip() {
  if (ZQSceneManager::Instance().iCurMapID != ZQLeague::CityMapId) return;
  const ZQLeague& held = ZQLeague::Instance();
  // One search runs over the manors and then the buildings, so a building is set only if it also
  // beats the best manor. Both may be set at the end, which is why the building is tested first.
  NearestTip search;
  const league::Manor* manor = nullptr;
  for (const league::Manor& one : held.listLeagueManors)
    if (const auto* row = ZQCsvCourtyardManager::Instance().getDataByID(one.id); row && search.beats(*row))
      manor = &one;
  const league::Building* building = nullptr;
  for (const league::Building& one : held.listLeagueBuildings)
    if (const auto* spot = league::spotRow(one.position); spot && search.beats(*spot)) building = &one;

  if (building) {
    uihousetip::Instance().hide();
    return uicityinfo::Instance().show(building->buildingid);
  }
  // Each outcome hides the tip it doesn't use, so the two are not left on view together.
  uicityinfo::Instance().hide();
  if (!manor) return uihousetip::Instance().hide();
  showCourtyardTip(*manor);
}

void LeagueCityScene::showCourtyardTip(const league::Manor& manor) {
  if (manor.ownerid <= 0) return uihousetip::Instance().show(manor.id, nullptr);
  const auto& info = ZQLeague::Instance().LeagueInfo;
  // The owner is filled in a member because its address is passed on, and a member outlives this
  // call. The league's name stays empty while there is no league info.
  _tipOwner.ownername = manor.name;
  _tipOwner.leaguename = info ? std::string_view(info->leaguename) : "";
  _tipOwner.factionid = ZQActorMain::Instance().getFactionID();
  uihousetip::Instance().show(manor.id, &_tipOwner);
}

}  // namespace zq

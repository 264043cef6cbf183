/*
 * Draws the window that lists the league's buildings and sends the player's orders for the
 * selected one. refresh() rebuilds the list through addRow(), which also settles the selection,
 * and then lets select() set the buttons. The button handlers act on _selected, where 0 means that
 * nothing is selected.
 */
#include "league/uileaguebuiding.h"

#include "core/LateTouch.h"
#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQLeague.h"
#include "league/uileaguespeedup.h"
#include "network/protocol.enums.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kUpkeepHours = 24;

ZQLeague& model() { return ZQLeague::Instance(); }

}  // namespace

void uileaguebuiding::refresh(bool keepSelection) {
  _group_speedup->SetActive(false);
  // With 0 here, addRow() selects the first building that it adds.
  if (!keepSelection) _selected = 0;
  for (const ZQCsvLeaguebuilding* row : ZQCsvLeaguebuildingManager::Instance().getDatas())
    if (const league::Building* building = model().getBuildingInfo(row->iID)) addRow(*row, *building);
  _uilist_building->EndTryAddListItem();
  // The id does not change here, so _lowered keeps running. The call is still needed to fit the
  // buttons to the building's present state, and to fall back to 0 if a kept selection no longer
  // exists.
  select(_selected);
  uileaguespeedup::Instance().SetShow(false);

  const std::int64_t assets = model().LeagueInfo ? model().LeagueInfo->assets : 0;
  const std::int64_t upkeep = kUpkeepHours * model().getMaintainCostPerHour();
  // What is left after a day's upkeep, but not below 0. Assets of 1000 at 30 an hour show 1000 -
  // 720 = 280; at 50 an hour the upkeep is 1200 and 0 is shown.
  _text_propertynow->SetPureText(std::to_string(assets > upkeep ? assets - upkeep : 0));
}

void uileaguebuiding::addRow(const ZQCsvLeaguebuilding& row, const league::Building& building) {
  const UIObject item = _uilist_building->TryAddListItem();
  item->FindChild("text_buildingname")->SetPureText(row.strName);
  item->FindChild("text_buildingdescription")->SetPureText(row.strDescription);
  if (const auto text = league::levelText(row.iID, building.buildinglevel, league::leagueLevel()))
    item->FindChild("text_buildinglevel")->SetPureText(*text);
  if (const auto* level = league::levelRow(building)) {
    item->FindChild("image_buildingicon")->SetUIImage(level->strIcon);
    item->FindChild("text_leveldescription")->SetPureText(level->strDescription);
    item->FindChild("text_propertycost")->SetPureText(std::to_string(level->iPropertyCost));
  }
  const UIObject work = item->FindChild("group_buildinging");
  work->SetActive(building.completetm > 0);
  if (building.completetm > 0)
    work->FindChild("text_lefttime")->SetPureText(league::timeLeftText(building.completetm));

  const UIObject toggle = item->FindChild("toggle_chosen");
  onToggleOn(toggle, [this, id = row.iID] { select(id); });
  // Must come before the comparison below, so that the row just chosen also gets its toggle
  // switched on.
  if (_selected == 0) _selected = row.iID;
  if (_selected == row.iID) toggle->SetToggleOn(true);
}

void uileaguebuiding::select(int id) {
  // The throttle belongs to one building: turning to another lets that one be lowered at once.
  if (id != _selected) _lowered.clear();
  const league::Building* building = model().getBuildingInfo(id);
  _selected = building ? id : 0;
  // Without a building both are false, which hides all three buttons. Otherwise work in progress
  // offers the speed-up alone, and an idle building offers what the player's rights allow.
  const bool working = building && building->completetm > 0, idle = building && !working;
  _button_degrade->SetActive(idle && model().haveRight(ELeagueRight::Member_Right_BuildingDegrade));
  _button_levelup->SetActive(idle && model().haveRight(ELeagueRight::Member_Right_BuildingLevelup));
  _button_speedmain->SetActive(working);
}

void uileaguebuiding::onbutton_degrade(const UIObject&) {
  if (_selected != 0 && _lowered.atLeast(LateTouch::kSeconds))
    model().reqBuildingLevelUp(_selected, LeagueBuildLevelUpType::LeagueBuildLevelUp_Down);
}

void uileaguebuiding::onbutton_levelup(const UIObject&) {
  if (_selected != 0) model().reqBuildingLevelUp(_selected, LeagueBuildLevelUpType::LeagueBuildLevelUp_Up);
}

void uileaguebuiding::onbutton_speedmain(const UIObject&) {
  // Looked up afresh, as the building may have changed or gone since it was selected.
  if (const league::Building* building = model().getBuildingInfo(_selected))
    uileaguespeedup::Instance().show(_selected, building->buildinglevel, league::leagueLevel(),
                                     building->completetm);
}

}  // namespace zq

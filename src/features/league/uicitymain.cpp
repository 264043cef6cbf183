/*
 * Draws the city from the league model and turns taps into requests to it. A cell's handler
 * carries only its position, so a tap looks up what stands there at that moment and goes on to the
 * menu or, in edit mode, to chooseForMove(). The menu handlers work from the selected id or
 * position and fetch the record again. A building that is levelling up is copied into the state of
 * one timer, which moves its bar until the time is over and then has the cells redrawn. The panel
 * is rebuilt from the building table, split by whether the league has the building.
 */
#include "league/uicitymain.h"

#include "actor/ZQActorMain.h"
#include "actor/actor.enums.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQCsvLeaguecitypos.h"
#include "league/ZQLeague.h"
#include "league/uicitybuilding.h"
#include "league/uicityupgrade.h"
#include "league/uileaguemain.h"
#include "league/uileaguespeedup.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

using league::Stage;

constexpr double kTickSeconds = 0.5;
// The second argument of reqCreateBuilding(): founding a new building, or one step of work on a
// building already founded.
constexpr int kFound = 0, kBuildStep = 1;

ZQLeague& model() { return ZQLeague::Instance(); }
bool mayBuild() { return model().haveRight(ELeagueRight::Member_Right_BuildingLevelup); }

// The share for a slider, kept within 0 and 1: 30 of 120 gives 0.25, 150 of 120 gives 1. A whole
// of 0, as from a missing row, gives an empty bar instead of a division by zero.
double fraction(double part, double whole) { return whole > 0 ? std::clamp(part / whole, 0.0, 1.0) : 0; }

// Null in gives null out, so the result of a lookup by position can be passed straight in.
const ZQCsvCourtyard* courtyardOf(const league::Manor* manor) {
  return manor ? ZQCsvCourtyardManager::Instance().getDataByID(manor->id) : nullptr;
}

std::string nameWithLevel(const ZQCsvLeaguebuilding& row, const league::Building& building) {
  return gameText("uicitymain_buildingname", row.strName, building.buildinglevel);
}

// Days until the building may be founded: the longer of two waits, and never below 0. With server
// day 10 needed on day 7, and a league age of 5 needed at age 3, the waits are 3 and 2, so the
// answer is 3. Without LeagueInfo the age counts as 0, which leaves the whole league wait.
std::int64_t waitingDays(const ZQCsvLeaguebuilding& row) {
  const auto& info = model().LeagueInfo;
  const std::int64_t age = info ? league::daysSince(static_cast<double>(info->birthday)) : 0;
  const std::int64_t forServer = std::int64_t{row.iNeedServerDay} - ZQGameClient::Instance().getServerDay();
  return std::max<std::int64_t>({forServer, row.iNeedLeagueDay - age, 0});
}

// Not a plain query: when the answer is no, it has already told the player, so callers just
// return.
bool courtyardsAreOpen() {
  if (model().isLeagueManorOpen()) return true;
  notify("uicitymain_manornotopen");
  return false;
}

}  // namespace

void uicitymain::onShow() {
  // The mode and the picked building are reset before refresh(), since drawBuilding() marks the
  // cell whose id is _iEditMoveBuilding.
  _bEdit = false;
  _iEditMoveBuilding = 0;
  refresh();
}

void uicitymain::refresh() {
  clearSelection();
  for (const UIObject& group : {_group_messagebox, _group_newbuilding, _group_edit}) group->SetActive(false);
  _group_editbutton->SetActive(true);
  refreshBuildings();
  refreshManors();
}

void uicitymain::onbutton_close(const UIObject&) {
  UIManager::Instance().onDlgClose(*this);
  uileaguemain::Instance().show(uileaguemain::ShowType::Info);
}

// ---- the cells

void uicitymain::refreshBuildings() {
  // The countdown is stopped first and started again by drawBuilding() only if a building is still
  // levelling up. Otherwise it would go on ticking for a cell that no longer shows one.
  _timer.stop();
  for (const auto* spot :
       ZQCsvLeaguecityposManager::Instance().getDataListByPosType(ZQLeague::BuildingPosType::Building)) {
    const UIObject cell = _uilist_building->TryAddListItem();
    const league::Building* building = model().getBuildingInfoByPos(spot->iID);
    cell->FindChild("image_emtpy")->SetActive(!building);
    cell->FindChild("group_building")->SetActive(building != nullptr);
    if (building) drawBuilding(cell, *building);
    // The position is copied into the handler, not the building, so the tap finds whatever stands
    // there by then.
    onClick(cell->FindChild("button_choose"), [this, position = spot->iID] { onbutton_choose(position); });
    cell->SetPos(spot->iUIPosX, spot->iUIPosY);
  }
  _uilist_building->EndTryAddListItem();
}

void uicitymain::drawBuilding(const UIObject& cell, const league::Building& building) {
  const UIObject group = cell->FindChild("group_building");
  group->FindChild("image_selected")->SetActive(building.buildingid == _iEditMoveBuilding);
  if (const auto* level = league::levelRow(building))
    group->FindChild("image_building")->SetUIImage(level->strIconMini);

  const ZQCsvLeaguebuilding* row = league::buildingRow(building.buildingid);
  // With a row, exactly one of the three groups below is on, according to the stage. Without a row
  // all three are off and there is nothing more to draw.
  const Stage stage = league::stageOf(building);
  const UIObject rising = group->FindChild("group_buildnew"), levelling = group->FindChild("group_upgrade"),
                 standing = group->FindChild("group_name");
  rising->SetActive(row && stage == Stage::UnderConstruction);
  levelling->SetActive(row && stage == Stage::LevellingUp);
  standing->SetActive(row && stage == Stage::Standing);
  if (!row) return;
  switch (stage) {
    case Stage::UnderConstruction: {
      rising->FindChild("text_buildnewname")->SetPureText(row->strName);
      const UIObject bar = rising->FindChild("slider_barbuildnew");
      bar->SetSliderValue(fraction(building.buildcount, row->iNeedBuildCount));
      return bar->FindChild("text_progressbuildnew")
          ->SetPureText(gameText("uicitymain_progress_create", building.buildcount, row->iNeedBuildCount));
    }
    case Stage::LevellingUp:
      levelling->FindChild("text_upgradename")->SetPureText(nameWithLevel(*row, building));
      _uiItemLevelUp = levelling;
      // A copy, so that the ticks don't depend on the model's record staying where it is. There is
      // one set of these members: if two buildings were levelling up, the cell drawn later would
      // hold the countdown.
      _BuildingLevelupInfo = building;
      _timer.repeat(kTickSeconds, [this] { _refreshLevelUp(); });
      return drawCountdown();
    case Stage::Standing:
      return standing->FindChild("text_name")->SetPureText(nameWithLevel(*row, building));
  }
}

void uicitymain::_refreshLevelUp() {
  // Another building that is still at it takes the countdown over.
  if (league::secondsUntil(_BuildingLevelupInfo.completetm) <= 0) return refreshBuildings();
  drawCountdown();
}

// The bar shows the time that has passed, not the time left: a step of two hours with half an hour
// to go stands at 0.75. Without a level row the total is 0 and the bar stays empty, while the text
// still counts down.
void uicitymain::drawCountdown() {
  const double left = league::secondsUntil(_BuildingLevelupInfo.completetm);
  const auto* level = league::levelRow(_BuildingLevelupInfo);
  const double total = level ? 1.0 * level->iLevelUpTime * ZQConstants::OneHourSceond : 0;
  _uiItemLevelUp->FindChild("text_progress")->SetPureText(ZQCommon::getTimeShortStr(left));
  _uiItemLevelUp->FindChild("slider_bar")->SetSliderValue(fraction(total - left, total));
}

void uicitymain::refreshManors() {
  for (const auto* spot :
       ZQCsvLeaguecityposManager::Instance().getDataListByPosType(ZQLeague::BuildingPosType::Manor)) {
    const UIObject cell = _uilist_house->TryAddListItem();
    const league::Manor* manor = model().getManorInfoByPos(spot->iID);
    // There are three looks: no manor hides the whole group, a manor without an owner shows the
    // group without the house, and an owned one shows the house with its courtyard's icon.
    const ZQCsvCourtyard* owned = manor && manor->ownerid != 0 ? courtyardOf(manor) : nullptr;
    const UIObject group = cell->FindChild("group_house"), house = group->FindChild("image_house");
    group->SetActive(manor != nullptr);
    house->SetActive(owned != nullptr);
    if (owned) house->SetUIImage(owned->strIconMini);
    onClick(cell->FindChild("button_choosehouse"),
            [this, position = spot->iID] { onbutton_choosehouse(position); });
    cell->SetPos(spot->iUIPosX, spot->iUIPosY);
  }
  _uilist_house->EndTryAddListItem();
}

// The ids are cleared together with the menus, so that no menu stays open for a selection that is
// gone.
void uicitymain::clearSelection() {
  _selectBuilding = _selectPos = 0;
  _group_menu->SetActive(false);
  _group_menuhouse->SetActive(false);
}

void uicitymain::onbutton_choose(int position) {
  const league::Building* building = model().getBuildingInfoByPos(position);
  if (_bEdit) return chooseForMove(building, position);
  // Done before the lookup, so a tap on an empty spot closes the menu that was open.
  clearSelection();
  const ZQCsvLeaguebuilding* row = building ? league::buildingRow(building->buildingid) : nullptr;
  if (!row) return;
  _selectBuilding = building->buildingid;
  _group_menu->SetActive(true);
  _text_menuname->SetPureText(nameWithLevel(*row, *building));
  // The button offers to build only while the first level is under construction; in other cases it
  // speaks of levelling up.
  const bool unfinished =
      building->buildinglevel == 1 && league::stageOf(*building) == Stage::UnderConstruction;
  _text_upgrade->SetPureText(gameText(unfinished ? "uicitymain_build" : "uicitymain_levelup"));
  if (const auto* level = league::levelRow(*building)) _image_menubuilding->SetUIImage(level->strIconCity);
}

void uicitymain::onbutton_choosehouse(int position) {
  if (_bEdit) return notify("uicitymain_cantmovetothere");
  clearSelection();
  const league::Manor* manor = model().getManorInfoByPos(position);
  const ZQCsvCourtyard* row = courtyardOf(manor);
  // A row is found only for a manor that exists, so manor can be read below.
  if (!row) return;
  _selectPos = position;
  _group_menuhouse->SetActive(true);
  _image_menuhouse->SetUIImage(row->strIconCity);
  _text_menunamehouse->SetPureText(manor->ownerid > 0 ? gameText("uicitymain_house", defuse(manor->name))
                                                      : row->strName);
}

void uicitymain::onbutton_minimap(const UIObject&) {
  clearSelection();
  pick(0);
}

// ---- moving

void uicitymain::onbutton_changeposition(const UIObject&) {
  // The right is asked for on entering the mode; chooseForMove() doesn't ask again.
  if (!mayBuild()) return notify("uicitymain_norightchangepos");
  setEdit(true);
}

// Entering and leaving both start with nothing selected and nothing picked, so a move left half
// done isn't carried into the next round.
void uicitymain::setEdit(bool edit) {
  clearSelection();
  pick(0);
  _bEdit = edit;
  _group_edit->SetActive(edit);
  _group_editbutton->SetActive(!edit);
}

void uicitymain::pick(int building) {
  // The mark is drawn by the cells, so a change of the picked building needs them redrawn. Picking
  // the same one again, such as 0 when nothing is picked, costs nothing.
  if (std::exchange(_iEditMoveBuilding, building) != building) refreshBuildings();
}

void uicitymain::chooseForMove(const league::Building* standing, int position) {
  // An empty spot counts as building 0. Both taps pass the check below, so an original building
  // can be neither picked nor chosen as the target.
  const int there = standing ? standing->buildingid : 0;
  if (const auto* row = league::buildingRow(there); row && row->iOriginalBuilding > 0)
    return notify("uicitymain_changepos_errorbuilding");
  // The first tap picks, the second names the target. If building 5 is picked and position 8 is
  // tapped, the request is for 5 to go to 8, whether 8 is empty or holds another building. Tapping
  // 5 itself again changes nothing.
  if (_iEditMoveBuilding == 0) return pick(there);
  if (there == _iEditMoveBuilding) return;
  model().reqMoveBuilding(_iEditMoveBuilding, position);
  // This only takes the mark away. The redraw uses the model's positions as they are now, so the
  // building appears at its new spot once the model has it there and the cells are drawn again.
  pick(0);
}

// ---- the menus

const league::Building* uicitymain::selectedBuilding() const {
  // Looked up for each use instead of keeping a pointer, so callers must expect null when nothing
  // is selected or the building is gone.
  return model().getBuildingInfo(_selectBuilding);
}

void uicitymain::onbutton_function(const UIObject&) {
  if (const league::Building* building = selectedBuilding())
    uicitybuilding::Instance().show(building->buildingid);
}

void uicitymain::onbutton_goto(const UIObject&) {
  const league::Building* building = selectedBuilding();
  if (!building) return;
  // Until the manor is open, the main building is the only one that can be walked to.
  if (!model().isLeagueManorOpen() && building->buildingid != ZQConstants::LeagueBuildingMain)
    return notify("uicitymain_buildingnotopen");
  ZQActorMain::Instance().findPathCsv(building->buildingid, EDstCharType::LeagueBuilding);
  SetShow(false);
}

void uicitymain::onbutton_upgrade(const UIObject&) {
  const league::Building* building = selectedBuilding();
  const ZQCsvLeaguebuilding* row = building ? league::buildingRow(building->buildingid) : nullptr;
  if (!row) return;
  // The same button leads to three places: a box that asks for one step of building, the speed-up
  // window, or the question about the next level.
  switch (league::stageOf(*building)) {
    case Stage::UnderConstruction: {
      // Kept apart from the selection, which clearSelection() may reset while the box is still
      // open.
      _stepBuilding = row->iID;
      _group_messagebox->SetActive(true);
      _text_message->SetText(
          gameText("uicitymain_levelupcomfirm", row->iCostMoneyOnce, row->strName, row->iBuildAwardCon));
      _slider_bar->SetSliderValue(fraction(building->buildcount, row->iNeedBuildCount));
      // In whole numbers: 29 of 100 would come out as 28.
      const std::int64_t percent =
          row->iNeedBuildCount > 0 ? std::int64_t{100} * building->buildcount / row->iNeedBuildCount : 0;
      return _text_progress->SetPureText(gameText("uicitymain_progress", percent));
    }
    case Stage::LevellingUp:
      return uileaguespeedup::Instance().show(row->iID, building->buildinglevel, league::leagueLevel(),
                                              building->completetm);
    case Stage::Standing:
      return uicityupgrade::Instance().show(row->iID);
  }
}

void uicitymain::onbutton_ok(const UIObject&) {
  _group_messagebox->SetActive(false);
  // The building is looked up again because it may have gone while the box was open. Each OK asks
  // for a single step.
  if (model().getBuildingInfo(_stepBuilding)) model().reqCreateBuilding(_stepBuilding, kBuildStep);
}

void uicitymain::onbutton_notopen(const UIObject&) { notify("uicitymain_notopenthisshitbuttonhaha"); }

void uicitymain::onbutton_functionhouse(const UIObject&) {
  const league::Manor* manor = model().getManorInfoByPos(_selectPos);
  // courtyardsAreOpen() comes first, so the player gets its message even if the manor isn't found.
  if (courtyardsAreOpen() && manor) ZQManor::Instance().reqManorInfo(manor->id);
}

void uicitymain::onbutton_gotohouse(const UIObject&) {
  const ZQCsvCourtyard* row = courtyardOf(model().getManorInfoByPos(_selectPos));
  if (!courtyardsAreOpen() || !row) return;
  ZQActorMain::Instance().findPathToMap(row->iMapID, row->iFlyPosX, row->iFlyPosY);
  SetShow(false);
}

// ---- the panel

void uicitymain::onbutton_buildnew(const UIObject&) {
  clearSelection();
  _refreshListBuildingNew();
}

void uicitymain::refreshBuildingsNew() {
  // The panel's own state matters too: _refreshListBuildingNew() switches the panel on, so without
  // this check an update would open it unasked.
  if (IsShow() && _group_newbuilding->IsActive()) _refreshListBuildingNew();
}

void uicitymain::closeBuildingsNew() {
  if (IsShow()) _group_newbuilding->SetActive(false);
}

void uicitymain::_refreshListBuildingNew() {
  _group_newbuilding->SetActive(true);
  listBuilt();
  listUnfounded();
  _text_leaguemoney->SetPureText(std::to_string(model().LeagueInfo ? model().LeagueInfo->assets : 0));
}

void uicitymain::listBuilt() {
  // A list of its own, so sorting leaves the table's order alone. The sort is stable: rows with
  // equal iSortIndex keep the order of the table.
  std::vector<const ZQCsvLeaguebuilding*> rows = ZQCsvLeaguebuildingManager::Instance().getDatas();
  std::ranges::stable_sort(rows, {}, &ZQCsvLeaguebuilding::iSortIndex);
  for (const ZQCsvLeaguebuilding* row : rows) {
    const league::Building* building = model().getBuildingInfo(row->iID);
    const auto* level = building ? league::levelRow(*building) : nullptr;
    // Leaves out buildings that the league doesn't have, and those whose level has no row to take
    // a picture from.
    if (!level) continue;
    const UIObject cell = _uilist_oldbuilding->TryAddListItem();
    cell->FindChild("text_oldbuilding")->SetPureText(row->strName);
    cell->FindChild("text_oldbuildinglevel")->SetPureText(std::to_string(building->buildinglevel));
    cell->FindChild("image_oldbuilding")->SetUIImage(level->strIconCity);
    cell->FindChild("image_updating")->SetActive(league::secondsUntil(building->completetm) > 0);
    onClick(cell->FindChild("button_oldbuilding"), [row] { onbutton_oldbuilding(row->iID); });
  }
  _uilist_oldbuilding->EndTryAddListItem();
}

void uicitymain::listUnfounded() {
  // Sorted by waiting days, then by iSortIndex: a building free today with index 5 comes before
  // one with index 1 that is two days off. It is a multimap because two rows may share both
  // numbers, and a map would drop one of them.
  std::multimap<std::pair<std::int64_t, int>, const ZQCsvLeaguebuilding*> byDaysAndOrder;
  for (const ZQCsvLeaguebuilding* row : ZQCsvLeaguebuildingManager::Instance().getDatas())
    if (!model().getBuildingInfo(row->iID))
      byDaysAndOrder.insert({{waitingDays(*row), row->iSortIndex}, row});
  for (const auto& entry : byDaysAndOrder) {
    const std::int64_t days = entry.first.first;
    const ZQCsvLeaguebuilding* row = entry.second;
    const UIObject cell = _uilist_newbuilding->TryAddListItem();
    cell->FindChild("text_newbuilding")->SetPureText(row->strName);
    // Nothing stands yet, so the picture is that of level 1.
    if (const auto* level = league::levelRow(row->iID, 1))
      cell->FindChild("image_newbuilding")->SetUIImage(level->strIconCity);
    const UIObject lock = cell->FindChild("group_lock"), price = cell->FindChild("group_price");
    // waitingDays() is never negative, so exactly one of lock and price is on.
    lock->SetActive(days > 0);
    price->SetActive(days == 0);
    lock->FindChild("text_lock")->SetPureText(std::to_string(days));
    price->FindChild("text_price")->SetPureText(std::to_string(row->iBuildCost));
    onClick(cell->FindChild("button_newbuilding"), [row] { onbutton_newbuilding(*row); });
  }
  _uilist_newbuilding->EndTryAddListItem();
  _text_buildall->SetActive(byDaysAndOrder.empty());
}

void uicitymain::onbutton_oldbuilding(int building) { uicitybuilding::Instance().show(building); }

void uicitymain::onbutton_newbuilding(const ZQCsvLeaguebuilding& row) {
  if (!mayBuild()) return notify("uicitymain_cantbuild_errorright");
  // Locked cells can be tapped too, so the wait is worked out again here, as of the tap and not of
  // the drawing.
  if (waitingDays(row) > 0) return notify("uicitymain_cantbuild_errorday");
  // The handler keeps just the id, as the answer comes later.
  ask(gameText("uicitymain_createbuild_content", row.iBuildCost, row.strName),
      [id = row.iID] { model().reqCreateBuilding(id, kFound); });
}

}  // namespace zq

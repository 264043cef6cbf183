// The life cycle, visits, and the courtyards in sight.
#include "manor/ZQManor.h"

#include "actor/ZQActorMain.h"
#include "common/Format.h"
#include "host/EditObjects.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "league/ZQLeague.h"
#include "manor/NearestTip.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQCsvHouselevelup.h"
#include "manor/ZQCsvInitdecoration.h"
#include "manor/manor.enums.h"
#include "manor/uihouse.h"
#include "manor/uihousetip.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/manor_protocol.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"
#include "world/uitrans.h"

namespace zq {

// The one instantiation that the extern declaration in the header counts on; without it the
// singleton's members would be missing at link time.
template class Singleton<ZQManor>;

namespace {

constexpr ZQVector2 kDoorway{2, 2};
constexpr double kHouseReach = 5;

const ZQCsvCourtyard* courtyardRow(int id) { return ZQCsvCourtyardManager::Instance().getDataByID(id); }
EditGrid::Area areaOf(const ZQCsvCourtyard& row) { return {row.iPosX, row.iPosY, row.iWidth, row.iLength}; }

// Decorations of items that this client doesn't know are neither shown nor sent back.
void dropUnknown(std::vector<Decoration>& list) {
  std::erase_if(list,
                [](const Decoration& one) { return !ZQItemManager::Instance().getItem(one.decorationid); });
}

std::vector<Decoration> decorationsOf(const RecordList<DecorationData>& records) {
  std::vector<Decoration> list;
  list.reserve(records.size());
  for (const DecorationData& record : records) list.push_back(Decoration::of(record));
  return list;
}

}  // namespace

bool ZQManor::manorRefused(int result) {
  if (result == EManorRet::eManor_Success) return false;
  notifyResult("Manor_Error", result);
  return true;
}

void ZQManor::reset() {
  resetForChangeMap();
  // Assigning through the base resets what the server told and leaves ZQManor's own members alone.
  static_cast<ToldManor&>(*this) = {};
}

// Clears what belongs to the map; what ToldManor holds outlasts the change.
void ZQManor::resetForChangeMap() {
  _iMyPos = EManorPos::OutSide;
  _bEditMode = false;
  removeAllObjects();
}

void ZQManor::update() {
  _createCourtyard();
  _iMyPos = isInMyCourtyard() ? EManorPos::InCourtyard
            : isInMyHouse()   ? EManorPos::InHouse
                              : EManorPos::OutSide;
  updateTip();
  updateDrinkButton();
}

bool ZQManor::isInMyHouse() const {
  return isInHouse() && _iCurHouseOwnerID == ZQActorMain::Instance().getID();
}

bool ZQManor::isInMyCourtyard() const {
  const ZQCsvCourtyard* row = iMyCourtyardID != 0 ? courtyardRow(iMyCourtyardID) : nullptr;
  // The rectangle is one of a single world map, so the same coordinates on another map don't
  // count.
  if (!row || row->iMapID != ZQSceneManager::Instance().iCurMapID) return false;
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  return areaOf(*row).contains(pos.fX, pos.fY);
}

void ZQManor::onManorMyManorIDNtfG2C(const ManorMyManorIDNtfG2C& msg) { iMyCourtyardID = msg.manorid(); }

bool ZQManor::startEditCourtyard() {
  if (!isInMyCourtyard()) return false;
  // The row can be dereferenced because isInMyCourtyard has found it. layOut frees all cells, so
  // the objects already standing in this courtyard are entered again.
  _grid.layOut(areaOf(*courtyardRow(iMyCourtyardID)), EditGrid::Sample::Corner);
  for (const auto& [object, courtyard] : _listBuiltIDToCourtyard)
    if (courtyard == iMyCourtyardID) _grid._addPosObject(object, *findBuilt(object));
  return true;
}

// ---- visits

void ZQManor::reqEnter(std::int64_t player) {
  ManorEnterReqC2G req;
  req.set_playerid(Int64(player));
  send(req);
}

void ZQManor::reqEnterDefend(std::int64_t owner) {
  // The owner is captured by value, since the question may be answered after this function has
  // returned.
  const auto enter = [owner] {
    ManorDefendReqC2G req;
    req.set_ownerid(Int64(owner));
    send(req);
  };
  if (ZQSceneManager::Instance().csvEctypeBaseInfo) return ask(gameText("manor_warnenterdefend"), enter);
  enter();
}

void ZQManor::reqLeave() {
  // Cleared without waiting for an answer, so isInHouse is false from here on.
  _iCurHouseOwnerID = 0;
  send(ManorLeaveHouseReqC2G());
}

void ZQManor::leave() {
  _iCurHouseOwnerID = 0;
  _bDefendMap = _bHouseLoading = false;
  _listCurHouseDecorations.clear();
}

void ZQManor::onManorEnterAckG2C(const ManorEnterAckG2C& msg) { manorRefused(msg.result()); }

void ZQManor::onManorOnEnterNtfG2C(const ManorOnEnterNtfG2C& msg) {
  // Set before isInMyHouse is asked, which compares this id with the player's; only the own house
  // updates iMyHouseLevel.
  _iCurHouseOwnerID = msg.ownerid().value();
  _iCurHouseLevel = msg.manorlevel();
  if (isInMyHouse()) iMyHouseLevel = msg.manorlevel();
  // The old objects go first: _createHouse takes up every interior object that still stands, and
  // would mix the last house into this one.
  removeAllObjects();
  _listCurHouseDecorations = decorationsOf(msg.indecorations());
  _bDefendMap = msg.isdefendmap() > 0;
  _bShowTrans = false;
  _createHouse();
}

// Uses the initial set of the tables in place of a server's list and sets no owner, so isInHouse
// doesn't change. A level without a house row or a set leaves the present objects alone.
void ZQManor::testHouse(int level) {
  _iCurHouseLevel = level;
  const auto* house = ZQCsvHouselevelupManager::Instance().getDataByLevel(level);
  const auto* set =
      house ? ZQCsvInitdecorationManager::Instance().getDataByID(house->iInitDecoration) : nullptr;
  if (!set) return;
  removeAllObjects();
  _listCurHouseDecorations = Decoration::listOf(*set);
  _createHouse();
  ZQActorMain::Instance().syncPos(kDoorway);
}

// What stands in the interior waits to be built anew.
void ZQManor::takeUpInterior() {
  // Added to the list and not put in its place, since decorations may already be waiting there.
  // Objects of courtyards have a number other than 0 and aren't kept.
  for (const auto& [object, decoration] : _listBuiltDecorations)
    if (courtyardOf(object) == 0) _listCurHouseDecorations.push_back(decoration);
  removeAllObjects();
}

void ZQManor::_createHouse() {
  takeUpInterior();
  // A swap that was half refused leaves a house without a floor, which then has the map's own.
  const auto floor = std::ranges::find_if(_listCurHouseDecorations,
                                          [](const Decoration& one) { return one.is(&ZQItem::isFloor); });
  // Floor item 7 in a house of level 3 gives the chunk "floor_7_3", so a new floor or a new level
  // names another chunk. No floor gives an empty name.
  const std::string chunk = floor == _listCurHouseDecorations.end()
                                ? ""
                                : formatText("floor_%d_%d", floor->decorationid, _iCurHouseLevel);
  _bHouseLoading = true;
  ZQSceneManager::Instance().changeMap(_bDefendMap ? HouseDefendMap : HouseMap, chunk,
                                       [this] { onChangeMap(); });
  // Reads the flag and sets it back to true, so the false from onManorOnEnterNtfG2C holds for one
  // build only.
  if (std::exchange(_bShowTrans, true)) uitrans::Instance().SetShow(true);
}

// With map and floor loaded already, this comes at once and nothing has been reset; and it comes a second
// time when an earlier change to them was just ending.
void ZQManor::onChangeMap() {
  // Brings back whatever an earlier call has built, so that a second call builds the same
  // decorations anew and not twice.
  takeUpInterior();
  if (uihouse& screen = uihouse::Instance(); screen.IsShow()) screen.SetShow(false);
  _bHouseLoading = false;
  CS_ResetEdit();
  _iMyPos = EManorPos::InHouse;

  std::vector<Decoration> pending = std::exchange(_listCurHouseDecorations, {});
  if (const auto* house = ZQCsvHouselevelupManager::Instance().getDataByLevel(_iCurHouseLevel)) {
    _grid.layOut({0, 0, house->iWidth, house->iLength}, EditGrid::Sample::Centre);
    dropUnknown(pending);
    // All are tested on the empty grid: what is stored may overlap.
    std::vector<UInt64> misfits;
    std::vector<Decoration> fitting;
    for (const Decoration& one : pending) {
      if (_grid._canPutDown(one))
        fitting.push_back(one);
      else
        misfits.push_back(one.guid);
    }
    for (const Decoration& one : fitting) addBuilt(one, 0);
    // In somebody else's house the misfits are merely not shown; only in the own one are they
    // asked back.
    if (!misfits.empty() && isInMyHouse()) reqGetBackDecoration(misfits);
  }
  if (isInHouse() && !_bDefendMap) UIManager::Instance().setMapState(UIConstants::UISTATE_HOUSE);
  ZQActorMain::Instance().syncPos(kDoorway);
}

// ---- courtyards in sight

void ZQManor::onManorEnterSight(const RecordList<SnapShotManorData>& manors) {
  for (const SnapShotManorData& manor : manors) {
    // Among the built objects 0 stands for an interior, so it can't name a courtyard.
    if (manor.manorid() == 0) continue;
    _listCourtyardDecorations[manor.manorid()] = decorationsOf(manor.outdecorations());
    _listCourtyardOwnerNames[manor.manorid()] = {
        manor.has_ownername() ? std::optional(manor.ownername()) : std::nullopt, manor.leaguename(),
        manor.factionid()};
  }
}

void ZQManor::_createCourtyard() {
  if (_listCourtyardDecorations.empty() || !ZQSceneManager::Instance().bLoadFinished) return;
  // A list may be partial: what it lacks stays.
  for (auto& [courtyard, list] : std::exchange(_listCourtyardDecorations, {})) {
    dropUnknown(list);
    for (const Decoration& one : list) {
      // A guid that is already built in this courtyard is moved, so a repeated record makes no
      // second object.
      if (const int object = _isManorBuilt(courtyard, one.guid))
        moveBuilt(object, one, courtyard);
      else
        addBuilt(one, courtyard);
    }
  }
}

void ZQManor::onExitSightNtfG2C(const ExitSightNtfG2C& msg) {
  if (msg.manorid().empty()) return;
  std::set<int> gone;
  for (const int courtyard : msg.manorid()) {
    gone.insert(courtyard);
    // A list still waiting goes too, or the next update would build a courtyard that is out of
    // sight.
    _listCourtyardDecorations.erase(courtyard);
    _listCourtyardOwnerNames.erase(courtyard);
  }
  // Gathered first, so that the map isn't walked while removeBuilt changes it.
  std::vector<int> objects;
  for (const auto& [object, courtyard] : _listBuiltIDToCourtyard)
    if (gone.contains(courtyard)) objects.push_back(object);
  for (const int object : objects) removeBuilt(object);
}

void ZQManor::updateTip() {
  // In its city the league chooses between courtyards and buildings.
  if (ZQSceneManager::Instance().iCurMapID == ZQLeague::CityMapId) return;
  const ZQCsvCourtyard *nearest = nullptr,
                       *own = iMyCourtyardID != 0 ? courtyardRow(iMyCourtyardID) : nullptr;
  // Without a house too: it is the way to the next one.
  if (own && own->iMapID != ZQSceneManager::Instance().iCurMapID) own = nullptr;
  if (own || !_houses.empty()) {
    NearestTip search;
    // A later courtyard must be strictly nearer to win, so the own one, asked first, keeps a tie.
    if (own && search.beats(*own)) nearest = own;
    for (const auto& [object, courtyard] : _houses)
      if (courtyard && search.beats(*courtyard)) nearest = courtyard;
  }
  uihousetip& tip = uihousetip::Instance();
  if (!nearest) return tip.hide();
  const auto owner = _listCourtyardOwnerNames.find(nearest->iID);
  // The owner is null when no record from onManorEnterSight is held for the courtyard.
  tip.show(nearest->iID, owner == _listCourtyardOwnerNames.end() ? nullptr : &owner->second);
}

// Measures from the anchor of the house, not from the tip point as updateTip does, and takes no
// account of height.
void ZQManor::reqNearestCourtyard() {
  const ZQVector2 player = ZQActorMain::Instance().getPos();
  int nearest = 0;
  double bestSqr = kHouseReach * kHouseReach;
  for (const auto& [object, row] : _houses) {
    const Decoration& house = *findBuilt(object);
    const double distanceSqr = (ZQVector2{1.0 * house.posx, 1.0 * house.posy} - player).lengthSqr();
    // A house 3 cells off one way and 4 the other has the square 25, which equals the starting
    // limit, so exactly 5 away is already out.
    if (distanceSqr >= bestSqr) continue;
    bestSqr = distanceSqr;
    nearest = courtyardOf(object);
  }
  if (nearest != 0) uihousetip::openCourtyard(nearest);
}

}  // namespace zq

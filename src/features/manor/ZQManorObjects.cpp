// The built objects. Only this file changes their records, so that the indexes and the cells stay true.
#include "csvtable/Columns.h"
#include "host/EditObjects.h"
#include "item/ZQCsvManoritem.h"
#include "item/ZQItem.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQCsvLevelmanoritem.h"
#include "manor/ZQManor.h"
#include "manor/uihouse.h"

namespace zq {
namespace {

constexpr const char* kErrorModel = "Error_Model";
constexpr const char *kInteriorChunk = "chunkjiaju", *kCourtyardChunk = "chunk_courtyard";

const ZQItem* itemOf(const Decoration* decoration) { return decoration ? decoration->item() : nullptr; }

}  // namespace

std::string ZQManor::_getManorModel(int itemId) const {
  const ZQItem* item = manorItem(itemId);
  if (!item) return kErrorModel;
  if (!item->manorCsv->bIsLevelCorrelation) return item->manorCsv->strModel;
  // An item bound to the house level takes its model from a list; a missing row and an empty name
  // both end as Error_Model.
  const auto* levels = ZQCsvLevelmanoritemManager::Instance().getDataByID(itemId);
  const std::string model = levels ? entryOf(levels->listStrLevelModel, _iCurHouseLevel) : "";
  return model.empty() ? kErrorModel : model;
}

// Goes by where the player is, which suits a trial; addBuilt goes by the object's courtyard
// instead.
const char* ZQManor::_getChunkName() const { return isInHouse() ? kInteriorChunk : kCourtyardChunk; }

void ZQManor::addBuilt(const Decoration& decoration, int courtyard) {
  const int object = CS_AddEditObject(courtyard == 0 ? kInteriorChunk : kCourtyardChunk,
                                      _getManorModel(decoration.decorationid), decoration.posx,
                                      decoration.posy, decoration.dir, false);
  enterBuilt(object, decoration, courtyard);
}

// Files the object in the record, the guid index, the grid and, outdoors, the courtyard and house
// indexes. forgetBuilt undoes the same set, so a new index needs a line in both, and one in
// removeAllObjects.
void ZQManor::enterBuilt(int object, const Decoration& decoration, int courtyard) {
  _listBuiltDecorations[object] = decoration;
  _objectByGuid[{decoration.guid.value(), courtyard}] = object;
  _grid._addPosObject(object, decoration);
  // Interior objects get no courtyard entry, which is why courtyardOf can answer 0 for them.
  if (courtyard == 0) return;
  _listBuiltIDToCourtyard[object] = courtyard;
  if (decoration.is(&ZQItem::isHouse))
    _houses[object] = ZQCsvCourtyardManager::Instance().getDataByID(courtyard);
}

void ZQManor::moveBuilt(int object, const Decoration& decoration, int courtyard) {
  // Comes before the early return, because the player may have dragged the object while its record
  // stayed the same.
  CS_SetEditObjectPos(object, decoration.posx, decoration.posy, decoration.dir);
  if (*findBuilt(object) == decoration && courtyardOf(object) == courtyard) return;
  // Forget first: the old cells and the old guid key are found through the record that enterBuilt
  // overwrites.
  forgetBuilt(object);
  enterBuilt(object, decoration, courtyard);
}

void ZQManor::forgetBuilt(int object) {
  // The object must be built. This is a reference into _listBuiltDecorations, so that record goes
  // last, and courtyardOf has to run before the courtyard entry is erased.
  const Decoration& decoration = *findBuilt(object);
  _grid._removePosObject(decoration);
  _objectByGuid.erase({decoration.guid.value(), courtyardOf(object)});
  _houses.erase(object);
  _listBuiltIDToCourtyard.erase(object);
  _listBuiltDecorations.erase(object);
}

void ZQManor::removeBuilt(int object) {
  // The hand lets go first, or _nCurEditObject would go on naming an object that no longer exists.
  if (object == _nCurEditObject) {
    CS_SetSelectEditObject(0);
    _nCurEditObject = 0;
    uihouse::Instance().onDropEditObject();
  }
  CS_RemoveEditObject(object);
  forgetBuilt(object);
}

void ZQManor::removeAllObjects() {
  CS_SetSelectEditObject(0);
  _nCurEditObject = _curTryPutId = 0;
  for (auto* records : {&_listTryBuiltObjects, &_listBuiltDecorations}) {
    for (const auto& [object, decoration] : *records) CS_RemoveEditObject(object);
    records->clear();
  }
  _listBuiltIDToCourtyard.clear();
  _houses.clear();
  _objectByGuid.clear();
  // An answer that arrives after this must not be matched with an object that is gone.
  _awaited.clear();
  _grid = {};
}

const Decoration* ZQManor::findBuilt(int object) const {
  const auto at = _listBuiltDecorations.find(object);
  return at == _listBuiltDecorations.end() ? nullptr : &at->second;
}

int ZQManor::courtyardOf(int object) const {
  const auto at = _listBuiltIDToCourtyard.find(object);
  return at == _listBuiltIDToCourtyard.end() ? 0 : at->second;
}

int ZQManor::_isManorBuilt(int courtyard, const UInt64& guid) const {
  const auto at = _objectByGuid.find({guid.value(), courtyard});
  return at == _objectByGuid.end() ? 0 : at->second;
}

int ZQManor::_getBuiltIDByGuid(const UInt64& guid, int courtyard) const {
  if (const int object = _isManorBuilt(courtyard, guid)) return object;
  // No exact hit, so take the guid in any courtyard. The smallest int sorts before the real
  // courtyards, so with keys (7, 2) and (7, 5) a search for guid 7 in courtyard 3 lands on (7, 2).
  const auto at = _objectByGuid.lower_bound({guid.value(), std::numeric_limits<int>::min()});
  return at != _objectByGuid.end() && at->first.first == guid.value() ? at->second : 0;
}

const Decoration* ZQManor::findBuiltOfKind(bool (ZQItem::*kind)() const) const {
  for (const auto& [object, decoration] : _listBuiltDecorations)
    if (decoration.is(kind)) return &decoration;
  return nullptr;
}

const Decoration* ZQManor::getCurFloor() const { return findBuiltOfKind(&ZQItem::isFloor); }
const Decoration* ZQManor::getCurWall() const { return findBuiltOfKind(&ZQItem::isWall); }

const Decoration* ZQManor::getCurMyHouse() const {
  // _houses holds only objects with a courtyard, so an iMyCourtyardID of 0 matches none.
  for (const auto& [object, row] : _houses)
    if (courtyardOf(object) == iMyCourtyardID) return findBuilt(object);
  return nullptr;
}

const ZQItem* ZQManor::getCurFloorItem() const { return itemOf(getCurFloor()); }
const ZQItem* ZQManor::getCurWallItem() const { return itemOf(getCurWall()); }
const ZQItem* ZQManor::getCurMyHouseItem() const { return itemOf(getCurMyHouse()); }

}  // namespace zq

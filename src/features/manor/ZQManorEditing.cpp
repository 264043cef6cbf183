// Trying, moving, swapping and taking back decorations, and the stock that they come from.
#include "actor/ZQActorMain.h"
#include "core/ZQGlobals.h"
#include "host/EditObjects.h"
#include "item/ZQCsvManoritem.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemfly.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQManor.h"
#include "manor/manor.enums.h"
#include "manor/uihouse.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/manor_protocol.h"
#include "ui/ask.h"
#include "ui/notify.h"
#include "world/uitrans.h"

namespace zq {
namespace {

template <class Message>
void writePlace(Message& message, const Decoration& decoration) {
  message.set_decorationid(decoration.decorationid);
  message.set_posx(decoration.posx);
  message.set_posy(decoration.posy);
  message.set_dir(decoration.dir);
}

bool dropByGuid(std::vector<Decoration>& list, const UInt64& guid) {
  return std::erase_if(list, [&](const Decoration& one) { return one.guid == guid; }) > 0;
}

bool isItem(const Decoration* decoration, int itemId) {
  return decoration && decoration->decorationid == itemId;
}

}  // namespace

void ZQManor::refreshStockList() {
  if (uihouse& screen = uihouse::Instance(); screen.IsShow()) screen.refreshItems();
}

void ZQManor::setEditMode(bool edit) {
  // Comes before the host leaves edit mode, so that a trial is removed or a moved object put back
  // first and nothing stays in the hand.
  if (!edit) cancleEdit();
  _bEditMode = edit;
  CS_SetEditMode(edit);
}

// ---- the object in the hand

void ZQManor::tryPutDecoration(int itemId) {
  const ZQItem* item = manorItem(itemId);
  if (!item) return;
  if (item->isFloor()) return tryChangeFloor(itemId);
  if (item->isWall()) return tryChangeWall(itemId);
  if (item->isHouse()) {
    tryChangeMyHouse(itemId);
    return;
  }

  // _nCurEditObject holds just one object, so the former one has to be settled before its id is
  // overwritten below; a forgotten trial would stay in the scene.
  cancleEdit();
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  const bool facesSouth = item->manorCsv->iCanRotate == EManorRotate::SouthAndWest;
  const Decoration trial{itemId, ZQGlobals::toInt(pos.fX), ZQGlobals::toInt(pos.fY),
                         facesSouth ? EManorDir::Y_SOUTH : EManorDir::Y_NORTH};
  _curTryPutId = itemId;
  _nCurEditObject =
      CS_AddEditObject(_getChunkName(), _getManorModel(itemId), trial.posx, trial.posy, trial.dir, true);
  _listTryBuiltObjects[_nCurEditObject] = trial;
}

bool ZQManor::canEdit(int object) const {
  if (object != 0 && object == _nCurEditObject) return true;
  const Decoration* built = findBuilt(object);
  // A trial already sent is not built yet, so it has no record here and can't be picked up again
  // until its answer comes.
  const ZQItem* item = built ? built->item() : nullptr;
  if (!item || !item->manorCsv->bCanEdit) return false;
  if (_iMyPos == EManorPos::InHouse) return isInMyHouse();
  // courtyardOf gives 0 for an object without a courtyard, so the first test keeps a player whose
  // iMyCourtyardID is 0 from matching it.
  return iMyCourtyardID != 0 && courtyardOf(object) == iMyCourtyardID;
}

void ZQManor::onNotifyEdit(int object) {
  // Picking another object settles the held one: a place that fits is sent as if confirmed,
  // otherwise a trial is dropped and a built object returns to its recorded place. This must
  // happen while _nCurEditObject still names the old object, since the helpers read it.
  if (_nCurEditObject != 0 && _nCurEditObject != object) {
    if (const Decoration held = heldDecoration(); isPosFit(held))
      sendHeld(held);
    else if (isTrying())
      dropTrial();  // and leave the host's selection, which is the new object's
    else
      putBack(_nCurEditObject);
    _nCurEditObject = _curTryPutId = 0;
  }
  // The host lets the player pick anything: a neighbour's bench, the league's hall, a trial on its way.
  if (!canEdit(object)) {
    CS_SetSelectEditObject(0);
    return uihouse::Instance().onDropEditObject();
  }
  _nCurEditObject = object;
  uihouse::Instance().onSelectEditObject();
}

// Joins two sources: the place comes from the host, where the object is moved about, and the id
// and guid from the built record. A trial has no such record, so its id is _curTryPutId and its
// guid stays empty.
Decoration ZQManor::heldDecoration() const {
  const Decoration* built = getCurSelectDecoration();
  const EditPlace place = CS_GetEditObejectPos(_nCurEditObject);
  return {built ? built->decorationid : _curTryPutId, place.x, place.y, place.dir,
          built ? built->guid : UInt64()};
}

bool ZQManor::isPosFit(const Decoration& held) const { return _grid._canPutDown(held, _nCurEditObject); }

void ZQManor::turnEdit() {
  if (_nCurEditObject == 0) return;
  const Decoration held = heldDecoration();
  const ZQItem* item = held.item();
  if (!item) return;
  int dir = held.dir;
  // With AllDir a turn goes to the next value and wraps from X_WEST to Y_NORTH, so it leans on the
  // enum's order. SouthAndWest only flips between two: Y_SOUTH gives X_WEST, anything else gives
  // Y_SOUTH.
  if (item->manorCsv->iCanRotate == EManorRotate::AllDir)
    dir = dir >= EManorDir::X_WEST ? EManorDir::Y_NORTH : dir + 1;
  else if (item->manorCsv->iCanRotate == EManorRotate::SouthAndWest)
    dir = dir == EManorDir::Y_SOUTH ? EManorDir::X_WEST : EManorDir::Y_SOUTH;
  else
    return;
  // Only the host's object turns; the record keeps the old direction, which lets putBack undo it.
  // The fit is tested later, in comfirmEdit.
  CS_SetEditObjectPos(_nCurEditObject, held.posx, held.posy, dir);
}

bool ZQManor::comfirmEdit() {
  if (_nCurEditObject == 0) return false;
  const Decoration held = heldDecoration();
  if (!isPosFit(held)) {
    notify("Manor_PosError");
    return false;
  }
  // Send before clearing: reqPutCurTry and reqMove read _nCurEditObject, and with 0 in it the
  // answer could not be matched to its object.
  sendHeld(held);
  CS_SetSelectEditObject(0);
  _nCurEditObject = _curTryPutId = 0;
  return true;
}

void ZQManor::sendHeld(const Decoration& held) {
  if (isTrying())
    reqPutCurTry(held);
  else
    reqMove(held);
}

void ZQManor::cancleEdit() {
  if (_nCurEditObject == 0) return;
  if (isTrying()) return canclePutDecoration();
  CS_SetSelectEditObject(0);
  putBack(std::exchange(_nCurEditObject, 0));
}

void ZQManor::canclePutDecoration() {
  if (!isTrying()) return;
  CS_SetSelectEditObject(0);
  dropTrial();
}

void ZQManor::dropTrial() {
  CS_RemoveEditObject(_nCurEditObject);
  _listTryBuiltObjects.erase(_nCurEditObject);
  _nCurEditObject = _curTryPutId = 0;
}

// A drag or a turn does not touch the record, so it still holds the place from before the edit.
// Ids that are not built are passed over.
void ZQManor::putBack(int object) {
  if (const Decoration* built = findBuilt(object))
    CS_SetEditObjectPos(object, built->posx, built->posy, built->dir);
}

// ---- swaps

// The old one is missing after a swap whose put was refused.
void ZQManor::swapDecoration(const Decoration* old, const Decoration& next) {
  // A second tap would put a second one. But the answer to the first may never come.
  if (std::ranges::count(_awaited, 0, &Awaited::object) > 0 && !_swapSent.atLeast(Throttle::kAnswerWait))
    return;
  _swapSent.stamp();
  // The old one is asked back first to make room for the new one. The put goes out at once,
  // without waiting for the first answer.
  if (old) reqGetBackDecoration({old->guid});
  reqPutManor(next);
}

void ZQManor::tryChangeFloor(int itemId) {
  const Decoration floor{itemId};
  // Checked before the question and again after the answer, as the player may have left the house
  // or changed the floor in between. getCurFloor is also called anew then, so no old pointer is
  // used.
  const auto wanted = [this, itemId] {
    return isInMyHouse() && !_bHouseLoading && !isItem(getCurFloor(), itemId);
  };
  if (!floor.is(&ZQItem::isFloor) || !wanted()) return;
  ask(gameText("Manor_ChangeFloorWarning"), [this, floor, wanted] {
    if (wanted()) swapDecoration(getCurFloor(), floor);
  });
}

void ZQManor::tryChangeWall(int itemId) {
  const Decoration wall{itemId};
  if (wall.is(&ZQItem::isWall) && isInMyHouse() && !_bHouseLoading && !isItem(getCurWall(), itemId))
    swapDecoration(getCurWall(), wall);
}

bool ZQManor::tryChangeMyHouse(int itemId) {
  const auto* courtyard = ZQCsvCourtyardManager::Instance().getDataByID(iMyCourtyardID);
  if (!courtyard || !courtyard->bCanEdit) return false;
  const Decoration* old = getCurMyHouse();
  // A new house takes the place and direction of the old one; with no house yet, the courtyard's
  // row supplies them.
  const auto place = old ? std::optional(*old) : Decoration::firstHouseOf(*courtyard);
  if (!place) return false;
  const Decoration house{itemId, place->posx, place->posy, place->dir};
  if (!house.is(&ZQItem::isHouse)) return false;
  if (!_grid._canPutDown(house, old ? _isManorBuilt(iMyCourtyardID, old->guid) : 0)) {
    notify("manor_changehouseerror");
    return false;
  }
  // True means that the swap got past the checks here; swapDecoration may still hold back a
  // repeat, and the server may refuse.
  swapDecoration(old, house);
  return true;
}

// ---- requests and their answers

void ZQManor::reqPutManor(const Decoration& decoration, int trial) {
  ManorPutDecorationReqC2G req;
  writePlace(req, decoration);
  // Only a request that was really sent waits for an answer. undoRefused takes entries from the
  // front, so a stray one would make a refusal undo the wrong object.
  if (send(req)) _awaited.push_back({trial, decoration.decorationid});
}

void ZQManor::reqPutCurTry(const Decoration& held) {
  // takeAwaitedPut compares the answer with this place, so it must be the one being sent and not
  // where the trial started.
  _listTryBuiltObjects[_nCurEditObject] = held;
  reqPutManor(held, _nCurEditObject);
}

void ZQManor::reqMove(const Decoration& held) {
  ManorDecorationMoveReqC2G req;
  DecorationData deco = req.mutable_deco();
  writePlace(deco, held);
  deco.set_guid(held.guid);
  if (send(req)) _awaited.push_back({_nCurEditObject, held.decorationid});
}

void ZQManor::reqGetBackCurEdit() {
  if (const Decoration* built = getCurSelectDecoration()) reqGetBackDecoration({built->guid});
}

void ZQManor::reqGetBackDecoration(const std::vector<UInt64>& guids) {
  ManorDecorationGetBackReqC2G req;
  for (const UInt64& guid : guids) req.add_guid(guid);
  send(req);
}

void ZQManor::reqReset() {
  if (!isInMyHouse() && !isInMyCourtyard()) return notify("manor_reseterror");
  send(ManorResetReqC2G());
  uitrans::Instance().SetShow(true);
}

void ZQManor::undoRefused() {
  if (_awaited.empty()) return;
  // A refusal is taken to be for the oldest request that waits. An erased trial also leaves the
  // scene, a moved object goes back, and for a swap's 0 neither step finds anything.
  const int object = _awaited.front().object;
  _awaited.pop_front();
  if (_listTryBuiltObjects.erase(object) > 0)
    CS_RemoveEditObject(object);
  else
    putBack(object);
}

// The trial that an answer settles: the one at its place, or else the oldest of its item, since the server
// may adjust the place. 0 for a swap, and for a put of the server's own.
int ZQManor::takeAwaitedPut(const Decoration& placed) {
  // With trials of one item at 10, 4 and 12, 4, an answer for 12, 4 settles the second, though the
  // first has waited longer.
  auto at = std::ranges::find_if(_awaited, [&](const Awaited& one) {
    const auto trial = _listTryBuiltObjects.find(one.object);
    return one.itemId == placed.decorationid && trial != _listTryBuiltObjects.end() &&
           trial->second.posx == placed.posx && trial->second.posy == placed.posy;
  });
  if (at == _awaited.end())
    at = std::ranges::find_if(_awaited, [&](const Awaited& one) {
      // A waiting entry whose object is neither 0 nor a trial is a move, and a put must not use it
      // up.
      return one.itemId == placed.decorationid &&
             (one.object == 0 || _listTryBuiltObjects.contains(one.object));
    });
  if (at == _awaited.end()) return 0;
  const int trial = at->object;
  _awaited.erase(at);
  _listTryBuiltObjects.erase(trial);
  return trial;
}

void ZQManor::placeWhileLoading(const Decoration& placed) {
  dropByGuid(_listCurHouseDecorations, placed.guid);
  _listCurHouseDecorations.push_back(placed);
}

void ZQManor::onManorPutDecorationAckG2C(const ManorPutDecorationAckG2C& msg) {
  if (manorRefused(msg.result())) return undoRefused();
  if (!msg.has_deco()) return;
  Decoration placed = Decoration::of(msg.deco());
  if (placed.is(&ZQItem::isFloor)) {
    if (!isInHouse()) return;
    takeUpInterior();
    // Clear the old floors before the new one is added, or it would be erased with them.
    std::erase_if(_listCurHouseDecorations, [](const Decoration& one) { return one.is(&ZQItem::isFloor); });
    placeWhileLoading(placed);
    return _createHouse();
  }
  if (_bHouseLoading) return placeWhileLoading(placed);

  const int courtyard = isInHouse() ? 0 : msg.has_manorid() ? msg.manorid() : iMyCourtyardID;
  // A known guid means that the object moved, so its waiting entry is done. Otherwise a matching
  // trial becomes the built object under the same id, and a put that no trial claims gets a new
  // object.
  if (const int object = _getBuiltIDByGuid(placed.guid, courtyard)) {
    if (const auto at = std::ranges::find(_awaited, object, &Awaited::object); at != _awaited.end())
      _awaited.erase(at);
    placed.decorationid = findBuilt(object)->decorationid;
    moveBuilt(object, placed, courtyard);
  } else if (const int trial = takeAwaitedPut(placed)) {
    CS_SetEditObjectPos(trial, placed.posx, placed.posy, placed.dir);
    enterBuilt(trial, placed, courtyard);
  } else if (isInHouse() || courtyard != 0) {
    addBuilt(placed, courtyard);
  }
  refreshStockList();
}

void ZQManor::onManorDecorationGetBackAckG2C(const ManorDecorationGetBackAckG2C& msg) {
  if (manorRefused(msg.result()) || msg.guid().empty()) return;
  for (const UInt64 guid : msg.guid()) {
    if (dropByGuid(_listCurHouseDecorations, guid)) continue;
    // A courtyard that was announced again has it both built and waiting.
    if (!isInHouse())
      for (auto& [courtyard, list] : _listCourtyardDecorations) dropByGuid(list, guid);
    if (const int object = _getBuiltIDByGuid(guid, isInHouse() ? 0 : iMyCourtyardID)) removeBuilt(object);
  }
  refreshStockList();
}

// ---- the stock

bool ZQManor::hasManor(int itemId) const {
  return std::ranges::find(listMyManorItems, itemId, &StockEntry::decorationid) != listMyManorItems.end();
}

void ZQManor::reqBagItem() { send(ManorBagItemReqC2G()); }

void ZQManor::onManorBagItemAckG2C(const ManorBagItemAckG2C& msg) {
  listMyManorItems.clear();
  for (const ManorStockItem& item : msg.item()) listMyManorItems.push_back({item.decorationid(), item.num()});
  refreshStockList();
}

void ZQManor::onManorItemChangeAckG2C(const ManorItemChangeAckG2C& msg) {
  if (msg.changeitems().empty()) return;
  for (const ManorStockItem& change : msg.changeitems()) {
    const int itemId = change.decorationid(), count = std::max(change.num(), 0);
    auto entry = std::ranges::find(listMyManorItems, itemId, &StockEntry::decorationid);
    if (entry == listMyManorItems.end()) entry = listMyManorItems.insert(entry, {itemId, 0});
    // num is the new total, so the gain is the difference: 3 in stock and a change to 5 gives 2,
    // while a change to 0 gives -3, drops the entry and announces nothing. It has to be taken
    // before the old count is overwritten.
    const int gain = count - std::max(entry->num, 0);
    entry->num = count;
    if (count == 0) listMyManorItems.erase(entry);
    if (gain <= 0) continue;
    ZQPackageMain::Instance().addFlyItemList(itemId, gain);
    if (const ZQItem* item = ZQItemManager::Instance().getItem(itemId))
      notify("manor_getnewitem", item->itemCsv->strName, gain);
  }
  uiitemfly::Instance().show();
  refreshStockList();
}

}  // namespace zq

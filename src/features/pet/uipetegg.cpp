/*
 * Fills one list with the owned items of a type, followed by those that the player lacks. refresh
 * gathers both parts and sets the row count, and the list then asks _fillRow for the rows one by
 * one. An item change gathers everything again, so rows and vectors stay in step. For skill books
 * the pet selected in uipetmain decides which count as learned.
 */
#include "pet/uipetegg.h"

#include <algorithm>
#include <unordered_set>

#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "item/ZQPackageMain.h"
#include "pet/PetConstant.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvBook.h"
#include "pet/ZQCsvEgg.h"
#include "pet/ZQPetData.h"
#include "pet/uipetmain.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {

ZQPackageMain& bags() { return ZQPackageMain::Instance(); }

bool hasLearned(const ZQPetData* pet, int bookItem) {
  const auto* book = ZQCsvBookManager::Instance().getDataByItemID(bookItem);
  if (!pet || !book) return false;
  // Sockets are counted from 1, and a skill counts only if its socket is open.
  for (int index = 1; index <= PetConstant::MaxSkillSocketCount; ++index)
    if (const PetSocket socket = socketOf(pet->clientPetData, index);
        socket.open && socket.skill == book->iSkillID)
      return true;
  return false;
}

}  // namespace

void uipetegg::onInit() {
  onFillRow(_list_petegg, [this](const UIObject& row, int index) { _fillRow(row, index); });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
}

void uipetegg::show(int itemType) {
  _itemType = itemType;
  showOrRedraw();
}

void uipetegg::onShow() {
  _text_petegg->SetPureText(gameText("uipetegg_title", ZQCommon::getItemTypeText(_itemType).value_or("")));
  refresh();
}

void uipetegg::refresh() {
  if (!IsShow()) return;
  _haveItems.clear();
  _dicLearnedBook.clear();
  _haventItems.clear();
  // A guid that is reported twice gets one row, and the order of the bags is kept.
  std::unordered_set<UInt64> seen;
  for (const UInt64& guid : bags().getItemsByType(_itemType))
    if (seen.insert(guid).second) _haveItems.push_back(guid);
  // These need _haveItems complete: _listBooks sorts it, and both add what is missing.
  if (_itemType == EItemType::ZQ_ITEM_TYPE_PETSKILLBOOK) _listBooks();
  if (_itemType == EItemType::ZQ_ITEM_TYPE_PETEGG) _listEggs();
  _list_petegg->SetListLoopModeCount(static_cast<int>(_haveItems.size() + _haventItems.size()));
  _list_petegg->ScrollListToTop();
}

void uipetegg::_listBooks() {
  const ZQPetData* pet = uipetmain::Instance().getSelectedPet();
  std::unordered_map<UInt64, std::pair<bool, int>> keys;
  for (const UInt64& guid : _haveItems) {
    const int item = bags().getItemByOnlyId(guid).itemid();
    const bool learned = hasLearned(pet, item);
    _dicLearnedBook[guid] = learned;
    keys[guid] = {learned, item};
  }
  std::stable_sort(_haveItems.begin(), _haveItems.end(),
                   [&](const UInt64& a, const UInt64& b) { return keys.at(a) < keys.at(b); });
  for (const auto* book : ZQCsvBookManager::Instance().getDatas())
    if (!bags().getItemByItemID(book->iItemID)) _haventItems.push_back(book->iItemID);
}

void uipetegg::_listEggs() {
  for (const auto* egg : ZQCsvEggManager::Instance().getDatas())
    if (egg->bIfShow && !bags().getItemByItemID(egg->iID)) _haventItems.push_back(egg->iID);
}

void uipetegg::_fillRow(const UIObject& cell, int row) {
  if (row < 0) return;
  if (row < std::ssize(_haveItems)) return _fillOwned(cell, _haveItems[row]);
  // With 3 owned items, rows 0 to 2 are theirs and row 3 is the first missing one.
  const std::size_t index = row - _haveItems.size();
  // An item that has reached the bags since the lists were made is no longer drawn as missing.
  if (index >= _haventItems.size() || bags().getItemByItemID(_haventItems[index])) return;
  UIManager::Instance().quickSetItemByItemID(cell, _haventItems[index], {.countText = "0"});
  cell->FindChild("button_item")->SetActive(false);
  cell->FindChild("image_learned")->SetActive(false);
}

void uipetegg::_fillOwned(const UIObject& cell, const UInt64& guid) {
  const ItemData stack = bags().getItemByOnlyId(guid);
  // The stack is read afresh and may be gone by the time its row is drawn.
  if (!stack) return;
  UIManager::Instance().quickSetItemByItemID(
      cell, stack.itemid(),
      {.countText = std::to_string(stack.itemnum()),
       .onClick = [guid](const UIEvent& event) { UIManager::Instance().showInfo(guid, event.control); }});
  cell->FindChild("button_source")->SetActive(stack.itemnum() <= 0);
  cell->FindChild("button_item")->SetActive(stack.itemnum() > 0);
  // Eggs have no entry in the map, so the lookup adds false and the mark stays off.
  cell->FindChild("image_learned")->SetActive(_dicLearnedBook[guid]);
}

}  // namespace zq

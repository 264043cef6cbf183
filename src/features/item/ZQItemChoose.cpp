/*
 * Keeps the state of the choice window, from opening it to sending the chosen indices and closing
 * it on the answer. show fills the state, the add and remove methods change the selection, and the
 * request reads both. The maximum is zero after show's reset and has to be set before choices are
 * counted.
 */
#include "item/ZQItemChoose.h"

#include "item/ZQCsvItemchoose.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemchoose.h"
#include "item/uiiteminfo.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/item_protocol.h"
#include "ui/notify.h"

namespace zq {

void ZQItemChoose::reset() {
  _listChoseItemIndex.clear();
  iCurTotalChoseNum = iCurMaxCanChoseNum = iCurItemId = 0;
  iCurItemId_Int64.reset();
  eShowItemType = uiiteminfo::ItemInBag;
}

std::vector<const ZQCsvItemchoose*> ZQItemChoose::getItemListById(int itemId) const {
  return ZQCsvItemchooseManager::Instance().getDataListByItemID(itemId);
}

// The reset drops the previous box's selection, and the window opens last so that it finds the new
// state. Without a guid the box can be looked at, but no request will be sent.
void ZQItemChoose::show(int itemId, std::optional<int> showType, std::optional<UInt64> guid) {
  reset();
  iCurItemId = itemId;
  eShowItemType = showType.value_or(uiiteminfo::ItemInBag);
  iCurItemId_Int64 = guid;
  uiitemchoose::Instance().show();
}

bool ZQItemChoose::canChoose() const { return eShowItemType == uiiteminfo::ItemInBag; }
bool ZQItemChoose::isChosen(int index) const { return std::ranges::count(_listChoseItemIndex, index) > 0; }

void ZQItemChoose::addChoseItemListIndex(int index) {
  _listChoseItemIndex.push_back(index);
  iCurTotalChoseNum = std::min(iCurTotalChoseNum + 1, iCurMaxCanChoseNum);
}

// An index that isn't chosen returns before the count is touched, so removing it twice lowers the
// total once.
void ZQItemChoose::removeChoseItemListIndex(int index) {
  const auto at = std::ranges::find(_listChoseItemIndex, index);
  if (at == _listChoseItemIndex.end()) return;
  _listChoseItemIndex.erase(at);
  iCurTotalChoseNum = std::max(iCurTotalChoseNum - 1, 0);
}

void ZQItemChoose::reqUseClientSelectItem() {
  // Another choice would open the next box of the stack.
  if (!iCurItemId_Int64 || ZQDrovNetwork::Instance().awaitsAnswer<UseClientSelectItemReqC2G>()) return;
  // The stack may have left the bag while the window was open, so it is looked up again by guid
  // before anything is sent.
  if (!ZQPackageMain::Instance().getItemByOnlyId(*iCurItemId_Int64)) {
    notify("UseItemCheckResult_NoItem");
    return uiitemchoose::Instance().closechooseui();
  }
  UseClientSelectItemReqC2G req;
  req.set_guid(*iCurItemId_Int64);
  for (const int index : _listChoseItemIndex) req.add_index(index);
  send(req);
}

void ZQItemChoose::onUseClientSelectItemAckG2C(const UseClientSelectItemAckG2C& msg) {
  // A refusal leaves the window and the selection as they are.
  if (!refused(msg.result())) uiitemchoose::Instance().closechooseui();
}

}  // namespace zq

/*
 * Lets the player propose marriage: show keeps whom he asks, refresh draws the name and the gift
 * found in his bag, and yes sends both with the typed vows through ZQMarriage.
 */
#include "relation/uiaskformarriage.h"

#include "chat/maskInput.h"
#include "common/Text.h"
#include "item/ZQPackageMain.h"
#include "relation/ZQMarriage.h"
#include "relation/uimarryshop.h"
#include "trade/ZQCsvShopcenter.h"
#include "ui/ItemCells.h"

namespace zq {

void uiaskformarriage::show(std::int64_t spouse, const std::string& name) {
  _spouseID = spouse;
  _spouseName = name;
  showOrRedraw();
}

void uiaskformarriage::refresh() {
  if (!_spouseID) return;
  _text_name->SetPureText(defuse(_spouseName));
  refreshGift();
}

void uiaskformarriage::refreshGift() {
  if (!IsShow()) return;
  const int gift = _getCurGift();
  _group_item->SetActive(gift > 0);
  if (gift > 0) fillItemCell(_group_item, gift, 1);
}

int uiaskformarriage::_getCurGift() {
  int gift = 0;
  for (const auto* row : ZQCsvShopcenterManager::Instance().getDataListByShopType(ZQMarriage::GiftShopType))
    if (ZQPackageMain::Instance().getItemNumber(row->iItem) > 0) gift = row->iItem;
  return gift;
}

void uiaskformarriage::onbutton_yes(const UIObject&) {
  if (!_spouseID) return;
  // The gift is looked up anew, not remembered from the last refresh, so a bag that has changed
  // since then counts. With no gift 0 goes out.
  ZQMarriage::Instance().reqPropose(*_spouseID, _getCurGift(), maskInput(_inputfield));
  SetShow(false);
}

void uiaskformarriage::onbutton_add(const UIObject&) { uimarryshop::Instance().SetShow(true); }

}  // namespace zq

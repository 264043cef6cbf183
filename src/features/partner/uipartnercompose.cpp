/*
 * Exchanges common souls for items: a list shows the rows of the compose table, and a side group
 * shows the chosen one with its count, its price and the souls held. The choice is kept both as a
 * position and as the row found there, and setChosenItem brings the side group in line with it.
 * Changes of the count by button or number input meet in onSetCountCallback, and buying checks the
 * price once more before it sends the request.
 */
#include "partner/uipartnercompose.h"

#include "item/ZQCsvItem.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartnercompose.h"
#include "partner/ZQPartnerManager.h"
#include "ui/Amounts.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/uiinputnumber.h"

namespace zq {
namespace {

constexpr int kMostTyped = 99;

const ZQCsvPartnercompose* rowAt(int position) {
  return ZQCsvPartnercomposeManager::Instance().getDataByCsvIndex(position);
}

const ZQCsvItem* productOf(const ZQCsvPartnercompose* row) {
  return row ? ZQCsvItemManager::Instance().getDataByItemID(row->iFrapsID) : nullptr;
}

}  // namespace

void uipartnercompose::onInit() {
  onFillRow(_uilist_items, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

void uipartnercompose::onShow() {
  _nChosenIndex = 1;
  refresh();
}

void uipartnercompose::refresh() {
  if (!IsShow()) return;
  _uilist_items->SetListLoopModeCount(ZQCsvPartnercomposeManager::Instance().getDatasCount());
  setChosenItem(rowAt(_nChosenIndex));
}

void uipartnercompose::onLoopSetData(const UIObject& item, int index) {
  // The list counts its rows from 0, the table lookup and _nChosenIndex from 1: index 0 is
  // position 1.
  const int position = index + 1;
  const ZQCsvPartnercompose* row = rowAt(position);
  if (!row) return;
  showItem(item, row->iFrapsID);
  item->FindChild("text_money")->SetPureText(std::to_string(row->iNum));
  item->FindChild("image_money")->SetUIImage(row->strAtlas);
  setChoice(item->FindChild("toggle_chosen"), position == _nChosenIndex, position,
            [this](const UIObject& toggle) { onToggleChanged(toggle); });
  if (position == _nChosenIndex) setChosenItem(row);
}

void uipartnercompose::onToggleChanged(const UIObject& toggle) {
  // A toggle that goes off is ignored, since the new choice comes from the one that goes on.
  if (!toggle->GetToggleOn()) return;
  _nChosenIndex = numberOf(toggle);
  setChosenItem(rowAt(_nChosenIndex));
}

// A null row empties the side group: item 0, no name or tips, price and held both 0. The count
// returns to 1 on each call, so a refresh drops what was typed.
void uipartnercompose::setChosenItem(const ZQCsvPartnercompose* row) {
  _csvChosen = row;
  nChosenCount = 1;
  const ZQCsvItem* product = productOf(row);
  showItem(_group_now_item, product ? product->iItemID : 0);
  _text_now_name->SetPureText(product ? product->strName : "");
  _text_tips->SetText(product ? product->strTips : "");
  if (row)
    for (const UIObject& image : {_image_moneyprice, _image_mymoney}) image->SetUIImage(row->strAtlas);
  refreshPrice();
}

// Widened before the multiplication, so that a large count times iNum can't overflow an int.
std::int64_t uipartnercompose::price() const {
  return _csvChosen ? std::int64_t{nChosenCount} * _csvChosen->iNum : 0;
}

int uipartnercompose::held() const {
  return _csvChosen ? ZQPartnerManager::Instance().getCommonSoul(_csvChosen->iMatID) : 0;
}

void uipartnercompose::refreshPrice() {
  if (!IsShow()) return;
  _text_chosencount->SetPureText(std::to_string(nChosenCount));
  _text_moneyprice->SetPureText(redIf(price() > held(), std::to_string(price())));
  _text_mymoneyprice->SetPureText(std::to_string(held()));
}

void uipartnercompose::onSetCountCallback(int count) {
  if (!_csvChosen) return;
  nChosenCount = std::max(count, 0);
  refreshPrice();
}

void uipartnercompose::onbutton_add(const UIObject&) {
  onSetCountCallback(std::min(nChosenCount + 1, held()));
}

void uipartnercompose::onbutton_num(const UIObject&) {
  if (_csvChosen)
    uiinputnumber::Instance().show(
        kMostTyped, [this](int count) { onSetCountCallback(count); }, EUIInputNumberPos::MallShop);
}

void uipartnercompose::onbutton_buy(const UIObject&) {
  if (!_csvChosen || nChosenCount == 0) return;
  // refreshPrice merely colours a price that is too high, so it is refused here. At 10 souls
  // apiece and 25 held, a count of 3 costs 30 and isn't sent.
  if (price() > held()) return notify("ESysNotEnoughtItem");
  ZQPartnerManager::Instance().reqPartnerStoneComose(_csvChosen->iFormula, nChosenCount);
}

}  // namespace zq

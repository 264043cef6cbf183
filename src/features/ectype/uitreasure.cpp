/*
 * Shows one of three pictures by the kind of find, with the item's name, and asks UIManager to
 * close the banner every five seconds until it is hidden.
 */
#include "ectype/uitreasure.h"

#include "item/ZQCsvItem.h"
#include "ui/UIManager.h"

namespace zq {

void uitreasure::show(int kind, std::optional<int> itemId) {
  _eType = kind;
  _iItemId = itemId;
  showOrRedraw([this] { refresh(); });
}

void uitreasure::onShow() {
  constexpr double kStay = 5;
  refresh();
  // Again, if another find calls off the close.
  _delayTimer.repeat(kStay, [this] { UIManager::Instance().onDlgClose(*this); });
}

void uitreasure::refresh() {
  _image_book->SetActive(_eType == Book);
  _image_equip->SetActive(_eType == Equipment);
  _image_hero->SetActive(_eType == Hero);
  // Without an item id, or with one that has no row, the labels keep the text they had.
  if (const auto* item = _iItemId ? ZQCsvItemManager::Instance().getDataByItemID(*_iItemId) : nullptr)
    for (const UIObject& label : {_text_name_book, _text_name_equip, _text_name_hero})
      label->SetText(item->strName);
}

}  // namespace zq

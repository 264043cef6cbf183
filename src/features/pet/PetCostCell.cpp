/*
 * Draws an item with its needed count into a cell, and has the listener that show registers draw
 * it again on item changes.
 */
#include "pet/PetCostCell.h"

#include "ui/UIManager.h"

namespace zq {

void PetCostCell::show(const UIObject& cell, int item, int needed) {
  _cell = cell;
  _item = item;
  _needed = needed;
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
  draw();
}

void PetCostCell::draw() const {
  UIManager::Instance().quickSetItemByItemID(_cell, _item, {.needCount = _needed});
}

}  // namespace zq

// The cell of an item that something costs. It follows the bag for as long as it is in sight.
#pragma once

#include "core/ZQEventManager.h"
#include "host/Dialogs.h"

namespace zq {

class PetCostCell {
 public:
  void show(const UIObject& cell, int item, int needed);
  // The cell keeps what it shows and follows the bag no longer.
  void forget() { _onItemChange.remove(); }

 private:
  void draw() const;

  UIObject _cell;
  int _item = 0, _needed = 0;
  EventListener _onItemChange{[this](const ZQEvent&) {
    if (_cell->IsActiveInHierarchy()) draw();
  }};
};

}  // namespace zq

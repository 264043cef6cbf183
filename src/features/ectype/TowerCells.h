// What the tower's dialogs draw alike.
#pragma once

#include "host/Dialogs.h"
#include "ui/ItemCells.h"

namespace zq {

class ZQPartnerData;

// A partner with what is left of its HP in the tower; an empty cell without one.
void fillTowerPartner(const UIObject& cell, const ZQPartnerData* partner, bool clamped);

// From records with an id and a num.
template <class Drops>
void fillDropCells(const UIObject& list, const Drops& drops) {
  for (const auto& drop : drops) fillItemCell(list->TryAddListItem(), drop.id(), drop.num());
  list->EndTryAddListItem();
}

}  // namespace zq

/*
 * Shows the three experience items with their counts and sends the requests to feed them to the
 * hub's selected pet. A press stores its index in _selectIndex, from which refreshEffect later
 * picks the effects to play. Changes of the items redraw the cells through the listener added in
 * onInit.
 */
#include "pet/uiuseexpitem.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "item/ZQPackageMain.h"
#include "pet/PetConstant.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetmain.h"
#include "ui/ItemCells.h"
#include "ui/notify.h"

namespace zq {
namespace {

bool holds(int item) { return ZQPackageMain::Instance().getItemNumber(item) > 0; }

}  // namespace

void uiuseexpitem::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ItemChange, _onItemChange);
}

void uiuseexpitem::onShow() {
  _selectIndex = NoUse;
  refreshEffect();
  refresh();
}

void uiuseexpitem::refresh() {
  if (!IsShow()) return;
  int index = 0;
  for (const UIObject& cell : {_group_item1, _group_item2, _group_item3}) {
    const int item = PetConstant::ExpItemIDs[index++];
    fillItemCell(cell, item, ZQPackageMain::Instance().getItemNumber(item));
    cell->FindChild("button_source")->SetActive(!holds(item));
  }
}

void uiuseexpitem::refreshEffect() {
  if (!IsShow()) return;
  int index = 0;
  for (const UIObject& effect : {_group_effect1, _group_effect2, _group_effect3}) {
    // Hidden first, so that it plays again.
    effect->SetActive(false);
    // Items count from 1 here: index 2 lights the second effect, QuickUse lights all three, and
    // NoUse matches none.
    if (++index == _selectIndex || _selectIndex == QuickUse) effect->SetActive(true);
  }
}

void uiuseexpitem::use(int index) {
  _selectIndex = index;
  const ZQPetData* pet = uipetmain::Instance().getSelectedPet();
  // A pet can't be fed once its level has reached the player's own.
  if (pet && pet->clientPetData.level() >= ZQActorMain::Instance().getLevel())
    return notify("uiuseexpitem_maxlevel");
  const auto& items = PetConstant::ExpItemIDs;
  // Quick use needs at least one of the items in the bag, a single button its own. The index
  // counts from 1 and the array from 0, hence the - 1.
  if (index == QuickUse ? std::ranges::none_of(items, holds) : !holds(items[index - 1]))
    return notify("uiuseexpitem_lackitem");
  if (!pet) return;
  if (index == QuickUse)
    ZQPetManager::Instance().reqAutoUsePetExpItem(pet->clientPetData.dbid());
  else
    ZQPetManager::Instance().reqUsePetExpItem(pet->clientPetData.dbid(), items[index - 1]);
}

}  // namespace zq

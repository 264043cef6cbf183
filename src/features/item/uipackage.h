// The character sheet and the bag: the role with what it wears, beside three tabs. Every refresh does nothing
// while the screen is hidden.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "common/ZQInt64.h"
#include "core/ZQEventManager.h"
#include "item/uipackageauto.h"

namespace zq {

class uipackage final : public uipackageauto<uipackage> {
 public:
  void show();
  void refresh();
  void refreshBase();
  void refreshShowContent();
  void refreshItems();
  void refreshItemsByRecycle();
  void refreshAttr();
  void refreshCurrency();
  void refreshEquip();
  void refreshEquipRecastRP();
  // For the novice guide: where the grid shows an item, from 1.
  std::optional<int> findListLoopIndexByID(const UIObject& list, int itemId);

  void onShow() override { refresh(); }
  void onHide() override;

 private:
  // The controls of a worn part.
  struct Slot {
    UIObject button, icon, quality, frames, redPoint, strengthen, level, eternal;
  };

  void onInit() override;
  void bindSlots();
  void onEvent(const ZQEvent& event);
  void showName();

  void onLoopSetData(const UIObject& cell, int index);
  void showEmptyPlace(const UIObject& cell, int position);
  void onbutton_item(const UIObject& button);
  void onFilter(const UIObject& toggle, int digit);
  void ontoggle_normal(const UIObject& toggle) override { onFilter(toggle, 1); }
  void ontoggle_equip(const UIObject& toggle) override { onFilter(toggle, 2); }
  void ontoggle_all(const UIObject& toggle) override { onFilter(toggle, 3); }
  void ontoggle_package(const UIObject&) override { refreshShowContent(); }
  void ontoggle_attribute(const UIObject&) override { refreshShowContent(); }
  void ontoggle_token(const UIObject&) override { refreshShowContent(); }
  void onbutton_sort(const UIObject&) override;
  void onbutton_compose(const UIObject&) override;
  void onbutton_recovery(const UIObject&) override;
  void onbutton_changename(const UIObject&) override;
  void onbutton_serverlevel(const UIObject&) override;
  void onbutton_upload(const UIObject&) override;

  static void onbutton_tokenshop(int shop);
  void showWorn(int part);
  void onButtonEquip(int part);
  void onbutton_masterstrengthen(const UIObject&) override;
  void onbutton_mastergem(const UIObject&) override;
  void onbutton_masterstar(const UIObject&) override {}
  void onbutton_specialattr1(const UIObject&) override;
  void onbutton_specialattr2(const UIObject&) override;
  void onbutton_specialattr3(const UIObject&) override;
  void onbutton_specialattr4(const UIObject&) override;

  std::vector<UInt64> _showList;  // the stacks that pass the filter
  std::array<Slot, 10> _slots;    // by EquipPart, the weapon first
  EventListener _onEvent{this, &uipackage::onEvent};
};

}  // namespace zq

// Choosing what to decompose, with what it will yield. Nothing asks before the stacks are gone.
#pragma once

#include <optional>
#include <unordered_set>
#include <vector>

#include "common/ZQInt64.h"
#include "core/ZQEventManager.h"
#include "item/uiitemdecomposeauto.h"

namespace zq {

class uiitemdecompose final : public uiitemdecomposeauto<uiitemdecompose> {
 public:
  // The switch has changed: the rows that its rule matches follow it.
  void applyAutoRule();

  void onShow() override;
  void onDestroy() override { _onItemChange.remove(); }

 private:
  void onInit() override;
  void onbutton_decompose(const UIObject&) override;
  void onbutton_item(const UIObject& button) override;
  void ontoggle_auto(const UIObject& toggle) override;
  void onbutton_chosen(const UIObject& button);

  void refresh();
  void addRow(const UInt64& guid);
  bool isSelected(const UInt64& guid) const;
  bool checkDailyLimit(const UInt64& guid) const;
  void select(const UInt64& guid);
  void deselect(const UInt64& guid);
  void showMarker(const UIObject& button);
  void showYield();
  void showFocus();

  std::vector<UInt64> _listSelectItem;  // in the order selected
  std::optional<UInt64> _ulSelectOnlyID;
  // What the player has unticked: a change of the bag doesn't let the rule tick it again.
  std::unordered_set<UInt64> _spared;
  EventListener _onItemChange{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq

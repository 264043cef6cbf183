// The materials in the bag that a recipe makes something of, once or as often as material and money allow.
#pragma once

#include <unordered_set>

#include "core/LateTouch.h"
#include "core/ZQEventManager.h"
#include "item/uiitemcomposeauto.h"

namespace zq {

class uiitemcompose final : public uiitemcomposeauto<uiitemcompose> {
 public:
  // The item stands first, from now on.
  void show(int itemId);
  void refresh();

  void onShow() override;
  void onDestroy() override { _onItemChange.remove(); }

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_one(const UIObject&) override { compose(1); }
  void onbutton_all(const UIObject&) override { compose(_iProductCount); }
  void tryItem(int itemId);
  void select(int itemId);
  void compose(int times);

  int _iShowItemID = 0;
  int _iSelectItemID = 0;  // from 0 down, the first item listed becomes the selection
  int _iSelectRecipeID = -1, _iProductCount = -1;
  std::unordered_set<int> _dicAddItem;
  LateTouch _lateTouch;
  EventListener _onItemChange{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq

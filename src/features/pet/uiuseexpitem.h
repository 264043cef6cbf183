// Feeds experience items to the pet that the hub has selected.
#pragma once

#include "core/ZQEventManager.h"
#include "pet/uiuseexpitemauto.h"

namespace zq {

class uiuseexpitem final : public uiuseexpitemauto<uiuseexpitem> {
 public:
  void refresh();
  // Of the button pressed last, whichever request the answer is for.
  void refreshEffect();

  void onShow() override;
  void onDestroy() override { _onItemChange.remove(); }

 private:
  static constexpr int NoUse = -1, QuickUse = 0;  // the items count from 1

  void onInit() override;
  void onbutton_use1(const UIObject&) override { use(1); }
  void onbutton_use2(const UIObject&) override { use(2); }
  void onbutton_use3(const UIObject&) override { use(3); }
  void onbutton_quickuse(const UIObject&) override { use(QuickUse); }
  void onbutton_item1(const UIObject&) override {}
  void onbutton_item2(const UIObject&) override {}
  void onbutton_item3(const UIObject&) override {}
  void use(int index);

  int _selectIndex = NoUse;
  EventListener _onItemChange{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq

// The task scrolls that the player can use now.
#pragma once

#include "core/ZQEventManager.h"
#include "task/uitaskscrollbagauto.h"

namespace zq {

class uitaskscrollbag final : public uitaskscrollbagauto<uitaskscrollbag> {
 public:
  void refresh();
  void onShow() override;
  void onDestroy() override { _onItemChange.remove(); }

 private:
  void onInit() override;
  void onbutton_compose(const UIObject&) override;

  int _nSelectItemID = 0;  // used last, or listed first
  EventListener _onItemChange{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq

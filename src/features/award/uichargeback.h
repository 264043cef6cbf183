// What the player has paid in all, and what comes back for it.
#pragma once

#include "award/uichargebackauto.h"
#include "core/ZQEventManager.h"

namespace zq {

class uichargeback final : public uichargebackauto<uichargeback> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  void onDestroy() override { _onTotalRecharge.remove(); }

 private:
  void onInit() override;
  void onbutton_ok(const UIObject&) override;

  EventListener _onTotalRecharge{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq

// Asks whether to raise the weapon effect, and shows what that takes.
#pragma once

#include "core/ZQEventManager.h"
#include "fashion/uiweaponeffectlevelupauto.h"

namespace zq {

class uiweaponeffectlevelup final : public uiweaponeffectlevelupauto<uiweaponeffectlevelup> {
 public:
  void show(int honorID);
  void onShow() override;
  void onDestroy() override { _listener.remove(); }

 private:
  void onInit() override { ZQEventManager::Instance().addListener(_listener); }
  void onEvent(const ZQEvent& event);
  void onbutton_confirm(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }

  int _honorID = 0;
  EventListener _listener{[this](const ZQEvent& event) { onEvent(event); }};
};

}  // namespace zq

// The hub's page of the growth funds, which pay gold at levels. It shows one of the two.
#pragma once

#include "award/uineweventchargelevelauto.h"
#include "core/ZQEventManager.h"

namespace zq {

class uineweventchargelevel final : public uineweventchargelevelauto<uineweventchargelevel> {
 public:
  void refresh();
  void onShow() override { refresh(); }
  void onDestroy() override { _onMainLevelUp.remove(); }
  bool getIsLock() const override;
  bool getRedpoint(int = 0) const override;

 private:
  void onInit() override;
  void onbutton_buyrecharge(const UIObject&) override;

  int _nCurRechargeID = 0;
  EventListener _onMainLevelUp{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq

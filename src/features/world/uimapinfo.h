// The strip with the map's name and line, the clock, the connection's quality and the battery. It belongs to
// the HUD; a tap opens the map.
#pragma once

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "world/uimapinfoauto.h"

namespace zq {

class uimapinfo final : public uimapinfoauto<uimapinfo> {
 public:
  void onShow() override;
  void onDestroy() override;

 private:
  void onInit() override;
  void onbutton_mapinfo(const UIObject&) override;
  void refresh();
  void update();
  void showSignal();
  void updateBattery();

  EventListener _mapChangeFinish{[this](const ZQEvent&) { refresh(); }};
  Timer _updateTimer, _updateBatteryTimer;
};

}  // namespace zq

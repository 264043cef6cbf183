/*
 * Keeps the map strip up to date. The name and line change on opening and with the event
 * MapChangeFinish, the clock and signal every second, the battery every ten seconds. The timers
 * run from onInit to onDestroy, also while the strip is hidden, so each refreshing method checks
 * IsShow itself, and onShow calls them to catch up.
 */
#include "world/uimapinfo.h"

#include "core/Calendar.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "host/Platform.h"
#include "network/ZQDrovNetwork.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"
#include "world/uibigminimap.h"

namespace zq {
namespace {
constexpr double kUpdateInterval = 1, kBatteryInterval = 10;
constexpr int kBatterySteps = 5;
}  // namespace

void uimapinfo::onInit() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MapChangeFinish, _mapChangeFinish);
  _updateTimer.repeat(kUpdateInterval, [this] { update(); });
  _updateBatteryTimer.repeat(kBatteryInterval, [this] { updateBattery(); });
}

void uimapinfo::onDestroy() {
  _mapChangeFinish.remove();
  _updateTimer.stop();
  _updateBatteryTimer.stop();
}

void uimapinfo::onShow() {
  refresh();
  update();
  updateBattery();
}

void uimapinfo::onbutton_mapinfo(const UIObject&) { uibigminimap::Instance().SetShow(true); }

void uimapinfo::refresh() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  const ZQCsvWorldMap* map = scene.getWorldMap();
  if (map && IsShow())
    _text_map->SetPureText(gameText("uimapinfo_line", map->strMapName, scene.iLineID + std::int64_t{1}));
}

void uimapinfo::update() {
  if (!IsShow()) return;
  const Calendar::Date now = Calendar::toDate(serverTime());
  _text_time->SetPureText(formatText("%02d:%02d", now.hour, now.minute));
  showSignal();
}

void uimapinfo::showSignal() {
  const ZQConfig& config = ZQConfig::Instance();
  const std::int64_t ping = std::max<std::int64_t>(ZQDrovNetwork::Instance().getPing(), 1);
  int bars = 4;
  // Each limit reached costs a bar, and the loop relies on rising limits. With 100, 200 and 300, a
  // ping of 150 leaves three bars, in green, and one of 300 leaves a single red bar.
  for (const int limit : {config.nPingPhase1, config.nPingPhase2, config.nPingPhase3}) {
    if (ping < limit) break;
    --bars;
  }
  const bool good = bars >= 3;
  const UIObject dark[] = {_image_blackping1, _image_blackping2, _image_blackping3, _image_blackping4};
  const UIObject green[] = {_image_greenping1, _image_greenping2, _image_greenping3, _image_greenping4};
  // Red means one or two bars, so the last two places have no picture and are only switched off.
  const UIObject red[] = {_image_redping1, _image_redping2, {}, {}};
  for (int bar = 0; bar < 4; ++bar) {
    const bool lit = bar < bars;
    dark[bar]->SetActive(!lit);
    green[bar]->SetActive(lit && good);
    red[bar]->SetActive(lit && !good);
  }
}

// A level of 0.41 shows as 0.6. A level of 0.6 read as 0.60000002 also shows as 0.6, because the
// margin brings 3.0000001 back under 3.
void uimapinfo::updateBattery() {
  // The next step up; hosts count in floats, and a level on a step must stay there.
  if (IsShow())
    _slider_electric->SetSliderValue(std::ceil(CS_GetBatteryPercent() * kBatterySteps - 1e-6) /
                                     kBatterySteps);
}

}  // namespace zq

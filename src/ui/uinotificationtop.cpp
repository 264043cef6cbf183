/*
 * Shows queued notices in order of arrival, each for a configured time. The timer runs from
 * onInit() on, even while the strip is hidden, so update() checks for that first. An empty queue
 * hides the strip.
 */
#include "ui/uinotificationtop.h"

#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"

namespace zq {
namespace {
constexpr double UPDATE_INTERVAL = 0.1;
}

void uinotificationtop::onInit() {
  _updateTimer.repeat(UPDATE_INTERVAL, [this] { update(); });
}

void uinotificationtop::addText(const std::string& text) {
  _listShow.push_back({text, playTime()});
  SetShow(true);
}

void uinotificationtop::onShow() {
  // The first text appears at once, without waiting out time left from the last one.
  _passedTime = 0;
  update();
}

void uinotificationtop::update() {
  if (!IsShow()) return;
  if (_passedTime > 0) {
    _passedTime -= UPDATE_INTERVAL;
    return;
  }
  const ZQConfig& config = ZQConfig::Instance();
  const double now = playTime();
  // The oldest entry is in front, so the search can end at the first one that is still young
  // enough.
  while (!_listShow.empty() && now - _listShow.front().time >= config.fUINotificationTopKeepMaxTime)
    _listShow.pop_front();
  if (_listShow.empty()) return SetShow(false);
  _text->SetText(_listShow.front().text);
  _listShow.pop_front();
  _passedTime += config.fUINotificationTopShowTime;
}

}  // namespace zq

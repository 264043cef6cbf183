/*
 * Feeds queued texts into a fixed set of lines that are reused in turn. A repeating timer calls
 * update(), which lets a text in when the lowest place is free, moves the newest line up, pushes
 * older ones ahead of it and fades those that have rested. The array's order matters: update()
 * goes from the newest to the oldest and places each line by the one before it.
 */
#include "ui/uinotification.h"

#include "core/ZQConfig.h"
#include "ui/UIManager.h"

namespace zq {
namespace {
// Seconds, and units of the list. Every tick is one step of the same length, however long the frame took.
constexpr double UPDATE_INTERVAL = 0.02;
constexpr double NOTI_HEIGHT = 70;
constexpr double NOTI_MOVEDIST = 100;
constexpr double NOTI_MOVESPEED = 300;
constexpr int NOTI_MOVESPEEDUPCOUNT = 5;  // a longer queue speeds the lines up
constexpr double NOTI_MOVESPEEDUP = 15;
constexpr double NOTI_MOVESPEEDMAX = 500;
constexpr double NOTI_STAYTIME = 0.75;
// Change of alpha per tick: 0.02 / 0.2 is 0.1, a full fade in 0.2 seconds.
constexpr double FADEIN_SPEED = UPDATE_INTERVAL / 0.2;
constexpr double FADEOUT_SPEED = UPDATE_INTERVAL / 0.5;
}  // namespace

void uinotification::addText(const std::string& text, std::optional<int> itemId) {
  // Nobody reads a backlog this long.
  if (static_cast<int>(_listWillShowText.size()) >= ZQConfig::Instance().nUINotificationQueneSize)
    _listWillShowText.clear();
  // The new text survives the clearing above, as do the lines already on the screen.
  _listWillShowText.push_back({text, itemId});
}

void uinotification::onInit() {
  for (Line& line : _listNotiUI) {
    // The items are made once here; showLine() only refills them.
    line = {_uilist_notification->AddListItem()};
    line.item->SetActive(false);
  }
  _updateNotiTimer.repeat(UPDATE_INTERVAL, [this] { update(); });
}

void uinotification::showLine(const Entry& entry) {
  // The oldest line becomes the newest, even if it still shows.
  std::rotate(_listNotiUI.begin(), _listNotiUI.end() - 1, _listNotiUI.end());
  // Sends the older lines behind the new one, which would otherwise keep the depth it had as the
  // oldest.
  for (std::size_t i = _listNotiUI.size() - 1; i > 0; --i) _listNotiUI[i].item->BringToBack();
  Line& line = _listNotiUI.front();
  line.item->FindChild("text_notification")->SetPureText(entry.text);
  line.item->FindChild("group_item")->SetActive(entry.itemid.has_value());
  if (entry.itemid) UIManager::Instance().quickSetItemByItemID(line.item, *entry.itemid);
  line = {line.item, true, 0, 0, NOTI_STAYTIME};
  line.item->SetCanvasAlpha(0);
  line.item->SetPos(0, 0);
  line.item->SetActive(true);
}

void uinotification::update() {
  // _bFree is set at the end of update(), so the first text enters on the second tick at the
  // earliest.
  if (_bFree && !_listWillShowText.empty()) {
    showLine(_listWillShowText.front());
    _listWillShowText.pop_front();
    _bFree = false;
  }
  // With 9 texts waiting, the backlog is 4 and the speed 300 + 4 * 15 = 360, or 7.2 units a tick.
  // From 19 waiting on, the cap of 500 holds.
  const int backlog = std::max(0, static_cast<int>(_listWillShowText.size()) - NOTI_MOVESPEEDUPCOUNT);
  const double speed = std::min(NOTI_MOVESPEEDMAX, NOTI_MOVESPEED + backlog * NOTI_MOVESPEEDUP);
  double lowest = NOTI_HEIGHT, below = 0;
  for (Line& line : _listNotiUI) {
    if (!line.active) continue;
    // The newest line climbs to 100. An older one closer than 70 to the line below is lifted to
    // that distance, which also becomes its target, so its rest goes on while it is pushed.
    double y = line.y, target = NOTI_MOVEDIST;
    if (&line == &_listNotiUI.front())
      y = std::min(NOTI_MOVEDIST, y + speed * UPDATE_INTERVAL);
    else if (y < below + NOTI_HEIGHT)
      y = target = below + NOTI_HEIGHT;
    if (y != line.y) line.item->SetPos(0, line.y = y);
    lowest = std::min(lowest, y);
    below = y;

    // Read before the rest is reduced, so fading begins on the tick after it has run out.
    const bool fades = line.stay < 0;
    if (y >= target) line.stay -= UPDATE_INTERVAL;
    if (!fades && line.alpha == 1) continue;
    line.alpha = fades ? std::max(0.0, line.alpha - FADEOUT_SPEED) : std::min(1.0, line.alpha + FADEIN_SPEED);
    line.item->SetCanvasAlpha(line.alpha);
    line.active = line.alpha > 0;
    if (!line.active) line.item->SetActive(false);
  }
  // True when each active line has risen by 70, and also when none is active, since lowest starts
  // at that value.
  if (lowest >= NOTI_HEIGHT) _bFree = true;
}

}  // namespace zq

/*
 * Sends queued texts one at a time across the window. A timer calls update(), which takes the next
 * text when _bNextReady is set, or hides the banner if there is none. Otherwise it moves the
 * current one from Starting over Running to Done.
 */
#include "ui/uinotificationscroll2.h"

#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"

namespace zq {
namespace {
constexpr const char* kScroll = "uinotificationscroll2";
}

void uinotificationscroll2::onInit() { _maskWidth = _image_mask->GetWidth(); }

void uinotificationscroll2::addText(const std::string& text) {
  _listShow.push_back(text);
  SetShow(true);
}

void uinotificationscroll2::onShow() {
  _updateTimer.repeat(0.1, [this] { update(); });
  update();
}

void uinotificationscroll2::startNext() {
  _text_notification1->SetPureText(_listShow.front());
  _listShow.pop_front();
  // Centred on its position, the text begins just outside the window's right edge.
  _text_notification1->SetPos((_text_notification1->GetTextWidth() + _maskWidth) / 2,
                              _text_notification1->GetPosY());
  _anime_1->SetPos(0, 0);
  _anime_1->StopAnimation(kScroll, true);
  _fStartTime = playTime();
  _state = State::Starting;
  _bNextReady = false;
}

void uinotificationscroll2::update() {
  if (_bNextReady) return _listShow.empty() ? SetShow(false) : startNext();
  const ZQConfig& config = ZQConfig::Instance();
  const double now = playTime();
  // startNext() just puts the text in place; it begins to move with the following update().
  if (_state == State::Starting) {
    _anime_1->PlayAnimation(kScroll, 0);
    _state = State::Running;
  } else if (_state == State::Running) {
    // The text must cross the window and its own width: 200 wide in a window of 300, it starts at
    // 250 and is out at -250, after 500.
    const double way = _text_notification1->GetTextWidth() + _maskWidth;
    if (std::abs(_anime_1->GetPosX()) >= way || !_anime_1->IsPlayingAnimation(kScroll)) {
      _anime_1->StopAnimation(kScroll, false);
      // From here the clock counts from the end of the run, both for the closing delay and for the
      // pause before a waiting text.
      _fStartTime = now;
      _state = State::Done;
    }
  } else if (now - _fStartTime > config.nUINotificationScroll2DelayCloseTime) {
    _bNextReady = true;
  }
  // A waiting line doesn't let the running one finish.
  const bool many = static_cast<int>(_listShow.size()) > config.nUINotificationScroll2LineMax;
  // A longer queue gets its own interval: with a limit of 3, 4 waiting texts select SpaceTimeMore
  // and 3 select SpaceTimeLittle.
  const double space =
      many ? config.nUINotificationScroll2SpaceTimeMore : config.nUINotificationScroll2SpaceTimeLittle;
  if (!_listShow.empty() && now - _fStartTime > space) _bNextReady = true;
}

}  // namespace zq

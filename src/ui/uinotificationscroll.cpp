/*
 * Runs queued texts through two slots, so that one line can slide out while the next slides in. A
 * timer drives update(), which moves the current line from SlidingIn, over Scrolling if it is too
 * wide, to Holding. Then the line leaves, the slots are swapped and _bNextReady lets startNext()
 * fill the other slot. When the queue is empty, the banner hides itself.
 */
#include "ui/uinotificationscroll.h"

#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"

namespace zq {
namespace {
constexpr double MIN_SHOWTIME = 3;
constexpr double MAX_SHOWTIME = 20;
constexpr const char* kSlideIn = "uinotificationscrollin";
constexpr const char* kScroll = "uinotificationscroll";
constexpr const char* kSlideOut = "uinotificationscrollout";
}  // namespace

void uinotificationscroll::onInit() {
  _maskWidth = _image_mask->GetWidth();
  _curItem = {_group_point_1, _anime_1, _text_notification1};
  _nextItem = {_group_point_2, _anime_2, _text_notification2};
  _curItem.root->SetActive(false);
  _nextItem.root->SetActive(false);
}

void uinotificationscroll::addText(const std::string& text) {
  if (isNullorEmpty(text)) {
    if (ZQConfig::Instance().bIsDebug) print("uinotificationscroll.addText null or empty " + stackText());
    return;
  }
  _listShow.push_back(text);
  SetShow(true);
}

void uinotificationscroll::onShow() {
  _updateTimer.repeat(0.1, [this] { update(); });
  update();
}

void uinotificationscroll::setState(State state) {
  _state = state;
  // Restarts the clock, so the time limits in update() count from the start of each state.
  _fStartTime = playTime();
}

void uinotificationscroll::startNext() {
  const Slot& line = _curItem;
  line.root->SetActive(true);
  line.text->SetPureText(_listShow.front());
  _listShow.pop_front();
  // Texts are centred on their position: a long one begins at the window's left edge.
  line.text->SetPos(std::max(0.0, (line.text->GetTextWidth() - _maskWidth) / 2), line.text->GetPosY());
  // The slot may still carry the slide-out and the scrolled position of its last line. Both are
  // undone before the new slide begins.
  line.root->StopAnimation(kSlideOut, true);
  line.holder->StopAnimation(kScroll, true);
  line.holder->SetPos(0, 0);
  line.root->PlayAnimation(kSlideIn, 0);
  setState(State::SlidingIn);
  _bNextReady = false;
}

void uinotificationscroll::update() {
  if (_bNextReady) {
    // The leaving line is in _nextItem since the swap. With nothing waiting, the banner stays
    // until that line is out.
    if (!_listShow.empty())
      startNext();
    else if (!_nextItem.root->IsPlayingAnimation(kSlideOut))
      SetShow(false);
    return;
  }
  const Slot& line = _curItem;
  // The way to scroll: a text of 500 in a window of 300 gives 200, and one that fits gives 0 and
  // goes straight to Holding.
  const double overflow = std::max(0.0, line.text->GetTextWidth() - _maskWidth);
  const double passed = playTime() - _fStartTime;
  switch (_state) {
    case State::SlidingIn:
      if (line.root->IsPlayingAnimation(kSlideIn)) return;
      if (overflow > 0) line.holder->PlayAnimation(kScroll, 0);
      return setState(overflow > 0 ? State::Scrolling : State::Holding);
    case State::Scrolling:
      // Scrolling ends when the way is covered, the animation is over or 20 seconds have passed,
      // so a very long text can't block the queue.
      if (std::abs(line.holder->GetPosX()) < overflow && line.holder->IsPlayingAnimation(kScroll) &&
          passed <= MAX_SHOWTIME)
        return;
      line.holder->StopAnimation(kScroll, false);
      return setState(State::Holding);
    case State::Holding:
      if (passed <= MIN_SHOWTIME) return;
      line.root->PlayAnimation(kSlideOut, 0);
      std::swap(_curItem, _nextItem);
      _bNextReady = true;
  }
}

}  // namespace zq

#include "ui/Countdown.h"

#include "core/ZQGameClient.h"
#include "ui/uibase.h"

namespace zq {

Countdown::Countdown(uibase& dialog) : _dialog(dialog) { _dialog._countdowns.push_back(this); }
Countdown::~Countdown() { std::erase(_dialog._countdowns, this); }

void Countdown::start(double seconds, std::function<void(double)> draw, std::function<void()> end,
                      double interval) {
  stop();
  seconds = std::max(0.0, seconds);
  _running = true;
  _endTime = playTime() + seconds;
  _drawTimer.repeat(interval, [this, draw] { _dialog.IsShow() ? draw(left()) : stop(); });
  _endTimer.once(seconds, [this, draw, end = std::move(end)] {
    stop();
    if (!_dialog.IsShow()) return;
    const int run = _run;
    draw(0);
    if (end && run == _run) end();
  });
  draw(seconds);
}

void Countdown::stop() {
  _running = false;
  ++_run;
  _drawTimer.stop();
  _endTimer.stop();
}

double Countdown::left() const { return _running ? std::max(0.0, _endTime - playTime()) : 0; }

}  // namespace zq

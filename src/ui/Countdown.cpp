/*
 * Runs a time on two timers, one that draws at intervals and one that ends it, both set by run()
 * from the seconds left. Covering the dialog stores the rest in _waiting and stops both;
 * uncovering passes that rest to run() again. Each stop() raises _run, by which a callback's
 * restart is noticed.
 */
#include "ui/Countdown.h"

#include "core/ZQGameClient.h"
#include "ui/uibase.h"

namespace zq {

Countdown::Countdown(uibase& dialog, Keeper keeper) : _dialog(dialog), _keeper(keeper) {
  _dialog._countdowns.push_back(this);
}
Countdown::~Countdown() { std::erase(_dialog._countdowns, this); }

bool Countdown::answersIn(const uibase& dialog) {
  return std::ranges::count(dialog._countdowns, Keeper::Player, &Countdown::_keeper) > 0;
}

void Countdown::start(double seconds, std::function<void(double)> draw, std::function<void()> end,
                      double interval) {
  stop();
  _running = true;
  const auto steps = _steps = std::make_shared<Steps>(Steps{std::move(draw), std::move(end), interval});
  seconds = std::max(0.0, seconds);
  run(seconds);
  // Started under a cover, the time has to stand still from the outset.
  wait(_dialog.IsFakeHidden());
  // Comes last, as draw may itself start or stop this countdown.
  steps->draw(seconds);
}

void Countdown::run(double seconds) {
  _endTime = playTime() + seconds;
  _drawTimer.repeat(_steps->interval,
                    [this, steps = _steps] { _dialog.IsShow() ? steps->draw(left()) : stop(); });
  _endTimer.once(seconds, [this, steps = _steps] {
    stop();
    if (!_dialog.IsShow()) return;
    // If draw(0) starts or stops the countdown, _run differs and the old end is skipped.
    const int run = _run;
    steps->draw(0);
    if (steps->end && run == _run) steps->end();
  });
}

void Countdown::stop() {
  _running = false;
  ++_run;
  _waiting.reset();
  _drawTimer.stop();
  _endTimer.stop();
}

void Countdown::wait(bool covered) {
  const bool waits = _keeper == Keeper::Player || (_keeper == Keeper::Client && _dialog.IsNeeded());
  if (!_running || !waits || covered == _waiting.has_value()) return;
  if (!covered) return run(*std::exchange(_waiting, std::nullopt));
  _waiting = left();
  _drawTimer.stop();
  _endTimer.stop();
}

double Countdown::left() const {
  if (!_running) return 0;
  return _waiting ? *_waiting : std::max(0.0, _endTime - playTime());
}

}  // namespace zq

// A time that runs out while a dialog shows. It is a member of the dialog, and stops when that hides. One
// that the player needs isn't taken from him unseen: while it is covered, its time stands still, unless the
// server keeps it.
#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "common/Timer.h"

namespace zq {

class uibase;

class Countdown {
 public:
  // `Player`: at the end it answers for him, so it always waits until he sees it.
  enum class Keeper { Client, Server, Player };
  explicit Countdown(uibase& dialog, Keeper keeper = Keeper::Client);
  ~Countdown();
  // Whether the dialog has one that answers for the player.
  static bool answersIn(const uibase& dialog);

  // `draw` gets the seconds left: at once, after every `interval`, and 0 at the end, where `end` follows.
  // Either may start the countdown anew or hide the dialog. A tick comes a little late: whole seconds are
  // shown rounded up.
  void start(double seconds, std::function<void(double left)> draw, std::function<void()> end = nullptr,
             double interval = 1);
  void stop();
  bool isRunning() const { return _running; }
  double left() const;
  void wait(bool covered);

 private:
  struct Steps {
    std::function<void(double left)> draw;
    std::function<void()> end;
    double interval;
  };
  void run(double seconds);

  uibase& _dialog;
  const Keeper _keeper;
  bool _running = false;
  int _run = 0;
  std::shared_ptr<const Steps> _steps;  // shared, since either may replace them
  double _endTime = 0;
  std::optional<double> _waiting;  // with so much left
  Timer _drawTimer, _endTimer;
};

}  // namespace zq

/*
 * Keeps a count and reports it through one callback, which change() calls only if the number
 * differs; reset() and setMax() write the fields silently.
 */
#include "ui/CountStepper.h"

#include "ui/uiinputnumber.h"

namespace zq {

void CountStepper::reset(int max, int count) {
  ++_choice;
  _max = std::max(max, 0);
  _count = std::clamp(count, 0, _max);
}

void CountStepper::setMax(int max) {
  if (_max == 0 && max > 0 && _count == 0) _count = 1;
  _max = std::max(max, 0);
}

// A count left above a lowered maximum drops to it: 8 of 5 becomes 5.
void CountStepper::add() { change(_count < _max ? _count + 1 : _max); }

void CountStepper::sub() {
  if (_count > 1)
    change(_count - 1);
  else if (_max > 0)
    change(1);
}

void CountStepper::input(std::optional<int> pos) {
  uiinputnumber::Instance().show(
      _max,
      [this, choice = _choice](int count) {
        if (choice == _choice) change(count);
      },
      pos);
}

void CountStepper::change(int count) {
  if (std::exchange(_count, count) != count) _onChange();
}

}  // namespace zq

// A count that the player sets with a plus, a minus and the number pad. It is a member of its dialog, which
// draws it.
#pragma once

#include <functional>
#include <optional>

namespace zq {

class CountStepper {
 public:
  explicit CountStepper(std::function<void()> onChange) : _onChange(std::move(onChange)) {}
  CountStepper(const CountStepper&) = delete;
  CountStepper& operator=(const CountStepper&) = delete;

  // The pad can make it 0; the buttons stay between 1 and the maximum, unless that is 0.
  int count() const { return _count; }
  // For another choice; nobody is told, and a pad that is still open no longer counts.
  void reset(int max, int count = 1);
  // The count stays until it is next changed, even if it lies above. But where there was nothing to count, it
  // starts at 1 again.
  void setMax(int max);
  void add();
  void sub();
  // `pos` is of EUIInputNumberPos.
  void input(std::optional<int> pos = std::nullopt);

 private:
  void change(int count);

  std::function<void()> _onChange;
  int _count = 1, _max = 1;
  int _choice = 0;
};

}  // namespace zq

// The seven online awards with their countdowns, in the hub and in the award center.
#pragma once

#include <array>

#include "host/Dialogs.h"

namespace zq {

class uibase;

class OnlineAwardView {
 public:
  void bind(uibase& dialog);
  void refresh();
  // Each second.
  void onUpdate();

 private:
  struct Slot {
    UIObject cell, received, canReceive, timeBackground, time;
  };
  std::array<Slot, 7> _slots;
  UIObject _text_onlinetime;
};

}  // namespace zq

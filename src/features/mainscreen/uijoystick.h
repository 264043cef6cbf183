// The stick under the player's thumb. The host moves the knob and the role, and calls these.
#pragma once

#include "mainscreen/uijoystickauto.h"

namespace zq {

class uijoystick final : public uijoystickauto<uijoystick> {
 public:
  void onPointerUp();
  void onDrag() {}
  // The host shows the knob only under a finger.
  bool isDrag() { return IsShow() && _image_joystick->IsActive(); }
};

}  // namespace zq

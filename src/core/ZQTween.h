// Moves controls smoothly from one place to another.
#pragma once

#include <unordered_map>

#include "common/Singleton.h"
#include "host/Dialogs.h"

namespace zq {

struct ZQTweenConst {
  enum Value : int { TYPE_LINEAR = 1, TYPE_EASEIN = 2, TYPE_EASEOUT = 3 };
};

class ZQTween final : public Singleton<ZQTween> {
 public:
  // The id of the running tween. The control is first moved by the next update.
  int startTweenEase(const UIObject& control, double startX, double startY, double endX, double endY,
                     double duration, int ease);
  // The control stays where the last update put it.
  void removeZQTween(int id) { _tweens.erase(id); }
  void update(double delta);

  static double linear(double t) { return t; }
  static double easeIn(double t);
  static double easeOut(double t);
  // Linear for a kind that isn't known.
  static double (*getCalcFunc(int ease))(double);

 private:
  struct Tween {
    UIObject control;
    double startX, startY, endX, endY, duration;
    double (*curve)(double);
    double passed = 0;
  };
  std::unordered_map<int, Tween> _tweens;
  int _lastId = 0;
};

}  // namespace zq

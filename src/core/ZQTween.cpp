/*
 * Runs position tweens by id. startTweenEase stores the path and its curve, and each update adds
 * the elapsed time, places every control and drops the tweens that are done.
 */
#include "core/ZQTween.h"

#include <numbers>

namespace zq {

int ZQTween::startTweenEase(const UIObject& control, double startX, double startY, double endX, double endY,
                            double duration, int ease) {
  _tweens.emplace(++_lastId, Tween{control, startX, startY, endX, endY, duration, getCalcFunc(ease)});
  return _lastId;
}

void ZQTween::update(double delta) {
  for (auto at = _tweens.begin(); at != _tweens.end();) {
    Tween& tween = at->second;
    tween.passed += delta;
    const bool finished = tween.passed > tween.duration;
    // A finished tween uses exactly 1, so the control lands on its end however far the time
    // overshot. A zero duration with no time passed gives 0 instead of dividing 0 by 0.
    const double part = finished ? 1 : tween.duration > 0 ? tween.curve(tween.passed / tween.duration) : 0;
    tween.control->SetPos((tween.endX - tween.startX) * part + tween.startX,
                          (tween.endY - tween.startY) * part + tween.startY);
    at = finished ? _tweens.erase(at) : std::next(at);
  }
}

// Starts slowly: half the time covers about 0.29 of the way, while easeOut has covered about 0.71.
double ZQTween::easeIn(double t) { return 1 - std::cos(t * std::numbers::pi / 2); }
double ZQTween::easeOut(double t) { return std::sin(t * std::numbers::pi / 2); }

double (*ZQTween::getCalcFunc(int ease))(double) {
  switch (ease) {
    case ZQTweenConst::TYPE_EASEIN:
      return easeIn;
    case ZQTweenConst::TYPE_EASEOUT:
      return easeOut;
    default:
      return linear;
  }
}

}  // namespace zq

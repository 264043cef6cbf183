/*
 * Plays one of two particle effects and hides the dialog three seconds after it appears. show
 * records the type, and refresh switches to that type's group and replays it. The start time of
 * the latest level effect outlives single redraws and is cleared on hiding; refresh uses it to
 * turn away a task effect that would interrupt.
 */
#include "ui/uiscreeneffect.h"

#include "core/ZQGameClient.h"

namespace zq {
namespace {
constexpr double kShowSeconds = 3;
// A finished task doesn't cut a new level's effect short.
constexpr double kLevelupSeconds = 5;
}  // namespace

void uiscreeneffect::onInit() {
  _group_levelup->SetActive(false);
  _group_taskdone->SetActive(false);
}

void uiscreeneffect::show(int effectType) {
  _effectType = effectType;
  showOrRedraw([this] { refresh(); });
}

void uiscreeneffect::onShow() {
  _hideTimer.once(kShowSeconds, [this] { SetShow(false); });
  refresh();
}

void uiscreeneffect::onHide() {
  _hideTimer.stop();
  // Without this, a level effect from an earlier showing could still block a task effect in the
  // next one.
  _levelupStartTime.reset();
}

void uiscreeneffect::refresh() {
  const double now = playTime();
  const bool levelup = _effectType == EFFECT_LEVELUP;
  if (!levelup && _effectType != EFFECT_TASKDONE) return;
  // A task effect asked for 2 seconds into a level effect returns here, as 2 < 5, before either
  // group is touched. A level effect skips this test and restarts.
  if (!levelup && _levelupStartTime && now - *_levelupStartTime < kLevelupSeconds) return;
  _group_levelup->SetActive(levelup);
  _group_taskdone->SetActive(!levelup);
  (levelup ? _group_levelup : _group_taskdone)->ReplayParticle();
  if (levelup) _levelupStartTime = now;
}

}  // namespace zq

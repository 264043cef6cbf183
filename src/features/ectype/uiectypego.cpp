/*
 * A fast timer works out the screen direction to the target and redraws the arrow only when it has
 * changed. No direction, for want of a target or because it is near, hides the arrow.
 */
#include "ectype/uiectypego.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "host/Camera.h"

namespace zq {

void uiectypego::onShow() {
  constexpr double kEveryFrame = 0.01;
  _updateTimer.repeat(kEveryFrame, [this] { onUpdate(); });
  _direction = direction();
  draw();
}

void uiectypego::onUpdate() {
  const std::optional<ZQVector2> now = direction();
  if (std::exchange(_direction, now) != now) draw();
}

std::optional<ZQVector2> uiectypego::direction() const {
  if (!_target ||
      (*_target - ZQActorMain::Instance().getPos()).length() < ZQConfig::Instance().nEctypegoHideDist)
    return std::nullopt;
  const ViewPos view = CS_GetViewPosByWorldPos(_target->fX, _target->fY);
  return (view.point - view.centre).normalized();
}

void uiectypego::draw() {
  _group_image->SetActive(_direction.has_value());
  if (!_direction) return;
  // The angle is measured from straight up, and the sign of x picks the side: a direction of (1,
  // 0) gives 90 degrees and a rotation of -90. The clamp keeps rounding just past 1 from making
  // acos return NaN.
  const double fromUp = std::acos(std::clamp(_direction->fY, -1.0, 1.0)) * 180 / ZQConstants::Pi;
  _group_arrow->SetRotation(0, 0, _direction->fX > 0 ? -fromUp : fromUp);
  const ZQVector2 pos = *_direction * ZQConfig::Instance().nEctypegoUIDist;
  _group_image->SetPos(pos.fX, pos.fY);
}

}  // namespace zq

#include "ectype/uitowerfailed.h"

#include <cmath>

#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQTower.h"

namespace zq {

void uitowerfailed::onShow() {
  constexpr double kStay = 9;
  _text_title->SetText(gameText("uitowerfailed_title", ZQTower::Instance().nCurFloor + 1));
  _countdown.start(
      kStay, [this](double left) { _text_home->SetText(gameText("uitowerfailed_home", std::ceil(left))); },
      [this] { leaveAndHide(); });
}

void uitowerfailed::doLeave() { ZQActorEctype::Instance().reqLeaveEctype(); }

void uitowerfailed::leaveAndHide() {
  if (ZQActorEctype::Instance().reqLeaveEctype()) SetShow(false);
}

}  // namespace zq

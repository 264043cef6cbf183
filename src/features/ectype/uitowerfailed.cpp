#include "ectype/uitowerfailed.h"

#include <cmath>

#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQTower.h"
#include "network/ZQDrovNetwork.h"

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
  // Nothing else leads out.
  if (!ZQDrovNetwork::Instance().isConnected()) return;
  doLeave();
  SetShow(false);
}

}  // namespace zq

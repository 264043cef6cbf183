#include "ectype/uitowerfailed.h"

#include <cmath>

#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQTower.h"
#include "world/ZQSceneManager.h"

namespace zq {

void uitowerfailed::onShow() {
  constexpr double kStay = 9;
  _text_title->SetText(gameText("uitowerfailed_title", ZQTower::Instance().nCurFloor + 1));
  _countdown.start(
      kStay, [this](double left) { _text_home->SetText(gameText("uitowerfailed_home", std::ceil(left))); },
      [this] { doLeave(); });
}

void uitowerfailed::doLeave() {
  // The change of map closes it. None follows for who hears of the end elsewhere.
  if (ZQActorEctype::Instance().reqLeaveEctype() && !ZQSceneManager::Instance().csvEctypeBaseInfo)
    SetShow(false);
}

}  // namespace zq

/*
 * Shows the drops of the finished floor and asks for the next one when the countdown ends or the
 * player presses next. The next, home and partner buttons stop the countdown before they act, so
 * it can't send its own request afterwards. The detail button leaves it running.
 */
#include "ectype/uitowerpassed.h"

#include <cmath>

#include "core/ZQGameString.h"
#include "ectype/TowerCells.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/uiectypestatistics.h"
#include "ectype/uitowerpartner.h"

namespace zq {

void uitowerpassed::onShow() {
  constexpr double kStay = 5;
  refresh();
  // The time left is rounded up, so 4.2 seconds read as 5.
  _countdown.start(
      kStay, [this](double left) { _text_next->SetText(gameText("uitowerpassed_next", std::ceil(left))); },
      [] { ZQTower::Instance().reqChallengeNextFloor(); });
}

void uitowerpassed::refresh() {
  if (!IsShow()) return;
  fillDropCells(_uilist_rewards, ZQActorEctype::Instance().msgEctypeEnd.dropitem());
  _text_title->SetText(gameText("uitowerpassed_title", ZQTower::Instance().nCurFloor));
}

void uitowerpassed::onbutton_next(const UIObject&) {
  stopUpdate();
  ZQTower::Instance().reqChallengeNextFloor();
}

void uitowerpassed::onbutton_home(const UIObject&) {
  stopUpdate();
  ZQActorEctype::Instance().reqLeaveEctype();
}

// Nothing here starts the countdown again, so after a look at the team the player goes on by
// button.
void uitowerpassed::onbutton_partner(const UIObject&) {
  stopUpdate();
  uitowerpartner::Instance().show();
}

void uitowerpassed::onbutton_detail(const UIObject&) { uiectypestatistics::Instance().SetShow(true); }

}  // namespace zq

/*
 * Counts ten seconds down on the home label and then calls doLeave, which quits a client-run
 * dungeon through its manager and any other through a request to leave. While the connection is
 * not heard, the countdown starts over and tries again.
 */
#include "ectype/uiectypefailed.h"

#include <cmath>

#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"
#include "network/ZQDrovNetwork.h"

namespace zq {

bool uiectypefailed::IsCover() const { return ZQEctypeManager::Instance().isSingle(); }

void uiectypefailed::onShow() {
  constexpr double kStay = 10;
  _countdown.start(
      kStay,
      [this](double left) { _text_home->SetText(gameText("uiectypefailed_countdown", std::ceil(left))); },
      [this] {
        doLeave();
        // Unheard, he would stay.
        if (!ZQDrovNetwork::Instance().isHeard()) onShow();
      });
}

void uiectypefailed::doLeave() {
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  if (dungeon.isSingle()) return dungeon.reqQuit();
  ZQActorEctype::Instance().reqLeaveEctype();
}

}  // namespace zq

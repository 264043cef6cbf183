#include "arena/ZQPvpShow.h"

#include "arena/uipvpshow.h"
#include "core/ZQConstants.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"
#include "world/ZQSceneManager.h"
#include "world/uiloading.h"

namespace zq {

void ZQPvpShow::reset() {
  enemyPlayerInfo = noRecord;
  bShowPvp = false;
}

void ZQPvpShow::onMapChangeStart() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  if (scene.getMapID() == ZQConstants::SpecialFbMapID)
    return ZQEventManager::Instance().addEventListener(ZQEventConstants::UILoadingFinish, _onLoaded);
  _onLoaded.remove();
  // Not at every change: the notice may come before the player is on the way there.
  if (scene.getOldMapID() == ZQConstants::SpecialFbMapID) reset();
}

// Who comes back after a lost connection may see no loading screen, whose end would tell the server.
void ZQPvpShow::onMapChangeFinish() {
  if (ZQSceneManager::Instance().getMapID() == ZQConstants::SpecialFbMapID && !uiloading::Instance().IsShow())
    reqStartPvpShow();
}

void ZQPvpShow::onEvent(const ZQEvent&) {
  reqStartPvpShow();
  if (bShowPvp) uipvpshow::Instance().show();
}

void ZQPvpShow::onPvpTargetNtfG2C(const PvpTargetNtfG2C& msg) {
  enemyPlayerInfo = msg.has_data() ? msg.data() : noRecord;
  bShowPvp = true;
}

void ZQPvpShow::reqStartPvpShow() { send(MapLoadDoneNtfC2G()); }

}  // namespace zq

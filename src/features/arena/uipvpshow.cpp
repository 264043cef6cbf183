/*
 * Puts the player and the enemy side by side in their idle pose and closes the window after the
 * configured delay. Showing it clears the request flag in ZQPvpShow.
 */
#include "arena/uipvpshow.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQPvpShow.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "ui/ModelPreview.h"
#include "ui/UIManager.h"

namespace zq {

void uipvpshow::onShow() {
  ZQPvpShow::Instance().bShowPvp = false;
  _refresh();
}

void uipvpshow::_refresh() {
  const ZQActorMain& me = ZQActorMain::Instance();
  _text_name1->SetPureText(defuse(me.getName()));
  me.flushAvatarUIActor(_uiactor_p1);
  playAction(_uiactor_p1, "idle_pk");
  // Without a stored enemy snapshot the name and the avatar on the right are left untouched, yet
  // the closing timer below still starts.
  if (const SnapShotPlayerData& enemy = ZQPvpShow::Instance().enemyPlayerInfo) {
    _text_name2->SetPureText(defuse(enemy.fighterdata().characterdata().name()));
    ZQActorPlayer::flushAvatarDataUIActor(_uiactor_p2, enemy.profession(), enemy.sex(), enemy.avatar());
  }
  playAction(_uiactor_p2, "idle_pk");
  _delayTimer.once(ZQConfig::Instance().nPvpShowDelayTime, [this] { _closeui(); });
}

void uipvpshow::_closeui() { UIManager::Instance().onDlgClose(*this); }

}  // namespace zq

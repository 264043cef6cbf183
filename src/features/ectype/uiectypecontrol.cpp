/*
 * Offers one of two quit buttons, depending on the scene's peace mode; both ask first, and a yes
 * leaves the dungeon.
 */
#include "ectype/uiectypecontrol.h"

#include "core/ZQGameString.h"
#include "ectype/uiectypefailed.h"
#include "team/ZQTeamFollow.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "world/ZQSceneManager.h"

namespace zq {

void uiectypecontrol::onShow() {
  const bool peace = ZQSceneManager::Instance().isPeaceMode();
  _button_ectypecontrol1->SetActive(false);
  _button_ectypecontrol4->SetActive(!peace);
  _button_ectypecontrol5->SetActive(peace);
}

void uiectypecontrol::askToQuit() {
  const int map = ZQSceneManager::Instance().getMapID();
  // The map is copied when the question is put, so that the answer can be compared with the map of
  // that later moment.
  uimessagebox::Instance().show(gameText("ectype_quit"),
                                [map](int result) { onMessageBoxQuit(result, map); });
}

// The box outlasts a change of map, and its answer isn't meant for the next dungeon.
void uiectypecontrol::onMessageBoxQuit(int result, int map) {
  if (result != UIConstants::Answer_OK || map != ZQSceneManager::Instance().getMapID()) return;
  uiectypefailed::Instance().doLeave();
  // Following the team ends with the exit too, if it is at work.
  if (ZQTeamFollow::Instance().isWork()) ZQTeamFollow::Instance().stop();
}

}  // namespace zq

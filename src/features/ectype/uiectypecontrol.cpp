#include "ectype/uiectypecontrol.h"

#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "world/ZQSceneManager.h"

void uiectypecontrol::onShow() {
  const bool peace = ZQSceneManager::Instance().isPeaceMode();
  _button_ectypecontrol1->SetActive(false);
  _button_ectypecontrol4->SetActive(!peace);
  _button_ectypecontrol5->SetActive(peace);
}

void uiectypecontrol::askToQuit() {
  uimessagebox::Instance().show(gameText("ectype_quit"), onMessageBoxQuit);
}

void uiectypecontrol::onMessageBoxQuit(int result) {
  if (result != UIConstants::MB_OK) return;
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  dungeon.isSingle() ? dungeon.reqQuit() : ZQActorEctype::Instance().reqLeaveEctype();
}

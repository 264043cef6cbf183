// The player in the sample game's town, offline.
#pragma once

#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "login/uilogin.h"
#include "support/ClientTest.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {

// A test begins with the town loaded and three more seconds gone by, so that what follows the load
// has settled. The waits in the constructor aren't checked; a start that failed shows in the
// test's own expectations.
class WorldTest : public ClientTest {
 protected:
  WorldTest() {
    startUp();
    ZQConfig::Instance().bIsOffline = true;
    uilogin::Instance().SetShow(true);
    HeadlessUI::Instance().tap("uilogin", "button_loginwindows");
    client->waitUntil(20, [this] { return scene.getMapID() == 1 && scene.bLoadFinished; });
    client->wait(3);
  }
  bool tap(const std::string& dialog, const std::string& control, int row = -1) {
    return HeadlessUI::Instance().tap(dialog, control, row);
  }
  // Dialog and control must both exist, since the pointers are followed unchecked.
  static HeadlessControl& control(const std::string& dialog, const std::string& name) {
    return *HeadlessUI::Instance().dialog(dialog)->child(name);
  }
  int state() const { return UIManager::Instance().getUIState(); }

  ZQActorMain& main = ZQActorMain::Instance();
  ZQSceneManager& scene = ZQSceneManager::Instance();
  // Refers to the live set, so later changes show here without asking again.
  const std::set<int>& disabledCanvases = HeadlessUI::Instance().disabledCanvases;
};

}  // namespace zq

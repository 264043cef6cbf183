/*
 * Shows the skip button only in a dungeon whose row allows it; a press skips the cut scene.
 */
#include "world/uicutscene2.h"

#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQEctypeManager.h"
#include "host/CutScenes.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
bool canSkip() {
  const ZQCsvEctypeBaseInfo* dungeon = ZQSceneManager::Instance().csvEctypeBaseInfo;
  return dungeon && dungeon->bCutscene2skipbutton;
}
}  // namespace

void uicutscene2::onShow() { _button_white->SetActive(canSkip()); }

void uicutscene2::onbutton_white(const UIObject&) {
  CS_SkipCutScene();
  // Elsewhere a press skips the cut scene and finishes nothing.
  if (canSkip()) ZQEctypeManager::Instance().finishWithoutUI();
}

}  // namespace zq

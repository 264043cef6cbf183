/*
 * Hides the skip button on opening, shows it after three seconds where skipping is allowed, and
 * passes a press to ZQCameraManager.
 */
#include "world/uicutscene.h"

#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "task/ZQTask.h"
#include "world/ZQCameraManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kSkipSeconds = 3;
}

void uicutscene::onShow() {
  _button_white->SetActive(false);
  _skipTimer.once(kSkipSeconds, [this] {
    // Read when the timer fires, not on opening; without a dungeon the button shows.
    const ZQCsvEctypeBaseInfo* dungeon = ZQSceneManager::Instance().csvEctypeBaseInfo;
    _button_white->SetActive(!dungeon || dungeon->iEnterPeopleType != EEnterPeopleType::eSingle);
  });
}

void uicutscene::onHide() {
  _skipTimer.stop();
  // A walk that a task has waiting goes on now.
  ZQTask::Instance().setBusy(false);
}

void uicutscene::onbutton_white(const UIObject&) { ZQCameraManager::Instance().skip(); }

}  // namespace zq

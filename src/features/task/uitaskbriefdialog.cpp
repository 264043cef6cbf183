/*
 * Ends the timed plot and then the voice when the dialog hides.
 */
#include "task/uitaskbriefdialog.h"

#include "world/ZQSceneManager.h"

namespace zq {

void uitaskbriefdialog::onHide() {
  _plot.onHide();
  ZQSceneManager::Instance().stopNpcVoice();
}

}  // namespace zq

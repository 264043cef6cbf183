/*
 * Closes the dialog through UIManager when its timer runs out; hiding it earlier stops the timer.
 */
#include "task/uihelptask.h"

#include "ui/UIManager.h"

namespace zq {

void uihelptask::onShow() {
  _closeTimer.once(5, [this] { UIManager::Instance().onDlgClose(*this); });
}

}  // namespace zq

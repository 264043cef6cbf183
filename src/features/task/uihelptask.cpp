#include "task/uihelptask.h"

#include "ui/UIManager.h"

void uihelptask::onShow() {
  _closeTimer.once(5, [this] { UIManager::Instance().onDlgClose(*this); });
}

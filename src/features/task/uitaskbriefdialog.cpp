#include "task/uitaskbriefdialog.h"

#include "world/ZQSceneManager.h"

void uitaskbriefdialog::onHide() {
  _plot.onHide();
  ZQSceneManager::Instance().stopNpcVoice();
}

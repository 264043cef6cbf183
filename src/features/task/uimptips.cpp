/*
 * Opens the tip while ZQTask's bAutoShowMPTips is set; the close button clears that flag, so later
 * calls do nothing.
 */
#include "task/uimptips.h"

#include "task/ZQTask.h"
#include "ui/UIManager.h"

namespace zq {

void uimptips::show() {
  if (ZQTask::Instance().bAutoShowMPTips && !IsShow()) SetShow(true);
}

void uimptips::onbutton_close(const UIObject&) {
  UIManager::Instance().onDlgClose(*this);
  ZQTask::Instance().bAutoShowMPTips = false;
}

}  // namespace zq

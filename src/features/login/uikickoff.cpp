/*
 * Closes the socket on showing; then ok hides the windows canvas and calls tryReconnect, while
 * backtologin quits to the login, and both hide this window.
 */
#include "login/uikickoff.h"

#include "login/ZQLogin.h"
#include "network/ZQDrovNetwork.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {

void uikickoff::onShow() { ZQDrovNetwork::Instance().closeSocket(); }

void uikickoff::onbutton_ok(const UIObject&) {
  UIManager::Instance().setShowUI(false, UIConstants::CANVAS_Windows);
  ZQLogin::Instance().tryReconnect(true);
  SetShow(false);
}

void uikickoff::onbutton_backtologin(const UIObject&) {
  ZQLogin::Instance().quitToLogin();
  SetShow(false);
}

}  // namespace zq

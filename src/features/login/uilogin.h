// The login screen: the chosen server and the ways to log in.
#pragma once

#include "login/uiloginauto.h"

namespace zq {

// Joins the generated button hooks to the login flow, with every opening of the dialog going
// through refresh(). The name of the chosen server has its own public redraw, refreshServerName(),
// because uiserverlist calls it after a choice while the rest of the screen can stay as it is.
class uilogin final : public uiloginauto<uilogin> {
 public:
  void show();
  void refresh();
  void refreshServerName();

 private:
  void onShow() override { refresh(); }
  void onbutton_notice(const UIObject&) override;
  void onbutton_loginwindows(const UIObject&) override;
  void onbutton_serverwindows(const UIObject&) override;
  void onbutton_loginphone(const UIObject&) override;
  void onbutton_serverphone(const UIObject&) override;
  void onbutton_back(const UIObject&) override;
  void onbutton_typetourist(const UIObject&) override;
  void onbutton_typewebchat(const UIObject&) override;
  void onbutton_typeqq(const UIObject&) override;
  void oninputfield_testaccount(const UIObject&) override;
  void oninputfield_platform(const UIObject&) override;
  void delayLogic();
  void startOffline();
};

}  // namespace zq

// The choice among the account's roles. An empty place leads to a new one.
#pragma once

#include "login/uichooseroleauto.h"

namespace zq {

class uichooserole final : public uichooseroleauto<uichooserole> {
  void onInit() override;
  void onShow() override;
  void onHide() override;
  void onbutton_create(const UIObject&) override;
  void onbutton_back(const UIObject&) override;
  void ontoggle_choose1(const UIObject& toggle) override { selectRole(toggle, 1); }
  void ontoggle_choose2(const UIObject& toggle) override { selectRole(toggle, 2); }
  void ontoggle_choose3(const UIObject& toggle) override { selectRole(toggle, 3); }
  void ontoggle_choose4(const UIObject& toggle) override { selectRole(toggle, 4); }
  void selectRole(const UIObject& toggle, int index);
  void refreshRoleList();
  void refreshActor();

  int _selectIndex = 1;  // counting from 1
};

}  // namespace zq

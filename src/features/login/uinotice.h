// The announcement board of the login screen.
#pragma once

#include "login/uinoticeauto.h"

namespace zq {

class uinotice final : public uinoticeauto<uinotice> {
  void onShow() override { refresh(); }
  void onbutton_close1(const UIObject&) override { SetShow(false); }
  void onbutton_close2(const UIObject&) override { SetShow(false); }
  void refresh();
  // Counting from 1.
  void showNotice(int number);
};

}  // namespace zq

// The rewards of the choice box that ZQItemChoose has open.
#pragma once

#include "item/uiitemchooseauto.h"

namespace zq {

class uiitemchoose final : public uiitemchooseauto<uiitemchoose> {
 public:
  void show() { showOrRedraw(); }
  void closechooseui();
  void onShow() override;

 private:
  void ontoggle_choice(const UIObject& toggle);
  void onbutton_ok(const UIObject&) override;
  void showTips();
};

}  // namespace zq

// Takes the code of a gift.
#pragma once

#include "login/ZQLogin.h"
#include "login/uigiftcodeauto.h"

namespace zq {

class uigiftcode final : public uigiftcodeauto<uigiftcode> {
  void onbutton_yes(const UIObject&) override { ZQLogin::Instance().reqActiveCard(_inputfield->GetText()); }
  // A code may hold what is a forbidden word elsewhere.
  void oninputfield(const UIObject&) override {}
};

}  // namespace zq

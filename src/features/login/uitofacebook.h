#pragma once

#include "login/uitofacebookauto.h"

class uitofacebook final : public uitofacebookauto<uitofacebook> {
  void onbutton_go(const UIObject&) override;
};

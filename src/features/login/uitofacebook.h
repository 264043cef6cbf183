// Invites the player to the game's page.
#pragma once

#include "login/uitofacebookauto.h"

namespace zq {

class uitofacebook final : public uitofacebookauto<uitofacebook> {
  void onbutton_go(const UIObject&) override;
};

}  // namespace zq

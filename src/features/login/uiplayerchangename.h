// A new name for the player's role, at the price that the server has told.
#pragma once

#include "login/uiplayerchangenameauto.h"

namespace zq {

class uiplayerchangename final : public uiplayerchangenameauto<uiplayerchangename> {
  void onShow() override;
  void onbutton_yes(const UIObject&) override;
  void onbutton_cancel(const UIObject&) override { SetShow(false); }
  void oninputfield(const UIObject& field) override;
};

}  // namespace zq

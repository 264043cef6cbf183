// The level of the whole server, the day of its next one, and whether the player has reached it.
#pragma once

#include "mainscreen/uiserverlevelinfoauto.h"

namespace zq {

class uiserverlevelinfo final : public uiserverlevelinfoauto<uiserverlevelinfo> {
 public:
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
};

}  // namespace zq

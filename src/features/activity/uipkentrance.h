// Shortcuts to the NPCs who lead to the fights between players. The map's UI mode shows it.
#pragma once

#include "activity/uipkentranceauto.h"

namespace zq {

class uipkentrance final : public uipkentranceauto<uipkentrance> {
 public:
  void onShow() override;
  // The shortcuts fold away, and the button for them stays.
  void onTouchBeside() override { _group_entrance->SetActive(false); }

 private:
  void onbutton_cancel(const UIObject&) override { onTouchBeside(); }
  void onbutton_line(const UIObject&) override { _group_entrance->SetActive(true); }
  void onClickEntrance(int position);
};

}  // namespace zq

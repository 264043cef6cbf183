// Lets the player pick the piece whose skills are transferred.
#pragma once

#include "common/ZQInt64.h"
#include "equip/uiequipchangeskillsubauto.h"

namespace zq {

class uiequipchangeskillsub final : public uiequipchangeskillsubauto<uiequipchangeskillsub> {
 public:
  // The bag's pieces of this item that have skills.
  void showItems(int itemId);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_choose(const UInt64& guid);

  int _iItemId = 0;
};

}  // namespace zq

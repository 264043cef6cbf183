// The drinks for the player's level, and what comfort and company add to their experience.
#pragma once

#include "manor/uidrinkauto.h"
#include "protocol/manor_protocol.h"

namespace zq {

class uidrink final : public uidrinkauto<uidrink> {
 public:
  void show(const ManorDrinkExpAddAckG2C& msg);
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_team(const UIObject&) override;
  void onbutton_drinkitem(int itemId);

  ManorDrinkExpAddAckG2C _msg = noRecord;
};

}  // namespace zq

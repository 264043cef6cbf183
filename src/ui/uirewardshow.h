// What the player has just gained.
#pragma once

#include "protocol/item_protocol.h"
#include "ui/uirewardshowauto.h"

namespace zq {

class uirewardshow final : public uirewardshowauto<uirewardshow> {
 public:
  void show(const GainItemTableAckG2C& msg);
  // Drawing needs no argument here because show has already filled _msg.
  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void refresh();

  // Starts as no record, which refresh tests, so a showing before the first message draws nothing.
  GainItemTableAckG2C _msg{NoRecord()};
};

}  // namespace zq

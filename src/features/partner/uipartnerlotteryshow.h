// All that the last draw gave.
#pragma once

#include "common/Timer.h"
#include "partner/uipartnerlotteryshowauto.h"

namespace zq {

class uipartnerlotteryshow final : public uipartnerlotteryshowauto<uipartnerlotteryshow> {
 public:
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_close(const UIObject&) override;
  void onbutton_again(const UIObject&) override;

  Timer _againTimer;
};

}  // namespace zq

// Buying action points for money, a portion at a time.
#pragma once

#include "trade/uiapbuyauto.h"

namespace zq {

class uiapbuy final : public uiapbuyauto<uiapbuy> {
 public:
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_cancel(const UIObject& button) override { onbutton_close(button); }
  void onbutton_buy(const UIObject&) override;

  std::optional<int> _nPrice;  // as shown; none while the table is empty
};

}  // namespace zq

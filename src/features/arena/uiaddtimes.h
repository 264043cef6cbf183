// Buying more challenges for the day.
#pragma once

#include "arena/uiaddtimesauto.h"
#include "ui/CountStepper.h"

namespace zq {

class uiaddtimes final : public uiaddtimesauto<uiaddtimes> {
 public:
  void refresh();
  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onbutton_cancel(const UIObject& control) override { onbutton_close(control); }
  void onbutton_numreduce(const UIObject&) override { _nCount.sub(); }
  void onbutton_numplus(const UIObject&) override;
  void onbutton_inputnum(const UIObject&) override;

  // The count is widened before multiplying, so the product is not limited to int: 255 at a price
  // of 10,000,000 gives 2,550,000,000.
  std::int64_t _total() const { return std::int64_t{_nCount.count()} * _nPrice; }
  void _showPrice();

  // The stepper is handed _showPrice as its callback, which redraws count and total together.
  CountStepper _nCount{[this] { _showPrice(); }};
  int _nPrice = 0;
};

}  // namespace zq

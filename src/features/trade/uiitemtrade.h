// Putting some of a stack in the bag on sale.
#pragma once

#include "protocol/item_define_fwd.h"
#include "trade/SaleWindow.h"
#include "trade/uiitemtradeauto.h"
#include "ui/CountStepper.h"

namespace zq {

class uiitemtrade final : public SaleWindow<uiitemtradeauto<uiitemtrade>> {
 public:
  // Only once the item's market price is held.
  void show(const ItemData& stack);
  void onShow() override;

 private:
  int count() const override { return _nCount.count(); }
  void onbutton_numplus(const UIObject&) override { _nCount.add(); }
  void onbutton_numreduce(const UIObject&) override { _nCount.sub(); }
  void onbutton_inputnum(const UIObject&) override { _nCount.input(); }
  void onbutton_shelves(const UIObject&) override;

  UInt64 _u64Guid;
  CountStepper _nCount{[this] { refreshPrice(); }};
};

}  // namespace zq

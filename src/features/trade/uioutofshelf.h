// One of the player's own sales: back on sale at a new price once it has expired, or off the market.
#pragma once

#include "trade/SaleWindow.h"
#include "trade/uioutofshelfauto.h"

namespace zq {

struct MarketSale;

class uioutofshelf final : public SaleWindow<uioutofshelfauto<uioutofshelf>> {
 public:
  // Only once the item's market price is held.
  void show(const MarketSale& sale);
  void onShow() override;

 private:
  int count() const override { return _nCount; }
  void onbutton_reshelves(const UIObject&) override;
  void onbutton_outofshelf(const UIObject&) override;

  int _nSaleID = 0, _nCount = 0;
};

}  // namespace zq

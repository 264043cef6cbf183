// Buying from another player's listing.
#pragma once

#include "core/ZQEventManager.h"
#include "trade/ZQAuction.h"
#include "trade/uiitembuyauto.h"
#include "ui/CountStepper.h"

namespace zq {

class Price;

class uiitembuy final : public uiitembuyauto<uiitembuy> {
 public:
  void show(const MarketListing& listing);
  void onShow() override;
  // The callback holds a pointer to this window, so listening ends when the window is destroyed.
  void onDestroy() override { _onPurse.remove(); }

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_plus(const UIObject&) override { _count.add(); }
  void onbutton_reduce(const UIObject&) override;
  void onbutton_inputnum(const UIObject&) override { _count.input(); }
  void onbutton_buy(const UIObject&) override;

  bool isForGold() const;
  Price cost() const;
  void refreshMyMoney();
  void refreshCost();

  // What the player saw, as a copy: a reference into the market could change with it and hide a
  // new price from the check in onbutton_buy.
  MarketListing _shown{};
  CountStepper _count{[this] { refreshCost(); }};
  EventListener _onPurse{[this](const ZQEvent&) { refreshMyMoney(); }};
};

}  // namespace zq

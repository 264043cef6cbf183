// The one window of all shops whose goods stand in a table.
#pragma once

#include <optional>
#include <vector>

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "trade/uishopauto.h"
#include "ui/CountStepper.h"

namespace zq {

struct ZQCsvShopcenter;

class uishop final : public uishopauto<uishop> {
 public:
  // With `shopIds`, be it an empty list, it offers those goods in place of all of the type. The shop that the
  // player has walked to goes before the one named here.
  void show(std::optional<int> shopType, const std::optional<std::vector<int>>& shopIds = std::nullopt,
            std::optional<int> chosenId = std::nullopt);
  void refresh();
  void refreshByMsg();
  void refreshMyCurrency();
  // Of a limited purchase, made in this window or elsewhere.
  void showBuySuccess(bool boughtHere);

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _onPurse.remove(); }

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_add(const UIObject&) override;
  void onbutton_sub(const UIObject&) override;
  void onbutton_num(const UIObject&) override;
  void onbutton_buy(const UIObject&) override;
  void onEvent(const ZQEvent&) { refreshByMsg(); }
  void onLoopSetData(const UIObject& cell, int index);
  void onToggleChanged(const UIObject& toggle);
  void onUpdateTimer();

  void setChosenItem(const ZQCsvShopcenter* row);
  void refreshPrice();
  int leftOf(const ZQCsvShopcenter& row) const;
  int mostOf(const ZQCsvShopcenter* row) const;

  int _shopType = 0;
  std::vector<const ZQCsvShopcenter*> _shopCsvList;
  int _nChosenShopID = 0;
  const ZQCsvShopcenter* _csvChosen = nullptr;
  CountStepper nChosenCount{[this] { refreshPrice(); }};
  Timer _updateTimer;
  EventListener _onPurse{this, &uishop::onEvent};
};

}  // namespace zq

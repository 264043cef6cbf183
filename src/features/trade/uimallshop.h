// The mall's page of goods: the list of a sub tab, the chosen goods in words or tried on, and buying them.
#pragma once

#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "trade/FashionTryOn.h"
#include "trade/uimallshopauto.h"
#include "ui/CountStepper.h"

namespace zq {

struct MallGoods;

class uimallshop final : public uimallshopauto<uimallshop> {
 public:
  int getMainType() const;
  // From its first sub tab and its first goods, unless a jump is waiting.
  void showMainType();
  // The goods are waited for until they are listed, or the page hides.
  void setJump(int subType, std::optional<int> mallId);
  void refresh();
  void refreshList();
  void showBuySuccess(int itemId, int count);

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _onPurse.remove(); }

 private:
  void onInit() override;
  void ontoggle_type1(const UIObject& toggle) override { onSubType(toggle); }
  void ontoggle_type2(const UIObject& toggle) override { onSubType(toggle); }
  void ontoggle_type3(const UIObject& toggle) override { onSubType(toggle); }
  void ontoggle_type4(const UIObject& toggle) override { onSubType(toggle); }
  void ontoggle_type5(const UIObject& toggle) override { onSubType(toggle); }
  void onbutton_plus(const UIObject&) override;
  void onbutton_reduce(const UIObject&) override;
  void onbutton_inputnum(const UIObject&) override;
  void onbutton_revert(const UIObject&) override { _tryOn.revert(_uiactor_fashionpreview); }
  void onbutton_buy(const UIObject&) override;
  void onSubType(const UIObject& toggle);

  // In the order of their sub tabs.
  std::array<UIObject, 5> subTypeToggles() const;
  // Null while the chosen goods aren't listed.
  const MallGoods* chosen() const;
  void setChosen(const MallGoods* goods);
  void fillCell(const UIObject& cell, int position);
  void showDetails(const MallGoods& goods);
  void refreshToggle();
  void refreshMyPrice();
  void refreshPrice();
  void refreshRemainTime();

  int nSubType = 1;
  std::optional<int> nAutoJumpSubType, nAutoJumpMallID;
  // Both by mall id. Without a choice, the first that is listed is chosen.
  std::vector<int> _listShow;
  std::optional<int> _chosenMallItem;
  CountStepper nChosenCount{[this] { refreshPrice(); }};
  FashionTryOn _tryOn;
  Timer _updateRemainTimer;
  EventListener _onPurse{[this](const ZQEvent&) {
    refreshMyPrice();
    refreshPrice();
  }};
};

}  // namespace zq

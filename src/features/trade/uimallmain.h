// The mall's frame with its three tabs, and the ways into it for a player who lacks something.
#pragma once

#include <optional>

#include "trade/uimallmainauto.h"

namespace zq {

struct EMallMain {
  enum Value { Gold = 1, BondGold, Recharge };
};

class uimallmain final : public uimallmainauto<uimallmain> {
 public:
  // Without a tab, on the one last used. The goods count only together with their sub tab.
  void show(std::optional<int> tab = std::nullopt, std::optional<int> subType = std::nullopt,
            std::optional<int> mallId = std::nullopt);
  // On the goods of an item source, if the levels of the server and the player allow.
  void showByID(int source);
  void jumpToMoney(uibase& from);
  void jumpToLockgold(uibase& from);
  void jumpToRecharge(uibase& from) { jumpToRecharge(); }
  void jumpToRecharge();

  void refresh();
  void refreshSubUI();
  void onShow() override { refresh(); }
  void onHide() override;

  int emallmain = EMallMain::Gold;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void ontoggle_goldmall(const UIObject& toggle) override { onTab(toggle, EMallMain::Gold); }
  void ontoggle_bondgoldmall(const UIObject& toggle) override { onTab(toggle, EMallMain::BondGold); }
  void ontoggle_recharge(const UIObject& toggle) override { onTab(toggle, EMallMain::Recharge); }
  void onTab(const UIObject& toggle, int tab);
  void jumpToGoods(int mallId);
};

}  // namespace zq

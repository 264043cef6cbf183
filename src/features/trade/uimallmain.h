#pragma once

#include <optional>

#include "ui/uibase.h"

struct EMallMain {
  enum Value { Gold = 1, BondGold, Recharge };
};

class uimallmain final : public uibase, public Singleton<uimallmain> {
 public:
  uimallmain() : uibase("uimallmain") {}
  void jumpToMoney(uibase& from);
  void jumpToLockgold(uibase& from);
  void jumpToRecharge(uibase& from);
  void show(std::optional<int> page, std::optional<int> subType = std::nullopt,
            std::optional<int> mall = std::nullopt);
  // With no screen to come back to.
  void jumpToRecharge();
  void showByID(int source);
};

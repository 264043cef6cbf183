// The page of a part's gem slots, with the bag's gems that fit them.
#pragma once

#include <vector>

#include "common/ZQInt64.h"
#include "equip/EquipPage.h"
#include "equip/uiequipgemauto.h"

namespace zq {

class uiequipgem final : public EquipPage<uiequipgemauto<uiequipgem>> {
 public:
  void onShow() override;

 private:
  struct BagGem {
    int itemId = 0;  // 0 for a filler
    UInt64 guid;
    int count = 0;  // of all stacks
    friend bool operator==(const BagGem&, const BagGem&) = default;
  };

  void onInit() override { _shownBagGems.clear(); }
  void onbutton_auto(const UIObject&) override;
  void onbutton_mastergem(const UIObject&) override;
  void onbutton_item(const UIObject& button);
  void onbutton_levelup(int slot);
  void onbutton_itembag(const UIObject& button);
  void onbutton_access();

  void _refreshPart() override;
  void _fillSlot(const UIObject& cell, int slot, int gemId, int bestLevel);
  void _refreshBag();
  void _fillBagCell(const UIObject& cell, const BagGem& gem);

  // As last drawn.
  int _iOldSelectPart = 0;
  std::vector<int> _OldPartGems;
  std::vector<BagGem> _shownBagGems;
};

}  // namespace zq

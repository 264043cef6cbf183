// Pet eggs or skill books: those in the bags, then those still to be found.
#pragma once

#include <unordered_map>
#include <vector>

#include "common/ZQInt64.h"
#include "core/ZQEventManager.h"
#include "pet/uipeteggauto.h"

namespace zq {

class uipetegg final : public uipeteggauto<uipetegg> {
 public:
  // Of EItemType.
  void show(int itemType);
  void refresh();

  void onShow() override;
  void onDestroy() override { _onItemChange.remove(); }

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }

  void _listBooks();
  void _listEggs();
  void _fillOwned(const UIObject& cell, const UInt64& guid);
  void _fillRow(const UIObject& cell, int row);

  int _itemType = 0;
  std::vector<UInt64> _haveItems;
  std::unordered_map<UInt64, bool> _dicLearnedBook;
  std::vector<int> _haventItems;  // item ids
  EventListener _onItemChange{[this](const ZQEvent&) { refresh(); }};
};

}  // namespace zq

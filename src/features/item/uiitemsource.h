// Where an item can be got, with a button for each place that takes the player there.
#pragma once

#include <vector>

#include "item/uiitemsourceauto.h"

namespace zq {

struct ZQCsvItemsource;

class uiitemsource final : public uiitemsourceauto<uiitemsource> {
 public:
  void show(int itemId);
  void refresh();
  // False only for a dungeon that is still locked.
  bool doSourceFunction(const ZQCsvItemsource& source, int itemId);

  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_source(int position);

  int _nItemID = 0, _nItemSourceID = 0;
  std::vector<const ZQCsvItemsource*> _listItemSource;
};

}  // namespace zq

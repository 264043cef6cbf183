// The choice box that is open: an item that gives a fixed number of rewards out of a list.
#pragma once

#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "protocol/item_protocol_fwd.h"

namespace zq {

struct ZQCsvItemchoose;

class ZQItemChoose final : public Singleton<ZQItemChoose> {
 public:
  void reset();

  // Empty for an item that is no choice box.
  std::vector<const ZQCsvItemchoose*> getItemListById(int itemId) const;
  // The show type is one of uiiteminfo: only a box in the bag, the default, lets the player choose.
  void show(int itemId, std::optional<int> showType = std::nullopt,
            std::optional<UInt64> guid = std::nullopt);
  bool canChoose() const;
  bool isChosen(int index) const;
  void addChoseItemListIndex(int index);
  void removeChoseItemListIndex(int index);

  void reqUseClientSelectItem();
  void onUseClientSelectItemAckG2C(const UseClientSelectItemAckG2C& msg);

  int iCurTotalChoseNum = 0, iCurMaxCanChoseNum = 0;
  int iCurItemId = 0;
  std::optional<UInt64> iCurItemId_Int64;  // the stack in the bag; none in a preview
  int eShowItemType = 0;

 private:
  std::vector<int> _listChoseItemIndex;  // in the order chosen
};

}  // namespace zq

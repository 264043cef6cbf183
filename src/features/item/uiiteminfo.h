// The tip of an item that is no equipment, with the buttons that act on a stack in the bag.
#pragma once

#include "common/ZQInt64.h"
#include "item/uiiteminfoauto.h"
#include "protocol/item_define.h"
#include "protocol/item_protocol_fwd.h"
#include "ui/Countdown.h"

namespace zq {

class ZQItem;

class uiiteminfo final : public uiiteminfoauto<uiiteminfo> {
 public:
  // What the popup may do with the item.
  enum ShowType { ItemInBag, EquipOnPart, EquipTransfer, TempData, CSVData, ItemWithNoButton };

  // The record may be empty.
  void showInfo(const ZQItem& item, const ItemData& record, int showType);
  void refresh();
  // The tip of a stack that has left the bag closes.
  void refreshCount();
  void refreshCD(const ItemCDAckG2C& msg);
  // The guid of the record shown; zero without one.
  UInt64 getCurItemId() const { return _guid; }

  void onShow() override { refresh(); }

 private:
  void onbutton_1(const UIObject&) override;
  void onbutton_2(const UIObject&) override;
  ItemData record() const;
  bool isBound() const;
  void showButtons();
  void carryOut(int function);

  const ZQItem* _itemData = nullptr;
  UInt64 _guid;
  bool _own = false;          // a stack of the player's bag, which is looked up at each use
  ItemData _item = noRecord;  // any other record
  int _iShowType = TempData;
  int _iUseCount = 0;
  Countdown _timer{*this};
};

}  // namespace zq

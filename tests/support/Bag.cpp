/*
 * Turns plain numbers into item messages and hands them to the client's own bag handlers, so a
 * test's items arrive as a server's would. setItemCount reads the bag to work out a change and
 * sends it through changeBag. The purse is set directly, with no message.
 */
#include "support/Bag.h"

#include "item/ZQPackageMain.h"
#include "protocol/item_protocol.h"

namespace zq {

ItemData stackOf(int item, int count, std::uint64_t guid) {
  // Shared by the whole run and raised before use, so no two stacks made with guid 0 get the same
  // one.
  static std::uint64_t last = std::uint64_t{9} << 32;
  ItemData stack;
  stack.set_guid(UInt64(guid ? guid : ++last));
  stack.set_itemid(item);
  stack.set_itemnum(count);
  return stack;
}

void fillBag(const std::vector<ItemData>& stacks, int places) {
  AllBagItemAckG2C ack;
  ack.set_playerenabled(places);
  for (const ItemData& stack : stacks) ack.add_item(stack);
  ZQPackageMain::Instance().onAllBagItemAckG2C(ack);
}

void changeBag(const std::vector<ItemData>& stacks, int reason) {
  ItemChangeAckG2C ack;
  ack.set_reason(reason);
  for (const ItemData& stack : stacks) ack.add_changeitem(stack);
  ZQPackageMain::Instance().onItemChangeAckG2C(ack);
}

UInt64 setItemCount(int item, int count) {
  std::vector<ItemData> changes;
  // The first stack held takes the whole count and the others go to 0: stacks of 3 and 4 set to 5
  // become 5 and 0.
  for (const ItemData& held : ZQPackageMain::Instance().getItemsByItemID(item))
    changes.push_back(stackOf(item, changes.empty() ? count : 0, held.guid().bits()));
  if (changes.empty()) changes.push_back(stackOf(item, count));
  changeBag(changes);
  return changes.front().guid();
}

void setPurse(std::uint64_t money, int gold, int lockGold) {
  ZQPackageMain& bag = ZQPackageMain::Instance();
  bag.setMoney(UInt64(money));
  bag.setGold(gold);
  bag.setLockGold(lockGold);
}

}  // namespace zq

// The one role that all sample servers share, so that a purchase really costs and a reward really arrives.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/item_define.h"

namespace zq {

// An item, or a currency by its item id.
struct SampleCost {
  int item;
  std::int64_t count;
};

// The fields are what the next entry into the world tells the client; the operations tell it at once. Reasons
// are of EItemChange.
class SampleRole final : public Singleton<SampleRole> {
 public:
  std::int64_t id = 0;
  std::string name;
  int profession = 0, sex = 0;
  int level = 1, vip = 0, fightPower = 120, factionCoins = 0;
  int revivals = 0;  // those in place, which grow dearer
  std::int64_t exp = 0, money = 2500, gold = 20, lockGold = 0;
  std::vector<ItemData> bag;

  // The fight power grows with it.
  void setLevel(int value);
  void setFightPower(int value);
  void setVip(int value);

  // ---- by item id: the bag, the purse and experience
  std::int64_t count(int item) const;
  void give(int item, std::int64_t count, int reason = 0);
  bool has(const std::vector<SampleCost>& costs) const;
  // All of it, or nothing and false.
  bool pay(const std::vector<SampleCost>& costs, int reason = 0);

  // ---- by stack
  // Empty when the bag holds none with this guid.
  ItemData find(const UInt64& guid) const;
  // One that is in no bag yet, with a guid of its own.
  ItemData newStack(int item, int count);
  void addStack(const ItemData& stack, int reason = 0);
  // False when the stack isn't there or holds fewer.
  bool takeFrom(const UInt64& guid, int count, int reason = 0);
  // Out of the bag and back without a word, for a feature whose own message tells of it.
  ItemData lift(const UInt64& guid);
  void put(const ItemData& stack) { bag.push_back(stack); }

  static bool isCurrency(int item);

 private:
  void changePurse(int currency, std::int64_t change, int reason);
  // Stacks that have run out leave the bag.
  void report(const std::vector<ItemData>& stacks, int reason);

  std::uint64_t _lastGuid = std::uint64_t{7} << 32;  // real ones don't fit into 32 bits either
};
extern template class Singleton<SampleRole>;

}  // namespace zq

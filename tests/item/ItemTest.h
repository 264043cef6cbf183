// The sample game with item tables of the tests' own, and a server that leaves the item requests unanswered.
#pragma once

#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "item/ZQPackageMain.h"
#include "network/protocol.enums.h"
#include "protocol/item_protocol.h"
#include "support/Bag.h"
#include "support/SampleGameTest.h"

namespace zq {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Rows of the item table.
enum {
  Potion = 101,
  LatePotion,
  BigPotion,
  RowlessPotion,
  Placebo,
  Copper = 201,
  Iron,
  FreeDust,
  LostRecipe,
  Ingot,
  Charm,
  Relic,
  Shard,
  Chest = 301,
  Pouch,
  OddBox,
  Purse,
  Scroll,
  Cake,
  Bucket,
  Map,
  Egg,
  Whetstone,
  Tome,
  Wine = 401,
  OldWine,
  Brandy,
  Water,
  Table,
  Carpet,
  Statue,
  Rose,
  GiftPotion,
  Ribbon,
  GiftGem,
  Ruby = 501,
  Jade,
  Pebble,
  Sword = 601,
  FineSword,
  EpicSword,
  LateSword,
  Dagger,
  GoldRing,
  Husk,
  Unknown = 9999,
};

class ItemTables : public SampleGameTest {
 protected:
  ItemTables();
};

// A swordman of level 30, in the town.
class ItemTest : public ItemTables {
 protected:
  ItemTest();

  // Arrives as from the server.
  void receive(const Record& message);
  // The notifications that follow, and no earlier ones.
  std::string told(const std::function<void()>& act);
  std::string toldBy(std::string_view lines, Place place = Place::current());
  // The requests of a type since the last call, each as its fields on one line.
  template <class Message>
  std::vector<std::string> requests() {
    settle();
    std::vector<std::string> lines;
    const auto all = sent<Message>();
    for (std::size_t& i = _seen[Message::kProtocol]; i < all.size(); ++i) lines.push_back(oneLine(all[i]));
    return lines;
  }
  // What the role wears from now on, and nothing else; the weapon's part is strengthened so far.
  void wear(const std::vector<ItemData>& pieces, int strengthen = 0);

  // The text of a child in each row of a list.
  static std::vector<std::string> column(const std::string& dialog, const std::string& list,
                                         const std::string& child);
  static std::vector<std::uint64_t> guidsOf(const std::vector<ItemData>& stacks);
  static std::string white(const std::string& text) { return "<color=#FFFFFFFF>" + text + "</color>"; }

  ZQPackageMain& bag = ZQPackageMain::Instance();
  ZQActorMain& player = ZQActorMain::Instance();

 private:
  static std::string oneLine(const Record& message);
  std::map<int, std::size_t> _seen;
};

}  // namespace zq

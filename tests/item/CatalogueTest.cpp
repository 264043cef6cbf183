/*
 * Checks what the item tables alone decide: buttons, kinds, parts, trading and drinks. The tests
 * ask ZQItemManager for rows packed by the fixture and need no login. Many cases pair an item's
 * own row with a second table that lacks its id or disagrees with it.
 */
#include "core/core.enums.h"
#include "item/ItemTest.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"

namespace zq {
namespace {

class CatalogueTest : public ItemTables {
 protected:
  CatalogueTest() { startUp(); }
  // Only for ids with a row: getItem() returns null for others, and this dereferences it.
  const ZQItem& item(int id) { return *items.getItem(id); }
  ZQItemManager& items = ZQItemManager::Instance();
};

TEST_F(CatalogueTest, EachKindHasItsButtons) {
  using F = EItemFunction;
  // Potion and LatePotion differ in their second button because only the latter may be dealt, and
  // so do Ruby and Jade. Copper may be dealt too, but keeps Synthetise.
  const struct {
    int id, main, sub;
  } cases[] = {
      {Sword, F::Equip, F::None},       {Bucket, F::Use, F::None},
      {Potion, F::Use, F::Restore},     {LatePotion, F::Use, F::Auction},
      {Ruby, F::Insert, F::Synthetise}, {Jade, F::Insert, F::Auction},
      {Egg, F::Use, F::Auction},        {Tome, F::Use, F::Auction},
      {Map, F::Use, F::None},           {Whetstone, F::Strengthen, F::None},
      {Statue, F::Use, F::None},        {Copper, F::None, F::Synthetise},
      {Purse, F::Use, F::None},         {Chest, F::Use, F::None},
      {OddBox, F::None, F::None},       {Charm, F::None, F::None},
      {Shard, F::None, F::None},        {GiftPotion, F::None, F::Auction},
  };
  for (const auto& one : cases) {
    EXPECT_EQ(item(one.id).getMainFunc(), one.main) << one.id;
    EXPECT_EQ(item(one.id).getSubFunc(), one.sub) << one.id;
  }
}

TEST_F(CatalogueTest, AKindWithoutItsSecondRowAnswersNo) {
  EXPECT_EQ(items.getPartByEquipID(GoldRing), EquipPart::Equip_Ring);
  EXPECT_TRUE(item(Husk).isEquip());
  // Three ways to have no part: equipment without an equip row, another kind, and no row at all.
  for (const int id : {Husk, Potion, Unknown})
    EXPECT_EQ(items.getPartByEquipID(id), EquipPart::Equip_ErrorPart);
  EXPECT_TRUE(item(Table).isNormal() && !item(Table).isFloor());
  EXPECT_TRUE(item(Carpet).isFloor() && !item(Carpet).isWall());
  const ZQItem& statue = item(Statue);
  EXPECT_TRUE(statue.isManorItem());
  EXPECT_FALSE(statue.isNormal() || statue.isFloor() || statue.isWall() || statue.isHouse());
  EXPECT_FALSE(item(Pebble).canInsertPart(EquipPart::Equip_Weapon));
  EXPECT_FALSE(item(Jade).canInsertPart(EquipPart::Equip_ErrorPart));
  EXPECT_EQ(items.getItem(Unknown), nullptr);
}

TEST_F(CatalogueTest, AGiftIsOfTheKindOtherAndItsGemLivesOn) {
  EXPECT_TRUE(item(GiftGem).isOther());
  EXPECT_THAT(items.getGemByPart(EquipPart::Equip_Ring), ElementsAre(GiftGem, Jade));
  EXPECT_THAT(items.getGemByPart(EquipPart::Equip_Weapon), ElementsAre(Ruby, Jade));
  EXPECT_TRUE(item(Ribbon).isCharm());
  // The gift table has a row for Ingot, but without bCanGift in its own row the two are not
  // joined.
  EXPECT_EQ(item(Ingot).giftCsv, nullptr);
  // The first four all have bCanDeal. A gift also needs a gift row of the right type, which Rose
  // and Ribbon lack.
  for (const auto& [id, tradable] :
       {std::pair{Ingot, true}, {GiftPotion, true}, {Rose, false}, {Ribbon, false}, {Iron, false}})
    EXPECT_EQ(item(id).isCanTrade(), tradable) << id;
}

TEST_F(CatalogueTest, TheTypeTextFollowsTheWordOfTheRow) {
  for (const auto& [id, text] : {std::pair{Rose, "Present"},
                                 {GiftPotion, "Restore"},
                                 {Table, "Manor"},
                                 {Shard, ""},
                                 {Unknown, "ZQ_ITEM_TYPE_INVALID2"}})
    EXPECT_EQ(items.getItemTypeText(id), text);
}

// Wine opens at level 10, Brandy at 20 and OldWine at 40. Each quality offers its highest drink
// within reach, and one 200 levels below the player drops out: Brandy at 220.
TEST_F(CatalogueTest, OffersTheNearestDrinkOfEachQuality) {
  EXPECT_THAT(items.getDrinkItems(9), IsEmpty());
  EXPECT_THAT(items.getDrinkItems(39), ElementsAre(Brandy, Wine));
  EXPECT_THAT(items.getDrinkItems(40), ElementsAre(Brandy, OldWine));
  EXPECT_THAT(items.getDrinkItems(219), ElementsAre(Brandy, OldWine));
  EXPECT_THAT(items.getDrinkItems(220), ElementsAre(OldWine));
}

}  // namespace
}  // namespace zq

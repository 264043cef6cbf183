/*
 * Tests the bag window by what a player sees in it: the role and purse, the grid of items with its
 * filters and marks, attributes and currencies, worn equipment, and the master levels. The fixture
 * opens the window first; the tests then change the player, the bag or the equipment through
 * ItemTest's helpers or a received message. They read the controls by path, some after taps and
 * some after calling refreshEquip themselves.
 */
#include "arena/ZQArena.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameString.h"
#include "item/ItemTest.h"
#include "item/uiiteminfo.h"
#include "item/uipackage.h"
#include "shared/ZQRPManager.h"

namespace zq {
namespace {

class BagScreenTest : public ItemTest {
 protected:
  BagScreenTest() { uipackage::Instance().show(); }
  // The names in the order of the cells. Places without an item add nothing to the list.
  static std::vector<std::string> grid() { return column("uipackage", "uilist_bag", "text_name"); }
  // Joins the names of the marks that are seen, so a cell that wrongly showed two would give a
  // longer word than the test expects.
  static std::string marks(const std::string& cell) {
    std::string all;
    for (const char* mark : {"otherprofession", "unavailable", "better", "hot"})
      if (sees("uipackage", "uilist_bag/" + cell + "/image_" + mark)) all += mark;
    return all;
  }
};

TEST_F(BagScreenTest, ShowsTheRoleAndItsPurse) {
  // Without a faction, a guild or an honour the controls for them stay hidden, so this has to be
  // looked at before they are set.
  EXPECT_FALSE(sees("uipackage", "image_faction") || sees("uipackage", "text_guildname") ||
               sees("uipackage", "image_honorarytitle"));
  player.setFactionID(EFactionID::EFaction_PlayerB);
  player.setFightPower(4321);
  player.setHonorID(2);
  player.setPopularity(12);
  player.setGenerous(13);
  // A quarter of what the level needs, which the slider below shows as 0.25. The division drops
  // the remainder, hence the tolerance there.
  player.setExp(Int64(player.getMaxExp().value() / 4));
  ZQArena::Instance().nArenaFeat = 14;
  // The money is shortened to thousands, 2500K, while a million and one in gold is written out.
  setPurse(2'500'000, 1'000'001, 777);
  for (const auto& [name, shown] : std::map<std::string, std::string>{
           {"text_heroname", "Heron"},
           {"text_herolevel", "30"},
           {"text_heroid", std::to_string(player.getID())},
           {"text_factionname", "Faction 3"},
           {"text_battlepoint", "4321"},
           {"text_popularity", "12"},
           {"text_generous", "13"},
           {"text_killpoint", "14"},
           {"text_money", "2500K"},
           {"text_gold", "1000001"},
           {"text_bondgold", "777"},
           {"text_exp", player.getExp().toString() + "/" + player.getMaxExp().toString()}})
    EXPECT_EQ(text("uipackage", name), shown) << name;
  EXPECT_EQ(control("uipackage", "image_honorarytitle").image(), "title:honor_2");
  EXPECT_NEAR(control("uipackage", "slider_exp").slider(), 0.25, 0.01);

  player.setName("<b>Egret");
  // The new name reaches the window through this event, and settle() gives it time to arrive. The
  // tag in the name mustn't be shown as typed.
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::ChangeName);
  settle();
  EXPECT_THAT(text("uipackage", "text_heroname"), AllOf(HasSubstr("Egret"), Not(HasSubstr("<b>"))));
}

TEST_F(BagScreenTest, FiltersTheGridAndCountsTheWholeBag) {
  // The arguments after the item are the size of the stack and its id. The unknown item gets no
  // cell in the grid but is counted in 4/50.
  fillBag({stackOf(Copper, 5, 1), stackOf(Ingot, 1, 2), stackOf(Sword, 1, 3), stackOf(Unknown, 1, 4)});
  EXPECT_THAT(grid(), ElementsAre("Sword", "Copper", "Ingot"));
  // A stack of five shows its size and a single item shows none, which leaves nothing after the
  // bar.
  EXPECT_EQ(text("uipackage", "uilist_bag/1/text_num") + "|" + text("uipackage", "uilist_bag/2/text_num"),
            "5|");
  play("tap uipackage toggle_equip");
  EXPECT_THAT(grid(), ElementsAre("Sword", "Ingot"));
  play("tap uipackage toggle_normal");
  // Ingot passes both filters, while Sword and Copper pass one each.
  EXPECT_THAT(grid(), ElementsAre("Copper", "Ingot"));
  EXPECT_EQ(text("uipackage", "text_bagcount"), "4/50");
  EXPECT_TRUE(sees("uipackage", "group_kuang"));
  // The index counts from one: Ingot lies in row 1, as the tap below confirms, and gives 2. Sword
  // is in the bag but filtered out, so it has no index.
  EXPECT_EQ(uipackage::Instance().findListLoopIndexByID({}, Ingot), 2);
  EXPECT_EQ(uipackage::Instance().findListLoopIndexByID({}, Sword), std::nullopt);
  play("tap uipackage uilist_bag/1/button_item");
  EXPECT_EQ(uiiteminfo::Instance().getCurItemId(), UInt64(2));

  // A size of 0 takes the sword with id 3 out of the bag. The new potion is put at the end and
  // moves to its sorted place only when the button is tapped.
  changeBag({stackOf(Sword, 0, 3), stackOf(Potion, 1, 5)});
  EXPECT_FALSE(sees("uipackage", "group_kuang"));
  EXPECT_THAT(grid(), ElementsAre("Copper", "Ingot", "Potion"));
  play("tap uipackage button_sort");
  EXPECT_THAT(grid(), ElementsAre("Potion", "Copper", "Ingot"));
  receive(DecomposeItemAckG2C());
  EXPECT_EQ(control("uipackage", "uilist_bag").centredRow, 1);
}

TEST_F(BagScreenTest, PlacesBeyondTheCapacityAreLocked) {
  fillBag({stackOf(Copper)}, 20);
  // Cells count from 0: with a capacity of 20, cell 19 is the last open one and 20 the first with
  // a lock. One more place then opens cell 20.
  EXPECT_EQ(control("uipackage", "uilist_bag").rowCount(), 24);
  EXPECT_FALSE(sees("uipackage", "uilist_bag/19/image_icon"));
  EXPECT_EQ(control("uipackage", "uilist_bag/20/image_icon").image(), "locking1");
  EXPECT_FALSE(control("uipackage", "uilist_bag/20/button_item").isEnabled());
  play("places 21\nwait 0.2");
  EXPECT_FALSE(sees("uipackage", "uilist_bag/20/image_icon"));
  play("tap uipackage uilist_bag/0/button_item");

  std::vector<ItemData> many;
  for (int i = 0; i < 30; ++i) many.push_back(stackOf(Copper));
  fillBag(many);
  // The grid has as many cells as the stacks need: 24 were enough for one stack, thirty stacks get
  // 30.
  EXPECT_EQ(control("uipackage", "uilist_bag").rowCount(), 30);
}

TEST_F(BagScreenTest, ACellHasTheFirstMarkThatApplies) {
  // The worn sword is what the swords in the bag are measured against.
  wear({stackOf(FineSword)});
  ItemData bound = stackOf(Ingot, 2);
  // The status is a set of bits. Another one is set beside ZQ_ITEM_STATE_CANTDEAL, so comparing
  // the whole value wouldn't recognise the item as bound.
  bound.set_status(EItemStatus::ZQ_ITEM_STATE_CANTDEAL | 2);
  fillBag({stackOf(Sword), stackOf(FineSword), stackOf(EpicSword), stackOf(LateSword), stackOf(Dagger),
           stackOf(GoldRing), stackOf(Copper), bound, stackOf(Ingot)});
  std::vector<std::string> all;
  // Nine stacks and one empty cell. The epic sword beats the worn one, and the ring counts as
  // better with no ring worn. The bound ingot in cell 7 has no mark, while the free one in cell 8
  // is hot.
  for (int cell = 0; cell < 10; ++cell) all.push_back(marks(std::to_string(cell)));
  EXPECT_THAT(all,
              ElementsAre("", "", "better", "unavailable", "otherprofession", "better", "", "", "hot", ""));
}

TEST_F(BagScreenTest, ListsAttributesAndCurrencies) {
  player.setAttr(ECharAttr::CharAttr_PhysicalAttack, 71);
  player.setAttr(ECharAttr::CharAttr_FrozenPenetrate, 72);
  player.setAttr(ECharAttr::CharAttr_FrozenResistance, 73);
  play("tap uipackage toggle_attribute");
  EXPECT_FALSE(sees("uipackage", "uilist_bag"));
  // The two frozen attributes aren't in this list; the buttons below open a tip for them.
  EXPECT_THAT(column("uipackage", "uilist_attrlist", "text_attrname"),
              ElementsAre("Max HP", "Physical Attack", "Physical Defence", "Magic Attack", "Magic Defence",
                          "Hit", "Dodge", "Crit", "Crit Resistance", "Physical Penetration",
                          "Physical Resistance", "Magic Penetration", "Magic Resistance"));
  EXPECT_EQ(control("uipackage", "uilist_attrlist/5/image_attricon").image(), "stats:hit");
  EXPECT_EQ(text("uipackage", "uilist_attrlist/0/text_attrvalue"), std::to_string(player.getHPMax()));
  EXPECT_EQ(text("uipackage", "uilist_attrlist/1/text_attrvalue"), "71");
  play("tap uipackage button_specialattr1\ntap uipackage button_specialattr2");
  // These values are hundredths of a percent: 72 is shown as 0.72%.
  EXPECT_THAT(screen("uispecialattrtip"),
              AllOf(HasSubstr("attr1: Frozen Penetration"), HasSubstr("value1: 0.72%"),
                    HasSubstr("attr2: Frozen Resistance"), HasSubstr("value2: 0.73%")));

  // Set before the page is opened, whereas the coins and the purse change while it is open and
  // have to be followed.
  ZQArena::Instance().nArenaFeat = 23;
  play("tap uipackage toggle_token");
  player.setFactionCoin(24);
  player.setVirtualCoin(eVirtualItemType::eVirtualItem_VirtualCoinSoul, 25);
  // Five thousand million doesn't fit into 32 bits, and this page writes it out where the purse
  // would shorten it.
  setPurse(5'000'000'000, 21, 22);
  EXPECT_THAT(column("uipackage", "uilist_token", "text_name"),
              ElementsAre("Money", "Gold", "Bound gold", "Arena feats", "Faction coins",
                          "League contribution", "Souls"));
  // Nothing has set the league's contribution, and its row stays in the list with 0.
  EXPECT_THAT(column("uipackage", "uilist_token", "text_num"),
              ElementsAre("5000000000", "21", "22", "23", "24", "0", "25"));
  EXPECT_EQ(control("uipackage", "uilist_token/3/button_tokenshop").GetUserDataNumber(0), 3);
}

TEST_F(BagScreenTest, ShowsWhatIsWornOnEachPart) {
  const auto redraw = [] { uipackage::Instance().refreshEquip(); };
  wear({stackOf(GoldRing)}, 5);
  redraw();
  // With no weapon worn, the place shows a picture of its own, and tapping it opens nothing.
  EXPECT_EQ(control("uipackage", "image_weapon").image(), "equipment_1");
  EXPECT_EQ(control("uipackage", "image_ring").image(), "icon606");
  EXPECT_EQ(control("uipackage", "image_qualitybg_ring").image(), "quality5");
  for (const char* hidden :
       {"image_qualitybg_weapon", "group_strengthen_weapon", "group_strengthen_ring", "image_sequence_ring"})
    EXPECT_FALSE(sees("uipackage", hidden)) << hidden;
  play("tap uipackage button_equip_weapon");
  EXPECT_FALSE(isShown("uiitemequipinfo"));
  play("tap uipackage button_equip_ring");
  EXPECT_THAT(screen("uiitemequipinfo"), HasSubstr("Gold Ring"));

  ItemData eternal = stackOf(EpicSword);
  eternal.add_skill().set_skillid(13001);
  eternal.add_skill().set_skillid(13002);
  wear({eternal}, 5);
  ZQRPManager& badges = ZQRPManager::Instance();
  // Clears the conditions first, so that the helmet's dot is the one lit and the armour's stays
  // dark.
  badges.removeConditions(RPSystem::EquipCheckup);
  badges.updateCondition(RPSystem::EquipCheckup, EquipPart::Equip_Helmet, {});
  redraw();
  EXPECT_EQ(text("uipackage", "text_num_weapon"), "5");
  EXPECT_EQ(control("uipackage", "image_sequence_weapon").image(), "glow");
  for (const char* shown : {"text_num_weapon", "group_effect_weapon", "image_redpoint_helmet"})
    EXPECT_TRUE(sees("uipackage", shown)) << shown;
  EXPECT_FALSE(sees("uipackage", "group_effect_ring") || sees("uipackage", "image_redpoint_armour"));
}

TEST_F(BagScreenTest, ShowsAndOpensTheMasterLevels) {
  EquipInfoNtfG2C ntf;
  // The parts from weapon to amulet are all strengthened to 10, which makes the master level for
  // strengthening 2. No gems are sent, so theirs stays 0.
  for (int part = EquipPart::Equip_Weapon; part <= EquipPart::Equip_Amulet; ++part) {
    EquipPartInfo info = ntf.add_parts();
    info.set_part(part);
    info.set_strengthen(10);
  }
  receive(ntf);
  uipackage::Instance().refreshEquip();
  EXPECT_EQ(text("uipackage", "text_masterstrengthen"), "2");
  EXPECT_EQ(text("uipackage", "text_mastergem"), "0");
  EXPECT_EQ(control("uipackage", "button_masterstrengthen").image(), "master_strengthen2");
  play("tap uipackage button_masterstrengthen");
  EXPECT_EQ(text("uiequipmaster", "text_title"), gameText("uiequipmaster_strengthenlevel", 2));
  play("tap uipackage button_mastergem");
  // Level 0 has a display text of its own, while the title above puts the level into a common one.
  EXPECT_EQ(text("uiequipmaster", "text_title"), gameText("uiequipmaster_gemlevel0"));
}

TEST_F(BagScreenTest, FourControlsTypeTheConsolesCode) {
  // Hidden first, so that its appearance below can only come from the touches.
  uibase::find("uidebug")->SetShow(false);
  const char* const digits =
      "tap uipackage toggle_normal\ntap uipackage toggle_equip\ntap uipackage toggle_all\n"
      "tap uipackage button_serverlevel";
  play(digits);
  EXPECT_FALSE(isShown("uidebug"));
  // The four touches have to be made twice in the same order: after the first round the window is
  // still closed.
  play(digits);
  EXPECT_TRUE(isShown("uidebug"));
}

}  // namespace
}  // namespace zq

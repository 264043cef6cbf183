/*
 * Checks the window in which the player looks at somebody else. Two tests hand in the messages
 * with hear, base info first and equipment second, and read the result from uiwatching; the last
 * one sends a real request instead. One window serves player after player, so a new base info has
 * to wipe what the previous one left.
 */
#include "RelationTest.h"
#include "chat/ZQLinkManager.h"
#include "partner/ZQCsvPartner.h"

namespace zq {
namespace {

using WatchingTest = RelationTest;

TEST_F(WatchingTest, APlayerIsShownWholeAndNothingOfHimStaysForTheNext) {
  leaveUnanswered<CatPlayerPartnerReqC2G>();
  const ZQCsvPartner& partner = *ZQCsvPartnerManager::Instance().getDataByCsvIndex(1);
  CatPlayerBaseInfoAckM2C base;
  PlayerBaseInfo info = SampleRelation::describe(base.mutable_baseinfo(), kFar);
  info.set_fightpower(2400);
  // The angle brackets must come out full-width, as the script expects, or a guild's name could
  // act as markup in the label.
  info.set_leaguename("<b>Wardens");
  info.set_titleid(2);
  info.set_headframe(102);
  info.set_equipstrength(10);
  info.set_gem(1);
  info.mutable_pet().set_petid(2);
  WatchedPartner watched = info.add_partner();
  watched.set_partnerid(partner.iPartnerID);
  watched.set_starnum(2);
  hear(base);
  CatPlayerEquipInfoAckG2C equipment;
  ItemData sword = role().newStack(10003, 1);
  for (int i = 0; i < 2; ++i) sword.add_skill();
  for (const ItemData& worn : {role().newStack(987654, 1), sword, role().newStack(10001, 1)})
    equipment.mutable_equip().add_EquipItems(worn);
  // The only part entry is a 5 and it shows at the weapon: entries belong to slots by position,
  // whatever order the worn items have.
  equipment.mutable_parts().add_PartData().set_Strengthen(5);
  equipment.mutable_fashion().mutable_cloth().set_itemid(1103);
  hear(equipment);
  play(R"(screen uiwatching
          expect text_battlepoint: 2400
          expect text_hero_level: 12
          expect text_hero_guild: ＜b＞Wardens
          expect image_honorarytitle <title:honor_2>
          expect image_upperhead <frame_gold_top>
          expect text_masterstrengthen: 2
          expect button_mastergem <master_gem1>
          expect image_icon <head_crane>
          expect text_num_weapon: 5
          expect group_effect_weapon
          expect image_sequence_weapon <common:frame5>
          expect image_armour <equipment_2>
          expect fashion_1103
          tap uiwatching button_equip_armour
          tap uiwatching button_equip_weapon
          await uiitemequipinfo Dawnbreaker)");
  act("tap uiwatching uilist_partner/0/button_partner");
  EXPECT_EQ(last<CatPlayerPartnerReqC2G>(),
            formatText("playerid: %d partnerid: %d", kFar, partner.iPartnerID));

  CatPlayerBaseInfoAckM2C next;
  // No equipment message follows for this player, so a weapon or fashion still on display could
  // only be the first one's.
  SampleRelation::describe(next.mutable_baseinfo(), kFar + 1).set_equipstrength(11);
  hear(next);
  for (const char* gone : {"Wardens", "honor_2", "frame_gold_top", "group_pet", "button_partner",
                           "master_strengthen2", "text_num_weapon", "group_effect_weapon", "fashion_1103"})
    EXPECT_EQ(screen("uiwatching").find(gone), std::string::npos) << gone;
  EXPECT_EQ(control("uiwatching", "image_weapon").image(), "equipment_1");
}

TEST_F(WatchingTest, EachSlotShowsTheStrengtheningOfItsOwnPart) {
  CatPlayerBaseInfoAckM2C base;
  SampleRelation::describe(base.mutable_baseinfo(), kFar);
  hear(base);
  CatPlayerEquipInfoAckG2C equipment;
  for (const int item : {10101, 10001}) equipment.mutable_equip().add_EquipItems(role().newStack(item, 1));
  // The armour's item is listed first, yet the 0 is the weapon's and hides its group, while the 3
  // is the armour's.
  for (const int strengthen : {0, 3}) equipment.mutable_parts().add_PartData().set_Strengthen(strengthen);
  hear(equipment);
  EXPECT_FALSE(sees("uiwatching", "group_strengthen_weapon"));
  EXPECT_TRUE(sees("uiwatching", "group_strengthen_armour"));
  EXPECT_EQ(text("uiwatching", "text_num_armour"), "3");
}

TEST_F(WatchingTest, APlayerInSightIsDressedAsHeIsSeen) {
  // The figures arrive some time after this call, so the script awaits the first of them before it
  // looks for the fashion.
  ZQLinkManager::Instance().reqCatPlayerBaseInfo(kLinnet);
  play("await uiwatching text_num_weapon: 7\nexpect fashion_2102");
}

}  // namespace
}  // namespace zq

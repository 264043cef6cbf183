// Putting on and taking off, and what the server tells of the parts.
#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "equip/EquipTest.h"
#include "headless/HeadlessEffects.h"
#include "shared/shared.enums.h"

namespace zq {

using WearingTest = EquipTest;

// Putting a piece on may ask the server to decompose the one it replaces. A stronger or an equal
// old piece is kept, and the last case keeps the River Sword although it gives way to a better
// one.
TEST_F(WearingTest, OnlyAWeakerPieceBelowPurpleIsDecomposed) {
  const struct {
    int worn, offered;
    bool decomposed;
  } cases[] = {{kTemperedSword, kRiverSword, true},
               {kTemperedSword, kIronSword, false},
               {kIronSword, kIronSword, false},
               {kRiverSword, kDawnSword, false}};
  // The Dawn Sword can be worn only from level 35.
  play("level 40");
  for (const auto& c : cases) {
    const UInt64 old = wear(c.worn), offered = give(c.offered);
    // Clears the log of requests, so the count below covers this case alone.
    server().forget();
    equipment().equip(offered);
    settle();
    EXPECT_EQ(equipment().getEquipInfo(kWeapon).guid(), offered);
    EXPECT_FALSE(bag().getItemByOnlyId(offered));
    const auto asked = sent<DecomposeItemReqC2G>();
    // The bool counts as 0 or 1, so this asks for exactly one request or none. It has to stop the
    // test, as asked[0] is read next.
    ASSERT_EQ(asked.size(), c.decomposed) << c.worn << " " << c.offered;
    if (c.decomposed)
      EXPECT_EQ(asked[0].guid(), old);
    else
      EXPECT_TRUE(bag().getItemByOnlyId(old));
  }
}

TEST_F(WearingTest, APieceThatDoesNotFitIsRefusedWithItsReason) {
  // The third item is in the bag but is no piece of equipment, and it gets the same answer as a
  // piece that has gone.
  const std::pair<UInt64, const char*> cases[] = {{give(10011), "This is made for the Assassin."},
                                                  {give(kDawnSword), "from level 35."},
                                                  {give(kWhetstone), "That piece is gone."}};
  for (const auto& [guid, reason] : cases) {
    equipment().equip(guid);
    EXPECT_TRUE(toast(reason)) << reason;
  }
  EXPECT_THAT(sent<EquipReqC2G>(), IsEmpty());
  // The Dawn Sword is tried just below its level and exactly at it. The log isn't cleared, so the
  // counts are running totals.
  for (const auto& [level, asked] : {std::pair(34, 0u), {35, 1u}}) {
    play("level " + std::to_string(level) + "\nwait 0.2");
    equipment().equip(cases[1].first);
    settle();
    EXPECT_EQ(sent<EquipReqC2G>().size(), asked) << level;
  }
}

TEST_F(WearingTest, TakingOffNeedsRoomAndLeavesTheGrowthOnThePart) {
  const UInt64 sword = wear(kRiverSword);
  give(kWhetstone, 9);
  grow(kWeapon, {.strengthen = 4, .gems = {kRuby1}});
  EXPECT_TRUE(lit(RPSystem::EquipStrengthen, kWeapon));

  // A capacity equal to the number of items leaves no free slot.
  bag().setPackCapacity(bag().getTotalItemCount());
  equipment().unEquipByPart(kWeapon);
  EXPECT_TRUE(toast("no room"));
  bag().setPackCapacity(24);
  equipment().unEquipByPart(kWeapon);
  // Nothing is worn on the armour part, so this call sends nothing and only the weapon's request
  // is expected.
  equipment().unEquipByPart(kArmour);
  settle();
  EXPECT_THAT(requests<UnEquipReqC2G>(), ElementsAre("partpos: 1"));
  EXPECT_TRUE(bag().getItemByOnlyId(sword));
  EXPECT_FALSE(equipment().getEquipInfo(kWeapon));
  // The four levels stay with the part, but its badges go out, as there is no longer a piece to
  // strengthen or identify.
  EXPECT_EQ(equipment().getPartInfo(kWeapon)->strengthen, 4);
  EXPECT_FALSE(lit(RPSystem::EquipStrengthen, kWeapon));
  EXPECT_FALSE(lit(RPSystem::EquipCheckup, kWeapon));
}

TEST_F(WearingTest, TheRoleHoldsTheWeaponThatItWears) {
  const auto held = [] {
    // A fresh model is dressed each time, so the string holds what the role wears now and nothing
    // from an earlier call.
    const auto model = std::make_shared<HeadlessControl>("model");
    ZQActorMain::Instance().flushAvatarUIActor(model);
    std::string parts;
    for (const auto& [part, path] : model->model.parts) parts += path + " ";
    return parts;
  };
  wear(kIronSword);
  EXPECT_THAT(held(), HasSubstr("sword_iron"));
  equipment().equip(give(kRiverSword));
  settle();
  EXPECT_THAT(held(), HasSubstr("sword_river"));
  // Counted before the weapon is taken off, so the one sound belongs to putting it on.
  EXPECT_EQ(HeadlessEffects::Instance().count("audio/audio_ui_common_chuanshangzhuangbei.bundle"), 1);
  equipment().unEquipByPart(kWeapon);
  settle();
  EXPECT_THAT(held(), Not(HasSubstr("sword_river")));
}

// The server may name an item that the client's tables don't have. The change must neither remove
// it from the bag nor count it twice.
TEST_F(WearingTest, APieceUnknownToTheseTablesStaysInTheBag) {
  const ItemData piece = role().newStack(19999, 1);
  role().addStack(piece);
  ItemChangeAckG2C ack;
  ack.set_reason(EItemChange::EItemChange_Equip);
  ack.add_changeitem(piece);
  receive(ack);
  EXPECT_EQ(bag().getItemNumber(19999), 1);
}

// Fields that a notice leaves out are unchanged, not zero. The armour thus goes from star level 7
// to 8 and keeps its strengthening and its gem.
TEST_F(WearingTest, APartNoticeChangesOnlyWhatItCarries) {
  grow(kArmour, {.strengthen = 3, .starlv = 7, .gems = {kJade1}});
  PartChangeNtfG2C ntf;
  ntf.set_star(40);
  // There is no such part, and the entry must not stop those after it from being read.
  ntf.add_parts().set_part(400);
  EquipPartInfo armour = ntf.add_parts();
  armour.set_part(kArmour);
  armour.set_starlv(8);
  // A second entry for the armour carries nothing but its number. If missing fields were read as
  // 0, it would wipe out the 8 set just before.
  ntf.add_parts().set_part(kArmour);
  receive(ntf);
  EXPECT_EQ(HeadlessEffects::Instance().count("audio/audio_ui_common_xiangqianbaoshi.bundle"), 1);
  EXPECT_TRUE(toast("Star points +40"));
  const PartInfo& info = *equipment().getPartInfo(kArmour);
  EXPECT_THAT((std::array{info.strengthen, info.starlv}), ElementsAre(3, 8));
  EXPECT_THAT(info.gems, ElementsAre(kJade1));
  EXPECT_FALSE(isShown("uibatchesofpromotion"));

  PartChangeNtfG2C master;
  master.set_starmaster(1);
  receive(master);
  // The second notice says nothing of star points, so the 40 from the first remain.
  EXPECT_EQ(equipment().iStarPoint, 40);
  const ZQActorMain& self = ZQActorMain::Instance();
  EXPECT_EQ(self.getStarMaster(), 1);
  // A new master's effect doesn't start at once but one whole cycle from now.
  EXPECT_NEAR(self.getStarEffectStartTime() - ZQGameClient::Instance().getTime(),
              ZQConfig::Instance().fStarEffectCDTime, 0.3);
}

TEST_F(WearingTest, OneStepAndTenOfAPartAreNotAddedUp) {
  // With no answer coming, each first request stays open, and a later one for the same part is
  // dropped whatever its number of steps. The wait is kept for each part, so the weapon's doesn't
  // hold up the armour.
  leaveUnanswered<StrengthenReqC2G>();
  grow(kWeapon, {.strengthen = 9});
  for (const auto& [part, times] : {std::pair{kWeapon, 1}, {kWeapon, 10}, {kArmour, 10}, {kArmour, 1}})
    equipment().reqStrengthen(part, times);
  EXPECT_THAT(requests<StrengthenReqC2G>(), ElementsAre("partid: 1 times: 1", "partid: 2 times: 10"));
}

TEST_F(WearingTest, RequestsStopAtTheLimitsOfGrowth) {
  // Level 20 is the end for any role, whereas 15 is refused because of the role's present level.
  // Both are caught before a request is sent.
  for (const auto& [level, reason] : {std::pair{20, "any further"}, {15, "Reach a higher level"}}) {
    grow(kWeapon, {.strengthen = level});
    equipment().reqStrengthen(kWeapon, 1);
    EXPECT_TRUE(toast(reason));
  }
  EXPECT_THAT(sent<StrengthenReqC2G>(), IsEmpty());

  // The trousers lead the second ball.
  for (const auto& [level, reason] :
       {std::pair{30, "as bright as they get"}, {10, "must break through first"}}) {
    grow(kTrousers, {.starlv = level});
    // The arguments are the ball and the number of steps, so 2 is the second ball and not a part.
    // Level 30 is the end; level 10 is full as long as there is no master.
    equipment().reqStar(2, 1);
    EXPECT_TRUE(toast(reason));
  }
  // With master 1 the same level 10 counts as the start of the next ten, so the raise goes
  // through.
  smith().starMaster = 1;
  grow(kTrousers, {.starlv = 10});
  give(SampleEquip::kStarPointItem, 50);
  equipment().reqStar(2, 1);
  EXPECT_TRUE(toast("shines brighter"));
  EXPECT_THAT(requests<StarReqC2G>(), ElementsAre("partid: 2 tims: 1"));
  // The helmet is the ball's second part. It rises by one from its own level 0 and doesn't catch
  // up with the trousers.
  EXPECT_EQ(equipment().getPartInfo(EquipPart::Equip_Helmet)->starlv, 1);
  // A raise from level 10 costs 10 + 2 * 10 = 30, which leaves 20 of the 50 points.
  EXPECT_EQ(equipment().iStarPoint, 20);
}

}  // namespace zq

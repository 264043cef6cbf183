/*
 * Checks how the client's roster, teams, souls and partner bag follow the server's messages, and
 * what the player is told about them. Most tests change the sample server's records or hand the
 * client a message directly, then read the managers and the screen. Others go the opposite way and
 * count the requests that the client sends. Records are handles to shared data, so a change made
 * through a copy is seen by the original.
 */
#include "PartnerTest.h"
#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "mainscreen/uifightpowerguidance.h"
#include "partner/ZQPartnerItemManager.h"
#include "partner/ZQPartnerTeam.h"
#include "partner/uipartnerlottery.h"
#include "partner/uipartnermain.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SamplePets.h"
#include "shared/ZQRPManager.h"

namespace zq {
namespace {

class RosterTest : public PartnerTest {
 protected:
  // The key is a partner's id in lists of partner souls, but a grade in lists of common souls.
  static void addSouls(PartnerSoulData souls, int key, int count) {
    souls.set_partnerid(key);
    souls.set_soulnum(count);
  }
  static bool isLit(int system) { return ZQRPManager::Instance().checkRP(system, true); }
};

TEST_F(RosterTest, AListReplacesAllButCommonSoulsThatItLacks) {
  join(Lark);
  PartnerListNtfG2C list;
  list.add_enablepartnerdatalist(partnerServer().add(Bram, 7, 6));
  addSouls(list.add_unableenablepartnerdatalist(), Corvin, 29);
  // The battle team keeps its zeros, since an empty slot has a place there. The tower team drops
  // them, so 102, 0, 101 becomes Sable and Bram.
  for (const int id : {0, 101}) list.add_partnercombatlistnormal(id);
  for (const int id : {102, 0, 101}) list.add_partnercombatlisttower(id);
  addSouls(list.add_commonsoullist(), 2, 13);
  receive(list);
  EXPECT_EQ(roster().getPartner(Lark), nullptr);
  EXPECT_THAT(roster().getEnablePartnerList(), ElementsAre(&partner(Bram)));
  EXPECT_THAT(roster().getBattleList(), ElementsAre(0, Bram));
  EXPECT_THAT(roster().getTowerList(), ElementsAre(Sable, Bram));
  EXPECT_EQ(std::tuple(partner(Bram).getShowStar(), partner(Bram).getQuality()), std::tuple(1, 3));
  // Corvin is known only by his 29 souls. He has a star of 3 from the tables but shows none, as he
  // hasn't joined.
  EXPECT_EQ(std::tuple(partner(Corvin).getStar(), partner(Corvin).getShowStar()), std::tuple(3, 0));
  EXPECT_FALSE(partner(Corvin).isCanBeActivated());

  // A reset keeps the roster. Only the next list removes those it doesn't name, and even then the
  // common souls stay, because a list without them says nothing about them.
  roster().reset();
  EXPECT_EQ(partner(Bram).getLevel(), 7);
  receive(PartnerListNtfG2C());
  EXPECT_EQ(roster().getPartner(Bram), nullptr);
  EXPECT_EQ(roster().getCommonSoul(2), 13);
  EXPECT_EQ(roster().getCommonSoul(1), 0);

  // Here the common souls go as well, so the next role doesn't start with them.
  roster().forgetRole();
  receive(PartnerListNtfG2C());
  EXPECT_EQ(roster().getCommonSoul(2), 0) << "they were another role's";
}

TEST_F(RosterTest, StarsComeInRowsOfFiveAndUnlockSkillsAndSpecialities) {
  // From star 1 on the number shown is (star - 1) % 5 + 1, so 5 gives 5 and 6 starts over at 1.
  // Star 0 stays 0.
  for (const auto& [star, shown] : {std::pair{0, 0}, {1, 1}, {5, 5}, {6, 1}, {10, 5}, {11, 1}})
    EXPECT_EQ(ZQPartnerManager::getShowStar(star), shown);
  // No row exists for star 99, and the quality falls back to 1.
  EXPECT_EQ(roster().getQuality(99, 1), 1);
  join(Bram, 1, 3);
  EXPECT_THAT(partner(Bram).getSkill(), ElementsAre(42003, 42004));
  EXPECT_THAT(partner(Bram).getSpeciality(), ElementsAre(1));
  join(Bram, 1, 7);
  EXPECT_THAT(partner(Bram).getSpeciality(), ElementsAre(1, 2));
  // Seven is the last star, so there is no next row. Callers have to expect null here.
  EXPECT_EQ(partner(Bram).getStarNextCsv(), nullptr);
}

TEST_F(RosterTest, OnlyThoseOfTheBattleTeamCarryATip) {
  const ClientPartnerData bram = join(Bram, 9);
  // Enough souls for a star, but Bram isn't in the battle team yet, so neither he nor the menu
  // shows a tip.
  give(BramSoul, 10);
  EXPECT_FALSE(partner(Bram).getIsShowRedTip());
  EXPECT_FALSE(isLit(RPSystem::PartnerSystem));
  setTeam({Bram});
  EXPECT_TRUE(partner(Bram).getIsShowAddStar());
  EXPECT_TRUE(isLit(RPSystem::PartnerSystem));

  // The record is const, so the setter is called on a copy, which writes to the same data.
  // `update` then sends the changed record.
  ClientPartnerData(bram).set_star(7);
  update(bram);
  give(LinenCap);
  EXPECT_FALSE(isLit(RPSystem::PartnerInfo)) << "the top star costs nothing, and the cap needs level 10";
  ClientPartnerData(bram).set_level(10);
  update(bram);
  EXPECT_TRUE(partner(Bram).getIsShowEquip());

  // The cap in the bag no longer counts once its slot is filled, and five of six items aren't
  // enough to advance. The sixth brings the tip back for another reason.
  wear(bram, {15101, 15102, 15103, 15104, 15105});
  update(bram);
  EXPECT_FALSE(partner(Bram).getIsShowRedTip());
  wear(bram, {15101, 15102, 15103, 15104, 15105, 15106});
  update(bram);
  EXPECT_TRUE(partner(Bram).getIsShowAdvance());
  // This is the role's own level, not the partner's. Below the level that opens equipment, the tip
  // goes out although Bram could advance.
  ZQActorMain::Instance().setLevel(7);
  EXPECT_FALSE(partner(Bram).getIsShowRedTip()) << "equipment isn't open yet";
}

TEST_F(RosterTest, TeamsGoWithoutGapsAndChangeOnlyWhenTheServerAgrees) {
  join(Bram);
  join(Sable);
  // Empty slots are left out of the request, and the order of the others is kept.
  roster().reqPartnerSetBattle({0, Sable, 0, Bram});
  roster().reqPartnerSetTower({Bram, 0});
  EXPECT_TRUE(toast("Your battle team is set."));
  EXPECT_THAT(ints(sent<PartnerSetBattleReqC2G>().at(0).partneridlist()), ElementsAre(Sable, Bram));
  EXPECT_THAT(ints(sent<PartnerSetBattleTowerReqC2G>().at(0).partneridlist()), ElementsAre(Bram));
  // A refusal leaves both teams as the server last confirmed them. 77 is no known code and gets no
  // message of its own.
  receiveResult<PartnerSetBattleAckG2C>(EPartnerSetBattleResult::ePartnerSetBattle_Failed);
  receiveResult<PartnerSetBattleTowerAckG2C>(77);
  EXPECT_TRUE(toast("That team can't be set."));
  EXPECT_THAT(roster().getBattleList(), ElementsAre(Sable, Bram));
  EXPECT_THAT(roster().getTowerList(), ElementsAre(Bram));
}

TEST_F(RosterTest, ASlotThatOpensGetsTheStrongestOfTheOthers) {
  join(Bram, 30);
  join(Sable, 2);
  join(Lark, 9);
  join(Yarrow, 5);
  setTeam({Bram});
  // At level 39 one of two slots is free, yet nothing is sent: a free slot alone is no reason to
  // fill it. Level 40 opens another, and Lark at level 9 is chosen before Yarrow at 5 and Sable at
  // 2.
  play("level 39\nwait 1");
  EXPECT_EQ(roster().getMaxBattleCount(), 2);
  EXPECT_THAT(sent<PartnerSetBattleReqC2G>(), IsEmpty());
  play("level 40\nwait 1");
  EXPECT_THAT(roster().getBattleList(), ElementsAre(Bram, Lark));
  setTeam({Bram, Sable, Yarrow});
  // Called without a new slot, this must not send a second request.
  roster().onLevelUp();
  settle();
  EXPECT_EQ(sent<PartnerSetBattleReqC2G>().size(), 1u);
}

TEST_F(RosterTest, TheGuidanceMeasuresTheBattleTeamAndTheStrongestPet) {
  ZQConfig::Instance().fPartnerPowerFactor = 1.5;
  // Only Bram and Sable count. Lark is left out of the team despite the higher level, and Moss is
  // in it without having joined, which adds nothing.
  const int power = join(Bram, 4).power() + join(Sable, 11).power();
  join(Lark, 20);
  setTeam({Bram, Moss, Sable});
  const ClientPetData pet = SamplePets::Instance().make({.level = 9});
  // A weaker pet is added first, so the first in the list would be the wrong answer.
  SamplePets::Instance().add(SamplePets::Instance().make({}));
  SamplePets::Instance().add(pet);
  settle();
  EXPECT_EQ(uifightpowerguidance::Instance().getCurPowerByType(5), 1.5 * power);
  EXPECT_EQ(uifightpowerguidance::Instance().getCurPowerByType(3), pet.petpower());
}

TEST_F(RosterTest, ANewPartnerIsPresentedUnlessTheLotteryDoesThat) {
  AddPartnerNtfG2C added;
  added.mutable_partnerdata().copy(partnerServer().add(Lark));
  // While the lottery is open it presents what was won, so the new partner and the souls are
  // stored without a word.
  uipartnerlottery::Instance().SetShow(true);
  receive(added);
  give(SableSoul, 3);
  give(DimSoul, 4);
  EXPECT_TRUE(isSilent());
  EXPECT_FALSE(isShown("uipartnershow"));
  EXPECT_EQ(std::tuple(partner(Sable).getSoulNum(), roster().getCommonSoul(1)), std::tuple(3, 4));

  uipartnerlottery::Instance().SetShow(false);
  // The same message again, now with the lottery closed: it brings both the notice and the reveal.
  // A single partner needs no button to skip the rest.
  receive(added);
  EXPECT_TRUE(toast("Lark has joined you."));
  EXPECT_EQ(text("uipartnershow", "text_partnername"), "Lark");
  EXPECT_FALSE(sees("uipartnershow", "button_skip"));
}

TEST_F(RosterTest, SoulsAreAnnouncedByWhatWasGained) {
  // Souls from the lottery are counted but not announced, as the lottery shows them itself.
  give(SableSoul, 3, EItemChange::EItemChange_PartnerItem_Lottery);
  give(ClearSoul, 1, EItemChange::EItemChange_PartnerItem_Lottery);
  EXPECT_TRUE(isSilent());
  give(SableSoul, 7);
  give(ClearSoul, 5);
  EXPECT_FALSE(isSilent());
  play("await uinotification Clear Soul");
  // Sable has 3 + 7 = 10 souls and the notice says 7, the gain and not the total. Ten are enough
  // to activate her, but souls alone don't open the reveal.
  EXPECT_THAT(screen("uinotification"), testing::ContainsRegex("7[^\n]*Sable's Soul"));
  EXPECT_THAT(screen("uinotification"), testing::ContainsRegex("5[^\n]*Clear Soul"));
  EXPECT_TRUE(partner(Sable).isCanBeActivated());
  EXPECT_FALSE(isShown("uipartnershow"));

  // With this reason the souls stand for a partner won again. The notice says so in place of the
  // usual line about souls, and the reveal opens.
  give(BramSoul, 4, EItemChange::EItemChange_PartnerItem_Split);
  EXPECT_TRUE(toast("You have Bram already, and get 4 souls instead."));
  EXPECT_THAT(screen("uinotification"), Not(HasSubstr("Bram's Soul")));

  PartnerAddSoulNtfG2C more;
  more.set_reason(EItemChange::EItemChange_PartnerItem_Split);
  // Bram's reveal is still open, so these two wait behind it and come in order, one for each tap.
  for (const int id : {Lark, Yarrow}) addSouls(more.add_partnersoullist(), id, 1);
  receive(more);
  for (const char* revealed : {"Bram", "Lark", "Yarrow"}) {
    EXPECT_EQ(text("uipartnershow", "text_partnername"), revealed);
    EXPECT_TRUE(sees("uipartnershow", "button_skip"));
    play("tap uipartnershow button_next");
  }
  EXPECT_FALSE(isShown("uipartnershow"));
}

TEST_F(RosterTest, ThePartnerBagMergesChangesAndTellsOfGainsOnly) {
  ZQPartnerItemManager& bag = ZQPartnerItemManager::Instance();
  // The count is the new total of the item, not the difference. The bag works out the gain itself.
  const auto change = [&](int item, int count, int reason = 0) {
    PartnerItemChangeAckG2C ack;
    ack.set_reason(reason);
    PartnerItemData entry = ack.add_itemlist();
    entry.set_itemid(item);
    entry.set_itemnum(count);
    receive(ack);
  };
  uibase::find("uipartnerbag")->SetShow(true);
  // What the lottery gives flies into the bag as an icon and gets no line of text.
  change(Scrap, 6, EItemChange::EItemChange_PartnerLottery);
  EXPECT_THAT(screen("uiitemfly"), HasSubstr("icon_item_15151"));
  change(Notes, 2, EItemChange::EItemChange_PartnerLottery);
  // A total of 0 removes the entry, and a loss isn't announced.
  change(Scrap, 0);
  EXPECT_TRUE(isSilent());
  EXPECT_THAT(column("uipartnerbag", "uilist_bag", "text_num"), ElementsAre("2"));
  // From 2 to 9 is a gain of 7, which is the number announced.
  change(Notes, 9);
  change(Scrap, 1);
  EXPECT_THAT(screen("uinotification"), testing::ContainsRegex("7[^\n]*Drill Notes"));
  EXPECT_THAT(column("uipartnerbag", "uilist_bag", "text_name"), ElementsAre("Hide Scrap", "Drill Notes"));

  // The bag was already asked for at the entry, so this sends nothing. After the reset the same
  // call asks again.
  bag.initReq();
  bag.reset();
  EXPECT_EQ(bag.getItemNum(Notes), 0);
  bag.initReq();
  settle();
  EXPECT_EQ(sent<PartnerItemBagReqC2G>().size(), 2u) << "one at the entry, and one after the reset";
}

TEST_F(RosterTest, RefusalsAreToldByTheirNamesAndOtherCodesNotAtAll) {
  // Too few souls is a known code, yet it stays silent like the unknown 77.
  receiveResult<PartnerActiveAckG2C>(EPartnerActiveResult::ePartnerActiveResult_SoulNotEnough);
  receiveResult<PartnerAddStarAckG2C>(77);
  receiveResult<ComposePartnerItemAckG2C>(77);
  receiveResult<PartnerAdvancedAckG2C>(EPartnerAdvancedResult::ePartnerAdvanced_Success);
  EXPECT_TRUE(isSilent());
  // A success without its record reads as partner 0, which must not end up in the roster.
  EXPECT_EQ(roster().getPartner(0), nullptr) << "a success without its record";

  receiveResult<PartnerAddEquipAckG2C>(EPartnerAddEquipResult::ePartnerAddEquip_Level);
  EXPECT_TRUE(toast("Your partner can't wear that yet."));
  receiveResult<PartnerAddStarAckG2C>(EPartnerAddStarResult::ePartnerAddStar_MaxLevel);
  EXPECT_TRUE(toast("This partner has all its stars."));
  receiveResult<PartnerAdvancedAckG2C>(EPartnerAdvancedResult::ePartnerAdvanced_Equip);
  EXPECT_TRUE(toast("Your partner must wear all six items."));
  receiveResult<ComposePartnerItemAckG2C>(EComposeSplit_Result::EComposeSplit_LackBagPlace);
  EXPECT_TRUE(toast("Your bag is full."));
  receiveResult<PartnerTaskAcceptAckG2C>(EPartnerTaskAcceptResult::ePartnerTaskAccept_PartnerInTask);
  EXPECT_TRUE(toast("One of them is away already."));
}

TEST_F(RosterTest, TheDungeonTeamFollowsTheServerAndOnlyOwnTowerHPIsKept) {
  // Bram's own maximum differs from the 600 that the team message gives him, so the two sources
  // can't be mixed up unnoticed below.
  const int full = join(Bram).maxhp();
  ZQPartnerTeam& team = ZQPartnerTeam::Instance();
  PartnerTeamInfoNtfG2C info;
  for (const int id : {Bram, Sable}) {
    PartnerTeamMember member = info.add_partnerlist();
    member.set_partnerid(id);
    member.set_hp(500);
    member.set_maxhp(600);
    member.set_level(4);
  }
  int events = 0;
  EventListener count([&](const ZQEvent&) { ++events; });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::TeamInfo, count);
  receive(info);
  const std::int64_t me = ZQActorMain::Instance().getID();
  // The team list takes the new HP every time. Bram's own tower HP changes only if the master is
  // this role and the sync flag is set: 400 belongs to someone else, 300 isn't to be synced, and
  // 200 is kept.
  for (const auto& [hp, master, sync, kept] :
       {std::tuple{400, me + 1, true, full}, {300, me, false, full}, {200, me, true, 200}}) {
    PartnerTeamHPChangeNtfG2C change;
    change.set_partnerid(Bram);
    change.set_hp(hp);
    change.set_masterid(Int64(master));
    change.set_synctowerhp(sync);
    receive(change);
    EXPECT_THAT(team.getPartnerList(),
                ElementsAre(testing::FieldsAre(Bram, hp, 600, 4), testing::FieldsAre(Sable, 500, 600, 4)));
    EXPECT_EQ(partner(Bram).getTowerHP(), kept);
  }
  // One event for the team list and one for each of the three HP changes.
  EXPECT_EQ(events, 4);
  receive(PartnerRecoverTowerHPNtfG2C());
  EXPECT_EQ(partner(Bram).getTowerHP(), full);

  // The request goes out even without the gold, and the server's refusal brings the message.
  team.reqPartnerRelive(Sable);
  EXPECT_TRUE(toast("You are short of bound gold."));
  EXPECT_EQ(sent<PartnerReliveReqC2G>().at(0).partnerid(), Sable);
  // Leaving for another map ends the team.
  play("map 2\nwait 3");
  EXPECT_THAT(team.getPartnerList(), IsEmpty());
}

TEST_F(RosterTest, EachEntryIntoTheWorldAsksOnceForWhatTheServerDoesNotPush) {
  // Opens the partner screen and waits, so that a second request caused by either would be
  // counted. Bag, stories, expeditions and lottery are each asked for once.
  const auto asked = [this] {
    uipartnermain::Instance().show();
    client->wait(5);
    return std::vector{sent<PartnerItemBagReqC2G>().size(), sent<PartnerStoryReqC2G>().size(),
                       sent<PartnerTaskListReqC2G>().size(), sent<PartnerLotteryInfoReqC2G>().size()};
  };
  EXPECT_THAT(asked(), testing::Each(1u));
  // The counts start over, so the second entry is measured by itself. It has to ask again, as
  // nothing from the first may stand in for it.
  server().forget();
  play("nextday\nawait uichooserole button_create\ntap uichooserole button_create\nwait 5");
  EXPECT_THAT(asked(), testing::Each(1u));
}

}  // namespace
}  // namespace zq

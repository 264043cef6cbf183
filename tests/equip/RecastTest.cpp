// The recast page and the skill transfer.
#include "core/core.enums.h"
#include "equip/EquipTest.h"
#include "equip/uiequiprandompro.h"
#include "sample/servers/SampleVariables.h"

namespace zq {

// Drives the recast page as a player would, by taps and toggles, and checks both what the page
// shows and which requests reach the server. Most of its tests begin with openOn, which puts on a
// sword and hands out the materials, and then lock lines and recast; the settle inside these
// helpers lets a result arrive before the next check. Tests that set a latency tap through play
// instead, so that they can act while an answer is under way. A second fixture checks in the same
// way how skills move from one piece to another.
class RecastTest : public EquipTest {
 protected:
  void openOn(const std::vector<Line>& lines) {
    wear(kRiverSword, lines);
    give(kRecastStone, 9);
    give(kWax, 2);
    uiequiprandompro::Instance().showPart(kWeapon);
    settle();
  }
  // Lines count from 1 here and in the requests, but rows of the list from 0, so lock(3) touches
  // row 2.
  void lock(int line, bool on = true) {
    HeadlessUI::Instance().toggle(page, "uilist_oldpro/" + std::to_string(line - 1) + "/toggle_lock", on);
  }
  void recast() {
    play("tap uiequiprandompro button_recast");
    settle();
  }
  static int guideVariable() {
    return SampleVariables::Instance().values[EActorMainVarIndex::EquipRecastGuide];
  }

  const std::string page = "uiequiprandompro";
  const Line hit{ECharAttr::CharAttr_Hit, 2}, dodge{ECharAttr::CharAttr_Dodge, 3};
  const Line special{ECharAttr::CharAttr_SpecAttack2, 1, EquipQualityType::EquipQuality_Orange};
};

TEST_F(RecastTest, TwoLinesCanBeLockedAndRaiseTheCost) {
  openOn({hit, dodge, special});
  EXPECT_EQ(control(page, "uilist_oldpro").GetListItemCount(), 6);
  EXPECT_EQ(text(page, "uilist_oldpro/1"), "<color=#4DA6FFFF>Dodge +3</color>");
  EXPECT_THAT(text(page, "uilist_oldpro/2"), HasSubstr("Spells burn through wards"));
  EXPECT_EQ(text(page, "text_powerold"), "114");
  EXPECT_EQ(text(page, "text_oldscore"), "30% of the best");
  EXPECT_EQ(text(page, "group_itemcost1/text_num"), "9/1");

  lock(3);
  lock(1);
  // Two lines are locked already, so this third lock is refused and its toggle goes back to off.
  lock(2);
  EXPECT_FALSE(control(page, "uilist_oldpro/1/toggle_lock").GetToggleOn());
  EXPECT_TRUE(toast("Only two lines"));
  // Money changes and the page redraws, which must leave both locks and their price alone. A
  // recast takes 1 stone without locks, 2 with one lock and 4 with two.
  give(1, 5);
  EXPECT_EQ(text(page, "group_itemcost1/text_num"), "9/4");
  EXPECT_EQ(text(page, "group_itemcost2/text_num"), red("2/3"));
  give(kWax);
  recast();
  lock(3, false);
  EXPECT_EQ(text(page, "group_itemcost1/text_num"), "5/2");
  // The request names the lines in the order in which they were locked, not by their place on the
  // piece.
  EXPECT_THAT(requests<EquipRecastReqC2G>(), ElementsAre("partid: 1 index: 3 index: 1"));

  play("tap uiequiprandompro button_close");
  uiequiprandompro::Instance().showPart(kWeapon);
  EXPECT_FALSE(control(page, "uilist_oldpro/0/toggle_lock").GetToggleOn());
  EXPECT_EQ(text(page, "group_itemcost1/text_num"), "5/1");
}

TEST_F(RecastTest, AResultListsKeptLinesFirstRevealsItsScoreAndIsSaved) {
  openOn({hit, dodge});
  play("tap uiequiprandompro button_save");
  EXPECT_TRUE(toast("nothing to save"));
  // The kept line moves from place 2 to row 0 of the result and is marked with an image; the newly
  // rolled lines follow without one.
  lock(2);
  recast();
  EXPECT_THAT(text(page, "uilist_newpro/0"), HasSubstr("Dodge +3"));
  EXPECT_TRUE(sees(page, "uilist_newpro/0/image"));
  EXPECT_THAT(text(page, "uilist_newpro/1"), HasSubstr("Hit +6"));
  EXPECT_FALSE(sees(page, "uilist_newpro/1/image"));
  EXPECT_EQ(text(page, "text_recast"), "Recast again");
  // The settle after the recast ends before the score is revealed; that takes up to another
  // second.
  EXPECT_FALSE(sees(page, "text_powernewup"));
  client->wait(1);
  give(1, 5);  // a redraw doesn't take the score away again
  EXPECT_TRUE(sees(page, "text_powernewup"));
  EXPECT_FALSE(sees(page, "text_powernewdown"));
  EXPECT_TRUE(sees(page, "image_redpointsave"));
  EXPECT_EQ(text(page, "text_powernewup"), "297");

  play("tap uiequiprandompro button_save");
  settle();
  EXPECT_EQ(text(page, "text_powerold"), "297");
  EXPECT_EQ(equipment().getEquipInfo(kWeapon).attr().size(), 3);
  EXPECT_EQ(control(page, "uilist_newpro").GetListItemCount(), 0);
  EXPECT_EQ(text(page, "text_recast"), "Recast");
}

TEST_F(RecastTest, TheWarningOfABetterResultActsOnWhatItAsked) {
  openOn({hit, dodge});
  recast();
  // Drops the first recast from the record of requests, so that the checks below see only what the
  // answers to the message box cause.
  server().forget();

  recast();
  play("tap uimessagebox button_close");
  settle();
  EXPECT_THAT(sent<EquipRecastReqC2G>(), IsEmpty());

  lock(1);
  recast();
  // Locked while the box is open. Cancel recasts after all, but with the locks from the moment of
  // the question, so only index 1 is sent.
  lock(2);
  play("tap uimessagebox button_cancel");
  settle();
  EXPECT_THAT(requests<EquipRecastReqC2G>(), ElementsAre("partid: 1 index: 1"));

  recast();
  play("tap uimessagebox button_ok");
  settle();
  EXPECT_THAT(requests<EquipRecastSaveReqC2G>(), ElementsAre("partid: 1"));
}

TEST_F(RecastTest, OnlyALongerResultWithAHigherScoreIsWorthAWarning) {
  const Line strong{ECharAttr::CharAttr_PhysicalAttack, 50}, weak{ECharAttr::CharAttr_Hit, 1};
  // The worn piece has two lines. The first result scores higher with just as many, the second has
  // three but scores lower, so each meets only one of the two conditions.
  for (const auto& lines : {std::vector{strong, strong}, {weak, weak, weak}}) {
    ItemData result;
    result.set_guid(wear(kRiverSword, {strong, hit}));
    smith().recasts[kWeapon] = withLines(result, lines);
    uiequiprandompro::Instance().showPart(kWeapon);
    equipment().reqOldRecast();
    settle();
    // With no result on the page there could be no warning either, and the check below would prove
    // nothing.
    ASSERT_EQ(control(page, "uilist_newpro").GetListItemCount(), lines.size());
    recast();
    ASSERT_FALSE(isShown("uimessagebox")) << lines.size();
  }
  EXPECT_EQ(sent<EquipRecastReqC2G>().size(), 2);
}

TEST_F(RecastTest, ALateResultLeavesThePlayersChoiceOnThePage) {
  wear(kCoat, {dodge});
  wear(kRiverSword, {hit});
  give(kRecastStone, 9);
  open(uiequipmain::Recast, kWeapon);
  server().latency = 0.5;
  play("tap uiequiprandompro button_recast\ntoggle uiequipmain uilist_equip/1/toggle_chosen on\nwait 1");
  EXPECT_EQ(uiequiprandompro::Instance().getPart(), kArmour);
  // The result arrived while the armour was chosen; it was kept for the weapon and is there on
  // return.
  play("toggle uiequipmain uilist_equip/0/toggle_chosen on");
  EXPECT_GT(control(page, "uilist_newpro").GetListItemCount(), 0);
}

TEST_F(RecastTest, AResultThatNobodyHasSeenIsNotRolledAway) {
  openOn({hit, dodge});
  server().latency = 0.5;
  play("tap uiequiprandompro button_recast");
  // The first request is still unanswered, so the tap that follows is ignored. Had it been sent, a
  // second entry with index 1 would be in the list.
  lock(1);
  play("tap uiequiprandompro button_recast\nwait 1");
  EXPECT_THAT(requests<EquipRecastReqC2G>(), ElementsAre("partid: 1"));

  play(
      "tap uiequiprandompro button_recast\ntap uimessagebox button_cancel\n"
      "tap uiequiprandompro button_save\nwait 1");
  EXPECT_EQ(sent<EquipRecastReqC2G>().size(), 2);
  EXPECT_THAT(sent<EquipRecastSaveReqC2G>(), IsEmpty()) << "nor put on";
}

TEST_F(RecastTest, AResultAndItsLocksGoWithThePiece) {
  openOn({hit, dodge});
  lock(1);
  recast();
  recast();
  ASSERT_TRUE(isShown("uimessagebox"));
  equipment().equip(give(kRiverSword));
  settle();
  EXPECT_FALSE(equipment().getRecastEquipInfoByPart(kWeapon));
  EXPECT_EQ(control(page, "uilist_newpro").GetListItemCount(), 0);
  // The one recast with a lock took 2 of the 9 stones. The price of 1 shows that the lock went
  // with the old sword.
  EXPECT_EQ(text(page, "group_itemcost1/text_num"), "7/1");
  // Cancel would normally recast, but the question was about a piece that is no longer worn, so
  // nothing more is sent.
  play("tap uimessagebox button_cancel");
  EXPECT_EQ(sent<EquipRecastReqC2G>().size(), 1);
}

TEST_F(RecastTest, AResultOfAnEarlierVisitComesBack) {
  ItemData earlier;
  earlier.set_guid(wear(kRiverSword, {hit, dodge}));
  smith().recasts[kWeapon] = withLines(earlier, {hit});
  uiequiprandompro::Instance().showPart();
  client->wait(1);
  EXPECT_TRUE(sees(page, "text_powernewdown"));
  EXPECT_EQ(text(page, "text_powernewdown"), "33");
}

TEST_F(RecastTest, TheFirstOrangeLineOfAFullPieceBringsTheGuideOnce) {
  openOn({hit, dodge, special, hit, special, dodge});
  recast();
  // The first tap only starts the guide and sends no request; the second one recasts.
  EXPECT_EQ(guideVariable(), 744);
  EXPECT_THAT(sent<EquipRecastReqC2G>(), IsEmpty());
  recast();
  EXPECT_EQ(sent<EquipRecastReqC2G>().size(), 1);
}

TEST_F(RecastTest, AGuideSeenInAnEarlierSessionStaysAway) {
  SampleVariables::Instance().values[EActorMainVarIndex::EquipRecastGuide] = 750;
  openOn({hit, dodge, special, hit, special, dodge});
  recast();
  EXPECT_EQ(guideVariable(), 750);
  EXPECT_EQ(sent<EquipRecastReqC2G>().size(), 1);
}

TEST_F(RecastTest, WhoLocksALineNeedsNoGuide) {
  openOn({hit, dodge, special, hit, special, dodge});
  lock(4);
  recast();
  EXPECT_EQ(guideVariable(), 740);
  EXPECT_EQ(sent<EquipRecastReqC2G>().size(), 1);
}

TEST_F(RecastTest, APieceWithoutACostCannotBeRecast) {
  wear(kTemperedSword, {hit});
  open(uiequipmain::Recast);
  EXPECT_TRUE(sees(page, "group_cantrecast"));
  EXPECT_FALSE(HeadlessUI::Instance().tap(page, "button_recast"));
}

// Starts on the transfer page with a worn sword and two more of its kind in the bag, one plain and
// one with skills in places 1 and 3. The skill id 0 leaves place 2 empty. The coat is there as a
// second row to switch to.
class TransferTest : public EquipTest {
 protected:
  TransferTest() {
    wear(kCoat);
    worn = wear(kDawnSword);
    role().addStack(role().newStack(kDawnSword, 1));
    ItemData piece = role().newStack(kDawnSword, 1);
    for (const int id : {13002, 0, 13003}) {
      EquipSkill skill = piece.add_skill();
      skill.set_skillid(id);
      skill.set_skilllevel(1);
    }
    role().addStack(piece);
    material = piece.guid();
    settle();
    open(uiequipmain::Transfer, kWeapon);
  }
  void choose() {
    play("tap uiequipchangeskill button_equipmat\n tap uiequipchangeskillsub uilist_equip/0/button_choose");
  }
  bool change() { return HeadlessUI::Instance().tap(page, "button_change"); }

  const std::string page = "uiequipchangeskill";
  UInt64 worn, material;
};

TEST_F(TransferTest, TheSkillsMoveAfterTheEffect) {
  EXPECT_EQ(text(page, "group_skillold2/text_skillname"), "Now: Thick Hide");
  change();
  EXPECT_TRUE(toast("Choose the piece"));
  play("tap uiequipchangeskill button_equipmat");
  // The plain sword has no skills to give, so only one of the two is offered.
  EXPECT_EQ(control("uiequipchangeskillsub", "uilist_equip").GetListItemCount(), 1);
  EXPECT_EQ(text("uiequipchangeskillsub", "uilist_equip/0/uilist_skill/2/text_skillname"), "3. Lucky Seven");
  choose();
  EXPECT_EQ(text(page, "group_skillnew1/text_skillname"), "Riposte");
  EXPECT_FALSE(sees(page, "group_skillnew2"));

  EXPECT_TRUE(change());
  // The button is dead while the effect plays. The request leaves only after it, somewhere between
  // 2.7 and 3.3 seconds after the tap.
  EXPECT_FALSE(change());
  client->wait(2.7);
  EXPECT_THAT(sent<EquipTransSkillReqC2G>(), IsEmpty());
  client->wait(0.6);
  ASSERT_EQ(sent<EquipTransSkillReqC2G>().size(), 1);
  EXPECT_EQ(sent<EquipTransSkillReqC2G>()[0].guid(), worn);
  EXPECT_EQ(sent<EquipTransSkillReqC2G>()[0].costguid(), material);
  EXPECT_EQ(text(page, "group_skillold3/text_skillname"), "Now: Lucky Seven");
  EXPECT_FALSE(sees(page, "group_skillnew"));
  EXPECT_TRUE(sees(page, "group_equipshow"));
  EXPECT_FALSE(change());
  // The display of the finished piece blocks the button until it is tapped away.
  play("tap uiequipchangeskill button_void");
  EXPECT_FALSE(sees(page, "group_equipshow"));
  EXPECT_TRUE(change());

  play("toggle uiequipmain uilist_equip/1/toggle_chosen on");
  EXPECT_TRUE(sees(page, "group_cantchangeskill"));
}

TEST_F(TransferTest, ALateSuccessIsNotShownForAnotherPiece) {
  server().latency = 0.5;
  choose();
  change();
  client->wait(3);
  EXPECT_EQ(sent<EquipTransSkillReqC2G>().size(), 1);
  play("toggle uiequipmain uilist_equip/1/toggle_chosen on\nwait 1");
  EXPECT_FALSE(control(page, "group_equipshow").IsActive());
}

TEST_F(TransferTest, WhateverComesBetweenLeavesThePageReady) {
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"money", [&] { give(1, 5); }},
      {"another part, and back to the same choice",
       [&] {
         open(uiequipmain::Transfer, kArmour);
         open(uiequipmain::Transfer, kWeapon);
         choose();
       }},
      {"another worn piece", [&] { wear(kDawnSword); }},
      {"the material gone", [&] { bag().removeItemByOnlyId(material); }}};
  for (const auto& [what, happen] : cases) {
    choose();
    ASSERT_TRUE(change()) << what;
    // Each event falls between the tap and the request and must call the transfer off. The cases
    // share one page, so choose and change in the next round also prove that the last one left it
    // usable.
    happen();
    client->wait(3.2);
    EXPECT_THAT(sent<EquipTransSkillReqC2G>(), IsEmpty()) << what;
    EXPECT_FALSE(sees(page, "fx_ui_equipchangeskill")) << what;
  }
  EXPECT_TRUE(change());
}

TEST_F(TransferTest, ARefusalLeavesThePageReady) {
  choose();
  // The role loses the piece after it was chosen, so the request goes out and the server turns it
  // down.
  role().lift(material);
  change();
  client->wait(3.2);
  EXPECT_TRUE(toast("unknown error"));
  EXPECT_FALSE(sees(page, "fx_ui_equipchangeskill"));
  EXPECT_TRUE(change());
}

}  // namespace zq

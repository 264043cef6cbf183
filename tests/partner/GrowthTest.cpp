/*
 * Plays everything that makes a partner stronger: feeding experience, putting on and composing
 * equips, advancing and adding stars. The tests set up a record on the server's side, pass it on
 * with update(), touch the dialogs and compare the requests with what the button promised.
 * Advancing, adding a star and composing send their request only after an effect or a delay, so
 * the waits are part of what is tested: too short a wait finds no request yet. Several tests leave
 * requests unanswered or write the answer themselves to look at the time in between.
 */
#include "PartnerTest.h"
#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "item/ZQCsvItemsource.h"
#include "item/item.enums.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnerequip.h"
#include "partner/uipartnermain.h"
#include "protocol/common_protocol.h"
#include "protocol/item_protocol.h"

namespace zq {
namespace {

const std::string kAdvance = "uipartneradvance", kStar = "uipartnerstar",
                  kStarResult = "uipartnerstarsuccess", kLevel = "uipartnerlevelup",
                  kEquip = "uipartnerequip";
const std::vector<int> kLinen = {15101, 15102, 15103, 15104, 15105, 15106};

class PartnerGrowthTest : public PartnerTest {
 protected:
  // The hub is shown first, so the advance dialog has the partner list behind it, as when a player
  // opens it from there.
  static void open(int id) {
    uipartnermain::Instance().show();
    uipartneradvance::Instance().showByPartnerID(id);
  }
  // Opening a partner's dialog and closing it again is what makes the level page start with that
  // partner.
  void openLevels(int chosen) {
    open(chosen);
    play("tap uipartneradvance button_close\ntoggle uipartnermain toggle_levelup on");
  }
  // Item and count, of the last request.
  std::vector<std::pair<int, int>> meal() {
    // Gives the last touch time to reach the server. The portions are cleared for each request, so
    // the last one remains, and with no request the result is empty.
    settle();
    std::vector<std::pair<int, int>> portions;
    for (const auto& req : sent<PartnerAddExpReqC2G>()) {
      portions.clear();
      for (const ItemData& item : req.itemlist()) portions.emplace_back(item.itemid(), item.itemnum());
    }
    // Forgetting the requests keeps the next call from returning this meal again when nothing new
    // was sent.
    server().forget();
    return portions;
  }
};

// The gap reaches up to level 20, the player's own: 7920 + 8740 less the 160 already there is
// 16500, which 33 Notes cover.
TEST_F(PartnerGrowthTest, TheOneTapFillAsksForJustEnoughInTheOrderOfTheItems) {
  ClientPartnerData bram = join(Bram, 18);  // 7920 and 8740 to go
  bram.set_exp(160);
  // The answer repeats the old experience and takes no items. So the gap is the same in each round
  // below, while the gifts pile up in the bag.
  server().on<PartnerAddExpReqC2G>([bram](const auto&) {
    PartnerAddExpNtfG2C nothing;
    nothing.set_partnerid(Bram);
    nothing.set_curexp(bram.exp());
    server().send(nothing);
  });
  update(bram);
  openLevels(Bram);
  play("tap uipartnerlevelup button_yellow");
  EXPECT_TRUE(toast("You have nothing to teach it with."));
  using Meal = std::vector<std::pair<int, int>>;
  // Items are used up in their order before a better one is touched, and one that is missing is
  // still listed with 0. The list ends with the item that closes the gap: 3 Notes leave room for 3
  // Manuals, while 33 Notes need none.
  for (const auto& [item, count, wanted] :
       {std::tuple{Treatise, 5, Meal{{Notes, 0}, {Manual, 0}, {Treatise, 1}}},
        {Manual, 9, {{Notes, 0}, {Manual, 4}}},
        {Notes, 3, {{Notes, 3}, {Manual, 3}}},
        {Notes, 30, {{Notes, 33}}}}) {
    give(item, count);
    play("tap uipartnerlevelup button_yellow");
    EXPECT_EQ(meal(), wanted);
  }
  // A touch on a single item feeds one piece, whatever the gap is.
  play("tap uipartnerlevelup button_cost2");
  EXPECT_EQ(meal(), (Meal{{Manual, 1}}));
  // The bag still holds 3 + 30 Notes, since no answer took them away.
  EXPECT_EQ(text(kLevel, "group_itemcost1/text_num"), "33");
}

TEST_F(PartnerGrowthTest, EachTouchFeedsAPieceButNothingIsAddedToAFill) {
  leaveUnanswered<PartnerAddExpReqC2G>();
  join(Bram, 1);
  join(Sable, 1);
  give(Notes, 9);
  give(Manual, 9);
  openLevels(Bram);
  const std::string fill = "tap uipartnerlevelup button_yellow\n", piece = "tap uipartnerlevelup button_cost";
  // Three single pieces go out without waiting for answers. The fill behind them is held back,
  // because the gap it should be worked out from is about to change.
  play(piece + "1\n" + piece + "1\n" + piece + "2\n" + fill);
  EXPECT_EQ(sent<PartnerAddExpReqC2G>().size(), 3u) << "what is missing isn't known yet";
  // After a little over three seconds without an answer a fill is let through. It blocks the
  // second fill and the piece after it, so the count rises from 3 to 4.
  play("wait 3.1\n" + fill + fill + piece + "1");
  EXPECT_EQ(sent<PartnerAddExpReqC2G>().size(), 4u);
  // The fill asks for all nine Notes: the two pieces sent before were never confirmed, so the bag
  // hasn't changed.
  EXPECT_EQ(sent<PartnerAddExpReqC2G>().back().itemlist()[0].itemnum(), 9);
  // The block belongs to the partner that was being filled, so choosing Sable makes feeding
  // possible at once.
  play("toggle uipartnerlevelup uilist_partner/[Sable]/toggle_chosenpartner on\n" + piece + "1");
  EXPECT_EQ(sent<PartnerAddExpReqC2G>().back().partnerid(), Sable);
}

TEST_F(PartnerGrowthTest, TheLevelPageStartsFromThePartnerLastOpened) {
  for (const int id : {Bram, Sable, Lark, Yarrow}) join(id, id == Bram ? 20 : 3);
  setTeam({Yarrow});
  give(Notes, 5);
  uipartnermain::Instance().show();
  // No partner's dialog has been opened yet, so the page has nobody to feed and must not send a
  // request.
  play("toggle uipartnermain toggle_levelup on\ntap uipartnerlevelup button_cost1");
  EXPECT_THAT(meal(), IsEmpty()) << "nobody is chosen";
  play("toggle uipartnerlevelup uilist_partner/[Bram]/toggle_chosenpartner on");
  play("tap uipartnerlevelup button_cost1");
  // Bram is at 20, the player's own level, and is refused before anything is sent.
  EXPECT_TRUE(toast("A partner can't pass your own level."));
  play("toggle uipartnermain toggle_list on");
  openLevels(Lark);
  // Lark was opened last and leads, the team's Yarrow follows, and the rest go by level: Bram at
  // 20 before Sable at 3.
  EXPECT_THAT(column(kLevel, "uilist_partner", "text_partnername"),
              ElementsAre("Lark", "Yarrow", "Bram", "Sable"));
  EXPECT_TRUE(sees(kLevel, "uilist_partner/1/image_team") && !sees(kLevel, "uilist_partner/0/image_team"));
  play("tap uipartnerlevelup button_cost1\nwait 0.2");
  EXPECT_EQ(sent<PartnerAddExpReqC2G>().at(0).partnerid(), Lark);

  // A new team reorders the open page. Sable moves up behind Lark, who keeps the first place, and
  // Yarrow drops to the end.
  PartnerSetBattleAckG2C team;
  team.add_partneridlist(Sable);
  receive(team);
  EXPECT_THAT(column(kLevel, "uilist_partner", "text_partnername"),
              ElementsAre("Lark", "Sable", "Bram", "Yarrow"));
  EXPECT_TRUE(sees(kLevel, "uilist_partner/1/image_team") && !sees(kLevel, "uilist_partner/3/image_team"));
}

TEST_F(PartnerGrowthTest, TheBarRunsThroughALevelAndEndsOnTheExactExperience) {
  join(Bram, 1);
  openLevels(Bram);
  PartnerAddExpNtfG2C gain;
  gain.set_partnerid(Bram);
  gain.set_curexp(40);
  receive(gain);
  client->wait(1.5);
  EXPECT_EQ(text(kLevel, "uilist_partner/0/text_exp"), "40/100");
  PartnerLevelUpNtfG2C rise;
  rise.set_partnerid(Bram);
  rise.set_level(2);
  rise.set_curexp(48);
  receive(rise);
  // The message already says level 2, but the entry keeps the old level while the bar is still
  // filling up from 0.4. Only then does it start over and stop at 48 of 240, a fifth.
  EXPECT_EQ(text(kLevel, "uilist_partner/0/text_level"), "Lv. 1");
  EXPECT_GT(control(kLevel, "uilist_partner/0/slider_exp").slider(), 0.4);
  client->wait(1.5);
  EXPECT_EQ(text(kLevel, "uilist_partner/0/text_level"), "Lv. 2");
  EXPECT_EQ(text(kLevel, "uilist_partner/0/text_exp"), "48/240");
  // No row exists for level 500, so there is no number to fill towards, and the entry shows the
  // full bar instead.
  rise.set_level(500);
  receive(rise);
  client->wait(1.5);
  EXPECT_TRUE(sees(kLevel, "uilist_partner/0/group_expfull")) << "a level without a row";
}

TEST_F(PartnerGrowthTest, TheButtonPutsOnWhatCanBeWornAndThenAdvances) {
  const ClientPartnerData bram = join(Bram, 10);
  // Just the second slot is filled. The zeros are empty slots, so the position in this list is the
  // slot.
  wear(bram, {0, 15102, 0, 0, 0, 0});
  update(bram);
  open(Bram);
  play("tap uipartneradvance button_advance");
  EXPECT_TRUE(toast("There is nothing to put on."));
  // The gifts come in mixed order and include a second 15102, whose slot is taken. The requests
  // still go by slot and leave that piece out.
  for (const int item : {15106, 15102, 15101}) give(item);
  EXPECT_TRUE(sees(kAdvance, "group_equip01/image_greenplus") && sees(kAdvance, "group_equip03/text_get"));
  EXPECT_TRUE(control(kAdvance, "group_equip01/image_icon").isGray());
  EXPECT_FALSE(control(kAdvance, "group_equip02/image_icon").isGray());
  EXPECT_TRUE(sees("uipartnermylist", "uilist_list/[Bram]/button_list"));
  // The second tap comes before the answers and must not ask for the two pieces again.
  play("tap uipartneradvance button_advance\ntap uipartneradvance button_advance\nwait 0.5");
  std::vector<std::tuple<int, int, int>> asked;
  for (const auto& req : sent<PartnerAddEquipReqC2G>())
    asked.emplace_back(req.partnerid(), req.equipid(), req.equipindex());
  // The index in the request starts at 0, while the controls are numbered from 01: the sixth slot
  // is index 5.
  EXPECT_THAT(asked, ElementsAre(std::tuple(101, 15101, 0), std::tuple(101, 15106, 5)));
  EXPECT_TRUE(sees(kAdvance, "fx_ui_partneradvance_czb6") && !sees(kAdvance, "fx_ui_partneradvance_czb2"));

  wear(bram, kLinen);
  update(bram);
  // All six slots are filled, so the same button now advances. At 1.9 seconds the effect is still
  // running and nothing has been sent; half a second later the result is there.
  play("tap uipartneradvance button_advance\nwait 1.9");
  EXPECT_THAT(sent<PartnerAdvancedReqC2G>(), IsEmpty());
  client->wait(0.5);
  EXPECT_EQ(text("uipartneradvancesuccess", "group_head1/text_advance"), "+0");
  EXPECT_EQ(text("uipartneradvancesuccess", "group_head2/text_advance"), "+1");
  // The cap is in the bag but can't be worn yet. That gives a yellow plus and no red point.
  give(LeatherCap);
  EXPECT_TRUE(sees(kAdvance, "group_equip01/image_yellowplus"));
  EXPECT_FALSE(sees(kAdvance, "image_redpoint"));

  // The copy refers to the same record as bram, so this changes the record although bram itself is
  // const.
  ClientPartnerData(bram).set_advanced(2);
  update(bram);
  open(Bram);
  // At the last advance the slots are closed: touching one must not open the equip dialog.
  play("tap uipartneradvance group_equip01/button_item\ntap uipartneradvance button_advance");
  EXPECT_TRUE(toast("This partner has advanced as far as it can."));
  EXPECT_EQ(text(kAdvance, "group_equip01/text_name"), "Closed Slot");
  EXPECT_FALSE(isShown(kEquip));
}

TEST_F(PartnerGrowthTest, WhatIsPendingIsDroppedWithItsPartnerOrItsDialog) {
  for (const int id : {Bram, Sable}) {
    const ClientPartnerData record = join(id, 10);
    wear(record, kLinen);
    update(record);
    // Six worn pieces and ten of 15100 + id, 15201 for Bram (101), allow both an advance and a
    // star, so two effects are pending below.
    give(15100 + id, 10);
  }
  // Each way out is taken one second into the effects, and the three seconds after it are longer
  // than they run. With two partners, right and left both lead from Bram to Sable.
  for (const char* button : {"button_right", "button_left", "button_close"}) {
    open(Bram);
    play("tap uipartneradvance button_advance\ntap uipartnerstar button_star\nwait 1");
    play(std::string("tap uipartneradvance ") + button + "\nwait 3");
    // If the dialog is still shown, it has moved on to Sable. After closing it keeps Bram.
    EXPECT_EQ(uipartneradvance::Instance().iPartnerid, isShown(kAdvance) ? Sable : Bram);
  }
  EXPECT_THAT(sent<PartnerAdvancedReqC2G>(), IsEmpty());
  EXPECT_THAT(sent<PartnerAddStarReqC2G>(), IsEmpty());
  EXPECT_FALSE(isShown(kStar));
}

TEST_F(PartnerGrowthTest, ASecondTapAsksForNothingThatItsButtonDidntSay) {
  leaveUnanswered<PartnerAddEquipReqC2G, PartnerAddStarReqC2G>();
  const ClientPartnerData bram = join(Bram, 10, 2);
  // One slot is empty, so the first tap puts a piece on. Once that is confirmed, the same button
  // means an advance.
  wear(bram, {0, 15102, 15103, 15104, 15105, 15106});
  update(bram);
  give(15101);
  give(BramSoul, 100);
  open(Bram);
  // The second tap falls between the request and its answer. It must not be saved up and turn into
  // an advance, which the button didn't say when it was touched.
  play("tap uipartneradvance button_advance\nwait 0.15\ntap uipartneradvance button_advance");
  wear(bram, kLinen);
  update(bram);
  EXPECT_EQ(text(kAdvance, "text_advance"), "Advance");
  EXPECT_EQ(sent<PartnerAddEquipReqC2G>().size(), 1u);
  EXPECT_THAT(sent<PartnerAdvancedReqC2G>(), IsEmpty());

  // The first star is requested but not answered. The later taps are ignored, and the third star
  // arriving must not set them off either.
  play("tap uipartnerstar button_star\nwait 1.6\ntoggle uipartnerstar toggle_auto on");
  play("tap uipartnerstar button_star\nwait 1.6");
  play("tap uipartnerstar button_star");
  ClientPartnerData(bram).set_star(3);
  update(bram);
  client->wait(2);
  EXPECT_EQ(sent<PartnerAddStarReqC2G>().size(), 1u) << "the next star costs more";
}

TEST_F(PartnerGrowthTest, AStarUpIsSentOnceAfterItsEffectAndNamesWhatItUnlocked) {
  join(Bram, 5, 2);
  give(BramSoul, 12);
  give(DimSoul, 200);
  open(Bram);
  settle();
  // Opening the panel with 12 of the 20 souls needed reports this setting. The test of the common
  // souls has enough of its own and sends none.
  EXPECT_EQ(sent<SetRoleSettingsNtfC2G>().at(0).settingstype(),
            ERoleSettings::eRoleSettings_PartnerStarFirstNovice);
  EXPECT_EQ(text(kStar, "text_progress"), "12/20");
  EXPECT_DOUBLE_EQ(control(kStar, "slider_soulstone").slider(), 0.6);
  play("toggle uipartnerstar toggle_auto on");
  play("tap uipartnerstar button_star");
  play("wait 1");
  // A tap during the effect must not start a second one, so a single request is expected below.
  play("tap uipartnerstar button_star");
  // The list counts from 0, so entry 2 is the third star, the one being added.
  EXPECT_TRUE(sees(kStar, "uilist_star/2/fx_ui_partnerstar_2") &&
              !sees(kStar, "uilist_star/1/fx_ui_partnerstar_2"));
  client->wait(3);
  ASSERT_EQ(sent<PartnerAddStarReqC2G>().size(), 1u);
  EXPECT_EQ(sent<PartnerAddStarReqC2G>()[0].usecommonsoul(), 1);
  EXPECT_EQ(text(kStarResult, "text_skillname"), "New skill: Undertow");
  // The partner's own 12 souls go first and the common ones fill up the rest: 20 - 12 = 8, and 200
  // - 8 = 192.
  EXPECT_EQ(text(kStar, "group_materialcommon/text_num"), "192");

  // This is the fourth star and brings a speciality. The fifth, on the next line, brings no skill,
  // so that part of the result has to be hidden again.
  play("tap uipartnerstar button_star\nawait uipartnerstarsuccess New speciality: Talking");
  play("tap uipartnerstar button_star\nwait 2");
  EXPECT_FALSE(sees(kStarResult, "group_skill"));
  EXPECT_TRUE(sees(kStarResult, "uilist_pro"));
  play("tap uipartnerstar button_star");
  EXPECT_TRUE(sees(kStar, "fx_ui_partnerstar_5_1_2")) << "the sixth star has another quality";
  play("await uipartnerstarsuccess New skill: Loyal Guard");
  // The seventh star is the last. A further tap is answered with a message instead of a request.
  play("tap uipartnerstar button_star");
  play("await uipartnerstar All stars");
  play("tap uipartnerstar button_star");
  EXPECT_TRUE(toast("This partner has all its stars."));
}

TEST_F(PartnerGrowthTest, OldValuesArePairedByTheirAttribute) {
  join(Lark, 10);
  PartnerAdvancedAckG2C ack;
  ack.mutable_partnerdata().set_partnerid(Lark);
  // The answer names magic attack before health, the reverse of the dialog's order. Paired by
  // position, 1050 would stand beside 77.
  for (const auto& [type, value] :
       {std::pair{ECharAttr::CharAttr_MagicAttack, 77}, {ECharAttr::CharAttr_MaxHP, 2000}}) {
    AttributeData attribute = ack.mutable_partnerdata().add_attrdata();
    attribute.set_attrtype(type);
    attribute.set_attrvalue(value);
  }
  receive(ack);
  // The roster that follows is empty and the dialog is redrawn. Its old values have to survive
  // that, so they can't be looked up again from the roster.
  receive(PartnerListNtfG2C());
  uibase::find("uipartneradvancesuccess")->showOrRedraw();
  EXPECT_THAT(column("uipartneradvancesuccess", "uilist_pro", "text_proold"), ElementsAre("1050", "47"));
  EXPECT_THAT(column("uipartneradvancesuccess", "uilist_pro", "text_pronew"), ElementsAre("2000", "77"));
}

TEST_F(PartnerGrowthTest, AttributesAndSkillsTakeTheStarPanelsPlace) {
  join(Bram, 10);
  join(Lark, 10);
  open(Lark);
  play("tap uipartneradvance button_property");
  EXPECT_FALSE(isShown(kStar));
  EXPECT_THAT(column("uipartnerattr", "uilist_attr", "text_attr"),
              ElementsAre("1050", "47", "22", "20", "125"));
  EXPECT_EQ(control("uipartnerattr", "uilist_line").items().size(), 7u);
  // The first skill is plain. The other two carry the quality that brings them, in that quality's
  // colour.
  EXPECT_THAT(column("uipartnerskill", "uilist_skill", "text_skillname"),
              ElementsAre("High Trill", "Last Verse<color=#66D966FF> (from Green)</color>",
                          "Loyal Guard<color=#4DA6FFFF> (from Blue)</color>"));
  // Joining again at level 11 updates the record under the open panel, which has to follow.
  join(Lark, 11);
  EXPECT_EQ(text("uipartnerattr", "text_level"), "Lv. 11");
  // Closing the attributes and moving on to the next partner both have to bring the star panel
  // back and take the skills away with the attributes.
  for (const char* way : {"uipartnerattr button_close", "uipartneradvance button_right"}) {
    play(std::string("tap uipartneradvance button_property\ntap ") + way);
    EXPECT_TRUE(isShown(kStar) && !isShown("uipartnerattr") && !isShown("uipartnerskill")) << way;
  }
}

TEST_F(PartnerGrowthTest, ASlotsButtonFindsEquipsOrCloses) {
  join(Bram, 10);
  open(Bram);
  play("tap uipartneradvance group_equip03/button_item");
  EXPECT_THAT(text(kEquip, "text_baseattr1"), HasSubstr("+8"));
  EXPECT_FALSE(sees(kEquip, "text_baseattr2"));
  // With no gloves in the bag the button leads to the places where they are found. Back returns
  // from there without opening the composing part.
  play("tap uipartnerequip button_use");
  play("await uipartnerequip Where to get Linen Gloves");
  play("tap uipartnerequip button_back");
  EXPECT_FALSE(sees(kEquip, "group_compose"));
  // Following a source closes the equip dialog, so that it doesn't stay in front of the page it
  // leads to.
  play("tap uipartnerequip button_use\ntap uipartnerequip uilist_source/0/button_source");
  EXPECT_TRUE(isShown("uipartnerlottery") && !isShown(kEquip));
  play("tap uipartnerlottery button_close");
  EXPECT_FALSE(isShown("uipartnerlottery"));

  // The market is asked for the piece shown here, which it doesn't know.
  const auto* source = ZQCsvItemsourceManager::Instance().getDataListByID(15).front();
  // The row is the manager's own, so changing it in place changes what the dialog finds for this
  // source.
  const_cast<ZQCsvItemsource*>(source)->iType = ItemSourceType::TradeUI;
  ZQConfig::Instance().bIsDebug = true;
  play("tap uipartneradvance group_equip03/button_item\ntap uipartnerequip button_use");
  play("tap uipartnerequip uilist_source/0/button_source");
  EXPECT_EQ(logged("tradeItemCSV not found 15103"), 1);

  play("tap uipartneradvance group_equip03/button_item");
  give(15103, 2);
  play("tap uipartnerequip button_use\nwait 0.2");
  // The third slot is index 2 in the request, but its effect is numbered 3.
  EXPECT_EQ(sent<PartnerAddEquipReqC2G>().at(0).equipindex(), 2);
  EXPECT_TRUE(sees(kAdvance, "fx_ui_partneradvance_czb3"));
  play("tap uipartneradvance group_equip03/button_item");
  // The piece is worn now, so the button has nothing left to do but close the dialog.
  play("await uipartnerequip text_use: OK");
  play("tap uipartnerequip button_use");
  EXPECT_FALSE(isShown(kEquip));
}

TEST_F(PartnerGrowthTest, ComposingChecksMaterialAndMoneyAndWaitsASecond) {
  join(Bram, 10).set_advanced(1);
  // set_advanced() changed the record after join() had passed it on. Setting a team, even an empty
  // one, brings the change to the client.
  setTeam({});
  give(Scrap, 4);
  uipartnerequip::Instance().show(Bram, 2);
  EXPECT_EQ(text(kEquip, "text_pro_type"), red("Needs level 25"));
  play("tap uipartnerequip button_use\ntap uipartnerequip button_compose");
  EXPECT_THAT(column(kEquip, "uilist_mat", "text_num"), ElementsAre("4/2", red("0/1")));
  EXPECT_TRUE(toast("You need more of this material."));
  // Touching the missing material leads to its own recipe, the Cord asked for below. Item 1 is the
  // money: it is taken away to reach the second refusal.
  play("tap uipartnerequip uilist_mat/1/button_item\ntake 1\nwait 0.2\ntap uipartnerequip button_compose");
  EXPECT_TRUE(toast("You can't pay for this recipe."));
  give(1, 50);
  // The second tap comes while the first is still waiting and must not add a request or raise the
  // number to 2.
  play("tap uipartnerequip button_compose\nwait 0.8\ntap uipartnerequip button_compose\nwait 2");
  ASSERT_EQ(sent<ComposePartnerItemReqC2G>().size(), 1u);
  EXPECT_EQ(sent<ComposePartnerItemReqC2G>()[0].formulaid(), Cord);
  EXPECT_EQ(sent<ComposePartnerItemReqC2G>()[0].composenum(), 1);

  give(1, 50);
  give(Scrap, 2);
  // Material and money are there again, so closing the dialog is what keeps the count at 1.
  play("tap uipartnerequip button_compose\ntap uipartnerequip button_close\nwait 2");
  EXPECT_EQ(sent<ComposePartnerItemReqC2G>().size(), 1u);
}

TEST_F(PartnerGrowthTest, CommonSoulsAreSpentOnlyIfTheToggleIsOnWhenTheEffectEnds) {
  join(Bram);
  give(BramSoul, 10);
  open(Bram);
  // The toggle isn't remembered: closing the dialog and opening it again switches it off.
  play("toggle uipartnerstar toggle_auto on\ntap uipartneradvance button_close");
  open(Bram);
  EXPECT_FALSE(control(kStar, "toggle_auto").GetToggleOn());
  // The toggle is on at the tap and off when the effect ends, and the request goes by the later
  // state.
  play("toggle uipartnerstar toggle_auto on\ntap uipartnerstar button_star\nwait 1");
  play("toggle uipartnerstar toggle_auto off\nwait 1");
  const PartnerAddStarReqC2G req = sent<PartnerAddStarReqC2G>().at(0);
  EXPECT_EQ(std::pair(req.partnerid(), req.usecommonsoul()), std::pair(101, 0));
  EXPECT_THAT(sent<SetRoleSettingsNtfC2G>(), IsEmpty()) << "its own were enough, so no help is due";
}

TEST_F(PartnerGrowthTest, ThePartnerIsShownWithItsKindAndQualityAndItsSlotsOnceTheyAreOpen) {
  ZQConfig::Instance().fPartnerPowerFactor = 0.5;
  ClientPartnerData isolde = join(Isolde, 7, 6);
  isolde.set_power(333);
  update(isolde);
  // At level 7 the player has no equip slots yet, so their group and the button that fills them
  // are hidden.
  ZQActorMain::Instance().setLevel(7);
  open(Isolde);
  EXPECT_FALSE(sees(kAdvance, "group_equip") || sees(kAdvance, "button_advance"));
  play("tap uipartneradvance button_property");
  for (const std::string& dialog : {kAdvance, std::string("uipartnerattr")}) {
    Texts images;
    for (const char* image : {"image_element", "image_talent", "image_talentquality", "image_namebg"})
      images.push_back(control(dialog, image).image());
    EXPECT_THAT(images,
                ElementsAre("partner_element5", "partnertalent4", "partnertalentbg3", "partnernamebg3"));
    // 333 * 0.5 is 166.5, and the fraction is cut off. Both dialogs have to agree on it.
    EXPECT_EQ(text(dialog, "text_powernum"), "166");
    EXPECT_EQ(text(dialog, "text_level"), "Lv. 7");
  }
}

}  // namespace
}  // namespace zq

/*
 * Plays the partner hub and what is reached from it: the list, the preview, the two teams, the
 * exchange of common souls, the stories and the view of another player's partner. The tests fill
 * the roster and the bag, move through the pages by toggles and taps, and read back the order, the
 * marks and the requests. Much of it is about which state counts: what the player is editing, what
 * the server last sent, or what was there when a page was opened. Changes need a moment to be
 * drawn, which is what settle() and the short waits are for.
 */
#include "PartnerTest.h"
#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "core/ZQGameClient.h"
#include "headless/HeadlessEffects.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnerteam.h"
#include "partner/uipartnerwatching.h"
#include "protocol/arena_protocol.h"
#include "protocol/item_protocol.h"

namespace zq {
namespace {

const std::string kList = "uipartnermylist", kTeam = "uipartnerteam", kCompose = "uipartnercompose",
                  kStory = "uipartnerstoryattr", kWatch = "uipartnerwatching";

class PartnerHubTest : public PartnerTest {
 protected:
  static uipartnermain& hub() { return uipartnermain::Instance(); }
  // Collects whichever of the five pages are visible, in this fixed order. A result with one name
  // therefore also shows that the other four are hidden.
  static Texts pages() {
    Texts shown;
    for (const char* page : {"mylist", "lottery", "story", "storyattr", "levelup"})
      if (isShown(std::string("uipartner") + page)) shown.push_back(page);
    return shown;
  }
  static Texts listed() { return column(kList, "uilist_list", "text_partnername"); }
  // Settles first, because the slots are often read right after a message or a touch.
  Texts slots() {
    settle();
    return column(kTeam, "uilist_team", "text_name");
  }
  void choose(const std::string& name, bool on) {
    play("toggle uipartnerteam uilist_partnerlist/[" + name + "]/toggle_puton " + (on ? "on" : "off"));
  }
};

TEST_F(PartnerHubTest, EachTabShowsItsPageAlone) {
  // Asked to open on the stories, the hub still lands on the list. The story toggle below does
  // lead there.
  hub().show(EPartnerMain::Story);
  EXPECT_THAT(pages(), ElementsAre("mylist"));
  // The list comes last so that it too is reached from another page.
  for (const auto& [tab, page] :
       {std::pair{"lottery", "lottery"}, {"story", "story"}, {"levelup", "levelup"}, {"list", "mylist"}}) {
    play(std::string("toggle uipartnermain toggle_") + tab + " on");
    EXPECT_THAT(pages(), ElementsAre(page));
  }
  // A hidden lottery can't be opened from outside either: the hub falls back to the list. The same
  // happens below at level 7.
  ZQGameClient::Instance().setPaidHidden(true);
  hub().show(EPartnerMain::Lottery);
  EXPECT_THAT(pages(), ElementsAre("mylist"));
  EXPECT_FALSE(sees("uipartnermain", "toggle_lottery"));
  ZQGameClient::Instance().setPaidHidden(false);
  ZQActorMain::Instance().setLevel(7);
  hub().show(EPartnerMain::Lottery);
  EXPECT_THAT(pages(), ElementsAre("mylist"));
  EXPECT_FALSE(sees("uipartnermain", "toggle_levelup"));
  play("tap uipartnermain button_close");
  EXPECT_THAT(pages(), IsEmpty());
}

TEST_F(PartnerHubTest, EachTabHasItsOwnRedPoint) {
  const auto lit = [this] {
    settle();
    return std::tuple(sees("uipartnermain", "image_redpointlist"),
                      sees("uipartnermain", "image_redpointlottery"),
                      sees("uipartnermain", "image_redpointstory"));
  };
  hub().show();
  join(Bram);
  EXPECT_EQ(lit(), std::tuple(false, false, false));
  // Bram alone lights nothing. Sable completes the pair that a story needs, and only the story's
  // point comes on.
  join(Sable);
  EXPECT_EQ(lit(), std::tuple(false, false, true));
  setTeam({Bram});
  // Ten souls are enough for Bram's next star. That lights the list's tab and his own entry, but
  // not Sable's.
  give(BramSoul, 10);
  EXPECT_EQ(lit(), std::tuple(true, false, true));
  EXPECT_TRUE(sees(kList, "uilist_list/[Bram]/image_redpoint"));
  EXPECT_FALSE(sees(kList, "uilist_list/[Sable]/image_redpoint"));
  play("freedraws\nwait 0.2");
  EXPECT_EQ(lit(), std::tuple(true, true, true));
}

TEST_F(PartnerHubTest, TheListRunsFromTheSummonableOverTheOwnedToThoseStillGathering) {
  hub().show();
  EXPECT_THAT(listed(), ElementsAre("Isolde", "Corvin", "Wren", "Sable", "Lark", "Bram"));
  // Seven partners make a page of six and a page of one. The second tap has nowhere to go and
  // stays on the last page.
  play("tap uipartnermylist button_right\ntap uipartnermylist button_right");
  EXPECT_THAT(listed(), ElementsAre("Yarrow")) << "Moss isn't open";

  // The five records differ so that each step of the order shows: Moss is in the team, Corvin has
  // more stars, Yarrow a higher level and Lark an advance over Bram.
  join(Bram, 9, 2);
  join(Lark, 9, 2).set_advanced(1);
  join(Yarrow, 10, 2);
  join(Corvin, 1, 3);
  join(Moss, 1, 2);
  // These 20 are enough to summon Wren, who moves to the very front. Sable's 9 of 10 are not, so
  // she stays behind the owned ones with the bar at 0.9.
  give(15207, 20);
  give(SableSoul, 9);
  setTeam({Moss});
  // The second page is still open from before, now with those who can't be summoned yet.
  EXPECT_THAT(listed(), ElementsAre("Isolde", "Sable"));
  EXPECT_EQ(text(kList, "uilist_list/1/text_progress"), "9/10");
  EXPECT_DOUBLE_EQ(control(kList, "uilist_list/1/slider_soulstone").slider(), 0.9);
  play("tap uipartnermylist button_left");
  EXPECT_THAT(listed(), ElementsAre("Wren", "Moss", "Corvin", "Yarrow", "Lark +1", "Bram"));
  EXPECT_EQ(text(kList, "text_page"), "1/2");
  play("tap uipartnermylist uilist_list/0/button_summon\nwait 0.2");
  EXPECT_TRUE(partner(Wren).getIsEnable());
}

TEST_F(PartnerHubTest, AnEntryMarksTheItemsThatWaitInTheBag) {
  give(LinenCap);
  hub().show();
  for (const int level : {9, 10}) {
    // The record is changed on the server's side alone; setTeam() then brings it to the client.
    wear(partnerServer().add(Bram, level), {0, 15102});
    setTeam({});
    // The cap can be worn from level 10. At 9 it gets the other plus, and in both cases the slot
    // stays without an icon until it is put on.
    EXPECT_EQ(sees(kList, "uilist_list/0/group_equip01/image_plus"), level == 10);
    EXPECT_EQ(sees(kList, "uilist_list/0/group_equip01/image_plus_y"), level == 9);
    EXPECT_FALSE(sees(kList, "uilist_list/0/group_equip01/image_icon"));
    EXPECT_EQ(control(kList, "uilist_list/0/group_equip02/image_icon").image(), "icon_item_15102");
  }
}

TEST_F(PartnerHubTest, ThePageFollowsAListThatShrinks) {
  join(Bram);
  join(Moss);
  // Seven owned partners take two pages, and Wren, still missing, starts a third.
  for (const int id : {Sable, Lark, Yarrow, Corvin, Isolde}) join(id);
  hub().show();
  play("tap uipartnermylist button_right\ntap uipartnermylist button_right");
  EXPECT_EQ(text(kList, "text_page"), "3/3");
  // With Wren there are eight owned and nobody left to gather, so the third page is gone and the
  // view has to step back to the second.
  join(Wren);
  EXPECT_EQ(text(kList, "text_page"), "2/2");
}

TEST_F(PartnerHubTest, ThePreviewBrowsesTheListThatItWasOpenedFrom) {
  hub().show();
  play("tap uipartnermylist uilist_list/[Corvin]/button_list");
  EXPECT_EQ(control("uipartneractor", "uiactor").model.file, "body_m");
  EXPECT_FLOAT_EQ(control("uipartneractor", "uiactor").model.scale, 1.2f);
  // Corvin isn't owned, and his skills are listed without the qualities that unlock them.
  EXPECT_THAT(column("uipartnerskill", "uilist_skill", "text_skillname"),
              ElementsAre("Oar Swing", "Undertow", "Loyal Guard"));
  join(Isolde);
  play("tap uipartneractor button_left");
  EXPECT_EQ(text("uipartneractor", "text_partnername"), "Isolde");
  // Isolde heads the list, so another step to the left wraps round to Yarrow at its end. The
  // second touch of the voice must not play it over the first.
  play("tap uipartneractor button_left\ntap uipartneractor button_voice\ntap uipartneractor button_voice");
  EXPECT_EQ(HeadlessEffects::Instance().count("voice_yarrow"), 1);
  EXPECT_THAT(column("uipartnerskill", "uilist_speciality", "text_specialityname"),
              ElementsAre("Herbs", "Boating"));
  // The skills stand in a dialog of their own, which has to go when the preview closes.
  play("tap uipartneractor button_source\nawait uiitemsource Yarrow's Soul\ntap uipartneractor button_close");
  EXPECT_FALSE(isShown("uipartnerskill"));
}

TEST_F(PartnerHubTest, TheTeamIsEditedWithinItsOpenSlotsAndSentOnOK) {
  for (const int id : {Bram, Sable, Lark}) join(id);
  setTeam({Bram, Sable});
  uipartnerteam::Instance().show(EPartnerTeamType::Default);
  // Two slots are open and both are taken. The refusal also has to switch the toggle back, or it
  // would claim that Lark is in.
  choose("Lark", true);
  EXPECT_TRUE(toast("The team is full."));
  EXPECT_FALSE(control(kTeam, "uilist_partnerlist/[Lark]/toggle_puton").GetToggleOn());
  choose("Bram", false);
  choose("Lark", true);
  // The server confirms the old team while the player is editing. The slots must keep the edit:
  // Sable moved up after Bram left, and Lark came in behind her.
  PartnerSetBattleAckG2C earlier;
  for (const int id : {Bram, Sable}) earlier.add_partneridlist(id);
  receive(earlier);
  EXPECT_THAT(slots(), ElementsAre("Sable", "Lark", ""));
  EXPECT_TRUE(sees(kTeam, "uilist_team/2/image_lock"));
  // Taking someone out by the slot moves the next one up and switches off the toggle in the list.
  play("tap uipartnerteam uilist_team/0/button_putoff");
  EXPECT_THAT(slots(), ElementsAre("Lark", "", ""));
  EXPECT_FALSE(control(kTeam, "uilist_partnerlist/[Sable]/toggle_puton").GetToggleOn());

  // Opening it again switches the toggles back, which is no choice of the player's.
  play("tap uipartnerteam button_close");
  uipartnerteam::Instance().show(EPartnerTeamType::Default);
  play("tap uipartnerteam button_ok\nwait 0.2");
  // The edit was dropped with the closed dialog, so OK sends the team as the server knows it.
  EXPECT_THAT(ints(sent<PartnerSetBattleReqC2G>().at(0).partneridlist()), ElementsAre(Bram, Sable));
  EXPECT_FALSE(isShown(kTeam));
}

TEST_F(PartnerHubTest, TheArenasTeamIsACopyWhoseGapsAreFilledFirstAndSent) {
  for (const int id : {Bram, Sable, Lark}) join(id);
  // The arena's list has fixed places and a 0 marks a gap. Sable goes into the first gap, before
  // Lark, and the last 0 is sent along.
  ZQArena::Instance().myPartnerList = {0, Lark, 0};
  uipartnerteam::Instance().show(EPartnerTeamType::Arena);
  choose("Sable", true);
  // The dialog works on its own copy, so the arena's list is still unchanged before OK.
  EXPECT_THAT(ZQArena::Instance().getPartnerList(), ElementsAre(0, Lark, 0));
  play("tap uipartnerteam button_ok\nwait 0.2");
  EXPECT_THAT(ints(sent<SetMyArenaPartnerListReqC2G>().at(0).partnerlist()), ElementsAre(Sable, Lark, 0));
  EXPECT_THAT(sent<PartnerSetBattleReqC2G>(), IsEmpty());
}

TEST_F(PartnerHubTest, CommonSoulsAreExchangedByTheCountChosen) {
  give(DimSoul, 12);
  hub().show();
  play("tap uipartnermylist button_compose");
  play("toggle uipartnercompose uilist_items/[Hide Scrap]/toggle_chosen on");
  // The count starts at 1, and two more make 3. At 5 souls each that is 15, more than the 12 held,
  // so the price is red and nothing is sent.
  play("tap uipartnercompose button_add\ntap uipartnercompose button_add\ntap uipartnercompose button_buy");
  EXPECT_EQ(text(kCompose, "text_moneyprice"), red("15"));
  EXPECT_TRUE(toast("You don't have enough for that."));
  play("tap uipartnercompose button_sub\ntap uipartnercompose button_buy");
  EXPECT_TRUE(toast("The exchange is made."));
  const auto requests = sent<PartnerStoneComoseReqC2G>();
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_EQ(requests[0].formulaid(), 2);
  EXPECT_EQ(requests[0].num(), 2);
  // Two were bought for 10 of the 12 souls. The count returns to 1 and the choice stays on the
  // same item.
  EXPECT_EQ(std::tuple(text(kCompose, "text_now_name"), text(kCompose, "text_chosencount"),
                       text(kCompose, "text_mymoneyprice")),
            std::tuple("Hide Scrap", "1", "2"));
  give(DimSoul, 3);
  EXPECT_EQ(text(kCompose, "text_mymoneyprice"), "5");

  // No soul of this grade is held, so the count is 0 and the plus can't raise it. The tap on buy
  // below must not send a request for 0.
  play("toggle uipartnercompose uilist_items/2/toggle_chosen on\ntap uipartnercompose button_add");
  EXPECT_EQ(text(kCompose, "text_chosencount"), "0") << "none of that grade";
  play("tap uipartnercompose button_buy");
  play("tap uipartnercompose button_close");
  play("tap uipartnermylist button_compose");
  play("wait 0.2");
  // Opened again, the dialog starts from its first item, not from the one chosen last.
  EXPECT_EQ(text(kCompose, "text_now_name"), "Drill Notes");
  EXPECT_EQ(sent<PartnerStoneComoseReqC2G>().size(), 1u);

  play("tap uipartnercompose button_num");
  // The digits are appended: 1, then 12, then 123, which is cut to the largest count, 99.
  for (const auto& [key, count] : {std::pair{"1", "1"}, {"2", "12"}, {"3", "99"}}) {
    play(std::string("tap uiinputnumber button_") + key);
    EXPECT_EQ(text(kCompose, "text_chosencount"), count);
  }
}

TEST_F(PartnerHubTest, AStoryWaitsForItsTask) {
  join(Yarrow);
  join(Moss);
  hub().show();
  play("toggle uipartnermain toggle_story on\nwait 0.2");
  EXPECT_THAT(text("uipartnerstory", "uilist_chapter/1/text_unlockreason"), HasSubstr("Two wolves"));
  EXPECT_TRUE(control("uipartnerstory", "uilist_chapter/1/image_story").isGray());
  // The partners for the story are there but its task isn't done, so there is a reason instead of
  // a button, and no red point.
  EXPECT_FALSE(sees("uipartnerstory", "uilist_chapter/1/button_story"));
  EXPECT_FALSE(sees("uipartnermain", "image_redpointstory"));
  play("task 13001\ntaskdone 13001\nwait 0.2");
  // The hub is closed and opened again, so the chapter is drawn anew with the task done.
  hub().SetShow(false);
  hub().show();
  play("toggle uipartnermain toggle_story on\nwait 0.2");
  EXPECT_TRUE(sees("uipartnerstory", "uilist_chapter/1/button_story"));
  EXPECT_TRUE(sees("uipartnermain", "image_redpointstory"));
}

TEST_F(PartnerHubTest, WhatCanBeUnlockedComesFirstAndKeepsItsPlaceAfterwards) {
  join(Bram, 1, 6);
  join(Sable, 1, 6);
  join(Lark, 1, 6);
  hub().show();
  play("toggle uipartnermain toggle_story on\ntap uipartnerstory uilist_chapter/0/button_story");
  EXPECT_THAT(pages(), ElementsAre("storyattr"));
  // Kept in a variable because the same order must hold after the unlocking, when The Far Shore
  // can no longer be unlocked. Entries that jumped would put another story under the player's
  // finger.
  const auto order = ElementsAre("A Passenger", "The Far Shore", "Midstream");
  EXPECT_THAT(column(kStory, "uilist_story", "text_storyname"), order);
  EXPECT_THAT(column(kStory, "uilist_story/0/uilist_attr", "text_attr"), ElementsAre(HasSubstr(" +50")));
  EXPECT_FALSE(sees(kStory, "uilist_story/0/group_partner3"));
  EXPECT_TRUE(control(kStory, "uilist_story/2/group_partner1/image_partnerhead").isGray());

  play("toggle uipartnerstoryattr uilist_story/2/toggle_chosen on");
  play("tap uipartnerstoryattr uilist_story/1/button_unlock\nwait 0.2");
  // The request carries the story's own id, 3, and not its place in the list, which is 1.
  EXPECT_EQ(sent<PartnerUnlockStoryReqC2G>().at(0).subid(), 3);
  EXPECT_THAT(column(kStory, "uilist_story", "text_storyname"), order);
  EXPECT_TRUE(sees(kStory, "uilist_story/1/image_active"));
  EXPECT_FALSE(sees(kStory, "uilist_story/1/button_unlock") || sees(kStory, "uilist_story/2/button_unlock"));
  // These are the requirements of Midstream, chosen above. Sable's six stars are enough, but she
  // hasn't advanced, so the mark for what is missing is shown.
  EXPECT_EQ(text(kStory, "uilist_requirement/1/text_requirement"), "Two stars\nAdvanced once");
  EXPECT_EQ(text(kStory, "uilist_requirement/1/text_partnername"), "<color=#66D966FF>Sable</color>");
  EXPECT_TRUE(sees(kStory, "uilist_requirement/1/text_donthave"));
  play("tap uipartnerstoryattr button_close");
  EXPECT_EQ(text("uipartnerstory", "uilist_chapter/0/text_progress"), "1/3");
}

TEST_F(PartnerHubTest, AnotherPlayersPartnerShowsWhatItHasUnlocked) {
  const auto watch = [this](int id, int star) {
    CatPlayerPartnerAckG2C ack;
    // The record is copied first, because it brings Lark's id along and would overwrite the one
    // set here.
    ack.mutable_partnerdetail().copy(partnerServer().add(Lark, 10, star));
    ack.mutable_partnerdetail().set_partnerid(id);
    receive(ack);
  };
  // Neither an unknown partner nor a star without a row may open the dialog.
  watch(999, 2);
  watch(Lark, 50);
  EXPECT_FALSE(isShown(kWatch));
  watch(Lark, 2);
  EXPECT_EQ(text(kWatch, "group_pro2/text_proold"), "52");
  EXPECT_EQ(text(kWatch, "group_pro2/text_proadd"), "(+6.0)");
  EXPECT_EQ(control(kWatch, "uilist_skill").items().size(), 1u);
  watch(Bram, 7);
  EXPECT_EQ(text(kWatch, "group_pro2/text_proold"), "75");
  // Seven stars are the most there are, so there is no gain to show for a next one.
  EXPECT_FALSE(sees(kWatch, "group_pro2/text_proadd") || sees(kWatch, "group_skilldescription"));
  // From the sixth star on the count starts over in another quality: 7 - 5 = 2 stars are visible.
  EXPECT_TRUE(sees(kWatch, "uilist_star/1/image_star") && !sees(kWatch, "uilist_star/2/image_star"));
  play("tap uipartnerwatching uilist_skill/2/button_skill");
  play("await uipartnerwatching text_skillname: Loyal Guard");
}

}  // namespace
}  // namespace zq

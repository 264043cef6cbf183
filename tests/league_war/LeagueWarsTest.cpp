/*
 * Covers two league battles from the client's side: the league fight, with its sign-up, running
 * score and result, and the section war, with its phases, advice and damage panel. Messages are
 * built by hand and passed to receive, after which windows, toasts and recorded requests are
 * inspected. Tests of the section war first call open, which puts the war in a chosen state, or
 * reqEnter, which takes the player into a section. Many messages are deliberately left partly
 * empty, to show which fields keep their earlier value and which fall back to a default.
 */
#include <gmock/gmock.h>

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "league/ZQLeagueWar2.h"
#include "network/protocol.enums.h"
#include "protocol/war_protocol.h"
#include "sample/servers/SampleItems.h"
#include "support/SampleGameTest.h"
#include "ui/uibase.h"

namespace zq {
namespace {

using testing::ElementsAre;

class LeagueWarsTest : public SampleGameTest {
 protected:
  LeagueWarsTest() { logIn({.level = 40}); }
  // Needs at least one line in the history, since back on an empty list is undefined.
  static std::string lastChatLine() { return ZQChat::Instance().getChatHistory().back()->strContent; }
};

using LeagueFightTest = LeagueWarsTest;

TEST_F(LeagueFightTest, TheWindowOffersWhatTheStateAllows) {
  // Pairs each sign-up state with the one button that may be visible in it. Two states share
  // button_apply, which is why the loop compares names and not positions in the table.
  const std::pair<int, std::string> cases[] = {
      {LeagueFightEnlistState::LeagueFightEnlist_Now, "button_apply"},
      {LeagueFightEnlistState::LeagueFightEnlist_In, "button_apply"},
      {LeagueFightEnlistState::LeagueFightEnlist_AllIn, "button_preparetime"},
      {LeagueFightEnlistState::LeagueFightEnlist_Fighting, "button_join"},
      {LeagueFightEnlistState::LeagueFightEnlist_WaitforAllIn, "button_leaderapply"}};
  LeagueFightAckM2C ack;
  // An answer with nothing filled in means that there is no match: a toast appears and the window
  // stays shut.
  receive(ack);
  EXPECT_TRUE(toast("has no match"));
  EXPECT_FALSE(isShown("uileaguefight"));

  // The text NULL stands for a missing opponent and must not be shown as a name.
  ack.mutable_second().set_name("NULL");
  for (const auto& [state, offered] : cases) {
    ack.set_enliststate(state);
    receive(ack);
    for (const auto& other : cases)
      EXPECT_EQ(sees("uileaguefight", other.second), other.second == offered) << state;
  }
  EXPECT_TRUE(sees("uileaguefight", "group_noresult1"));
  EXPECT_EQ(text("uileaguefight", "text_enemyname2"), "No opponent");
  EXPECT_FALSE(sees("uileaguefight", "group_lose2"));

  LeagueFightEnlistAckG2C refusal;
  // After a refusal the number of those who joined stays 0; the tap that follows is answered by
  // the sample server and moves the window on.
  refusal.set_ret(1);
  receive(refusal);
  EXPECT_EQ(text("uileaguefight", "text_join"), "0");
  play("tap uileaguefight button_leaderapply\nwait 0.2");
  EXPECT_TRUE(sees("uileaguefight", "button_preparetime"));
}

TEST_F(LeagueFightTest, TheSignUpIsNewsAndTheWayInTakesAnOKOrTheButton) {
  // The empty handler swallows the request, so the player stays put and the window can be examined
  // after the tap.
  server().on<LeagueFightFlyToMapReqC2M>([](const LeagueFightFlyToMapReqC2M&) {});
  const auto signUpNews = [] {
    // The last argument is a projection: the value 18 is compared with the newsid of each entry.
    return std::ranges::count(ZQActivity::Instance().listNews, 18, &ActivityNews::newsid);
  };
  EXPECT_EQ(signUpNews(), 0);
  receive(LeagueFightTimeApplyNtfG2C());
  EXPECT_EQ(signUpNews(), 1);
  receive(LeagueFightAllInNtfM2C());
  EXPECT_TRUE(toast("has signed in for the fight"));

  receive(LeagueFightFlyToMapNtfG2C());
  // Cancelling sends nothing, but the way in stays open through the button of the window.
  play("tap uimessagebox button_cancel\nwait 0.2");
  EXPECT_TRUE(sent<LeagueFightFlyToMapReqC2M>().empty());
  LeagueFightAckM2C ack;
  ack.set_enliststate(LeagueFightEnlistState::LeagueFightEnlist_Fighting);
  receive(ack);
  play("tap uileaguefight button_join\nwait 0.2");
  EXPECT_EQ(sent<LeagueFightFlyToMapReqC2M>().size(), 1u);
  EXPECT_FALSE(isShown("uileaguefight"));
}

TEST_F(LeagueFightTest, TheEnemysFactionDecidesTheSides) {
  play("map 2051\nawait uileaguefighting");
  // The sides are 2 and 3, and the player gets the one that the enemy does not have. Resource a
  // belongs to side 2 and b to side 3, so the same numbers swap places between the two rounds.
  for (const auto& [faction, side, mine, theirs] : {std::tuple{3, 2, "10", "25"}, {2, 3, "25", "10"}}) {
    LeagueFightTimeNtfG2C start;
    start.set_sec_time(4000);
    start.set_enemy_faction(faction);
    start.set_resourcea(10);
    start.set_resourceb(20);
    start.set_score(7);
    LeagueFightResourceNtfG2C gain;
    // Only b is carried: it rises from 20 to 25, while a must stay at 10 and not drop to 0.
    gain.set_resourceb(25);
    server().send(start);
    // An empty score message must not wipe out the 7 that came with the start.
    server().send(LeagueFightScoreNtfG2C());
    receive(gain);
    EXPECT_EQ(ZQActorMain::Instance().getPvpFaction(), side);
    EXPECT_EQ(text("uileaguefighting", "text_myresoucenow"), mine);
    EXPECT_EQ(text("uileaguefighting", "text_enemyresoucenow"), theirs);
  }
  client->wait(0.5);
  EXPECT_EQ(text("uileaguefighting", "text_myscore"), "7");
  // Half a second after 4000 the whole seconds left are 3999, which is 66 * 60 + 39.
  EXPECT_EQ(text("uileaguefighting", "text_count_min") + ":" + text("uileaguefighting", "text_count_second"),
            "66:39");

  LeagueFightGrabNtfG2C grab;
  // The last round above left the player on side 3, so these grabs count as the player's own.
  grab.set_pvpfaction(3);
  // The number of rows is capped at 100, so an absurd count cannot make the client build billions
  // of them. The small value then shrinks the list again.
  for (const auto& [sent, shown] : {std::pair{2'000'000'000, 100}, {3, 3}}) {
    grab.set_grab(sent);
    receive(grab);
    EXPECT_EQ(control("uileaguefighting", "uilist_occupytime_my").rowCount(), shown);
  }
  EXPECT_FALSE(sees("uileaguefighting", "group_enemy"));
  // Side 2 is now the enemy's, and the same message lights the other group.
  grab.set_pvpfaction(2);
  receive(grab);
  EXPECT_TRUE(sees("uileaguefighting", "group_enemy"));
  receive(LeagueFightGrabGiveUpNtfG2C());
  EXPECT_FALSE(sees("uileaguefighting", "group_goaloccupy"));
}

TEST_F(LeagueFightTest, TheResultRanksByScoreAndKeepsNoOldOwnRow) {
  LeagueFightEndNtfG2C end;
  // The entries are not sorted by score. Kills and time are derived from it, as in 31 and 32 for a
  // score of 30, so that a mixed-up column would show.
  for (const auto& [name, score] : {std::pair{"Heron", 20}, {"Kite", 5}, {"Rook", 30}}) {
    LeagueFightPlayerInfo player = end.add_info();
    player.set_name(name);
    player.set_score(score);
    player.set_kill_num(score + 1);
    player.set_grab_time(score + 2);
  }
  end.set_win(FightResultState::FightResult_Lose);
  receive(end);
  const auto row = [](const std::string& path) {
    std::string all;
    for (const char* cell : {"/text_rank", "/text_name", "/text_kills", "/text_goaltime", "/text_score"})
      all += text("uileaguefightend", path + cell) + " ";
    return all;
  };
  EXPECT_EQ(row("uilist_pvp/0"), "1 Rook 31 32 30 ");
  // The player's own row keeps the rank from the full list: Heron's 20 comes after Rook's 30.
  EXPECT_EQ(row("template_me"), "2 Heron 21 22 20 ");
  EXPECT_TRUE(sees("uileaguefightend", "group_lose"));

  // A result without players has to clear the own row of the previous one. Five empty cells, each
  // followed by a space, make five spaces.
  receive(LeagueFightEndNtfG2C());
  EXPECT_EQ(row("template_me"), "     ");
  EXPECT_FALSE(sees("uileaguefightend", "group_lose"));
  play("tap uileaguefightend button_ok\nwait 0.2");
  EXPECT_EQ(sent<LeagueFightExitReqC2G>().size(), 1u);
  EXPECT_THAT(lastChatLine(), testing::HasSubstr("awards of the league fight"));
  EXPECT_FALSE(isShown("uileaguefightend"));
}

TEST_F(LeagueFightTest, TheResultOffersTheWayOutUntilThePlayerIsOut) {
  // While the exit goes unanswered, the window must stay and each touch must ask again, or the
  // player would be stuck on the map.
  leaveUnanswered<LeagueFightExitReqC2G>();
  play("map 2051\nawait uileaguefighting");
  receive(LeagueFightEndNtfG2C());
  for (const std::size_t touches : {1, 2}) {
    play("tap uileaguefightend button_ok\nwait 1");
    EXPECT_EQ(sent<LeagueFightExitReqC2G>().size(), touches);
  }
  EXPECT_TRUE(isShown("uileaguefightend"));
  // Leaving the map closes the result, even though no answer to the exit ever came.
  play("map 1\nwait 4");
  EXPECT_FALSE(isShown("uileaguefightend"));
}

class SectionWarTest : public LeagueWarsTest {
 protected:
  static ZQLeagueWar2& war() { return ZQLeagueWar2::Instance(); }
  // Shows the war window in the given state. The sample server is silenced before the request goes
  // out, so the hand-made answer is the only one. Section 4 is the ordinary section in all cases,
  // next is the main section that can follow it, and 3700 seconds is the default clock.
  void open(int state, int seconds = 3700, int next = 0) {
    leaveUnanswered<LeagueWarSetionInfoReqC2M>();
    uibase::find("uileaguewar")->SetShow(false);
    war().reqSectionInfo();
    LeagueWarSetionInfoAckM2C ack;
    ack.set_state(state);
    ack.set_section_id(4);
    ack.set_section_next_id(next);
    ack.set_lefttime(seconds);
    receive(ack);
  }
  void select(const std::string& group) { play("tap uileaguewar " + group + "/button_select\nwait 0.2"); }
  // The pause lets the client notice the new position before the panel is looked at.
  void walkTo(double x) {
    ZQActorMain::Instance().syncPos({x, 3.5}, true);
    client->wait(0.7);
  }
  // Turns the damage list into text, one entry per row: name, length of the bar to two decimals,
  // and "mine" if the row uses the slider for the own side. The kind, league or faction, is the
  // suffix of the control names.
  static std::vector<std::string> bars(const std::string& kind) {
    std::vector<std::string> rows;
    for (const auto& row : control("uileaguewarectype", "uilist_progress" + kind).items())
      rows.push_back(formatText("%s %.2f%s", row->child("text_name" + kind)->GetText(),
                                row->child("slider_other" + kind)->slider(),
                                row->child("slider_my" + kind)->IsActive() ? " mine" : ""));
    return rows;
  }
};

TEST_F(SectionWarTest, EachPhaseHasItsMarksItsClockAndItsWaysIn) {
  open(ELeagueWarState::eLeagueWarState_Close);
  // 3700 seconds are one hour, one minute and 40 seconds; this clock leaves the seconds out.
  EXPECT_EQ(text("uileaguewar", "text_starttime"), "Begins in 1 h 1 min");
  EXPECT_TRUE(sees("uileaguewar", "group_ectype4"));
  EXPECT_FALSE(sees("uileaguewar", "group_ectype7") || sees("uileaguewar", "group_ectype2"));
  select("group_ectype4");
  EXPECT_TRUE(toast("has not begun"));
  // A section chosen before the start is turned away on the client, without asking the server.
  EXPECT_TRUE(sent<LeagueWarFightInfoReqC2M>().empty());

  open(ELeagueWarState::eLeagueWarState_Prepare);
  client->wait(0.5);
  // Here minutes are not carried into hours: 3699 whole seconds are 61 * 60 + 39.
  EXPECT_EQ(text("uileaguewar", "text_starttime"), "Preparing: 61:39");
  EXPECT_EQ(text("uileaguewar", "text_boss2"), "Old Mire");
  EXPECT_TRUE(sees("uileaguewar", "group_ectype4/image_advice") && sees("uileaguewar", "button_enter"));
  EXPECT_FALSE(sees("uileaguewar", "group_ectype4/image_passline"));
  // A main section can be looked at during the preparation but not entered.
  select("group_main101");
  EXPECT_TRUE(sees("uileaguewar", "text_openstate2"));
  EXPECT_FALSE(sees("uileaguewar", "button_enter"));

  // With 101 as the next section, both it and section 4 are open during the fight; the neighbours
  // 100 and 102 must stay shut.
  open(ELeagueWarState::eLeagueWarState_Fighting, 90, 101);
  EXPECT_EQ(text("uileaguewar", "text_ectypename"), "Old Citadel");
  EXPECT_TRUE(sees("uileaguewar", "group_ectype4/image_passline") &&
              sees("uileaguewar", "group_main101/image_enter"));
  for (const int section : {1, 4, 100, 101, 102})
    EXPECT_EQ(war().canEnter(section), section == 4 || section == 101);

  // The clock runs 3 seconds on 2 and stops at 0:00 instead of going negative. In the award phase
  // even section 4 is closed.
  open(ELeagueWarState::eLeagueWarState_Award, 2, 999);
  client->wait(3);
  EXPECT_EQ(text("uileaguewar", "text_starttime"), "Auction: 0:00");
  EXPECT_FALSE(war().canEnter(4));
}

TEST_F(SectionWarTest, ASectionsPanelNamesWhoHoldsEachBossAndWhatIsWon) {
  open(ELeagueWarState::eLeagueWarState_Prepare);
  select("group_ectype1");
  LeagueWarFightInfoAckM2C result;
  // The first name is left out, so the first boss must show no owner rather than an old one.
  result.set_section_id(1);
  result.set_second_name("<b>Cranes");
  result.set_third_name("Thorns");
  receive(result);
  for (const auto& [name, words] : {std::pair("text_boss1own", ""),
                                    {"text_boss2own", "＜b＞Cranes"},
                                    {"text_boss3own", "Thorns"},
                                    {"text_boss3", "Spitting Toad"},
                                    {"uilist_rewards/1/group_item/text_name", "Fine Whetstone"}})
    EXPECT_EQ(text("uileaguewar", name), words);
  // Of a section that the player has left for this one.
  result.set_section_id(4);
  result.set_third_name("Rooks");
  receive(result);
  EXPECT_EQ(text("uileaguewar", "text_boss3own"), "Thorns");
}

TEST_F(SectionWarTest, TheAdviceTakesTheRightAndAnOrdinarySection) {
  open(ELeagueWarState::eLeagueWarState_Prepare);
  play("tap uileaguewar button_leaderadvice");
  EXPECT_TRUE(toast("may not advise"));

  // The script first gives the player a position in a league that may advise; until then the
  // button only brings up a toast.
  play("league 1\nwait 1\ntap uileaguewar button_leaderadvice");
  select("group_main101");
  EXPECT_TRUE(toast("Choose an ordinary section."));
  select("group_ectype1");
  // The mark moves as soon as a section is picked, before OK has sent anything.
  EXPECT_TRUE(sees("uileaguewar", "group_ectype1/image_advice"));
  EXPECT_FALSE(sees("uileaguewar", "group_ectype4/image_advice"));
  play("tap uileaguewar button_leaderok\nwait 0.2");
  EXPECT_EQ(sent<LeagueWarEditSetionReqC2M>().at(0).section_id(), 1);
  EXPECT_EQ(war().iSection, 1);
  // Picking sections while advising must not ask for the details of each: two picks have been
  // made, and there is one request in all.
  EXPECT_EQ(sent<LeagueWarFightInfoReqC2M>().size(), 1u);

  leaveUnanswered<LeagueWarEditSetionReqC2M>();
  play("tap uileaguewar button_leaderadvice");
  select("group_ectype4");
  play("tap uileaguewar button_leaderok");
  // The mark has already moved to section 4 on screen. The refusal has to put it back on section
  // 1, the last advice that was accepted.
  LeagueWarEditSetionAckM2C refusal;
  refusal.set_ret(SampleItems::kRefused);
  receive(refusal);
  EXPECT_TRUE(sees("uileaguewar", "group_ectype1/image_advice"));
  EXPECT_FALSE(sees("uileaguewar", "group_ectype4/image_advice"));
}

TEST_F(SectionWarTest, ThePanelFollowsThePlayerFromBossToBossOnThatMapAlone) {
  LeagueTitle league;
  league.set_leaguename("Wardens");
  war().reqEnter(1);
  client->wait(4);
  ZQActorMain::Instance().setLeagueTitle(league);
  LeagueWarDamageNtfG2C ntf;
  // The returned entry writes into ntf itself, so the changes made to it further down are part of
  // the next message sent.
  LeagueWarFightInfo second = ntf.add_info();
  second.set_monster_id(315);
  second.set_name1("Cranes");
  second.set_damage1(Int64(800));
  second.set_name2("Wardens");
  receive(ntf);
  // The second message carries the damage but not the name, which must be kept from the first. The
  // bar is then 200 / 800 = 0.25 of the leader's.
  second.clear_name2();
  second.set_damage2(Int64(200));
  receive(ntf);
  // Damage alone does not open the panel; the player has to be near a boss.
  EXPECT_FALSE(isShown("uileaguewarectype"));

  walkTo(9);
  play("tap uileaguewarectype button_bossinfo");
  EXPECT_EQ(text("uileaguewarectype", "text_bossname"), "Mist Warden");
  EXPECT_THAT(bars("league"), ElementsAre("Cranes 1.00", "Wardens 0.25 mine"));
  // This spot belongs to another boss, for which no damage was reported, so the list must be empty
  // and not show the previous one's.
  walkTo(12);
  EXPECT_THAT(bars("league"), ElementsAre());
  walkTo(5.9);
  EXPECT_FALSE(isShown("uileaguewarectype"));
  // After a reconnect the client has to know still which section it is in, or the panel would stay
  // away.
  play("hiccup\nawait uiconnect\nwait 8");
  walkTo(9);
  play("tap uileaguewarectype button_bossinfo");
  EXPECT_EQ(text("uileaguewarectype", "text_bossname"), "Mist Warden") << "after a lost connection";

  play("map 1\nwait 4");
  // The same coordinates on another map must not bring the panel back.
  walkTo(9);
  EXPECT_FALSE(isShown("uileaguewarectype"));
}

TEST_F(SectionWarTest, ASectionEnteredWithoutAChangeOfMapEndsWithTheNextOne) {
  // The first entry changes the map. The answer below then names section 4 while the map stays as
  // it is, and that section must hold until the next change.
  war().reqEnter(1);
  client->wait(4);
  LeagueWarEnterAckM2C ack;
  ack.set_section_id(4);
  receive(ack);
  client->wait(15);
  EXPECT_EQ(war().iCurSection, 4);
  play("map 1\nwait 4");
  walkTo(9);
  EXPECT_FALSE(isShown("uileaguewarectype"));
}

TEST_F(SectionWarTest, AMainSectionRanksFactionsAndAwardsAreToldByName) {
  war().reqEnter(101);
  client->wait(4);
  ZQActorMain::Instance().setFactionID(3);
  LeagueWarNextDamageNtfG2C ntf;
  // No damage is given, so the leader has 0. The bar must still come out full at 1.00 instead of
  // dividing zero by zero.
  ntf.mutable_info().set_faction1(3);
  receive(ntf);
  walkTo(14);
  play("tap uileaguewarectype button_bossinfo");
  EXPECT_THAT(bars("faction"), ElementsAre("Faction 3 1.00 mine"));

  LeagueWarAwardNtfM2C awards;
  // 99999 is not an item and must be skipped. The expression allows no comma in the first name, so
  // a third entry between the two would not match.
  for (const int item : {1, 99999, 6}) awards.add_awards().set_id(item);
  receive(awards);
  EXPECT_THAT(lastChatLine(), testing::ContainsRegex("The league has won: [A-Za-z ]+, Arena Feats$"));
}

}  // namespace
}  // namespace zq

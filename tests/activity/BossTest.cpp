/*
 * Plays the white and green boss battles from the player's side and checks what panels and buttons
 * show and which requests go out. A test sets the clock, faction or team, then hands the client a
 * server message or taps a control, and reads the result back from the dialogs. The boss object
 * and the panels are singletons reached through Instance(), so a test builds on the state its own
 * earlier steps left behind. Where repeated asking matters, leaveUnanswered() comes before the
 * step that sends the request, so that no reply ends the repetition.
 */
#include "ActivityTest.h"
#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/uigreenmapboss.h"
#include "activity/uiwhitemapboss.h"
#include "protocol/boss_protocol.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleTeam.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

const std::string kWhite = "uiwhitemapboss", kGreen = "uigreenmapboss";

class Boss : public ActivityTest {
 protected:
  static ZQActivityBoss& boss() { return ZQActivityBoss::Instance(); }
  // Reads several controls of one dialog in the order of the paths, so that a single comparison
  // covers them and a failure prints them side by side.
  static Texts texts(const std::string& dialog, const Texts& paths) {
    Texts all;
    for (const std::string& path : paths) all.push_back(text(dialog, path));
    return all;
  }
  void openWhite() {
    boss().openUI();
    settle();
  }
  // The player's role stands first, which makes it the leader; the join test puts Linnet first to
  // get a team that the player does not lead.
  void formTeam() {
    SampleTeam::Instance().form({role().id, SampleWorld::kLinnet, SampleWorld::kRook});
    settle();
  }
};

TEST_F(Boss, TheButtonGoesByTheClockUntilTheServerSpeaks) {
  setClock(20, 29, 59);
  EXPECT_TRUE(boss().canShowMainButton());
  setClock(20, 30);
  // The start of the dance is sent as well, to show that another activity's state does not open
  // this button.
  activities().onSystemMsgNtf(ZQActivityID::WhiteBoss, EActiveStatus::eActiveStatus_Null);
  activities().onSystemMsgNtf(ZQActivityID::Dance, EActiveStatus::eActiveStatus_Start);
  EXPECT_FALSE(boss().canShowMainButton());
  // By the clock the button ends with 20:29:59, so seeing it at 20:30 shows that a start from the
  // server outranks the clock.
  activities().onSystemMsgNtf(ZQActivityID::WhiteBoss, EActiveStatus::eActiveStatus_Start);
  EXPECT_TRUE(sees("uimainsystembutton", "button_whiteboss"));
  EXPECT_FALSE(sees("uimainsystembutton", "button_factionauction"));
  activities().onSystemMsgNtf(ZQActivityID::WhiteBoss, EActiveStatus::eActiveStatus_Over);
  EXPECT_FALSE(sees("uimainsystembutton", "button_whiteboss"));
  EXPECT_TRUE(sees("uimainsystembutton", "button_factionauction"));
  // This carries the clock past a full minute, to 20:31:01, and the auction button has to outlast
  // it. From 21:12 the same wait ends at 21:13:01, when the button is gone.
  client->wait(61);
  EXPECT_TRUE(sees("uimainsystembutton", "button_factionauction")) << "while its loot is on sale";
  setClock(21, 12);
  client->wait(61);
  EXPECT_FALSE(sees("uimainsystembutton", "button_factionauction"));
}

TEST_F(Boss, ItsLootStaysOnSaleOverABreak) {
  setClock(20, 30);
  // The red point is awaited before the connection breaks, so the sale is known to have begun.
  // After the break the button must still be there to tap, and the auction must still list its
  // goods.
  play(
      "stagover\nawait uimainsystembutton image_auction_redpoint\nhiccup\nawait uiconnect\nwait 8\n"
      "tap uimainsystembutton button_factionauction\nawait uiauction Fine Whetstone");
}

TEST_F(Boss, TheButtonComesSixDaysBeforeTheFirstBattle) {
  // The table hands out its row as const, so the cast is what lets the test move the first battle
  // to day 10. Six days before that is day 4, the first day on which the button may show.
  const_cast<ZQCsvDayactivity*>(
      ZQCsvDayactivityManager::Instance().getDataByActivityID(ZQActivityID::WhiteBoss))
      ->iServerDay = 10;
  // With the state already at start, the server day is all that can still hold the button back.
  boss().setWhiteBossState(EActiveStatus::eActiveStatus_Start);
  EXPECT_FALSE(boss().canShowMainButton());
  ZQGameClient::Instance().setServerDay(4);
  EXPECT_TRUE(boss().canShowMainButton());
}

TEST_F(Boss, AFighterOfTheFirstFactionSeesItsSideOfEverything) {
  player().setFactionID(EFactionID::EFaction_PlayerA);
  openWhite();
  // For the first faction the personal list is behind the tab of side 2, while side 3 goes on
  // listing leagues. For the second faction it is the other way round.
  act("toggle uiwhitemapboss toggle_changelist_person2 on");
  EXPECT_EQ(column(kWhite, "uilist_rank_faction2", "text_name"), Texts{"Linnet"});
  EXPECT_EQ(column(kWhite, "uilist_rank_faction3", "text_name"), Texts{"Iron Oaks"});
  EXPECT_EQ(text(kWhite, "text_name_faction2"), "Heron");

  WhiteBossStatisticsNtfG2C scores;
  // The board shows kills of the player's own side: the fields ending in 1 for this faction, those
  // ending in 2 for the other.
  scores.set_killmonsterscore1(3);
  scores.set_killplayerscore1(5);
  receive(scores);
  EXPECT_EQ(texts("uiwhitebossscoreboard", {"text_killmonsterscore", "text_killplayerscore"}),
            (Texts{"3", "5"}));
  receive(WhiteBossStartNtfG2C());
  // The message names no opponents, so their first place shows the faction's name. They stand in
  // group t2 here because the player's faction has t1.
  EXPECT_EQ(text("uiwhitebossversus", "group_t2_member1/text_name"),
            gameText("uiwhitebossversus_faction3name"));
}

TEST_F(Boss, ThePanelCountsTheBattleDownAndAsksWhatFollows) {
  setClock(19, 59);
  openWhite();
  EXPECT_EQ(texts(kWhite, {"text_bossstatus", "text_countdown", "text_factionscore1", "text_factionscore2",
                           "text_count"}),
            (Texts{"Next hunt", "20:00", "1050", "720", "0/3"}));
  // The picture follows the minutes since 20:00: 4:59 still gives the first, 5:01 the second and
  // 10:01 the third, so the steps lie at five and ten minutes.
  for (const auto& [minute, second, image] :
       {std::tuple{4, 59, "image_1"}, {5, 1, "image_2"}, {10, 1, "image_3"}}) {
    setClock(20, minute, second);
    uiwhitemapboss::Instance().refresh();
    client->wait(0.6);
    EXPECT_TRUE(sees(kWhite, image)) << image;
  }
  // The battle ends at 20:30:00, and from 20:10:01 that leaves 19:59.
  EXPECT_EQ(text(kWhite, "text_countdown"), "0:19:59");
  leaveUnanswered<WhiteBossStateReqC2M>();
  setClock(20, 30);
  client->wait(4);
  // At the end of the countdown the panel asks for the state and, left without an answer, has
  // asked twice by now. The rank list is not requested until the state is known.
  EXPECT_EQ(sent<WhiteBossStateReqC2M>().size(), 2u);
  EXPECT_TRUE(sent<WhiteBossRankListReqC2M>().empty());
  WhiteBossStateAckM2C state;
  // While the loot is selling, the countdown gives way to the time of the next battle and the
  // auction button takes the place of the join button.
  state.set_state(KBossAuctionState::kBossAuctionState_Selling);
  receive(state);
  EXPECT_EQ(text(kWhite, "text_countdown"), "Tomorrow at 09:30");
  EXPECT_TRUE(sees(kWhite, "button_openauction") && !sees(kWhite, "button_join"));
  client->wait(5);
  EXPECT_EQ(last<WhiteBossRankListReqC2M>().requiretype(), 1);
}

TEST_F(Boss, OnlyThePlayersOwnFactionHasAPersonalList) {
  player().setFactionID(EFactionID::EFaction_PlayerB);
  openWhite();
  WhiteBossRankListAckM2C ranks;
  // Four names are needed to pass the three ranks that have a picture: row 2 still shows one, and
  // row 3 shows its rank as text. The last name carries a tag, which must not reach the screen.
  for (const char* name : {"Ash", "Birch", "Cedar", "<b>Damson"}) ranks.add_factionaranklist().set_name(name);
  ranks.set_selfleaguerank(4), ranks.set_selfleaguescore(90), ranks.set_selfrank(17), ranks.set_selfscore(25);
  receive(ranks);
  EXPECT_TRUE(sees(kWhite, "uilist_rank_faction2/2/image_rank3") &&
              sees(kWhite, "uilist_rank_faction2/3/text_rank"));
  EXPECT_FALSE(says(kWhite, "<b>") || sees(kWhite, "toggle_changelist_person2") ||
               sees(kWhite, "text_rank_faction2"));
  // The player's own line follows the tab: rank 4 with 90 points for the league here, rank 17 with
  // 25 points once the personal list is open.
  EXPECT_EQ(texts(kWhite, {"text_rank_faction3", "text_score_faction3"}), (Texts{"4", "90"}));
  // Going back and forth opens the personal list twice, yet one request is enough because the
  // first answer is kept. The other faction's list keeps its four rows throughout.
  for (const char* tab : {"person3", "faction3", "person3"})
    act(std::string("toggle uiwhitemapboss toggle_changelist_") + tab + " on");
  EXPECT_EQ(sent<WhiteBossPersonalRankListReqC2M>().size(), 1u);
  EXPECT_EQ(column(kWhite, "uilist_rank_faction3", "text_name"), Texts{"Linnet"});
  EXPECT_EQ(control(kWhite, "uilist_rank_faction2").rowCount(), 4);
  EXPECT_EQ(texts(kWhite, {"text_rank_faction3", "text_name_faction3", "text_score_faction3"}),
            (Texts{"17", "Heron", "25"}));
}

TEST_F(Boss, ATeamJoinsAtOnceAndOnlyItsLeaderCancels) {
  setClock(20, 5);
  openWhite();
  act("tap uiwhitemapboss button_join");
  // Without a team, a tap on join first opens a confirmation, so nothing has been sent yet.
  EXPECT_TRUE(sent<OnJoinActivityForScriptReqC2G>().empty());
  act("tap uiwhitebosssingleconfirm button_close");
  receive(WhiteBossEnterAckG2C());
  client->wait(30.5);
  // Matching runs for 90 seconds. After 30.5 of them 59.5 are left, shown as 00:59, and the slider
  // stands at 59.5 / 90, about 0.66. Another 60 seconds pass the end, and the panel closes by
  // itself.
  EXPECT_EQ(text("uiwhitebossmatching", "text_matchtime"), "00:59");
  EXPECT_NEAR(control("uiwhitebossmatching", "slider_time").slider(), 0.66, 0.01);
  EXPECT_FALSE(sees("uiwhitebossmatching", "button_cancel"));
  client->wait(60);
  EXPECT_FALSE(isShown("uiwhitebossmatching"));

  formTeam();
  EXPECT_TRUE(sees(kWhite, "image_member3") && !sees(kWhite, "image_member4"));
  act("tap uiwhitemapboss button_join");
  EXPECT_EQ(last<OnJoinActivityForScriptReqC2G>().id(), 10001);
  // The team is formed anew while the panel is open, so the cancel button has to follow a change
  // of leader. The second round leaves the player leading, which the tap on cancel below needs.
  for (const bool leads : {false, true}) {
    leads ? formTeam() : SampleTeam::Instance().form({SampleWorld::kLinnet, role().id});
    client->wait(1);
    EXPECT_EQ(sees("uiwhitebossmatching", "button_cancel"), leads);
  }
  act("tap uiwhitebossmatching button_cancel");
  EXPECT_TRUE(told("EWhiteBossOverResult_0"));
  EXPECT_FALSE(isShown("uiwhitebossmatching"));

  DisbandTeamAckG2C disbanded;
  disbanded.set_result(true);
  receive(disbanded);
  // After the team is disbanded the player's own picture is the one that remains.
  EXPECT_TRUE(sees(kWhite, "image_member1") && !sees(kWhite, "image_member2"));
}

TEST_F(Boss, TheListsOfAFightEndWithItsMap) {
  receive(WhiteBossEnterAckG2C());
  receive(GreenBossDpsNtfG2C());
  // Both must be seen open first, or the checks after the map change would pass without proving
  // anything.
  ASSERT_TRUE(isShown("uiwhitebossmatching") && isShown("uigreenbossdpslist"));
  activities().onMapChangeStart();
  EXPECT_FALSE(isShown("uiwhitebossmatching"));
  EXPECT_FALSE(isShown("uigreenbossdpslist"));
}

TEST_F(Boss, EachTeamStandsOnItsFactionsSide) {
  const std::string versus = "uiwhitebossversus";
  player().setFactionID(EFactionID::EFaction_PlayerB);
  formTeam();
  receive(WhiteBossStartNtfG2C());
  // The second faction's own team stands in group t2. Its empty fourth place reads "Nobody", while
  // the empty places of the other side are filled with guards of level 20.
  EXPECT_EQ(texts(versus, {"group_t2_member2/text_name", "group_t2_member4/text_name",
                           "group_t1_member4/text_name", "group_t1_member4/text_lv"}),
            (Texts{"Linnet", "Nobody", "Guard of the East", "20"}));
  WhiteBossStartNtfG2C start;
  // One opponent is enough to show that a real name and level replace the guard in the first
  // place.
  WhiteBossOpponentData wren = start.add_opponents();
  wren.set_name("Wren"), wren.set_level(41), wren.set_prof(2);
  receive(start);
  EXPECT_EQ(texts(versus, {"group_t1_member1/text_name", "group_t1_member1/text_lv"}), (Texts{"Wren", "41"}));
  client->wait(4.5);
  EXPECT_FALSE(isShown(versus));
}

TEST_F(Boss, TheScoreBoardCountsFromTheFirstNoticeAndStaysOnItsMaps) {
  const std::string board = "uiwhitebossscoreboard";
  player().setFactionID(EFactionID::EFaction_PlayerB);
  WhiteBossStatisticsNtfG2C scores;
  scores.set_score1(1), scores.set_score2(2), scores.set_killmonsterscore1(3),
      scores.set_killmonsterscore2(4);
  scores.set_killplayerscore1(5), scores.set_killplayerscore2(6);
  receive(scores);
  goTo(2000);
  client->wait(7);
  // The notice comes a second time after the journey and the wait, and must not start the time
  // again.
  receive(scores);
  // Both faction scores are shown, but of the kills only those of side 2, the player's own: 4 and
  // 6, not 3 and 5.
  EXPECT_EQ(texts(board, {"text_factionscore1", "text_factionscore2", "text_killmonsterscore",
                          "text_killplayerscore", "text_time_minute", "text_time_second"}),
            (Texts{"1", "2", "4", "6", "04", "49"}));
  goTo(1);
  EXPECT_FALSE(isShown(board));
  // Leaving the battle map also clears the start time, so that a later battle does not count from
  // this one.
  EXPECT_EQ(boss().fStartWhiteBossTime, 0);
}

TEST_F(Boss, TheResultSharesTheScoreAndLeavesByItself) {
  const std::string result = "uiwhitemapbossdead";
  leaveUnanswered<LeaveEctypeReqC2G>();
  WhiteBossBattleBalanceNtfG2C end;
  end.set_factionscore(7), end.set_leaguescore(100);
  // No win is set, so this is a defeat, and without a team there is no team bonus to show.
  receive(end);
  const Texts scores{"text_leagueaddscore", "text_leaguebasicscore", "text_teamadd"};
  EXPECT_EQ(texts(result, scores), (Texts{"+100", "0", "0"}));
  EXPECT_EQ(control(result, "group_losereward/group_item/button_item").GetUserDataNumber(0), 302);
  formTeam();
  end.set_iswin(1);
  receive(end);
  // With three in the team the 100 points appear as a basic score of 33, a third rounded down, at
  // 300%. Three are not a full team, so that reward stays hidden.
  EXPECT_EQ(texts(result, scores), (Texts{"+100", "+33", "300%"}));
  EXPECT_TRUE(control(result, "group_winreward").IsActive());
  EXPECT_FALSE(control(result, "group_losereward").IsActive() ||
               control(result, "group_fullteamreward").IsActive());
  // The request to leave goes out by itself between 8.5 and 11.5 seconds after the result. Outside
  // the battle map the panel then closes without waiting for the answer.
  client->wait(8.5);
  EXPECT_TRUE(sent<LeaveEctypeReqC2G>().empty());
  client->wait(3);
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 1u);
  EXPECT_FALSE(isShown(result));

  // In the battle the request may be lost, and it is the only way out.
  goTo(2000);
  receive(end);
  // On the battle map the unanswered request leaves the panel open, so the button can send
  // another. The change of map is what closes it.
  client->wait(12);
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 2u);
  act("tap uiwhitemapbossdead button_leave");
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 3u);
  EXPECT_TRUE(isShown(result));
  goTo(1);
  EXPECT_FALSE(isShown(result));

  ZQOpenUIAction::Instance().open("uiwhitemapbossstart");
  // The count starts at 5. After 2.2 seconds 2.8 are left, rounded up to 3, and at 5.2 seconds the
  // panel is gone.
  client->wait(2.2);
  EXPECT_EQ(text("uiwhitemapbossstart", "text_countdown"), "It begins in 3");
  client->wait(3);
  EXPECT_FALSE(isShown("uiwhitemapbossstart"));
}

TEST_F(Boss, TheGreenPanelWaitsForTheBossAndKeepsAsking) {
  // Two seconds before the boss rises at 18:00 its name is still unknown, and the way to it is
  // disabled.
  setClock(17, 59, 58);
  uigreenmapboss::Instance().show();
  settle();
  EXPECT_EQ(texts(kGreen, {"text_bossname", "text_timecountdown", "text_refreshtime"}),
            (Texts{"Unknown", "0:00:02", "Rises at 12:00/18:00/21:00"}));
  EXPECT_FALSE(control(kGreen, "button_go").isEnabled());
  leaveUnanswered<GreenBossInfoReqC2M>();
  client->wait(7);
  EXPECT_EQ(text(kGreen, "text_timecountdown"), "00:00:00");
  EXPECT_EQ(sent<GreenBossInfoReqC2M>().size(), 3u);
  // An answer that names no boss does not end the waiting: the countdown stays at zero and the
  // panel asks a fourth time.
  receive(GreenBossInfoAckG2C());
  client->wait(3);
  EXPECT_EQ(text(kGreen, "text_timecountdown"), "00:00:00") << "it is late";
  EXPECT_EQ(sent<GreenBossInfoReqC2M>().size(), 4u);

  act("tap uigreenmapboss button_close\nwait 1");
  setClock(21, 0);
  GreenBossInfoAckG2C announced;
  // An announced boss is enough to enable the way to it. At 21:00 the last of the day's three
  // times has come, so the next is tomorrow's first.
  announced.set_forenoticebossid(302);
  uigreenmapboss::Instance().show();
  receive(announced);
  EXPECT_EQ(text(kGreen, "text_timecountdown"), "Tomorrow at 12:00");
  act("tap uigreenmapboss button_go");
  EXPECT_TRUE(player().isPathFinding());
}

TEST_F(Boss, TheGreenBossIsOfferedOnTheOtherLinesAndShownAgainAfterTheFlight) {
  GreenBossInfoAckG2C info;
  info.set_bossid(302);
  for (const auto& [id, hp] : {std::pair{3, 43000}, {0, 100}, {1, 21500}}) {
    GreenBossLineData line = info.add_linebosshp();
    line.set_lineid(id), line.set_hp(Int64(hp)), line.set_mapid(70 + id), line.set_serverid(100 + id);
  }
  leaveUnanswered<SwitchMapReqC2G>();
  receive(info);
  EXPECT_EQ(texts(kGreen, {"text_hp", "text_mymapandline"}), (Texts{"50%", "Reed Marsh line 1"}));
  EXPECT_EQ(column(kGreen, "uilist_line", "text_mapline"), (Texts{"Reed Marsh line 2", "Reed Marsh line 4"}));
  EXPECT_EQ(control(kGreen, "uilist_activedropspecial").rowCount(), 2);
  act("tap uigreenmapboss uilist_line/1/button_switchline");
  const auto req = last<SwitchMapReqC2G>();
  EXPECT_EQ(std::tuple(req.mapid(), req.serverid(), req.action(), req.refmapid()), std::tuple(73, 103, 1, 2));
  receive(GreenBossFlyResNtfG2C());
  // A reset on the way must not lose the wish to see the panel again after the flight.
  boss().reset();
  goTo(2);
  EXPECT_TRUE(isShown(kGreen));
  goTo(1);
  // The wish is used up by the first arrival, so this second change of map asks for nothing more.
  EXPECT_EQ(sent<GreenBossInfoReqC2M>().size(), 1u);

  // Who quits before the flight takes nobody else along.
  receive(GreenBossFlyResNtfG2C());
  boss().forgetRole();
  goTo(2);
  EXPECT_FALSE(isShown(kGreen));
}

TEST_F(Boss, TheDamageListLastsWhileNoticesCome) {
  const std::string list = "uigreenbossdpslist";
  act("wardenhit");
  EXPECT_EQ(texts(list, {"text_rank_thumbnail", "text_damage_thumbnail"}), (Texts{"2", "7500"}));
  // Eight seconds after a notice the list is still open, and the second notice extends it to
  // sixteen after the first. At 11.5 seconds without a new one it has closed.
  act("tap uigreenbossdpslist button_switch\nwait 8\nwardenhit\nwait 8");
  EXPECT_EQ(column(list, "uilist_rank", "text_damage"), (Texts{"9000", "7500", "700"}));
  EXPECT_TRUE(sees(list, "uilist_rank/1/image_rank2"));
  client->wait(3.5);
  EXPECT_FALSE(isShown(list));
}

}  // namespace
}  // namespace zq

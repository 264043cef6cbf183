/*
 * Plays the arena dialogs against a scripted server: a duel's opponent, a battlefield's score,
 * result and banner, and the sect war's lists and bracket. A test feeds in messages with receive()
 * or a server handler, lets game time pass, then reads the dialogs by name and counts the requests
 * that sent() recorded. Dialogs and ZQActorMain are singletons, so faction, profession and open
 * dialogs carry over from step to step within a test.
 */
#include "ArenaTest.h"
#include "actor/ZQActorMain.h"
#include "arena/ZQPvpbattle.h"
#include "arena/uisectwar.h"
#include "arena/uisectwarranklist.h"
#include "arena/uisectwarresult.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "protocol/character_protocol.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"

namespace zq {
namespace {

using DuelTest = ArenaTest;

TEST_F(DuelTest, AnOpponentWaitsForTheDuelsMapAndIsForgottenOnLeavingIt) {
  PvpTargetNtfG2C ntf;
  ntf.mutable_data().mutable_fighterdata().mutable_characterdata().set_name("Kite");
  ntf.mutable_data().set_profession(2);
  receive(ntf);
  goTo(2);
  EXPECT_TRUE(sent<MapLoadDoneNtfC2G>().empty());

  play(formatText("map %d\nawait uipvpshow text_name2: Kite", ZQConstants::SpecialFbMapID));
  EXPECT_EQ(control("uipvpshow", "uiactor_p2").model.animation, "idle_pk");
  client->wait(4);
  EXPECT_FALSE(isShown("uipvpshow"));
  EXPECT_EQ(sent<MapLoadDoneNtfC2G>().size(), 1u);

  // This notice arrives on the duel's map and is dropped on going to map 1. The next duel has no
  // opponent to show but must still report its load, which makes two reports.
  receive(ntf);
  goTo(1);
  play(formatText("map %d", ZQConstants::SpecialFbMapID));
  EXPECT_FALSE(client->waitUntil(5, [] { return isShown("uipvpshow"); }));
  EXPECT_EQ(sent<MapLoadDoneNtfC2G>().size(), 2u);

  // The server waits for him, though the loading has ended without a connection.
  goTo(1);
  // The hiccup falls 1.5 seconds into the load. The report may be neither lost nor sent twice, so
  // the count goes from 2 to 3.
  play(formatText("map %d\nwait 1.5\nhiccup\nwait 10", ZQConstants::SpecialFbMapID));
  EXPECT_EQ(sent<MapLoadDoneNtfC2G>().size(), 3u);
}

class BattlefieldTest : public ArenaTest {
 protected:
  BattlefieldTest() {
    server().on<LeaveEctypeReqC2G>([](const LeaveEctypeReqC2G&) {});
  }
  // The entry comes by value, yet the writes must reach the message it was added to, since the
  // callers keep no other hold on it. Rank 2 gives 12 kills and a score of 102.
  static void add(PvpPlayerResult result, std::int64_t id, const std::string& name, int rank) {
    result.set_playerid(Int64(id));
    result.set_playername(name);
    result.set_rank(rank);
    result.set_killnum(10 + rank);
    result.set_score(100 + rank);
  }
};

TEST_F(BattlefieldTest, PartialNoticesAddUpInWhicheverLayoutShowsUntilTheEnd) {
  PvpBattleInfoNtfG2C first, second;
  first.set_score(12);
  // A bit mask, lowest tower first: 5 is binary 0101, so towers 1 and 3 are on.
  first.set_towerstatus(5);
  first.set_factionAbasehp(250);
  first.set_factionBbasehp(750);
  first.set_feverB(9);
  second.set_feverA(4);
  receive(first);
  EXPECT_FALSE(sees("uipvpbattleinfo", "group_faction1"));
  ZQActorMain::Instance().setPvpFaction(1);
  receive(second);
  EXPECT_FALSE(sees("uipvpbattleinfo", "group_faction2"));
  const auto part = [](const std::string& name) -> auto& {
    return control("uipvpbattleinfo", "group_faction1/" + name);
  };
  // Score 12 and fever 9 are from the first notice, fever 4 from the second, which must not wipe
  // what it leaves unset.
  EXPECT_EQ(part("text_score").GetText() + part("text_fever1").GetText() + part("text_fever2").GetText(),
            "1249");
  EXPECT_EQ(part("slider_bar1").slider(), 0.25);
  EXPECT_EQ(part("slider_bar2").slider(), 0.75);
  for (int tower = 1; tower <= 4; ++tower)
    EXPECT_EQ(part("toggle_tower" + std::to_string(tower)).GetToggleOn(), tower % 2 == 1);

  // An end without players has the role on neither side, so neither group may show.
  receive(PvpEndNtfG2C());
  EXPECT_FALSE(isShown("uipvpbattleinfo"));
  EXPECT_FALSE(ZQPvpbattle::Instance().msgPvpBattleInfo);
  EXPECT_FALSE(sees("uipvpbattleend", "group_win") || sees("uipvpbattleend", "group_lose"));
}

TEST_F(BattlefieldTest, TheEndListsBothSidesByRankAndLeavesAfterItsCountdown) {
  PvpEndNtfG2C end;
  add(end.add_winplayerdata(), 7, "Kite", 3);
  add(end.add_winplayerdata(), 8, "Rook", 1);
  add(end.add_loseplayerdata(), role().id, "Heron", 2);
  // Delay 0 means no countdown, so only the button leaves. Delay 1 has left by 3.5 seconds, delay
  // 5 between 3.5 and 7.5. Comparing a count with a bool demands exactly one request.
  for (const int delay : {0, 1, 5}) {
    SCOPED_TRACE(delay);
    server().forget();
    ZQConfig::Instance().nUIPvpBattleEndDelayTime = delay;
    receive(end);
    EXPECT_EQ(text("uipvpbattleend", "text"), delay ? formatText("Leaving in %d s", delay) : "Leave");
    client->wait(3.5);
    EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), delay == 1);
    client->wait(4);
    EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), delay > 0);
  }
  EXPECT_TRUE(sees("uipvpbattleend", "group_lose"));
  EXPECT_THAT(column("uipvpbattleend", "uilist_pvp", "text_name"), ElementsAre("Rook", "Heron", "Kite"));
  EXPECT_EQ(text("uipvpbattleend", "text_kills_me"), "12");
  EXPECT_EQ(text("uipvpbattleend", "text_score_me"), "102");
  // The last round's countdown has already sent one request; the button adds the second.
  play("tap uipvpbattleend button_ok\nwait 0.2");
  EXPECT_EQ(sent<LeaveEctypeReqC2G>().size(), 2u);
}

TEST_F(BattlefieldTest, TheBannerShowsTheLatestDeedForTwoSeconds) {
  receive(CharHoldKillAckG2C());
  EXPECT_TRUE(sees("uipvpkill", "anchor_kill"));
  client->wait(1);
  // The assist comes 1 second after the kill and starts the two seconds anew: the banner still
  // shows at 2.5 and is gone at 3.5.
  receive(CharHoldAssistAckG2C());
  client->wait(1.5);
  EXPECT_TRUE(sees("uipvpkill", "anchor_assistkill"));
  EXPECT_FALSE(sees("uipvpkill", "anchor_kill"));
  client->wait(1);
  EXPECT_FALSE(isShown("uipvpkill"));
}

using SectWarTest = ArenaTest;

TEST_F(SectWarTest, ThePanelAndTheResultShowTheProfessionsList) {
  uisectwar::Instance().show();
  uisectwarresult::Instance().show();
  settle();
  const RankListReqC2M req = sent<RankListReqC2M>().at(0);
  EXPECT_EQ(req.ranktype(), ERankListType::eRankListType_SectWarWarrior);
  EXPECT_EQ(std::pair(req.beginrank(), req.endrank()), std::pair(0, 19));
  // This answer has no entries, only the player's own place, and must leave the twenty rows from
  // the server's first answer standing.
  RankListAckM2C ack;
  ack.set_ranktype(req.ranktype());
  ack.mutable_myrankdata().set_rank(5);
  ack.mutable_myrankdata().set_value1(Int64(640));
  receive(ack);

  const Texts names = column("uisectwarresult", "uilist_pvp", "text_name");
  ASSERT_EQ(names.size(), 20u);
  // Own place 5 is row 4 and has its own colour; gold still reaches place 16 in row 15, but not
  // place 17.
  EXPECT_EQ(names[4], "<color=#66FF66FF>Curlew5</color>");
  EXPECT_EQ(names[15], "<color=#FFD700FF>Osprey16</color>");
  EXPECT_EQ(names[16], "Merlin17");
  EXPECT_EQ(text("uisectwarresult", "text_score_me"), "640");
  play("tap uisectwarresult button_ok");

  EXPECT_EQ(text("uisectwar", "text_damage_thumbnail"), "640");
  play("tap uisectwar button_switch");
  EXPECT_EQ(text("uisectwar", "text_rank_complete"), "5");
  EXPECT_EQ(text("uisectwar", "uilist_rank/1/text_damage"), "98");
  EXPECT_TRUE(sees("uisectwar", "uilist_rank/1/image_rank2"));
  EXPECT_FALSE(sees("uisectwar", "uilist_rank/1/text_rank"));
  EXPECT_TRUE(sees("uisectwar", "uilist_rank/3/text_rank"));
}

TEST_F(SectWarTest, EachProfessionAsksForItsOwnListAndOneWithoutAListForNone) {
  for (const int profession :
       {EProfessionIdx::EProfessionIdx_Assassin, EProfessionIdx::EProfessionIdx_Performer,
        EProfessionIdx::EProfessionIdx_Doctor}) {
    ZQActorMain::Instance().setProfession(profession);
    uisectwarresult::Instance().show();
  }
  // The loop leaves the dialog open, so it has to be closed before profession 0 can be seen to
  // open nothing.
  play("tap uisectwarresult button_ok");
  ZQActorMain::Instance().setProfession(0);
  uisectwarresult::Instance().show();
  settle();
  EXPECT_FALSE(isShown("uisectwarresult"));
  std::vector<int> kinds;
  for (const RankListReqC2M& req : sent<RankListReqC2M>()) kinds.push_back(req.ranktype());
  EXPECT_THAT(kinds, ElementsAre(ERankListType::eRankListType_SectWarAssassin,
                                 ERankListType::eRankListType_SectWarMage,
                                 ERankListType::eRankListType_SectWarPriest));
}

TEST_F(SectWarTest, TheBracketIsFetchedWhileItShowsAndLeadsToItsStages) {
  server().on<SectWarBattleReqC2G>([](const SectWarBattleReqC2G&) {
    SectWarBattleAckG2C ack;
    // Matches count from 1: index 3 fills names 5 and 6, which is 2 * 3 - 1 and 2 * 3. Indices 0
    // and 17 must not upset the rest.
    for (const int index : {0, 3, 17}) {
      auto match = ack.add_battle();
      match.set_index(index);
      match.set_player1name("Kite");
      match.set_player2name("</color>Rook");
      match.set_winplayer(2);
      match.set_state(1);
    }
    server().send(ack);
  });
  uisectwarranklist::Instance().show();
  client->wait(21);
  EXPECT_EQ(text("uisectwarranklist", "text_name_5"), "Kite");
  // The winner's name is wrapped in a colour tag, which a tag inside the name would end early if
  // it weren't defused.
  EXPECT_EQ(text("uisectwarranklist", "text_name_6"),
            "<color=#FFD700FF>" + defuse("</color>Rook") + "</color>");
  EXPECT_TRUE(sees("uisectwarranklist", "group_fighting_3") && sees("uisectwarranklist", "image_vsinfo_4"));
  EXPECT_FALSE(sees("uisectwarranklist", "image_vsinfo_3") || sees("uisectwarranklist", "group_fighting_4"));

  play("tap uisectwarranklist button_seekpos_2\ntap uisectwarranklist button_seekpos_7");
  client->wait(21);
  EXPECT_EQ(sent<SectWarBattleReqC2G>().size(), 3u);
  EXPECT_NEAR(ZQActorMain::Instance().getPos().fX, 16.5, 0.5);
  EXPECT_NEAR(ZQActorMain::Instance().getPos().fY, 8.5, 0.5);
}

}  // namespace
}  // namespace zq

/*
 * Puts a client into a sample league and checks how the league model, its windows and the chat
 * react to notices, answers and the loss of membership. Notices are pushed in through helpers such
 * as changeMember and removeMember, and the results are read back from the model, from the text on
 * screen and from the requests that the server recorded. A test joins first where it needs the
 * member list, because notices that come before the data change nothing.
 */
#include "LeagueTest.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "league/uileaguedonate.h"

namespace zq {
namespace {

class Membership : public LeagueTest {};

TEST_F(Membership, TheWindowWaitsForTheMembersAndOpensOnThePageAskedForLast) {
  joinAs(kMember);
  model().LeagueInfo.reset();
  model().openUI();
  model().openUI(uileaguemain::Info);
  // Nothing has let the answer arrive yet, so the window must still be closed. Both calls send a
  // request, and the later page, Info, wins.
  EXPECT_FALSE(isShown("uileaguemain"));
  EXPECT_EQ(requests<LeagueDataReqC2G>(), "{}|{}");
  EXPECT_EQ(text("uileaguemain", "text_name"), "Reeds");
  EXPECT_TRUE(sees("uileaguemain", "group_leagueinfo"));

  uileaguemain::Instance().SetShow(false);
  server().forget();
  // An emptied list has to be fetched again, but the second opening finds it filled, so one
  // request is recorded for two openings.
  model().listLeagueMembers.clear();
  open(uileaguemain::Member);
  EXPECT_EQ(control("uileaguemain", "uilist_members").rowCount(), 5) << "the list went unanswered before";
  open(uileaguemain::Member);
  EXPECT_EQ(requests<LeagueMemberReqC2G>(), "{}");

  uileaguemain::Instance().SetShow(false);
  // Fetching the list by itself must not bring up a window that the player has closed.
  model().reqLeagueMember();
  settle();
  EXPECT_FALSE(isShown("uileaguemain"));
}

TEST_F(Membership, NoticesBeforeTheDataAreDropped) {
  logIn();
  changeMember(kRook, [](auto member) { member.set_name("Rook"); });
  changeLeague([](auto data) { data.set_level(3); });
  EXPECT_TRUE(model().listLeagueMembers.empty());
  EXPECT_FALSE(model().LeagueInfo);
  EXPECT_FALSE(model().haveRight(ELeagueRight::Member_Right_RecommendVote));
}

TEST_F(Membership, ARefreshChangesWhatItCarriesAndTheOpenPage) {
  joinAs(kMember);
  open(uileaguemain::Info);
  changeLeague([](auto data) {
    // The id is not taken over: the page goes on showing No. 31. The assets of 0 are, since a zero
    // that is carried differs from a field left out.
    data.set_leagueid(99);
    data.set_assets(Int64(0));
    data.set_level(2);
    data.set_studentnum(3);
    data.set_declaration("<a href=ui:7>win</a>");
  });
  const std::pair<const char*, const char*> shown[] = {
      {"text_leagueid", "No. 31"},     {"text_property", "0"},
      {"text_leaguelevel", "Level 2"}, {"text_matername", "Alder"},
      {"text_leaguecredits", "640"},   {"text_membernum", "5/30"},
      {"text_premembernum", "3/10"},   {"text_hourspendpro", "18 an hour"}};
  for (const auto& [name, words] : shown) EXPECT_EQ(text("uileaguemain", name), words);
  // Angle brackets come out in their full-width forms, so a declaration cannot smuggle in a
  // working link.
  EXPECT_EQ(text("uileaguemain", "text_declaration"), "＜a href=ui:7＞win＜/a＞");

  uibase& editor = *uibase::find("uileaguedeclarationedit");
  editor.SetShow(true);
  EXPECT_EQ(text("uileaguedeclarationedit", "inputfield"), "＜a href=ui:7＞win＜/a＞");
  // An empty declaration also counts as a change and blanks the page. The unsent draft outlives
  // the closing of the editor, so the two texts joined give the draft alone.
  changeLeague([](auto data) { data.set_declaration(""); });
  play("type uileaguedeclarationedit inputfield Half a thou\ntap uileaguedeclarationedit button_close");
  editor.SetShow(true);
  EXPECT_EQ(text("uileaguemain", "text_declaration") + text("uileaguedeclarationedit", "inputfield"),
            "Half a thou");
}

TEST_F(Membership, AChangeKeepsWhatItLeavesOutAndAStrangerGetsTheDefaults) {
  joinAs(kMember);
  changeMember(kLinnet, [](auto member) {
    member.set_online(0);
    // The new profession is not adopted: it still reads 1 afterwards, while online does drop to 0.
    member.set_profession(4);
  });
  const league::Member* linnet = model().getMemberInfo(kLinnet);
  EXPECT_EQ(std::tuple(linnet->online, linnet->level, linnet->position, linnet->profession),
            std::tuple(0, 12, kOfficer, 1));

  // An id missing from the list is appended at its end, with level 1, the plain member's position
  // and profession 1 filled in.
  changeMember(kWide, [](auto member) { member.set_name("<b>Jay"); });
  const league::Member& jay = model().listLeagueMembers.back();
  EXPECT_EQ(std::tuple(jay.playerid, jay.level, jay.position, jay.profession, jay.offline),
            std::tuple(kWide, 1, kMember, 1, 1));
  EXPECT_EQ(lastChatLine(), "＜b＞Jay has joined the league.");
}

TEST_F(Membership, OnlyThoseWhoAdmitHearWhoLeft) {
  joinAs(kMember);
  removeMember(kRook);
  EXPECT_FALSE(model().getMemberInfo(kRook));
  EXPECT_EQ(lastChatLine().find("left"), std::string::npos);
  EXPECT_FALSE(model().checkAchievementRPCondition());

  become(kOfficer);
  EXPECT_TRUE(model().checkAchievementRPCondition());
  EXPECT_EQ(model().getMyPositionText(), "Officer");
  // An unknown id removes nobody. Of five members Rook and Tansy go, which leaves 3.
  removeMember(777);
  removeMember(kTansy);
  EXPECT_EQ(lastChatLine(), "Tansy has left the league.");
  EXPECT_EQ(model().listLeagueMembers.size(), 3u);
}

TEST_F(Membership, RightsCountFromOneAndEndWithTheList) {
  startUp();
  EXPECT_TRUE(ZQLeague::checkPositionRight(kOfficer, ELeagueRight::Member_Right_NoticePublish));
  EXPECT_FALSE(ZQLeague::checkPositionRight(kOfficer, ELeagueRight::Member_Right_NameEdit));
  EXPECT_TRUE(ZQLeague::checkPositionRight(kLeader, ELeagueRight::Member_Right_EditLeagueWarAdvice));
  // Rights 0 and 25 lie just outside the valid range, and 77 is a position without an entry; each
  // must be refused rather than read past the table.
  for (const auto& [position, right] : {std::pair(kLeader, 0), {kLeader, 25}, {77, 1}})
    EXPECT_FALSE(ZQLeague::checkPositionRight(position, right));
}

TEST_F(Membership, BeingExpelledClosesEverythingButKeepsContributionAndDonations) {
  joinAs(kOfficer);
  play("map 100\nawait uileaguecall button_call_common");
  open(uileaguemain::Welfare);
  uileaguedonate::Instance().SetShow(true);
  // Set directly in the model, so that the values can be recognised after the expulsion.
  model().setOffer(350);
  model().iDonateTimes = 2;
  EXPECT_TRUE(sees("uichat", "button_league"));
  SampleLeague::Instance().leave();
  client->wait(8);
  EXPECT_FALSE(model().IsInLeague());
  EXPECT_TRUE(model().listLeagueBuildings.empty());
  for (const char* dialog : {"uileaguemain", "uileaguecall", "uileaguedonate"})
    EXPECT_FALSE(isShown(dialog)) << dialog;
  EXPECT_FALSE(sees("uichat", "button_league"));
  EXPECT_EQ(std::pair(model().getOffer(), model().iDonateTimes), std::pair(350, 2));

  // 400 passes silently although it is 50 above the stored 350, and 390 is a loss. The next toast
  // counts from the latest figure: 420 - 390 = 30.
  for (const int offer : {400, 390}) arrive<LeagueOfferG2C>([&](auto& ntf) { ntf.set_offer(offer); });
  EXPECT_FALSE(HeadlessUI::shows(screen("uinotification"), "Contribution"));
  arrive<LeagueOfferG2C>([](auto& ntf) { ntf.set_offer(420); });
  EXPECT_TRUE(toast("Contribution +30"));
}

TEST_F(Membership, TheQuitAnswerEndsItBeforeTheStatusDoes) {
  joinAs(kMember);
  // A refusal leaves the membership alone; the answer without an error code ends it at once. After
  // that a request to quit is not even sent.
  arrive<LeagueMemberQuitAckM2C>([](auto& ack) { ack.set_errorcode(kRefused); });
  EXPECT_TRUE(model().IsInLeague());
  arrive(LeagueMemberQuitAckM2C());
  EXPECT_FALSE(model().IsInLeague());
  EXPECT_EQ(model().getLeagueName(), "");
  EXPECT_EQ(model().getBuild4Level(), 0);
  model().reqQuit();
  EXPECT_EQ(requests<LeagueMemberQuitReqC2M>(), "");
}

TEST_F(Membership, ATitleReachesPlayersInSightOnly) {
  joinAs(kMember);
  EXPECT_EQ(ZQActorMain::Instance().getLeagueName(), "Reeds");
  // Only Linnet is looked up as a player afterwards. The other two notices have to pass without
  // disturbing anything, the player's own title included.
  for (const std::int64_t actor : {kLinnet, SampleWorld::kWolf, kWide})
    arrive<LeagueTitleChangeNtfG2C>([&](auto& ntf) {
      ntf.set_playerid(Int64(actor));
      ntf.mutable_title().set_leaguename("Thorns");
    });
  EXPECT_EQ(static_cast<ZQActorPlayer*>(ZQActorManager::Instance().findActorByID(kLinnet))->getLeagueName(),
            "Thorns");
  EXPECT_EQ(ZQActorMain::Instance().getLeagueName(), "Reeds");
}

}  // namespace
}  // namespace zq

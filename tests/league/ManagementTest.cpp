/*
 * Covers the running of a league: its name and declaration, the notice board, the entry level,
 * elections, the handing over of the leadership, merging and voice management. The tests take a
 * position with joinAs() and then work the windows or call the model, checking both what is sent
 * and what is held back. Many send made-up answers with arrive() to reach states the sample server
 * wouldn't produce by itself. Countdowns run on the client's clock, so the lengths of the waits
 * matter.
 */
#include "LeagueTest.h"
#include "host/Time.h"
#include "league/uileaguetrans.h"
#include "protocol/other_protocol.h"

namespace zq {
namespace {

class Management : public LeagueTest {};

TEST_F(Management, AMemberIsRefusedWhatHisPositionLacks) {
  joinAs(kNovice);
  open(uileaguemain::Info);
  for (const char* button : {"button_edit", "button_merge", "button_voicemanage"})
    EXPECT_FALSE(sees("uileaguemain", button));
  play("tap uileaguemain button_leaguenameedit");
  EXPECT_TRUE(toast("doesn't allow"));
  EXPECT_FALSE(isShown("uileaguenameedit"));
  // The order of the checks shows here: an empty name is complained about first, then comes the
  // right to rename, and the length isn't reached by someone who lacks that right.
  model().reqRename("");
  EXPECT_TRUE(toast("needs a name"));
  model().reqRename("Too long a name");
  EXPECT_TRUE(toast("may not rename"));
  model().reqSelfRecommend();
  EXPECT_TRUE(toast("may not stand"));
  model().reqRecommendVote(1);
  EXPECT_TRUE(toast("no vote"));
  model().reqTransLeader(kRook);
  model().reqVoiceManager(1);
  // The joined text is empty only if each of the five is, so one comparison covers them all.
  EXPECT_EQ(requests<LeagueReNameReqC2M>() + requests<LeagueSelfRecommendReqC2M>() +
                requests<LeagueRecommendVoteReqC2M>() + requests<LeagueTransferLeaderReqC2M>() +
                requests<LeagueVoiceReqC2M>(),
            "");
}

TEST_F(Management, ARefusalIsToldAndNothingElse) {
  joinAs(kLeader);
  // Takes any of the answers by value and sets its error. The messages differ in the name of that
  // field, errorcode or result, and the `requires` picks the one that compiles.
  const auto expectRefusal = [this](auto ack) {
    if constexpr (requires { ack.set_errorcode(0); })
      ack.set_errorcode(ESysErrorType::ELeagueQuestion_TimeUp);
    else
      ack.set_result(ESysErrorType::ELeagueQuestion_TimeUp);
    // Lets the notification of the answer before fade, or its words would pass for those of this
    // one.
    client->wait(6);
    const std::string before = screen("uinotification");
    arrive(ack);
    client->wait(1);
    const std::string shown = screen("uinotification");
    EXPECT_FALSE(HeadlessUI::shows(before, "The time is up."));
    EXPECT_TRUE(HeadlessUI::shows(shown, "The time is up.")) << ack.name();
    // First and last "text" are the same one, so a single line is shown: the refusal isn't
    // repeated, and no report of success stands beside it. That there is a line at all is checked
    // above.
    EXPECT_EQ(shown.find("text"), shown.rfind("text")) << ack.name() << shown;
  };
  // Makes one empty answer of each type. The fold over the comma runs them from left to right,
  // each finished before the next begins.
  std::apply([&](auto... acks) { (expectRefusal(acks), ...); },
             std::tuple<LeagueCreateAckG2C, LeagueApplyAckM2C, LeagueReplyAckM2C, LeagueInvitFriendAckM2C,
                        LeagueAppointAckM2C, LeagueMemberKickAckM2C, LeagueBanedAckM2C,
                        LeagueReDeclarationAckM2C, LeagueNoticePublishAckM2C, LeagueSelfRecommendAckM2C,
                        LeagueRecommendVoteAckM2C, LeagueTransferLeaderAckM2C, LeagueVoiceAckM2C,
                        PerformLeagueActivityAckG2C, LeagueDonateG2C, LeagueMusterReqAckG2C>());
  // A vote that was refused must not count as cast, and refused notices or activities must not
  // make the client fetch their lists again.
  EXPECT_EQ(model().recommendInfo.voted, 0);
  EXPECT_EQ(requests<LeagueNoticePublishListReqC2G>() + requests<GetLeagueActivityDataReqC2G>(), "");
}

TEST_F(Management, TheNameAndTheDeclarationAreMaskedAndSent) {
  joinAs(kLeader);
  open(uileaguemain::Info);
  // With 4 taken away and no 3 given yet, the role can't pay the 200.
  play("take 4\ntap uileaguemain button_leaguenameedit\nawait uileaguenameedit text_spend: 200");
  for (const auto& [name, refusal] : {std::pair("a=b", "isn't allowed"), {"Rushes7", "six letters"}}) {
    play(std::string("type uileaguenameedit inputfield ") + name + "\ntap uileaguenameedit button_ok");
    EXPECT_TRUE(toast(refusal));
  }
  play("type uileaguenameedit inputfield Rushes\ntap uileaguenameedit button_ok");
  // The two bad names were stopped in the client. The good one goes out although the price can't
  // be paid, and the window stays open until the renaming succeeds.
  EXPECT_EQ(requests<LeagueReNameReqC2M>(), R"(name: "Rushes")");
  EXPECT_TRUE(isShown("uileaguenameedit")) << "he can't pay";
  play("give 3 200\ntap uileaguenameedit button_ok\nawait uileaguemain text_name: Rushes");
  EXPECT_FALSE(isShown("uileaguenameedit"));

  play("tap uileaguemain button_edit");
  EXPECT_EQ(text("uileaguedeclarationedit", "inputfield"), "We bend and never break.");
  // SetText() skips the end of an edit, so the masking seen below has to happen when OK is tapped.
  control("uileaguedeclarationedit", "inputfield").SetText("<b>Tall");
  play("tap uileaguedeclarationedit button_ok");
  EXPECT_EQ(requests<LeagueReDeclarationReqC2M>(), R"(declaration: "*b*Tall")");
}

TEST_F(Management, TheBoardShowsEachNoticeOnceAndWithoutMarkup) {
  joinAs(kMember);
  LeagueNoticePublishListAckG2C ack;
  LeagueNoticeData notice = ack.add_noticepublishs();
  notice.set_noticemember("Alder");
  notice.set_publishtm(Int64(static_cast<std::int64_t>(*parseClock("2026-03-09 18:05"))));
  notice.set_noticepublish("<a href=ui:8>gift</a>");
  // The same list comes twice, and the row count below shows that the second doesn't add to the
  // first.
  arrive(ack);
  arrive(ack);
  EXPECT_EQ(control("uileaguenotice", "uilist_notice").rowCount(), 1);
  EXPECT_EQ(text("uileaguenotice", "uilist_notice/0/text_time"), "2026-03-09 18:05:00");
  // The link is shown as its own source in full-width signs, so nobody can click it.
  EXPECT_EQ(text("uileaguenotice", "uilist_notice/0/text_content"), "＜a href=ui:8＞gift＜/a＞");
  EXPECT_FALSE(sees("uileaguenotice", "button_edit"));
}

TEST_F(Management, AClosedWindowOpensWithTheNextAnswerThatIsAskedFor) {
  joinAs(kMember);
  // Asks through the model, which is what entitles the next answer to open the window.
  const auto ask = [&] {
    model().reqLeagueNoticeList();
    settle();
  };
  ask();
  play("tap uileaguenotice button_close");
  // Nobody asked for this one, so it may not reopen a window the user has closed.
  arrive(LeagueNoticePublishListAckG2C());
  EXPECT_FALSE(isShown("uileaguenotice"));
  ask();
  EXPECT_TRUE(isShown("uileaguenotice"));

  constexpr int kRedPackets = 19004;
  for (const std::string time : {"the first time", "again"}) {
    // Here the server itself tells the client to open a window, and having been closed once
    // doesn't stop that.
    arrive<OpenUINtfG2C>([](auto& ntf) { ntf.set_id(kRedPackets); });
    EXPECT_TRUE(isShown("uiredpacketmain")) << "the server may open it, " << time;
    play("tap uiredpacketmain button_close\nwait 0.5");
  }
}

TEST_F(Management, TheEntryLevelStaysBetweenTheRulesAndTheServersLevel) {
  joinAs(kOfficer);
  open(uileaguemain::ApplyList);
  play("tap uileaguemain button_enterset");
  EXPECT_FALSE(control("uileagueenterset", "button_sub").isEnabled());
  // One step up and one down end at the level already set, and OK sends nothing for an unchanged
  // level.
  play("tap uileagueenterset button_add\ntap uileagueenterset button_sub\ntap uileagueenterset button_ok");
  EXPECT_EQ(requests<LeagueSetStudentsLevelReqC2M>(), "");
  // Level 0 lies below what the rules allow, and a step up from there sends 18. From 39 the step
  // reaches 40, the highest level, where button_add goes dark.
  for (const int level : {0, 39}) {
    changeLeague([&](auto data) { data.set_studentslevel(level); });
    play("tap uileaguemain button_enterset\ntap uileagueenterset button_add");
    EXPECT_EQ(control("uileagueenterset", "button_add").isEnabled(), level == 0);
    play("tap uileagueenterset button_ok");
    settle();
  }
  EXPECT_EQ(requests<LeagueSetStudentsLevelReqC2M>(), "level: 18|level: 40");
}

TEST_F(Management, ALateListOfApplicantsDoesNotCoverThePageTurnedTo) {
  joinAs(kOfficer);
  open(uileaguemain::Member);
  // The delay leaves time to turn the page while the list of applicants is on its way.
  server().latency = 0.5;
  play("tap uileaguemain button_applylist\ntoggle uileaguemain toggle_leagueinfo on\nwait 1");
  EXPECT_FALSE(sees("uileaguemain", "group_apply"));
  // The same request with nobody leaving the page does show the list, so the check above isn't
  // passed by a list that fails to come.
  play("toggle uileaguemain toggle_memberinfo on\ntap uileaguemain button_applylist\nwait 1");
  EXPECT_TRUE(sees("uileaguemain", "group_apply"));
}

TEST_F(Management, AnElectionTakesOneVote) {
  joinAs(kMember);
  open(uileaguemain::Info);
  play(
      "tap uileaguemain button_leaderecommend\nawait uileagueleaderup button_cancel\nexpect no "
      "button_leaderup");
  arrive<LeagueRecommendInfoAckG2C>([](auto& ack) {
    ack.set_playerid(Int64(kLinnet));
    // These are 94050 seconds. The hours aren't split into days, and the odd 30 seconds are
    // dropped: 26 h 7 min.
    ack.set_lefttime(26 * 3600 + 7 * 60 + 30);
  });
  EXPECT_EQ(text("uileagueleaderup", "text_name"), "Linnet");
  EXPECT_EQ(text("uileagueleaderup", "text_time"), "26 h 7 min left");
  // Both votes go out, because no answer has accepted one yet. After the empty answer, which means
  // success, the third tap sends nothing.
  play("tap uileagueleaderup button_disagree\ntap uileagueleaderup button_agree");
  arrive(LeagueRecommendVoteAckM2C());
  play("tap uileagueleaderup button_agree");
  EXPECT_EQ(requests<LeagueRecommendVoteReqC2M>(), "votetype: 0|votetype: 1");

  become(kOfficer);
  // An empty answer names no candidate, so an officer may stand.
  arrive(LeagueRecommendInfoAckG2C());
  play("tap uileagueleaderup button_leaderup");
  EXPECT_TRUE(toast("You stand for leader."));
  EXPECT_FALSE(isShown("uileagueleaderup"));
  model().reqRecommendVote(1);
  // The votes cast as a member were dropped by become(), so this speaks of the last call alone.
  EXPECT_EQ(requests<LeagueRecommendVoteReqC2M>(), "");
}

TEST_F(Management, TheLeaderWaitsTenSecondsForAnAnswer) {
  joinAs(kLeader);
  open(uileaguemain::Member);
  play(
      "tap uileaguemain uilist_members/[Linnet]/toggle_chosen\ntap uileaguemain button_leadertrans\n"
      "tap uileaguetrans button_trans");
  // The sample Linnet, player 2001, declines, and that answer closes the window before the
  // countdown ends.
  EXPECT_EQ(requests<LeagueTransferLeaderReqC2M>(), "playerid: 2001");
  EXPECT_TRUE(toast("Linnet doesn't want"));
  EXPECT_FALSE(isShown("uileaguetrans"));

  leaveUnanswered<LeagueTransferLeaderReqC2M>();
  play("tap uileaguemain button_leadertrans\ntap uileaguetrans button_trans\nwait 3.5");
  // After 3.5 of the ten seconds 6.5 are left, which the countdown rounds up to 7.
  EXPECT_EQ(text("uileaguetrans", "text_waitcountdown"), "7");
  EXPECT_FALSE(sees("uileaguetrans", "button_trans"));
  // The remaining seconds still have to pass, so toast() waits here for the words to come.
  EXPECT_TRUE(toast("no answer"));
  EXPECT_FALSE(isShown("uileaguetrans"));
}

TEST_F(Management, AnOfferOfTheLeadershipIsAnsweredOrLapses) {
  joinAs(kDeputy);
  const auto offer = [&](int session) {
    arrive<LeagueLeaderTransferAckM2C>([&](auto& ack) { ack.set_sessionid(Int64(session)); });
  };
  offer(5);
  client->wait(8);
  // The new offer takes the place of the old one and starts the ten seconds anew. Sixteen seconds
  // have passed when it is rejected, eight of them its own.
  offer(6);
  client->wait(8);
  play("tap uileaguetrans button_reject");
  offer(7);
  play("tap uileaguetrans button_accept");
  offer(8);
  client->wait(10);
  EXPECT_FALSE(isShown("uileaguetrans"));
  // Offer 5 was replaced and offer 8 ran out. Neither is answered, so the list holds 6 and 7.
  EXPECT_EQ(requests<LeagueLeaderTransferReqC2M>(),
            "sessionid: 6 accrptinvit: false|sessionid: 7 accrptinvit: true");
}

TEST_F(Management, TheMergeWishIsSwitchedByThoseWhoMay) {
  joinAs(kLeader);
  open(uileaguemain::Info);
  play(
      "tap uileaguemain button_merge\nawait uileaguemerge text_health: 85\ntoggle uileaguemerge "
      "toggle_choose on\n"
      "tap uileaguemerge button_ok");
  EXPECT_EQ(requests<LeagueSetMergeStatusReqC2M>(), "merge: 1");
  become(kMember);
  // With the server silent, the empty answer below is the one that fills the window: merging is
  // off, and a member can look at the switch but not use it.
  leaveUnanswered<LeagueGetMergeStatusReqC2G>();
  model().reqMergeStatus();
  arrive(LeagueGetMergeStatusAckG2C());
  EXPECT_FALSE(control("uileaguemerge", "toggle_choose").GetToggleOn());
  EXPECT_FALSE(control("uileaguemerge", "toggle_choose").isEnabled());
}

TEST_F(Management, VoiceManagementCountsItsHoursAsMinutes) {
  joinAs(kLeader);
  open(uileaguemain::Info);
  play(
      "tap uileaguemain button_voicemanage\nawait uileaguevoice text_cost: 150\ntap uileaguevoice "
      "button_manageopen");
  EXPECT_TRUE(toast("Voice management is on."));
  // 3705 seconds are 61:45. The five seconds above the awaited 61:40 give the window time to open
  // and count down to it, and the hour stays part of the minutes.
  changeLeague(
      [](auto data) { data.set_voicetm(Int64(static_cast<std::int64_t>(CS_GetDateTime()) + 3705)); });
  play(
      "tap uileaguemain button_voicemanage\nawait uileaguevoice text_time: 61:40\ntap uileaguevoice "
      "button_manageclose");
  EXPECT_EQ(requests<LeagueVoiceReqC2M>(), "open: 1|open: 0");
}

}  // namespace
}  // namespace zq

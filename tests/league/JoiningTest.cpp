/*
 * Follows a player into a league: the window for those without one, founding, invitations,
 * applications, and the choice of a faction. Most tests drive the windows with play(), hand in
 * server messages with arrive() and compare the text of the sent requests. Several depend on the
 * clock, because a list is asked for at most once a second and is redrawn from what is known in
 * between. Where a test repeats a request on purpose, it first waits that second out.
 */
#include "LeagueTest.h"
#include "league/uifactionchoose.h"
#include "league/uileaguecreate.h"
#include "league/uileaguequickjoin.h"
#include "login/ZQUserConfig.h"
#include "protocol/gameworld_protocol.h"

namespace zq {
namespace {

class Joining : public LeagueTest {};

TEST_F(Joining, ListsAreAskedForOnceASecondAndRedrawnInBetween) {
  logIn();
  // After logIn() alone the role has no league, so the model answers with uileaguecreate instead
  // of the member page.
  open(uileaguemain::Member);
  play("tap uileaguecreate uilist_apply/1/toggle_chosen\ntap uileaguecreate toggle_reply");
  settle();
  EXPECT_EQ(text("uileaguecreate", "uilist_apply/0/text_count"), "2/3");
  EXPECT_FALSE(sees("uileaguecreate", "button_join"));
  play("tap uileaguecreate toggle_join");
  EXPECT_EQ(text("uileaguecreate", "uilist_apply/1/text_count"), "4/30");
  EXPECT_EQ(text("uileaguecreate", "text_name"), "Thorns");
  // Two visits to the join page made one request. An empty request reads as "{}", so a second one
  // would give "{}|{}".
  EXPECT_EQ(requests<LeagueCanApplyListReqC2G>(), "{}");
  client->wait(1);
  // Both lists are asked for again, and the page is turned to founding before their answers are
  // in.
  play("tap uileaguecreate toggle_reply\ntap uileaguecreate toggle_join\ntap uileaguecreate toggle_create");
  settle();
  EXPECT_TRUE(sees("uileaguecreate", "inputname")) << "late lists turn no page";
  play("tap uileaguecreate toggle_join");
  client->wait(1);
  EXPECT_TRUE(model().reqCanApplyList());

  settle();
  // An empty list replaces the known one, so there is no league left that button_join could name.
  arrive(LeagueCanApplyListNtfG2C());
  EXPECT_TRUE(sees("uileaguecreate", "group_kuang"));
  EXPECT_FALSE(sees("uileaguecreate", "group_nothinghide"));
  play("tap uileaguecreate button_join");
  EXPECT_EQ(requests<LeagueApplyReqC2M>(), "");

  client->wait(1);
  // The reply list is asked for and the window closed right away, so its answer finds the window
  // shut.
  play("tap uileaguecreate toggle_reply\ntap uileaguecreate button_close\nwait 1");
  EXPECT_FALSE(isShown("uileaguecreate")) << "nor do they open the window again";
  model().reqCanApplyList();
  model().openUI();
  EXPECT_TRUE(isShown("uileaguecreate"));
}

TEST_F(Joining, ButtonsNameTheChosenLeagueOrNone) {
  logIn();
  // Without answers the three applications below stay plain requests, and no reply of the server
  // can change the window between them.
  leaveUnanswered<LeagueApplyReqC2M>();
  open(uileaguemain::Member);
  play(
      "tap uileaguecreate uilist_apply/1/toggle_chosen\ntap uileaguecreate button_join\ntap uileaguecreate "
      "button_autojoin");
  uileaguequickjoin::Instance().SetShow(true);
  play("tap uileaguequickjoin button_join");
  // Row 1 is league 31. The two automatic ways to join name no league, which is written as 0.
  EXPECT_EQ(requests<LeagueApplyReqC2M>(), "leagueid: 31|leagueid: 0|leagueid: 0");
  play(
      "tap uileaguecreate toggle_reply\nawait uileaguecreate Embers\ntap uileaguecreate button_replay\n"
      "tap uileaguecreate button_autoreplay");
  EXPECT_EQ(requests<LeagueReplyReqC2M>(), "leagueid: 40|leagueid: 0");
  EXPECT_TRUE(toast("You have seconded"));
}

TEST_F(Joining, FoundingChecksTheName) {
  logIn();
  role().give(3, 500);
  uileaguecreate::Instance().show(uileaguecreate::Create);
  settle();
  // The length counts letters and not bytes: the second name has seven letters and is refused,
  // while the six umlauts typed further down take twelve bytes in UTF-8 and pass.
  for (const auto& [name, refusal] :
       {std::pair("", "needs a name"), {"ÄÖÜäöüß", "six letters"}, {"a<b", "isn't allowed"}}) {
    // Set without the end of an edit, which would have masked it.
    control("uileaguecreate", "inputname").SetText(name);
    play("tap uileaguecreate button_create");
    EXPECT_TRUE(toast(refusal));
  }
  // None of the three refusals got as far as the server.
  EXPECT_EQ(requests<LeagueCreateReqC2G>(), "");
  play("type uileaguecreate inputname ÄÖÜäöü\ntype uileaguecreate inputannounce get freegold");
  EXPECT_EQ(text("uileaguecreate", "inputannounce"), "get **");
  // The delay keeps apart the moment the founding is reported and the moment the new league shows,
  // so the state between them can be checked.
  server().latency = 0.5;
  play("tap uileaguecreate button_create\nawait uinotification Your league is founded.");
  EXPECT_FALSE(sees("uileaguecreate", "button_create")) << "another would cost as much";
  play("await uileaguecreate text_name: ÄÖÜäöü");
  EXPECT_EQ(text("uileaguecreate", "uilist_apply/1/text_name"), "ÄÖÜäöü");
  // The masked text is what goes out, not the one that was typed.
  EXPECT_EQ(sent<LeagueCreateReqC2G>().at(0).declaration(), "get **");
}

TEST_F(Joining, FoundingWithGoldNeedsAnOKWhileTheDialogShows) {
  logIn();
  // Only 4 is given here, not the 3 of the test above, and in this case the request waits for an
  // OK in uimessagebox.
  role().give(4, 1000);
  for (const auto& [closed, button] : {std::pair(false, "cancel"), {true, "ok"}, {false, "ok"}}) {
    // Standing at the head of the loop, this checks the rounds before: neither a cancel nor an OK
    // given after the window was closed may found a league.
    EXPECT_EQ(requests<LeagueCreateReqC2G>(), "");
    uileaguecreate::Instance().show(uileaguecreate::Create);
    play("type uileaguecreate inputname Larks\ntap uileaguecreate button_create");
    // The message box outlives the window that asked, so its OK still can be tapped.
    if (closed) uileaguecreate::Instance().SetShow(false);
    play(std::string("tap uimessagebox button_") + button);
  }
  EXPECT_EQ(requests<LeagueCreateReqC2G>(), R"(name: "Larks" declaration: "")");
}

TEST_F(Joining, OfficersInviteAndMembersRecommend) {
  joinAs(kMember);
  // The same call sends one of two messages, depending on the position: a member's goes out as an
  // offer, an officer's as an invitation.
  model().invitePlayer(41);
  EXPECT_EQ(requests<LeagueOfferFriendReqC2M>(), "playerid: 41");
  become(kOfficer);
  model().invitePlayer(42);
  EXPECT_EQ(requests<LeagueInvitFriendReqC2M>(), "playerid: 42");
  // The connection drops and the role logs in again. The position has to be known afterwards, or
  // the officer would be treated as a member.
  play("hiccup\nawait uiconnect\nwait 5");
  model().invitePlayer(43);
  EXPECT_EQ(requests<LeagueInvitFriendReqC2M>(), "playerid: 42|playerid: 43") << "and after a login";
  // The offer for player 41 isn't in here, as become() has dropped the requests made before it.
  EXPECT_EQ(requests<LeagueOfferFriendReqC2M>(), "");
  arrive<LeagueInvitFriendAckM2C>([](auto& ack) {
    ack.set_accrptinvit(true);
    ack.set_playername("Jay");
  });
  EXPECT_TRUE(toast("Jay has accepted"));
  // With accrptinvit left at its default of false the same kind of answer means a refusal.
  arrive<LeagueOfferFriendAckM2C>([](auto& ack) { ack.set_playername("Wren"); });
  EXPECT_TRUE(toast("Wren has declined"));
}

TEST_F(Joining, InvitationsAreAnsweredWithTheirSession) {
  logIn();
  const auto fill = [](auto& offer) {
    // The name carries markup, which must appear as plain text. The box shows it with full-width
    // signs, ＜i＞Jay.
    offer.set_playername("<i>Jay");
    offer.set_leaguename("Thorns");
    // An id this wide comes back changed if it passes through a double anywhere on its way to the
    // answer.
    offer.set_sessionid(Int64(kWide));
  };
  for (const std::string button : {"cancel", "ok"}) {
    arrive<LeagueFriendInvitAckM2C>(fill);
    play("await uimessagebox ＜i＞Jay invites you to the league Thorns.\ntap uimessagebox button_" + button);
    arrive<LeagueFriendOfferAckM2C>(fill);
    play("await uimessagebox would recommend\ntap uimessagebox button_" + button);
  }
  const std::string session = "sessionid: " + std::to_string(kWide);
  // Round one cancels and round two accepts, so each of the two request types reads false, then
  // true.
  const std::string answers = session + " accrptinvit: false|" + session + " accrptinvit: true";
  EXPECT_EQ(requests<LeagueFriendInvitReqC2M>(), answers);
  EXPECT_EQ(requests<LeagueFriendOfferReqC2M>(), answers);
}

TEST_F(Joining, ApplicantsLightTheWindowAndGoEvenWhenRefused) {
  joinAs(kOfficer);
  open(uileaguemain::ApplyList);
  play(
      "tap uileaguemain button_clear\ntoggle uileaguemain toggle_select off\ntap uileaguemain "
      "button_closeapply\n"
      "applicant\nwait 1");
  // The list was empty when button_clear was tapped, so there was nothing to send.
  EXPECT_EQ(requests<LeagueApplyerClearReqC2M>(), "");
  // Switching toggle_select off is kept in the user's settings. It holds back the tip window, but
  // the red point still lights up.
  EXPECT_FALSE(ZQUserConfig::Instance().getLeagueApplyTip());
  EXPECT_FALSE(isShown("uileagueapplytip"));
  EXPECT_TRUE(sees("uileaguemain", "image_redpoint2"));

  play("tap uileaguemain button_applylist\nawait uileaguemain text_recommondname: Rook");
  play("tap uileaguemain button_closeapply\ntap uileaguemain button_applylist");
  EXPECT_TRUE(sees("uileaguemain", "group_apply")) << "the list is less than a second old";
  EXPECT_FALSE(sees("uileaguemain", "image_redpoint2"));
  // The applicants lie over the member page and are no page of their own, so the show type stays
  // Member.
  EXPECT_EQ(uileaguemain::Instance().getShowType(), uileaguemain::Member);
  // A refused clearing keeps the row, whereas a refused admission below takes it away: that
  // applicant can't be admitted any more.
  arrive<LeagueApplyerClearAckM2C>([](auto& ack) { ack.set_errorcode(kRefused); });
  EXPECT_EQ(control("uileaguemain", "uilist_apply").rowCount(), 1);
  arrive<LeagueMemberAgreeAckM2C>([](auto& ack) {
    ack.set_playerid(Int64(SampleLeague::kPipit));
    ack.set_errorcode(kRefused);
  });
  EXPECT_EQ(control("uileaguemain", "uilist_apply").rowCount(), 0);

  // The answer above was made up by the test, so the server still has the application and Pipit
  // returns with the refresh. The wait is needed because the list may not be asked for twice
  // within a second.
  play("wait 1\ntap uileaguemain button_refresh\nawait uileaguemain Pipit\ntap uileaguemain button_clear");
  settle();
  EXPECT_EQ(control("uileaguemain", "uilist_apply").rowCount(), 0);
}

TEST_F(Joining, TheAdmittedAreMembersOnceThePanelCloses) {
  joinAs(kLeader);
  // The applicants are reached in two ways, through the tip window and through the button of the
  // member page, and both must end alike.
  for (const std::string way : {"applicant\nwait 1\ntap uileagueapplytip button_join",
                                "applicant\nwait 1\ntap uileaguemain button_applylist"}) {
    open(uileaguemain::Member);
    play(way +
         "\nawait uileaguemain text_recommondname: Rook\ntap uileaguemain "
         "uilist_apply/[Pipit]/button_agree\nwait 1");
    EXPECT_FALSE(sees("uileaguemain", "group_bg")) << "the panel lies over the members";
    play("tap uileaguemain button_refresh\ntap uileaguemain button_closeapply");
    EXPECT_TRUE(sees("uileaguemain", "uilist_members/[Pipit]")) << way;
    // An answer that comes after the panel was closed must not bring it back.
    arrive<LeagueMemberAgreeAckM2C>([](auto& ack) { ack.set_playerid(Int64(kWide)); });
    EXPECT_FALSE(sees("uileaguemain", "group_apply"));
    // Pipit has to be out of the league again before the next round lets him apply.
    model().reqKickMember(SampleLeague::kPipit);
    settle();
  }
}

TEST_F(Joining, AFactionIsPickedThenConfirmed) {
  logIn();
  uifactionchoose::Instance().show();
  // Confirming without a pick asks nothing, and moving the pick from 2 to 3 doesn't either. It
  // takes a tap on the faction already picked to bring up the question.
  play(
      "tap uifactionchoose button_choose\ntap uifactionchoose toggle_faction2\ntap uifactionchoose "
      "toggle_faction3");
  EXPECT_FALSE(isShown("uimessagebox"));
  play(
      "tap uifactionchoose toggle_faction3\nawait uimessagebox Join Faction 3?\ntap uimessagebox "
      "button_cancel\n"
      "tap uifactionchoose button_random\ntap uimessagebox button_ok");
  EXPECT_FALSE(isShown("uifactionchoose"));
  // Shown anew, the window has forgotten the pick of faction 3.
  uifactionchoose::Instance().show();
  EXPECT_FALSE(control("uifactionchoose", "toggle_faction3").GetToggleOn());
  uifactionchoose::Instance().show(EFactionID::EFaction_PlayerA);
  EXPECT_TRUE(control("uifactionchoose", "toggle_faction2").GetToggleOn());
  // The argument of show() has already picked faction 2, so a single tap is enough for the
  // question.
  play("tap uifactionchoose toggle_faction2\ntap uimessagebox button_ok");
  EXPECT_EQ(requests<JoinFactionReqC2G>(), "factionid: 6|factionid: 2");
}

}  // namespace
}  // namespace zq

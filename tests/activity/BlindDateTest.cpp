// The blind date, from the invitation to its end.
#include <gmock/gmock.h>

#include "activity/ZQActivityBlindDate.h"
#include "activity/uiblinddatematch.h"
#include "activity/uimessageboxdate.h"
#include "actor/ZQActorMain.h"
#include "actor/actor.enums.h"
#include "common/Text.h"
#include "headless/HeadlessEffects.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/relation_protocol.h"
#include "sample/servers/SampleBlindDate.h"
#include "sample/servers/SampleWorld.h"
#include "support/SampleGameTest.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using Status = EBlindDateStatus;
using Action = EBlindDateAction;

// The lane holds the area where dates meet; dates aren't allowed on the marsh.
constexpr int kLane = 2100, kMarsh = 2;
constexpr int kInviter = ZQActivityBlindDate::Inviter, kInvited = ZQActivityBlindDate::Invited;

// Plays the server's part by hand: notice and ending build the status messages, and the tests feed
// them in and read the dialogs, the effects and the requests sent. The role and the partner are
// put at exact positions, so arrivals don't depend on walking.
class BlindDateTest : public SampleGameTest {
 protected:
  void SetUp() override { logIn({.level = 35}); }

  static ZQActivityBlindDate& date() { return ZQActivityBlindDate::Instance(); }
  static BlindDateStatusNtfG2C notice(int status, int role = kInviter,
                                      std::int64_t partner = SampleWorld::kLinnet) {
    // A partner other than Linnet gets a name with markup in it, so a dialog that shows the name
    // raw would fail its test.
    BlindDateStatusNtfG2C ntf;
    ntf.set_status(status);
    ntf.set_isinviter(role);
    ntf.set_partnerid(Int64(partner));
    ntf.set_partnername(partner == SampleWorld::kLinnet ? "Linnet" : "<b>Rook");
    // The comparison relies on the order of the statuses: the area is sent from Matched onwards.
    if (status >= Status::EBlindDateStatus_Matched) ntf.set_areaid(SampleBlindDate::kArea);
    return ntf;
  }
  // An end is the status None together with the action that tells why; the role decides which
  // words the player gets.
  static BlindDateStatusNtfG2C ending(int action, int role) {
    BlindDateStatusNtfG2C ntf = notice(Status::EBlindDateStatus_None, role);
    ntf.set_action(action);
    return ntf;
  }
  void goTo(int map) {
    SampleWorld::Instance().changeMap(map);
    client->wait(3);
  }
  // Sets the position directly and then settles, so that the game notices an arrival or a
  // departure before the next check.
  void standAt(double x, double y) {
    ZQActorMain::Instance().syncPos({x, y});
    settle();
  }
  void placeLinnet(double x, double y) {
    SampleBlindDate::placeLinnet(x, y);
    settle();
  }
  // The tests expect two of these while the meeting place is marked and none otherwise.
  static int marks() { return HeadlessEffects::Instance().count("24901"); }
};

TEST_F(BlindDateTest, EachEndIsToldToThoseWhomItConcerns) {
  const struct {
    int before, action, role;
    const char* words;  // null when the box stays away
  } cases[] = {
      {Status::EBlindDateStatus_ReceiveInvitation, Action::EBlindDateAction_CancelMatching, kInvited,
       "no longer stands"},
      {Status::EBlindDateStatus_Matching, Action::EBlindDateAction_CancelMatching, kInviter, nullptr},
      {Status::EBlindDateStatus_Matching, Action::EBlindDateAction_MatchFailed, kInviter,
       "Nobody came forward"},
      {Status::EBlindDateStatus_ReceiveInvitation, Action::EBlindDateAction_MatchFailed, kInvited,
       "was quicker"},
      {Status::EBlindDateStatus_Matching, Action::EBlindDateAction_Reject, kInviter, "The answer is no"},
      {Status::EBlindDateStatus_ReceiveInvitation, Action::EBlindDateAction_Reject, kInvited, nullptr},
      {Status::EBlindDateStatus_Matched, Action::EBlindDateAction_TimeOut, kInviter, "has run out"},
      {Status::EBlindDateStatus_Matched, Action::EBlindDateAction_PartnerStopped, kInvited, "called it off"},
      {Status::EBlindDateStatus_Matched, Action::EBlindDateAction_Stopped, kInviter, nullptr},
  };
  for (const auto& [before, action, role, words] : cases) {
    // Closes the box left by the previous case, which would otherwise hide a missing one.
    uimessageboxdate::Instance().SetShow(false);
    receive(notice(before, role));
    // The box is opened by hand where its words should change or where a cancelled match should
    // close it. In the other cases without words it starts closed and must stay so.
    if (words || action == Action::EBlindDateAction_CancelMatching) uimessageboxdate::Instance().show();
    receive(ending(action, role));
    // A second None without an action follows, and it must not wipe the words that the first one
    // brought.
    receive(notice(Status::EBlindDateStatus_None, role));
    if (words)
      EXPECT_THAT(screen("uimessageboxdate"), HasSubstr(words));
    else
      EXPECT_FALSE(isShown("uimessageboxdate")) << action;
    EXPECT_FALSE(isShown("uiblinddate"));
  }
}

TEST_F(BlindDateTest, AnswersGoToThePlayerWhoWasNamed) {
  receive(ending(Action::EBlindDateAction_End, kInviter));
  // The question about friendship is already open when an invitation from another player arrives.
  // OK must still send the request to Linnet, whom the question names.
  receive(notice(Status::EBlindDateStatus_ReceiveInvitation, kInvited, 77));
  EXPECT_THAT(screen("uimessagebox"), HasSubstr("Ask Linnet"));
  play("tap uimessagebox button_ok");
  EXPECT_EQ(sent<AddFriendReqC2G>().at(0).playerid(), Int64(SampleWorld::kLinnet));

  uimessageboxdate::Instance().show();
  EXPECT_EQ(control("uimessageboxdate", "text_invitation").GetText(), defuse("<b>Rook") + " asks you out.");
  // A new inviter replaces Rook while the box is open. The first tap still concerns the old
  // invitation and sends nothing; the second answers Linnet.
  receive(notice(Status::EBlindDateStatus_ReceiveInvitation, kInvited));
  play("tap uimessageboxdate button_agree");
  EXPECT_THAT(sent<BlindDateToTargetReqC2G>(), IsEmpty());
  play("tap uimessageboxdate button_agree");
  EXPECT_EQ(sent<BlindDateToTargetReqC2G>().at(0).inviterid(), Int64(SampleWorld::kLinnet));
  EXPECT_EQ(sent<BlindDateToTargetReqC2G>().at(0).result(), 1);
}

TEST_F(BlindDateTest, AFriendIsNotOfferedAsOne) {
  // Makes the partner a friend beforehand, so the end of the date has nothing to offer.
  play("befriend");
  receive(ending(Action::EBlindDateAction_End, kInviter));
  EXPECT_FALSE(isShown("uimessagebox"));
}

TEST_F(BlindDateTest, AQuestionThatTheDateHasOvertakenDoesNothing) {
  receive(notice(Status::EBlindDateStatus_ReceiveInvitation, kInvited));
  // With an invitation waiting, show first asks a question. The match arrives before OK, so
  // confirming must no longer open the search.
  uiblinddatematch::Instance().show();
  receive(notice(Status::EBlindDateStatus_Matched, kInvited));
  play("tap uimessagebox button_ok");
  EXPECT_FALSE(isShown("uiblinddatematch"));

  uimessageboxdate::Instance().showComeFirst();
  play("tap uimessageboxdate button_quit");
  // The partner calls it off while the question about quitting is open. OK must then send no stop
  // request and must leave the news in the box.
  receive(ending(Action::EBlindDateAction_PartnerStopped, kInvited));
  play("tap uimessagebox button_ok");
  EXPECT_THAT(sent<BlindDateStopReqC2G>(), IsEmpty());
  EXPECT_THAT(screen("uimessageboxdate"), HasSubstr("called it off"));

  // Nobody speaks of the date any more, and the box has no other way out.
  ZQActivityBlindDate::Instance().reset();
  uimessageboxdate::Instance().showComeFirst();
  play("tap uimessageboxdate button_quit\ntap uimessagebox button_ok");
  EXPECT_FALSE(isShown("uimessageboxdate"));
}

TEST_F(BlindDateTest, AMapWithoutDatesTakesOnlyARefusal) {
  goTo(kMarsh);
  uiblinddatematch::Instance().show();
  EXPECT_TRUE(toast("You can't look for a date here."));
  // A waiting invitation makes show ask first even on this map, and the dialog opens only after
  // OK.
  receive(notice(Status::EBlindDateStatus_ReceiveInvitation, kInvited));
  uiblinddatematch::Instance().show();
  EXPECT_FALSE(isShown("uiblinddatematch"));
  play("tap uimessagebox button_ok");
  EXPECT_TRUE(isShown("uiblinddatematch"));
  // Agreeing brings a toast and sends nothing, while refusing sends result 0. That is why exactly
  // one request is expected after both taps.
  for (const char* button : {"button_agree", "button_refuse"}) {
    uimessageboxdate::Instance().show();
    play(std::string("tap uimessageboxdate ") + button);
  }
  EXPECT_TRUE(toast("You can't accept a date here."));
  ASSERT_EQ(sent<BlindDateToTargetReqC2G>().size(), 1u);
  EXPECT_EQ(sent<BlindDateToTargetReqC2G>()[0].result(), 0);
}

TEST_F(BlindDateTest, FriendsWhoMayComeAreListedTheClosestFirst) {
  const int otherSex = 1 - role().sex;
  const struct {
    int degree, level, sex;
    bool online;
  } friends[] = {{20, 30, otherSex, true},
                 {700, 50, otherSex, true},
                 {900, 29, otherSex, true},
                 {900, 50, role().sex, true},
                 {900, 50, otherSex, false}};
  RelationListNtfG2C list;
  for (const auto& [degree, level, sex, online] : friends) {
    RelationData one = list.add_relationlist();
    // The size is read after the addition, so the ids end in 1 to 5, and the friend of degree 20
    // is Int64(5, 1).
    one.set_playerid(Int64(5, list.relationlist().size()));
    one.set_relation(ERelationType::eRelationFriend);
    one.set_profession(EProfessionID::EProfessionID_Swordman);
    one.set_frienddegree(degree);
    one.set_level(level);
    one.set_sex(sex);
    one.set_online(online);
  }
  receive(list);
  uiblinddatematch::Instance().show();
  EXPECT_FALSE(sees("uiblinddatematch", "uilist_friends"));
  play("tap uiblinddatematch button_peculiar");
  ASSERT_EQ(control("uiblinddatematch", "uilist_friends").GetListItemCount(), 2);
  // The friend of degree 700 was sent second but comes first; the one of degree 20 is row 1.
  EXPECT_EQ(control("uiblinddatematch", "uilist_friends/0/text_currentvalue").GetText(), "(700)");
  EXPECT_FALSE(sees("uiblinddatematch", "text_nofriends"));

  receive(notice(Status::EBlindDateStatus_Matching));
  play("tap uiblinddatematch button_random");
  EXPECT_TRUE(toast("You are still waiting for an answer. Linnet"));
  uimessageboxdate::Instance().show();
  EXPECT_THAT(screen("uimessageboxdate"), HasSubstr("Take it back"));
  play("tap uimessageboxdate button_cancelmatch");
  // The withdrawal has to be answered before the next tap, or the invitation would meet the wait
  // that is still open.
  settle();
  // Row 1 is the friend of degree 20, hence the id Int64(5, 1) in the request.
  play("tap uiblinddatematch uilist_friends/1/button_invite");
  ASSERT_EQ(sent<BlindDateInviteReqC2G>().size(), 1u);
  EXPECT_EQ(sent<BlindDateInviteReqC2G>()[0].targetid(), Int64(5, 1));
}

TEST_F(BlindDateTest, ArrivalsInTheAreaEachOpenTheirDialogOnce) {
  goTo(kLane);
  receive(notice(Status::EBlindDateStatus_Matched));
  EXPECT_TRUE(sees("uiblinddate", "image_invitergo"));
  EXPECT_EQ(marks(), 2);
  EXPECT_EQ(HeadlessEffects::Instance().lastOnGround, (ZQVector2{10, 2}));
  EXPECT_TRUE(date().isMatched());
  // This point is still outside the area and the next one inside, which pins its edge between
  // them.
  standAt(15.9, 2);
  EXPECT_FALSE(isShown("uimessageboxdate"));
  standAt(16, 4);
  EXPECT_FALSE(isShown("uiblinddate"));
  EXPECT_THAT(screen("uimessageboxdate"), HasSubstr("Linnet is on the way"));
  // Cancelling the question must leave the waiting box open.
  play("tap uimessageboxdate button_quit\ntap uimessagebox button_cancel");
  EXPECT_TRUE(isShown("uimessageboxdate"));

  // Closing the dialog holds while Linnet stays. Moving her to x = 25 takes her out of the area,
  // so her return in the second round counts as a new arrival.
  for (int visit = 0; visit < 2; ++visit) {
    placeLinnet(18, 2);
    EXPECT_TRUE(sees("uiblinddate", "button_compose"));
    EXPECT_FALSE(isShown("uimessageboxdate"));
    play("tap uiblinddate button_close");
    client->wait(1);
    EXPECT_FALSE(isShown("uiblinddate"));
    placeLinnet(25, 2);
  }

  receive(notice(Status::EBlindDateStatus_SetCompose));
  EXPECT_EQ(marks(), 0);
  // The player must leave and come back, because the box opens on an arrival and not for standing
  // there.
  standAt(10, 2);
  standAt(17, 2);
  play("tap uimessageboxdate button_giveup\ntap uimessagebox button_ok");
  EXPECT_EQ(sent<BlindDateStopReqC2G>().size(), 1u);
  EXPECT_FALSE(isShown("uimessageboxdate"));
}

TEST_F(BlindDateTest, TheBoxEndsWithTheWaitAndComesBackForAMatchWhereThePlayerStands) {
  const auto waits = [](const char* words) { return HeadlessUI::shows(screen("uimessageboxdate"), words); };
  goTo(kLane);
  receive(notice(Status::EBlindDateStatus_SetCompose));
  standAt(17, 2);
  EXPECT_TRUE(sees("uimessageboxdate", "group_wait"));
  receive(notice(Status::EBlindDateStatus_Compose));
  EXPECT_FALSE(isShown("uimessageboxdate"));
  receive(ending(Action::EBlindDateAction_End, kInviter));
  // The player hasn't moved since x = 17, so the box must come from the match itself and not from
  // a step into the area.
  receive(notice(Status::EBlindDateStatus_Matched));
  EXPECT_TRUE(waits("Linnet is on the way"));
  receive(ending(Action::EBlindDateAction_End, kInviter));
  EXPECT_FALSE(isShown("uimessageboxdate"));
}

TEST_F(BlindDateTest, FromAnotherMapThePlayerIsRemindedAndLedThere) {
  receive(notice(Status::EBlindDateStatus_Matched));
  // The same notice makes this true on the lane, so the status alone isn't enough on another map.
  EXPECT_FALSE(date().isMatched());
  EXPECT_EQ(marks(), 0);
  play("tap uiblinddate button_close");
  // The reminder returns about a minute after it was closed: it is still away at 58 seconds and
  // back at 61. The second round repeats this with 5 and 56 seconds, which shows that closing
  // restarts the wait.
  client->wait(58);
  EXPECT_FALSE(isShown("uiblinddate"));
  client->wait(3);
  play("tap uiblinddate button_close");
  client->wait(5);
  EXPECT_FALSE(isShown("uiblinddate"));
  client->wait(56);
  play("tap uiblinddate button_go");
  EXPECT_EQ(sent<BlindDateSeekPosReqC2G>().size(), 1u);
  // One tap covers the change of map and the walk, so the test waits for the arrival, for at most
  // 15 seconds.
  EXPECT_TRUE(client->waitUntil(15, [] { return date().isInArea(); }));
  EXPECT_EQ(marks(), 2);

  // Only the first change of map goes on with the walk.
  goTo(kMarsh);
  EXPECT_EQ(sent<BlindDateSeekPosReqC2G>().size(), 1u);
  EXPECT_EQ(marks(), 0);
}

TEST_F(BlindDateTest, OnAnotherLineTheServerIsAskedForTheWay) {
  goTo(kLane);
  // The handler does nothing, so no answer moves the player between the two rounds.
  server().on<BlindDateSeekPosReqC2G>([](const BlindDateSeekPosReqC2G&) {});
  BlindDateStatusNtfG2C matched = notice(Status::EBlindDateStatus_Matched);
  for (const int line : {0, 2}) {
    matched.set_serverid(line);
    receive(matched);
    uimessageboxdate::Instance().showComeFirst();
    play("tap uimessageboxdate button_closecomefirst");
    EXPECT_EQ(sent<BlindDateSeekPosReqC2G>().size(), line == 0 ? 0u : 1u);
  }
}

TEST_F(BlindDateTest, AnAreaWithoutARowIsLoggedOnce) {
  BlindDateStatusNtfG2C matched = notice(Status::EBlindDateStatus_Matched);
  matched.set_areaid(99);
  receive(matched);
  // Gives the game a second of updates in which a repeated message would show up.
  client->wait(1);
  EXPECT_EQ(logged("the area 99"), 1);
  EXPECT_FALSE(date().isMatched());
}

TEST_F(BlindDateTest, APartnerOutOfSightIsAskedAboutBeforeTheChat) {
  // Rook can be named at once, so the chat opens without a request.
  date().showPartnerChat(SampleWorld::kRook);
  EXPECT_THAT(screen("uifriends"), HasSubstr("Rook"));
  EXPECT_THAT(sent<PartnerInfoReqC2M>(), IsEmpty());
  date().showPartnerChat(77);
  // Player 77 isn't known here. The chat waits for the server's answer, and the name it shows is
  // the one in that answer.
  settle();
  EXPECT_EQ(sent<PartnerInfoReqC2M>().at(0).playerid(), Int64(77));
  EXPECT_THAT(screen("uifriends"), HasSubstr("Linnet"));
}

}  // namespace
}  // namespace zq

/*
 * Covers the member page of the league window: the order of its rows, what a row and the selection
 * show, and what each position may do to others. One part tests the model by itself, with
 * hand-written members for sorting and for the rules of transmitting experience. The other part
 * works the window, where a member chosen by name must stay the subject while rows move, members
 * change and answers come late. Changes of members are sent as server messages through
 * changeMember(), so they take the same way as in play.
 */
#include "LeagueTest.h"
#include "activity/activity.enums.h"
#include "core/ZQGameClient.h"
#include "host/Time.h"
#include "protocol/activity_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/praytask_protocol.h"
#include "protocol/relation_protocol.h"
#include "protocol/team_protocol.h"

namespace zq {
namespace {

using Sort = ZQLeague::eSortType;

class Members : public LeagueTest {
 protected:
  // Sorts the model's own list in place and strings the names together, so a whole order can be
  // compared as one word. The list stays sorted for the next call.
  static std::string order(Sort key, bool flag) {
    model().sortMembers(key, flag);
    std::string names;
    for (const league::Member& member : model().listLeagueMembers) names += member.name;
    return names;
  }
  static std::string row(int index, const std::string& child) {
    return text("uileaguemain", "uilist_members/" + std::to_string(index) + "/" + child);
  }
  void select(const std::string& name) {
    play("tap uileaguemain uilist_members/[" + name + "]/toggle_chosen");
    // Choosing a member asks the server for his details, which are in after this unless the test
    // left them unanswered.
    settle();
  }
};

TEST_F(Members, EachKeySortsBothWaysAndTiesNeverTurn) {
  logIn();
  // Their base order is a, b, c, d.
  model().listLeagueMembers = {{.playerid = 1,
                                .name = "d",
                                .profession = 1,
                                .sex = 1,
                                .level = 9,
                                .position = 8,
                                .offertotal = 70,
                                .offline = 500,
                                .credits = 2},
                               {.playerid = 2,
                                .name = "c",
                                .profession = 2,
                                .sex = 0,
                                .level = 5,
                                .position = 8,
                                .offertotal = 10,
                                .online = 2,
                                .praytaskhelpnum = 1},
                               {.playerid = 3,
                                .name = "b",
                                .profession = 4,
                                .sex = 1,
                                .level = 9,
                                .position = 8,
                                .offertotal = 30,
                                .online = 1,
                                .credits = 7},
                               {.playerid = 4,
                                .name = "a",
                                .profession = 2,
                                .sex = 0,
                                .level = 7,
                                .position = 1,
                                .offertotal = 20,
                                .offline = 900}};
  // Each row holds the order for true, then for false. Members with equal values keep the base
  // order both ways: by sex it is ac before bd, then bd before ac, not the mirrored dbca. Online
  // puts 2 before 1, then the later offline time, 900 before 500. Sign finds no values to sort by,
  // and PrayTask puts the one with a value first whatever the flag.
  const std::tuple<Sort, const char*, const char*> cases[] = {
      {Sort::Sex, "acbd", "bdac"},        {Sort::Level, "bdac", "cabd"},
      {Sort::Profession, "dacb", "bacd"}, {Sort::Contribution, "dbac", "cabd"},
      {Sort::Position, "abcd", "bcda"},   {Sort::Online, "cbad", "dabc"},
      {Sort::Sign, "abcd", "abcd"},       {Sort::Credits, "bdac", "acdb"},
      {Sort::PrayTask, "cabd", "cabd"}};
  for (const auto& [key, first, second] : cases) {
    EXPECT_EQ(order(key, true), first) << static_cast<int>(key);
    EXPECT_EQ(order(key, false), second) << static_cast<int>(key);
  }
  // The loop ends on cabd, and sorting by 11 leaves that order as it is.
  EXPECT_EQ(order(static_cast<Sort>(11), true), "cabd");

  model().listLeagueMembers = {{.playerid = 2, .name = "z", .profession = 2, .sex = 0, .level = 5},
                               {.playerid = 1, .name = "y", .profession = 2, .sex = 0, .level = 5},
                               {.playerid = 3, .name = "x", .profession = 2, .sex = 1, .level = 5},
                               {.playerid = 4, .name = "w", .profession = 1, .sex = 0, .level = 5},
                               {.playerid = 5, .name = "v", .profession = 3, .sex = 0, .level = 6}};
  // All credits are 0, so the base order decides alone: v for its higher level, w for its lower
  // profession, x for sex 1, and y before z for the smaller id.
  EXPECT_EQ(order(Sort::Credits, false), "vwxyz");
}

// Giving begins at level 30 and receiving at 15. Without VIP the gaps are 5 to give and 6 to receive, with
// VIP 1 a gap of 5 receives. It is once a day, and ten minutes apart.
TEST_F(Members, WhoCanTransmit) {
  joinAs(kMember, 40);
  const auto now = static_cast<std::int64_t>(ZQGameClient::Instance().getServerTime());
  // The role is at level 40, so lower members would receive from him and higher ones give to him.
  // 35 is just far enough below and 46 just far enough above. What a member has received bars him
  // from receiving, what he has given bars him from giving. The ten minutes count for the giver:
  // 590 seconds are too few, 610 are enough.
  const std::tuple<const char*, league::Member, bool> cases[] = {
      {"gives", {.level = 35, .online = 1}, true},
      {"too near below", {.level = 36, .online = 1}, false},
      {"offline", {.level = 35}, false},
      {"busy", {.level = 35, .online = 1, .istransmitting = 1}, false},
      {"too young", {.level = 14, .online = 1}, false},
      {"has received", {.level = 35, .online = 1, .transmittedtime = 1}, false},
      {"has only given", {.level = 35, .online = 1, .transmittime = 1, .lasttransmittime = now}, true},
      {"receives", {.level = 46, .online = 1}, true},
      {"too near above", {.level = 45, .online = 1}, false},
      {"near, but a VIP", {.level = 45, .online = 1, .viplevel = 1}, true},
      {"has given", {.level = 46, .online = 1, .transmittime = 1}, false},
      {"gave lately", {.level = 46, .online = 1, .lasttransmittime = now - 590}, false},
      {"rested", {.level = 46, .online = 1, .lasttransmittime = now - 610}, true},
      {"oneself", {.playerid = role().id, .level = 35, .online = 1}, false}};
  for (const auto& [what, member, can] : cases) EXPECT_EQ(model().canTransmit(member), can) << what;

  changeMember(kRook, [](auto rook) { rook.set_level(20); });
  // Rook, 20 levels below, can take part and moves to the top. The others follow in their base
  // order.
  EXPECT_EQ(order(Sort::Transmit, false), "RookAlderLinnetHeronTansy");
  // The role has just given, so the ten minutes now bar him from giving to Rook, who would do
  // otherwise.
  changeMember(role().id, [&](auto me) { me.set_lasttransmittime(Int64(now)); });
  EXPECT_FALSE(model().canTransmit(*model().getMemberInfo(kRook)));
}

TEST_F(Members, TheTransmitButtonMindsTheMap) {
  joinAs(kMember, 40);
  changeMember(kRook, [](auto rook) { rook.set_level(20); });
  // Map 3 comes first, while no request has been made yet, so that the empty text proves the tap
  // did nothing there. The button is shown on both maps.
  for (const int map : {3, 1}) {
    play("map " + std::to_string(map) + "\nwait 4");
    open(uileaguemain::Member);
    EXPECT_FALSE(sees("uileaguemain", "uilist_members/[Linnet]/button_transmit"));
    play("tap uileaguemain uilist_members/[Rook]/button_transmit");
    EXPECT_EQ(requests<ExpTransmitReqC2G>(), map == 3 ? "" : "targetid: 2002");
  }
}

TEST_F(Members, NobodyTransmitsWhileBusyOrBeyondTheDaysCount) {
  joinAs(kMember, 40);
  changeMember(kRook, [](auto rook) { rook.set_level(20); });
  changeMember(kAlder, [](auto alder) { alder.set_level(50); });
  // Rook at 20 can receive from the role and Alder at 50 can give to him, so the pair tells for
  // each direction whether it is open.
  const auto givesAndReceives = [] {
    return std::pair(model().canTransmit(*model().getMemberInfo(kRook)),
                     model().canTransmit(*model().getMemberInfo(kAlder)));
  };
  const auto tellCount = [this](int activity, int count) {
    arrive<RefreshActivityDataAckG2C>([&](auto& ntf) {
      ntf.mutable_activitydata().set_activityid(activity);
      ntf.mutable_activitydata().set_count(count);
    });
  };
  EXPECT_EQ(givesAndReceives(), std::pair(true, true));
  // The two counts are separate: ExpTransmit closes the giving and ExpTransmited the receiving.
  // Each is set back to 0 before the next check, so the causes don't mix.
  tellCount(ZQActivityID::ExpTransmit, 1);
  EXPECT_EQ(givesAndReceives(), std::pair(false, true));
  tellCount(ZQActivityID::ExpTransmit, 0);
  tellCount(ZQActivityID::ExpTransmited, 1);
  EXPECT_EQ(givesAndReceives(), std::pair(true, false));
  tellCount(ZQActivityID::ExpTransmited, 0);
  // A member who is busy blocks himself alone, whereas a role who is channelling can do neither.
  changeMember(kRook, [](auto rook) { rook.set_istransmitting(1); });
  EXPECT_EQ(givesAndReceives(), std::pair(false, true));
  channel(ESkillType::Exptransmit);
  EXPECT_EQ(givesAndReceives(), std::pair(false, false));
}

TEST_F(Members, ADrinkerIsWarnedBeforeHeTransmits) {
  joinAs(kMember, 40);
  changeMember(kRook, [](auto rook) { rook.set_level(20); });
  open(uileaguemain::Member);
  channel(ESkillType::Drink);
  for (const std::string button : {"cancel", "ok"}) {
    play("tap uileaguemain uilist_members/[Rook]/button_transmit\nawait uimessagebox still drinking");
    // In the second round this also shows that the cancel of the first sent nothing.
    EXPECT_EQ(requests<ExpTransmitReqC2G>(), "");
    play("tap uimessagebox button_" + button);
  }
  EXPECT_EQ(requests<ExpTransmitReqC2G>(), "targetid: 2002");
}

TEST_F(Members, LookAndFriendNameTheSelectedMemberAndTheShipThatOfItsRow) {
  joinAs(kMember);
  leaveUnanswered<CatPlayerBaseInfoReqC2G>();
  leaveUnanswered<PrayTaskListReqC2G>();
  // No member has this id yet, so the message adds one. It needs all its digits in the requests
  // below.
  changeMember(kWide, [](auto jay) {
    jay.set_name("Jay");
    jay.set_position(kDeputy);
    jay.set_online(1);
  });
  // The ship button appears in rows whose member has a praytaskhelpnum.
  changeMember(kLinnet, [](auto linnet) { linnet.set_praytaskhelpnum(2); });
  open(uileaguemain::Member);
  select("Jay");
  play("tap uileaguemain button_look");
  play("tap uileaguemain button_addfriend");
  // Jay is still selected, but the button sits in Linnet's row and has to name her, player 2001.
  play("tap uileaguemain uilist_members/[Linnet]/button_ship");
  EXPECT_EQ(requests<CatPlayerBaseInfoReqC2G>(), "playerid: " + std::to_string(kWide));
  EXPECT_EQ(requests<AddFriendReqC2G>(), "playerid: " + std::to_string(kWide));
  EXPECT_EQ(requests<PrayTaskListReqC2G>(), "playerid: 2001");
  select("Tansy");
  EXPECT_FALSE(sees("uileaguemain", "button_addfriend"));
}

TEST_F(Members, SortButtonsFlipAndStartAnewWithTheWindow) {
  joinAs(kMember);
  open(uileaguemain::Member);
  // Opening the window selects the first row, which is Alder, and asks for his details.
  EXPECT_EQ(requests<LeagueMemberDetailReqC2M>(), "playerid: 20001");
  // Tapping the key in force turns the order round, as level and online show, and a new key starts
  // with the arrow up, even one used before. The ship key stays up on its second tap, since it
  // sorts one way only.
  const std::tuple<std::string, const char*, const char*> taps[] = {
      {"level", "Tansy", "up"}, {"level", "Linnet", "down"}, {"pro", "Linnet", "up"},
      {"level", "Tansy", "up"}, {"con", "Tansy", "up"},      {"ship", "Alder", "up"},
      {"ship", "Alder", "up"},  {"online", "Alder", "up"},   {"online", "Tansy", "down"}};
  for (const auto& [button, first, arrow] : taps) {
    play("tap uileaguemain button_order_" + button);
    EXPECT_EQ(row(0, "text_name"), first) << button;
    // After sorting the selection goes to the member who is now first.
    EXPECT_EQ(text("uileaguemain", "text_member_name"), first);
    EXPECT_TRUE(sees("uileaguemain", "button_order_" + button + "/image_arrow" + arrow));
    EXPECT_FALSE(sees("uileaguemain", "button_order_position/image_arrowup"));
  }
  // Showing a window that is already open keeps the last order, here online turned down. Closing
  // it first brings back the order by position, with the leader on top.
  uileaguemain::Instance().show(uileaguemain::Member);
  EXPECT_EQ(row(0, "text_name"), "Tansy");
  uileaguemain::Instance().SetShow(false);
  open(uileaguemain::Member);
  EXPECT_EQ(row(0, "text_name"), "Alder");
}

TEST_F(Members, ARowTellsOfItsMember) {
  joinAs(kDeputy);
  open(uileaguemain::Member);
  // Row 1 is the role himself, as a deputy comes right after the leader. His position is coloured,
  // while Alder's below is plain.
  EXPECT_EQ(row(1, "text_position"), "<color=#66FF99FF>Deputy</color>");
  changeMember(kAlder, [](auto alder) {
    alder.set_credits(17);
    alder.set_vip(3);
    alder.set_honor(2);
    alder.set_praytaskhelpnum(1);
  });
  for (const auto& [child, words] : {std::pair("text_level", "Lv 42"),
                                     {"text_contribution", "900"},
                                     {"text_position", "Leader"},
                                     {"text_credits", "17"},
                                     {"text_lefttime", "Online"}})
    EXPECT_EQ(row(0, child), words);
  EXPECT_EQ(control("uileaguemain", "uilist_members/0/image_vip").image(), "vip:level3");
  EXPECT_EQ(control("uileaguemain", "uilist_members/0/image_title").image(), "title:honor_2");
  EXPECT_TRUE(sees("uileaguemain", "uilist_members/0/button_ship"));
  EXPECT_FALSE(sees("uileaguemain", "uilist_members/2/button_ship"));

  // The integer division drops the hours, which gives the start of the current day.
  const std::int64_t midnight = static_cast<std::int64_t>(CS_GetDateTime()) / 86400 * 86400;
  // Days are counted by the calendar and not by 24 hours: one second before midnight already is 1
  // d ago. Twelve days are cut to 5 d ago, and a time in the future, two days ahead, reads as
  // Today.
  for (const auto& [before, words] :
       {std::pair(0, "Today"), {1, "1 d ago"}, {12 * 86400, "5 d ago"}, {-2 * 86400, "Today"}}) {
    const Int64 since(midnight - before);
    changeMember(kAlder, [&](auto alder) {
      alder.set_online(0);
      alder.set_offline(since);
    });
    EXPECT_EQ(row(0, "text_lefttime"), words);
  }
  EXPECT_TRUE(sees("uileaguemain", "image_offline_boy"));
  EXPECT_FALSE(sees("uileaguemain", "button_team"));
  // Heron is the role himself, and there is nothing he could do to himself.
  select("Heron");
  EXPECT_FALSE(sees("uileaguemain", "group_button"));
}

TEST_F(Members, TheSelectionFollowsItsMemberAndTakesOnlyItsOwnDetail) {
  joinAs(kLeader);
  // The details come by hand below, so the test decides whose arrive and when.
  leaveUnanswered<LeagueMemberDetailReqC2M>();
  open(uileaguemain::Member);
  select("Rook");
  const auto detailOf = [&](std::int64_t player) {
    arrive<LeagueMemberDetailNtfG2C>([&](auto& detail) { detail.set_playerid(Int64(player)); });
  };
  // Rook is selected, so the details of Alder are ignored. Without any for Rook the chat button
  // does nothing yet.
  detailOf(kAlder);
  EXPECT_FALSE(sees("uileaguemain", "uiactor_main"));
  play("tap uileaguemain button_chat");
  EXPECT_FALSE(isShown("uifriends"));
  detailOf(kRook);
  EXPECT_TRUE(sees("uileaguemain", "uiactor_main"));
  EXPECT_EQ(control("uileaguemain", "uiactor_main").model.animation, "u_idle");

  server().forget();
  // As a deputy Tansy moves up past Rook, whose row gets another index. The selection has to go by
  // the member, not by the index, and his details are still good, so they aren't asked for again.
  changeMember(kTansy, [](auto tansy) { tansy.set_position(kDeputy); });
  EXPECT_TRUE(control("uileaguemain", "uilist_members/[Rook]/toggle_chosen").GetToggleOn());
  EXPECT_EQ(requests<LeagueMemberDetailReqC2M>(), "");
  play("tap uileaguemain button_chat");
  EXPECT_TRUE(isShown("uifriends"));
}

TEST_F(Members, TheLeaderSilencesAppointsAndExpels) {
  joinAs(kLeader);
  open(uileaguemain::Member);
  select("Rook");
  // The button changes its words with the state, and its two taps send two different messages, one
  // to silence and one to lift it. The second has to wait until the words have changed.
  play("tap uileaguemain button_voiseban\nawait uileaguemain Lift silence\ntap uileaguemain button_voiseban");
  EXPECT_EQ(requests<LeagueSilenceReqC2M>(), "playerid: 2002");
  EXPECT_EQ(requests<LeagueBanedReqC2M>(), "playerid: 2002");

  play(
      "tap uileaguemain button_positionchange\ntap uileaguemain uilist_position/[Make "
      "warden]/button_position");
  EXPECT_EQ(requests<LeagueAppointReqC2M>(), "playerid: 2002 position: 5");
  EXPECT_FALSE(sees("uileaguemain", "group_positionchange"));

  play("tap uileaguemain button_team");
  EXPECT_TRUE(toast("no team"));
  EXPECT_EQ(requests<InviteTeamReqC2G>(), "");

  // The question is about Rook, whoever is selected by the time of its answer.
  play("tap uileaguemain button_fire\nawait uimessagebox Expel Rook");
  // Draws the page again while the question is open, which must not change whom the OK expels.
  uileaguemain::Instance().refresh();
  play("tap uimessagebox button_ok");
  EXPECT_EQ(requests<LeagueMemberKickReqC2M>(), "playerid: 2002");
  // The five members with the role are now four, and the selection has left the one who is gone.
  EXPECT_EQ(control("uileaguemain", "uilist_members").rowCount(), 4);
  EXPECT_NE(text("uileaguemain", "text_member_name"), "Rook");
}

TEST_F(Members, TheOwnPromotionShowsAtOnceAndKeepsTheSelection) {
  joinAs(kMember);
  play("map 100\nwait 4");
  open(uileaguemain::Member);
  select("Rook");
  // The role's own position changes three times while the window is open. The buttons must follow
  // without a new opening, though Rook stays selected as the rows move.
  for (const auto& [position, expels, calls] :
       {std::tuple(kLeader, true, true), {kOfficer, false, true}, {kMember, false, false}}) {
    changeMember(role().id, [&](auto me) { me.set_position(position); });
    EXPECT_EQ(sees("uileaguemain", "button_fire"), expels) << position;
    EXPECT_EQ(isShown("uileaguecall"), calls) << position;
    EXPECT_EQ(text("uileaguemain", "text_member_name"), "Rook");
  }
  // The same must hold on the other page, where the leader's edit button appears while it is
  // shown.
  play("tap uileaguemain toggle_leagueinfo");
  changeMember(role().id, [&](auto me) { me.set_position(kLeader); });
  EXPECT_TRUE(sees("uileaguemain", "button_edit"));
}

TEST_F(Members, AnOfficerAppointsWithinHisRightsAndNoNovice) {
  joinAs(kOfficer);
  changeMember(kTansy, [](auto tansy) { tansy.set_position(kNovice); });
  open(uileaguemain::Member);
  select("Rook");
  EXPECT_FALSE(sees("uileaguemain", "button_fire"));
  EXPECT_FALSE(sees("uileaguemain", "button_leadertrans"));
  play("tap uileaguemain button_positionchange");
  // The list offers only what an officer may grant, two positions here.
  EXPECT_EQ(control("uileaguemain", "uilist_position").rowCount(), 2);
  EXPECT_EQ(text("uileaguemain", "uilist_position/0/text_position"), "Make veteran");
  select("Tansy");
  // A novice can't be appointed to anything, so the tap gives a notice instead of the list.
  play("tap uileaguemain button_positionchange");
  EXPECT_TRUE(toast("A novice can't"));
  EXPECT_FALSE(sees("uileaguemain", "group_positionchange"));
}

TEST_F(Members, RowsOfThoseWhoLeftUnderTheApplicantsAreSkipped) {
  joinAs(kOfficer);
  for (int i = 0; i < 5; ++i) changeMember(500 + i, [](auto member) { member.set_name("Jay"); });
  // The applicants cover the member list, which was filled with ten members and keeps its rows
  // while five of them leave.
  open(uileaguemain::ApplyList);
  for (int i = 0; i < 5; ++i) removeMember(500 + i);
  // Scrolling makes the covered list draw rows again, among them some whose index now lies past
  // the end of the members. Those have to be passed over, and index 4 is the last of the five who
  // remain.
  control("uileaguemain", "uilist_members").scrollTo(2);
  EXPECT_EQ(text("uileaguemain", "uilist_members/4/text_name"), "Tansy");
}

}  // namespace
}  // namespace zq

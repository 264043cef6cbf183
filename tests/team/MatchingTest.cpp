/*
 * Checks how a player looks for a team and how a leader looks for members, from the ticks in the
 * finder to the request that is sent. Goals reach ZQTeam by the finder, by the server's messages
 * or by a direct call; the tests then press the auto button and compare the request's fields. A
 * seeker may tick several goals at once, whereas a leader has one goal and a range of levels. The
 * same button starts and stops the matching, and the goals are locked in between, so a test must
 * stop before it changes them.
 */
#include "TeamTest.h"
#include "chat/ZQChat.h"
#include "core/ZQGameClient.h"
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "sample/servers/SampleServer.h"
#include "team/uiteamfinder.h"
#include "tests/support/GameTables.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

const std::string kFinder = "uiteamfinder";

class Matching : public TeamTest {
 protected:
  // The six fields in their order, -1 for one that is unset, and then the range.
  template <class Request>
  static std::vector<int> asked() {
    // A field that was never set differs from one set to 0, so has_ is asked first. For example
    // {12, -1, 102, -1, -1, 1, 0} means item 12 for the first goal, activity 102 for the third
    // field, drinking, and no range.
    const Request req = last<Request>();
    const AutoTeamSettings s = req.setting();
    return {s.has_optionone() ? s.optionone() : -1,
            s.has_optiontwo() ? s.optiontwo() : -1,
            s.has_optionthree() ? s.optionthree() : -1,
            s.has_optionfour() ? s.optionfour() : -1,
            s.has_optionalfairylandtraining() ? s.optionalfairylandtraining() : -1,
            s.has_optionaldrink() ? s.optionaldrink() : -1,
            req.optionlevel()};
  }
  static std::string ticked() {
    // The result lists the toggles that are on, so "14" would mean the first and fourth. Toggle 6
    // is left out.
    std::string toggles;
    for (const char n : std::string("12345"))
      if (control(kFinder, std::string("toggle_goal") + n).GetToggleOn()) toggles += n;
    return toggles;
  }
  void tick(int toggle, bool on = true) {
    act("toggle uiteamfinder toggle_goal" + std::to_string(toggle) + (on ? " on" : " off"));
  }
  // The row is either an index from 0 or a text in brackets that the row shows.
  void pick(const std::string& row) { act("toggle uiteamfinder uilist_target/" + row + "/toggle_target on"); }
  void pressAuto() { act("tap uiteamfinder button_auto"); }
  static std::vector<int> openActivities() {
    std::vector<int> ids;
    for (const auto& activity : ZQTeam::getActivityListByTimeSpan()) ids.push_back(activity.ID);
    return ids;
  }
};

// Covers one seeker from an empty choice to the team he finds. The goals he ticks go out together
// in one request, and while it runs the toggles refuse to move.
TEST_F(Matching, ASeekerAsksForAllHeTickedAndCannotChangeItMeanwhile) {
  team().show();
  EXPECT_FALSE(sees(kFinder, "group_level") || sees(kFinder, "toggle_goal6"));
  pressAuto();
  EXPECT_TRUE(toast("Choose a goal"));
  tick(1);
  // Some goals need a second choice from a list. Row 1 is the challenge, which becomes the 12 in
  // the request.
  pick("1");
  tick(4);
  pick("[White Stag]");
  tick(5);
  EXPECT_EQ(text(kFinder, "text_goal1"), "Sunken Mill (challenge)");
  pressAuto();
  EXPECT_EQ(asked<AutoJoinTeamReqC2M>(), (std::vector{12, -1, 102, -1, -1, 1, 0}));
  EXPECT_TRUE(sent<GetAutoTeamCountReqC2M>().empty());
  EXPECT_EQ(text(kFinder, "text_auto"), "Stop matching");
  EXPECT_FALSE(HeadlessUI::Instance().toggle(kFinder, "toggle_goal2", true));
  pressAuto();
  EXPECT_EQ(team().getAutoTeamState(), State::eTeamAutoNone);

  // What is unticked stays so, and so does a goal whose picker is closed without a pick.
  tick(1, false);
  tick(4, false);
  // Ticking again opens the picker, but closing it without a pick must take the tick back, or the
  // old activity would be sent once more.
  tick(4);
  act("tap uiteamfinder button_closetarget");
  EXPECT_EQ(ticked(), "5");
  pressAuto();
  EXPECT_EQ(ticked(), "5");
  EXPECT_EQ(asked<AutoJoinTeamReqC2M>(), (std::vector{-1, -1, -1, -1, -1, 1, 0}));

  receive(AutoJionTeamSuccessAckM2C());
  form({kLinnet, me()});
  EXPECT_FALSE(isShown(kFinder) || team().isMatching());
  team().releaseAutoTeam();
  EXPECT_TRUE(toast("Only the leader"));
}

// A new tick replaces the old goal, since a leader recruits for one only. The chosen range stays
// when the next goal offers it too.
TEST_F(Matching, ALeaderRecruitsForOneGoalWithItsRange) {
  form({me()});
  team().releaseAutoTeam();
  EXPECT_TRUE(toast("Choose the levels"));
  team().show();
  act("tap uiteam button_target");
  EXPECT_EQ(ticked(), "2");
  EXPECT_EQ(text(kFinder, "text_level1"), " Lv. 20-39");
  EXPECT_EQ(text(kFinder, "text_level2"), " Lv. 10-45");
  // Presses twice, to start and to stop, so that the next goal can be chosen afterwards. The
  // request is read from the record of sent messages and is still there after the stop.
  const auto recruit = [&] {
    pressAuto();
    EXPECT_EQ(team().getAutoTeamState(), State::eTeamAutoCreate);
    EXPECT_TRUE(sees("uiteam", "group_searching2/text_info"));
    pressAuto();
    return asked<AutoCreateTeamReqC2M>();
  };
  EXPECT_EQ(recruit(), (std::vector{-1, 1, -1, -1, -1, -1, 2}));

  tick(1);
  pick("0");
  // The second range was in use before and is still on after the goal has changed from 2 to 1.
  EXPECT_EQ(ticked(), "1");
  EXPECT_TRUE(control(kFinder, "toggle_level2").GetToggleOn());
  act("toggle uiteamfinder toggle_level1 on");
  EXPECT_EQ(text("uiteam", "text_target") + text("uiteam", "text_levelauto"),
            "Sunken Mill (common) Lv. 15-29");
  EXPECT_EQ(recruit(), (std::vector{11, -1, -1, -1, -1, -1, 1}));
  EXPECT_EQ(text("uiteam", "text_levelauto"), " Lv. 15-29");

  tick(2);
  tick(3);
  EXPECT_EQ(text(kFinder, "text_level1"), " Lv. 22-38");
  // This goal has a single range, so there is nothing to choose. Toggle 3 fills the fifth field of
  // the request and not the third.
  EXPECT_FALSE(sees(kFinder, "toggle_level2") || control(kFinder, "toggle_level1").isEnabled());
  EXPECT_EQ(recruit(), (std::vector{-1, -1, -1, -1, 1, -1, 1}));

  // Switched off beforehand to show that recruiting turns it on again by itself.
  ZQUserConfig::Instance().setTeamAutoAccept(false);
  tick(4);
  pick("[Training Grounds]");
  EXPECT_EQ(recruit(), (std::vector{-1, -1, 107, -1, -1, -1, 1}));
  EXPECT_TRUE(ZQUserConfig::Instance().getTeamAutoAccept());
}

// First means first ticked: 5 comes before 2 here, so drinking stays and bounty is dropped.
// Founding the team also ends the search.
TEST_F(Matching, ASeekerWhoFoundsATeamKeepsHisFirstGoal) {
  team().show();
  tick(5);
  tick(2);
  pressAuto();
  AutoTeamInfoAckM2C queue;
  queue.set_teamnum(3);
  queue.set_playernum(8);
  receive(queue);
  EXPECT_EQ(std::tuple(team().getTeamLeaderCountInQueue(), team().getTeamMemberCountInQueue()),
            std::tuple(3, 8));
  act("tap uiteamfinder button_create");
  EXPECT_EQ(team().getAutoTeamOptions(), std::vector<int>{Goal::eTeamAutoDrink});
  EXPECT_FALSE(team().isMatching() || isShown(kFinder));
  EXPECT_EQ(text("uiteam", "text_target"), "Drinking");
}

// The team manager outlives the role, so a goal ticked by one would pass to the next unless it
// were cleared.
TEST_F(Matching, TheNextRoleFindsNoGoalOfTheLast) {
  team().show();
  tick(5);
  play("role Egret 35");
  ZQLogin::Instance().quitToRoleChose();
  play(R"(await uichooserole Egret
          toggle uichooserole toggle_choose2 on
          tap uichooserole button_create
          await uimapinfo)");
  form({kLinnet, me()});
  EXPECT_EQ(text("uiteam", "text_target"), "No goal");
}

// The bands begin at multiples of twenty, and the lowest is cut off at 10. Level 39 gives 20-39
// and 40 already 40-59, while 7 falls into 0-19 and is shown as 10-19. A goal whose item is not
// found gives an empty text.
TEST_F(Matching, TheNarrowBountyRangeIsTheLeadersTwentyLevels) {
  for (const auto& [level, range] : {std::pair(7, " Lv. 10-19"), {39, " Lv. 20-39"}, {40, " Lv. 40-59"}})
    EXPECT_EQ(levelRangeText({Goal::eTeamAutoBounty, 1}, Range::eTeamAutoLevelOne, level), range);
  EXPECT_EQ(levelRangeText({Goal::eTeamAutoDrink, 1}, Range::eTeamAutoLevelOne, 30), " Lv. 24-45");
  EXPECT_EQ(levelRangeText({Goal::eTeamAutoDragon, 0}, Range::eTeamAutoLevelOne, 30), "");
  EXPECT_EQ(levelRangeText({Goal::eTeamAutoMapSet, 1}, Range::eTeamAutoLevelOne, 30), "");
}

TEST_F(Matching, RestoredMatchingSurvivesTheFindersOpening) {
  // The client asks for its old state by itself some time after the log-in, and the answer below
  // must not come before the question.
  ASSERT_TRUE(client->waitUntil(10, [] { return !sent<AutoTeamStateReqC2G>().empty(); }));
  form({me()});
  AutoTeamStateAckG2C ack;
  ack.set_state(State::eTeamAutoCreate);
  ack.mutable_setting().set_optionone(12);
  // A field that is set but 0 counts as not chosen here, so only the first goal may be ticked.
  ack.mutable_setting().set_optiontwo(0);
  ack.set_optionlevel(Range::eTeamAutoLevelTwo);
  receive(ack);
  uiteamfinder::Instance().show();
  EXPECT_EQ(ticked(), "1");
  EXPECT_FALSE(sees(kFinder, "group_targetselect"));
  // The matching is still running, so a request to show another goal must not replace the one
  // being matched.
  team().showUI(Goal::eTeamAutoDrink);
  EXPECT_EQ(team().getAutoTeamOptions(), std::vector<int>{Goal::eTeamAutoDragon});
  EXPECT_EQ(std::tuple(team().getAutoTeamEctypeEquipID(), team().getAutoTeamLevelRange()), std::tuple(12, 2));
}

// Goals may be preset by the server or by a call. They hold for that showing, and a plain show()
// afterwards finds nothing ticked.
TEST_F(Matching, APresetGoalIsKeptAndSomeSeekAtOnce) {
  OpenAutoTeamNtfG2C open;
  // Unlike in the restored state, a 0 does count here: the field only names the goal, and the
  // activity comes from the option value 102. Drinking is set as well but gives way, as one goal
  // alone is preset.
  open.mutable_setting().set_optionthree(0);
  open.mutable_setting().set_optionaldrink(1);
  open.set_optionvalue(102);
  receive(open);
  EXPECT_EQ(ticked(), "4");
  EXPECT_EQ(text(kFinder, "text_goal4"), "White Stag");
  uiteamfinder::Instance().SetShow(false);
  team().showUI(Goal::eTeamAutoDragon, 11);
  EXPECT_EQ(ticked(), "1");
  uiteamfinder::Instance().SetShow(false);
  team().show();
  EXPECT_EQ(ticked(), "");
  uiteamfinder::Instance().SetShow(false);

  // Bounty needs no second choice, so the search begins at once and the finder stays closed.
  team().showUI(Goal::eTeamAutoBounty);
  settle();
  EXPECT_EQ(asked<AutoJoinTeamReqC2M>(), (std::vector{-1, 1, -1, -1, -1, -1, 0}));
  EXPECT_FALSE(isShown(kFinder));
}

// Accepting the offer founds a team and recruits for the dungeon in one go, which also turns
// automatic acceptance on.
TEST_F(Matching, ANoviceIsOfferedATeamOfHisOwn) {
  setLevel(16);
  ZQUserConfig::Instance().setTeamAutoAccept(false);
  team().showEctypeEquip(11);
  settle();
  act("tap uimessagebox button_ok");
  settle();
  EXPECT_EQ(asked<AutoCreateTeamReqC2M>(), (std::vector{11, -1, -1, -1, -1, -1, 2}));
  EXPECT_EQ(team().getAutoTeamState(), State::eTeamAutoCreate);
  EXPECT_TRUE(ZQUserConfig::Instance().getTeamAutoAccept());

  // An offer that the map refused doesn't haunt the next team.
  leave();
  team().showEctypeEquip(11);
  settle();
  ZQSceneManager& scene = ZQSceneManager::Instance();
  ZQCsvWorldMap limited = *scene.csvWorldMap;
  limited.iJoinTeamLimit = 2;
  // The scene is lent a changed copy of its map's row, in which the limit refuses the team. The
  // old pointer must be put back before the test ends, because the copy is a local variable.
  const ZQCsvWorldMap* town = std::exchange(scene.csvWorldMap, &limited);
  act("tap uimessagebox button_ok");
  scene.csvWorldMap = town;
  // This team is founded for its own sake. The one request counted below is that of the first
  // offer, so the refused offer has left nothing behind.
  team().reqCreateTeam();
  client->wait(1);
  EXPECT_TRUE(team().isLeader());
  EXPECT_EQ(sent<AutoCreateTeamReqC2M>().size(), 1u);
}

// At level 35, the ranges 36-50 and 20-34 both miss him by one, while 35-44 includes him at its
// lower end. An announcement without members or without a leader is dropped as well.
TEST_F(Matching, AnnouncementsReachOnlyThoseWhoCanJoin) {
  const auto& history = ZQChat::Instance().getChatHistory();
  // Compares the length of the chat history before and after, so it tells whether anything was
  // added and not what.
  const auto heard = [&](int low, int high, int members, std::int64_t leader = kLinnet) {
    AutoTeamInfoNtfM2C ntf;
    ntf.set_leaderid(Int64(leader));
    ntf.mutable_setting().set_optionone(12);
    ntf.mutable_setting().set_optiontwo(1);
    ntf.set_minlevel(low);
    ntf.set_maxlevel(high);
    ntf.set_teamcurmembernum(members);
    const std::size_t before = history.size();
    receive(ntf);
    return history.size() > before;
  };
  EXPECT_FALSE(heard(36, 50, 2) || heard(20, 34, 2) || heard(20, 50, 0) || heard(20, 50, 2, 0));
  EXPECT_TRUE(heard(35, 44, 3));
  client->wait(1);
  EXPECT_TRUE(says("uichat", "Sunken Mill (challenge), Lv. 35-44, 3 of 4")) << screen("uichat");
  team().reqAutoJoinTeamByID(kLinnet);
  settle();
  EXPECT_EQ(last<AutoJoinTeamByIDReqC2M>().leaderid().value(), kLinnet);
  // The same announcement that was heard before is now kept from him, since he has already asked
  // to join.
  EXPECT_FALSE(heard(35, 44, 3));
}

// An activity needs both its weekday and its time slot. The slot of 102 still includes 11:00 and
// is over at 11:01; 100 is open at 19:10 on the Saturday but not on the Wednesday.
TEST_F(Matching, ActivitiesAreOfferedOnTheirDaysAndInTheirSlots) {
  const auto at = [&](const std::string& time) {
    SampleServer::Instance().setClock(*parseClock(time));
    settle();
    return openActivities();
  };
  EXPECT_EQ(at("2026-03-11 11:00"), (std::vector{102, 107}));
  EXPECT_EQ(at("2026-03-11 11:01"), std::vector{107});
  EXPECT_EQ(at("2026-03-11 19:10"), std::vector{107});
  EXPECT_EQ(at("2026-03-14 19:10"), (std::vector{100, 107}));
  EXPECT_EQ(at("2026-03-14 12:30"), std::vector{107});
  // Only the server's day changes, and the clock stays at 12:30. That alone brings 102 back.
  ZQGameClient::Instance().setServerDay(707);
  EXPECT_EQ(openActivities(), (std::vector{102, 107}));

  setLevel(21);
  team().show();
  EXPECT_FALSE(sees(kFinder, "toggle_goal3") || sees(kFinder, "toggle_goal5"));
  // With no activity on offer the tick is refused, so the goal can't stay chosen without a target.
  tick(4);
  EXPECT_TRUE(toast("No team activity"));
  EXPECT_EQ(ticked(), "");
  tick(1);
  EXPECT_EQ(control(kFinder, "uilist_target").rowCount(), 1);
}

TEST_F(Matching, GoalsWithoutTheirRowsAreHidden) {
  // The game is started anew on tables cut down to one row each, which replaces the one the
  // fixture had begun. Only goal 5 can do without these rows.
  start(packTablesOverSample("team-goals", {{"activity/dayactivity", "iActivityID,iActivityLv\n1,5\n"},
                                            {"ectype/ectypeequip", "iID,iEctypeID\n1,404\n"}}));
  logIn({.level = 35});
  form({me()});
  uiteamfinder::Instance().show();
  for (const char n : std::string("12345"))
    EXPECT_EQ(sees(kFinder, std::string("toggle_goal") + n), n == '5') << n;
}

TEST_F(Matching, ANearbyTeamIsAskedOnce) {
  team().show();
  act("tap uiteamfinder button_nearby");
  GetNearbyTeamAckG2C ack;
  for (const int count : {4, 3}) {
    // The object returned writes through to the message: what is set on it here turns up in the
    // list after receive().
    NearbyTeamData one = ack.add_teaminfo();
    one.set_leaderid(Int64(kFar + count));
    one.set_leaderlv(20 + count);
    one.set_leaderprof(1);
    one.set_membercount(count);
  }
  receive(ack);
  // Rows keep the order of the message, so the team of three is row 1. Its 3 of 4 members give the
  // slider 0.75.
  EXPECT_EQ(text("uiteamnearby", "uilist_nearby/1/text_count"), "3/4");
  EXPECT_EQ(text("uiteamnearby", "uilist_nearby/1/text_level"), "Lv. 23");
  EXPECT_EQ(control("uiteamnearby", "uilist_nearby/1/slider_count").slider(), 0.75);
  act("tap uiteamnearby uilist_nearby/1/button_yes");
  EXPECT_EQ(last<ApplyTeamReqC2G>().targetid().value(), kFar + 3);
  // The button goes only in the row that was asked, which prevents a second request to the same
  // team.
  EXPECT_FALSE(sees("uiteamnearby", "uilist_nearby/1/button_yes"));
  EXPECT_TRUE(sees("uiteamnearby", "uilist_nearby/0/button_yes"));
}

}  // namespace
}  // namespace zq

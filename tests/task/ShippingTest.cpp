/*
 * Drives the shipping screen and ZQPrayTask against the sample server as a member of a league.
 * list() sends the role's own tasks in chosen states, the tests tap through uishipping, and
 * lastSubmit() tells what was asked of the server. Tasks go by id in list() and in requests but by
 * place on the screen, and the two differ because the weekday orders the board. The last test has
 * no league and brings a fixture name of its own.
 */
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "network/protocol.enums.h"
#include "protocol/chat_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "support/SampleGameTest.h"
#include "task/ZQPrayTask.h"

namespace zq {
namespace {

using Texts = std::vector<std::string>;
constexpr int kHerb = 19004, kRose = 421;
constexpr int kEmpty = 0, kHelp = PrayTaskStatusType::PrayTaskStatus_Help,
              kFull = PrayTaskStatusType::PrayTaskStatus_Full,
              kHelpFull = PrayTaskStatusType::PrayTaskStatus_HelpFull;

// On a Wednesday, whose board begins with the tasks 3, 1, 2, 6, 4, 5.
class ShippingTest : public SampleGameTest {
 protected:
  // The league has to come first: without one the screen shows neither of its main groups, as the
  // last test checks.
  void SetUp() override {
    logIn({.level = 30});
    play("league\nwait 0.5");
  }
  static ZQPrayTask& shipping() { return ZQPrayTask::Instance(); }
  // The role's own tasks from 1 on, by their states.
  void list(const std::vector<int>& states, int progress = 0, int seconds = 100) {
    PrayTaskAckG2C ack;
    ack.set_playerid(Int64(role().id));
    ack.set_status(progress);
    ack.set_lefttime(seconds);
    for (int i = 0; i < std::ssize(states); ++i) {
      PrayTaskEntry entry = ack.add_praytasklist();
      // The place in states gives the id: states[3] is task 4.
      entry.set_praytaskid(i + 1);
      entry.set_praytaskstatus(states[i]);
    }
    server().send(ack);
    settle();
  }
  void tap(const std::string& path, Place place = Place::current()) {
    play("tap uishipping " + path + "\nwait 0.3", place);
  }
  static std::string text(const std::string& path) { return control("uishipping", path).GetText(); }
  static Texts column(const std::string& list, const std::string& child) {
    Texts texts;
    for (const auto& row : control("uishipping", list).items()) texts.push_back(row->child(child)->GetText());
    return texts;
  }
  // The latest submit as player, type and task. There must have been one, as back() on an empty
  // list is undefined. In the tests below type 1 fills a crate, 2 asks for help and 3 finishes the
  // shipping.
  static std::tuple<std::int64_t, int, int> lastSubmit() {
    const auto req = sent<PrayTaskSubmitReqC2G>().back();
    return {req.playerid().value(), req.submittype(), req.praytaskid()};
  }
};

TEST_F(ShippingTest, TheBoardFollowsTheWeekdayTheBagAndWhatIsHandedIn) {
  role().give(kHerb, 2);
  // The rows are tasks 3, 1, 2, 6, 4, 5, so row 4 is task 4 and row 5 is task 5. Two herbs are
  // enough for task 1 (2/2) but not for task 2 (2/3), and of these two just the first gets a red
  // point.
  list({kEmpty, kEmpty, kFull, kHelp, kHelpFull, kEmpty});
  EXPECT_EQ(column("uilist_itemlist", "text_status"), (Texts{"Full", "2/2", "2/3", "2/5", "0/2", "Full"}));
  EXPECT_TRUE(sees("uishipping", "uilist_itemlist/1/image_redpoint"));
  EXPECT_FALSE(sees("uishipping", "uilist_itemlist/2/image_redpoint") ||
               sees("uishipping", "uilist_itemlist/0/group_help"));
  // A crate filled after a call for help counts as full and keeps its help mark.
  EXPECT_TRUE(sees("uishipping", "uilist_itemlist/5/group_help") &&
              sees("uishipping", "uilist_itemlist/5/image_status"));
  EXPECT_EQ(text("text_addexp") + " " + text("text_help"), "110 Ask for help (1/3)");
  EXPECT_EQ(column("uilist_reward_normal", "text_num"), Texts{"300"});
  EXPECT_EQ(column("uilist_reward_all", "text_num"), (Texts{"60", "1"}));

  tap("uilist_itemlist/4/toggle_chosen");
  EXPECT_FALSE(control("uishipping", "button_pack").isEnabled());
  // Needs are worked out by this call, so it comes again below once the crate is filled.
  ZQActorMain::Instance().calcNeedInfo();
  EXPECT_TRUE(ZQActorMain::Instance().isNeedItem(kRose));
  play("give 421 2\nwait 0.3");
  tap("button_pack");
  EXPECT_EQ(lastSubmit(), std::tuple(role().id, 1, 4));
  // The task stood at Help, so filling it leads to HelpFull and not to Full.
  EXPECT_EQ(shipping().getPrayTaskByID(4).praytaskstatus(), kHelpFull);
  EXPECT_TRUE(sees("uishipping", "uilist_itemlist/4/image_status"));
  ZQActorMain::Instance().calcNeedInfo();
  EXPECT_FALSE(ZQActorMain::Instance().isNeedItem(kRose));
}

TEST_F(ShippingTest, HelpNeedsOwnWorkFirstAndIsLimitedInNumberAndInTime) {
  // Two filled crates are too few to ask for help. The next list has three, as HelpFull counts as
  // filled too.
  list({kFull, kFull, kEmpty, kEmpty, kEmpty, kEmpty});
  tap("uilist_itemlist/4/toggle_chosen");
  tap("button_help");
  EXPECT_TRUE(toast("Fill a few crates yourself before you ask."));
  list({kFull, kFull, kHelpFull, kEmpty, kHelp, kEmpty});
  // Task 4 is still chosen from before the new list, so it needs no second tap on its row.
  tap("button_help");
  EXPECT_EQ(lastSubmit(), std::tuple(role().id, 2, 4));
  ASSERT_EQ(sent<SayReqC2G>().size(), 1);
  const ChatMsgData said = sent<SayReqC2G>()[0].data();
  EXPECT_EQ(said.channel(), EChatChannel::EChatChannel_League);
  // The link carries the asker's id and the task, the same two values openUI() takes for another
  // member's board.
  EXPECT_EQ(said.text(), formatText("<a href=praytask:%d:4>[Who can spare %s x 2 for my shipping?]</a>",
                                    role().id, ZQCommon::getQualityColoredText(3, "Marsh Rose")));
  tap("button_help");
  EXPECT_TRUE(toast("You can ask again in"));
  EXPECT_EQ(sent<SayReqC2G>().size(), 1);
  // The pause between two calls is over. Task 4 has its help state already, so just the chat line
  // goes out again, with no second submit.
  client->wait(60);
  tap("button_help");
  EXPECT_EQ(sent<SayReqC2G>().size(), 2);
  // Row 3 is task 6. Tasks 3 and 5 and now 4 have used up the three calls for help, so no submit
  // follows.
  tap("uilist_itemlist/3/toggle_chosen");
  tap("button_help");
  EXPECT_EQ(sent<PrayTaskSubmitReqC2G>().size(), 1);
}

TEST_F(ShippingTest, OnAnotherMembersListOnlyWhatHeAskedForIsFilled) {
  // Plenty of herbs and just enough roses, so a disabled button below can't be blamed on the bag.
  role().give(kHerb, 9);
  role().give(kRose, 2);
  list({kEmpty});
  // 77 names no task on the board, so there is nothing to fill.
  shipping().openUI(SampleWorld::kLinnet, 77);
  settle();
  EXPECT_EQ(text("text_addexp"), "110");
  EXPECT_FALSE(control("uishipping", "button_packhelp").isEnabled());
  EXPECT_FALSE(sees("uishipping", "uilist_itemlist/1/image_redpoint") || sees("uishipping", "button_final"));
  shipping().openUI(SampleWorld::kLinnet, 4);
  settle();
  tap("button_packhelp");
  EXPECT_EQ(lastSubmit(), std::tuple(SampleWorld::kLinnet, 1, 4));
  // The role's own list still holds its one task: another member's list is kept apart from it.
  EXPECT_EQ(shipping().getMyPrayTaskList().size(), 1);
}

TEST_F(ShippingTest, FinishingAsksWhileCratesAreEmptyAndOnlyEverFinishesOnesOwn) {
  // With a limit of 2 a list of three covers both sides: one filled crate leaves the button
  // disabled, two enable it.
  ZQConfig::Instance().nShippingFinalFinishedTaskCount = 2;
  list({kFull, kEmpty, kEmpty});
  EXPECT_FALSE(control("uishipping", "button_final").isEnabled());
  list({kFull, kHelpFull, kEmpty});
  tap("button_final");
  // The board changes to another member's while the question is still open, so the OK that follows
  // must send nothing, for either list.
  shipping().openUI(SampleWorld::kLinnet);
  play("wait 0.2\ntap uimessagebox button_ok\nwait 0.2");
  EXPECT_TRUE(sent<PrayTaskSubmitReqC2G>().empty());
  // No crate is empty now, so the request goes out without a question. Its task id is 0, as
  // finishing concerns the whole list.
  list({kFull, kHelpFull, kFull});
  tap("button_final");
  EXPECT_EQ(lastSubmit(), std::tuple(role().id, 3, 0));
  EXPECT_TRUE(sees("uishipping", "group_next"));
  EXPECT_EQ(std::pair(role().money, role().lockGold), std::pair(2800L, 10L));  // as the page has shown
}

TEST_F(ShippingTest, TheNextShippingShowsThreeOfItsTasksAndWaitsForItsTime) {
  list(std::vector<int>(12, kEmpty), PrayTaskProgress::PrayTaskProgress_New, 3);
  EXPECT_EQ(
      (Texts{text("group_item1/text_num"), text("group_item2/text_num"), text("group_item3/text_name")}),
      (Texts{"2 wanted", "4 wanted", "Healing Herb"}));
  EXPECT_FALSE(control("uishipping", "button_start").isEnabled());
  // A list of one leaves the other places blank. It also sets the three seconds anew, so the wait
  // below counts from here.
  list({kEmpty}, PrayTaskProgress::PrayTaskProgress_New, 3);
  EXPECT_FALSE(sees("uishipping", "group_item2/image_icon"));
  // Beyond the three seconds: the countdown text is gone and the start button works.
  client->wait(4.2);
  EXPECT_EQ(text("text_time_next"), "");
  tap("button_start");
  EXPECT_TRUE(sees("uishipping", "group_main"));
}

TEST_F(ShippingTest, RefusalsAreToldAndChangeNothing) {
  // A refused list brings the message but must not open the screen.
  PrayTaskAckG2C refusal;
  refusal.set_errorcode(1000);
  server().send(refusal);
  EXPECT_TRUE(toast(ZQCommon::getSysErrorText(1000)));
  EXPECT_FALSE(isShown("uishipping"));
  list({kEmpty});
  // Called directly, past the button that is disabled while goods are missing. The bag was given
  // nothing here, and the crate must not count as filled.
  shipping().reqPrayTaskSubmit(1, PrayTaskSubmitType::PrayTaskSubmit_Put);
  settle();
  EXPECT_EQ(shipping().getFinishedPrayTaskCount(), 0);
}

using ShippingWithoutLeagueTest = SampleGameTest;

// The fixture is another name for SampleGameTest, so no SetUp() joins a league and the test has to
// log in by itself.
TEST_F(ShippingWithoutLeagueTest, TheScreenOnlyPointsToTheLeagues) {
  logIn({.level = 30});
  // With no player given, the role's own list is requested.
  ZQPrayTask::Instance().openUI(std::nullopt);
  settle();
  EXPECT_EQ(sent<PrayTaskListReqC2G>().back().playerid().value(), role().id);
  EXPECT_FALSE(sees("uishipping", "group_main") || sees("uishipping", "group_next"));
  play("tap uishipping button_ok\nwait 1");
  EXPECT_FALSE(isShown("uishipping"));
}

}  // namespace
}  // namespace zq

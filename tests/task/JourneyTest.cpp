/*
 * Plays the journey screen against the sample server. begin() sends a list of achievements, which
 * ZQJourney keeps and uijourney draws; the tests then read rows with column(), red points with
 * badge() and requests with sent(). Messages go through hear(), which lets them arrive before
 * anything is checked. Covered are the time limit, the order of rows, claiming, the places the Go
 * buttons lead to and the ticker of names.
 */
#include "actor/ZQActorMain.h"
#include "core/Random.h"
#include "core/ZQCommon.h"
#include "network/protocol.enums.h"
#include "protocol/achievement_protocol.h"
#include "shared/ZQRPManager.h"
#include "support/SampleGameTest.h"
#include "task/ZQJourney.h"
#include "task/uijourney.h"

namespace zq {
namespace {

using Texts = std::vector<std::string>;
constexpr int kUndone = 0, kDone = EAchievementState::eAchievementState_done,
              kFetched = EAchievementState::eAchievementState_fetched;

class JourneyTest : public SampleGameTest {
 protected:
  void SetUp() override { logIn({.level = 30}); }
  static ZQJourney& journey() { return ZQJourney::Instance(); }
  void hear(const Record& message) {
    server().send(message);
    settle();
  }
  // Achievements with their states.
  void begin(const std::vector<std::pair<int, int>>& held, int points = 0, int seconds = 7200) {
    // An id left out of held is unlisted, which is not the same as undone: its row can still be
    // drawn, but its button does nothing.
    AchievementDetailDataAckG2C ack;
    ack.set_achievementpoint(points);
    ack.set_lefttime(seconds);
    for (const auto& [id, state] : held) {
      JourneyAchievement one = ack.add_achievementdatalist();
      one.set_achievementid(id);
      one.set_status(state);
    }
    hear(ack);
  }
  void open() {
    uijourney::Instance().SetShow(true);
    settle();
  }
  // Reads one child's text from each row, top to bottom. Hidden children are read as well, so a
  // label found here may belong to a button that sees() reports as absent.
  static Texts column(const std::string& child, const std::string& list = "uilist_achievementlist") {
    Texts texts;
    for (const auto& row : control("uijourney", list).items())
      texts.push_back(row->FindChildEX(child)->GetText());
    return texts;
  }
  static bool badge(int system) { return ZQRPManager::Instance().checkRP(system, true); }
};

TEST_F(JourneyTest, ItIsOpenWhileTimeIsLeftAndTheModuleIsUnlocked) {
  EXPECT_FALSE(journey().isOpen());
  // No achievements at all: the time left is enough to open it, and the day is then 1.
  begin({}, 0, 3);
  EXPECT_TRUE(journey().isOpen());
  EXPECT_EQ(journey().iCurrentDay, 1);
  client->wait(3);
  EXPECT_FALSE(journey().isOpen());
}

TEST_F(JourneyTest, TheLastListedDayOpensAndWhatIsDoneComesFirst) {
  // 21 belongs to day 2, so that day opens and day 3 has no toggle. The done 999 turns up in the
  // rows of neither day.
  begin({{11, kFetched}, {13, kDone}, {21, kUndone}, {999, kDone}});
  open();
  EXPECT_EQ(column("text_achievement"), (Texts{"Make a friend", "Read three mails"}));
  EXPECT_TRUE(sees("uijourney", "image_redpoint1"));
  EXPECT_FALSE(sees("uijourney", "image_redpoint2") || sees("uijourney", "toggle_day3"));
  play("tap uijourney toggle_day1");
  // 13 is done, 12 unlisted and 11 fetched: what can be claimed comes first, what was claimed
  // comes last.
  EXPECT_EQ(column("text_achievement"), (Texts{"Greet the elder", "Reach level 32", "Reach level 30"}));
  EXPECT_EQ(column("button_action/text"), (Texts{"Claim", "Go", "Claimed"}));
  // 9999 is still written out, 20 thousand is shortened.
  EXPECT_EQ(column("group_item/text_num"), (Texts{"1", "20K", "9999"}));
  EXPECT_FALSE(sees("uijourney", "uilist_achievementlist/2/button_action"));
  play("tap uijourney uilist_achievementlist/1/button_action");
  EXPECT_TRUE(isShown("uijourney")) << "the server hasn't listed that one";

  // The same day again, whose toggle is on already.
  play("tap uijourney toggle_day2");
  uijourney::Instance().SetShow(false);
  AchievementStateNtfG2C ntf;
  // The values change while the screen is hidden. 21 is listed and takes its 1; 22 is not, so its
  // row still says 0/3 on return.
  for (const int id : {21, 22}) {
    JourneyAchievement one = ntf.add_data();
    one.set_achievementid(id);
    one.set_currentvalue(1);
  }
  hear(ntf);
  open();
  EXPECT_EQ(column("text_complete"), (Texts{"1/1", "0/3"}));
}

TEST_F(JourneyTest, AnAwardBringsPointsAndThoseOpenRewards) {
  play("journey 1\nwait 0.2");
  open();
  EXPECT_TRUE(badge(RPSystem::Journey) && !badge(RPSystem::JourneyPoint));
  // There are too few points yet, so this is refused with error 1000 and the reward stays
  // unclaimed.
  play("tap uijourney button_getreward1");
  EXPECT_TRUE(toast(ZQCommon::getSysErrorText(1000)));
  EXPECT_FALSE(sees("uijourney", "group_reward1/group_got"));
  play("tap uijourney uilist_achievementlist/0/button_action\nwait 0.2");
  EXPECT_EQ(sent<AchievementAwardReqC2G>().back().id(), 11);
  EXPECT_EQ(control("uijourney", "slider_scorebar").slider(), 0.2);
  // The claimed row has moved from place 0 to place 2, the last of that day.
  EXPECT_TRUE(sees("uijourney", "uilist_achievementlist/2/image_done"));
  EXPECT_TRUE(sees("uijourney", "group_reward1/group_canget") &&
              !sees("uijourney", "group_reward2/group_canget"));
  EXPECT_TRUE(!badge(RPSystem::Journey) && badge(RPSystem::JourneyPoint));
  play("tap uijourney button_getreward1\nwait 0.2");
  EXPECT_TRUE(sees("uijourney", "group_reward1/group_got"));
  EXPECT_FALSE(badge(RPSystem::JourneyPoint));

  AchievementAwardAckG2C ack;
  // The first element fixes the type, so the others can be plain braces. An unknown id, a refusal
  // and a success are all heard before the total is compared.
  for (const auto& [id, result] : {std::pair(999, 0), {12, 1000}, {21, 0}}) {
    ack.set_id(id);
    ack.set_result(result);
    hear(ack);
  }
  EXPECT_EQ(journey().iPoint, 45);
}

TEST_F(JourneyTest, AnUndoneAchievementLeadsToItsPlaceActivityOrScreen) {
  begin({{12, kUndone}, {13, kUndone}, {21, kUndone}, {22, kUndone}, {31, kUndone}});
  // Opens the screen for each trip, as a Go button closes it. The row is picked by its text in
  // brackets, since its place depends on the states.
  const auto go = [this](int day, const std::string& achievement) {
    open();
    play(formatText("tap uijourney toggle_day%d\ntap uijourney uilist_achievementlist/[%s]/button_action",
                    day, achievement));
    EXPECT_FALSE(isShown("uijourney"));
  };
  go(3, "Hunt for bounty");
  EXPECT_EQ(ZQActorMain::Instance().getPathDestPos(), ZQVector2(16.5, 6.5)) << "where that activity begins";
  // Another goal in between, so the check for the elder can't pass on the (16.5, 6.5) left from
  // the bounty.
  go(1, "Reach level 32");
  EXPECT_EQ(ZQActorMain::Instance().getPathDestPos(), ZQVector2(20, 10));
  go(1, "Greet the elder");
  EXPECT_EQ(ZQActorMain::Instance().getPathDestPos(), ZQVector2(16.5, 6.5));
  go(2, "Make a friend");
  EXPECT_TRUE(sees("uifriends", "group_friends"));
  go(2, "Read three mails");
  EXPECT_TRUE(sees("uifriends", "group_mail"));
}

TEST_F(JourneyTest, TheTickerHasOneRequestOpenAndAsksOnlyWhileItShows) {
  // Swallows the request, so the test decides when names arrive. Five seconds without an answer
  // must not bring a second one.
  server().on<RandOnlinePlayerNameReqC2M>([](const RandOnlinePlayerNameReqC2M&) {});
  open();
  client->wait(5);
  EXPECT_EQ(sent<RandOnlinePlayerNameReqC2M>().size(), 1);
  RandOnlinePlayerNameAckM2C ack;
  for (const char* name : {"<b>Rook", "Linnet"}) ack.add_names(name);
  hear(ack);
  // Two names are enough to fill a list of 20.
  EXPECT_EQ(journey().listRandomNames.size(), 20);
  const auto showing = [](const char* line) {
    return std::ranges::count(column("text", "uilist_notification"), line);
  };
  EXPECT_TRUE(showing("＜b＞Rook has won 1 prize."));
  EXPECT_FALSE(showing("Linnet has won 1 prize."));
  client->wait(2);
  EXPECT_TRUE(showing("＜b＞Rook has won 1 prize.") && showing("Linnet has won 1 prize."));
  // Long enough for the list to run out and a second request to go. That one stays unanswered, so
  // no third follows.
  client->wait(40);
  EXPECT_EQ(sent<RandOnlinePlayerNameReqC2M>().size(), 2);

  uijourney::Instance().SetShow(false);
  // This answers the open request, so from here only the hidden screen keeps a third from being
  // sent.
  hear(ack);
  client->wait(5);
  EXPECT_EQ(sent<RandOnlinePlayerNameReqC2M>().size(), 2);
}

}  // namespace
}  // namespace zq

/*
 * Checks the dialogs that tell the player something without asking: boards, banners, top notices,
 * screen effects and overlays. Each test shows texts through a dialog's own methods, advances the
 * client's time and reads the headless controls to see which text is up and where. Much of it is
 * about timing, so the waits are chosen to fall shortly before or after a change.
 */
#include "core/ZQEventManager.h"
#include "support/ClientTest.h"
#include "ui/uiboardleft.h"
#include "ui/uiclickeffect.h"
#include "ui/uifakescreen.h"
#include "ui/uinotificationboard.h"
#include "ui/uinotificationhuge.h"
#include "ui/uinotificationscroll.h"
#include "ui/uinotificationscroll2.h"
#include "ui/uinotificationtop.h"
#include "ui/uiscreeneffect.h"

namespace zq {

class NoticeTest : public ClientTest {
 protected:
  NoticeTest() { startUp(); }
  static HeadlessControl& control(const uibase& dialog, const std::string& name) {
    return *HeadlessUI::Instance().dialog(dialog.getName())->child(name);
  }
  static std::string text(const uibase& dialog, const std::string& name = "text_notification") {
    return control(dialog, name).GetText();
  }
  void finishMapChange() {
    // The wait gives the client frames in which to deal with the posted event before a test looks
    // at the result.
    ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MapChangeFinish);
    client->wait(0.1);
  }
};

TEST_F(NoticeTest, ABoardCountsDownAndStaysUntilTheMapChanges) {
  auto& board = uinotificationboard::Instance();
  board.show("The gate opens", 5);
  EXPECT_EQ(text(board, "text_count"), "5");
  client->wait(2.2);
  // A text without seconds keeps the countdown that is running: 5 - 2.2 leaves 2.8, shown rounded
  // up as 3.
  board.show("The gate opens soon");
  EXPECT_EQ(text(board), "The gate opens soon");
  EXPECT_EQ(text(board, "text_count"), "3");
  // The countdown stops at 0 and doesn't hide the board.
  client->wait(10);
  EXPECT_TRUE(board.IsShow());
  EXPECT_EQ(text(board, "text_count"), "0");
  board.show("Open", 1);
  EXPECT_FALSE(control(board, "group_count").IsActive());
  // The number is beyond a signed 32-bit integer, and its half second is rounded up, so the count
  // must be neither cut nor wrapped.
  board.show("Closed for good", 2'999'999'999.5);
  EXPECT_EQ(text(board, "text_count"), "3000000000");
  board.show("Closing", 30);
  // The change of map also drops the 30 s countdown; otherwise the next text, which has no seconds
  // of its own, would go on with it.
  board.onMapChangeStart();
  EXPECT_FALSE(board.IsShow());
  board.show("Another map");
  EXPECT_FALSE(control(board, "group_count").IsActive());
}

TEST_F(NoticeTest, ALargeTextStaysItsSecondsFromTheLastShow) {
  auto& huge = uinotificationhuge::Instance();
  huge.show("Ready");
  client->wait(1.5);
  // "Go" starts the time anew: it is still up 1.5 s later, 3 s after "Ready", and gone after 2.5
  // s.
  huge.show("Go");
  client->wait(1.5);
  EXPECT_EQ(text(huge), "Go");
  EXPECT_TRUE(huge.IsShow());
  client->wait(1);
  EXPECT_FALSE(huge.IsShow());
}

TEST_F(NoticeTest, BannerLinesSlideInScrollAndGiveWay) {
  auto& banner = uinotificationscroll::Instance();
  // Empty texts and the words null and NULL are ignored, so the banner doesn't even open.
  for (const char* nothing : {"", "null", "NULL"}) banner.addText(nothing);
  EXPECT_FALSE(banner.IsShow());

  const std::string longText(40, 'x');  // 400 wide, in a window of 100
  banner.addText("short");
  banner.addText(longText);
  EXPECT_EQ(text(banner, "text_notification1"), "short");
  EXPECT_EQ(control(banner, "text_notification1").GetPosX(), 0);
  // The short line needs no scrolling, and the second line has to wait until it has had its time.
  client->wait(3.2);
  EXPECT_EQ(text(banner, "text_notification2"), "");
  client->wait(0.6);
  EXPECT_EQ(text(banner, "text_notification2"), longText);
  // 150 is half of the 300 by which the text is wider than the window.
  EXPECT_EQ(control(banner, "text_notification2").GetPosX(), 150);
  // 0.3 s in, 3 s until the right end shows, 3 s of rest, 0.3 s out.
  client->wait(4);
  // The text has scrolled by the full 400 - 100 = 300 and now rests with its right end in view.
  EXPECT_NEAR(control(banner, "anime_2").GetPosX(), -300, 15);
  client->wait(1.8);
  EXPECT_TRUE(banner.IsShow());
  client->wait(2);
  EXPECT_FALSE(banner.IsShow());
}

TEST_F(NoticeTest, HornLinesCrossTheWindowOrAreReplaced) {
  auto& horn = uinotificationscroll2::Instance();
  horn.addText("0123456789");  // 200 of way at 200 a second, then 2 s
  // 1 s of way and 2 s of rest make 3 s, which the two checks enclose at 2.8 s and 3.8 s.
  client->wait(2.8);
  EXPECT_TRUE(horn.IsShow());
  client->wait(1);
  EXPECT_FALSE(horn.IsShow());

  // More than three waiting lines get 4 s each, fewer 8 s.
  for (const char* line : {"1", "2", "3", "4", "5", "6"}) horn.addText(line + std::string(300, '.'));
  std::string order;
  std::vector<int> seconds;
  for (int second = 0; second < 40; ++second) {
    const char now = text(horn, "text_notification1")[0];
    // Looks once a second and notes the time at which a new first character appears. The 300 dots
    // make a line far too long to cross the window in 8 s, so each change before the last line is
    // a replacement.
    if (order.empty() || order.back() != now) order += now, seconds.push_back(second);
    client->wait(1);
  }
  EXPECT_EQ(order, "123456");
  EXPECT_NEAR(seconds[2], 8, 1);
  EXPECT_NEAR(seconds[4], 24, 2);
}

TEST_F(NoticeTest, TopNoticesTakeTurnsAndGrowStale) {
  auto& top = uinotificationtop::Instance();
  for (int i = 0; i < 12; ++i) top.addText(std::to_string(i));
  EXPECT_EQ(text(top, "text"), "0");
  client->wait(4);
  EXPECT_EQ(text(top, "text"), "1");
  // 31.5 s have passed. Notice 9 came on before it was 30 s old, but 10 and 11 are older than that
  // when their turn comes, so the dialog closes after 9.
  client->wait(27.5);  // what has waited 30 s is dropped
  EXPECT_EQ(text(top, "text"), "9");
  client->wait(3);
  EXPECT_FALSE(top.IsShow());
}

TEST_F(NoticeTest, ANewLevelHoldsBackAFinishedTask) {
  auto& effect = uiscreeneffect::Instance();
  const auto shown = [&] {
    return std::pair(control(effect, "group_levelup").IsActive(),
                     control(effect, "group_taskdone").IsActive());
  };
  effect.show(uiscreeneffect::EFFECT_TASKDONE);
  EXPECT_EQ(shown(), std::pair(false, true));
  client->wait(1);
  // A new level takes the place of the finished task at once.
  effect.show(uiscreeneffect::EFFECT_LEVELUP);
  client->wait(1);
  // The other way round the request is dropped, not queued: once the level effect ends, nothing
  // follows. Only a new call then shows the finished task.
  effect.show(uiscreeneffect::EFFECT_TASKDONE);
  EXPECT_EQ(shown(), std::pair(true, false));
  client->wait(1.2);
  EXPECT_FALSE(effect.IsShow());
  effect.show(uiscreeneffect::EFFECT_TASKDONE);
  EXPECT_EQ(shown(), std::pair(false, true));
}

TEST_F(NoticeTest, OverlaysAnswerOnlyWhileShown) {
  auto& click = uiclickeffect::Instance();
  // While the overlay is hidden, show must do nothing, so the later count of particles is 1 and
  // not 2.
  click.SetShow(false);
  click.show(10, 20);
  EXPECT_FALSE(control(click, "group_effect").IsActive());
  click.SetShow(true);
  click.show(10, 20);
  EXPECT_EQ(control(click, "group_effect").particles, 1);
  EXPECT_EQ(control(click, "group_effect").GetPosY(), 20);

  auto& screen = uifakescreen::Instance();
  // Preload loads the dialog without showing it, so the end of a map change mustn't trigger the
  // fake screen yet.
  screen.Preload();
  finishMapChange();
  EXPECT_EQ(HeadlessUI::Instance().fakeScreens, 0);
  screen.SetShow(true);
  finishMapChange();
  EXPECT_EQ(HeadlessUI::Instance().fakeScreens, 1);

  auto& board = uiboardleft::Instance();
  board.show("one");
  board.show("two");
  EXPECT_EQ(text(board), "two");
}

}  // namespace zq

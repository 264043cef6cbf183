/*
 * Checks the list of short lines that rise, rest and fade, by stepping the client one tick at a
 * time and comparing texts and heights. A tick is 0.02 s, and a line normally rises 6 a tick up to
 * 100. Lines come from a queue, push older ones up by 70 and share a few reused list items.
 */
#include "core/ZQConfig.h"
#include "support/ClientTest.h"
#include "ui/uinotification.h"

namespace zq {

class NotificationTest : public ClientTest {
 protected:
  // A tick a frame, so that times come out as designed.
  NotificationTest() {
    // The frame is a little longer than a tick, and is set before start().
    frame = 0.0201;
    start();
    startUp();
    uinotification::Instance().SetShow(true);
    client->wait(0.1);
  }
  void ticks(int count) {
    while (count-- > 0) client->frame();
  }
  // The lines on the screen, each with its height, from the lowest.
  static std::vector<std::pair<std::string, int>> lines() {
    std::vector<std::pair<std::string, int>> lines;
    // Items in use aren't ordered by height and idle ones are inactive, so the result is filtered
    // and sorted.
    for (const auto& item :
         HeadlessUI::Instance().dialog("uinotification")->child("uilist_notification")->items())
      if (item->IsActive())
        lines.emplace_back(item->child("text_notification")->GetText(), std::lround(item->GetPosY()));
    std::sort(lines.begin(), lines.end(), [](const auto& a, const auto& b) { return a.second < b.second; });
    return lines;
  }
  using Lines = std::vector<std::pair<std::string, int>>;
  static void add(const std::string& text) { uinotification::Instance().addText(text); }
};

TEST_F(NotificationTest, ALineRisesRestsAndFades) {
  add("Hello");
  ticks(1);
  EXPECT_EQ(lines(), (Lines{{"Hello", 6}}));
  // 17 ticks at 6 would give 102, but the rise ends at 100.
  ticks(16);
  EXPECT_EQ(lines(), (Lines{{"Hello", 100}}));
  ticks(37 + 23);
  EXPECT_EQ(lines().size(), 1u);
  ticks(6);
  EXPECT_EQ(lines().size(), 0u);
}

TEST_F(NotificationTest, ALineEntersWhenThereIsRoomAndPushesTheOthers) {
  add("first");
  add("second");
  ticks(12);
  EXPECT_EQ(lines(), (Lines{{"first", 72}}));
  // At 72 the first line has left the 70 that a line needs, so the second enters at 6 and lifts
  // the first to 6 + 70 = 76.
  ticks(1);
  EXPECT_EQ(lines(), (Lines{{"second", 6}, {"first", 76}}));
  ticks(16);
  EXPECT_EQ(lines(), (Lines{{"second", 100}, {"first", 170}}));
}

TEST_F(NotificationTest, TheFifthLineTakesTheOldest) {
  for (const char* text : {"1", "2", "3", "4", "5"}) add(text);
  // After 53 ticks line "1" would still be up by its own time, but the fifth line has taken its
  // place.
  ticks(12 * 3 + 17);
  ASSERT_EQ(lines().size(), 4u);
  EXPECT_EQ(lines().back().first, "2");
  EXPECT_EQ(lines().front().first, "5");
}

TEST_F(NotificationTest, ABacklogSpeedsLinesUpAndAFullOneIsDropped) {
  for (int i = 0; i < 11; ++i) add("text");
  ticks(1);
  // 7.5 is rounded to 8 by std::lround.
  EXPECT_EQ(lines(), (Lines{{"text", 8}}));  // 375 a second: 7.5 a tick
  ticks(200);
  ASSERT_EQ(ZQConfig::Instance().nUINotificationQueneSize, 30);
  // These fill the queue to its limit of 30. The next line then discards all that wait, so "kept"
  // appears alone.
  for (int i = 0; i < 30; ++i) add("dropped");
  add("kept");
  ticks(30);
  EXPECT_EQ(lines(), (Lines{{"kept", 100}}));
}

TEST_F(NotificationTest, AnItemsLineCarriesItsIcon) {
  uinotification::Instance().addText("gained", 1);
  ticks(1);
  const auto line = HeadlessUI::Instance().dialog("uinotification")->child("uilist_notification")->items()[3];
  EXPECT_TRUE(line->child("group_item")->IsActive());
  EXPECT_EQ(line->child("button_item")->GetUserDataNumber(0), 1);
  // Four more lines bring this item round again, and the icon of its former line must not stay on.
  for (const char* text : {"1", "2", "3", "4"}) add(text);
  ticks(60);
  EXPECT_FALSE(line->child("group_item")->IsActive());
}

}  // namespace zq

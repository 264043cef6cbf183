/*
 * Tests the map dialog and the small strip in the HUD against the sample world. Positions go both
 * ways: world units become picture pixels for pins and marks, and a tapped pixel becomes the goal
 * of the player's path. Other tests follow the buttons through message boxes and map changes, or
 * set config values and read back what the dialog shows.
 */
#include "core/ZQGameClient.h"
#include "headless/HeadlessPhone.h"
#include "world/WorldTest.h"
#include "world/uibigminimap.h"
#include "world/uimapinfo.h"

namespace zq {
namespace {

class MapTest : public WorldTest {
 protected:
  uibigminimap& map = uibigminimap::Instance();
  // Hides the inherited control with two names, which is why other dialogs are reached through
  // WorldTest::control.
  static HeadlessControl& control(const std::string& name) {
    return WorldTest::control("uibigminimap", name);
  }
};

TEST_F(MapTest, ATapOnThePictureWalksThere) {
  ASSERT_TRUE(tap("uimapinfo", "button_mapinfo"));
  EXPECT_EQ(control("image_minimap").image(), "map_town");
  EXPECT_EQ(control("text_coord").GetText(), "12, 4");
  // The picture has 20 pixels to the unit, and its zero point at the lower left.
  EXPECT_EQ(map.getImagePos(0, 0, 3), (ZQVector2{0, -260}));
  EXPECT_EQ(map.getImagePos(40, 13, 0), (ZQVector2{800, 0}));
  EXPECT_DOUBLE_EQ(control("group_playerlocation").GetPosX(), main.getPos().fX * 20);

  // Pixel 610, 90, told from the middle of the screen.
  control("image_minimap").raise(UIConstants::EVENT_PointerClick, {.x = 210, .y = 40});
  ASSERT_TRUE(main.getPathDestPos());
  EXPECT_NEAR(main.getPathDestPos()->fX, 30.5, 1e-9);
  EXPECT_NEAR(main.getPathDestPos()->fY, 8.5, 1e-9);
  // The mark for the goal follows in a later frame, not in the tap itself.
  client->wait(0.2);
  EXPECT_DOUBLE_EQ(control("group_targetlocation").GetPosX(), 610);
  EXPECT_DOUBLE_EQ(control("group_targetlocation").GetPosY(), -90);

  // The way to the next map has its pin.
  ASSERT_EQ(control("uilist_minimappin").items().size(), 1);
  const auto pin = control("uilist_minimappin").items()[0];
  EXPECT_EQ(pin->child("text_pin")->GetText(), "Reed Marsh");
  EXPECT_DOUBLE_EQ(pin->GetPosX(), 37.5 * 20);
}

TEST_F(MapTest, TheListLeadsToItsCharacters) {
  map.SetShow(true);
  EXPECT_EQ(control("uilist_npc").items().at(1)->child("text_npc")->GetText(), "Orrin");
  ASSERT_TRUE(tap("uibigminimap", "uilist_npc/button_npc", 1));
  EXPECT_FALSE(map.IsShow());
  ASSERT_TRUE(main.getPathDestPos());
  // The path ends near the character, within 3 units, and not necessarily on its spot.
  EXPECT_LT((*main.getPathDestPos() - ZQVector2{24.5, 5.5}).length(), 3);
}

TEST_F(MapTest, TheBigMapFliesAfterItsWarning) {
  map.SetShow(true);
  HeadlessUI::Instance().toggle("uibigminimap", "toggle_bigorminimap", true);
  EXPECT_FALSE(control("group_minimap").IsActive());
  EXPECT_TRUE(control("group_bigmap").IsActive());
  ASSERT_TRUE(tap("uibigminimap", "button_area2"));
  EXPECT_EQ(scene.getMapID(), 1);
  // Cancelling must leave both the map and the dialog as they were, so that the same button can be
  // tapped again.
  ASSERT_TRUE(tap("uimessagebox", "button_cancel"));
  EXPECT_TRUE(map.IsShow());
  tap("uibigminimap", "button_area2");
  ASSERT_TRUE(tap("uimessagebox", "button_ok"));
  EXPECT_FALSE(map.IsShow());
  EXPECT_EQ(scene.getMapID(), 2);
  ASSERT_TRUE(client->waitUntil(5, [this] { return scene.bLoadFinished; }));
  client->wait(3);

  // The hill of this map rises on its picture.
  map.SetShow(true);
  EXPECT_EQ(control("image_minimap").image(), "map_marsh");
  // This picture has 15 pixels to the unit and is 12 units high: 10 * 15 = 150 across and -180 at
  // the bottom. Then 2 units of y and 2 of height each lift the point by 30.
  EXPECT_EQ(map.getImagePos(10, 2, 2), (ZQVector2{150, -180 + 30 + 30}));
}

// The countdown is the difference of the days, 7 - 6 = 1, and on the day itself the group
// disappears.
TEST_F(MapTest, TheCityOpensOnItsDay) {
  ZQConfig::Instance().nCreateCityDay = 7;
  ZQGameClient::Instance().setServerDay(6);
  map.SetShow(true);
  EXPECT_TRUE(control("group_createcity").IsActive());
  EXPECT_EQ(control("text_countdown").GetText(), "The city opens in 1 days");
  // The dialog is closed and opened again so that it reads the new day.
  map.SetShow(false);
  ZQGameClient::Instance().setServerDay(7);
  map.SetShow(true);
  EXPECT_FALSE(control("group_createcity").IsActive());
}

TEST_F(MapTest, LinesStandInTheirOrder) {
  StageListAckM2C lines;
  // Sent out of order to prove the sorting. The ids count from 0 and the labels from 1.
  for (const int number : {2, 0, 1}) {
    StageData line = lines.add_stagelist();
    line.set_lineid(number);
    line.set_mapid(1);
    line.set_serverid(10 + number);
  }
  map.refreshLineInfo(lines);  // nobody looks
  // An answer that arrives while the dialog is closed must not load it.
  EXPECT_FALSE(map.IsLoaded());
  map.SetShow(true);
  map.refreshLineInfo(lines);
  EXPECT_TRUE(control("uilist_line").items().empty()) << "another window asked";
  // The tap marks the list as asked for by this dialog; just then is the same answer taken.
  HeadlessUI::Instance().tap("uibigminimap", "button_line");
  map.refreshLineInfo(lines);
  std::vector<std::string> texts;
  for (const auto& item : control("uilist_line").items()) texts.push_back(item->child("text")->GetText());
  EXPECT_EQ(texts, (std::vector<std::string>{"Line 1", "Line 2", "Line 3"}));
}

TEST_F(MapTest, TheStripShowsSignalAndBattery) {
  const auto strip = [](const std::string& name) -> HeadlessControl& {
    return WorldTest::control("uimapinfo", name);
  };
  EXPECT_EQ(strip("text_map").GetText(), "Willowbrook, line 1");
  ZQConfig& config = ZQConfig::Instance();
  // A ping of 0 counts as 1: the limits decide.
  struct Case {
    int limits[3];
    std::string bars;
  };
  // The ping of 1 must be below a limit to count. Below the first there are four green bars, below
  // the second three, below the third two red ones, and with 1, 1, 1 it is below none and one red
  // bar is left.
  for (const Case& one :
       {Case{{2, 3, 4}, "gggg"}, Case{{1, 2, 3}, "ggg-"}, Case{{1, 1, 2}, "rr--"}, Case{{1, 1, 1}, "r---"}}) {
    std::tie(config.nPingPhase1, config.nPingPhase2, config.nPingPhase3) =
        std::tie(one.limits[0], one.limits[1], one.limits[2]);
    // The strip refreshes from time to time; 1.1 seconds let it take up the new limits.
    client->wait(1.1);
    std::string bars;
    for (const char bar : {'1', '2', '3', '4'}) {
      // Red pictures exist for the first two bars only, so the comparison has to come first to
      // avoid looking up a missing control.
      const bool red = bar < '3' && strip(std::string("image_redping") + bar).IsActive();
      bars += strip(std::string("image_greenping") + bar).IsActive() ? 'g' : red ? 'r' : '-';
      EXPECT_EQ(strip(std::string("image_blackping") + bar).IsActive(), bars.back() == '-');
    }
    EXPECT_EQ(bars, one.bars);
  }
  // The level is rounded up to fifths: 0.41 shows 0.6. The float 0.4f is slightly above 0.4 as a
  // double and must still show 0.4, not the next step.
  for (const auto& [level, shown] :
       {std::pair(0.41, 0.6), {0.4, 0.4}, {double{0.4f}, 0.4}, {0.0, 0.0}, {1.0, 1.0}}) {
    HeadlessPhone::Instance().battery = level;
    // Hiding and showing makes the strip read the battery at once.
    uimapinfo::Instance().SetShow(false);
    uimapinfo::Instance().SetShow(true);
    EXPECT_DOUBLE_EQ(strip("slider_electric").GetSliderValue(), shown) << level;
  }
}

}  // namespace
}  // namespace zq

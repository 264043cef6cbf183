/*
 * Walks the player from town to the marsh, starts a drop, a cutscene and a camera animation there,
 * and leaves while they run. Back in town nothing of them may remain, and the number of effects
 * must equal the one taken before the walk.
 */
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessCutScenes.h"
#include "headless/HeadlessDrops.h"
#include "headless/HeadlessEffects.h"
#include "world/WorldTest.h"
#include "world/uiloading.h"

namespace zq {
namespace {

class TourTest : public WorldTest {};

TEST_F(TourTest, LeavesNothingBehind) {
  const int effects = HeadlessEffects::Instance().count();
  // Through the eastern gate, behind the loading screen.
  ASSERT_TRUE(main.findPathPos(37.5, 10.5));
  ASSERT_TRUE(client->waitUntil(30, [] { return uiloading::Instance().IsShow(); }));
  // The picture belongs to the map being entered, not the one being left.
  EXPECT_EQ(control("uiloading", "image_bg").image(), "loading_marsh");
  ASSERT_TRUE(client->waitUntil(30, [] { return !uiloading::Instance().IsShow(); }));
  EXPECT_EQ(scene.getMapID(), 2);
  EXPECT_TRUE(tap("uimapinfo", "button_mapinfo"));

  for (const char* line : {"drop", "playcs harvest", "playcam"}) EXPECT_TRUE(client->run(line));
  EXPECT_FALSE(HeadlessDrops::Instance().lying.empty());
  EXPECT_FALSE(HeadlessCamera::Instance().animation.empty());
  // Drops and camera show at once, but the cutscene is looked for only after a second of client
  // time.
  client->wait(1);
  EXPECT_FALSE(HeadlessCutScenes::Instance().playing.empty());
  EXPECT_TRUE(client->run("changemap 1"));
  client->wait(15);
  EXPECT_TRUE(HeadlessDrops::Instance().lying.empty());
  EXPECT_TRUE(HeadlessCamera::Instance().animation.empty());
  EXPECT_TRUE(HeadlessCutScenes::Instance().playing.empty());
  EXPECT_EQ(HeadlessEffects::Instance().count(), effects);
  EXPECT_EQ(scene.getMapID(), 1);
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
  // A tap that still lands shows that no loading screen or cutscene has left the interface
  // blocked.
  EXPECT_TRUE(tap("uimapinfo", "button_mapinfo"));
}

}  // namespace
}  // namespace zq

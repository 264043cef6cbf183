/*
 * Drives the scene manager directly through map changes and checks what each leaves in the
 * headless scene, camera and effects. A change clears bLoadFinished, loads scene and floor over
 * client time, then sets the flag and announces MapChangeFinish, which the fixture counts. Most
 * cases start a further change, or alter settings, before the first is over, because the last
 * request must win and newer settings must outlast the load. The last case reads camera settings
 * from text without any client.
 */
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessScene.h"
#include "support/ClientTest.h"
#include "world/CameraSettings.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

class SceneManagerTest : public ClientTest {
 protected:
  SceneManagerTest() {
    // Map changes are tried only once the client has reached the login scene, so its own start
    // can't mix with them.
    client->waitUntil(10, [this] { return scene.getSceneState() == ZQSceneManager::ESceneState::Login; });
    ZQEventManager::Instance().addEventListener(ZQEventConstants::MapChangeFinish, listener);
  }
  // Works right after changeMap(), because that call has already cleared the flag; a leftover true
  // from the map before would end the wait at once.
  bool arrive(double seconds = 5) {
    return client->waitUntil(seconds, [this] { return scene.bLoadFinished; });
  }
  ZQSceneManager& scene = ZQSceneManager::Instance();
  int finished = 0;
  EventListener listener{[this](const ZQEvent&) { ++finished; }};
};

TEST_F(SceneManagerTest, AChangeLoadsTheSceneItsFloorAndItsSettings) {
  int called = 0;
  EXPECT_EQ(scene.changeMap(1, "", [&] { ++called; }), true);
  EXPECT_FALSE(scene.bLoadFinished);
  ASSERT_TRUE(arrive());
  // One more frame, so that the finish event and the callback have run before they are counted.
  client->frame();
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(called, 1);
  EXPECT_EQ(scene.getWorldMap()->strMapName, "Willowbrook");
  EXPECT_EQ(HeadlessScene::Instance().floorName(), "floor_1");
  EXPECT_EQ(HeadlessCamera::Instance().values["pitch"], 35);
  EXPECT_EQ(HeadlessEffects::Instance().count("town_day"), 1);
  EXPECT_EQ(scene.getMapChangeList().size(), 1);
}

TEST_F(SceneManagerTest, AnUnknownMapChangesNothing) {
  scene.changeMap(1);
  ASSERT_TRUE(arrive());
  // The refusal comes at once and before anything is cleared: the flag stays true and the old map
  // remains current.
  EXPECT_EQ(scene.changeMap(4711), false);
  EXPECT_TRUE(scene.bLoadFinished);
  EXPECT_EQ(scene.getMapID(), 1);
}

TEST_F(SceneManagerTest, AChangeDuringAnotherEndsOnTheLast) {
  // At each moment of the first change: while the scene loads, the floor, and in the wait at the end.
  for (const double moment : {0.1, 1.1, 1.4}) {
    // Every round starts from the same cleared state, so the three moments meet the same stages of
    // loading. The counter is zeroed after the reset, to count only what this round causes.
    scene.reset();
    HeadlessScene::Instance().changeScene("");
    finished = 0;
    int first = 0;
    scene.changeMap(1, "", [&] { ++first; });
    client->wait(moment);
    ASSERT_FALSE(scene.bLoadFinished) << moment;
    scene.changeMap(2);
    ASSERT_TRUE(arrive());
    // Looks for a late end of the first change. One finish event in all, and no call of the first
    // callback, mean that the replaced change was dropped, not just overtaken.
    client->wait(3);
    EXPECT_EQ(finished, 1) << moment;
    EXPECT_EQ(first, 0) << moment;
    EXPECT_EQ(scene.getMapID(), 2);
    EXPECT_EQ(HeadlessScene::Instance().sceneName(), "field");
    EXPECT_TRUE(HeadlessScene::Instance().isFloorLoaded());
  }
}

TEST_F(SceneManagerTest, AMapWantedOnceMoreWhileOthersLoadHasItsFloor) {
  // The requests come at 0, 0.3 and 0.6 s, each before the last load is done. The third wants the
  // scene of the first again, so a leftover of that first load must not be mistaken for a finished
  // one that lacks its floor.
  for (const int map : {2, 1, 2}) {
    scene.changeMap(map);
    client->wait(0.3);
  }
  client->wait(5);
  EXPECT_TRUE(scene.bLoadFinished);
  EXPECT_EQ(HeadlessScene::Instance().sceneName(), "field");
  EXPECT_TRUE(HeadlessScene::Instance().isFloorLoaded());
}

TEST_F(SceneManagerTest, AChangeEndsWhatWasThereAndKeepsWhatHasComeSince) {
  scene.changeMap(1);
  ASSERT_TRUE(arrive());
  scene.changeMap(2);
  EXPECT_TRUE(scene.getMapChangeList().empty()) << "the old map's ways out lead nowhere now";
  // These three calls come while map 2 loads. Its own settings arrive later and must fill in only
  // what is still unset: pitch stays 50, distance becomes the map's 11, and "feast" keeps playing.
  // The closed transfer stays out of the list.
  scene.setTransferOpen(2, false);
  scene.setupCamera("pitch=50", true);
  scene.playMusic("feast");
  ASSERT_TRUE(arrive());
  EXPECT_TRUE(scene.getMapChangeList().empty());
  EXPECT_EQ(HeadlessCamera::Instance().values["pitch"], 50);
  EXPECT_EQ(HeadlessCamera::Instance().values["distance"], 11) << "the rest is the map's own";
  EXPECT_EQ(HeadlessEffects::Instance().count("feast"), 1);

  // The overrides lasted for one map: back on map 1, pitch is 35 again and its own music plays.
  scene.changeMap(1);
  ASSERT_TRUE(arrive());
  EXPECT_EQ(scene.getMapChangeList().size(), 1);
  EXPECT_EQ(HeadlessCamera::Instance().values["pitch"], 35);
  EXPECT_EQ(HeadlessEffects::Instance().count("town_day"), 1);
}

TEST_F(SceneManagerTest, EffectsEndWithTheMapAndMusicGoesOnWhileItIsTheSame) {
  scene.changeMap(1);
  ASSERT_TRUE(arrive());
  const int before = HeadlessEffects::Instance().count();
  scene.playEffectGround(5, 1, 1);
  scene.playEffectGround(5, 2, 2);
  EXPECT_EQ(HeadlessEffects::Instance().count("5"), 2);
  scene.changeMap(2);
  // Checked before arrival, since ground effects must end when the change begins, not when the new
  // map is ready.
  EXPECT_EQ(HeadlessEffects::Instance().count("5"), 0);
  ASSERT_TRUE(arrive());
  EXPECT_EQ(HeadlessEffects::Instance().count(), before);
  // The count of 1 shows that asking for this music doesn't add a second copy.
  scene.playMusic("marsh");
  EXPECT_EQ(HeadlessEffects::Instance().count("marsh"), 1);
}

TEST(CameraSettingsTest, ReadsWhatHasANumber) {
  // A number ends where it stops being one, so "far=50height=2" gives 50 and starts a new name
  // without a separator. "1|2" is no number at all, not 1, and "fov=" has none. The size of 7
  // equals the number of names in the text, zoom and fov among them; "=4" has no name.
  const CameraSettings settings("distance=8.5;pitch=30, yaw=-90 zoom=1|2;fov=;=4 far=50height=2");
  EXPECT_EQ(settings["distance"], 8.5);
  EXPECT_EQ(settings["pitch"], 30);
  EXPECT_EQ(settings["yaw"], -90);
  EXPECT_EQ(settings["zoom"], std::nullopt);
  EXPECT_EQ(settings["fov"], std::nullopt);
  EXPECT_EQ(settings["far"], 50);
  EXPECT_EQ(settings["height"], 2);
  EXPECT_EQ(settings.all().size(), 7);
}

}  // namespace
}  // namespace zq

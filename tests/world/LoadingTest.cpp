/*
 * Checks how long the loading screen stays, what it shows and what it waits for. The fixture lets
 * the start's own loading screen pass before it begins to count finish events. From then on each
 * test calls show() and moves client time, with the scene's bLoadFinished saying whether the map
 * is ready.
 */
#include "actor/ZQActorMain.h"
#include "core/ZQEventManager.h"
#include "support/ClientTest.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"
#include "world/uiloading.h"

namespace zq {

class LoadingTest : public ClientTest {
 protected:
  uiloading& loading = uiloading::Instance();

  LoadingTest() {
    startUp();
    client->waitUntil(10, [this] { return !loading.IsShow(); });
    ZQEventManager::Instance().addEventListener(ZQEventConstants::UILoadingFinish, finish);
    // With the map marked as ready, the minimum time alone keeps the screen up, unless a test
    // takes the mark back.
    ZQSceneManager::Instance().bLoadFinished = true;
  }
  static HeadlessControl& control(const std::string& name) {
    return *HeadlessUI::Instance().dialog("uiloading")->child(name);
  }
  int finished = 0;
  // Registered only after the first screen has gone, so its finish is not counted.
  EventListener finish{[this](const ZQEvent&) { ++finished; }};
};

TEST_F(LoadingTest, StaysTwoSecondsFromTheLastShowAndFinishesOnce) {
  loading.show();
  EXPECT_EQ(control("text_percent").GetText(), "9%");
  EXPECT_EQ(control("image_bg").image(), "bg_loading_01");
  client->wait(0.6);
  EXPECT_GE(control("slider_progress").slider(), 0.9);
  client->wait(1);
  // Showing again restarts the two seconds. After 1.8 more the first show is 3.4 seconds old and
  // the screen still stands; at 2.3 it is gone, with a single finish event for both shows.
  loading.show();
  client->wait(1.8);
  EXPECT_TRUE(loading.IsShow());
  EXPECT_EQ(finished, 0);
  client->wait(0.5);
  EXPECT_FALSE(loading.IsShow());
  EXPECT_EQ(control("image_bg").image(), "bg_black1");
  EXPECT_EQ(finished, 1);
}

TEST_F(LoadingTest, ShowsTheMapsPictureAndATipThatSuitsThePlayer) {
  ZQCsvWorldMap map;
  map.strLoadingBG = "bg_city";
  // The scene holds a pointer to this local map, so it is cleared at the end of the test.
  ZQSceneManager::Instance().csvWorldMap = &map;
  // No tip suits level 0, and the text is then blank.
  ZQActorMain::Instance().setLevel(0);
  loading.show();
  EXPECT_EQ(control("image_bg").image(), "bg_city");
  EXPECT_EQ(control("text_tips").GetText(), "");
  ZQActorMain::Instance().setLevel(1);
  std::set<std::string> tips;
  // The tip is picked anew on each show, so many shows are needed to see both that suit level 1.
  for (int time = 0; time < 100; ++time) {
    loading.show();
    tips.insert(control("text_tips").GetText());
  }
  EXPECT_EQ(tips.size(), 2u);
  ZQSceneManager::Instance().csvWorldMap = nullptr;
}

TEST_F(LoadingTest, WaitsForTheMapAndANewCharactersFirstCutScene) {
  auto& scene = ZQSceneManager::Instance();
  scene.bLoadFinished = false;
  scene.iCurMapID = 271;
  ZQActorMain::Instance().setNewCharFlag(true);
  loading.show();
  // Five seconds are well over the minimum time, so what holds the screen is the map, and after
  // that the cut scene that hasn't started.
  client->wait(5);
  EXPECT_TRUE(loading.IsShow());
  scene.bLoadFinished = true;
  client->wait(5);
  EXPECT_TRUE(loading.IsShow());
  ZQCutSceneManager::Instance().bFirstCutSceneStarted = true;
  client->wait(0.1);
  EXPECT_FALSE(loading.IsShow());
}

}  // namespace zq

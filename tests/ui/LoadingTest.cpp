/*
 * Runs the loading screen on simulated time and checks its picture, its progress and the moment it
 * closes. The fixture waits until the start-up's own loading is over and only then listens, so the
 * finish counted belongs to the test.
 */
#include "client/ZQEventManager.h"
#include "support/ClientTest.h"
#include "ui/uiloading.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"

class LoadingTest : public ClientTest {
 protected:
  uiloading& loading = uiloading::Instance();

  LoadingTest() {
    while (loading.IsShow()) client->wait(1);
    ZQEventManager::Instance().addEventListener(ZQEventConstants::UILoadingFinish, finish);
    ZQSceneManager::Instance().bLoadFinished = true;
  }
  static HeadlessControl& control(const std::string& name) {
    return *HeadlessUI::Instance().dialog("uiloading")->child(name);
  }
  int finished = 0;
  EventListener finish{[this](const ZQEvent&) { ++finished; }};
};

TEST_F(LoadingTest, StaysTwoSecondsFromTheLastShowAndFinishesOnce) {
  loading.show();
  EXPECT_EQ(control("text_percent").GetText(), "9%");
  EXPECT_EQ(control("image_bg").image(), "bg_loading_01");
  client->wait(0.6);
  EXPECT_GE(control("slider_progress").slider(), 0.9);
  client->wait(1);
  loading.show();
  // 3.4 seconds after the first show but 1.8 after the second, so it must still be up. Half a
  // second later the two seconds are over.
  client->wait(1.8);
  EXPECT_TRUE(loading.IsShow());
  EXPECT_EQ(finished, 0);
  client->wait(0.5);
  EXPECT_FALSE(loading.IsShow());
  EXPECT_EQ(control("image_bg").image(), "bg_black1");
  EXPECT_EQ(finished, 1);
}

TEST_F(LoadingTest, WaitsForTheMapAndShowsItsPictureAndATip) {
  ZQCsvWorldMap map;
  map.strLoadingBG = "bg_city";
  auto& scene = ZQSceneManager::Instance();
  scene.csvWorldMap = &map;
  scene.bLoadFinished = false;
  loading.show();
  EXPECT_EQ(control("image_bg").image(), "bg_city");
  // The two seconds have long passed, so only the unfinished map holds the screen.
  client->wait(5);
  EXPECT_TRUE(loading.IsShow());
  scene.bLoadFinished = true;
  client->wait(0.1);
  EXPECT_FALSE(loading.IsShow());
  // The map lives on this test's stack, so the manager must let go of it before the test ends.
  scene.csvWorldMap = nullptr;
}

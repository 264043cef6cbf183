/*
 * Checks photo mode: zoom slider, frames, taking a picture and giving everything back on leaving.
 * The fixture prepares the camera and a second player and then enters photo mode, so each test of
 * it starts inside. What the mode changes, such as zoom, canvases, target and hidden players, is
 * compared with the state before. The last test plays on the sample game with a login instead.
 */
#include "actor/ZQActorManager.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessPhone.h"
#include "skill/ZQCsvSkill.h"
#include "support/SampleGameTest.h"
#include "world/WorldTest.h"
#include "world/ZQCameraManager.h"
#include "world/uiphoto.h"

namespace zq {
namespace {

class PhotoTest : public WorldTest {
 protected:
  PhotoTest() {
    // The camera values have to be set before photo mode is entered, as the slider's first
    // position and the zoom given back later come from them.
    camera["zoommin"] = 2;
    camera["zoommax"] = 10;
    camera["zoom"] = 4;
    ZQActorManager::Instance().addActor(77, EActorType::Player);
    photo.enterPhotoMode();
  }
  static HeadlessControl& control(const std::string& name) { return WorldTest::control("uiphoto", name); }
  // The value is set before the event is raised, so that the handler finds the new one.
  void slide(double value) {
    control("slider_zoom").SetSliderValue(value);
    control("slider_zoom").raise(UIConstants::EVENT_SliderValueChanged);
  }
  std::map<std::string, double>& camera = HeadlessCamera::Instance().values;
  uiphoto& photo = uiphoto::Instance();
};

TEST_F(PhotoTest, TheSliderZoomsTowardsTheNear) {
  // The slider runs against the zoom: (10 - 4) / (10 - 2) = 0.75. Back again, 0.5 gives 10 - 0.5 *
  // 8 = 6, and 0 gives the far end, 10.
  EXPECT_EQ(control("slider_zoom").GetSliderValue(), 0.75);
  EXPECT_EQ(camera["zoom"], 4);
  slide(0.5);
  EXPECT_EQ(camera["zoom"], 6);
  slide(0);
  EXPECT_EQ(camera["zoom"], 10);
}

TEST_F(PhotoTest, FramesLieOverThePicture) {
  EXPECT_FALSE(tap("uimapinfo", "button_mapinfo"));  // the HUD has gone
  EXPECT_FALSE(control("image_frame").IsActive());
  const auto frames = control("uilist_frame").items();
  ASSERT_EQ(frames.size(), 2);
  // A frame's picture appears over the view only once its toggle is on.
  frames[1]->child("toggle_chosen")->SetToggleOn(true);
  EXPECT_TRUE(control("image_frame").IsActive());
  EXPECT_EQ(control("image_frame").image(), "frame_reeds");
}

TEST_F(PhotoTest, APictureShowsNoHudAndNoTarget) {
  const std::set<int> before = disabledCanvases;
  // Selects a target to see that it is dropped for the picture and selected again afterwards.
  main.setSelectActorID(77);
  ASSERT_TRUE(tap("uiphoto", "button_takephoto"));
  EXPECT_TRUE(disabledCanvases.contains(UIConstants::CANVAS_HUD));
  EXPECT_TRUE(disabledCanvases.contains(UIConstants::CANVAS_Topend));
  EXPECT_EQ(main.getSelectActorID(), 0);
  EXPECT_TRUE(control("group_logo").IsActive());
  // The picture is taken over the next frames. HUD and target must be away until then, and the
  // share group follows when it is done.
  client->wait(0.1);
  EXPECT_EQ(disabledCanvases, before);
  EXPECT_EQ(main.getSelectActorID(), 77);
  EXPECT_FALSE(control("group_logo").IsActive());
  EXPECT_TRUE(control("group_share").IsActive());
  EXPECT_FALSE(control("group_share_android").IsActive());

  ASSERT_TRUE(tap("uiphoto", "button_save"));
  EXPECT_EQ(WorldTest::control("uimessagebox", "text_message").GetText(),
            "The picture is saved: album/1.png");
  ASSERT_TRUE(tap("uiphoto", "button_giveup"));
  EXPECT_TRUE(control("group_takephoto").IsActive());
}

TEST_F(PhotoTest, LeavingGivesEverythingBackEvenInTheMiddleOfAPicture) {
  main.setSelectActorID(77);
  HeadlessUI::Instance().toggle("uiphoto", "toggle_mode", true);
  EXPECT_TRUE(ZQActorManager::Instance().getHiddenPlayer());
  slide(0);
  tap("uiphoto", "button_takephoto");
  // Leaves while the picture is still pending, so its end has not yet given back canvases and
  // target; leaving must do that itself.
  photo.leavePhotoMode();
  EXPECT_EQ(camera["zoom"], 4);
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
  EXPECT_EQ(disabledCanvases, std::set<int>{UIConstants::CANVAS_CutScene});
  EXPECT_EQ(main.getSelectActorID(), 77);
  EXPECT_FALSE(ZQActorManager::Instance().getHiddenPlayer());
  // Leaves time for the pending picture to finish, which must not open the share group after the
  // mode has ended.
  client->wait(0.5);
  EXPECT_FALSE(control("group_share").IsActive());
  EXPECT_TRUE(tap("uimapinfo", "button_mapinfo"));
}

// Leaving normally gives back the zoom from before, but not over a newer one. In the first pass
// the zoom is 4, the slider makes it 10, the dungeon sets 7, and 7 stays.
TEST_F(PhotoTest, AZoomThatTheDungeonSetsMeanwhileStays) {
  for (const bool underFlight : {false, true}) {
    photo.enterPhotoMode();
    slide(0);
    if (underFlight) ZQCameraManager::Instance().playAnimation("flight");
    ZQSceneManager::Instance().setupCamera("zoom=7", false);
    ZQCameraManager::Instance().stopAnimation();
    photo.leavePhotoMode();
    EXPECT_EQ(camera["zoom"], 7) << underFlight;
  }
}

// As a lost connection does.
TEST_F(PhotoTest, ItsZoomEndsWithItHoweverItEnds) {
  slide(0);
  // The state changes without leavePhotoMode, and the zoom of 4 must still come back.
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  EXPECT_EQ(camera["zoom"], 4);
}

using PhotoOnlineTest = SampleGameTest;

TEST_F(PhotoOnlineTest, ThePlayerWaves) {
  logIn();
  uiphoto::Instance().enterPhotoMode();
  play("toggle uiphoto uilist_posture/[posture_wave]/toggle_chosen on");
  settle();
  // The last skill of the headless actor is looked up by its id and compared by name, so the test
  // does not depend on the number in the table.
  const int skill = HeadlessActors::Instance().main()->lastSkill.skill;
  const auto* row = ZQCsvSkillManager::Instance().getDataBySkillID(skill);
  ASSERT_TRUE(row) << skill;
  EXPECT_EQ(row->strName, "Wave");
}

}  // namespace
}  // namespace zq

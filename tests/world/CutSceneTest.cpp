/*
 * Drives cut scenes, camera animations and transitions through the headless client and checks that
 * the screen below them comes back. Most tests start something through a manager, let client time
 * pass, and then compare the UI state, the overlays and what the headless host was told. Starting
 * takes time because the overlays load first, so a test has to wait before it may expect
 * isPlaying(). The managers are singletons, and several tests therefore end or reset what they
 * began.
 */
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "core/core.enums.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessCutScenes.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "world/WorldTest.h"
#include "world/ZQCameraManager.h"
#include "world/ZQCutSceneManager.h"
#include "world/uicutscene.h"
#include "world/uicutscene2.h"
#include "world/uicutsceneblack.h"
#include "world/uiphoto.h"
#include "world/uitrans.h"

namespace zq {
namespace {

class CutSceneTest : public WorldTest {
 protected:
  // Gives false when the cut scene still runs after 10 seconds, so callers assert on it and don't
  // go on with a busy manager.
  bool ends() {
    return client->waitUntil(10, [this] { return cutScenes.isIdle(); });
  }
  ZQCutSceneManager& cutScenes = ZQCutSceneManager::Instance();
  HeadlessCutScenes& host = HeadlessCutScenes::Instance();
};

TEST_F(CutSceneTest, TheLastOneAskedForPlaysAndGivesTheScreenBack) {
  cutScenes.playCS("first");
  EXPECT_TRUE(cutScenes.isIdle());  // its overlays load first
  // The second request arrives while the first still loads and replaces it: the host gets rz_start
  // alone. The UI state stays MAIN until playing really begins.
  cutScenes.playCS("rz_start");
  EXPECT_TRUE(cutScenes.isPreparing());
  EXPECT_EQ(host.playing, "rz_start");
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);

  ASSERT_TRUE(client->waitUntil(2, [this] { return cutScenes.isPlaying(); }));
  EXPECT_TRUE(cutScenes.bFirstCutSceneStarted);
  EXPECT_EQ(state(), UIConstants::UISTATE_WATCH);
  EXPECT_TRUE(uicutscene2::Instance().IsShow());
  // While a cut scene is watched the HUD can't be tapped; the same tap succeeds again at the end.
  EXPECT_FALSE(tap("uimapinfo", "button_mapinfo"));

  // The black overlay shows before the manager turns idle, so it has to be caught before waiting
  // for the end.
  ASSERT_TRUE(client->waitUntil(10, [] { return uicutsceneblack::Instance().IsShow(); }));
  ASSERT_TRUE(ends());
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
  EXPECT_FALSE(uicutscene2::Instance().IsShow());
  EXPECT_FALSE(uicutsceneblack::Instance().IsShow());
  EXPECT_TRUE(tap("uimapinfo", "button_mapinfo"));
}

// Covers three orders of request and map change: playing before the change, requested during the
// load, and requested just before the change.
TEST_F(CutSceneTest, ItEndsWithItsMap) {
  cutScenes.playCS("a");
  client->wait(1);
  ASSERT_TRUE(cutScenes.isPlaying());
  scene.changeMap(2);
  client->wait(0.5);
  EXPECT_TRUE(cutScenes.isIdle());
  // One that the new map plays before the player is there goes on.
  cutScenes.playCS("b");
  ASSERT_TRUE(client->waitUntil(5, [this] { return scene.bLoadFinished; }));
  // One more frame lets the work that follows a finished load run, as that could still end the
  // scene.
  client->frame();
  EXPECT_TRUE(cutScenes.isPlaying() && uicutscene2::Instance().IsShow());
  EXPECT_EQ(state(), UIConstants::UISTATE_WATCH);
  ASSERT_TRUE(ends());
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
  // So does one that is asked for together with the change.
  cutScenes.playCS("c");
  scene.changeMap(1);
  EXPECT_TRUE(client->waitUntil(1, [this] { return cutScenes.isPlaying(); }));
  ASSERT_TRUE(ends());
}

// A skip must work in both phases, before the overlays have loaded and while the scene plays.
TEST_F(CutSceneTest, SkippingTakesBackWhatWaitsAndEndsWhatPlays) {
  cutScenes.playCS("waits");
  cutScenes.skipCS();
  // The pause is long enough for a scene to start, as the second half shows, so idle here means
  // that the request was really dropped.
  client->wait(1);
  EXPECT_TRUE(cutScenes.isIdle());
  EXPECT_EQ(host.playing, "");
  cutScenes.playCS("plays");
  client->wait(1);
  ASSERT_TRUE(cutScenes.isPlaying());
  cutScenes.skipCS();
  client->wait(0.1);
  EXPECT_TRUE(cutScenes.isIdle());
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
}

// Photo mode, a cut scene and a camera animation are stacked. Ending one of the upper two must not
// uncover photo mode while the other still runs; only the second end does, whichever it is.
TEST_F(CutSceneTest, WhatLiesUnderAScreenComesBackInWhicheverOrderTheyEnd) {
  ZQCameraManager& camera = ZQCameraManager::Instance();
  for (const bool cutSceneFirst : {true, false}) {
    uiphoto::Instance().enterPhotoMode();
    cutScenes.onCSStarted("a");
    camera.playAnimation("b");
    EXPECT_EQ(state(), UIConstants::UISTATE_VIDEO);
    cutSceneFirst ? cutScenes.onCSFinished() : camera.stopAnimation();
    EXPECT_NE(state(), UIConstants::UISTATE_PHOTO);
    cutSceneFirst ? camera.stopAnimation() : cutScenes.onCSFinished();
    EXPECT_EQ(state(), UIConstants::UISTATE_PHOTO);
    uiphoto::Instance().leavePhotoMode();
    EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
    // In the plain main state just the cut scene canvas is disabled, so a canvas left over from
    // either order would show up here.
    EXPECT_EQ(disabledCanvases, std::set<int>{UIConstants::CANVAS_CutScene});
  }
  // A change of map while one plays: its end changes nothing more.
  cutScenes.onCSStarted("a");
  // The new state replaces the one the cut scene had set. Its late end must close the overlay but
  // not put the earlier state over LOADING.
  UIManager::Instance().setUIState(UIConstants::UISTATE_LOADING);
  cutScenes.onCSFinished();
  EXPECT_EQ(state(), UIConstants::UISTATE_LOADING);
  EXPECT_FALSE(uicutscene2::Instance().IsShow());
}

// A cut scene keeps its own actors, which may carry the id of an actor in the world without
// touching that one.
TEST_F(CutSceneTest, ItsActorsAreItsOwn) {
  const std::int64_t player = main.getID();
  main.setName("Heron");
  ZQActor* actor = cutScenes.addActor(player, EActorType::Player);
  ASSERT_TRUE(actor);
  // Adding the same id and type again returns the existing actor.
  EXPECT_EQ(cutScenes.addActor(player, EActorType::Player), actor);
  // Another type under a used id takes its place: the player's double becomes a monster and stands
  // where the main player stands.
  ASSERT_TRUE(cutScenes.addMonster(7, player));
  EXPECT_TRUE(cutScenes.getActors().at(player)->isMonster());
  EXPECT_EQ(host.actors.at(player)->type, EActorType::Monster);
  EXPECT_EQ(host.actors.at(player)->pos, main.getPos());
  // The main player's type is refused, as a cut scene has no main actor of its own.
  EXPECT_EQ(cutScenes.addActor(5, EActorType::Main), nullptr);
  // The first number picks the table row and the second is the id within the cut scene: NPC 102
  // becomes actor 7.
  EXPECT_TRUE(cutScenes.addPartner(103, 6));
  EXPECT_TRUE(cutScenes.addNpc(102, 7));
  EXPECT_EQ(cutScenes.getActors().at(7)->getName(), "Maren");
  EXPECT_EQ(host.actors.at(7)->pos, (ZQVector2{16.5, 6.5}));
  EXPECT_EQ(host.actors.at(7)->model, "elder");
  EXPECT_TRUE(cutScenes.addPet(2, 8));
  EXPECT_EQ(host.actors.at(8)->model, "crane");
  EXPECT_FALSE(cutScenes.addNpc(9999, 9) || cutScenes.addPet(9999, 9));
  // Id 9 was never added because both rows 9999 are unknown, and removing it must do no harm. Of
  // the actors player, 6, 7 and 8, two are left.
  for (const int id : {7, 8, 9}) cutScenes.removeActor(id);
  EXPECT_EQ(cutScenes.getActorCount(), 2);

  cutScenes.removeActor(player);
  EXPECT_EQ(host.actors.size(), 1);
  cutScenes.reset();
  EXPECT_EQ(cutScenes.getActorCount(), 0);
  EXPECT_TRUE(host.actors.empty());
  // The double had the main player's id, so name, manager entry and headless actor show that
  // clearing the scene spared the real one.
  EXPECT_EQ(main.getName(), "Heron");
  EXPECT_EQ(ZQActorManager::Instance().findActorByID(player), &main);
  EXPECT_TRUE(HeadlessActors::Instance().find(player));
}

TEST_F(CutSceneTest, ASceneForTwoNeedsTheOtherPlayerInSight) {
  MultiPlayerCSNtfG2C notice;
  notice.set_cstype(EMultiPlayerCSType::EMultiPlayerCSType_BlindDate);
  notice.set_playerid1(Int64(77));
  notice.set_playerid2(Int64(main.getID()));
  // Player 77 isn't in the world yet, so the notice must leave neither actors nor sexes behind.
  cutScenes.onMultiPlayerCSNtfG2C(notice);
  EXPECT_EQ(cutScenes.getActorCount(), 0);
  EXPECT_TRUE(host.sexes.empty());
  ZQActor* other = ZQActorManager::Instance().addActor(77, EActorType::Player);
  other->setSex(EActorSex::EActorSex_Male);
  other->setProfession(EProfessionID::EProfessionID_Swordman);
  cutScenes.onMultiPlayerCSNtfG2C(notice);
  EXPECT_EQ(cutScenes.getActorCount(), 1);
  EXPECT_FALSE(host.actors.at(0)->parts.empty());  // dressed as the other
  // The own player is the second in the notice, yet is told by the fixed key 1024; the other one
  // gets key 0, the id of the actor dressed as 77.
  EXPECT_EQ(host.sexes, (std::map<std::int64_t, int>{{1024, main.getSex()}, {0, EActorSex::EActorSex_Male}}));
}

TEST_F(CutSceneTest, ACameraAnimationCanBeLeftAfterAMoment) {
  ZQCameraManager::Instance().easyFlyPos("targetx=10 targetz=5 movetime=5 staytime=5");
  // stopAnimation ends animations, not flights, so the state stays VIDEO.
  ZQCameraManager::Instance().stopAnimation();
  EXPECT_EQ(state(), UIConstants::UISTATE_VIDEO) << "a flight is none";
  // The button starts to work after three seconds: at 2.9 the tap fails, at 3.1 it succeeds.
  client->wait(2.9);
  EXPECT_FALSE(tap("uicutscene", "button_white"));
  client->wait(0.2);
  // A mode other than Follow is set first, so that the last check proves that leaving switches it
  // back.
  HeadlessCamera::Instance().values["mode"] = ECameraMode::Fixed;
  EXPECT_TRUE(tap("uicutscene", "button_white"));
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
  EXPECT_EQ(HeadlessCamera::Instance().values["mode"], ECameraMode::Follow);
}

TEST_F(CutSceneTest, TheDungeonSaysWhoMaySkip) {
  ZQCsvEctypeBaseInfo dungeon;
  // The scene keeps a pointer to this local object, so it has to be cleared before the test
  // returns.
  scene.csvEctypeBaseInfo = &dungeon;
  for (const bool canSkip : {false, true}) {
    dungeon.bCutscene2skipbutton = canSkip;
    cutScenes.playCS("a");
    client->wait(1);
    ASSERT_TRUE(cutScenes.isPlaying());
    EXPECT_EQ(tap("uicutscene2", "button_white"), canSkip);
    client->wait(0.1);
    EXPECT_EQ(cutScenes.isIdle(), canSkip);
    // Where skipping is not allowed the scene still runs; it must end before the next pass plays
    // its own.
    ASSERT_TRUE(ends());
  }
  for (const int people : {EEnterPeopleType::eSingle, EEnterPeopleType::eMulti}) {
    dungeon.iEnterPeopleType = people;
    ZQCameraManager::Instance().easyFlyPos("movetime=5 staytime=5");
    // Four seconds are past the moment from which a flight may be left, so the number of people
    // alone decides: single may not, multi may.
    client->wait(4);
    EXPECT_EQ(tap("uicutscene", "button_white"), people != EEnterPeopleType::eSingle);
    ZQCameraManager::Instance().skip();
  }
  scene.csvEctypeBaseInfo = nullptr;
}

TEST_F(CutSceneTest, ATransitionPlaysOnAcrossStatesAndGoesByItself) {
  uitrans& cover = uitrans::Instance();
  cover.SetShow(true);
  client->wait(1);
  // Hiding and showing again starts the transition afresh. It is gone 1.6 seconds after the second
  // show but still there after 1, although 2 seconds have passed since the first.
  cover.SetShow(false);
  cover.SetShow(true);
  client->wait(1);
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  EXPECT_TRUE(cover.IsShow());
  client->wait(0.6);
  EXPECT_FALSE(cover.IsShow());
}

}  // namespace
}  // namespace zq

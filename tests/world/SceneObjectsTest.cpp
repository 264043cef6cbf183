// Channels, ladders, carriers and lines of effects, and maps that share a scene: stories among them.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessScene.h"
#include "headless/HeadlessVoxel.h"
#include "protocol/gameworld_protocol.h"
#include "support/ClientTest.h"
#include "support/GameTables.h"
#include "world/ZQSceneManager.h"
#include "world/ZQVoxelManager.h"
#include "world/uiloading.h"
#include "world/uitrans.h"

namespace zq {
namespace {

// These tests run on small tables of their own and call the scene manager's message handlers
// directly, without a server. What the handlers did is read from the headless host's maps of
// channels, ladders and carriers, and from the effects it counts.
class SceneObjectsTest : public ClientTest {
 protected:
  SceneObjectsTest() {
    // Static, so the tables are packed once for all tests here. Maps 1, 3, 4 and 5 share the scene
    // "town", and 6 and 7 share "house" with different floors. The floor of map 4 can't be loaded,
    // and maps 3 and 5 are stories. Changing a row shifts the numbers that the tests expect.
    static const std::string game =
        packTables("scene-tables",
                   {{"worldmap",
                     "iMapID,strModelPath,strFloorInfo\n"
                     "1,town,floor_1\n"
                     "2,field,floor_1\n"
                     "3,town,floor_1\n"
                     "4,town,no_such_floor\n"
                     "5,town,floor_1\n"
                     "6,house,floor_bare\n"
                     "7,house,floor_21101_1\n"},
                    {"ectype/ectypebaseinfo",
                     "iUniqueID,iMapID,iPlayGameMode,iStoryEnterMode,bIsStoryLeavePos,fStoryLeavePosX,"
                     "fStoryLeavePosY,bStoryEnterKeepPos,bEnterFightUIIsOpen\n"
                     "1,3,1,0,1,20.5,2.5,1,1\n"
                     "2,5,1,1,0,0,0,1,1\n"},
                    {"ectype/ectypepath",
                     "iPathID,fStartPosX,fStartPosY,fEndPosX,fEndPosY,iEffectID,iEffectInterval,fDelayTime\n"
                     "1,0.2,0.7,10.2,0.7,71,1,0.5\n"
                     "2,0,0,6,10,72,2,0.1\n"
                     "3,5,5,5,5,73,1,0.1\n"},
                    {"taskchangeworld",
                     "iID,iMap,listIResult,listStrResultParam\n"
                     "7,1,612;0;612,4;1|5;1|6;1\n"
                     "8,1,612;612,4;0|9;1\n"}});
    start(game);
    client->waitUntil(
        10, [] { return ZQSceneManager::Instance().getSceneState() == ZQSceneManager::ESceneState::Login; });
  }
  static ZQSceneManager& scene() { return ZQSceneManager::Instance(); }
  static HeadlessScene& host() { return HeadlessScene::Instance(); }
  bool arrive() {
    return client->waitUntil(5, [] { return scene().bLoadFinished; });
  }
  // To the moment when the floor is there and the change still isn't over.
  void loadFloor() {
    ASSERT_TRUE(client->waitUntil(5, [] { return host().isFloorLoaded(); }));
    ASSERT_FALSE(scene().bLoadFinished);
  }
  static void channel(int id, bool open) {
    ChannelStatusNtfG2C notice;
    notice.set_channelid(id);
    notice.set_status(open);
    scene().onChannelStatusNtfG2C(notice);
  }
  static void ladder(int id, bool open) {
    LadderStatusNtfG2C notice;
    notice.set_ladderid(id);
    notice.set_status(open);
    scene().onLadderStatusNtfG2C(notice);
  }
  // Stands for the complete state, not an addition: whatever the notice doesn't list counts as
  // closed.
  static void allOpen(const std::vector<int>& channels, int ladder) {
    DynamicMapUnitNtfG2C notice;
    for (const int id : channels) notice.add_opendynamicmask(id);
    notice.add_openladder(ladder);
    scene().onDynamicMapUnitNtfG2C(notice);
  }
  // The host also keeps entries for what was closed again, so only those marked true are gathered.
  static std::set<int> open(const std::map<int, bool>& all) {
    std::set<int> ids;
    for (const auto& [id, isOpen] : all)
      if (isOpen) ids.insert(id);
    return ids;
  }
  using Ids = std::set<int>;
};

TEST_F(SceneObjectsTest, WhatAFloorMissedWhileItLoadedIsMadeUpFor) {
  scene().changeMap(1);
  // What waits for the floor is channels 1, 2, 3 and ladders 7, 6. It isn't applied when the floor
  // appears but at the end of the change, so the closings of channel 1 and ladder 7 in between
  // must be merged in. That leaves channels 2, 3 and ladder 6.
  allOpen({1, 2}, 7);
  channel(3, true);
  ladder(6, true);
  loadFloor();
  EXPECT_EQ(open(host().openChannels), Ids());
  channel(1, false);  // newer than what waits
  ladder(7, false);
  ASSERT_TRUE(arrive());
  EXPECT_EQ(open(host().openChannels), (Ids{2, 3}));
  EXPECT_EQ(open(host().openLadders), Ids{6});
  for (const int id : {0, 5}) ladder(id, true);
  EXPECT_EQ(open(host().openLadders), (Ids{5, 6})) << "there is no ladder 0";
  allOpen({4}, 8);
  EXPECT_EQ(open(host().openChannels), Ids{4});
  EXPECT_EQ(open(host().openLadders), Ids{8});

  scene().changeMap(6);
  ASSERT_TRUE(arrive());
  // Both maps use "house", so the old floor is still loaded when the notice comes. It must wait
  // for the new floor all the same, or it would be lost with the old one.
  scene().changeMap(7);
  channel(2, true);  // while the old map's floor is still there
  ASSERT_TRUE(arrive());
  EXPECT_EQ(open(host().openChannels), Ids{2});

  scene().changeMap(2);
  client->wait(0.1);
  allOpen({1}, 7);
  loadFloor();
  // A full state that comes after the floor but before the end replaces the waiting one: channel 5
  // and ladder 9, with nothing left of 1 and 7.
  allOpen({5}, 9);
  ASSERT_TRUE(arrive());
  EXPECT_EQ(open(host().openChannels), Ids{5});
  EXPECT_EQ(open(host().openLadders), Ids{9});
}

TEST_F(SceneObjectsTest, CarriersKeepTheirTime) {
  EnterStageVehicleInfoG2C notice;
  // The carrier is held by value, so the handle has to write through into the notice for the times
  // below to come out.
  VehicleData carrier = notice.add_vehiclelist();
  carrier.set_vehicleid(6);
  carrier.set_runtime(4000);
  carrier.set_status(1);
  scene().changeMap(1);
  const double start = ZQGameClient::Instance().getTime();
  scene().setCarrierData(notice.vehiclelist(), 0);
  ASSERT_TRUE(arrive());
  EXPECT_GT(host().carrierTimes[6], 5);
  // The runtime of 4000 is in milliseconds, so 4 s plus all the time since the notice. The narrow
  // tolerance holds because the time is handed over in the very frame in which the change ends; a
  // frame's delay would exceed it.
  EXPECT_NEAR(host().carrierTimes[6], 4 + ZQGameClient::Instance().getTime() - start, 1e-6);
  EXPECT_TRUE(host().runningCarriers[6]);
}

TEST_F(SceneObjectsTest, WhatTasksHaveChangedOnAMapIsDoneInOrder) {
  scene().changeMap(1);
  ASSERT_TRUE(arrive());
  TaskChangeWorldAckG2C changes;
  // Id 99 has no row and is passed over. Row 7 starts carrier 4, skips the entry with result 0
  // together with its parameter 5, and starts 6. Row 8 then stops 4 and starts 9, leaving 6 and 9.
  // Were 8 done before 7, carrier 4 would still run.
  for (const int id : {99, 7, 8}) changes.add_id(id);
  scene().onTaskChangeWorldAckG2C(changes);
  EXPECT_EQ(open(host().runningCarriers), (Ids{6, 9}));
}

TEST_F(SceneObjectsTest, AnObjectChangesAsItsKindSays) {
  for (const auto& [kind, value, change] :
       {std::tuple{EChangeVoxelType::Material, "moss", "material door moss 0 1"},
        {EChangeVoxelType::Action, "swing", "action door swing"},
        {EChangeVoxelType::Effect, "620", "effect door 620"},
        {EChangeVoxelType::Model, "gate", "model door gate"},
        {EChangeVoxelType::Break, "", "break door 0"}}) {
    ZQVoxelManager::Instance().changeObject("door", kind, value);
    // This call must not reach the host: lastChange still has to be that of the call before.
    ZQVoxelManager::Instance().changeObject("", kind, "nothing");
    EXPECT_EQ(HeadlessVoxel::Instance().lastChange, change);
  }
}

TEST_F(SceneObjectsTest, ALineOfEffectsGrowsPieceByPiece) {
  scene().changeMap(1);
  ASSERT_TRUE(arrive());
  const HeadlessEffects& effects = HeadlessEffects::Instance();
  scene().playPathEffect(1);
  for (int piece = 0; piece < 5; ++piece) {
    EXPECT_EQ(effects.count("71"), piece + 1);
    // The start at 0.2, 0.7 moves to the middle of its cell, 0.5, 0.5. An interval of 1 leaves one
    // cell free, so pieces stand 2 apart: x 0.5, 2.5, 4.5, 6.5, 8.5. The first comes at once, each
    // further one after the delay of 0.5 s, which the wait just exceeds.
    EXPECT_EQ(effects.lastOnGround, (ZQVector2{0.5 + 2 * piece, 0.5}));
    client->wait(0.52);
  }
  scene().playPathEffect(2);
  scene().playPathEffect(3);
  client->wait(2);
  EXPECT_EQ(effects.count("71"), 5);
  EXPECT_EQ(effects.count("72"), 4);
  // A path whose start is its end still gets one piece.
  EXPECT_EQ(effects.count("73"), 1);
  scene().stopPathEffect(2);
  EXPECT_EQ(effects.count("72"), 0);
  // Pieces of a line end as soon as the change begins, before the new map is there.
  scene().changeMap(3);
  EXPECT_EQ(effects.count("71") + effects.count("73"), 0);
  scene().playPathEffect(3);
  scene().reset();
  EXPECT_EQ(effects.count("73"), 0) << "a logout ends them too";
}

TEST_F(SceneObjectsTest, MapsThatShareASceneNeedNoLoadingScreen) {
  scene().changeMap(1);
  ASSERT_TRUE(arrive());
  // Lets the loading screen of the first change go away, so that IsShow() below can only speak of
  // the second.
  client->wait(3);
  scene().changeMap(3);
  EXPECT_FALSE(uiloading::Instance().IsShow());
  client->wait(0.6);
  EXPECT_TRUE(scene().bLoadFinished);
  // Nor is a scene that is on its way for another map loaded a second time.
  scene().changeMap(2);
  client->wait(0.5);
  scene().changeMap(1);
  client->wait(0.5);
  scene().changeMap(3);
  client->wait(1.2);
  EXPECT_TRUE(scene().bLoadFinished);
  // A floor that can't be loaded doesn't hold the player up.
  scene().changeMap(4);
  client->wait(0.6);
  EXPECT_TRUE(scene().bLoadFinished);
}

TEST_F(SceneObjectsTest, AStoryCoversItsBeginningAndLeavesThePlayerWhereItSays) {
  ZQConfig::Instance().bIsOffline = false;
  ZQActorManager::Instance().createActorMain(9);
  ZQActorMain& player = ZQActorMain::Instance();
  // Whether the transition covered it, and where the player came to stand.
  const auto enter = [&](int map) {
    // Every entry starts from the same place, so a different end position can only come from the
    // change.
    player.syncPos({8.5, 8.5});
    scene().changeMap(map);
    // Read before time passes, because the transition has to cover the player from the start of
    // the change.
    const bool covered = uitrans::Instance().IsShow();
    EXPECT_TRUE(arrive());
    client->wait(2);
    return std::pair(covered, player.getPos());
  };
  const ZQVector2 kept{8.5, 8.5}, left{20.5, 2.5};
  EXPECT_EQ(enter(1), std::pair(false, kept));
  EXPECT_EQ(enter(3), std::pair(true, kept));
  // The place 20.5, 2.5 belongs to the story on map 3, which is being left here, and not to map 5.
  // Map 5 has enter mode 1 and isn't covered, while map 3 with mode 0 was; leaving map 5 then
  // moves nobody, as its row sets no leave position.
  EXPECT_EQ(enter(5), std::pair(false, left));
  EXPECT_EQ(enter(1), std::pair(false, kept));
}

TEST_F(SceneObjectsTest, TheSceneThatIsBeingLeftIsNoSharedOne) {
  scene().changeMap(1);
  ASSERT_TRUE(arrive());
  // Town is still about when map 2 has been loading for half a second, but it is already on its
  // way out. Going back to it, as map 1 or as map 3, must therefore load it properly; treated as
  // shared, it would end without scene or floor.
  for (const auto& [first, then] : {std::pair(2, 1), {2, 3}}) {
    scene().changeMap(first);
    client->wait(0.5);
    scene().changeMap(then);
    ASSERT_TRUE(arrive());
    client->wait(2);
    EXPECT_EQ(host().sceneName(), "town");
    EXPECT_TRUE(host().isFloorLoaded());
  }
}

}  // namespace
}  // namespace zq

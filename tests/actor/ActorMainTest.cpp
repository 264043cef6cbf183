/*
 * Plays the player's own actor in the offline world: the fixture starts the client, taps through
 * the login window and waits for the first map, and each test then works on that world. A walk is
 * only begun by findPathToMap or findPathPos, so the tests let the client run with waitUntil or
 * wait before they look at the outcome. Two tests switch bIsOffline off after this login, to see
 * what the same actors do outside single mode.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "core/ZQConfig.h"
#include "core/core.enums.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessScene.h"
#include "login/uilogin.h"
#include "network/protocol.enums.h"
#include "support/ClientTest.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// The player's own actor in the offline world.
class ActorMainTest : public ClientTest {
 protected:
  ActorMainTest() {
    startUp();
    ZQConfig::Instance().bIsOffline = true;
    uilogin::Instance().SetShow(true);
    HeadlessUI::Instance().tap("uilogin", "button_loginwindows");
    // A map id alone isn't enough, because the map may still be loading while the id is set.
    client->waitUntil(20, [this] { return scene.getMapID() && scene.bLoadFinished; });
    client->wait(1);
  }
  bool arrive(const ZQActor& actor, const ZQVector2& pos) {
    // Being near isn't arriving: an actor that passes within 0.6 of pos but still moves doesn't
    // count. After 60 seconds the result is false.
    return client->waitUntil(60, [&] { return (actor.getPos() - pos).length() < 0.6 && !actor.isMoving(); });
  }
  ZQActorMain& main = ZQActorMain::Instance();
  ZQSceneManager& scene = ZQSceneManager::Instance();
};

TEST_F(ActorMainTest, WalksToAPointAndIntoTheNextMap) {
  const int town = scene.getMapID();
  const ZQVector2 start = main.getPos();
  int arrived = 0;
  ASSERT_TRUE(main.findPathToMap(town, start.fX + 5, start.fY, [&] { ++arrived; }));
  EXPECT_TRUE(main.isPathFinding());
  ASSERT_TRUE(arrive(main, {start.fX + 5, start.fY}));
  // The callback isn't required in the very frame in which the actor stops. The extra half second
  // would also show a second call, which must not come.
  client->wait(0.5);
  EXPECT_FALSE(main.isPathFinding());
  EXPECT_EQ(arrived, 1);

  // A point that can't be reached is refused at once by the return value.
  EXPECT_FALSE(main.findPathPos(-50, -50));

  // Standing in the transfer area is enough.
  const auto* transfer = scene.getMapChangeList().at(0);
  ASSERT_TRUE(main.findPathPos((transfer->fAreaStartPosX + transfer->fAreaEndPosX) / 2,
                               (transfer->fAreaStartPosY + transfer->fAreaEndPosY) / 2));
  ASSERT_TRUE(client->waitUntil(60, [&] { return scene.getMapID() == transfer->iNewMapId; }));
}

TEST_F(ActorMainTest, NobodyArrivesWhileTheMapChanges) {
  const ZQVector2 end = main.getPos() + ZQVector2{3, 0};
  int arrived = 0;
  ASSERT_TRUE(main.findPathToMap(scene.getMapID(), end.fX, end.fY, [&] { ++arrived; }));
  // Acts as if a map were loading. The walk itself still ends, but its callback is held back until
  // the flag is true again, and then runs once.
  scene.bLoadFinished = false;
  ASSERT_TRUE(arrive(main, end));
  client->wait(0.5);
  EXPECT_EQ(arrived, 0);
  scene.bLoadFinished = true;
  client->wait(0.1);
  EXPECT_EQ(arrived, 1);
}

TEST_F(ActorMainTest, EachMapHasItsOwnNpcs) {
  const auto npcs = [] {
    std::set<std::string> names;
    ZQActorManager::Instance().forEach([&](const ZQActor& actor) {
      if (!actor.isNpc()) return;
      names.insert(actor.getName());
      EXPECT_TRUE(HeadlessScene::Instance().cell(actor.getPos()).walkable) << actor.getName();
    });
    return names;
  };
  // The set sorts the names and merges equal ones, so neither the order of the actors nor two of
  // the same name matter here.
  EXPECT_EQ(npcs(), (std::set<std::string>{"Maren", "Odile", "Orrin", "Village Well", "Wenna"}));
  scene.changeMap(2);
  ASSERT_TRUE(client->waitUntil(20, [&] { return scene.getMapID() == 2 && scene.bLoadFinished; }));
  client->wait(1);
  EXPECT_EQ(npcs(), (std::set<std::string>{"Isk", "Tam"}));
}

TEST_F(ActorMainTest, AnotherPlayersPetTrailsItsOwner) {
  ZQConfig::Instance().bIsOffline = false;
  ZQConfig::Instance().fPetFollowR = 2;
  ZQActorManager& actors = ZQActorManager::Instance();
  ZQActor& owner = *actors.addActor(2, EActorType::Player);
  ZQActor& pet = *actors.addActor(8, EActorType::Pet);
  pet.setOwnerID(2);
  pet.setMoveSpeed(300);
  owner.syncPos({10.5, 2.5});
  pet.syncPos({10.5, 4.6});
  // The pet stands 2.1 from its owner, slightly more than fPetFollowR, and still stays where it
  // is.
  client->wait(1.5);
  EXPECT_FALSE(pet.isMoving());
  // Out of reach it comes, to the place behind its owner, after a second at most.
  owner.syncPos({14.5, 2.5});
  ASSERT_TRUE(client->waitUntil(1.2, [&] { return pet.isMoving(); }));
  // The place is 2 short of the owner on the x axis, which is fPetFollowR: 14.5 - 2 = 12.5.
  ASSERT_TRUE(arrive(pet, {12.5, 2.5}));
  // One whose owner left stays.
  owner.syncPos({20.5, 2.5});
  actors.removeActor(2);
  client->wait(1.5);
  EXPECT_FALSE(pet.isMoving());
}

TEST_F(ActorMainTest, TheTablesPeopleTheWorld) {
  const auto* wolf = ZQActorManager::Instance().findMonsterByCsvID(301);
  ASSERT_TRUE(wolf);
  EXPECT_EQ(wolf->getPos(), (ZQVector2{18, 10}));
  EXPECT_GT(wolf->getHP(), 0);
  EXPECT_TRUE(ZQActorManager::Instance().findNpcByCsvID(102));
}

TEST_F(ActorMainTest, AttributesComeFromThreePartsAndTheBuffsInSingleMode) {
  const int attribute = ECharAttr::CharAttr_PhysicalAttack;
  main.setFixedAttr(attribute, 100);
  main.setPercentAttr(attribute, 20);
  main.setExtraAttr(attribute, 5);
  // 100 raised by 20 percent is 120, and the extra part of 5 is added after that.
  EXPECT_EQ(main.getAttr(attribute), 125);
  main.setExtraAttr(attribute, -500);
  // 120 - 500 would be -380, but the sum doesn't go below 0.
  EXPECT_EQ(main.getAttr(attribute), 0);
  ZQConfig::Instance().bIsOffline = false;
  // Outside single mode the value set is the value read, and the three parts from above no longer
  // enter into it.
  main.setAttr(attribute, 7);
  EXPECT_EQ(main.getAttr(attribute), 7);
}

}  // namespace
}  // namespace zq

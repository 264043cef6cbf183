#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "client/ZQConfig.h"
#include "client/client.enums.h"
#include "headless/HeadlessActors.h"
#include "login/uilogin.h"
#include "network/protocol.enums.h"
#include "support/ClientTest.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQSceneManager.h"

namespace {

// The player's own actor in the offline world.
class ActorMainTest : public ClientTest {
 protected:
  ActorMainTest() {
    startUp();
    ZQConfig::Instance().bIsOffline = true;
    uilogin::Instance().SetShow(true);
    HeadlessUI::Instance().tap("uilogin", "button_loginwindows");
    client->waitUntil(20, [this] { return scene.getMapID() && scene.bLoadFinished; });
    client->wait(1);
  }
  bool arrive(const ZQVector2& pos) {
    return client->waitUntil(60, [&] { return (main.getPos() - pos).length() < 0.6 && !main.isMoving(); });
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
  ASSERT_TRUE(arrive({start.fX + 5, start.fY}));
  client->wait(0.5);
  EXPECT_FALSE(main.isPathFinding());
  EXPECT_EQ(arrived, 1);

  // Standing in the transfer area is enough.
  const auto* transfer = scene.getMapChangeList().at(0);
  ASSERT_TRUE(main.findPathPos((transfer->fAreaStartPosX + transfer->fAreaEndPosX) / 2,
                               (transfer->fAreaStartPosY + transfer->fAreaEndPosY) / 2));
  ASSERT_TRUE(client->waitUntil(60, [&] { return scene.getMapID() == transfer->iNewMapId; }));
  EXPECT_FALSE(main.findPathPos(-50, -50));
}

TEST_F(ActorMainTest, AttributesComeFromThreePartsAndTheBuffsInSingleMode) {
  const int attribute = ECharAttr::CharAttr_PhysicalAttack;
  main.setFixedAttr(attribute, 100);
  main.setPercentAttr(attribute, 20);
  main.setExtraAttr(attribute, 5);
  EXPECT_EQ(main.getAttr(attribute), 125);
  main.setExtraAttr(attribute, -500);
  EXPECT_EQ(main.getAttr(attribute), 0);
  ZQConfig::Instance().bIsOffline = false;
  main.setAttr(attribute, 7);
  EXPECT_EQ(main.getAttr(attribute), 7);
}

}  // namespace

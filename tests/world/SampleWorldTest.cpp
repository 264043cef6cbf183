// The player's road through the sample game's world, against its server.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessScene.h"
#include "headless/HeadlessServer.h"
#include "login/ZQLogin.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"
#include "support/ClientTest.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Each test starts as a player who has come all the way through login and role creation, so world,
// server and dialogs are live. Tests act through taps, clicks or messages, let client time pass
// with until() or wait(), and then compare what the client shows with what the server received.
class SampleWorldTest : public ClientTest {
 protected:
  // Both servers serve before the first tap, since that tap begins the login. Each tap waits for
  // the UI state in which the next dialog is usable. It is SetUp() and not a constructor because
  // ASSERT_ needs a function returning void, and a fatal failure here keeps the test body from
  // running.
  void SetUp() override {
    startUp();
    SampleServer::Instance().serve();
    SampleWorld::Instance().serve();
    SampleServer::Instance().addRole("Heron", EProfessionIdx::EProfessionIdx_SwordMan, 0, 12);
    ASSERT_TRUE(HeadlessUI::Instance().tap("uilogin", "button_loginwindows"));
    ASSERT_TRUE(until([] { return UIManager::Instance().getUIState() == UIConstants::UISTATE_SELECT; }));
    ASSERT_TRUE(HeadlessUI::Instance().tap("uichooserole", "button_create"));
    ASSERT_TRUE(until([] { return UIManager::Instance().getUIState() == UIConstants::UISTATE_MAIN; }));
  }
  // Runs the client until the condition holds, for at most 30 seconds of its time; false means the
  // time ran out.
  bool until(const std::function<bool()>& done) { return client->waitUntil(30, done); }
  static ZQActor* find(std::int64_t id) { return ZQActorManager::Instance().findActorByID(id); }

  ZQSceneManager& scene = ZQSceneManager::Instance();
  HeadlessServer& server = HeadlessServer::Instance();
};

TEST_F(SampleWorldTest, OthersFightFallAndLeave) {
  ASSERT_TRUE(find(SampleWorld::kLinnet));
  EXPECT_EQ(HeadlessActors::Instance().find(SampleWorld::kLinnet)->parts[ZQAvatarPart::Armour],
            "fashion_2102");
  EXPECT_TRUE(ZQActorManager::Instance().findNpcByCsvID(102));
  SampleWorld::Instance().playHunt();
  // These conditions use the actor without a null check, so wolf and Linnet must stay findable
  // until each has been seen in the awaited state. Their order is the story's: the wolf falls,
  // Linnet falls, rises with 400 HP, and only then leaves.
  ASSERT_TRUE(until([] { return find(SampleWorld::kWolf)->isDead(); }));
  ASSERT_TRUE(until([] { return find(SampleWorld::kLinnet)->isDead(); }));
  ASSERT_TRUE(until([] { return !find(SampleWorld::kLinnet)->isDead(); }));
  EXPECT_EQ(find(SampleWorld::kLinnet)->getHP(), 400);
  EXPECT_TRUE(until([] { return !find(SampleWorld::kLinnet); }));
}

TEST_F(SampleWorldTest, TheServerHearsOfAWalkAndCarriesThePlayerOver) {
  // Drops what login has already sent, so that the messages counted below belong to this walk
  // alone.
  server.forget();
  // A tap beyond the gate.
  ZQGameManager::Instance().onGameWorldClick(0, 37, 0, 10);
  ASSERT_TRUE(until([this] { return scene.getMapID() == 2; }));
  const auto targets = server.received<CharMoveTargetReqC2G>();
  // More than three targets with a growing x show that the way is reported in pieces as the player
  // walks, not just once at the tap.
  ASSERT_GT(targets.size(), 3);
  EXPECT_LT(targets.front().tarposx(), targets.back().tarposx());
  const auto stops = server.received<CharMoveEndReqC2G>();
  ASSERT_FALSE(stops.empty());
  // The last stop must lie within 1 of x 37, where the tap was, although the map has changed by
  // then.
  EXPECT_NEAR(stops.back().posx(), 37, 1);
  EXPECT_FALSE(find(SampleWorld::kLinnet));
  // Each map has its own people.
  ASSERT_TRUE(until([] { return ZQActorManager::Instance().findNpcByCsvID(201); }));
  EXPECT_FALSE(ZQActorManager::Instance().findNpcByCsvID(102));
}

TEST_F(SampleWorldTest, ATransferIsAskedForEveryFiveSeconds) {
  server.forget();
  // The count runs on from the single forget() above, so an unchanged number means the request was
  // held back. Asked at 0 s, the first goes out (1). The next comes at about 3.1 s, inside the
  // five seconds, and the count stays 1. The third comes at about 5.2 s and makes it 2.
  const auto asked = [this](double seconds) {
    client->wait(seconds);
    scene.reqSceneCarry(4711);
    client->wait(0.1);
    return server.received<SceneCarryReqC2G>().size();
  };
  EXPECT_EQ(asked(0), 1);
  EXPECT_EQ(asked(3), 1);
  EXPECT_EQ(asked(2), 2);
}

TEST_F(SampleWorldTest, AWayThroughTwoMapsGoesOnAfterTheChange) {
  int arrived = 0;
  ASSERT_TRUE(ZQActorMain::Instance().findPathToMap(2, 8, 2, [&] { ++arrived; }));
  ASSERT_TRUE(until([&] { return arrived > 0; }));
  // Time for a second call of the callback to show itself; the way crosses a map change, and
  // arrival must still be told exactly once.
  client->wait(2);
  EXPECT_EQ(arrived, 1);
  EXPECT_EQ(scene.getMapID(), 2);
  EXPECT_LT((ZQActorMain::Instance().getPos() - ZQVector2{8, 2}).length(), 1);
}

TEST_F(SampleWorldTest, ThePlayerChangesTheLine) {
  const auto text = [](const std::string& name) {
    return HeadlessUI::Instance().dialog("uimapinfo")->child(name)->GetText();
  };
  HeadlessUI& ui = HeadlessUI::Instance();
  ASSERT_TRUE(ui.tap("uimapinfo", "button_mapinfo"));
  ASSERT_TRUE(ui.tap("uibigminimap", "button_line"));
  // The line list gets a moment to fill before one of its rows is tapped.
  client->wait(0.2);
  ASSERT_TRUE(ui.tap("uibigminimap", "uilist_line/button_white", 2));
  ASSERT_TRUE(until([this] { return scene.iLineID == 2 && scene.bLoadFinished; }));
  client->wait(0.1);
  EXPECT_EQ(text("text_map"), "Willowbrook, line 3");
  EXPECT_EQ(scene.getMapID(), 1);
}

TEST_F(SampleWorldTest, AMapThatLoadsGivesWayToTheLastOneAskedFor) {
  SampleWorld& world = SampleWorld::Instance();
  world.changeMap(2);
  // The second request must come while the first is still loading, so the test waits for the
  // loading state before it sends more.
  ASSERT_TRUE(until([] { return UIManager::Instance().getUIState() == UIConstants::UISTATE_LOADING; }));
  world.changeMap(50);
  client->wait(0.2);
  world.changeMap(1, 1);
  ASSERT_TRUE(until([] { return UIManager::Instance().getUIState() == UIConstants::UISTATE_MAIN; }));
  // A superseded load that finished late would show up within these seconds, as a wrong map, line
  // or scene, or as a loading dialog that is still there.
  client->wait(3);
  EXPECT_EQ(scene.getMapID(), 1);
  EXPECT_EQ(scene.iLineID, 1);
  EXPECT_EQ(HeadlessScene::Instance().sceneName(), "town");
  EXPECT_TRUE(find(SampleWorld::kLinnet));
  EXPECT_FALSE(HeadlessUI::Instance().dialog("uiloading")->IsShow());
}

// The marsh's boss waits at its far end, its herb near the gate.
TEST_F(SampleWorldTest, MonstersComeFromTheTable) {
  const auto monster = [](int row) { return ZQActorManager::Instance().findMonsterByCsvID(row); };
  ASSERT_TRUE(monster(301));
  EXPECT_EQ(monster(301)->getHPMax(), 200);
  SampleWorld::Instance().changeMap(2);
  // Row 301 belongs to the town and must go with it, while 302 and 303 have to appear after the
  // change.
  ASSERT_TRUE(until([&] { return monster(302) && monster(303); }));
  EXPECT_FALSE(monster(301));
  EXPECT_TRUE(monster(302)->isBoss());
  EXPECT_EQ(monster(302)->getName(), "Old Mire");
  EXPECT_LT(monster(302)->getDir().fX, -0.9);
  EXPECT_TRUE(monster(303)->isCollection());
  client->wait(2);
  const std::string heads = HeadlessUI::Instance().screenText("uiactorhead");
  EXPECT_NE(heads.find("Silverleaf"), std::string::npos) << heads;
  EXPECT_NE(heads.find("Gather"), std::string::npos) << heads;
}

// The sanitizers watch.
TEST_F(SampleWorldTest, NumbersAtTheirLimitsAreShown) {
  // From 6 to INT32_MIN the difference is -2147483654, which no longer fits an int; 1 to 6 is the
  // ordinary step before it.
  for (const int value : {1, 6, INT32_MIN}) {
    VirtualCoinNtfG2C coins;
    VirtualCoinData coin = coins.add_vals();
    coin.set_index(1);
    coin.set_value(value);
    server.send(coins);
  }
  ZQGameClient::Instance().setServerDay(INT32_MIN);
  uibase::find("uiserverlevelinfo")->SetShow(true);
  ASSERT_TRUE(HeadlessUI::Instance().tap("uimapinfo", "button_mapinfo"));
  StageListAckM2C lines;
  lines.add_stagelist().set_lineid(INT32_MAX);
  server.send(lines);
  client->wait(0.2);
  SampleWorld::Instance().changeMap(2, INT32_MAX);
  ASSERT_TRUE(until([this] { return scene.getMapID() == 2 && scene.bLoadFinished; }));
  client->wait(0.1);
  // The label adds 1 to the line, so INT32_MAX has to come out as 2147483648, a sum that needs
  // more than 32 signed bits.
  EXPECT_EQ(HeadlessUI::Instance().dialog("uimapinfo")->child("text_map")->GetText(),
            "Reed Marsh, line 2147483648");
}

}  // namespace
}  // namespace zq

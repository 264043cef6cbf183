/*
 * Checks how the client keeps track of distant players and asks the server for the nearest of
 * them. report() sends a simple sighting from the headless server, ZQSimpleActorManager stores it,
 * and asked() returns the IDs of the next request in their order. The main player stands at (100,
 * 100), so distances can be read off the coordinates.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQSimpleActorManager.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/gameworld_protocol.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

class FarActorsTest : public ClientTest {
 protected:
  FarActorsTest() {
    startUp();
    ZQActorManager::Instance().createMain(1);
    ZQActorMain::Instance().syncPos({100, 100});
    ZQDrovNetwork::Instance().connectToServer("game", 7001);
    client->waitUntil(2, [] { return ZQDrovNetwork::Instance().isConnected(); });
  }
  void report(std::int64_t id, double x, double y) {
    EnterSightSimpleNtfG2C msg;
    SnapShotSimpleCharaterData player = msg.add_character();
    player.set_id(Int64(id));
    player.set_posx(x);
    player.set_posy(y);
    HeadlessServer::Instance().send(msg);
  }
  // Whom the client asks for next.
  std::vector<std::int64_t> asked() {
    // The first wait lets messages on their way arrive, and forget() drops requests made before
    // that. The second wait is long enough for a fresh request; without one the list stays empty.
    client->wait(0.1);
    HeadlessServer::Instance().forget();
    client->wait(0.6);
    std::vector<std::int64_t> ids;
    const auto requests = HeadlessServer::Instance().received<EnterSightReqC2G>();
    if (!requests.empty())
      for (const Int64& id : requests[0].characterid()) ids.push_back(id.value());
    return ids;
  }
  ZQSimpleActorManager& far = ZQSimpleActorManager::Instance();
};

TEST_F(FarActorsTest, TheFiveNearestAreAskedForUntilTheyAreActors) {
  // IDs 10 to 16 stand 7 down to 1 units away, so 16 is the nearest.
  for (int id = 10; id < 17; ++id) report(id, 100 + (17 - id), 100);
  report(20, 108, 100);
  // At 8.01 units this one is out of range, while 20 at exactly 8 is still asked for once there is
  // room.
  report(21, 108.01, 100);
  EXPECT_EQ(asked(), (std::vector<std::int64_t>{16, 15, 14, 13, 12}));
  EXPECT_EQ(asked().size(), 5u);
  for (int id = 12; id < 17; ++id) far.removeActor(id);
  EXPECT_EQ(asked(), (std::vector<std::int64_t>{11, 10, 20}));

  // A later report, and a movement, say where one is now.
  report(10, 200, 100);
  client->wait(0.1);
  // Player 21 is now 1 unit away and comes first, before 11 at 6 and 20 at 8; player 10, at 100
  // units, drops out.
  CharMoveNtfG2C walk;
  walk.set_charid(Int64(21));
  walk.set_posx(101);
  walk.set_posy(100);
  HeadlessServer::Instance().send(walk);
  EXPECT_EQ(asked(), (std::vector<std::int64_t>{21, 11, 20}));
  // On another map nobody knows them.
  ZQActorManager::Instance().removeAllExceptMain();
  EXPECT_TRUE(asked().empty());
  EXPECT_EQ(far.findActorByID(21), nullptr);
}

}  // namespace
}  // namespace zq

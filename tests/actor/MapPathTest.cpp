// Ways across maps: which step is taken first.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "headless/HeadlessServer.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/ectype_protocol.h"
#include "support/ClientTest.h"
#include "support/GameTables.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Runs the client on a small world of its own. Gates lead from map 1 to 2, 3, 4 and 8 in that
// order, and from 5 to 1; maps 6 and 7 have none. Landing points exist on maps 1, 2, 7 and 8.
class MapPathTest : public ClientTest {
 protected:
  MapPathTest() {
    // Static, so the tables are packed once although the constructor runs for each test.
    static const std::string game = packTables(
        "map-path", {{"worldmap",
                      "iMapID,strModelPath,strFloorInfo,iFatherMap,bOnlyWalkOut,iLvMin,iLvMax\n"
                      "1,town,floor_1,0,0,0,100\n"
                      "2,town,floor_1,0,0,0,100\n"
                      "3,town,floor_1,0,0,0,100\n"
                      "4,town,floor_1,0,0,0,100\n"
                      "5,town,floor_1,11,1,0,100\n"
                      "6,town,floor_1,11,0,0,100\n"
                      "7,town,floor_1,11,0,50,100\n"
                      "8,town,floor_1,0,0,0,100\n"},
                     {"mapchange",
                      "iID,iOldMapId,fAreaStartPosX,fAreaStartPosY,fAreaEndPosX,fAreaEndPosY,iNewMapId\n"
                      "1,1,36,9,38,11,2\n"
                      "2,2,28,8,32,12,3\n"
                      "3,3,1,1,3,3,4\n"
                      "4,4,1,1,3,3,8\n"
                      "5,5,10,10,12,12,1\n"},
                     {"seekposfly",
                      "iIndex,iMapid,fMapidposx,fMapidposy\n"
                      "11,1,5,5\n"
                      "21,2,2,2\n"
                      "22,2,25,10\n"
                      "71,7,3,3\n"
                      "81,8,10,0\n"
                      "82,8,0,10\n"}});
    start(game);
    startUp();
    ZQConfig::Instance().bIsOffline = false;
    ZQActorManager::Instance().createMain(1);
    // Level 10 is below the 50 that map 7 demands, which the refusal test relies on.
    main().setLevel(10);
    ZQDrovNetwork::Instance().connectToServer("server", 1);
    client->wait(0.5);
  }
  // The landing point asked for, 0 when the player walks, -1 when there is no way.
  int firstStep(int from, int to) {
    scene().changeMap(from);
    client->waitUntil(10, [] { return scene().bLoadFinished; });
    // The position is set after loading, so each search starts from the same spot; forget() then
    // leaves only the requests that the search itself causes.
    main().syncPos({12, 4}, true);
    HeadlessServer::Instance().forget();
    if (!main().findPathToMap(to, 1, 1)) return -1;
    const auto flights = HeadlessServer::Instance().received<SeekPosFlyReqC2G>();
    return flights.empty() ? 0 : flights.back().index();
  }
  static ZQActorMain& main() { return ZQActorMain::Instance(); }
  static ZQSceneManager& scene() { return ZQSceneManager::Instance(); }
};

TEST_F(MapPathTest, TheFirstStepBringsThePlayerNearest) {
  struct Case {
    int from, to, step;
    const char* why;
  };
  // From 1 to 4, maps 3 and 4 have no landing point, so the last usable gate is on map 2 around
  // (30, 10), and point 22 at (25, 10) is closer to it than 21 at (2, 2). On map 8, points 81 and
  // 82 are both about 9.06 from the goal (1, 1), and the earlier row wins. Map 6 names landing
  // point 11 in iFatherMap, which lies on map 1: useful from map 2, useless from map 1.
  for (const Case& one :
       {Case{1, 4, 22, "a flight beside the last gate that has a landing point"},
        Case{1, 8, 81, "of two equally near points the first"},
        Case{3, 4, 0, "on foot through the next gate"}, Case{5, 1, 0, "a map that one only walks out of"},
        Case{2, 6, 11, "beside a map that has no gates"},
        Case{1, 6, -1, "the flight would end where the player stands"}, Case{1, 99, -1, "no such map"}})
    EXPECT_EQ(firstStep(one.from, one.to), one.step) << one.why;
}

TEST_F(MapPathTest, ARefusedStepLeavesNoWay) {
  EXPECT_EQ(firstStep(1, 7), -1);
  EXPECT_FALSE(main().isPathFinding());
  EXPECT_EQ(HeadlessUI::Instance().dialog("uimessagebox")->child("text_message")->GetText(),
            gameText("uibigminimap_lvlimit"));
  // No landing point has this index, so the flight is refused.
  EXPECT_FALSE(main().startSeekPosSkill(4711));
  // Level 50 just meets the limit, and the same search now flies to point 71.
  main().setLevel(50);
  EXPECT_EQ(firstStep(1, 7), 71);
}

TEST_F(MapPathTest, AStopKeepsAGoalThatAFlightLeadsTo) {
  // From map 1 the way starts with a flight, and the goal outlasts stopMove(). From map 3 the
  // player walks, and stopping gives the goal up.
  for (const auto& [from, kept] : {std::pair(1, true), {3, false}}) {
    EXPECT_EQ(firstStep(from, 4) > 0, kept);
    main().setFocusPos(6, 6);
    main().stopMove();
    EXPECT_EQ(main().getPathDestMapID() == 4, kept);
  }
}

TEST_F(MapPathTest, TheGatesAreLookedForOnceTheMapIsLoaded) {
  main().syncPos({12, 4}, true);
  scene().changeMap(5);
  // Asked while map 5 is still loading. The goal must wait for the gates; judged too early, a map
  // that one only walks out of would seem to have no exit and bring up the notification.
  main().findPathToMap(1, 1, 1);
  client->waitUntil(10, [] { return scene().bLoadFinished; });
  EXPECT_FALSE(HeadlessUI::shows(HeadlessUI::Instance().screenText("uinotification"),
                                 gameText("findpath_cantwalkout")));
  EXPECT_EQ(main().getPathDestMapID(), 1);
}

}  // namespace
}  // namespace zq

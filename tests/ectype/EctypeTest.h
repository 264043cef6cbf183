// The sample game, with a flow of the test's own in the Wolf Hollow.
#pragma once

#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "network/protocol.enums.h"
#include "protocol/ectype_protocol_fwd.h"
#include "support/GameTables.h"
#include "support/SampleGameTest.h"
#include "world/ZQSceneManager.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Common ground for the dungeon tests: it packs tables over the sample game, logs in, enters
// dungeons and reads back what the client did. Log in before calling enter, since it waits for the
// client to get to the map.
class EctypeTest : public SampleGameTest {
 protected:
  // Grotto, Gate and Moonlit follow on as 1402, 1403 and 1404. Map and dungeon share a number,
  // which is why enter can wait for the map of the same id.
  enum { Town = 1, Hollow = 1401, Grotto, Gate, Moonlit };  // maps, and their dungeons
  enum { Wolf = 14001, Boss, Toad = 313 };
  using Tables = std::map<std::string, std::string>;

  // Each row: dungeon, flow, front flow, loop, conditions, their values, results, their values, and the
  // arrow.
  static std::string flowTable(const std::string& rows) {
    // Each row has to bring its own line end and fill all ten columns; a row without an arrow ends
    // in two commas.
    return "iUniqueID,iFlowID,iFrontFlowID,bIsLoop,listICondition,listStrConditionParam,listIResult,"
           "listStrResultParam,fIndicatePosX,fIndicatePosY\n" +
           rows;
  }
  void useTables(const Tables& tables) {
    const auto* test = testing::UnitTest::GetInstance()->current_test_info();
    // Suite and test name make the package's name, so tests don't overwrite each other's tables. A
    // second call within one test uses the same name.
    game = packTablesOverSample(std::string("ectype.") + test->test_suite_name() + test->name(), tables);
    start(game);
  }
  void logInWith(const std::string& rows, Tables tables = {}) {
    // The flow table is put in last and replaces one passed in tables.
    tables["ectype/ectypeflowpath"] = flowTable(rows);
    useTables(tables);
    logIn({.level = 30});
  }
  void arrive(int map) {
    // A failed assertion leaves only this helper; the test that called it goes on.
    ASSERT_TRUE(client->waitUntil(15, [&] { return scene().getMapID() == map && scene().bLoadFinished; }))
        << "on " << scene().getMapID() << " instead of " << map;
  }
  void enter(int id = Hollow) {
    dungeon().start(id);
    arrive(id);
  }
  void receive(const Record& message) {
    server().send(message);
    // The frames let the client take the message in, so callers can check right away.
    client->frame();
    client->frame();
  }
  // As the server would send it.
  static void run(int kind, const std::string& parameters = {}) {
    // Goes straight to the handler and runs no frame; call settle or wait before checking what
    // follows from a new value.
    records().onEctypeResultRun(kind, parameters);
  }
  // One that stands still.
  static ZQActorMonster& spawn(int row, const ZQVector2& pos = {30, 25}) {
    ZQActorMonster& monster = *dungeon().addLevelMonster(row, 1, 0, pos.fX, pos.fY);
    monster.getActorAI()->setEnabled(false);
    return monster;
  }
  static std::vector<ZQActorMonster*> monsters() {
    std::vector<ZQActorMonster*> all;
    ZQActorManager::Instance().forEach([&](ZQActor& actor) {
      // Collected first, so that callers can kill monsters without changing the actors during the
      // walk.
      if (actor.isMonster()) all.push_back(static_cast<ZQActorMonster*>(&actor));
    });
    return all;
  }
  // "1401 3 finished"
  static std::vector<std::string> endReports() {
    std::vector<std::string> all;
    for (const auto& req : sent<EndSingleEctypeReqC2G>())
      all.push_back(formatText("%d %d %s", req.ectypeid(), req.star(), req.finish() ? "finished" : "quit"));
    return all;
  }

  static ZQEctypeManager& dungeon() { return ZQEctypeManager::Instance(); }
  static ZQActorEctype& records() { return ZQActorEctype::Instance(); }
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  static ZQSceneManager& scene() { return ZQSceneManager::Instance(); }

  // Where the packed game lies; file paths are appended to it directly.
  std::string game;
};

}  // namespace zq

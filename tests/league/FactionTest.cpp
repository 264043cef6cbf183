/*
 * Checks how ZQFaction judges friends and how a change of side goes through, against a three-row
 * faction table and a headless server. The fixture loads the table, starts the client, creates the
 * main actor and waits for the connection, in that order. The tests then call the message handlers
 * of ZQFaction directly and read the outcome from the actors or from what the server received.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPlayer.h"
#include "core/ZQConfig.h"
#include "league/ZQFaction.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/faction_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "support/ClientTest.h"
#include "support/GameTables.h"

namespace zq {
namespace {

class FactionTest : public ClientTest {
 protected:
  FactionTest() {
    // Being static, the table is packed once and shared by the tests of a process. Faction 1 lists
    // 1 and 3 under type 1 but 2 under type 2, faction 2 lists nobody but counts league members,
    // and type 3 has no row.
    static const std::string game =
        packTables("faction-tables",
                   {{"faction",
                     "iFactionType,iFactionID,listIFriendFactions,bIsTeamMemberFriend,bIsLeagueMemberFriend\n"
                     "1,1,1;3,0,0\n1,2,,0,1\n2,1,2,0,0\n"}});
    start(game);
    startUp();
    ZQConfig::Instance().bIsOffline = false;
    ZQActorManager::Instance().createMain(1);
    ZQDrovNetwork::Instance().connectToServer("game", 7001);
    client->waitUntil(2, [] { return ZQDrovNetwork::Instance().isConnected(); });
  }
  // Sets both faction and league on each call, so nothing set by an earlier call for the same id
  // carries over.
  static ZQActorPlayer& player(std::int64_t id, int faction, int league = 0) {
    auto& actor = static_cast<ZQActorPlayer&>(*ZQActorManager::Instance().addActor(id, EActorType::Player));
    actor.setFactionID(faction);
    LeagueTitle title;
    title.set_leagueid(league);
    actor.setLeagueTitle(title);
    return actor;
  }
  static ZQFaction& factions() { return ZQFaction::Instance(); }
  static ZQActorMain& main() { return ZQActorMain::Instance(); }
  static HeadlessServer& server() { return HeadlessServer::Instance(); }
};

TEST_F(FactionTest, WhoIsAFriendDependsOnTheMapAndOnWhoAsks) {
  // The row of the asking side decides: 1 lists 3 and sees a friend in it, while 3 has no row and
  // sees none in 1. An empty list leaves out even the own faction, as 2 and 2 show.
  struct {
    int map, faction, other;
    bool isFriend;
  } const cases[] = {{1, 1, 1, true},  {1, 1, 3, true},  {1, 3, 1, false}, {1, 1, 2, false},
                     {1, 2, 2, false}, {2, 1, 1, false}, {2, 1, 2, true},  {3, 1, 1, false}};
  for (const auto& c : cases)
    EXPECT_EQ(factions().isFriend(c.map, &player(7, c.faction), &player(8, c.other)), c.isFriend)
        << c.map << ": " << c.faction << " of " << c.other;

  // A league makes friends where the asking side counts it.
  EXPECT_TRUE(factions().isFriend(1, &player(7, 2, 5), &player(8, 1, 5)));
  // They share league 5, but the row of faction 1 doesn't count that.
  EXPECT_FALSE(factions().isFriend(1, &player(7, 1, 5), &player(8, 2, 5)));
  EXPECT_FALSE(factions().isFriend(1, &player(7, 2, 5), &player(8, 1, 6)));
  EXPECT_FALSE(factions().isFriend(1, &player(7, 2), nullptr));
}

TEST_F(FactionTest, TheServerChangesSidesForItsPrice) {
  const auto offer = [](int price) {
    FactionChangeCoinNtfG2C ntf;
    ntf.set_coin(price);
    factions().onFactionChangeCoinNtfG2C(ntf);
    EXPECT_TRUE(HeadlessUI::Instance().tap("uimessagebox", "button_ok"));
    return server().received<FactionChangeReqC2G>().size();
  };
  // The player has no gold at all.
  EXPECT_EQ(offer(1), 0u);
  // A price of 0 can be paid with nothing, so this request reaches the server, while the price of
  // 1 was stopped in the client.
  EXPECT_EQ(offer(0), 1u);

  // The refusal names the new faction too, so the handler has to look at the result before it
  // touches the actor.
  ChangeFactionAckG2C mine;
  mine.set_factionid(2);
  mine.set_result(EChangeFactionResult::EChangeFaction_InGuild);
  factions().onChangeFactionAckG2C(mine);
  EXPECT_EQ(main().getFactionID(), 0);
  mine.set_result(EChangeFactionResult::EChangeFaction_Success);
  factions().onChangeFactionAckG2C(mine);
  EXPECT_EQ(main().getFactionID(), 2);

  const ZQActorPlayer& other = player(7, 1);
  ChangeFactionNtfG2C notice;
  notice.set_charid(Int64(7));
  notice.set_factionid(3);
  factions().onChangeFactionNtfG2C(notice);
  EXPECT_EQ(other.getFactionID(), 3);
}

}  // namespace
}  // namespace zq

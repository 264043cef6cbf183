/*
 * Checks monsters from their table row to the host object that shows them: attributes, mutations,
 * ownership, facing, copies, lifetime and death. Offline tests create them with addEctypeMonster,
 * and the client works out the numbers itself. Online tests use the fixture's monster() or add(),
 * and maximum HP is then not taken from the row. Calls to see() come before checks of the full or
 * light host object, since that is when one replaces the other.
 */
#include "actor/ActorTest.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQAvatar.h"
#include "core/Random.h"
#include "headless/HeadlessDrops.h"
#include "network/protocol.enums.h"
#include "team/ZQTeam.h"

namespace zq {
namespace {

// The row whose death shows a drop offline.
constexpr int kTestTarget = 10;

class MonsterTest : public ActorTest {
 protected:
  void offline() { ZQConfig::Instance().bIsOffline = true; }
};

TEST_F(MonsterTest, AttributesComeFromTheRowThenTheLevelThenTheMutation) {
  offline();
  ZQActorMonster& wolf = *actors.addEctypeMonster(Wolf, {3, 4});
  EXPECT_EQ(wolf.getName(), "Wolf");
  EXPECT_EQ(wolf.getLevel(), 10);
  EXPECT_EQ(wolf.getHPMax(), 200);
  EXPECT_EQ(wolf.getMoveSpeed(), 400);
  EXPECT_EQ(host(wolf).speed, 1.5);
  EXPECT_EQ(wolf.getBornPos(), (ZQVector2{3, 4}));
  // Without a rate ID, refreshing the level changes nothing.
  wolf.refreshLevel();
  EXPECT_EQ(wolf.getHPMax(), 200);

  wolf.setRateID(1);
  // The rate row raises maximum HP from 200 to 500, and current HP is filled up to match.
  wolf.refreshLevel();
  EXPECT_EQ(wolf.getHPMax(), 500);
  EXPECT_EQ(wolf.getHP(), 500);
  EXPECT_EQ(wolf.getAttr(ECharAttr::CharAttr_PhysicalAttack), 60);
  EXPECT_EQ(wolf.getAttr(ECharAttr::CharAttr_Hit), 120);
  EXPECT_EQ(wolf.getAttr(ECharAttr::CharAttr_AttackSpeed), 7);

  // An unknown mutation type leaves the monster as it is.
  wolf.setStrengthenType(99);
  EXPECT_FALSE(wolf.isMutated());
  // The mutation builds on the numbers for the level: maximum HP goes from 500 to 1000 and
  // physical attack from 60 to 180, while Hit stays at 120. HP is filled up again.
  wolf.setStrengthenType(1);
  EXPECT_TRUE(wolf.isMutated());
  EXPECT_EQ(wolf.getName(), "Wolf\u00B7Savage");
  EXPECT_EQ(wolf.getHPMax(), 1000);
  EXPECT_EQ(wolf.getHP(), 1000);
  EXPECT_EQ(wolf.getAttr(ECharAttr::CharAttr_PhysicalAttack), 180);
  EXPECT_EQ(wolf.getAttr(ECharAttr::CharAttr_Hit), 120);
  EXPECT_EQ(wolf.getScale(), 3);
}

TEST_F(MonsterTest, AFullModelWalksAtThePeaceSpeedToo) {
  ZQConfig::Instance().bIsOffline = true;
  ZQActorMonster& wolf = *actors.addEctypeMonster(Wolf, {3, 4});
  ZQConfig::Instance().bIsOffline = false;
  ASSERT_TRUE(host(wolf).light);
  // The light object is swapped for a full one here, and the walking speed has to be handed over
  // to it.
  see();
  ASSERT_FALSE(host(wolf).light);
  EXPECT_EQ(host(wolf).speed, 1.5);
}

TEST_F(MonsterTest, OnlineAMutationLeavesTheServersNumbers) {
  ZQActorMonster& wolf = monster(7, Wolf);
  wolf.setName("Grey");
  // Name, tint and scale change on the client, even over a name set before. Maximum HP stays at
  // 100, whereas offline the same mutation doubles it.
  wolf.setStrengthenType(1);
  EXPECT_EQ(wolf.getName(), "Wolf\u00B7Savage");
  EXPECT_EQ(wolf.getHPMax(), 100);
  EXPECT_EQ(host(wolf).tint, "red");
  EXPECT_EQ(host(wolf).scale, 3);
}

TEST_F(MonsterTest, MutationsAreDrawnByTheirChances) {
  ZQActorMonster& wolf = monster(7, Wolf);
  // A fixed seed makes the draws repeatable.
  seedRandom(1);
  std::map<int, int> drawn;
  for (int i = 0; i < 2000; ++i) {
    wolf.setStrengthen(1);
    ++drawn[*wolf.getStrengthenType()];
  }
  // Types 1 and 2 have a chance of 30% each, 600 of 2000, and type 0 gets the remaining 800. The
  // margin of 90 is about four standard deviations.
  EXPECT_NEAR(drawn[1], 600, 90);
  EXPECT_NEAR(drawn[2], 600, 90);
  EXPECT_NEAR(drawn[0], 800, 90);
}

TEST_F(MonsterTest, KindAndOwnerDecideWhoMaySelectAndAttack) {
  ZQTeam::Instance().nTeamID = 5;
  using Owner = EMonsterExclusiveType;
  // The player has ID 1 and team 5, so a wolf owned by team 6 or actor 2 is out of reach. Kind
  // counts as well: spikes can't be selected even when the player owns them, and a herb can be
  // selected but not attacked.
  const struct {
    int row, owner;
    std::int64_t id;
    bool select, attack;
  } cases[] = {{Wolf, Owner::None, 0, true, true},      {Wolf, Owner::Team, 5, true, true},
               {Wolf, Owner::Team, 6, false, false},    {Wolf, Owner::Actor, 1, true, true},
               {Wolf, Owner::Actor, 2, false, false},   {Warden, Owner::None, 0, true, true},
               {Spikes, Owner::Actor, 1, false, false}, {Herb, Owner::None, 0, true, false}};
  for (const auto& one : cases) {
    ZQActorMonster& target = monster(7, one.row);
    target.setExclusiveType(one.owner);
    target.setExclusiveID(one.id);
    EXPECT_EQ(target.canBeSelected(), one.select) << one.row << " of " << one.id;
    EXPECT_EQ(target.canBeAttacked(&main), one.attack) << one.row << " of " << one.id;
    // A living monster is a valid target for itself whatever its kind or owner; a dead one is not.
    EXPECT_TRUE(target.canBeAttacked(&target));
    target.die();
    EXPECT_FALSE(target.canBeAttacked(&target));
    actors.removeActor(7);
  }
}

TEST_F(MonsterTest, OnlyThoseThatCanTurnTurn) {
  const struct {
    int row;
    bool turns;
  } cases[] = {{Wolf, true}, {Spikes, false}};
  for (const auto& one : cases) {
    ZQActorMonster& turning = monster(one.row, one.row);
    turning.setDir(90);
    // The flag compares as 1 or 0: facing 90 degrees gives fY 1, and spikes keep their first
    // direction with fY 0.
    EXPECT_NEAR(host(turning).dir.fY, one.turns, 1e-9);
    turning.syncLookAt({-3, 0});
    EXPECT_NEAR(host(turning).dir.fX, one.turns ? -1 : 1, 1e-9);
    // With true as second argument the direction is forced, even on a monster that can't turn.
    turning.setDir(270, true);
    EXPECT_NEAR(host(turning).dir.fY, -1, 1e-9);
  }
}

TEST_F(MonsterTest, ASummonedOneFacesAsItsSummoner) {
  ZQActorMonster& wolf = monster(7, Wolf);
  // The wolf turns before the warden is added, so that the warden has a direction to take over.
  wolf.setDir(90);
  ZQActorMonster& warden = monster(8, Warden);
  EXPECT_EQ(warden.getOwnerID(), 7);
  EXPECT_NEAR(host(warden).dir.fY, 1, 1e-9);
}

// A monster far away has no model. Getting one, and losing it, changes nothing else.
TEST_F(MonsterTest, ANewHostObjectShowsTheSameMonster) {
  auto& wolf = add<ZQActorMonster>(7, EActorType::Monster, {100, 0});
  wolf.setCsvID(Wolf);
  wolf.setNeedBorn(true);
  wolf.refreshProperty();
  wolf.setStrengthenType(1);
  wolf.setHP(40);
  wolf.setMonsterType(EMonsterType::BossMonster);
  wolf.getAvatar().startDisguise("bear");
  see();
  ASSERT_TRUE(host(wolf).light);

  // Two rounds of coming near and going away. The birth is shown on the first full object alone,
  // while disguise, tint, scale, type and HP must survive each swap.
  for (const bool first : {true, false}) {
    wolf.syncPos({5, 0});
    see();
    ASSERT_FALSE(host(wolf).light);
    EXPECT_EQ(host(wolf).model, "bear");
    EXPECT_EQ(host(wolf).tint, "red");
    EXPECT_EQ(host(wolf).scale, 3);
    EXPECT_EQ(host(wolf).monster.type, EMonsterType::BossMonster);
    EXPECT_EQ(host(wolf).monster.needBorn, first);
    EXPECT_EQ(wolf.getHP(), 40);
    wolf.syncPos({100, 0});
    see();
    ASSERT_TRUE(host(wolf).light);
  }
  // Ended while there is no full model, so the next one has to start with the wolf's own look.
  wolf.getAvatar().endDisguise();
  wolf.syncPos({5, 0});
  see();
  EXPECT_EQ(host(wolf).model, "wolf");
}

TEST_F(MonsterTest, ACopyKeepsTheLookOfWhomItCopies) {
  ZQActorMonster& herb = monster(7, Herb);
  herb.setReplicationID(8);
  // Monster 8 doesn't exist yet, so the herb keeps its look; the refresh has to be repeated once 8
  // is there.
  herb.refreshReplication();
  EXPECT_EQ(herb.getAvatar().getModelFile(), "herb");
  monster(8, Wolf);
  herb.refreshReplication();
  see();
  EXPECT_EQ(host(herb).model, "wolf");
}

TEST_F(MonsterTest, SomeVanishAfterTheirTime) {
  offline();
  const std::int64_t spikes = actors.addEctypeMonster(Spikes, {1, 1})->getID();
  const std::int64_t wolf = actors.addEctypeMonster(Wolf, {1, 1})->getID();
  // The spikes last about 5 seconds: still there at 4.8, gone at 5.2.
  client->wait(4.8);
  EXPECT_TRUE(actors.findActorByID(spikes));
  client->wait(0.4);
  EXPECT_FALSE(actors.findActorByID(spikes));
  EXPECT_TRUE(actors.findActorByID(wolf));
}

TEST_F(MonsterTest, OfflineTheTestTargetShowsADrop) {
  offline();
  // The wolf has to die first, because the drops are not cleared between the rounds and one from
  // the test target would still be lying there.
  for (const int row : {int{Wolf}, kTestTarget}) {
    ZQActorMonster& dying = *actors.addEctypeMonster(row, {1, 1});
    dying.setHP(dying.getHPMax());
    dying.setHP(0);
    EXPECT_TRUE(dying.isDead());
    EXPECT_EQ(HeadlessDrops::Instance().lying.empty(), row == Wolf);
  }
}

TEST_F(MonsterTest, WithoutARowItOnlySaysSo) {
  // The missing row is logged once, and the calls below must all get by without it.
  ZQActorMonster& nobody = monster(7, 404);
  EXPECT_EQ(logged("not find monster id 404"), 1);
  nobody.setStrengthenType(1);
  nobody.refreshStrengthen();
  nobody.initAI();
  see();
  nobody.die();
  EXPECT_FALSE(nobody.isMutated());
  EXPECT_TRUE(nobody.isDead());
}

}  // namespace
}  // namespace zq

/*
 * Checks bullets and ground grids from launch to removal. `shoot` and `lay` go through the bullet
 * manager; what results is read from the headless host's map of flying bullets, its effect counts
 * and the skills recorded as hits. Both kinds share one count and its limits, and a skill cast by
 * a bullet can launch more of them. Removal mostly takes effect on the next frame, so counts are
 * often checked after one. The last tests feed in the server's messages, whose bullets are shown
 * but cast nothing.
 */
#include "FightTest.h"
#include "ai/ZQBullet.h"
#include "ai/ZQBulletManager.h"
#include "headless/HeadlessBullets.h"
#include "protocol/skill_protocol.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Rows of the bullet table, skills that launch them, and effects.
enum { Arrow = 1, Offset, Mine, Homing, Seeker, Late, Fog, Shell, Shard, Embers, Tile, OfNoKind, Swarm };
enum { AtTarget = 51, AroundSelf, OnTarget, OnPoint, Gathering, TwoMines, OnlyOne };
constexpr const char *kBorn = "701", *kKeep = "702", *kDead = "703", *kEmbers = "710", *kTile = "711";

class BulletTest : public FightTest {
 protected:
  static const ZQCsvSkill& skill(int id) { return *ZQCsvSkillManager::Instance().getDataBySkillID(id); }
  // The newest of the host's; null when none came.
  const HeadlessBullet* shoot(int bullet, int by = AroundSelf, const ZQActor* target = nullptr,
                              const std::optional<ZQVector2>& pos = std::nullopt) {
    // A refused launch adds nothing, so the size decides whether there is a new bullet. The map is
    // sorted by id and the newest has the highest, which makes it the last. The pointer holds
    // until that bullet is erased, however many are added.
    const std::size_t before = flying.size();
    bullets.addBullet(bullet, 6, main, nullptr, skill(by), target, pos);
    return flying.size() > before ? &flying.rbegin()->second : nullptr;
  }
  bool lay(int list, int by = AroundSelf) {
    return bullets.addGridList(list, 6, main, nullptr, skill(by), nullptr, {});
  }
  static int playing(const char* effect) { return HeadlessEffects::Instance().count(effect); }

  ZQBulletManager& bullets = ZQBulletManager::Instance();
  // This is the host's live map, not a copy, so it changes with each frame.
  std::map<std::int64_t, HeadlessBullet>& flying = HeadlessBullets::Instance().all;
};

TEST_F(BulletTest, WhereABulletStartsAndWhereItHeads) {
  const ZQActor &above = spawn(Dummy, {20, 21}), &same = spawn(Dummy, {20, 15});
  // Facing 180 makes (-1, 0) the direction of a bullet that has nothing better to go by.
  main.setDir(180);
  const struct {
    int bullet, skill;
    const ZQActor* target;
    std::optional<ZQVector2> point;
    ZQVector2 pos, dir;
    std::int64_t traced;
  } cases[] = {{Arrow, AtTarget, &above, {}, {20, 15}, {0, 1}, 0},
               {Arrow, AtTarget, &same, {}, {20, 15}, {1, 0}, 0},
               {Arrow, AtTarget, nullptr, {}, {20, 15}, {-1, 0}, 0},
               {Arrow, AroundSelf, &above, {}, {20, 15}, {-1, 0}, 0},
               {Arrow, OnTarget, &above, ZQVector2{1, 1}, {20, 21}, {0, 1}, 0},
               {Arrow, OnPoint, &above, ZQVector2{20, 12}, {20, 12}, {0, -1}, 0},
               {Arrow, OnPoint, &above, {}, {20, 15}, {-1, 0}, 0},
               {Offset, AtTarget, &above, {}, {21, 17}, {1, 0}, 0},
               {Homing, AroundSelf, &above, {}, {20, 15}, {0, 1}, above.getID()},
               {Seeker, OnPoint, &same, ZQVector2{27, 21}, {27, 21}, {0, 1}, above.getID()},
               {Seeker, OnPoint, &same, ZQVector2{30, 15}, {30, 15}, {1, 0}, 0}};
  // An aimed arrow heads for its target, and for (1, 0) if that stands on the shooter's own spot.
  // The seeker looks around its starting point: at (27, 21) it takes `above`, 7 away, over `same`,
  // which the call names but which is 9.2 away. At (30, 15) both are 10 or more away, so it traces
  // nobody.
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    const HeadlessBullet* bullet = shoot(one.bullet, one.skill, one.target, one.point);
    ASSERT_TRUE(bullet);
    EXPECT_THAT(bullet->pos, At(one.pos.fX, one.pos.fY));
    EXPECT_THAT(bullet->dir, At(one.dir.fX, one.dir.fY));
    EXPECT_EQ(bullet->target, one.traced);
  }
  const HeadlessBullet &arrow = *shoot(Arrow), &bare = *shoot(Offset);
  EXPECT_EQ(std::tuple(arrow.model, arrow.scale, arrow.speed), std::tuple("arrow", 2, 6));
  EXPECT_EQ(std::tuple(bare.model, bare.height), std::tuple("", 1.5));
  // This skill launches nothing, and neither does a row that isn't in the table.
  EXPECT_FALSE(shoot(Arrow, Gathering));
  EXPECT_FALSE(shoot(99));
}

TEST_F(BulletTest, ItShowsThenMovesThenEndsEachCountedFromItsShowing) {
  const HeadlessBullet& bullet = *shoot(Late);
  client->wait(0.45);
  EXPECT_FALSE(bullet.shown);
  EXPECT_EQ(playing(kBorn), 0);
  client->wait(0.3);
  EXPECT_TRUE(bullet.shown);
  EXPECT_FALSE(bullet.moving);
  EXPECT_EQ(playing(kBorn) + playing(kKeep), 2);
  client->wait(0.7);
  EXPECT_GT(bullet.pos.fX, 23);
  // The effect of its end starts while the bullet is still in the map; the bullet itself goes one
  // frame later. `bullet` refers into the map, so it must not be read after that frame.
  ASSERT_TRUE(client->waitUntil(0.2, [] { return playing(kDead) == 1; }));
  EXPECT_EQ(playing(kKeep), 0);
  client->frame();
  EXPECT_THAT(flying, IsEmpty());
  EXPECT_EQ(bullets.getBulletCount(), 0);
}

TEST_F(BulletTest, AHomingBulletHitsWhereItIsForItsShooter) {
  ZQActor& prey = spawn(Dummy, {28, 15});
  shoot(Homing, AtTarget, &prey);
  // The prey moves after the launch, so only a bullet that keeps turning can reach it.
  prey.syncPos({20, 25});
  client->wait(2);
  ASSERT_THAT(skillsHit(), ElementsAre(61, 62)) << "the collision skill, then the dead skill";
  for (const Hit& hit : hits)
    EXPECT_EQ(std::tuple(hit.level, hit.caster, hit.target), std::tuple(6, main.getID(), prey.getID()));
  EXPECT_THAT(flying, IsEmpty());
}

TEST_F(BulletTest, APooledBulletRemembersNoCollision) {
  const ZQActor& prey = spawn(Dummy, {20.5, 15});
  for (const int shots : {1, 2}) {
    shoot(Homing, AtTarget, &prey);
    client->wait(0.1);
    // `hits` keeps growing, so the second shot must bring the count to 2. A collision remembered
    // from the first would block it.
    EXPECT_EQ(std::ranges::count(skillsHit(), 61), shots);
  }
}

TEST_F(BulletTest, OneThatFliesOnCollidesTwiceASecondAndOnlyWithEnemies) {
  shoot(Fog);
  client->wait(1.3);
  EXPECT_EQ(playing("761"), 0);
  spawn(Dummy, {20.5, 15});
  shoot(Fog);
  client->wait(1.1);
  // Three collisions fit into 1.1 seconds, at about 0, 0.52 and 1.04.
  EXPECT_EQ(playing("761"), 3);
  ASSERT_EQ(hits.size(), 3u);
  EXPECT_NEAR(hits[1].time - hits[0].time, 0.52, 0.03);
}

TEST_F(BulletTest, ASungSkillRunsItsFollowSkillsAndEndsWithoutThemOrItsTarget) {
  ZQActor& prey = spawn(Dummy, {21, 15});
  shoot(65);
  client->wait(2);
  EXPECT_THAT(skillsHit(), ElementsAre(Bite, Spit, Spit, Spit, 65, Hurl));
  hits.clear();
  shoot(66);
  client->wait(2);
  EXPECT_THAT(hits, IsEmpty());
  shoot(65);
  client->wait(0.5);
  // Another enemy stands close by when the target dies, and the skill must still end rather than
  // turn to it.
  spawn(Dummy, {21, 16});
  prey.setHP(0);
  client->wait(2);
  EXPECT_THAT(skillsHit(), ElementsAre(Bite, Spit));
}

TEST_F(BulletTest, ASkillThatFollowsItselfComesToAnEnd) {
  spawn(Dummy, {21, 15});
  shoot(67);
  client->wait(1);
  EXPECT_THAT(hits.size(), testing::AllOf(testing::Gt(1u), testing::Lt(20u)));
}

TEST_F(BulletTest, OneThatShootsItsOwnKindFillsTheAirOnlySoFar) {
  shoot(Swarm);
  client->wait(0.6);
  EXPECT_EQ(flying.size(), 2000u);
  // At the limit the grid list still reports success although no cell is added, and however many
  // launches are refused, the message is logged once.
  EXPECT_TRUE(lay(4));
  EXPECT_EQ(bullets.getBulletCount(), 2000);
  EXPECT_EQ(logged("no room for more than 2000 bullets"), 1);
}

TEST_F(BulletTest, WhatABulletShootsStartsFromIt) {
  shoot(Shell);
  ASSERT_TRUE(client->waitUntil(1, [&] { return flying.size() == 2; }));
  // Ids rise with time, so the first entry is the shell and the last is what it shot.
  const HeadlessBullet &shell = flying.begin()->second, &shard = flying.rbegin()->second;
  EXPECT_GT(shell.pos.fX, 24.9);
  EXPECT_EQ(shard.pos, shell.pos);
  EXPECT_EQ(shard.height, 3);
  // Ground effects sit in the middle of a cell: a shell at x = 25.1 gives 25.5.
  EXPECT_THAT(HeadlessEffects::Instance().lastOnGround, At(std::floor(shell.pos.fX) + 0.5, 15.5));
}

TEST_F(BulletTest, NothingOutlivesItsShooterOrTheMap) {
  ZQActor& shooter = spawn(Dummy, {25, 15});
  bullets.addBullet(Shard, 1, shooter, nullptr, skill(AroundSelf), nullptr, {});
  shoot(Shard);
  actors.removeActor(shooter.getID());
  // Two shards were in the air. Removing the shooter ends its own, whose dead skill adds two more
  // under the same shooter; the next frame clears these as well and leaves the player's shard.
  EXPECT_EQ(bullets.getBulletCount(), 4) << "its dead skill has shot a bullet and a grid";
  client->frame();
  EXPECT_EQ(bullets.getBulletCount(), 1);

  // Offline the dead skills run at a change of map too.
  config.bIsOffline = true;
  lay(3);
  enter(Town);
  EXPECT_EQ(bullets.getBulletCount(), 0);
  EXPECT_THAT(flying, IsEmpty());
  EXPECT_EQ(playing(kKeep) + playing(kTile) + playing(kEmbers), 0);
}

TEST_F(BulletTest, LeavingTheDungeonCastsNoDeadSkill) {
  shoot(Shard);
  ZQSceneManager::Instance().changeMap(Town);
  // The shard is still counted until a frame passes, but its effect has stopped. A dead skill
  // would have raised the count above 1.
  EXPECT_EQ(bullets.getBulletCount(), 1);
  EXPECT_EQ(playing(kKeep), 0);
}

TEST_F(BulletTest, WhoeverADeadSkillSummonsLeavesWithTheOthers) {
  constexpr int kEgg = 69;
  for (const bool all : {false, true}) {
    ZQActor& shooter = spawn(Dummy, {23, 15});
    bullets.addBullet(kEgg, 6, shooter, nullptr, skill(AroundSelf), nullptr, {});
    all ? actors.removeAllExceptMain() : actors.removeActor(shooter.getID());
    // With only the shooter removed, the one summoned stays beside the player, which makes 2. When
    // all are cleared, the summoned one must go too, although it appears during the clearing.
    EXPECT_EQ(actors.getActorCount(), all ? 1 : 2);
  }
}

TEST_F(BulletTest, OneThatHasEndedNoLongerCountsTowardsTheSummonLimit) {
  shoot(Mine, TwoMines);
  const std::int64_t mine = flying.begin()->first;
  // The arrow fills the second place but is over after 2.2 seconds. If it still counted, the
  // second mine would push out the first.
  shoot(Arrow, TwoMines);
  client->wait(2.2);
  shoot(Mine, TwoMines);
  client->frame();
  EXPECT_TRUE(flying.contains(mine));
}

TEST_F(BulletTest, TheSummonLimitDropsTheOldestSilently) {
  ZQActor& prey = spawn(Dummy, {21, 15});
  for (int cast = 0; cast < 3; ++cast)
    ASSERT_TRUE(ZQSkillManager::Instance().doSkill(main.getID(), TwoMines, 1, prey.getID()));
  // Read before the next frame, while the mine that the third cast pushed out is still in the map.
  const std::int64_t oldest = flying.begin()->first;
  lay(4, OnlyOne);
  client->frame();
  EXPECT_EQ(flying.size(), 2u);
  EXPECT_FALSE(flying.contains(oldest));
  EXPECT_THAT(skillsHit(), ElementsAre(TwoMines, TwoMines, TwoMines));
  // The list has three cells, and a skill that allows only one leaves a single tile.
  EXPECT_EQ(playing(kTile), 1);
}

TEST_F(BulletTest, AFollowingPatternTurnsWithItsShooterWhoSnapsToAnAxis) {
  const struct {
    double facing;
    ZQVector2 axis, cell;  // of the offset (1, 2)
  } cases[] = {{30, {1, 0}, {22, 14}},   {45, {0, 1}, {21, 17}},   {135, {0, 1}, {21, 17}},
               {136, {-1, 0}, {18, 16}}, {225, {-1, 0}, {18, 16}}, {315, {0, -1}, {19, 13}},
               {316, {1, 0}, {22, 14}}};
  // Stands in cell (20, 15). The offset's second number runs along the axis and its first to the
  // right of it: facing (1, 0), the offset (1, 2) gives (20 + 2, 15 - 1). Exact diagonals go to
  // the y axis at 45, 135 and 315, but to the x axis at 225.
  main.syncPos({20.9, 15.1});
  for (const auto& one : cases) {
    main.setDir(one.facing);
    lay(2);
    EXPECT_THAT(HeadlessEffects::Instance().lastOnGround, At(one.cell.fX + 0.5, one.cell.fY + 0.5))
        << one.facing;
    EXPECT_THAT(main.getDir(), At(one.axis.fX, one.axis.fY)) << one.facing;
  }
}

TEST_F(BulletTest, GridsShowBatchByBatchAndCastFromTheirCells) {
  const ZQActor& prey = spawn(Dummy, {20.5, 18.5});
  EXPECT_TRUE(lay(3));
  EXPECT_EQ(bullets.getBulletCount(), 3) << "pieces of one and of three numbers are no cells";
  EXPECT_THAT(flying, IsEmpty());
  client->wait(0.45);
  // The first batch has two tiles, and they are gone when the second batch, a single ember,
  // appears.
  EXPECT_EQ(std::pair(playing(kTile), playing(kEmbers)), std::pair(2, 0));
  client->wait(0.2);
  EXPECT_EQ(std::pair(playing(kTile), playing(kEmbers)), std::pair(0, 1));
  client->wait(2);
  ASSERT_THAT(skillsHit(), ElementsAre(63, 63));
  EXPECT_EQ(hits[0].target, prey.getID());
  EXPECT_NEAR(hits[1].time - hits[0].time, 1, 0.05);
  EXPECT_EQ(bullets.getBulletCount(), 0);

  // An unknown list counts as done with nothing to add. A skill aimed at a point fails when no
  // point is given, and says so in the log.
  EXPECT_TRUE(lay(99));
  EXPECT_FALSE(lay(1, OnPoint));
  EXPECT_EQ(logged("skillID : 54 ZQBulletManager.addGridList ECenterPosChoseType.Point!"), 1);
  EXPECT_EQ(bullets.getBulletCount(), 0);
}

TEST_F(BulletTest, OnlyABulletsGridsHeedTheHeightOfTheGround) {
  main.syncPos({35.5, 2.5});  // at the foot of a step
  shoot(Arrow);
  bullets.addGridList(4, 1, main, bullets.findBulletByID(flying.begin()->first), skill(AroundSelf), nullptr,
                      {});
  // Laid from a bullet, one of the list's three tiles is left out at the step; laid by the player
  // from the same spot, all three appear, which makes 5.
  EXPECT_EQ(playing(kTile), 2);
  lay(4);
  EXPECT_EQ(playing(kTile), 5);
}

class ServerBulletTest : public BulletTest {
 protected:
  // The remaining time is in milliseconds. From the usual start (20, 15) to the target point (23,
  // 19) the difference is (3, 4).
  void announce(int id, int row, int milliseconds = 1000, double x = 20) {
    BulletEnterViewNtfG2C ntf;
    ntf.set_id(id);
    ntf.set_csvid(row);
    ntf.set_posx(x);
    ntf.set_posy(15);
    ntf.set_height(2);
    ntf.set_targetx(23);
    ntf.set_targety(19);
    ntf.set_targetid(Int64(main.getID()));
    ntf.set_lefttime(milliseconds);
    bullets.onBulletEnterViewNtfG2C(ntf);
  }
  void withdraw(int id) {
    BulletExitViewNtfG2C ntf;
    ntf.set_id(id);
    bullets.onBulletExitViewNtfG2C(ntf);
  }
};

// Within a dungeon, where the client's own have the first ids too.
TEST_F(ServerBulletTest, TheyShowAtOnceMoveAndExpireWithoutCasting) {
  spawn(Dummy, {20, 15});
  shoot(Arrow);
  announce(1, Homing, 300);
  announce(2, Late, 5000);
  announce(2, Arrow);
  announce(3, Embers);
  // A homing bullet heads from its position to the target point, while the other kind takes the
  // two numbers as a direction just as they come, hence (23, 19) below.
  EXPECT_THAT(flying.at(1).dir, At(3, 4));
  EXPECT_THAT(flying.at(1).pos, At(20, 15));
  // The message names the player as the target, but nobody is traced.
  EXPECT_EQ(std::pair(flying.at(1).height, flying.at(1).target), std::pair(2.0, std::int64_t{0}));
  EXPECT_THAT(flying.at(2).dir, At(23, 19));
  EXPECT_TRUE(flying.at(2).shown);
  // The server's position is used as it is, not moved to the middle of the cell.
  EXPECT_THAT(HeadlessEffects::Instance().lastOnGround, At(20, 15));
  client->frame();
  EXPECT_TRUE(flying.at(2).moving);
  client->wait(3);
  EXPECT_FALSE(bullets.findBulletByID(1));
  // Bullet 1 ran out after its 300 milliseconds. The bullet announced with 5000 and the embers are
  // left, and they go when they are withdrawn.
  EXPECT_EQ(bullets.getBulletCount(), 2);
  withdraw(2);
  withdraw(3);
  client->frame();
  EXPECT_EQ(bullets.getBulletCount() + playing(kEmbers) + playing(kKeep), 0);
  EXPECT_THAT(hits, IsEmpty());
}

TEST_F(ServerBulletTest, LeavingAndComingBackInOneFrameKeepsIt) {
  announce(5, Arrow);
  withdraw(5);
  // A withdrawal for an id that isn't there yet must leave no mark, or the announcement of 6 below
  // would be lost.
  withdraw(6);
  announce(5, Arrow);
  announce(6, Arrow);
  announce(7, 99);
  announce(8, OfNoKind);
  // An infinite position is refused, like the unknown row and the row of no kind before it.
  announce(9, Arrow, 1000, std::numeric_limits<double>::infinity());
  client->wait(0.2);
  EXPECT_THAT(flying, ElementsAre(testing::Key(5), testing::Key(6)));
  EXPECT_EQ(bullets.getBulletCount(), 2);
  // One effect for each bullet: the second announcement of 5 didn't start another.
  EXPECT_EQ(playing(kKeep), 2);
}

}  // namespace
}  // namespace zq

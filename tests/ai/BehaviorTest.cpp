/*
 * Runs single groups of the behaviour table on a monster and checks where it heads, what it says
 * and how long it holds still. `doBehavior` starts a group directly, while `update` lets the
 * monster pick one itself. Chance is taken out by `presetRolls`, whose numbers are used up in
 * order, so the position of each number matters.
 */
#include "FightTest.h"

namespace zq {
namespace {

// Groups of the table of behaviours.
enum {
  Move = 11,
  MoveDist,
  ToPlayer = 14,
  SkillDist,
  Round,
  Patrol,
  Transport = 20,
  Scatter,
  Forget,
  Weighted
};

using BehaviorTest = FightTest;

TEST_F(BehaviorTest, StepsAreMeasuredFromTheTarget) {
  const struct {
    int group;
    double distance, angle;
    ZQVector2 goal;
  } cases[] = {
      {Move, 2.5, 0, {21, 15}},         {Move, 10, 60, {28.5, 12.402}}, {Move, 0.5, 60, {20.25, 15.433}},
      {Move, 1.05, 0, {21.05, 15}},     {MoveDist, 8, 0, {26, 15}},     {MoveDist, 4, 0, {25, 15}},
      {MoveDist, 5.05, 0, {25.05, 15}}, {ToPlayer, 10, 0, {27, 15}},    {ToPlayer, 3.05, 0, {23.05, 15}},
      {SkillDist, 7, 0, {25, 15}},      {SkillDist, 1.5, 0, {20, 15}},  {SkillDist, 12, 0, {29, 15}},
      {Round, 5, 90, {25, 19}},         {Transport, 10, 0, {30, 15}},   {Transport, 10.5, 0, {20, 15}}};
  for (const auto& one : cases) {
    const ZQActor& monster = provoke(Fighter + 2, {20 + one.distance, 15});
    // The third roll is the angle. For `Move` from (30, 15) with 60 degrees, the step of 3 towards
    // the player is turned by 60 and ends at (30 - 1.5, 15 - 2.598).
    presetRolls({0, 0, one.angle});
    ai(monster).doBehavior(one.group);
    EXPECT_THAT(goal(monster), At(one.goal.fX, one.goal.fY)) << one.group << " at " << one.distance;
    // Unused rolls would otherwise be taken by the next case.
    presetRolls({});
    actors.removeActor(monster.getID());
  }
}

TEST_F(BehaviorTest, OneRollPicksARowAndItsHoldDelaysTheNext) {
  const ZQActor& idler = spawn(Idler + Weighted, {25, 15});
  // Each roll that finds a row is followed by those for the hold time and for the line.
  presetRolls({100, 99, 0, 0, 30, 0, 0, 29, 4, 0});
  for (const int lines : {0, 1, 2}) {
    ai(idler).update();
    EXPECT_EQ(heard(42), lines);
  }
  EXPECT_EQ(heard(41), 0);
  ai(idler).update();
  EXPECT_EQ(heard(41), 1);
  client->wait(3.9);
  EXPECT_EQ(heard(41) + heard(42), 0);
  client->wait(0.2);
  EXPECT_GT(heard(41) + heard(42), 0);
}

TEST_F(BehaviorTest, APatrolWalksItsPointsAndGoesOnAfterAFight) {
  ZQActor& guard = spawn(Dummy, {10, 12});
  ai(guard).doBehavior(Patrol);
  client->wait(0.3);
  EXPECT_THAT(goal(guard), At(11, 12));
  ai(guard).addAggro(main, 5);
  client->wait(3);
  EXPECT_THAT(goal(guard), At(11, 12));
  // Dropping the value to 0 ends the fight, and the patrol goes on to its later points.
  ai(guard).doBehavior(Forget);
  client->wait(5);
  EXPECT_EQ(ai(guard).getAIState(), EAIStateType::Idle);
  EXPECT_THAT(guard.getPos(), At(13, 14));
  EXPECT_THAT(main.getThreatList()->getData(), ElementsAre(guard.getID()))
      << "the entry stays, with the value 0";
}

TEST_F(BehaviorTest, AMonsterLeavesALopsidedCrowd) {
  // It goes where the ring of 4 around the player meets the circle of 2 around its nearest on the fuller
  // side.
  const struct {
    const char* what;
    ZQVector2 self;
    std::vector<ZQVector2> crowd;  // from the player
    double roll;
    ZQVector2 goal;
    bool walking = false;
  } cases[] = {{"three against one", {3, 0}, {{3, 1}, {3, 1.5}, {2, 1.5}, {3, -0.5}}, 49, {3.924, -0.774}},
               {"on a line without a slope", {0, 3}, {{-1, 3}}, 0, {0.774, 3.924}},
               {"three against two", {3, 0}, {{3, 1}, {3, 1.5}, {2, 1.5}, {3, -0.5}, {3, -1}}, 0, {3, 0}},
               {"its neighbour is leaving", {0, 3}, {{-1, 3}}, 0, {0, 3}, true},
               {"no luck", {3, 0}, {{3, 1}}, 50, {3, 0}},
               {"too far out", {4.5, 0}, {{4, 1}}, 0, {4.5, 0}}};
  for (const auto& one : cases) {
    const ZQVector2 centre = main.getPos();
    // In the first case three stand on one side and one on the other. The goal (3.924, -0.774) is
    // 4 from the player and 2 from (3, 1), the nearest of the three. Three against two is not
    // uneven enough, a neighbour that is walking away isn't counted, and the roll must be below
    // 50.
    const ZQActor& monster = provoke(Dummy, centre + one.self);
    for (const ZQVector2& member : one.crowd) {
      ZQActor& neighbour = spawn(Dummy, centre + member);
      if (one.walking) neighbour.tryMoveTo(10, 15);
    }
    presetRolls({0, one.roll});
    ai(monster).doBehavior(Scatter);
    EXPECT_THAT(goal(monster) - centre, At(one.goal.fX, one.goal.fY)) << one.what;
    presetRolls({});
    actors.removeAllExceptMain();
  }
}

}  // namespace
}  // namespace zq

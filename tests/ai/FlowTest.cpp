/*
 * Checks how a monster picks a skill, walks into reach, casts and reacts to the outcome. Each test
 * provokes a monster whose row names one group of phases, then reads the skills that hit, the
 * walking goal and the voices of the behaviours that followed. Where chance plays a part, the
 * rolls are preset in the order in which the AI asks for them, so they must be set right before
 * the update that uses them.
 */
#include "FightTest.h"
#include "skill/ActorSkill.h"

namespace zq {
namespace {

class FlowTest : public FightTest {
 protected:
  // Groups of the table of phases.
  enum { ByDistance = 2, ByChance, ByCD, ThreeBars, Healer, Raiser, Singer, NoRows, Stomper, NoMP, Slow };

  // Its first choice, for a target in the reach of all skills or of that choice; 0 for none.
  int firstSkill(int group, double distance, const std::vector<double>& rolls = {}) {
    // One update is one decision. The monster is removed again so that it can't disturb the next
    // call, but the hits stay for the caller to look at.
    const ZQActor& monster = provoke(Fighter + group, {20 + distance, 15});
    hits.clear();
    presetRolls(rolls);
    ai(monster).update();
    actors.removeActor(monster.getID());
    return hits.empty() ? 0 : hits[0].skill;
  }
};

TEST_F(FlowTest, TheRulesChooseBySkillRangeAndByWeight) {
  // A target exactly 2 away is already one for Spit, though Bite reaches 2; at 8 there is nothing
  // longer, so Hurl still serves.
  for (const auto& [distance, skill] : {std::pair{1.0, Bite}, {2.0, Spit}, {6.0, Hurl}, {8.0, Hurl}})
    EXPECT_EQ(firstSkill(ByDistance, distance), skill) << distance;
  // The weights are 30, 30 and an empty one that takes what is left of 100: below 30 is Bite,
  // below 60 Spit, below 100 Hurl, and a roll of 100 chooses nothing.
  for (const auto& [roll, skill] :
       {std::pair<double, int>{29, Bite}, {30, Spit}, {59, Spit}, {60, Hurl}, {99, Hurl}, {100, 0}})
    EXPECT_EQ(firstSkill(ByChance, 1, {roll}), skill) << roll;
  EXPECT_EQ(firstSkill(NoRows, 1), 0);
}

TEST_F(FlowTest, AMonsterWalksWellIntoRangeTurnsCastsAndDoesWhatFollowsThatSkill) {
  ZQActor& monster = provoke(Fighter + ByDistance, {20, 25});
  client->frame();
  EXPECT_THAT(goal(monster), At(20, 19.5)) << "(8 - 0.5) * 0.6 from its target";
  ASSERT_TRUE(awaitHits(1));
  EXPECT_EQ(hits[0].skill, Hurl);
  EXPECT_EQ(hits[0].caster, monster.getID());
  EXPECT_EQ(hits[0].target, main.getID());
  EXPECT_TRUE(monster.getFightingStatus());
  EXPECT_THAT(host(monster).dir, At(0, -1));
  EXPECT_TRUE(client->waitUntil(2, [] { return heard(41) == 1; }));
  // Voice 43 follows Spit, so it would betray a mix-up of the lists.
  EXPECT_EQ(heard(43), 0);
}

TEST_F(FlowTest, ANewTargetGetsANewChoice) {
  ZQActor &monster = provoke(Fighter + ByDistance, {20, 27}), &near = spawn(Dummy, {21, 19.5});
  client->frame();
  ASSERT_TRUE(monster.isMoving()) << "to hurl at the player";
  // The Dummy shares the monster's faction until now and would be no foe; its 50 then outweighs
  // the player's 10.
  near.setFactionID(main.getFactionID());
  ai(monster).addAggro(near, 50);
  ASSERT_TRUE(awaitHits(1));
  EXPECT_EQ(hits[0].target, near.getID());
  EXPECT_EQ(hits[0].skill, Bite);
}

TEST_F(FlowTest, WhoCannotActWaitsInsteadOfBeingRefused) {
  ZQActor& monster = provoke(Fighter + ByDistance, {21, 15});
  monster.hitFly(1);
  client->wait(0.5);
  EXPECT_EQ(heard(42), 0) << "what follows a refused bite";
  EXPECT_THAT(hits, IsEmpty());
  EXPECT_TRUE(awaitHits(1));
}

TEST_F(FlowTest, WhatFollowsASkillWaitsForItsWholeTime) {
  // This skill takes 3000 ms: at 2.9 seconds nothing may have followed, at 3.2 it must have.
  provoke(Fighter + Slow, {21, 15});
  client->wait(2.9);
  EXPECT_EQ(heard(41), 0);
  client->wait(0.3);
  EXPECT_EQ(heard(41), 1);
}

TEST_F(FlowTest, AMonsterKeepsAStepFromItsTargetAndFansOut) {
  config.fMonsterMoveRandomAngle = 180;
  const ZQActor& monster = provoke(Fighter + Stomper, {26, 15});
  presetRolls({180});
  ai(monster).update();
  EXPECT_THAT(hits, IsEmpty()) << "a skill around the caster has a reach too";
  // Stomp reaches 2, and (2 - 0.5) * 0.6 is just 0.9, so the least distance of 1 holds. The roll
  // of 180 turns the approach a quarter round the player, from +x to +y.
  EXPECT_THAT(goal(monster), At(20, 16));
}

TEST_F(FlowTest, WhenAllSkillsCoolDownTheFirstOnesBehaviourRuns) {
  provoke(Fighter + ByCD, {21, 15});
  client->wait(3);
  // Both cool down for 5 seconds, so the rest of the 3 goes to behaviour 42, which stands beside
  // Slam; 41 stands beside the 0 and 43 beside Smash.
  EXPECT_THAT(skillsHit(), ElementsAre(Slam, Smash));
  EXPECT_GT(heard(42), 0);
  EXPECT_EQ(heard(41) + heard(43), 0);
}

TEST_F(FlowTest, PhasesAreEqualBarsOfHP) {
  ZQActor& monster = spawn(Fighter + ThreeBars, {21, 15});
  // Each bar is a third of the whole: of 300, 201 is 1 % into the third and 200 a full second. For
  // 68 of 100, 68 * 3 = 204 leaves 4 %. In the last case HP times 3 is 3000000000, more than 32
  // bits with a sign can hold.
  const struct {
    int most, hp, phase;
    double percent;
  } cases[] = {{300, 300, 3, 100}, {300, 201, 3, 1}, {300, 200, 2, 100}, {300, 150, 2, 50},
               {300, 101, 2, 1},   {300, 1, 1, 1},   {100, 68, 3, 4},    {2000000000, 1000000000, 2, 50}};
  for (const auto& one : cases) {
    monster.setHPMax(one.most);
    monster.setHP(one.hp);
    EXPECT_EQ(ai(monster).getCurPhase(), one.phase) << one.hp;
    EXPECT_DOUBLE_EQ(ai(monster).getHPPercentInPhase(), one.percent) << one.hp;
  }
  monster.setHP(0);
  EXPECT_EQ(ai(monster).getCurPhaseData(), nullptr);
}

TEST_F(FlowTest, AnHPSkillComesOnceInEachPhaseButAgainWhenCut) {
  ZQActor& monster = provoke(Fighter + ThreeBars, {21, 15});
  monster.getActorSkill().addMainSkill(Chant, 1);
  // 251 is 51 % of the top bar, so the skill set for 50 % must wait and Hurl comes first.
  monster.setHP(251);
  ASSERT_TRUE(awaitHits(1));
  monster.setHP(250);
  ASSERT_TRUE(client->waitUntil(3, [&] { return monster.getActorSkill().isSing(Chant); }));
  // The cut Chant never lands and doesn't count as used, so it is sung again; the second one lands
  // and brings voice 44.
  monster.cutSkill(Chant);
  ASSERT_TRUE(awaitHits(3));
  EXPECT_EQ(heard(44), 1);
  monster.setHP(150);
  ASSERT_TRUE(awaitHits(5));
  EXPECT_THAT(skillsHit(), ElementsAre(Hurl, Chant, Hurl, Chant, Spit));
  EXPECT_EQ(heard(45), 1);

  actors.removeActor(monster.getID());
  ZQActor& next = provoke(Fighter + ThreeBars, {21, 15});
  // The manager hands out the same object again, so what the last monster used up must have been
  // cleared.
  ASSERT_EQ(&next, &monster);
  next.setHP(150);
  ASSERT_TRUE(awaitHits(6));
  EXPECT_EQ(hits[5].skill, Chant) << "the next monster in that object has used none";
}

TEST_F(FlowTest, ACutAndARefusalHaveTheirOwnBehaviours) {
  ZQActor& singer = provoke(Fighter + Singer, {21, 15});
  client->wait(0.6);
  // Chant lasts a second, so at 0.6 it is still being sung: the behaviour for a cut runs, not the
  // one for a finish.
  singer.cutSkill(Chant);
  client->wait(0.2);
  EXPECT_EQ(heard(43), 1);
  EXPECT_EQ(heard(41), 0);
  actors.removeActor(singer.getID());

  provoke(Fighter + NoMP, {21, 15});
  // The first frame has the cast refused for want of MP; the behaviour follows in the next.
  client->frame();
  EXPECT_EQ(heard(41), 0);
  client->frame();
  EXPECT_EQ(heard(41), 1);
  EXPECT_THAT(hits, IsEmpty());
}

TEST_F(FlowTest, AHealerSeesToTheHurtAndNotToCorpses) {
  ZQActor &corpse = spawn(Dummy, {23, 15}), &hurt = spawn(Dummy, {23, 16});
  corpse.setHP(0);
  // 90 of 300 HP is 30 % and the limit is below that, so 89 is the first to be healed. The corpse,
  // at 0, is passed over by Mend and is there for Raise.
  hurt.setHP(90);
  EXPECT_EQ(firstSkill(Healer, 1), Hurl) << "30 % is not below 30 %";
  hurt.setHP(89);
  EXPECT_EQ(firstSkill(Healer, 1), Mend);
  EXPECT_EQ(hits.at(0).target, hurt.getID());
  EXPECT_EQ(firstSkill(Raiser, 1), Raise);
  actors.removeActor(corpse.getID());
  EXPECT_EQ(firstSkill(Raiser, 1), Hurl);
}

TEST_F(FlowTest, ACrowdedMonsterStepsAsideBeforeItStrikes) {
  config.fMonsterOverlapCheckPercent = 30;
  spawn(Dummy, {21.5, 15.2});
  // A roll must be below 30 to make it step aside, so 30 strikes and 29 moves. The second roll,
  // -90, picks the side: 1 from the player towards -y.
  EXPECT_EQ(firstSkill(1, 1.5, {30}), Bite);
  hits.clear();
  const ZQActor& boar = provoke(Boar, {21.5, 15});
  presetRolls({29, -90});
  ai(boar).update();
  EXPECT_THAT(hits, IsEmpty());
  EXPECT_THAT(goal(boar), At(20, 14));
  EXPECT_TRUE(awaitHits(1));
}

}  // namespace
}  // namespace zq

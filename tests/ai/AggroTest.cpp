/*
 * Checks whom a monster fights and when it stops. Values enter its list through sight, through an
 * alert from another monster or through `addAggro`, and the highest decides the target that its
 * state machine then attacks. Each entry is mirrored in the threat list of the actor it names, so
 * the tests look at both sides. Time moves only through `client->frame` and `client->wait`, and
 * many checks sit just before and just after a moment to pin an interval down.
 */
#include "FightTest.h"
#include "actor/ZQActorPartner.h"
#include "partner/ZQPartnerManager.h"
#include "skill/ZQCutEventManager.h"

namespace zq {
namespace {

class AggroTest : public FightTest {
 protected:
  // One who stands where it is put.
  ZQActorPartner& bystander(const ZQVector2& pos) {
    // The partner would otherwise act by itself and spoil the distances, so its AI is switched off
    // before it is placed.
    ZQActorPartner& partner = *ZQPartnerManager::Instance().addOfflinePartner(1);
    ai(partner).setEnabled(false);
    partner.syncPos(pos);
    return partner;
  }
  // The ids of the monsters that hold an entry for the main player, not of those it fights.
  const std::vector<std::int64_t>& threats() const { return main.getThreatList()->getData(); }
};

TEST_F(AggroTest, AWolfSeesEveryEnemyAndAlertsThoseAround) {
  // The wolf has the partner 4.5 away and passes the alarm on. The boar at 31 is 7 from the wolf
  // and joins in; the one at 33 is 9 away and stays idle.
  const ZQActor &wolf = spawn(Wolf, {24, 15}), &near = spawn(Boar, {31, 15}), &far = spawn(Boar, {33, 15});
  const ZQActor& partner = bystander({24, 19.5});
  client->frame();
  // The partner's profession has a first hatred of its own.
  for (const ZQActor* monster : {&wolf, &near}) {
    EXPECT_EQ(ai(*monster).getAggroTarget().actor, &partner);
    EXPECT_EQ(ai(*monster).getAggroTarget().value, 25);
    EXPECT_EQ(ai(*monster).getAIState(), EAIStateType::DoSkill);
    EXPECT_EQ(host(*monster).speed, 4);
  }
  // With the partner's 25 gone, the entry worth 10 is left on top, and the partner's threat list
  // loses this boar but keeps the wolf.
  ai(near).removeAggro(partner.getID());
  EXPECT_EQ(ai(near).getAggroTarget().value, 10);
  EXPECT_THAT(threats(), ElementsAre(wolf.getID(), near.getID()));
  EXPECT_THAT(partner.getThreatList()->getData(), ElementsAre(wolf.getID()));
  EXPECT_EQ(ai(far).getAIState(), EAIStateType::Idle);
  EXPECT_EQ(host(far).speed, 1.5);
}

TEST_F(AggroTest, NobodyIsSeenOutOfSightOnUnsafeGroundOrByAPassiveMonster) {
  // This spot is only 2.5 from the wolf, well within the reach shown at the end, so it is the
  // ground that hides the player and not the distance.
  main.syncPos({4.5, 27.5});
  const ZQActor& wolf = spawn(Wolf, {7, 27.5});
  client->wait(1);
  main.syncPos({12.1, 27.5});
  spawn(Boar, {13, 27.5});
  client->wait(1);
  EXPECT_THAT(threats(), IsEmpty());
  // The wolf's sight ends at about 5: from x = 7, the player at 12.1 is 5.1 away and unseen, at
  // 11.9 it is 4.9 away and becomes the target. The boar, much nearer, never reacts.
  main.syncPos({11.9, 27.5});
  client->wait(0.6);
  EXPECT_EQ(ai(wolf).getFightTarget(), &main);
}

TEST_F(AggroTest, SightIsCheckedTwiceASecondAndTheWayFromHomeEveryTwo) {
  ZQActor& wolf = spawn(Wolf, {31, 15});
  client->frame();
  main.syncPos({30, 15});
  client->wait(0.4);
  EXPECT_THAT(threats(), IsEmpty());
  client->wait(0.2);
  EXPECT_THAT(threats(), ElementsAre(wolf.getID()));

  // Switching the AI off stops the wolf from acting but not the check of its distance from home,
  // which heals it about two seconds after it was put 11 away.
  ai(wolf).setEnabled(false);
  wolf.setHP(120);
  wolf.syncPos({20, 15});
  client->wait(1.8);
  EXPECT_EQ(wolf.getHP(), 120);
  client->wait(0.3);
  EXPECT_EQ(wolf.getHP(), 300);
}

TEST_F(AggroTest, MonstersFindEnemiesAmongOtherMonstersToo) {
  ZQActor &wolf = spawn(Wolf, {30, 15}), &kin = spawn(Boar, {31, 15}), &stranger = spawn(Boar, {32, 15});
  const auto enemiesOf = [&](const ZQActor& actor) {
    return actors.findActorsByRange(actor, {30, 15}, 5, true);
  };
  EXPECT_THAT(enemiesOf(wolf), IsEmpty());
  stranger.setFactionID(5);
  EXPECT_THAT(enemiesOf(wolf), ElementsAre(&stranger));
  // That faction has no rule, so it has no friends, not even its own.
  wolf.setFactionID(5);
  kin.setFactionID(5);
  // The order matters too: results come nearest first, 1 away before 2 away.
  EXPECT_THAT(enemiesOf(wolf), ElementsAre(&kin, &stranger));
}

TEST_F(AggroTest, TheSearchGridFindsWhatALookAtEverybodyWould) {
  // Coordinates run from -20 to 40, so the grid has to cope with negative ones.
  const auto anywhere = [] { return ZQVector2{randomFraction() * 60 - 20, randomFraction() * 60 - 20}; };
  std::vector<ZQActor*> all{&main};
  for (int i = 0; i < 150; ++i) all.push_back(&spawn(Dummy, anywhere()));
  // Index 0 is the main player, who is therefore found by searches but never moved, given away or
  // used as the asker.
  const auto anyone = [&]() -> ZQActor& { return *all[randomInt(1, 150)]; };
  std::size_t found = 0;
  for (int round = 0; round < 600; ++round) {
    // All within one frame. For the first half the monsters without an owner are of one faction.
    ZQActor& changed = anyone();
    if (round % 3 == 0) changed.syncPos(anywhere());
    if (round % 9 == 1) changed.setOwnerID(main.getID());
    // Owned monsters change faction from the start, the rest only after round 300. Moves, owners
    // and factions change between searches without a frame, so an index refreshed once a frame
    // would give stale answers.
    if (changed.getOwnerID() != 0 || round > 300) changed.setFactionID(round % 2 ? 1 : 4);

    const ZQActor& asker = anyone();
    const ZQVector2 centre = anywhere();
    const double radius = round % 10 == 0 ? 40 : randomFraction() * 6;
    const bool enemies = round % 4 != 3;
    std::vector<ZQActor*> expected;
    // The plain search that the grid must agree with: it leaves out the asker, counts a distance
    // equal to the radius, and in one round of four asks for friends instead of enemies.
    std::ranges::copy_if(all, std::back_inserter(expected), [&](const ZQActor* actor) {
      return actor != &asker && asker.isEnemy(actor) == enemies &&
             (actor->getPos() - centre).length() <= radius;
    });
    std::ranges::sort(expected, {},
                      [&](const ZQActor* actor) { return (actor->getPos() - centre).length(); });
    ASSERT_THAT(actors.findActorsByRange(asker, centre, radius, enemies), testing::ElementsAreArray(expected))
        << round;
    ASSERT_EQ(actors.isAnyActorInRange(asker, centre, radius, enemies), !expected.empty()) << round;
    found += expected.size();
  }
  // Guards against a run in which nearly all searches come back empty and agree for that reason
  // alone.
  EXPECT_GT(found, 1000u);
}

TEST_F(AggroTest, TheHighestValueAboveZeroIsFoughtUnlessATargetIsForced) {
  ZQActor &boar = spawn(Boar, {30, 15}), &other = spawn(Boar, {30, 17}), &partner = bystander({22, 15});
  // The 99 belongs to a fellow boar and doesn't make it a target, and main's 0 is not above zero,
  // so nobody is fought yet.
  ai(boar).addAggro(other, 99);
  ai(boar).addAggro(main, 0);
  EXPECT_EQ(ai(boar).getFightTarget(), nullptr);
  ai(boar).addAggro(partner, 7);
  ai(boar).addAggro(main, 3);
  EXPECT_EQ(ai(boar).getFightTarget(), &partner);
  // `addAggro` sums: 3 + 4 ties with the partner's 7, and main's entry was made first. `setAggro`
  // replaces, so the 6 below drops main behind again.
  ai(boar).addAggro(main, 4);
  EXPECT_EQ(ai(boar).getFightTarget(), &main) << "the older of two equal entries";
  ai(boar).setAggro(main, 6);
  EXPECT_EQ(ai(boar).getFightTarget(), &partner);
  ai(boar).setForcedFightTarget(&other);
  EXPECT_EQ(ai(boar).getFightTarget(), &other);
  // A forced target that leaves the world must be let go, and the choice by value returns.
  actors.removeActor(other.getID());
  EXPECT_EQ(ai(boar).getFightTarget(), &partner);
}

TEST_F(AggroTest, OnlyAPassiveMonsterIsWokenByTheHurtSignal) {
  ZQActor &boar = spawn(Boar, {30, 15}), &wolf = spawn(Wolf, {30, 17}), &partner = bystander({22, 15});
  for (ZQActor* actor : {&boar, &wolf, &partner})
    ZQCutEventManager::Instance().onEvent(*actor, ECutEventType::Hurt);
  EXPECT_EQ(ai(boar).getAIState(), EAIStateType::DoSkill);
  EXPECT_EQ(ai(wolf).getAIState(), EAIStateType::Idle);
  EXPECT_EQ(ai(partner).getAIState(), EAIStateType::Idle);
}

TEST_F(AggroTest, AHoldDelaysTheFightUnlessABlowWakesTheMonster) {
  constexpr int kLongHold = 23;
  ZQActor &woken = spawn(Boar, {21, 15}), &waiting = spawn(Boar, {19, 15});
  for (ZQActor* boar : {&woken, &waiting}) {
    // The second roll is the hold time in seconds, hence the strike between 4.8 and 5.1 below.
    presetRolls({0, 5, 0});
    ai(*boar).doBehavior(kLongHold);
  }
  ZQCutEventManager::Instance().onEvent(woken, ECutEventType::Hurt);
  for (ZQActor* boar : {&woken, &waiting}) ai(*boar).addAggro(main, 10);
  const auto hasStruck = [&](const ZQActor& boar) {
    return std::ranges::count(hits, boar.getID(), &Hit::caster) > 0;
  };
  client->frame();
  EXPECT_TRUE(hasStruck(woken));
  client->wait(4.8);
  EXPECT_FALSE(hasStruck(waiting));
  client->wait(0.3);
  EXPECT_TRUE(hasStruck(waiting));
}

TEST_F(AggroTest, ANewbornWaitsItsTime) {
  provoke(Hatchling, {21, 15});
  client->wait(1.9);
  EXPECT_THAT(hits, IsEmpty());
  client->wait(0.2);
  EXPECT_THAT(skillsHit(), ElementsAre(Bite));
}

TEST_F(AggroTest, TheDeadAndTheDistantAreForgotten) {
  ZQActor &boar = provoke(Boar, {21, 15}), &dead = bystander({22, 15}), &distant = bystander({37, 15});
  ai(boar).setEnabled(false);
  ai(boar).addAggro(dead, 50);
  // 37 is 16 away from the boar. Both entries vanish within the two-second check, even with the AI
  // off, and the distant partner's threat list is cleared with them.
  ai(boar).addAggro(distant, 60);
  dead.setHP(0);
  client->wait(2.1);
  EXPECT_EQ(ai(boar).getAggroTarget().actor, &main);
  EXPECT_THAT(distant.getThreatList()->getData(), IsEmpty());
}

TEST_F(AggroTest, PulledTooFarAMonsterWalksHomeHealedButADeadOneStaysDead) {
  ZQActor &boar = provoke(Boar, {31.5, 15}), &corpse = provoke(Boar, {31.5, 18});
  boar.setHP(120);
  // Both are now more than 10 from where they appeared. The corpse dies only after the move, so
  // distance alone would send it home too.
  for (ZQActor* monster : {&boar, &corpse}) monster->syncPos({21, 15});
  corpse.setHP(0);
  client->frame();
  EXPECT_EQ(boar.getHP(), 300);
  EXPECT_EQ(ai(boar).getAIState(), EAIStateType::Idle);
  EXPECT_THAT(goal(boar), At(31.5, 15));
  EXPECT_EQ(host(boar).speed, 1.5);
  EXPECT_TRUE(corpse.isDead());
  EXPECT_THAT(threats(), ElementsAre(corpse.getID()));
}

TEST_F(AggroTest, ARemovedMonsterLeavesTheThreatListsAndItsObjectStartsAnew) {
  ZQActor* first = &provoke(Boar, {21, 15});
  ai(*first).setEnabled(false);
  actors.removeActor(first->getID());
  EXPECT_THAT(threats(), IsEmpty());
  const ZQActor& second = spawn(Boar, {21, 15});
  // The same object comes back from the pool. The first was disabled, so the hit awaited below
  // also shows that the AI is switched on again.
  ASSERT_EQ(&second, first);
  EXPECT_EQ(ai(second).getAggroTarget().actor, nullptr);
  ai(second).addAggro(main, 1);
  EXPECT_TRUE(awaitHits(1));
}

TEST_F(AggroTest, NothingIsDoneWhileDisabledDeadOrTheDungeonStands) {
  ZQActor& boar = provoke(Boar, {21, 15});
  ai(boar).setEnabled(false);
  client->wait(1);
  ai(boar).setEnabled(true);
  dungeon.bPlayDialog = true;
  client->wait(1);
  EXPECT_EQ(ai(boar).getAIState(), EAIStateType::FindTarget);
  EXPECT_THAT(hits, IsEmpty());
  dungeon.bPlayDialog = false;
  client->frame();
  EXPECT_THAT(skillsHit(), ElementsAre(Bite)) << "from taking up the target to the blow in one update";
  boar.setHP(0);
  // The state is forced because death may have changed it; that it stays put shows that no update
  // ran.
  ai(boar).setAIState(EAIStateType::FindTarget);
  client->wait(1);
  EXPECT_EQ(ai(boar).getAIState(), EAIStateType::FindTarget);
}

}  // namespace
}  // namespace zq

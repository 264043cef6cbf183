/*
 * Checks the AI of those who accompany the player. Partners join through the partner manager, and
 * their places, targets and attacks are then read from their position, their walking goal and the
 * noted hits. Pets are made by the actor manager and tied to the player by owner and faction,
 * while script callbacks append to a shared event list, which shows when they fight, cast or move.
 * Both build on the fixture's dungeon, with the player at (20, 15).
 */
#include "FightTest.h"
#include "actor/ZQActorPartner.h"
#include "actor/ZQActorPet.h"
#include "ai/serverfunc.h"
#include "partner/ZQPartnerManager.h"

namespace zq {
namespace {

class PartnerTest : public FightTest {
 protected:
  enum { Plain = 1, WithScript };
  // The result is dereferenced, so the row must exist and a place must be free; tests that expect
  // a refusal call the manager directly.
  ZQActorPartner& join(int row) { return *partners.addOfflinePartner(row); }
  ZQPartnerManager& partners = ZQPartnerManager::Instance();
};

TEST_F(PartnerTest, TheFormationFollowsTheProfessionsThePlayersFacingAndTheWalls) {
  // Alone, profession 2 takes index 2 of the formation, the offset (-2, 0), so 18. With profession
  // 1 the pair is looked up as 12 and gets 3;2: the newcomer takes (0, 2), the first keeps its
  // place behind.
  const ZQActor& first = join(Plain);
  EXPECT_THAT(first.getPos(), At(18, 15));
  EXPECT_THAT(join(WithScript).getPos(), At(20, 13));
  main.setDir(90);
  EXPECT_THAT(partners.getFormatPos(first.getID()), At(20, 13));
  // Two behind would now be y = -0.9, outside the map, so the place flips to the player's other
  // side: 1.1 + 2 = 3.1.
  main.syncPos({20, 1.1});
  EXPECT_THAT(partners.getFormatPos(first.getID()), At(20, 3.1));
  EXPECT_EQ(partners.addOfflinePartner(0), nullptr);
  join(Plain);
  join(Plain);
  // Four have joined by now, so a valid row is refused too.
  EXPECT_EQ(partners.addOfflinePartner(Plain), nullptr);
}

TEST_F(PartnerTest, AnIdlePartnerGoesToItsPlaceOnlyWhenTooFarOrTooNear) {
  ZQActor& partner = join(Plain);
  // The player is at 20, so these are 6.5, 5.5, 1.5 and 0.5 away. The outer two send the partner
  // to its place at 18; for the middle two the goal is where it already stands.
  for (const auto& [x, walksTo] : {std::pair{26.5, 18.0}, {25.5, 25.5}, {21.5, 21.5}, {20.5, 18.0}}) {
    partner.syncPos({x, 15});
    client->wait(0.15);
    EXPECT_THAT(goal(partner), At(walksTo, 15)) << x;
  }
  config.fPartnerMoveLessThan = 3;
  partner.syncPos({18, 15});
  // It is already in its place, so there is nothing to walk and the only trace is its facing,
  // which must turn from 90 back to the player's.
  partner.setDir(90);
  client->wait(0.15);
  EXPECT_THAT(host(partner).dir, At(1, 0));
}

TEST_F(PartnerTest, ItFightsThePlayersTargetThenThoseWhoAttackedAndGoesBack) {
  // A Dummy names no group of phases and lands no hit of its own, so the noted hits are the
  // partner's.
  ZQActor &partner = join(Plain), &attacker = provoke(Dummy, {24, 15}), &chosen = spawn(Dummy, {20, 19});
  main.setBattleActorID(chosen.getID());
  ASSERT_TRUE(awaitHits(1));
  chosen.setHP(0);
  ASSERT_TRUE(awaitHits(2));
  EXPECT_EQ(hits[0].target, chosen.getID());
  EXPECT_EQ(hits[1].target, attacker.getID());
  attacker.setHP(0);
  client->wait(3);
  EXPECT_THAT(partner.getPos(), At(18, 15));
}

TEST_F(PartnerTest, TheirFoesAreForgottenWhenTheyLeave) {
  join(Plain);
  const ZQActor& attacker = provoke(Dummy, {24, 15});
  EXPECT_EQ(partners.getThreatTarget(), &attacker);
  partners.removeAllOfflinePartner();
  EXPECT_EQ(partners.getThreatTarget(), nullptr);
}

TEST_F(PartnerTest, AnAlertDoesNotFreezeIt) {
  const ZQActor& partner = join(Plain);
  ai(partner).addAggro(provoke(Dummy, {19, 15}), 10);
  EXPECT_TRUE(awaitHits(1));
}

TEST_F(PartnerTest, ItHoldsBeforeADistantTargetAndAllTheLivingCatchUpWithThePlayer) {
  ZQActor &partner = join(Plain), &other = join(WithScript), &dead = join(Plain);
  dead.setHP(0);
  // Copies, taken before anything moves, to compare with later.
  const ZQVector2 place = partner.getPos(), grave = dead.getPos();
  provoke(Dummy, {20, 27.5});
  client->wait(1);
  EXPECT_EQ(partner.getPos(), place);
  // With its AI off, this partner must still be brought along by the player's jump of 17.
  ai(other).setEnabled(false);
  main.syncPos({37, 15});
  client->frame();
  EXPECT_THAT(partner.getPos(), At(37, 15));
  EXPECT_THAT(other.getPos(), At(37, 15));
  EXPECT_TRUE(other.isMoving());
  EXPECT_EQ(dead.getPos(), grave);
}

TEST_F(PartnerTest, ItsScriptDecidesEveryAttack) {
  const ZQActor& partner = join(WithScript);
  provoke(Dummy, {19, 15});
  ASSERT_TRUE(awaitHits(3));
  EXPECT_THAT(skillsHit(), ElementsAre(Spit, Spit, Spit))
      << "its first common attack, as it has no skill unlocked";
  // The script counts in variable 1, which must keep up with the three hits.
  EXPECT_GE(C_GetAIVar(partner.getID(), 1), 3);
  for (int id = 0; id <= 60; ++id)
    EXPECT_EQ(makePartnerScript(id).has_value(), (id >= 1 && id <= 26) || (id >= 51 && id <= 59)) << id;
}

class PetTest : public FightTest {
 protected:
  PetTest() {
    config.fPetFollowR = 4;
    config.fPetTransportR = 12;
    const auto note = [this](const char* event) {
      return [this, event](ZQActorPet&) { events.push_back(event); };
    };
    // Key 7 is the iTalkScript of pet row 1, which summon() uses; with another key no event would
    // be noted.
    ZQDesignerScriptRegistry::Instance().add(EDesignerScriptKind::Pet, 7,
                                             {.onSetBattle = note("battle"),
                                              .onDoSkill = note("skill"),
                                              .onMove = note("move"),
                                              .onDead = note("dead")});
  }
  ZQActorPet& summon(const ZQVector2& pos, double facing = 0) {
    ZQActorPet& pet = *actors.addPet(1);
    pet.setOwnerID(main.getID());
    pet.setFactionID(main.getFactionID());
    pet.syncPos(pos);
    pet.setDir(facing);
    return pet;
  }
  std::vector<std::string> events;
};

TEST_F(PetTest, ItFollowsByDistanceMovementAndFacing) {
  // With a follow radius of 4, a pet 5 behind walks to 20 - 4 = 16, or to 18 when it faces another
  // way. At 3 it stays, unless both walk, when it drops back to 16; at 1.9 its own walk to 30 goes
  // on. Beyond 12 it is put at 16 at once, without a move event. At 4.05 the missing 0.05 is not
  // worth a step.
  const struct {
    double behind, facing;
    bool bothWalk;
    double goal;
    std::size_t moves;
  } cases[] = {{5, 0, false, 16, 1},  {5, 90, false, 18, 1},  {3, 0, false, 17, 0},      {3, 0, true, 16, 1},
               {1.9, 0, true, 30, 0}, {13, 90, false, 16, 0}, {4.05, 0, false, 15.95, 0}};
  for (const auto& one : cases) {
    events.clear();
    ZQActorPet& pet = summon({20 - one.behind, 15}, one.facing);
    if (one.bothWalk)
      for (ZQActor* actor : std::initializer_list<ZQActor*>{&pet, &main}) actor->pushNormalMoveEvent(30, 15);
    // A direct update passes no time, so the goal is read before anyone has walked.
    ai(pet).update();
    EXPECT_THAT(goal(pet), At(one.goal, 15)) << one.behind;
    EXPECT_EQ(events.size(), one.moves) << one.behind;
    main.stopMove();
    actors.removeActor(pet.getID());
  }
}

TEST_F(PetTest, ItAttacksTheSelectedEnemyWithItsFirstReadySkill) {
  ZQActorPet& pet = summon({18, 15});
  pet.setSkills({Slam, Smash}, {3, 2});
  // The change to SetBattle gives the one "battle" event; None adds nothing.
  pet.onActorPetState(EActorPetState::SetBattle);
  pet.onActorPetState(EActorPetState::None);
  ZQActor& enemy = spawn(Dummy, {20, 27.5});
  main.setSelectActorID(enemy.getID());
  client->wait(1);
  EXPECT_THAT(pet.getPos(), At(18, 15)) << "too far from the owner";
  enemy.syncPos({22, 15});
  client->wait(3);
  // Both skills cool down for 5 seconds, so neither can come twice within these 3.
  ASSERT_THAT(skillsHit(), ElementsAre(Slam, Smash));
  EXPECT_EQ(hits[0].level, 3);
  EXPECT_EQ(hits[1].level, 2);
  EXPECT_EQ(hits[1].target, enemy.getID());
  EXPECT_THAT(events, ElementsAre("battle", "skill", "skill"));
  enemy.setHP(0);
  client->wait(0.1);
  EXPECT_EQ(ai(pet).getAIState(), EAIStateType::Idle);
}

TEST_F(PetTest, ItSparesASelectedFriendAndCatchesUpInMidFight) {
  ZQActorPet& pet = summon({18, 15});
  pet.setSkills({Hurl}, {1});
  ZQActor& selected = spawn(Dummy, {24, 15});
  main.setSelectActorID(selected.getID());
  ASSERT_TRUE(awaitHits(1));
  // The pet at 18 is now 13 away, beyond the 12, so it is moved to 31 - 4 = 27 although its enemy
  // still lives.
  main.syncPos({31, 15});
  client->frame();
  EXPECT_THAT(pet.getPos(), At(27, 15));
  selected.setFactionID(main.getFactionID());
  EXPECT_EQ(ai(pet).getFightTarget(), nullptr);
}

TEST_F(PetTest, OutsideADungeonItOnlyFollows) {
  enter(Town);
  main.syncPos({12, 4});
  ZQActorPet& pet = summon({7, 4});
  pet.setSkills({Slam}, {1});
  ZQActor& enemy = *actors.addEctypeMonster(Dummy, {13, 4});
  main.setSelectActorID(enemy.getID());
  // The target is found even here, so it is the place that keeps the pet idle, not a lack of
  // enemies.
  ASSERT_EQ(ai(pet).getFightTarget(), &enemy);
  client->wait(0.2);
  EXPECT_EQ(ai(pet).getAIState(), EAIStateType::Idle);
  EXPECT_THAT(events, ElementsAre("move"));
}

}  // namespace
}  // namespace zq

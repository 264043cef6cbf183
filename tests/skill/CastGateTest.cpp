// Whether a cast may start, and at what.
#include "core/ZQGameString.h"
#include "skill/SkillConstants.h"
#include "skill/SkillTest.h"
#include "ui/uinotification.h"

namespace zq {
namespace {

using Code = ESkillResultCode;
using Kind = ESkillTargetType;

class CastGateTest : public SkillTest {
 protected:
  // Polls for up to ten seconds, as the text need not be on the screen in the frame of the cast.
  bool told(const char* key) {
    return client->waitUntil(10, [&] {
      return HeadlessUI::shows(HeadlessUI::Instance().screenText("uinotification"), gameText(key));
    });
  }
};

// The cases run from missing actors and rows over costs and states to place. The rows and actors
// pile up from one case to the next, so their order matters.
TEST_F(CastGateTest, EachRefusalHasItsCodeAndCostsNothing) {
  ZQActor& wolf = monster(7, {7, 8});
  EXPECT_FALSE(rules().doSkill(99, A, 1));
  EXPECT_EQ(rules().getLastSkillCode(), Code::Param);
  EXPECT_EQ(cast(player(), 999, 7), Code::Config);

  skill(A).bCostRage = true;
  player().setRage(99);
  EXPECT_EQ(cast(player(), A, 7), Code::Rage);
  skill(B).iMPUse = 101;
  EXPECT_EQ(cast(player(), B, 7), Code::MP);

  status(X).listIEffectType = {EStatusEffectType::Dizzy};
  addBuff(wolf, X);
  EXPECT_EQ(cast(wolf, C, kPlayer), Code::Silence);
  monster(8, {5, 9}).die();
  EXPECT_EQ(cast(*ZQActorManager::Instance().findActorByID(8), C, kPlayer), Code::CasterDead);
  EXPECT_EQ(cast(player(), C, 8), Code::NoTarget)
      << "a dead target is not exchanged for the living one nearby";
  EXPECT_EQ(cast(monster(9, {20, 8}), C, kPlayer), Code::Distance);
  // These two stand about 1.6 apart, well within reach, so it is the ground between them that
  // refuses the cast.
  EXPECT_EQ(cast(monster(10, {10.5, 2.5}), C, add(11, EActorType::Player, {9, 2}).getID()), Code::HeightDiff);
  EXPECT_TRUE(strikes.empty());
  EXPECT_EQ(player().getMP(), 100);

  // A success of canDoSkill does not reset the last code, though a failure sets it. Whoever asks
  // has to go by the returned value.
  EXPECT_TRUE(rules().canDoSkill(skill(C), player(), &wolf));
  EXPECT_EQ(rules().getLastSkillCode(), Code::HeightDiff) << "asking alone leaves the code";
  // The wolf is still dizzy, as no frame has passed. The argument lifts the status check for one
  // call, the field of the row below for each cast of that skill.
  EXPECT_TRUE(rules().doSkill(7, C, 1, kPlayer, std::nullopt, /*ignoreStatus=*/true));
  skill(D).bIgnoreStatusEffect = true;
  EXPECT_EQ(cast(wolf, D, kPlayer), Code::Success);
}

TEST_F(CastGateTest, OnlyThePlayerIsToldAndTheManaTextsTakeTurns) {
  skill(A).iMPUse = 101;
  // The refusal of a monster shows no text and takes no turn: the player still begins with the
  // first.
  cast(monster(7, {20, 8}), A);
  for (const char* key : {"ESkillResultCode_MP0", "ESkillResultCode_MP1", "ESkillResultCode_MP2",
                          "ESkillResultCode_MP3", "ESkillResultCode_MP4", "ESkillResultCode_MP0"}) {
    cast(player(), A);
    EXPECT_TRUE(told(key)) << key;
    // Lets the text leave the screen, so that the next check cannot be met by an old one. After
    // the fifth text the first comes again.
    wait(10);
  }
  EXPECT_EQ(cast(player(), B), Code::NoTarget);
  EXPECT_TRUE(told("ESkillResultCode_NoTarget"));
}

TEST_F(CastGateTest, ANegativeConditionSparesTheInvincible) {
  status(X).listIEffectType = {EStatusEffectType::Invincibility};
  addBuff(monster(7, {7, 8}), X);
  monster(8, {7, 9});
  for (const int harmless : {0, 2, 77}) {
    skill(A).iRefuseOtherID = harmless;
    EXPECT_EQ(cast(player(), A, 7), Code::Success) << harmless;
  }
  // Of the four values tried here, 1 is the one that spares an invincible target. The other
  // monster can still be hit with it.
  skill(A).iRefuseOtherID = 1;
  EXPECT_EQ(cast(player(), A, 8), Code::Success);
  EXPECT_EQ(cast(player(), A, 7), Code::TargetInvalid);
  EXPECT_TRUE(told("ESkillResultCode_TargetInvalid"));
}

// The order in which a skill lists its kinds does not count. Self goes before an enemy even if an
// enemy is given, a teammate before an enemy, and the same faction before a friendly one.
TEST_F(CastGateTest, TheDefaultTargetGoesByAFixedOrderOfKinds) {
  ZQActor &far = monster(7, {9, 8}), &near = monster(8, {7, 8});
  ZQActor &ally = add(9, EActorType::Player, {5, 9}), &mate = add(10, EActorType::Player, {5, 11});
  ally.setFactionID(2);
  ZQActor& partner = add(11, EActorType::Partner, {1, 8});
  partner.setOwnerID(kPlayer);
  const struct {
    std::vector<int> kinds;
    ZQActor *given, *chosen;
  } cases[] = {{{Kind::Enemy, Kind::Self}, &far, &player()},
               {{Kind::Enemy}, &far, &far},
               {{Kind::Enemy}, &ally, &near},
               {{Kind::Enemy, Kind::Teammate}, &far, &partner},
               {{Kind::FriendFaction, Kind::SameFaction}, &ally, &mate},
               {{Kind::FriendFaction}, &far, &ally},
               {{Kind::Owner}, &far, nullptr},
               {{}, &far, nullptr}};
  for (const auto& [kinds, given, chosen] : cases) {
    skill(A).listITargetType = kinds;
    EXPECT_EQ(rules().processDefaultTarget(skill(A), player(), given), chosen)
        << testing::PrintToString(kinds);
  }
  skill(A).listITargetType = {Kind::Owner};
  // The owner is that of the caster: the partner finds the player, while the player above has
  // none.
  EXPECT_EQ(rules().processDefaultTarget(skill(A), partner, &far), &player());
}

TEST_F(CastGateTest, TheHeightRule) {
  // The sign of the difference does not matter and the limit itself is allowed. A limit of 0 still
  // bears a difference of 0.009, and a negative limit switches the rule off.
  const std::tuple<float, double, bool> cases[] = {
      {0, 0.009, true}, {0, -0.01, false}, {2, -2, true}, {2, 2.1, false}, {-1, 500, true}};
  for (const auto& [limit, difference, allowed] : cases) {
    skill(A).fHeightDifference = limit;
    EXPECT_EQ(rules().meetHeightDiff(skill(A), difference), allowed) << limit << " " << difference;
  }
}

TEST_F(CastGateTest, InAJumpOnlyAFixedPointIsMeasuredFromTheAir) {
  // Reports a height of 3 whatever the ground is, one more than the skill below allows.
  struct Jumper : HostActor {
    double GetPosY() override { return 3; }
  } jumper;
  ZQActor& wolf = monster(7, {7, 8});
  wolf.setCSClass(&jumper);
  ZQCsvSkill& row = areaSkill(A, ECenterPosChoseType::Point, 2);
  row.fHeightDifference = 2;
  row.fRangeForClient = 20;
  EXPECT_TRUE(rules().canDoSkill(row, wolf, nullptr, ZQVector2{6, 6}));
  // With a fixed offset the height counts from the caster's own 3, which is more than 2. The point
  // handed in above was measured without the jump.
  row.listFAOECenterPos = {0, 1};
  EXPECT_FALSE(rules().canDoSkill(row, wolf));
  EXPECT_EQ(rules().getLastSkillCode(), Code::HeightDiff);
  // The jumper is a local, so the wolf gets its own host back before this one is gone.
  wolf.setCSClass(&host(wolf));
}

TEST_F(CastGateTest, WhereAnAreaIsCentred) {
  ZQActor& wolf = monster(7, {8, 8});
  const auto aim = [&](std::optional<ZQVector2> pos = std::nullopt) {
    return rules().canDoSkill(skill(A), player(), &wolf, pos);
  };
  ZQCsvSkill& row = areaSkill(A, ECenterPosChoseType::Target, 2);
  EXPECT_EQ(aim().target, &wolf);
  EXPECT_AT(*aim().pos, 8, 8);
  row.fRandomOffsetR = 2;
  // The first roll is the direction and the second the distance: a quarter turn points along y,
  // and 0.75 of the radius 2 is 1.5, so 8 becomes 9.5.
  presetRolls({0.25, 0.75});
  EXPECT_AT(*aim().pos, 8, 9.5);
  row.fRandomOffsetR = 0;

  row.iCenterPosChoseType = ECenterPosChoseType::Point;
  EXPECT_FALSE(aim());
  EXPECT_EQ(rules().getLastSkillCode(), Code::NoTargetPos);
  // The player stands at 5, 8, which makes this 5.1 away.
  EXPECT_FALSE(aim({{10.1, 8}}));
  EXPECT_EQ(rules().getLastSkillCode(), Code::Distance);
  // An offset has exactly two numbers. Three are ignored, and the given point is used, with no
  // target.
  row.listFAOECenterPos = {1, 2, 3};
  EXPECT_AT(*aim({{6, 6}}).pos, 6, 6);
  EXPECT_EQ(aim({{6, 6}}).target, nullptr);

  // One to the right and three ahead, by a turn of this very frame.
  row.listFAOECenterPos = {1, 3};
  EXPECT_AT(*aim({{6, 6}}).pos, 8, 7);
  player().syncLookAt({5, 11});
  // Facing along y now, three ahead leads to 11 and one to the right to 6. Before the turn, ahead
  // was along x and right was down in y.
  EXPECT_AT(*aim().pos, 6, 11);
  // The offset has to lie within range as well, and 4, 4 is about 5.7 away.
  row.listFAOECenterPos = {4, 4};
  EXPECT_FALSE(aim());
}

// A chase starts for the player with a skill aimed at an actor. A monster, or an area around a
// target, is refused and stays where it is.
TEST_F(CastGateTest, ThePlayerChasesAFarTargetAndCastsOnArrival) {
  ZQActor& wolf = monster(7, {15, 8});
  EXPECT_EQ(cast(wolf, A, kPlayer), Code::Distance);
  areaSkill(B, ECenterPosChoseType::Target, 2);
  EXPECT_EQ(cast(player(), B, 7), Code::Distance);
  EXPECT_EQ(HeadlessSkills::Instance().chased(), 0);

  EXPECT_EQ(cast(player(), A, 7), Code::Distance);
  EXPECT_EQ(player().getSelectActorID(), 7);
  wait(0.5);
  // The target moves during the chase. The player has to follow it instead of running to the place
  // it had, and casts once when near enough.
  wolf.syncPos({18, 10});
  wait(3);
  EXPECT_EQ(strikes, (Strikes{{A, 1, kPlayer, 7, 1}}));
  EXPECT_NEAR((wolf.getPos() - player().getPos()).length(), 4.5, 0.3);

  wolf.syncPos({28, 10});
  cast(player(), A, 7);
  frames(2);
  player().pushNormalMoveEvent(27, 10);
  wait(5);
  EXPECT_EQ(strikes.size(), 1u) << "a walk of the player's own ends the chase";
}

TEST_F(CastGateTest, ASwingAroundThePlayerTurnsToAnEnemyAndNeedsItWellInside) {
  ZQCsvSkill& row = areaSkill(A, ECenterPosChoseType::Self, 3);
  row.bNormalAttack = row.bTurnFace = true;
  EXPECT_EQ(cast(player(), A), Code::Success) << "at nobody";

  ZQActor& wolf = monster(7, {5, 10.6});
  add(9, EActorType::Player, {6, 8});
  // The selected player is no enemy, so the selection is dropped and the swing looks for one
  // itself.
  player().setSelectActorID(9);
  EXPECT_EQ(cast(player(), A), Code::Distance);
  EXPECT_EQ(HeadlessSkills::Instance().chased(), 7);
  EXPECT_EQ(player().getSelectActorID(), 0);

  player().stopMove();
  // At 2.6 the swing is refused and the player runs, at 2.5 it goes through, though the area is
  // made with 3.
  wolf.syncPos({5, 10.5});
  // Now the selection and the turn follow: the player looks along y at the wolf.
  EXPECT_EQ(cast(player(), A), Code::Success);
  EXPECT_AT(player().getDir(), 0, 1);
  EXPECT_EQ(player().getSelectActorID(), 7);
}

TEST_F(CastGateTest, ACastStopsTheWalkButNotAnotherPlayersNormalAttack) {
  monster(7, {7, 8});
  ZQActor& other = add(9, EActorType::Player, {6, 8});
  skill(A).bStopMove = skill(B).bStopMove = skill(B).bNormalAttack = true;
  // Each round starts a new walk. The same normal attack leaves the other player walking and stops
  // our own; the last skill does not ask for a stop at all.
  for (const auto& [caster, id, moving] : std::vector<std::tuple<ZQActor*, int, bool>>{
           {&other, B, true}, {&other, A, false}, {&player(), B, false}, {&player(), C, true}}) {
    caster->pushNormalMoveEvent(20, 8);
    EXPECT_EQ(cast(*caster, id, 7), Code::Success);
    EXPECT_EQ(caster->isMoving(), moving) << caster->getID() << " " << id;
  }
}

// A bullet at a place the test chooses, at height 0, that records the effects it is asked to play.
struct Bullet final : SkillBullet {
  const ZQVector2& getCachedPos() const override { return pos; }
  const ZQVector2& getCachedDir() const override { return dir; }
  double getPosY() const override { return 0; }
  double getTerrainY() const override { return 0; }
  int playEffect(int effect, std::int64_t target) override { return effects.emplace_back(effect, target), 1; }
  ZQVector2 pos{20, 8}, dir{0, 1};
  std::vector<std::pair<int, std::int64_t>> effects;
};

TEST_F(CastGateTest, ABulletPaysNothingMeasuresFromItselfAndHitsForItsShooter) {
  monster(7, {6, 8});
  ZQActor& far = monster(8, {22, 8});
  Bullet bullet;
  ZQCsvSkill& row = areaSkill(A, ECenterPosChoseType::None, 1);
  row.iMPUse = 500;
  row.bCostRage = true;
  row.iMeMoveType = EMeMoveType::Teleport;
  row.iCastChainType = 3;
  row.iCastChainEffect = 44;
  const SkillOrigin origin(player(), bullet);
  // Neither the mana of 500 nor the rage is asked for. The distance counts from the bullet at 20,
  // so the far monster is chosen and not the one beside the player.
  EXPECT_EQ(rules().canDoSkill(row, origin).target, &far);
  // The strike has the player as its caster, but the chain effect starts at the bullet. The
  // teleport of the row must not move the player, nor may the hit change the selection.
  rules().processResult(origin, row, 3, &far, std::nullopt);
  EXPECT_EQ(strikes, (Strikes{{A, 3, kPlayer, 8, 1}}));
  EXPECT_EQ(bullet.effects, (decltype(bullet.effects){{44, 8}}));
  EXPECT_AT(player().getPos(), 5, 8);
  EXPECT_EQ(player().getSelectActorID(), 0);

  bullet.pos = {28, 8};
  // Six away from the bullet is too far, and the player must not start running on its behalf.
  EXPECT_FALSE(rules().canDoSkill(row, SkillOrigin(player(), bullet), &far));
  EXPECT_EQ(HeadlessSkills::Instance().chased(), 0);
}

}  // namespace
}  // namespace zq

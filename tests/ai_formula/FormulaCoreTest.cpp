/*
 * Checks the parts that the formulas are built from: the miss and critical tests, the four numbers
 * of a base damage, the order in which they are combined, the level and power tables, and the
 * limits on HP. Expected values follow from the round attributes that the fixture gives to caster
 * and target, and the dictated rolls sit right at the edges where an outcome flips.
 */
#include "ai_formula/FormulaTest.h"

namespace zq {
namespace {

using namespace FormulaSkill;
using FormulaCoreTest = FormulaTest;

// With 0 hit against 4 dodge, rolls up to 50 hit. A bonus shortens the range of the roll: 49
// leaves 51 as the highest, which still misses, and 50 leaves 50, which hits. From there on
// nothing misses.
TEST_F(FormulaCoreTest, MissesByDodgeOverHit) {
  struct Case {
    double hit, dodge;
    float bonus;
    int roll;
    bool misses;
  };
  // A roll above the range that a bonus leaves is the highest in it.
  for (const Case& one : {Case{0, 0, 0, 100, false},
                          {0, 4, 0, 50, false},
                          {0, 4, 0, 51, true},
                          {0, 2, 0, 64, false},
                          {0, 2, 0, 65, true},
                          {30, 30, 0, 80, false},
                          {30, 30, 0, 81, true},
                          {0, 4, 49, 100, true},
                          {0, 4, 50, 100, false},
                          {0, 4, 150, 100, false}}) {
    newActors();
    set(*caster, {{CharAttr_Hit, one.hit}});
    set(*target, {{CharAttr_Dodge, one.dodge}});
    withRolls({static_cast<double>(one.roll)}, [&] {
      // The bonus is the tenth parameter, so nine zeros have to stand before it.
      EXPECT_EQ(miss(caster, *target, paramsOf({0, 0, 0, 0, 0, 0, 0, 0, 0, one.bonus})), one.misses)
          << one.dodge << " " << one.bonus << " " << one.roll;
    });
    EXPECT_EQ(target->hasShowFlag(EShowFlagType::Miss), one.misses);
  }
}

TEST_F(FormulaCoreTest, CritsByTheDifferenceOfBothSides) {
  set(*caster, {{CharAttr_Crit, 3000}, {CharAttr_CritDmgPercent, 50}, {CharAttr_CritDmg, 7}});
  set(*target,
      {{CharAttr_CritResistance, 500}, {CharAttr_CritDmgResistPercent, 20}, {CharAttr_CritDmgResist, 9}});
  // The seven rolls are used by the calls below in order. The chance is 3000 - 500 = 2500, so 2499
  // is critical and 2500 is not.
  withRolls({2499, 2500, 2599, 10000, 1999, 2000, 1}, [&] {
    const Crit hard = crit(caster, *target);
    // A critical hit starts at 2 and adds the difference of the percentages, (50 - 20) / 100. The
    // addend is 7 - 9.
    EXPECT_DOUBLE_EQ(hard.multiplier, 2.3);
    EXPECT_EQ(hard.addend, -2);
    EXPECT_TRUE(target->hasShowFlag(EShowFlagType::CriticalHurt));
    const Crit plain = crit(caster, *target);
    EXPECT_EQ(plain.multiplier, 1);
    EXPECT_EQ(plain.addend, 0);
    EXPECT_TRUE(target->hasShowFlag(EShowFlagType::NormalHurt));
    // The extra chance of 100 moves the edge to 2600, so 2599 is critical, and the extra 0.5
    // raises 2.3 to 2.8.
    EXPECT_DOUBLE_EQ(crit_extra(caster, *target, 100, 0.5).multiplier, 2.8);
    // Even an extra chance of 50000 doesn't make a roll of 10000 critical.
    EXPECT_FALSE(crit_extra(caster, *target, 50000, 0).isCritical());
    EXPECT_TRUE(crit_heal(caster, *target).isCritical());
    EXPECT_FALSE(crit_heal(caster, *target).isCritical());
    set(*target, {{CharAttr_CritDmgResistPercent, 250}});
    // The percentages would give 2 + 0.5 - 2.5 = 0, but a critical hit never falls below 1.1.
    EXPECT_DOUBLE_EQ(crit(caster, *target).multiplier, 1.1);
  });
}

TEST_F(FormulaCoreTest, EachBaseReadsItsOwnAttributes) {
  set(*caster, {{CharAttr_SpecAttack1, 40},
                {CharAttr_SpecAttack2, 20},
                {CharAttr_PhyAttAdditonal, 30},
                {CharAttr_MagAttAdditonal, 11},
                {CharAttr_PhysicalPenetrate, 3000},
                {CharAttr_MagicPenetrate, 500}});
  set(*target, {{CharAttr_SpecDefence1, 3},
                {CharAttr_SpecDefence2, 7},
                {CharAttr_PhyDefAdditonal, 5},
                {CharAttr_MagDefAdditonal, 13},
                {CharAttr_PhysicalResistance, 500},
                {CharAttr_MagicResistance, 5500}});
  const auto values = [](const BaseDamage& one) {
    return std::array{one.base, one.addend, one.penetration, one.floor};
  };
  using Values = std::array<double, 4>;
  // The base is 1000 - 285 plus both special differences, 37 + 13, which makes 765. The addend is
  // 30 - 5, the penetration 1 + (3000 - 500) / 10000, and the floor a twentieth of the attack.
  EXPECT_EQ(values(GetBaseDamagePhysics(caster, target)), (Values{765, 25, 1.25, 50}));
  EXPECT_EQ(values(GetBaseDamageMagic(caster, target)), (Values{265, -2, 0.5, 40}));
  EXPECT_EQ(values(GetBaseDamageMagicHeal(caster, target)), (Values{800, 0, 1, 40}));
  // Mixed damage adds the two bases but counts the special 50 once: 715 + 215 + 50 = 980. Addends
  // and floors are added, while the penetrations are multiplied: 1.25 x 0.5 = 0.625.
  EXPECT_EQ(values(GetBaseDamageMix(caster, target)), (Values{980, 23, 0.625, 90}));
  set(*caster, {{CharAttr_MagicAttack, 1000}});
  // On equal attacks the physical side wins. One point more of magic attack switches sides, even
  // though the result is smaller: 1001 - 585 + 50 = 466.
  EXPECT_EQ(GetBaseDamageLarger(caster, target).base, 765);
  set(*caster, {{CharAttr_MagicAttack, 1001}});
  EXPECT_EQ(GetBaseDamageLarger(caster, target).base, 466);
}

TEST_F(FormulaCoreTest, TheFloorComesBeforePenetrationAndAddends) {
  withRolls({0, 999}, [] {
    // A roll of 0 counts as 90, so (100 x 3 + 100) x 0.9 = 360, and then come penetration, addend
    // and critical hit.
    EXPECT_DOUBLE_EQ(StandardProFormula({100, 7, 1.5, 5}, {2, 3}, 3, 100), 2 * (360 * 1.5 + 7) + 3);
    // Here the floor of 40 replaces the negative amount first, and then 40 x 0.5 - 7 = 13. The
    // result may therefore end below the floor.
    EXPECT_DOUBLE_EQ(StandardProFormula({-900, -7, 0.5, 40}, {}, 1, 0), 13);
  });
}

TEST_F(FormulaCoreTest, Tables) {
  struct Level {
    int level;
    double skill, buff;
  };
  // Levels outside 1 to 120 count as the nearest one. Between the table's points the damage grows
  // evenly: from 20 at level 1 to 190 at level 22 is 8.09524 a level, hence 28.09524 at level 2.
  for (const Level& one : {Level{-3, 20, 20},
                           {1, 20, 20},
                           {2, 28.09524, 28.2381},
                           {22, 190, 193},
                           {39, 598, 448},
                           {40, 628, 470},
                           {59, 1201, 895},
                           {120, 7300, 6381},
                           {121, 7300, 6381}}) {
    EXPECT_DOUBLE_EQ(LevelBasicDamage(one.level), one.skill) << one.level;
    EXPECT_DOUBLE_EQ(BuffFormula::LevelBasicDamage(one.level), one.buff) << one.level;
  }
  for (const auto& [power, scale] :
       {std::pair{1000, 1.0}, {995, 1.154}, {600, 29.734}, {0, 44.328}, {-5, 44.328}})
    EXPECT_EQ(TowerDamageScale(power, 1000), scale) << power;
  EXPECT_EQ(TowerDamageScale(-5, 0), 1);
  for (const auto& [map, power] : {std::pair{105, 0}, {106, 2700}, {126, 33300}, {145, 192600}, {146, 0}})
    EXPECT_EQ(GemEctypeFightPower(map), power) << map;
  EXPECT_EQ(GemDamageScale(2000, 2700), 9.029);
  EXPECT_EQ(GemDamageScale(1378, 2700), 12.187);
  // 1377 is exactly 0.51 of 2700, and there the scale jumps to 1000; a single point more gives
  // 12.187.
  EXPECT_EQ(GemDamageScale(1377, 2700), 1000);
}

TEST_F(FormulaCoreTest, ThePlayersOwnRoleIsNotSparedAsOthersAre) {
  ZQActor &main = ZQActorMain::Instance(), &player = add(EActorType::Player), &pet = add(EActorType::Pet),
          &partner = add(EActorType::Partner), &marked = *caster;
  put(marked, {910});
  // The 0.3 applies between players, pets and partners, but not when the player's own role is on
  // either side.
  EXPECT_EQ(targetReduce(player, pet), 0.3);
  EXPECT_EQ(targetReduce(partner, player), 0.3);
  EXPECT_EQ(targetReduce(player, main), 1);
  EXPECT_EQ(targetReduce(main, player), 1);
  EXPECT_EQ(targetReduce(main, marked), 2);
  EXPECT_EQ(targetReduce(pet, marked), 1);
  EXPECT_EQ(BuffFormula::targetReduce(main, &marked), 1);
}

TEST_F(FormulaCoreTest, TheLastGroupOfWoundsDecidesAHeal) {
  struct Step {
    int status;
    double skill, buff;
  };
  for (const Step& one :
       {Step{910, 1, 1}, {2112, 0.7, 0.7}, {3122, 0.5, 0.7}, {2412, 0.5, 0.5}, {3041, 0.3, 0.5}}) {
    // The statuses pile up on one target, so each step also has the earlier ones. The factors
    // don't multiply: 2112 and 3122 together give 0.5 for skills, not 0.7 x 0.5.
    put(*target, {one.status});
    EXPECT_EQ(HealReduce(*target), one.skill) << one.status;
    EXPECT_EQ(BuffFormula::HealReduce(*target), one.buff) << one.status;
  }
}

TEST_F(FormulaCoreTest, AHugeAmountStaysWhatItIs) {
  // An amount beyond the range of an int must not wrap round and turn a deadly wound into a heal.
  for (int i = 0; i < 3; ++i) takeHP(*target, 1e30);
  EXPECT_LT(target->getModifyHP(), -target->getHPMax());
  EXPECT_TRUE(target->hurt(false, 0));
  set(*caster, {{CharAttr_MaxHP, 2e9}});
  // 2000000000 is close to the largest int, so a heal that wrapped round would leave negative HP
  // and kill.
  caster->setHP(2'000'000'000);
  giveHP(*caster, 1e30);
  EXPECT_FALSE(caster->hurt(false, 0));
}

}  // namespace
}  // namespace zq

/*
 * Checks the formulas that statuses run on their holder: poisons, heals, pairs that cancel each
 * other and interrupts. Each test puts statuses, passives and HP on a fresh caster and target,
 * finds a formula by name, runs it with dictated rolls and reads the pending change of HP. That
 * change adds up over several runs on the same actor, so most cases begin with new actors.
 */
#include "ai/BuffFormula.h"
#include "ai_formula/FormulaTest.h"

namespace zq {
namespace {

class BuffFormulasTest : public FormulaTest {
 protected:
  // The formula always runs at level 22, whose level damage is the 193 used below. An unknown name
  // ends only this helper, not the test that called it.
  void run(const std::string& name, const std::vector<double>& rolls = {}) {
    const auto* formula = BuffFormula::find("buffFormula" + name);
    ASSERT_TRUE(formula) << name;
    withRolls(rolls, [&] { (*formula)(1, 22, caster, *target, 1); });
  }
};

// The base and the level damage are 215 + 193 = 408: 110.16 for a small poison, and 334.56 for a big one.
TEST_F(BuffFormulasTest, PoisonsNeverMiss) {
  // A first roll of 1999 makes _Poison_lv1 critical: 110.16 x 2 = 220.32 shows as 220. At 2000 it
  // is plain, and the second roll of 110 gives 110.16 x 1.1, shown as 121. The third roll of
  // _Poison_Big_lv3 doubles in the same way below 2000, from 388 to 776.
  struct Case {
    const char* formula;
    std::vector<double> rolls;
    int change;
    Ids passives = {};
  };
  for (const Case& one : {
           Case{"_Poison", {1, 100}, -141, {12009, 12011, 12021}},
           {"_Poison_lv1", {1999, 100}, -220},
           {"_Poison_lv1", {2000, 110}, -121},
           {"_Poison_lv4", {1999, 100}, -275},
           {"_Poison_Big", {1, 100}, -381, {12009, 12022}},
           {"_Poison_Big_lv1", {1, 100}, -388},
           {"_Poison_Big_lv3", {1, 100, 2000}, -388},
           {"_Poison_Big_lv3", {1, 100, 1999}, -776},
           {"_Pet_Poison_lv1", {}, -20},
           {"_Pet_Poison_lv2", {}, -40},
           {"_Pet_Poison_lv3", {}, -60},
           {"_Pet_Poison_lv4", {}, -100},
           {"_Pet_Poison_lv5", {}, -140},
           {"5_test", {}, -456},
       }) {
    newActors();
    // Pet poisons take a share of the target's HP: level 1 takes a hundredth, 20 of 2000, and
    // level 5 takes 140.
    target->setHP(2000);
    put(*target, {kElusive});
    put(*caster, {910});
    teach(*caster, one.passives);
    run(one.formula, one.rolls);
    EXPECT_EQ(target->getModifyHP(), one.change) << one.formula;
    const bool critical = !one.rolls.empty() && one.rolls[0] == 1999;
    EXPECT_TRUE(target->hasShowFlag(critical ? EShowFlagType::CriticalHurt : EShowFlagType::NormalHurt));
  }
}

TEST_F(BuffFormulasTest, APetsPoisonIsCappedByThePetAndSparesOtherPlayers) {
  // A hundredth of 10000 would be 100, but level 1 stops at 60, and the 0.3 between players' sides
  // leaves 18. Level 5 stops at 420, which leaves 126.
  for (const auto& [level, change] : {std::pair{1, -18}, {2, -36}, {3, -54}, {4, -90}, {5, -126}}) {
    newActors(EActorType::Pet, EActorType::Partner);
    target->setHP(10000);
    run("_Pet_Poison_lv" + std::to_string(level));
    EXPECT_EQ(target->getModifyHP(), change) << level;
  }
  newActors(EActorType::Pet, EActorType::Partner);
  run("_Poison", {1, 100});
  EXPECT_EQ(target->getModifyHP(), -33);
}

TEST_F(BuffFormulasTest, HealsAreSharesOfTheHealed) {
  struct Case {
    const char* formula;
    int holder, caster;
  };
  for (const Case& one : {Case{"_BattlePVPHeal", 1000, 0},
                          {"_ReviveHeal", 2000, 0},
                          {"_Equip_Heal", 50, 0},
                          {"_LoveHeal_Lv1", 0, 120},
                          {"_LoveHeal_Lv2", 0, 140},
                          {"_LoveHeal_Lv3", 0, 160},
                          {"_LoveHeal_Lv4", 0, 180},
                          {"_LoveHeal_Lv5", 0, 200}}) {
    newActors();
    put(*target, {2412, 3041});
    put(*caster, {911, 2412});
    run(one.formula);
    EXPECT_EQ(target->getModifyHP(), one.holder) << one.formula;
    EXPECT_EQ(caster->getModifyHP(), one.caster) << one.formula;
    // Each formula heals one side only, so the zero in a row tells which side must stay untouched.
    EXPECT_TRUE((one.holder ? target : caster)->hasShowFlag(EShowFlagType::HealHP));
  }
  // In proportion to the 50 of 10000 above, 20 HP would give only 0.1. A heal still gives at least
  // 1.
  target = &add(EActorType::Monster, 20, 5);
  run("_Equip_Heal");
  EXPECT_EQ(target->getModifyHP(), 1);
}

TEST_F(BuffFormulasTest, ACasterThatHasLeftHasNoStrength) {
  // With no caster the heal meant for it does nothing, while each poison still takes its minimum
  // of 1. The second poison adds to the first, hence -2.
  caster = nullptr;
  run("_LoveHeal_Lv5");
  EXPECT_TRUE(target->hasShowFlag(EShowFlagType::None));
  run("_Poison_Big_lv1", {1, 100});
  EXPECT_EQ(target->getModifyHP(), -1);
  run("_Pet_Poison_lv5");
  EXPECT_EQ(target->getModifyHP(), -2);
}

TEST_F(BuffFormulasTest, OppositesEndTogether) {
  for (const auto& [formula, own, opposite] : {std::tuple{"3", 120, 121}, {"4", 121, 120}}) {
    newActors();
    // One status alone survives its formula. Only when its opposite is there too do both end.
    put(*target, {own});
    run(formula);
    EXPECT_TRUE(target->isExistBuff(own));
    put(*target, {opposite});
    run(formula);
    EXPECT_FALSE(target->isExistBuff(own) || target->isExistBuff(opposite));
  }
}

TEST_F(BuffFormulasTest, AnInterruptEndsItsOwnSkillsOnly) {
  for (const auto& [skill, harmless, ending] : {std::tuple{104, "2", "1"}, {206, "1", "2"}}) {
    newActors();
    ActorSkill& skills = target->getActorSkill();
    skills.addMainSkill(skill, 1);
    // The skill lasts 9000 in the test tables, so it is still running when the harmless formula is
    // tried.
    ASSERT_TRUE(skills.cast(*ZQCsvSkillManager::Instance().getDataBySkillID(skill), 1, caster, {}));
    run(harmless);
    EXPECT_GT(skills.getSkillTime(skill), 0);
    run(ending);
    EXPECT_LE(skills.getSkillTime(skill), 0);
  }
}

}  // namespace
}  // namespace zq

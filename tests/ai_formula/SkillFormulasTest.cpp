/*
 * Checks the skill formulas of the player classes, monsters, pets and partners against amounts
 * worked out by hand. A table row describes the actors before a cast and all that the cast may
 * change: HP, MP, rage and statuses. checkAll sends each row through check, and a second time as a
 * miss unless the skill can't miss. The tests at the end build their own situations for critical
 * hits, divisions without an attack, gem dungeons, partner elements and cool-downs.
 */
#include "ai/FormulaSkill.h"
#include "ai_formula/FormulaTest.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// With the usual parameters and rolls, a physical hit is 2 x 715 + 3 x 190 = 2000 before its bonuses, and a
// magic one 1000. Without level damage they are 1430 and 430.
struct Case {
  // The part of the name after "skillFormula"; cast adds the rest.
  const char* formula;
  float stage = 0;
  int level = 22;
  // For many formulas the first number multiplies the base and the second the level damage, but
  // pets, partners and monsters read them in their own ways.
  std::vector<float> params = {2, 3};
  // A status listed twice is put on twice and so has two stacks.
  Ids own = {}, on = {}, passives = {};  // the statuses of caster and target
  int ownHP = 1000, hp = 5000, ownMP = 50, power = 0;
  bool sure = false;  // it can't miss
  // These usually decide the miss, the critical hit and the spread in percent, in that order. With
  // no critical chance a 1 is still not critical, and 100 leaves the damage as it is. Monster
  // formulas draw the spread before the critical hit.
  std::vector<double> rolls = {1, 1, 100};

  // Changes, not final values: negative is damage, positive is a heal.
  int target = 0, self = 0;  // HP
  double mp = 0, targetMP = 0, rage = 0;
  // Statuses that must have ended. Any other status of the case has to be there still.
  Ids gone = {};
};

constexpr double kRage = 7;

class SkillFormulasTest : public FormulaTest {
 protected:
  void cast(const std::string& name, std::vector<float> params = {2, 3}, float stage = 0, int level = 22) {
    // The formulas find the rage in the seventh parameter and the stage in the eighth, so the list
    // is brought to exactly six before both are added. Anything a test passes beyond six is
    // dropped.
    params.resize(6);
    params.insert(params.end(), {kRage, stage});
    const auto* formula = FormulaSkill::find("skillFormula" + name);
    ASSERT_TRUE(formula);
    (*formula)(ZQCsvSkill{}, level, *caster, *target, paramsOf(params), 1);
  }

  // The order matters: statuses, passives, HP, MP and power have to stand before the cast, since
  // the formulas read them. The rolls are dictated for the cast alone.
  void check(const Case& one) {
    newActors();
    put(*caster, one.own);
    put(*target, one.on);
    teach(*caster, one.passives);
    caster->setHP(one.ownHP);
    caster->setMP(one.ownMP);
    target->setHP(one.hp);
    target->setMP(7);
    target->setFightPower(one.power);
    withRolls(one.rolls, [&] { cast(one.formula, one.params, one.stage, one.level); });

    EXPECT_EQ(target->getModifyHP(), one.target);
    EXPECT_EQ(caster->getModifyHP(), one.self);
    EXPECT_EQ(target->hasShowFlag(EShowFlagType::HealHP), one.target > 0);
    // The miss flag has to match the elusive status exactly, so a hit that wrongly misses is
    // caught as well.
    EXPECT_EQ(target->hasShowFlag(EShowFlagType::Miss), std::ranges::count(one.on, kElusive) > 0);
    EXPECT_EQ(caster->hasShowFlag(EShowFlagType::None), one.self == 0);
    EXPECT_FALSE(one.target < 0 && target->hasShowFlag(EShowFlagType::None));
    // For a stacked status, being gone means that no stack is left; losing only some of them would
    // fail here.
    for (const auto& [actor, statuses] : {std::pair{caster, one.own}, {target, one.on}})
      for (const int status : statuses)
        EXPECT_EQ(actor->isExistBuff(status), !std::ranges::count(one.gone, status)) << status;
    // The change of HP is read before hurt() and the changes of MP and rage after it.
    caster->hurt(false, 0);
    target->hurt(false, 0);
    EXPECT_EQ(caster->getMP() - one.ownMP, one.mp);
    EXPECT_EQ(target->getMP() - 7, one.targetMP);
    EXPECT_EQ(caster->getRage(), one.rage);
  }

  // Each as it stands, and again as a miss, which leaves nothing but its flag.
  void checkAll(const std::vector<Case>& cases) {
    // Each case is a copy, because the second pass rewrites it.
    for (Case one : cases) {
      SCOPED_TRACE(one.formula + (" at stage " + std::to_string(one.stage)));
      check(one);
      if (one.sure) continue;
      one.on.push_back(kElusive);
      // A miss ends the formula after its first roll. The single roll also proves that no critical
      // hit or spread is drawn any more, as withRolls counts them.
      one.rolls = {1};
      one.target = one.self = one.mp = one.targetMP = one.rage = 0;
      one.gone.clear();
      check(one);
    }
  }
};

// clang-format off
TEST_F(SkillFormulasTest, Swordman) {
  // A result of exactly 2000 means that no bonus took part. _Wujijianzhen shows such a pair: with
  // 1999 as the fourth roll, stage 3 and its passives reach 3860, while stage 2 with another
  // passive stays at 2000 on a roll of 2000. The normal attack has no level damage, so its bonus
  // of a tenth works on 1430 and gives 1573. In _FengbaozhiyanStep3_Heal, stage 4 heals 110 and
  // ends 1112, while stage 1 does neither.
  checkAll({
    {.formula = "_CommonAttack", .on = {1232}, .target = -1430},
    {.formula = "_SwordmanNormalAttack", .on = {1132, 1232}, .target = -1573, .mp = 2},
    {.formula = "_Leiguangzhongzhan", .stage = 4, .own = {1316}, .on = {1232}, .passives = {10001}, .hp = 2000,
     .rolls = {1, 1000, 100}, .target = -4360, .rage = kRage},
    {.formula = "_Leiguangzhongzhan", .stage = 3, .hp = 2000, .rolls = {1, 999, 100}, .target = -4400, .rage = kRage},
    {.formula = "_Leiguangzhongzhan", .stage = 1, .on = {1132}, .passives = {10002, 10003}, .target = -2780,
     .rage = kRage},
    {.formula = "_Shandianlian", .passives = {10006}, .target = -7500, .rage = kRage},
    {.formula = "_Shandianlian", .passives = {10004, 10005}, .target = -8050, .rage = kRage},
    {.formula = "_Longjuanliefengjian", .stage = 4, .own = {1012, 1112, 1112, 1412}, .passives = {10007, 10010, 10012},
     .ownHP = 1900, .rolls = {1, 1, 100, 700}, .target = -3060, .mp = 2, .rage = kRage},
    {.formula = "_Longjuanliefengjian", .stage = 1, .own = {1112}, .passives = {10010, 10011, 10012},
     .rolls = {1, 1, 100, 499}, .target = -2000, .mp = 4, .rage = kRage},
    {.formula = "_Longjuanliefengjian_Heal", .own = {1216, 911, 2112}, .sure = true, .rolls = {}, .self = 8},
    {.formula = "_Longjuanliefengjian_Heal", .sure = true, .rolls = {}},
    {.formula = "_Leishenfuti", .stage = 4, .own = {911}, .passives = {10013, 10016, 10018}, .rolls = {1, 1, 100, 2499},
     .target = -2560, .self = 168, .rage = kRage},
    {.formula = "_Leishenfuti", .stage = 3, .passives = {10017}, .rolls = {1, 1, 100, 2500}, .target = -2000,
     .rage = kRage},
    {.formula = "_Leishenfuti_MP", .sure = true, .rolls = {}, .mp = 50},
    {.formula = "_FengbaozhiyanStep1", .stage = 2, .own = {1012, 1012, 1212, 1031}, .passives = {10019}, .target = -2160,
     .self = 180, .rage = kRage, .gone = {1012, 1212}},
    {.formula = "_FengbaozhiyanStep1", .stage = 4, .own = {1031, 910}, .target = -4000, .rage = kRage, .gone = {1031}},
    {.formula = "_FengbaozhiyanStep1", .stage = 1, .own = {1012}, .target = -2000, .rage = kRage},
    {.formula = "_FengbaozhiyanStep2", .stage = 3, .passives = {10020}, .target = -2480, .rage = kRage},
    {.formula = "_FengbaozhiyanStep3_Heal", .stage = 4, .own = {1012, 1012, 1012}, .on = {1112}, .hp = 1500, .sure = true,
     .rolls = {}, .target = 110, .gone = {1112}},
    {.formula = "_FengbaozhiyanStep3_Heal", .stage = 1, .own = {1012}, .on = {1112}, .sure = true, .rolls = {}},
    {.formula = "_Tianwaifeixian", .stage = 3, .passives = {10022, 10027}, .ownHP = 500, .target = -3160, .rage = kRage},
    {.formula = "_Wujijianzhen", .stage = 3, .passives = {10028, 10032}, .rolls = {1, 1, 100, 1999}, .target = -3860,
     .rage = kRage},
    {.formula = "_Wujijianzhen", .stage = 2, .passives = {10033}, .rolls = {1, 1, 100, 2000}, .target = -2000,
     .rage = kRage},
    {.formula = "_Yidaozhan", .stage = 3, .passives = {10037}, .hp = 2000, .target = -3795, .mp = -50},
    // Both passives take the whole MP, which ends at 0.
    {.formula = "_Yidaozhan", .stage = 4, .passives = {10034, 10037, 10038}, .hp = 2000, .target = -9705, .mp = -50},
    {.formula = "_Sixiangjianzhen", .stage = 3, .passives = {10040, 10044}, .hp = 8000, .target = -3440},
    {.formula = "_Sixiangjianzhen", .stage = 2, .passives = {10045}, .hp = 7000, .target = -2000},
  });
}

// The spread also covers the level damage here: _AssassinCommonSkill with a roll of 90 deals 2000
// x 0.9 = 1800. The two _AssassinMingwangjianglin formulas give 10 and 5 rage of their own, not
// the 7 passed as a parameter.
TEST_F(SkillFormulasTest, Assassin) {
  // For _AssassinYishan each stack of 2006 adds half of the plain hit: one stack gives 2000 + 1000
  // = 3000, and three give 5000. With passive 11028 and one stack, a fourth roll of 1400 keeps the
  // stack and 1401 uses it up, while the damage is the same. _AssassinHonglianzhan can also end at
  // the minimum: with its three passives at stage 3 it deals just 1, but brings 10 MP.
  checkAll({
    {.formula = "_AssassinNormalAttack", .on = {1232}, .target = -1430, .mp = 2},
    {.formula = "_AssassinCommonSkill", .rolls = {1, 1, 90}, .target = -1800},
    {.formula = "_AssassinHonglianzhan", .stage = 4, .own = {2126}, .passives = {11000, 11022}, .rolls = {1, 999, 100},
     .target = -3520, .mp = 3, .rage = kRage},
    {.formula = "_AssassinHonglianzhan", .stage = 3, .passives = {11021, 11022, 11023}, .target = -1, .mp = 10,
     .rage = kRage},
    {.formula = "_AssassinXuanfengshoulijian", .passives = {11026}, .target = -3000, .rage = kRage},
    {.formula = "_AssassinXuanfengshoulijian", .stage = 1, .rolls = {1, 499, 100}, .target = -4000, .rage = kRage},
    {.formula = "_AssassinXuanfengshoulijian", .stage = 2, .own = {2007}, .rolls = {1, 500, 100}, .target = -2000,
     .rage = kRage, .gone = {2007}},
    {.formula = "_AssassinXuanfengshoulijian", .stage = 4, .own = {2226, 2008}, .passives = {11003, 11024},
     .rolls = {1, 999, 100}, .target = -6254, .mp = 30, .rage = kRage, .gone = {2008}},
    {.formula = "_AssassinYetong", .stage = 4, .passives = {11009, 11030, 11032}, .rolls = {1, 999, 2999, 100, 3000, 2999},
     .target = -5120, .self = 20, .mp = 3, .rage = kRage},
    {.formula = "_AssassinYetong", .stage = 2, .rolls = {1, 1000, 100}, .target = -2000, .rage = kRage},
    {.formula = "_AssassinYishan", .stage = 4, .own = {2006, 2006}, .rolls = {1, 999, 100}, .target = -12000,
     .rage = kRage, .gone = {2006}},
    {.formula = "_AssassinYishan", .stage = 3, .own = {2006, 2006, 2006}, .passives = {11006, 11027, 11029}, .hp = 4000,
     .rolls = {1, 1000, 100, 800, 2000, 499}, .target = -16400, .rage = kRage},
    {.formula = "_AssassinYishan", .stage = 1, .own = {2006, 2006, 2006}, .passives = {11027, 11028},
     .rolls = {1, 1, 100, 801, 0, 500}, .target = -5000, .rage = kRage, .gone = {2006}},
    {.formula = "_AssassinYishan", .own = {2006}, .passives = {11028}, .rolls = {1, 1, 100, 1400}, .target = -3000,
     .rage = kRage},
    {.formula = "_AssassinYishan", .own = {2006}, .passives = {11028}, .rolls = {1, 1, 100, 1401}, .target = -3000,
     .rage = kRage, .gone = {2006}},
    {.formula = "_AssassinCutBuff", .own = {2006, 2007}, .sure = true, .rolls = {}, .gone = {2006}},
    {.formula = "_AssassinXueyueshan", .stage = 4, .passives = {11012, 11034}, .hp = 9000, .ownMP = 95, .target = -3720,
     .rage = kRage},
    {.formula = "_AssassinXueyueshan", .stage = 4, .passives = {11035}, .hp = 8000, .ownMP = 94, .target = -2000,
     .rage = kRage},
    {.formula = "_AssassinJiuzifengyin", .stage = 4, .passives = {11015}, .rolls = {1, 1, 100, 1999}, .target = -4460,
     .rage = kRage},
    {.formula = "_AssassinJiuzifengyin", .stage = 2, .target = -2300, .rage = kRage},
    {.formula = "_AssassinMingwangjianglin_1", .stage = 3, .passives = {11018, 11036, 11038}, .target = -2560, .rage = 10},
    {.formula = "_AssassinMingwangjianglin_2", .stage = 4, .passives = {11019, 11037}, .target = -4280, .rage = 5},
  });
}

// Some of these formulas raise the level before they look up the level damage. Both cases at level
// 3 deal 660 = 430 + 3 x 76.67, which is the level damage of level 8. The heals given at level 12
// count as level 22.
TEST_F(SkillFormulasTest, Doctor) {
  // A heal starts from the attack of 800 without any defence: 2 x 800 + 3 x 190 = 2170. In the
  // second _DoctorChaxiangsiyi a roll of 1999 is critical and 3041 leaves 0.3, so 2170 x 2 x 0.3 =
  // 1302. _DoctorWanwushengzhang at level 115 reaches the last table value of 7300: (1600 + 21900)
  // x 1.48 = 34780.
  checkAll({
    {.formula = "_DoctorNormalAttack", .target = -430, .mp = 2},
    {.formula = "_DoctorFeihua", .stage = 4, .level = 17, .own = {3121, 911}, .on = {3122, 3326}, .passives = {12000},
     .target = -1789, .self = 18, .rage = kRage},
    {.formula = "_DoctorFeihua", .stage = 2, .level = 3, .own = {3021}, .on = {3122}, .target = -660, .rage = kRage},
    {.formula = "_DoctorBubushenglian", .stage = 1, .own = {3321, 3111, 3111}, .on = {3322}, .passives = {12003},
     .rolls = {1, 4999, 100}, .target = -2960, .rage = kRage},
    {.formula = "_DoctorBubushenglian", .level = 3, .own = {3121, 3111}, .on = {3122}, .target = -660, .rage = kRage},
    {.formula = "_DoctorDubao", .target = -1000},
    {.formula = "_DoctorQixinhaitang_Direct", .passives = {12010}, .target = -1140, .rage = kRage},
    {.formula = "_DoctorBinghua", .target = -1000, .rage = kRage},
    {.formula = "_DoctorBinghua", .stage = 1, .target = -1000, .targetMP = -3, .rage = kRage},
    {.formula = "_DoctorBinghua", .stage = 4, .passives = {12012}, .target = -1280, .targetMP = -4, .rage = kRage},
    {.formula = "_DoctorTihuguanding", .stage = 4, .own = {2412}, .passives = {12015}, .target = -1280, .self = 10,
     .rage = kRage},
    {.formula = "_DoctorJuemingdushi_Direct", .stage = 4, .passives = {12021}, .target = -2080},
    {.formula = "_DoctorChaxiangsiyi", .stage = 1, .level = 12, .own = {3106, 3106}, .passives = {12006}, .hp = 2000,
     .sure = true, .rolls = {1, 100}, .target = 3212, .rage = kRage},
    {.formula = "_DoctorChaxiangsiyi", .stage = 2, .level = 12, .on = {3041}, .sure = true, .rolls = {1999, 100},
     .target = 1302, .rage = kRage},
    {.formula = "_DoctorWanwushengzhang", .stage = 4, .level = 115, .passives = {12018}, .hp = 1000, .sure = true,
     .rolls = {1, 100}, .target = 34780},
    {.formula = "_DoctorCutBuff", .own = {3106, 3111}, .sure = true, .rolls = {}, .gone = {3106}},
  });
}

TEST_F(SkillFormulasTest, Lingshi) {
  // The shots draw a fourth roll from stage 1 on, which may end a cool-down. A roll of 1000 is the
  // first that doesn't, as the test of the lucky shot shows with 999.
  const std::vector<double> noReset = {1, 1, 100, 1000};
  // The stage and the variant of a shot decide whether 4206 is used up: LV2 ends it at stage 3 but
  // keeps it at stage 4, and LV3 ends it at stage 4 but keeps it at stage 0. Each stack of 4236 is
  // worth 5 MP to the two vortex formulas: the cast with one stack gives 5, and the hit with two
  // gives 10.
  checkAll({
    {.formula = "_LingshiNormalAttack", .own = {4151}, .target = -430, .mp = 2},
    {.formula = "_LingshiLingwan_Shoot_LV1", .stage = 2, .own = {4136, 4136, 4236, 4151, 4451, 4206}, .passives = {13000},
     .rolls = noReset, .target = -2190, .rage = kRage, .gone = {4136, 4236}},
    {.formula = "_LingshiLingwan_Shoot_LV2", .stage = 3, .own = {4206}, .rolls = noReset, .target = -1000, .rage = kRage,
     .gone = {4206}},
    {.formula = "_LingshiLingwan_Shoot_LV2", .stage = 4, .own = {4206}, .rolls = noReset, .target = -1000, .rage = kRage},
    {.formula = "_LingshiLingwan_Shoot_LV3", .stage = 4, .own = {4206}, .rolls = noReset, .target = -1000, .rage = kRage,
     .gone = {4206}},
    {.formula = "_LingshiLingwan_Shoot_LV3", .own = {4206}, .target = -1000, .rage = kRage},
    {.formula = "_LingshiLingwan_AOE", .own = {4051, 4136}, .target = -1200},
    {.formula = "_LingshiLingwlixuanwo", .own = {4251, 4236, 4236}, .passives = {13003}, .target = -1404, .mp = 10,
     .rage = kRage, .gone = {4236}},
    {.formula = "_LingshiLinglixuanwo_Cast", .own = {4236, 4136}, .sure = true, .rolls = {}, .mp = 5, .gone = {4236}},
    {.formula = "_LingshiFuwenbaozhu", .stage = 3, .own = {4351, 4129, 4129}, .on = {4348}, .passives = {13006},
     .hp = 4000, .rolls = {1, 1499, 100}, .target = -3822, .rage = kRage},
    {.formula = "_LingshiFuwenbaozhu", .own = {4251, 4129}, .on = {4348}, .hp = 4000, .target = -1300, .rage = kRage},
    {.formula = "_LingshiHuanyingshanxian", .stage = 4, .own = {4151, 4451}, .passives = {13009}, .target = -2022,
     .rage = kRage},
    {.formula = "_LingshiBianxingshu", .stage = 3, .passives = {13013}, .target = -1140, .rage = kRage},
    {.formula = "_LingshiLinglibingfeng", .passives = {13017}, .target = -1200, .rage = kRage},
    {.formula = "_LingshiLonglinghuashen", .own = {4151}, .passives = {13018}, .target = -1080},
    {.formula = "_LingshiShenlongzhihou", .passives = {13022}, .target = -1140},
  });
}

// The physical part of a division is 294.41 and the magic part 91.99.
TEST_F(SkillFormulasTest, Monsters) {
  // Miss, spread and critical hit, in the order that the monster formulas draw them.
  const std::vector<double> rolls = {1, 100, 1};
  // The second parameter is added after the spread here, so 1430 x 1.1 + 3 = 1576. Mixed division
  // adds both parts: 386.4 x 1.1 shows as 425. The tower multiplies that by its table, 386.4 x
  // 29.734 = 11489 at a power of 600. Status 1036 or 1136 halves the sum including the extra
  // damage: (294.41 + 100) / 2 gives 197. _MonsterCommonHeal gives 30 plus 2 percent of the
  // highest HP, 230 for the target and 70 for the caster, and 2412 halves the target's to 115.
  checkAll({
    {.formula = "_MonsterCommonPhysicsDamage", .rolls = {1, 110, 1}, .target = -1576},
    {.formula = "_MonsterCommonMagicDamage", .level = 3, .params = {2, 3, 6, 5}, .rolls = {1, 90, 1}, .target = -1041},
    {.formula = "_MonsterCommonPhysicsDamageDivision", .params = {2, 0, 0, 1, 1}, .on = {1036}, .rolls = rolls,
     .target = -197},
    {.formula = "_MonsterCommonMagicDamageDivision", .rolls = rolls, .target = -92},
    {.formula = "_MonsterCommonMixDamageDivision", .rolls = {1, 110, 1}, .target = -425},
    {.formula = "_MonsterCommonMixDamageDivision", .params = {2, 0, 0, 5, 10}, .on = {1136}, .rolls = rolls,
     .target = -500},
    {.formula = "_MonsterCommonMixDamageDivision", .params = {2, 0, 0, 10, 10}, .on = {1136}, .rolls = rolls,
     .target = -693},
    {.formula = "_MonsterCommonMixDamageDivision_Tower", .params = {2, 1000, 0, 1, 1}, .power = 600, .rolls = rolls,
     .target = -11489},
    {.formula = "_MonsterCommonMixDamageDivision_Tower", .params = {2, 1000}, .on = {1136}, .power = 995,
     .rolls = rolls, .target = -223},
    {.formula = "_MonsterCommonMixDamageDivision_Lingzhu", .params = {2, 1000}, .on = {1036}, .rolls = rolls,
     .target = -193},
    {.formula = "_PVPBattleFieldTowerCommonMixDamageDivision", .on = {21000, 21000, 21000, 1036}, .sure = true,
     .rolls = {100, 1}, .target = -3727},
    {.formula = "_PVPBattleFieldTowerCommonMixDamageDivision", .on = {910, 2412}, .sure = true, .rolls = {100, 1},
     .target = 2009},
    {.formula = "_MonsterCommonHeal", .params = {30, 2, 1}, .on = {2412}, .sure = true, .rolls = {}, .target = 115,
     .self = 70},
    {.formula = "_MonsterCommonHeal", .params = {30, 2}, .sure = true, .rolls = {}, .target = 230},
  });
}

// The price of _PetTargetHealSelfDamage is a quarter of the pet's 2000 HP, and the target gets
// three times what was paid: 500 and 1500. The pet keeps at least 20 HP, so with 300 it pays 280
// and heals 840. With only 10 it can't pay: it is raised to 20 itself, and the target gets 1.
TEST_F(SkillFormulasTest, PetsAndPartners) {
  // The growing multiplier is 0.625 + 22 x 0.0625 = 2 at level 22, which leads back to the usual
  // 1430 and 430.
  const std::vector<float> growing = {0.625, 0.0625}, price = {0.25, 3};
  // The partner's third and fourth parameters are an extra critical chance and an extra
  // multiplier: a roll of 499 is below 500, so (1430 + 4) x 2.5 = 3585. Its heal adds an eighth of
  // the target's 10000 HP after the spread, 1600 x 0.9 + 1250 = 2690. _PetSelfHealOnCondtion still
  // works at 200 of 2000 HP and no longer at 202, where it also keeps its status.
  checkAll({
    {.formula = "_PetCommonPhysicsDamage", .params = growing, .target = -1430},
    {.formula = "_PetCommonMagicDamage", .params = growing, .target = -430},
    {.formula = "_PetMagicHeal", .params = growing, .sure = true, .rolls = {110, 1}, .target = 1760},
    {.formula = "_PetTargetHealSelfDamage", .params = price, .sure = true, .rolls = {}, .target = 1500, .self = -500},
    {.formula = "_PetTargetHealSelfDamage", .params = price, .ownHP = 300, .sure = true, .rolls = {}, .target = 840,
     .self = -280},
    {.formula = "_PetTargetHealSelfDamage", .params = price, .ownHP = 10, .sure = true, .rolls = {}, .target = 1,
     .self = 10},
    {.formula = "_PetSelfHealOnCondtion", .own = {40015}, .ownHP = 200, .sure = true, .rolls = {}, .self = 2000,
     .gone = {40015}},
    {.formula = "_PetSelfHealOnCondtion", .own = {40015}, .ownHP = 202, .sure = true, .rolls = {}},
    {.formula = "_PetRemoveDebuff", .on = {1031, 910, 43022}, .sure = true, .rolls = {}, .gone = {1031, 43022}},
    {.formula = "_PartnerCommonPhysicsDamage", .params = {2, 4, 500, 0.5}, .rolls = {1, 499, 100}, .target = -3585},
    {.formula = "_PartnerCommonMagicDamage", .target = -433},
    {.formula = "_PartnerMagicHeal", .params = {2, 0.125}, .sure = true, .rolls = {90, 1}, .target = 2690},
    {.formula = "_PartnerCutDebuff", .on = {1031, 910}, .rolls = {1}, .gone = {1031}},
  });
}
// clang-format on

TEST_F(SkillFormulasTest, AHarmlessHitStillShows) {
  // The formula draws no roll at all, so even an elusive target shows a normal hit, with no HP
  // lost.
  put(*target, {kElusive});
  withRolls({}, [&] { cast("500"); });
  EXPECT_TRUE(target->hasShowFlag(EShowFlagType::NormalHurt));
  EXPECT_EQ(target->getModifyHP(), 0);
  EXPECT_FALSE(FormulaSkill::find("skillFormula501"));
  EXPECT_FALSE(FormulaSkill::find(""));
}

TEST_F(SkillFormulasTest, CritsAndAddendsStandWhereEachFormulaHasThem) {
  struct Row {
    const char* formula;
    std::vector<double> rolls;
    int change;
  };
  // A critical chance of 2 is enough for the roll of 1. In the first row the addend of 30 - 10 =
  // 20 comes after spread and penetration, but before the critical hit doubles; in the second it
  // is already part of the 1453. The pet's multiplier is 2 + 22 x 3 = 68.
  for (const Row& one : {
           Row{"_AssassinCommonSkill", {1, 1, 110}, -(2 * (3300 + 20) + 9)},
           {"_MonsterCommonPhysicsDamage", {1, 110, 1}, -4804},         // 2 x 1.1 x 1453 x 1.5 + 9
           {"_MonsterCommonPhysicsDamageDivision", {1, 100, 1}, -972},  // 2 x (441.61 + 50 - 10) + 9
           {"_MonsterCommonMagicDamage", {1, 100, 1}, -2370},           // 2 x (1600 - 417.86 + 3)
           {"_PetMagicHeal", {100, 1}, 2 * 68 * 800},
       }) {
    newActors();
    set(*caster, {{CharAttr_Crit, 2},
                  {CharAttr_CritDmg, 9},
                  {CharAttr_PhyAttAdditonal, 30},
                  {CharAttr_PhysicalPenetrate, 5000}});
    set(*target, {{CharAttr_PhyAttAdditonal, 50}, {CharAttr_PhyDefAdditonal, 10}});
    withRolls(one.rolls, [&] { cast(one.formula); });
    EXPECT_EQ(target->getModifyHP(), one.change) << one.formula;
  }
}

TEST_F(SkillFormulasTest, ADivisionWithoutAnAttack) {
  set(*caster, {{CharAttr_MagicAttack, 0}});
  withRolls({1, 100, 1}, [&] { cast("_MonsterCommonMixDamageDivision"); });
  // The magic half adds nothing without an attack, and the physical 294.41 remains.
  EXPECT_EQ(target->getModifyHP(), -294);

  // Nothing over nothing is the floor, to which the extra damage adds.
  target->clearFormulaSkillFlags();
  set(*target, {{CharAttr_MagicDefence, 0}});
  // A magic attack and a defence of 0 would divide nothing by nothing. The floor of 1 stands in,
  // and the last parameter adds 100, hence 101.
  withRolls({1, 100, 1}, [&] { cast("_MonsterCommonMagicDamageDivision", {2, 0, 0, 0, 1}); });
  EXPECT_EQ(target->getModifyHP(), -101);
}

TEST_F(SkillFormulasTest, AGemDungeonPunishesTheWeak) {
  ZQSceneManager::Instance().iCurMapID = 106;
  // Map 106 asks for a power of 2700, and 2000 falls short of it, which gives the scale of 9.029.
  target->setFightPower(2000);
  withRolls({1, 100, 1}, [&] { cast("_MonsterCommonMixDamageDivision_Lingzhu"); });
  EXPECT_EQ(target->getModifyHP(), -3489);  // 386.4 x 9.029
}

// Element 1 beats 2, 2 beats 3, and 3 beats 1 again. Between partners only 0.3 of the hit counts,
// 1433 x 0.3 or about 430, and the stronger element adds three tenths, which makes 559. The fourth
// partner has element 0 and beats nobody.
TEST_F(SkillFormulasTest, APartnersElementBeatsTheNext) {
  for (const auto& [own, other, change] :
       {std::array{1, 2, -559}, {2, 3, -559}, {3, 1, -559}, {2, 1, -430}, {1, 1, -430}, {4, 1, -430}}) {
    newActors(EActorType::Partner, EActorType::Partner);
    caster->setCsvID(own);
    target->setCsvID(other);
    withRolls({1, 1, 100}, [&] { cast("_PartnerCommonPhysicsDamage"); });
    EXPECT_EQ(target->getModifyHP(), change) << own << " on " << other;
  }
}

TEST_F(SkillFormulasTest, ALuckyShotEndsItsCoolDown) {
  ActorSkill& skills = caster->getActorSkill();
  for (const int skill : {4426, 4427}) {
    skills.addMainSkill(skill, 1);
    // Both skills start with the same cool-down, so the untouched 4427 proves that the reset is
    // meant for 4426 alone.
    skills.setSkillCD(skill, 9000);
  }
  withRolls({1, 1, 100, 1000}, [&] { cast("_LingshiLingwan_Shoot_LV1", {2, 3}, 1); });
  EXPECT_GT(skills.getLeftCD(4426), 0);
  // The same shot again, with the fourth roll one lower: 999 is the highest that resets.
  withRolls({1, 1, 100, 999}, [&] { cast("_LingshiLingwan_Shoot_LV1", {2, 3}, 1); });
  EXPECT_EQ(skills.getLeftCD(4426), 0);
  EXPECT_GT(skills.getLeftCD(4427), 0);
}

}  // namespace
}  // namespace zq

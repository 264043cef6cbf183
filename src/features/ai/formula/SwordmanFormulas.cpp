/*
 * Computes the swordman's blows, along with the heals, MP and rage that go with them. Most blows
 * draw crit and spread first, add up their bonuses into one sum that starts at 1, and pass both to
 * slash, which deals the damage. Rewards for the caster follow the blow, so conditions on HP, MP
 * or stacks are judged as they stood before it. Extra rolls have a fixed place in that order.
 */
#include "ai/formula/Hit.h"

namespace zq {
namespace FormulaSkill {
namespace {

bool isThunderClad(const ZQActor& actor) { return carries(actor, {1216, 1316, 1416}); }

// What builds up on a swordman, and the eye of the storm turns into health.
constexpr std::initializer_list<int> kStormStacks = {1012, 1112, 1212, 1312, 1412};

// Every swordman's blow does more to a target that lies on the ground.
void slash(const Hit& hit, double damage, double sum) {
  // The bonus joins the sum instead of multiplying it: with damage 100, a sum of 1.5 and a bonus
  // of 0.2 the result is 170, not 180.
  hit.damage(damage * (sum + SwordmanKnockDownDamAdd(hit.target)));
}

void commonAttack(const Hit& hit) { hit.damage(hit.plain(GetBaseDamageLarger(hit.caster, hit.target))); }

void normalAttack(const Hit& hit) {
  slash(hit, hit.plain(GetBaseDamagePhysics(hit.caster, hit.target)), 1);
  hit.caster.modifyMP(kNormalAttackMP);
}

void leiguangzhongzhan(const Hit& hit) {
  // At stage 4, a thunder-clad caster hitting a target under 30 percent HP reaches 1 + 0.5 + 0.1 +
  // 0.4 = 2 before passives and knock-down.
  const double damage = hit.physical(hit.crit(bonusIf(hit.stage(3), 1000)));
  slash(hit, damage,
        1 + bonusIf(hit.stage(4) && hpShare(hit.target) < 0.3, 0.5) + bonusIf(hit.stage(2), 0.1) +
            bonusIf(isThunderClad(hit.caster), 0.4) + hit.passives(10001));
  hit.gainRage();
}

void shandianlian(const Hit& hit) {
  slash(hit, hit.physical(hit.crit()), 1 + hit.passives(10004, {1.1, 1.925, 2.75}));
  hit.gainRage();
}

void longjuanliefengjian(const Hit& hit) {
  slash(hit, hit.physical(hit.crit()),
        1 + bonusIf(hit.stage(2), 0.05 * stacks(hit.caster, {1112, 1212, 1312, 1412})) +
            bonusIf(hit.stage(4) && hpShare(hit.caster) > 0.8, 0.3) + hit.passives(10007));
  // One roll decides for all three passives, and is drawn even when none is held. A roll of 700
  // fails the first but passes the other two, worth 1 and 2 MP.
  const int drawn = roll();
  hit.caster.modifyMP(
      hit.passives(10010, {bonusIf(drawn < 500, 1), bonusIf(drawn < 1000, 1), bonusIf(drawn < 1000, 2)}));
  hit.gainRage();
}

void longjuanliefengjianHeal(const Hit& hit) {
  if (isThunderClad(hit.caster)) hit.heal(hit.caster, 0.02 * maxHP(hit.caster));
}

void leishenfuti(const Hit& hit) {
  slash(hit, hit.physical(hit.crit()), 1 + bonusIf(hit.stage(4), 0.2) + hit.passives(10013));
  // About one time in four. The single roll covers all three passives, and giveHP is called
  // directly, without the healing factors of Hit::heal.
  if (chance(2500))
    forPassives(hit.caster, 10016, {0.024, 0.042, 0.06},
                [&](double share) { giveHP(hit.caster, share * maxHP(hit.caster)); });
  hit.gainRage();
}

void leishenfutiMP(const Hit& hit) { hit.caster.modifyMP(50); }

void fengbaozhiyanStep1(const Hit& hit) {
  slash(hit, hit.physical(hit.crit()), 1 + hit.passives(10019));
  hit.gainRage();
  // Each stack heals 3 percent of maximum HP, so 4 heal 12 percent. Below stage 2 the stacks are
  // neither used nor cut.
  if (const int count = stacks(hit.caster, kStormStacks); hit.stage(2) && count > 0) {
    hit.heal(hit.caster, count * 0.03 * maxHP(hit.caster));
    cutBuffs(hit.caster, kStormStacks);
  }
  if (hit.stage(4)) CommonCutDebuff(hit.caster);
}

void fengbaozhiyanStep2(const Hit& hit) {
  slash(hit, hit.physical(hit.crit()), 1 + bonusIf(hit.stage(3), 0.1) + hit.passives(10019));
  hit.gainRage();
}

// The stacks must be counted before they are cut. For a caster healing itself at stage 4, with
// 4000 of 10000 HP and 5 stacks, this is 500 + 600 = 1100 before the healing factors.
void fengbaozhiyanStep3Heal(const Hit& hit) {
  if (!hit.stage(2)) return;
  const double most = maxHP(hit.caster);
  hit.heal(hit.target, 0.01 * most * stacks(hit.caster, kStormStacks) +
                           bonusIf(hit.stage(4), 0.1 * (most - hit.target.getHP())));
  cutBuffs(hit.target, kStormStacks);
}

// The passives from 10025 grow with the HP the caster lacks: at a quarter of its HP, 0.16 counts
// as 0.12. At full HP they add nothing.
void tianwaifeixian(const Hit& hit) {
  slash(hit, hit.physical(hit.crit()),
        1 + bonusIf(hit.stage(3), 0.2) + hit.passives(10025, {0.16, 0.28, 0.4}) * (1 - hpShare(hit.caster)) +
            hit.passives(10022));
  hit.gainRage();
}

void wujijianzhen(const Hit& hit) {
  const double damage = hit.physical(hit.crit());
  // Drawn after crit and spread, and whether or not a passive can use it, so the number of rolls
  // doesn't depend on the passives.
  const bool lucky = chance(2000);
  slash(hit, damage,
        1 + bonusIf(hit.stage(3), 0.15) + bonusIf(lucky, hit.passives(10031, {0.4, 0.7, 1})) +
            hit.passives(10028));
  hit.gainRage();
}

void yidaozhan(const Hit& hit) {
  const double damage = hit.physical(hit.crit());
  double sum = 1 + bonusIf(hit.stage(3), 0.15) + bonusIf(hit.stage(4) && hpShare(hit.target) < 0.3, 0.5) +
               hit.passives(10034);
  // Read once before the spending below, so the MP that strengthens the blow is the MP that is
  // taken. With 50 MP and the first passive, the sum is multiplied by 1 + 1.3 * 0.5 = 1.65. The
  // knock-down bonus is added later, in slash, and isn't multiplied.
  const double mp = hit.caster.getMP();
  forPassives(hit.caster, 10037, {1.3, 1.4, 1.5}, [&](double rate) {
    sum *= 1 + rate * mp / 100;
    hit.caster.modifyMP(-mp);
  });
  slash(hit, damage, sum);
}

// The passives from 10043 count only while the target has more than 70 percent of its HP. This
// blow gives no rage.
void sixiangjianzhen(const Hit& hit) {
  slash(hit, hit.physical(hit.crit()),
        1 + bonusIf(hit.stage(3), 0.15) +
            bonusIf(hpShare(hit.target) > 0.7, hit.passives(10043, {0.28, 0.49, 0.7})) + hit.passives(10040));
}

// The entries marked AlwaysLands only heal or give MP, so a miss must not stop them.
constexpr Entry kFormulas[] = {
    {"skillFormula_CommonAttack", commonAttack},
    {"skillFormula_SwordmanNormalAttack", normalAttack},
    {"skillFormula_Leiguangzhongzhan", leiguangzhongzhan},
    {"skillFormula_Shandianlian", shandianlian},
    {"skillFormula_Longjuanliefengjian", longjuanliefengjian},
    {"skillFormula_Longjuanliefengjian_Heal", longjuanliefengjianHeal, Entry::AlwaysLands},
    {"skillFormula_Leishenfuti", leishenfuti},
    {"skillFormula_Leishenfuti_MP", leishenfutiMP, Entry::AlwaysLands},
    {"skillFormula_FengbaozhiyanStep1", fengbaozhiyanStep1},
    {"skillFormula_FengbaozhiyanStep2", fengbaozhiyanStep2},
    {"skillFormula_FengbaozhiyanStep3_Heal", fengbaozhiyanStep3Heal, Entry::AlwaysLands},
    {"skillFormula_Tianwaifeixian", tianwaifeixian},
    {"skillFormula_Wujijianzhen", wujijianzhen},
    {"skillFormula_Yidaozhan", yidaozhan},
    {"skillFormula_Sixiangjianzhen", sixiangjianzhen},
};

}  // namespace

std::span<const Entry> swordmanFormulas() { return kFormulas; }

}  // namespace FormulaSkill
}  // namespace zq

/*
 * Works out the doctor's magic damage and heals. The attacks scale their damage by one sum of
 * bonuses from stages, marks, stacks and passives, and two of them first raise a low skill level.
 * Both heals go through cure(), which has a level rule of its own. The tea stacks strengthen one
 * heal but are cleared by a separate formula, so the heal itself leaves them in place. The normal
 * attack stands outside the unnamed namespace, which lets other files link to it.
 */
#include "ai/formula/Hit.h"

namespace zq {
namespace FormulaSkill {

void magicNormalAttack(const Hit& hit) {
  hit.damage(hit.plain(GetBaseDamageMagic(hit.caster, hit.target)));
  hit.caster.modifyMP(kNormalAttackMP);
}

namespace {

// The stacks that strengthen the tea.
constexpr int kTeaStacks = 3106;

// The caster's mark and the one of the same advance that it puts on a target, which has the next id.
bool marksMatch(const Hit& hit, std::initializer_list<int> casterMarks) {
  // The ids must pair up: 3021 on the caster matches 3022 on the target, but not 3122.
  return std::ranges::any_of(
      casterMarks, [&](int mark) { return carries(hit.caster, {mark}) && carries(hit.target, {mark + 1}); });
}

// A doctor's first skills start five levels ahead, until level 20.
double earlyDamage(const Hit& hit, const Crit& crit) {
  // Level 12 counts as 17, and 15 to 19 all count as 20, so the lead shrinks to nothing at 20 and
  // the damage never drops on the way.
  return hit.amount(GetBaseDamageMagic(hit.caster, hit.target), crit,
                    hit.level < 20 ? std::min(hit.level + 5, 20) : hit.level);
}

void feihua(const Hit& hit) {
  const double damage = earlyDamage(hit, hit.crit()) *
                        (1 + bonusIf(hit.stage(2) && marksMatch(hit, {3021, 3121, 3221, 3321, 3421}), 0.5) +
                         bonusIf(hit.stage(4) && carries(hit.target, {3026, 3126, 3226, 3326, 3426}), 0.3) +
                         hit.passives(12000));
  hit.damage(damage);
  // A hundredth of the computed damage, not of the HP that the target really loses.
  if (hit.stage(3)) giveHP(hit.caster, 0.01 * damage);
  hit.gainRage();
}

void bubushenglian(const Hit& hit) {
  const Crit crit = hit.crit(bonusIf(marksMatch(hit, {3221, 3321, 3421}), 5000));
  hit.damage(earlyDamage(hit, crit) *
             (1 + bonusIf(hit.stage(1), 0.2 * stacks(hit.caster, {3111})) + hit.passives(12003)));
  hit.gainRage();
}

void dubao(const Hit& hit) { hit.damage(hit.magic(hit.crit())); }

void qixinhaitang(const Hit& hit) {
  hit.damage(hit.magic(hit.crit()) * (1 + hit.passives(12009)));
  hit.gainRage();
}

void binghua(const Hit& hit) {
  const double damage = hit.magic(hit.crit()) * (1 + bonusIf(hit.stage(4), 0.2) + hit.passives(12012));
  // Rounded up, so a target with any MP loses at least one whole point: of 5 MP, stage 1 takes 2,
  // and stage 2 on top of it takes 3.
  if (const double mp = hit.target.getMP(); hit.stage(1) && mp > 0)
    hit.target.modifyMP(-std::ceil((hit.stage(2) ? 0.5 : 0.3) * mp));
  hit.damage(damage);
  hit.gainRage();
}

void tihuguanding(const Hit& hit) {
  hit.damage(hit.magic(hit.crit()) * (1 + bonusIf(hit.stage(4), 0.2) + hit.passives(12015)));
  hit.gainRage();
  if (hit.stage(1)) hit.heal(hit.caster, std::max(0.01 * maxHP(hit.caster), 1.0));
}

void juemingdushi(const Hit& hit) {
  hit.damage(hit.magic(hit.crit()) * (1 + bonusIf(hit.stage(4), 1) + hit.passives(12021)));
}

// Heals are ten levels ahead. A critical one shows as any other.
void cure(const Hit& hit, const Crit& crit, double sum) {
  // Level 60 heals as 70; from 110 on, the result stays at 120.
  const int level = std::min(hit.level, 110) + 10;
  const double amount = hit.amount(GetBaseDamageMagicHeal(hit.caster, hit.target), crit, level);
  hit.heal(hit.target, std::max(amount * sum, 1.0));
}

void chaxiangsiyi(const Hit& hit) {
  constexpr double kNever = -1000000;
  // Without stage 2 the huge negative bonus pushes the chance below the lowest draw, so the heal
  // can't be critical. With it, crit_heal uses a fixed chance of about one in five, whatever the
  // healer's own crit.
  cure(hit, hit.stage(2) ? crit_heal(hit.caster, hit.target) : hit.crit(kNever),
       1 + bonusIf(hit.stage(1) && hpShare(hit.target) < 0.3, 0.2) + 0.1 * stacks(hit.caster, {kTeaStacks}) +
           hit.passives(12006));
  hit.gainRage();
}

void wanwushengzhang(const Hit& hit) {
  // With stages 3 and 4, a target below a fifth of its HP gets 1.4 times the heal, before
  // passives.
  cure(hit, hit.crit(),
       1 + bonusIf(hit.stage(3), 0.1) + bonusIf(hit.stage(4) && hpShare(hit.target) < 0.2, 0.3) +
           hit.passives(12018));
}

void cutBuff(const Hit& hit) { hit.caster.cutBuff(kTeaStacks); }

constexpr Entry kFormulas[] = {
    {"skillFormula_DoctorNormalAttack", magicNormalAttack},
    {"skillFormula_DoctorFeihua", feihua},
    {"skillFormula_DoctorBubushenglian", bubushenglian},
    {"skillFormula_DoctorDubao", dubao},
    {"skillFormula_DoctorQixinhaitang_Direct", qixinhaitang},
    {"skillFormula_DoctorBinghua", binghua},
    {"skillFormula_DoctorTihuguanding", tihuguanding},
    {"skillFormula_DoctorJuemingdushi_Direct", juemingdushi},
    {"skillFormula_DoctorChaxiangsiyi", chaxiangsiyi, Entry::AlwaysLands},
    {"skillFormula_DoctorWanwushengzhang", wanwushengzhang, Entry::AlwaysLands},
    {"skillFormula_DoctorCutBuff", cutBuff, Entry::AlwaysLands},
};

}  // namespace

std::span<const Entry> doctorFormulas() { return kFormulas; }

}  // namespace FormulaSkill
}  // namespace zq

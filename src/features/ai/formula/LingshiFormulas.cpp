/*
 * Computes what the lingshi's skills do to a target and to the caster's own buffs, MP and
 * cool-downs. A damage formula draws the crit, passes it to Hit::magic, which draws the spread,
 * multiplies the result by its bonuses and hands it to Hit::damage. Stacks are read before they
 * are cut, since the bonus or refund depends on their number.
 */
#include "ai/formula/Hit.h"

namespace zq {
namespace FormulaSkill {
namespace {

// The dragon's form, lesser and greater, strengthens all that is cast in it.
double dragonFactor(const ZQActor& caster) {
  // Several statuses of one group count once, but the two groups multiply: one of each gives 1.2 *
  // 1.3 = 1.56.
  return factorIf(carries(caster, {4051, 4151}), 1.2) * factorIf(carries(caster, {4251, 4351, 4451}), 1.3);
}

void lingwanShot(const Hit& hit, bool endsCharge) {
  double damage = hit.magic(hit.crit());
  // Three stacks make the damage 1.3 times as large and are used up by this shot.
  if (const int count = stacks(hit.caster, {4136, 4236}); count > 0) {
    damage *= 1 + 0.1 * count;
    cutBuffs(hit.caster, {4136, 4236});
  }
  hit.damage(damage * dragonFactor(hit.caster) * (1 + hit.passives(13000)));
  // About one time in ten. Below stage 1 the roll isn't drawn at all, so the order of these two
  // tests matters for repeating a fight.
  if (hit.stage(1) && chance(1000))
    for (const int skill : {4026, 4126, 4226, 4326, 4426}) hit.caster.clearSkillCD(skill);
  if (endsCharge) hit.caster.cutBuff(4206);
  hit.gainRage();
}

void lingwanArea(const Hit& hit) { hit.damage(hit.magic(hit.crit()) * dragonFactor(hit.caster)); }

// Pays 5 MP a stack, so 3 stacks give 15, then cuts the buff so that they aren't paid for twice.
void linglixuanwoCast(const Hit& hit) {
  const int count = stacks(hit.caster, {4236});
  if (count <= 0) return;
  hit.caster.modifyMP(5.0 * count);
  hit.caster.cutBuff(4236);
}

void linglixuanwo(const Hit& hit) {
  hit.damage(hit.magic(hit.crit()) * dragonFactor(hit.caster) * (1 + hit.passives(13003)));
  hit.gainRage();
  linglixuanwoCast(hit);
}

void fuwenbaozhu(const Hit& hit) {
  const Crit crit = hit.crit(bonusIf(carries(hit.caster, {4351, 4451}), 1500));
  hit.damage(hit.magic(crit) * dragonFactor(hit.caster) *
             (1 + bonusIf(hit.stage(1), 0.02 * stacks(hit.caster, {4129})) +
              bonusIf(hit.stage(2) && carries(hit.target, {4048, 4348}), 0.15) +
              bonusIf(hit.stage(3) && hpShare(hit.target) < 0.5, 0.2) + hit.passives(13006)));
  hit.gainRage();
}

// FirstPassive is the first of three consecutive ids, so spell<13009> covers 13009 to 13011.
template <int FirstPassive>
void spell(const Hit& hit) {
  hit.damage(hit.magic(hit.crit()) * factorIf(hit.stage(4), 1.2) * dragonFactor(hit.caster) *
             (1 + hit.passives(FirstPassive)));
  hit.gainRage();
}

// Unlike spell, this leaves out the dragon factor, the stage bonus and the rage.
template <int FirstPassive>
void dragonSkill(const Hit& hit) {
  hit.damage(hit.magic(hit.crit()) * (1 + hit.passives(FirstPassive)));
}

// Entries hold plain function pointers, so a lambda here can't capture anything.
constexpr Entry kFormulas[] = {
    {"skillFormula_LingshiNormalAttack", magicNormalAttack},
    {"skillFormula_LingshiLingwan_Shoot_LV1", [](const Hit& hit) { lingwanShot(hit, false); }},
    {"skillFormula_LingshiLingwan_Shoot_LV2",
     [](const Hit& hit) { lingwanShot(hit, hit.p(8) == 2 || hit.p(8) == 3); }},
    {"skillFormula_LingshiLingwan_Shoot_LV3", [](const Hit& hit) { lingwanShot(hit, hit.p(8) == 4); }},
    {"skillFormula_LingshiLingwan_AOE", lingwanArea},
    {"skillFormula_LingshiLingwlixuanwo", linglixuanwo},  // spelt as the tables have it
    {"skillFormula_LingshiLinglixuanwo_Cast", linglixuanwoCast, Entry::AlwaysLands},
    {"skillFormula_LingshiFuwenbaozhu", fuwenbaozhu},
    {"skillFormula_LingshiHuanyingshanxian", spell<13009>},
    {"skillFormula_LingshiBianxingshu", spell<13012>},
    {"skillFormula_LingshiLinglibingfeng", spell<13015>},
    {"skillFormula_LingshiLonglinghuashen", dragonSkill<13018>},
    {"skillFormula_LingshiShenlongzhihou", dragonSkill<13021>},
};

}  // namespace

std::span<const Entry> lingshiFormulas() { return kFormulas; }

}  // namespace FormulaSkill
}  // namespace zq

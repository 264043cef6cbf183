// Pets and partners. Neither has level damage: a pet's multiplier grows with the level, and a partner's
// second parameter is a flat amount.
#include "ai/formula/Hit.h"

namespace zq {
namespace FormulaSkill {
namespace {

using BaseOf = BaseDamage (*)(Attributes, Attributes);

// The floor guards the scaled part only: with an attack of 1000 and a coefficient of 0.02, a
// spread of 1 gives 20, which the floor lifts to 50 before the extra is added. A critical heal
// then multiplies the extra as well. Of the crit only the multiplier is used.
void critHeal(const Hit& hit, double coefficient, double extra) {
  const double attack = hit.caster.getAttr(kMagic.attack);
  const double amount = std::max(spread() * coefficient * attack, damageFloor(attack)) + extra;
  hit.heal(hit.target, std::max(hit.crit().multiplier * amount, 1.0));
}

void removeDebuffs(const Hit& hit) { CommonCutDebuff(hit.target); }

// With parameters 0.5 and 0.01, a level 20 skill has a coefficient of 0.7.
double petCoefficient(const Hit& hit) { return hit.p(1) + hit.p(2) * hit.level; }

template <BaseOf Base>
void petDamage(const Hit& hit) {
  hit.damage(StandardProFormula(Base(hit.caster, hit.target), hit.crit(), petCoefficient(hit), 0));
}

void petHeal(const Hit& hit) { critHeal(hit, petCoefficient(hit), 0); }

// The pet pays with its own HP. What it can't afford leaves it at one percent.
void petSacrifice(const Hit& hit) {
  const double most = maxHP(hit.caster);
  // With 1000 max HP and a first parameter of 0.2, a pet at 500 HP pays 200, while one at 150 HP
  // pays 140 and keeps 10. The heal below follows the price paid, so the second pet heals less.
  const double price = hpShare(hit.caster) < hit.p(1) ? hit.caster.getHP() - 0.01 * most : hit.p(1) * most;
  hit.caster.setShowFlag(EShowFlagType::NormalHurt);
  hit.caster.modifyHP(-price);
  hit.heal(hit.target, std::max(hit.p(2) * price, 1.0));
}

void petLastStand(const Hit& hit) {
  // Above a tenth of its HP nothing happens, and the buff stays for a later call; it is cut only
  // along with the heal.
  if (hpShare(hit.caster) > 0.1) return;
  hit.heal(hit.caster, maxHP(hit.caster));
  hit.caster.cutBuff(40015);
}

template <BaseOf Base>
void partnerDamage(const Hit& hit) {
  const Crit crit =
      hit.p(3) > 0 || hit.p(4) > 0 ? crit_extra(hit.caster, hit.target, hit.p(3), hit.p(4)) : hit.crit();
  // The element ratio scales the finished number, critical part and flat amount included.
  hit.damage(StandardProFormula(Base(hit.caster, hit.target), crit, hit.p(1), hit.p(2)) *
             PartnerElementRatio(hit.caster, hit.target));
}

// Here the second parameter is a share of the target's max HP, not a flat amount: 0.05 of 2000
// adds 100.
void partnerHeal(const Hit& hit) { critHeal(hit, hit.p(1), hit.p(2) * maxHP(hit.target)); }

constexpr Entry kFormulas[] = {
    {"skillFormula_PetCommonPhysicsDamage", petDamage<GetBaseDamagePhysics>},
    {"skillFormula_PetCommonMagicDamage", petDamage<GetBaseDamageMagic>},
    {"skillFormula_PetMagicHeal", petHeal, Entry::AlwaysLands},
    {"skillFormula_PetTargetHealSelfDamage", petSacrifice, Entry::AlwaysLands},
    {"skillFormula_PetSelfHealOnCondtion", petLastStand, Entry::AlwaysLands},
    {"skillFormula_PetRemoveDebuff", removeDebuffs, Entry::AlwaysLands},
    {"skillFormula_PartnerCommonPhysicsDamage", partnerDamage<GetBaseDamagePhysics>},
    {"skillFormula_PartnerCommonMagicDamage", partnerDamage<GetBaseDamageMagic>},
    {"skillFormula_PartnerMagicHeal", partnerHeal, Entry::AlwaysLands},
    {"skillFormula_PartnerCutDebuff", removeDebuffs},
};

}  // namespace

std::span<const Entry> companionFormulas() { return kFormulas; }

}  // namespace FormulaSkill
}  // namespace zq

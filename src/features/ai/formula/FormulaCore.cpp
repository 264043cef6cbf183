/*
 * Supplies the arithmetic that the skill formulas share. Attributes of both sides are gathered
 * into a BaseDamage, a roll yields a Crit, and StandardProFormula joins the two with a coefficient
 * and a level term into one number. Around that stand the factors for buffs, elements and healing,
 * and small helpers that read or change HP, stacks and passives. The miss and crit rolls also set
 * the target's show flag, so calling one has an effect beyond its result.
 */
#include "ai/formula/FormulaCore.h"

#include "actor/ZQActorPartner.h"
#include "core/Random.h"
#include "network/protocol.enums.h"
#include "skill/ZQSkillParams.h"

namespace zq {
namespace FormulaSkill {
namespace {

using enum ECharAttr::Value;

Crit critAt(double chance, Attributes caster, ZQActor& target, double extraMultiplier) {
  const bool critical = std::min(chance, 10000.0) > randomInt(1, 10000);
  target.setShowFlag(critical ? EShowFlagType::CriticalHurt : EShowFlagType::NormalHurt);
  if (!critical) return {};
  const double percent = caster[CharAttr_CritDmgPercent] - target.getAttr(CharAttr_CritDmgResistPercent);
  // With 50 percent critical damage against 20 percent resistance the multiplier is 2.3. The lower
  // bound of 1.1 keeps a critical hit above a normal one however high the resistance.
  return {std::max(2 + extraMultiplier + percent / 100, 1.1),
          caster[CharAttr_CritDmg] - target.getAttr(CharAttr_CritDmgResist)};
}

double specialAttack(Attributes caster, Attributes target) {
  return caster[CharAttr_SpecAttack1] + caster[CharAttr_SpecAttack2] - target[CharAttr_SpecDefence1] -
         target[CharAttr_SpecDefence2];
}

BaseDamage baseOf(const DamageKind& kind, Attributes caster, Attributes target) {
  const double attack = caster[kind.attack];
  // Nothing is clamped here: a strong defence can make the base negative, and the floor, which
  // depends on the attack alone, catches that later.
  return {attack - target[kind.defence] + specialAttack(caster, target),
          caster[kind.attackBonus] - target[kind.defenceBonus], penetration(kind, caster, target),
          damageFloor(attack)};
}

}  // namespace

const DamageKind kPhysical = {CharAttr_PhysicalAttack,    CharAttr_PhysicalDefence,
                              CharAttr_PhysicalPenetrate, CharAttr_PhysicalResistance,
                              CharAttr_PhyAttAdditonal,   CharAttr_PhyDefAdditonal};
const DamageKind kMagic = {CharAttr_MagicAttack,     CharAttr_MagicDefence,    CharAttr_MagicPenetrate,
                           CharAttr_MagicResistance, CharAttr_MagAttAdditonal, CharAttr_MagDefAdditonal};

// Both ends are included, so 0 can come up too.
int roll() { return randomInt(0, 10000); }
double spread() { return randomInt(90, 110) / 100.0; }

bool miss(Attributes caster, ZQActor& target, const ZQSkillParams& params) {
  const double hit = caster[CharAttr_Hit], dodge = target.getAttr(CharAttr_Dodge);
  // Equal hit and dodge give 80, dodge at half of hit gives 89, and no dodge gives 100; it never
  // falls below 50. A hit of 0 uses the dodge itself as the exponent, which avoids dividing by
  // zero.
  const double hitChance = std::max(std::floor(100 * std::pow(0.8, hit == 0 ? dodge : dodge / hit)), 50.0);
  // A bonus that leaves no range never misses.
  const int drawn = randomInt(1, static_cast<int>(std::clamp(100 - params.getParam(10), 1.0, 1e9)));
  // The bonus shortens the range of the draw: a parameter of 20 leaves 1 to 80, so a chance of 80
  // can't fail. The status effect forces a miss whatever was drawn.
  if (drawn <= hitChance && !target.isExistEffect(EStatusEffectType::NormalAttackMiss)) return false;
  target.setShowFlag(EShowFlagType::Miss);
  return true;
}

Crit crit(Attributes caster, ZQActor& target) { return crit_extra(caster, target, 0, 0); }
Crit crit_heal(Attributes caster, ZQActor& healed) { return critAt(2000, caster, healed, 0); }
Crit crit_extra(Attributes caster, ZQActor& target, double extraChance, double extraMultiplier) {
  return critAt(caster[CharAttr_Crit] - target.getAttr(CharAttr_CritResistance) + extraChance, caster, target,
                extraMultiplier);
}

double damageFloor(double attack) { return std::max(0.05 * attack, 1.0); }

double penetration(const DamageKind& kind, Attributes caster, Attributes target) {
  // Ten thousand points are a whole: 3000 penetration against 1000 resistance gives 1.2.
  return 1 + (caster[kind.penetrate] - target[kind.resistance]) / 10000;
}

BaseDamage GetBaseDamagePhysics(Attributes caster, Attributes target) {
  return baseOf(kPhysical, caster, target);
}
BaseDamage GetBaseDamageMagic(Attributes caster, Attributes target) { return baseOf(kMagic, caster, target); }

// The target goes unused, as its defences don't lessen a heal.
BaseDamage GetBaseDamageMagicHeal(Attributes caster, Attributes) {
  const double attack = caster[CharAttr_MagicAttack];
  return {.base = attack, .floor = damageFloor(attack)};
}

BaseDamage GetBaseDamageMix(Attributes caster, Attributes target) {
  const BaseDamage physical = baseOf(kPhysical, caster, target), magic = baseOf(kMagic, caster, target);
  // The special attack is in both, and counts once.
  return {physical.base + magic.base - specialAttack(caster, target), magic.addend + physical.addend,
          physical.penetration * magic.penetration,
          damageFloor(caster[CharAttr_PhysicalAttack] + caster[CharAttr_MagicAttack])};
}

BaseDamage GetBaseDamageLarger(Attributes caster, Attributes target) {
  return baseOf(caster[CharAttr_PhysicalAttack] >= caster[CharAttr_MagicAttack] ? kPhysical : kMagic, caster,
                target);
}

double StandardProFormula(const BaseDamage& base, const Crit& crit, double coefficient, double levelTerm) {
  // The floor comes before penetration and crit, so even a minimal hit is still scaled by them.
  // With a spread of 1, base 200, coefficient 1.5 and level term 50 make 350; penetration 1.2 and
  // addend 30 make 450; a crit of 2 with addend 10 ends at 910.
  const double raw = std::max(spread() * (coefficient * base.base + levelTerm), base.floor);
  return crit.multiplier * (raw * base.penetration + base.addend) + crit.addend;
}

bool isPlayerSide(const ZQActor& actor) { return actor.isPlayer() || actor.isPet() || actor.isPartner(); }

double targetReduce(const ZQActor& target, const ZQActor& caster) {
  // Between two actors of the player side the factor is 0.3; a monster's attack on them keeps 1.
  if (isPlayerSide(target)) return BuffFormula::targetReduce(target, &caster);
  return carries(caster, {910}) ? 2 : 1;
}

double HealReduce(const ZQActor& healed) {
  // The first match wins and the factors don't multiply: carrying statuses from both lists gives
  // 0.3, not 0.15.
  if (carries(healed, {3041, 3141, 3241, 3341, 3441})) return 0.3;
  if (carries(healed, {3022, 3122, 3222, 3322, 3422})) return 0.5;
  return BuffFormula::HealReduce(healed);
}

double casterHealReduce(const ZQActor& healer) { return carries(healer, {911}) ? 0.3 : 1; }

double PartnerElementRatio(const ZQActor& caster, const ZQActor& target) {
  // This test also makes the casts below valid. For the elements, 1 beats 2, 2 beats 3, and 3
  // beats 1, since 3 % 3 + 1 is 1.
  if (!caster.isPartner() || !target.isPartner()) return 1;
  const int own = static_cast<const ZQActorPartner&>(caster).getPartnerElement();
  const int other = static_cast<const ZQActorPartner&>(target).getPartnerElement();
  // Each of the three elements beats the next.
  return own >= 1 && own <= 3 && other == own % 3 + 1 ? 1.3 : 1;
}

double SwordmanKnockDownDamAdd(const ZQActor& target) {
  return carries(target, {1232}) ? 0.1 : carries(target, {1132}) ? 0.05 : 0;
}

double maxHP(const ZQActor& actor) { return actor.getAttr(CharAttr_MaxHP); }

double hpShare(const ZQActor& actor) {
  const double most = maxHP(actor);
  // Without a positive max HP the actor counts as full, which avoids a division by zero and keeps
  // bonuses for low HP from applying.
  return most > 0 ? actor.getHP() / most : 1;
}

int stacks(const ZQActor& actor, std::initializer_list<int> statuses) {
  int sum = 0;
  for (const int status : statuses) sum += actor.getBuffStackCount(status);
  return sum;
}

double passiveSum(const ZQActor& actor, int firstPassive, const ByPassive& values) {
  double sum = 0;
  forPassives(actor, firstPassive, values, [&](double value) { sum += value; });
  return sum;
}

// Takes at least 1, so a zero or negative amount can't turn into a heal.
void takeHP(ZQActor& actor, double amount) { actor.modifyHP(-std::max(1.0, amount)); }

// The amount is passed on as it is, with no minimum; a caller that wants at least 1 must see to
// it.
void giveHP(ZQActor& actor, double amount) {
  actor.setShowFlag(EShowFlagType::HealHP);
  actor.modifyHP(amount);
}

void cutBuffs(ZQActor& actor, std::initializer_list<int> statuses) {
  for (const int status : statuses) actor.cutBuff(status);
}

}  // namespace FormulaSkill

double BuffFormula::targetReduce(const ZQActor& holder, const ZQActor* caster) {
  // With no caster known the factor is 1.
  return caster && FormulaSkill::isPlayerSide(holder) && FormulaSkill::isPlayerSide(*caster) ? 0.3 : 1;
}

double BuffFormula::HealReduce(const ZQActor& healed) {
  return FormulaSkill::carries(healed, {2412}) ? 0.5 : FormulaSkill::carries(healed, {2112}) ? 0.7 : 1;
}

}  // namespace zq

/*
 * Computes the hits and heals of monsters and towers. The division family puts attack and defence
 * through divisionPart, applies the crit to the result, then the guard and fight power factors,
 * and ends in Hit::damage or a heal. The damage formulas draw the spread before the crit, the
 * reverse of Hit's own helpers, and that order must stay for a fight to repeat.
 */
#include "ai/formula/Hit.h"
#include "network/protocol.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace FormulaSkill {
namespace {

// ---- the division family: damage grows with the square of the attack over the defence

double divisionPart(const Hit& hit, const DamageKind& kind, double random, double defenceShare = 1) {
  const Attributes caster = hit.caster, target = hit.target;
  const double attack = caster[kind.attack];
  // Both special defences count against either kind, so a mixed hit meets them in each of its
  // parts.
  const double defence = defenceShare * (target[kind.defence] + target[ECharAttr::CharAttr_SpecDefence1] +
                                         target[ECharAttr::CharAttr_SpecDefence2]);
  // With attack 1000, defence 500 and neutral factors the hit is 4.21 * 1000000 / 50100, about 84.
  // Without defence it is 42.1 times the attack.
  const double divisor = 100 * defence + 0.1 * attack;
  // With neither attack nor defence the quotient would be 0 / 0, and std::max would let that NaN
  // through.
  if (divisor == 0) return damageFloor(attack);
  // Both bonuses are the target's: monsters are balanced for that.
  return std::max(random * hit.p(1) * (4.21 * attack * attack / divisor) * penetration(kind, caster, target) +
                      target[kind.attackBonus] - target[kind.defenceBonus],
                  damageFloor(attack));
}

double withCrit(const Hit& hit, double damage) {
  const Crit crit = hit.crit();
  return crit.multiplier * damage + crit.addend;
}

double singleDivision(const Hit& hit, const DamageKind& kind) {
  return withCrit(hit, divisionPart(hit, kind, spread()));
}

// One spread serves both kinds and one crit their sum. A kind without attack is skipped, or it
// would still add its floor and the target's bonuses.
double mixedDivision(const Hit& hit, double defenceShare = 1) {
  const double random = spread();
  double damage = 0;
  for (const DamageKind* kind : {&kPhysical, &kMagic})
    if (hit.caster.getAttr(kind->attack) > 0) damage += divisionPart(hit, *kind, random, defenceShare);
  return withCrit(hit, damage);
}

double percentOfMaxHP(const ZQActor& actor, double percent) { return percent / 100 * maxHP(actor); }
// Callers add this after the crit, which therefore doesn't multiply it, but before the guard
// factor, which does.
double extraDamage(const Hit& hit) { return bonusIf(hit.p(5) > 0, percentOfMaxHP(hit.target, hit.p(5))); }
// Several of these statuses still halve the damage only once.
double guardFactor(const Hit& hit) {
  return factorIf(carries(hit.target, {1036, 1136, 1236, 1336, 1436}), 0.5);
}

template <const DamageKind& Kind>
void division(const Hit& hit) {
  hit.damage((singleDivision(hit, Kind) + extraDamage(hit)) * guardFactor(hit));
}

void mixDivision(const Hit& hit) {
  const double damage = (mixedDivision(hit) + extraDamage(hit)) * guardFactor(hit);
  // A positive p(4) caps the hit at that percentage of the target's maximum HP: with 2000 HP and
  // 30, a hit of 900 becomes 600. Hit::damage applies the target's reduction after the cap.
  hit.damage(hit.p(4) > 0 ? std::min(damage, percentOfMaxHP(hit.target, hit.p(4))) : damage);
}

// Here p(2) is the fight power that the tower requires of the target, not a factor of the level
// damage.
void towerDivision(const Hit& hit) {
  hit.damage(mixedDivision(hit) * guardFactor(hit) * TowerDamageScale(hit.target.getFightPower(), hit.p(2)));
}

void gemDivision(const Hit& hit) {
  const int required = GemEctypeFightPower(ZQSceneManager::Instance().getMapID());
  hit.damage(mixedDivision(hit) * guardFactor(hit) * GemDamageScale(hit.target.getFightPower(), required));
}

// A battlefield's tower hits harder the longer one stays, and heals those who carry its mark.
void battlefieldTower(const Hit& hit) {
  // The stacks count squared: 3 make the factor 1.9 and 10 make it 11. The 1 percent of maximum HP
  // isn't multiplied by them.
  const double count = stacks(hit.target, {21000});
  const double amount = mixedDivision(hit, 0.2) * (1 + count * count / 10) + 0.01 * maxHP(hit.target);
  // This heal goes straight to giveHP, so the healing factors of Hit::heal don't apply, and it
  // gives at least 1.
  if (carries(hit.target, {910}))
    giveHP(hit.target, std::max(amount * targetReduce(hit.target, hit.caster), 1.0));
  else
    hit.damage(amount);
}

// ---- the others

void physicsDamage(const Hit& hit) {
  const double random = spread();
  const BaseDamage base = GetBaseDamagePhysics(hit.caster, hit.target);
  hit.damage(withCrit(
      hit,
      std::max(random * (hit.p(1) * base.base + hit.p(2) + base.addend) * base.penetration, base.floor)));
}

void magicDamage(const Hit& hit) {
  const double random = spread();
  const double attack = hit.caster.getAttr(kMagic.attack), n = hit.level - 1.0;
  // This is the closed form of a sum: each level k above the first adds p(4) + p(3) * (k - 2)^2.
  // With p(3) = 2 and p(4) = 10, level 4 has grown by 10 + 12 + 18 = 40, and level 1 by 0.
  const double growth = hit.p(3) / 3 * n * n * n - hit.p(3) / 2 * n * n + (hit.p(4) + hit.p(3) / 6) * n;
  const double raw =
      random * hit.p(1) * attack - hit.target.getAttr(kMagic.defence) / 1.4 + growth + hit.p(2);
  // A strong defence can make raw negative; the floor catches that.
  const double damage = std::max(raw * penetration(kMagic, hit.caster, hit.target), damageFloor(attack));
  hit.damage(hit.crit().multiplier * damage);
}

void heal(const Hit& hit) {
  hit.heal(hit.target, hit.p(1) + percentOfMaxHP(hit.target, hit.p(2)));
  // p(3) is only a switch. The caster's share goes by its own maximum HP.
  if (hit.p(3) > 0) hit.heal(hit.caster, hit.p(1) + percentOfMaxHP(hit.caster, hit.p(2)));
}

// For skills that only bring their buffs.
void harmless(const Hit& hit) {
  // Flags and changes HP directly, because takeHP would take at least 1.
  hit.target.setShowFlag(EShowFlagType::NormalHurt);
  hit.target.modifyHP(0);
}

constexpr Entry kFormulas[] = {
    {"skillFormula_MonsterCommonPhysicsDamage", physicsDamage},
    {"skillFormula_MonsterCommonMagicDamage", magicDamage},
    {"skillFormula_MonsterCommonPhysicsDamageDivision", division<kPhysical>},
    {"skillFormula_MonsterCommonMagicDamageDivision", division<kMagic>},
    {"skillFormula_MonsterCommonMixDamageDivision", mixDivision},
    {"skillFormula_MonsterCommonMixDamageDivision_Tower", towerDivision},
    {"skillFormula_MonsterCommonMixDamageDivision_Lingzhu", gemDivision},
    {"skillFormula_PVPBattleFieldTowerCommonMixDamageDivision", battlefieldTower, Entry::AlwaysLands},
    {"skillFormula_MonsterCommonHeal", heal, Entry::AlwaysLands},
    {"skillFormula500", harmless, Entry::AlwaysLands},
};

}  // namespace

std::span<const Entry> monsterFormulas() { return kFormulas; }

}  // namespace FormulaSkill
}  // namespace zq

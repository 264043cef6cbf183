// What the formulas of skills and buffs share: the tests for miss and crit, the bases of damage, the factors
// of both sides, and the steps that record an outcome. Each formula draws its rolls in a fixed order, so that
// a fight can be repeated: never put two of them into one expression.
#pragma once

#include <array>
#include <initializer_list>

#include "actor/ZQActor.h"

namespace zq {

class ZQSkillParams;

namespace FormulaSkill {

// An actor's attributes, read when they are needed. All are 0 for a caster that has left.
class Attributes {
 public:
  Attributes(const ZQActor* actor) : _actor(actor) {}
  Attributes(const ZQActor& actor) : _actor(&actor) {}
  double operator[](int attribute) const { return _actor ? _actor->getAttr(attribute) : 0; }

 private:
  const ZQActor* _actor;
};

struct Crit {
  double multiplier = 1, addend = 0;
  bool isCritical() const { return multiplier > 1; }
};

struct BaseDamage {
  double base = 0, addend = 0, penetration = 1, floor = 1;
};

// The attributes that a kind of damage goes by, of ECharAttr.
struct DamageKind {
  int attack, defence, penetrate, resistance, attackBonus, defenceBonus;
};
extern const DamageKind kPhysical, kMagic;

// A value for each of three passive skills with consecutive ids.
using ByPassive = std::array<double, 3>;
constexpr ByPassive kUsualBonus = {0.08, 0.14, 0.2};

// ---- chance
int roll();  // from 0 to 10000
inline bool chance(int below) { return roll() < below; }
double spread();  // from 0.9 to 1.1

// These flag the target.
bool miss(Attributes caster, ZQActor& target, const ZQSkillParams& params);
Crit crit(Attributes caster, ZQActor& target);
Crit crit_heal(Attributes caster, ZQActor& healed);
Crit crit_extra(Attributes caster, ZQActor& target, double extraChance, double extraMultiplier);

// ---- amounts
BaseDamage GetBaseDamagePhysics(Attributes caster, Attributes target);
BaseDamage GetBaseDamageMagic(Attributes caster, Attributes target);
BaseDamage GetBaseDamageMagicHeal(Attributes caster, Attributes target);
BaseDamage GetBaseDamageMix(Attributes caster, Attributes target);
BaseDamage GetBaseDamageLarger(Attributes caster, Attributes target);
// The least that an attack of this strength does.
double damageFloor(double attack);
double penetration(const DamageKind& kind, Attributes caster, Attributes target);
// Draws the spread.
double StandardProFormula(const BaseDamage& base, const Crit& crit, double coefficient, double levelTerm);

// A level outside the list counts as the nearest in it.
double LevelBasicDamage(int level);
// By how far the fight power falls short; 1 when it doesn't.
double TowerDamageScale(double fightPower, double required);
double GemDamageScale(double fightPower, double required);
// What a map expects; 0 for most.
int GemEctypeFightPower(int map);

// ---- factors
// Other players, pets and partners, who hurt each other less. The player's own role is none of them.
bool isPlayerSide(const ZQActor& actor);
double targetReduce(const ZQActor& target, const ZQActor& caster);
double HealReduce(const ZQActor& healed);
double casterHealReduce(const ZQActor& healer);
double PartnerElementRatio(const ZQActor& caster, const ZQActor& target);
double SwordmanKnockDownDamAdd(const ZQActor& target);

// ---- questions to an actor
double maxHP(const ZQActor& actor);
double hpShare(const ZQActor& actor);
int stacks(const ZQActor& actor, std::initializer_list<int> statuses);
inline bool carries(const ZQActor& actor, std::initializer_list<int> statuses) {
  return stacks(actor, statuses) > 0;
}
inline bool holds(const ZQActor& actor, int passive) { return actor.getPassiveSkillLevel(passive) > 0; }
// Calls `use` with the value of each of the three that it holds, in their order.
void forPassives(const ZQActor& actor, int firstPassive, const ByPassive& values, auto use) {
  for (int i = 0; i < 3; ++i)
    if (holds(actor, firstPassive + i)) use(values[i]);
}
double passiveSum(const ZQActor& actor, int firstPassive, const ByPassive& values = kUsualBonus);

// ---- outcomes
// A hit that lands takes at least 1 HP.
void takeHP(ZQActor& actor, double amount);
// Flags the actor too: a change without a flag would be lost.
void giveHP(ZQActor& actor, double amount);
void cutBuffs(ZQActor& actor, std::initializer_list<int> statuses);
void CommonCutDebuff(ZQActor& actor);

}  // namespace FormulaSkill

namespace BuffFormula {
double LevelBasicDamage(int level);
double targetReduce(const ZQActor& holder, const ZQActor* caster);
double HealReduce(const ZQActor& healed);
}  // namespace BuffFormula
}  // namespace zq

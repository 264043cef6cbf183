// One skill's hit on one target, with the steps that most formulas are made of.
#pragma once

#include <span>
#include <string_view>

#include "ai/formula/FormulaCore.h"
#include "skill/ZQSkillParams.h"

namespace zq {
namespace FormulaSkill {

struct Hit {
  int level;
  ZQActor& caster;
  ZQActor& target;
  const ZQSkillParams& params;

  // 1 multiplies the base and 2 the level damage, unless a formula says otherwise; 7 is rage, 8 the stage.
  double p(int index) const { return params.getParam(index); }
  bool stage(int least) const { return p(8) >= least; }

  Crit crit(double extraChance = 0) const { return crit_extra(caster, target, extraChance, 0); }
  // The amount before any bonus. Each draws the spread, so the crit comes first.
  double amount(const BaseDamage& base, const Crit& crit, int atLevel) const {
    return StandardProFormula(base, crit, p(1), p(2) * LevelBasicDamage(atLevel));
  }
  double physical(const Crit& crit) const {
    return amount(GetBaseDamagePhysics(caster, target), crit, level);
  }
  double magic(const Crit& crit) const { return amount(GetBaseDamageMagic(caster, target), crit, level); }
  // Of a normal attack, which doesn't grow with the level.
  double plain(const BaseDamage& base) const { return StandardProFormula(base, crit(), p(1), 0); }

  double passives(int first, const ByPassive& values = kUsualBonus) const {
    return passiveSum(caster, first, values);
  }

  void damage(double amount) const { takeHP(target, amount * targetReduce(target, caster)); }
  void heal(ZQActor& healed, double amount) const {
    giveHP(healed, amount * casterHealReduce(caster) * HealReduce(healed));
  }
  void gainRage() const { caster.modifyRage(p(7)); }
};

// A bonus or a factor that counts only while its condition holds.
constexpr double bonusIf(bool condition, double bonus) { return condition ? bonus : 0; }
constexpr double factorIf(bool condition, double factor) { return condition ? factor : 1; }

constexpr double kNormalAttackMP = 2;

struct Entry {
  // One that can miss runs only when it hasn't: a miss records nothing but its flag.
  enum Aim { CanMiss, AlwaysLands };
  std::string_view name;
  void (*run)(const Hit&);
  Aim aim = CanMiss;
};

std::span<const Entry> swordmanFormulas();
std::span<const Entry> assassinFormulas();
std::span<const Entry> doctorFormulas();
std::span<const Entry> lingshiFormulas();
std::span<const Entry> monsterFormulas();
std::span<const Entry> companionFormulas();

// Doctor and lingshi have the same.
void magicNormalAttack(const Hit& hit);

}  // namespace FormulaSkill
}  // namespace zq

/*
 * Maps formula names to callable objects that act on the holder of a buff, or on its caster for
 * some heals. Formulas that differ just in strength share a struct, and the table in find gives
 * each name its own numbers. The effect takes place within the call, through the shared helpers or
 * the holder itself. Since the caster may be null, each formula that uses it must cope with that.
 */
#include "ai/BuffFormula.h"

#include "ai/formula/FormulaCore.h"
#include "network/protocol.enums.h"

namespace zq {
namespace BuffFormula {
namespace {

namespace shared = FormulaSkill;

// Damage from magic attack, critical hit and level, then multiplied by the bonuses and the
// reduction in turn. The table fills the fields by position, so their order must not change.
struct Poison {
  double coefficient;
  int firstPassive;
  double extraChance = 0, extraMultiplier = 0;
  bool growsWithWounds = false, canHitTwice = false;

  void operator()(int, int level, ZQActor* caster, ZQActor& holder, int) const {
    const shared::BaseDamage base = shared::GetBaseDamageMagic(caster, holder);
    const shared::Crit crit = shared::crit_extra(caster, holder, extraChance, extraMultiplier);
    double damage =
        shared::StandardProFormula(base, crit, coefficient, coefficient * LevelBasicDamage(level));
    // Adds up to a fifth as the holder loses health: with a quarter left, the factor is 1 + 0.2 *
    // 0.75 = 1.15.
    if (growsWithWounds) damage *= 1 + 0.2 * (1 - shared::hpShare(holder));
    // Without its caster the poison still hurts, but gets no passive bonus.
    if (caster) damage *= 1 + shared::passiveSum(*caster, firstPassive);
    damage *= targetReduce(holder, caster);
    shared::takeHP(holder, damage);
    // The second hit repeats the same damage; nothing is rolled anew but the chance for it.
    if (canHitTwice && shared::chance(2000)) shared::takeHP(holder, damage);
  }
};

struct PetPoison {
  double ofHolderHP, ofCasterMaxHP;

  void operator()(int, int, ZQActor* caster, ZQActor& holder, int) const {
    // The caster's maximum health limits the damage, so a holder with huge health doesn't lose a
    // full share of it. At 0.01 and 0.03, a holder with 50000 against a caster with 10000 loses
    // min(500, 300) = 300 before the reduction.
    const double cap = ofCasterMaxHP * shared::Attributes(caster)[ECharAttr::CharAttr_MaxHP];
    holder.setShowFlag(EShowFlagType::NormalHurt);
    shared::takeHP(holder, std::min(ofHolderHP * holder.getHP(), cap) * targetReduce(holder, caster));
  }
};

struct Heal {
  // ReducibleHolder is the holder too, but with HealReduce applied; the other two heal in full.
  enum Whom { Holder, ReducibleHolder, Caster };
  Whom whom;
  double share;

  void operator()(int, int, ZQActor* caster, ZQActor& holder, int) const {
    // A heal for the caster is dropped once the caster has left.
    ZQActor* healed = whom == Caster ? caster : &holder;
    if (!healed) return;
    const double reduce = whom == ReducibleHolder ? HealReduce(holder) : 1;
    // The share is of the healed actor's own maximum. At least 1 is given, even where the share or
    // the reduction leaves less: 0.01 of 50 would be 0.5.
    shared::giveHP(*healed, std::max(share * shared::maxHP(*healed) * reduce, 1.0));
  }
};

struct Interrupt {
  int firstSkill, lastSkill;

  void operator()(int, int, ZQActor*, ZQActor& holder, int) const {
    // Both ends are included: 204 to 206 cuts three skills, 104 to 104 just one.
    for (int skill = firstSkill; skill <= lastSkill; ++skill) holder.cutSkill(skill);
  }
};

// A status that meets its opposite ends together with it.
struct Cancel {
  int opposite, own;

  void operator()(int, int, ZQActor*, ZQActor& holder, int) const {
    // The table holds the pair 120 and 121 in both directions, so whichever status comes second
    // ends both.
    if (holder.isExistBuff(opposite)) shared::cutBuffs(holder, {opposite, own});
  }
};

void testDamage(int, int, ZQActor*, ZQActor& holder, int) {
  holder.setShowFlag(EShowFlagType::NormalHurt);
  holder.modifyHP(-456);
}

}  // namespace

const Formula* find(std::string_view name) {
  // Built at the first call and never changed, so the returned pointers stay valid. The keys are
  // views and need text that lasts as long, as these literals do.
  static const std::unordered_map<std::string_view, Formula> formulas = {
      {"buffFormula_Poison", Poison{0.27, 12009}},
      {"buffFormula_Poison_lv1", Poison{0.27, 12009, 2000}},
      {"buffFormula_Poison_lv4", Poison{0.27, 12009, 2000, 0.5}},
      {"buffFormula_Poison_Big", Poison{0.82, 12021}},
      {"buffFormula_Poison_Big_lv1", Poison{0.82, 12021, 0, 0, true}},
      {"buffFormula_Poison_Big_lv3", Poison{0.82, 12021, 0, 0, true, true}},
      {"buffFormula_Pet_Poison_lv1", PetPoison{0.01, 0.03}},
      {"buffFormula_Pet_Poison_lv2", PetPoison{0.02, 0.06}},
      {"buffFormula_Pet_Poison_lv3", PetPoison{0.03, 0.09}},
      {"buffFormula_Pet_Poison_lv4", PetPoison{0.05, 0.15}},
      {"buffFormula_Pet_Poison_lv5", PetPoison{0.07, 0.21}},
      {"buffFormula_BattlePVPHeal", Heal{Heal::Holder, 0.1}},
      {"buffFormula_ReviveHeal", Heal{Heal::Holder, 0.2}},
      {"buffFormula_Equip_Heal", Heal{Heal::ReducibleHolder, 0.01}},
      {"buffFormula_LoveHeal_Lv1", Heal{Heal::Caster, 0.06}},
      {"buffFormula_LoveHeal_Lv2", Heal{Heal::Caster, 0.07}},
      {"buffFormula_LoveHeal_Lv3", Heal{Heal::Caster, 0.08}},
      {"buffFormula_LoveHeal_Lv4", Heal{Heal::Caster, 0.09}},
      {"buffFormula_LoveHeal_Lv5", Heal{Heal::Caster, 0.1}},
      {"buffFormula1", Interrupt{104, 104}},
      {"buffFormula2", Interrupt{204, 206}},
      {"buffFormula3", Cancel{121, 120}},
      {"buffFormula4", Cancel{120, 121}},
      {"buffFormula5_test", testDamage},
  };
  const auto at = formulas.find(name);
  return at == formulas.end() ? nullptr : &at->second;
}

}  // namespace BuffFormula
}  // namespace zq

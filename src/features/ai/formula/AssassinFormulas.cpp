/*
 * Works out what the assassin's skills do to damage, HP, MP, rage and buffs. A typical formula
 * rolls the crit, takes the physical damage from the Hit, scales it by one sum of bonuses from
 * stages, buffs and passives, and then gains rage. Bonuses within that sum add up and don't
 * multiply: 0.2 and 0.5 make 1.7. Buffs that a skill spends are read before they are cut. The
 * table at the end ties each formula to its name.
 */
#include "ai/formula/Hit.h"

namespace zq {
namespace FormulaSkill {
namespace {

// The stacks that the flash strike spends.
constexpr int kFlashStacks = 2006;

double stealthBonus(const Hit& hit) { return bonusIf(carries(hit.caster, {2126, 2226}), 0.1); }

void normalAttack(const Hit& hit) {
  hit.damage(hit.plain(GetBaseDamagePhysics(hit.caster, hit.target)));
  hit.caster.modifyMP(kNormalAttackMP);
}

void commonSkill(const Hit& hit) { hit.damage(hit.physical(hit.crit())); }

void honglianzhan(const Hit& hit) {
  const double damage = hit.physical(hit.crit(bonusIf(hit.stage(4), 1000)));
  // These passives trade damage for MP.
  hit.damage(damage * (1 + stealthBonus(hit) - hit.passives(11021, {0.2, 0.3, 0.5}) + hit.passives(11000)));
  hit.caster.modifyMP(hit.passives(11021, {2, 3, 5}));
  hit.gainRage();
}

void xuanfengshoulijian(const Hit& hit) {
  // Chances count in ten-thousandths, so 1000 is ten percentage points. Stage 3 replaces the bonus
  // of stage 1: both together give 1000, not 1500.
  Crit crit = hit.crit(hit.stage(3) ? 1000 : hit.stage(1) ? 500 : 0);
  crit.multiplier += bonusIf(hit.stage(4) && crit.isCritical(), 0.5) + hit.passives(11024, {0.15, 0.3, 0.5});
  const double damage = hit.physical(crit) * (1 + stealthBonus(hit) + hit.passives(11003));
  // The damage is already worked out, so cutting these buffs can't change it.
  if (carries(hit.caster, {2008})) {
    hit.caster.modifyMP(30);
    hit.caster.cutBuff(2008);
  }
  if (carries(hit.caster, {2007})) hit.caster.cutBuff(2007);
  hit.damage(damage);
  hit.gainRage();
}

void yetong(const Hit& hit) {
  const Crit crit = hit.crit(bonusIf(hit.stage(1), 1000));
  if (hit.stage(2) && crit.isCritical() && chance(3000)) hit.heal(hit.caster, 0.01 * maxHP(hit.caster));
  hit.damage(hit.physical(crit) * (1 + bonusIf(hit.stage(4), 0.2) + hit.passives(11009)));
  hit.gainRage();
  // Each passive held rolls for its own MP, so several can pay out on one hit.
  forPassives(hit.caster, 11030, {1, 2, 3}, [&](double mp) {
    if (chance(3000)) hit.caster.modifyMP(mp);
  });
}

// Each of three passives is a chance to keep the stacks, and all that are held must succeed.
bool keepsFlashStacks(const ZQActor& caster) {
  int held = 0, succeeded = 0;
  forPassives(caster, 11027, {800, 1400, 2000}, [&](double most) {
    ++held;
    if (roll() <= most) ++succeeded;
  });
  // With the passives of 800 and 1400 held, rolls of 500 and 1400 keep the stacks, but 500 and
  // 1401 don't. Without the first test, holding none would count as success, since 0 equals 0.
  return held > 0 && succeeded == held;
}

void yishan(const Hit& hit) {
  Crit crit = hit.crit(bonusIf(hit.stage(2), 1000));
  // Replaces the multiplier instead of adding to it, so the caster's critical damage percent no
  // longer matters here.
  if (hit.stage(4) && crit.isCritical()) crit.multiplier = 3;
  const int count = hit.caster.getBuffStackCount(kFlashStacks);
  const double damage = hit.physical(crit) * (1 + 0.5 * count);
  const bool kept = keepsFlashStacks(hit.caster);
  // Three stacks give 1 + 0.5 * 3 = 2.5 times the damage; a deadly hit adds 2 to the second
  // factor, for 7.5 times in all.
  const bool deadly = hit.stage(1) && count >= 3 && chance(500);
  hit.damage(damage * (1 + bonusIf(deadly, 2) + bonusIf(hit.stage(3) && hpShare(hit.target) < 0.5, 0.2) +
                       hit.passives(11006)));
  if (!kept) hit.caster.cutBuff(kFlashStacks);
  hit.gainRage();
}

void cutBuff(const Hit& hit) { hit.caster.cutBuff(kFlashStacks); }

void xueyueshan(const Hit& hit) {
  hit.damage(hit.physical(hit.crit()) *
             (1 + bonusIf(hit.stage(4) && hpShare(hit.target) > 0.8, 0.5) +
              bonusIf(hit.caster.getMP() >= 95, hit.passives(11033, {0.16, 0.28, 0.4})) +
              hit.passives(11012)));
  hit.gainRage();
}

void jiuzifengyin(const Hit& hit) {
  const double damage = hit.physical(hit.crit());
  const bool doubled = hit.stage(4) && chance(2000);
  // A doubled hit adds 1 to the sum, so with stage 2 it comes to 2.15 and not 2.3.
  hit.damage(damage * (1 + bonusIf(hit.stage(2), 0.15) + bonusIf(doubled, 1) + hit.passives(11015)));
  hit.gainRage();
}

// Two entries share this and differ only in the stage bonus they pass in.
void mingwangjianglin(const Hit& hit, double stageBonus) {
  hit.damage(hit.physical(hit.crit()) * (1 + stageBonus + hit.passives(11018)));
  hit.caster.modifyRage(hit.passives(11036, {3, 5, 7}));
}

constexpr Entry kFormulas[] = {
    {"skillFormula_AssassinNormalAttack", normalAttack},
    {"skillFormula_AssassinCommonSkill", commonSkill},
    {"skillFormula_AssassinHonglianzhan", honglianzhan},
    {"skillFormula_AssassinXuanfengshoulijian", xuanfengshoulijian},
    {"skillFormula_AssassinYetong", yetong},
    {"skillFormula_AssassinYishan", yishan},
    {"skillFormula_AssassinCutBuff", cutBuff, Entry::AlwaysLands},
    {"skillFormula_AssassinXueyueshan", xueyueshan},
    {"skillFormula_AssassinJiuzifengyin", jiuzifengyin},
    {"skillFormula_AssassinMingwangjianglin_1",
     [](const Hit& hit) { mingwangjianglin(hit, bonusIf(hit.stage(3), 0.2)); }},
    {"skillFormula_AssassinMingwangjianglin_2",
     [](const Hit& hit) { mingwangjianglin(hit, bonusIf(hit.stage(4), 1)); }},
};

}  // namespace

std::span<const Entry> assassinFormulas() { return kFormulas; }

}  // namespace FormulaSkill
}  // namespace zq

/*
 * Gathers the formula lists into one map when find is first called, and answers each name from it.
 * Each stored function makes the miss check where its entry asks for one, then runs the entry.
 */
#include "ai/FormulaSkill.h"

#include "ai/formula/Hit.h"

namespace zq {

const FormulaSkill::Formula* FormulaSkill::find(std::string_view name) {
  static const auto formulas = [] {
    std::unordered_map<std::string_view, Formula> byName;
    // The functions refer to the entries themselves, so the lists must outlast the map.
    for (const auto entries : {swordmanFormulas(), assassinFormulas(), doctorFormulas(), lingshiFormulas(),
                               monsterFormulas(), companionFormulas()})
      for (const Entry& entry : entries)
        byName[entry.name] = [&entry](const ZQCsvSkill&, int level, ZQActor& caster, ZQActor& target,
                                      const ZQSkillParams& params, double) {
          if (entry.aim == Entry::CanMiss && miss(caster, target, params)) return;
          entry.run({level, caster, target, params});
        };
    return byName;
  }();
  const auto at = formulas.find(name);
  return at == formulas.end() ? nullptr : &at->second;
}

}  // namespace zq

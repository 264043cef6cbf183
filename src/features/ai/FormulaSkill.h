// The designers' formulas for the hits of skills. One records its outcome in the pending hits of the two
// actors.
#pragma once

#include <functional>
#include <string_view>

namespace zq {

class ZQActor;
class ZQSkillParams;
struct ZQCsvSkill;

namespace FormulaSkill {

// `ratio` is 1 for the main target, else the distance from the area's centre over its radius.
using Formula = std::function<void(const ZQCsvSkill& skill, int level, ZQActor& caster, ZQActor& target,
                                   const ZQSkillParams& params, double ratio)>;
// Valid for the whole run; null when no formula has the name.
const Formula* find(std::string_view name);

}  // namespace FormulaSkill
}  // namespace zq

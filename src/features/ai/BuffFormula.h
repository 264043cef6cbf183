// The designers' formulas for the start, the intervals and the end of buffs.
#pragma once

#include <functional>
#include <string_view>

namespace zq {

class ZQActor;

namespace BuffFormula {

// `caster` is null once it has left.
using Formula = std::function<void(int status, int level, ZQActor* caster, ZQActor& holder, int startHP)>;
// Valid for the whole run; null when no formula has the name.
const Formula* find(std::string_view name);

}  // namespace BuffFormula
}  // namespace zq

#include "ai/FormulaSkill.h"

#include "common/NotBuilt.h"

const FormulaSkill::Formula* FormulaSkill::find(std::string_view) { NOT_BUILT; }

#include "ai/BuffFormula.h"

#include "common/NotBuilt.h"

const BuffFormula::Formula* BuffFormula::find(std::string_view) { NOT_BUILT; }

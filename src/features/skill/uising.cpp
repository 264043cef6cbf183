#include "skill/uising.h"

#include "common/NotBuilt.h"

void uising::show(const ZQCsvSkill* skill, std::optional<double> seconds) { NOT_BUILT; }
void uising::finish(int skill) { NOT_BUILT; }
void uising::interrupt(int skill) { NOT_BUILT; }
void uising::onShow() { NOT_BUILT; }

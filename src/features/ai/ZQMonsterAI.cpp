#include "ai/ZQMonsterAI.h"

#include "common/NotBuilt.h"

ZQMonsterAI::ZQMonsterAI(ZQActor&) {}
bool ZQMonsterAI::init() { NOT_BUILT; }
void ZQMonsterAI::update() { NOT_BUILT; }
void ZQMonsterAI::addAggro(ZQActor&, double) { NOT_BUILT; }

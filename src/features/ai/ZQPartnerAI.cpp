#include "ai/ZQPartnerAI.h"

#include "common/NotBuilt.h"

ZQPartnerAI::ZQPartnerAI(ZQActor&) {}
bool ZQPartnerAI::init() { NOT_BUILT; }
void ZQPartnerAI::update() { NOT_BUILT; }

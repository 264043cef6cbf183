#include "ai/ZQPetAI.h"

#include "common/NotBuilt.h"

ZQPetAI::ZQPetAI(ZQActor&) {}
bool ZQPetAI::init() { NOT_BUILT; }
void ZQPetAI::update() { NOT_BUILT; }
void ZQPetAI::onActorPetState(int state) { NOT_BUILT; }

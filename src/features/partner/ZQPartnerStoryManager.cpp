#include "partner/ZQPartnerStoryManager.h"

#include "common/NotBuilt.h"

void ZQPartnerStoryManager::reset() { NOT_BUILT; }
void ZQPartnerStoryManager::initReq() { NOT_BUILT; }
void ZQPartnerStoryManager::onPartnerUnlockStoryAckG2C(const PartnerUnlockStoryAckG2C&) { NOT_BUILT; }
void ZQPartnerStoryManager::onPartnerStoryAckG2C(const PartnerStoryAckG2C&) { NOT_BUILT; }

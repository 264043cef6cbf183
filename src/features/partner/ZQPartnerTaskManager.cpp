#include "partner/ZQPartnerTaskManager.h"

#include "common/NotBuilt.h"

void ZQPartnerTaskManager::reset() { NOT_BUILT; }
void ZQPartnerTaskManager::initReq() { NOT_BUILT; }
void ZQPartnerTaskManager::onPartnerTaskListAckG2C(const PartnerTaskListAckG2C&) { NOT_BUILT; }
void ZQPartnerTaskManager::onPartnerTaskAcceptAckG2C(const PartnerTaskAcceptAckG2C&) { NOT_BUILT; }
void ZQPartnerTaskManager::onPartnerTaskDoneAckG2C(const PartnerTaskDoneAckG2C&) { NOT_BUILT; }
void ZQPartnerTaskManager::onPartnerUnlockTaskLibNtfG2C(const PartnerUnlockTaskLibNtfG2C&) { NOT_BUILT; }
void ZQPartnerTaskManager::onPartnerTaskLibActiveAckG2C(const PartnerTaskLibActiveAckG2C&) { NOT_BUILT; }

#include "partner/ZQPartnerItemManager.h"

#include "common/NotBuilt.h"

void ZQPartnerItemManager::reset() { NOT_BUILT; }
void ZQPartnerItemManager::initReq() { NOT_BUILT; }
void ZQPartnerItemManager::onComposePartnerItemAckG2C(const ComposePartnerItemAckG2C&) { NOT_BUILT; }
void ZQPartnerItemManager::onPartnerItemBagAckG2C(const PartnerItemBagAckG2C&) { NOT_BUILT; }
void ZQPartnerItemManager::onPartnerItemChangeAckG2C(const PartnerItemChangeAckG2C&) { NOT_BUILT; }

#include "chat/ZQLinkManager.h"

#include "common/NotBuilt.h"

void ZQLinkManager::onCatPlayerItemAckG2C(const CatPlayerItemAckG2C&) { NOT_BUILT; }
void ZQLinkManager::onCatPlayerPetAckG2C(const CatPlayerPetAckG2C&) { NOT_BUILT; }
void ZQLinkManager::onCatPlayerItemNtfG2C(const CatPlayerItemNtfG2C&) { NOT_BUILT; }
void ZQLinkManager::onCatPlayerBaseInfoAckG2C(const CatPlayerBaseInfoAckG2C&) { NOT_BUILT; }
void ZQLinkManager::onCatPlayerEquipInfoAckG2C(const CatPlayerEquipInfoAckG2C&) { NOT_BUILT; }
void ZQLinkManager::onCatPlayerBaseInfoAckM2C(const CatPlayerBaseInfoAckM2C&) { NOT_BUILT; }
void ZQLinkManager::onCatPlayerPartnerAckG2C(const CatPlayerPartnerAckG2C&) { NOT_BUILT; }
void ZQLinkManager::onTextLinkClick(const std::string& url) { NOT_BUILT; }

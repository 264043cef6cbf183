#include "partner/ZQPartnerManager.h"

#include "common/NotBuilt.h"
#include "partner/ZQCsvPartnerStar.h"

void ZQPartnerManager::reset() { NOT_BUILT; }
void ZQPartnerManager::onPartnerListNtfG2C(const PartnerListNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onAddPartnerNtfG2C(const AddPartnerNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onUpdatePartnerNtfG2C(const UpdatePartnerNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerSetBattleAckG2C(const PartnerSetBattleAckG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerAddStarAckG2C(const PartnerAddStarAckG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerAdvancedAckG2C(const PartnerAdvancedAckG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerAddExpNtfG2C(const PartnerAddExpNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerLevelUpNtfG2C(const PartnerLevelUpNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerAddEquipAckG2C(const PartnerAddEquipAckG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerAddSoulNtfG2C(const PartnerAddSoulNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerRecoverTowerHPNtfG2C(const PartnerRecoverTowerHPNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerActiveAckG2C(const PartnerActiveAckG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerSingleEctypeReliveAckG2C(const PartnerSingleEctypeReliveAckG2C&) {
  NOT_BUILT;
}
void ZQPartnerManager::onPartnerSetBattleTowerAckG2C(const PartnerSetBattleTowerAckG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerAddCommonSoulNtfG2C(const PartnerAddCommonSoulNtfG2C&) { NOT_BUILT; }
void ZQPartnerManager::onPartnerStoneComoseAckG2C(const PartnerStoneComoseAckG2C&) { NOT_BUILT; }
void ZQPartnerManager::createOfflinePartner() { NOT_BUILT; }
const ZQPartnerData* ZQPartnerManager::getPartner(int partnerId) { NOT_BUILT; }

int ZQPartnerManager::getQuality(int star, int profession) const {
  const auto* row = ZQCsvPartnerStarManager::Instance().getDataByStarLevel_Professional(star, profession);
  return row ? row->iQuality : 1;
}
void ZQPartnerManager::onLevelUp() { NOT_BUILT; }
double ZQPartnerManager::getPartnerScore() { NOT_BUILT; }

#include "equip/ZQEquipStarNew.h"

#include "common/NotBuilt.h"

void ZQEquipStarNew::reset() { NOT_BUILT; }
void ZQEquipStarNew::onSyncClientEffectTimeAckG2C(const SyncClientEffectTimeAckG2C&) { NOT_BUILT; }
void ZQEquipStarNew::onStartStarMasterAckG2C(const StartStarMasterAckG2C&) { NOT_BUILT; }
bool ZQEquipStarNew::isShowRedPoint() const { NOT_BUILT; }
void ZQEquipStarNew::reqSyncClientEffectTime(double timestamp) { NOT_BUILT; }

#include "fashion/ZQHonararyTitle.h"

#include "common/NotBuilt.h"

void ZQHonararyTitle::onHonorTitleUpgradeAckG2C(const HonorTitleUpgradeAckG2C&) { NOT_BUILT; }
void ZQHonararyTitle::onHonorEquipActiveAckG2C(const HonorEquipActiveAckG2C&) { NOT_BUILT; }
void ZQHonararyTitle::initRPCondition() { NOT_BUILT; }
bool ZQHonararyTitle::getRedPoint() { NOT_BUILT; }

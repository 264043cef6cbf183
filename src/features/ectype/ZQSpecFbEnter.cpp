#include "ectype/ZQSpecFbEnter.h"

#include "common/NotBuilt.h"

void ZQSpecFbEnter::reset() { NOT_BUILT; }
void ZQSpecFbEnter::onMaterialInfoNtfG2C(const MaterialInfoNtfG2C&) { NOT_BUILT; }
void ZQSpecFbEnter::onMaterialGetRewardAckG2C(const MaterialGetRewardAckG2C&) { NOT_BUILT; }
void ZQSpecFbEnter::onMapChangeStart() { NOT_BUILT; }

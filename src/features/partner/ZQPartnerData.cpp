#include "partner/ZQPartnerData.h"

#include "common/NotBuilt.h"

int ZQPartnerData::getQuality() const { NOT_BUILT; }
int ZQPartnerData::getShowStar() const { NOT_BUILT; }
int ZQPartnerData::getLevel() const { NOT_BUILT; }
std::vector<int> ZQPartnerData::getSkill() const { NOT_BUILT; }

#include "equip/ZQEquipData.h"

#include "common/NotBuilt.h"

void ZQEquipData::loadData() { NOT_BUILT; }
std::optional<std::string> ZQEquipData::getStrengthenMasterIcon() const { return {}; }
std::optional<std::string> ZQEquipData::getGemMasterIcon() const { return {}; }

#include "equip/ZQEquipMain.h"

#include "common/NotBuilt.h"
#include "protocol/item_define.h"

void ZQEquipMain::reset() { NOT_BUILT; }
void ZQEquipMain::onEquipInfoNtfG2C(const EquipInfoNtfG2C&) { NOT_BUILT; }
void ZQEquipMain::onPartChangeNtfG2C(const PartChangeNtfG2C&) { NOT_BUILT; }
void ZQEquipMain::onEquipTransSkillAckG2C(const EquipTransSkillAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onStarAckG2C(const StarAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onStrengthenAckG2C(const StrengthenAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onGemUpAckG2C(const GemUpAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onGemDownAckG2C(const GemDownAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onEquipRecastOldDataAckG2C(const EquipRecastOldDataAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onEquipRecastSaveAckG2C(const EquipRecastSaveAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onEquipRecastAckG2C(const EquipRecastAckG2C&) { NOT_BUILT; }
void ZQEquipMain::onSmartUpgradeGemAckG2C(const SmartUpgradeGemAckG2C&) { NOT_BUILT; }
ItemData ZQEquipMain::getEquipInfo(int) { return ItemData(noRecord); }
ItemData ZQEquipMain::getEquipByOnlyId(const UInt64& guid) { NOT_BUILT; }

#include "equip/ZQEquipMain.h"

#include "common/NotBuilt.h"

void ZQEquipMain::reset() { NOT_BUILT; }
const PartInfo* ZQEquipMain::getPartInfo(int part) const { NOT_BUILT; }
const WornPiece& ZQEquipMain::getWornPiece(int part) const { return _equipItems[0]; }
ItemData ZQEquipMain::getRecastEquipInfoByPart(int part) const { return noRecord; }
bool ZQEquipMain::isEquipEternal(const ItemData& record) { NOT_BUILT; }
ZQEquipMain::Check ZQEquipMain::checkCanEquip(const UInt64& guid) const { NOT_BUILT; }
ZQEquipMain::Check ZQEquipMain::checkCanUnEquip(const UInt64& guid) const { NOT_BUILT; }
void ZQEquipMain::printErrorInfo(int result, int value) { NOT_BUILT; }
void ZQEquipMain::equip(const UInt64& guid) { NOT_BUILT; }
void ZQEquipMain::unEquipByPart(int part) { NOT_BUILT; }
void ZQEquipMain::reqStrengthen(int part, int times) { NOT_BUILT; }
void ZQEquipMain::reqStar(int ball, int times) { NOT_BUILT; }
void ZQEquipMain::reqInsertGem(int part, const UInt64& guid) { NOT_BUILT; }
void ZQEquipMain::reqRemoveGem(int part, int slot) { NOT_BUILT; }
void ZQEquipMain::reqPartGemLevelUp(int part, int slot) { NOT_BUILT; }
void ZQEquipMain::reqOldRecast() { NOT_BUILT; }
void ZQEquipMain::reqRecast(int part, const std::vector<int>& locked) { NOT_BUILT; }
void ZQEquipMain::reqRecastSave(int part) { NOT_BUILT; }
void ZQEquipMain::reqTransfer(const UInt64& guid, const UInt64& costguid) { NOT_BUILT; }
std::optional<int> ZQEquipMain::getEquipAttrValue(int part, int index) const { return {}; }
std::optional<int> ZQEquipMain::getEquipShowAttrValue(int itemId, int index) const { return {}; }
int ZQEquipMain::getEquipSetCount(int setId) const { NOT_BUILT; }
int ZQEquipMain::getEquipRecastPercent(const ItemData& record) { NOT_BUILT; }
std::int64_t ZQEquipMain::getEquipBaseScoreByItemID(int itemId) { NOT_BUILT; }
std::int64_t ZQEquipMain::getEquipBaseScore(const ItemData& record) { NOT_BUILT; }
int ZQEquipMain::getEquipRecastScore(const ItemData& record) { NOT_BUILT; }
int ZQEquipMain::getEquipSkillScore(const ItemData& record) { NOT_BUILT; }
std::int64_t ZQEquipMain::getEquipScore(const ItemData& record) { NOT_BUILT; }
int ZQEquipMain::getEquipQuickUseScore(const ItemData& record) { NOT_BUILT; }
int ZQEquipMain::getEquipAndPartScore(const ItemData& record) const { NOT_BUILT; }
int ZQEquipMain::getTotalStrengthenLevel() const { NOT_BUILT; }
int ZQEquipMain::getTotalStarLevel() const { NOT_BUILT; }
int ZQEquipMain::getTotalGemScore() const { NOT_BUILT; }
int ZQEquipMain::getAllEquipFightPower() const { NOT_BUILT; }
int ZQEquipMain::getAllEquipRandomAttrFightPower() const { NOT_BUILT; }
int ZQEquipMain::getAllEquipSkillScore() const { NOT_BUILT; }
int ZQEquipMain::getMaxGemSlotCount() { NOT_BUILT; }
const ZQCsvEquipgemcount* ZQEquipMain::getNextGemSlotData() { NOT_BUILT; }
int ZQEquipMain::getStrengthenSetLevel() const { NOT_BUILT; }
int ZQEquipMain::getStarSetLevel() const { NOT_BUILT; }
int ZQEquipMain::getGemSetLevel() const { NOT_BUILT; }
int ZQEquipMain::countParts(int PartInfo::*growth, int level) const { NOT_BUILT; }
int ZQEquipMain::getCurMaxStrengthenLevel() { NOT_BUILT; }
std::int64_t ZQEquipMain::getTotalReplaceableItemCount(int itemId) { NOT_BUILT; }
std::optional<int> ZQEquipMain::findLackingMaterial(int level) { return {}; }
int ZQEquipMain::getEmbedablePartMaxGemLevel(int part) { NOT_BUILT; }
bool ZQEquipMain::checkCanAutoEmbedGem(int part) const { NOT_BUILT; }
std::optional<ZQEquipMain::GemComposeCost> ZQEquipMain::getGemComposeCost(int gemId) { return {}; }
const ZQItem* ZQEquipMain::getGemProduct(int gemId) { NOT_BUILT; }
bool ZQEquipMain::canLevelUpGem(int gemId) { NOT_BUILT; }
const ZQCsvRandomattrcost* ZQEquipMain::getRecastCost(const WornPiece& piece) { NOT_BUILT; }
void ZQEquipMain::initRPCondition() { NOT_BUILT; }
bool ZQEquipMain::checkStrengthenCondition(const RPCondition& condition) const { NOT_BUILT; }
bool ZQEquipMain::checkGemCondition(const RPCondition& condition) const { NOT_BUILT; }
bool ZQEquipMain::checkGemComposeCondition(const RPCondition& condition) const { NOT_BUILT; }
void ZQEquipMain::onEquipInfoNtfG2C(const EquipInfoNtfG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onPartChangeNtfG2C(const PartChangeNtfG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onItemChangeAckG2C(int reason, const std::vector<ItemData>& changed) { NOT_BUILT; }
void ZQEquipMain::onStrengthenAckG2C(const StrengthenAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onStarAckG2C(const StarAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onGemUpAckG2C(const GemUpAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onGemDownAckG2C(const GemDownAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onSmartUpgradeGemAckG2C(const SmartUpgradeGemAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onEquipRecastOldDataAckG2C(const EquipRecastOldDataAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onEquipRecastAckG2C(const EquipRecastAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onEquipRecastSaveAckG2C(const EquipRecastSaveAckG2C& msg) { NOT_BUILT; }
void ZQEquipMain::onEquipTransSkillAckG2C(const EquipTransSkillAckG2C& msg) { NOT_BUILT; }
int ZQEquipMain::_findPart(const UInt64& guid) const { NOT_BUILT; }

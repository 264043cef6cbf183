/*
 * Answers questions about one partner by joining the server's record with table rows. getStar
 * picks the star row, whose counts cut the ability lists, and the advance row names the item for
 * each slot, from which the slot states and the equipment tips follow. The partner's row and the
 * advance row are kept after the first lookup until a new record is set. Star rows are looked up
 * each time, since getStar also depends on setIsEnable, which clears nothing.
 */
#include "partner/ZQPartnerData.h"

#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerAdvanced.h"
#include "partner/ZQCsvPartnerEquip.h"
#include "partner/ZQCsvPartnerStar.h"
#include "partner/ZQPartnerItemManager.h"
#include "partner/ZQPartnerManager.h"
#include "shared/ZQGameModule.h"
#include "shared/shared.enums.h"

namespace zq {
namespace {

// Gives the first ids of a list, as many as the star row allows. The count is clamped because
// first() must not get more than the list holds: 5 of a list of 3 gives 3, and a negative count
// gives none. The span refers to the row's own list, and it is empty if either row is missing.
std::span<const int> unlocked(const ZQPartnerData& partner, std::vector<int> ZQCsvPartner::*list,
                              int ZQCsvPartnerStar::*count) {
  const ZQCsvPartner* row = partner.getCsv();
  const ZQCsvPartnerStar* star = partner.getStarCsv();
  if (!row || !star) return {};
  return std::span(row->*list).first(std::clamp<std::ptrdiff_t>(star->*count, 0, std::ssize(row->*list)));
}

// Gaps are dropped after the cut because they count as places: with 2 unlocked, the list 11, 0, 13
// leaves 11 alone.
std::vector<int> withoutGaps(std::span<const int> ids) {
  std::vector<int> kept;
  std::ranges::copy_if(ids, std::back_inserter(kept), [](int id) { return id > 0; });
  return kept;
}

bool isEquipOpen() { return ZQGameModule::Instance().isUnlock(ZQGameModuleID::Partner_Equip); }

}  // namespace

void ZQPartnerData::setClientPartnerData(const ClientPartnerData& record) {
  _clientPartnerData = record;
  // Both rows were found with the old record's id and level, so they would describe the wrong
  // partner if they were kept.
  _partnerCsv = nullptr;
  _partnerAdvancedCsv = nullptr;
}

std::vector<int> ZQPartnerData::getEquip() const {
  const auto worn = _clientPartnerData.equip();
  return {worn.begin(), worn.end()};
}

// An absent attribute gives nullopt, which callers can tell from a value of 0.
std::optional<int> ZQPartnerData::getAttr(int type) const {
  for (const AttributeData& attribute : _clientPartnerData.attrdata())
    if (attribute.attrtype() == type) return attribute.attrvalue();
  return std::nullopt;
}

double ZQPartnerData::getPower() const {
  return static_cast<double>(_clientPartnerData.power()) * ZQConfig::Instance().fPartnerPowerFactor;
}

int ZQPartnerData::getStar() const {
  if (_bEnable) return _clientPartnerData.star();
  return getCsv() ? getCsv()->iStar : 0;
}

int ZQPartnerData::getShowStar() const { return ZQPartnerManager::getShowStar(_clientPartnerData.star()); }

int ZQPartnerData::getQuality() const {
  // Without a row there is no profession to look up, and the quality falls back to 1.
  return getCsv() ? ZQPartnerManager::Instance().getQuality(getStar(), getCsv()->iPartnerProfession) : 1;
}

const ZQCsvPartner* ZQPartnerData::getCsv() const {
  // Null doubles as the mark for "not looked up", so a missing row is searched for again at each
  // call.
  if (!_partnerCsv) _partnerCsv = ZQCsvPartnerManager::Instance().getDataByPartnerID(getPartnerID());
  return _partnerCsv;
}

// The column that holds a profession in the rows of qualities holds the partner's id in those of its costs.
const ZQCsvPartnerStar* ZQPartnerData::getStarCsv() const {
  return ZQCsvPartnerStarManager::Instance().getDataByStarLevel_Professional(getStar(), getPartnerID());
}

const ZQCsvPartnerStar* ZQPartnerData::getStarNextCsv() const {
  // Adding 1 to the largest int would overflow, which is undefined.
  if (getStar() == std::numeric_limits<int>::max()) return nullptr;
  return ZQCsvPartnerStarManager::Instance().getDataByStarLevel_Professional(getStar() + 1, getPartnerID());
}

const ZQCsvPartnerAdvanced* ZQPartnerData::getAdvancedCsv() const {
  if (!_partnerAdvancedCsv)
    _partnerAdvancedCsv =
        ZQCsvPartnerAdvancedManager::Instance().getDataByPartnerID_Level(getPartnerID(), getAdvanced());
  return _partnerAdvancedCsv;
}

std::vector<int> ZQPartnerData::getSkill() const {
  return withoutGaps(unlocked(*this, &ZQCsvPartner::listISkill, &ZQCsvPartnerStar::iSkillNum));
}

bool ZQPartnerData::hasSkill(int skill) const {
  // The span may still hold gaps, so an id of 0 has to be ruled out first or it could match one.
  return skill > 0 &&
         std::ranges::count(unlocked(*this, &ZQCsvPartner::listISkill, &ZQCsvPartnerStar::iSkillNum), skill);
}

std::vector<int> ZQPartnerData::getSpeciality() const {
  return withoutGaps(unlocked(*this, &ZQCsvPartner::listISpeciality, &ZQCsvPartnerStar::iSpecialityNum));
}

int ZQPartnerData::getSlotItem(int slot) const {
  return getAdvancedCsv() ? entryOf(getAdvancedCsv()->listIEquip, slot) : 0;
}

ZQPartnerData::Slot ZQPartnerData::getSlotState(int slot) const {
  const int item = getSlotItem(slot);
  if (item == 0) return Slot::Closed;
  // The record may list fewer items than there are slots, hence the size check before reading.
  // Another item than the one asked for doesn't count as worn.
  if (const auto worn = _clientPartnerData.equip(); slot <= worn.size() && worn[slot - 1] == item)
    return Slot::Worn;
  const auto* equip = ZQCsvPartnerEquipManager::Instance().getDataByItemID(item);
  // The bag is checked before the level, so LevelLow means that the item is there and only the
  // level is short.
  if (!equip || ZQPartnerItemManager::Instance().getItemNum(item) <= 0) return Slot::Lacking;
  return getLevel() < equip->iLevelNeed ? Slot::LevelLow : Slot::Wearable;
}

int ZQPartnerData::countSlots(Slot state) const {
  int count = 0;
  for (int slot = 1; slot <= kEquipSlots; ++slot) count += getSlotState(slot) == state;
  return count;
}

bool ZQPartnerData::isCanBeActivated() const {
  // An owned partner can't be activated again. For the others getStarCsv reads the row of the
  // starting star, and souls equal to its cost are enough.
  const ZQCsvPartnerStar* star = _bEnable ? nullptr : getStarCsv();
  return star && getSoulNum() >= star->iSummonCost;
}

bool ZQPartnerData::isFighting() const {
  return _bEnable && ZQPartnerManager::Instance().isInBattle(getPartnerID());
}

bool ZQPartnerData::getIsShowAddStarEX() const {
  const ZQCsvPartnerStar* star = getStarCsv();
  // Without the test for 0, a star that has no cost would show the tip at any number of souls.
  return star && star->iAddStarCost != 0 && getSoulNum() >= star->iAddStarCost;
}

bool ZQPartnerData::getIsShowAdvanceEX() const {
  return isEquipOpen() && countSlots(Slot::Worn) == kEquipSlots;
}

bool ZQPartnerData::getIsShowEquip() const {
  return isEquipOpen() && isFighting() && countSlots(Slot::Wearable) > 0;
}

}  // namespace zq

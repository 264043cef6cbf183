// Equipment as numbers. The servers work out the same scores: the order of the operations is theirs.
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQGlobals.h"
#include "csvtable/ZQCsvConfig.h"
#include "equip/ZQCsvAttrtofightpower.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvEquipgemcount.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQCsvGemset.h"
#include "equip/ZQCsvRandomattrfightpower.h"
#include "equip/ZQCsvRandomattrscore.h"
#include "equip/ZQCsvStar.h"
#include "equip/ZQCsvStarset.h"
#include "equip/ZQCsvStrengthenset.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "network/ZQProtoDefine.h"
#include "shared/ZQGameModule.h"
#include "shared/shared.enums.h"
#include "skill/ZQCsvPassiveSkill.h"

namespace zq {

using ZQGlobals::toInt;

namespace {

// Null when the table has no row for the role's profession and level. The scores built on it then
// come out as 0.
const ZQCsvAttrtofightpower* roleWeights() {
  const ZQActorMain& role = ZQActorMain::Instance();
  return ZQCsvAttrtofightpowerManager::Instance().getDataByProfessional_Level(role.getProfession(),
                                                                              role.getLevel());
}

// Each attribute's weight stands in the column of its name, behind an "i". 0 for one without a column.
double weightOf(const ZQCsvAttrtofightpower& weights, std::string_view attribute) {
  // Built once, on the first call. The keys are views into the schema's column names without their
  // first letter, so a column iX answers to X, and those names must live as long as the map.
  static const auto offsets = [] {
    std::unordered_map<std::string_view, std::size_t> byName;
    for (const CsvColumn& column : ZQCsvAttrtofightpowerManager::Instance().schema().columns)
      byName.emplace(column.name + 1, column.offset);
    return byName;
  }();
  const auto at = offsets.find(attribute);
  if (at == offsets.end()) return 0;
  int weight;
  // Reads the field by its offset in the row, so a column that is to serve as a weight must be an
  // int.
  std::memcpy(&weight, reinterpret_cast<const char*>(&weights) + at->second, sizeof weight);
  return weight;
}

// Without the shared config the rate is 0, which removes the weighed share of a score but not the
// fight power added after it.
double fightPowerRate() {
  const ZQCsvConfig* config = ZQCommon::getSharedConfig();
  return config ? config->fFightPowerRatePlayer : 0;
}

const ZQCsvEquip* equipRow(int itemId) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  return item ? item->equipCsv : nullptr;
}

// `valueAt` gives what the base line at a position, from 1, counts for.
template <class Value>
double weighBaseLines(const ZQCsvEquip& equip, Value valueAt) {
  const auto* weights = roleWeights();
  if (!weights) return 0;
  double sum = 0;
  for (std::size_t i = 0; i < std::min(equip.listIAttrValue.size(), equip.listStrAttrName.size()); ++i)
    if (equip.listIAttrValue[i] > 0)
      sum += valueAt(static_cast<int>(i) + 1) * weightOf(*weights, equip.listStrAttrName[i]);
  return sum;
}

// Carries on from `sum` instead of returning a total of its own, so that the caller rounds once,
// at the end. Lines without a row for the equipment level and quality add nothing.
double addLinesFightPower(double sum, const ItemData& record) {
  const ZQCsvEquip* equip = equipRow(record.itemid());
  if (!equip) return sum;
  for (const EquipAttr& line : record.attr())
    if (const auto* row = ZQCsvRandomattrfightpowerManager::Instance().getDataByEquipLevel_Quality(
            equip->iEquipLevel, line.equipqulity()))
      sum += row->iFightPower;
  return sum;
}

double lineScore(int quality) {
  const auto* row = ZQCsvRandomattrscoreManager::Instance().getDataByQuality(quality);
  return row ? row->iScore : 0;
}

// Over the places of a list by part that hold something.
template <class Places, class Value>
int total(const Places& places, Value valueOf) {
  double sum = 0;
  for (const auto& place : places)
    if (place) sum += valueOf(place);
  return toInt(sum);
}

// Climbs from level 1 and stops at the first level that is missing or not met. Suppose level 1
// wants ten parts at 5 and level 2 ten parts at 10: with nine parts at 12 and one at 7, the counts
// are 10 and 9, so the result is 1. A gap in the table's levels would end the climb early.
template <class Table>
int partsMasterLevel(const ZQEquipMain& equipment, int PartInfo::*growth) {
  int level = 0;
  while (const auto* next = Table::Instance().getDataByLevel(level + 1)) {
    if (equipment.countParts(growth, next->iNeedLevel) < next->iNeedPartCount) break;
    ++level;
  }
  return level;
}

}  // namespace

std::optional<int> ZQEquipMain::getEquipAttrValue(int part, int index) const {
  const WornPiece& piece = getWornPiece(part);
  return piece ? getEquipShowAttrValue(piece.record.itemid(), index) : std::nullopt;
}

// Tells what base line `index`, counted from 1, would be worth for any item at the role's present
// strengthening of its part, worn or not. Gives nothing for an index out of range, an item that
// isn't equipment, or a part without info.
std::optional<int> ZQEquipMain::getEquipShowAttrValue(int itemId, int index) const {
  if (index < 1 || index > ZQProtoDefine::EQUIP_MAX_BASE_ATTR) return std::nullopt;
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  const PartInfo* info = item && item->equipCsv ? getPartInfo(item->getPart()) : nullptr;
  if (!info) return std::nullopt;
  return ZQEquipData::Instance().getStrengthenedValue(*item->equipCsv, index, info->part, info->strengthen);
}

int ZQEquipMain::getEquipSetCount(int setId) const {
  // Otherwise an id of 0 would count all pieces with 0 in their set column as one set.
  if (setId <= 0) return 0;
  return total(_equipItems, [&](const WornPiece& piece) { return piece.item->equipCsv->iSetID == setId; });
}

// Compares the lines' quality scores with a full set of orange lines. If an orange line scored 100
// and five lines were the maximum, lines of 100, 60 and 40 would give 200 / 500, or 40 percent.
int ZQEquipMain::getEquipRecastPercent(const ItemData& record) {
  if (record.attr().empty()) return 0;
  const double full =
      ZQProtoDefine::EQUIP_MAX_RANDOM_ATTR_COUNT * lineScore(EquipQualityType::EquipQuality_Orange);
  // Keeps the division below from dividing by 0 when the table has no score for orange. A record
  // without lines has already returned 0.
  if (full == 0) return 100;
  double sum = 0;
  for (const EquipAttr& line : record.attr()) sum += lineScore(line.equipqulity());
  return toInt(sum / full * 100);
}

std::int64_t ZQEquipMain::getEquipBaseScoreByItemID(int itemId) {
  const ZQCsvEquip* equip = equipRow(itemId);
  // weighBaseLines counts positions from 1, the list from 0.
  return equip ? toInt(weighBaseLines(*equip, [&](int index) { return equip->listIAttrValue[index - 1]; }))
               : 0;
}

std::int64_t ZQEquipMain::getEquipBaseScore(const ItemData& record) {
  return getEquipBaseScoreByItemID(record.itemid());
}

// The weighed values are scaled by the rate, and the lines' own fight power is added unscaled: a
// weighed sum of 200 at a rate of 0.5 with 30 from the lines gives 130. Without weights the whole
// score is 0, the lines' fight power included.
int ZQEquipMain::getEquipRecastScore(const ItemData& record) {
  const auto* weights = roleWeights();
  if (!weights) return 0;
  double sum = 0;
  for (const EquipAttr& line : record.attr())
    sum += line.attrvalue() * weightOf(*weights, ZQCommon::getAttrString(line.attrtype()).value_or(""));
  return toInt(addLinesFightPower(sum * fightPowerRate(), record));
}

int ZQEquipMain::getEquipSkillScore(const ItemData& record) {
  double sum = 0;
  for (const EquipSkill& skill : record.skill())
    if (const auto* row =
            ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(skill.skillid(), skill.skilllevel()))
      sum += row->iAddFightPower;
  return toInt(sum);
}

// Each of the three shares is already an integer here, so this can differ from rounding their sum
// once.
std::int64_t ZQEquipMain::getEquipScore(const ItemData& record) {
  return getEquipBaseScore(record) + getEquipRecastScore(record) + getEquipSkillScore(record);
}

// The score that _wear compares to choose whether the replaced piece is broken down. Random lines
// don't count in it. With a base score of 300, skills of 100, a rate of 0.5 and 50 in the row, it
// is 400 * 0.5 + 50 = 250.
int ZQEquipMain::getEquipQuickUseScore(const ItemData& record) {
  const ZQCsvEquip* equip = equipRow(record.itemid());
  if (!equip) return 0;
  const auto weighed = static_cast<double>(getEquipBaseScore(record) + getEquipSkillScore(record));
  return toInt(weighed * fightPowerRate() + equip->iFightPower);
}

// Scores the piece's base lines with the strengthening and star level of its part, as if it were
// worn there. It is 0 when the record is no equipment piece or its part has no info.
int ZQEquipMain::getEquipAndPartScore(const ItemData& record) const {
  const WornPiece piece = _asPiece(record);
  const PartInfo* info = piece ? getPartInfo(piece.item->getPart()) : nullptr;
  if (!info) return 0;
  const ZQCsvEquip& equip = *piece.item->equipCsv;
  const auto* star = ZQCsvStarManager::Instance().getDataByLevel(info->starlv);
  // The column holds percent: 15 makes the factor 1.15. Dividing by 100.0 avoids an integer
  // division, and a level without a row leaves the values unchanged.
  const double starFactor = star ? 1 + star->iAttrValue / 100.0 : 1;
  return toInt(weighBaseLines(equip, [&](int index) {
    return ZQEquipData::Instance().getStrengthenedValue(equip, index, info->part, info->strengthen) *
           starFactor;
  }));
}

int ZQEquipMain::getTotalStrengthenLevel() const {
  return total(_equipParts, [](const auto& info) { return info->strengthen; });
}

int ZQEquipMain::getTotalStarLevel() const {
  return total(_equipParts, [](const auto& info) { return info->starlv; });
}

int ZQEquipMain::getTotalGemScore() const {
  return total(_equipParts, [](const auto& info) {
    double sum = 0;
    // Ids that lead to no gem row, as for a slot left empty, add nothing.
    for (const int id : info->gems)
      if (const ZQItem* gem = ZQItemManager::Instance().getItem(id); gem && gem->gemCsv)
        sum += gem->gemCsv->iScore;
    return sum;
  });
}

int ZQEquipMain::getAllEquipFightPower() const {
  return total(_equipItems, [](const WornPiece& piece) { return piece.item->equipCsv->iFightPower; });
}

int ZQEquipMain::getAllEquipRandomAttrFightPower() const {
  return total(_equipItems, [](const WornPiece& piece) { return addLinesFightPower(0, piece.record); });
}

int ZQEquipMain::getAllEquipSkillScore() const {
  return total(_equipItems, [](const WornPiece& piece) { return getEquipSkillScore(piece.record); });
}

// Takes the count of the last row before the first one whose level is still ahead. With rows for
// levels 20, 40 and 60 giving 1, 2 and 3 slots, level 45 stops at the row for 60 and gives 2. At
// the highest level `next` is null and the last row counts.
int ZQEquipMain::getMaxGemSlotCount() {
  if (!ZQGameModule::Instance().isUnlock(ZQGameModuleID::Equip_Gem)) return 0;
  const ZQCsvEquipgemcount* next = getNextGemSlotData();
  int count = 0;
  for (const auto* row : ZQCsvEquipgemcountManager::Instance().getDatas()) {
    if (row == next) break;
    count = row->iCount;
  }
  return count;
}

// Depends on rows in rising order of level: the first one above the role's level is taken as the
// next. Null once all are reached.
const ZQCsvEquipgemcount* ZQEquipMain::getNextGemSlotData() {
  const int level = ZQActorMain::Instance().getLevel();
  for (const auto* row : ZQCsvEquipgemcountManager::Instance().getDatas())
    if (row->iNeedLevel > level) return row;
  return nullptr;
}

// Empty places don't count, even for a level of 0.
int ZQEquipMain::countParts(int PartInfo::*growth, int level) const {
  return total(_equipParts, [&](const auto& info) { return (*info).*growth >= level; });
}

int ZQEquipMain::getStrengthenSetLevel() const {
  return partsMasterLevel<ZQCsvStrengthensetManager>(*this, &PartInfo::strengthen);
}

int ZQEquipMain::getStarSetLevel() const {
  return partsMasterLevel<ZQCsvStarsetManager>(*this, &PartInfo::starlv);
}

// Unlike the other masters, this one goes by the total gem score. With thresholds of 100, 200 and
// 300, a score of 250 fails at level 3 and gives 2, and a score of 200 returns 2 at once. The
// thresholds must rise with the level; a missing row ends the climb at the level before it.
int ZQEquipMain::getGemSetLevel() const {
  const int score = getTotalGemScore();
  for (int level = 1;; ++level) {
    const auto* row = ZQCsvGemsetManager::Instance().getDataByLevel(level);
    if (!row || row->iNeedScore > score) return level - 1;
    if (row->iNeedScore == score) return level;
  }
}

}  // namespace zq

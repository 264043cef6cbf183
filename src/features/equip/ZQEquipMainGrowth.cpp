// What the role can do next with its equipment, and the badges that say so. The equipment screen asks all of
// this for ten parts after every change of the bag or the money.
#include "actor/ZQActorMain.h"
#include "core/ZQGlobals.h"
#include "csvtable/Columns.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQCsvRandomattrcost.h"
#include "equip/ZQCsvStrengthencost.h"
#include "equip/ZQCsvStrengthencostrate.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQCsvItemcompose.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQRPManager.h"

namespace zq {
namespace {

int roleLevel() { return ZQActorMain::Instance().getLevel(); }
int held(int itemId) { return ZQPackageMain::Instance().getItemNumber(itemId); }

const ZQCsvGem* gemRow(int itemId) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  return item ? item->gemCsv : nullptr;
}

// Null both for an unknown item and for one whose recipe number has no row.
const ZQCsvItemcompose* recipeOf(int itemId) {
  const ZQItem* item = ZQItemManager::Instance().getItem(itemId);
  return item ? ZQCsvItemcomposeManager::Instance().getDataByID(item->itemCsv->iRecipe) : nullptr;
}

// Wraps a member check as the needs of a badge. The instance is looked up when the check runs, and
// the second argument of the callback isn't used.
RPNeeds checkedBy(bool (ZQEquipMain::*check)(const RPCondition&) const) {
  return {.check = [check](const RPCondition& condition, bool) {
    return (ZQEquipMain::Instance().*check)(condition);
  }};
}

// The equipment badges are registered with the part as their id, so the id leads back to the part.
int partOf(const RPCondition& condition) { return static_cast<int>(condition.id); }

}  // namespace

// Relies on rows that come in rising order, since the scan ends at the first one the role can't
// meet. If levels 1, 2 and 3 need role levels 10, 20 and 30, a role of level 25 passes the first
// two and gets a cap of 3. A need of 0 also ends the scan, and without any passed row the cap is
// 1.
int ZQEquipMain::getCurMaxStrengthenLevel() {
  const int level = roleLevel();
  int cap = 1;
  for (const auto* row : ZQCsvStrengthencostManager::Instance().getDatas()) {
    if (row->iNeedLevel == 0 || row->iNeedLevel > level) break;
    cap = row->iLevel + 1;
  }
  return cap;
}

// The end of the part's own table is tested before the cap of the role level, so a part that has
// reached both is reported as finished for good.
const char* ZQEquipMain::_findStrengthenLimit(const PartInfo& info) {
  if (info.strengthen >= ZQEquipData::Instance().getMaxStrengthenLevel(info.part))
    return "equipmain_strengthenmax";
  return info.strengthen >= getCurMaxStrengthenLevel() ? "equipmain_strengthencurmax" : nullptr;
}

// Counts in base units and converts back. For an item of rate 3 with 2 in the bag, and 5 of a
// material of rate 1 with the same base, that is 6 + 5 = 11 units, or 3 items after rounding down.
// Materials with a higher rate are left out, and the sum is 64 bits wide so that large stacks
// don't overflow it.
std::int64_t ZQEquipMain::getTotalReplaceableItemCount(int itemId) {
  const auto& rates = ZQCsvStrengthencostrateManager::Instance();
  const auto* own = rates.getDataByItemID(itemId);
  // Also keeps the division below from a rate of 0.
  if (!own || own->iBaseRate <= 0) return 0;
  std::int64_t units = 0;
  for (const auto* row : rates.getDatas())
    if (row->iBaseItem == own->iBaseItem && row->iBaseRate <= own->iBaseRate)
      units += std::int64_t{held(row->iItemID)} * row->iBaseRate;
  return units / own->iBaseRate;
}

// The cost must not be negative, as the unsigned cast would turn it into a huge amount.
bool ZQEquipMain::lacksMoney(int cost) {
  return UInt64(static_cast<std::uint64_t>(cost)) > ZQPackageMain::Instance().getMoney();
}

std::optional<int> ZQEquipMain::findLackingMaterial(int level) {
  const auto* cost = ZQCsvStrengthencostManager::Instance().getDataByLevel(level);
  // Nothing is reported as lacking for a level without a cost row, so a caller that needs the step
  // to exist has to test the row itself, as checkStrengthenCondition() does.
  if (!cost) return std::nullopt;
  for (int slot = 1; slot <= std::ssize(cost->listINeedMaterial); ++slot) {
    const int material = entryOf(cost->listINeedMaterial, slot);
    if (material != 0 && getTotalReplaceableItemCount(material) < entryOf(cost->listINeedCount, slot))
      return slot;
  }
  return std::nullopt;
}

int ZQEquipMain::getEmbedablePartMaxGemLevel(int part) {
  const int level = roleLevel();
  // The gems come with the highest level first, so the first one that the role may insert and the
  // bag holds is the best.
  for (const ZQCsvGem* gem : ZQEquipData::Instance().getGemsByLevel(part))
    if (gem->iInsertLevel <= level && held(gem->iGemID) > 0) return std::max(gem->iLevel, 0);
  return 0;
}

// Looks for a gem in the bag that beats the weakest open slot. With inlaid levels 3 and 5 the
// weakest is 3, so a fitting gem of level 4 is enough. An empty slot counts as level 0, below
// which nothing can go, so the loop ends there.
bool ZQEquipMain::checkCanAutoEmbedGem(int part) const {
  const PartInfo* info = getPartInfo(part);
  const int slots = info ? getMaxGemSlotCount() : 0;
  if (slots <= 0) return false;
  int weakest = std::numeric_limits<int>::max();
  for (int slot = 1; slot <= slots && weakest > 0; ++slot) {
    const int id = entryOf(info->gems, slot);
    if (id == 0)
      weakest = 0;
    else if (const ZQCsvGem* gem = gemRow(id))
      weakest = std::min(weakest, gem->iLevel);
  }
  return weakest < getEmbedablePartMaxGemLevel(part);
}

// Say a gem needs 2 more of its kind, 5 materials and has a lock price of 100, and the bag holds
// 1. That costs 5 materials, leaves 200 - 100 = 100 gold and 1 gem to make. If the gem below needs
// 2 more, 4 materials and has a price of 30, making one takes 3 of them. With 3 in the bag the
// result is 5 + 4 = 9 materials and no gold; with 1 in the bag and no lower gem it is 9 materials
// and 100 - 30 = 70 gold.
std::optional<ZQEquipMain::GemComposeCost> ZQEquipMain::getGemComposeCost(int gemId) {
  const ZQCsvGem* gem = gemRow(gemId);
  if (!gem) return std::nullopt;
  // What the bag lacks of one level is made from the level below. The counts multiply on the way down.
  double materials = 0, lockGold = static_cast<double>(gem->iLockGold) * gem->iGemNum;
  // make counts the compositions at the current level, need the gems they use up. It starts
  // without the inlaid gem, which is already there. Doubles are used because the products can
  // outgrow an int.
  double make = 1, need = gem->iGemNum;
  // A chain is never longer than the table, unless it runs in a circle.
  for (int steps = ZQCsvGemManager::Instance().getDatasCount(); steps > 0; --steps) {
    const double have = held(gem->iGemID);
    materials += gem->iItemNum * make;
    lockGold -= gem->iLockGold * have;
    make = need - have;
    // Ends when the bag covers the need of this level, or when the gems held so far have brought
    // the gold down to nothing.
    if (make <= 0 || lockGold <= 0) return GemComposeCost{ZQGlobals::toInt(materials), 0};
    const ZQCsvGem* lower = ZQEquipData::Instance().getLowerGem(gem->iGemID);
    gem = lower ? gemRow(lower->iGemID) : nullptr;
    if (!gem) break;
    // Further down no gem is inlaid, so each composition takes one more than iGemNum.
    need = (gem->iGemNum + 1.0) * make;
  }
  return GemComposeCost{ZQGlobals::toInt(materials), ZQGlobals::toInt(lockGold)};
}

const ZQItem* ZQEquipMain::getGemProduct(int gemId) {
  const ZQCsvItemcompose* recipe = recipeOf(gemId);
  const ZQItem* product = recipe ? ZQItemManager::Instance().getItem(recipe->iProduct) : nullptr;
  // A recipe may lead to something that is no gem; callers can then rely on gemCsv being set.
  return product && product->gemCsv ? product : nullptr;
}

bool ZQEquipMain::canLevelUpGem(int gemId) {
  const ZQCsvGem* gem = gemRow(gemId);
  const ZQItem* product = gem ? getGemProduct(gemId) : nullptr;
  if (!product || product->gemCsv->iInsertLevel > roleLevel()) return false;
  // A product was found, so the recipe exists and can be dereferenced; in the same way
  // getGemComposeCost() below has a value because the gem row was found.
  const ZQCsvItemcompose& recipe = *recipeOf(gemId);
  // The inlaid gem is one of those that the recipe takes.
  return recipe.n64NeedMoney <= ZQPackageMain::Instance().getMoney() &&
         held(gemId) >= entryOf(recipe.listINeedItemCounts, 1) - 1 &&
         getGemComposeCost(gemId)->materials <= held(gem->iItem);
}

const ZQCsvRandomattrcost* ZQEquipMain::getRecastCost(const WornPiece& piece) {
  if (!piece) return nullptr;
  const int quality = piece.item->itemCsv->iQuality;
  // Skills count towards the price from orange quality upwards; a lower piece is looked up with 0
  // skills.
  const int skills = quality >= EquipQualityType::EquipQuality_Orange ? piece.record.skill().size() : 0;
  return ZQCsvRandomattrcostManager::Instance().getDataByEquipLevel_Quality_SkillNum(
      piece.item->equipCsv->iEquipLevel, quality, skills);
}

void ZQEquipMain::initRPCondition() {
  for (int part = EquipStartPart; part <= EquipEndPart; ++part) _updateCondition(part);
}

void ZQEquipMain::_updateCondition(int part) {
  ZQRPManager& badges = ZQRPManager::Instance();
  // Without a worn piece none of the five badges has anything to point at. This return also
  // protects _updateRandomAttrConditions(), which uses the piece unchecked.
  if (!getWornPiece(part)) {
    for (const int system : {RPSystem::EquipStrengthen, RPSystem::EquipGem, RPSystem::EquipRecast,
                             RPSystem::EquipGemCompose, RPSystem::EquipCheckup})
      badges.removeCondition(system, part);
    return;
  }
  const PartInfo* info = getPartInfo(part);
  if (!info) return;
  if (ZQCsvStrengthencostManager::Instance().getDataByLevel(info->strengthen))
    badges.updateCondition(RPSystem::EquipStrengthen, part,
                           checkedBy(&ZQEquipMain::checkStrengthenCondition));
  else
    badges.checkCondition(RPSystem::EquipStrengthen, part, true);
  badges.updateCondition(RPSystem::EquipGem, part, checkedBy(&ZQEquipMain::checkGemCondition));
  _updateRandomAttrConditions(part);
  badges.updateCondition(RPSystem::EquipGemCompose, part, checkedBy(&ZQEquipMain::checkGemComposeCondition));
}

// Needs a worn piece. Both badges are removed first, so each early return leaves none and at most
// one is set again. With room for 6 lines, a piece with 0 gets the checkup badge, one with 4 the
// recast badge if its level and cost row allow, and one with 6 neither.
void ZQEquipMain::_updateRandomAttrConditions(int part) {
  ZQRPManager& badges = ZQRPManager::Instance();
  badges.removeCondition(RPSystem::EquipRecast, part);
  badges.removeCondition(RPSystem::EquipCheckup, part);
  const WornPiece& piece = getWornPiece(part);
  const ZQCsvEquip& equip = *piece.item->equipCsv;
  const int lines = piece.record.attr().size();
  if (lines >= equip.iRandomAttrMax) return;
  if (lines == 0) return badges.updateCondition(RPSystem::EquipCheckup, part, {});

  const ZQCsvRandomattrcost* cost = equip.iEquipLevel > MinRecastLevel ? getRecastCost(piece) : nullptr;
  if (!cost) return;
  RPNeeds needs{.money = UInt64(static_cast<std::uint64_t>(cost->iCostMoney))};
  // Adding instead of assigning keeps the full need if both costs name the same item.
  if (cost->iCostItem != 0) needs.items[cost->iCostItem] += entryOf(cost->listICostItemCount, 1);
  if (cost->iCostItem2 != 0) needs.items[cost->iCostItem2] += entryOf(cost->listICostItem2Count, 1);
  badges.updateCondition(RPSystem::EquipRecast, part, std::move(needs));
}

bool ZQEquipMain::checkStrengthenCondition(const RPCondition& condition) const {
  const PartInfo* info = getPartInfo(partOf(condition));
  const auto* cost = info ? ZQCsvStrengthencostManager::Instance().getDataByLevel(info->strengthen) : nullptr;
  // The cost row is tested first because the rest reads it, and the search through the materials
  // comes last, after the cheaper tests.
  return cost && !lacksMoney(cost->iNeedMoney) && roleLevel() >= cost->iNeedLevel &&
         !_findStrengthenLimit(*info) && !findLackingMaterial(info->strengthen);
}

bool ZQEquipMain::checkGemCondition(const RPCondition& condition) const {
  return checkCanAutoEmbedGem(partOf(condition));
}

bool ZQEquipMain::checkGemComposeCondition(const RPCondition& condition) const {
  const PartInfo* info = getPartInfo(partOf(condition));
  // A better gem in the bag is the cheaper step, and has a badge of its own.
  return info && std::ranges::any_of(info->gems, canLevelUpGem) && !checkCanAutoEmbedGem(info->part);
}

}  // namespace zq

/*
 * Gives the bonus and the requirements of a master level from one of three set tables, and the
 * level that the equipment has reached. The number from reached() can go into find(), whose result
 * then writes its bonus lines into a list.
 */
#include "equip/MasterLevel.h"

#include "equip/ZQCsvGemset.h"
#include "equip/ZQCsvStarset.h"
#include "equip/ZQCsvStrengthenset.h"
#include "equip/ZQEquipMain.h"

namespace zq {
namespace {

template <class Row>
std::optional<MasterLevel> byParts(const Row* row) {
  if (!row) return std::nullopt;
  return MasterLevel{bonusLines(row->listStrAttrName, row->listIAttrValue), row->iNeedLevel,
                     row->iNeedPartCount};
}

}  // namespace

int MasterLevel::reached(MasterKind kind) {
  const ZQEquipMain& equipment = ZQEquipMain::Instance();
  if (kind == MasterKind::Strengthen) return equipment.getStrengthenSetLevel();
  return kind == MasterKind::Star ? equipment.getStarSetLevel() : equipment.getGemSetLevel();
}

std::optional<MasterLevel> MasterLevel::find(MasterKind kind, int level) {
  if (kind == MasterKind::Strengthen)
    return byParts(ZQCsvStrengthensetManager::Instance().getDataByLevel(level));
  if (kind == MasterKind::Star) return byParts(ZQCsvStarsetManager::Instance().getDataByLevel(level));
  // Gems are measured by one total score instead of a level on a number of parts, so needLevel and
  // needPartCount stay 0 here.
  const auto* row = ZQCsvGemsetManager::Instance().getDataByLevel(level);
  if (!row) return std::nullopt;
  return MasterLevel{.bonus = bonusLines(row->listStrAttrName, row->listIAttrValue),
                     .needScore = row->iNeedScore};
}

void MasterLevel::fillList(const UIObject& list) const {
  fillAttributeList(list, bonus, "text_proname", "text_pro");
}

}  // namespace zq

/*
 * Finds one row of the title table by id and picks out of it what belongs to the role's
 * profession. The constructor does the lookup once; the other methods read the row it kept and
 * give an empty result without one. Title and weapon attributes share one routine and differ in
 * the column table they pass to it.
 */
#include "fashion/TitleLevel.h"

#include "actor/ZQActorMain.h"
#include "csvtable/Columns.h"
#include "fashion/showTitleImage.h"

namespace zq {
namespace {

using Row = ZQCsvHonorarytitle;

struct Columns {
  std::vector<std::string> Row::*names;
  std::vector<int> Row::*values;
};
constexpr Columns kTitle[] = {{&Row::listStrAttr1_, &Row::listIAttrValue1_},
                              {&Row::listStrAttr2_, &Row::listIAttrValue2_},
                              {&Row::listStrAttr3_, &Row::listIAttrValue3_},
                              {&Row::listStrAttr4_, &Row::listIAttrValue4_}};
constexpr Columns kWeapon[] = {{&Row::listStrWeaponEffectAttr1_, &Row::listIWeaponEffectAttrValue1_},
                               {&Row::listStrWeaponEffectAttr2_, &Row::listIWeaponEffectAttrValue2_},
                               {&Row::listStrWeaponEffectAttr3_, &Row::listIWeaponEffectAttrValue3_},
                               {&Row::listStrWeaponEffectAttr4_, &Row::listIWeaponEffectAttrValue4_}};

int profession() { return ZQActorMain::Instance().getProfession(); }

// Professions count from 1, so profession 2 reads the second entry of the table. One outside the
// table gets no lines.
AttributeLines linesOf(const Row* row, std::span<const Columns> byProfession) {
  if (!row || profession() < 1 || profession() > std::ssize(byProfession)) return {};
  const Columns& columns = byProfession[profession() - 1];
  return attributeLines(row->*columns.names, row->*columns.values);
}

}  // namespace

// The range is checked before the cast: 4294967297 would otherwise be cut down to 1 and find
// another level's row.
TitleLevel::TitleLevel(std::int64_t id)
    : _row(id > 0 && std::in_range<int>(id)
               ? ZQCsvHonorarytitleManager::Instance().getDataByID(static_cast<int>(id))
               : nullptr) {}

// A negative entry counts as no effect.
int TitleLevel::weaponEffect() const {
  return _row ? std::max(entryOf(_row->listIWeaponEffectPro, profession()), 0) : 0;
}

AttributeLines TitleLevel::attributes() const { return linesOf(_row, kTitle); }
AttributeLines TitleLevel::weaponAttributes() const { return linesOf(_row, kWeapon); }

void TitleLevel::showPicture(const UIObject& image) const { showTitleImage(image, _row); }

}  // namespace zq

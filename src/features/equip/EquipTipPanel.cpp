/*
 * Fills an equipment tip from three sources: the item's table rows, the record of the single
 * piece, and the state of the equipment part, which may be null. fill passes them to one method
 * per section, and each section blanks or hides what doesn't apply, so the panel can be used again
 * for another item. layOut measures the filled content, so it has to come after fill.
 */
#include "equip/EquipTipPanel.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "equip/ZQCsvEquip.h"
#include "equip/ZQCsvEquipset.h"
#include "equip/ZQCsvEquipsetattr.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQCsvRandomlibname.h"
#include "equip/ZQCsvStar.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "ui/Amounts.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

// Content beyond this scrolls.
constexpr double kMostContentHeight = 503;
constexpr double kFrameHeight = 570;

std::string attributeName(std::string_view name) { return ZQCommon::getCharAttrText(name); }

std::string inQualityColor(int quality, std::string_view text) {
  return UIManager::getColorString(text, ZQCommon::getQulityColor(quality));
}

// The line's own quality colours the whole text of name, attribute and value, so lines of one item
// can differ in colour.
std::string randomLineText(const EquipAttr& line) {
  const int type = line.attrtype();
  return inQualityColor(line.equipqulity(), gameText("EquipRandomAttrName_" + std::to_string(type)) + " " +
                                                ZQCommon::getCharAttrText(type) + " " +
                                                ZQCommon::getAttrValueText(type, line.attrvalue(), true));
}

}  // namespace

bool isBound(const ItemData& record) { return record.status() == EItemStatus::ZQ_ITEM_STATE_CANTDEAL; }

void EquipTipPanel::Button::show(const std::string& text) const {
  button->SetActive(true);
  label->SetPureText(text);
}

// Without a part the strengthening counts as 0, the base lines are blank and the gem group is
// hidden. The other sections don't depend on it.
void EquipTipPanel::fill(const ZQItem& item, const ItemData& record, const PartInfo* part) const {
  fillHead(item, record, part ? part->strengthen : 0);
  fillBaseLines(item, part);
  fillRandomLines(*item.equipCsv, record);
  fillSkills(record);
  fillGems(part);
  fillSet(item.equipCsv->iSetID);
}

double EquipTipPanel::layOut() const {
  // The inner lists come before content, because its height depends on theirs.
  for (const UIObject& list : {randomLines.list, skills.list, gems.list, set.list, content})
    list->SetListReposition(true);
  // Content of 200 gives a background of 770. Content of 600 counts as 503, which makes 1073 the
  // greatest height.
  const double height = kFrameHeight + std::min(content->GetHeight(), kMostContentHeight);
  background->SetHeight(height);
  return height;
}

void EquipTipPanel::fillHead(const ZQItem& item, const ItemData& record, int strengthen) const {
  const ZQCsvItem& row = *item.itemCsv;
  // The number of skills is part of the text key. Two skills and strengthening 5 use
  // uiitemequipinfo_name2 with the name and the 5; at strengthening 0 the key is
  // uiitemequipinfo_nostrengthen_name2 with the name alone. A new skill count therefore needs both
  // texts.
  const std::string skillCount = std::to_string(record.skill().size());
  name->SetText(ZQCommon::getQualityColoredText(
      row.iQuality, strengthen > 0
                        ? gameText("uiitemequipinfo_name" + skillCount, row.strName, strengthen)
                        : gameText("uiitemequipinfo_nostrengthen_name" + skillCount, row.strName)));
  qualityFrame->SetUIImage(ZQCommon::getQualityIcon(row.iQuality));
  icon->SetSprite(row.strIcon);
  bound->SetActive(isBound(record));
  // A record can be empty, and then there is no score to work out.
  score->SetActive(static_cast<bool>(record));
  if (record) score->SetPureText(std::to_string(ZQEquipMain::getEquipQuickUseScore(record)));

  const ZQActorMain& role = ZQActorMain::Instance();
  // The warning colour is for a piece made for one profession that isn't the player's; a piece for
  // any profession never gets it.
  const int madeFor = item.equipCsv->iProfessional;
  profession->SetText(colorIfShort(
      ZQCommon::getActorProfessionText(madeFor),
      madeFor != EProfessionIdx::EProfessionIdx_Any && madeFor != role.getProfession(), ShortColor::Quality));
  level->SetText(colorIfShort(gameText("uiitemequipinfo_lv", row.iLimitLevel),
                              row.iLimitLevel > role.getLevel(), ShortColor::Quality));
  type->SetPureText(ZQCommon::getEquipTypeText(item.getPart()));
}

void EquipTipPanel::fillBaseLines(const ZQItem& item, const PartInfo* part) const {
  const ZQCsvEquip& equip = *item.equipCsv;
  const auto* star =
      part && part->starlv > 0 ? ZQCsvStarManager::Instance().getDataByLevel(part->starlv) : nullptr;
  // The bonus is 0 without a part, without stars, without a row for the star level, or when the
  // row's value is negative.
  const int starBonus = star ? std::max(star->iAttrValue, 0) : 0;
  // The index counts from 1 for entryOf and getStrengthenedValue, hence the minus one for the
  // label. Each label is written even when its text is empty, or a line of the item shown before
  // would remain.
  for (int index = 1; index <= std::ssize(baseLines); ++index) {
    std::string text;
    if (part && entryOf(equip.listIAttrValue, index) > 0)
      text = gameText(
          "EquipTips_BaseAttrFormat", attributeName(entryOf(equip.listStrAttrName, index)),
          ZQEquipData::Instance().getStrengthenedValue(equip, index, item.getPart(), part->strengthen),
          starBonus);
    baseLines[index - 1]->SetText(text);
  }
}

void EquipTipPanel::fillRandomLines(const ZQCsvEquip& equip, const ItemData& record) const {
  randomScore->SetActive(static_cast<bool>(record));
  if (record) randomScore->SetPureText(std::to_string(ZQEquipMain::getEquipRecastScore(record)));
  const bool shown = record && equip.iRandomAttrMax > 0;
  randomLines.group->SetActive(shown);
  // The rows are removed as well as the group hidden, so no old lines remain in the list.
  if (!shown) return randomLines.list->RemoveAllListItem();

  const auto lines = record.attr();
  if (lines.empty())
    randomLines.title->SetText(gameText("uiitemequipinfo_randomattrname"));
  else if (const auto* library = ZQCsvRandomlibnameManager::Instance().getDataByID(equip.iRandomAttrLibID))
    randomLines.title->SetText(inQualityColor(library->iQuality, library->strName));
  // The larger number decides. Three lines with a maximum of 5 give five rows, the last two
  // showing text_none; six lines with a maximum of 5 are still all shown.
  for (int i = 0; i < std::max(lines.size(), equip.iRandomAttrMax); ++i) {
    const UIObject row = randomLines.list->TryAddListItem(), text = row->FindChild("text_randomvar");
    const bool filled = i < lines.size();
    text->SetActive(filled);
    row->FindChild("text_none")->SetActive(!filled);
    if (filled) text->SetText(randomLineText(lines[i]));
  }
  randomLines.list->EndTryAddListItem();
}

void EquipTipPanel::fillSkills(const ItemData& record) const {
  skills.group->SetActive(!record.skill().empty());
  // This list is emptied and built again, unlike the others, which are filled between
  // TryAddListItem and EndTryAddListItem.
  skills.list->RemoveAllListItem();
  for (const EquipSkill& skill : record.skill()) {
    const UIObject row = skills.list->AddListItem();
    const auto* passive =
        ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(skill.skillid(), skill.skilllevel());
    if (!passive) continue;
    row->FindChild("text_skillname")->SetText(gameText("EquipTips_SkillNameFormat", passive->strName));
    row->FindChild("text_addskill")->SetText(passive->strSkillInfo);
  }
}

void EquipTipPanel::fillGems(const PartInfo* part) const {
  bool any = false;
  // A missing part becomes an empty span, so the loop is skipped and the closing steps below still
  // run.
  for (const int id : part ? std::span<const int>(part->gems) : std::span<const int>()) {
    const ZQItem* item = ZQItemManager::Instance().getItem(id);
    if (!item || !item->gemCsv) continue;
    // Set only after an id has proved to be a gem, so a part whose sockets give no known gem hides
    // the group.
    any = true;
    const ZQCsvGem& gem = *item->gemCsv;
    const UIObject row = gems.list->TryAddListItem();
    row->FindChild("image_gemicon")->SetSprite(item->itemCsv->strIcon);
    row->FindChild("text_gem")
        ->SetText(
            gameText("EquipGemTipFormat", gameText("EquipGemLevelTip" + std::to_string(gem.iLevel)),
                     attributeName(gem.strAttrType),
                     ZQCommon::getAttrValueText(std::string_view(gem.strAttrType), gem.iAttrValue, true)));
  }
  gems.list->EndTryAddListItem();
  gems.group->SetActive(any);
}

void EquipTipPanel::fillSet(int setId) const {
  // A set id of 0 or less means no set. The group is then hidden, as it is for an id without a
  // row.
  const auto* row = setId > 0 ? ZQCsvEquipsetManager::Instance().getDataByID(setId) : nullptr;
  set.group->SetActive(row);
  if (row) {
    const int worn = ZQEquipMain::Instance().getEquipSetCount(setId);
    set.title->SetText(gameText("EquipSetTipFormat", row->strName, worn, row->iCount));
    const auto* bonus = ZQCsvEquipsetattrManager::Instance().getDataByID(setId);
    // The bonus row is tested in the loop condition, so a set without one still shows its title
    // and worn count.
    for (int index = 1; bonus && index <= std::ssize(bonus->listIAttrValue); ++index) {
      const int value = entryOf(bonus->listIAttrValue, index), need = entryOf(bonus->listINeedCount, index);
      // An entry without a positive value takes no row, so rows and entries needn't have the same
      // numbers.
      if (value <= 0) continue;
      // With three pieces worn, a bonus that needs 2 is active and one that needs 4 is not.
      const bool active = need <= worn;
      const UIObject line = set.list->TryAddListItem();
      const UIObject on = line->FindChild("attr_active"), off = line->FindChild("attr_unactive");
      on->SetActive(active);
      off->SetActive(!active);
      // The two states have separate labels, and only the one in the visible branch is written.
      const UIObject text = active ? on->FindChild("text_attractive") : off->FindChild("text_attrunactive");
      text->SetText(gameText("EquipSetAttrTipFormat", need,
                             attributeName(entryOf(bonus->listStrAttrName, index)), value));
    }
  }
  set.list->EndTryAddListItem();
}

}  // namespace zq

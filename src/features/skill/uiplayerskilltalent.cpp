/*
 * Lists the player's talents, shows what the selected one gives now and at its next level, and
 * sends the request that raises it. Rows are found by talent, level and the player's profession,
 * with the level read from ZQPlayerSkill; a null next row stands for the highest level. refresh
 * settles the selection before refreshSelectInfo draws its details. onbutton_levelup only checks
 * and asks, so a new level shows at a later refresh.
 */
#include "skill/uiplayerskilltalent.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "network/protocol.enums.h"
#include "shared/ZQCondition.h"
#include "shared/ZQRPManager.h"
#include "skill/SkillConstants.h"
#include "skill/SkillPrice.h"
#include "skill/ZQCsvTalent.h"
#include "skill/ZQPlayerSkill.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

struct Bonus {
  // Splits a text such as "name;120;0" into the attribute, a flat bonus of 120 and a percentage of
  // 0. A value that can't be read as a number counts as 0.
  explicit Bonus(const ZQCsvTalent& row) {
    const std::vector<std::string> fields = split(row.strAddAttr, ";");
    attribute = ZQCommon::getCharAttrByName(entryOf(fields, 1));
    flat = toNumber(entryOf(fields, 2)).value_or(0);
    percent = toNumber(entryOf(fields, 3)).value_or(0);
  }
  // The caller picks the kind, since a bonus of 0 can't tell by itself whether it is flat or a
  // percentage.
  std::string text(bool asFlat) const {
    return asFlat ? "+" + numberText(flat) : formatText("+%d%%", percent);
  }

  int attribute;
  double flat, percent;
};

int levelOf(int talent) { return ZQPlayerSkill::Instance().getTalentLevel(talent); }

const ZQCsvTalent* rowAt(int talent, int level) {
  return ZQCsvTalentManager::Instance().getDataByTalentID_TalentLv_Profession(
      talent, level, ZQActorMain::Instance().getProfession());
}

std::string levelText(int level) { return gameText("uiplayerskilltalent_talentlv", level); }

bool hasRedpoint(int talent) {
  return ZQRPManager::Instance().checkCondition(RPSystem::TalentLevelup, talent);
}

}  // namespace

void uiplayerskilltalent::onShow() {
  // 0 stands for no selection; refresh then takes the first talent that has a row.
  _selectTalentID = 0;
  refresh();
}

void uiplayerskilltalent::refresh() {
  if (!IsShow()) return;
  const auto firstLevels = ZQCsvTalentManager::Instance().getDataListByTalentLv(SkillConstants::MinTalentLv);
  // The last row's ID serves as the upper end, which relies on the rows being ordered by talent
  // and the IDs starting at 1. Gaps do no harm: with 1, 2 and 4 the loop runs to 4 and passes over
  // 3 for want of a row.
  const int count = firstLevels.empty() ? 0 : firstLevels.back()->iTalentID;
  for (int talent = 1; talent <= count; ++talent) {
    const ZQCsvTalent* row = rowAt(talent, levelOf(talent));
    if (!row) continue;
    const UIObject item = _uilist_talentlist->TryAddListItem();
    item->FindChild("text_talentname")->SetPureText(row->strName);
    item->FindChild("text_talentlv")->SetPureText(levelText(row->iTalentLv));
    item->FindChild("image_talenticon")->SetSprite(row->strIcon);
    item->FindChild("image_redpoint")->SetActive(hasRedpoint(talent));
    const UIObject toggle = item->FindChild("toggle_chosen");
    bindToggle(toggle, talent, [this](int chosen) { ontoggle_chosen(chosen); });
    if (_selectTalentID == 0) _selectTalentID = talent;
    // The selection already equals talent here, so if switching the toggle on calls
    // ontoggle_chosen, that returns at once.
    if (_selectTalentID == talent) toggle->SetToggleOn(true);
  }
  _uilist_talentlist->EndTryAddListItem();
  _uilist_talentlist->SetListReposition(true);
  refreshSelectInfo();
}

void uiplayerskilltalent::ontoggle_chosen(int talent) {
  if (talent == _selectTalentID) return;
  _selectTalentID = talent;
  refreshSelectInfo();
}

void uiplayerskilltalent::refreshSelectInfo() {
  if (!IsShow()) return;
  const int level = levelOf(_selectTalentID);
  const ZQCsvTalent* row = rowAt(_selectTalentID, level);
  // Without a row the details keep what they showed before, and only the log tells of it.
  if (!row)
    return printError("uiplayerskilltalent refreshSelectInfo talentCsv not found : %d, %d", _selectTalentID,
                      level);
  _text_talentname->SetPureText(row->strName);
  _text_talentdesc->SetText(row->strInfo);
  _image_talenticon->SetSprite(row->strIcon);

  const ZQCsvTalent* next = rowAt(_selectTalentID, level + 1);
  for (const UIObject& part : {_text_curlv, _text_nextlv, _image_arrow}) part->SetActive(next != nullptr);
  _text_lvmax->SetActive(!next);
  if (next) {
    _text_curlv->SetPureText(levelText(level));
    _text_nextlv->SetPureText(levelText(level + 1));
  }
  refreshBonus(*row, next);
  refreshCost(*row, next);
  _image_redpoint_levelup->SetActive(hasRedpoint(_selectTalentID));
}

void uiplayerskilltalent::refreshBonus(const ZQCsvTalent& row, const ZQCsvTalent* next) {
  // At the highest level both hold the same row, so the kind of bonus can still be told from then.
  const Bonus now(row), then(next ? *next : row);
  _text_attrname->SetPureText(ZQCommon::getCharAttrText(now.attribute));
  // Physical and magic attack share one icon.
  _image_attriconatk->SetActive(now.attribute == ECharAttr::CharAttr_PhysicalAttack ||
                                now.attribute == ECharAttr::CharAttr_MagicAttack);
  _image_attriconhp->SetActive(now.attribute == ECharAttr::CharAttr_MaxHP);
  _image_attriconphydef->SetActive(now.attribute == ECharAttr::CharAttr_PhysicalDefence);
  _image_attriconmagicdef->SetActive(now.attribute == ECharAttr::CharAttr_MagicDefence);
  // The first level may give nothing yet, so the later one tells the kind.
  const bool flat = then.flat > 0;
  // Both values appear in the same kind: with nothing now and a flat 50 next, both are written as
  // flat; with nothing now and 5 percent next, both as percentages.
  _text_curattrvalue->SetPureText(now.text(flat));
  _text_nextattrvalue->SetPureText(next ? then.text(flat) : gameText("uiplayerskilltalent_maxlv"));
}

void uiplayerskilltalent::refreshCost(const ZQCsvTalent& row, const ZQCsvTalent* next) {
  _group_costinfo->SetActive(next != nullptr);
  const SkillPrice::Panel panel{_text_costmoney, _text_costexp,   _text_money,
                                _text_exp,       _image_skillexp, _image_exp};
  // A talent's price is never amplified, so the same experience goes in as both figures.
  if (next)
    panel.show(next->n64CostMoney, next->n64CostExp, next->n64CostExp);
  else
    panel.showNone(ZQConfig::Instance().strColorWhite);
  // At the highest level there is no list for a next step, and a null goes in its place.
  SkillPrice::showItem(_group_costitem, row.listINeedItem, next ? &next->listINeedItem : nullptr);
}

void uiplayerskilltalent::onbutton_levelup(const UIObject&) {
  const int level = levelOf(_selectTalentID);
  const ZQCsvTalent* next = rowAt(_selectTalentID, level) ? rowAt(_selectTalentID, level + 1) : nullptr;
  if (!next) return notify("uiplayerskilltalent_maxlvtip");
  // Level, money and item each end the attempt when they fall short. Skill experience comes last
  // because the player's own experience may stand in for it.
  if (!ZQCondition::Instance().checkLevel(next->iNeedPlayerLv))
    return notify("uiplayerskilltalent_needplayerlevel", next->iNeedPlayerLv);
  if (!ZQCondition::Instance().checkMoney(next->n64CostMoney)) return notify("uiplayerskilltalent_lackmoney");
  if (SkillPrice::lacksItem(next->listINeedItem)) return notify("uiplayerskilladvance_lackitem");

  // The request names no level: after a rise meanwhile it would buy another than the one asked about.
  const auto buy = [talent = _selectTalentID, level] {
    if (levelOf(talent) == level) ZQPlayerSkill::Instance().reqLevelupTalent(talent);
  };
  // Enough skill experience buys at once; a question comes up only when the player's experience
  // has to be used.
  if (ZQActorMain::Instance().getSkillExp() >= next->n64CostExp) return buy();
  if (!SkillPrice::mayUsePlayerExp()) return notify("uiplayerskilltalent_lackskillexp");
  SkillPrice::askForPlayerExp(next->n64CostExp, "", buy);
}

}  // namespace zq

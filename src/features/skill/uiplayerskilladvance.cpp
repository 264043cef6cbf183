/*
 * Shows the advance lines of the player's profession and sends requests to advance or reset the
 * chosen one. gatherLines maps each line to its current table row; refresh fills the slots from
 * that map, and refreshSelectInfo fills the details of _selectAdvanceID. The buttons check the
 * same row, ask the player, and send the request from onConfirmAdvance or onConfirmReset.
 * _dicAdvanceCsv must be gathered before anything reads a row through rowOf.
 */
#include "skill/uiplayerskilladvance.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "csvtable/ZQCsvConfig.h"
#include "item/ZQPackageMain.h"
#include "shared/ZQRPManager.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/SkillPrice.h"
#include "skill/SkillSheet.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSectname.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uiplayerskill.h"
#include "ui/Stars.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQPlayerSkill& skills() { return ZQPlayerSkill::Instance(); }

// A row is found by profession, line and level. Null means there is no such level, which callers
// must expect when they ask for the one after the current.
const ZQCsvProSkillAdvance* rowAt(int line, int advanceLv) {
  return ZQCsvProSkillAdvanceManager::Instance().getDataByProfession_AdvanceID_AdvanceLv(
      player().getProfession(), line, advanceLv);
}

const ZQCsvSkill* skillOf(const ZQCsvProSkillAdvance& row) {
  return ZQCsvSkillManager::Instance().getDataBySkillID(row.iSkillID);
}

// Without the shared config the cost is 0.
int resetCost() {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  return shared ? shared->iResetAdvanceCost : 0;
}

// Below iResetAdvanceFreeLevel the note speaks of the free reset, from that level on it names the
// cost. With a limit of 30, level 29 reads the first text and level 30 the second.
std::string resetPriceNote() {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  if (shared && player().getLevel() < shared->iResetAdvanceFreeLevel)
    return gameText("uiplayerskilladvance_free", shared->iResetAdvanceFreeLevel);
  return gameText("uiplayerskilladvance_resetmoney", resetCost());
}

}  // namespace

void uiplayerskilladvance::onShow() {
  skills().reqSkillUIOpen();
  uiplayerskill::Instance().onShowChildUI(uiplayerskill::Advance);
  // Zero means no choice yet, so the first line with a row becomes the chosen one.
  _selectAdvanceID = 0;
  _bFirstRefresh = true;
  _group_advanceeffect->SetActive(false);
  refresh();
}

// A skill taken off its button is still owned, so both places are searched.
bool uiplayerskilladvance::hasSkill(int skillID) {
  return player().getActorSkill().getSkillData(skillID) || skills().hasUninstallSkill(skillID);
}

const ZQCsvProSkillAdvance* uiplayerskilladvance::rowOf(int line) const {
  const auto at = _dicAdvanceCsv.find(line);
  return at == _dicAdvanceCsv.end() ? nullptr : at->second;
}

// Owned skills go first, since their rows carry the level reached. Lines still empty then get
// their row of level 0, which shows a skill the player doesn't have yet. If two skills belong to
// the same line, the later one replaces the earlier.
void uiplayerskilladvance::gatherLines() {
  _dicAdvanceCsv.clear();
  const auto add = [this](const ZQCsvProSkillAdvance* row) {
    if (row) _dicAdvanceCsv[row->iAdvanceID] = row;
    return row != nullptr;
  };
  const auto& table = ZQCsvProSkillAdvanceManager::Instance();
  // A main skill without an advance row is passed over silently, while an uninstalled one is
  // logged.
  for (const ActorSkillData& skill : player().getActorSkill().getMainSkills())
    add(table.getDataBySkillID(skill.getSkillCsv()->iSkillID));
  for (const auto& [button, skill] : skills().getUninstalledSkillList())
    if (!add(table.getDataBySkillID(skill)))
      printError("uiplayerskilladvance refresh advanceCsv not found : %d", skill);
  for (int line = SkillConstants::MinAdvanceID; line <= SkillConstants::MaxAdvanceID; ++line)
    if (!rowOf(line) && !add(rowAt(line, 0)))
      printError("uiplayerskilladvance refresh profession %d has no line %d", player().getProfession(), line);
}

void uiplayerskilladvance::refresh() {
  if (!IsShow()) return;
  gatherLines();
  int line = SkillConstants::MinAdvanceID;
  // The slots stand in the order of the line numbers, counted up from MinAdvanceID, so their order
  // here decides which line each one shows.
  for (const UIObject& slot : {_group_skill01, _group_skill02, _group_skill03, _group_skill04, _group_skill05,
                               _group_skill06, _group_skill07, _group_skill08})
    refreshSlot(slot, line++);
  if (const auto* sects = ZQCsvSectnameManager::Instance().getDataByProID(player().getProfession())) {
    _text_sectname1->SetPureText(sects->strSectName1);
    _text_sectname2->SetPureText(sects->strSectName2);
  }
  refreshSelectInfo();
}

void uiplayerskilladvance::refreshSlot(const UIObject& slot, int line) {
  const ZQCsvProSkillAdvance* row = rowOf(line);
  slot->SetActive(row != nullptr);
  if (!row) return;
  if (const ZQCsvSkill* skill = skillOf(*row)) {
    const UIObject name = slot->FindChild("text_skillname");
    name->SetPureText(skill->strName);
    name->FindChild("text_skilladvancelv")->SetPureText(formatText("+%d", row->iAdvanceLv));
    slot->FindChild("image_skillicon")->SetUIImage(skill->strIcon);
  } else {
    printError("uiplayerskilladvance refresh skillCsv not found : %d", row->iSkillID);
  }
  slot->FindChild("image_redpoint")
      ->SetActive(ZQRPManager::Instance().checkCondition(RPSystem::SkillAdvance, line));
  const UIObject toggle = slot->FindChild("toggle_chosen");
  // The line number must be on the toggle before it can be turned on, because ontoggle_chosen
  // reads it from there.
  toggle->SetUserDataNumber(line);
  onToggleOn(toggle, [this, toggle] { ontoggle_chosen(toggle); });
  // The choice is stored before the toggle is turned on. ontoggle_chosen then finds the same line
  // and returns, and refresh draws the details once, after all the slots.
  if (_selectAdvanceID == 0) _selectAdvanceID = line;
  if (_selectAdvanceID == line) toggle->SetToggleOn(true);
}

void uiplayerskilladvance::ontoggle_chosen(const UIObject& toggle) {
  const int line = numberOf(toggle);
  if (!toggle->GetToggleOn() || line == _selectAdvanceID) return;
  _selectAdvanceID = line;
  // The star images still show the line chosen before. Without this flag, going from a line with
  // one star to a line with three would play the effect for a new star.
  _bFirstRefresh = true;
  refreshSelectInfo();
}

void uiplayerskilladvance::refreshSelectInfo() {
  if (!IsShow()) return;
  const ZQCsvProSkillAdvance* row = rowOf(_selectAdvanceID);
  if (!row)
    return printError("uiplayerskilladvance refreshSelectInfo advanceCsv not found : %d", _selectAdvanceID);
  const auto sheet = SkillSheet::find(row->iSkillID, "uiplayerskilladvance refreshSelectInfo");
  if (!sheet) return;
  _group_skillinfo->FindChild("text_skillname")->SetPureText(sheet->skillCsv.strName);
  _group_skillinfo->FindChild("text_skilldescription")->SetText(sheet->description());
  refreshStars(*sheet);
  _text_skillsimpledesc->SetText(row->strSimpleDesc);

  // At the last level there is no next row, and the price display gets null in its place.
  const ZQCsvProSkillAdvance* next = rowAt(row->iAdvanceID, row->iAdvanceLv + 1);
  SkillPrice::showItem(_group_costitem, row->listINeedItem, next ? &next->listINeedItem : nullptr);
  // At full level the chance, progress and try count give way to the other group, so their texts
  // are left as they were.
  const bool full = row->iAdvanceLv >= SkillSheet::MaxAdvanceLv;
  _group_advancecount->SetActive(!full);
  _group_advancecount_full->SetActive(full);
  if (!full) {
    _text_chance->SetText(row->strChanceText);
    _text_advance->SetPureText(formatText("%d/%d", row->iAdvanceLv, SkillSheet::MaxAdvanceLv));
    _text_trycount->SetPureText(
        formatText("%d/%d", skills().getAdvanceTime(row->iAdvanceID), row->iBreakCountLimit));
  }
  _image_redpoint_advance->SetActive(
      ZQRPManager::Instance().checkCondition(RPSystem::SkillAdvance, _selectAdvanceID, true));
}

// A star is new if the level reaches it while its image is still off, so the images themselves
// serve as memory of the last drawing. From level 2 to 3, only the third is off and gets the
// effect; if several are new, the last one gets it.
void uiplayerskilladvance::refreshStars(const SkillSheet& sheet) {
  const int reached = sheet.advanceCsv.iAdvanceLv;
  UIObject newStar;
  int star = 0;
  for (const UIObject& info : {_group_starinfo1, _group_starinfo2, _group_starinfo3, _group_starinfo4}) {
    ++star;
    const UIObject image = info->FindChild("image_star");
    if (star <= reached && !image->IsActive()) newStar = info;
    image->SetActive(star <= reached);
    sheet.showAdvanceText(info->FindChild("text_stardescription"), star);
  }
  // The flag is cleared even when no star is new, so the next redraw of the same line can play the
  // effect.
  if (!std::exchange(_bFirstRefresh, false) && newStar) {
    // It plays each time it appears.
    _group_advanceeffect->SetActive(false);
    _group_advanceeffect->SetPos(newStar->GetPosX(), newStar->GetPosY());
    _group_advanceeffect->SetActive(true);
  }
  showStars({_group_star1, _group_star2, _group_star3, _group_star4}, reached);
}

void uiplayerskilladvance::onbutton_advance(const UIObject&) {
  const ZQCsvProSkillAdvance* row = rowOf(_selectAdvanceID);
  if (!row)
    return printError("uiplayerskilladvance.onbutton_advance _selectAdvanceID : %d not found",
                      _selectAdvanceID);
  const ZQCsvSkill* skill = skillOf(*row);
  if (!skill)
    return printError("uiplayerskilladvance.onbutton_advance skillCsv not found : %d", row->iSkillID);
  // Only a line at level 0 can stand for a skill the player lacks, since higher rows are gathered
  // from owned skills.
  if (row->iAdvanceLv == 0 && !hasSkill(row->iSkillID)) return notify("uiplayerskilladvance_skilllocked");
  if (row->iAdvanceLv >= SkillSheet::MaxAdvanceLv) return notify("uiplayerskilladvance_advancelvmax");
  // The tries are counted by line, but their limit comes from the row of the current level.
  if (skills().getAdvanceTime(row->iAdvanceID) >= row->iBreakCountLimit)
    return notify("ELearnSkill_LimitTime");
  // The martial art level and the items are those of the level to be reached: at +2, the row of +3
  // decides.
  const ZQCsvProSkillAdvance* next = rowAt(row->iAdvanceID, row->iAdvanceLv + 1);
  if (!next)
    return printError("uiplayerskilladvance.onbutton_advance line %d has no level %d", row->iAdvanceID,
                      row->iAdvanceLv + 1);
  if (skills().getMartialartLevel(row->iMartialArtID) < next->iNeedMartialArtLv)
    return notify("uiplayerskilladvance_needmalevel", next->iNeedMartialArtLv);
  if (SkillPrice::lacksItem(next->listINeedItem)) return notify("uiplayerskilladvance_lackitem");
  ask(gameText("uiplayerskilladvance_confirmadvance", skill->strName),
      [skillID = row->iSkillID] { onConfirmAdvance(skillID); });
}

// Ownership is asked again here, because the skills may have changed while the question was open.
void uiplayerskilladvance::onConfirmAdvance(int skillID) {
  if (hasSkill(skillID)) skills().reqAdvanceSkill(skillID);
}

void uiplayerskilladvance::onbutton_reset(const UIObject&) {
  const ZQCsvProSkillAdvance* row = rowOf(_selectAdvanceID);
  const ZQCsvSkill* skill = row ? skillOf(*row) : nullptr;
  if (!skill) return;
  // At level 0 there is still something to reset once a try has been counted; only with neither
  // level nor tries is it refused. A line at full level can't be reset either.
  if (row->iAdvanceLv == 0 && skills().getAdvanceTime(row->iAdvanceID) == 0)
    return notify("uiplayerskilladvance_cannotreset1");
  if (row->iAdvanceLv >= SkillSheet::MaxAdvanceLv) return notify("uiplayerskilladvance_cannotreset2");
  ask(formatText("%s %s", gameText("uiplayerskilladvance_confirmreset", skill->strName),
                 UIManager::getColorString(resetPriceNote(), ZQConfig::Instance().strColorRed)),
      [skillID = row->iSkillID] { onConfirmReset(skillID); });
}

// The gold is compared only after the player confirms, so the question appears even to one who
// can't pay.
void uiplayerskilladvance::onConfirmReset(int skillID) {
  // Even a free reset asks that the player could pay for it.
  if (ZQPackageMain::Instance().getLockGold() < resetCost())
    return notify("uiplayerskilladvance_lacklockgold");
  if (hasSkill(skillID)) skills().reqResetSkill(skillID);
}

}  // namespace zq

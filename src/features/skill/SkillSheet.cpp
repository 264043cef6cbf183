/*
 * Joins the table rows behind one profession skill and writes its texts from them. `find` needs
 * the advance row first, since that names the martial art whose current level picks the last row.
 * The sheet holds references, so the rows must outlive it.
 */
#include "skill/SkillSheet.h"

#include "common/Log.h"
#include "csvtable/Columns.h"
#include "host/Dialogs.h"
#include "skill/ZQCsvMartialArtLevel.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "ui/fillParams.h"

namespace zq {

std::optional<SkillSheet> SkillSheet::find(int skillID, std::string_view caller) {
  const auto* advance = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skillID);
  const auto* skill = ZQCsvSkillManager::Instance().getDataBySkillID(skillID);
  if (!advance || !skill) {
    // If both rows are missing, the log names just advanceCsv.
    printError("%s %s not found : %d", caller, advance ? "skillCsv" : "advanceCsv", skillID);
    return std::nullopt;
  }
  const int art = advance->iMartialArtID, level = ZQPlayerSkill::Instance().getMartialartLevel(art);
  if (const auto* row = ZQCsvMartialArtLevelManager::Instance().getDataByMartialArtID_Level(art, level))
    return SkillSheet{*advance, *skill, *row};
  printError("%s maCsv not found : %d, %d", caller, art, level);
  return std::nullopt;
}

std::string SkillSheet::description() const {
  return fillParams(advanceCsv.strSkillDesc, maCsv.listStrDescParam);
}

void SkillSheet::showAdvanceText(const UIObject& text, int star) const {
  text->SetText(entryOf(advanceCsv.listStrAdvanceLvDesc, star));
  // With an advance level of 2, stars 1 and 2 are opaque and star 3 is half faded.
  text->SetAlpha(star <= advanceCsv.iAdvanceLv ? 1 : 0.5);
}

}  // namespace zq

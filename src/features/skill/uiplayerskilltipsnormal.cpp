/*
 * Fills a tooltip with a skill's name, icon and description from two tables. show() looks up both
 * rows and keeps them only if both exist, then asks for a draw; onShow() reads what was kept.
 */
#include "skill/uiplayerskilltipsnormal.h"

#include "common/Log.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"

namespace zq {

void uiplayerskilltipsnormal::show(int skillID) {
  const auto* advance = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skillID);
  const auto* skill = ZQCsvSkillManager::Instance().getDataBySkillID(skillID);
  if (!advance || !skill)
    return printError("uiplayerskilltipsnormal.show %s not found : %d", advance ? "skillCsv" : "advanceCsv",
                      skillID);
  _advanceCsv = advance;
  _skillCsv = skill;
  showOrRedraw();
}

void uiplayerskilltipsnormal::onShow() {
  // show() sets both pointers together, so this test covers _advanceCsv too.
  if (!_skillCsv) return;
  _text_skillname->SetPureText(_skillCsv->strName);
  _image_skillicon->SetUIImage(_skillCsv->strIcon);
  _text_skilldescription->SetText(_advanceCsv->strSkillDesc);
}

}  // namespace zq

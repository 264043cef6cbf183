/*
 * Shows one level of a pet skill, looked up by show and kept for onShow to draw.
 */
#include "pet/uipetskilltip.h"

#include "core/ZQConfig.h"
#include "pet/PetSkillPanel.h"

namespace zq {

void uipetskilltip::show(int skillId, int skillLevel) {
  const auto* row = findPetSkillLevel(getName(), skillId, skillLevel);
  // For an unknown skill or level the window stays as it was, with its earlier row.
  if (!row) return;
  _skillLevelUpCsv = row;
  showOrRedraw();
}

void uipetskilltip::onShow() {
  if (_skillLevelUpCsv)
    fillPetSkillPanel({_text_skillname, _text_skilllevel, _text_skillinfo, _text_nextlevelinfo},
                      *_skillLevelUpCsv, ZQConfig::Instance().strColorWhite);
}

}  // namespace zq

/*
 * Shows what a skill does and how many of its advance stars are reached. show looks up the sheet
 * before anything opens, so an ID without one leaves the window as it was, and onShow draws from
 * the copy kept in _sheet.
 */
#include "skill/uiplayerskilltips.h"

#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"

namespace zq {

void uiplayerskilltips::show(int skillID) {
  const auto sheet = SkillSheet::find(skillID, "uiplayerskilltips.show");
  if (!sheet) return;
  _sheet.emplace(*sheet);
  showOrRedraw();
}

void uiplayerskilltips::onShow() {
  if (!_sheet) return;
  _text_skillname->SetPureText(_sheet->skillCsv.strName);
  _image_skillicon->SetUIImage(_sheet->skillCsv.strIcon);
  _text_skilldescription->SetText(_sheet->description());
  int star = 0;
  for (const UIObject& text :
       {_text_advancetext1, _text_advancetext2, _text_advancetext3, _text_advancetext4}) {
    const std::string number = std::to_string(++star);
    // Both rows of stars light up alike: at advance level 2, stars 1 and 2 are on and 3 and 4 off.
    for (const UIObject& stars : {_group_starlist, _group_advance})
      stars->FindChild("group_star" + number)
          ->FindChild("image_star" + number)
          ->SetActive(star <= _sheet->advanceCsv.iAdvanceLv);
    _sheet->showAdvanceText(text, star);
  }
}

}  // namespace zq

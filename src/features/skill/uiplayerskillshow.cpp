/*
 * Fills the window for one skill from its SkillSheet: show keeps the ID, and onShow looks up the
 * sheet and draws it, with the texts of all four advance stars whether the player has reached them
 * or not.
 */
#include "skill/uiplayerskillshow.h"

#include "csvtable/Columns.h"
#include "skill/SkillSheet.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"

namespace zq {

void uiplayerskillshow::show(int skillID) {
  if (skillID <= 0) return;
  _iSkillID = skillID;
  showOrRedraw();
}

void uiplayerskillshow::onShow() {
  const auto sheet = SkillSheet::find(_iSkillID, "uiplayerskillshow");
  if (!sheet) return;
  _group_skillinfo->FindChild("text_skillname")->SetPureText(sheet->skillCsv.strName);
  _image_skillicon->SetUIImage(sheet->skillCsv.strIcon);
  _text_skilldescription->SetText(sheet->description());
  // Entries count from 1, so star goes up before it is used.
  int star = 0;
  for (const UIObject& text :
       {_text_advancetext1, _text_advancetext2, _text_advancetext3, _text_advancetext4})
    text->SetText(entryOf(sheet->advanceCsv.listStrAdvanceLvDesc, ++star));
}

}  // namespace zq

/*
 * Shows the auto-combat choices and passes the player's changes on to ZQAutoCombat, which holds
 * the state; the window keeps no copy. Opening asks for the stored settings and draws what is held
 * at that moment, and closing sends the settings back. Each slot stands for one skill button, and
 * a slot without a skill shows a lock and hides its toggle.
 */
#include "skill/uiautocombatsetting.h"

#include "core/ZQGameString.h"
#include "login/ZQGameSetting.h"
#include "skill/SkillConstants.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/skill.enums.h"
#include "skill/uibattle.h"

namespace zq {

void uiautocombatsetting::onShow() {
  ZQGameSetting::Instance().reqGameSetting();
  refresh();
  // With this window open the battle screen counts its guiding arrow as followed and takes it
  // away, so the call has to come while the window is shown.
  uibattle::Instance().refreshGroupArrow();
}

void uiautocombatsetting::onHide() { ZQGameSetting::Instance().reqSetGameSetting(); }

void uiautocombatsetting::refresh() {
  if (!IsShow()) return;
  const ZQAutoCombat& combat = ZQAutoCombat::Instance();
  const int preferred = combat.getPreferTargetType();
  _toggle_target_all->SetToggleOn(preferred == EAutoSkillPreferTarget::None);
  _toggle_target_player->SetToggleOn(preferred == EAutoSkillPreferTarget::Player);
  _toggle_target_monster->SetToggleOn(preferred == EAutoSkillPreferTarget::Monster);

  struct Slot {
    UIObject toggle, icon, name;
  };
  // The slots take consecutive buttons from here. The handlers in the header pass 2 to 6 for the
  // same toggles, so the first button and the order of the slots have to agree with them.
  int button = SkillConstants::MinSkillButtonID;
  for (const Slot& slot : {Slot{_toggle_choose_01, _image_skillicon_01, _text_skillname_01},
                           Slot{_toggle_choose_02, _image_skillicon_02, _text_skillname_02},
                           Slot{_toggle_choose_03, _image_skillicon_03, _text_skillname_03},
                           Slot{_toggle_choose_04, _image_skillicon_04, _text_skillname_04},
                           Slot{_toggle_choose_05, _image_skillicon_05, _text_skillname_05}}) {
    const ZQCsvSkill* row = ZQPlayerSkill::Instance().getSkillCsvByButton(button);
    slot.toggle->SetActive(row != nullptr);
    // The toggle means that the skill may be used, the reverse of the exclusion that ZQAutoCombat
    // keeps.
    if (row) slot.toggle->SetToggleOn(!combat.isExcludedSkillIndex(button));
    slot.icon->SetUIImage(row ? row->strIcon : "skill:skill_lock");
    slot.name->SetText(row ? row->strName : gameText("uiautocombatsetting_unlockname"));
    ++button;
  }
}

void uiautocombatsetting::choose(int button, const UIObject& toggle) {
  ZQAutoCombat::Instance().excludeSkillIndex(button, toggle->GetToggleOn());
}

// A toggle that goes off is ignored, so that only the one switched on sets the preference, in
// whatever order the two report.
void uiautocombatsetting::prefer(int type, const UIObject& toggle) {
  if (toggle->GetToggleOn()) ZQAutoCombat::Instance().setPreferTargetType(type);
}

void uiautocombatsetting::ontoggle_target_all(const UIObject& toggle) {
  prefer(EAutoSkillPreferTarget::None, toggle);
}
void uiautocombatsetting::ontoggle_target_player(const UIObject& toggle) {
  prefer(EAutoSkillPreferTarget::Player, toggle);
}
void uiautocombatsetting::ontoggle_target_monster(const UIObject& toggle) {
  prefer(EAutoSkillPreferTarget::Monster, toggle);
}

}  // namespace zq

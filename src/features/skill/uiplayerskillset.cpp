/*
 * Shows the skills on the battle buttons and lets the player swap the variant on the later ones.
 * refresh draws the buttons and then the two options of each choice; an option carries its skill
 * ID, or 0 while locked, and onbutton_chosen reads that back to decide whether to send a request.
 * The swap isn't drawn on the press: a later refresh shows what ZQPlayerSkill then holds.
 */
#include "skill/uiplayerskillset.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "skill/ActorSkill.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uiplayerskill.h"
#include "skill/uiplayerskilltips.h"
#include "skill/uiplayerskilltipsnormal.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// selectGroup counts from here: button 4 is position 0 and button 6 position 2, while button 3
// would give -1 and gets an empty object.
constexpr int kFirstChoiceButton = 4;

ZQPlayerSkill& skills() { return ZQPlayerSkill::Instance(); }

// Of a skill that the player has; for 0, of the one that will come in that place.
const ZQCsvProSkillAdvance* variantRow(int skill, int button, int index) {
  const auto& table = ZQCsvProSkillAdvanceManager::Instance();
  // A skill that the player has is found by its ID alone, at whatever advance level, and button
  // and index play no part. Without one, they pick the profession's row at advance level 0.
  const auto* row = skill > 0 ? table.getDataBySkillID(skill)
                              : table.getDataByProfession_AdvanceLv_ButtonID_ButtonIndex(
                                    ZQActorMain::Instance().getProfession(), 0, button, index);
  if (!row) printError("uiplayerskillset advanceCsv not found : button %d, skill %d", button, skill);
  return row;
}

UIObject optionOf(const UIObject& group, int index) {
  return group->FindChild("group_skillselectoption" + std::to_string(index));
}

}  // namespace

void uiplayerskillset::onShow() {
  uiplayerskill::Instance().onShowChildUI(uiplayerskill::Set);
  refresh();
}

// onbutton_chosen removes marks from this configuration while the window is open; closing saves
// it.
void uiplayerskillset::onHide() { skills().saveSkillSetUserConfig(); }

void uiplayerskillset::refresh() {
  if (!IsShow()) return;
  _refreshCurSkillButton();
  _refreshChooseSkill();
}

void uiplayerskillset::_refreshCurSkillButton() {
  // The controls below have to stand in the order of the button IDs. The number moves on even for
  // a button without a skill, so the later ones stay matched.
  int button = SkillConstants::MinButtonID;
  for (const UIObject& control :
       {_button_skill1, _button_skill2, _button_skill3, _button_skill4, _button_skill5, _button_skill6})
    if (const ZQCsvSkill* skill = skills().getSkillCsvByButton(button++))
      control->FindChild("image_skill")->SetUIImage(skill->strIcon);
}

UIObject uiplayerskillset::selectGroup(int button) const {
  const UIObject groups[] = {_group_skillselect4, _group_skillselect5, _group_skillselect6};
  const int position = button - kFirstChoiceButton;
  return position >= 0 && position < std::ssize(groups) ? groups[position] : UIObject();
}

void uiplayerskillset::_refreshChooseSkill() {
  for (int button = kFirstChoiceButton; button <= SkillConstants::MaxButtonID; ++button) {
    // Of a button's two variants one may be installed and the other spare; an ID of 0 or less
    // means that the player doesn't have it.
    const int installed = skills().getSkillIDByButton(button), spare = skills().getUninstallSkillID(button);
    const ZQCsvProSkillAdvance* first = variantRow(installed, button, 1);
    // With nothing installed this draws variant 1 as locked and not chosen.
    if (first) _refreshSelectGroup(selectGroup(button), *first, installed <= 0, installed > 0);
    // The index that the first option left over: 1 if the installed variant has index 2, otherwise
    // 2. It counts only when there is no spare skill, as variantRow finds a spare one by its ID.
    const int otherIndex = first && first->iButtonIndex != 1 ? 1 : 2;
    if (const auto* second = variantRow(spare, button, otherIndex))
      _refreshSelectGroup(selectGroup(button), *second, spare <= 0, false);
  }
}

void uiplayerskillset::_refreshSelectGroup(const UIObject& group, const ZQCsvProSkillAdvance& variant,
                                           bool locked, bool chosen) {
  const ZQCsvSkill* skill = ZQCsvSkillManager::Instance().getDataBySkillID(variant.iSkillID);
  if (!skill) return printError("uiplayerskillset skillCsv not found : %d", variant.iSkillID);
  const UIObject option = optionOf(group, variant.iButtonIndex);

  const UIObject choose = option->FindChild("button_chosen");
  // The 0 makes onbutton_chosen ignore a press on a locked option. The tips button below keeps the
  // real ID, so a locked variant can still be read about.
  choose->SetUserDataNumber(locked ? 0 : variant.iSkillID);
  choose->FindChild("group_on")->SetActive(chosen);
  choose->FindChild("group_off")->SetActive(!chosen);
  onClick(choose, [this, choose] { onbutton_chosen(choose); });

  option->FindChild("text_skillname")->SetPureText(skill->strName);
  const UIObject icon = option->FindChild("group_skillicon");
  icon->FindChild("image_icon")->SetUIImage(skill->strIcon);
  icon->FindChild("image_iconcover")->SetActive(locked);
  icon->FindChild("text_locktext")->SetActive(locked);

  const UIObject tips = option->FindChild("button_skilltips");
  tips->SetUserDataNumber(variant.iSkillID);
  onClick(tips, [this, tips] { onbutton_skilltips(tips); });
  // The mark is kept by button, not by skill, so both options of a button show it together.
  option->FindChild("image_redpoint")->SetActive(skills().hasSkillSetUserConfig(variant.iButtonID));
}

void uiplayerskillset::showTips(int button) {
  const int skill = skills().getSkillIDByButton(button);
  // A button without a skill opens no tips.
  if (skill <= 0) return;
  if (button == SkillConstants::NormalButtonID)
    uiplayerskilltipsnormal::Instance().show(skill);
  else
    uiplayerskilltips::Instance().show(skill);
}

void uiplayerskillset::onbutton_skilltips(const UIObject& button) {
  uiplayerskilltips::Instance().show(numberOf(button));
}

void uiplayerskillset::onbutton_chosen(const UIObject& control) {
  const ZQActorMain& player = ZQActorMain::Instance();
  if (player.getFightingStatus()) return notify("uiplayerskillset_infighting");
  const int skill = numberOf(control);
  // Neither a locked option, which carries 0, nor a skill that the actor already uses needs a
  // request.
  if (skill <= 0 || player.getActorSkill().getSkillData(skill)) return;
  const auto* row = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skill);
  if (!row) return printError("uiplayerskillset.onbutton_chosen advanceCsv not found : %d", skill);

  // The row tells which button the skill belongs to, and the skill on that button now is the one
  // to be replaced.
  const int button = row->iButtonID, installed = skills().getSkillIDByButton(button);
  // Only the skill on the button has a cool-down that the client knows of.
  if (player.getActorSkill().getLeftCD(installed) > 0) return notify("uiplayerskillset_skillcd");
  skills().reqSelectSkill(skill, installed);
  skills().removeSkillSetUserConfig(button);
  // The mark just removed was shared by both options, so both red dots go out at once, without
  // waiting for a refresh.
  for (const int index : {1, 2})
    optionOf(selectGroup(button), index)->FindChild("image_redpoint")->SetActive(false);
}

}  // namespace zq

/*
 * Frames the three skill dialogs and keeps one of them open at a time. Opening the window or
 * turning on a toggle shows that tab's dialog, and onShowChildUI, called when a dialog has come,
 * hides the other two. The red points on the tabs are checked anew by refreshRP.
 */
#include "skill/uiplayerskill.h"

#include "shared/ZQRPManager.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uiplayerskilladvance.h"
#include "skill/uiplayerskilllevelup.h"
#include "skill/uiplayerskillset.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

constexpr int kTabs[] = {uiplayerskill::Levelup, uiplayerskill::Advance, uiplayerskill::Set};

// Any tab other than Advance and Set falls back to Levelup, as in toggleOf.
uibase& dialogOf(int tab) {
  if (tab == uiplayerskill::Advance) return uiplayerskilladvance::Instance();
  if (tab == uiplayerskill::Set) return uiplayerskillset::Instance();
  return uiplayerskilllevelup::Instance();
}

// The screens draw their red points from what the last check found.
bool recheck(int system) { return ZQRPManager::Instance().checkRP(system, true); }

// Until bFirstOpenSkillUI is set the answer is Advance. After that Levelup wins, unless it has no
// red point and Advance has one.
int suggestedTab() {
  if (!ZQPlayerSkill::Instance().bFirstOpenSkillUI) return uiplayerskill::Advance;
  ZQRPManager& badges = ZQRPManager::Instance();
  return !badges.checkRP(RPSystem::SkillLevelup) && badges.checkRP(RPSystem::SkillAdvance)
             ? uiplayerskill::Advance
             : uiplayerskill::Levelup;
}

}  // namespace

void uiplayerskill::show(int tab) {
  _iUIType = tab;
  showOrRedraw();
}

void uiplayerskill::onShow() {
  // The red points are checked before suggestedTab asks for them.
  refreshRP();
  // None, or any number that is not a tab, is replaced by the suggested tab; a valid request
  // stays.
  if (!std::ranges::count(kTabs, _iUIType)) _iUIType = suggestedTab();
  toggleOf(_iUIType)->SetToggleOn(true);
  // A toggle that was on already has shown nothing.
  dialogOf(_iUIType).SetShow(true);
}

const UIObject& uiplayerskill::toggleOf(int tab) const {
  if (tab == Advance) return _toggle_advance;
  if (tab == Set) return _toggle_set;
  return _toggle_levelup;
}

void uiplayerskill::onHide() { ZQRPManager::Instance().updateRP(true); }

void uiplayerskill::onShowChildUI(int tab) {
  // An unknown tab must not close anything, since all three dialogs would differ from it.
  if (!std::ranges::count(kTabs, tab)) return;
  for (const int other : kTabs)
    if (other != tab) dialogOf(other).SetShow(false);
}

void uiplayerskill::refreshRP() {
  if (!IsShow()) return;
  _image_redpoint_levelup->SetActive(recheck(RPSystem::SkillLevelup));
  _image_redpoint_advance->SetActive(recheck(RPSystem::SkillAdvance));
  _image_redpoint_set->SetActive(recheck(RPSystem::SkillSet));
}

void uiplayerskill::onbutton_close(const UIObject&) {
  // The tabs are dialogs of their own, so each is hidden before the frame is closed.
  for (const int tab : kTabs) dialogOf(tab).SetShow(false);
  UIManager::Instance().onDlgClose(*this);
}

void uiplayerskill::ontoggle_levelup(const UIObject& toggle) {
  // The handler must ignore a toggle that is going off, or the tab being left would open its
  // dialog again.
  if (!toggle->GetToggleOn()) return;
  recheck(RPSystem::SkillLevelup);
  dialogOf(Levelup).SetShow(true);
}

void uiplayerskill::ontoggle_advance(const UIObject& toggle) {
  if (!toggle->GetToggleOn()) return;
  recheck(RPSystem::SkillAdvance);
  dialogOf(Advance).SetShow(true);
}

void uiplayerskill::ontoggle_set(const UIObject& toggle) {
  if (toggle->GetToggleOn()) dialogOf(Set).SetShow(true);
}

}  // namespace zq

/*
 * Draws the skill buttons of the battle screen and turns presses and stick movements into casts.
 * State comes from the player's actor and ZQPlayerSkill: a timer polls cooldowns and MP while the
 * screen is shown, events bring rage and map changes, and the refresh methods redraw the rest. The
 * last drawn values are kept so that a control is touched only when something changes. The auto
 * button tells a short press, which starts or stops auto-combat, from a long one, which opens its
 * settings.
 */
#include "skill/uibattle.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "host/Effects.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"
#include "skill/ActorBuffData.h"
#include "skill/ActorSkill.h"
#include "skill/ActorSkillData.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uiautocombatsetting.h"
#include "task/ZQTask.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 0.01, kLongPressTime = 0.5, kEffectTime = 2, kDim = 0.6;
constexpr int kGuideMap = 102, kGuideTask = 235;
constexpr int kFirst = SkillConstants::MinButtonID, kLast = SkillConstants::MaxButtonID, kRageButton = kLast;
// Indexed by button - kFirst, so there has to be an entry for each button up to kLast, in button
// order.
constexpr const char* kLockIcons[] = {"skill:skill_lock",
                                      "skill:skill_lock",
                                      "skill:localization_skill_lock_1",
                                      "skill:localization_skill_lock_3",
                                      "skill:localization_skill_lock_4",
                                      "skill:localization_skill_lock_2"};

// Playing an effect again moves its start time, so it stays for the full time after the last play.
void play(const UIObject& effect, const UIObject& control, std::optional<double>& start) {
  playEffectAt(effect, control);
  start = playTime();
}

void hideWhenOver(const UIObject& effect, std::optional<double>& start) {
  if (!start || playTime() - *start <= kEffectTime) return;
  effect->SetActive(false);
  start.reset();
}

}  // namespace

void playEffectAt(const UIObject& effect, const UIObject& control) {
  effect->SetPos(control->GetPosX(), control->GetPosY());
  effect->SetActive(true);
  effect->ReplayParticle();
}

void uibattle::onInit() {
  _button_auto->RegListener(UIConstants::EVENT_PointerDown, [this](const UIEvent&) { onbutton_autodown(); });
  _button_auto->RegListener(UIConstants::EVENT_PointerUp, [this](const UIEvent&) { onbutton_autoup(); });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::ActorSetRage, _listener);
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MapChangeFinish, _listener);
  // The empty first entry lets the button's number serve as the index.
  _buttons = {UIObject(),     _button_skill1, _button_skill2, _button_skill3,
              _button_skill4, _button_skill5, _button_skill6};
  for (int button = kFirst; button <= kLast; ++button) {
    _dicImageSkill[button] = _buttons[button]->FindChild("image_skill");
    _dicSliderCD[button] = _buttons[button]->FindChild("slider_cd");
  }
  // _checkMP() sets the alpha only when it differs from the value kept here, so these start at 1,
  // fully lit.
  _dicMPAlpha.fill(1);
  _dicCDProgressValue = {};
  _fButtonAutoDownTime.reset();
}

void uibattle::onShow() {
  _timer.repeat(kUpdateInterval, [this] { update(); });
  // refresh() sets the range only when it finds an aimed skill; without this the range of an
  // earlier one would remain.
  _fRangeForClient = 0;
  refresh();
}

void uibattle::onHide() {
  _timer.stop();
  _iSkillAideEffectID = 0;
  stopAiming();
  // Its release will never be reported.
  _fButtonAutoDownTime.reset();
}

// The timer and the listener go first, since both lead to code that uses the controls cleared
// after them.
void uibattle::onDestroy() {
  _timer.stop();
  _listener.remove();
  _buttons = _dicImageSkill = _dicSliderCD = {};
}

// Rage events come for other actors too, and only the player's own is drawn.
void uibattle::onEvent(const ZQEvent& event) {
  if (event.eEventConstants == ZQEventConstants::MapChangeFinish)
    refreshAuto();
  else if (event.actorID == player().getID())
    refreshRage();
}

// There is one stick for all aimed skills: if several buttons hold one, the last sets its index,
// effect and range.
void uibattle::refresh() {
  if (!IsShow()) return;
  refreshSkillIcon();
  bool stick = false;
  for (int button = kFirst; button <= kLast; ++button) {
    const ZQCsvSkill* row = ZQPlayerSkill::Instance().getSkillCsvByButton(button);
    if (!row) continue;
    const bool aimed = row->iSkillControlType != ESkillControlType::None;
    // An aimed skill is cast through the stick, so its button no longer takes presses.
    _buttons[button]->SetEnabled(!aimed);
    _checkMP(button, *row);
    if (!aimed) continue;
    stick = true;
    _group_joystick->SetSkillIndex(button);
    _iSkillAideEffectID = row->iSkillAideEffect;
    _fRangeForClient = row->fRangeForClient;
  }
  _group_joystick->SetActive(stick);
  _group_joystick->SetInteractable(stick);
  refreshAuto();
  refreshBuff();
  refreshRage();
  refreshGroupArrow();
}

void uibattle::refreshSkillIcon() {
  if (!IsShow()) return;
  for (int button = kFirst; button <= kLast; ++button) {
    const ZQCsvSkill* row = ZQPlayerSkill::Instance().getSkillCsvByButton(button);
    _dicSliderCD[button]->SetActive(row != nullptr);
    _dicImageSkill[button]->SetUIImage(row ? row->strIcon : kLockIcons[button - kFirst]);
  }
}

void uibattle::refreshAuto() {
  if (!IsShow()) return;
  const bool running = ZQAutoCombat::Instance().isRunning();
  _group_active->SetActive(running);
  _group_notactive->SetActive(!running);
  const auto* dungeon = ZQSceneManager::Instance().csvEctypeBaseInfo;
  // Outside a dungeon there is no row to hide the button, so it is shown.
  _button_auto->SetActive(!dungeon || !dungeon->bIsHideAuto);
}

void uibattle::refreshBuff() {
  if (!IsShow()) return;
  const bool assassin = player().getProfession() == EProfessionIdx::EProfessionIdx_Assassin;
  _slider_guiyingbuffstack->SetActive(
      assassin && ZQPlayerSkill::Instance().getSkillCsvByButton(SkillConst::StackButtonID));
  if (!assassin) return;
  // Stays 0 when the buff isn't running, which empties the slider.
  int stacks = 0;
  for (const auto* buff : player().getActorBuff().getShowBuffs())
    if (buff->getCsvID() == SkillConst::StackStatusID) stacks = buff->getCount();
  _slider_guiyingbuffstack->SetSliderValue(stacks);
}

void uibattle::refreshRage() {
  if (!IsShow()) return;
  const ZQPlayerSkill& skills = ZQPlayerSkill::Instance();
  const double most = player().getRageMax();
  const bool learnt = skills.getSkillLevel(skills.getSkillIDByButton(kRageButton)) > 0;
  // An unlearnt skill or a maximum of 0 counts as no rage, which also avoids dividing by 0. With
  // 50 of 100 the slider stands at 0.5 and the button stays dim.
  const double share = learnt && most > 0 ? player().getRage() / most : 0;
  _slider_rage->SetSliderValue(share);
  const bool full = share >= 1;
  setAlpha(kRageButton, full ? 1 : kDim);
  if (_group_ragefull->IsActive() != full) _group_ragefull->SetActive(full);
}

void uibattle::refreshGroupArrow() {
  if (!IsShow()) return;
  // A reference, so setting it below is remembered in ZQPlayerSkill: once the settings have been
  // opened while the arrow was due, it doesn't come back.
  bool& done = ZQPlayerSkill::Instance().bShowUIBattleArrow;
  const bool due = !done && ZQSceneManager::Instance().iCurMapID == kGuideMap &&
                   ZQTask::Instance().isTaskAccepted(kGuideTask);
  if (due && uiautocombatsetting::Instance().IsShow()) done = true;
  _group_arrow->SetActive(due && !done);
}

void uibattle::update() {
  for (int button = kFirst; button <= kLast; ++button) {
    const int skill = ZQPlayerSkill::Instance().getSkillIDByButton(button);
    const ActorSkillData* data = player().getActorSkill().getSkillData(skill);
    if (!data) continue;
    updateCoolDown(button, skill, data->getCDProgress());
    _checkMP(button, *data->getSkillCsv());
  }
  // The press is forgotten before the window opens, so holding on doesn't open it again and the
  // release finds nothing to toggle.
  if (isLongPress()) {
    _fButtonAutoDownTime.reset();
    if (!uiautocombatsetting::Instance().IsShow()) uiautocombatsetting::Instance().SetShow(true);
  }
  hideWhenOver(_group_cdok, _fPlayCDStartTime);
  hideWhenOver(_group_cast, _fPlaySkillSuccessStartTime);
  hideWhenOver(_group_clickeffect, _fClickEffectStartTime);
}

// Acts only on a change of progress. The cooling state is kept by skill and not by button: going
// from 0.3 to 0 reports the end of the cooldown, but putting a ready skill in place of a cooling
// one doesn't, as the new skill was never seen cooling.
void uibattle::updateCoolDown(int button, int skill, double progress) {
  if (std::exchange(_dicCDProgressValue[button], progress) == progress) return;
  _dicSliderCD[button]->SetSliderValue(progress);
  const bool cooling = progress > 0;
  if (std::exchange(_dicCD[skill], cooling) && !cooling) _onCDDone(button);
}

// MP equal to the cost is enough. Called on each update, so the alpha is set only when it changes.
void uibattle::_checkMP(int button, const ZQCsvSkill& skill) {
  const double alpha = player().getMP() < skill.iMPUse ? kDim : 1;
  if (std::exchange(_dicMPAlpha[button], alpha) != alpha) setAlpha(button, alpha);
}

void uibattle::setAlpha(int button, double alpha) {
  _buttons[button]->SetAlpha(alpha);
  _dicImageSkill[button]->SetAlpha(alpha);
}

void uibattle::_onDoSkillSuccess(int button) {
  play(_group_cast, _buttons[button], _fPlaySkillSuccessStartTime);
}

// The ready effect is left out for the normal attack and the rage button, and for a skill that the
// player lacks the MP to cast.
void uibattle::_onCDDone(int button) {
  if (button == SkillConstants::NormalButtonID || button == kRageButton) return;
  const ZQCsvSkill* row = ZQPlayerSkill::Instance().getSkillCsvByButton(button);
  if (row && row->iMPUse <= player().getMP()) play(_group_cdok, _buttons[button], _fPlayCDStartTime);
}

void uibattle::onbutton_skill(int button) {
  // Hidden before the rage test, so that a refused press doesn't leave the effect of an earlier
  // one showing.
  _group_clickeffect->SetActive(false);
  if (button == kRageButton && player().getRage() != player().getRageMax()) return;
  play(_group_clickeffect, _buttons[button], _fClickEffectStartTime);
  // Set before the cast, so that doSkillByButton() already finds it.
  ZQPlayerSkill::Instance().bDoSkillByButton = true;
  if (ZQPlayerSkill::Instance().doSkillByButton(button)) _onDoSkillSuccess(button);
}

void uibattle::onbutton_jump(const UIObject&) {
  play(_group_clickeffect, _button_jump, _fClickEffectStartTime);
  player().jump();
}

// Without another target to turn to, the present selection stays.
void uibattle::onbutton_changetarget(const UIObject&) {
  if (const ZQActor* next = ZQActorManager::Instance().tabFindTarget())
    player().setSelectActorID(next->getID());
}

// No press under way is no long press. The limit itself counts: at 0.5 the press is long.
bool uibattle::isLongPress() const {
  return _fButtonAutoDownTime && playTime() - *_fButtonAutoDownTime >= kLongPressTime;
}

void uibattle::onbutton_autodown() { _fButtonAutoDownTime = playTime(); }

void uibattle::onbutton_autoup() {
  // A long press has had its say, though the window that it opened may have gone.
  const bool toggles = _fButtonAutoDownTime && !isLongPress() && !uiautocombatsetting::Instance().IsShow();
  _fButtonAutoDownTime.reset();
  if (!toggles) return;
  ZQAutoCombat& combat = ZQAutoCombat::Instance();
  combat.isRunning() ? combat.stop(ZQAutoCombat::EStopMode::Button)
                     : combat.start(ZQAutoCombat::EStartMode::Button);
}

// The stick's direction is scaled by range and factor: with a range of 8, a factor of 0.5 and a
// direction of 1, 0 the point lies 4 from the player along x. A range of 0 gives the player's own
// place.
ZQVector2 uibattle::aimedPoint(double x, double y, double factor) const {
  return player().getPos() + ZQVector2{x, y} * (_fRangeForClient * factor);
}

// The kept id is cleared as it is read, so calling this again does nothing. Only ids above 0 stand
// for a running effect.
void uibattle::stopAiming() {
  if (const int effect = std::exchange(_iSkillAideEffectInstanceID, 0); effect > 0) CS_StopEffect(effect);
}

void uibattle::onSkillstick_PointerDown() {
  // Any earlier effect has to be stopped first: its id is overwritten next, and nothing could stop
  // it afterwards.
  stopAiming();
  _iSkillAideEffectInstanceID = player().playEffect(_iSkillAideEffectID);
}

void uibattle::onSkillstick_Drag(double x, double y, double factor) {
  if (_iSkillAideEffectInstanceID <= 0) return;
  const ZQVector2 point = aimedPoint(x, y, factor);
  CS_SetEffectPos(_iSkillAideEffectInstanceID, point.fX, point.fY);
}

// Aiming ends even if the button is out of range and nothing is cast. The point is worked out from
// where the player stands on release, not where the aiming began.
void uibattle::onSkillstick_PointerUp(int button, double x, double y, double factor) {
  stopAiming();
  if (button < kFirst || button > kLast) return;
  if (ZQPlayerSkill::Instance().doSkillByButton(button, 0, aimedPoint(x, y, factor)))
    _onDoSkillSuccess(button);
}

}  // namespace zq

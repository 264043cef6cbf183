/*
 * Fills a bar over a set time and closes its dialog when that time is up. `show` fixes the skill
 * and duration and has the dialog call `refresh`, which starts a repeating timer; its ticks run
 * `update`, which moves the bar on. `finish` and `interrupt` end the run from outside with a last
 * text. Both stamp `_fStartCloseTime`, by which `update` knows that the bar is closing and no
 * longer moves it.
 */
#include "skill/SingBar.h"

#include "common/Log.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "manor/ZQManor.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"
#include "ui/UIManager.h"
#include "ui/uibase.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 0.033;
constexpr int kWordings = 4;

}  // namespace

void SingBar::show(const ZQCsvSkill* skill, std::optional<double> seconds) {
  // A run without a row is allowed as long as `seconds` is given; its action text then stays
  // empty.
  _skillCsv = skill;
  if (!skill) {
    printError("%s.show: no skill row", _dialog.getName());
    if (!seconds) return;
  }
  // The row counts in milliseconds: 2500 becomes 2.5 seconds.
  _duration = seconds ? *seconds : skill->iSkillTimeAll * 0.001;
  // Marks left by an earlier run have to go before the timer starts, or the first tick would take
  // the new bar for one that is closing.
  _fStartCloseTime.reset();
  _nState = State::None;
  _timerID.stop();
  if (_duration > 0)
    _dialog.showOrRedraw([this] { refresh(); });
  else if (_dialog.IsShow())
    _fadeout();  // the bar of an earlier skill would stand still for good
}

void SingBar::onBarShow() {
  _fStartCloseTime.reset();
  refresh();
}

void SingBar::refresh() {
  _controls.bar->SetSliderValue(0);
  showRunningText();
  _controls.seconds->SetPureText("");
  _fStartTime = playTime();
  _timerID.repeat(kUpdateInterval, [this] { update(); });
}

void SingBar::update() {
  // After an interruption the ticks ask for hiding again until the timer is stopped.
  if (_nState == State::Interrupt) return _fadeout();
  if (_fStartCloseTime) {
    // For half a second the closing bar is left as it stands; if ticks still come after that, the
    // dialog is told to hide once more.
    if (playTime() - *_fStartCloseTime > _fCloseDelay) _fadeout();
    return;
  }
  updateRunningText();
  if (const double elapsed = playTime() - _fStartTime; elapsed <= _duration) return showProgress(elapsed);
  _fStartCloseTime = playTime();
  _fadeout();
}

void SingBar::interrupt() {
  // Set even while the dialog is hidden; the next run clears both marks.
  _fStartCloseTime = playTime();
  _nState = State::Interrupt;
  if (!_dialog.IsShow()) return;
  if (_skillCsv)
    showAction(gameText(key("cut")), ZQConfig::Instance().strColorRed);
  else
    _controls.action->SetPureText("");
  _fadeout();
}

void SingBar::finish() {
  _fStartCloseTime = playTime();
  if (!_dialog.IsShow()) return;
  showFinishText();
  // Fills the bar to its end, whatever the last tick had drawn.
  showProgress(_duration);
  _fadeout();
}

void SingBar::_fadeout() { _dialog.SetShow(false); }

void SingBar::showProgress(double seconds) {
  // With a duration of 4, 1 second gives 0.25. A duration of 0 counts as full, which avoids the
  // division.
  _controls.bar->SetSliderValue(_duration > 0 ? seconds / _duration : 1);
  _controls.seconds->SetPureText(formatText("%.1f s", seconds));
}

void SingBar::showRunningText() {
  const std::string& white = ZQConfig::Instance().strColorWhite;
  switch (_skillCsv ? _skillCsv->iSkillType : 0) {
    case ESkillType::Collection:
      return showAction(gameText(key("collecting")), white);
    case ESkillType::Transport:
      return showAction(gameText(key("transporting")), white);
    case ESkillType::Drink:
      return showAction(gameText(anyWording(key("drink")), ZQManor::Instance().iCurDrinkSkillCount), white);
    case ESkillType::Exptransmit:
      return showAction(gameText(anyWording(key("exptransmit"))), white);
    case ESkillType::Seekpos:
      return showAction(gameText(key("seekposing")), white);
    default:
      return _controls.action->SetPureText("");
  }
}

void SingBar::showFinishText() {
  const ZQConfig& config = ZQConfig::Instance();
  switch (_skillCsv ? _skillCsv->iSkillType : 0) {
    case ESkillType::Collection:
      return showAction(gameText(key("collectdone")), config.strColorGreen);
    case ESkillType::Transport:
      return showAction(gameText(key("transportdone")), config.strColorGreen);
    case ESkillType::Drink:
      return showAction(gameText(key("drinkdone")), config.strColorGreen);
    case ESkillType::Exptransmit:
      return showAction(gameText(key("exptransmitdone")), config.strColorGreen);
    case ESkillType::Seekpos:
      return showAction(gameText(key("seekposdone")), config.strColorWhite);
    default:
      return _controls.action->SetPureText("");
  }
}

void SingBar::showAction(const std::string& text, const std::string& color) {
  _controls.action->SetPureText(UIManager::getColorString(text, color));
}

// A dialog named "x" reads its text for "cut" under "x_cut".
std::string SingBar::key(const char* ending) const { return std::string(_dialog.getName()) + "_" + ending; }

std::string SingBar::anyWording(const std::string& key) {
  // The number goes at the end, so "x_drink" may become "x_drink3".
  return key + std::to_string(randomInt(1, kWordings));
}

}  // namespace zq

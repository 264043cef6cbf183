#include "skill/uising.h"

#include "common/Log.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "manor/ZQManor.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"
#include "ui/UIManager.h"

namespace {

constexpr double kUpdateInterval = 0.033, kSongLineTime = 10;
constexpr int kWordings = 4;

double now() { return ZQGameClient::Instance().getTime(); }

std::string white(const std::string& text) {
  return UIManager::getColorString(text, ZQConfig::Instance().strColorWhite);
}
std::string green(const std::string& text) {
  return UIManager::getColorString(text, ZQConfig::Instance().strColorGreen);
}
std::string anyWording(const char* key) { return key + std::to_string(randomInt(1, kWordings)); }

std::string runningText(const ZQCsvSkill* skill) {
  switch (skill ? skill->iSkillType : 0) {
    case ESkillType::Collection:
      return white(gameText("uising_collecting"));
    case ESkillType::Transport:
      return white(gameText("uising_transporting"));
    case ESkillType::Drink:
      return white(gameText(anyWording("uising_drink"), ZQManor::Instance().iCurDrinkSkillCount));
    case ESkillType::Exptransmit:
      return white(gameText(anyWording("uising_exptransmit")));
    case ESkillType::Seekpos:
      return white(gameText("uising_seekposing"));
    case ESkillType::BlindDate:
      return white(gameText(anyWording("blinddate_singing")));
    default:
      return {};
  }
}

std::string finishText(const ZQCsvSkill* skill) {
  switch (skill ? skill->iSkillType : 0) {
    case ESkillType::Collection:
      return green(gameText("uising_collectdone"));
    case ESkillType::Transport:
      return green(gameText("uising_transportdone"));
    case ESkillType::Drink:
      return green(gameText("uising_drinkdone"));
    case ESkillType::Exptransmit:
      return green(gameText("uising_exptransmitdone"));
    case ESkillType::Seekpos:
      return white(gameText("uising_seekposdone"));
    default:
      return {};
  }
}

}  // namespace

void uising::show(const ZQCsvSkill* skill, std::optional<double> seconds) {
  _skillCsv = skill;
  if (!skill) {
    printError("uising.show: no skill row");
    if (!seconds) return;
  }
  _duration = seconds ? *seconds : skill->iSkillTimeAll * 0.001;
  _fStartCloseTime.reset();
  _nState = State::None;
  _timerID.stop();
  // The bar of an earlier skill would stand still for good.
  if (!(_duration > 0)) {
    if (IsShow()) _fadeout();
    return;
  }
  IsShow() ? refresh() : SetShow(true);
}

void uising::onShow() {
  _fStartCloseTime.reset();
  refresh();
}

void uising::refresh() {
  _slider_sing->SetSliderValue(0);
  _text_sing->SetPureText(runningText(_skillCsv));
  _text_progress->SetPureText("");
  _fStartTime = _fRefreshSingTextTime = now();
  _timerID.repeat(kUpdateInterval, [this] { update(); });
}

void uising::update() {
  if (_nState == State::Interrupt) return _fadeout();
  if (_fStartCloseTime) {
    if (now() - *_fStartCloseTime > _fCloseDelay) _fadeout();
    return;
  }
  if (_skillCsv && _skillCsv->iSkillType == ESkillType::BlindDate &&
      now() - _fRefreshSingTextTime >= kSongLineTime) {
    _text_sing->SetPureText(runningText(_skillCsv));
    _fRefreshSingTextTime = now();
  }
  if (const double elapsed = now() - _fStartTime; elapsed <= _duration) return showProgress(elapsed);
  _fStartCloseTime = now();
  _fadeout();
}

void uising::showProgress(double seconds) {
  _slider_sing->SetSliderValue(_duration > 0 ? seconds / _duration : 1);
  _text_progress->SetPureText(formatText("%.1f s", seconds));
}

bool uising::beginClosing(int skill) {
  if (_skillCsv && _skillCsv->iSkillID != skill) return false;
  _fStartCloseTime = now();
  return true;
}

void uising::interrupt(int skill) {
  if (!beginClosing(skill)) return;
  _nState = State::Interrupt;
  if (!IsShow()) return;
  _text_sing->SetPureText(
      _skillCsv ? UIManager::getColorString(gameText("uising_cut"), ZQConfig::Instance().strColorRed) : "");
  _fadeout();
}

void uising::finish(int skill) {
  if (!beginClosing(skill) || !IsShow()) return;
  _text_sing->SetPureText(finishText(_skillCsv));
  showProgress(_duration);
  _fadeout();
}

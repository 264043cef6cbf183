/*
 * Fits the general sing bar to skills: one skill type gets a running text that is renewed as it
 * goes on, and an ending reaches the bar only if it concerns the skill on display.
 */
#include "skill/uising.h"

#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"

namespace zq {
namespace {

constexpr double kSongLineTime = 10;

}  // namespace

bool uising::isSong() const { return _skillCsv && _skillCsv->iSkillType == ESkillType::BlindDate; }
// With no skill row on display, an ending of whichever skill is accepted.
bool uising::isEndedBy(int skill) const { return !_skillCsv || _skillCsv->iSkillID == skill; }

void uising::showRunningText() {
  if (!isSong()) return SingBar::showRunningText();
  showAction(gameText(anyWording("blinddate_singing")), ZQConfig::Instance().strColorWhite);
  _fRefreshSingTextTime = playTime();
}

void uising::updateRunningText() {
  // showRunningText() sets the time again, which spaces the renewals at least 10 seconds apart.
  if (isSong() && playTime() - _fRefreshSingTextTime >= kSongLineTime) showRunningText();
}

void uising::finish(int skill) {
  if (isEndedBy(skill)) SingBar::finish();
}

void uising::interrupt(int skill) {
  if (isEndedBy(skill)) SingBar::interrupt();
}

}  // namespace zq

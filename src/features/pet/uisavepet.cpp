/*
 * Runs the healing of the creature and then the request for the first pet. A fast timer calls
 * update, which adds the slow healing and runs down the pause after a tap; taps add larger steps
 * through the same setProgress, which also starts the speeches. At full progress setCured swaps
 * the tap button for the one that claims the pet. The request outlives the window: onPetsTold
 * compares the number of pets with the one noted in askForPet and asks again if the request was
 * forgotten.
 */
#include "pet/uisavepet.h"

#include <algorithm>

#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "network/ZQDrovNetwork.h"
#include "pet/ZQPetManager.h"
#include "ui/ModelPreview.h"

namespace zq {
namespace {

constexpr double kTick = 0.01;
constexpr double kHealingPerSecond = 0.05;
// Alone the healing takes 1 / 0.05 = 20 seconds, while three taps fill the bar from empty.
constexpr double kHealingPerTap = 0.4;
constexpr double kTapCooldown = 0.5;
constexpr double kHealEffectInterval = 5;
constexpr double kFadeTime = 1;
// Each number is also the end of the key of its text, so a new mark needs a text of its own.
constexpr int kSpeechPercents[] = {20, 50, 80};

}  // namespace

void uisavepet::onShow() {
  _petsBefore.reset();
  _fStartCDTime.reset();
  _fOldProgress = -1;
  _fCurProgress = 0;
  // Counts as an effect just played, so the first one without a tap comes five seconds after
  // opening.
  _fPlayEffectTime = playTime();
  _updateTimer.repeat(kTick, [this] { update(); });
  showModel(_uiactor_pet, "actor/monster_mogu3.bundle");
  setCured(false);
  _group_effect_jiaxue->SetActive(false);
  _image_dailog->SetActive(false);
  _slider_progress->SetSliderValue(0);
  _slider_clock->SetSliderValue(0);
}

void uisavepet::onHide() {
  _updateTimer.stop();
  _fadeinTimer.stop();
}

void uisavepet::setCured(bool cured) {
  _bCureDone = cured;
  playAction(_uiactor_pet, cured ? "special2" : "special1");
  for (const UIObject& control : {_group_effect_fuhuo, _text_dialog2, _button_received})
    control->SetActive(cured);
  for (const UIObject& control : {_text_dialog, _button_interact}) control->SetActive(!cured);
}

void uisavepet::update() {
  if (!_bCureDone) heal();
  if (!_fStartCDTime) return;
  // Falls from 1 to 0 over the pause: 0.2 seconds after a tap it is 0.6. At 0 the start time is
  // cleared, which allows the next tap.
  const double left = std::max(0.0, 1 - (playTime() - *_fStartCDTime) / kTapCooldown);
  _slider_clock->SetSliderValue(left);
  if (left == 0) _fStartCDTime.reset();
}

void uisavepet::heal() {
  if (playTime() - _fPlayEffectTime >= kHealEffectInterval) playHealEffect();
  if (_fCurProgress >= 1) {
    setCured(true);
    _fCurProgress = 1;
  }
  _slider_progress->SetSliderValue(_fCurProgress);
  setProgress(std::max(0.0, _fCurProgress + ZQGameClient::Instance().getDeltaTime() * kHealingPerSecond));
}

void uisavepet::setProgress(double progress) {
  _fCurProgress = progress;
  // A mark counts when it lies strictly between the old and the new progress. A tap from 0.15 to
  // 0.55 passes 20 and 50, and the loop returns at the first, so 20 is spoken.
  const double low = std::min(_fOldProgress, progress), high = std::max(_fOldProgress, progress);
  _fOldProgress = progress;
  for (const int percent : kSpeechPercents) {
    if (const double mark = percent / 100.0; mark <= low || mark >= high) continue;
    _strDialog = std::to_string(percent);
    if (!_image_dailog->IsActive()) {
      _image_dailog->SetActive(true);
      return delayFadein();
    }
    _image_dailog->PlayAnimator("uisavepet_fadeout");
    // The new text waits until the old one has faded out. delayFadein reads _strDialog at that
    // time.
    return _fadeinTimer.once(kFadeTime, [this] { delayFadein(); });
  }
}

void uisavepet::delayFadein() {
  _image_dailog->PlayAnimator("uisavepet_fadein");
  _text_dialog->SetText(gameText("uisavepett_dialog" + _strDialog));
}

void uisavepet::playHealEffect() {
  _group_effect_jiaxue->SetActive(true);
  _group_effect_jiaxue->ReplayParticle();
  _fPlayEffectTime = playTime();
}

void uisavepet::onbutton_interact(const UIObject&) {
  if (_fStartCDTime) return;
  setProgress(std::min(_fCurProgress + kHealingPerTap, 1.0));
  _fStartCDTime = playTime();
  playHealEffect();
}

void uisavepet::onbutton_received(const UIObject&) {
  // Stays open when no request went out, so that the player can press again.
  if (askForPet()) SetShow(false);
}

bool uisavepet::askForPet() {
  ZQPetManager& pets = ZQPetManager::Instance();
  if (!pets.reqGetFirstPet()) return false;
  _petsBefore = pets.getPetCount();
  _askTime = playTime();
  return true;
}

void uisavepet::onPetsTold() {
  if (!_petsBefore) return;
  if (ZQPetManager::Instance().getPetCount() > *_petsBefore)
    _petsBefore.reset();
  else if (ZQDrovNetwork::Instance().isForgotten(_askTime))
    askForPet();
}

}  // namespace zq

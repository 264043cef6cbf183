/*
 * Flies a pet from its home position to the second day button, which stays hidden meanwhile.
 * Showing the window hides the button and starts the wait, startMove then fixes the target and the
 * end time, and onUpdate moves the pet until the time is up and closes the window. Closing brings
 * the button back.
 */
#include "award/uisecondday.h"

#include "award/AwardViews.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "mainscreen/uimainsystembutton.h"

namespace zq {
namespace {
constexpr double kTick = 0.02;
}  // namespace

void uisecondday::onInit() {
  const ZQConfig& config = ZQConfig::Instance();
  if (config.tryGetString("SecondDayShowTime")) INTERVAL_STARTSHOW = config.fSecondDayShowTime;
  if (config.tryGetString("SecondDayMoveTime")) INTERVAL_MOVETOEND = config.fSecondDayMoveTime;
  _homePosX = _uiactor_pet->GetPosX();
  _homePosY = _uiactor_pet->GetPosY();
}

void uisecondday::onShow() {
  uimainsystembutton& buttons = uimainsystembutton::Instance();
  buttons.showMainTop2();
  _buttonObj = buttons.getButtonUIObj(EMainSystemButton::SecondDay).first;
  if (!_buttonObj) {
    SetShow(false);
    return print("not found second day button ");
  }
  _buttonObj->SetActive(false);
  // One timer serves the wait and then the ticks, so the single stop in onHide ends either.
  _updateTimer.once(INTERVAL_STARTSHOW, [this] { startMove(); });
  _uiactor_pet->SetPos(_homePosX, _homePosY);
  showAwardPet(_uiactor_pet, ZQConfig::Instance().iAwardSecondDayPetID);
}

void uisecondday::onHide() {
  _updateTimer.stop();
  _buttonObj->SetActive(true);
  _buttonObj = {};
}

void uisecondday::onStripChanged() {
  if (!_buttonObj) return;
  // The old item is shown again before the new lookup, as it may now belong to another entry.
  _buttonObj->SetActive(true);
  _buttonObj = uimainsystembutton::Instance().getButtonUIObj(EMainSystemButton::SecondDay).first;
  _buttonObj ? _buttonObj->SetActive(false) : SetShow(false);
}

void uisecondday::startMove() {
  // Read after the wait, so a button exchanged during it gives the right target.
  _targetPosX = _buttonObj->GetUICameraPosX();
  _targetPosY = _buttonObj->GetUICameraPosY();
  _endTime = playTime() + INTERVAL_MOVETOEND;
  _updateTimer.repeat(kTick, [this] { onUpdate(); });
}

// Each tick covers as much of what is left as has passed of the time, so the pet speeds up.
void uisecondday::onUpdate() {
  const double left = _endTime - playTime();
  // Returning here also keeps a zero interval from reaching the division below.
  if (left <= 0) return SetShow(false);
  const double passed = 1 - left / INTERVAL_MOVETOEND;
  _uiactor_pet->SetPos(std::lerp(_uiactor_pet->GetPosX(), _targetPosX, passed),
                       std::lerp(_uiactor_pet->GetPosY(), _targetPosY, passed));
}

}  // namespace zq

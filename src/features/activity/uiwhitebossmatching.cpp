/*
 * Runs a countdown over the configured match time and closes the panel when it ends. Cancelling is
 * offered to the team leader alone.
 */
#include "activity/uiwhitebossmatching.h"

#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "common/Format.h"
#include "core/dateText.h"
#include "team/ZQTeam.h"

namespace zq {

void uiwhitebossmatching::onShow() {
  const ZQCsvWhiteBossCfg* cfg = ZQActivityBoss::Instance().cfgCsv;
  const int duration = cfg ? cfg->iMatchTime : 0;
  const auto draw = [this, duration](double left) {
    // Tested at every draw, since the lead can pass to another member during the wait.
    _button_cancel->SetActive(ZQTeam::Instance().isLeader());
    const int seconds = static_cast<int>(left);
    _text_matchtime->SetPureText(minutesText(seconds));
    // With 45 of 60 seconds left the slider stands at 0.75; a zero duration is caught before the
    // division.
    _slider_time->SetSliderValue(duration > 0 ? left / duration : 0);
  };
  _countdown.start(
      duration, draw, [this] { SetShow(false); }, 0.5);
}

void uiwhitebossmatching::onbutton_cancel(const UIObject&) {
  if (ZQTeam::Instance().isLeader()) ZQActivityBoss::Instance().reqCancelMatching();
}

}  // namespace zq

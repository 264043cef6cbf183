/*
 * Shows either the time left of a running voice session or the cost of opening one, as decided by
 * voicetm in the league's info. Without that info the dialog closes. Opening and closing go
 * through manage, which sends the request and hides the dialog.
 */
#include "league/uileaguevoice.h"

#include <cmath>

#include "core/ZQGameString.h"
#include "host/Time.h"
#include "league/ZQCsvEnergyspend.h"
#include "league/ZQLeague.h"

namespace zq {

void uileaguevoice::refresh() {
  if (!IsShow()) return;
  const auto& info = ZQLeague::Instance().LeagueInfo;
  if (!info) return SetShow(false);
  const bool running = info->voicetm > 0;
  _group_in->SetActive(running);
  _group_out->SetActive(!running);
  _timeid.stop();
  if (running) {
    // voicetm is a point in time, so the current time is taken off to get the seconds left.
    _timeid.start(static_cast<double>(info->voicetm) - CS_GetDateTime(), [this](double left) {
      // Rounding before the split turns 59.4 into one minute and no seconds, not 60 seconds. At
      // zero the last text stays.
      const double seconds = std::ceil(left);
      if (seconds > 0)
        _text_time->SetPureText(gameText("uileaguevoice_time", seconds / 60, std::fmod(seconds, 60)));
    });
  } else if (const auto* costs = ZQCsvEnergyspendManager::Instance().getDataByCsvIndex(1)) {
    _text_cost->SetPureText(std::to_string(costs->iVoiceCost));
  }
}

void uileaguevoice::manage(int open) {
  ZQLeague::Instance().reqVoiceManager(open);
  SetShow(false);
}

}  // namespace zq

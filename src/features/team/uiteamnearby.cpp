/*
 * Asks for the nearby teams on opening and at once draws what ZQTeam already holds, so refresh has
 * to run again for a newer answer to appear.
 */
#include "team/uiteamnearby.h"

#include "common/Format.h"
#include "team/PlayerRow.h"
#include "team/ZQTeam.h"

namespace zq {

void uiteamnearby::onShow() {
  ZQTeam::Instance().reqGetNearbyTeam();
  refresh();
}

void uiteamnearby::refresh() {
  if (!IsShow()) return;
  for (const NearbyTeamData& team : ZQTeam::Instance().msgGetNearbyTeam.teaminfo()) {
    const PlayerRow leader{team.leadername(), team.leaderlv(), team.leaderprof(), team.leadersex(),
                           team.leaderhonor()};
    const UIObject row =
        leader.addTo(_uilist_nearby, "image_friendtitle",
                     [id = team.leaderid().value()](const UIObject& button) { onButtonNearby(button, id); });
    // The factor 1.0 avoids a division of whole numbers, which would give 0 for every team that
    // isn't full.
    row->FindChild("slider_count")->SetSliderValue(1.0 * team.membercount() / ZQTeam::MAXMEMBERCOUNT);
    row->FindChild("text_count")->SetPureText(formatText("%d/4", team.membercount()));
  }
  _uilist_nearby->EndTryAddListItem();
}

void uiteamnearby::onButtonNearby(const UIObject& button, std::int64_t leader) {
  ZQTeam::Instance().reqApplyTeam(leader);
  // Keeps the same row from sending a second application.
  button->SetActive(false);
}

}  // namespace zq

/*
 * Shows the league's health and its wish to merge, and sends the choice on confirmation.
 */
#include "league/uileaguemerge.h"

#include "league/ZQLeague.h"
#include "network/protocol.enums.h"

namespace zq {

void uileaguemerge::onShow() {
  const ZQLeague& league = ZQLeague::Instance();
  // The health is read from LeagueInfo, so without it the window closes again.
  if (!league.LeagueInfo) return SetShow(false);
  _text_health->SetPureText(std::to_string(league.LeagueInfo->healthdegree));
  _toggle_choose->SetToggleOn(league.iMergeStatus > 0);
  // Without the right the wish can be seen but not changed.
  _toggle_choose->SetEnabled(league.haveRight(ELeagueRight::Member_Right_Merge));
}

void uileaguemerge::onbutton_ok(const UIObject&) {
  ZQLeague::Instance().reqSetMergeStatus(_toggle_choose->GetToggleOn() ? 1 : 0);
  SetShow(false);
}

}  // namespace zq

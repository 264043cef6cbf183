/*
 * Fills widgets the caller hands in and keeps nothing itself: the league name, passed through
 * defuse() first, the faction icon, and one of three result marks, where an empty optional equals
 * no result and so hides all three.
 */
#include "league/LeagueFightViews.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "network/protocol.enums.h"

namespace zq {

void showMyLeague(const UIObject& name, const UIObject& factionIcon) {
  const ZQActorMain& me = ZQActorMain::Instance();
  name->SetPureText(defuse(me.getLeagueName()));
  factionIcon->SetUIImage(ZQCommon::getFactionIcon(me.getFactionID()));
}

void showFightResult(std::optional<int> result, const UIObject& win, const UIObject& draw,
                     const UIObject& lose) {
  win->SetActive(result == FightResultState::FightResult_Win);
  draw->SetActive(result == FightResultState::FightResult_Draw);
  lose->SetActive(result == FightResultState::FightResult_Lose);
}

}  // namespace zq

/*
 * Fills the ranking with a row for each runner, in the order in which ZQParkour keeps them, when
 * the window is shown.
 */
#include "ectype/uiparkfinish.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "ectype/ZQParkour.h"

namespace zq {

void uiparkfinish::_refresh() {
  const ZQParkour& race = ZQParkour::Instance();
  for (const ZQParkour::Runner& runner : race.listRankPlayers) {
    const UIObject row = _uilist_reward->TryAddListItem();
    row->FindChild("text_rank")->SetPureText(std::to_string(runner.rank));
    row->FindChild("text_name")->SetPureText(defuse(runner.playername));
    row->FindChild("text_time")->SetPureText(ZQCommon::getColonTimeStr(runner.time, true));
  }
  _uilist_reward->EndTryAddListItem();
  _uilist_reward->SetListReposition(true);
  // The player's own line comes from separate fields of the race and not from a search in the
  // ranking, so it doesn't depend on his being listed.
  _text_rank_me->SetPureText(std::to_string(race.iSelfRank));
  _text_name_me->SetPureText(defuse(ZQActorMain::Instance().getName()));
  _text_time_me->SetPureText(ZQCommon::getColonTimeStr(race.iSelfTime, true));
}

}  // namespace zq

/*
 * Shows the outcome of a battle from the stored end message: the player's own line, the win or
 * lose group, and a list of all players by rank. The dungeon is left through the button or, if a
 * delay is configured, when the countdown runs out. refresh only redraws, so it can run again
 * without touching the countdown.
 */
#include "arena/uipvpbattleend.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "arena/ZQPvpbattle.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"

namespace zq {
namespace {

// Empty without a result.
void showResult(const PvpPlayerResult& result, const UIObject& rank, const UIObject& name,
                const UIObject& kills, const UIObject& score) {
  const auto number = [&](int value) { return result ? std::to_string(value) : ""; };
  rank->SetPureText(number(result.rank()));
  name->SetPureText(defuse(result.playername()));
  kills->SetPureText(number(result.killnum()));
  score->SetPureText(number(result.score()));
}

}  // namespace

void uipvpbattleend::onShow() {
  refresh();
  // A delay of zero or less starts no countdown, and only the button leaves. With a delay of 10
  // the countdown runs for 9 seconds and the text with 9 left says 10.
  const double seconds = ZQConfig::Instance().nUIPvpBattleEndDelayTime;
  if (seconds <= 0) return _text->SetPureText(gameText("uipvpbattleend_defaultexit"));
  // The last second that it shows is the moment of leaving.
  _countdown.start(
      seconds - 1,
      [this](double left) { _text->SetPureText(gameText("uipvpbattleend_exit", std::ceil(left) + 1)); },
      [] { ZQActorEctype::Instance().reqLeaveEctype(); });
}

void uipvpbattleend::refresh() {
  if (!IsShow()) return;
  const PvpEndNtfG2C& end = ZQPvpbattle::Instance().msgPvpEnd;
  std::vector<PvpPlayerResult> results;
  PvpPlayerResult mine = noRecord;
  bool won = false;
  // One pass over both lists gathers the rows and finds the player's own result by ID; the list it
  // was found in tells who won.
  for (const bool winners : {true, false})
    for (const PvpPlayerResult& result : winners ? end.winplayerdata() : end.loseplayerdata()) {
      results.push_back(result);
      if (result.playerid().value() != ZQActorMain::Instance().getID()) continue;
      mine = result;
      won = winners;
    }
  _group_win->SetActive(won);
  // A player found in neither list sees neither group, and showResult leaves the number fields
  // blank.
  _group_lose->SetActive(mine && !won);
  showResult(mine, _text_rank_me, _text_name_me, _text_kills_me, _text_score_me);

  // The sort is stable, so on equal ranks winners stay ahead of losers.
  std::ranges::stable_sort(results, {}, &PvpPlayerResult::rank);
  for (const PvpPlayerResult& result : results) {
    const UIObject row = _uilist_pvp->TryAddListItem();
    showResult(result, row->FindChild("text_rank"), row->FindChild("text_name"), row->FindChild("text_kills"),
               row->FindChild("text_score"));
  }
  _uilist_pvp->EndTryAddListItem();
}

void uipvpbattleend::onbutton_ok(const UIObject&) { ZQActorEctype::Instance().reqLeaveEctype(); }

}  // namespace zq

/*
 * Shows the result of a fight that has ended and its players ranked by score. show() keeps a copy
 * of the message, because refresh() may run later, from onShow(). The player's own line stands
 * apart from the list and is filled from the same records.
 */
#include "league/uileaguefightend.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "league/LeagueFightViews.h"
#include "league/ZQLeagueWar.h"
#include "league/uileaguefighting.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

// Empty without a player.
void fillRow(const UIObject& row, const LeagueFightPlayerInfo& player, int rank) {
  const auto number = [&](int value) { return player ? std::to_string(value) : ""; };
  row->FindChild("text_rank")->SetPureText(number(rank));
  row->FindChild("text_name")->SetPureText(defuse(player.name()));
  row->FindChild("text_kills")->SetPureText(number(player.kill_num()));
  row->FindChild("text_goaltime")->SetPureText(number(player.grab_time()));
  row->FindChild("text_score")->SetPureText(number(player.score()));
}

}  // namespace

void uileaguefightend::show(const LeagueFightEndNtfG2C& msg) {
  _msg = msg;
  showOrRedraw();
}

void uileaguefightend::refresh() {
  showFightResult(_msg.has_win() ? std::optional(_msg.win()) : std::nullopt, _group_win, _group_draw,
                  _group_lose);
  const auto info = _msg.info();
  // Sorted as a copy, which leaves the stored message in its order.
  std::vector<LeagueFightPlayerInfo> players(info.begin(), info.end());
  // Highest first, and equal scores keep the message's order: 30, 50, 30 becomes 50, 30, 30, with
  // ranks 1, 2 and 3.
  std::ranges::stable_sort(players, std::greater(), &LeagueFightPlayerInfo::score);
  // Emptied first, so that a player who is not in the message does not see an earlier fight's
  // numbers.
  fillRow(_template_me, noRecord, 0);
  int rank = 0;
  for (const LeagueFightPlayerInfo& player : players) {
    fillRow(_uilist_pvp->TryAddListItem(), player, ++rank);
    if (player.name() == ZQActorMain::Instance().getName()) fillRow(_template_me, player, rank);
  }
  _uilist_pvp->EndTryAddListItem();
}

void uileaguefightend::onbutton_ok(const UIObject&) {
  // The change of map closes it. None follows for who hears of the end elsewhere.
  const bool fights = UIManager::Instance().isAllowedByUIMode(uileaguefighting::Instance().getName());
  // reqExit() stands first so that it is called in either case; only the closing depends on where
  // the player is.
  if (ZQLeagueWar::Instance().reqExit() && !fights) SetShow(false);
}

}  // namespace zq

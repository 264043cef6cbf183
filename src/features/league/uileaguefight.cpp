/*
 * Draws both matches of the league war and the one button that fits the state of enlistment, all
 * from ZQLeagueWar. _showMatch() serves both matches by finding its widgets by number, and the
 * handlers pass the player's wish back to ZQLeagueWar.
 */
#include "league/uileaguefight.h"

#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "league/LeagueFightViews.h"
#include "league/ZQLeagueWar.h"
#include "network/protocol.enums.h"

namespace zq {

void uileaguefight::refresh() {
  if (!IsShow()) return;
  const ZQLeagueWar& war = ZQLeagueWar::Instance();
  _showMatch(1, war.firstMatch);
  _showMatch(2, war.secondMatch);
  _text_join->SetPureText(std::to_string(war.iEnlistNum));
  const int state = war.iEnlistState;
  // The states tested from here on exclude one another, so at most one of the four buttons shows,
  // and any other state shows none.
  _button_apply->SetActive(state == LeagueFightEnlistState::LeagueFightEnlist_Now ||
                           state == LeagueFightEnlistState::LeagueFightEnlist_In);
  _button_leaderapply->SetActive(state == LeagueFightEnlistState::LeagueFightEnlist_WaitforAllIn);
  _button_preparetime->SetActive(state == LeagueFightEnlistState::LeagueFightEnlist_AllIn);
  _button_join->SetActive(state == LeagueFightEnlistState::LeagueFightEnlist_Fighting);
}

void uileaguefight::_showMatch(int slot, const LeagueFightMatch& match) {
  // Slot 2 turns "text_myleague" into "text_myleague2", so the layout must hold each part once for
  // each slot.
  const auto part = [&](const char* name) { return GetUIObject(name + std::to_string(slot)); };
  showMyLeague(part("text_myleague"), part("image_myleaguefaction"));
  part("group_noresult")->SetActive(!match);
  part("group_result")->SetActive(static_cast<bool>(match));
  if (!match) return;
  // A match without a result is passed on as empty, so that it is not mistaken for one whose win
  // is 0.
  showFightResult(match.has_win() ? std::optional(match.win()) : std::nullopt, part("group_win"),
                  part("group_draw"), part("group_lose"));
  // A match without an opponent's name is a bye.
  const bool bye = isNullorEmpty(match.name());
  part("text_enemyname")->SetPureText(bye ? gameText("uileaguefight_bye") : defuse(match.name()));
  const UIObject faction = part("image_enemyleaguefaction");
  faction->SetActive(match.faction() != 0);
  if (match.faction() != 0) faction->SetUIImage(ZQCommon::getFactionIcon(match.faction()));
}

void uileaguefight::onbutton_apply(const UIObject&) { ZQLeagueWar::Instance().reqEnlist(); }
void uileaguefight::onbutton_leaderapply(const UIObject&) { ZQLeagueWar::Instance().reqLeagueApply(); }

void uileaguefight::onbutton_join(const UIObject&) {
  ZQLeagueWar::Instance().reqFlyIn();
  SetShow(false);
}

}  // namespace zq

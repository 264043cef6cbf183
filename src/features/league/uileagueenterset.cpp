/*
 * Lets the league's entry level be stepped up and down. Both buttons go through showLevel(), which
 * stores the level, draws it and sets which steps remain possible between the rules' joining level
 * and the server's level.
 */
#include "league/uileagueenterset.h"

#include <algorithm>

#include "core/ZQGameClient.h"
#include "league/ZQLeague.h"
#include "league/leagueRules.h"

namespace zq {

void uileagueenterset::onShow() {
  const auto& info = ZQLeague::Instance().LeagueInfo;
  if (!info) return SetShow(false);
  showLevel(info->studentslevel);
}

void uileagueenterset::showLevel(int level) {
  _level = level;
  _text_level->SetPureText(std::to_string(level));
  _button_add->SetEnabled(level < ZQGameClient::Instance().getServerLevel());
  if (const auto* rules = leagueRules()) _button_sub->SetEnabled(level > rules->iJoinLevel);
}

void uileagueenterset::onbutton_sub(const UIObject&) {
  // Tested again here, because showLevel() leaves the button as it was when there are no rules.
  if (const auto* rules = leagueRules(); rules && _level > rules->iJoinLevel) showLevel(_level - 1);
}

void uileagueenterset::onbutton_add(const UIObject&) {
  // From 0, a joining level of 30 makes the first step 30 and not 1; without rules it is 1.
  const auto* rules = leagueRules();
  // 0 is a level that was never set.
  showLevel(_level > 0 ? _level + 1 : std::max(rules ? rules->iJoinLevel : 0, 1));
}

void uileagueenterset::onbutton_ok(const UIObject&) {
  ZQLeague& league = ZQLeague::Instance();
  // An unchanged level is not sent.
  if (league.LeagueInfo && _level != league.LeagueInfo->studentslevel) league.reqSetStudentLevel(_level);
  SetShow(false);
}

}  // namespace zq

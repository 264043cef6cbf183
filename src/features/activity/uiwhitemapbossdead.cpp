/*
 * Shows how the battle ended, then takes the player out of it. show() stores the result before
 * anything is drawn, because refresh() reads the stored values along with the team size and the
 * config row. onShow() starts a ten second countdown whose end runs the same code as the leave
 * button.
 */
#include "activity/uiwhitemapbossdead.h"

#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "common/Text.h"
#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "team/ZQTeam.h"
#include "ui/ItemCells.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kSeconds = 10;
constexpr int kFullTeam = 4;

void showReward(const UIObject& group, bool earned, int item) {
  group->SetActive(earned);
  if (earned) fillItemCell(group->FindChild("group_item"), item, 1);
}

}  // namespace

void uiwhitemapbossdead::show(bool win, int leagueScore) {
  bWin = win;
  nLeagueScore = leagueScore;
  showOrRedraw([this] { refresh(); });
}

void uiwhitemapbossdead::onShow() {
  refresh();
  const auto draw = [this](double left) {
    _text_countdown->SetText(gameText("uiwhitemapbossdead_countdown", roundHalfUp(left)));
  };
  _countdown.start(
      kSeconds, draw, [this] { onbutton_leave(); }, 0.5);
}

void uiwhitemapbossdead::refresh() {
  if (!IsShow()) return;
  const int members = ZQTeam::Instance().getMemberCount();
  _group_win->SetActive(bWin);
  _group_lose->SetActive(!bWin);
  _text_leagueaddscore->SetPureText(formatText("+%d", nLeagueScore));
  // Each member's share, rounded down: a score of 50 in a team of 4 gives +12. The check on
  // members prevents a division by zero.
  _text_leaguebasicscore->SetPureText(members > 0 ? formatText("+%d", nLeagueScore / members) : "0");
  _text_teamadd->SetPureText(members > 0 ? formatText("%d%%", 100 * members) : "0");
  const ZQCsvWhiteBossCfg* cfg = ZQActivityBoss::Instance().cfgCsv;
  // The outcome and the scores are already drawn by now, so without a row just the reward groups
  // stay as they were.
  if (!cfg) return;
  showReward(_group_winreward, bWin, cfg->iWinItemID);
  showReward(_group_losereward, !bWin, cfg->iLoseItemID);
  showReward(_group_fullteamreward, members == kFullTeam, cfg->iTeamFullItemID);
}

void uiwhitemapbossdead::onbutton_leave(const UIObject&) {
  // The change of map closes it. None follows for who hears of the end elsewhere.
  if (ZQActorEctype::Instance().reqLeaveEctype() && !ZQSceneManager::Instance().isWhiteBossMap())
    SetShow(false);
}

}  // namespace zq

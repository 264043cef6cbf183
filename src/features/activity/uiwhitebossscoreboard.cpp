/*
 * Keeps the six numbers of the latest show call and draws them, while a half-second timer redraws
 * the remaining time. Scores change only through show; the time is computed afresh from
 * ZQActivityBoss.
 */
#include "activity/uiwhitebossscoreboard.h"

#include <algorithm>

#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "actor/ZQActorMain.h"
#include "common/Format.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"

namespace zq {

void uiwhitebossscoreboard::show(int score1, int score2, int monsters1, int monsters2, int players1,
                                 int players2) {
  _nScore1 = score1;
  _nScore2 = score2;
  _nKillMonsterScore1 = monsters1;
  _nKillMonsterScore2 = monsters2;
  _nKillPlayerScore1 = players1;
  _nKillPlayerScore2 = players2;
  showOrRedraw([this] { refresh(); });
}

void uiwhitebossscoreboard::onShow() {
  _updateTimer.repeat(0.5, [this] { update(); });
  refresh();
}

void uiwhitebossscoreboard::refresh() {
  // Both factions' totals are displayed, but the kill scores are those of the player's own side.
  // Anyone not in faction A gets the second set.
  const bool inA = ZQActorMain::Instance().getFactionID() == EFactionID::EFaction_PlayerA;
  _text_killmonsterscore->SetPureText(std::to_string(inA ? _nKillMonsterScore1 : _nKillMonsterScore2));
  _text_killplayerscore->SetPureText(std::to_string(inA ? _nKillPlayerScore1 : _nKillPlayerScore2));
  _text_factionscore1->SetPureText(std::to_string(_nScore1));
  _text_factionscore2->SetPureText(std::to_string(_nScore2));
  update();
}

void uiwhitebossscoreboard::update() {
  const ZQActivityBoss& boss = ZQActivityBoss::Instance();
  // Without a start time or configuration the clock texts are left as they are.
  if (boss.fStartWhiteBossTime <= 0 || !boss.cfgCsv) return;
  const double passed = playTime() - boss.fStartWhiteBossTime;
  // Clamped at zero so that it never runs negative. With 600 seconds in all and 475.5 passed,
  // 124.5 is cut to 124 and shown as 02 and 04.
  const int left = static_cast<int>(std::max(boss.cfgCsv->iEctypeTime - passed, 0.0));
  _text_time_minute->SetPureText(formatText("%02d", left / 60));
  _text_time_second->SetPureText(formatText("%02d", left % 60));
}

}  // namespace zq

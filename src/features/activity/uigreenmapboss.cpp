/*
 * Shows the green boss that is up, with its health, drops and lines, or the wait for the next one.
 * All of it is drawn by refresh from ZQActivityBoss, which splits into showBoss and showWaiting.
 * While waiting, a timer counts down to the next appearance and, once that is due, keeps asking
 * for news. From here the player can switch to another line or walk to the boss's map.
 */
#include "activity/uigreenmapboss.h"

#include <algorithm>

#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvGreenMapBoss.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQCsvMonster.h"
#include "actor/ZQCsvMonsterLevel.h"
#include "actor/ZQCsvMonsterLevelRate.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/Calendar.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "login/ZQLogin.h"
#include "network/protocol.enums.h"
#include "ui/ItemCells.h"
#include "ui/ModelPreview.h"
#include "ui/listen.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Its drops show while no boss is up.
constexpr int kDefaultBoss = 2500;
constexpr int kHPRateRow = 2002;
// In seconds; the least time between two requests while a boss is overdue.
constexpr double kInfoInterval = 3;

ZQActivityBoss& boss() { return ZQActivityBoss::Instance(); }
int secondOfDay() { return Calendar::secondOfDay(serverTime()); }
const std::vector<std::string>& appearances() { return ZQConfig::Instance().listGreenBossRefreshTime; }

// An id of 0 or less stands for no boss and gives null, as an unknown monster does.
const ZQCsvGreenMapBoss* rowOf(int monster) {
  return monster > 0 ? ZQCsvGreenMapBossManager::Instance().getDataByMonsterID(monster) : nullptr;
}

// Health comes from the server's level, taken as at least 1, times a rate: 1000000 at a rate of
// 2.5 gives 2500000. If either row is missing the result is 0, which callers must not divide by.
double fullHP() {
  const auto* level = ZQCsvMonsterLevelManager::Instance().getDataByLevel(
      std::max(1, ZQGameClient::Instance().getServerLevel()));
  const auto* rate = ZQCsvMonsterLevelRateManager::Instance().getDataByID(kHPRateRow);
  return level && rate ? static_cast<double>(level->iHP) * rate->fHP : 0;
}

void showDrops(const ZQCsvGreenMapBoss& row, const UIObject& common, const UIObject& special,
               const UIObject& team) {
  const ItemCellsStyle style{.cell = "group_item"};
  fillItemCells(common, row.listICommonAwardItem, {}, style);
  fillItemCells(special, row.listISpeAwardItem, {}, style);
  fillItemCells(team, row.listITeamAwardItem, {}, style);
}

}  // namespace

void uigreenmapboss::show() {
  // An open dialog redraws from what is held. A hidden one only sends a request here.
  IsShow() ? showOrRedraw([this] { refresh(); }) : boss().reqGreenBossInfo();
}

void uigreenmapboss::onShow() {
  // The time waited for is chosen afresh at each showing, and the first overdue request need not
  // wait.
  _iOpenTime = 0;
  _fReqInfoTime.clear();
  refresh();
}

void uigreenmapboss::refresh() {
  if (!IsShow()) return;
  const bool up = boss().nGreenBossID > 0;
  _group_active->SetActive(up);
  _group_inactive->SetActive(!up);
  // An announced boss can be walked to before it is up.
  _button_go->SetEnabled(up || boss().nNoticeGreenBossID > 0);
  _text_count->SetPureText(std::to_string(boss().nGreenBossCount));
  std::string times;
  // The separator goes before all but the first, as in 12:00/20:00.
  for (const std::string& time : appearances()) times += (times.empty() ? "" : "/") + time;
  _text_refreshtime->SetText(gameText("uigreenmapboss_refreshtime", times));
  // Stopped before the branch, since a boss that is up needs no countdown. Only showWaiting starts
  // it again.
  _updateTimer.stop();
  if (!up)
    showWaiting();
  else if (!showBoss())
    return;
  showLines();
}

// Returns false when a table row is missing, and refresh then leaves the lines undrawn.
bool uigreenmapboss::showBoss() {
  // Once this one has fallen, the wait is for a later time.
  _iOpenTime = 0;
  const int id = boss().nGreenBossID;
  const ZQCsvGreenMapBoss* row = rowOf(id);
  const ZQCsvMonster* monster = ZQCsvMonsterManager::Instance().getDataByMonsterID(id);
  if (!row || !monster) {
    printError("uigreenmapboss: there is no %s row for %d", row ? "monster" : "boss", id);
    return false;
  }
  _text_bossname->SetText(monster->strName);
  _text_bossinfo->SetText(row->strBossInfo);
  showModel(_uiactor_boss, monster->strModel);
  const double full = fullHP();
  // The line with the most health left sets the bar. A full health of 0 gives an empty bar instead
  // of a division by zero.
  const double share = full > 0 ? static_cast<double>(boss().getMaxGreenBossLeftHP()) / full : 0;
  _slider_hpbar->SetSliderValue(share);
  // A share of 0.456 is shown as 46%.
  _text_hp->SetPureText(formatText("%d%%", roundHalfUp(share * 100)));
  showDrops(*row, _uilist_activedrop, _uilist_activedropspecial, _uilist_activedropteam);
  return true;
}

void uigreenmapboss::showWaiting() {
  _text_bossname->SetText(gameText("uigreenmapboss_unknownboss"));
  if (const ZQCsvGreenMapBoss* row = rowOf(kDefaultBoss))
    showDrops(*row, _uilist_inactivedrop, _uilist_inactivedropspecial, _uilist_inactivedropteam);
  // A boss whose time has come may be late.
  if (const int now = secondOfDay() / 60; _iOpenTime == 0 || _iOpenTime > now)
    for (const std::string& time : appearances())
      if (const int minute = Calendar::parseClock(time).value_or(0) / 60; minute > now) {
        // The first later time in the list is taken, so the times must stand in ascending order.
        // With 12:00 and 20:00 at 13:05, minute 785, the choice is 1200. From 20:00 on it is kept,
        // neither 0 nor still ahead, so an overdue boss does not move the wait to a later time.
        _iOpenTime = minute;
        break;
      }
  // With no time left today there is nothing to count, and the single call below shows the text
  // for tomorrow.
  if (_iOpenTime > 0) _updateTimer.repeat(0.5, [this] { refreshTime(); });
  refreshTime();
}

void uigreenmapboss::refreshTime() {
  if (_iOpenTime == 0)
    return _text_timecountdown->SetText(gameText("uigreenmapboss_opentomorrow", entryOf(appearances(), 1)));
  // The chosen time is a minute of the day and the clock gives seconds, so 1200 becomes 72000.
  const int left = _iOpenTime * 60 - secondOfDay();
  _text_timecountdown->SetText(left > 0 ? ZQCommon::getTimeMiniStr(left) : "00:00:00");
  // The timer comes here twice a second, so the throttle keeps the requests 3 seconds apart until
  // a boss is reported.
  if (left <= 0 && _fReqInfoTime.atLeast(kInfoInterval)) boss().reqGreenBossInfo();
}

void uigreenmapboss::showLines() {
  const ZQCsvGreenMapBoss* row = rowOf(boss().nGreenBossID);
  // Without a boss, or without a row for it or its map, no line is listed.
  if (const auto* map = row ? ZQCsvWorldMapManager::Instance().getDataByMapID(row->iMapID) : nullptr) {
    const auto place = [map](std::int64_t line) {
      return formatText("%s %s", map->strMapName, gameText("uigreenmapboss_line", line + 1));
    };
    const int own = ZQSceneManager::Instance().iLineID;
    _text_mymapandline->SetText(place(own));
    for (const GreenBossLine& line : boss().listGreenBossHP) {
      // The player's own line already has its own text above the list.
      if (line.lineid == own) continue;
      const UIObject item = _uilist_line->TryAddListItem(), button = item->FindChild("button_switchline");
      item->FindChild("text_mapline")->SetText(place(line.lineid));
      bindButton(button, line.lineid, [this](int id) { onbutton_switchline(id); });
    }
  }
  _uilist_line->EndTryAddListItem();
}

void uigreenmapboss::onbutton_switchline(int line) {
  if (line == ZQSceneManager::Instance().iLineID) return;
  const GreenBossLine* target = boss().getGreenBossInfoByLineId(line);
  // The boss may have gone or the line dropped out of the list since it was drawn. Then no switch
  // is requested, but the dialog still closes.
  if (const ZQCsvGreenMapBoss* row = rowOf(boss().nGreenBossID); row && target)
    ZQLogin::Instance().reqSwitchLine(target->mapid, target->serverid,
                                      ESwitchLineAction::eSwitchLineAction_GreenBoss, row->iMapID);
  SetShow(false);
}

void uigreenmapboss::onbutton_go(const UIObject&) {
  const int up = boss().nGreenBossID, announced = boss().nNoticeGreenBossID;
  // A boss that is up goes before one that is merely announced.
  const ZQCsvGreenMapBoss* row = rowOf(up > 0 ? up : announced);
  // Without a row there is no place to walk to, so the dialog stays open.
  if (!row) return printError("uigreenmapboss.onbutton_go: there is no boss row for %d or %d", up, announced);
  ZQActorMain::Instance().findPathToMap(row->iMapID, row->fMapX, row->fMapY);
  SetShow(false);
}

}  // namespace zq

/*
 * Pages through the table of hunting grounds and keeps the state of multiple experience. The
 * paging methods all end in getCsvListByIndex, which stores the middle of the page that the next
 * step forward or back starts from. The server's answers overwrite the stored times and types,
 * then refreshViews redraws the dialog and the main screen's button.
 */
#include "ectype/ZQWildKillMonster.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQCsvWildkillmonster.h"
#include "ectype/uiwildkillmonster.h"
#include "league/ZQLeague.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/player_protocol.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

const ZQCsvWildkillmonsterManager& grounds() { return ZQCsvWildkillmonsterManager::Instance(); }

bool suitsLevel(const ZQCsvWildkillmonster& ground) {
  const int level = ZQActorMain::Instance().getLevel();
  const std::vector<int>& band = ground.listILevelRange;
  // Both ends count: a band of 20 to 30 takes levels 20 and 30 but not 31. A row with fewer than
  // two levels suits nobody, which lets getTeamLevelRange index both without a check.
  return band.size() >= 2 && level >= band[0] && level <= band[1];
}

int activeType(int left) {
  return left > 0 ? EZQWildKillMonsterActiveType::GoOn : EZQWildKillMonsterActiveType::Open;
}

}  // namespace

bool ZQWildKillMonster::isRecommended(const ZQCsvWildkillmonster& ground) {
  return ground.iPKFlag == EZQWildKillMonsterPkType::UnPk && suitsLevel(ground);
}

std::pair<int, int> ZQWildKillMonster::getTeamLevelRange() {
  // The first row in table order decides, whatever its PK flag.
  for (const ZQCsvWildkillmonster* row : grounds().getDatas())
    if (suitsLevel(*row)) return {row->listILevelRange[0], row->listILevelRange[1]};
  return {0, 0};
}

ZQWildKillMonster::Page ZQWildKillMonster::getCsvListByLv() {
  for (int position = 1; position <= grounds().getDatasCount(); ++position)
    if (isRecommended(*grounds().getDataByCsvIndex(position))) return getCsvListByIndex(position);
  // Without a recommended ground the first page is shown.
  return getCsvListByIndex(1);
}

ZQWildKillMonster::Page ZQWildKillMonster::getCsvListByIndex(int position) {
  // A middle of at least 2 keeps the first page full: positions 1 and 2 both give rows 1 to 3. At
  // the far end a neighbour without a row is left out, so position 8 of 8 gives only 7 and 8.
  iCurMiddleIndex = std::max(position, 2);
  Page page;
  for (const int offset : {-1, 0, 1})
    if (const auto* row = grounds().getDataByCsvIndex(iCurMiddleIndex + offset)) page.push_back(row);
  return page;
}

ZQWildKillMonster::Page ZQWildKillMonster::getCsvListByAdd() {
  addCurMiddleIndex();
  return getCsvListByIndex(iCurMiddleIndex);
}

ZQWildKillMonster::Page ZQWildKillMonster::getCsvListByMinus() {
  minusCurMiddleIndex();
  return getCsvListByIndex(iCurMiddleIndex);
}

void ZQWildKillMonster::addCurMiddleIndex() {
  // Stops one short of the last row, so that the page still has a right neighbour: with 8 rows the
  // middle ends at 7 and the page at 6 to 8.
  if (iCurMiddleIndex < grounds().getDatasCount() - 1) ++iCurMiddleIndex;
}

void ZQWildKillMonster::minusCurMiddleIndex() {
  // May step down to 1, which getCsvListByIndex raises to 2 again.
  if (iCurMiddleIndex > 1) --iCurMiddleIndex;
}

double ZQWildKillMonster::getLeftOpenTime() const { return std::max(0.0, iLeftOpenTime - playTime()); }

bool ZQWildKillMonster::isShowButton() const {
  return getLeftOpenTime() > 0 && ZQSceneManager::Instance().getMapID() != ZQLeague::CityMapId;
}

void ZQWildKillMonster::reqMultipleExpInfo() { send(MultipleExpReqC2G()); }
void ZQWildKillMonster::reqAddMultipleExp() { send(AddMultipleExpReqC2G()); }
void ZQWildKillMonster::reqFrozenMultipleExp() { send(FrozenMultipleExpReqC2G()); }

// Stored as an end, not as a remainder, so nothing has to count down: 60 seconds told at play time
// 100 are kept as 160, and getLeftOpenTime gives 30 at 130 and 0 from 160 on.
void ZQWildKillMonster::setLeft(int seconds) { iLeftOpenTime = playTime() + seconds; }

void ZQWildKillMonster::refreshViews() {
  uiwildkillmonster::Instance().refreshTimes();
  uimainsystembutton::Instance().refreshMultiExp();
}

void ZQWildKillMonster::onMultipleExpNtfG2C(const MultipleExpNtfG2C& msg) {
  // The message may be partial; a field that it lacks keeps its former value.
  if (msg.has_left()) setLeft(msg.left());
  if (msg.has_notused()) iNotUsedTime = msg.notused();
  if (msg.has_frozen()) eFrozenType = msg.frozen();
  if (msg.has_closefrozen()) eFrozenBtnType = msg.closefrozen();
  if (msg.has_left_notuse_exp()) iLeftNotUseExp = msg.left_notuse_exp().value();
  eActiveType = activeType(msg.left());
  refreshViews();
}

void ZQWildKillMonster::onAddMultipleExpAckG2C(const AddMultipleExpAckG2C& msg) {
  if (refused(msg.ret())) return;
  // Time and active type change together, and only if the answer tells the time.
  if (msg.has_left()) {
    setLeft(msg.left());
    eActiveType = activeType(msg.left());
  }
  if (msg.has_notused()) iNotUsedTime = msg.notused();
  if (msg.has_leftexp()) iLeftNotUseExp = msg.leftexp().value();
  refreshViews();
  notify("uiwildkillmonster_tips");
}

void ZQWildKillMonster::onFrozenMultipleExpAckG2C(const FrozenMultipleExpAckG2C& msg) {
  if (refused(msg.ret())) return;
  setLeft(msg.left());
  eFrozenType = msg.frozen();
  refreshViews();
  // Reads the type just stored, so the notice names the new state and not the one before the
  // request.
  notify(eFrozenType == MultipleExpFrozenType::MultipleExp_Use ? "uiwildkillmonster_unfrozen"
                                                               : "uiwildkillmonster_frozen");
}

}  // namespace zq

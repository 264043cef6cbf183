// The ways into a dungeon, and out of it.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvEctypeChapter.h"
#include "ectype/ZQCsvEctypeGoal.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "ectype/uiectypecontrol.h"
#include "ectype/uiectypecount.h"
#include "ectype/uiectypefailed.h"
#include "ectype/uiectypefinish.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQPetManager.h"
#include "team/ZQTeam.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kResultDelay = 2;
constexpr std::size_t kStars = 3;
constexpr int kOfflineHome = 1;  // a map

bool isOffline() { return ZQConfig::Instance().bIsOffline; }

}  // namespace

void ZQEctypeManager::start(int dungeon) {
  const auto* row = ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(dungeon);
  if (!row) return print("not find ectypeinfo");
  if (row->iPlayGameMode != EEctypeMode::eStory && row->iEnterPeopleType == EEnterPeopleType::eSingle &&
      ZQTeam::Instance().inTeam())
    return uimessagebox::Instance().show(gameText("uiectypebattleenter_inteam"),
                                         [this, row](int result) { callbackTeam(result, *row); });
  if (!isOffline()) return requestEntry(*row);
  reset();
  ZQSceneManager::Instance().changeMap(row->iMapID);
}

void ZQEctypeManager::callbackTeam(int result, const ZQCsvEctypeBaseInfo& row) {
  if (result != UIConstants::Answer_OK) return;
  ZQTeam::Instance().reqQuitTeam();
  requestEntry(row);
}

void ZQEctypeManager::requestEntry(const ZQCsvEctypeBaseInfo& row) {
  // The dungeon that the player is in goes on, or its win is told when the connection is back.
  if (!ZQDrovNetwork::Instance().isHeard()) return;
  reset();
  if (row.iClientOrServer != 0)
    ZQActorMain::Instance().reqChangeMap(row.iMapID);
  else
    ZQActorEctype::Instance().reqBeginSingleEctype(row.iUniqueID);
}

// Bullets and buffs go on in a paused dungeon, so a death may follow a win and a last kill a death.
bool ZQEctypeManager::onActorMainDead() {
  _bActorMainDead = true;
  if (_outcome != Outcome::Open) return false;
  _outcome = Outcome::Lost;
  _bIsPause = true;
  ZQPartnerManager::Instance().removeAllOfflinePartner();
  return true;
}

void ZQEctypeManager::finish() {
  if (!canFinish()) return;
  finishEX();
  _timerDelayFinish.once(kResultDelay, [this] { delayShowFinish(); });
}

void ZQEctypeManager::finishWithoutUI() {
  // A row behind the last step, or the skipped closing scene, ends it no second time.
  if (!isSingle() || _bEctypeFinish || _outcome == Outcome::Lost) return;
  finishEX();
  reqFinish();
}

void ZQEctypeManager::finishAndChangeMap(int map) {
  if (!canFinish()) return;
  finishWithoutUI();
  ZQActorMain::Instance().reqChangeMap(map);
}

void ZQEctypeManager::finishAndChangeEctype(int dungeon) {
  if (!canFinish()) return;
  finishWithoutUI();
  start(dungeon);
}

void ZQEctypeManager::finishEX() {
  _outcome = Outcome::Finished;
  _bIsPause = true;
  setStat(EEctypeConstants::STAT_FINISH, 1);
  _fFinishTime = _fPassedTime;
  _nFinishStarCount = countStars();
}

int ZQEctypeManager::countStars() const {
  const ZQCsvEctypeBaseInfo& row = *_csvEctypeBaseInfo;
  int stars = 0;
  if (row.iPlayGameMode == EEctypeMode::eRace) {
    // As exact as the table is, or a score of 0.1 would miss a medal at 0.1.
    const auto score = static_cast<float>(getVar(row.strRaceVar));
    for (const float medal : row.listFRaceMedalParam) stars += medal <= score;
  } else if (row.iPlayGameMode == EEctypeMode::eAdvance) {
    if (!_csvEctypeChapter) return 0;
    const std::vector<int>& limits = _csvEctypeChapter->listIMedalTime;
    for (std::size_t i = 0; i < std::min(kStars, limits.size()); ++i) stars += _fFinishTime < limits[i];
  } else if (const ZQCsvEctypeGoal* goal = _csvEctypeGoal) {
    for (std::size_t i = 0; i < std::min({kStars, goal->listStrEctypeVar.size(), goal->listIParma.size()});
         ++i)
      stars += getVar(goal->listStrEctypeVar[i]) >= goal->listIParma[i];
  }
  return stars;
}

bool ZQEctypeManager::lacksPower() const {
  const BeginSingleEctypeAckG2C& answer = ZQActorEctype::Instance().msgBeginSingleEctype;
  return answer.ectypeid() == nCurEctypeID &&
         answer.result() == EBeginSingleEctype::eBeginSingleEctype_LackPower;
}

void ZQEctypeManager::delayShowFinish() {
  // The player has logged out meanwhile.
  if (!isSingle()) return;
  uiectypecontrol::Instance().SetShow(false);
  uiectypecount::Instance().SetShow(false);
  const BeginSingleEctypeAckG2C& answer = ZQActorEctype::Instance().msgBeginSingleEctype;
  if (isOffline() || (answer && answer.result() == EBeginSingleEctype::eBeginSingleEctype_Success))
    uiectypefinish::Instance().SetShow(true);
  else
    uiectypefailed::Instance().SetShow(true);
}

void ZQEctypeManager::reqFinish() { leave(true); }

void ZQEctypeManager::reqQuit() {
  if (_outcome == Outcome::Open) {
    _outcome = Outcome::Lost;
    // One that is still being prepared would play at home.
    ZQCutSceneManager::Instance().skipCS();
  }
  // The player may be quicker than the result dialog of a win that is recorded already.
  leave(_outcome == Outcome::Finished && !lacksPower());
}

void ZQEctypeManager::leave(bool finished) {
  _setEctypeFinish();
  if (finished) revive();
  // Not before the server hears of it: whom it takes away earlier may still win the dungeon.
  if (finished && !lacksPower()) ZQActorEctype::Instance().setFinish(nCurEctypeID, _nFinishStarCount);
  if (isOffline())
    ZQSceneManager::Instance().changeMap(kOfflineHome);
  else
    ZQActorEctype::Instance().reqEndSingleEctype(nCurEctypeID, _nFinishStarCount, finished);
}

void ZQEctypeManager::revive() {
  ZQActorMain& main = ZQActorMain::Instance();
  // The server's news of HP ends a death for the logic, but not on the host.
  if (!std::exchange(_bActorMainDead, false) && !main.isDead()) return;
  main.relive();
  if (main.getHP() <= 0) main.setHP(main.getHPMax());
}

void ZQEctypeManager::_setEctypeFinish() {
  if (!isSingle() || std::exchange(_bEctypeFinish, true)) return;
  _bIsPause = true;
  _seekPos.reset();
  _timerDelayFinish.stop();
  ZQActorManager::Instance().removeAllExceptMain();
  ZQPartnerManager::Instance().removeAllOfflinePartner();
  ZQPetManager::Instance().removeOfflinePet();
}

// The server still has the player inside, so it hasn't heard of the end.
void ZQEctypeManager::onReconnect() {
  if (_outcome == Outcome::Finished)
    reqFinish();
  else if (_bEctypeFinish)
    reqQuit();
}

}  // namespace zq

/*
 * Runs one client-side dungeon between two map changes. onMapChangeFinish looks at the row of the
 * map just reached and, if the client runs it, calls begin, which fills the EctypeRun state, loads
 * the flow and lifts the pause. From then on update moves the clock, adds the queued monsters and
 * gives the flow and the script a pass about every 0.1 seconds. onMapChangeStart ends the run
 * through reset, which puts that state back to its defaults, paused again, so updates do nothing
 * until the next begin.
 */
#include "ectype/ZQEctypeManager.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQEventManager.h"
#include "ectype/ZQBattleStatistic.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvEctypeChapter.h"
#include "ectype/ZQCsvEctypeGoal.h"
#include "ectype/ectype.enums.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQPetManager.h"
#include "skill/ActorBuff.h"
#include "task/uitaskarea.h"
#include "task/uitaskdialog.h"
#include "ui/UIManager.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {

template class Singleton<ZQEctypeManager>;

namespace {

bool isClientRun(const ZQCsvEctypeBaseInfo* row) {
  return row && row->iEnterPeopleType == EEnterPeopleType::eSingle && row->iClientOrServer == 0;
}

}  // namespace

void ZQEctypeManager::reset() {
  // Must come first: it reads nCurEctypeID and _outcome, which the assignment below wipes. That
  // assignment touches only the EctypeRun part, so _bActorMainHeadShow survives it and can still
  // tell that the head has to come back.
  endSingle();
  static_cast<EctypeRun&>(*this) = {};
  _timerDelayFinish.stop();
  clearFlow();
  if (!_bActorMainHeadShow) setActorMainHead(true);
}

// The server never heard of a death in here, nor of buffs and of hits that are on their way.
void ZQEctypeManager::endSingle() {
  // The id is cleared before anything else, so isSingle() is already false for the calls below,
  // and a second call gets no further than the return.
  const bool inside = std::exchange(nCurEctypeID, 0) != 0;
  // Closing words may begin when the next dungeon has been asked for already.
  uitaskdialog::Instance().onDungeonEnd(!inside || _outcome == Outcome::Finished);
  if (!inside) return;
  revive();
  player().addCurHPIndex();
  player().getActorBuff().onMapChangeStart();
}

// A flow may lead straight into the next dungeon, and hand it its variables.
void ZQEctypeManager::onMapChangeStart() {
  auto variables = std::exchange(_dicVariables, {});
  // Both the variables and the outcome are taken before reset clears them; a dungeon won or lost
  // hands nothing on.
  const bool lasts = _outcome == Outcome::Open;
  reset();
  if (lasts) _dicVariables = std::move(variables);
}

void ZQEctypeManager::onMapChangeFinish() {
  const ZQCsvEctypeBaseInfo* row = ZQSceneManager::Instance().csvEctypeBaseInfo;
  if (row && row->bIsBornAnimation)
    ZQEventManager::Instance().addEventListener(ZQEventConstants::UILoadingFinish, _bornAnimation);
  else
    _bornAnimation.remove();
  if (isClientRun(row))
    begin(*row);
  else
    _dicVariables.clear();
}

bool ZQEctypeManager::isSingleAhead() const {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  return isSingle() || (!scene.bLoadFinished && isClientRun(scene.csvEctypeBaseInfo));
}

void ZQEctypeManager::onEvent(const ZQEvent&) {
  const ZQCsvEctypeBaseInfo* row = ZQSceneManager::Instance().csvEctypeBaseInfo;
  if (row && row->bIsBornAnimation) ZQActorMain::Instance().born();
}

void ZQEctypeManager::begin(const ZQCsvEctypeBaseInfo& row) {
  nCurEctypeID = row.iUniqueID;
  _csvEctypeBaseInfo = &row;
  _csvEctypeGoal =
      row.iEctypeGoalID > 0 ? ZQCsvEctypeGoalManager::Instance().getDataByGoalID(row.iEctypeGoalID) : nullptr;
  _csvEctypeChapter = ZQCsvEctypeChapterManager::Instance().getDataByUniqueID(row.iUniqueID);
  ZQActorManager& actors = ZQActorManager::Instance();
  actors.removeAllExceptMain();
  placeMainActor();
  // Creates the entries that addStat needs: it ignores a code without one, so the count by
  // profession below depends on this.
  initStat();
  loadEctypeConfig(nCurEctypeID);
  _bEctypeFinish = false;
  runDrov(row.strClientDrovName);
  _bIsPause = false;
  if (row.iPlayGameMode == EEctypeMode::eRace) setVar(row.strRaceVar, 0);
  if (!row.bEnterFightUIIsOpen) UIManager::Instance().hideBasicUI();

  if (row.bCanUsePartner) {
    ZQPartnerManager::Instance().createOfflinePartner();
    uitaskarea::Instance().refreshSingleEctypeTeam();
  }
  ZQPetManager::Instance().createOfflinePet();
  _nPlayerAverageLevel = ZQActorMain::Instance().getLevel();
  actors.forEach([this](const ZQActor& actor) {
    if (actor.isMain() || actor.isPartner())
      addStat(EEctypeConstants::STAT_PROCOUNT_START + actor.getProfession(), 1);
  });
  ZQBattleStatistic::Instance().reset();
  // Minutes become seconds: 15 gives 900. Zero or less means no limit.
  _fCloseTime = row.iCloseTime > 0 ? std::optional(row.iCloseTime * 60.0) : std::nullopt;
  uitaskarea::Instance().refreshEctypeInfo();
  UIManager::Instance().doUIMode();

  onConditionEvent(EEctypeCondition::CONDITION_PLAYER_ENTER);
  // A first pass at once, with no time gone by, so interval conditions gather nothing from it.
  updateTrigger(0);
  runDrovMain();
}

void ZQEctypeManager::placeMainActor() {
  ZQActorMain& main = ZQActorMain::Instance();
  const ZQCsvWorldMap& map = *ZQSceneManager::Instance().getWorldMap();
  const bool stays =
      _csvEctypeBaseInfo->iPlayGameMode == EEctypeMode::eStory && _csvEctypeBaseInfo->bStoryEnterKeepPos;
  const ZQVector2 pos = stays ? main.getPos() : ZQVector2{map.fFlyInX, map.fFlyInY};
  if (!stays) main.syncPos(pos);
  main.setSafeVoxelPos(pos);
  main.setDir(map.fPlayerFace);
}

void ZQEctypeManager::update(double delta) {
  if (!isRun()) return;
  _fPassedTime += delta;
  // Nobody is rushed for the time that the phone has slept.
  _nMainCallDuration += std::min(delta, 1.0);
  // The list is emptied before the walk, so a request made meanwhile waits for the next update
  // instead of growing the vector under the loop.
  for (const MonsterRequest& request : std::exchange(_listAddMonsterEvent, {})) addMonsterEX(request);
  // One pass at most: what a long frame leaves over goes to the next.
  if (_nMainCallDuration >= _nMainCallInterval) {
    // Keeps the remainder: 0.25 leaves 0.15, enough for a pass in the next update.
    _nMainCallDuration -= _nMainCallInterval;
    _censusTaken = false;
    updateTrigger(_nMainCallInterval);
    runDrovMain();
  }
  // Asked again because the pass may have ended the run or opened a dialog.
  if (isRun() && _fCloseTime && _fPassedTime > *_fCloseTime) reqQuit();
}

double ZQEctypeManager::getLeftCountTime() const {
  // Gives 0 for a dungeon without a limit too, since the missing value counts as 0.
  return std::max(0.0, _fCloseTime.value_or(0) - _fPassedTime);
}

double ZQEctypeManager::getVar(const std::string& name) const {
  const auto at = _dicVariables.find(name);
  return at == _dicVariables.end() ? 0 : at->second;
}

double ZQEctypeManager::getTimer(const std::string& name) const {
  const auto at = _dicTimers.find(name);
  // Start times are taken from _fPassedTime, so a timer stands still with the dungeon: started at
  // 12, it reads 8 at 20.
  return at == _dicTimers.end() ? 0 : _fPassedTime - at->second;
}

void ZQEctypeManager::initStat() {
  for (int code = EEctypeConstants::STAT_START; code <= EEctypeConstants::STAT_END; ++code) setStat(code, 0);
}

double ZQEctypeManager::getStat(int code) const {
  const auto at = _dicStatistic.find(code);
  return at == _dicStatistic.end() ? 0 : at->second;
}

void ZQEctypeManager::addStat(int code, double amount) {
  if (const auto at = _dicStatistic.find(code); at != _dicStatistic.end()) at->second += amount;
}

}  // namespace zq

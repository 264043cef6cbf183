// The tracker's tabs and its tasks.
#include "task/uitaskarea.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvEctypeFlowPath.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "network/protocol.enums.h"
#include "skill/ZQAutoCombat.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/taskViews.h"
#include "task/uitaskmain.h"
#include "task/uitaskscrollbag.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Below it, the next thing to do is always pointed out.
constexpr int kSeasonedLevel = 35;

ZQTask& tasks() { return ZQTask::Instance(); }
bool isSeasoned() { return ZQActorMain::Instance().getLevel() >= kSeasonedLevel; }

// A null task is accepted and gives false, so callers may pass the result of a lookup without
// testing it.
bool showsComplete(const AcceptedTask* task) {
  return task && task->getTaskState() == ETaskState::eTaskCanDone &&
         tasks().canShowCompleteImage(task->getTaskID());
}

// Needs an accepted task whose getData is not null; fillLine tests that first. A loop suffix comes
// when both numbers are above zero: loop 3 of 10 gives "name(3/10)", while loop 0 of 10 gives the
// bare name.
std::string lineName(const AcceptedTask& accepted) {
  std::string name = taskLabel(*accepted.getData());
  if (accepted.getLoopNum() > 0 && accepted.getMaxLoopNum() > 0)
    name = formatText("%s(%d/%d)", name, accepted.getLoopNum(), accepted.getMaxLoopNum());
  if (accepted.getData()->getType() == TaskConstant::eTaskFaction)
    name += " " + UIManager::getColorString("[" + gameText("uitaskarea_auto") + "]", "45abf2");
  return name;
}

}  // namespace

void uitaskarea::onInit() {
  constexpr int kReadyLines = 10;
  _toggle_task->RegListener(UIConstants::EVENT_PointerClick,
                            [this](const UIEvent&) { ontoggle_taskclick(); });
  _toggle_team->RegListener(UIConstants::EVENT_PointerClick,
                            [this](const UIEvent&) { ontoggle_teamclick(); });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::TeamInfo, _onTeamInfo);
  // The order must match the members of Line. The task id is left at 0, which means that no main
  // task is pinned.
  _mainLine = {_group_maintask,     _text_maintaskname,     _text_maintaskdescription,
               _image_maintasktype, _image_maincomplete,    _toggle_maintask,
               _group_maineffect,   _button_mainectypeauto, _group_mainrewarditem};
  // _lines holds pointers into _dicCachedUIObj, so it is emptied before the map. The rows are then
  // made ahead and idled, so that opening the panel does not have to build them.
  _lines.clear();
  _dicCachedUIObj.clear();
  _list_task->RemoveAllListItem();
  for (int i = 0; i < kReadyLines; ++i) addLine();
  _list_task->IdleAllListItem();
  _bHide = false;
  _fPlayMainEffectTime.reset();
}

// Much of what is told to a hidden panel is dropped by the IsShow tests, so everything is drawn
// again here. The countdown flag is cleared first, and the task list raises it again if one of its
// lines needs it.
void uitaskarea::onShow() {
  _bNeedUpdateTask = false;
  _fx_ui_group_listtask->SetActive(false);
  switchTab(_nSelectType);
  refreshTeamEffect();
  refreshBlindDate();
  refreshDrinkTime();
  _updateTimer.repeat(0.5, [this] { update(); });
}

void uitaskarea::onDestroy() {
  _timerPartnerTeam.stop();
  _onTeamInfo.remove();
}

// The type is stored first because the refreshes below test it through isOnTab. Those of the other
// tab return at once, and of the two team refreshes isSingle lets one draw.
void uitaskarea::switchTab(SelectType type) {
  _nSelectType = type;
  _toggle_task->SetToggleOn(type == SelectType::Task);
  _toggle_team->SetToggleOn(type == SelectType::Team);
  refreshToggleGroup();
  refreshTaskScroll();
  refreshTaskList();
  refreshTeam();
  refreshSingleEctypeTeam();
}

// The pinned line depends on _mainLine.task as well as on the tab, so refreshTaskList calls this
// again once it knows whether there is a main task.
void uitaskarea::refreshToggleGroup() {
  const bool onTasks = _nSelectType == SelectType::Task;
  _group_listtask->SetActive(onTasks);
  _group_maintask->SetActive(onTasks && _mainLine.task != 0);
  _group_listeam->SetActive(!onTasks);
}

// A hidden panel just remembers the tab, and onShow draws it later. showType differs: while hidden
// it does nothing and does not store the tab either.
void uitaskarea::setSelectType(SelectType type) {
  _nSelectType = type;
  if (IsShow()) switchTab(type);
}

void uitaskarea::showType(SelectType type) {
  if (!IsShow()) return;
  fold(false);
  switchTab(type);
}

// The first click changes the tab. A click on the tab that is already open brings up the full task
// window, provided a line is listed.
void uitaskarea::ontoggle_taskclick() {
  if (_nSelectType != SelectType::Task) return switchTab(SelectType::Task);
  if (!_lines.empty()) uitaskmain::Instance().SetShow(true);
}

// The map entered has the first say, and 0 there leaves it to the map that was left. The number is
// that of SelectType: 2 opens the team tab, and a value that is neither 1 nor 2 changes nothing.
void uitaskarea::doSwitchTaskArea() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  int tab = scene.csvWorldMap ? scene.csvWorldMap->iSwitchTaskArea : 0;
  if (tab == 0 && scene.csvOldWorldMap) tab = scene.csvOldWorldMap->iSwitchTaskAreaWhenLeave;
  for (const SelectType type : {SelectType::Task, SelectType::Team})
    if (tab == static_cast<int>(type)) showType(type);
}

void uitaskarea::onMapChangeFinish() {
  if (IsShow()) fold(false);
}

void uitaskarea::fold(bool folded) {
  // std::exchange hands back the former state, so the animation plays on a real change and not
  // when the panel is already as asked.
  if (std::exchange(_bHide, folded) != folded)
    GetSelfDlg()->PlayAnimation(folded ? "fx_ui_uitaskarea_off" : "fx_ui_uitaskarea_on", 0);
}

// A row that the list hands out again is known by its unique id and keeps the controls found
// earlier. References into an unordered_map survive its growth, which lets _lines keep pointers to
// the values. A reused line still carries its old task id, so the caller must set it.
uitaskarea::Line& uitaskarea::addLine() {
  const UIObject item = _list_task->AddListItem();
  Line& line = _dicCachedUIObj[item->GetUniqueID()];
  if (line.self == item) return line;
  line = {item,
          item->FindChild("text_taskname"),
          item->FindChild("text_taskdescription"),
          item->FindChild("image_tasktype"),
          item->FindChild("image_complete"),
          item->FindChild("toggle_task"),
          item->FindChild("group_effect"),
          item->FindChild("button_ectypeauto"),
          item->FindChild("group_rewarditem")};
  onClick(line.autoFight, onButtonEctypeAuto);
  return line;
}

// In place, the lines and their order stay and just their content is redrawn. Otherwise the rows
// are idled and dealt out anew from the accepted tasks. On the other tab or while hidden it does
// nothing, as switchTab and onShow call it again.
void uitaskarea::refreshTaskList(bool inPlace) {
  if (!isSelectedTask()) return;
  // A choice that is no longer accepted is dropped before fillLine sets the toggles by it.
  if (!tasks().isTaskAccepted(tasks().nSelectedTaskID)) tasks().nSelectedTaskID = 0;
  if (!inPlace) {
    _lines.clear();
    _mainLine.task = 0;
    _list_task->IdleAllListItem();
    for (const ZQTaskData* task :
         tasks().getTaskDatas(TaskConstant::eTaskMax, TaskConstant::STATE_ACCEPTED)) {
      // The first main task takes the pinned line. Its id is stored just below, so a second main
      // task finds _mainLine.task set and gets a row of the list.
      Line& line =
          task->getType() == TaskConstant::eTaskTypeMain && _mainLine.task == 0 ? _mainLine : addLine();
      line.task = task->getID();
      line.self->SetActive(true);
      _lines.push_back(&line);
    }
    refreshToggleGroup();
  }
  // Cleared before the loop because fillLine only adds to the flag: one line that counts down is
  // enough to keep it raised.
  _bNeedUpdateTask = false;
  for (Line* line : _lines) fillLine(*line);
  if (!inPlace) _list_task->SetListReposition(true);
  highlight();
}

// Serves the pinned line and the rows alike. If the task is no longer accepted, the line keeps
// what it showed.
void uitaskarea::fillLine(Line& line) {
  const AcceptedTask* accepted = tasks().getAcceptedTask(line.task);
  if (!accepted || !accepted->getData()) return;
  line.self->SetUserDataNumber(line.task);
  line.name->SetPureText(lineName(*accepted));
  line.description->SetText(taskProgressText(*accepted));
  _bNeedUpdateTask |= isCountingDown(*accepted);
  line.complete->SetActive(showsComplete(accepted));
  showTaskIcon(line.type, accepted);
  line.toggle->SetUserDataNumber(line.task);
  // The listener holds the task id by value and is registered at each fill, since a row may show
  // another task after a rebuild.
  line.toggle->RegListener(UIConstants::EVENT_PointerClick,
                           [this, task = line.task](const UIEvent&) { onClicktoggle_tasklistitem(task); });
  line.toggle->SetToggleOn(line.task == tasks().nSelectedTaskID);
  line.autoFight->SetActive(ZQEctypeManager::Instance().isSingle());
  const int reward = accepted->getData()->getAward().getShowRewardItem();
  line.reward->SetActive(reward > 0);
  if (reward > 0) UIManager::Instance().quickSetItemByItemID(line.reward, reward);
}

// The choice is a reference into ZQTask, so it outlives this call. Below kSeasonedLevel it is made
// afresh each time; from that level on a choice other than 0 stays, even if no line shows it. With
// a campaign task 11 and then tasks 12 and 13, the loop passes over 11, picks 12 and lights it,
// and leaves 13 dark.
void uitaskarea::highlight() {
  int& chosen = tasks().nHighLightTaskID;
  if (!isSeasoned()) chosen = 0;
  for (const Line* line : _lines) {
    const AcceptedTask* accepted = chosen == 0 ? tasks().getAcceptedTask(line->task) : nullptr;
    if (accepted && accepted->getData() && accepted->getData()->getType() != TaskConstant::eTaskTypeCampaign)
      chosen = line->task;
    line->effect->SetActive(line->task == chosen);
  }
}

// The flag is taken down and raised again by lines that still count down, so the loop stops
// running once none does. On the team tab the exchange is not reached and the flag waits.
void uitaskarea::update() {
  constexpr double kMainEffectTime = 2;
  if (isSelectedTask() && std::exchange(_bNeedUpdateTask, false)) {
    for (const Line* line : _lines) {
      const AcceptedTask* accepted = tasks().getAcceptedTask(line->task);
      if (!accepted || !accepted->getData() || accepted->getData()->getTimeLimit() <= 0) continue;
      // While a row of the dungeon's flow is in force, this line belongs to the kill count, and
      // the countdown must not write over it.
      if (line->task != _nEctypeTaskID || !_ectypeFlowPathCsv)
        line->description->SetText(taskProgressText(*accepted));
      _bNeedUpdateTask |= isCountingDown(*accepted);
    }
  }
  // Tested at the half-second ticks, so the effect lasts two seconds or slightly more.
  if (_fPlayMainEffectTime && playTime() - *_fPlayMainEffectTime >= kMainEffectTime) {
    _fx_ui_group_listtask->SetActive(false);
    _fPlayMainEffectTime.reset();
  }
}

void uitaskarea::refreshCompleteImage() {
  if (!IsShow()) return;
  for (const Line* line : _lines)
    line->complete->SetActive(showsComplete(tasks().getAcceptedTask(line->task)));
}

// Moves the toggles alone; nSelectedTaskID is not written here.
void uitaskarea::selectTask(int task) {
  if (!IsShow()) return;
  for (const Line* line : _lines) line->toggle->SetToggleOn(line->task == task);
}

void uitaskarea::onClicktoggle_tasklistitem(int task) {
  selectTask(task);
  // From kSeasonedLevel on, following the highlighted task puts out the glow. For lower levels it
  // stays lit.
  if (task == tasks().nHighLightTaskID && isSeasoned())
    for (const Line* line : _lines) line->effect->SetActive(false);
  ZQAutoCombat::Instance().stop();
  tasks().pathFindImmediately(task);
}

void uitaskarea::onMainTaskDone() {
  _fx_ui_group_listtask->SetActive(true);
  _fx_ui_group_listtask->ReplayParticle();
  _fPlayMainEffectTime = playTime();
}

void uitaskarea::refreshTaskScroll() {
  if (!isSelectedTask()) return;
  _group_taskscroll->SetActive(tasks().bShowScroll);
  _image_redpoint->SetActive(tasks().nScrollTimes > 0);
  _text_times->SetPureText(std::to_string(tasks().nScrollTimes));
}

void uitaskarea::onbutton_taskscroll(const UIObject&) { uitaskscrollbag::Instance().SetShow(true); }
void uitaskarea::onButtonEctypeAuto() { ZQAutoCombat::Instance().start(); }

void uitaskarea::refreshEctypeInfo() {
  if (!IsShow()) return;
  for (const Line* line : _lines) line->autoFight->SetActive(ZQEctypeManager::Instance().isSingle());
}

void uitaskarea::resetGuide() {
  // With the row gone, refreshGuideText writes nothing and update may write the progress text
  // again.
  _nEctypeTaskID = _iKillCount = _iMaxMonsterCount = 0;
  _ectypeFlowPathCsv = nullptr;
  _dicMonsterID.clear();
}

// The old guide is dropped first, so a dungeon or flow without a row leaves no guide behind. A
// parameter "5;101;102" asks for 5 kills and counts the monsters 101 and 102; pieces that are no
// number are skipped.
void uitaskarea::refreshEctypeTaskGuideInfo(int flow) {
  resetGuide();
  const ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  if (!dungeon.getEctypeBaseInfo()) return;
  _nEctypeTaskID = dungeon.getEctypeBaseInfo()->iTaskNoGuideID;
  _ectypeFlowPathCsv =
      ZQCsvEctypeFlowPathManager::Instance().getDataByUniqueID_FlowID(dungeon.getCurEctypeID(), flow);
  if (!_ectypeFlowPathCsv) return;
  for (int i = 0; i < std::ssize(_ectypeFlowPathCsv->listIResult); ++i) {
    if (_ectypeFlowPathCsv->listIResult[i] != EEctypeConstants::RUN_REFREASH_TASKGUIDE) continue;
    // The count, then the monsters.
    const auto pieces = split(entryOf(_ectypeFlowPathCsv->listStrResultParam, i + 1), ";");
    _iMaxMonsterCount = toInteger(entryOf(pieces, 1)).value_or(0);
    for (std::size_t piece = 1; piece < pieces.size(); ++piece)
      if (const auto monster = toInteger(pieces[piece])) _dicMonsterID.insert(*monster);
  }
  refreshGuideText();
}

// Kills are counted while the panel is hidden too, as the test for that sits in the drawing.
void uitaskarea::onMonsterDead(int monster) {
  if (!_dicMonsterID.contains(monster)) return;
  ++_iKillCount;
  refreshGuideText();
}

void uitaskarea::refreshGuideText() {
  if (!_ectypeFlowPathCsv || !IsShow()) return;
  for (const Line* line : _lines)
    if (line->task == _nEctypeTaskID)
      line->description->SetText(
          formatText(_ectypeFlowPathCsv->strTaskGuideInfo, _iKillCount, _iMaxMonsterCount));
}

void uitaskarea::recoverTaskGuideUI() {
  // Kept aside because resetGuide sets it to 0, and it is needed to find the line that gets its
  // normal text back.
  const int task = _nEctypeTaskID;
  resetGuide();
  if (!IsShow()) return;
  for (Line* line : _lines)
    if (line->task == task) fillLine(*line);
}

}  // namespace zq

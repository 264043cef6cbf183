/*
 * Plays a talk line by line, either a plot whose rows point to the next one or the numbered lines
 * of a task. Both ways in meet in start, which shows the dialog; from then on a timer or the
 * player moves it through advance. When the lines run out, skip puts up the options of the last
 * one or, without any, goes to finish, which may open the card to take or hand in the task and
 * then closes. Hiding is not closing: a dialog hidden by something else can return through
 * autoShow until close has run.
 */
#include "task/uitaskdialog.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQAvatar.h"
#include "actor/ZQCsvNpccamera.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQEctypeManager.h"
#include "network/protocol.enums.h"
#include "task/ZQCsvNpc.h"
#include "task/ZQCsvPlotDialog.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "task/talkViews.h"
#include "task/uitasktake.h"
#include "ui/ModelPreview.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQCameraManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// An option with it leaves the dialog open for the plot that follows.
constexpr std::string_view kContinue = "<continue>";

void showOwnHead(const UIObject& head) {
  head->SetActive(true);
  ZQActorMain::Instance().getAvatar().tryFlushDisguiseUIActor(head);
  playIdle(head);
}

// Silent for a talk that the player began by clicking an actor.
void speak(const std::string& voice) {
  if (!isNullorEmpty(voice) && !ZQTask::Instance().bReqByClickActor)
    ZQSceneManager::Instance().playNpcVoice(voice);
}

// Null for a chain that breaks off, or runs in a circle.
const ZQCsvPlotDialog* lastLine(const ZQCsvPlotDialog* line) {
  const auto& plots = ZQCsvPlotDialogManager::Instance();
  // A chain that repeats no row cannot be longer than the table, so the row count bounds the walk.
  // With three rows linked 1, 2, 3 the third pass finds the end; a circle uses up the count and
  // falls out.
  for (int left = plots.getDatasCount(); line && left > 0; --left) {
    if (line->iNextID <= 0) return line;
    line = plots.getDataByID(line->iNextID);
  }
  return nullptr;
}

}  // namespace

bool uitaskdialog::showDialog(int plot, std::optional<int> task) {
  // _dialogID moves on with the lines, while _initDialogID keeps the first one for the comparison
  // in finish.
  _initDialogID = _dialogID = plot;
  return start(Status::STORY_DIALOG, task);
}

bool uitaskdialog::showTaskDialog(int task, int kind, int firstLine) {
  _dialogType = kind;
  _linesIndex = firstLine;
  return start(Status::TASK_DIALOG, task);
}

// The result tells whether something is on screen: the dialog, or the card that finish opened in
// its place. A plot that is not in the table is treated as already played, so the task does not
// get stuck on it.
bool uitaskdialog::start(Status status, std::optional<int> id) {
  _dialogStatus = status;
  _taskID = id;
  _bDungeonWaits = false;
  _taskData = task();
  _options.clear();
  if (status == Status::STORY_DIALOG && !plotLine()) {
    print(formatText("uitaskdialog plot %d not found", _dialogID));
    return finish();
  }
  _bAutoOpen = true;
  showOrRedraw();
  return true;
}

// Brings back a dialog that was hidden without close, and gives the dungeon its waiting flag
// again, which onHide had taken over.
void uitaskdialog::autoShow() {
  if (!_bAutoOpen || IsShow()) return;
  SetShow(true);
  ZQEctypeManager::Instance().bPlayDialog = _bDungeonWaits;
}

void uitaskdialog::onDungeonEnd(bool won) {
  // The flag lies with the dungeon while the dialog shows and in _bDungeonWaits while it is
  // hidden, so both are joined before the test. After a victory the talk goes on.
  _bDungeonWaits |= ZQEctypeManager::Instance().bPlayDialog;
  if (_bDungeonWaits && !won) close();
}

void uitaskdialog::close() {
  // Cleared first so that autoShow cannot bring the dialog back. The camera has to come before
  // _taskData is cleared, because playNpcCamera reads the NPC from it.
  _bAutoOpen = false;
  const int state = UIManager::Instance().getUIState();
  if (state != UIConstants::UISTATE_START && state != UIConstants::UISTATE_CREATE &&
      state != UIConstants::UISTATE_SELECT)
    playNpcCamera();
  _taskData = nullptr;
  SetShow(false);
}

// Concerns the NPC to whom the task is handed in, and just those of the normal type whose
// interaction is an animation with a script and who have a camera row.
void uitaskdialog::playNpcCamera() {
  if (!_taskData) return;
  const int id = _taskData->getFulfil().getNpcID();
  const ZQCsvNpc* npc = ZQCsvNpcManager::Instance().getDataByUniqueID(id);
  if (!npc || npc->iType != ENpcType::NormalNpc || npc->iInteractType != ENpcInteractType::AnimeAndScript)
    return;
  const auto* camera = ZQCsvNpccameraManager::Instance().getDataByNpcID(id);
  if (!camera) return;
  ZQCameraManager::Instance().playAnimation(camera->strCameraAmin);
  ZQTask::Instance().setBusy(true);
}

void uitaskdialog::onShow() {
  _fLastShowTime = playTime();
  _updateTimer.repeat(0.1, [this] { update(); });
  refresh();
}

void uitaskdialog::onHide() {
  _updateTimer.stop();
  _taskData = nullptr;
  // Takes the flag from the dungeon, so that it does not wait for a dialog nobody sees, and
  // remembers it for autoShow.
  _bDungeonWaits |= std::exchange(ZQEctypeManager::Instance().bPlayDialog, false);
  ZQTask::Instance().setBusy(false);
}

const ZQCsvPlotDialog* uitaskdialog::plotLine() const {
  return ZQCsvPlotDialogManager::Instance().getDataByID(_dialogID);
}

const ZQTaskData* uitaskdialog::task() const {
  return ZQTaskManager::Instance().getTaskData(_taskID.value_or(0));
}

// Options and the buttons to go on exclude each other. Options are numbered from 1, so number 1 is
// _options[0]. The marker is cut from the label but stays in _options, where the click looks for
// it.
void uitaskdialog::refresh() {
  _button_continue->SetActive(_options.empty());
  _button_skip->SetActive(_options.empty());
  _group_options->SetActive(!_options.empty());
  for (int option = 1; option <= std::ssize(_options); ++option) {
    const UIObject label =
        addTalkOption(_uilist_options, option, [this, option] { onClickbutton_option(option); });
    label->SetText(replace(_options[option - 1], kContinue, ""));
  }
  _uilist_options->EndTryAddListItem();
  if (_dialogStatus == Status::STORY_DIALOG)
    drawPlotLine();
  else
    drawTaskLine();
}

// Returns the controls of the side that shows, so the drawing code need not ask again which one it
// is.
uitaskdialog::Side uitaskdialog::showSide(bool right) {
  _group_left->SetActive(!right);
  _group_right->SetActive(right);
  return right ? Side{_uiactor_right, _text_nameright, _text_dialogright}
               : Side{_uiactor_left, _text_nameleft, _text_dialogleft};
}

void uitaskdialog::drawPlotLine() {
  const ZQCsvPlotDialog* line = plotLine();
  if (!line) return;
  const Side side = showSide(line->bHeadPos);
  if (line->bIsSelf)
    showOwnHead(side.head);
  else
    showPosedSpeaker(side.head, *line);
  side.name->SetPureText(speakerName(*line));
  side.text->SetText(ZQTaskDataDialog::resolveRoleTags(line->strContent));
  speak(line->strSound);
}

void uitaskdialog::drawTaskLine() {
  const ZQTaskData* data = task();
  if (!data) return print(formatText("uitaskdialog task %d not found", _taskID.value_or(0)));
  // The opening talk belongs to the NPC who gives the task, the other kinds to the one who ends
  // it.
  const int id =
      _dialogType == TaskConstant::eDlgTypeNpc ? data->getTake().getNpcID() : data->getFulfil().getNpcID();
  const ZQCsvNpc* npc = ZQCsvNpcManager::Instance().getDataByUniqueID(id);
  if (!npc) return print(formatText("uitaskdialog npc %d not found", id));
  const ZQTaskDataDialog::Line line = data->getDialog().getLines(_dialogType, _linesIndex);
  if (line.state == TaskConstant::eDlgStateError)
    return print(formatText("uitaskdialog task %d has no line %d", data->getID(), _linesIndex));

  const bool own = line.state == TaskConstant::eDlgStateActorMain;
  const Side side = showSide(own);
  if (own)
    showOwnHead(side.head);
  else
    showPosedSpeaker(side.head, *npc);
  side.name->SetPureText(own ? ownSpeakerName() : npc->strNpcName);
  side.text->SetText(checkLineSound(line.text));
}

// Takes the voice out of the text: "<play=hello />Welcome" plays "hello" and returns "Welcome".
// Without an opening tag the second search starts at npos and fails as well, so one test covers
// both cases.
std::string uitaskdialog::checkLineSound(const std::string& text) {
  constexpr std::string_view kOpen = "<play=", kClose = " />";
  const std::size_t open = text.find(kOpen), close = text.find(kClose, open);
  if (close == text.npos) return text;
  speak(text.substr(open + kOpen.size(), close - open - kOpen.size()));
  return replace(text, text.substr(open, close + kClose.size() - open), "");
}

// Options wait for the player, so time stops counting under them. A faction task moves on after
// three seconds a line, even in a plot; other plots use the row's own duration, where 0 means to
// wait for a click.
void uitaskdialog::update() {
  constexpr double kFactionLineTime = 3;
  if (!_options.empty()) return;
  double duration = 0;
  if (_taskData && _taskData->getType() == TaskConstant::eTaskFaction)
    duration = kFactionLineTime;
  else if (_dialogStatus == Status::STORY_DIALOG && plotLine())
    duration = plotLine()->fDuration;
  if (duration > 0 && playTime() - _fLastShowTime >= duration) advance();
}

void uitaskdialog::advance() {
  // The clock starts again here so that the next line gets its full time, also when a click
  // brought it.
  _fLastShowTime = playTime();
  if (_dialogStatus == Status::STORY_DIALOG) {
    const ZQCsvPlotDialog* line = plotLine();
    if (!line || line->iNextID <= 0 || !ZQCsvPlotDialogManager::Instance().getDataByID(line->iNextID))
      return skip();
    _dialogID = line->iNextID;
  } else {
    const ZQTaskData* data = task();
    if (!data ||
        data->getDialog().getLines(_dialogType, _linesIndex + 1).state == TaskConstant::eDlgStateError)
      return skip();
    ++_linesIndex;
  }
  refresh();
}

// Options stand under the last line, which asks for them.
void uitaskdialog::skip() {
  _options.clear();
  if (_dialogStatus == Status::STORY_DIALOG) {
    if (const ZQCsvPlotDialog* last = lastLine(plotLine())) {
      _dialogID = last->iID;
      // The list is cut at its first empty entry: "A", "B", "", "D" gives the options A and B.
      _options.assign(last->listStrOptions.begin(),
                      std::ranges::find_if(last->listStrOptions, isNullorEmpty));
    }
  } else if (const ZQTaskData* data = task();
             data && data->getFulfil().getRightNum() > 0 && _dialogType != TaskConstant::eDlgTypeSuccess) {
    // Moves to the last line, which is the one before the error state, so that the question stands
    // above its answers.
    while (data->getDialog().getLines(_dialogType, _linesIndex + 1).state != TaskConstant::eDlgStateError)
      ++_linesIndex;
    _options = data->getDialog().getAnswers();
  }
  if (_options.empty())
    finish();
  else
    refresh();
}

void uitaskdialog::onClickbutton_option(int option) {
  if (option > std::ssize(_options)) return;
  if (_dialogStatus == Status::TASK_DIALOG) {
    // Options count from 1 on screen and from 0 in the request. The dialog then closes without
    // passing through finish, so no card is opened here.
    ZQTask::Instance().reqDialogAnswer(0, option - 1, _taskID.value_or(0));
    close();
  } else if (_options[option - 1].find(kContinue) == std::string::npos) {
    finish();
  }
}

// Chooses the card that follows the talk. A plot leads to one if its task can be handed in and
// names this plot for that; a plot begun at 100 that ended at 102 is compared by 100. Of a task's
// own talks, the opening one leads to accepting and the success one to handing in; the others lead
// to none and give false.
bool uitaskdialog::finish() {
  const int id = _taskID.value_or(0);
  std::optional<int> card;  // of ETaskState
  if (_dialogStatus == Status::STORY_DIALOG) {
    const AcceptedTask* accepted = ZQTask::Instance().getAcceptedTask(id);
    if (accepted && accepted->getData() && accepted->getTaskState() == ETaskState::eTaskCanDone &&
        accepted->getData()->getBase().getPlotDialogIDCanFulfil() == _initDialogID)
      card = ETaskState::eTaskCanDone;
  } else if (_dialogType == TaskConstant::eDlgTypeNpc) {
    card = ETaskState::eTaskCanAccept;
  } else if (_dialogType == TaskConstant::eDlgTypeSuccess) {
    card = ETaskState::eTaskCanDone;
  }
  // Opened before close runs, and its answer is kept, since callers of showDialog and
  // showTaskDialog learn through it whether something still waits for the player.
  const bool waits = card && uitasktake::Instance().show(id, *card);
  close();
  return waits;
}

}  // namespace zq

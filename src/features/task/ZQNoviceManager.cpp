/*
 * Runs the novice guide one step at a time. showHelp() clears the old state, and realShowHelp(),
 * at once or after the step's delay, finds the control to point at, opens the view and starts the
 * timers. closeHelpEX() ends a step and may go on to the next. nHelpID is the step that is wanted,
 * csvHelp the one on display: a step whose control is missing or vanishes keeps only nHelpID, and
 * update() or tryRestore() starts it again. update() has to be called regularly for this and for
 * the help given to idle players.
 */
#include "task/ZQNoviceManager.h"

#include <algorithm>
#include <array>

#include "activity/uiactivitylist.h"
#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "equip/uilegendweaponstart.h"
#include "host/Effects.h"
#include "item/uipackage.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/task_protocol.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQTask.h"
#include "task/task.enums.h"
#include "task/uinewsystem.h"
#include "task/uinovicehelp.h"
#include "task/uiscreenzoom.h"
#include "task/uitaskarea.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {

template class Singleton<ZQNoviceManager>;

namespace {

// How a step's anchor is found: its iIndexCategory.
enum AnchorKind { kMainButton = 1, kItemAtPosition, kFirstItemWithNumber, kLastItemWithNumber };

// Other events merely set back the idle clock in onUIObjectEvent() and can't end a step.
constexpr std::array kTouches{UIConstants::EVENT_PointerDown,
                              UIConstants::EVENT_PointerUp,
                              UIConstants::EVENT_PointerClick,
                              UIConstants::EVENT_Drag,
                              UIConstants::EVENT_Scroll,
                              UIConstants::EVENT_Move,
                              UIConstants::EVENT_ToggleValueChanged,
                              UIConstants::EVENT_ButtonClick,
                              UIConstants::EVENT_RichTextClick};

const ZQCsvNovicehelp* stepOf(int id) { return ZQCsvNovicehelpManager::Instance().getDataByID(id); }

void trace(int id, const std::string& what) {
  if (ZQConfig::Instance().bIsDebug) print(formatText("HelpID:%d%s", id, what));
}

template <class Message>
void report(int id) {
  Message msg;
  msg.set_helpid(id);
  send(msg);
}

bool isFlyIn(const ZQCsvNovicehelp& step) {
  return step.iHelpType == EHelpType::eFunctionAnimation || step.iHelpType == EHelpType::eFuncOpenAnimation ||
         step.iHelpType == EHelpType::eLegendWeapon;
}

bool isInList(const ZQCsvNovicehelp& step) {
  // Relies on the order of the enumerators: 2 to 4 are looked up in a list, 1 is a main button.
  return step.iIndexCategory >= kItemAtPosition && step.iIndexCategory <= kLastItemWithNumber;
}

// Gives the main-screen button that a step hangs on, or nothing if its control is to be found by
// path. Pointing steps and eFuncOpenAnimation name a button only under category 1, so an arrow
// with category 2 gives nothing. The remaining types take iCategoryID whatever their category.
std::optional<int> mainButtonOf(const ZQCsvNovicehelp& step) {
  if (step.iHelpType == EHelpType::eNewActivity) return EMainSystemButton::Activity;
  const bool byCategory = isPointing(step) || step.iHelpType == EHelpType::eFuncOpenAnimation;
  return !byCategory || step.iIndexCategory == kMainButton ? std::optional(step.iCategoryID) : std::nullopt;
}

bool isInSight(std::optional<int> mainButton) {
  uimainsystembutton& hub = uimainsystembutton::Instance();
  return mainButton && !hub.IsFakeHidden() && hub.getButtonUIObj(*mainButton).first->IsActiveInHierarchy();
}

// The item that shows the row, which counts from 0, after the list has scrolled it into its middle.
UIObject centred(const UIObject& list, int row) {
  const int index = list->SetListItemInMaskCenter(row);
  // A looping list is asked by the index that the scrolling returned, a plain one by the row
  // itself.
  return list->GetListItemByIndex(list->IsListLoopMode() ? index : row);
}

bool isTalking() {
  return std::ranges::any_of(std::array{"uinpctalk", "uitaskdialog", "uitasktake"}, [](const char* name) {
    // A dialog that can't be found by its name counts as closed.
    uibase* dialog = uibase::find(name);
    return dialog && dialog->IsShow();
  });
}

}  // namespace

bool isPointing(const ZQCsvNovicehelp& step) {
  return step.iHelpType == EHelpType::eArrow || step.iHelpType == EHelpType::eHand;
}

void ZQNoviceManager::reset() {
  if (nHelpID != 0) _resetHelpState();
  _fLastIdleTime = 0;
  _soundID.reset();
}

// ---- starting

void ZQNoviceManager::onCallNoviceHelpNtfG2C(const CallNoviceHelpNtfG2C& msg) { showHelp(msg.helpid()); }

void ZQNoviceManager::showHelp(int id) {
  const ZQCsvNovicehelp* step = id != 0 ? stepOf(id) : nullptr;
  // Tested before the reset, so an unknown id leaves the running step alone. Id 0 does nothing
  // either, which is how a chain ends when iNextID is 0.
  if (!step) return;
  _resetHelpState();
  nHelpID = id;
  if (step->fTime > 0)
    _showTimerID.once(step->fTime, [this] { realShowHelp(); });
  else
    realShowHelp();
}

void ZQNoviceManager::realShowHelp() {
  // The row must exist; showHelp() has checked it before nHelpID was set.
  const ZQCsvNovicehelp& step = *stepOf(nHelpID);
  // Has to be read before doSPFunc(), which may open or close the button bars and so change the
  // answer.
  const bool wasInSight = isInSight(mainButtonOf(step));
  doSPFunc(step.iSPFunc);
  const bool anchored = isPointing(step) || isFlyIn(step) || step.iHelpType == EHelpType::eNewActivity;
  if (anchored && !_findAnchor(step)) {
    // The step's own action hides its button: waiting for that, it would turn the player away each time.
    if (wasInSight) _mainButton.reset();
    return;
  }
  // Set only once the control is found. Until then csvHelp stays null, and closing such a step
  // reports nothing and leads to no next one.
  csvHelp = &step;
  if (step.iHelpType == EHelpType::eLegendWeapon)
    uilegendweaponstart::Instance().playFuncOpen(step);
  else if (isFlyIn(step))
    uinewsystem::Instance().playFuncOpen(step);

  // A step with its own sound cuts off the one before; a silent step lets it play on.
  if (!isNullorEmpty(step.strSound)) {
    if (_soundID) CS_StopSound(*_soundID);
    _soundID = ZQSceneManager::Instance().playSound(step.strSound);
  }
  if (step.bStopWalk) ZQActorMain::Instance().endWalk();
  if (step.iHelpType == EHelpType::eScreenZoom)
    uiscreenzoom::Instance().SetShow(true);
  else
    uinovicehelp::Instance().show();
  _bHelpWork = true;
  // Kept in a member so that _resetHelpState() can hide the group again.
  uiobjGroupNovice = uiobjHelp->FindChild("group_novice");
  uiobjGroupNovice->SetActive(true);
  _startTimers(step);
  // Sent only when the step is really on display. A step that is put aside and restored passes
  // here again and is reported anew.
  report<StartNoviceHelpNtfC2G>(step.iID);
}

void ZQNoviceManager::_startTimers(const ZQCsvNovicehelp& step) {
  // The existence time goes first: if both times are set, autoNext() is not scheduled.
  if (step.fExistTime > 0)
    _exitTimerID.once(step.fExistTime, [this] { autoExit(); });
  else if (step.fAutoNextTime > 0)
    _nextTimerID.once(step.fAutoNextTime, [this] { autoNext(); });
}

// Brings the task tracker or the button bars into the state that the step asks for, ahead of the
// search for its control. One that isn't shown is left alone.
void ZQNoviceManager::doSPFunc(int func) {
  uitaskarea& tracker = uitaskarea::Instance();
  uimainsystembutton& hub = uimainsystembutton::Instance();
  if (tracker.IsShow()) {
    if (func == EHelpSPFunc::eMeInfo) tracker.showType(uitaskarea::SelectType::Task);
    if (func == EHelpSPFunc::eMeTeam) tracker.showType(uitaskarea::SelectType::Team);
  }
  if (hub.IsShow()) {
    if (func == EHelpSPFunc::eMainBottom) hub.showMainBottom();
    if (func == EHelpSPFunc::eMainTop1) hub.showMainTop1();
    if (func == EHelpSPFunc::eMainTop2) hub.showMainTop2();
    if (func == EHelpSPFunc::eMainButtomClose) hub.closeMainBottom();
  }
}

// Fills dlgHelp, uiobjHelp and uiobjPath and tells whether the control was found. On failure
// _mainButton and _lastTryOpenDlg remain, as they tell update() and tryRestore() what to wait for.
bool ZQNoviceManager::_findAnchor(const ZQCsvNovicehelp& step) {
  const std::optional<int> button = _mainButton = mainButtonOf(step);
  if (button) {
    dlgHelp = &uimainsystembutton::Instance();
    uiobjHelp = uimainsystembutton::Instance().getButtonUIObj(*button).first;
  } else {
    std::tie(dlgHelp, uiobjHelp) = UIManager::Instance().getUIByPath(step.strControlID);
  }
  // A hidden dialog keeps its controls for a while.
  const bool shown = dlgHelp && dlgHelp->IsShow();
  if (!shown) uiobjHelp = {};
  if (uiobjHelp && !button && isInList(step)) uiobjHelp = _findListItem(step, uiobjHelp);
  if (uiobjHelp) {
    uiobjPath = uiobjHelp->GetFullPath();
    return true;
  }

  if (!button)
    trace(nHelpID, " not found:" + step.strControlID);
  else
    trace(nHelpID, " not found button:" +
                       (step.iHelpType == EHelpType::eNewActivity ? "Activity" : std::to_string(*button)));
  // A closed dialog is remembered for tryRestore(), and one that is only fake-hidden is also
  // watched by update(). If the dialog is open and just lacks the control, no dialog is
  // remembered.
  _bWaitsForUnhide = shown && dlgHelp->IsFakeHidden();
  if (!shown || _bWaitsForUnhide) _lastTryOpenDlg = dlgHelp;
  dlgHelp = nullptr;
  return false;
}

UIObject ZQNoviceManager::_findListItem(const ZQCsvNovicehelp& step, const UIObject& list) const {
  const int wanted = step.iCategoryID;
  // Positions count from 1 and rows from 0: position 3 centres row 2, and anything below 1 finds
  // nothing.
  if (step.iIndexCategory == kItemAtPosition) {
    const UIObject item = wanted >= 1 ? centred(list, wanted - 1) : UIObject();
    if (!item) trace(nHelpID, " not found listItemIndex:" + std::to_string(wanted));
    return item;
  }

  std::optional<int> position;
  // The first match stays for kFirstItemWithNumber, while kLastItemWithNumber lets later ones
  // replace it: with numbers 7, 5, 7 and 7 wanted, the position is 1 or 3. For the first match in
  // a looping list, the dialog itself has to do the search, which two dialogs here can.
  if (step.iIndexCategory == kLastItemWithNumber || !list->IsListLoopMode()) {
    for (int index = 0; index < list->GetListItemCount(); ++index)
      if (list->GetListItemByIndex(index)->GetUserDataNumber() == wanted &&
          (!position || step.iIndexCategory == kLastItemWithNumber))
        position = index + 1;
  } else if (dlgHelp == &uipackage::Instance()) {
    position = uipackage::Instance().findListLoopIndexByID(list, wanted);
  } else if (dlgHelp == &uiactivitylist::Instance()) {
    position = uiactivitylist::Instance().findListLoopIndexByID(list, wanted);
  } else {
    print(
        formatText("HelpID:%d Loop list not support positioning the listitem by userdatanumber . plz add the "
                   "function findListLoopIndexByID  ",
                   nHelpID));
  }
  if (position) return centred(list, *position - 1);
  trace(nHelpID, " not found iCategoryID:" + std::to_string(wanted));
  return {};
}

// ---- ending

void ZQNoviceManager::onUIObjectEvent(const std::string& path, int event) {
  // Stands before the checks, so events count as activity even when no step is on display.
  setNotIdle();
  // Only an arrow or hand step on display reacts to touches. With bIsButtonNextOn a touch anywhere
  // ends it; otherwise it must hit the control or something inside it, and a miss is passed to the
  // view.
  if (!csvHelp || !_bHelpWork || !isPointing(*csvHelp) || std::ranges::count(kTouches, event) == 0) return;
  // By whole names: row 1 is no part of row 10.
  if (csvHelp->bIsButtonNextOn || path == uiobjPath || path.starts_with(uiobjPath + "/"))
    closeHelp(true);
  else
    uinovicehelp::Instance().onTouchMiss();
}

void ZQNoviceManager::closeHelpEX(const Ending& ending) {
  // Taken before the reset, which clears csvHelp.
  const ZQCsvNovicehelp* step = csvHelp;
  _resetHelpState();
  // The reset keeps nHelpID; clearing it here prevents an ended step from being restored.
  nHelpID = 0;
  if (!step) return;
  if (ending.report && step->iRelink != 0) report<EndNoviceHelpReqC2G>(step->iRelink);
  if (ending.skipped && step->iSkipHeadID != 0) report<EndNoviceHelpReqC2G>(step->iSkipHeadID);
  if (step->bMainTaskAuto && (ending.goOn || ending.skipped)) ZQTask::Instance().pathFindMainTask();
  // Comes last, because it sets up the state of the next step, which the reset above would wipe
  // out.
  if (ending.goOn) showHelp(step->iNextID);
}

void ZQNoviceManager::_resetHelpState() {
  // All three timers stop, so that no callback of the old step can act on the one that follows.
  _showTimerID.stop();
  _exitTimerID.stop();
  _nextTimerID.stop();
  std::exchange(uiobjGroupNovice, {})->SetActive(false);
  _lastTryOpenDlg = dlgHelp = nullptr;
  _mainButton.reset();
  csvHelp = nullptr;
  uiobjHelp = {};
  uiobjPath.clear();
  _bHelpWork = _bWaitsForUnhide = false;
  uinovicehelp::Instance().SetShow(false);
}

// ---- putting aside and restoring

void ZQNoviceManager::update() {
  updateIdleAuto();
  // A remembered dialog that is no longer fake-hidden restores the step, and so does an awaited
  // main button that has come into sight. Otherwise the step on display is checked, and put aside
  // if its control is gone.
  if (_bWaitsForUnhide && _lastTryOpenDlg->IsShow() && !_lastTryOpenDlg->IsFakeHidden())
    return tryRestore(*_lastTryOpenDlg);
  // During a step's starting delay _mainButton is still empty, so this doesn't start the delay
  // over on every update.
  if (!_bHelpWork && isInSight(_mainButton)) return showHelp(nHelpID);
  if (!_bHelpWork || !csvHelp || !dlgHelp) return;
  uibase* dialog = dlgHelp;
  // The hub may show another button there by now. Ids tell: a host may have several handles for one item.
  const bool moved =
      _mainButton && uimainsystembutton::Instance().getButtonUIObj(*_mainButton).first->GetUniqueID() !=
                         uiobjHelp->GetUniqueID();
  // A fly-in hides its own target.
  if (dialog->IsShow() && !dialog->IsFakeHidden() &&
      (isFlyIn(*csvHelp) || (uiobjHelp->IsActiveInHierarchy() && !moved)))
    return;
  trace(nHelpID, " ui is inactive , stop help");
  // The reset clears the button and the remembered dialog, so both are put back after it. nHelpID
  // survives by itself, and since closeHelpEX() isn't involved, no end is reported.
  const std::optional<int> mainButton = _mainButton;
  _resetHelpState();
  _mainButton = mainButton;
  _lastTryOpenDlg = dialog;
  _bWaitsForUnhide = dialog->IsFakeHidden();
}

void ZQNoviceManager::tryRestore(uibase& dialog) {
  // Dialogs other than the remembered one are ignored, as is a call when no step is wanted.
  if (nHelpID == 0 || &dialog != _lastTryOpenDlg) return;
  trace(nHelpID, " restored when ui showing");
  showHelp(nHelpID);
}

void ZQNoviceManager::onMapChangeFinish() {
  // Starts the wanted step from the beginning on the new map; if there is none, the id is 0 and
  // nothing happens.
  if (ZQSceneManager::Instance().getSceneState() == ZQSceneManager::ESceneState::Game) showHelp(nHelpID);
}

// ---- help for a player who stands about

void ZQNoviceManager::setNotIdle() { _fLastIdleTime = playTime(); }

void ZQNoviceManager::updateIdleAuto() {
  if (UIManager::Instance().getUIState() != UIConstants::UISTATE_MAIN) return;
  const ZQConfig& config = ZQConfig::Instance();
  const ZQActorMain& me = ZQActorMain::Instance();
  const int level = me.getLevel();
  // The start level is included and the end level isn't: with 10 and 30, levels 10 to 29 qualify,
  // less those in the skip list.
  if (level < config.nNoviceAutoStartLv || level >= config.nNoviceAutoEndLv ||
      config.dicNoviceAutoSkip.contains(level))
    return;
  uitaskarea& tracker = uitaskarea::Instance();
  // Each of these sets the clock back, so the full time must pass without a break. The returns
  // above leave the clock as it is.
  if (nHelpID != 0 || !me.isIdle() ||
      ZQSceneManager::Instance().getUIMode() != UIConstants::UIMode_MAINCITY || !tracker.IsShow() ||
      !tracker.isSelectedTask() || isTalking())
    return setNotIdle();
  if (playTime() - _fLastIdleTime < config.fNoviceAutoTime) return;
  showHelp(config.nNoviceAutoID);
  // Set back even if the configured id has no row, so the next attempt waits the full time again.
  setNotIdle();
}

}  // namespace zq

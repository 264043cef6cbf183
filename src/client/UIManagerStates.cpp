// UI states, their dialogs and canvases, the HUD, and the UI modes of maps.
#include <algorithm>

#include "activity/uiactivityconfirm.h"
#include "activity/uiactivityfindback.h"
#include "activity/uiactivityqueue.h"
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "equip/uiequipmain.h"
#include "host/Dialogs.h"
#include "task/uinovicehelpmove.h"
#include "task/uitaskdialog.h"
#include "task/uitaskinteract.h"
#include "team/ZQTeamFollow.h"
#include "ui/Countdown.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvUichanging.h"
#include "ui/ZQCsvUimode.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

void setShow(std::string_view name, bool show) {
  // A name that finds no dialog is passed over in silence, so the lists below may name dialogs
  // that aren't there.
  if (uibase* dialog = uibase::find(name)) dialog->SetShow(show);
}

bool isShown(std::string_view name) {
  uibase* dialog = uibase::find(name);
  return dialog && dialog->IsShow();
}

// The dialog's own way to show, if it has one.
void callShow(std::string_view name) {
  const UIDialogEntry* entry = findDialogEntry(name);
  if (entry && entry->show) return entry->show();
  setShow(name, true);
}

// The dialog that makes a temporary state, and ends with it; null for all others.
const char* overlayOf(int state) {
  switch (state) {
    case UIConstants::UISTATE_WATCH:
      return "uicutscene2";
    case UIConstants::UISTATE_VIDEO:
      return "uicutscene";
    case UIConstants::UISTATE_PHOTO:
      return "uiphoto";
    default:
      return nullptr;
  }
}

void endOverlay(int state) {
  // A state without an overlay, or one whose dialog is already hidden, is left alone, so this can
  // be called for any state and more than once.
  if (const char* overlay = overlayOf(state); overlay && isShown(overlay)) setShow(overlay, false);
}

bool isScreenTaken() {
  return std::ranges::any_of(UIDlgSet::Instance().all(),
                             [](uibase* dialog) { return dialog->IsCover() && dialog->IsShow(); });
}

bool isOnHUD(uibase& dialog) { return dialog.GetCanvasType() == UIConstants::CANVAS_HUD; }

// Only for these do cover and coverAll set the fake hiding. The mark of any other dialog is left
// as it is.
bool isCoverable(uibase& dialog) {
  return isOnHUD(dialog) || dialog.IsNeeded() || Countdown::answersIn(dialog);
}

// What a dungeon asks for shows also while it has hidden the HUD. But nothing in the bag is used unseen.
bool isAskedFor(const uibase& dialog) {
  uitaskinteract& interaction = uitaskinteract::Instance();
  return &dialog == &uinovicehelpmove::Instance() ||
         (&dialog == &interaction && !interaction.isShowRegionItem());
}

// Whether a state hides what shows under it.
bool hides(int state, uibase& dialog) {
  switch (state) {
    case UIConstants::UISTATE_WATCH:
      return true;
    case UIConstants::UISTATE_VIDEO:
      return isOnHUD(dialog);
    case UIConstants::UISTATE_PHOTO:
      // The player walks about while he looks for a picture.
      return dialog.IsNeeded() || (isOnHUD(dialog) && dialog.getName() != std::string_view("uijoystick"));
    default:
      return false;
  }
}

// What shows of the main screen before its end would count as the new map's, and not be filled for it.
bool isMapAwaited() { return !ZQSceneManager::Instance().bLoadFinished; }

// The row lists the modes that allow the dialog, or with bDeactivedbymode those that forbid it.
// With 1 and 2 listed, mode 1 gives true and mode 3 false; with the flag set, it is the other way
// round.
bool allows(const ZQCsvUimode& row, int mode) {
  return (std::ranges::count(row.listIUimode, mode) > 0) != row.bDeactivedbymode;
}

}  // namespace

UIManager::UIManager() : _nMainState(UIConstants::UISTATE_START), _nOldState(UIConstants::UISTATE_START) {}

void UIManager::setUIState(int state) {
  // Has to come first, as setMapState compares covers and dialogs with _nMapChange.
  beginMapChange();
  setMapState(state);
}

// Puts a new main state under whatever belongs to the current map change. Covers from an earlier
// change are ended, while covers and dialogs that already carry the current number survive: at
// change 7, a cover marked 6 goes and one marked 7 stays.
void UIManager::setMapState(int state) {
  const int before = getUIState();
  if (state != _nMainState) endOverlay(_nMainState);
  _nMainState = state;
  // Taken out first: one that ends may set off another.
  const std::vector<Cover> covers = _covers;
  const auto isOld = [this](const Cover& cover) { return cover.mapChange != _nMapChange; };
  std::erase_if(_covers, isOld);
  for (const Cover& cover : covers)
    if (isOld(cover)) endOverlay(cover.state);
  // Entering the state that is already on top must not overwrite the memory of the one before it.
  if (getUIState() != before) _nOldState = before;
  hideUIDlg(state, [this](const uibase& dialog) { return dialog.getMapChange() == _nMapChange; });
  showState(state);
  // Main state first, then the covers in the order they were entered, so the newest has the last
  // word on the canvases. A copy is walked because showing a dialog may enter or leave a state and
  // so change _covers.
  for (const Cover& cover : std::vector(_covers)) showState(cover.state);
}

void UIManager::enterTemporaryState(int state) {
  const int before = getUIState();
  // A state that is entered again moves to the top instead of standing in the list twice, and gets
  // the current map change.
  std::erase_if(_covers, [state](const Cover& cover) { return cover.state == state; });
  _covers.push_back({state, _nMapChange});
  if (state != before) _nOldState = before;
  // The main screen waits under an overlay, which closes windows only.
  const bool overlaid = overlayOf(state);
  // A state without an overlay spares nothing here, so what closes is decided by its row alone.
  hideUIDlg(state, [overlaid](uibase& dialog) {
    return overlaid && (dialog.IsNeeded() || dialog.GetCanvasType() != UIConstants::CANVAS_Windows);
  });
  showState(state);
}

// Takes a state away wherever it stands in the list. If it is the main state instead, UISTATE_MAIN
// takes its place; if it is neither, only its overlay is ended.
void UIManager::leaveTemporaryState(int state) {
  endOverlay(state);
  const int before = getUIState();
  if (std::erase_if(_covers, [state](const Cover& cover) { return cover.state == state; }) == 0) {
    if (state != _nMainState) return;
    _nMainState = UIConstants::UISTATE_MAIN;
  }
  // A HUD hidden by hideBasicUI stays hidden after a photo, but comes back when any other
  // temporary state ends.
  if (state != UIConstants::UISTATE_PHOTO) _hudHiddenIn.reset();
  // The state lay under another one, so what is on top hasn't changed: it is enough to work out
  // anew what is hidden, and _nOldState stays.
  if (state != before) return coverAll();
  _nOldState = before;
  showState(getUIState());
}

// Opens what belongs to a state and sets the canvases; closing the rest is up to the callers, who
// do it beforehand through hideUIDlg. The covering is renewed first because the callers have just
// changed the main state or the covers.
void UIManager::showState(int state) {
  coverAll();
  if (const char* overlay = overlayOf(state)) setShow(overlay, true);
  switch (state) {
    case UIConstants::UISTATE_LOGIN:
      callShow("uilogin");
      setShow("uinotice", true);
      setShow("uiectypeblack", false);
      setShow("uikickoff", false);
      uitaskdialog::Instance().close();
      break;
    case UIConstants::UISTATE_CREATE:
      callShow("uicreaterole");
      uitaskdialog::Instance().close();
      break;
    case UIConstants::UISTATE_SELECT:
      setShow("uichooserole", true);
      uitaskdialog::Instance().close();
      break;
    case UIConstants::UISTATE_MAIN: {
      // Leaves the switch and not the method, so the canvases and the common dialogs below are set
      // even while the map is still loading.
      if (isMapAwaited()) break;
      showHUD();
      for (const char* dialog : {"uiactornumber", "uiactorhead", "uichatbubble"}) setShow(dialog, true);
      const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
      setShow("uinightdark", map && map->bIsNight);
      uiactivityfindback::Instance().autoShow();
      uiactivityconfirm::Instance().autoShow();
      uiactivityqueue::Instance().autoShow();
      uitaskdialog::Instance().autoShow();
      break;
    }
    case UIConstants::UISTATE_VIDEO:
      setShow("uichatbubble", true);
      break;
    case UIConstants::UISTATE_HOUSE:
      showHUD();
      for (const char* dialog : {"uihouse", "uiactornumber", "uiactorhead", "uichatbubble"})
        setShow(dialog, true);
      setShow("uiphaseaward", false);
      break;
    case UIConstants::UISTATE_LOADING:
      setShow("uiloading", true);
      break;
    case UIConstants::UISTATE_PHOTO:
      setShow("uijoystick", true);
      break;
  }

  const bool watch = state == UIConstants::UISTATE_WATCH;
  // All four canvases are set on each call, so nothing is left over from the state before.
  // Watching leaves just the cutscene canvas on, a video adds it to the other three, and a photo
  // switches off the world space.
  CS_SetCanvasEnable(UIConstants::CANVAS_Windows, !watch);
  CS_SetCanvasEnable(UIConstants::CANVAS_WorldSpace, !watch && state != UIConstants::UISTATE_PHOTO);
  CS_SetCanvasEnable(UIConstants::CANVAS_HUD, !watch);
  CS_SetCanvasEnable(UIConstants::CANVAS_CutScene, watch || state == UIConstants::UISTATE_VIDEO);

  setShow("uiclickeffect", true);
  setShow("uinotification", true);
  callShow("uidebug");
}

void UIManager::hideAllUIDlg(std::optional<int> state) {
  // Without a state there is no row either, so everything that shows is closed except dialogs
  // marked KeptByStates.
  hideUIDlg(state, [](const uibase&) { return false; });
}

// The state's row decides how much closes. With no row, or with bAllClose, every dialog that shows
// goes, except those marked KeptByStates and those in listStrUIKeep. Otherwise just the windows in
// listStrUIClose go. In both cases the caller can spare more through stays.
template <class Stays>
void UIManager::hideUIDlg(std::optional<int> state, Stays stays) {
  // Up for as long as the dialogs are being closed, so that code reached through SetShow can tell
  // this from a single dialog closing.
  isHidingUI = true;
  const ZQCsvUichanging* row = state ? ZQCsvUichangingManager::Instance().getDataByUIState(*state) : nullptr;
  if (!row || row->bAllClose) {
    const auto isKept = [row](const uibase& dialog) {
      return dialog.is(uibase::KeptByStates) ||
             (row && std::ranges::count(row->listStrUIKeep, dialog.getName()) > 0);
    };
    UIDlgSet::Instance().each([&](uibase& dialog) {
      if (dialog.IsShow() && !isKept(dialog) && !stays(dialog)) dialog.SetShow(false);
    });
  } else {
    for (const std::string& name : row->listStrUIClose) {
      uibase* dialog = getDlgByName(name, true);
      // A listed name counts only if its dialog is on the windows canvas; one on the HUD stays
      // even if the table names it.
      if (dialog && dialog->IsShow() && dialog->GetCanvasType() == UIConstants::CANVAS_Windows &&
          !stays(*dialog))
        dialog->SetShow(false);
    }
  }
  isHidingUI = false;
}

void UIManager::hideBasicUI() {
  // The number of the map change is stored and not a plain flag, so the hiding lapses by itself:
  // set during change 7, it no longer matches at 8.
  _hudHiddenIn = _nMapChange;
  coverAll();
}

void UIManager::showBasicUI() {
  // Must be reset before coverAll, which would otherwise hide the HUD again.
  _hudHiddenIn.reset();
  coverAll();
  showHUD();
}

// Fills the HUD in the main and house states and does nothing in any other, so callers needn't
// check the state first.
void UIManager::showHUD() {
  const bool house = getUIState() == UIConstants::UISTATE_HOUSE;
  if (!house && getUIState() != UIConstants::UISTATE_MAIN) return;
  // What takes the screen ends with showBasicUI.
  if (isScreenTaken() || isMapAwaited()) return;
  // Whoever follows a team is led, so he gets no joystick.
  setShow("uijoystick", !ZQTeamFollow::Instance().isWork());
  setShow("uimapinfo", true);
  const bool peace = ZQSceneManager::Instance().isPeaceMode();
  // In the main state exactly one of the two battle panels shows, depending on peace; in the house
  // neither does.
  setShow("uibattle", !house && !peace);
  setShow("uibattlenofight", !house && peace);
  for (const char* dialog : {"uimainrole", "uitargetmonster", "uinews", "uiectypego"}) setShow(dialog, true);
  setShow("uihug", ZQActorMain::Instance().isHugged() || ZQActorMain::Instance().isHugging());
  // Comes last so that the map's mode can still close what was shown above.
  doUIMode();
}

bool UIManager::isCovered(uibase& dialog, bool screenTaken) {
  const auto covers = [&](int state) { return hides(state, dialog); };
  // One hiding state is enough, even if it lies under others that hide nothing.
  if (covers(_nMainState) || std::ranges::any_of(_covers, covers, &Cover::state)) return true;
  // A taken screen hides the whole HUD, while hideBasicUI spares what isAskedFor names. Dialogs
  // off the HUD are touched by neither.
  return isOnHUD(dialog) && (screenTaken || (_hudHiddenIn == _nMapChange && !isAskedFor(dialog)));
}

void UIManager::cover(uibase& dialog) {
  if (isCoverable(dialog)) dialog.SetFakeHidden(isCovered(dialog, isScreenTaken()));
}

void UIManager::coverAll() {
  // Worked out once for the whole pass, since it walks all the dialogs itself.
  const bool screenTaken = isScreenTaken();
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (isCoverable(dialog)) dialog.SetFakeHidden(isCovered(dialog, screenTaken));
  });
  // The finger can't let go of a button that has gone.
  uibase* speaker = ZQChat::Instance().getSpeaker();
  if (speaker && isCovered(*speaker, screenTaken)) ZQChat::Instance().voiceCancel();
}

// Sets the mark without asking the states, so for coverable dialogs it holds only until the next
// cover or coverAll.
void UIManager::setFakeHiddenUI(bool hidden, int canvas) {
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (dialog.GetCanvasType() == canvas) dialog.SetFakeHidden(hidden);
  });
}

void UIManager::setShowUI(bool show, int canvas) {
  // Needed dialogs can be shown this way but not hidden.
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (dialog.GetCanvasType() == canvas && (show || !dialog.IsNeeded())) dialog.SetShow(show);
  });
}

void UIManager::doUIMode() {
  const int mode = ZQSceneManager::Instance().getUIMode();
  CS_SetUIMode(mode);
  callShow("uiphaseaward");
  for (const ZQCsvUimode* row : ZQCsvUimodeManager::Instance().getDatas()) {
    const UIDialogEntry* entry = findDialogEntry(row->strUiname);
    // A row whose name has no dialog entry is skipped, so the table may list more than there is.
    if (!entry) continue;
    // A dialog with its own way to show is opened by it, but closing goes through SetShow for all
    // of them.
    if (const bool allowed = allows(*row, mode); allowed && entry->show)
      entry->show();
    else
      entry->dialog().SetShow(allowed, true);
  }
}

bool UIManager::isAllowedByUIMode(std::string_view dialog) {
  const ZQCsvUimode* row = ZQCsvUimodeManager::Instance().getDataByUiname(dialog);
  // A dialog without a row is allowed in every mode.
  return !row || allows(*row, ZQSceneManager::Instance().getUIMode());
}

void UIManager::hideAllSystemUI() {
  setShow("uipetmain", false);
  uiequipmain::Instance().showUI(uiequipmain::None);
  for (const char* dialog :
       {"uimallmain", "uiteam", "uiteamfinder", "uiteamnearby", "uibigminimap", "uitower", "uifriends",
        "uifashion", "uidrug", "uichatmain", "uiectypebattlemain"})
    setShow(dialog, false);
}

// Works as a switch: the first call clears the screen for the shot, the next brings it back. What
// was open isn't remembered; the second call closes what the current state doesn't want and then
// opens what belongs to it.
void UIManager::setForShot() {
  _hideForShot = !_hideForShot;
  if (_hideForShot) return hideAllUIDlg();
  hideAllUIDlg(getUIState());
  showState(getUIState());
}

}  // namespace zq

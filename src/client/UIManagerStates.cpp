// UI states, their dialogs and canvases, the HUD, and the UI modes of maps.
#include <algorithm>

#include "activity/uiactivityconfirm.h"
#include "activity/uiactivityfindback.h"
#include "activity/uiactivityqueue.h"
#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "equip/uiequipmain.h"
#include "host/Dialogs.h"
#include "task/uitaskdialog.h"
#include "team/ZQTeamFollow.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvUichanging.h"
#include "ui/ZQCsvUimode.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// No change of state hides these: touch effect, notices, questions, and what covers the change itself.
constexpr std::string_view kAlwaysKept[] = {"uiclickeffect",
                                            "uinotification",
                                            "uinotificationscroll",
                                            "uiloading",
                                            "uiectypeblack",
                                            "uitrans",
                                            "uiupdate",
                                            "uiwhitebossversus",
                                            "uimessagebox",
                                            "uimessageboxcountdown",
                                            "uimessageboxspecial",
                                            "uianswermarriage",
                                            "uifakescreen"};

void setShow(std::string_view name, bool show) {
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
  if (const char* overlay = overlayOf(state); overlay && isShown(overlay)) setShow(overlay, false);
}

bool allows(const ZQCsvUimode& row, int mode) {
  return (std::ranges::count(row.listIUimode, mode) > 0) != row.bDeactivedbymode;
}

}  // namespace

UIManager::UIManager() : _nCurState(UIConstants::UISTATE_START), _nOldState(UIConstants::UISTATE_START) {}

void UIManager::setUIState(int state) {
  for (const int under : std::exchange(_statesUnder, {})) endOverlay(under);
  if (state != _nCurState) endOverlay(_nCurState);
  changeState(state);
}

void UIManager::enterTemporaryState(int state) {
  if (state != _nCurState) {
    std::erase(_statesUnder, state);
    _statesUnder.push_back(_nCurState);
  }
  changeState(state);
}

void UIManager::leaveTemporaryState(int state) {
  endOverlay(state);
  if (state != _nCurState) {
    std::erase(_statesUnder, state);
    return;
  }
  int next = _nOldState;
  if (!_statesUnder.empty()) {
    next = _statesUnder.back();
    _statesUnder.pop_back();
  }
  if (next != _nCurState) _nOldState = std::exchange(_nCurState, next);
  // A talk that waits there keeps the HUD hidden, the joystick of photo mode with it.
  hideBasicUI();
  showState(next);
}

void UIManager::changeState(int state) {
  if (state != _nCurState) _nOldState = std::exchange(_nCurState, state);
  if (state == UIConstants::UISTATE_LOADING) _loadingSince = playTime();
  hideAllUIDlg(state);
  if (state != UIConstants::UISTATE_LOADING && !overlayOf(state)) _loadingSince.reset();
  showState(state);
}

void UIManager::showState(int state) {
  const char* overlay = overlayOf(state);
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (dialog.IsNeeded()) dialog.SetFakeHidden(overlay);
  });
  if (overlay) {
    hideBasicUI();
    setShow(overlay, true);
  }
  switch (state) {
    case UIConstants::UISTATE_LOGIN:
      callShow("uilogin");
      setShow("uinotice", true);
      setShow("uiectypeblack", false);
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
      showBasicUI();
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
      showBasicUI();
      for (const char* dialog : {"uihouse", "uiactornumber", "uiactorhead", "uichatbubble"})
        setShow(dialog, true);
      setShow("uiphaseaward", false);
      break;
    case UIConstants::UISTATE_LOADING:
      setShow("uiloading", true);
      break;
    case UIConstants::UISTATE_PHOTO:
      if (uibase* joystick = uibase::find("uijoystick")) {
        joystick->SetFakeHidden(false);
        joystick->SetShow(true);
      }
      break;
  }

  const bool watch = state == UIConstants::UISTATE_WATCH;
  CS_SetCanvasEnable(UIConstants::CANVAS_Windows, !watch);
  CS_SetCanvasEnable(UIConstants::CANVAS_WorldSpace, !watch && state != UIConstants::UISTATE_PHOTO);
  CS_SetCanvasEnable(UIConstants::CANVAS_HUD, !watch);
  CS_SetCanvasEnable(UIConstants::CANVAS_CutScene, watch || state == UIConstants::UISTATE_VIDEO);

  setShow("uiclickeffect", true);
  setShow("uinotification", true);
  callShow("uidebug");
}

void UIManager::hideAllUIDlg(std::optional<int> state) {
  isHidingUI = true;
  // The main screen waits under an overlay, which closes windows only. And what has opened while a map was
  // loading is that map's.
  const bool covered = state && overlayOf(*state);
  const bool arrives = state == UIConstants::UISTATE_MAIN && _loadingSince;
  const auto waits = [&](uibase& dialog) {
    return (covered || (arrives && dialog.getLifeTime() >= _loadingSince)) &&
           (dialog.IsNeeded() || dialog.GetCanvasType() != UIConstants::CANVAS_Windows);
  };
  const ZQCsvUichanging* row = state ? ZQCsvUichangingManager::Instance().getDataByUIState(*state) : nullptr;
  if (!row || row->bAllClose) {
    std::unordered_set<std::string_view> kept(std::begin(kAlwaysKept), std::end(kAlwaysKept));
    if (row) kept.insert(row->listStrUIKeep.begin(), row->listStrUIKeep.end());
    // It has closed the connection: without its answer the player would stay in a world without a server.
    if (state != UIConstants::UISTATE_LOGIN) kept.insert("uikickoff");
    UIDlgSet::Instance().each([&](uibase& dialog) {
      if (!kept.contains(dialog.getName()) && dialog.IsShow() && !waits(dialog)) dialog.SetShow(false);
    });
  } else {
    for (const std::string& name : row->listStrUIClose) {
      uibase* dialog = getDlgByName(name, true);
      if (dialog && dialog->IsShow() && dialog->GetCanvasType() == UIConstants::CANVAS_Windows &&
          !waits(*dialog))
        dialog->SetShow(false);
    }
  }
  isHidingUI = false;
}

void UIManager::showBasicUI() {
  const bool house = _nCurState == UIConstants::UISTATE_HOUSE;
  if (!house && _nCurState != UIConstants::UISTATE_MAIN) return;
  // These hide the HUD, and call this again when they close.
  if (isShown("uinpctalk") || isShown("uitasktake") || isShown("uitaskdialog")) return;
  setFakeHiddenBasicUI(false);
  setShow("uijoystick", !ZQTeamFollow::Instance().isWork());
  setShow("uimapinfo", true);
  const bool peace = ZQSceneManager::Instance().isPeaceMode();
  setShow("uibattle", !house && !peace);
  setShow("uibattlenofight", !house && peace);
  for (const char* dialog : {"uimainrole", "uitargetmonster", "uinews", "uiectypego"}) setShow(dialog, true);
  setShow("uihug", ZQActorMain::Instance().isHugged() || ZQActorMain::Instance().isHugging());
  doUIMode();
}

void UIManager::setFakeHiddenBasicUI(bool hidden) { setFakeHiddenUI(hidden, UIConstants::CANVAS_HUD); }

void UIManager::setFakeHiddenUI(bool hidden, int canvas) {
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (dialog.GetCanvasType() == canvas) dialog.SetFakeHidden(hidden);
  });
}

void UIManager::setShowUI(bool show, int canvas) {
  UIDlgSet::Instance().each([&](uibase& dialog) {
    if (dialog.GetCanvasType() == canvas) dialog.SetShow(show);
  });
}

void UIManager::doUIMode() {
  const int mode = ZQSceneManager::Instance().getUIMode();
  CS_SetUIMode(mode);
  callShow("uiphaseaward");
  for (const ZQCsvUimode* row : ZQCsvUimodeManager::Instance().getDatas()) {
    const UIDialogEntry* entry = findDialogEntry(row->strUiname);
    if (!entry) continue;
    if (const bool allowed = allows(*row, mode); allowed && entry->show)
      entry->show();
    else
      entry->dialog().SetShow(allowed, true);
  }
}

bool UIManager::isAllowedByUIMode(std::string_view dialog) {
  const ZQCsvUimode* row = ZQCsvUimodeManager::Instance().getDataByUiname(dialog);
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

void UIManager::setForShot() {
  _hideForShot = !_hideForShot;
  if (_hideForShot)
    hideAllUIDlg();
  else
    changeState(_nCurState);
}

}  // namespace zq

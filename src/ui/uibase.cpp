/*
 * Passes the operations of a dialog on to its host object, which GetSelfDlg fetches on first use
 * and enters in UIDlgSet. SetShow ties showing and hiding to the UI manager, the countdowns and
 * the life time by which idle dialogs are unloaded. A close records how many requests had been
 * sent, and isAwaited compares that with the count now to tell whether a late answer may open the
 * dialog again. Dialogs are found by name through a map built once.
 */
#include "ui/uibase.h"

#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"
#include "ui/Countdown.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/unregisteredDialogs.h"

namespace zq {

uibase::~uibase() = default;

HostDialog* uibase::GetSelfDlg() {
  if (!_uidlg) {
    _uidlg = CS_GetUIDlg(_name);
    // Entered once, as _uidlg stays set from here on. While the host has no such dialog, each call
    // asks again.
    if (_uidlg) UIDlgSet::Instance()._dialogs.push_back(this);
  }
  return _uidlg;
}

bool uibase::IsShow() { return GetSelfDlg() && _uidlg->IsShow(); }
bool uibase::IsLoaded() { return GetSelfDlg() && _uidlg->IsLoaded(); }
bool uibase::IsFakeHidden() { return GetSelfDlg() && _uidlg->IsFakeHidden(); }
bool uibase::SetFakeHidden(bool hidden) {
  for (Countdown* countdown : _countdowns) countdown->wait(hidden);
  return GetSelfDlg() && _uidlg->SetFakeHidden(hidden);
}
UIObject uibase::GetUIObject(const std::string& name) {
  return GetSelfDlg() ? _uidlg->GetUIObject(name) : UIObject();
}
UIObject uibase::GetUIObjectByIndex(int index) {
  return GetSelfDlg() ? _uidlg->GetUIObjectByIndex(index) : UIObject();
}
UIObject uibase::GetUIObjectByPath(const std::string& path) {
  return GetSelfDlg() ? _uidlg->GetUIObjectByPath(path) : UIObject();
}
void uibase::SetPanelLayer(int layer) {
  if (GetSelfDlg()) _uidlg->SetPanelLayer(layer);
}
int uibase::GetCanvasType() { return GetSelfDlg() ? _uidlg->GetCanvasType() : 0; }
void uibase::SetCanvasType(int canvas) {
  if (GetSelfDlg()) _uidlg->SetCanvasType(canvas);
}
void uibase::RemoveFullScreen() {
  if (GetSelfDlg()) _uidlg->RemoveFullScreen();
}

bool uibase::Preload() {
  if (!GetSelfDlg()) return false;
  // Set before the host is asked and whatever it answers: UIManager::preloadUI counts its tries by
  // this time.
  _lifeTime = playTime();
  return _uidlg->Preload();
}

void uibase::SetShow(bool show, bool byUIMode) {
  if (!GetSelfDlg()) return;
  UIManager& manager = UIManager::Instance();
  // Read before the host changes it: hiding a cover that wasn't shown mustn't bring the basic UI
  // back.
  const bool shown = _uidlg->IsShow();
  if (show) {
    // Only showing can be refused; hiding goes through even while the manager hides dialogs.
    if (manager.isHidingUI || (byUIMode && !manager.isAllowedByUIMode(_name))) return;
    manager.cancelClose(*this);
    _mapChange = manager.getMapChange();
    _requestsAtClose.reset();
  } else {
    // Must come before the host hides the dialog, because beginClose records nothing for one that
    // doesn't show.
    beginClose();
    for (Countdown* countdown : _countdowns) countdown->stop();
  }
  _uidlg->SetShow(show);
  _lifeTime = playTime();
  if (show)
    IsCover() ? manager.coverAll() : manager.cover(*this);
  else if (shown && IsCover() && !manager.isHidingUI)
    manager.showBasicUI();
  // A dialog that isn't cached goes at once, without waiting for the idle time.
  if (!show && !IsPersist() && !IsCache() && _uidlg->IsLoaded()) Unload();
}

void uibase::beginClose() {
  // The first call of a close counts. If a fade begins at 7 requests and SetShow(false) follows at
  // 8, the 7 stays, so the request made in between makes its answer awaited.
  if (!_requestsAtClose && IsShow()) _requestsAtClose = ZQDrovNetwork::Instance().getRequestCount();
}

bool uibase::isAwaited() const {
  // No record means that the dialog is open or was never closed, so an answer may show it. Closed
  // at 7, it stays closed while the count is 7 and may open at 8.
  return !_requestsAtClose || *_requestsAtClose != ZQDrovNetwork::Instance().getRequestCount();
}

void uibase::Unload() {
  if (!GetSelfDlg()) return;
  for (Countdown* countdown : _countdowns) countdown->stop();
  _uidlg->Unload();
  // Comes after the host's unload, since it drops the popups whose anchors are gone by then.
  UIManager::Instance().clearDrovUserData(*this);
}

void uibase::load() {
  createControl();
  registerFunction();
  onInit();
}

// Walks the entries rather than _dialogs, from which it erases. Dialogs that show or persist are
// left as they are.
void UIDlgSet::forgetRole() {
  for (const UIDialogEntry& entry : dialogEntries()) {
    const auto used = std::ranges::find(_dialogs, std::string_view(entry.name), &uibase::getName);
    if (used != _dialogs.end()) {
      uibase* dialog = *used;
      if (dialog->IsShow() || dialog->IsPersist()) continue;
      dialog->Unload();
      std::erase(_dialogs, dialog);
    }
    // Also reached by dialogs that were never fetched, as they can hold remembered values without
    // a host object.
    entry.renew();
  }
}

const UIDialogEntry* findDialogEntry(std::string_view name) {
  static const auto byName = [] {
    std::unordered_map<std::string_view, const UIDialogEntry*> map;
    // The keys are views of the entries' names, which must live as long as the map. Of two equal
    // names the first is kept.
    for (const auto& entry : dialogEntries()) map.emplace(entry.name, &entry);
    for (const std::string_view unregistered : unregisteredDialogs()) map.erase(unregistered);
    return map;
  }();
  const auto at = byName.find(name);
  return at == byName.end() ? nullptr : at->second;
}

uibase* uibase::find(std::string_view name) {
  const UIDialogEntry* entry = findDialogEntry(name);
  return entry ? &entry->dialog() : nullptr;
}

void uibase::bindControl(const UIObject& control, int event, Handler handler) {
  // The listener holds `this`, so the dialog must outlive its registration.
  control->RegListener(event, [this, handler](const UIEvent& raised) { (this->*handler)(raised.control); });
}

}  // namespace zq

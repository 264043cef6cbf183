// What every dialog shares. A dialog is a list of its controls (*.dialogs) and a class that derives from
// <name>auto<itself>, made from the list, and overrides what it needs.
#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "common/Singleton.h"
#include "host/Dialogs.h"

namespace zq {

class Countdown;

class uibase {
 public:
  // What closes it and what doesn't, as its list says (tools/gen/dialogs.py).
  enum Trait { ClosedByDialogs = 1, ClosedByScene = 2, ClosedWithLeague = 4, KeptByStates = 8 };

  explicit uibase(const char* name, int traits = 0) : _name(name), _traits(traits) {}
  virtual ~uibase();
  uibase(const uibase&) = delete;
  uibase& operator=(const uibase&) = delete;

  const char* getName() const { return _name; }
  bool is(Trait trait) const { return _traits & trait; }

  // The host dialog is fetched on first use; without one, every operation does nothing.
  bool IsShow();
  bool IsLoaded();
  bool Preload();
  // Showing may be refused: while the UI manager hides dialogs, and by the map's UI mode if `byUIMode`.
  void SetShow(bool show, bool byUIMode = false);
  // The host doesn't call onShow for a dialog that shows already, so this does, or `redraw` where onShow does
  // more. Either way a close that has begun is called off.
  void showOrRedraw() {
    showOrRedraw([this] { onShow(); });
  }
  template <class Redraw>
  void showOrRedraw(Redraw redraw) {
    const bool shown = IsShow();
    SetShow(true);
    if (shown) redraw();
  }
  // The same for the handler of an answer, which may come late: what the player has closed stays closed,
  // unless he has asked the servers for something since. What comes unasked opens with showOrRedraw.
  void showAnswer() {
    if (isAwaited()) showOrRedraw();
  }
  template <class Redraw>
  void showAnswer(Redraw redraw) {
    if (isAwaited()) showOrRedraw(redraw);
  }
  bool isAwaited() const;
  // It closes now, though it may still fade out.
  void beginClose();
  bool IsFakeHidden();
  bool SetFakeHidden(bool hidden);
  UIObject GetUIObject(const std::string& name);
  UIObject GetUIObjectByIndex(int index);
  UIObject GetUIObjectByPath(const std::string& path);
  HostDialog* GetSelfDlg();
  void SetPanelLayer(int layer);
  int GetCanvasType();
  void SetCanvasType(int canvas);
  void RemoveFullScreen();
  void Unload();

  // Never unloaded.
  virtual bool IsPersist() const { return false; }
  // Not unloaded each time it is hidden.
  virtual bool IsCache() const { return true; }
  // The player can neither go on without it nor open it again: a cut scene or photo mode only covers it.
  virtual bool IsNeeded() const { return false; }
  // It takes the screen: the HUD waits under it.
  virtual bool IsCover() const { return false; }
  // It is a popup that shows, and the player has touched something else.
  virtual void onTouchBeside() { SetShow(false); }
  // The change of map in which it was last shown, of UIManager::getMapChange.
  int getMapChange() const { return _mapChange; }
  // Asked by a window that has it as a page, also before it was ever loaded. The rows of a locked page are
  // neither listed nor counted for red points; one that serves several rows is asked about each.
  virtual bool getIsLock() const { return false; }
  virtual bool getRedpoint(int row) const { return false; }
  // When it was last shown, hidden or preloaded.
  std::optional<double> getLifeTime() const { return _lifeTime; }
  // Its host object has been fetched.
  bool isRegistered() const { return _uidlg != nullptr; }

  // The host calls these. `load` binds the controls, then runs onInit; it comes again after every unload.
  void load();
  virtual void onShow() {}
  virtual void onHide() {}
  virtual void onDestroy() {}

  // The dialog of a name, null when no list names it.
  static uibase* find(std::string_view name);

 protected:
  virtual void createControl() {}
  virtual void registerFunction() {}
  virtual void onInit() {}

  using Handler = void (uibase::*)(const UIObject& control);
  void bindControl(const UIObject& control, int event, Handler handler);
  // What a control does that the dialog's class doesn't handle, by the control's name
  // (client/uibaseControls.cpp).
  void defaultHandler(std::string_view control, const UIObject& object);

 private:
  friend class Countdown;
  std::vector<Countdown*> _countdowns;
  const char* _name;
  int _traits;
  HostDialog* _uidlg = nullptr;
  std::optional<double> _lifeTime;
  int _mapChange = 0;
  std::optional<int> _requestsAtClose;  // empty while it shows, and before it first has
};

// The dialogs whose host object has been fetched, in the order of first use.
class UIDlgSet final : public Singleton<UIDlgSet> {
 public:
  const std::vector<uibase*>& all() const { return _dialogs; }
  // Dialogs that join during the call get theirs too.
  template <class Call>
  void each(Call call) {
    for (std::size_t i = 0; i < _dialogs.size(); ++i) call(*_dialogs[i]);
  }
  // What a window remembers (a page, a selection, a draft) is its role's: those that are closed start anew.
  void forgetRole();

 private:
  friend class uibase;
  std::vector<uibase*> _dialogs;
};

// Every dialog that has a list, with its controls in index order; those without an index stand last.
struct UIDialogEntry {
  const char* name;
  uibase& (*dialog)();
  void (*renew)();
  void (*show)();  // null when the dialog has no show that goes without arguments
  std::span<const char* const> controls;
};
std::span<const UIDialogEntry> dialogEntries();
// Null when no list names the dialog.
const UIDialogEntry* findDialogEntry(std::string_view name);

}  // namespace zq

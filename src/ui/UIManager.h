// Which dialogs show in which phase of the game, how they come and go, the item and partner cells that every
// feature fills, and the way of every touch. What knows the features stands higher up: the cells in
// features/shared/UIManagerCells.cpp, the states, touches and animations of dialogs in client/UIManager*.cpp.
#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

#include "common/Listener.h"
#include "common/Singleton.h"
#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "core/ZQEventManager.h"
#include "host/Dialogs.h"

namespace zq {

class EquipPartInfo;
class ItemData;
class ZQPartnerData;
class uibase;
struct ZQCsvPartner;
struct ZQCsvUidlganimation;

// What an item cell shows beside its item.
struct ItemCell {
  std::optional<std::string> countText;
  // A click, or a change of the cell's toggle; the item's info without one.
  UIListener onClick;
  std::optional<double> userData;  // of the cell's button; the item id without one
  // How many are needed, shown behind how many there are; a text stands for itself.
  std::variant<std::monostate, std::int64_t, std::string> needCount;
  bool inBag = false;
  bool gray = false;
  bool rare = false;
  bool ownOnly = false;                  // with a needed number: only how many there are
  std::optional<std::int64_t> ownCount;  // in place of the count of all bags
};

// Takes the value of a progress animation each frame, and what was given with its start.
using AnimeListener = Listener<double, std::int64_t>;
// A number of the caller's choice, or the listener itself.
using AnimeKey = std::variant<const AnimeListener*, std::int64_t>;

class UIManager final : public Singleton<UIManager> {
 public:
  UIManager();

  // ---- states: which dialogs show. They are of UIConstants, as the canvases are.
  int getUIState() const { return _covers.empty() ? _nMainState : _covers.back().state; }
  // The state before the last change.
  int getUIOldState() const { return _nOldState; }
  void setUIState(int state);
  // A change of map begins. Its loading screen and its arrival are states too, but end only what was there by
  // now: what has come since is the new map's.
  void beginMapChange() { ++_nMapChange; }
  void setMapState(int state);
  int getMapChange() const { return _nMapChange; }
  // A cut scene, a camera animation, photo mode: what lies under them comes back, in whichever order they
  // end, and the HUD keeps what it shows.
  void enterTemporaryState(int state);
  void leaveTemporaryState(int state);
  // Hides what doesn't belong to a state; without one, everything but what always stays.
  void hideAllUIDlg(std::optional<int> state = std::nullopt);
  // The HUD of the main screen. Hidden, its dialogs keep what they show. It stays so until it is shown, a cut
  // scene or a talk has ended, or the map changes.
  void showBasicUI();
  void hideBasicUI();
  void setFakeHiddenBasicUI(bool hidden) { hidden ? hideBasicUI() : showBasicUI(); }
  void setFakeHiddenUI(bool hidden, int canvas);
  // Hides a dialog while something lies over it. It is called for all whenever something comes or goes that
  // covers others.
  void cover(uibase& dialog);
  void coverAll();
  void setShowUI(bool show, int canvas);
  // Shows and hides what the map's UI mode asks for.
  void doUIMode();
  bool isAllowedByUIMode(std::string_view dialog);
  // The large windows of the features.
  void hideAllSystemUI();
  // A clear screen for a picture, and back.
  void setForShot();

  // Set while dialogs are hidden for a change of state: nothing may show then.
  bool isHidingUI = false;

  // ---- life cycle
  // Start-up steps; preloadUI is false until the common dialogs are loaded.
  bool init();
  bool preloadUI();
  void update(double delta);
  void gc();
  // Called by the host.
  void onDlgShow(uibase& dialog);
  // The standard close, with the dialog's animation.
  void onDlgClose(uibase& dialog);
  // Shown again before its close had ended, a dialog stays.
  void cancelClose(uibase& dialog);
  void unloadHidenDlg();
  // A dialog was unloaded: nothing may name its controls any more.
  void clearDrovUserData(uibase& dialog);

  // Runs a bar or a number smoothly to a new value. One that runs under the same key goes on from where it
  // stands. The speed is in units a second.
  AnimeKey startAnimeProgress(double from, double to, AnimeListener& callback, double speed,
                              std::int64_t userdata = 0, std::optional<AnimeKey> key = std::nullopt);
  AnimeKey startAnimeProgressWithTime(double from, double to, AnimeListener& callback, double seconds,
                                      std::int64_t userdata = 0, std::optional<AnimeKey> key = std::nullopt);
  void updateAnimeProgress(double delta);
  void stopAnimeProgress(const AnimeKey& key);
  void stopAnimeProgressByFunc(const AnimeListener& callback);

  // ---- cells and lists. A cell is a control whose children have agreed names; those it lacks are skipped.
  void quickSetItemByItemID(const UIObject& cell, int itemId, const ItemCell& show = {});
  void quickSetPartner(const UIObject& cell, int partnerId);
  // Either may be missing: a partner that the player doesn't have, or an empty cell.
  void quickSetPartnerData(const UIObject& cell, const ZQPartnerData* partner, const ZQCsvPartner* row);
  void quickSetPartnerByStar(const UIObject& cell, int partnerId, int star);
  // Listeners: the info and the sources of the item whose id the control carries.
  void onControlItemID(const UIObject& control);
  void onSourceItemID(const UIObject& control);
  // Turns on the toggle of the item at a position from 1, or of the first with this user data.
  void setListSelect(const UIObject& list, int key, bool byUserData = false);
  // The first item whose toggle is on, and its position from 1; or all of them.
  UIObject getCurListSelectItem(const UIObject& list);
  std::optional<int> getCurListSelectItemIndex(const UIObject& list);
  std::vector<int> getCurListSelectItemIndexes(const UIObject& list);
  void quickSetListCount(const UIObject& list, int count);
  // Colours are eight hexadecimal digits: red, green, blue, opacity.
  static std::string getColorString(std::string_view text, std::string_view color);
  // The head frame of a chat line, and what lies over it.
  std::pair<std::string, std::string> getImageHeadFrame(std::optional<int> exhibitionId = std::nullopt);
  std::string getImageHeadExpression(int profession, int sex, int exhibitionId);
  // A child looked up once, for what the main screen refreshes all the time.
  UIObject findChildForMainUI(uibase& dialog, const UIObject& parent, std::string_view path);

  // ---- touches, called by the host. A path is the dialog's name and those of the controls down to the one
  // touched, joined by "/".
  void onTouchDown(double, double) {}
  void onUITouchEvent(const std::string& path, double x, double y, bool quiet);
  void onUIObjectEvent(const std::string& path, int event);
  void onScreenClick();

  // ---- lookups
  static std::string getUIDlgNameByPath(std::string_view path);
  // The control that holds the one touched.
  static std::string getUIObjectNameByPath(std::string_view path);
  uibase* getDlgByName(std::string_view name, bool onlyRegistered = false);
  uibase* getUIDlgByPath(std::string_view path);
  std::pair<uibase*, UIObject> getUIByPath(const std::string& path);

  // ---- popups beside the control that opened them
  void addPopup(uibase& dialog, const UIObject& anchor);
  // Places the dialog's panel, its control iteminfo_bg.
  void onPopupReposition(uibase& dialog);
  // The info of an item: by its item id, or by the id of one that the player holds. The show type is one of
  // uiiteminfo.
  void showInfo(int itemId, const UIObject& anchor = {}, bool quickUse = false,
                std::optional<int> showType = std::nullopt);
  void showInfo(const UInt64& guid, const UIObject& anchor = {}, bool quickUse = false,
                std::optional<int> showType = std::nullopt);
  // The part may be an empty record.
  void showInfoByMsgItem(const ItemData& item, const EquipPartInfo& part, const UIObject& anchor = {},
                         std::optional<int> showType = std::nullopt);
  // The talks with NPCs.
  void closeDialog();

 private:
  struct AnimeProgress {
    AnimeKey key;
    AnimeListener* callback = nullptr;             // null once it has ended
    ListenerList<double, std::int64_t> listeners;  // empty once the callback's owner has gone
    double value, target, speed;
    std::int64_t userdata;
  };
  AnimeProgress& animeProgress(double from, double to, AnimeListener& callback, std::int64_t userdata,
                               const std::optional<AnimeKey>& key);

  void playShow(uibase& dialog);
  void showState(int state);
  void showHUD();
  bool isCovered(uibase& dialog, bool screenTaken);
  template <class Stays>
  void hideUIDlg(std::optional<int> state, Stays stays);

  struct Cover {
    int state;
    int mapChange;  // in which it came
  };
  int _nMainState, _nOldState;
  std::vector<Cover> _covers;  // the temporary states over the main one, the latest last
  int _nMapChange = 0;         // counts them
  std::optional<int> _hudHiddenIn;
  bool _hideForShot = false;

  std::unordered_map<std::string_view, const ZQCsvUidlganimation*> _dicUIAnimation;
  std::unordered_map<const uibase*, Timer> _dicUIDelayTimer;
  std::vector<std::unique_ptr<AnimeProgress>> _animeProgress;
  std::size_t _preloadIndex = 0;
  int _preloadTries = 0;
  EventListener _onFlyMapSkill{[this](const ZQEvent&) { closeDialog(); }};

  struct CachedChild {
    UIObject parent;
    std::string path;
    UIObject control;
  };
  std::unordered_map<const uibase*, std::vector<CachedChild>> _dicCachedUIObj;
  std::unordered_map<const uibase*, UIObject> _listPops;
};
extern template class Singleton<UIManager>;

}  // namespace zq

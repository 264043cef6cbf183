// Preload and unload of dialogs, and the values that run smoothly.
#include <cmath>

#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvUidlganimation.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {

// Loads the first dialogs one after another, unloads those left hidden, and moves numbers towards
// their targets frame by frame. preloadUI does one step in a call and has to be called until it
// returns true. update takes the seconds since the last frame, moves the numbers first and then
// looks for idle dialogs. Starting or stopping a number only edits its entry in _animeProgress;
// its listeners hear of it in updateAnimeProgress, which also erases the entries that have ended.
template class Singleton<UIManager>;

namespace {

constexpr double kIdleTime = 10;  // seconds that a hidden dialog stays loaded on the main screen
constexpr int kMostCachedObjects = 512;
constexpr double kLeastAnimeSpeed = 0.5;
constexpr int kPreloadTries = 30;  // one counts in each second, however fast the frames are

// Loaded in this order.
constexpr std::string_view kPreloaded[] = {
    "uimessagebox", "uiactorhead",        "uiactornumber",  "uinotification",  "uitaskarea",
    "uichat",       "uimainsystembutton", "uiscreeneffect", "uitargetmonster", "uinewsystem",
    "uiloading",    "uifakescreen",       "uiectypego"};

bool isShown(std::string_view name) {
  uibase* dialog = uibase::find(name);
  return dialog && dialog->IsShow();
}

}  // namespace

bool UIManager::init() {
  // The map points into the table, whose rows must stay where they are. Of two rows for one dialog
  // the later wins.
  for (const ZQCsvUidlganimation* row : ZQCsvUidlganimationManager::Instance().getDatas())
    _dicUIAnimation[row->strUidlg] = row;
  ZQEventManager::Instance().addEventListener(ZQEventConstants::DoFlyMapSkill, _onFlyMapSkill);
  return true;
}

// Handles the dialog at _preloadIndex and moves on once it is loaded or given up. True comes only
// on the call after the last one was handled.
bool UIManager::preloadUI() {
  if (_preloadIndex == std::size(kPreloaded)) return true;
  const std::string_view name = kPreloaded[_preloadIndex];
  uibase* dialog = uibase::find(name);
  // A dialog that has no list or no host object is given up at once, without tries.
  const bool known = dialog && dialog->GetSelfDlg();
  if (known && !dialog->IsLoaded()) {
    const double before = dialog->getLifeTime().value_or(-1);
    dialog->Preload();
    // Preload has just set the life time to now, so this compares whole seconds: calls at 5.1 and
    // 5.9 count once, the next at 6.0 counts again. A dialog without a life time starts from -1,
    // so its first call counts too.
    if (std::floor(playTime()) > std::floor(before)) ++_preloadTries;
  }
  const bool loaded = known && dialog->IsLoaded();
  // A host may take a moment for one.
  if (known && !loaded && _preloadTries <= kPreloadTries) return false;
  if (!loaded) printError("the host can't load the dialog %s", name);
  _preloadTries = 0;
  ++_preloadIndex;
  return false;
}

void UIManager::update(double delta) {
  updateAnimeProgress(delta);
  if (getUIState() == UIConstants::UISTATE_MAIN && !isShown("uinpctalk") && !isShown("uitaskdialog")) {
    // At a play time of 100 the limit is 90: a dialog hidden at 89 goes, one hidden at 95 stays.
    // Showing, hiding and preloading each set the life time anew.
    const double limit = playTime() - kIdleTime;
    UIDlgSet::Instance().each([&](uibase& dialog) {
      if (dialog.getLifeTime() && *dialog.getLifeTime() < limit && !dialog.IsShow() && !dialog.IsPersist() &&
          dialog.IsLoaded())
        dialog.Unload();
    });
  }
  if (CS_GetUIObjectCacheCount() > kMostCachedObjects) gc();
}

void UIManager::gc() { CS_ClearUIObjectCache(); }

// Unlike update, this asks neither how long a dialog has been hidden nor which state the UI is in.
void UIManager::unloadHidenDlg() {
  UIDlgSet::Instance().each([](uibase& dialog) {
    if (!dialog.IsShow() && !dialog.IsPersist() && dialog.IsLoaded()) dialog.Unload();
  });
}

void UIManager::clearDrovUserData(uibase& dialog) {
  _dicCachedUIObj.erase(&dialog);
  // An anchor on the dialog has gone with its controls.
  std::erase_if(_listPops, [](const auto& popup) { return !popup.second; });
}

// Finds the running entry of the key, or adds one that starts at `from`. A running entry keeps its
// value and ignores `from`: one that stands at 40 and is started from 0 to 80 goes on from 40,
// without a jump. Without a key, the callback's address serves as one.
UIManager::AnimeProgress& UIManager::animeProgress(double from, double to, AnimeListener& callback,
                                                   std::int64_t userdata,
                                                   const std::optional<AnimeKey>& key) {
  const AnimeKey wanted = key.value_or(&callback);
  auto at = std::ranges::find_if(_animeProgress, [&](const auto& one) {
    // A stopped entry stays in the list until the next pass. Skipping it here lets the same key
    // start afresh from `from`.
    return one->callback && !one->listeners.empty() && one->key == wanted;
  });
  if (at == _animeProgress.end()) {
    // Entries are held by pointer, so a reference to one survives when a callback adds others and
    // the vector grows.
    _animeProgress.push_back(std::make_unique<AnimeProgress>());
    at = std::prev(_animeProgress.end());
    (*at)->key = wanted;
    (*at)->value = from;
  }
  AnimeProgress& anime = **at;
  // One key has one callback: a new one takes the place of the old, which would otherwise still be
  // called.
  if (anime.callback && anime.callback != &callback) anime.listeners.remove(*anime.callback);
  anime.callback = &callback;
  anime.listeners.add(callback);
  anime.target = to;
  anime.userdata = userdata;
  return anime;
}

AnimeKey UIManager::startAnimeProgress(double from, double to, AnimeListener& callback, double speed,
                                       std::int64_t userdata, std::optional<AnimeKey> key) {
  AnimeProgress& anime = animeProgress(from, to, callback, userdata, key);
  anime.speed = std::abs(speed);
  return anime.key;
}

AnimeKey UIManager::startAnimeProgressWithTime(double from, double to, AnimeListener& callback,
                                               double seconds, std::int64_t userdata,
                                               std::optional<AnimeKey> key) {
  AnimeProgress& anime = animeProgress(from, to, callback, userdata, key);
  // Measured from the current value, not from `from`, since the entry may be running already. A
  // rise from 20 to 80 in 3 seconds makes 20 a second; a rise of 1 in 10 seconds is lifted to 0.5
  // and ends after 2.
  anime.speed = std::max(kLeastAnimeSpeed, (to - anime.value) / seconds);
  return anime.key;
}

void UIManager::updateAnimeProgress(double delta) {
  // Callbacks may start and stop others: new ones wait for the next frame, ended ones leave after the pass.
  const std::size_t count = _animeProgress.size();
  for (std::size_t i = 0; i < count; ++i) {
    AnimeProgress& anime = *_animeProgress[i];
    if (anime.listeners.empty()) anime.callback = nullptr;
    if (!anime.callback) continue;
    const double gap = anime.target - anime.value;
    const double step = std::min(std::abs(gap), delta * anime.speed);
    // The last step sets the target itself, because a sum of steps could miss it by a rounding
    // error and the test for the end below is exact.
    anime.value = step == std::abs(gap) ? anime.target : anime.value + std::copysign(step, gap);
    anime.listeners.call(anime.value, anime.userdata);
    // An entry ends one pass after it arrives, so listeners get the target twice. At 9 with target
    // 10, speed 20 and delta 0.1, the step is cut from 2 to 1; the next pass finds no gap, calls
    // once more and ends. The target is read again because the call may have set a new one.
    if (gap == 0 && anime.target == anime.value) anime.callback = nullptr;
  }
  std::erase_if(_animeProgress, [](const auto& anime) { return !anime->callback; });
}

// Only marks the entry, so it may be called from a listener in the middle of a pass without
// shifting the indices.
void UIManager::stopAnimeProgress(const AnimeKey& key) {
  for (const auto& anime : _animeProgress)
    if (anime->key == key) anime->callback = nullptr;
}

void UIManager::stopAnimeProgressByFunc(const AnimeListener& callback) {
  for (const auto& anime : _animeProgress)
    if (anime->callback == &callback) anime->callback = nullptr;
}

}  // namespace zq

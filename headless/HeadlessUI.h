// Dialogs without a picture: what the logic relies on, and the means to look at them and touch them.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "host/Dialogs.h"

namespace zq {

class uibase;

class HeadlessDialog;

// What a model in a dialog is dressed in, and how it stands.
struct HeadlessModel {
  std::string file, emotion, animation;
  std::map<int, std::string> parts, tiles;
  std::map<std::pair<int, int>, std::string> colors;  // by part and slot
  int effect = 0, priority = 0;
  double scale = 1;
  std::array<double, 3> offset = {}, rotation = {};
};

class HeadlessControl final : public HostControl, public std::enable_shared_from_this<HeadlessControl> {
 public:
  explicit HeadlessControl(std::string name, HeadlessDialog* dialog = nullptr);

  void RegListener(int event, UIListener listener) override { _listeners[event] = std::move(listener); }
  void SetActive(bool active) override { _active = active, _switched = true; }
  bool IsActive() override { return _active; }
  void SetEnabled(bool enabled) override { _enabled = enabled; }
  UIObject FindChild(const std::string& child) override;
  UIObject FindChildEX(const std::string& path) override;
  void SetPos(double x, double y) override;
  double GetPosX() override;
  double GetPosY() override { return _y; }
  double GetWidth() override { return _width; }
  double GetHeight() override;
  void SetHeight(double height) override { _height = height; }
  double GetUICameraPosX() override { return GetPosX(); }
  double GetUICameraPosY() override { return _y; }
  void SetWidth(double width) override { _width = width; }
  void SetCanvasAlpha(double alpha) override { _alpha = alpha; }
  double GetCanvasAlpha() override { return _alpha; }
  void SetUserDataNumber(double number, double second) override {
    _userData[0] = number, _userData[1] = second;
  }
  double GetUserDataNumber(int which) override { return which == 0 || which == 1 ? _userData[which] : 0; }
  void SetText(const std::string& text) override { _text = text; }
  void SetPureText(const std::string& text) override { _text = text; }
  std::string GetText() override { return _text; }
  double GetTextWidth() override;
  void SetSprite(const std::string& name) override { _image = name; }
  void SetUIImage(const std::string& name) override { _image = name; }
  void SetColor(const std::string& color) override { _image = color; }
  void ScreenSaveToFile(const std::string& path) override;
  std::optional<std::string> ScreenSaveToAlbum() override;
  void SetUIFrame(const std::string& name) override { _image = name; }
  void SetImageGray(bool gray) override { _gray = gray; }
  void SetSliderValue(double value) override;
  double GetSliderValue() override { return _slider; }
  void SetToggleOn(bool on) override;
  bool GetToggleOn() override { return _on; }
  UIObject TryAddListItem() override { return TryAddMultiItem("item"); }
  UIObject TryAddMultiItem(const std::string& itemTemplate) override;
  void EndTryAddListItem() override;
  UIObject AddListItem() override;
  UIObject AddMultiItem(const std::string& kind) override;
  void RemoveListItem(const UIObject& item) override;
  int GetListItemCount() override { return static_cast<int>(_items.size()); }
  UIObject GetListItemByIndex(int index) override;
  void RemoveListItemByIndex(int index) override;
  void SetListLoopModeCount(int count) override;
  void SetListReposition(bool reposition) override;
  void PlayAnimation(const std::string& name, int mode) override;
  bool IsPlayingAnimation(const std::string& name) override;
  void StopAnimation(const std::string& name, bool toBeginning) override;
  void ReplayParticle() override { ++particles; }
  void PlayAnimator(const std::string& state) override;
  bool IsPlayingAnimator() override;
  void SetTraceActor(std::int64_t actor, int) override { _traced = actor, _visible = true; }
  void SetTraceDropItem(int drop) override { _tracedDrop = drop, _visible = _active = true; }
  void SetTraceOff() override { _traced.reset(), tracedPoint.reset(), _tracedDrop = 0; }
  bool IsTracing() override;
  void SetVisible(bool visible) override { _visible = visible; }
  void SetInteractable(bool value) override { interactable = value; }
  void SetEventRepeatAvoid(bool avoid) override { avoidsRepeats = avoid; }
  bool IsActiveInHierarchy() override;
  std::string GetFullPath() override;
  int GetUniqueID() override { return _id; }
  void SetRotation(double x, double y, double z) override { rotation = {x, y, z}; }
  double GetRotationZ() override { return rotation[2]; }
  void SetTraceWorldPos(double x, double height, double y) override { tracedPoint = {x, height, y}; }
  void SetAlpha(double value) override { alpha = value; }
  void SetUserDataUInt64(std::uint64_t id) override { _userId = id; }
  std::uint64_t GetUserDataUInt64() override { return _userId; }
  void SetSkillIndex(int button) override { skillIndex = button; }
  double GetTextHeight() override;
  int GetCharacterLimit() override { return characterLimit; }
  void SetUIFrameSequence(const std::string& firstImage, std::span<const double> seconds) override;
  void SetSliderMin(double value) override { sliderMin = value; }
  void SetSliderMax(double value) override { sliderMax = value; }

  void SetActorModel(const std::string& file) override;
  void ChangeAvatar(int part, const std::string& path) override { model.parts[part] = path; }
  void ChangeColor(int part, int slot, const std::string& color) override {
    model.colors[{part, slot}] = color;
  }
  void ChangeEmotion(const std::string& emotion, bool) override { model.emotion = emotion; }
  void ChangeTextureTile(int part, const std::string& tile) override { model.tiles[part] = tile; }
  void PlayEffect(int effect) override { model.effect = effect; }
  void SetActorScale(double scale) override { model.scale = scale; }
  void SetActorOffset(double x, double y, double z) override { model.offset = {x, y, z}; }
  void SetActorRotation(double x, double y, double z) override { model.rotation = {x, y, z}; }
  void ResetActorRotation() override { model.rotation = {}; }
  void PlayActorAnimation(const std::string& name, int priority) override;

  UIObject AddMultiItemFront(const std::string& kind) override;
  void RemoveAllListItem() override;
  void IdleListItemByIndex(int index) override;
  void IdleAllListItem() override;
  void RemoveListLoopMode() override;
  bool IsListLoopMode() override { return _rows.has_value(); }
  void ScrollListToTop() override { SetPos(_x, 0); }
  bool IsListAtEnd() override;
  int SetListItemInMaskCenter(int row) override;

  // Of toggles that exclude each other, the one that is on.
  using Choice = std::shared_ptr<std::weak_ptr<HeadlessControl>>;
  void joinChoice(Choice choice) { _choice = std::move(choice); }
  bool isChoice() const { return _choice != nullptr; }
  // From now on the toggles in its rows exclude each other, by their names.
  void setRowChoices() { _rowChoices = std::make_shared<std::map<std::string, Choice>>(); }
  // Its toggles and those of the other group exclude each other, as if both were rows of one list.
  void joinRow(HeadlessControl& other);

  // Calls the listener of an event; false when there is none, or the control can't be touched.
  bool raise(int event, UIEvent details = {});
  const std::vector<std::shared_ptr<HeadlessControl>>& items() const { return _items; }
  const std::vector<std::shared_ptr<HeadlessControl>>& children() const { return _children; }
  std::shared_ptr<HeadlessControl> child(const std::string& child);
  void adopt(std::shared_ptr<HeadlessControl> control);
  std::shared_ptr<HeadlessControl> parent() const { return _parent.lock(); }
  int rowCount() const { return _rows.value_or(static_cast<int>(_items.size())); }
  // Brings a row of any list to the top, as far as the list goes.
  void scrollToRow(int row);
  // Scrolls a list of recycled rows so that this one is the first in sight.
  void scrollTo(int row);
  int firstRow() const { return _firstRow; }
  // The item that shows a row; null when the row isn't in sight.
  std::shared_ptr<HeadlessControl> row(int row) const;
  // The logic has said whether it is active.
  bool isSwitched() const { return _switched; }
  bool isEnabled() const { return _enabled && interactable; }
  bool isTouchable() const { return isEnabled() && !_listeners.empty(); }
  bool listens(int event) const { return isEnabled() && _listeners.contains(event); }
  const std::string& image() const { return _image; }
  bool isGray() const { return _gray; }
  bool isVisible() const;
  // The actor that it follows.
  std::optional<std::int64_t> traced() const { return _traced; }
  const std::string& animator() const { return _animator; }
  double slider() const { return _slider; }

  const std::string name;
  int particles = 0;              // how often its particles have started again
  std::set<std::string> missing;  // children that the design doesn't have
  HeadlessModel model;
  bool interactable = true, avoidsRepeats = true;
  double alpha = 1, sliderMin = 0, sliderMax = 1;
  int skillIndex = 0, characterLimit = 0;
  std::array<double, 3> rotation = {};
  std::optional<std::array<double, 3>> tracedPoint;
  std::vector<double> frameSeconds;
  std::optional<int> centredRow;  // the last one asked for

 private:
  std::shared_ptr<HeadlessControl> newItem(const std::string& itemTemplate = "item");
  std::shared_ptr<HeadlessControl> idleOrNewItem(const std::string& itemTemplate);

  const int _id;
  HeadlessDialog* const _dialog;
  std::weak_ptr<HeadlessControl> _parent;
  std::vector<std::shared_ptr<HeadlessControl>> _idleItems;
  std::uint64_t _userId = 0;
  std::unordered_map<int, UIListener> _listeners;
  // A design's own children aren't known here: each exists from its first use.
  std::vector<std::shared_ptr<HeadlessControl>> _children;
  std::vector<std::shared_ptr<HeadlessControl>> _items;
  std::shared_ptr<std::map<std::string, Choice>> _rowChoices;    // of a list
  std::shared_ptr<std::map<std::string, Choice>> _childChoices;  // of a row, and what is in it
  Choice _choice;
  std::size_t _taken = 0;
  std::optional<int> _rows;  // of a list that recycles its items
  int _firstRow = 0;
  bool _active = true, _visible = true, _enabled = true, _on = false, _gray = false, _switched = false;
  double _x = 0, _y = 0, _width = 100, _alpha = 1, _slider = 0;
  std::optional<double> _height;  // as its content needs, until it is set
  double _userData[2] = {};
  std::string _text, _image, _animator;
  double _animatorEnd = 0;
  std::optional<std::int64_t> _traced;
  int _tracedDrop = 0;
  std::unordered_map<std::string, double> _animations;  // those that were played, with their start
};

class HeadlessDialog final : public HostDialog {
 public:
  HeadlessDialog(std::string name, uibase& logic, std::span<const char* const> controls);

  bool IsShow() override { return _shown; }
  bool IsLoaded() override { return _loaded; }
  bool Preload() override;
  void SetShow(bool show) override;
  void Unload() override;
  bool IsFakeHidden() override { return _fakeHidden; }
  bool SetFakeHidden(bool hidden) override;
  UIObject GetUIObject(const std::string& control) override { return child(control); }
  UIObject GetUIObjectByIndex(int index) override;
  UIObject GetUIObjectByPath(const std::string& path) override { return childAt(path); }
  int GetCanvasType() override { return _canvas; }
  void SetCanvasType(int canvas) override { _canvas = canvas; }
  void RemoveFullScreen() override { fullScreen = false; }
  void PlayAnimation(const std::string& animation, int) override { played.push_back(animation); }
  void StopAnimation(const std::string& animation) override { std::erase(played, animation); }
  void PlayAnimator(const std::string& state) override { played.push_back(state); }

  std::shared_ptr<HeadlessControl> child(const std::string& control);
  const std::vector<std::shared_ptr<HeadlessControl>>& controls() const { return _controls; }

  const std::string name;
  bool fullScreen = false;
  std::vector<std::string> played;  // since it was last loaded

 private:
  void makeControls();
  std::shared_ptr<HeadlessControl> childAt(const std::string& path);

  uibase& _logic;
  std::span<const char* const> _names;
  std::vector<std::shared_ptr<HeadlessControl>> _controls;
  bool _loaded = false, _shown = false, _fakeHidden = false;
  int _canvas;
};

class HeadlessUI final : public Singleton<HeadlessUI> {
 public:
  // Null for a dialog that no list names.
  HeadlessDialog* dialog(const std::string& name);
  std::vector<HeadlessDialog*> shown() const;

  // A control of a loaded dialog, shown or not; null when there is none. A path goes down from a control of
  // the dialog and may skip levels. A row of a list is its number from 0, or something that it shows, in
  // brackets: "uilist_item/2/button_buy", "uilist_item/[Iron Ore]/button_buy". A list scrolls to the row.
  std::shared_ptr<HeadlessControl> find(const std::string& dialog, const std::string& path);
  // The same for what a player sees.
  std::shared_ptr<HeadlessControl> findVisible(const std::string& dialog, const std::string& path);

  // A player's touches; false when the control isn't there, can't be seen or doesn't react. `row` is one of
  // the list that the path begins with.
  bool tap(const std::string& dialog, const std::string& path, int row = -1);
  bool toggle(const std::string& dialog, const std::string& path, bool on, int row = -1);
  bool type(const std::string& dialog, const std::string& path, const std::string& text);
  bool slide(const std::string& dialog, const std::string& path, double value);
  bool scroll(const std::string& dialog, const std::string& path, int row);
  bool press(const std::string& dialog, const std::string& path);
  bool release(const std::string& dialog, const std::string& path);
  bool drag(const std::string& dialog, const std::string& path, double x, double y);
  // The first link of a rich text that shows these words.
  bool link(const std::string& dialog, const std::string& path, const std::string& words);

  // The dialogs shown, each with its active controls and what they show.
  std::string screenText(const std::string& only = {}) const;
  static std::string describe(HeadlessControl& control);
  // Whether a description holds these whole words, with its markup or without.
  static bool shows(std::string_view description, std::string_view words);
  // Everything in sight that takes a touch.
  struct Touchable {
    std::string dialog, path;
    std::shared_ptr<HeadlessControl> control;
  };
  std::vector<Touchable> touchables() const;

  // Shown, and not hidden by its canvas or otherwise.
  bool isVisible(HeadlessDialog& dialog) const;

  double editDelay = 0;          // for so long an edit goes on when its last letter stands
  bool bare = false;             // dialogs load without their controls, as with designs of another version
  std::set<std::string> broken;  // dialogs that can't be loaded
  int fakeScreens = 0;           // how often the fake screen was drawn
  std::set<int> disabledCanvases;
  int cachedObjects = 0;
  int controlsMade = 0;
  std::vector<std::string> linksTouched;  // their addresses

 private:
  std::map<std::string, std::unique_ptr<HeadlessDialog>> _dialogs;
};
extern template class Singleton<HeadlessUI>;

}  // namespace zq

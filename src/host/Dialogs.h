// Dialogs and their controls, which the host draws, animates and touches. The interfaces do nothing and
// answer empty by default: a host implements what its controls can do, and a control that isn't there is one
// of these.
#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>

namespace zq {

class HostControl;

// A control of a dialog. It goes empty by itself when its dialog unloads, and calls on it then do nothing.
class UIObject {
 public:
  UIObject() = default;
  template <std::derived_from<HostControl> Control>
  UIObject(const std::shared_ptr<Control>& control) : _control(control) {}

  explicit operator bool() const { return !_control.expired(); }
  std::shared_ptr<HostControl> operator->() const;
  friend bool operator==(const UIObject& a, const UIObject& b) {
    return !a._control.owner_before(b._control) && !b._control.owner_before(a._control);
  }

 private:
  std::weak_ptr<HostControl> _control;
};

// What a listener is told. Beyond the control that raised the event, what is set follows the event: a drag's
// movement, a list's row (its item, and its position counting from 0), the link of a rich text.
struct UIEvent {
  UIObject control;
  UIObject item = {};
  int index = 0;
  double x = 0;
  double y = 0;
  std::string text = {};
};
using UIListener = std::function<void(const UIEvent&)>;

class HostControl {
 public:
  virtual ~HostControl() = default;

  // One listener for each control and event of UIConstants; a new one replaces the old, also while the old
  // one runs: call a copy.
  virtual void RegListener(int event, UIListener listener) {}
  virtual void SetActive(bool active) {}
  virtual bool IsActive() { return false; }
  virtual void SetEnabled(bool enabled) {}
  // One that isn't interactable looks as before and takes no touches.
  virtual void SetInteractable(bool interactable) {}
  // Off, every press, release, leave and enter is delivered, however fast they follow each other.
  virtual void SetEventRepeatAvoid(bool avoid) {}
  // Active together with everything that it lies in, its dialog included.
  virtual bool IsActiveInHierarchy() { return false; }
  // From the dialog's name down, joined by "/": what UIManager is told with a touch on it.
  virtual std::string GetFullPath() { return {}; }
  virtual int GetUniqueID() { return 0; }  // never another control's
  // By its name; of several, the one that lies the least deep.
  virtual UIObject FindChild(const std::string& name) { return {}; }
  // Below the control, the names joined by "/".
  virtual UIObject FindChildEX(const std::string& path) { return {}; }
  virtual void SetPos(double x, double y) {}
  virtual double GetPosX() { return 0; }
  virtual double GetPosY() { return 0; }
  // Degrees. A positive z turns it counter-clockwise on the screen.
  virtual void SetRotation(double x, double y, double z) {}
  virtual double GetRotationZ() { return 0; }
  // The centre on the design screen, from the middle of the screen to the right and up.
  virtual double GetUICameraPosX() { return 0; }
  virtual double GetUICameraPosY() { return 0; }
  // Makes the control follow an actor, in a way of TraceType_ of UIConstants, or what was dropped on the
  // ground, by the handle of the drop. It shows there for as long as what it follows exists.
  virtual void SetTraceActor(std::int64_t actor, int type) {}
  virtual void SetTraceDropItem(int drop) {}
  virtual void SetTraceWorldPos(double x, double height, double y) {}
  virtual void SetTraceOff() {}
  virtual bool IsTracing() { return false; }
  // Hides the control without taking it out of the dialog's layout.
  virtual void SetVisible(bool visible) {}
  virtual double GetWidth() { return 0; }
  virtual double GetHeight() { return 0; }
  virtual void SetWidth(double width) {}
  virtual void SetHeight(double height) {}
  // The opacity of the control with its children, from 0 to 1.
  virtual void SetCanvasAlpha(double alpha) {}
  virtual double GetCanvasAlpha() { return 0; }
  // Of the control alone.
  virtual void SetAlpha(double alpha) {}
  virtual void BringToBack() {}
  // A number that the logic keeps on the control; 64-bit ids are kept as two halves.
  virtual void SetUserDataNumber(double number, double second = 0) {}
  virtual double GetUserDataNumber(int which = 0) { return 0; }
  virtual void SetUserDataUInt64(std::uint64_t id) {}
  virtual std::uint64_t GetUserDataUInt64() { return 0; }
  // The battle button that a skill stick stands for, and names when it is let go.
  virtual void SetSkillIndex(int button) {}

  // Texts and input fields. Both show markup: <color=#RRGGBBAA>words</color>, <a href=ADDRESS>words</a>, and
  // <quad name=PICTURE size=24>. SetPureText is for labels, counts and names.
  virtual void SetText(const std::string& text) {}
  virtual void SetPureText(const std::string& text) {}
  virtual std::string GetText() { return {}; }
  virtual double GetTextWidth() { return 0; }
  // As laid out in the control's width.
  virtual double GetTextHeight() { return 0; }
  // Of an input field; 0 for none.
  virtual int GetCharacterLimit() { return 0; }
  virtual void SetTextAlign(int anchor) {}

  // Images. A sprite is one of the atlas, an image a file of its own. An empty name clears it.
  virtual void SetSprite(const std::string& name) {}
  virtual void SetUIImage(const std::string& name) {}
  virtual void SetColor(const std::string& color) {}  // RRGGBBAA, also with "0x" before it
  // Takes the screen into the image, by the next frame.
  virtual void ScreenShot(bool whole) {}
  virtual void ScreenSaveToFile(const std::string& path) {}
  // Into the device's album: the picture's path there, nothing when it can't be saved.
  virtual std::optional<std::string> ScreenSaveToAlbum() { return {}; }
  // An animation of frames: its atlas and sprite, joined by ":".
  virtual void SetUIFrame(const std::string& name) {}
  // One that begins with this image and gives each frame its own seconds.
  virtual void SetUIFrameSequence(const std::string& firstImage, std::span<const double> seconds) {}
  virtual void SetImageGray(bool gray) {}

  // Sliders and bars, from 0 to 1 unless a range is set. A change calls the listener, as with toggles.
  virtual void SetSliderMin(double value) {}
  virtual void SetSliderMax(double value) {}
  virtual void SetSliderValue(double value) {}
  virtual double GetSliderValue() { return 0; }

  // A model of an actor, dressed as actors are.
  virtual void SetActorModel(const std::string& file) {}
  virtual void ChangeAvatar(int part, const std::string& path) {}
  virtual void ChangeColor(int part, int slot, const std::string& color) {}
  virtual void ChangeEmotion(const std::string& emotion, bool flag) {}
  virtual void ChangeTextureTile(int part, const std::string& tile) {}
  virtual void PlayEffect(int effect) {}  // 0 for none
  virtual void SetActorScale(double scale) {}
  virtual void SetActorOffset(double x, double y, double z) {}
  // Degrees. The player turns a model too, by dragging it.
  virtual void SetActorRotation(double x, double y, double z) {}
  virtual void ResetActorRotation() {}
  // An action of the model itself; `priority` is of EAnimationPriority.
  virtual void PlayActorAnimation(const std::string& name, int priority = 0) {}

  // Toggles.
  virtual void SetToggleOn(bool on) {}
  virtual bool GetToggleOn() { return false; }

  // Lists. Items are tried in turn, and the end of the trying drops those not taken.
  virtual UIObject TryAddListItem() { return {}; }
  // One of a list whose items are made from several templates.
  virtual UIObject TryAddMultiItem(const std::string& itemTemplate) { return {}; }
  virtual void EndTryAddListItem() {}
  virtual UIObject AddListItem() { return {}; }
  // In a list of several kinds of items, by the name of the kind's template.
  virtual UIObject AddMultiItem(const std::string& kind) { return {}; }
  virtual UIObject AddMultiItemFront(const std::string& kind) { return {}; }
  virtual void RemoveListItem(const UIObject& item) {}
  virtual int GetListItemCount() { return 0; }
  // Counting from 0.
  virtual UIObject GetListItemByIndex(int index) { return {}; }
  virtual void RemoveListItemByIndex(int index) {}
  virtual void RemoveAllListItem() {}
  // Idle items leave the list too, but come back with later additions, showing what they showed before.
  virtual void IdleListItemByIndex(int index) {}
  virtual void IdleAllListItem() {}
  // A list of that many rows with items for those in sight only: EVENT_LoopSetData asks for each to be
  // filled.
  virtual void SetListLoopModeCount(int count) {}
  virtual void RemoveListLoopMode() {}
  virtual bool IsListLoopMode() { return false; }
  // A list's GetHeight is that of all its rows, and its y is how far it is scrolled, 0 at the front. The
  // scroll view around it raises EVENT_ScrollRectValueChanged when the player scrolls.
  virtual void ScrollListToTop() {}
  virtual bool IsListAtEnd() { return false; }
  // Scrolls the row into the middle. Answers the index of the item that now shows it, -1 without such a row.
  virtual int SetListItemInMaskCenter(int row) { return -1; }
  virtual void SetListReposition(bool reposition) {}
  virtual void PlayFlyIn() {}

  // Animations of the dialog's design, by name. `mode` is for the host alone: 0 or 1, as each dialog passes
  // it. One that is stopped goes back to its beginning, or leaves the control as it stands.
  virtual void PlayAnimation(const std::string& name, int mode) {}
  virtual bool IsPlayingAnimation(const std::string& name) { return false; }
  virtual void StopAnimation(const std::string& name, bool toBeginning) {}
  // Without a name, the animation that the design starts with.
  virtual void PlayAnimator(const std::string& state) {}
  virtual bool IsPlayingAnimator() { return false; }
  virtual void StopAnimator() {}
  virtual void ReplayParticle() {}
};

class HostDialog {
 public:
  virtual ~HostDialog() = default;
  virtual bool IsShow() { return false; }
  virtual bool IsLoaded() { return false; }
  // Nobody reads the answers of Preload and SetFakeHidden: IsLoaded and IsFakeHidden tell.
  virtual bool Preload() { return false; }
  virtual void SetShow(bool show) {}
  virtual void Unload() {}
  // Not to be seen, but shown for all else: IsShow stays true, and no life-cycle callback runs.
  virtual bool IsFakeHidden() { return false; }
  virtual bool SetFakeHidden(bool hidden) { return false; }
  virtual UIObject GetUIObject(const std::string& name) { return {}; }
  // Binds nearly every control. The index counts from 0 in findDialogEntry(name)->controls ("ui/uibase.h"),
  // which has the control's name there: another order swaps controls without a word.
  virtual UIObject GetUIObjectByIndex(int index) { return {}; }
  // Names joined by "/", without the dialog's, with which GetFullPath begins.
  virtual UIObject GetUIObjectByPath(const std::string& path) { return {}; }
  virtual void SetPanelLayer(int layer) {}
  virtual int GetCanvasType() { return 0; }
  virtual void SetCanvasType(int canvas) {}
  // It no longer counts as a dialog that covers the screen.
  virtual void RemoveFullScreen() {}
  virtual void PlayAnimation(const std::string& name, int mode) {}
  virtual void StopAnimation(const std::string& name) {}
  virtual void PlayAnimator(const std::string& state) {}
  virtual void StopAnimator() {}
};

// The same object for the same name for the whole run; null when the host has no such dialog. The host calls
// the life-cycle callbacks on the dialog that uibase::find gives for the name.
HostDialog* CS_GetUIDlg(const std::string& name);

// A canvas that is off hides its dialogs, which keep their state.
void CS_SetCanvasEnable(int canvas, bool enabled);
// The UI mode of the current map.
void CS_SetUIMode(int mode);

// The host's cache of the controls that it has handed out, which the logic keeps small.
int CS_GetUIObjectCacheCount();
void CS_ClearUIObjectCache();

// Draws the picture of the fake screen anew.
void CS_RenderFakeScreen();

}  // namespace zq

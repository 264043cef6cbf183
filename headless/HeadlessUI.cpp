/*
 * Keeps dialogs and their controls in memory, so that the dialogs' logic can run with nothing
 * drawn. HeadlessUI makes a dialog when it is first asked for by name; loading it makes its
 * controls, applies the design's parents, choices and starting states, and only then calls the
 * logic. Changes to sliders, toggles and recycling lists reach the logic's listeners through
 * raise(). Positions and animations aren't ticked: they are worked out from the host's clock
 * whenever somebody asks.
 */
#include "headless/HeadlessUI.h"

#include <fstream>

#include "common/Text.h"
#include "headless/HeadlessDrops.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessPhone.h"
#include "ui/DialogDesigns.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {

// The header declares this instantiation extern, so it has to be made in one source file for the
// program to link.
template class Singleton<HeadlessUI>;

namespace {

// Also the most items that SetListLoopModeCount gives a recycling list, however many rows it has.
constexpr int kRowsInSight = 8;
constexpr double kRowHeight = 30;
// Rows that the logic gives a height each are seen through a control named viewport.
constexpr double kViewportHeight = 600;
// Every animator state takes this long, whatever its name.
constexpr double kAnimatorTime = 0.5;

// What the designs' animations do: the seconds they take, and how far they move their control each second.
struct Animation {
  double duration = 0.3;
  double speed = 0;
};

// An unknown name gets the defaults: 0.3 seconds without movement. The first scroll lowers x by
// 100 a second for 30 seconds, 3000 in all.
Animation animationOf(const std::string& name) {
  if (name == "uinotificationscroll") return {30, -100};
  if (name == "uinotificationscroll2") return {30, -200};
  if (name == "fx_ui_up_go") return {2};
  return {};
}

// The name must be that of a design, since the result of the search is dereferenced unchecked.
const DialogDesign& designOf(std::string_view name) {
  return *std::ranges::find(dialogDesigns(), name, &DialogDesign::name);
}

}  // namespace

// The shared counter is raised first, so ids start at 1 and don't repeat between dialogs.
HeadlessControl::HeadlessControl(std::string name, HeadlessDialog* dialog)
    : name(std::move(name)), _id(++HeadlessUI::Instance().controlsMade), _dialog(dialog) {}

// Climbs to the topmost control, which asks its dialog. A control with neither a parent nor a
// dialog counts as inactive.
bool HeadlessControl::IsActiveInHierarchy() {
  if (!_active) return false;
  // An idle item keeps its parent and its own active flag, so the parent's idle list has to be
  // searched too.
  if (const auto parent = _parent.lock())
    return !std::ranges::count(parent->_idleItems, shared_from_this()) && parent->IsActiveInHierarchy();
  return _dialog && _dialog->IsShow();
}

// An item goes by the number of its row.
std::string HeadlessControl::GetFullPath() {
  const auto parent = _parent.lock();
  if (!parent) return _dialog ? _dialog->name + "/" + name : name;
  // With 5 as the first row, the item at index 1 ends in "/6". An item taken out of the list goes
  // by its name again.
  const auto& items = parent->_items;
  const auto at = std::ranges::find(items, shared_from_this());
  return parent->GetFullPath() + "/" +
         (at == items.end() ? name : std::to_string(parent->_firstRow + (at - items.begin())));
}

UIObject HeadlessControl::FindChild(const std::string& name) {
  ++HeadlessUI::Instance().cachedObjects;
  return child(name);
}

// A whole path counts as one lookup, even when it ends early at a missing child.
UIObject HeadlessControl::FindChildEX(const std::string& path) {
  ++HeadlessUI::Instance().cachedObjects;
  auto at = shared_from_this();
  for (const auto& name : split(path, "/"))
    if (!(at = at->child(name))) return {};
  return at;
}

// Makes the child if it isn't there yet, so null comes back only for a name listed in missing.
std::shared_ptr<HeadlessControl> HeadlessControl::child(const std::string& wanted) {
  if (missing.contains(wanted)) return nullptr;
  for (const auto& one : _children)
    if (one->name == wanted) return one;
  auto& made = _children.emplace_back(std::make_shared<HeadlessControl>(wanted));
  made->_parent = weak_from_this();
  // All rows of a list share this map, so toggles of the same name in different rows get the same
  // choice and exclude each other.
  if (_childChoices) {
    Choice& choice = (*_childChoices)[wanted];
    if (!choice) choice = std::make_shared<std::weak_ptr<HeadlessControl>>();
    made->_choice = choice;
    made->_childChoices = _childChoices;
    // The child may be a list itself; its rows then exclude each other apart from those of the
    // outer list.
    made->setRowChoices();
  }
  return made;
}

// Only children made after this call take their choice from the shared map.
void HeadlessControl::joinRow(HeadlessControl& other) {
  if (!other._childChoices) other._childChoices = std::make_shared<std::map<std::string, Choice>>();
  _childChoices = other._childChoices;
}

// The control also stays in the dialog's own list, so it is found both by its bare name and below
// its parent.
void HeadlessControl::adopt(std::shared_ptr<HeadlessControl> control) {
  control->_parent = weak_from_this();
  _children.push_back(std::move(control));
}

// The item knows its parent but isn't in the list yet: the caller places it.
std::shared_ptr<HeadlessControl> HeadlessControl::newItem(const std::string& itemTemplate) {
  auto item = std::make_shared<HeadlessControl>(itemTemplate);
  item->_parent = weak_from_this();
  item->_childChoices = _rowChoices;
  return item;
}

// A reused item comes back with its old text, children and listeners.
std::shared_ptr<HeadlessControl> HeadlessControl::idleOrNewItem(const std::string& itemTemplate) {
  const auto at = std::ranges::find(_idleItems, itemTemplate, &HeadlessControl::name);
  if (at == _idleItems.end()) return newItem(itemTemplate);
  auto item = std::move(*at);
  _idleItems.erase(at);
  return item;
}

// The new value is stored before the event, so the listener already reads it. Setting the same
// value again raises nothing.
void HeadlessControl::SetSliderValue(double value) {
  if (std::exchange(_slider, value) != value) raise(UIConstants::EVENT_SliderValueChanged);
}

void HeadlessControl::SetUIFrameSequence(const std::string& firstImage, std::span<const double> seconds) {
  _image = firstImage;
  frameSeconds.assign(seconds.begin(), seconds.end());
}

// Another body wears nothing yet, and stands where the last one stood.
void HeadlessControl::SetActorModel(const std::string& file) {
  model = {.file = file, .scale = model.scale, .offset = model.offset, .rotation = model.rotation};
}

void HeadlessControl::PlayActorAnimation(const std::string& name, int priority) {
  model.animation = name;
  model.priority = priority;
}

void HeadlessControl::SetPos(double x, double y) {
  _x = x, _y = y;
  // scrollTo replaces _y with the start of a whole row: in a list of 20 rows, y = 95 gives row 3
  // and _y = 90. Clamping comes before the cast, so that a huge y can't overflow the int.
  if (_rows) scrollTo(static_cast<int>(std::clamp<double>(y / kRowHeight, 0, *_rows)));
}

// A height that was set wins over everything else. A recycling list counts all its rows, not just
// its items: 20 rows make 600.
double HeadlessControl::GetHeight() {
  if (_height) return *_height;
  if (_rows) return *_rows * kRowHeight;
  if (name == "viewport") return kViewportHeight;
  // A scroll view shows the edge of one row more.
  if (_items.empty()) return name.starts_with("scrollview") ? (kRowsInSight + 0.5) * kRowHeight : kRowHeight;
  double height = 0;
  for (const auto& item : _items) height += item->GetHeight();
  return height;
}

// Takes the larger of the wrapped lines and those split by line breaks. 25 ASCII letters are 250
// wide, so at width 100 they need 3 lines, a height of 90. The minimum of 1 keeps a width of 0
// from dividing by zero.
double HeadlessControl::GetTextHeight() {
  const double wrapped = std::ceil(GetTextWidth() / std::max(_width, 1.0));
  return _text.empty() ? 0 : kRowHeight * std::max(wrapped, std::ranges::count(_text, '\n') + 1.0);
}

// The early return also ends the recursion between toggles that exclude each other. The one going
// off raises its event before the one coming on.
void HeadlessControl::SetToggleOn(bool on) {
  if (std::exchange(_on, on) == on) return;
  if (on && _choice) {
    const auto other = std::exchange(*_choice, weak_from_this()).lock();
    // Switching a toggle off leaves it recorded in the choice. Without the comparison with this,
    // switching it on again would turn it straight off.
    if (other && other.get() != this) other->SetToggleOn(false);
  }
  raise(UIConstants::EVENT_ToggleValueChanged);
}

// An animation that has run out stays in the map and keeps its full shift until it is stopped: the
// first scroll gives -200 after 2 seconds and -3000 from 30 seconds on.
double HeadlessControl::GetPosX() {
  double x = _x;
  for (const auto& [name, start] : _animations) {
    const Animation animation = animationOf(name);
    x += animation.speed * std::min(HeadlessHost::Instance().getTime() - start, animation.duration);
  }
  return x;
}

// Counts UTF-8 characters, not bytes: continuation bytes add nothing, ASCII adds 10 and any other
// character 20. One of each makes 30.
double HeadlessControl::GetTextWidth() {
  double width = 0;
  for (const char c : _text) width += (c & 0xC0) == 0x80 ? 0 : static_cast<unsigned char>(c) < 128 ? 10 : 20;
  return width;
}

void HeadlessControl::PlayAnimation(const std::string& name, int) {
  _animations[name] = HeadlessHost::Instance().getTime();
}

bool HeadlessControl::IsPlayingAnimation(const std::string& name) {
  const auto at = _animations.find(name);
  return at != _animations.end() &&
         HeadlessHost::Instance().getTime() - at->second < animationOf(name).duration;
}

void HeadlessControl::StopAnimation(const std::string& name, bool toBeginning) {
  const double x = GetPosX();
  _animations.erase(name);
  // Moves the shift that went with the animation into _x, so that the control stays where it was.
  // Stopped at -200 from 0, it gets _x = -200.
  if (!toBeginning) _x += x - GetPosX();
}

void HeadlessControl::RemoveListItemByIndex(int index) {
  if (index >= 0 && index < GetListItemCount()) _items.erase(_items.begin() + index);
}

// The count must not be negative, as it sizes the vector. 20 rows get 8 items; items already there
// are kept, and scrollTo has them all filled anew.
void HeadlessControl::SetListLoopModeCount(int count) {
  _rows = count;
  _items.resize(std::min(count, kRowsInSight));
  for (auto& item : _items)
    if (!item) item = newItem();
  scrollTo(_firstRow);
}

// Side by side, so that what is placed over an item shows which one it is.
void HeadlessControl::SetListReposition(bool reposition) {
  if (!reposition) return;
  double x = 0;
  // Widths of 100 and 50 put the items at 0 and 100.
  for (const auto& item : _items) item->_x = std::exchange(x, x + item->_width);
}

// Raises the event for every item, even when the first row hasn't changed, which is how a new
// count refreshes the list. With 20 rows and 8 items the first row goes no further than 12.
void HeadlessControl::scrollTo(int row) {
  if (!_rows) return;
  _firstRow = std::clamp(row, 0, *_rows - GetListItemCount());
  _y = _firstRow * kRowHeight;
  // A copy, because a listener may change the list while the loop runs.
  const auto items = _items;
  for (std::size_t i = 0; i < items.size(); ++i)
    raise(UIConstants::EVENT_LoopSetData, {{}, items[i], _firstRow + static_cast<int>(i)});
}

// With 5 as the first row, row 7 is the item at index 2.
std::shared_ptr<HeadlessControl> HeadlessControl::row(int row) const {
  row -= _firstRow;
  return row >= 0 && row < static_cast<int>(_items.size()) ? _items[row] : nullptr;
}

void HeadlessControl::scrollToRow(int row) {
  // Rows with heights of their own, judged by the first item, are added up. Heights of 200, 300,
  // 250 and 400 put row 2 at 500, but row 3 at 550 instead of 750, as the viewport covers the last
  // 600 of 1150.
  if (!_rows && !_items.empty() && _items.front()->_height) {
    double above = 0;
    for (int i = 0; i < std::min(row, GetListItemCount()); ++i) above += _items[i]->GetHeight();
    return SetPos(_x, std::min(above, std::max(GetHeight() - kViewportHeight, 0.0)));
  }
  // Other rows are all equally high: row 15 of 20 is held back to row 12, so y is 360.
  SetPos(_x, std::clamp(row, 0, std::max(0, rowCount() - kRowsInSight)) * kRowHeight);
}

UIObject HeadlessControl::AddListItem() { return AddMultiItem("item"); }

UIObject HeadlessControl::AddMultiItem(const std::string& kind) {
  return _items.emplace_back(idleOrNewItem(kind));
}

UIObject HeadlessControl::AddMultiItemFront(const std::string& kind) {
  return *_items.insert(_items.begin(), idleOrNewItem(kind));
}

// Idle items go too. A recycling list stays one, with 0 rows, until RemoveListLoopMode.
void HeadlessControl::RemoveAllListItem() {
  _items.clear();
  _idleItems.clear();
  _taken = _firstRow = 0;
  if (_rows) _rows = 0;
}

void HeadlessControl::IdleListItemByIndex(int index) {
  if (index < 0 || index >= GetListItemCount()) return;
  // Must come before the removal, which would otherwise drop the list's hold on the item.
  _idleItems.push_back(_items[index]);
  RemoveListItemByIndex(index);
}

void HeadlessControl::IdleAllListItem() {
  _idleItems.insert(_idleItems.end(), _items.begin(), _items.end());
  _items.clear();
  _taken = 0;
}

void HeadlessControl::RemoveListLoopMode() {
  if (!_rows) return;
  RemoveAllListItem();
  _rows.reset();
  _y = 0;
}

// With 20 rows the end is reached at _y = 360, since 360 + 240 makes the full 600.
bool HeadlessControl::IsListAtEnd() { return _y + kRowsInSight * kRowHeight >= GetHeight(); }

// Returns the index of the item that shows the row, or -1 for a row that doesn't exist. In a
// recycling list of 20, row 10 makes 6 the first row and returns 4; near the top, row 1 returns 1.
int HeadlessControl::SetListItemInMaskCenter(int row) {
  if (row < 0 || row >= rowCount()) return -1;
  centredRow = row;
  scrollToRow(row - kRowsInSight / 2);
  return row - _firstRow;
}

void HeadlessControl::RemoveListItem(const UIObject& item) {
  std::erase_if(_items, [&](const auto& one) { return UIObject(one) == item; });
}

// A drop counts as traced only while it lies there.
bool HeadlessControl::IsTracing() {
  return _traced || tracedPoint || HeadlessDrops::Instance().lying.contains(_tracedDrop);
}

// What follows a drop goes with it.
bool HeadlessControl::isVisible() const {
  return _active && _visible && (_tracedDrop == 0 || HeadlessDrops::Instance().lying.contains(_tracedDrop));
}

void HeadlessControl::PlayAnimator(const std::string& state) {
  _animator = state;
  _animatorEnd = HeadlessHost::Instance().getTime() + kAnimatorTime;
}

bool HeadlessControl::IsPlayingAnimator() { return HeadlessHost::Instance().getTime() < _animatorEnd; }

// Items of the same template are used again, with what they showed before.
UIObject HeadlessControl::TryAddMultiItem(const std::string& itemTemplate) {
  // _taken is the place that the next item goes to. It is pulled back if items were removed since,
  // and an empty slot is added for the code below to fill.
  if (_taken >= _items.size()) _taken = _items.size(), _items.emplace_back();
  auto& item = _items[_taken++];
  if (!item || item->name != itemTemplate) item = newItem(itemTemplate);
  return item;
}

UIObject HeadlessControl::GetListItemByIndex(int index) {
  return index >= 0 && index < GetListItemCount() ? UIObject(_items[index]) : UIObject();
}

// There is no picture: the file holds what the screen says.
void HeadlessControl::ScreenSaveToFile(const std::string& path) {
  std::ofstream(path) << HeadlessUI::Instance().screenText();
}

std::optional<std::string> HeadlessControl::ScreenSaveToAlbum() {
  HeadlessPhone& phone = HeadlessPhone::Instance();
  // A full album leaves the counter as it was, so no number is skipped.
  if (phone.albumFull) return std::nullopt;
  return "album/" + std::to_string(++phone.album) + ".png";
}

// Ends a round of TryAdd calls: items beyond those taken are cut off, and the next round starts at
// the front. With no call before it, the list ends up empty.
void HeadlessControl::EndTryAddListItem() { _items.resize(std::exchange(_taken, 0)); }

// Needs a control owned by a shared_ptr; the pointer in the details also keeps it alive while the
// listener runs.
bool HeadlessControl::raise(int event, UIEvent details) {
  const auto at = _listeners.find(event);
  if (at == _listeners.end() || !_enabled) return false;
  details.control = shared_from_this();
  // The listener may register a new one, or unload the dialog.
  const UIListener listener = at->second;
  listener(details);
  return true;
}

// The canvas is looked up by this->name because the parameter has been moved from by then.
HeadlessDialog::HeadlessDialog(std::string name, uibase& logic, std::span<const char* const> controls)
    : name(std::move(name)), _logic(logic), _names(controls), _canvas(designOf(this->name).canvas) {}

bool HeadlessDialog::Preload() {
  if (_loaded) return true;
  if (HeadlessUI::Instance().broken.contains(name)) return false;
  // Has to be set before makeControls, since child() and childAt() find nothing in a dialog that
  // isn't loaded.
  _loaded = true;
  if (!HeadlessUI::Instance().bare) makeControls();
  _logic.load();
  return true;
}

void HeadlessDialog::makeControls() {
  // The listed names come first and in their order, because GetUIObjectByIndex counts on it;
  // controls that childAt adds go behind them.
  for (const char* control : _names) _controls.push_back(std::make_shared<HeadlessControl>(control, this));
  const auto designs = designOf(name).controls;
  // Parents are joined before any path is followed; otherwise child() would make a second control
  // of the same name below the parent.
  for (const ControlDesign& design : designs)
    if (design.parent) child(design.parent)->adopt(child(design.path));
  std::map<std::string_view, HeadlessControl::Choice> choices;
  std::map<std::string_view, std::shared_ptr<HeadlessControl>> firstGroups;
  for (const ControlDesign& design : designs) {
    const auto control = childAt(design.path);
    // Groups with the same choice share the first one's map, so toggles of the same name in
    // different groups exclude each other.
    if (design.choice && *design.choice && control->name.starts_with("group")) {
      control->joinRow(*firstGroups.emplace(design.choice, control).first->second);
    } else if (design.choice && *design.choice) {
      auto& choice = choices[design.choice];
      if (!choice) choice = std::make_shared<std::weak_ptr<HeadlessControl>>();
      control->joinChoice(choice);
    } else if (design.choice) {
      control->setRowChoices();
    }
    // Comes after the choice is joined, so that the choice records which toggle is on. The control
    // is new and has no listener to hear it.
    if (design.on) control->SetToggleOn(true);
    if (design.inactive) control->SetActive(false);
  }
}

void HeadlessDialog::SetShow(bool show) {
  if (show == _shown) return;
  if (show && !Preload()) return;
  // Set before the logic is called, so that a nested call with the same value does nothing.
  _shown = show;
  show ? _logic.onShow() : _logic.onHide();
  // onShow may have hidden the dialog again, so _shown is checked once more.
  if (_shown && show) UIManager::Instance().onDlgShow(_logic);
}

// Hides first and clears the controls last, so that onHide and onDestroy can still use them. The
// next load makes new ones.
void HeadlessDialog::Unload() {
  if (!_loaded) return;
  SetShow(false);
  _logic.onDestroy();
  _controls.clear();
  played.clear();
  _loaded = _fakeHidden = false;
}

bool HeadlessDialog::SetFakeHidden(bool hidden) {
  _fakeHidden = hidden;
  return true;
}

UIObject HeadlessDialog::GetUIObjectByIndex(int index) {
  return index >= 0 && index < static_cast<int>(_controls.size()) ? UIObject(_controls[index]) : UIObject();
}

// Unlike a control's child(), this never makes anything.
std::shared_ptr<HeadlessControl> HeadlessDialog::child(const std::string& wanted) {
  if (!_loaded) return nullptr;
  for (const auto& control : _controls)
    if (control->name == wanted) return control;
  return nullptr;
}

std::shared_ptr<HeadlessControl> HeadlessDialog::childAt(const std::string& path) {
  if (!_loaded) return nullptr;
  std::shared_ptr<HeadlessControl> at;
  // The first name is looked up in the dialog and made if it isn't there; each later one belongs
  // to the control found before it.
  for (const auto& name : split(path, "/")) {
    if (at)
      at = at->child(name);
    else if (!(at = child(name)))
      at = _controls.emplace_back(std::make_shared<HeadlessControl>(name, this));
  }
  return at;
}

// Later calls get the same dialog, loaded or not.
HeadlessDialog* HeadlessUI::dialog(const std::string& name) {
  if (const auto at = _dialogs.find(name); at != _dialogs.end()) return at->second.get();
  for (const UIDialogEntry& entry : dialogEntries())
    if (entry.name == name)
      return _dialogs.emplace(name, std::make_unique<HeadlessDialog>(name, entry.dialog(), entry.controls))
          .first->second.get();
  return nullptr;
}

// In the order of their names, as the map sorts them, not the order in which they were opened.
std::vector<HeadlessDialog*> HeadlessUI::shown() const {
  std::vector<HeadlessDialog*> dialogs;
  for (const auto& entry : _dialogs)
    if (entry.second->IsShow()) dialogs.push_back(entry.second.get());
  return dialogs;
}

bool HeadlessUI::isVisible(HeadlessDialog& dialog) const {
  return dialog.IsShow() && !dialog.IsFakeHidden() && !disabledCanvases.contains(dialog.GetCanvasType());
}

HostDialog* CS_GetUIDlg(const std::string& name) { return HeadlessUI::Instance().dialog(name); }
void CS_SetCanvasEnable(int canvas, bool enabled) {
  auto& disabled = HeadlessUI::Instance().disabledCanvases;
  // erase and insert return different types, so both are cast to void to fit one conditional.
  enabled ? void(disabled.erase(canvas)) : void(disabled.insert(canvas));
}
void CS_SetUIMode(int) {}
// Counts lookups since the last clear, not objects that exist.
int CS_GetUIObjectCacheCount() { return HeadlessUI::Instance().cachedObjects; }
void CS_ClearUIObjectCache() { HeadlessUI::Instance().cachedObjects = 0; }
void CS_RenderFakeScreen() { ++HeadlessUI::Instance().fakeScreens; }

}  // namespace zq

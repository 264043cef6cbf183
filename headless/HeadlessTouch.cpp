// The player's finger: finding a control by its path, and what each kind of touch raises.
#include "chat/ZQLinkManager.h"
#include "common/Text.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessUI.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

using Control = std::shared_ptr<HeadlessControl>;

// What stands in brackets may hold slashes.
std::vector<std::string> steps(std::string_view path) {
  // Begins with one empty step, so back() is valid from the first character on.
  std::vector<std::string> all(1);
  int depth = 0;
  for (const char c : path) {
    // Only a slash at depth 0 splits: "list/[a/b]/button" gives "list", "[a/b]" and "button". The
    // brackets stay in the step, since below() knows it by them.
    depth += (c == '[') - (c == ']');
    if (c == '/' && depth == 0)
      all.emplace_back();
    else
      all.back() += c;
  }
  return all;
}

// Puts the row behind the first step: "list/button" with row 3 becomes "list/3/button", and "list"
// becomes "list/3". A row of -1 leaves the path alone.
std::string withRow(const std::string& path, int row) {
  if (row == -1) return path;
  const std::size_t end = std::min(path.find('/'), path.size());
  return path.substr(0, end) + "/" + std::to_string(row) + path.substr(end);
}

// A control is in sight only if all its parents are visible too. Null passes, so a caller has to
// look for it separately.
bool inSight(Control control) {
  for (; control; control = control->parent())
    if (!control->isVisible()) return false;
  return true;
}

// The nearest of that name, one in sight before one that is hidden. Unlike the logic, a finger makes no
// children.
Control named(std::vector<Control> controls, const std::string& name) {
  // The first hidden match is kept while the search goes on for one in sight.
  Control hidden;
  for (std::size_t i = 0; i < controls.size(); ++i) {
    // A copy, not a reference: the insert below can move the vector's elements.
    const Control control = controls[i];
    if (control->name == name && inSight(control)) return control;
    if (control->name == name && !hidden) hidden = control;
    // Children go to the end, so the vector serves as a queue and each level is searched before
    // the next deeper one. That is why it is taken by value.
    controls.insert(controls.end(), control->children().begin(), control->children().end());
  }
  return hidden;
}

// A row that has no item yet is scrolled to first, so merely looking up a path can move a list.
Control rowAt(HeadlessControl& list, int row) {
  if (!list.row(row) && row < list.rowCount()) list.scrollTo(row);
  return list.row(row);
}

// A step is words in brackets, a row number or a name, tried in this order. The words are sought
// in the text that describe() gives for the whole row or child, what lies in it included.
Control below(HeadlessControl& control, const std::string& step) {
  if (step.starts_with('[') && step.ends_with(']')) {
    const auto showsWords = [&](const Control& one) {
      return HeadlessUI::shows(HeadlessUI::describe(*one), step.substr(1, step.size() - 2));
    };
    // Goes through all rows from the first, not only those in view, and leaves the list where the
    // search ended.
    for (int row = 0; row < control.rowCount(); ++row) {
      const Control item = rowAt(control, row);
      if (item && showsWords(item)) return item;
    }
    // In a group: one of its buttons, say, whose labels are shuffled.
    const auto child = std::ranges::find_if(control.children(), showsWords);
    return child == control.children().end() ? nullptr : *child;
  }
  // A step that reads as a number is always a row, so a child with such a name isn't found by it.
  const auto row = toInteger(step);
  return row ? rowAt(control, *row) : named(control.children(), step);
}

// The host reports every touch to the UI manager before the control answers it. True when that opened a tip.
bool touch(HeadlessControl& control) {
  HeadlessDialog& tip = *HeadlessUI::Instance().dialog("uitip");
  // A tip that was open before doesn't count as opened by this touch.
  const bool before = tip.IsShow();
  UIManager::Instance().onUITouchEvent(control.GetFullPath(), control.GetUICameraPosX(),
                                       control.GetUICameraPosY(), false);
  return !before && tip.IsShow();
}

// Without a listener nothing is raised and the UI manager isn't told. Otherwise it is told first,
// and the result is what raise() returns.
bool answer(HeadlessControl& control, int event, UIEvent details = {}) {
  if (!control.listens(event)) return false;
  UIManager::Instance().onUIObjectEvent(control.GetFullPath(), event);
  return control.raise(event, std::move(details));
}

// A control without a listener still is what its name says.
bool takes(HeadlessControl& control, int event, std::string_view prefix) {
  // Lets toggles, input fields and sliders be used without a listener, as long as they are
  // enabled.
  return control.listens(event) || (control.isEnabled() && control.name.starts_with(prefix));
}

bool isToggle(HeadlessControl& control) {
  return takes(control, UIConstants::EVENT_ToggleValueChanged, "toggle");
}

// The UI manager hears of the change before the toggle has its new value; the click follows after
// it.
void flip(HeadlessControl& control, bool on) {
  UIManager::Instance().onUIObjectEvent(control.GetFullPath(), UIConstants::EVENT_ToggleValueChanged);
  control.SetToggleOn(on);
  answer(control, UIConstants::EVENT_PointerClick);
}

}  // namespace

// The first step is sought by name through the whole dialog, the later ones from the control found
// so far. This works on hidden dialogs and controls too.
Control HeadlessUI::find(const std::string& dialogName, const std::string& path) {
  HeadlessDialog* loaded = dialog(dialogName);
  if (!loaded) return nullptr;
  Control at;
  // `at` is null only before the first step, for a step that finds nothing ends the loop.
  for (const std::string& step : steps(path))
    if (!(at = at ? below(*at, step) : named(loaded->controls(), step))) break;
  return at;
}

// Needs the dialog, the control and all its parents to be visible. The touches go through here,
// except release().
Control HeadlessUI::findVisible(const std::string& dialogName, const std::string& path) {
  const Control found =
      dialog(dialogName) && isVisible(*dialog(dialogName)) ? find(dialogName, path) : nullptr;
  return inSight(found) ? found : nullptr;
}

// Raises what a finger does in its order: touch, down, up, then the click or the change of a
// toggle. The result is true if any of it had an effect.
bool HeadlessUI::tap(const std::string& dialog, const std::string& path, int row) {
  const Control at = findVisible(dialog, withRow(path, row));
  if (!at) return false;
  bool taken = touch(*at);
  // With |= both down and up are raised, whatever came of the step before.
  taken |= answer(*at, UIConstants::EVENT_PointerDown);
  taken |= answer(*at, UIConstants::EVENT_PointerUp);
  // A toggle that listens for button clicks is treated as a button and not flipped. Of the three
  // clicks, the first that is taken ends the row; `taken` stands last so that an earlier success
  // doesn't keep them from being tried.
  if (at->listens(UIConstants::EVENT_ButtonClick) || !isToggle(*at))
    return answer(*at, UIConstants::EVENT_ButtonClick) || answer(*at, UIConstants::EVENT_PointerClick) ||
           answer(*at, UIConstants::EVENT_RichTextClick) || taken;
  // A choice can only be switched on by a tap, any other toggle changes to its opposite.
  flip(*at, at->isChoice() || !at->GetToggleOn());
  return true;
}

// Sets the given value instead of changing to the opposite, and goes through the same events when
// the toggle already has it.
bool HeadlessUI::toggle(const std::string& dialog, const std::string& path, bool on, int row) {
  const Control at = findVisible(dialog, withRow(path, row));
  if (!at || !isToggle(*at)) return false;
  touch(*at);
  flip(*at, on);
  return true;
}

bool HeadlessUI::type(const std::string& dialog, const std::string& path, const std::string& text) {
  const Control at = findVisible(dialog, path);
  if (!at || !takes(*at, UIConstants::EVENT_EditEnd, "inputfield")) return false;
  touch(*at);
  // A limit of 0 leaves the text whole.
  at->SetText(at->characterLimit > 0 ? subUtf8(text, 1, at->characterLimit) : text);
  // With a delay, the result comes before the end of the edit is raised. The lambda holds the
  // control by shared pointer, so it still exists by then.
  if (editDelay > 0)
    HeadlessHost::Instance().later(editDelay, [at] { answer(*at, UIConstants::EVENT_EditEnd); });
  else
    answer(*at, UIConstants::EVENT_EditEnd);
  return true;
}

bool HeadlessUI::slide(const std::string& dialog, const std::string& path, double value) {
  const Control at = findVisible(dialog, path);
  if (!at || !takes(*at, UIConstants::EVENT_SliderValueChanged, "slider")) return false;
  // A value outside the slider's range is refused before anything is touched, not moved to the
  // nearest end; both ends themselves are allowed.
  if (value < at->sliderMin || value > at->sliderMax) return false;
  touch(*at);
  at->SetSliderValue(value);
  return true;
}

bool HeadlessUI::scroll(const std::string& dialogName, const std::string& path, int row) {
  const Control list = findVisible(dialogName, path);
  // Rows count from 0, so a list of 10 takes 0 to 9.
  if (!list || row < 0 || row >= list->rowCount()) return false;
  touch(*list);
  list->scrollToRow(row);
  // The view around it tells. Where the design doesn't say which that is, any that listens does.
  for (Control around = list; around; around = around->parent())
    if (answer(*around, UIConstants::EVENT_ScrollRectValueChanged)) return true;
  // Stops at the first control of this dialog that takes the event. The result is true even if
  // none does, as the list has moved by then.
  for (const Touchable& one : touchables())
    if (one.dialog == dialogName && answer(*one.control, UIConstants::EVENT_ScrollRectValueChanged)) break;
  return true;
}

// The first half of a long touch; release() raises the other. True only if the control takes the
// pointer going down.
bool HeadlessUI::press(const std::string& dialog, const std::string& path) {
  const Control at = findVisible(dialog, path);
  if (!at) return false;
  touch(*at);
  return answer(*at, UIConstants::EVENT_PointerDown);
}

// The finger may still rest on a control that has been hidden under it.
bool HeadlessUI::release(const std::string& dialog, const std::string& path) {
  const Control at = find(dialog, path);
  return at && answer(*at, UIConstants::EVENT_PointerUp);
}

bool HeadlessUI::drag(const std::string& dialog, const std::string& path, double x, double y) {
  const Control at = findVisible(dialog, path);
  if (!at) return false;
  touch(*at);
  bool taken = false;
  // All three events carry the same x and y, and each is raised even if the one before wasn't
  // taken.
  for (const int event : {UIConstants::EVENT_BeginDrag, UIConstants::EVENT_Drag, UIConstants::EVENT_EndDrag})
    taken |= answer(*at, event, {.x = x, .y = y});
  return taken;
}

// Touches the first link whose label shows the words, or simply the first link when they are
// empty. True once one is found, whether or not the control listens.
bool HeadlessUI::link(const std::string& dialog, const std::string& path, const std::string& words) {
  const Control at = findVisible(dialog, path);
  if (!at) return false;
  constexpr std::string_view kStart = "<a href=";
  const std::string text = at->GetText();
  for (std::size_t start = text.find(kStart); start != text.npos; start = text.find(kStart, start + 1)) {
    const std::size_t label = text.find('>', start), end = text.find("</a>", start);
    // A link without its end stops the search. The second test also covers a missing ">", as npos
    // is greater than any position, and keeps the lengths below from wrapping round.
    if (end == text.npos || label > end) break;
    if (!words.empty() && !shows(text.substr(label + 1, end - label - 1), words)) continue;
    // The address lies between kStart, 8 characters long, and the ">". With start 0, the address
    // "shop" and the label "Buy", the ">" is at 12: the address is substr(8, 4), the label
    // substr(13, 3).
    const std::string address = text.substr(start + kStart.size(), label - start - kStart.size());
    touch(*at);
    linksTouched.push_back(address);
    ZQLinkManager::Instance().onTextLinkClick(address);
    answer(*at, UIConstants::EVENT_RichTextClick, {.text = address});
    return true;
  }
  return false;
}

}  // namespace zq

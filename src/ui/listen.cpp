/*
 * Connects the controls of list rows with actions. The bind functions store a key on the control
 * and also capture it in the action, then register through onClick or onToggleOn, which run a copy
 * of the action so that it may refill its own row. setChoice registers for itself, since its
 * handler must hear both on and off.
 */
#include "ui/listen.h"

#include "ui/ui.enums.h"

namespace zq {

// An action runs as a copy: a refill replaces the listener, and with it what the action has captured.
void onClick(const UIObject& button, std::function<void()> act) {
  button->RegListener(UIConstants::EVENT_ButtonClick,
                      [act = std::move(act)](const UIEvent&) { std::function<void()>{act}(); });
}

void onToggleOn(const UIObject& toggle, std::function<void()> act) {
  toggle->RegListener(UIConstants::EVENT_ToggleValueChanged, [act = std::move(act)](const UIEvent& event) {
    if (event.control->GetToggleOn()) std::function<void()>{act}();
  });
}

// `fill` runs in place, not as a copy, so it mustn't register this list's listener anew.
void onFillRow(const UIObject& list, std::function<void(const UIObject& row, int index)> fill) {
  list->RegListener(UIConstants::EVENT_LoopSetData,
                    [fill = std::move(fill)](const UIEvent& event) { fill(event.item, event.index); });
}

// Reads back the key that the int forms of bindButton and bindToggle, or setChoice, have stored.
int numberOf(const UIObject& control) { return static_cast<int>(control->GetUserDataNumber()); }

void bindButton(const UIObject& button, int key, std::function<void(int)> click) {
  button->SetUserDataNumber(key);
  onClick(button, [click = std::move(click), key] { click(key); });
}
void bindButton(const UIObject& button, const UInt64& id, std::function<void(const UInt64&)> click) {
  button->SetUserDataUInt64(id.value());
  // The id is captured by value and copied along with the action, so the reference that `click`
  // gets stays good even if the click refills the row.
  onClick(button, [click = std::move(click), id] { click(id); });
}

void bindToggle(const UIObject& toggle, int key, std::function<void(int)> chosen) {
  toggle->SetUserDataNumber(key);
  onToggleOn(toggle, [chosen = std::move(chosen), key] { chosen(key); });
}
void bindToggle(const UIObject& toggle, const UInt64& id, std::function<void(const UInt64&)> chosen) {
  toggle->SetUserDataUInt64(id.value());
  onToggleOn(toggle, [chosen = std::move(chosen), id] { chosen(id); });
}

void setChoice(const UIObject& toggle, bool on, int key, std::function<void(const UIObject&)> changed) {
  // A recycled toggle may still have the listener of its former row. The empty one takes its place
  // first, so that SetToggleOn can't run the old handler with the wrong row.
  toggle->RegListener(UIConstants::EVENT_ToggleValueChanged, [](const UIEvent&) {});
  toggle->SetToggleOn(on);
  toggle->SetUserDataNumber(key);
  // Registered last, when state and key are both set. The handler gets the toggle, not the key,
  // and can ask numberOf for it.
  toggle->RegListener(UIConstants::EVENT_ToggleValueChanged,
                      [changed = std::move(changed)](const UIEvent& event) {
                        std::function<void(const UIObject&)>{changed}(event.control);
                      });
}

}  // namespace zq

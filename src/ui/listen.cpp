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

void onFillRow(const UIObject& list, std::function<void(const UIObject& row, int index)> fill) {
  list->RegListener(UIConstants::EVENT_LoopSetData,
                    [fill = std::move(fill)](const UIEvent& event) { fill(event.item, event.index); });
}

}  // namespace zq

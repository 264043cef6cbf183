// Listeners for the controls of a list's rows, which are refilled while their dialog shows. An action may
// refill its own row.
#pragma once

#include <functional>

#include "common/ZQInt64.h"
#include "host/Dialogs.h"

namespace zq {

void onClick(const UIObject& button, std::function<void()> act);
// Not when it goes off.
void onToggleOn(const UIObject& toggle, std::function<void()> act);
// For a list whose rows are recycled as it scrolls. The index counts from 0, and is the host's: check it.
void onFillRow(const UIObject& list, std::function<void(const UIObject& row, int index)> fill);

// The number that a control carries.
int numberOf(const UIObject& control);
// The button carries the key, and a click hands it on.
void bindButton(const UIObject& button, int key, std::function<void(int key)> click);
void bindButton(const UIObject& button, const UInt64& id, std::function<void(const UInt64& id)> click);
// The same for a toggle that is switched on.
void bindToggle(const UIObject& toggle, int key, std::function<void(int key)> chosen);
void bindToggle(const UIObject& toggle, const UInt64& id, std::function<void(const UInt64& id)> chosen);
// Sets the toggle too. The handler doesn't hear of this, but of every later change, also when it goes off.
void setChoice(const UIObject& toggle, bool on, int key, std::function<void(const UIObject& toggle)> changed);

}  // namespace zq

// Listeners for the controls of a list's rows, which are refilled while their dialog shows. An action may
// refill its own row.
#pragma once

#include <functional>

#include "host/Dialogs.h"

namespace zq {

void onClick(const UIObject& button, std::function<void()> act);
// Not when it goes off.
void onToggleOn(const UIObject& toggle, std::function<void()> act);
// For a list whose rows are recycled as it scrolls. The index counts from 0, and is the host's: check it.
void onFillRow(const UIObject& list, std::function<void(const UIObject& row, int index)> fill);

}  // namespace zq

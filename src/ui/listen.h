// Listeners for the controls of a list's rows, which are refilled while their dialog shows. An action may
// refill its own row.
#pragma once

#include <functional>

#include "host/Dialogs.h"

void onClick(const UIObject& button, std::function<void()> act);
// Not when it goes off.
void onToggleOn(const UIObject& toggle, std::function<void()> act);

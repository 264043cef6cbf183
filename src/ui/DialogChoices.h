// Toggles that exclude each other, as the *.dialogs lists mark them. The logic leaves it to the host's
// designs to turn the others off; a host without designs of its own reads them here.
#pragma once

#include <span>

struct DialogChoice {
  const char* dialog;
  const char* control;
  const char* group;  // empty for a list, whose rows exclude each other
};
std::span<const DialogChoice> dialogChoices();

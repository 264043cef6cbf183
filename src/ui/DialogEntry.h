// For the code that is made from the lists of dialogs.
#pragma once

#include "ui/uibase.h"

namespace zq {

template <class Dialog>
constexpr UIDialogEntry dialogEntry(const char* name, std::span<const char* const> controls) {
  UIDialogEntry entry{name, []() -> uibase& { return Dialog::Instance(); }, Dialog::renew, nullptr, controls};
  if constexpr (requires(Dialog & dialog) { dialog.show(); }) entry.show = [] { Dialog::Instance().show(); };
  return entry;
}

}  // namespace zq

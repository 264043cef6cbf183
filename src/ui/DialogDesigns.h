// What the *.dialogs lists say of the dialogs' designs. The logic leaves all of it to the host; a host
// without designs of its own reads it here.
#pragma once

#include <span>

namespace zq {

struct ControlDesign {
  const char* path;
  const char* parent;  // null for one that lies in the dialog itself
  // Of toggles that exclude each other, their group; empty for a list, whose rows do; null for all others.
  const char* choice;
  bool on;
  bool inactive;
};

struct DialogDesign {
  const char* name;
  int canvas;
  std::span<const ControlDesign> controls;  // only those that are marked
};
std::span<const DialogDesign> dialogDesigns();

}  // namespace zq

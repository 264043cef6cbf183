// The three master levels, which the equipment reaches as a whole, alike for the dialogs that show them.
#pragma once

#include <optional>

#include "ui/AttributeRows.h"

namespace zq {

enum class MasterKind { Strengthen = 1, Star, Gem };

struct MasterLevel {
  AttributeLines bonus;
  int needLevel = 0, needPartCount = 0;  // of strengthening and stars
  int needScore = 0;                     // of gems

  // The level that the role has, 0 for none.
  static int reached(MasterKind kind);
  static std::optional<MasterLevel> find(MasterKind kind, int level);
  void fillList(const UIObject& list) const;
};

}  // namespace zq

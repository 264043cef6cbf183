// What the award dialogs draw alike.
#pragma once

#include <cstdint>
#include <span>
#include <string>

#include "host/Dialogs.h"

namespace zq {

class uibase;
struct ZQCsvAwardtimecontrol;

// A control of the dialog's list, for bodies that several dialogs share and for those that come in numbers.
// It goes by its index: the rows of a design's lists use the same names again.
UIObject controlOf(uibase& dialog, const std::string& name);
UIObject controlOf(uibase& dialog, const std::string& prefix, int number);

// "3/5" and its bar.
void showProgress(const UIObject& text, const UIObject& bar, std::int64_t have, std::int64_t goal);

// No design has more cells in a row.
inline constexpr int kMostCells = 8;
// The children group_item<first> to group_item<last>. Those without an item hide: rows are used again.
void showRewardCells(const UIObject& parent, std::span<const int> ids, std::span<const int> counts,
                     int first = 1, int last = kMostCells);

enum class DateStyle {
  AsWritten,  // 2026-3-4 5:0
  Full,       // 2026-3-04 05:00
  Short,      // 3/4 05:00
};
// Without a window the texts stay as they are.
void showWindow(const ZQCsvAwardtimecontrol* window, const UIObject& start, const UIObject& end,
                DateStyle style);

// Without such a pet the model stays as it is.
void showAwardPet(const UIObject& model, int pet);

// A row's range of server levels, without its upper end.
bool isForServerLevel(const std::vector<int>& range);

}  // namespace zq

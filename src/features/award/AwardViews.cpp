/*
 * Shared drawing helpers for award dialogs: they find controls by name and fill them with
 * progress, items, dates and pets. controlOf turns a name into its index in the dialog's
 * registered list of controls, and its numbered form appends the number and goes the same way. The
 * rest take controls already found and keep no state, so they can be called again with new values.
 */
#include "award/AwardViews.h"

#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvAwardtimecontrol.h"
#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "ui/ItemCells.h"
#include "ui/uibase.h"

namespace zq {
namespace {

// The text has five parts set apart by dashes: 2026-3-4-5-0 comes out as 2026-3-4 5:0 in
// AsWritten. One that can't be read as a date gives an empty text.
std::string dateText(const std::string& written, DateStyle style) {
  const auto date = ZQAwardRecharge::getTimeTable(written);
  if (!date) return {};
  if (style == DateStyle::Full)
    return formatText("%d-%d-%02d %02d:%02d", date->year, date->month, date->day, date->hour, date->minute);
  if (style == DateStyle::Short)
    return formatText("%d/%d %02d:%02d", date->month, date->day, date->hour, date->minute);
  const auto parts = split(written, "-");
  return formatText("%s-%s-%s %s:%s", parts[0], parts[1], parts[2], parts[3], parts[4]);
}

}  // namespace

UIObject controlOf(uibase& dialog, const std::string& name) {
  const auto controls = findDialogEntry(dialog.getName())->controls;
  const auto at = std::ranges::find(controls, name);
  return at == controls.end() ? UIObject()
                              : dialog.GetUIObjectByIndex(static_cast<int>(at - controls.begin()));
}

UIObject controlOf(uibase& dialog, const std::string& prefix, int number) {
  return controlOf(dialog, prefix + std::to_string(number));
}

void showProgress(const UIObject& text, const UIObject& bar, std::int64_t have, std::int64_t goal) {
  text->SetPureText(formatText("%d/%d", have, goal));
  // A goal of 0 or less counts as reached, which also avoids a division by zero. The share isn't
  // capped: 7 of 5 sets 1.4.
  bar->SetSliderValue(goal > 0 ? static_cast<double>(have) / static_cast<double>(goal) : 1);
}

void showRewardCells(const UIObject& parent, std::span<const int> ids, std::span<const int> counts, int first,
                     int last) {
  for (int number = first; number <= last; ++number) {
    // Items count from 0 whatever the first cell is: with first at 3, group_item3 takes ids[0].
    const std::size_t i = number - first;
    const UIObject cell = parent->FindChild("group_item" + std::to_string(number));
    const bool filled = i < ids.size() && ids[i] > 0;
    cell->SetActive(filled);
    if (filled) fillItemCell(cell, ids[i], i < counts.size() ? counts[i] : 0);
  }
}

void showWindow(const ZQCsvAwardtimecontrol* window, const UIObject& start, const UIObject& end,
                DateStyle style) {
  if (!window) return;
  start->SetPureText(dateText(window->strStartTime, style));
  end->SetPureText(dateText(window->strEndTime, style));
}

void showAwardPet(const UIObject& model, int pet) {
  if (const auto* kind = ZQCsvPetManager::Instance().getDataByPetID(pet)) showPetModel(model, *kind);
}

bool isForServerLevel(const std::vector<int>& range) {
  const int level = ZQGameClient::Instance().getServerLevel();
  return entryOf(range, 1) <= level && level < entryOf(range, 2);
}

}  // namespace zq

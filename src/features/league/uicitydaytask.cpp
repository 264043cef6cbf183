/*
 * Shows the seven days of city tasks: a strip of days above the details of the chosen one. The
 * current day and each day's state come from ZQLeague, while the tasks, awards and unlocked
 * buildings come from the table. refresh draws both parts, whereas choosing a day redraws just the
 * details. The chosen day in _day also decides which award the button requests.
 */
#include "league/uicitydaytask.h"

#include "core/ZQGameString.h"
#include "league/CityBuildings.h"
#include "league/ZQCsvLeaguebuilding.h"
#include "league/ZQCsvLeaguebuildinglevel.h"
#include "league/ZQCsvLeaguecitydaytask.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "ui/ItemCells.h"
#include "ui/listen.h"

namespace zq {
namespace {

const league::DayTask* stateOf(int day) { return ZQLeague::Instance().getDayTaskState(day); }
bool isFetched(const league::DayTask& state) {
  return state.state == EActivityAwardState::eActivityAward_Fetched;
}

}  // namespace

void uicitydaytask::show() {
  // Today is picked only on opening. A call while the window is up keeps the day that the player
  // chose.
  if (!IsShow()) _day = ZQLeague::Instance().getCurTaskDay();
  // Nobody asks for them: the server does it by itself.
  if (_day != 0) showOrRedraw();
}

void uicitydaytask::refresh() {
  _refreshDay();
  const int today = ZQLeague::Instance().getCurTaskDay();
  const UIObject groups[] = {_group_day1, _group_day2, _group_day3, _group_day4,
                             _group_day5, _group_day6, _group_day7};
  for (const auto* row : ZQCsvLeaguecitydaytaskManager::Instance().getDatas())
    if (const int day = row->iIndex; day >= 1 && day <= std::ssize(groups))
      drawStripDay(groups[day - 1], day, day > today);
}

void uicitydaytask::drawStripDay(const UIObject& group, int day, bool locked) {
  // Set before the lock is checked, so locked days get a handler as well; chooseDay ignores a day
  // that has no state.
  onClick(group->FindChild("button_day"), [this, day] { chooseDay(day); });
  const UIObject lock = group->FindChild("group_lock"), unlock = group->FindChild("group_unlock");
  lock->SetActive(locked);
  unlock->SetActive(!locked);
  if (locked) return lock->FindChild("text_day_lock")->SetPureText(gameText("uicitydaytask_lockday", day));
  const league::DayTask* state = stateOf(day);
  // Without a state the marks for done and undone stay as they were.
  if (!state) return;
  const UIObject undone = unlock->FindChild("group_undone");
  unlock->FindChild("group_done")->SetActive(isFetched(*state));
  undone->SetActive(!isFetched(*state));
  undone->FindChild("text_day_undone")->SetPureText(gameText("uicitydaytask_unlockday", day));
  undone->FindChild("group_cangetaward")
      ->SetActive(state->state == EActivityAwardState::eActivityAward_CanFetch);
}

// The award button belongs to the day that shows.
void uicitydaytask::chooseDay(int day) {
  if (!stateOf(day)) return;
  _day = day;
  _refreshDay();
}

void uicitydaytask::_refreshDay() {
  const auto* row = ZQCsvLeaguecitydaytaskManager::Instance().getDataByCsvIndex(_day);
  // A missing row counts as no state, so after the return below both row and state can be
  // dereferenced.
  const league::DayTask* state = row ? stateOf(_day) : nullptr;
  // The button shows for any award not yet fetched, even one that can't be fetched yet; the
  // fetched mark takes its place afterwards.
  _button_getaward->SetActive(state && !isFetched(*state));
  _image_getaward->SetActive(state && isFetched(*state));
  if (!state) return;
  _text_day->SetPureText(gameText("uicitydaytask_daytitle", _day));
  for (const int building : row->listIUnlockBuildings) {
    const auto* kind = league::buildingRow(building);
    // Level 1 supplies the picture, as a building has that level when it is first unlocked.
    const auto* level = league::levelRow(building, 1);
    if (!kind || !level) continue;
    const UIObject entry = _uilist_buildingunlock->TryAddListItem();
    entry->FindChild("image_building")->SetUIImage(level->strIconCity);
    entry->FindChild("text_unlock")->SetPureText(kind->strName);
  }
  _uilist_buildingunlock->EndTryAddListItem();
  std::vector<int> awards = row->listIAward;
  // Works on a copy, since the table row is shared, and turns negative item ids into 0 before the
  // cells are filled.
  for (int& item : awards) item = std::max(item, 0);
  fillItemCells(_uilist_award, awards, row->listIAwardCount);
  drawTasks(*row, *state);
}

void uicitydaytask::drawTasks(const ZQCsvLeaguecitydaytask& row, const league::DayTask& state) {
  const UIObject texts[] = {_text_task1, _text_task2, _text_task3};
  const UIObject marks[] = {_image_taskdone1, _image_taskdone2, _image_taskdone3};
  for (std::size_t i = 0; i < std::size(texts); ++i) {
    // A task needs both its text from the table and its progress from the server. With two tasks
    // the third line is blanked and its mark hidden, which also clears what another day left
    // there.
    const auto* task = i < row.listStrTask.size() && i < state.taskstep.size() ? &state.taskstep[i] : nullptr;
    texts[i]->SetPureText(
        task ? gameText("uicitydaytask_tasktip", row.listStrTask[i], task->step, task->finishstep) : "");
    // Done means that the step equals the final one: 3 of 3 shows the mark, 2 of 3 doesn't.
    marks[i]->SetActive(task && task->step == task->finishstep);
  }
}

void uicitydaytask::onbutton_getaward(const UIObject&) {
  // Asks for the day on display, which may be an earlier one than today.
  ZQLeague::Instance().reqGetLeagueBuildTaskAward(_day);
}

}  // namespace zq

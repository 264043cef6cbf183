// What an activity's row means for this role, now, and the order that follows from it.
#include <algorithm>
#include <array>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvDayactivitytimechange.h"
#include "activity/activity.enums.h"
#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/Calendar.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"
#include "task/ZQTask.h"
#include "trade/ZQCsvVip.h"

namespace zq {
namespace {

// How many days ahead of its server day an activity is already offered; see isOffered.
constexpr int kPreviewDays = 7;

int roleLevel() { return ZQActorMain::Instance().getLevel(); }
int serverDay() { return ZQGameClient::Instance().getServerDay(); }
// Whole minutes since midnight, 0 to 1439, the unit in which slots are compared.
int minuteOf(double time) { return Calendar::secondOfDay(time) / 60; }

bool holds(const std::vector<int>& list, int value) { return std::ranges::find(list, value) != list.end(); }

// The range is the last server day, not a length, and both ends count: iServerDay 3 with a range
// of 7 covers days 3 to 7. A range of 0 means no special period.
bool inSpecialPeriod(const ActivityHours& row) {
  return row.iSpecialOpenServerDayRange > 0 && serverDay() >= row.iServerDay &&
         serverDay() <= row.iSpecialOpenServerDayRange;
}

// During the special period the server days replace the weekdays altogether. In both cases an
// empty list means every day.
bool opensOn(const ActivityHours& row, int weekday) {
  if (inSpecialPeriod(row))
    return row.listISpecialOpenServerDay.empty() || holds(row.listISpecialOpenServerDay, serverDay());
  return row.listIWeekDay.empty() || holds(row.listIWeekDay, weekday);
}

// Where a minute lies among the slots of a day.
struct DayPlace {
  bool open;
  // Empty while a slot is open, and also when no later slot follows today.
  std::optional<ActivitySlot> next;  // while it isn't open
};

// Both ends of a slot count as open, and unreadable slots are skipped. The next slot is the first
// one listed that starts later, so the table should list them in ascending order. With 600 to 660
// and 1200 to 1260, minute 700 is closed with 1200 next, and 1300 is closed with none.
DayPlace placeOf(const std::vector<std::string>& slots, int minute) {
  std::optional<ActivitySlot> next;
  for (const std::string& text : slots) {
    const auto slot = ActivitySlot::parse(text);
    if (!slot) continue;
    if (slot->start <= minute && minute <= slot->end) return {true};
    if (!next && minute < slot->start) next = slot;
  }
  // A row without slots is open all day; one whose slots all fail to match is closed.
  return {slots.empty(), next};
}

// Among rows of one state, what opens soonest comes first.
int placeInState(const ZQCsvDayactivity& row, const ActivityStatus& status) {
  // Waiting rows sort by start minute and rows above the role's reach by the level they need. The
  // rest share 0 and are told apart by the sort index.
  if (status.slot) return status.slot->start;
  return status.state == ZQActivityState::LevelNotMeet ? row.iActivityLv : 0;
}

using Day = std::array<int, 3>;

// Expects year, month and day joined by hyphens. A missing entry, another number of parts or a
// part that isn't a number gives nothing, which the caller takes as an open bound.
std::optional<Day> dayAt(const std::vector<std::string>& texts, std::size_t index) {
  if (index >= texts.size()) return std::nullopt;
  const std::vector<std::string> parts = split(texts[index], "-");
  if (parts.size() != 3) return std::nullopt;
  const auto year = toInteger(parts[0]), month = toInteger(parts[1]), day = toInteger(parts[2]);
  return year && month && day ? std::optional(Day{*year, *month, *day}) : std::nullopt;
}

std::string byFaction(const std::string& none, const std::string& a, const std::string& b) {
  switch (ZQActorMain::Instance().getFactionID()) {
    case EFactionID::EFaction_PlayerNone:
      return none;
    case EFactionID::EFaction_PlayerA:
      return a;
    case EFactionID::EFaction_PlayerB:
      return b;
    default:
      return {};
  }
}

}  // namespace

// ---- when a row is open

const ZQActivity::SlotChanges& ZQActivity::_getTimeSlotListByChangeID(int group) {
  // The table is searched once for each group. An empty result is kept too, so a group without
  // rows isn't looked up again.
  const auto [kept, isNew] = _dicCacheSlotChange.try_emplace(group);
  if (isNew)
    kept->second = ZQCsvDayactivitytimechangeManager::Instance().getDataListByTimeSlotChangeID(group);
  return kept->second;
}

const ZQCsvDayactivitytimechange* ZQActivity::todaysChange(const ActivityHours& row) {
  if (row.iTimeSlotChangeID <= 0) return nullptr;
  for (const auto* change : Instance()._getTimeSlotListByChangeID(row.iTimeSlotChangeID)) {
    const std::vector<int>& days = change->listIServerDayRange;
    // The first range that holds the server day wins, both ends included. Ranges with fewer than
    // two entries are passed over.
    if (days.size() >= 2 && serverDay() >= days[0] && serverDay() <= days[1]) return change;
  }
  return nullptr;
}

// A change that applies today replaces the row's own slots as a whole; the two are not merged.
const std::vector<std::string>& ZQActivity::getTimeSlot(const ActivityHours& row) {
  const auto* change = todaysChange(row);
  return change ? change->listStrTimeSlot : row.listStrTimeSlot;
}

const std::string& ZQActivity::getTimeText(const Row& row) {
  const auto* change = todaysChange(row);
  return change ? change->strTimeText : row.strTimeText;
}

bool ZQActivity::meetWeekDay(const ActivityHours& row) { return _meetWeekDay(row, serverTime()); }

// The time supplies only the weekday. The special period is judged by the current server day, so
// this doesn't answer for another date.
bool ZQActivity::_meetWeekDay(const ActivityHours& row, double time) {
  return opensOn(row, Calendar::weekday(time));
}

bool ZQActivity::meetTimeSlot(const ActivityHours& row) { return _meetTimeSlot(row, serverTime()); }

bool ZQActivity::_meetTimeSlot(const ActivityHours& row, double time) {
  return _meetWeekDay(row, time) && placeOf(getTimeSlot(row), minuteOf(time)).open;
}

std::optional<ActivitySlot> ZQActivity::getCurTimeSlot(const ActivityHours& row) {
  const int minute = minuteOf(serverTime());
  // The end is exclusive here, unlike in placeOf: at minute 660 a slot from 600 to 660 still
  // passes meetTimeSlot but is no longer the current one. The weekday isn't checked.
  for (const std::string& text : getTimeSlot(row))
    if (const auto slot = ActivitySlot::parse(text); slot && slot->start <= minute && minute < slot->end)
      return slot;
  return std::nullopt;
}

// The next slot of today, or nothing when one is open now or none follows. The weekday is left to
// the caller.
std::optional<ActivitySlot> ZQActivity::getOpenTimeSlot(const ActivityHours& row) {
  return placeOf(getTimeSlot(row), minuteOf(serverTime())).next;
}

// The nearest special day after today, or -1 outside the period or when none is left. On server
// day 4, the days 3, 5 and 7 give 5.
int ZQActivity::getLatestSpecialOpenServerDay(const Row& row) {
  int nearest = -1;
  if (!inSpecialPeriod(row)) return nearest;
  for (const int day : row.listISpecialOpenServerDay)
    if (day > serverDay() && (nearest < 0 || day < nearest)) nearest = day;
  return nearest;
}

bool ZQActivity::meetServerDay(const ActivityHours& row) {
  return row.iServerDay <= 0 || serverDay() >= row.iServerDay;
}

bool ZQActivity::needShowBonusFlag(const Row& row) {
  if (holds(row.listIBonusWeekDay, Calendar::weekday(serverTime()))) return true;
  // Has to be settled first: with no range both bounds below would default to today, and the flag
  // would show every day.
  if (row.listStrBonusDayRange.empty()) return false;
  const Calendar::Date date = Calendar::toDate(serverTime());
  const Day today{date.year, date.month, date.day};
  // Days compare by year, then month, then day, and both bounds count. A missing bound is replaced
  // by today, which leaves the range open on that side.
  return today >= dayAt(row.listStrBonusDayRange, 0).value_or(today) &&
         today <= dayAt(row.listStrBonusDayRange, 1).value_or(today);
}

// ---- what it means for this role

std::string ZQActivity::getActivityName(const Row* row) {
  if (!row) return {};
  return byFaction(row->strActivityName, row->strActivityName_Faction2, row->strActivityName_Faction3);
}

std::string ZQActivity::getActivityDescription(const Row* row) {
  if (!row) return {};
  return byFaction(row->strActivityDescription, row->strActivityDescription_Faction2,
                   row->strActivityDescription_Faction3);
}

bool ZQActivity::meetLevel(const Row& row) {
  return roleLevel() >= row.iActivityLv && roleLevel() <= row.iMaxActivityLv;
}

bool ZQActivity::meetShowLevel(const Row& row) {
  const std::vector<int>& bounds = row.listIShowLevel;
  return (bounds.empty() || roleLevel() >= bounds[0]) && (bounds.size() < 2 || roleLevel() <= bounds[1]);
}

// For the two transmit activities the VIP row sets the limit; without such a row the general rule
// applies. A given level stands in for the role's own, so the limit can be worked out for another
// level.
int ZQActivity::getMaxCount(const Row& row, std::optional<int> level) {
  const bool giving = row.iActivityID == ZQActivityID::ExpTransmit;
  if (giving || row.iActivityID == ZQActivityID::ExpTransmited)
    if (const auto* vip = ZQCsvVipManager::Instance().getDataByVipLv(ZQActorMain::Instance().getVIPLevel()))
      return giving ? vip->iTransmitCount : vip->iTransmitedCount;
  // Widened before subtracting, so extreme levels can't overflow.
  const std::int64_t behind =
      std::int64_t{ZQGameClient::Instance().getServerLevel()} - level.value_or(roleLevel());
  // Roles far enough behind the server get the dynamic limit. With server level 80, role level 60
  // and a condition of 15, the gap of 20 is enough.
  return behind >= row.iDynamicMaxCountLevelCondition ? row.iDynamicMaxCount : row.iMaxCount;
}

const ZQActivityData* ZQActivity::getActivityData(int activity) const {
  const auto found = _dicActivityData.find(activity);
  return found == _dicActivityData.end() ? nullptr : &found->second;
}

int ZQActivity::getCount(int activity) const {
  const ZQActivityData* data = getActivityData(activity);
  return data ? data->nCount : 0;
}

// Either source is sufficient: the set of activities marked as done, or the task system. A null
// row is not done.
bool ZQActivity::isTaskDone(const Row* row) const {
  return row && (_dicTaskActivityIDs.contains(row->iActivityID) ||
                 ZQTask::Instance().isTaskDone(row->iNeedTaskDone));
}

bool ZQActivity::meetTask(const Row& row) const { return row.iNeedTaskDone == 0 || isTaskDone(&row); }

// The earlier activity must be used up, not merely begun. If its row is missing the condition
// can't be met.
bool ZQActivity::meetPreActivity(const Row& row) const {
  if (row.iPreActivityID <= 0) return true;
  const Row* before = ZQCsvDayactivityManager::Instance().getDataByActivityID(row.iPreActivityID);
  return before && getCount(row.iPreActivityID) >= getMaxCount(*before);
}

bool ZQActivity::isOffered(const Row& row) const {
  return meetTask(row) && meetShowLevel(row) &&
         (row.iServerDay <= kPreviewDays || serverDay() > row.iServerDay - kPreviewDays);
}

bool ActivityStatus::joinable() const {
  return state == ZQActivityState::CanJoinAndNotMax || state == ZQActivityState::CanJoinAndMax;
}

ActivityStatus ZQActivity::getActivityState(const Row& row) const {
  return stateAt(row, Calendar::weekday(serverTime()), minuteOf(serverTime()));
}

// The first rule that fails names the state, so the order matters: a row closed today says so even
// if its attempts are used up, and a used-up row is Done even if the level doesn't fit. Task and
// show level aren't looked at here.
ActivityStatus ZQActivity::stateAt(const Row& row, int weekday, int minute) const {
  const ActivityHours hours(row);
  if (!meetServerDay(hours)) return {ZQActivityState::NotServerDay};
  if (!opensOn(hours, weekday))
    return {inSpecialPeriod(hours) ? ZQActivityState::NotTodaySpecialServerDay : ZQActivityState::NotToday};
  const bool maxed = getMaxCount(row) <= getCount(row.iActivityID);
  if (maxed && !row.bAlwaysCanAttend) return {ZQActivityState::Done};
  if (!meetLevel(row)) return {ZQActivityState::LevelNotMeet};
  // Even outside its slots.
  if (maxed) return {ZQActivityState::CanJoinAndMax};
  const DayPlace place = placeOf(getTimeSlot(hours), minute);
  if (place.open) return {ZQActivityState::CanJoinAndNotMax};
  // A later slot today separates waiting from closed, and it goes along so that the sorting can
  // use its start.
  return {place.next ? ZQActivityState::HasTimeSlot : ZQActivityState::Closed, place.next};
}

// ---- the catalogue

void ZQActivity::_sortActivity(Rows& rows) const {
  // Read once, so that all rows are judged at the same minute even if it changes during the sort.
  const int weekday = Calendar::weekday(serverTime()), minute = minuteOf(serverTime());
  using Keyed = std::pair<std::array<int, 4>, const Row*>;
  std::vector<Keyed> keyed;
  keyed.reserve(rows.size());
  for (const Row* row : rows) {
    const ActivityStatus status = stateAt(*row, weekday, minute);
    // The numeric values of the states set the order of the groups. The activity id comes last as
    // a tie-break, since the sort isn't stable and equal rows could otherwise swap places between
    // calls.
    keyed.push_back({{status.state, placeInState(*row, status), row->iSortIndex, row->iActivityID}, row});
  }
  std::ranges::sort(keyed, {}, &Keyed::first);
  // Writes the sorted pointers back over the same number of rows; nothing is added or removed.
  std::ranges::transform(keyed, rows.begin(), &Keyed::second);
}

// The order of the last getTotalCsvList, or the table's own before the first such call. It may be
// out of date, so the filtered lists sort their copies again.
const ZQActivity::Rows& ZQActivity::getCsvList() const {
  return _sortedRows.empty() ? ZQCsvDayactivityManager::Instance().getDatas() : _sortedRows;
}

// Rebuilds the kept order, and the returned reference shows the result of later calls too.
const ZQActivity::Rows& ZQActivity::getTotalCsvList() {
  _sortedRows = ZQCsvDayactivityManager::Instance().getDatas();
  _sortActivity(_sortedRows);
  return _sortedRows;
}

// Filters a copy, so the shared list keeps its rows.
ZQActivity::Rows ZQActivity::getTimeLimitCsvList() const {
  Rows rows = getCsvList();
  std::erase_if(rows, [](const Row* row) { return getTimeSlot(*row).empty(); });
  _sortActivity(rows);
  return rows;
}

ZQActivity::Rows ZQActivity::getCsvListByCategory(int category) const {
  Rows rows = getCsvList();
  std::erase_if(rows, [category](const Row* row) { return !holds(row->listICategory, category); });
  _sortActivity(rows);
  return rows;
}

bool ZQActivity::canShowNew(const Row& row) const {
  return !isClicked(row.iActivityID) && meetLevel(row) && meetServerDay(row) && meetTask(row);
}

// Goes through getTotalCsvList and so renews the kept order as a side effect, but only once the
// role has reached the configured level. Rows with time slots don't count, since their news is
// raised by time.
bool ZQActivity::getShowNew() {
  if (roleLevel() < ZQConfig::Instance().iShowActivityKuangLevel) return false;
  return std::ranges::any_of(getTotalCsvList(), [this](const Row* row) {
    return canShowNew(*row) && meetShowLevel(*row) && getTimeSlot(*row).empty() && meetPreActivity(*row);
  });
}

// An unknown activity can't be joined.
bool ZQActivity::canJoin(int activity) const {
  const Row* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  return row && canJoin(*row);
}

// The state covers day, level, count and slot; task and show level have to be added here.
bool ZQActivity::canJoin(const Row& row) const {
  return meetTask(row) && meetShowLevel(row) && getActivityState(row).joinable();
}

}  // namespace zq

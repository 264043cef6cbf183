/*
 * Turns a slot's text into minutes of the day, and gives the rows of two tables one common view of
 * their opening columns.
 */
#include "activity/ActivityHours.h"

#include "activity/ZQCsvActivitynews.h"
#include "activity/ZQCsvDayactivity.h"

namespace zq {

std::optional<ActivitySlot> ActivitySlot::parse(std::string_view text) {
  if (text.size() != 11) return std::nullopt;
  for (std::size_t i = 0; i < text.size(); ++i)
    if (i % 3 != 2 && (text[i] < '0' || text[i] > '9')) return std::nullopt;
  // Reads the two digits at a position. "19:30-20:15" gives 19 * 60 + 30 = 1170 and 20 * 60 + 15 =
  // 1215.
  const auto number = [text](int at) { return (text[at] - '0') * 10 + text[at + 1] - '0'; };
  return ActivitySlot{text, number(0) * 60 + number(3), number(6) * 60 + number(9)};
}

// The three lists are bound by reference and the numbers copied, so the row must outlive this
// object.
ActivityHours::ActivityHours(const ZQCsvDayactivity& row)
    : listStrTimeSlot(row.listStrTimeSlot),
      listIWeekDay(row.listIWeekDay),
      listISpecialOpenServerDay(row.listISpecialOpenServerDay),
      iTimeSlotChangeID(row.iTimeSlotChangeID),
      iServerDay(row.iServerDay),
      iSpecialOpenServerDayRange(row.iSpecialOpenServerDayRange) {}

ActivityHours::ActivityHours(const ZQCsvActivitynews& row)
    : listStrTimeSlot(row.listStrTimeSlot),
      listIWeekDay(row.listIWeekDay),
      listISpecialOpenServerDay(row.listISpecialOpenServerDay),
      iTimeSlotChangeID(row.iTimeSlotChangeID),
      iServerDay(row.iServerDay),
      iSpecialOpenServerDayRange(row.iSpecialOpenServerDayRange) {}

}  // namespace zq

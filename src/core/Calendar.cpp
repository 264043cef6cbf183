/*
 * Converts between moments in seconds and calendar fields, and parses dates and clock times from
 * text. Each moment is broken down by localDate, which limits it to what the system can handle,
 * and toTime goes the other way through mktime. The resets are built from both: take today's date,
 * shift the day, set the hour and convert back.
 */
#include "core/Calendar.h"

#include <limits>

#include "common/System.h"
#include "common/Text.h"
#include "core/ZQConstants.h"

namespace zq {
namespace {

constexpr int kResetHour = 5;
// In the year 9999: beyond it the system's calendar fails, and on an old phone already after January 2038.
constexpr double kLastMoment = 253402214400;
// Where time_t has 32 bits, its own maximum is the lower limit.
constexpr double kLastKnown =
    std::min(kLastMoment, static_cast<double>(std::numeric_limits<std::time_t>::max()));

// Zero, negative and NaN moments all read as moment 0, since none of them passes the comparison.
std::tm localDate(double time) {
  return sys::localDate(static_cast<std::time_t>(time > 0 ? std::min(time, kLastKnown) : 0));
}

// By the calendar, since a day on which summer time begins or ends hasn't 24 hours.
double resetInDays(double time, int days) {
  const Calendar::Date today = Calendar::toDate(time);
  // The day may leave its month, as 31 + 1 = 32 does: mktime carries it into the next.
  return Calendar::toTime({today.year, today.month, today.day + days, kResetHour});
}

}  // namespace

Calendar::Date Calendar::toDate(double time) {
  const std::tm date = localDate(time);
  return {date.tm_year + 1900, date.tm_mon + 1, date.tm_mday, date.tm_hour, date.tm_min, date.tm_sec};
}

double Calendar::toTime(const Date& date) {
  std::tm fields{};
  fields.tm_year = std::clamp(date.year, 1900, 9999) - 1900;
  fields.tm_mon = std::clamp(date.month, 1, 12) - 1;
  fields.tm_mday = date.day;
  fields.tm_hour = date.hour;
  fields.tm_min = date.minute;
  fields.tm_sec = date.second;
  // Whether summer time holds is the device's to find out: broken down again, the date must be the same.
  fields.tm_isdst = -1;
  const std::time_t time = std::mktime(&fields);
  // mktime gives -1 when it fails, but also for the second before 1970 began. Only a later year
  // makes it surely a failure.
  return time == -1 && date.year > 1970 ? kLastMoment : static_cast<double>(time);
}

bool Calendar::isSameDay(double first, double second) {
  const Date a = toDate(first), b = toDate(second);
  return a.year == b.year && a.month == b.month && a.day == b.day;
}

std::optional<Calendar::Date> Calendar::parseDate(std::string_view text, std::size_t numbers) {
  Date date;
  int* const fields[] = {&date.year, &date.month, &date.day, &date.hour, &date.minute, &date.second};
  const auto parts = split(text, "-");
  // The second test keeps the loop within the six fields. Those not asked for keep their defaults.
  if (parts.size() != numbers || numbers > std::size(fields)) return std::nullopt;
  for (std::size_t i = 0; i < numbers; ++i) {
    const auto number = toInteger(parts[i]);
    if (!number) return std::nullopt;
    *fields[i] = *number;
  }
  return date;
}

int Calendar::weekday(double time) {
  const int day = localDate(time).tm_wday;
  return day == 0 ? 7 : day;
}

int Calendar::secondOfDay(double time) {
  const Date date = toDate(time);
  return (date.hour * 60 + date.minute) * 60 + date.second;
}

std::optional<int> Calendar::parseClock(std::string_view text) {
  auto parts = split(text, ":");
  // "5:30" becomes 5, 30, 0, which the loop adds up as 5, 330 and 19800.
  if (parts.size() == 2) parts.emplace_back("0");
  if (parts.size() != 3) return std::nullopt;
  int second = 0;
  for (const std::string& part : parts) {
    const auto number = toInteger(part);
    if (!number || *number < 0 || *number >= 60) return std::nullopt;
    second = second * 60 + *number;
  }
  // The loop lets hours up to 59 through, so times past the end of the day are refused here.
  return second <= ZQConstants::OneDaySceond ? std::optional(second) : std::nullopt;
}

std::optional<Calendar::Slot> Calendar::parseSlot(std::string_view text) {
  const auto ends = split(text, "-");
  if (ends.size() != 2) return std::nullopt;
  const auto from = parseClock(ends[0]), to = parseClock(ends[1]);
  return from && to ? std::optional(Slot{*from, *to}) : std::nullopt;
}

double Calendar::nextDailyReset(double time) {
  const double today = resetInDays(time, 0);
  // At the very second of the reset the next one is tomorrow's, as the result must be later than
  // the time given.
  return today > time ? today : resetInDays(time, 1);
}

double Calendar::nextWeeklyReset(double time) {
  // On Wednesday this is 1 - 3 = -2, on Sunday -6. The Monday of this week is still ahead only on
  // Monday before the reset hour.
  const int toMonday = 1 - weekday(time);
  const double thisWeek = resetInDays(time, toMonday);
  return thisWeek > time ? thisWeek : resetInDays(time, toMonday + 7);
}

}  // namespace zq

// Dates and times of the day. A moment is in seconds as ZQGameClient::getServerTime gives them: broken down
// here, it reads as the server's wall clock does.
#pragma once

#include <compare>
#include <optional>
#include <string_view>

namespace zq {
namespace Calendar {

struct Date {
  int year = 1970, month = 1, day = 1;
  int hour = 0, minute = 0, second = 0;
  auto operator<=>(const Date&) const = default;
};
Date toDate(double time);
// Days, hours, minutes and seconds beyond their range carry over.
double toTime(const Date& date);
bool isSameDay(double first, double second);
// Exactly so many numbers joined by "-", from the year down: "2026-3-14" has three.
std::optional<Date> parseDate(std::string_view text, std::size_t numbers);

// 1 for Monday to 7 for Sunday.
int weekday(double time);
int secondOfDay(double time);

// "HH:MM" or "HH:MM:SS" as a second of the day, up to "24:00".
std::optional<int> parseClock(std::string_view text);

struct Slot {
  int from, to;  // seconds of the day
  // Without its end. A slot that ends before it begins runs over midnight.
  bool contains(int second) const {
    return from <= to ? second >= from && second < to : second >= from || second < to;
  }
};
// "HH:MM-HH:MM"
std::optional<Slot> parseSlot(std::string_view text);

// Daily and weekly limits start anew at 05:00, the latter on Monday. Both are later than `time`.
double nextDailyReset(double time);
double nextWeeklyReset(double time);

}  // namespace Calendar
}  // namespace zq

/*
 * Formats moments and spans with zero-padded fields; 3725 seconds split into 62 whole minutes and
 * 5 left over, giving "62:05".
 */
#include "core/dateText.h"

#include "common/Format.h"
#include "core/Calendar.h"

namespace zq {

std::string dateText(double time) {
  const Calendar::Date date = Calendar::toDate(time);
  return formatText("%04d-%02d-%02d %02d:%02d:%02d", date.year, date.month, date.day, date.hour, date.minute,
                    date.second);
}

std::string minutesText(std::int64_t seconds) { return formatText("%02d:%02d", seconds / 60, seconds % 60); }

}  // namespace zq

/*
 * Checks conversion between dates and times, the daily and weekly resets at five, and the parsing
 * of clock times and slots. The fixture sets a fixed time zone with a change to summer time, so
 * that local results are the same on any machine and the day of the change is covered.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "core/Calendar.h"

namespace zq {
namespace {

using Calendar::Date;
using Calendar::toDate;
using Calendar::toTime;

// In a zone whose summer time begins on Sunday, 28 March 2027, at 02:00.
class CalendarTest : public testing::Test {
 protected:
  CalendarTest() {
    // Copied at once, because setenv may invalidate the pointer that getenv returned.
    if (const char* zone = getenv("TZ")) _before = zone;
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    // Makes the C library take over the changed variable.
    tzset();
  }
  ~CalendarTest() override {
    _before ? setenv("TZ", _before->c_str(), 1) : unsetenv("TZ");
    tzset();
  }

 private:
  std::optional<std::string> _before;
};

TEST(CalendarDates, AreExactlySoManyNumbers) {
  EXPECT_EQ(Calendar::parseDate("2026-3-04", 3), (Calendar::Date{2026, 3, 4}));
  EXPECT_EQ(Calendar::parseDate("2026-12-31-23-5", 5), (Calendar::Date{2026, 12, 31, 23, 5}));
  for (const char* text : {"", "2026-3", "2026-3-4-5", "2026-x-4"})
    EXPECT_FALSE(Calendar::parseDate(text, 3)) << text;
}

TEST_F(CalendarTest, DatesComeBackAsTheyWereGiven) {
  const Date sunday{2027, 3, 28, 14, 7, 9};
  EXPECT_EQ(toTime(sunday), 1806235629);
  // The fraction of a second is dropped, not rounded up.
  EXPECT_EQ(toDate(toTime(sunday) + 0.9), sunday);
  EXPECT_EQ(Calendar::weekday(toTime(sunday)), 7);
  // The second is that of the clock face: 14 * 3600 + 7 * 60 + 9. Only 47229 seconds have really
  // passed since midnight, as the clock skipped an hour.
  EXPECT_EQ(Calendar::secondOfDay(toTime(sunday)), 50829);
  // Times outside the range are held at year 9999, and one that is no number falls back to 1970.
  EXPECT_EQ(toDate(1e300).year, 9999);
  EXPECT_EQ(toDate(std::nan("")).year, 1970);
}

TEST_F(CalendarTest, LimitsStartAnewAtFive) {
  // In the first case the reset is five real hours away, though the clock shows six. The next two
  // lie on either side of five on a Monday: at five sharp the next reset already counts, a day or
  // a week on. The last crosses the year.
  const struct {
    Date now, daily, weekly;
  } cases[] = {
      {{2027, 3, 27, 23}, {2027, 3, 28, 5}, {2027, 3, 29, 5}},
      {{2027, 3, 29, 4, 59, 59}, {2027, 3, 29, 5}, {2027, 3, 29, 5}},
      {{2027, 3, 29, 5}, {2027, 3, 30, 5}, {2027, 4, 5, 5}},
      {{2027, 12, 31, 6}, {2028, 1, 1, 5}, {2028, 1, 3, 5}},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(toDate(Calendar::nextDailyReset(toTime(c.now))), c.daily) << c.now.day;
    EXPECT_EQ(toDate(Calendar::nextWeeklyReset(toTime(c.now))), c.weekly) << c.now.day;
  }
}

TEST_F(CalendarTest, ClocksAndSlots) {
  EXPECT_EQ(Calendar::parseClock("9:05"), 32700);
  EXPECT_EQ(Calendar::parseClock("20:30:15"), 73815);
  // Allowed as the end of a day, though 24:01 is not.
  EXPECT_EQ(Calendar::parseClock("24:00"), 86400);
  for (const char* bad : {"", "12", "24:01", "12:60", "a:10", "-1:10", "1:2:3:4"})
    EXPECT_FALSE(Calendar::parseClock(bad)) << bad;
  EXPECT_FALSE(Calendar::parseSlot("12:00-"));

  const auto noon = Calendar::parseSlot("12:00-13:30").value();
  EXPECT_FALSE(noon.contains(43199));
  EXPECT_TRUE(noon.contains(43200));
  // The start belongs to the slot and the end does not.
  EXPECT_FALSE(noon.contains(48600));
  // An end before the start means that the slot runs past midnight.
  const auto night = Calendar::parseSlot("23:00-01:00").value();
  EXPECT_TRUE(night.contains(82800) && night.contains(10));
  EXPECT_FALSE(night.contains(43200));
}

}  // namespace
}  // namespace zq

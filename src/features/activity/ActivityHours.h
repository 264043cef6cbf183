#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zq {

struct ZQCsvActivitynews;
struct ZQCsvDayactivity;

// A span of the day as the activity tables write it: "HH:MM-HH:MM", with any separators.
struct ActivitySlot {
  static std::optional<ActivitySlot> parse(std::string_view text);

  std::string_view text;  // the table's, so valid for the whole run
  int start, end;         // minutes of the day
};

// The columns that say when something is open. Activities and their news both have them.
struct ActivityHours {
  ActivityHours(const ZQCsvDayactivity& row);
  ActivityHours(const ZQCsvActivitynews& row);

  const std::vector<std::string>& listStrTimeSlot;
  const std::vector<int>& listIWeekDay;
  const std::vector<int>& listISpecialOpenServerDay;
  int iTimeSlotChangeID, iServerDay, iSpecialOpenServerDayRange;
};

}  // namespace zq

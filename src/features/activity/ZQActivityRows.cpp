// What an activity's row means for this role, now.
#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvDayactivitytimechange.h"
#include "actor/ZQActorMain.h"
#include "core/Calendar.h"
#include "core/ZQGameClient.h"
#include "network/protocol.enums.h"

namespace {

bool allows(const std::vector<int>& days, int day) {
  return days.empty() || std::ranges::count(days, day) > 0;
}

}  // namespace

std::string ZQActivity::getActivityName(const ZQCsvDayactivity* row) {
  if (!row) return {};
  switch (ZQActorMain::Instance().getFactionID()) {
    case EFactionID::EFaction_PlayerNone:
      return row->strActivityName;
    case EFactionID::EFaction_PlayerA:
      return row->strActivityName_Faction2;
    case EFactionID::EFaction_PlayerB:
      return row->strActivityName_Faction3;
    default:
      return {};
  }
}

const std::vector<std::string>& ZQActivity::getTimeSlot(const ZQCsvDayactivity& row) {
  if (row.iTimeSlotChangeID <= 0) return row.listStrTimeSlot;
  const int today = ZQGameClient::Instance().getServerDay();
  for (const auto* change :
       ZQCsvDayactivitytimechangeManager::Instance().getDataListByTimeSlotChangeID(row.iTimeSlotChangeID)) {
    const std::vector<int>& days = change->listIServerDayRange;
    if (days.size() >= 2 && today >= days[0] && today <= days[1]) return change->listStrTimeSlot;
  }
  return row.listStrTimeSlot;
}

bool ZQActivity::meetWeekDay(const ZQCsvDayactivity& row) {
  const ZQGameClient& client = ZQGameClient::Instance();
  const int today = client.getServerDay();
  if (row.iSpecialOpenServerDayRange > 0 && today >= row.iServerDay &&
      today <= row.iSpecialOpenServerDayRange)
    return allows(row.listISpecialOpenServerDay, today);
  return allows(row.listIWeekDay, Calendar::weekday(client.getServerTime()));
}

bool ZQActivity::meetTimeSlot(const ZQCsvDayactivity& row) {
  if (!meetWeekDay(row)) return false;
  const int minute = Calendar::secondOfDay(ZQGameClient::Instance().getServerTime()) / 60;
  const std::vector<std::string>& slots = getTimeSlot(row);
  return slots.empty() || std::ranges::any_of(slots, [minute](const std::string& text) {
           const auto slot = Calendar::parseSlot(text);
           return slot && minute >= slot->from / 60 && minute <= slot->to / 60;
         });
}

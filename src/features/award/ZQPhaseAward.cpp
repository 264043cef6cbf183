/*
 * Works out which phase award or timed activity applies to the player now, and has its window
 * shown. The tables' time slots are parsed once in init(); after that a repeating timer and the
 * server's notice lead to update(), which recomputes everything from the clock, the player's level
 * and the server day. An activity goes before an award, and an award named by the server before
 * one found in the table. Callers read the chosen ids and states or fetch the rows through the
 * getters.
 */
#include "award/ZQPhaseAward.h"

#include "actor/ZQActorMain.h"
#include "award/ZQCsvPhaseAward.h"
#include "award/ZQCsvPhaseAwardActivity.h"
#include "award/award.enums.h"
#include "award/uiphaseaward.h"
#include "common/Log.h"
#include "core/Calendar.h"
#include "core/ZQGameClient.h"
#include "login/ZQLogin.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/reward_protocol.h"

namespace zq {
namespace {

constexpr double kUpdateInterval = 30;

// Splits a slot's seconds into hours and minutes: 30600 becomes 8 and 30. Texts that don't parse
// or don't hold exactly two colons are left out.
std::vector<ZQPhaseAward::TimeSlot> parseSlots(const std::vector<std::string>& texts) {
  std::vector<ZQPhaseAward::TimeSlot> slots;
  for (const std::string& text : texts)
    if (const auto slot = Calendar::parseSlot(text); slot && std::ranges::count(text, ':') == 2)
      slots.push_back({slot->from / 3600, slot->from / 60 % 60, slot->to / 3600, slot->to / 60 % 60});
  return slots;
}

template <class Row>
bool isForLevel(const Row& row) {
  const int level = ZQActorMain::Instance().getLevel();
  return row.iShowLevel <= level && level <= row.iMaxLevel;
}

// In the first days of a server a list of days decides alone, and after them the start day and the
// weekday do. With a range of 7, day 3 must be in the list, while day 8 is judged by its weekday.
bool isForToday(const ZQCsvPhaseAwardActivity& row) {
  const ZQGameClient& client = ZQGameClient::Instance();
  const int day = client.getServerDay();
  if (row.iSpecialOpenServerDayRange > 0 && day <= row.iSpecialOpenServerDayRange)
    return std::ranges::count(row.listISpecialOpenServerDay, day) > 0;
  return day >= row.iStartServerDay &&
         std::ranges::count(row.listIWeekDay, Calendar::weekday(client.getServerTime())) > 0;
}

// An id of 0 means that nothing is current and gives null quietly. Only a positive id missing from
// the table is logged.
template <class Table>
auto currentRow(int id, const char* what) {
  const auto* row = id > 0 ? Table::Instance().getDataByID(id) : nullptr;
  if (id > 0 && !row) printError("ZQPhaseAward: no %s %d", what, id);
  return row;
}

// The first fitting row in table order wins, and 0 says that there is none.
int awardOfTable() {
  const int day = ZQGameClient::Instance().getServerDay();
  for (const ZQCsvPhaseAward* row : ZQCsvPhaseAwardManager::Instance().getDatas())
    if (isForLevel(*row) && row->iStartServerDay <= day && day <= row->iEndServerDay) return row->iID;
  return 0;
}

}  // namespace

int ZQPhaseAward::getMinuteOfDay() { return Calendar::secondOfDay(serverTime()) / 60; }

// Fills the slot maps that updateActivity() reads, so it has to run before the first update.
void ZQPhaseAward::init() {
  for (const ZQCsvPhaseAwardActivity* row : ZQCsvPhaseAwardActivityManager::Instance().getDatas()) {
    _dicTimeSlot[row->iID] = parseSlots(row->listStrTimeSlot);
    _dicTimeStart[row->iID] = parseSlots(row->listStrTimeStart);
  }
  _timer.repeat(kUpdateInterval, [this] { update(); });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MainLevelUp, _onMainLevelUp);
}

// Does nothing until the player is in the world.
void ZQPhaseAward::update() {
  if (!ZQLogin::Instance().isEnterWorld()) return;
  updateState();
  uiphaseaward::Instance().show();
}

// Clears the old result first, so finding nothing leaves no activity. The first row with a slot
// holding this minute ends the search.
void ZQPhaseAward::updateActivity() {
  nPhaseActivityID = 0;
  nPhaseActivityState = PhaseActivityState::None;
  ActivityStartTime.reset();
  const int minute = getMinuteOfDay();
  for (const ZQCsvPhaseAwardActivity* row : ZQCsvPhaseAwardActivityManager::Instance().getDatas()) {
    if (!isForLevel(*row) || !isForToday(*row)) continue;
    const std::vector<TimeSlot>& slots = _dicTimeSlot[row->iID];
    const std::vector<TimeSlot>& starts = _dicTimeStart[row->iID];
    for (std::size_t i = 0; i < slots.size(); ++i) {
      if (!slots[i].contains(minute)) continue;
      nPhaseActivityID = row->iID;
      // Start times pair with slots by position. Inside the slot but outside its start time, or
      // without one, the activity is only shown and not started.
      if (i < starts.size()) ActivityStartTime = starts[i];
      const bool started = ActivityStartTime && ActivityStartTime->contains(minute);
      nPhaseActivityState = started ? PhaseActivityState::Start : PhaseActivityState::Show;
      return;
    }
  }
}

// The award's state is known only when it comes from the server; for an activity or a table award
// it stays unknown.
void ZQPhaseAward::updateState() {
  updateActivity();
  nPhaseAwardState = PhaseAwardState::PhaseAwardState_UnKnow;
  if (nPhaseActivityID != 0) {
    nPhaseAwardID = 0;
  } else if (_nServerPhaseAwardID > 0 && _nServerPhaseAwardState != PhaseAwardState::PhaseAwardState_UnKnow) {
    nPhaseAwardID = _nServerPhaseAwardID;
    nPhaseAwardState = _nServerPhaseAwardState;
  } else {
    nPhaseAwardID = awardOfTable();
  }
}

const ZQCsvPhaseAward* ZQPhaseAward::getAward() const {
  return currentRow<ZQCsvPhaseAwardManager>(nPhaseAwardID, "phase award");
}

const ZQCsvPhaseAwardActivity* ZQPhaseAward::getActivity() const {
  return currentRow<ZQCsvPhaseAwardActivityManager>(nPhaseActivityID, "phase activity");
}

void ZQPhaseAward::reqPhaseAward() { send(PhaseRewardGetReqC2G()); }

// Stores the server's choice before updating, so a notice that comes before the world is entered
// still counts at a later tick.
void ZQPhaseAward::onPhaseRewardInfoNtfG2C(const PhaseRewardInfoNtfG2C& msg) {
  _nServerPhaseAwardID = msg.phaserewardid();
  _nServerPhaseAwardState = msg.phaserewardstate();
  update();
}

}  // namespace zq

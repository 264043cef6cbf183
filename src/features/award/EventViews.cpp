/*
 * Draws a new server's events: three as lists of claimable steps, the league's as a table of
 * rewards, and the group's champions as names. eventSteps turns each row of an event's table, with
 * the state in ZQNewEvent, into an EventStep, so showEventStep needs no case for the kinds of
 * event. A tap on a step's button goes through claim, which sends the request that fits the event.
 * The steps are a snapshot and must be built anew after the state changes.
 */
#include "award/EventViews.h"

#include "actor/ZQActorMain.h"
#include "award/AwardViews.h"
#include "award/ZQCsvChestevent.h"
#include "award/ZQCsvChuangongevent.h"
#include "award/ZQCsvLeagueevent.h"
#include "award/ZQCsvLevelevent.h"
#include "award/ZQCsvNeweventuimain.h"
#include "award/ZQNewEvent.h"
#include "award/award.enums.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "csvtable/ZQCsvConfig.h"
#include "network/protocol.enums.h"
#include "ui/ItemCells.h"
#include "ui/Medals.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kMedals = 3;

// An event without a row gets a shared empty one, so that callers can read its texts without a
// check. It is static because a reference to it is returned.
const ZQCsvNeweventuimain& rowOf(int event) {
  static const ZQCsvNeweventuimain none{};
  const auto* row = ZQCsvNeweventuimainManager::Instance().getDataByID(event);
  return row ? *row : none;
}

// An entry is an item and its count: 1001;5 means five of item 1001. A part that is no number
// becomes 0, and both lists grow together, so an item and its count keep the same index.
void showRewards(const UIObject& item, const std::vector<std::string>& entries) {
  std::vector<int> ids, counts;
  for (const std::string& entry : entries) {
    const auto parts = split(entry, ";");
    ids.push_back(toInteger(entryOf(parts, 1)).value_or(0));
    counts.push_back(toInteger(entryOf(parts, 2)).value_or(0));
  }
  fillItemCells(item->FindChild("uilist_item"), ids, counts, {.cell = "group_item"});
}

// The key must be the one stepOf set for the same event: the level, the count, or the chest row's
// own ID. Another event sends nothing.
void claim(int event, int key) {
  ZQNewEvent& events = ZQNewEvent::Instance();
  if (event == ZQNewEventCsvID::Level) events.reqFetchLevelRushAward(key);
  if (event == ZQNewEventCsvID::Chuangong) events.reqFetchExpTransRushAward(key);
  if (event == ZQNewEventCsvID::Chest) events.reqGetChestEventReward(key);
}

EventStep stepOf(const ZQCsvLevelevent& row, const ZQNewEvent& events) {
  // One state yields both flags. CannotAward gives fetched without earned, CanAward gives earned
  // without fetched, and another state gives both, so isDue holds for CanAward alone. Don't read
  // fetched without earned.
  const int state = events.getLevelAwardState(row.iLevel);
  return {.condition = "uinewevent_levelcondition",
          .threshold = row.iLevel,
          .key = row.iLevel,
          .progress = events.getLevelPlayerNum(row.iLevel),
          .goal = row.iPlaces,
          .hasPlaces = true,
          .earned = state != ENewEventStatus::eNewEventStatus_CannotAward,
          .fetched = state != ENewEventStatus::eNewEventStatus_CanAward,
          .rewards = &row.listStrItem};
}

EventStep stepOf(const ZQCsvChuangongevent& row, const ZQNewEvent& events) {
  return {.condition = "uinewevent_chuangongcondition",
          .threshold = row.iChuangongCount,
          .key = row.iChuangongCount,
          .progress = events.iTransCount,
          .goal = row.iChuangongCount,
          .hasPlaces = false,
          .earned = events.iTransCount >= row.iChuangongCount,
          .fetched = events.isFetchedTransAward(row.iChuangongCount),
          .rewards = &row.listStrItem};
}

// The threshold is a number of chests but the goal a number of places, so the progress doesn't
// tell whether this player has earned the step; canFetchChestAward does.
EventStep stepOf(const ZQCsvChestevent& row, const ZQNewEvent& events) {
  return {.condition = "uinewevent_chestcondition",
          .threshold = row.iChestCount,
          .key = row.iID,
          .progress = events.getChestUsedPlaces(row.iID),
          .goal = row.iPlaces,
          .hasPlaces = true,
          .earned = events.canFetchChestAward(row.iID),
          .fetched = events.hasFetchedChestAward(row.iID),
          .rewards = &row.listStrItem};
}

template <class Table>
std::vector<EventStep> stepsOf() {
  std::vector<EventStep> steps;
  // A step's rewards point into the table's row instead of copying it, so a step must not outlive
  // the table's data.
  for (const auto* row : Table::Instance().getDatas()) steps.push_back(stepOf(*row, ZQNewEvent::Instance()));
  return steps;
}

}  // namespace

bool hasEventSteps(int event) {
  return event == ZQNewEventCsvID::Level || event == ZQNewEventCsvID::Chuangong ||
         event == ZQNewEventCsvID::Chest;
}

std::vector<EventStep> eventSteps(int event) {
  if (event == ZQNewEventCsvID::Level) return stepsOf<ZQCsvLeveleventManager>();
  if (event == ZQNewEventCsvID::Chuangong) return stepsOf<ZQCsvChuangongeventManager>();
  if (event == ZQNewEventCsvID::Chest) return stepsOf<ZQCsvChesteventManager>();
  return {};
}

std::optional<int> firstDueStep(const std::vector<EventStep>& steps) {
  const auto at = std::ranges::find_if(steps, &EventStep::isDue);
  return at == steps.end() ? std::nullopt : std::optional(static_cast<int>(at - steps.begin()));
}

void showEventHead(uibase& dialog, int event) {
  controlOf(dialog, "text_desc_levelevent")->SetText(rowOf(event).strDescription);
  const UIObject title = controlOf(dialog, "text_progress_title"),
                 value = controlOf(dialog, "text_progress_value");
  const bool level = event == ZQNewEventCsvID::Level, own = level || event == ZQNewEventCsvID::Chest;
  title->SetActive(own);
  value->SetActive(own);
  if (!own) return;
  title->SetText(rowOf(event).strMyProgressTitle);
  value->SetPureText(
      std::to_string(level ? ZQActorMain::Instance().getLevel() : ZQNewEvent::Instance().iChestNum));
}

void showEventStep(const UIObject& item, int event, const EventStep& step) {
  item->FindChild("text_condition")->SetText(gameText(step.condition, step.threshold));
  showRewards(item, *step.rewards);

  // Places that are gone matter only to a player with nothing to fetch here. At 5 of 5 places a
  // due step still shows its progress; otherwise the reached mark replaces it.
  const bool full = step.hasPlaces && step.goal <= step.progress && !step.isDue();
  item->FindChild("image_reach")->SetActive(full);
  const UIObject title = item->FindChild("text_progress_title"),
                 value = item->FindChild("text_progress_value");
  title->SetActive(!full);
  title->SetText(rowOf(event).strRewardProgressText);
  value->SetActive(!full);
  // Capped so that 12 of 10 reads 10/10.
  value->SetPureText(formatText("%d/%d", std::min(step.progress, step.goal), step.goal));

  const UIObject button = item->FindChild("button_reward");
  button->SetActive(step.earned);
  button->SetEnabled(step.isDue());
  // The event is captured by value, since the tap comes after this call has returned.
  bindButton(button, step.key, [event](int key) { claim(event, key); });
  button->FindChild("text")->SetText(
      step.earned ? gameText(step.fetched ? "uinewevent_statefetchedaward" : "uinewevent_statecanaward")
                  : "");
  button->FindChild("image_redpoint")->SetActive(step.isDue());
}

void showLeagueEvent(uibase& dialog) {
  ZQNewEvent& events = ZQNewEvent::Instance();
  const UIObject score = controlOf(dialog, "text_myleaguerank_value");
  controlOf(dialog, "text_myleaguerank_title")->SetActive(events.iLeagueScore.has_value());
  score->SetActive(events.iLeagueScore.has_value());
  score->SetPureText(std::to_string(events.iLeagueScore.value_or(0)));

  // Whatever their names say, the two settings are seconds.
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // Takes the setting as a pointer to member, so that both dates are reckoned alike. Without a
  // shared config the offset is 0 and both show iServerTime itself.
  const auto date = [&](int ZQCsvConfig::*after) {
    return ZQCommon::getServerDateStr(events.iServerTime + (shared ? shared->*after : 0));
  };
  controlOf(dialog, "text_desc_leagueevent")
      ->SetText(formatText(rowOf(ZQNewEventCsvID::League).strDescription,
                           date(&ZQCsvConfig::iLeagueEventRewardDay),
                           date(&ZQCsvConfig::iLeagueEventLegalDay)));

  const UIObject list = controlOf(dialog, "uilist_reward_leagueevent");
  // The place is the row's position in the table, so the table's order decides the medals. The
  // text_rank control shows the row's iLeagueCredits, not this place.
  int place = 0;
  for (const ZQCsvLeagueevent* row : ZQCsvLeagueeventManager::Instance().getDatas()) {
    const UIObject item = list->TryAddListItem();
    item->FindChild("text_rank")->SetPureText(std::to_string(row->iLeagueCredits));
    showNumbered(item, "image_rank", ++place, kMedals);
    showRewards(item, row->listStrReward_Class);
  }
  list->EndTryAddListItem();
  events.record(ZQNewEventCsvID::League);
}

bool showChampions(uibase& dialog) {
  const auto& champions = ZQNewEvent::Instance().groupChampion;
  if (!champions) return false;
  int number = 0;
  // Names go to text_proname1 onwards in the list's order. A list that is known but empty changes
  // no text and still gives true.
  for (const std::string& name : *champions)
    controlOf(dialog, "text_proname", ++number)->SetPureText(defuse(name));
  return true;
}

}  // namespace zq

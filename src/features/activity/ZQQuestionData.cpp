/*
 * Turns the server's record into a result for each round, sums the items those results have
 * earned, and works out how long the activity's window stays open. setQuestionResult has to run
 * before setTotalQuestionReward, which chooses between the right and the wrong items of a round by
 * the stored result.
 */
#include "activity/ZQQuestionData.h"

#include "activity/ActivityHours.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvQuestionaward.h"
#include "common/Masks.h"
#include "core/Calendar.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"

namespace zq {

// The lowest bit is round 1: with three rounds, a record of 5 (binary 101) makes rounds 1 and 3
// right and round 2 wrong.
void ZQQuestionData::setQuestionResult(std::uint32_t record) {
  for (int round = 1; round <= std::min(iTotalRound, MaxRound); ++round)
    dicQuestionResult[round] = hasBit(record, round - 1);
}

void ZQQuestionData::setTotalQuestionReward(int lastRound) {
  // The sum is built anew from round 1, so repeated calls do not add the same items twice.
  dicQuestionReward.clear();
  for (int round = 1; round <= std::min(lastRound, MaxRound); ++round) {
    const auto* row = ZQCsvQuestionawardManager::Instance().getDataByPoolID_Round(iPoolId, round);
    if (!row) continue;
    const auto result = dicQuestionResult.find(round);
    const bool right = result != dicQuestionResult.end() && result->second;
    const std::vector<int>& items = right ? row->listIRightItem : row->listIWrongItem;
    const std::vector<int>& counts = right ? row->listIRightItemNum : row->listIWrongItemNum;
    for (int n = 1; n <= std::ssize(items); ++n)
      if (const int item = entryOf(items, n); item != 0) dicQuestionReward[item] += entryOf(counts, n);
  }
}

int ZQQuestionData::getInitLeftTime(int activity) {
  const int now = Calendar::secondOfDay(serverTime());
  // An end already past today means tomorrow's: at 22:00 with an end of 21:00, the result is 23
  // hours.
  const auto until = [now](int end) { return end - now + (now <= end ? 0 : ZQConstants::OneDaySceond); };

  std::vector<Calendar::Slot> slots;
  if (const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity))
    for (const std::string& text : row->listStrTimeSlot)
      if (const auto slot = ActivitySlot::parse(text)) slots.push_back({slot->start * 60, slot->end * 60});
  if (slots.empty())
    return until(
        Calendar::parseClock(ZQConfig::Instance().strDayQuestionEndTime).value_or(ZQConstants::OneDaySceond));

  for (const Calendar::Slot& slot : slots)
    if (slot.contains(now) || now == slot.to) return until(slot.to);
  for (const Calendar::Slot& slot : slots)
    if (now > slot.to) return until(slot.to);
  return until(slots.front().to);
}

double ZQQuestionData::getLeftTime() const { return std::max(iLeftTime - playTime(), 0.0); }

}  // namespace zq

/*
 * Judges one award row against the days, index and online time that ZQAward holds, so its answers
 * change with each server message and, for online awards, with the clock.
 */
#include "award/ZQAwardData.h"

#include "award/ZQAward.h"
#include "award/ZQCsvAward.h"
#include "award/award.enums.h"

namespace zq {
namespace {

constexpr double kMinute = 60;

bool countsDays(int kind) { return kind == ZQAwardConstants::Login || kind == ZQAwardConstants::Award7Day; }

std::vector<int> positive(std::vector<int> numbers) {
  std::erase_if(numbers, [](int number) { return number <= 0; });
  return numbers;
}

}  // namespace

bool ZQAwardData::isGotAward() const {
  const ZQAward& awards = ZQAward::Instance();
  // Awards are taken in order, so the count is enough: with 3 taken, the row for day 3 is taken
  // and day 4 isn't.
  if (countsDays(csv->iType)) return csv->iLoginTotal <= awards.getLoginAwardDays(csv->iType);
  return csv->iType == ZQAwardConstants::Online && csv->iSaveIndex < awards.getOnlineAwardIndex();
}

bool ZQAwardData::isCanGetAward() const {
  const ZQAward& awards = ZQAward::Instance();
  if (countsDays(csv->iType))
    return !isGotAward() && awards.getLoginLoginDays(csv->iType) >= csv->iLoginTotal;
  return csv->iType == ZQAwardConstants::Online && csv->iSaveIndex == awards.getOnlineAwardIndex() &&
         getOnlineLeftTime() == 0;
}

std::vector<int> ZQAwardData::getItemIDList() const { return positive(csv->listIItemID); }
std::vector<int> ZQAwardData::getItemNumList() const { return positive(csv->listIItemNum); }

double ZQAwardData::getOnlineSpan() const { return csv->iTimeSpan * kMinute - onlinestarttime * kMinute; }

double ZQAwardData::getOnlineLeftTime() const {
  const double online = ZQAward::Instance().getTotalOnlineTime(), due = csv->iTimeSpan * kMinute;
  if (due <= online) return 0;
  // For a countdown from minute 5 to 15, 200 seconds online leave the whole 600, as it hasn't
  // begun; 400 seconds leave 500, and 900 leave 0.
  return online < onlinestarttime * kMinute ? getOnlineSpan() : due - online;
}

}  // namespace zq

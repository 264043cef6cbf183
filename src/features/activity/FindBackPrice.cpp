/*
 * Works out the price of missed activities, for one row or for all that ZQActivity holds, and
 * checks it against the player's purse.
 */
#include "activity/FindBackPrice.h"

#include <algorithm>

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "network/protocol.enums.h"
#include "shared/ZQCondition.h"
#include "ui/notify.h"

namespace zq {
namespace {
constexpr double kRateForAll = 0.9;
}

FindBackPrice FindBackPrice::of(const ZQCsvDayactivity& row, int payType, int times) {
  FindBackPrice price{payType};
  // Negative gold costs and times count as 0, so a cost of 50 for 3 times gives 150, and for -1
  // times nothing.
  price.amount =
      (price.isMoney() ? row.n64CostMoney : UInt64(std::max(row.iCostBandGold, 0))) * std::max(times, 0);
  return price;
}

FindBackPrice FindBackPrice::ofAll(int payType) {
  FindBackPrice total{payType};
  // The tenth comes off each activity's price before it is added. An activity without a row adds
  // nothing.
  for (const auto& [activity, count] : ZQActivity::Instance().getFindDatas())
    if (const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity))
      total.amount = total.amount + of(*row, payType, count).amount * kRateForAll;
  return total;
}

bool FindBackPrice::isMoney() const { return payType == EActivityFindPayType::eActivityFindPayType_Money; }

bool FindBackPrice::refused() const {
  const ZQCondition& purse = ZQCondition::Instance();
  if (isMoney() ? purse.checkMoney(amount) : purse.checkLockGold(amount.toNumber())) return false;
  notify(isMoney() ? "uiactivityfindback_lackmoney" : "uiactivityfindback_lackbandgold");
  return true;
}

}  // namespace zq

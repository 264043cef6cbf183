#include "award/ZQAwardRecharge.h"

#include "award/ZQCsvSpecialrecharge.h"
#include "common/NotBuilt.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvConfig.h"

void ZQAwardRecharge::reset() {
  bChargeFirstEffect.reset();
  specialrecharge.clear();
  fLastAllChargeTime = 0;
  NOT_BUILT;
}
void ZQAwardRecharge::reqPeriodChargeAwardList() { NOT_BUILT; }
void ZQAwardRecharge::initWorkByServerTime() { NOT_BUILT; }
void ZQAwardRecharge::checkWork() { NOT_BUILT; }
void ZQAwardRecharge::onPeriodChargeAwardListAckG2C(const PeriodChargeAwardListAckG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onFetchPeriodChargeAwardAckG2C(const FetchPeriodChargeAwardAckG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onFetchDayChargeAwardAckG2C(const FetchDayChargeAwardAckG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onDayLimitBoughtItemsNtfG2C(const DayLimitBoughtItemsNtfG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onFetchFundAwardAckG2C(const FetchFundAwardAckG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onAllChargeInfoNtfG2C(const AllChargeInfoNtfG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onFundBoughtNtfG2C(const FundBoughtNtfG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onLuckCatIDAckG2C(const LuckCatIDAckG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onLuckCatRollAckG2C(const LuckCatRollAckG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onFetchMonthCardAwdAckG2C(const FetchMonthCardAwdAckG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onStartSpecialRechargeNtfG2C(const StartSpecialRechargeNtfG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onChargeResG2C(const ChargeResG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onChargeNtfG2C(const ChargeNtfG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onChargeInfoResG2C(const ChargeInfoResG2C&) { NOT_BUILT; }
void ZQAwardRecharge::onShowChargeRemindNtfG2C(const ShowChargeRemindNtfG2C&) { NOT_BUILT; }
const ZQCsvAwardtimecontrol* ZQAwardRecharge::getWorkTimeControl(int id) { NOT_BUILT; }
bool ZQAwardRecharge::getFinishedAwardrecharge() { NOT_BUILT; }
bool ZQAwardRecharge::getAwardrechargeRedpoint() { NOT_BUILT; }
bool ZQAwardRecharge::isFirstChargeGotAward() { NOT_BUILT; }

bool ZQAwardRecharge::isFirstChargeUnlocked() const {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  return !shared || shared->bChargeFirstTime;
}

bool ZQAwardRecharge::isCompilationUnlocked() const {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  return !shared || shared->bDalityReturn || shared->bChargeLevelupReward;
}

std::optional<double> ZQAwardRecharge::getSpecialLeftTime() const {
  const double elapsed = ZQGameClient::Instance().getTime() - fLastAllChargeTime;
  std::optional<double> least;
  for (const SpecialOffer& offer : specialrecharge) {
    const auto* row = ZQCsvSpecialrechargeManager::Instance().getDataByID(offer.rechargeid);
    const double left = offer.lefttime - elapsed;
    if (row && offer.buytime < row->iBuyTimes && left > 0) least = std::min(left, least.value_or(left));
  }
  return least;
}

#pragma once

#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQAwardRecharge final : public Singleton<ZQAwardRecharge> {
 public:
  void reset();
  void reqPeriodChargeAwardList();
  void initWorkByServerTime();
  void checkWork();

  // Of the last payment started.
  std::string nLastPayOrderid, strLastAppsFlyer;

  void onPeriodChargeAwardListAckG2C(const PeriodChargeAwardListAckG2C& msg);
  void onFetchPeriodChargeAwardAckG2C(const FetchPeriodChargeAwardAckG2C& msg);
  void onFetchDayChargeAwardAckG2C(const FetchDayChargeAwardAckG2C& msg);
  void onDayLimitBoughtItemsNtfG2C(const DayLimitBoughtItemsNtfG2C& msg);
  void onFetchFundAwardAckG2C(const FetchFundAwardAckG2C& msg);
  void onAllChargeInfoNtfG2C(const AllChargeInfoNtfG2C& msg);
  void onFundBoughtNtfG2C(const FundBoughtNtfG2C& msg);
  void onLuckCatIDAckG2C(const LuckCatIDAckG2C& msg);
  void onLuckCatRollAckG2C(const LuckCatRollAckG2C& msg);
  void onFetchMonthCardAwdAckG2C(const FetchMonthCardAwdAckG2C& msg);
  void onStartSpecialRechargeNtfG2C(const StartSpecialRechargeNtfG2C& msg);
  void onChargeResG2C(const ChargeResG2C& msg);
  void onChargeNtfG2C(const ChargeNtfG2C& msg);
  void onChargeInfoResG2C(const ChargeInfoResG2C& msg);
  void onShowChargeRemindNtfG2C(const ShowChargeRemindNtfG2C& msg);
};

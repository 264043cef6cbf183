#pragma once

#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

struct ZQCsvAwardtimecontrol;

class ZQAwardRecharge final : public Singleton<ZQAwardRecharge> {
 public:
  void reset();
  void reqPeriodChargeAwardList();
  void initWorkByServerTime();
  void checkWork();

  // Of the last payment started.
  std::string nLastPayOrderid, strLastAppsFlyer;
  // The window of a feature that is open now; null for none.
  const ZQCsvAwardtimecontrol* getWorkTimeControl(int id);
  bool getFinishedAwardrecharge();
  bool getAwardrechargeRedpoint();
  bool isFirstChargeGotAward();
  bool isFirstChargeUnlocked() const;
  bool isCompilationUnlocked() const;
  // Whether the first charge is highlighted today; nothing until the main screen has decided.
  std::optional<bool> bChargeFirstEffect;

  struct SpecialOffer {
    int rechargeid;
    double lefttime;  // at fLastAllChargeTime
    int buytime;
  };
  std::vector<SpecialOffer> specialrecharge;
  double fLastAllChargeTime = 0;
  // Seconds until the first of the running offers ends; nothing when none runs.
  std::optional<double> getSpecialLeftTime() const;
  bool getSpecialRechargeShow() const { return getSpecialLeftTime().has_value(); }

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

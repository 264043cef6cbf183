// What the player pays real money for, and what paying earns. A purchase is an order from the game server,
// handed to the store. What the store answers changes nothing here: the server learns of the payment by
// itself, and only its notice credits it.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "core/Calendar.h"
#include "protocol/award_protocol_fwd.h"
#include "protocol/charge_protocol_fwd.h"

namespace zq {

struct ZQCsvAwardtimecontrol;
struct ZQCsvRecharge;

// As the servers tell it to whoever enters the world.
struct ToldRecharge {
  int iDayChargeNum = 0, nPeriodstarchargenum = 0;
  bool bRechargeNew = true;                    // the player hasn't looked at the period's awards yet
  std::unordered_set<int> dicDayChargeAward;   // the rows fetched
  std::unordered_set<int> dicDayLimit;         // the recharge ids bought
  std::unordered_set<int> dicGrowthFundAward;  // the levels fetched
  // Today's gold isn't fetched, which also holds for a card that the player doesn't have.
  bool bCanFetchWeekCard = false, bCanFetchMonthCard = false;
  // Whether the first charge is highlighted today; nothing until the main screen has decided.
  std::optional<bool> bChargeFirstEffect;

  struct SpecialOffer {
    int rechargeid;
    double lefttime;  // at fLastAllChargeTime
    std::int64_t buytime;
  };
  std::vector<SpecialOffer> specialrecharge;
  double fLastAllChargeTime = 0;

  struct LuckCat {
    int id;        // the next draw
    int lefttime;  // when it was told
  };
  std::optional<LuckCat> msgLuckCatID;

 protected:
  struct PeriodAwards {
    int chargenum;
    std::uint32_t fetchedlist;
  };
  struct AllChargeInfo {
    std::unordered_map<int, std::int64_t> specialbuytime;
    std::unordered_set<int> fundbought;
    bool firstchargebought = false;
    int weekcarddays = 0, monthcarddays = 0;
  };
  std::optional<PeriodAwards> _msgChargeAward;
  std::optional<AllChargeInfo> _msgAllChargeInfo;
  double _fMsgLuckCatIDTime = 0;
};

class ZQAwardRecharge final : public Singleton<ZQAwardRecharge>, public ToldRecharge {
 public:
  // Recharge ids of the two growth funds.
  static constexpr int kFirstFund = 8, kLaterFund = 18;

  void reset();

  // ---- buying
  // One request in three seconds, whatever becomes of it, and none for goods whose order is still to come.
  void reqCharge(int rechargeId);
  void reqChargeInfo();
  int getChargeSpecialTimes() const { return 0; }
  void onChargeResG2C(const ChargeResG2C& msg);
  void onChargeNtfG2C(const ChargeNtfG2C& msg);
  void onChargeInfoResG2C(const ChargeInfoResG2C& msg);
  void onAllChargeInfoNtfG2C(const AllChargeInfoNtfG2C& msg);
  void onShowChargeRemindNtfG2C(const ShowChargeRemindNtfG2C& msg);
  // Of the last order that the store was handed. Its answer may come after a reset.
  std::string nLastPayOrderid, strLastAppsFlyer;

  // ---- windows of time, by the features of EAwardWork
  // Nothing for a text that isn't "year-month-day-hour-minute".
  static std::optional<Calendar::Date> getTimeTable(std::string_view text);
  // The window that is open now, for this server; null for none.
  const ZQCsvAwardtimecontrol* getWorkTimeControl(int id) const;
  // One that the clock lies in, whichever servers it is for.
  const ZQCsvAwardtimecontrol* getWindowByClock(int id) const;
  // The one whose dates a page names: an open one, else the table's last.
  const ZQCsvAwardtimecontrol* getWindowToShow(int id) const;
  // Seconds until any window opens or closes; nothing when none will.
  std::optional<double> getNextWorkLeftTime() const;
  void initWorkByServerTime();
  void checkWork();

  // ---- awards for the sum of a period, by their own ids
  void reqPeriodChargeAwardList();
  void reqFetchPeriodChargeAward(int id);
  int getChargeNum() const { return _msgChargeAward ? _msgChargeAward->chargenum : 0; }
  bool isGotAward(int id) const;
  bool isCanFetchAward(int id) const;
  bool getFinishedAwardrecharge() const;
  bool getAwardrechargeRedpoint() const;
  void checkRedpoint();
  void onPeriodChargeAwardListAckG2C(const PeriodChargeAwardListAckG2C& msg);
  void onFetchPeriodChargeAwardAckG2C(const FetchPeriodChargeAwardAckG2C& msg);

  // ---- today's awards and packs
  void reqFetchDayChargeAward(int id);
  void onFetchDayChargeAwardAckG2C(const FetchDayChargeAwardAckG2C& msg);
  void onDayLimitBoughtItemsNtfG2C(const DayLimitBoughtItemsNtfG2C& msg);

  // ---- growth funds
  void reqFetchFundAward(int fund, int level);
  bool getBoughtFund(int fund) const;
  bool getFundRedpoint() const;
  void onFetchFundAwardAckG2C(const FetchFundAwardAckG2C& msg);
  void onFundBoughtNtfG2C(const FundBoughtNtfG2C& msg);

  // ---- cards
  void reqFetchMonthCardAwdReqC2G(int card);
  int getLeftDayWeekCard() const { return _msgAllChargeInfo ? _msgAllChargeInfo->weekcarddays : 0; }
  int getLeftDayMonthCard() const { return _msgAllChargeInfo ? _msgAllChargeInfo->monthcarddays : 0; }
  void onFetchMonthCardAwdAckG2C(const FetchMonthCardAwdAckG2C& msg);

  // ---- the first charge
  bool isFirstChargeGotAward() const { return _msgAllChargeInfo && _msgAllChargeInfo->firstchargebought; }
  bool isFirstChargeUnlocked() const;
  bool isCompilationUnlocked() const;

  // ---- special offers and prices
  // Those that have ended too.
  const std::vector<SpecialOffer>& getSpecialrecharge() const { return specialrecharge; }
  // Seconds; nothing for an offer that has run out or is bought up.
  std::optional<double> getLeftTime(const SpecialOffer& offer) const;
  // Seconds until the first of the running offers ends; nothing when none runs.
  std::optional<double> getSpecialLeftTime() const;
  bool getSpecialRechargeShow() const { return getSpecialLeftTime().has_value(); }
  // Purchases of a pack that has a special price.
  std::int64_t getSpecialBuyTime(int rechargeId) const;
  void checkSpecialRecharge();
  void refreshSpecialrecharge();
  void onStartSpecialRechargeNtfG2C(const StartSpecialRechargeNtfG2C& msg);

  // ---- the lucky cat
  void reqLuckCatID();
  void reqLuckCatRollReqC2G();
  std::optional<double> getLuckCatLeftTime() const;
  void onLuckCatIDAckG2C(const LuckCatIDAckG2C& msg);
  void onLuckCatRollAckG2C(const LuckCatRollAckG2C& msg);

 private:
  // One whose texts are no dates ends before it begins.
  struct Window {
    const ZQCsvAwardtimecontrol* row;
    double start = 0, end = -1;
  };

  const std::vector<Window>& windows() const;
  // Whether it was a special offer.
  bool countOfferPurchase(int rechargeId);
  void onPeriodAwardsChanged();
  void onFundChanged();

  std::optional<double> _lastSendChargeTime;    // when the lock ends
  std::unordered_map<int, double> _orderTimes;  // when the goods were asked for whose orders are to come
  mutable std::vector<Window> _windows;
  Timer _checkWorkTimer, _timerCheckSpecialRecharge;
};
extern template class Singleton<ZQAwardRecharge>;

}  // namespace zq

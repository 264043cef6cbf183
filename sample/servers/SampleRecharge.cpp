// Orders, and all that paying earns. The store tells this server of a payment by its own line, so the credit
// may come before the store's answer to the client or after it. Sums are counted in gold, and no day ever
// ends.
#include <bit>
#include <set>

#include "award/ZQCsvAwardluckdraw.h"
#include "award/ZQCsvAwardrecharge.h"
#include "award/ZQCsvChargeLevelupReward.h"
#include "award/ZQCsvChargefirsttime.h"
#include "award/ZQCsvChargetotaleveryday.h"
#include "award/ZQCsvDalityreturn.h"
#include "award/ZQCsvLuckycat.h"
#include "award/ZQCsvPurchaseeveryday.h"
#include "award/ZQCsvRecharge.h"
#include "award/ZQCsvSpecialrecharge.h"
#include "award/ZQDayRoll.h"
#include "common/Format.h"
#include "common/Masks.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/core.enums.h"
#include "csvtable/Columns.h"
#include "csvtable/ZQCsvConfig.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessPhone.h"
#include "network/protocol.enums.h"
#include "protocol/award_protocol.h"
#include "protocol/charge_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/player_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SamplePurse.h"
#include "trade/ZQCsvVip.h"

namespace zq {
namespace {

constexpr int kGold = ZQConstants::GoldItemID, kLockGold = ZQConstants::LockGoldItemID;
constexpr int kRefused = 1;  // of an order or a roll: no member names it

// An order passes through three stages: the charge request puts it in _openOrders, onPay hears
// from the store and waits, and credit books the gold and has deliver hand out the goods. What was
// bought is kept in _bought and _cards, and the claims in serveAwards are checked against these,
// _total and the role's level. The wheel lives on stars, part of which credit grants.
class SampleRecharge final : public SampleFeature, public Singleton<SampleRecharge> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void fillRole(RoleData& data) override { data.set_totalrecharge(_total); }
  void onEnterWorld() override;

 private:
  // Days add up when the card is bought again. Once fetched is set nothing here clears it, so a
  // card pays its daily gold once.
  struct Card {
    int days = 0;
    bool fetched = false;
  };

  // False when it was set already.
  static bool take(std::uint32_t& mask, int bit) {
    // The exchange stores the mask with the bit added and hands back the old mask, which is then
    // tested. As asking also marks the bit, callers must put take after all their other
    // conditions.
    return !hasBit(std::exchange(mask, mask | maskOf(bit)), bit);
  }
  // A fund is known by having rows in the level-up rewards under its recharge id.
  static bool isFund(int id) {
    return !ZQCsvChargeLevelupRewardManager::Instance().getDataListByRechargeID(id).empty();
  }
  void onPay(const std::string& order, bool paid);
  void credit(const ZQCsvRecharge& goods);
  void deliver(const ZQCsvRecharge& goods);
  void serveAwards();
  void serveChances();
  void tellCard(int id);
  void tellWheel();

  std::uint64_t _lastOrder = 90'071'992'547'409'000;  // beyond what a double holds
  // By the order id as text, the form in which the store names it. An order leaves when it is
  // credited; one that failed or was cancelled stays open.
  std::map<std::string, const ZQCsvRecharge*> _openOrders;
  double _creditDelay = 1;
  // _stars come from activities and _chargeStars from payments. _catRoll is the id of the next
  // roll's row, from 1.
  int _total = 0, _stars = 0, _chargeStars = 0, _catRoll = 1;
  std::map<int, int> _bought;  // by recharge id
  std::map<int, Card> _cards;
  std::uint32_t _periodMask = 0, _dayMask = 0, _fundMask = 0, _wheelMask = 0;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleRecharge>("recharge");

void SampleRecharge::serve() {
  HeadlessPhone::Instance().onPay = [this](const std::string& order, bool paid) { onPay(order, paid); };
  on([this](const ChargeReqC2G& req) {
    const auto* goods = ZQCsvRechargeManager::Instance().getDataByRechargeID(req.index());
    // Day-limit packs and funds can be bought once; other goods as often as the player likes.
    const bool once = goods && (goods->iType == EChargeType::eChargeType_DayLimit || isFund(req.index()));
    ChargeResG2C res;
    res.set_index(req.index());
    if (!goods || (once && _bought.contains(req.index()))) {
      res.set_result(kRefused);
    } else {
      res.set_orderid(UInt64(++_lastOrder));
      _openOrders[std::to_string(_lastOrder)] = goods;
    }
    send(res);
  });
  on([](const ChargeInfoReqC2G&) { send(ChargeInfoResG2C()); });
  serveAwards();
  serveChances();
}

void SampleRecharge::onPay(const std::string& order, bool paid) {
  const HeadlessPhone::Order& shown = HeadlessPhone::Instance().orders[order];
  Terminal::Instance().show(formatText("store: order %s, %s for %s %s, extra %s\n", order, shown.title,
                                       shown.priceText, shown.currency, shown.extra));
  if (!paid) return;
  // The order is captured by value, as this runs after onPay has returned. extract takes it out of
  // the open orders, so a payment reported twice is credited once, and an unknown order not at
  // all.
  HeadlessHost::Instance().later(_creditDelay, [this, order] {
    if (const auto open = _openOrders.extract(order)) credit(*open.mapped());
  });
}

void SampleRecharge::credit(const ZQCsvRecharge& goods) {
  // Must be read before the total grows, or no payment would count as the first.
  const bool first = _total == 0;
  _total += goods.iRechargeGold;
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // Whole stars only, rounded down for each payment: at 5 stars per hundred, 50 gold earns 250 /
  // 100 = 2. Without the shared config there are none.
  _chargeStars += shared ? goods.iRechargeGold * shared->iChargeStarPerHunderd / 100 : 0;
  deliver(goods);
  if (const auto* gift = ZQCsvChargefirsttimeManager::Instance().getDataByCsvIndex(1); gift && first)
    giveColumns(gift->listIItemID, gift->listIItemNum);
  // One payment can pass several levels, so every row is looked at. The VIP level only goes up.
  for (const ZQCsvVip* level : ZQCsvVipManager::Instance().getDatas())
    if (level->iNeedPay <= _total && level->iVipLv > role().vip) role().setVip(level->iVipLv);

  TotalRechargeNtfG2C total;
  total.set_totalrecharge(_total);
  send(total);
  ChargeNtfG2C ntf;
  ntf.set_index(goods.iRechargeID);
  ntf.set_daychargenum(_total);
  ntf.set_periodchargenum(_total);
  ntf.set_starchargenum(_total);
  ntf.set_isfirstadd(first);
  send(ntf);
  tellWheel();
}

void SampleRecharge::deliver(const ZQCsvRecharge& goods) {
  const int id = goods.iRechargeID;
  // Compares the purchases before this one and counts this one in the same step. With
  // iSpecialPriceTimes at 1 the first purchase is special (0 < 1) and the second is not (1 < 1).
  const bool special = _bought[id]++ < goods.iSpecialPriceTimes;
  role().give(kGold, goods.iRechargeGold + (special ? goods.iSpecialPriceValue : 0));
  // Lock gold is the extra for ordinary purchases, in place of the special one. Say 60 gold has a
  // special value of 60 and 6 additional: the first time gives 120 gold, later ones 60 gold and 6
  // lock gold.
  if (!special && goods.iAdditionalMoney > 0) role().give(kLockGold, goods.iAdditionalMoney);
  // The tables from here on share the recharge id and are tried independently, so one purchase can
  // bring something from several of them.
  if (const auto* offer = ZQCsvSpecialrechargeManager::Instance().getDataByID(id))
    giveColumns(offer->listIItemID, offer->listIItemNum);
  if (const auto* card = ZQCsvDalityreturnManager::Instance().getDataByID(id)) {
    _cards[id].days += card->iTime;
    tellCard(id);
  }
  if (isFund(id)) {
    FundBoughtNtfG2C ntf;
    ntf.set_rechargeid(id);
    send(ntf);
  }
  if (const auto* pack = ZQCsvPurchaseeverydayManager::Instance().getDataByID(id)) {
    giveColumns(pack->listIItemID, pack->listIItemNum);
    DayLimitBoughtItemsNtfG2C ntf;
    // Lists every day pack bought so far; this one is among them because _bought was raised above.
    for (const auto* one : ZQCsvPurchaseeverydayManager::Instance().getDatas())
      if (_bought.contains(one->iID)) ntf.add_items(one->iID);
    send(ntf);
  }
}

void SampleRecharge::onEnterWorld() {
  AllChargeInfoNtfG2C info;
  std::uint32_t cardMask = 0;
  for (const auto& [id, times] : _bought) {
    // The row can be dereferenced unchecked because _bought gets its ids only from rows of this
    // table, in deliver.
    const ZQCsvRecharge& goods = *ZQCsvRechargeManager::Instance().getDataByRechargeID(id);
    SpecialBuyTimeInfo count = info.add_specialbuytime();
    count.set_rechargeid(id);
    count.set_times(times);
    if (isFund(id)) info.add_fundbought(id);
    if (goods.iType == EChargeType::eChargeType_DayLimit) info.add_daylimitbought(id);
    if (goods.iType == EChargeType::eChargeType_Week) info.set_weekcarddays(_cards[id].days);
    if (goods.iType == EChargeType::eChargeType_Month) info.set_monthcarddays(_cards[id].days);
    // Each card has its own fetched flag, but the client wants a mask, so it is put together here
    // from the cards' bits.
    if (const auto* card = ZQCsvDalityreturnManager::Instance().getDataByID(id); card && _cards[id].fetched)
      cardMask |= maskOf(card->iMask);
  }
  info.set_fetchedlist_dayaward(_dayMask);
  info.set_fetchedlist_fund(_fundMask);
  info.set_fetchedlist_monthcard(cardMask);
  info.set_daychargenum(_total);
  info.set_periodchargenum(_total);
  info.set_periodstarchargenum(_total);
  info.set_firstchargebought(_total > 0);
  send(info);
  tellWheel();
}

void SampleRecharge::tellCard(int id) {
  FetchMonthCardAwdAckG2C ack;
  ack.set_rechargeid(id);
  ack.set_isfetched(_cards[id].fetched);
  ack.set_num(_cards[id].days);
  send(ack);
}

// A claim that isn't due gets no answer: the answers have no result.
void SampleRecharge::serveAwards() {
  on([this](const PeriodChargeAwardListReqC2G&) {
    PeriodChargeAwardListAckG2C ack;
    ack.set_chargenum(_total);
    ack.set_fetchedlist(_periodMask);
    send(ack);
  });
  on([this](const FetchPeriodChargeAwardReqC2G& req) {
    const auto* row = ZQCsvAwardrechargeManager::Instance().getDataByRechargeID(req.rechargeid());
    // take stands last: a claim made before the total is reached must not mark the award as
    // fetched. The day and fund claims below keep the same order.
    if (!row || _total < row->iRechargeNum || !take(_periodMask, row->iMask)) return;
    giveColumns(row->listIRechargeItemID, row->listIRechargeItemNum);
    FetchPeriodChargeAwardAckG2C ack;
    ack.set_rechargeid(row->iRechargeID);
    send(ack);
  });
  on([this](const FetchDayChargeAwardReqC2G& req) {
    const auto* row = ZQCsvChargetotaleverydayManager::Instance().getDataByID(req.id());
    if (!row || _total < row->iChargeNum || !take(_dayMask, row->iMask)) return;
    giveColumns(row->listIItemID, row->listIItemNum);
    FetchDayChargeAwardAckG2C ack;
    ack.set_id(row->iID);
    send(ack);
  });
  on([this](const FetchFundAwardReqC2G& req) {
    const auto* step = ZQCsvChargeLevelupRewardManager::Instance().getDataByLevel(req.level());
    // The step is found by level alone, so it must also belong to the fund that the request names,
    // and that fund must have been bought.
    if (!step || step->iRechargeID != req.rechargeid() || !_bought.contains(step->iRechargeID) ||
        role().level < step->iLevel || !take(_fundMask, step->iMask))
      return;
    role().give(kGold, step->iGoldNum);
    FetchFundAwardAckG2C ack;
    ack.set_level(step->iLevel);
    send(ack);
  });
  on([this](const FetchMonthCardAwdReqC2G& req) {
    const auto* row = ZQCsvDalityreturnManager::Instance().getDataByID(req.rechargeid());
    // The days are checked first, so that asking without a card doesn't set fetched. The claim
    // leaves the days as they are.
    if (!row || _cards[row->iID].days == 0 || std::exchange(_cards[row->iID].fetched, true)) return;
    role().give(kGold, row->iGetMoney);
    tellCard(row->iID);
  });
}

void SampleRecharge::tellWheel() {
  DayRollInfoNtfG2C ntf;
  ntf.set_mask(_wheelMask);
  ntf.set_starnum(_stars);
  ntf.set_chargestarnum(_chargeStars);
  send(ntf);
}

// The wheel goes from slot 7 in steps of three, and the cat always pays its third amount.
void SampleRecharge::serveChances() {
  // Spends earned stars before those from payments: with 3 earned, 10 charged and a price of 5, it
  // takes 3 and then 2. When both together fall short it takes nothing.
  const auto payStars = [this](int price) {
    if (_stars + _chargeStars < price) return false;
    const int earned = std::min(_stars, price);
    _stars -= earned;
    _chargeStars -= price - earned;
    return true;
  };
  on([this, payStars](const DayRollReqC2G&) {
    // The number of slots won is all the state the wheel needs, as each win sets one new bit.
    // Steps of three reach every slot once only while kSlots is no multiple of three.
    const int won = std::popcount(_wheelMask), slot = (won * 3 + 6) % ZQDayRoll::kSlots + 1;
    const auto* prize = ZQCsvAwardluckdrawManager::Instance().getDataByID(slot);
    DayRollAckG2C ack;
    // Payment is the last condition, so a full wheel or a slot with no prize costs no stars.
    if (prize && won < ZQDayRoll::kSlots && payStars(ZQConfig::Instance().nLuckDrawPrice)) {
      take(_wheelMask, slot - 1);
      role().give(prize->iItemid, prize->iAmount, EItemChange::EItemChange_DayRoll);
      ack.set_rollid(slot);
    } else {
      ack.set_result(SampleItems::kRefused);
    }
    send(ack);
    tellWheel();
  });
  on([this, payStars](const DayRollResetReqC2G&) {
    // Clearing a full wheel is free; before that it has a price, and without the stars nothing is
    // cleared or answered.
    if (std::popcount(_wheelMask) < ZQDayRoll::kSlots &&
        !payStars(ZQConfig::Instance().nLuckDrawRefreshPrice))
      return;
    _wheelMask = 0;
    tellWheel();
  });
  on([this](const LuckCatIDReqC2G&) {
    LuckCatIDAckG2C ack;
    ack.set_id(_catRoll);
    ack.set_lefttime(3 * ZQConstants::OneDaySceond);
    send(ack);
  });
  on([this](const LuckCatRollReqC2G&) {
    const auto* row = ZQCsvLuckycatManager::Instance().getDataByID(_catRoll);
    // Has to come before pay, which takes lock gold only. With a cost of 100, 30 in hand and a
    // rate of 20, 4 gold become 80 lock gold, and 110 covers it.
    if (row) exchangeUpTo(row->iCostGold);
    LuckCatRollAckG2C ack;
    if (row && role().pay({{kLockGold, row->iCostGold}}, EItemChange::EItemChange_LuckCat)) {
      // Only a paid roll moves on to the next row. When the rows run out, the roll is refused.
      ++_catRoll;
      ack.set_money(entryOf(row->listIGetGold, 3));
      role().give(kLockGold, ack.money(), EItemChange::EItemChange_LuckCat);
    } else {
      ack.set_result(kRefused);
    }
    send(ack);
  });
}

void SampleRecharge::addLines(Terminal& terminal) {
  terminal.add("store succeed|fail|cancel [SECONDS]", "how the store answers from now on, and how late",
               [](const std::string& word, std::optional<double> seconds) {
                 const std::map<std::string, int> outcomes = {{"succeed", ESdkEventFromSdk::PaySuccess},
                                                              {"fail", ESdkEventFromSdk::PayFailed},
                                                              {"cancel", ESdkEventFromSdk::PayCancel}};
                 if (!outcomes.contains(word)) return refuse("a store can succeed, fail or cancel");
                 HeadlessPhone::Instance().payOutcome = outcomes.at(word);
                 // Left out, SECONDS means no delay, not the delay set before.
                 HeadlessPhone::Instance().payDelay = seconds.value_or(0);
                 return true;
               });
  terminal.add("credit SECONDS", "how long after a payment the server credits it",
               [this](double seconds) { _creditDelay = seconds; });
  terminal.add("specialoffer ID", "a special offer starts", [](int id) {
    StartSpecialRechargeNtfG2C ntf;
    ntf.set_rechargeid(id);
    send(ntf);
  });
  terminal.add("chargeremind ID", "a reminder of something to buy", [](int id) {
    ShowChargeRemindNtfG2C ntf;
    ntf.set_id(id);
    send(ntf);
  });
  terminal.add("wheelstars COUNT", "the stars that activities have earned for the wheel", [this](int count) {
    // Sets the count instead of adding to it, and leaves the stars from payments alone.
    _stars = std::clamp(count, 0, ZQConstants::MaxInt16);
    tellWheel();
  });
}

}  // namespace
}  // namespace zq

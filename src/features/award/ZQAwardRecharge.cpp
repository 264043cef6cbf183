// What paying earns, and the offers.
#include "award/ZQAwardRecharge.h"

#include "actor/ZQActorMain.h"
#include "award/ZQCsvAwardrecharge.h"
#include "award/ZQCsvChargeLevelupReward.h"
#include "award/ZQCsvChargetotaleveryday.h"
#include "award/ZQCsvDalityreturn.h"
#include "award/ZQCsvRecharge.h"
#include "award/ZQCsvSpecialrecharge.h"
#include "award/uiawardcompilation.h"
#include "award/uiawardrecharge.h"
#include "award/uichargefirsttime.h"
#include "award/uichargeremind.h"
#include "award/uimallrecharge.h"
#include "award/uinewevenchargeeveryday.h"
#include "award/uineweventchargecard.h"
#include "award/uineweventchargelevel.h"
#include "award/uineweventluckycat.h"
#include "award/uineweventmain.h"
#include "award/uineweventpurchaseeveryday.h"
#include "award/uispecialrecharge.h"
#include "common/Log.h"
#include "common/Masks.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvConfig.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/award_protocol.h"
#include "protocol/charge_protocol.h"
#include "ui/notify.h"

namespace zq {

// The header declares this instantiation extern, so one source has to provide it or the program
// doesn't link.
template class Singleton<ZQAwardRecharge>;

namespace {

std::unordered_set<int> setOf(const RecordValues<int>& values) { return {values.begin(), values.end()}; }

// Of EChargeType.
std::optional<int> kindOf(int rechargeId) {
  const auto* row = ZQCsvRechargeManager::Instance().getDataByRechargeID(rechargeId);
  // An id without a row gives nothing, which compares unequal to every EChargeType, so callers
  // need no check of their own.
  return row ? std::optional(row->iType) : std::nullopt;
}

const ZQCsvAwardrecharge* periodAward(int id) {
  return ZQCsvAwardrechargeManager::Instance().getDataByRechargeID(id);
}

}  // namespace

// Only the told part is cleared. The last order's texts, the request lock and the orders still to
// come lie outside that base and survive. The timer is stopped because the offers it waits for are
// gone.
void ZQAwardRecharge::reset() {
  static_cast<ToldRecharge&>(*this) = {};
  _timerCheckSpecialRecharge.stop();
}

void ZQAwardRecharge::onAllChargeInfoNtfG2C(const AllChargeInfoNtfG2C& msg) {
  // The notice is a full picture, not a change: the old record is replaced as a whole, purchase
  // counts of packs included, and the sets below are rebuilt from nothing.
  _msgAllChargeInfo = AllChargeInfo{.fundbought = setOf(msg.fundbought()),
                                    .firstchargebought = msg.firstchargebought() > 0,
                                    .weekcarddays = msg.weekcarddays(),
                                    .monthcarddays = msg.monthcarddays()};
  for (const SpecialBuyTimeInfo& pack : msg.specialbuytime())
    _msgAllChargeInfo->specialbuytime.emplace(pack.rechargeid(), pack.times());
  // Without this, offers that the server no longer names would stay in the list.
  specialrecharge.clear();
  for (const SpecialInfo& offer : msg.specialrecharge())
    specialrecharge.push_back({offer.rechargeid(), static_cast<double>(offer.lefttime()), offer.buytime()});

  // The server packs the fetched rows into one number; iMask tells which bit is a row's. Unpacked
  // here, the set can be asked by row id.
  dicDayChargeAward.clear();
  for (const auto* row : ZQCsvChargetotaleverydayManager::Instance().getDatas())
    if (hasBit(msg.fetchedlist_dayaward(), row->iMask)) dicDayChargeAward.insert(row->iID);
  // Kept by level, not by row id, since the answer to a fetch names only the level.
  dicGrowthFundAward.clear();
  for (const auto* row : ZQCsvChargeLevelupRewardManager::Instance().getDatas())
    if (hasBit(msg.fetchedlist_fund(), row->iMask)) dicGrowthFundAward.insert(row->iLevel);
  dicDayLimit = setOf(msg.daylimitbought());
  // A card's row id is also its recharge id, and the recharge table tells week from month. A clear
  // bit means that today's gold isn't fetched, whether or not the player has the card.
  for (const auto* card : ZQCsvDalityreturnManager::Instance().getDatas()) {
    const bool due = !hasBit(msg.fetchedlist_monthcard(), card->iMask);
    if (kindOf(card->iID) == EChargeType::eChargeType_Week) bCanFetchWeekCard = due;
    if (kindOf(card->iID) == EChargeType::eChargeType_Month) bCanFetchMonthCard = due;
  }
  // The field may be missing, and then the number known so far stays.
  if (msg.has_periodstarchargenum()) nPeriodstarchargenum = msg.periodstarchargenum();
  iDayChargeNum = msg.daychargenum();
  // Must be set before checkSpecialRecharge() and the pages ask for time left: the new lefttime
  // values count from this moment, and an older one would make the offers look shorter.
  fLastAllChargeTime = playTime();

  uichargefirsttime::Instance().refresh();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Chargefirst);
  uimainsystembutton::Instance().refreshButton(EMainSystemButton::Specialrecharge);
  // The offers were replaced, so the timer has to be set anew for the earliest end among them.
  checkSpecialRecharge();
  uineweventchargecard::Instance().refresh();
  uineweventchargelevel::Instance().refresh();
  uineweventpurchaseeveryday::Instance().refresh();
  uinewevenchargeeveryday::Instance().refresh();
  uimallrecharge::Instance().refreshRecharge();
  uiawardcompilation::Instance().refreshCurAwardType();
}

void ZQAwardRecharge::onShowChargeRemindNtfG2C(const ShowChargeRemindNtfG2C& msg) {
  if (msg.has_id()) uichargeremind::Instance().show(msg.id());
}

// ---- awards for the sum of a period

void ZQAwardRecharge::reqPeriodChargeAwardList() { send(PeriodChargeAwardListReqC2G()); }

void ZQAwardRecharge::reqFetchPeriodChargeAward(int id) {
  FetchPeriodChargeAwardReqC2G req;
  req.set_rechargeid(id);
  send(req);
}

bool ZQAwardRecharge::isGotAward(int id) const {
  const ZQCsvAwardrecharge* row = periodAward(id);
  // False also for an unknown id and before the list has come.
  return row && _msgChargeAward && hasBit(_msgChargeAward->fetchedlist, row->iMask);
}

bool ZQAwardRecharge::isCanFetchAward(int id) const {
  const ZQCsvAwardrecharge* row = periodAward(id);
  // The sum needed is enough by itself: at 100 paid a row for 100 can be fetched. Before the list
  // comes the sum is 0.
  return row && !isGotAward(id) && getChargeNum() >= row->iRechargeNum;
}

bool ZQAwardRecharge::getFinishedAwardrecharge() const {
  // With an empty table this is true, so getAwardrechargeRedpoint() has nothing to announce.
  return std::ranges::all_of(ZQCsvAwardrechargeManager::Instance().getDatas(),
                             [this](const auto* row) { return isGotAward(row->iRechargeID); });
}

bool ZQAwardRecharge::getAwardrechargeRedpoint() const {
  // Where payment is hidden no red point may lead to it, so this comes before all else.
  if (ZQGameClient::Instance().getPaidHidden()) return false;
  return std::ranges::any_of(ZQCsvAwardrechargeManager::Instance().getDatas(),
                             [this](const auto* row) { return isCanFetchAward(row->iRechargeID); }) ||
         (bRechargeNew && !getFinishedAwardrecharge());
}

void ZQAwardRecharge::checkRedpoint() {
  uimallrecharge::Instance().refreshRedpoint();
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Recharge);
}

void ZQAwardRecharge::onPeriodAwardsChanged() {
  uimallrecharge::Instance().refreshAwardRecharge();
  uiawardrecharge::Instance().refresh();
  checkRedpoint();
}

void ZQAwardRecharge::onPeriodChargeAwardListAckG2C(const PeriodChargeAwardListAckG2C& msg) {
  // Sum and mask arrive together and replace the old pair.
  _msgChargeAward = {msg.chargenum(), msg.fetchedlist()};
  onPeriodAwardsChanged();
}

void ZQAwardRecharge::onFetchPeriodChargeAwardAckG2C(const FetchPeriodChargeAwardAckG2C& msg) {
  const ZQCsvAwardrecharge* row = periodAward(msg.rechargeid());
  // Without the list there is no mask to add to, and without a row no bit to set.
  if (!row || !_msgChargeAward) return;
  // Only the row's bit is added, so the sum stays and a repeated answer changes nothing.
  _msgChargeAward->fetchedlist |= maskOf(row->iMask);
  onPeriodAwardsChanged();
}

// ---- today's awards and packs

void ZQAwardRecharge::reqFetchDayChargeAward(int id) {
  FetchDayChargeAwardReqC2G req;
  req.set_id(id);
  send(req);
}

void ZQAwardRecharge::onFetchDayChargeAwardAckG2C(const FetchDayChargeAwardAckG2C& msg) {
  // The answer names just one row, so it is added to the others of the day.
  dicDayChargeAward.insert(msg.id());
  uinewevenchargeeveryday::Instance().refresh();
  uiawardcompilation::Instance().refreshCurAwardType();
}

void ZQAwardRecharge::onDayLimitBoughtItemsNtfG2C(const DayLimitBoughtItemsNtfG2C& msg) {
  // Unlike a fetched award, this notice brings the whole set, and ids it leaves out are dropped.
  dicDayLimit = setOf(msg.items());
  uineweventpurchaseeveryday::Instance().refresh();
  uiawardcompilation::Instance().refreshCurAwardType();
}

// ---- growth funds

void ZQAwardRecharge::reqFetchFundAward(int fund, int level) {
  FetchFundAwardReqC2G req;
  req.set_level(level);
  req.set_rechargeid(fund);
  send(req);
}

bool ZQAwardRecharge::getBoughtFund(int fund) const {
  // False until the full charge notice has come.
  return _msgAllChargeInfo && _msgAllChargeInfo->fundbought.contains(fund);
}

bool ZQAwardRecharge::getFundRedpoint() const {
  const int level = ZQActorMain::Instance().getLevel();
  // A step counts when its fund is bought, its level reached and that level not fetched. Fetched
  // steps are known by level alone, so rows with the same level count as fetched together,
  // whatever their fund.
  return std::ranges::any_of(ZQCsvChargeLevelupRewardManager::Instance().getDatas(), [&](const auto* step) {
    return getBoughtFund(step->iRechargeID) && level >= step->iLevel &&
           !dicGrowthFundAward.contains(step->iLevel);
  });
}

void ZQAwardRecharge::onFundChanged() {
  uineweventmain::Instance().refreshRedpoint();
  uineweventchargelevel::Instance().refresh();
  uiawardcompilation::Instance().refreshCurAwardType();
}

void ZQAwardRecharge::onFetchFundAwardAckG2C(const FetchFundAwardAckG2C& msg) {
  dicGrowthFundAward.insert(msg.level());
  onFundChanged();
}

void ZQAwardRecharge::onFundBoughtNtfG2C(const FundBoughtNtfG2C& msg) {
  // Before the full notice there is no record to add to, and making one here would pass off its
  // other fields as told. The player is notified either way.
  if (_msgAllChargeInfo) _msgAllChargeInfo->fundbought.insert(msg.rechargeid());
  notify("awardrecharge_buygrowthfundsuccess");
  onFundChanged();
}

// ---- cards

void ZQAwardRecharge::reqFetchMonthCardAwdReqC2G(int card) {
  FetchMonthCardAwdReqC2G req;
  req.set_rechargeid(card);
  send(req);
}

void ZQAwardRecharge::onFetchMonthCardAwdAckG2C(const FetchMonthCardAwdAckG2C& msg) {
  // The answer carries only a recharge id, so its kind decides which card's flag and remaining
  // days are updated. For another kind, or before the full notice, both cards stay as they are and
  // only the pages refresh.
  const std::optional<int> kind = kindOf(msg.rechargeid());
  if (_msgAllChargeInfo && kind == EChargeType::eChargeType_Week) {
    bCanFetchWeekCard = msg.isfetched() == 0;
    _msgAllChargeInfo->weekcarddays = msg.num();
  } else if (_msgAllChargeInfo && kind == EChargeType::eChargeType_Month) {
    bCanFetchMonthCard = msg.isfetched() == 0;
    _msgAllChargeInfo->monthcarddays = msg.num();
  }
  uineweventmain::Instance().refreshRedpoint();
  uineweventchargecard::Instance().refresh();
  uiawardcompilation::Instance().refreshCurAwardType();
}

// ---- the first charge

bool ZQAwardRecharge::isFirstChargeUnlocked() const {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // Without a shared config nothing is locked; the same holds for isCompilationUnlocked().
  return !shared || shared->bChargeFirstTime;
}

bool ZQAwardRecharge::isCompilationUnlocked() const {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // One of the two features is enough to open the page that gathers them.
  return !shared || shared->bDalityReturn || shared->bChargeLevelupReward;
}

// ---- special offers and prices

std::optional<double> ZQAwardRecharge::getLeftTime(const SpecialOffer& offer) const {
  const auto* row = ZQCsvSpecialrechargeManager::Instance().getDataByID(offer.rechargeid);
  // lefttime holds for the moment of the last full notice, so the time since then is taken off:
  // 600 told 45 seconds ago leaves 555.
  const double left = offer.lefttime - (playTime() - fLastAllChargeTime);
  // The offer needs a row, purchases below the row's limit and time above zero. At exactly 0 it
  // has ended, so a timer that fires on the second finds it gone.
  return row && offer.buytime < row->iBuyTimes && left > 0 ? std::optional(left) : std::nullopt;
}

std::optional<double> ZQAwardRecharge::getSpecialLeftTime() const {
  std::optional<double> least;
  // The first running offer is compared with itself, which saves a starting value. With 300 left,
  // 120 left and one bought up, the result is 120.
  for (const SpecialOffer& offer : specialrecharge)
    if (const auto left = getLeftTime(offer)) least = std::min(*left, least.value_or(*left));
  return least;
}

std::int64_t ZQAwardRecharge::getSpecialBuyTime(int rechargeId) const {
  // 0 stands both for a pack never bought and for a count not told yet.
  if (!_msgAllChargeInfo) return 0;
  const auto at = _msgAllChargeInfo->specialbuytime.find(rechargeId);
  return at == _msgAllChargeInfo->specialbuytime.end() ? 0 : at->second;
}

void ZQAwardRecharge::checkSpecialRecharge() {
  const auto left = getSpecialLeftTime();
  // With no offer running, a shot still pending from earlier offers has to be dropped.
  if (!left) return _timerCheckSpecialRecharge.stop();
  // One shot at the earliest end, when the page and the main button must stop showing that offer.
  _timerCheckSpecialRecharge.once(*left, [this] { refreshSpecialrecharge(); });
}

void ZQAwardRecharge::refreshSpecialrecharge() {
  uispecialrecharge::Instance().refresh();
  uimainsystembutton::Instance().refreshSpecialrecharge();
}

void ZQAwardRecharge::onStartSpecialRechargeNtfG2C(const StartSpecialRechargeNtfG2C& msg) {
  const int id = msg.rechargeid();
  print(formatText("onStartSpecialRechargeNtfG2C %d", id));
  // Without a table row the duration is unknown, and before the full notice fLastAllChargeTime
  // marks no moment to count from. The page is shown all the same.
  if (const auto* row = ZQCsvSpecialrechargeManager::Instance().getDataByID(id); row && _msgAllChargeInfo) {
    // An offer that starts again replaces its old entry, so an id stands in the list once and its
    // purchases begin at 0.
    std::erase_if(specialrecharge, [id](const SpecialOffer& offer) { return offer.rechargeid == id; });
    // getLeftTime() takes off the time since the last full notice, so that time is added here
    // first. For an offer of 3600 begun 100 seconds after the notice, 3700 is stored and 3600
    // comes out now.
    specialrecharge.push_back({id, row->iTime + (playTime() - fLastAllChargeTime), 0});
  }
  uispecialrecharge::Instance().show(id);
  uimainsystembutton::Instance().refreshButton(EMainSystemButton::Specialrecharge);
  checkSpecialRecharge();
}

// ---- the lucky cat

void ZQAwardRecharge::reqLuckCatID() {
  print("reqLuckCatID");
  send(LuckCatIDReqC2G());
}

void ZQAwardRecharge::reqLuckCatRollReqC2G() {
  print("reqLuckCatRollReqC2G");
  send(LuckCatRollReqC2G());
}

std::optional<double> ZQAwardRecharge::getLuckCatLeftTime() const {
  if (!msgLuckCatID) return std::nullopt;
  // Unlike getLeftTime() for offers, this isn't cut off at the end: once the time is up it gives 0
  // and then negative numbers.
  return msgLuckCatID->lefttime - (playTime() - _fMsgLuckCatIDTime);
}

void ZQAwardRecharge::onLuckCatIDAckG2C(const LuckCatIDAckG2C& msg) {
  print("onLuckCatIDAckG2C");
  msgLuckCatID = {msg.id(), msg.lefttime()};
  // Goes with the lefttime just stored; getLuckCatLeftTime() counts down from this moment.
  _fMsgLuckCatIDTime = playTime();
  uineweventmain::Instance().onMsgLock();
  uineweventluckycat::Instance().refresh();
}

void ZQAwardRecharge::onLuckCatRollAckG2C(const LuckCatRollAckG2C& msg) {
  print("onLuckCatRollAckG2C");
  if (msg.result() != ELuckCatResult::eLuckCatResult_Success) {
    // A refused roll leaves the id alone, so the same draw is still the next one. The page is told
    // before the player sees the reason.
    uineweventluckycat::Instance().onRollRefused();
    return notifyResult(ELuckCatResult::members(), msg.result());
  }
  // A successful roll moves on to the next draw by itself, without asking for the id again. The
  // bound keeps the increment from overflowing, and the step comes before the calls below so that
  // they find the new draw.
  if (msgLuckCatID && msgLuckCatID->id < ZQConstants::MaxInt32) ++msgLuckCatID->id;
  uineweventluckycat::Instance().onMsgMoney(msg.money());
  uineweventmain::Instance().refreshRedpoint();
}

}  // namespace zq

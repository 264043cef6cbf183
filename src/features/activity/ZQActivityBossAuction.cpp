// The auction of the bosses' loot: what is on sale, bids, and the records of what was sold.
#include <algorithm>

#include "activity/ZQActivityBoss.h"
#include "activity/ZQCsvWhiteBossCfg.h"
#include "activity/ZQCsvWhiteBossRewardAuctionPrice.h"
#include "activity/uiauction.h"
#include "activity/uiauctionrecord.h"
#include "actor/ZQActorMain.h"
#include "core/Calendar.h"
#include "core/ZQGameClient.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/boss_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The shortest gaps between two records probes of the auction dialog and between two requests for
// the list of live auctions.
constexpr double kProbeInterval = 2, kAliveListInterval = 50;
constexpr std::string_view kResultPrefix = "EWhiteBossState";

// Works for each answer that carries both fields. The pair is the key of all the auction maps
// here, so an answer lands under the same key as the request built by requestFor.
template <class Message>
BossAuction auctionOf(const Message& msg) {
  return {msg.pooltype(), msg.bossauctiontype()};
}

template <class Request>
Request requestFor(BossAuction auction) {
  Request req;
  req.set_pooltype(auction.pool);
  req.set_bossauctiontype(auction.activity);
  return req;
}

// Gives a pointer into the map, or null when the key is absent. Unlike operator[] it adds no
// entry, so the const getters can use it and asking for an unknown auction leaves no trace.
template <class Map, class Key>
auto* lookUp(Map& map, const Key& key) {
  const auto found = map.find(key);
  return found == map.end() ? nullptr : &found->second;
}

}  // namespace

// Before the first answer for an auction there is no entry, so a shared empty list stands in and
// the returned reference stays valid. The next item list answer refills the same vector, so don't
// keep iterators into it.
const std::vector<BossAuctionItem>& ZQActivityBoss::getAuctionItems(BossAuction auction) const {
  static const std::vector<BossAuctionItem> kNone;
  const auto* items = lookUp(_dicAuctionItemData, auction);
  return items ? *items : kNone;
}

// The pointer leads into the stored vector. A new item list or an outright purchase invalidates
// it, so look the item up again after each answer.
const BossAuctionItem* ZQActivityBoss::getAuctionItemData(BossAuction auction, int id) const {
  const auto& items = getAuctionItems(auction);
  const auto found = std::ranges::find(items, id, &BossAuctionItem::id);
  return found == items.end() ? nullptr : &*found;
}

int ZQActivityBoss::getBonus(BossAuction auction) const {
  const int* bonus = lookUp(_dicBonus, auction);
  return bonus ? *bonus : 0;
}

int ZQActivityBoss::getBonusLockGold(BossAuction auction) const {
  const int* bonus = lookUp(_dicBonusLockGold, auction);
  return bonus ? *bonus : 0;
}

// Positions count from 1, as onActivityAuctionRecordAckM2C stores them. Null means that the
// auction has no records yet or that this position hasn't been fetched.
const BossAuctionRecord* ZQActivityBoss::getAuctionRecord(BossAuction auction, int position) const {
  const auto* records = lookUp(_dicAuctionRecord, auction);
  return records ? lookUp(*records, position) : nullptr;
}

bool ZQActivityBoss::canShowAuction(int activity) const {
  return std::ranges::count(listAliveLeagueAuction, activity) > 0 ||
         std::ranges::count(listAliveCampAuction, activity) > 0;
}

// Gives the minute of the day at which the running sale ends, or 0 when none runs. Starts and
// battle duration are in minutes, wait and sale time in seconds. The end is rounded up: start
// 1200, duration 30, wait 60 and sale 630 give a battle end of 73800 and an end of 74490, which
// becomes minute 1242.
int ZQActivityBoss::getLeagueAuctionEndTime() const {
  const int now = Calendar::secondOfDay(serverTime());
  for (const int start : getStartMinutes()) {
    const int battleEnd = (start + cfgCsv->iDurationTime) * 60;
    const int end = battleEnd + cfgCsv->iAuctionWaitTime + cfgCsv->iLeagueAuctionSaleTime;
    if (battleEnd <= now && now < end) return (end + 59) / 60;
  }
  return 0;
}

// Either asks the server again or redraws from the lists at hand. The request needs no redraw
// here, since its answer does it.
void ZQActivityBoss::refreshAuctionRP() {
  if (_fRefreshAuctionRPTime.moreThan(kAliveListInterval))
    reqAliveAuctionList();
  else
    uimainsystembutton::Instance().refreshAuctionRP();
}

// ---- requests

void ZQActivityBoss::reqBossAuctionItemList(BossAuction auction) {
  send(requestFor<GetBossAuctionItemListReqC2M>(auction));
}

// Nothing changes locally until the answer comes. The fixed flag travels as ismaxprice, and the
// same field in the answer tells takeBid whether the item was bought outright.
void ZQActivityBoss::reqBidBossAuctionItem(BossAuction auction, int id, int price, bool fixed) {
  auto req = requestFor<BidBossAuctionItemReqC2G>(auction);
  req.set_id(id);
  req.set_price(price);
  req.set_ismaxprice(fixed ? 1 : 0);
  send(req);
}

void ZQActivityBoss::reqAuctionRecord(BossAuction auction, int first, int last) {
  auto req = requestFor<ActivityAuctionRecordReqC2M>(auction);
  req.set_startindex(first);
  req.set_endindex(last);
  send(req);
  // A page asked for directly must be shown, so a probe's flag that is still set is dropped here.
  _bReqRecordByUIAuction = false;
}

// Only finds out whether there are records, by asking for the first page. The flag has to be set
// after reqAuctionRecord, which clears it; the other way round the answer would be taken for a
// page to show.
void ZQActivityBoss::reqAuctionRecordByUIAuction(BossAuction auction) {
  if (!_fReqRecordByUIAuctionTime.moreThan(kProbeInterval)) return;
  reqAuctionRecord(auction, 0, BossAuctionRecord::kPerPage - 1);
  _bReqRecordByUIAuction = true;
}

void ZQActivityBoss::reqAliveAuctionList() { send(GetAliveAuctionListReqC2M()); }

// ---- answers

void ZQActivityBoss::onGetBossAuctionItemListAckM2C(const GetBossAuctionItemListAckM2C& msg) {
  const BossAuction auction = auctionOf(msg);
  eAuctionState = msg.auctionstate();
  _dicBonus[auction] = msg.bonus();
  _dicBonusLockGold[auction] = msg.lockgold_bonus();
  // The answer replaces the whole list of this auction. Without the clearing, items already sold
  // would stay and the others would appear twice.
  auto& items = _dicAuctionItemData[auction];
  items.clear();
  for (const BossAuctionItemData item : msg.auctiondata())
    items.push_back({item.id(), item.itemid(), item.price(), item.maxprice(), item.initprice(),
                     item.looptimes(), item.locktime().toNumber(), item.ownerid().value()});
  uiauction::Instance().refreshAuctionItems();
}

void ZQActivityBoss::onBidBossAuctionItemAckG2C(const BidBossAuctionItemAckG2C& msg) {
  if (msg.result() == EWhiteBossState::eWhiteBossState_Idle) return notify("WhiteBossBidClosed");
  const BossAuctionItem* item = getAuctionItemData(auctionOf(msg), msg.id());
  // The answer doesn't say which currency ran short, so the item's price row decides the wording.
  // An item that is no longer listed falls through to the general notice; a listed one without a
  // price row gives no notice.
  if (item && msg.result() == EWhiteBossState::eWhiteBossState_BidMoneyNotEnough) {
    if (const auto* row = ZQCsvWhiteBossRewardAuctionPriceManager::Instance().getDataByItemID(item->itemid))
      notify(row->iMoneyType == BossAuctionItem::kMoney ? "uiauction_lackmoney" : "uiauction_lacklockgold");
    return;
  }
  notifyResult(kResultPrefix, msg.result());
  if (msg.result() == EWhiteBossState::eWhiteBossState_BidSuccess) takeBid(msg);
}

// The bonuses are stored and redrawn first, so they are right even when no item list is held for
// this auction.
void ZQActivityBoss::takeBid(const BidBossAuctionItemAckG2C& msg) {
  const BossAuction auction = auctionOf(msg);
  uiauction& dialog = uiauction::Instance();
  _dicBonus[auction] = msg.bonus();
  _dicBonusLockGold[auction] = msg.lockgold_bonus();
  dialog.refreshBonus();
  auto* items = lookUp(_dicAuctionItemData, auction);
  if (!items) return;
  // An item bought at its fixed price leaves the list, which changes the rows and needs a full
  // redraw. After an ordinary bid the item stays, and redrawing its own entry is enough.
  if (msg.ismaxprice() > 0) {
    const auto bought = std::ranges::find(*items, msg.id(), &BossAuctionItem::id);
    if (bought == items->end()) return;
    items->erase(bought);
    return dialog.refreshAuctionItems();
  }
  for (BossAuctionItem& item : *items) {
    if (item.id != msg.id()) continue;
    item.price = msg.price();
    // The answer to one's own successful bid makes this role the owner, without waiting for a new
    // list.
    item.ownerid = ZQActorMain::Instance().getID();
    item.locktime = msg.locktime().toNumber();
    item.looptimes = msg.looptimes();
  }
  dialog.refreshListItemByItemID(msg.id());
}

void ZQActivityBoss::onActivityAuctionRecordAckM2C(const ActivityAuctionRecordAckM2C& msg) {
  auto& records = _dicAuctionRecord[auctionOf(msg)];
  // The start index counts from 0 but the stored positions from 1: a start index of 10 with three
  // records fills positions 11, 12 and 13. Pages fetched earlier are kept.
  std::int64_t position = msg.startindex();
  for (const BossAuctionRecordData record : msg.recordinfo())
    records[++position] = {record.timestamp().toNumber(), record.itemid(), record.price()};
  nMaxRecordNum = msg.maxrecordnum();
  uiauction& dialog = uiauction::Instance();
  // Reading the flag also clears it, so one probe accounts for one answer. A probe refreshes only
  // the tip and doesn't open the records.
  if (std::exchange(_bReqRecordByUIAuction, false)) return dialog.refreshNoItemTip();
  // The records have no close button: anywhere but under their tab they would stay for good.
  if (dialog.isOnRecordTab()) uiauctionrecord::Instance().showOrRedraw();
}

void ZQActivityBoss::onGetAliveAuctionListAckM2C(const GetAliveAuctionListAckM2C& msg) {
  const auto leagues = msg.leaguelist(), factions = msg.camplist();
  listAliveLeagueAuction.assign(leagues.begin(), leagues.end());
  listAliveCampAuction.assign(factions.begin(), factions.end());
  uimainsystembutton::Instance().refreshAuctionRP();
}

}  // namespace zq

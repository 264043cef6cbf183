/*
 * Keeps a local picture of the market, which the server's messages fill. Requests report at most
 * whether they were sent; the handlers store what an answer carries before the trade window
 * redraws from it. The player's own sales form one list in slot order, while samples, listings,
 * details and prices lie in maps. The category tree is apart from these: init() builds it from a
 * table, and reset() leaves it standing. Red points follow from the own sales and from a flag that
 * the next full list of them clears.
 */
#include "trade/ZQAuction.h"

#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/auction_protocol.h"
#include "trade/ZQCsvTradehole.h"
#include "trade/ZQCsvTradetype.h"
#include "trade/uitrade.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr double kAskAgainDelay = 0.5;

uitrade& window() { return uitrade::Instance(); }

// The caller has to name the request type, as in sendWithId<AuctionGetMoneyReqC2G>(id), since the
// argument doesn't reveal it.
template <class Request>
bool sendWithId(int id) {
  Request req;
  req.set_id(id);
  return send(req);
}

// The pointer is to const when the map is, so that getters and handlers can share this. Unlike
// operator[], a miss adds no entry.
template <class Map>
auto* held(Map& map, int key) {
  const auto found = map.find(key);
  return found == map.end() ? nullptr : &found->second;
}

template <class List>
auto* withId(List& list, int id) {
  const auto found = std::ranges::find(list, id, &List::value_type::id);
  return found == list.end() ? nullptr : &*found;
}

// An entry with a known id is overwritten where it stands and keeps its position; a new one goes
// to the end.
template <class Entry>
void replaceOrAppend(std::vector<Entry>& list, const Entry& entry) {
  if (Entry* old = withId(list, entry.id))
    *old = entry;
  else
    list.push_back(entry);
}

MarketSale saleOf(const AuctionItemDetail& sale) {
  return {sale.id(), sale.itemdata(), sale.price(), sale.soldnum(), static_cast<double>(sale.endtime())};
}

}  // namespace

// The comparison is strict, so a sale is not yet expired at the very moment of endtime.
bool MarketSale::isExpired() const { return endtime < serverTime(); }

void ZQAuction::reset() {
  // Assigns a fresh ToldMarket to the base part alone, which empties its containers and puts the
  // slot count back to 6.
  static_cast<ToldMarket&>(*this) = {};
  // A repeat request still waiting would otherwise go out after the reset.
  _askAgainTimer.stop();
}

void ZQAuction::init() {
  if (!_dicSortTree.empty()) return;
  for (const ZQCsvTradetype* row : ZQCsvTradetypeManager::Instance().getDatas()) {
    // The category is created by whichever of its rows comes first, so the order of the table
    // doesn't matter. Rows with the types (2, 0), (2, 1) and (2, 3) give category 2 its _csv and
    // the children 1 and 3.
    Category& category = _dicSortTree[row->iTradetype1];
    if (row->iTradetype2 == 0)
      category._csv = row;
    else
      category._children.emplace(row->iTradetype2, row->strName);
  }
}

// Drops what was fetched about single items and sales. The own sales, the slot count and the
// samples by type stay.
void ZQAuction::unloadData() {
  _dicMarketDetail.clear();
  _dicMarketPrice.clear();
  _dicMarketItem.clear();
}

int ZQAuction::getSlotCountMax() const { return ZQCsvTradeholeManager::Instance().getDatasCount(); }

const MarketSale* ZQAuction::getSlot(int slot) const {
  // With three sales, slot 3 reads index 2 and slot 4 gives null, even if that slot is open. The
  // signed size lets slot be compared without conversion.
  return slot >= 1 && slot <= std::ssize(_listMySlot) ? &_listMySlot[slot - 1] : nullptr;
}

const MarketSale* ZQAuction::getSale(int id) const { return withId(_listMySlot, id); }

const std::vector<MarketSample>* ZQAuction::getMarketSample(int mainType, int subType) const {
  const auto* category = held(_dicMarketTree, mainType);
  // Null until an answer for this pair of types has come. An answer without goods leaves an empty
  // vector instead.
  return category ? held(*category, subType) : nullptr;
}

const std::vector<MarketListing>* ZQAuction::getMarketItem(int itemId) const {
  return held(_dicMarketItem, itemId);
}

const MarketListing* ZQAuction::getListing(int itemId, int id) const {
  const auto* listings = getMarketItem(itemId);
  return listings ? withId(*listings, id) : nullptr;
}

const MarketSale* ZQAuction::getMarketItemDetail(int id) const { return held(_dicMarketDetail, id); }
const MarketPrice* ZQAuction::getAuctionPrice(int itemId) const { return held(_dicMarketPrice, itemId); }

bool ZQAuction::getRedpoint() const {
  // Expiry depends on the clock, so the result can turn true without a message having arrived.
  return msgRedpoint || std::ranges::any_of(_listMySlot, [](const MarketSale& sale) {
           return sale.isSoldOut() || sale.hasMoney() || sale.isExpired();
         });
}

bool ZQAuction::getAKeyRedpoint() const { return std::ranges::any_of(_listMySlot, &MarketSale::hasMoney); }

void ZQAuction::setMsgRedpoint(bool on) {
  // Set first, so that a red point worked out during the calls below already sees the new value.
  msgRedpoint = on;
  checkRedpoint();
  if (on) window().onMsgRedpoint();
}

void ZQAuction::checkRedpoint() {
  uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Trade);
  window().refreshRedpoint();
}

bool ZQAuction::reqAuctionSellItem(const UInt64& itemGuid, int number, int price) {
  AuctionSellItemReqC2G req;
  req.set_itemguid(itemGuid);
  req.set_number(number);
  req.set_price(price);
  return send(req);
}

bool ZQAuction::reqAuctionBuyItem(int id, int number) {
  AuctionBuyItemReqC2G req;
  req.set_id(id);
  req.set_number(number);
  return send(req);
}

bool ZQAuction::reqAuctionReSellItem(int id, const UInt64& itemGuid, int itemId, int price) {
  AuctionReSellItemReqC2G req;
  req.set_id(id);
  req.set_itemguid(itemGuid);
  req.set_itemid(itemId);
  req.set_price(price);
  return send(req);
}

bool ZQAuction::reqAuctionCancelSellItem(int id) { return sendWithId<AuctionCancelSellItemReqC2G>(id); }
void ZQAuction::reqAuctionGetMoney(int id) { sendWithId<AuctionGetMoneyReqC2G>(id); }
void ZQAuction::reqAuctionSaleItemDetail(int id) { sendWithId<AuctionSaleItemDetailReqC2G>(id); }
void ZQAuction::reqAuctionGetOnSellMarketPrice(int id) { sendWithId<AuctionGetOnSellMarketPriceReqC2G>(id); }
void ZQAuction::reqAuctionMySaleList() { send(AuctionMySaleListReqC2G()); }
void ZQAuction::reqAuctionOpenSlot() { send(AuctionOpenSlotReqC2G()); }
void ZQAuction::reqAuctionRefreshItem() { send(AuctionRefreshItemReqC2G()); }

bool ZQAuction::reqAuctionGetAllMoney() {
  for (const MarketSale& sale : _listMySlot)
    if (sale.hasMoney()) reqAuctionGetMoney(sale.id);
  // Read from the list rather than from the sends: nothing here lowers soldnum, so the sales just
  // asked for still count. True therefore means that there was money, not that each request went
  // out.
  return getAKeyRedpoint();
}

void ZQAuction::reqAuctionSaleSampleList(int mainType, int subType) {
  AuctionSaleSampleListReqC2G req;
  req.set_maintype(mainType);
  req.set_subtype(subType);
  send(req);
}

void ZQAuction::reqAuctionSaleList(int itemId, int id) {
  print(formatText("reqAuctionSaleList %d id %d", itemId, id));
  // Emptied at once, so that the answer builds the list anew instead of being merged into old
  // listings. It also leaves an entry behind, so getMarketItem() gives an empty list rather than
  // null while the answer is on its way.
  if (id == 0) _dicMarketItem[itemId].clear();
  AuctionSaleListReqC2G req;
  req.set_itemid(itemId);
  req.set_id(id);
  send(req);
}

void ZQAuction::reqAuctionGetMarketPrice(const UInt64& guid) {
  AuctionGetMarketPriceReqC2G req;
  req.set_guid(guid);
  send(req);
}

void ZQAuction::onAuctionSellItemAckG2C(const AuctionSellItemAckG2C& msg) {
  onSellResult(msg.result(), msg.itemdetail());
}
void ZQAuction::onAuctionReSellItemAckG2C(const AuctionReSellItemAckG2C& msg) {
  onSellResult(msg.result(), msg.itemdetail());
}
void ZQAuction::onAuctionUpdateSaleItemDetailNtfG2C(const AuctionUpdateSaleItemDetailNtfG2C& msg) {
  storeSale(msg.itemdetail());
}

// Selling and re-shelving both end here. The player is told the result in either case, but the
// sale is stored only on success, so a refusal leaves the list as it was.
void ZQAuction::onSellResult(int result, const AuctionItemDetail& sale) {
  notifyResult(EAuctionSellItemResult::members(), result);
  if (result == EAuctionSellItemResult::EAuctionSellItemResult_Success) storeSale(sale);
}

void ZQAuction::storeSale(const AuctionItemDetail& sale) {
  // A detail without an id can't be matched with an entry, and storing it would take up a slot.
  if (!sale.has_id()) return;
  // A known sale keeps its slot, and a new one takes the first slot behind the others.
  replaceOrAppend(_listMySlot, saleOf(sale));
  onSalesChanged();
}

void ZQAuction::onAuctionDeleteSellItemNtfM2C(const AuctionDeleteSellItemNtfM2C& msg) {
  // Erasing closes the gap, so the later sales move up: when slot 2 of 3 goes, the third sale
  // becomes slot 2. A slot number held across this message may mean another sale.
  std::erase_if(_listMySlot, [&](const MarketSale& sale) { return sale.id == msg.id(); });
  onSalesChanged();
}

void ZQAuction::onSalesChanged() {
  window().refreshMySale();
  checkRedpoint();
}

void ZQAuction::onAuctionMySaleListAckG2C(const AuctionMySaleListAckG2C& msg) {
  // A message without the number leaves the last known count in place, and a negative one becomes
  // 0.
  if (msg.has_slotnumber()) _nSlotCount = std::max(msg.slotnumber(), 0);
  _listMySlot.clear();
  for (const AuctionItemDetail& sale : msg.itemlist()) _listMySlot.push_back(saleOf(sale));
  window().refreshSellList();
  // The full list is the news that the flag announced, so the flag goes off. This comes after the
  // list is filled because the red points are worked out from it.
  setMsgRedpoint(false);
}

void ZQAuction::onAuctionOpenSlotAckG2C(const AuctionOpenSlotAckG2C& msg) {
  if (!msg.success()) return;
  if (msg.has_slotnumber()) _nSlotCount = std::max(msg.slotnumber(), 0);
  window().refreshSellList();
}

void ZQAuction::onAuctionBuyItemAckG2C(const AuctionBuyItemAckG2C& msg) {
  if (msg.result() != EAuctionBuyItemResult::EAuctionBuyItemResult_Success)
    return notifyResult(EAuctionBuyItemResult::members(), msg.result());
  // The listings may have been dropped or begun anew since the request went out. Then there is
  // nothing to lower, and only the redraw remains.
  auto* listings = held(_dicMarketItem, msg.itemid());
  // Of 5 on sale, a purchase of 8 takes 5 away, and a negative count takes none. The clamp needs a
  // stock of at least 0, which onAuctionSaleListAckG2C() ensures when it stores the listing. At 0
  // the listing stays in the list.
  if (MarketListing* listing = listings ? withId(*listings, msg.id()) : nullptr)
    listing->number -= std::clamp(msg.buynumber(), 0, listing->number);
  window().refreshMarketRightPage();
}

void ZQAuction::onAuctionSaleListAckG2C(const AuctionSaleListAckG2C& msg) {
  // Batches are merged by id, so a listing that arrives twice is updated and not doubled, while
  // one that the batch doesn't name stays.
  for (const AuctionItem& item : msg.itemlist())
    replaceOrAppend(_dicMarketItem[msg.itemid()],
                    MarketListing{item.id(), item.itemid(), std::max(item.number(), 0), item.price()});
  window().refreshMarketRightPageByMsg();
}

void ZQAuction::onAuctionSaleItemDetailAckG2C(const AuctionSaleItemDetailAckG2C& msg) {
  if (!msg.has_itemdetail()) return;
  const MarketSale detail = saleOf(msg.itemdetail());
  // The window is given only the id, so the detail has to be in the map before the call.
  _dicMarketDetail.insert_or_assign(detail.id, detail);
  window().showTipByMsg(detail.id);
}

void ZQAuction::onAuctionSaleSampleListAckM2C(const AuctionSaleSampleListAckM2C& msg) {
  // Creates both levels on the first answer for this pair. Each answer replaces the samples of its
  // own pair and no others.
  std::vector<MarketSample>& samples = _dicMarketTree[msg.maintype()][msg.subtype()];
  samples.clear();
  for (const AuctionSample& sample : msg.saleitems()) samples.push_back({sample.id(), sample.num()});
  window().refreshMarketRight(true);
}

void ZQAuction::onAuctionRefreshItemAckG2C(const AuctionRefreshItemAckG2C& msg) {
  if (!msg.success()) return;
  notify("uitrade_refreshsuccess");
  window().refreshMarketRight(true);
  // No goods are taken from this answer, so the window asks for them again after a short delay.
  // Another refresh reuses the same timer.
  _askAgainTimer.once(kAskAgainDelay, [] { window().reqRefreshRight(); });
}

void ZQAuction::onAuctionGetMarketPriceAckM2C(const AuctionGetMarketPriceAckM2C& msg) {
  storePrice(msg.price());
}
void ZQAuction::onAuctionGetOnSellMarketPriceAckM2C(const AuctionGetOnSellMarketPriceAckM2C& msg) {
  storePrice(msg.price());
}

// Prices asked for by guid and by sale id share one entry per item, and the latest answer replaces
// the earlier one.
void ZQAuction::storePrice(const AuctionPrice& price) {
  const MarketPrice stored{price.itemid(), price.marketPrice(), price.maxPrice(), price.minPrice()};
  _dicMarketPrice[stored.itemid] = stored;
  window().onMsgPrice(stored);
}

}  // namespace zq

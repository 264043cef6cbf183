/*
 * Draws the browsing page of the market: categories on the left, and on the right either the
 * samples of a sub category or the listings of one item. _bSampleList decides between these two,
 * which share one pager, so countEntries has to run before the pager is used on a changed list.
 * The entries stay with ZQAuction and are read again for each drawing; requests go out from here,
 * and the ByMsg methods draw what has arrived.
 */
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "trade/MarketCurrency.h"
#include "trade/ZQAuction.h"
#include "trade/ZQCsvTradetype.h"
#include "trade/uiitembuy.h"
#include "trade/uitrade.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kMostCounted = 100;
constexpr double kRefreshPause = 5;

ZQAuction& auction() { return ZQAuction::Instance(); }

// The children of a main category's row have a 1 in their names, those of a sub category's a 2.
UIObject addCategoryRow(const UIObject& list, const std::string& level, int type, const std::string& name,
                        std::function<void(int)> choose) {
  const UIObject row = list->AddMultiItem("template_tradetype" + level);
  row->SetUserDataNumber(type);
  row->FindChild("text_type" + level + "name")->SetPureText(name);
  bindButton(row->FindChild("button_type" + level + "name"), type, std::move(choose));
  return row;
}

void showItem(const UIObject& cell, int itemId, bool isListing) {
  cell->FindChild("group_price")->SetActive(isListing);
  cell->FindChild("group_sellnum")->SetActive(!isListing);
  cell->FindChild("group_need")->SetActive(ZQActorMain::Instance().isNeedItem(itemId));
  cell->FindChild("text_itemname")->SetPureText(ZQItemManager::Instance().getItemName(itemId));
}

}  // namespace

void uitrade::refreshMarket() {
  refreshMarketLeftType();
  refreshMarketRight();
}

// Adds each main category followed by its sub categories. refreshMarketLeftType walks the same
// tree in the same order and relies on that.
void uitrade::initMarketLeftType() {
  _uilist_tradetype->IdleAllListItem();
  for (const auto& [mainType, category] : auction().getSortTree()) {
    const ZQCsvTradetype* csv = category._csv;
    const UIObject row = addCategoryRow(_uilist_tradetype, "1", mainType, csv ? csv->strName : "",
                                        [this](int type) { onMarketFather(type); });
    row->FindChild("image_typeicon")->SetUIImage(csv ? csv->strTypeicon : "");
    for (const auto& [subType, name] : category._children)
      addCategoryRow(_uilist_tradetype, "2", subType, name, [this](int type) { onMarketChild(type); });
  }
  refreshMarketLeftType();
}

void uitrade::refreshMarketLeftType() {
  if (!showsMarket()) return;
  // Hidden rows keep their positions and are counted too. If the first category has three
  // children, these take positions 1 to 3 and the next category is at 4.
  int index = 0;
  for (const auto& [mainType, category] : auction().getSortTree()) {
    const bool selected = mainType == _nFatherType && !_bFolded;
    _uilist_tradetype->GetListItemByIndex(index++)->FindChild("toggle_selecttype1")->SetToggleOn(selected);
    for (const auto& [subType, name] : category._children) {
      const UIObject row = _uilist_tradetype->GetListItemByIndex(index++);
      row->SetActive(selected);
      row->FindChild("toggle_selecttype2")->SetToggleOn(subType == _nChildType);
    }
  }
  _uilist_tradetype->SetListReposition(true);
}

void uitrade::onMarketFather(int mainType) {
  // A click on the open category folds it and leaves the goods as they are. A click on a folded or
  // different one opens it and starts again from the samples, with no sub category chosen.
  _bFolded = mainType == _nFatherType && !_bFolded;
  if (!_bFolded) {
    _nFatherType = mainType;
    _nChildType = 0;
    _bSampleList = true;
    _nChosenItemID = 0;
    refreshMarketRight();
  }
  refreshMarketLeftType();
}

void uitrade::onMarketChild(int subType) {
  _nChildType = subType;
  _bSampleList = true;
  _nChosenItemID = 0;
  reqSamples();
  refreshMarket();
}

void uitrade::reqSamples() { auction().reqAuctionSaleSampleList(_nFatherType, _nChildType); }

// Samples are requested only for a sub category, so a main category alone sends nothing.
void uitrade::reqRefreshRight() {
  if (!IsShow()) return;
  if (!_bSampleList)
    auction().reqAuctionSaleList(_nChosenItemID, 0);
  else if (_nChildType != 0)
    reqSamples();
}

// Nothing held yet gives an empty span, so callers need no null check. The same goes for listings.
std::span<const MarketSample> uitrade::samples() const {
  const auto* held = auction().getMarketSample(_nFatherType, _nChildType);
  return held ? *held : std::span<const MarketSample>();
}

std::span<const MarketListing> uitrade::listings() const {
  const auto* held = auction().getMarketItem(_nChosenItemID);
  return held ? *held : std::span<const MarketListing>();
}

void uitrade::countEntries() {
  _pager.setCount(static_cast<int>(_bSampleList ? samples().size() : listings().size()));
}

// The pager turns by a difference: from page 3 to page 1 is a turn of -2. It has to know the
// current count first.
void uitrade::goToPage(int page) {
  countEntries();
  _pager.turn(page - _pager.page());
  refreshMarketRightData();
}

void uitrade::refreshMarketRight(bool keepPage) {
  if (!showsMarket()) return;
  // A wait for more listings ends here, or their arrival could turn the page of a newly drawn
  // list.
  _bTryNextPage = false;
  ZQActorMain::Instance().calcNeedInfo();
  goToPage(keepPage ? _pager.page() : 1);
}

void uitrade::refreshMarketRightData() {
  _button_back->SetActive(!_bSampleList);
  _bSampleList ? refreshMarketRightSample() : refreshMarketRightPage();
}

template <class Fill>
void uitrade::fillPage(Fill fill) {
  // Setting the toggles of the cells may call their handlers, which would take it for the player's
  // choice. The flag makes them return while the list is filled.
  _refreshData = true;
  _uilist_item->IdleAllListItem();
  for (int entry = _pager.begin(); entry < _pager.end(); ++entry) fill(_uilist_item->AddListItem(), entry);
  _uilist_item->SetListReposition(true);
  _image_sell_out->SetActive(_pager.begin() == _pager.end());
  _refreshData = false;
  // An empty list still counts as one page in the total.
  _text_page->SetPureText(formatText("%d/%d", _pager.page(), getMaxPageCount()));
}

void uitrade::refreshMarketRightSample() {
  countEntries();
  // Without a choice the first sample of the page is taken, which gives the buy button an item to
  // open.
  if (_nChosenItemID == 0 && !samples().empty()) _nChosenItemID = samples()[_pager.begin()].id;
  fillPage([this](const UIObject& cell, int entry) { fillSample(cell, samples()[entry]); });
}

void uitrade::fillSample(const UIObject& cell, const MarketSample& sample) {
  UIManager::Instance().quickSetItemByItemID(cell, sample.id, {.countText = ""});
  showItem(cell, sample.id, false);
  cell->FindChild("group_soldout")->SetActive(false);
  // Exactly 100 is still shown as a number; 101 and more become 100+.
  cell->FindChild("text_sellnum")
      ->SetPureText(sample.num > kMostCounted ? "100+" : std::to_string(sample.num));
  const UIObject toggle = cell->FindChild("toggle_select");
  toggle->SetToggleOn(sample.id == _nChosenItemID);
  toggle->SetUserDataNumber(sample.id);
  // A click is listened for, not a change of the toggle, so the sample that is already chosen can
  // be opened too.
  toggle->RegListener(UIConstants::EVENT_PointerClick,
                      [this, item = sample.id](const UIEvent&) { onClickChooseItem(item); });
}

// An answer may come when the player has gone back to the samples.
void uitrade::refreshMarketRightPage() {
  if (!IsShow() || _bSampleList) return;
  countEntries();
  const auto page = listings().subspan(_pager.begin(), _pager.end() - _pager.begin());
  // The choice survives a redraw while its listing is on this page. Otherwise it moves to the
  // first one, or to 0 on an empty page.
  if (std::ranges::find(page, _nChosenAuctionID, &MarketListing::id) == page.end())
    _nChosenAuctionID = page.empty() ? 0 : page.front().id;
  fillPage([this](const UIObject& cell, int entry) { fillListing(cell, listings()[entry]); });
}

void uitrade::fillListing(const UIObject& cell, const MarketListing& listing) {
  const int id = listing.id, item = listing.itemid;
  UIManager::Instance().quickSetItemByItemID(
      cell->FindChild("group_item"), item,
      {.countText = std::to_string(listing.number),
       .onClick = [this, id](const UIEvent&) { onButtonItemDetail(id); },
       .userData = id});
  showItem(cell, item, true);
  cell->FindChild("group_soldout")->SetActive(listing.number == 0);
  // Icon and amount both come from MarketCurrency for this item and have to stay a pair, since the
  // listing's own price isn't shown as it is.
  cell->FindChild("image_coin")->SetUIImage(ZQCommon::getMallCurrencyIcon(MarketCurrency::ofBuyer(item)));
  cell->FindChild("text_needcoin")
      ->SetPureText(std::to_string(MarketCurrency::buyerPrice(item, listing.price)));
  const UIObject toggle = cell->FindChild("toggle_select");
  toggle->SetToggleOn(id == _nChosenAuctionID);
  bindToggle(toggle, id, [this](int chosen) { onToggleMarketItem(chosen); });
}

void uitrade::refreshMarketRightPageByMsg() {
  if (!IsShow()) {
    _bTryNextPage = false;
    return;
  }
  countEntries();
  // The player waited on the last page for more. With 24 listings that is page 3 of 3; if a 25th
  // arrives, the recount makes 4 pages and the turn leads to the new one. The page then differs
  // from _nOldCount, so a further answer doesn't turn again.
  if (_bTryNextPage && !_bSampleList && _pager.page() == _nOldCount) _pager.turn(1);
  refreshMarketRightPage();
}

void uitrade::onClickChooseItem(int itemId) {
  if (_refreshData || !_bSampleList || itemId == 0) return;
  _nChosenItemID = itemId;
  _bSampleList = false;
  // Noted before refreshMarketRight goes to page 1, or Back would lose its place among the
  // samples.
  _nSamplePageIndex = _pager.page();
  auction().reqAuctionSaleList(itemId, 0);
  refreshMarketRight();
}

void uitrade::onToggleMarketItem(int id) {
  if (!_refreshData && !_bSampleList) _nChosenAuctionID = id;
}

void uitrade::onButtonItemDetail(int id) {
  // Details already held are shown at once. Otherwise the id is kept until the answer calls
  // showTipByMsg.
  _nShowTipAuctionID = id;
  if (auction().getMarketItemDetail(id)) return showTipByMsg(id);
  auction().reqAuctionSaleItemDetail(id);
}

void uitrade::showTipByMsg(int id) {
  const MarketSale* detail = auction().getMarketItemDetail(id);
  // Only the item asked for last is shown, and once; an answer for an earlier click is dropped.
  if (!IsShow() || !detail || id != _nShowTipAuctionID) return;
  _nShowTipAuctionID.reset();
  UIManager::Instance().showInfoByMsgItem(detail->itemdata, noRecord);
}

void uitrade::onbutton_buy(const UIObject&) {
  // Among the samples this button opens the item's listings, and only there does it lead to a
  // purchase.
  if (_bSampleList) return onClickChooseItem(_nChosenItemID);
  if (const MarketListing* listing = auction().getListing(_nChosenItemID, _nChosenAuctionID))
    uiitembuy::Instance().show(*listing);
}

// The chosen item is kept, so its sample is still marked on the page that the player returns to.
void uitrade::onbutton_back(const UIObject&) {
  _bSampleList = true;
  reqSamples();
  goToPage(_nSamplePageIndex);
}

// With the choice cleared, drawing picks the first entry of the new page.
void uitrade::afterTurning() {
  if (_bSampleList)
    _nChosenItemID = 0;
  else
    _nChosenAuctionID = 0;
  refreshMarketRightData();
}

void uitrade::onbutton_lastpage(const UIObject&) {
  if (!_pager.turn(-1)) return;
  _bTryNextPage = false;
  afterTurning();
}

void uitrade::onbutton_nextpage(const UIObject&) {
  if (_pager.turn(1)) return afterTurning();
  // Samples aren't asked for page by page. The check for an empty list also protects the maximum
  // below, which needs at least one element.
  if (_bSampleList || listings().empty()) return;
  // The highest id held goes with the request: with 4, 9 and 7 it is 9.
  const int largestId = std::max(std::ranges::max(listings(), {}, &MarketListing::id).id, 0);
  auction().reqAuctionSaleList(_nChosenItemID, largestId);
  _nOldCount = getMaxPageCount();
  _bTryNextPage = true;
}

void uitrade::onbutton_refresh(const UIObject&) {
  const ZQPackageMain& purse = ZQPackageMain::Instance();
  // One kind of gold has to cover the price alone. At a price of 50, 30 locked and 30 free are not
  // enough.
  if (std::max(purse.getLockGold(), purse.getGold()) < ZQConfig::Instance().iAuctionRefreshPrice)
    return notify("uitrade_notenoughgold");
  // A click that comes too soon after the last refresh sends nothing and gives no notice.
  if (_fLastSendRefresh.atLeast(kRefreshPause)) auction().reqAuctionRefreshItem();
}

}  // namespace zq

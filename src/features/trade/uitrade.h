// The market's window. One page browses what others sell, first by item (the samples), then the listings of
// one item; the other has the player's own goods and sale slots.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "core/Throttle.h"
#include "core/ZQEventManager.h"
#include "trade/uitradeauto.h"
#include "ui/Pager.h"

namespace zq {

struct MarketListing;
struct MarketPrice;
struct MarketSale;
struct MarketSample;

struct ETrade {
  enum Value { Market = 1, MySale };
};

class uitrade final : public uitradeauto<uitrade> {
 public:
  static constexpr int PAGE_SIZE = 8;

  // On the own sales when they have news.
  void show();
  void showByItemID(int itemId);
  // Goes on to offer this stack of the bag.
  void showByGUID(const UInt64& guid);

  void onShow() override;
  void onDestroy() override;
  void refresh();
  void refreshRedpoint();

  // ---- the market page
  void refreshMarketRight(bool keepPage = false);
  void refreshMarketRightPage();
  void refreshMarketRightPageByMsg();
  void reqRefreshRight();
  // Also when the window has been closed since, as is onMsgPrice.
  void showTipByMsg(int id);

  // ---- the sell page
  void refreshMySale();
  void refreshSellList();
  void onMsgRedpoint();
  void onMsgPrice(const MarketPrice& price);

 private:
  void onInit() override;
  void ontoggle_buy(const UIObject& toggle) override;
  void ontoggle_sell(const UIObject& toggle) override;
  void onEvent(const ZQEvent&) { refreshMyMoney(); }
  void switchToggles();
  void refreshMyMoney();

  void onbutton_lastpage(const UIObject&) override;
  void onbutton_nextpage(const UIObject&) override;
  void onbutton_buy(const UIObject&) override;
  void onbutton_back(const UIObject&) override;
  void onbutton_refresh(const UIObject&) override;
  void onMarketFather(int mainType);
  void onMarketChild(int subType);
  void onClickChooseItem(int itemId);
  void onToggleMarketItem(int id);
  void onButtonItemDetail(int id);
  bool showsMarket() { return IsShow() && _group_buy->IsActive(); }
  void refreshMarket();
  void initMarketLeftType();
  void refreshMarketLeftType();
  void refreshMarketRightData();
  void refreshMarketRightSample();
  template <class Fill>
  void fillPage(Fill fill);
  void fillSample(const UIObject& cell, const MarketSample& sample);
  void fillListing(const UIObject& cell, const MarketListing& listing);
  std::span<const MarketSample> samples() const;
  std::span<const MarketListing> listings() const;
  void countEntries();
  void goToPage(int page);
  void afterTurning();
  int getMaxPageCount() const { return std::max(_pager.pageCount(), 1); }
  void reqSamples();

  void onbutton_getmoney(const UIObject&) override;
  void onMyOwnItemButton(const UInt64& guid);
  void onButtonSellingItem(int id);
  void refreshMyOwn();
  void fillSlot(const UIObject& cell, int slot);
  void fillSale(const UIObject& group, int slot, const MarketSale& sale);

  int etrade = ETrade::Market;
  // Toggles that are set by code call their handlers.
  bool _bRefresh = false, _refreshData = false;
  EventListener _onPurse{this, &uitrade::onEvent};
  EventListener _onItemChange{[this](const ZQEvent&) { refreshMySale(); }};

  int _nFatherType = 1, _nChildType = 0;
  bool _bFolded = false;  // the main category in the list; its goods stay beside it
  bool _bSampleList = true;
  int _nChosenItemID = 0, _nChosenAuctionID = 0;
  Pager _pager{PAGE_SIZE};
  int _nSamplePageIndex = 1;  // where Back leads
  // More listings were asked for when there were so many pages.
  bool _bTryNextPage = false;
  int _nOldCount = 0;
  Throttle _fLastSendRefresh;  // each costs gold
  std::optional<int> _nShowTipAuctionID;

  // The stack and the sale whose market price is awaited.
  std::optional<UInt64> _trySellItem;
  std::optional<int> _tryEditAuctionItemDetail;
  std::optional<UInt64> _autoReqPriceGUID;
};

}  // namespace zq

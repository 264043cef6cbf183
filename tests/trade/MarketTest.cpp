/*
 * Plays the market as buyer and as seller against a sample server, through the same windows a
 * player would use. A buyer goes from categories to samples of items, then to the listings of one
 * item and the buy window; a seller goes from an own stack or a running sale to a price request,
 * whose answer opens the window. Listings and sales are put straight into the server, so the
 * client learns of them only by asking. Sums in the tests rest on a starting balance of 20 gold
 * and 2500 of the currency with item id 1.
 */
#include "core/ZQConfig.h"
#include "core/core.enums.h"
#include "item/ZQPackageMain.h"
#include "item/uiitemsource.h"
#include "sample/servers/SampleMarket.h"
#include "trade/TradeTest.h"
#include "trade/ZQAuction.h"
#include "trade/uitrade.h"

namespace zq {
namespace {

enum { Copper = 201, Iron = 202, CopperIngot = 211, Ingot = 212, Sword = 10004, Coat = 10101 };

class MarketTest : public TradeTest {
 protected:
  static SampleMarket& market() { return SampleMarket::Instance(); }
  static ZQAuction& auction() { return ZQAuction::Instance(); }
  void open() {
    tap("uimainsystembutton", "uilist_activity/[main_trade]/button_activity");
    settle();
  }
  void openOn(int item) {
    uitrade::Instance().showByItemID(item);
    settle();
  }
  void openSales() {
    open();
    play("tap uitrade toggle_sell");
    settle();
  }
  // Opens the sell window on a new stack, as the stack's tip does. Gives its guid.
  std::string offer(int item, int count) {
    const ItemData stack = role().newStack(item, count);
    role().addStack(stack);
    settle();
    ZQPackageMain::Instance().doItemFunction(stack.guid(), EItemFunction::Auction);
    settle();
    return stack.guid().toString();
  }
  // One of the role's own, on the server. It expires so many seconds from the start of the test.
  void addSale(int id, int item, int left, int sold, int seconds) {
    AuctionItemDetail& sale = market().sales.emplace_back();
    sale.set_id(id);
    // Guid and price are derived from the id, so a test can tell sales apart by what it reads:
    // sale 62 has guid 9062 and costs 124.
    sale.mutable_itemdata().set_guid(UInt64(9000 + id));
    sale.mutable_itemdata().set_itemid(item);
    sale.mutable_itemdata().set_itemnum(left);
    sale.set_soldnum(sold);
    sale.set_price(id * 2);
    sale.set_endtime(static_cast<std::uint32_t>(*clock + seconds));
  }
  static std::vector<std::string> prices() { return column("uitrade", "uilist_item", "text_needcoin"); }
  static std::string page() { return text("uitrade", "text_page"); }
};

// Opening the market or a main category asks the server for nothing; only a sub category does. On
// the samples the buy button asks for the listings of the chosen item, and with no sample on the
// page it does nothing.
TEST_F(MarketTest, CategoriesOpenCollapseAndAskOnlyForSubCategories) {
  open();
  EXPECT_THAT(column("uitrade", "uilist_tradetype", "text_type1name"), ElementsAre("Materials", "Equipment"));
  EXPECT_THAT(column("uitrade", "uilist_tradetype", "text_type2name"), ElementsAre("Ores", "Ingots"));
  EXPECT_TRUE(sees("uitrade", "image_sell_out"));
  EXPECT_EQ(page(), "1/1");
  tap("uitrade", "button_buy");
  EXPECT_THAT(requests<AuctionSaleListReqC2G>(), IsEmpty());

  tap("uitrade", "uilist_tradetype/[Equipment]/button_type1name");
  EXPECT_THAT(requests<AuctionSaleSampleListReqC2G>(), IsEmpty());
  tap("uitrade", "uilist_tradetype/[Weapons]/button_type2name");
  EXPECT_THAT(requests<AuctionSaleSampleListReqC2G>(), ElementsAre("maintype: 2 subtype: 1"));
  tap("uitrade", "button_buy");
  EXPECT_THAT(requests<AuctionSaleListReqC2G>(), ElementsAre("itemid: 10004 id: 0"));

  // The category is folded while its listings are on show. Going back asks for the samples of the
  // same sub category again, but must not unfold what the player has folded.
  tap("uitrade", "uilist_tradetype/[Equipment]/button_type1name");
  EXPECT_THAT(column("uitrade", "uilist_tradetype", "text_type2name"), IsEmpty());
  tap("uitrade", "button_back");
  EXPECT_THAT(requests<AuctionSaleSampleListReqC2G>(), ElementsAre("maintype: 2 subtype: 1"));
  EXPECT_FALSE(sees("uitrade", "image_sell_out"));
  EXPECT_THAT(column("uitrade", "uilist_tradetype", "text_type2name"), IsEmpty());
  tap("uitrade", "uilist_tradetype/[Equipment]/button_type1name");
  EXPECT_THAT(column("uitrade", "uilist_tradetype", "text_type2name"), testing::Contains("Weapons"));
}

TEST_F(MarketTest, AnItemSourceLeadsToTheListingsAndBackToTheirSamples) {
  // Item 101 cannot be traded, so the market does not even open for it.
  openOn(101);
  EXPECT_FALSE(isShown("uitrade"));
  market().list(Copper, 60, 11);
  uiitemsource::Instance().show(Copper);
  tap("uiitemsource", "uilist_source/[Market]/button_source");
  settle();
  EXPECT_THAT(prices(), ElementsAre("9", "11"));

  tap("uitrade", "button_back");
  EXPECT_THAT(requests<AuctionSaleSampleListReqC2G>(), ElementsAre("maintype: 1 subtype: 1"));
  EXPECT_FALSE(sees("uitrade", "button_back"));
  // Late answers about listings leave the samples alone.
  receive(AuctionSaleListAckG2C());
  receive(AuctionBuyItemAckG2C());
  // A count of exactly 100 is still shown as it is; only above that does it become "100+".
  EXPECT_THAT(column("uitrade", "uilist_item", "text_sellnum"), ElementsAre("100", "100+"));
}

TEST_F(MarketTest, BackLeadsToTheSamplePageThatWasLeft) {
  leaveUnanswered<AuctionSaleSampleListReqC2G>();
  open();
  AuctionSaleSampleListAckM2C ack;
  ack.set_maintype(1);
  // A page holds eight rows, so the ninth sample is alone on page 2. It is the only Iron one and
  // its count is its position, which makes both the request and the row recognisable.
  for (int count = 1; count <= 9; ++count) {
    AuctionSample sample = ack.add_saleitems();
    sample.set_id(count == 9 ? Iron : Copper);
    sample.set_num(count);
  }
  receive(ack);
  play("tap uitrade button_nextpage\ntap uitrade button_buy");
  EXPECT_THAT(requests<AuctionSaleListReqC2G>(), ElementsAre("itemid: 202 id: 0"));
  tap("uitrade", "button_back");
  EXPECT_EQ(page(), "2/2");
  // The samples arrive again after the return, and the fresh answer must not throw the page back
  // to the first.
  receive(ack);
  EXPECT_EQ(page(), "2/2");
  EXPECT_THAT(column("uitrade", "uilist_item", "text_sellnum"), ElementsAre("9"));
}

// Iron has eleven listings with ids 1 to 11. The first answer fills one page of eight, so the page
// reads 1/1 although more exist. Going on from the last known page asks for what follows the last
// id held, here 8, and brings three more.
TEST_F(MarketTest, MoreListingsAreAskedForOnTheLastPageOnly) {
  openOn(Iron);
  EXPECT_EQ(page(), "1/1");
  tap("uitrade", "button_nextpage");
  EXPECT_THAT(requests<AuctionSaleListReqC2G>(), ElementsAre("itemid: 202 id: 0", "itemid: 202 id: 8"));
  EXPECT_EQ(page(), "2/2");
  EXPECT_THAT(prices(), ElementsAre("29", "30", "31"));

  tap("uitrade", "button_lastpage");
  EXPECT_EQ(page(), "1/2");
  tap("uitrade", "button_nextpage");
  // Page 2 is already held, so turning to it asks for nothing. Going on from there asks for what
  // follows id 11, and as nothing more comes, the page stays at 2/2.
  EXPECT_THAT(requests<AuctionSaleListReqC2G>(), IsEmpty());
  tap("uitrade", "button_nextpage");
  EXPECT_THAT(requests<AuctionSaleListReqC2G>(), ElementsAre("itemid: 202 id: 11"));
  EXPECT_EQ(page(), "2/2");
}

TEST_F(MarketTest, ALateAnswerKeepsTheChoiceAndAChangedListingIsNotBoughtUnseen) {
  openOn(Iron);
  play("tap uitrade uilist_item/2/toggle_select");
  AuctionSaleListAckG2C again;
  again.set_itemid(Iron);
  AuctionItem third = again.add_itemlist();
  third.set_id(3);
  third.set_itemid(Iron);
  third.set_number(12);
  third.set_price(40);
  // The answer holds listing 3 alone. It replaces that row in place and leaves the other seven and
  // the choice as they were.
  receive(again);
  EXPECT_THAT(prices(), ElementsAre("21", "22", "40", "24", "25", "26", "27", "28"));
  tap("uitrade", "button_buy");
  EXPECT_EQ(text("uiitembuy", "text_needmoney"), "40");

  // The price changes while the buy window is open. The first tap on buy only brings the new price
  // to the screen, and it takes another tap to accept 77.
  third.set_price(77);
  receive(again);
  tap("uiitembuy", "button_buy");
  EXPECT_THAT(requests<AuctionBuyItemReqC2G>(), IsEmpty());
  EXPECT_EQ(text("uiitembuy", "text_needmoney"), "77");
  tap("uiitembuy", "button_plus");
  tap("uiitembuy", "button_buy");
  EXPECT_THAT(requests<AuctionBuyItemReqC2G>(), ElementsAre("id: 3 number: 2"));
  // Listing 3 came with 12 pieces, and 2 were bought.
  EXPECT_EQ(text("uitrade", "uilist_item/2/group_item/text_num"), "10");

  tap("uitrade", "button_buy");
  leaveUnanswered<AuctionSaleListReqC2G>();
  // The refresh drops the held listings, and no answer brings them back, so the open buy window
  // has lost its listing.
  uitrade::Instance().reqRefreshRight();
  tap("uiitembuy", "button_buy");
  EXPECT_TRUE(toast("no longer there"));
  EXPECT_THAT(requests<AuctionBuyItemReqC2G>(), IsEmpty());
}

TEST_F(MarketTest, TheSameAgainWaitsForItsAnswerInAnOpenWindow) {
  leaveUnanswered<AuctionBuyItemReqC2G, AuctionSellItemReqC2G>();
  // The first tap sends and closes the window. An identical second one is held back while the
  // answer is due, and the window stays open to show it. After 4 seconds without an answer the
  // same request may go out again, which makes two in all.
  const auto doTwice = [&](const char* window, const char* button, auto open) {
    open();
    tap(window, button);
    EXPECT_FALSE(isShown(window));
    open();
    tap(window, button);
    EXPECT_TRUE(isShown(window)) << "nothing went out";
    client->wait(4);
    tap(window, button);
    EXPECT_FALSE(isShown(window));
  };
  openOn(Iron);
  doTwice("uiitembuy", "button_buy", [&] { tap("uitrade", "button_buy"); });
  EXPECT_EQ(requests<AuctionBuyItemReqC2G>().size(), 2);
  role().give(Ingot, 5);
  play("tap uitrade toggle_sell\nwait 0.2");
  doTwice("uiitemtrade", "button_shelves",
          [&] { play("tap uitrade uilist_ownitem/0/button_item\nwait 0.2"); });
  EXPECT_EQ(requests<AuctionSellItemReqC2G>().size(), 2);
}

// A listing at 79 in lock gold costs 79 / 10 = 7 gold, rounded down for the single piece and then
// multiplied: 3 x 7 = 21, where rounding the sum would give 23. Five taps on plus stop at the 3
// pieces on offer, and 21 is just one more than the role's 20 gold.
TEST_F(MarketTest, LockGoldListingsCostGoldFlooredByTheUnit) {
  const int id = market().list(Coat, 3, 79);
  openOn(Coat);
  EXPECT_THAT(prices(), ElementsAre("7"));
  EXPECT_EQ(control("uitrade", "uilist_item/0/image_coin").image(), "gold");
  tap("uitrade", "button_buy");
  tap("uiitembuy", "button_plus", 5);
  EXPECT_EQ(text("uiitembuy", "text_needmoney"), "21");
  tap("uiitembuy", "button_buy");
  EXPECT_TRUE(toast("more gold than you have"));
  play("give 4 1\nawait uiitembuy text_havemoney: 21\ntap uiitembuy button_buy");
  EXPECT_THAT(requests<AuctionBuyItemReqC2G>(), ElementsAre("id: " + std::to_string(id) + " number: 3"));
  EXPECT_TRUE(sees("uitrade", "uilist_item/0/group_soldout"));

  // With a rate of 0 there is nothing to divide by, so the price is shown as it stands.
  ZQConfig::Instance().nGoldToLockGold = 0;
  uitrade::Instance().refresh();
  EXPECT_THAT(prices(), ElementsAre("79"));
}

TEST_F(MarketTest, NothingIsBoughtAtANonsensicalCountOrPrice) {
  const struct {
    int number, price;
    const char* keys;
  } cases[] = {{0, 5, "1"}, {5, 5, "0"}, {4, 1 << 30, "4"}, {2, -5, "2"}};
  for (const auto& one : cases) {
    market().listings.clear();
    market().list(CopperIngot, one.number, one.price);
    openOn(CopperIngot);
    tap("uitrade", "button_buy");
    keyIn("uiitembuy", "button_inputnum", one.keys);
    tap("uiitembuy", "button_buy");
    EXPECT_THAT(requests<AuctionBuyItemReqC2G>(), IsEmpty()) << one.number << " at " << one.price;
    tap("uiitembuy", "button_close");
  }
}

TEST_F(MarketTest, BuyAnswersAreToldAndNeverCountBelowNothing) {
  openOn(Ingot);
  AuctionBuyItemAckG2C ack;
  ack.set_itemid(Ingot);
  ack.set_id(13);
  // Five are reported as bought although the listing holds 3. The refusals leave the 3 alone, and
  // the success brings it to 0 and not to -2.
  ack.set_buynumber(5);
  ack.set_result(44);
  server().send(ack);
  EXPECT_TRUE(toast("an unknown error"));
  ack.set_result(EAuctionBuyItemResult::EAuctionBuyItemResult_MoneyNotEnough);
  server().send(ack);
  EXPECT_TRUE(toast("You cannot pay the seller."));
  EXPECT_EQ(text("uitrade", "uilist_item/0/group_item/text_num"), "3");
  ack.set_result(EAuctionBuyItemResult::EAuctionBuyItemResult_Success);
  receive(ack);
  EXPECT_EQ(text("uitrade", "uilist_item/0/group_item/text_num"), "0");
}

TEST_F(MarketTest, DetailsAreAskedForOnceAndDroppedWithTheWindow) {
  openOn(Ingot);
  // Details that nobody asked for must not open a window. After a tap they are kept, so the second
  // tap on the same row needs no request.
  AuctionSaleItemDetailAckG2C unasked;
  unasked.set_itemdetail(market().listings.front());
  receive(unasked);
  EXPECT_FALSE(isShown("uiiteminfo"));
  tap("uitrade", "uilist_item/0/group_item/button_item");
  EXPECT_THAT(requests<AuctionSaleItemDetailReqC2G>(), ElementsAre("id: 13"));
  EXPECT_THAT(screen("uiiteminfo"), HasSubstr("Iron Ingot"));
  tap("uitrade", "uilist_item/0/group_item/button_item");
  EXPECT_THAT(requests<AuctionSaleItemDetailReqC2G>(), IsEmpty());

  // Going back fetches the samples of this sub category, which the checks below look for.
  // Unloading the window drops listings and details but keeps the samples; only reset() clears
  // those too.
  tap("uitrade", "button_back");
  settle();
  uitrade::Instance().SetShow(false);
  uitrade::Instance().Unload();
  EXPECT_FALSE(auction().getMarketItemDetail(13));
  EXPECT_FALSE(auction().getMarketItem(Ingot));
  EXPECT_TRUE(auction().getMarketSample(1, 2));
  auction().reset();
  EXPECT_FALSE(auction().getMarketSample(1, 2));
}

TEST_F(MarketTest, ThePaidRefreshPausesAndAsksAgain) {
  role().give(4, 5);
  openOn(Ingot);
  requests<AuctionSaleListReqC2G>();
  // Two quick taps pay for one refresh, because the button pauses after the first. The refresh is
  // followed by a new request for the listings from the start.
  tap("uitrade", "button_refresh", 2);
  EXPECT_TRUE(toast("has been refreshed"));
  client->wait(0.6);
  EXPECT_THAT(requests<AuctionSaleListReqC2G>(), ElementsAre("itemid: 212 id: 0"));
  EXPECT_EQ(requests<AuctionRefreshItemReqC2G>().size(), 1);
  // With the 5 extra gold the role can pay for two refreshes but not for three. The pause is over
  // at both taps, so the first of them goes out and the second fails for want of gold.
  play("wait 5\ntap uitrade button_refresh\nwait 6\ntap uitrade button_refresh");
  EXPECT_TRUE(toast("A refresh costs more gold"));
  EXPECT_EQ(requests<AuctionRefreshItemReqC2G>().size(), 1);
}

TEST_F(MarketTest, OnlyUnboundTradeableStacksAreOffered) {
  // One bound stack of a tradeable item and one stack of an item that cannot be traded, so that
  // each reason for leaving a stack out is tested by itself.
  ItemData bound = role().newStack(Iron, 4);
  bound.set_status(EItemStatus::ZQ_ITEM_STATE_CANTDEAL);
  role().addStack(bound);
  role().give(101, 2);
  role().give(Copper, 6);
  openSales();
  EXPECT_THAT(column("uitrade", "uilist_ownitem", "text_name"), ElementsAre("Copper Ore"));
  play("give 201 1\nwait 0.2");
  EXPECT_THAT(column("uitrade", "uilist_ownitem", "text_num"), ElementsAre("7"));

  leaveUnanswered<AuctionGetMarketPriceReqC2G>();
  tap("uitrade", "uilist_ownitem/0/button_item");
  AuctionGetMarketPriceAckM2C ack;
  // The tap asked for the price of Copper. An answer about Iron belongs to something else and must
  // not open the sell window.
  ack.mutable_price().set_itemid(Iron);
  receive(ack);
  EXPECT_FALSE(isShown("uiitemtrade"));
  ack.mutable_price().set_itemid(Copper);
  receive(ack);
  EXPECT_EQ(text("uiitemtrade", "text_itemname"), "Copper Ore");
}

TEST_F(MarketTest, SellingBoundsTheCountAndNeedsTheFee) {
  const std::string guid = offer(Ingot, 300);
  keyIn("uiitemtrade", "button_inputnum", "0");
  tap("uiitemtrade", "button_shelves");
  // One sale holds at most 255 pieces, even though the stack has 300. At a price of 108 that makes
  // 255 x 108 = 27540, and the fee is a twentieth of it, 1377.
  keyIn("uiitemtrade", "button_inputnum", "299");
  tap("uiitemtrade", "button_numplus");
  EXPECT_EQ(text("uiitemtrade", "text_inputnum"), "255");
  tap("uiitemtrade", "button_pricereduce");
  EXPECT_EQ(text("uiitemtrade", "text_totalmoney"), "27540");
  EXPECT_EQ(text("uiitemtrade", "text_poundagemoney"), "1377");
  // 2500 - 1124 leaves 1376, one short of the fee. The single piece given afterwards makes it
  // exact, so a fee equal to the whole balance is accepted.
  play("take 1 1124\nwait 0.2\ntap uiitemtrade button_shelves");
  EXPECT_TRUE(toast("short of the fee"));
  EXPECT_THAT(requests<AuctionSellItemReqC2G>(), IsEmpty());

  play("give 1 1\nwait 0.2\ntap uiitemtrade button_shelves");
  EXPECT_THAT(requests<AuctionSellItemReqC2G>(),
              ElementsAre("itemguid: " + guid + " number: 255 price: 108"));
  EXPECT_FALSE(isShown("uiitemtrade"));
  EXPECT_THAT(column("uitrade", "uilist_ownitem", "text_num"), ElementsAre("45"));
  EXPECT_EQ(text("uitrade", "uilist_selllist/0/text_needmoney"), "108");
}

TEST_F(MarketTest, ALockGoldSaleTakesItsFeeInLockGoldAndNeedsItsStack) {
  offer(Sword, 1);
  EXPECT_EQ(control("uiitemtrade", "image_poundagemoney").image(), "lockgold");
  tap("uiitemtrade", "button_shelves");
  EXPECT_TRUE(toast("short of the fee"));
  // The 7 lock gold cover the fee, so the refusal can only come from the stack, which was taken
  // away while the window was open.
  play("give 3 7\ntake 10004 1\nwait 0.2\ntap uiitemtrade button_shelves");
  EXPECT_TRUE(toast("no longer there"));
  EXPECT_THAT(requests<AuctionSellItemReqC2G>(), IsEmpty());
}

TEST_F(MarketTest, EachSlotShowsOneMarkAndCollectsWhatWasSold) {
  // Four states in slot order: sold out, partly sold and expired, expired with nothing sold, and
  // still running. The second could carry two marks, and money to collect wins over the expiry.
  addSale(51, Ingot, 0, 2, -10);
  addSale(52, Iron, 3, 1, -10);
  addSale(53, Coat, 1, 0, -10);
  addSale(54, Copper, 4, 0, 9000);
  auction().reqAuctionMySaleList();
  settle();
  open();
  std::string marks;
  for (const char* slot : {"0", "1", "2", "3", "4", "6"}) {
    for (const char* mark :
         {"image_soldout", "image_getmoney", "image_overtime", "group_empty", "group_unlocking"})
      if (sees("uitrade", std::string("uilist_selllist/") + slot + "/" + mark)) marks += mark;
    marks += ",";
  }
  // The empty field is the running sale, which carries no mark. Slots 0 to 5 are open and slot 6
  // is the first locked one.
  EXPECT_EQ(marks, "image_soldout,image_getmoney,image_overtime,,group_empty,group_unlocking,");
  EXPECT_EQ(control("uitrade", "uilist_selllist/2/image_sellcoin").image(), "lockgold");
  EXPECT_TRUE(sees("uitrade", "image_getmoneyredpoint"));

  tap("uitrade", "button_getmoney");
  EXPECT_THAT(requests<AuctionGetMoneyReqC2G>(), ElementsAre("id: 51", "id: 52"));
  // Sale 51 was sold out and leaves once it is paid. Sale 52 still has pieces left, so it stays.
  // The balance becomes 2500 + 2 x 102 + 1 x 104 = 2808.
  EXPECT_THAT(column("uitrade", "uilist_selllist", "text_needmoney"), ElementsAre("104", "106", "108"));
  EXPECT_EQ(text("uitrade", "text_sellmoney"), "2808");
  EXPECT_FALSE(sees("uitrade", "image_getmoneyredpoint"));
  EXPECT_TRUE(sees("uitrade", "image_sellredpoint"));
  EXPECT_FALSE(auction().reqAuctionGetAllMoney());

  // Someone buys from the first sale again, and a tap on its slot then collects that sale's money
  // instead of asking for a price.
  play("buyer 2\nwait 0.3\ntap uitrade uilist_selllist/0/button_sellitem");
  EXPECT_THAT(requests<AuctionGetMoneyReqC2G>(), ElementsAre("id: 52"));
}

TEST_F(MarketTest, OnlyAnExpiredSaleGoesBackOnTheShelfButAnyComesOff) {
  addSale(61, Copper, 4, 0, 9000);
  addSale(62, Ingot, 3, 0, -10);
  openSales();
  tap("uitrade", "uilist_selllist/1/button_sellitem");
  EXPECT_THAT(requests<AuctionGetOnSellMarketPriceReqC2G>(), ElementsAre("id: 62"));
  tap("uioutofshelf", "button_priceplus");
  // Three pieces at 132 make 396. A twentieth is 19.8, rounded down to a fee of 19: 2500 - 2482 =
  // 18 is too little, and one more is enough.
  EXPECT_EQ(text("uioutofshelf", "text_totalmoney"), "396");
  play("take 1 2482\nwait 0.2\ntap uioutofshelf button_reshelves");
  EXPECT_TRUE(toast("short of the fee"));
  play("give 1 1\nwait 0.2\ntap uioutofshelf button_reshelves");
  EXPECT_THAT(requests<AuctionReSellItemReqC2G>(),
              ElementsAre("id: 62 itemguid: 9062 itemid: 212 price: 132"));
  EXPECT_THAT(column("uitrade", "uilist_selllist", "text_needmoney"), ElementsAre("122", "132"));
  // The expired sale is running again and nothing waits to be collected, so no reason for the red
  // point is left.
  EXPECT_FALSE(auction().getRedpoint());

  play("tap uitrade uilist_selllist/0/button_sellitem\nwait 0.2\ntap uioutofshelf button_reshelves");
  EXPECT_TRUE(toast("Only a sale that has expired"));
  tap("uioutofshelf", "button_outofshelf");
  EXPECT_THAT(requests<AuctionCancelSellItemReqC2G>(), ElementsAre("id: 61"));
  EXPECT_THAT(column("uitrade", "uilist_selllist", "text_needmoney"), ElementsAre("132"));

  AuctionReSellItemAckG2C refusal;
  refusal.set_result(EAuctionSellItemResult::EAuctionSellItemResult_MoneyNotEnough);
  // No sale 63 exists here. The refusal must not add one, so the one remaining sale leaves 5 of
  // the 6 open slots empty.
  refusal.mutable_itemdetail().set_id(63);
  server().send(refusal);
  EXPECT_TRUE(toast("cannot pay the market's fee"));
  EXPECT_EQ(auction().getHoleEmptyCount(), 5);
}

// Both taps concern Copper, so the item alone cannot tell which of them a price belongs to. The
// unanswered tap on the sale has to be forgotten, or the answer for the stack would open the
// window for taking goods off.
TEST_F(MarketTest, APriceServesTheLastTapOnly) {
  addSale(71, Copper, 4, 0, 9000);
  role().give(Copper, 6);
  leaveUnanswered<AuctionGetOnSellMarketPriceReqC2G>();
  openSales();
  play("tap uitrade uilist_selllist/0/button_sellitem\ntap uitrade button_close\nwait 1");
  openSales();
  tap("uitrade", "uilist_ownitem/0/button_item");
  settle();
  EXPECT_TRUE(isShown("uiitemtrade"));
  EXPECT_FALSE(isShown("uioutofshelf"));
}

TEST_F(MarketTest, SlotsUnlockInOrderAtThePriceThatWasChecked) {
  openSales();
  EXPECT_THAT(column("uitrade", "uilist_selllist", "text_unlockingneedmoney"), ElementsAre("2000", "5000"));
  // The tap is on the last slot, but the next one in order is opened, at its price of 2000. The
  // 500 that remain do not pay for the one at 5000.
  play("tap uitrade uilist_selllist/7/button_unlocking\ntap uimessagebox button_ok");
  EXPECT_EQ(requests<AuctionOpenSlotReqC2G>().size(), 1);
  EXPECT_THAT(column("uitrade", "uilist_selllist", "text_unlockingneedmoney"), ElementsAre("5000"));
  tap("uitrade", "uilist_selllist/7/button_unlocking");
  EXPECT_TRUE(toast("Another slot costs more"));

  // 500 + 4500 is exactly 5000, so the question appears. Then the number of open slots changes
  // under it, and OK must not pay, since the price that was checked no longer applies.
  play("give 1 4500\nwait 0.2\ntap uitrade uilist_selllist/7/button_unlocking");
  AuctionOpenSlotAckG2C meanwhile;
  meanwhile.set_success(true);
  meanwhile.set_slotnumber(99);
  receive(meanwhile);
  tap("uimessagebox", "button_ok");
  EXPECT_THAT(requests<AuctionOpenSlotReqC2G>(), IsEmpty());
  // A slot number of 99 is beyond the table, and the list keeps to its 8 rows.
  EXPECT_EQ(control("uitrade", "uilist_selllist").rowCount(), 8);
}

}  // namespace
}  // namespace zq

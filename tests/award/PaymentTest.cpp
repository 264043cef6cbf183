/*
 * Follows a purchase from the buy button to the credited gold: the client asks the server for an
 * order, the order that comes back opens the store, and a separate notice from the server credits
 * the goods. The tests push at one end by calling the recharge singleton or tapping dialogs, and
 * at the other by feeding in server messages. They then read the outgoing requests, the orders
 * noted by the headless phone, the toasts and the dialogs. Requests are handed over once, so an
 * expectation sees just those sent since the same type was last asked for. Waits and answers
 * therefore have to stay in their order.
 */
#include "AwardTest.h"
#include "award/StoreOrder.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQCsvRecharge.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessPhone.h"
#include "league/ZQLeague.h"
#include "login/ZQUserConfig.h"
#include "protocol/player_protocol.h"
#include "protocol/vip_protocol.h"
#include "trade/uimallmain.h"

namespace zq {
namespace {

class PaymentTest : public AwardTest {
 protected:
  static ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }
  static auto& orders() { return HeadlessPhone::Instance().orders; }
  static void setPlatform(int platform) { HeadlessHost::Instance().platformId = platform; }
  // Plays the server's answer to a charge request. An empty id leaves the order id unset in the
  // message, which is how the tests describe an order that was accepted without a number. Any
  // result other than the default 0 used here, such as 44, is a refusal.
  void giveOrder(std::optional<std::uint64_t> id, int goods, int result = 0) {
    tell<ChargeResG2C>([&](auto& res) {
      res.set_result(result);
      res.set_index(goods);
      if (id) res.set_orderid(UInt64(*id));
    });
  }
  // Sends the notice with the goods id alone. Its sums and flags stay unset, so whatever changes
  // afterwards was worked out by the client from the id.
  void credit(int goods) {
    tell<ChargeNtfG2C>([&](auto& ntf) { ntf.set_index(goods); });
  }
};

TEST_F(PaymentTest, OneRequestInThreeSecondsWhateverBecomesOfIt) {
  recharge().reqCharge(2);
  client->wait(2.7);
  // The three-second limit has to outlive a reset of the recharge data. Without that, goods 3
  // would go out 2.7 seconds after goods 2.
  recharge().reset();
  recharge().reqCharge(3);
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 2"));
  client->wait(0.2);
  recharge().reqCharge(1);
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 1"));
  EXPECT_TRUE(toast("One purchase at a time"));
}

TEST_F(PaymentTest, GoodsWaitForTheirOrderHalfAMinuteAtMost) {
  leaveUnanswered<ChargeReqC2G>();
  // Returns what reached the server after one more try. An empty list means that the client itself
  // turned the purchase away.
  const auto buyAfter = [this](double seconds, int goods) {
    client->wait(seconds);
    recharge().reqCharge(goods);
    return requests<ChargeReqC2G>();
  };
  EXPECT_THAT(buyAfter(0, 2), ElementsAre("index: 2"));
  EXPECT_THAT(buyAfter(3.1, 2), IsEmpty());
  EXPECT_TRUE(toast("One purchase at a time"));
  // No time passes before this try, so the refused one for goods 2 did not start the three seconds
  // anew. It also shows that the wait for an order is kept for each goods id apart: 2 is held
  // while 3 may go.
  EXPECT_THAT(buyAfter(0, 3), ElementsAre("index: 3"));
  giveOrder(77, 3);
  EXPECT_THAT(buyAfter(3.1, 2), IsEmpty()) << "the order that came was another one";
  EXPECT_THAT(buyAfter(0, 3), ElementsAre("index: 3")) << "the player left the store without paying";
  // The waits add up to 3.1 + 3.1 + 24 = 30.2 seconds since goods 2 were first asked for, just
  // past the half minute. Their order never came, so the hold has run out.
  EXPECT_THAT(buyAfter(24, 2), ElementsAre("index: 2"));
  // This refusal names no goods at all, so the result alone must lift the hold on goods 2. The
  // next one sets the index to 0 outright and has to work in the same way.
  tell<ChargeResG2C>([](auto& res) { res.set_result(44); });
  EXPECT_THAT(buyAfter(3.1, 2), ElementsAre("index: 2")) << "refused";
  giveOrder(std::nullopt, 0, 44);
  EXPECT_THAT(buyAfter(3.1, 2), ElementsAre("index: 2")) << "refused, and 0 names no goods";
  // Only about eight seconds pass here, far less than thirty, so it is the lost connection and not
  // the timeout that frees goods 2.
  play("hiccup");
  EXPECT_THAT(buyAfter(8, 2), ElementsAre("index: 2")) << "the order went with the connection";
}

TEST_F(PaymentTest, TheStoreGetsWholeCentsAndTheEndOfTheOrderId) {
  struct Case {
    std::uint64_t id;
    int goods;
    const char *order, *priceText, *title, *extra;
    double price;
    int gold;
  };
  // The extra is the order id's last three digits read as a number: 1234567890 gives 890, and
  // 9007199254741005 ends in 005 and gives 5. That second id is odd and above 2 to the power of
  // 53, so a detour through a double would change it. The third is the largest 64-bit value, which
  // a signed type would turn into -1.
  for (const Case& one :
       {Case{1234567890, 1, "1234567890", "0.99", "60 Gold", "890", 0.99, 60},
        Case{9007199254741005, 2, "9007199254741005", "4.99", "300 Gold", "5", 4.99, 300},
        Case{~std::uint64_t{0}, 3, "18446744073709551615", "19.99", "1280 Gold", "615", 19.99, 1280}}) {
    giveOrder(one.id, one.goods);
    const HeadlessPhone::Order& order = orders()[one.order];
    EXPECT_EQ(std::tie(order.priceText, order.title, order.extra),
              std::tuple(one.priceText, one.title, one.extra));
    // The price is compared as a double without tolerance, so it must be the very value nearest to
    // 19.99 and not the result of a sum that is slightly off.
    EXPECT_EQ(std::tie(order.rechargeId, order.price, order.currency, order.gold),
              std::tuple(std::to_string(one.goods), one.price, "USD", one.gold));
    EXPECT_EQ(HeadlessHost::Instance().store.back(), std::string("OnChargeSuccess ") + one.order);
  }
}

// Both channels pack several fields into the title, parted by bars, and use the extra for the
// address instead of the end of the order id. The second channel's title ends with the league's
// name, so it closes with a bar while the player has no league.
TEST_F(PaymentTest, TwoChannelsGetAJoinedTitleAndTheirAddress) {
  play("vip 2\nwait 0.2");
  setPlatform(EPlatformType::EPlatformType_Quorel);
  giveOrder(71, 2);
  EXPECT_EQ(orders()["71"].title, "300 Gold|gold.300|300");
  EXPECT_EQ(orders()["71"].extra, "https://pay.example:8443/pay/quorel");
  setPlatform(EPlatformType::EPlatformType_360);
  giveOrder(72, 3);
  EXPECT_EQ(orders()["72"].title, "1280 Gold|gold.1280|1280|Jade Coast|2|");
  EXPECT_EQ(orders()["72"].extra, "https://pay360.example:8444/pay/s360");

  // The league has to be there first, because value() needs league information to be present
  // before a name can be written into it.
  play("league\nwait 0.5");
  // The bar and the line break must go from the name, since a bar inside it would add a field to
  // the joined title. The comma and the accented letter carry no meaning there and stay, so the
  // name ends up as Reed9,é.
  ZQLeague::Instance().LeagueInfo.value().leaguename = "Reed|9\n,é";
  giveOrder(73, 3);
  EXPECT_EQ(orders()["73"].title, "1280 Gold|gold.1280|1280|Jade Coast|2|Reed9,é");
}

TEST_F(PaymentTest, TheThirdChannelNamesTheProductOfTheRuntime) {
  for (const auto& [system, product] : {std::pair{ZQConstants::OS_iOS, "gold.300"},
                                        {ZQConstants::OS_Android, "g.gold.300"},
                                        {ZQConstants::OS_Win, "42"}}) {
    // The runtime is set before the client starts, so each round comes up entirely under its own
    // system. The order is then built directly with make(), as only the product name matters and
    // no server answer is needed.
    runtime = system;
    start();
    startUp();
    const auto order = StoreOrder::make(UInt64(std::uint64_t{7042}),
                                        *ZQCsvRechargeManager::Instance().getDataByRechargeID(2),
                                        EPlatformType::EPlatformType_Velmara);
    EXPECT_EQ(order.value().extra, product);
  }
}

TEST_F(PaymentTest, ThePurchaseEventFollowsAPaymentAndKeepsItsFields) {
  setPlatform(EPlatformType::EPlatformType_Velmara);
  // The order alone leads to the event; no credit notice is sent in this test.
  giveOrder(7042, 2);
  EXPECT_EQ(HeadlessHost::Instance().analytics.back(),
            "af_purchase af_revenue,4.99;af_content_type,300 Gold;af_content_id,42;af_price,4.99;"
            "af_currency,USD;af_order_id,7042");
  // Commas part a key from its value and semicolons part the pairs, so neither may survive inside
  // a value. The title "1,280; more" has to come out as "1280 more", or the event would gain a
  // false pair.
  EXPECT_THAT((StoreOrder{"7", "6.00", "1,280; more", "x"}.purchaseEvent()),
              HasSubstr(";af_content_type,1280 more;af_"));
}

// Each of the six orders fails for its own reason: a refusal, goods without a table row, no order
// id, and three addresses that cannot be used. The last checks cover them together, as none may
// reach the phone or be remembered as the last order.
TEST_F(PaymentTest, NoStoreOpensForWhatCouldNotBeCredited) {
  giveOrder(5, 1, 44);
  EXPECT_TRUE(toast("an unknown error"));
  giveOrder(6, 999);
  EXPECT_EQ(logged("on charge not found csv 999"), 1);
  giveOrder(std::nullopt, 1);
  EXPECT_TRUE(toast("The order could not be placed."));

  setPlatform(EPlatformType::EPlatformType_Quorel);
  for (const std::string& address :
       {std::string(), ZQConfig::Instance().getString("NotInTheFile"), std::string("https://")}) {
    // Each round expects the same toast, so the one before needs time to go, or it would answer
    // for this round too.
    client->wait(10);
    ZQConfig::Instance().strPayNotifyQuorel = address;
    giveOrder(7, 1);
    EXPECT_TRUE(toast("The order could not be placed.")) << address;
  }
  EXPECT_THAT(orders(), IsEmpty());
  EXPECT_EQ(recharge().nLastPayOrderid, "");
}

TEST_F(PaymentTest, OnlyTheServersNoticeCredits) {
  // Holds the server's notice back, so that the store's thanks arrive well before it. In that gap
  // nothing may count as bought yet: the first charge is still open and the purchase count is 0.
  play("credit 20");
  recharge().reqCharge(2);
  ASSERT_TRUE(toast("Thank you!"));
  EXPECT_FALSE(recharge().isFirstChargeGotAward());
  EXPECT_EQ(recharge().getSpecialBuyTime(2), 0);
  EXPECT_TRUE(hasButton("main_chargefirst"));

  // Three different numbers show that each sum lands in its own field; equal ones would hide a
  // mix-up.
  tell<ChargeNtfG2C>([](auto& ntf) {
    ntf.set_index(2);
    ntf.set_daychargenum(11);
    ntf.set_periodchargenum(22);
    ntf.set_starchargenum(33);
    ntf.set_isfirstadd(1);
  });
  const auto sums = [] {
    return std::vector{recharge().iDayChargeNum, recharge().getChargeNum(), recharge().nPeriodstarchargenum};
  };
  EXPECT_THAT(sums(), ElementsAre(11, 22, 33));
  EXPECT_EQ(recharge().getSpecialBuyTime(2), 1);
  EXPECT_FALSE(hasButton("main_chargefirst"));
  credit(3);
  // The second notice carries no sums. The day's sum is overwritten with the unset value and drops
  // to 0, while the other two keep 22 and 33. The purchase count of goods 3 stays at 0 because the
  // first-purchase flag was not set.
  EXPECT_THAT(sums(), ElementsAre(0, 22, 33));
  EXPECT_EQ(recharge().getSpecialBuyTime(3), 0);
}

TEST_F(PaymentTest, NoticesBeforeTheFullInfoChangeNothingOfIt) {
  // Drops the full information, so that every notice below arrives with nothing to add to. Each
  // handler must cope with that without inventing an entry.
  recharge().reset();
  tell<ChargeNtfG2C>([](auto& ntf) {
    ntf.set_index(2), ntf.set_isfirstadd(1), ntf.set_daychargenum(40), ntf.set_periodchargenum(500);
  });
  tell<FundBoughtNtfG2C>([](auto& ntf) { ntf.set_rechargeid(8); });
  tell<FetchMonthCardAwdAckG2C>([](auto& ack) { ack.set_rechargeid(9), ack.set_num(4); });
  tell<FetchPeriodChargeAwardAckG2C>([](auto& ack) { ack.set_rechargeid(101); });
  tell<LuckCatRollAckG2C>([](auto& ack) { ack.set_money(5); });
  play("specialoffer 21\nwait 0.2");
  // The day's sum is the exception: it is taken from a notice even when the full information has
  // not come. The period's sum of 500 from the same notice is not.
  EXPECT_EQ(recharge().iDayChargeNum, 40);
  EXPECT_EQ(recharge().getChargeNum() + recharge().getSpecialBuyTime(2) + recharge().getLeftDayWeekCard(), 0);
  EXPECT_FALSE(recharge().isFirstChargeGotAward() || recharge().getBoughtFund(8) ||
               recharge().bCanFetchWeekCard || recharge().isGotAward(101) || recharge().msgLuckCatID ||
               isShown("uispecialrecharge"));
  // The fund notice still thanks the player, although the fund does not count as bought yet.
  EXPECT_TRUE(toast("The growth fund is yours."));
}

// The offer runs out after two seconds and then starts again under the same id. A single purchase
// has to end it, so nothing of the first run may keep the button alive.
TEST_F(PaymentTest, AnOfferThatStartsAgainIsBoughtUpOnce) {
  tell<AllChargeInfoNtfG2C>([](auto& info) {
    SpecialInfo offer = info.add_specialrecharge();
    offer.set_rechargeid(21);
    offer.set_lefttime(2);
  });
  client->wait(5);
  EXPECT_FALSE(hasButton("main_specialrecharge"));
  play("specialoffer 21\nwait 0.2");
  // The tolerance leaves room for the 0.2 seconds that have already run since the start.
  EXPECT_NEAR(recharge().getSpecialLeftTime().value(), 3600, 0.3);
  EXPECT_TRUE(hasButton("main_specialrecharge"));
  credit(21);
  EXPECT_FALSE(isShown("uispecialrecharge"));
  EXPECT_FALSE(hasButton("main_specialrecharge"));
}

TEST_F(PaymentTest, AnOfferEndsWithItsLastPurchaseOrItsTimeOrItsRole) {
  play("specialoffer 22\nwait 0.2");
  // Offer 22 can be bought twice, so the first purchase leaves the dialog open and the second one
  // closes it.
  credit(22);
  EXPECT_TRUE(isShown("uispecialrecharge"));
  credit(22);
  EXPECT_FALSE(isShown("uispecialrecharge"));

  tell<AllChargeInfoNtfG2C>([](auto& info) {
    // The object returned here refers to the message itself, so values set on this local variable
    // arrive with the notice; the button expected below depends on that.
    SpecialInfo offer = info.add_specialrecharge();
    offer.set_rechargeid(21), offer.set_lefttime(3);
  });
  ASSERT_TRUE(hasButton("main_specialrecharge"));
  client->wait(3.2);
  EXPECT_FALSE(hasButton("main_specialrecharge"));

  play("specialoffer 21\nwait 0.2");
  // Leaves an offer running and then resets, as on a change of role. The next role must not
  // inherit it.
  recharge().reset();
  EXPECT_FALSE(recharge().getSpecialRechargeShow());
}

TEST_F(PaymentTest, EachBuyButtonOrdersItsOwnGoods) {
  leaveUnanswered<ChargeReqC2G>();
  const auto buy = [this](const std::string& dialog, const std::string& button) {
    tap(dialog, button);
    // Steps over the three-second limit between two purchases. The half-minute hold does not
    // matter here, because each goods id is asked for once and no order comes back.
    client->wait(3.1);
  };
  openPage(Cards);
  buy("uineweventchargecard", "button_buyrechargeweek");
  const std::string compilation = "uiawardcompilation";
  open(compilation);
  tap(compilation, "button_rightlip");
  buy(compilation, "button_buyrechargeid8");
  tap(compilation, "button_rightlip");
  buy(compilation, "button_rechargeid12");
  buy(compilation, "button_rechargeid11");
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 9", "index: 8", "index: 12", "index: 11"));
}

TEST_F(PaymentTest, TheOffersDialogSellsTheChosenOneWhileItRuns) {
  leaveUnanswered<ChargeReqC2G>();
  const std::string dialog = "uispecialrecharge";
  const auto start = [this](int firstLeft) {
    tell<AllChargeInfoNtfG2C>([&](auto& info) {
      // Offer 99 stands between the two others and gets no row in the list, so rows and message
      // entries do not share their numbering. Offer 22 has 108050 seconds left, which is 30 hours
      // and 50 seconds and shows as 30:00: hours run past 24 and seconds are dropped.
      for (const auto& [id, left, bought] : {std::tuple{21, firstLeft, 0}, {99, 500, 0}, {22, 108050, 1}}) {
        SpecialInfo offer = info.add_specialrecharge();
        offer.set_rechargeid(id), offer.set_lefttime(left), offer.set_buytime(bought);
      }
    });
  };
  start(3 * 3600 + 5 * 60 + 59);
  open(dialog);
  EXPECT_THAT(column(dialog, "uilist_title", "text"), ElementsAre("Smith's Bundle", "Tamer's Bundle"));
  EXPECT_EQ(text(dialog, "text_time"), "03:05");
  tap(dialog, "uilist_title/1/toggle_title");
  EXPECT_EQ(text(dialog, "text_time"), "30:00");
  EXPECT_EQ(text(dialog, "text_buyprice"), "Buy for $6.99");
  EXPECT_THAT(column(dialog, "uilist_item", "text_num"), ElementsAre("5", "3"));
  tap(dialog, "button_yellow");
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 22"));
  // Ends the hold on goods 22. Otherwise the purchase expected a few seconds later would be turned
  // away by the client for want of an order.
  giveOrder(77, 22);

  // Neither a notice without an id nor a fresh start of offer 21 may move the selection away from
  // the offer the player picked.
  receive(StartSpecialRechargeNtfG2C());
  tell<StartSpecialRechargeNtfG2C>([](auto& ntf) { ntf.set_rechargeid(21); });
  EXPECT_EQ(text(dialog, "text_buyprice"), "Buy for $6.99") << "a new offer leaves the choice";

  tap(dialog, "uilist_title/[Smith's Bundle]/toggle_title");
  // Smith's Bundle is now the chosen one and has four seconds left. When it ends, the selection
  // passes to Tamer's Bundle by itself, right under the player's finger.
  start(4);
  client->wait(4);
  EXPECT_THAT(column(dialog, "uilist_title", "text"), ElementsAre("Tamer's Bundle"));
  EXPECT_EQ(text(dialog, "text_info"), "For a hungry friend.");
  tell<StartSpecialRechargeNtfG2C>([](auto& ntf) { ntf.set_rechargeid(21); });
  tap(dialog, "button_yellow");
  EXPECT_THAT(requests<ChargeReqC2G>(), IsEmpty()) << "a touch meant for the offer that ended";
  // After a short pause the same button sells again, and it sells 22: the return of offer 21 did
  // not take the selection back.
  client->wait(0.5);
  tap(dialog, "button_yellow");
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 22"));

  // Empties the list behind the dialog's back. The button must check that its offer still exists,
  // then close the window instead of ordering.
  recharge().specialrecharge.clear();
  tap(dialog, "button_yellow");
  EXPECT_THAT(requests<ChargeReqC2G>(), IsEmpty());
  EXPECT_FALSE(isShown(dialog));

  client->wait(3);  // since the last order
  tell<StartSpecialRechargeNtfG2C>([](auto& ntf) { ntf.set_rechargeid(21); });
  tap(dialog, "button_yellow");
  EXPECT_THAT(requests<ChargeReqC2G>(), ElementsAre("index: 21")) << "a window that has just opened";
}

TEST_F(PaymentTest, TheRechargePageListsGoldOnlyAndFollowsThePurchases) {
  const std::string page = "uimallrecharge";
  uimallmain::Instance().jumpToRecharge();
  EXPECT_EQ(requests<ChargeInfoReqC2G>().size(), 1);
  EXPECT_THAT(column(page, "uilist_goodslist", "text_cost"), ElementsAre("$0.99", "$4.99", "$19.99"));
  // The middle row has both a bonus and a limit on it, which is why it loses its recommendation
  // after one purchase below.
  EXPECT_THAT(column(page, "uilist_goodslist", "text_info"),
              ElementsAre("", "250 extra gold, 1 more times", "128 extra bound gold"));
  EXPECT_THAT(rowsWith(page, "uilist_goodslist", "group_recommend"), ElementsAre(1, 2));
  EXPECT_FALSE(sees(page, "image_redpoint_gift"));
  tap(page, "uilist_goodslist/1/button_buy");
  client->wait(2);
  EXPECT_THAT(rowsWith(page, "uilist_goodslist", "group_recommend"), ElementsAre(2));
  // The purchase counts with its 300 gold and not with the 250 extra: 1000 - 300 leaves 700, and
  // the bar stands at 300 / 1000 = 0.3.
  EXPECT_EQ(text(page, "text_needmoney"), "700 more gold to the next level");
  EXPECT_EQ(text(page, "text_vipnest"), "3");
  EXPECT_EQ(control(page, "slider_bar").slider(), 0.3);
  EXPECT_TRUE(sees(page, "image_redpoint_gift"));

  tap(page, "toggle_rechargegift");
  EXPECT_FALSE(sees(page, "group_vip"));
  EXPECT_THAT(column(page, "uilist_levelupaward", "text_progress"),
              ElementsAre("100/100", "300/300", "300/1000"));
  tap(page, "uilist_levelupaward/1/button_received");
  EXPECT_THAT(requests<FetchPeriodChargeAwardReqC2G>(), ElementsAre("rechargeid: 102"));
  // Taking the award of row 1 leaves row 0 still to be taken, and row 2 is short of its 1000.
  EXPECT_THAT(rowsToTap(page, "uilist_levelupaward", "button_received"), ElementsAre(0));
  EXPECT_THAT(rowsWith(page, "uilist_levelupaward", "image_levelupawardrecieved"), ElementsAre(1));
  client->wait(2.2);
  EXPECT_EQ(control(page, "uiactor_pet").model.animation, "attack1");

  // Hiding paid content must also work on a page that is already open, once charge information
  // comes in. The goods list stays, while the gift and vip parts go.
  ZQGameClient::Instance().setPaidHidden(true);
  receive(ChargeInfoResG2C());
  EXPECT_TRUE(sees(page, "uilist_goodslist"));
  for (const char* paid : {"toggle_rechargegift", "group_vip", "group_vipui", "group_awardrecharge"})
    EXPECT_FALSE(sees(page, paid)) << paid;
}

TEST_F(PaymentTest, TheVipViewOpensOnTheOwnLevelAndSellsItsBag) {
  const std::string page = "uimallrecharge";
  uimallmain::Instance().jumpToRecharge();
  tap(page, "button_vip");
  EXPECT_EQ(text(page, "text_vipinfolevel"), "1");
  // The row number equals the vip level here, so the list is centred on the player's own level.
  EXPECT_EQ(control(page, "uilist_viplevel").centredRow, 1);
  play("give 4 100\nvip 2");
  settle();
  tap(page, "uilist_viplevel/2/toggle_chosen");
  EXPECT_THAT(column(page, "uilist_privilege", "text_tltle"),
              ElementsAre("Three more purchases of action points", "More offline experience"));
  EXPECT_THAT(column(page, "uilist_ownitem", "text_num"), ElementsAre("3", "10"));
  // Both prices are joined into one text, so an old and a new price that were swapped would fail.
  EXPECT_EQ(text(page, "text_vip_oldprice") + " " + text(page, "text_vip_nowprice"), "90 40");
  tap(page, "button_vipreceived");
  EXPECT_THAT(requests<BuyVipBagReqC2G>(), ElementsAre("viplevel: 2"));
  EXPECT_TRUE(sees(page, "text_vipreceived"));
  EXPECT_FALSE(control(page, "button_vipreceived").isEnabled());
  tap(page, "button_viprecharge");
  EXPECT_TRUE(sees(page, "uilist_goodslist"));
}

TEST_F(PaymentTest, TheVipBarFollowsALevelThatComesAfterItsTotal) {
  const std::string page = "uimallrecharge";
  uimallmain::Instance().jumpToRecharge();
  settle();
  // The total arrives while the level is still the old one. The bar must be worked out again when
  // the level follows, giving 1000 - 320 = 680 to go.
  tell<TotalRechargeNtfG2C>([](auto& ntf) { ntf.set_totalrecharge(320); });
  play("vip 2\nwait 0.2");
  EXPECT_EQ(text(page, "text_vip") + " " + text(page, "text_progress"), "2 320/1000");
  EXPECT_EQ(text(page, "text_needmoney"), "680 more gold to the next level");
}

TEST_F(PaymentTest, TheFirstChargeIsPointedAtOnceADayAndOnlyUntilItIsMade) {
  ASSERT_TRUE(sees("uimainsystembutton", "group_chargefirst"));
  open("uichargefirsttime");
  // Opening the dialog stores the server's time, which is how the hint knows that it has been
  // followed today. The button stays, because looking is not buying.
  EXPECT_NEAR(ZQUserConfig::Instance().getChargeFirstTime(), ZQGameClient::Instance().getServerTime(), 2);
  ASSERT_TRUE(hasButton("main_chargefirst"));
  tell<AllChargeInfoNtfG2C>([](auto& info) { info.set_firstchargebought(1); });
  EXPECT_FALSE(hasButton("main_chargefirst"));
}

TEST_F(PaymentTest, RemindersAndTheRebateLeadToWhatTheySell) {
  play("chargeremind 1\nawait uichargeremind A gift waits\ntap uichargeremind button_ok");
  EXPECT_FALSE(isShown("uichargeremind"));
  EXPECT_EQ(cell("uichargefirsttime", "group_item2"), "Fine Whetstone 5");
  EXPECT_FALSE(sees("uichargefirsttime", "group_item6/image_icon"));
  EXPECT_FALSE(sees("uimainsystembutton", "group_chargefirst"));
  play("chargeremind 2\nawait uichargeremind remind_card\ntap uichargeremind button_ok");
  EXPECT_TRUE(isShown("uineweventchargecard"));

  open("uichargeback");
  // Pays for 60 gold while the rebate dialog is open, so its text has to follow the purchase:
  // twice the amount, 120, comes back.
  recharge().reqCharge(1);
  play(
      "await uichargeback You have paid for 60 gold.\nexpect 120 gold comes back.\ntap uichargeback "
      "button_ok");
  EXPECT_TRUE(sees("uimallrecharge", "uilist_goodslist"));

  ZQGameClient::Instance().setPaidHidden(true);
  play("chargeremind 1\nwait 0.2");
  EXPECT_FALSE(isShown("uichargeremind"));
}

}  // namespace
}  // namespace zq

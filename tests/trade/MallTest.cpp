/*
 * Drives the mall's windows by taps and typed keys against a sample server in the same process,
 * then checks the texts on screen and the requests that went out. A test stocks goods on the
 * server before it opens the page, since the page lists what the server answered. requests<T>()
 * hands over what was sent since its last call, so a bare call discards earlier traffic. After
 * leaveUnanswered a test plays the answers itself through receive, and so decides their order and
 * timing. Server and windows are singletons, which the helpers and tests reach directly.
 */
#include "actor/actor.enums.h"
#include "award/uimallrecharge.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "item/uiitemsource.h"
#include "sample/servers/SampleMall.h"
#include "trade/TradeTest.h"
#include "trade/ZQMall.h"
#include "trade/uimallbuydone.h"
#include "trade/uimallconfirm.h"
#include "trade/uimallfashionpreview.h"
#include "trade/uimallmain.h"
#include "trade/uimallshop.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

class MallTest : public TradeTest {
 protected:
  void SetUp() override {
    TradeTest::SetUp();
    // Taken before a test stocks anything, so it holds just the goods that the sample starts with.
    usual = SampleMall::Instance().goods;
  }
  // More goods on the fifth sub tab of the gold mall, for gold.
  static MallItem stock(int id, int item, int price) {
    // The good is returned by value, yet tests chain setters on the result and count on them
    // reaching the good that the server lists.
    MallItem& goods = SampleMall::Instance().goods.emplace_back();
    goods.set_mallid(id);
    goods.set_maintype(EMallMain::Gold);
    goods.set_subtype(5);
    goods.set_itemid(item);
    goods.set_price(price);
    goods.set_currencytype(MallItemCurrencyType::CurrencyType_Gold);
    return goods;
  }
  // Without a good the page makes its own choice. With one it is a jump, which also works for a
  // good on another sub tab once that tab is opened. settle() lets the request and its answer pass
  // before the test looks.
  void open(int tab, int subType, std::optional<int> goods = std::nullopt) {
    uimallmain::Instance().show(tab, subType, goods);
    settle();
  }
  void choose(int row) { play("tap uimallshop uilist_goodslist/" + std::to_string(row) + "/toggle_chosen"); }
  static std::vector<std::string> listed(const std::string& child = "text_itemprice") {
    return column("uimallshop", "uilist_goodslist", child);
  }
  static std::string chosen() { return text("uimallshop", "text_iteminfoname"); }
  static std::string count() { return text("uimallshop", "text_inputnum"); }

  std::vector<MallItem> usual;
};

TEST_F(MallTest, ShowsWhatABreakDuringADungeonHasCost) {
  play(
      "tap uimapinfo button_mapinfo\ntap uibigminimap button_ectype\ntap uiectypebattleenter button_start\n"
      "await uitaskdialog\ntap uitaskdialog button_continue\nawait uiectypegoal");
  open(EMallMain::Gold, 1);
  EXPECT_EQ(text("uimallshop", "text_havemoney"), "20");
  // The balance is changed on the server's side alone, so the open shop can show 15 only if the
  // reconnect brings the role's state anew.
  role().gold = 15;
  play("hiccup\nawait uiconnect\nwait 5");
  EXPECT_EQ(text("uimallshop", "text_havemoney"), "15");
}

// The role is at level 30. A minimum level is inclusive (30 is listed, 31 is not) and a maximum is
// exclusive (30 is not listed, 31 is), while a server level must have been reached. Prices serve
// as names for the rows: good 78 leads because of its superscript, and the rest follow by id, so
// good 77 comes last although it was stocked first.
TEST_F(MallTest, GoodsAreListedByLevelAndWeight) {
  const int serverLevel = ZQGameClient::Instance().getServerLevel();
  stock(77, 101, 1).set_minlevelrange(30);
  stock(72, 101, 2).set_minlevelrange(31);
  stock(73, 101, 3).set_maxlevelrange(30);
  stock(74, 101, 4).set_maxlevelrange(31);
  stock(75, 101, 5).set_serverlevel(serverLevel);
  stock(76, 101, 6).set_serverlevel(serverLevel + 1);
  stock(78, 101, 7).set_superscript(2);
  open(EMallMain::Gold, 5);
  EXPECT_THAT(listed(), ElementsAre("7", "4", "5", "1"));
  EXPECT_FALSE(sees("uimallshop", "group_rebateinfo"));

  // Empties the record of requests, so that the next check sees only what the change of tab asks
  // for.
  requests<MallGetListReqC2G>();
  play("tap uimallmain toggle_bondgoldmall");
  EXPECT_THAT(requests<MallGetListReqC2G>(), ElementsAre("maintype: 2"));
  EXPECT_THAT(listed(), ElementsAre("12", "5"));
  EXPECT_TRUE(sees("uimallshop", "image_poster2"));
  EXPECT_FALSE(sees("uimallshop", "toggle_type2"));
  play("tap uimallmain toggle_goldmall");
  // The gold mall's list is still held from the first visit, so going back to it asks the server
  // for nothing.
  EXPECT_THAT(requests<MallGetListReqC2G>(), IsEmpty());
}

TEST_F(MallTest, TheMainButtonOpensTheBargains) {
  play("clock 2026-03-15 10:00\ntap uimainsystembutton uilist_activity/[main_mall]/button_activity");
  settle();
  EXPECT_EQ(chosen(), "Scroll of Insight");
  // The rebate is in tenths of the old price: 10 x 8 / 10 = 8.
  EXPECT_EQ(text("uimallshop", "text_rebate") + " " + text("uimallshop", "text_oldpricevalue") + " " +
                text("uimallshop", "text_newpricevalue"),
            "8 10 8");
  EXPECT_THAT(listed("text_limitnumvalue"), ElementsAre("1"));
  play("wait 62");
  // The figure fits an end at 05:00 the next day. That is 19 hours from 10:00, and 62 seconds
  // later a little under 18h59m is left, with the seconds dropped.
  EXPECT_EQ(text("uimallshop", "text_remaintime2"), "18h58m");
}

TEST_F(MallTest, TheServerOpensItOnGoodsFarDownTheList) {
  // Ids 80 to 91 fill twelve rows in id order, so good 90 is row 10. It is the only one with item
  // 212, which lets its name prove the choice.
  for (int id = 80; id < 92; ++id) stock(id, id == 90 ? 212 : 101, id);
  OpenMallItemUINtfG2C ntf;
  ntf.set_type(EMallMain::Gold);
  ntf.set_subtype(5);
  ntf.set_mallid(90);
  receive(ntf);
  settle();
  EXPECT_EQ(chosen(), "Iron Ingot");
  EXPECT_EQ(control("uimallshop", "uilist_goodslist").centredRow, 10);

  // With no type and an impossible sub tab, the page must still come up with a good chosen.
  ntf.clear_type();
  ntf.set_subtype(-7);
  receive(ntf);
  EXPECT_EQ(chosen(), "Whetstone");
}

TEST_F(MallTest, JumpsFollowTheTableAndItsLevels) {
  // A jump to an id that the table lacks is logged and opens nothing, not even an empty mall.
  ZQConfig::Instance().iMallMoneyMallID = 999;
  play(
      "tap uimainsystembutton uilist_activity/[main_subpackage]/button_activity\ntap uipackage "
      "button_addmoney");
  EXPECT_EQ(logged("not found mallid 999"), 1);
  EXPECT_FALSE(isShown("uimallmain"));
  play("tap uipackage button_addlockgold\nawait uimallshop text_iteminfoname: Pouch of Bound Gold");

  // A leftover Vip setting must not decide where the next jump lands: the button for more gold
  // sets it back to Recharge.
  uimallrecharge::Instance().emallrecharge = EMallRecharge::Vip;
  tap("uipackage", "button_addgold");
  EXPECT_TRUE(control("uimallmain", "toggle_recharge").GetToggleOn());
  EXPECT_FALSE(isShown("uimallshop"));
  EXPECT_EQ(uimallrecharge::Instance().emallrecharge, EMallRecharge::Recharge);
  EXPECT_EQ(text("uimallrecharge", "text_needmoney"), "60 more gold to the next level");
  play("vip 3\nwait 0.2");
  // The two texts are joined, so "3" also proves that the line about the next level is empty at
  // this level.
  EXPECT_EQ(text("uimallrecharge", "text_vip") + text("uimallrecharge", "text_needmoney"), "3");

  // Both ends of the jump's level range are inclusive, 10 to 120, unlike the maximum level of a
  // good. The mall is hidden at the start of each round, or a page left open by the round before
  // would pass for a successful jump.
  for (const auto& [level, opens] : {std::pair{9, false}, {10, true}, {120, true}, {121, false}}) {
    uimallmain::Instance().SetShow(false);
    role().setLevel(level);
    settle();
    uiitemsource::Instance().show(103);
    tap("uiitemsource", "uilist_source/[Mall]/button_source");
    EXPECT_EQ(isShown("uimallshop"), opens) << level;
    if (opens) {
      EXPECT_EQ(chosen(), "Great Healing Draught");
    }
  }

  play("level 30\nwait 0.2");
  // Server level 0 has to come first, while the shop is still hidden from the last round above.
  // After a successful jump the check for a refusal would prove nothing.
  for (const int serverLevel : {0, 1}) {
    ZQGameClient::Instance().setServerLevel(serverLevel);
    uimallmain::Instance().showByID(1);
    EXPECT_EQ(isShown("uimallshop"), serverLevel == 1);
  }
}

// Good 72 is on sub tab 5 but the jump names sub tab 3, so the wish stays pending until tab 5 is
// opened and then picks the second row. Closing the page drops the wish, and the same tap then
// falls back to the first row, Copper Ore.
TEST_F(MallTest, AJumpWaitsForItsGoodsUntilThePageHides) {
  stock(71, 201, 1);
  stock(72, 202, 2);
  open(EMallMain::Gold, 3, 72);
  tap("uimallshop", "toggle_type5");
  EXPECT_EQ(chosen(), "Iron Ore");

  open(EMallMain::Gold, 3, 72);
  tap("uimallmain", "button_close");
  uimallmain::Instance().show();
  tap("uimallshop", "toggle_type5");
  EXPECT_EQ(chosen(), "Copper Ore");
}

TEST_F(MallTest, ALateListLeavesThePageAndTheChoiceToTheBuyer) {
  stock(71, 201, 1);
  stock(72, 202, 2);
  // Good 90 does not exist yet, so this jump is still waiting when the buyer picks row 1, which is
  // good 72.
  open(EMallMain::Gold, 5, 90);
  choose(1);
  MallGetListAckG2C list;
  list.add_mallitemlist(stock(90, 211, 900));
  receive(list);
  // The answer carries good 90 alone, yet three rows are listed: an answer adds to the goods
  // already held and does not replace them.
  EXPECT_EQ(listed().size(), 3u);
  tap("uimallshop", "button_buy");

  // In the second round the buyer changes the sub tab by hand and picks no row. The late list must
  // not move the choice to good 90 here either, so good 71, the first row, is bought.
  open(EMallMain::Gold, 1);
  tap("uimallshop", "toggle_type5");
  receive(list);
  tap("uimallshop", "button_buy");
  EXPECT_THAT(requests<MallBuyReqC2G>(), ElementsAre("mallid: 72 count: 1", "mallid: 71 count: 1"));
}

// One piece costs 5 gold and the role has 20. The count stays at 1 when reduced, a typed 0 buys
// nothing, and a typed 150 is held at 99, which gives 99 x 5 = 495. Four pieces cost exactly 20,
// so the whole balance may be spent, and the same count turns red afterwards.
TEST_F(MallTest, GoldGoodsAreCountedAndPaid) {
  open(EMallMain::Gold, 3, 1);
  tap("uimallshop", "button_reduce");
  EXPECT_EQ(count(), "1");
  keyIn("uimallshop", "button_inputnum", "0");
  tap("uimallshop", "button_buy");
  keyIn("uimallshop", "button_inputnum", "150");
  tap("uimallshop", "button_plus");
  EXPECT_EQ(text("uimallshop", "text_needmoney"), red("495"));
  tap("uimallshop", "button_buy");
  EXPECT_TRUE(toast("short of gold"));
  keyIn("uimallshop", "button_inputnum", "4");
  tap("uimallshop", "button_buy");
  EXPECT_THAT(requests<MallBuyReqC2G>(), ElementsAre("mallid: 1 count: 4"));
  EXPECT_EQ(text("uimallbuydone", "text_buyitemname"), "Purse of Coins x4");
  EXPECT_EQ(text("uimallshop", "text_needmoney"), red("20"));
  EXPECT_THAT(screen("uinotification"), testing::Not(HasSubstr("You gain")));
}

// Answers carry no good, so they are matched to the buys in the order these were sent: Whetstone
// x1, Whetstone x2, Great Healing Draught x1. The refusal uses up the first of them, and only then
// does a success name the second.
TEST_F(MallTest, QuickBuysAreEachToldAsTheirOwn) {
  leaveUnanswered<MallBuyReqC2G>();
  open(EMallMain::Gold, 1);
  for (int tap = 0; tap < 2; ++tap) play("tap uimallshop button_buy");  // the second buys nothing
  tap("uimallshop", "button_plus");
  tap("uimallshop", "button_buy");
  choose(1);
  tap("uimallshop", "button_buy");
  MallBuyAckG2C refusal;
  refusal.set_errorcode(1);
  receive(refusal);
  EXPECT_FALSE(isShown("uimallbuydone"));
  receive(MallBuyAckG2C());
  EXPECT_EQ(text("uimallbuydone", "text_buyitemname"), "Whetstone x2");
  client->wait(2);
  // This answer comes 2 seconds after the window opened and restarts its time. It is therefore
  // still up after 4 seconds in all, and gone 3.2 seconds after this answer. The last answer
  // belongs to no buy and shows nothing.
  receive(MallBuyAckG2C());
  client->wait(2);
  EXPECT_THAT(screen("uimallbuydone"), HasSubstr("Great Healing Draught x1"));
  client->wait(1.2);
  receive(MallBuyAckG2C());
  EXPECT_FALSE(isShown("uimallbuydone"));
}

TEST_F(MallTest, APurchaseThatIsNeverAnsweredLendsItsNameToNoOther) {
  leaveUnanswered<MallBuyReqC2G>();
  // Two ways to lose an answer: 4 seconds of silence, or a short break in the connection. After
  // either, the first buy must be forgotten, or the next answer would carry the name of row 0.
  for (const char* meanwhile : {"wait 4", "hiccup\nwait 2"}) {
    open(EMallMain::Gold, 1);
    choose(0);
    play(std::string("tap uimallshop button_buy\n") + meanwhile);
    open(EMallMain::Gold, 1);
    choose(1);
    tap("uimallshop", "button_buy");
    receive(MallBuyAckG2C());
    EXPECT_EQ(text("uimallbuydone", "text_buyitemname"), "Great Healing Draught x1") << meanwhile;
    uimallbuydone::Instance().SetShow(false);
  }
}

TEST_F(MallTest, ASharedLimitDropsForAllEvenWhileHidden) {
  // Goods 71 and 72 share purchase id 9 and so one limit of 5. Buying 2 of the first leaves 3 on
  // both rows.
  SampleMall::Instance().left[9] = 5;
  stock(71, 201, 1).set_purchaseid(9);
  stock(72, 202, 2).set_purchaseid(9);
  open(EMallMain::Gold, 5);
  tap("uimallshop", "button_plus");
  tap("uimallshop", "button_buy");
  EXPECT_THAT(requests<PurchaseBuyReqC2G>(), ElementsAre("purchaseid: 9 count: 2"));
  EXPECT_THAT(listed("text_limitnumvalue"), ElementsAre("3", "3"));
  EXPECT_EQ(text("uimallbuydone", "text_buyitemname"), "Copper Ore x2");
  tap("uimallshop", "button_plus", 3);
  EXPECT_TRUE(toast("No more of these"));
  EXPECT_EQ(count(), "3");

  leaveUnanswered<PurchaseBuyReqC2G>();
  play("tap uimallshop button_buy\ntap uimallmain button_close");
  // The answer arrives while the mall is closed. It opens no window, but the 3 bought pieces are
  // still taken off, so row 1, which was not the one bought, is sold out on return.
  receive(PurchaseBuyAckG2C());
  EXPECT_FALSE(isShown("uimallbuydone"));
  open(EMallMain::Gold, 5);
  EXPECT_TRUE(sees("uimallshop", "uilist_goodslist/1/group_soldout"));
  tap("uimallshop", "button_buy");
  EXPECT_TRUE(toast("may not buy that many"));
  tap("uimallshop", "button_plus");
  EXPECT_EQ(count(), "0");

  MallGetListAckG2C changed;
  // The two goods now disagree about what is left, 6 and 3. One piece of good 71 is bought, and
  // both rows take its remainder, 6 - 1 = 5, where counting down each row by itself would leave 2
  // on the second.
  for (const auto& [id, left] : {std::pair{71, 6}, {72, 3}}) {
    MallItem goods = changed.add_mallitemlist();
    goods.copy(*std::ranges::find(SampleMall::Instance().goods, id, &MallItem::mallid));
    goods.set_validnum(left);
  }
  receive(changed);
  tap("uimallshop", "button_buy");
  receive(PurchaseBuyAckG2C());
  EXPECT_THAT(listed("text_limitnumvalue"), ElementsAre("5", "5")) << "what the bought ones have left";
}

TEST_F(MallTest, BuysThatWereLostWithTheConnectionTakeNoLaterAnswer) {
  leaveUnanswered<MallBuyReqC2G, PurchaseBuyReqC2G>();
  SampleMall::Instance().left[9] = 5;
  stock(71, 201, 1).set_purchaseid(9);
  stock(72, 202, 2);
  const auto buyBoth = [&](int more) {
    open(EMallMain::Gold, 5);
    // Row 1 is good 72, bought by a plain mall request, and row 0 is good 71, bought against its
    // limit. Both kinds of pending buy are thus on their way when the connection goes.
    for (const int row : {1, 0}) {
      choose(row);
      tap("uimallshop", "button_plus", more);
      tap("uimallshop", "button_buy");
    }
  };
  buyBoth(2);
  play("disconnect\nawait uichooserole\ntap uichooserole button_create\nawait uimainsystembutton\nwait 3");

  // The lost buys were for 3 pieces and these are for 2. An answer matched to a lost buy would say
  // x3 and leave 5 - 3 = 2 of the limit, not 3.
  buyBoth(1);
  receive(MallBuyAckG2C());
  EXPECT_EQ(text("uimallbuydone", "text_buyitemname"), "Iron Ore x2");
  receive(PurchaseBuyAckG2C());
  EXPECT_EQ(text("uimallbuydone", "text_buyitemname"), "Copper Ore x2");
  EXPECT_THAT(listed("text_limitnumvalue"), ElementsAre("3"));
}

TEST_F(MallTest, TheChoiceOutlivesANewListAndOldPricesDoNot) {
  stock(71, 201, 1);
  MallItem iron = stock(72, 202, 2);
  open(EMallMain::Gold, 5, 72);
  leaveUnanswered<MallGetListReqC2G>();
  requests<MallGetListReqC2G>();
  receive(MallRefreshItemListNtfG2C());
  EXPECT_THAT(requests<MallGetListReqC2G>(), ElementsAre("maintype: 1"));
  // Until the new list arrives the old prices are void: the balance reads "?", and both the count
  // and the sum read 0.
  EXPECT_EQ(text("uimallshop", "text_havemoney") + count() + text("uimallshop", "text_needmoney"), "?00");

  iron.set_price(3);
  iron.set_maxlevelrange(31);
  MallGetListAckG2C list;
  // Good 70 sorts ahead of the others and moves good 72 from row 1 to row 2, so the choice has to
  // be kept by id and not by row.
  list.add_mallitemlist(stock(70, 211, 9));
  list.add_mallitemlist(stock(71, 201, 1));
  list.add_mallitemlist(iron);
  receive(list);
  EXPECT_EQ(chosen() + " " + text("uimallshop", "text_needmoney"), "Iron Ore 3");

  // The new maximum of 31 is exclusive, so at level 31 the chosen good is no longer for sale.
  // Buying must send nothing, not even for a neighbour in the list.
  play("level 31\nwait 0.2");
  uimallshop::Instance().refresh();
  tap("uimallshop", "button_buy");
  EXPECT_THAT(requests<MallBuyReqC2G>(), IsEmpty());
}

TEST_F(MallTest, TheExchangeQuestionBuysWhatItAskedAbout) {
  open(EMallMain::BondGold, 1, 52);
  play("tap uimallshop button_buy\ntap uimessagebox button_cancel\nwait 1");
  EXPECT_THAT(requests<MallBuyReqC2G>(), IsEmpty());

  tap("uimallshop", "button_plus", 2);
  tap("uimallshop", "button_buy");
  // Three pieces at 5 cost 15. One gold gives 10, so the shortfall is rounded up to 2 whole gold,
  // which yield 20.
  EXPECT_THAT(screen("uimessagebox"), HasSubstr("20 of it with 2 gold"));
  // The choice changes while the question is open. OK must still buy what was asked about, good 52
  // three times.
  choose(0);
  play("tap uimessagebox button_ok\nwait 1");
  EXPECT_THAT(requests<MallBuyReqC2G>(), ElementsAre("mallid: 52 count: 3"));

  tap("uimallshop", "button_buy");
  // Consent holds only for the price that was shown and while the mall is open: OK buys nothing
  // after the price has changed, nor once the page is hidden.
  std::ranges::find(usual, 51, &MallItem::mallid)->set_price(40);
  receive(MallRefreshItemListNtfG2C());
  play("wait 0.2\ntap uimessagebox button_ok\nwait 1\ntap uimallshop button_buy");
  uimallmain::Instance().SetShow(false);
  tap("uimessagebox", "button_ok");
  EXPECT_THAT(requests<PurchaseBuyReqC2G>(), IsEmpty());
}

TEST_F(MallTest, TheConfirmationHasNoWayInAndActsOnOKOnly) {
  EXPECT_FALSE(ZQOpenUIAction::Instance().open("uimallconfirm"));
  std::string confirmed;
  for (const std::string button : {"button_cancel", "button_ok", "button_close"}) {
    // The button is captured by value, so the collected text tells which round's callback ran.
    // Being exactly "button_ok" at the end, it shows one call in three rounds.
    uimallconfirm::Instance().show("gold", "Buy the robe?", 18, [&, button] { confirmed += button; });
    EXPECT_EQ(control("uimallconfirm", "image_icon").image(), "gold");
    EXPECT_EQ(text("uimallconfirm", "text_message") + text("uimallconfirm", "text_price"), "Buy the robe?18");
    tap("uimallconfirm", button);
    EXPECT_FALSE(isShown("uimallconfirm"));
  }
  EXPECT_EQ(confirmed, "button_ok");
}

TEST_F(MallTest, FashionIsTriedOnPieceByPieceAndOnlyBoughtForOnesOwnSex) {
  stock(71, 4103, 1).set_fashionid("1103");
  // The ids are separated by semicolons. The empty entry and 7777 put nothing on the model, and
  // they do not stop 1403 behind them from being used.
  stock(72, 4102, 1).set_fashionid("1202;;7777;1403");
  stock(73, 4203, 1).set_fashionid("3303;2103");
  open(EMallMain::Gold, 5);
  const HeadlessModel& model = control("uimallshop", "uiactor_fashionpreview").model;
  const auto worn = [&] {
    return model.parts.at(ZQAvatarPart::Armour) + " " + model.parts.at(ZQAvatarPart::Hair);
  };
  EXPECT_FALSE(sees("uimallshop", "group_checkout"));
  choose(1);
  // The armour comes from good 71, chosen when the page opened: pieces for the same sex add up
  // until they are reverted.
  EXPECT_EQ(worn() + " " + model.emotion, "fashion_1103 fashion_1202 fashion_1403");
  tap("uimallshop", "button_revert");
  EXPECT_EQ(worn(), "armour_1m hair_1m");

  choose(2);
  // A piece for the other sex changes the body as well, so the hair falls back to that body's own.
  // The way back to row 0 does the same in reverse.
  EXPECT_EQ(worn(), "fashion_2103 hair_1f");
  EXPECT_TRUE(sees("uimallshop", "uilist_goodslist/2/image_sex_illegal"));
  EXPECT_FALSE(sees("uimallshop", "uilist_goodslist/1/image_sex_illegal"));
  tap("uimallshop", "button_buy");
  EXPECT_TRUE(toast("other sex"));
  choose(0);
  EXPECT_EQ(worn(), "fashion_1103 hair_1m");
  tap("uimallshop", "button_buy");
  EXPECT_THAT(requests<MallBuyReqC2G>(), ElementsAre("mallid: 71 count: 1"));

  choose(1);
  tap("uimallmain", "button_close");
  open(EMallMain::Gold, 5);
  const HeadlessModel& fresh = control("uimallshop", "uiactor_fashionpreview").model;
  // The hair tried on before the page was closed is gone when it opens again.
  EXPECT_THAT(fresh.parts, testing::Contains(testing::Pair(ZQAvatarPart::Hair, "hair_1m")));

  uimallfashionpreview::Instance().show("1202");
  const HeadlessModel& large = control("uimallfashionpreview", "uiactor_fashionpreview").model;
  EXPECT_EQ(large.parts.at(ZQAvatarPart::Hair), "fashion_1202");
  tap("uimallfashionpreview", "button_default");
  EXPECT_EQ(large.parts.at(ZQAvatarPart::Hair), "hair_1m");
}

}  // namespace
}  // namespace zq

/*
 * Drives the shop dialog as a player would and checks what it shows and what it sends. A test
 * opens the dialog through open(), taps its controls, then reads the rows with listed() and the
 * outgoing messages with requests(). The latter returns what was sent since its last call for the
 * same message, so a bare call discards earlier traffic. The second fixture swaps in a generated
 * table of thirty goods before the login, for scrolling and for totals beyond 32 bits.
 */
#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "item/uiitemsource.h"
#include "protocol/mall_protocol.h"
#include "support/GameTables.h"
#include "task/uinpctalk.h"
#include "trade/TradeTest.h"
#include "trade/ZQShop.h"
#include "trade/uishop.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

constexpr int kPedlar = 5;

class ShopTest : public TradeTest {
 protected:
  // Without goods the shop offers what its type and the server level allow. The chosen value is a
  // goods id, not a row.
  void open(int type, const std::optional<std::vector<int>>& goods = std::nullopt,
            std::optional<int> chosen = std::nullopt) {
    uishop::Instance().show(type, goods, chosen);
    settle();
  }
  static std::vector<std::string> listed(const std::string& child = "text_money") {
    return column("uishop", "uilist_items", child);
  }
  static std::string chosen() { return text("uishop", "text_now_name"); }
  static std::string count() { return text("uishop", "text_chosencount"); }
};

TEST_F(ShopTest, EachWayInOffersAndChoosesItsGoods) {
  uiitemsource::Instance().show(201);
  tap("uiitemsource", "uilist_source/[Pedlar]/button_source");
  EXPECT_THAT(listed(), ElementsAre("20", "150", "15", "900"));
  EXPECT_EQ(chosen(), "Copper Ore");

  // The given order is kept and ids that can't be offered drop out: only 504 (900) and 501 (20)
  // remain, and the first of them becomes the choice.
  open(kPedlar, std::vector{504, 9999, 505, 22002, 501});
  EXPECT_THAT(listed(), ElementsAre("900", "20"));
  EXPECT_EQ(chosen(), "Tempering Flux");
  open(kPedlar, std::vector<int>());
  EXPECT_THAT(listed(), IsEmpty()) << "an arena group may have nothing to sell";

  // Discards the requests of the openings above, so that the check below sees just the next two.
  requests<PurchaseListReqC2G>();
  ZQActorMain::Instance().setDestShopType(3);
  ZQActorMain::Instance().setDestShopID(302);
  // A destination noted on the actor beats the arguments: type 3 and goods 302 win over 5 and 501.
  // This opening uses it up, so the next one asks for type 5.
  open(kPedlar, std::nullopt, 501);
  EXPECT_EQ(chosen(), "Recast Stone");
  ZQOpenUIAction::Instance().openUI(2, {kPedlar, 0, 502});
  EXPECT_EQ(chosen(), "Great Healing Draught");
  EXPECT_THAT(requests<PurchaseListReqC2G>(), ElementsAre("shoptype: 3", "shoptype: 5"));

  // Walked to a shopkeeper, and left him without a look at his goods.
  ZQActorMain::Instance().setDestShopType(3);
  uinpctalk::Instance().showScriptNpc(103);
  tap("uinpctalk", "button_close");
  // Closing the talk has dropped the destination, or type 3 would take the pedlar's place here.
  open(kPedlar);
  EXPECT_EQ(chosen(), "Small Healing Draught");

  tap("uishop", "button_close");
  open(220);
  EXPECT_TRUE(toast("members of a league"));
  EXPECT_FALSE(isShown("uishop"));
}

TEST_F(ShopTest, BothBoundsOfTheServerLevelAreInclusive) {
  // One of the goods starts at level 50, and 999 is the last level at which the shop has something
  // to offer.
  for (const auto& [level, offered] : {std::pair{49, 4}, {50, 5}, {999, 5}, {1000, 0}}) {
    ZQGameClient::Instance().setServerLevel(level);
    open(kPedlar);
    EXPECT_EQ(listed().size(), offered) << level;
  }
}

TEST_F(ShopTest, AChoiceThatIsNotOfferedBuysNothing) {
  open(kPedlar);
  tap("uishop", "button_close");
  // Goods 501 belong to the pedlar and not to type 3, so there is no choice: the name is empty and
  // the price 0, checked as one joined text.
  open(3, {}, 501);
  tap("uishop", "button_buy");
  EXPECT_THAT(requests<ShopBuyReqC2G>(), IsEmpty());
  EXPECT_EQ(chosen() + text("uishop", "text_moneyprice"), "0");
}

TEST_F(ShopTest, ThePriceIsCheckedInTheGoodsOwnCurrency) {
  open(kPedlar);
  // The count ends at 1000, as 1000 * 20 = 20000 shows. The price is red because the player has
  // 2500.
  keyIn("uishop", "button_num", "9999");
  EXPECT_EQ(text("uishop", "text_moneyprice"), red("20000"));
  tap("uishop", "button_buy");
  EXPECT_TRUE(toast("You need more of this: Money."));
  // 125 * 20 is exactly the 2500 owned, the highest count that can still be paid.
  keyIn("uishop", "button_num", "125");
  tap("uishop", "button_buy");
  EXPECT_THAT(requests<ShopBuyReqC2G>(), ElementsAre("shopid: 501 count: 125"));
  EXPECT_EQ(text("uishop", "text_mymoneyprice") + text("uishop", "text_moneyprice"), "0" + red("2500"));

  open(12, {}, 1202);
  EXPECT_EQ(text("uishop", "text_mymoneyprice"), "20");
  EXPECT_FALSE(sees("uishop", "uilist_items/0/image_sex_illegal"));
  EXPECT_TRUE(sees("uishop", "uilist_items/1/image_sex_illegal"));
  tap("uishop", "button_buy");
  EXPECT_TRUE(toast("other sex"));
  EXPECT_THAT(requests<ShopBuyReqC2G>(), IsEmpty());
}

TEST_F(ShopTest, LimitsComeFromTheServerAndDropWithEachAnswer) {
  // The sample server keeps quiet on limits, so the test decides when each answer comes.
  leaveUnanswered<PurchaseListReqC2G, PurchaseBuyReqC2G>();
  open(kPedlar, {}, 502);
  // Until limits arrive, limited goods count as sold out, and neither adding nor buying has an
  // effect.
  EXPECT_TRUE(sees("uishop", "uilist_items/1/group_soldout"));
  play("tap uishop button_add\ntap uishop button_buy");
  EXPECT_EQ(count(), "0");

  PurchaseListAckG2C list;
  list.set_shoptype(kPedlar);
  // Purchase id 1 stands for goods 502 in row 1, id 2 for goods 504 in row 3.
  for (const auto& [id, left] : {std::pair{1, 7}, {2, 4}}) {
    PurchaseItem limit = list.add_purchaselist();
    limit.set_purchaseid(id);
    limit.set_validnum(left);
  }
  receive(list);
  EXPECT_EQ(count(), "1");
  tap("uishop", "button_add", 9);
  EXPECT_EQ(count(), "7");
  tap("uishop", "button_sub", 4);
  // Four taps on buy give three requests: the second tap, with the count still at 3, sends
  // nothing.
  play(
      "tap uishop button_buy\ntap uishop button_buy\ntap uishop button_add\ntap uishop button_buy\ntap "
      "uishop "
      "uilist_items/3/toggle_chosen\ntap uishop button_buy");
  EXPECT_THAT(requests<PurchaseBuyReqC2G>(),
              ElementsAre("purchaseid: 1 count: 3", "purchaseid: 1 count: 4", "purchaseid: 2 count: 1"));
  play("tap uishop button_add");
  PurchaseBuyAckG2C refusal;
  refusal.set_errorcode(1);
  // Answers are matched to requests in the order sent. The first takes 3 from 7, the refusal
  // leaves the 4 as it is, and the last takes 1 from 4.
  for (const auto& answer : {PurchaseBuyAckG2C(), refusal, PurchaseBuyAckG2C()}) receive(answer);
  EXPECT_THAT(listed("text_store"), ElementsAre("", "4", "", "3"));
  EXPECT_EQ(count(), "1");

  requests<PurchaseListReqC2G>();
  // With no request left to match, an answer makes the shop ask for the whole list again.
  receive(PurchaseBuyAckG2C());
  EXPECT_THAT(requests<PurchaseListReqC2G>(), ElementsAre("shoptype: 5"));
  list.clear_purchaselist();
  receive(list);
  EXPECT_THAT(listed("text_store"), ElementsAre("", "0", "", "0"));
}

// Goods 502 refill daily at 05:00 and 504 on Mondays at 05:00, so Sunday 11:30 leaves just under
// 17h30m. The clock has run on a little by the time of the check, hence 29m59s and not 30m.
TEST_F(ShopTest, TheRefillIsToldByItsKind) {
  const struct {
    const char* time;
    int goods;
    const char* told;
  } cases[] = {{"2026-03-12 04:30", 502, "Restocked in 29m59s"},
               {"2026-03-12 05:00", 502, "Restocked in 23h59m"},
               {"2026-03-15 11:30", 504, "Restocked in 17h29m"},
               {"2026-03-16 05:30", 504, "Restocked in 6d23h"},
               {"2026-03-16 06:00", 302, "Restocked every month"}};
  for (const auto& one : cases) {
    play(std::string("clock ") + one.time + "\nwait 0.2");
    open(kPedlar, std::vector{one.goods});
    EXPECT_EQ(control("uishop", "text_store").GetText(), one.told);
  }
  open(kPedlar, std::vector{501});
  EXPECT_FALSE(control("uishop", "text_store").IsActive());
}

class LongShopTest : public ShopTest {
 protected:
  // The constructor runs before SetUp, so the log-in already meets the replaced table.
  LongShopTest() {
    std::string rows = "iShopID,iShopType,iItem,iCurrency,iNum,iServerLevelmax\n";
    for (int id = 1; id <= 30; ++id)
      rows += formatText("%d,5,201,1,%d,999\n", id, id == 30 ? 1 << 30 : id * 3);
    start(packTablesOverSample("longshop", {{"item/shopcenter", rows}}));
  }
};

TEST_F(LongShopTest, ScrollingKeepsChoiceAndCountAndTotalsDoNotOverflow) {
  open(kPedlar, {}, 20);
  EXPECT_EQ(control("uishop", "uilist_items").centredRow, 19);
  tap("uishop", "button_add", 2);
  // Scrolling reuses the row controls for other goods. Choice and count must therefore belong to
  // the goods and not to a control, and survive the refresh too.
  for (const int row : {0, 15, 22}) control("uishop", "uilist_items").scrollToRow(row);
  uishop::Instance().refresh();
  tap("uishop", "button_buy");
  EXPECT_THAT(requests<ShopBuyReqC2G>(), ElementsAre("shopid: 20 count: 3"));

  open(kPedlar, {}, 30);
  // Four pieces at 2^30 make 2^32, which would wrap to 0 in 32 bits and look affordable.
  tap("uishop", "button_add", 3);
  EXPECT_EQ(text("uishop", "text_moneyprice"), red("4294967296"));
}

}  // namespace
}  // namespace zq

/*
 * Checks the VIP state, the window of levels and the purchase of action points against answers
 * played by the test. tell() puts the client into a known state as the server would, and
 * privileges() reads the level's benefits in one go. Other tests hand acknowledgements to the
 * client and compare the counters, the notices on screen and the requests before and after. The
 * last fixture replaces the tables with nearly empty ones to see which values the code falls back
 * on.
 */
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "protocol/other_protocol.h"
#include "protocol/vip_protocol.h"
#include "support/GameTables.h"
#include "trade/TradeTest.h"
#include "trade/ZQVip.h"
#include "trade/uiapbuy.h"
#include "trade/uivip.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

class VipTest : public TradeTest {
 protected:
  static ZQVip& vip() { return ZQVip::Instance(); }
  // Awards is a bit mask with one bit for each level, arenaBought counts purchases already made,
  // while dungeonLeft counts those still open.
  void tell(int level, std::uint32_t awards, int arenaBought, int dungeonLeft) {
    VIPInfoAckG2C ack;
    VIPInfo info = ack.mutable_vipinfo();
    info.set_viplevel(level);
    info.set_awardstate(awards);
    info.set_arenatimebuy(arenaBought);
    info.set_ectypeequipbuy(dungeonLeft);
    receive(ack);
  }
  // The one flag among the numbers becomes 0 or 1 here, which is why it can be compared with true
  // and false.
  static std::vector<int> privileges() {
    return {vip().getEctypeEquipBuy(),     vip().getApBuy(),         vip().getVipDonateTimes(),
            vip().getEmoticonStorage(),    vip().getOfflineExpVip(), vip().getTransmitLevelNeed(),
            vip().getTransmitedLevelNeed()};
  }
};

TEST_F(VipTest, PrivilegesFollowTheLevelAndFallBackWithoutARow) {
  play("vip 3\nwait 0.2");
  EXPECT_THAT(privileges(), ElementsAre(4, 5, 8, 40, true, 1, 2));
  // With an argument the result no longer follows the player's own level: 4 and 6 instead of the 1
  // and 2 above.
  EXPECT_EQ(vip().getTransmitLevelNeed(1), 4);
  EXPECT_EQ(vip().getTransmitedLevelNeed(0), 6);
  // Level 9 has no row, so the defaults apply. The 3 dungeon purchases told by the server count
  // for nothing then, and 0 are left.
  tell(9, 0, 0, 3);
  EXPECT_THAT(privileges(), ElementsAre(0, 0, 2, 20, false, 5, 5));
  EXPECT_EQ(vip().getEctypeEquipBuyLeft(), 0);
}

TEST_F(VipTest, PurchasesAreBookedOnWhatTheServerTold) {
  // Nothing is known before the server's first answer, so nothing is left to buy, yet requests can
  // already be sent.
  EXPECT_EQ(vip().getArenaTimeBuyLeft(), 0);
  vip().reqBuyArenaTime(2);
  vip().reqBuyVipBag(3);
  EXPECT_THAT(requests<BuyArenaTimeReqC2G>(), ElementsAre("time: 2"));
  EXPECT_THAT(requests<BuyVipBagReqC2G>(), ElementsAre("viplevel: 3"));
  // Bits 1 and 2 mark the awards of levels 1 and 2 as fetched.
  tell(2, 0b110, 1, 6);

  BuyArenaTimeAckG2C bought;
  bought.set_time(3);
  server().send(bought);
  EXPECT_TRUE(toast("The purchase is made."));
  // The message is reused with its time of 3, so only the result differs. After one success and
  // this refusal one purchase is left, and the second success uses it up.
  bought.set_result(8);
  receive(bought);
  EXPECT_EQ(vip().getArenaTimeBuyLeft(), 1);
  EXPECT_EQ(ZQArena::Instance().nArenaChallengeCount, 3);
  bought.clear_result();
  receive(bought);
  EXPECT_EQ(vip().getArenaTimeBuyLeft(), 0);

  // Only level 4 may be added: 3 is refused, and 32 and -1 lie outside a mask of 32 bits, where a
  // plain shift would be undefined.
  for (const auto& [result, level] : {std::pair{0, 4}, {8, 3}, {0, 32}, {0, -1}}) {
    BuyVipBagAckG2C bag;
    bag.set_result(result);
    bag.set_viplevel(level);
    receive(bag);
  }
  std::vector<int> had;
  // The loop runs past both ends of the mask, so a level that wrapped round to another bit would
  // show up.
  for (int level = -1; level < 40; ++level)
    if (vip().getHadAward(level)) had.push_back(level);
  EXPECT_THAT(had, ElementsAre(1, 2, 4));

  EXPECT_EQ(vip().getEctypeEquipBuyLeft(), 6);
  // This notice carries the new number left and not a difference, so 6 simply becomes 5.
  EquipEctypeVipTimeNtfG2C left;
  left.set_time(5);
  receive(left);
  EXPECT_EQ(vip().getEctypeEquipBuyLeft(), 5);
  vip().reset();
  // After a reset there is no state to update, and the notice must not create one.
  receive(left);
  EXPECT_FALSE(vip().clientVIPData);
}

TEST_F(VipTest, ARefusalThatHasNoNameIsStillTold) {
  BuyVipBagAckG2C bag;
  // A granted bag is booked without the notice that a purchase of arena time brings.
  receive(bag);
  EXPECT_THAT(screen("uinotification"), testing::Not(HasSubstr("The purchase is made.")));
  bag.set_result(8);
  server().send(bag);
  EXPECT_TRUE(toast("an unknown error"));

  // The first notice has to be gone, or the last check would be met by the old text. That is why
  // its absence is asserted.
  client->wait(10);
  ASSERT_THAT(screen("uinotification"), testing::Not(HasSubstr("an unknown error")));
  BuyArenaTimeAckG2C challenges;
  challenges.set_result(8);
  server().send(challenges);
  EXPECT_TRUE(toast("an unknown error"));
}

TEST_F(VipTest, TheWindowOfLevelsHasNoWayInAndItsRequestNoTypeId) {
  EXPECT_FALSE(ZQOpenUIAction::Instance().open("uivip"));
  uivip::Instance().SetShow(true);
  // No earlier call has moved the count on, so this is the total so far, with one request for the
  // opening.
  EXPECT_EQ(requests<VIPInfoReqC2G>().size(), 1);
  EXPECT_THAT(column("uivip", "uilist_level", "text_level"), ElementsAre("VIP 0", "VIP 1", "VIP 2", "VIP 3"));
  EXPECT_THAT(column("uivip", "uilist_level/2/uilist_privilege", "text_privilege"),
              ElementsAre("Three more purchases of action points", "More offline experience"));
  EXPECT_THAT(column("uivip", "uilist_level/2/uilist_award", "text_num"), ElementsAre("3", "10"));
  EXPECT_FALSE(sees("uivip", "uilist_level/0/button_fetch"));
  tap("uivip", "uilist_level/2/button_fetch");
  EXPECT_EQ(logged("cant find type for proto! Proto: FetchVIPAwardReqC2G"), 1);
}

TEST_F(VipTest, ActionPointsArePricedInTurnAndAnUnsentPurchaseIsNotPassedOff) {
  // The order is points owned, purchases in total, purchases left, price of the next one and
  // points it brings.
  const auto shown = [] {
    std::vector<std::string> texts;
    for (const char* name : {"text_leftap", "text_totaltimes", "text_lefttimes", "text_spend", "text_apget"})
      texts.push_back(text("uiapbuy", name));
    return texts;
  };
  uiapbuy::Instance().SetShow(true);
  EXPECT_THAT(shown(), ElementsAre("0", "3", "3", "100", "60"));
  EXPECT_FALSE(sees("uiapbuy", "text_vip"));
  tap("uiapbuy", "button_buy");
  EXPECT_TRUE(toast("an unknown error"));
  client->wait(1);
  EXPECT_TRUE(isShown("uiapbuy"));

  // VIP 2 adds 3 to the basic 3 purchases. With 6 bought none is left, though the price shown has
  // risen to 400.
  play("vip 2\nwait 0.2");
  APBuyInfoNtfG2C info;
  info.set_ap(45);
  info.set_boughttime(6);
  ZQActorHandler::Instance().onAPBuyInfoNtfG2C(info);
  EXPECT_TRUE(toast("You gain 45 action points."));
  EXPECT_THAT(shown(), ElementsAre("45", "6", "0", "400", "60"));
  EXPECT_EQ(text("uiapbuy", "text_vip"), "VIP 2 may buy 3 more.");
  tap("uiapbuy", "button_buy");
  EXPECT_TRUE(toast("all of today's purchases"));
  // 2500 less 2101 leaves 399, one short of the price. The purchases are still used up, so the
  // money is checked before the daily number.
  play("take 1 2101\nwait 0.2\ntap uiapbuy button_buy");
  EXPECT_TRUE(toast("short of money"));

  ZQActorHandler::Instance().onAPBuyAckG2C(APBuyAckG2C());
  EXPECT_TRUE(toast("Your action points are topped up."));

  // The offset is signed, but the notice names its size and says spend instead of gain.
  APNtfG2C spent;
  spent.set_ap(38);
  spent.set_offset(-7);
  ZQActorHandler::Instance().onAPNtfG2C(spent);
  EXPECT_TRUE(toast("You spend 7 action points."));
  EXPECT_EQ(ZQActorMain::Instance().getAP(), 38);
}

class BareVipTest : public VipTest {
 protected:
  // The only VIP row is for level 2 and has just the arena column, and the price table has
  // headings but no rows.
  BareVipTest() {
    start(packTablesOverSample("barevip", {{"vip/vip", "iVipLv,iBuyArenaTime\n2,9\n"},
                                           {"config", "iAPBuyTimes,iBuyArenaTimeLimit\n3,0\n"},
                                           {"ectype/apbuy", "iAPBuyOrder,iAPBuyMoney\n"}}));
  }
};

TEST_F(BareVipTest, MissingRowsAndSettingsDoNoHarm) {
  EXPECT_EQ(vip().getEmoticonStorage(), 0);
  tell(2, 0, 2, 0);
  // The row allows 9 and 2 are bought, so 7 are left.
  EXPECT_EQ(vip().getArenaTimeBuyLeft(), 7);
  uiapbuy::Instance().SetShow(true);
  // Without a price row the price stays blank, and a tap on buy must not even try to send.
  EXPECT_EQ(text("uiapbuy", "text_spend"), "");
  tap("uiapbuy", "button_buy");
  EXPECT_EQ(logged("APBuyReqC2G"), 0);
}

}  // namespace
}  // namespace zq

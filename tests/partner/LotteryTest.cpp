/*
 * Drives the partner lottery's dialogs through scripted taps and waits, and checks both what they
 * show and which draw requests reach the test server. A tap on a card starts an animation, and the
 * request goes out only after it, so the scripts wait about three seconds before counting. A
 * result message then leads through one reveal per partner to the closing list. Several tests put
 * their own handlers on the server to delay, empty or withhold its answers. The requests it has
 * recorded add up until forget is called.
 */
#include "PartnerTest.h"
#include "headless/HeadlessEffects.h"
#include "partner/ZQPartnerLottery.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

const std::string kCards = "uipartnerlottery", kReveal = "uipartnershow", kResult = "uipartnerlotteryshow";

class PartnerLotteryTest : public PartnerTest {
 protected:
  void open() {
    ZQOpenUIAction::Instance().open(kCards);
    settle();
  }
  // Puts each pair of partner id and number into a pack of its own. The local record `won` acts as
  // a handle: its setters write into the entry just added to `result`. An empty list gives a
  // result without packs, which leads straight to the closing list.
  static ParterLotteryResultNtfG2C resultOf(const std::vector<std::pair<int, int>>& partners) {
    ParterLotteryResultNtfG2C result;
    for (const auto& [id, num] : partners) {
      PartnerLotteryPartner won = result.add_packs().add_partners();
      won.set_partnerid(id);
      won.set_num(num);
    }
    return result;
  }
};

TEST_F(PartnerLotteryTest, AFreeDrawGoesBeforeATicketAndThatBeforeThePrice) {
  open();
  PartnerLotteryInfoNtfG2C info;
  PartnerLotteryInfo tavern = info.add_infos();
  tavern.set_lotteryid(1);
  tavern.set_freetimes(2);
  tavern.set_freelefttime(10);
  receive(info);
  // Taking 1501 of item 1 leaves less than the 1000 that the first card costs, so its price turns
  // red. Two free draws remain, but they don't count while their countdown runs, and the red tip
  // stays off.
  play("take 1 1501\nwait 2.5");
  EXPECT_EQ(text(kCards, "text_countdown1"), "Free in 0m9s");
  EXPECT_EQ(text(kCards, "text_coin1"), red("x 1000"));
  EXPECT_EQ(text(kCards, "text_coin3"), red("0/1"));
  EXPECT_FALSE(sees(kCards, "text_countdown2") || sees(kCards, "image_redpoint1"));
  EXPECT_FALSE(ZQPartnerLottery::Instance().isShowRedTip());
  play("tap uipartnerlottery button_card1\ntap uipartnerlottery button_card2");
  EXPECT_TRUE(toast("You are short of money.") && toast("You are short of bound gold."));

  // Three tickets now stand in for the price on the first card, which reads 3/1: three held, one
  // needed. The 50 of item 3 are exactly the second card's price, yet only the ticket lights a red
  // point.
  play("give 15401 3\ngive 3 50\nwait 1.5");
  EXPECT_EQ(text(kCards, "text_coin1"), "3/1");
  EXPECT_EQ(control(kCards, "image_coin1").image(), "icon_item_15401");
  EXPECT_EQ(std::tuple(text(kCards, "text_coin2"), text(kCards, "text_lockgold")), std::tuple("x 50", "50"));
  EXPECT_TRUE(sees(kCards, "image_redpoint1") && !sees(kCards, "image_redpoint2"));
  EXPECT_TRUE(ZQPartnerLottery::Instance().isShowRedTip());
  // The tickets go after the card has turned free, so the tip that stays lit can only come from
  // the free draw.
  play("await uipartnerlottery text_coin1: Free\ntake 15401\nwait 0.2");
  EXPECT_TRUE(ZQPartnerLottery::Instance().isShowRedTip());
  // The two taps above were refused on the client, before anything was sent.
  EXPECT_THAT(sent<PartnerLotteryReqC2G>(), IsEmpty());
}

TEST_F(PartnerLotteryTest, ADrawIsSentOnceAfterItsAnimationUnlessTheCardsAreGone) {
  // 100 bound gold pays for exactly two draws of the second card at 50 each, so the third try
  // below is refused.
  give(3, 100);
  open();
  // Closing the cards one second into the animation drops the draw. The three seconds after it
  // would be enough for a forgotten one to be sent.
  play("tap uipartnerlottery button_card1\nwait 1\ntap uipartnerlottery button_close\nwait 3");
  open();
  // The second tap takes over from the first: the second card's effect is the one playing, and 2.3
  // seconds in nothing has been sent yet.
  play("tap uipartnerlottery button_card1\ntap uipartnerlottery button_card2\nwait 2.3");
  EXPECT_EQ(control(kCards, "fx_ui_partnershow_2").animator(), "baozha");
  EXPECT_THAT(sent<PartnerLotteryReqC2G>(), IsEmpty());
  play("await uipartnershow Bram\ntap uipartnershow button_next");
  play("tap uipartnerlotteryshow button_again\nawait uipartnerlotteryshow Hide Scrap");
  EXPECT_FALSE(sees(kResult, "image_line"));
  play("tap uipartnerlotteryshow button_again");
  EXPECT_TRUE(toast("You are short of bound gold.") && isShown(kResult));
  const auto draws = sent<PartnerLotteryReqC2G>();
  ASSERT_EQ(draws.size(), 2u);
  // The draw repeated from the result list keeps the type of the card it came from, here 2, and
  // asks for one draw.
  EXPECT_EQ(std::pair(draws[1].type(), draws[1].time()), std::pair(2, 1));
  play("tap uipartnerlotteryshow button_close");
  EXPECT_EQ(HeadlessUI::Instance().dialog(kCards)->played.back(), "fx_ui_uipartnerlottery_2_return");
}

TEST_F(PartnerLotteryTest, ADrawThatTheCardCallsFreeIsNeverPaidFor) {
  open();
  role().give(1, 5000);
  // Draws get no result here, so only the lottery info can tell the client whether the next one is
  // free.
  server().on<PartnerLotteryReqC2G>([](const auto&) {});
  // Each round taps twice on a card that says Free. Info after 0.5 seconds that names a 900 second
  // countdown arrives during the second animation and stops that draw. With a countdown of 0 the
  // draw is still free, and both are sent. Info after 4 seconds comes too late for the second
  // animation, and the second draw must still not go out.
  for (const auto& [answerAfter, refused] : {std::pair{0.5, false}, {0.5, true}, {4.0, false}}) {
    play("freedraws\nawait uipartnerlottery text_coin1: Free");
    PartnerLotteryInfoNtfG2C info;
    PartnerLotteryInfo tavern = info.add_infos();
    tavern.set_lotteryid(1);
    tavern.set_freetimes(1);
    tavern.set_freelefttime(refused ? 0 : 900);
    server().on<PartnerLotteryInfoReqC2G>([=](const auto&) { server().send(info, answerAfter); });
    // Clears the recorded requests, so that the counts below belong to this round alone.
    server().forget();
    play("tap uipartnerlottery button_card1\nwait 2.7\ntap uipartnerlottery button_card1\nwait 5");
    EXPECT_EQ(sent<PartnerLotteryReqC2G>().size(), refused ? 2u : 1u) << answerAfter;
    if (refused) continue;
    EXPECT_EQ(text(kCards, "text_coin1"), "x 1000");
    // The card now shows its price, so this tap accepts it and the draw is sent. The 5000 given at
    // the start covers it.
    play("tap uipartnerlottery button_card1\nwait 3.5");
    EXPECT_EQ(sent<PartnerLotteryReqC2G>().size(), 2u) << "now the price was agreed to";
  }
}

TEST_F(PartnerLotteryTest, TheDrawAfterAFreeOneIsPaidFor) {
  open();
  play("give 1 1000\nfreedraws\nawait uipartnerlottery text_coin1: Free");
  // The result has no partners to reveal, and the info names no lottery at all. The client must
  // not take the used free draw for one still open, nor hold back the next, which the 1000 given
  // above can pay for.
  server().on<PartnerLotteryReqC2G>([](const auto&) { server().send(resultOf({})); });
  server().on<PartnerLotteryInfoReqC2G>([](const auto&) { server().send(PartnerLotteryInfoNtfG2C()); });
  play("tap uipartnerlottery button_card1");
  ASSERT_TRUE(client->waitUntil(5, [] { return isShown(kResult); }));
  play("wait 0.1\ntap uipartnerlotteryshow button_again\nwait 3");
  EXPECT_EQ(sent<PartnerLotteryReqC2G>().size(), 2u);
}

TEST_F(PartnerLotteryTest, ALostAnswerDoesntKeepTheFreeDrawsAway) {
  open();
  play("freedraws\nawait uipartnerlottery text_coin1: Free");
  server().on<PartnerLotteryReqC2G>([](const auto&) {});
  server().on<PartnerLotteryInfoReqC2G>([](const auto&) {});
  play("tap uipartnerlottery button_card1\nwait 5");
  server().on<PartnerLotteryInfoReqC2G>([](const auto&) {
    PartnerLotteryInfoNtfG2C info;
    PartnerLotteryInfo tavern = info.add_infos();
    tavern.set_lotteryid(1);
    tavern.set_freetimes(1);
    server().send(info);
  });
  // With the first draw and its info unanswered, the client can't know whether the next is free.
  // Of these two taps just one becomes a draw, once fresh info has said that it is free, which
  // makes two requests from three taps.
  play("tap uipartnerlottery button_card1\nwait 5\ntap uipartnerlottery button_card1\nwait 5");
  EXPECT_EQ(sent<PartnerLotteryReqC2G>().size(), 2u);
}

TEST_F(PartnerLotteryTest, EachPartnerWonIsPresentedBeforeTheList) {
  // Sable is won twice and is presented twice. No partner has the id 999, so that entry is passed
  // over.
  ParterLotteryResultNtfG2C result = resultOf({{Sable, 2}, {999, 1}, {Corvin, 1}});
  // The grade with no souls must not get a row in the list. Only the six of grade 2 show, as Clear
  // Soul.
  for (const auto& [grade, count] : {std::pair{1, 0}, {2, 6}}) {
    PartnerSoulData souls = result.add_addcommonsoullist();
    souls.set_partnerid(grade);
    souls.set_soulnum(count);
  }
  receive(result);
  for (const std::string name : {"Sable", "Sable", "Corvin"}) {
    EXPECT_EQ(text(kReveal, "text_partnername"), name);
    EXPECT_EQ(sees(kReveal, "image_bgbig"), name == "Corvin");
    // Compares a count with a bool, so it asks for exactly one voice at both of Sable's turns, not
    // two at the second, and for none once Corvin follows.
    EXPECT_EQ(HeadlessEffects::Instance().count("voice_sable"), name == "Sable");
    EXPECT_FALSE(isShown(kResult));
    play("tap uipartnershow button_next");
  }
  EXPECT_THAT(column(kResult, "uilist_reward", "text_name"), ElementsAre("Clear Soul"));
  EXPECT_EQ(text(kResult, "uilist_reward/0/text_num"), "6");
  EXPECT_TRUE(toast("Souls to spare have become common souls."));

  play("tap uipartnerlotteryshow button_close");
  // A count this large must not become as many reveals or rows: the list stops at 50.
  receive(resultOf({{Bram, 2'000'000'000}}));
  play("tap uipartnershow button_skip");
  EXPECT_EQ(control(kResult, "uilist_partner").items().size(), 50u);
}

}  // namespace
}  // namespace zq

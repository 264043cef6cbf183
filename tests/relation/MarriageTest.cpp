/*
 * Covers marriage from proposal to divorce, both in ZQMarriage's state and in the windows that
 * show it. Most tests either put the role into a marriage directly with marry() or play the other
 * player's part with the script words courtship, proposal and divorce. The spouse's name lives in
 * two places, on the role and on the other player's actor, so tests check both after a wedding or
 * a divorce.
 */
#include "RelationTest.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQGameClient.h"
#include "headless/HeadlessEffects.h"
#include "protocol/mall_protocol.h"
#include "relation/ZQMarriage.h"
#include "relation/uifriends.h"
#include "skill/ActorSkill.h"

namespace zq {
namespace {

constexpr int kSilverRing = 19011, kJadeRing = 19012;

class MarriageTest : public RelationTest {
 protected:
  static ZQMarriage& marriage() { return ZQMarriage::Instance(); }
  // Marries the role to Linnet as the server would report it. It may be called again within a test
  // to change the love value or the age of the marriage. The two emotion numbers turn up again as
  // fashion_1401 and fashion_2403 on the models.
  void marry(int love, int daysAgo) {
    MarriageDoneNtfG2C done;
    MarriageData data = done.mutable_data();
    data.set_spouseid(Int64(kLinnet));
    data.set_spousename("Linnet");
    data.set_spouseprofession(4);
    data.set_lovevalue(love);
    data.set_selfemotion(1401);
    data.set_spouseemotion(2403);
    // The wedding day is counted back from the server's clock, the one the client measures
    // against. The time becomes a signed 64-bit number before the days come off: 100 days take
    // away 8640000 seconds.
    data.set_weddingday(
        Int64(static_cast<std::int64_t>(ZQGameClient::Instance().getServerTime()) - daysAgo * 86400));
    hear(done);
  }
  // The player must be in the scene and be a player's actor, since the cast and the call rely on
  // it without a check.
  static std::string spouseOf(std::int64_t player) {
    return static_cast<ZQActorPlayer*>(ZQActorManager::Instance().findActorByID(player))->getSpouseName();
  }
};

TEST_F(MarriageTest, LevelAndMilestoneAreReachedAtTheirOwnValues) {
  EXPECT_FALSE(marriage().isMarried());
  struct Case {
    int love, days, level, milestone;
  };
  // The cases sit on both sides of each step. Love 9 gives level 0 and 10 gives level 1; 499 is
  // still level 1 and 500 is level 2. Day 6 has no milestone, day 7 reaches the first, and day 100
  // the third.
  for (const Case& one : {Case{9, 0, 0, 0}, {10, 6, 1, 0}, {499, 7, 1, 1}, {500, 100, 2, 3}}) {
    marry(one.love, one.days);
    EXPECT_EQ(std::tuple(marriage().getMarriageLevel(), marriage().getMarriagePastDay(),
                         marriage().getCurMarriageAwardIndex()),
              std::tuple(one.level, one.days, one.milestone));
  }
  // A message without marriage data clears the marriage left by the last case.
  hear(MarriageDoneNtfG2C());
  EXPECT_FALSE(marriage().isMarried());
}

TEST_F(MarriageTest, ThePageShowsTheCoupleItsSkillsAndWhatComesNext) {
  uifriends::Instance().show(EFriends::Marriage);
  act("tap uifriends button_go");
  EXPECT_TRUE(ZQActorMain::Instance().isPathFinding());
  marry(10, 0);
  EXPECT_TRUE(sees("uifriends", "group_marry"));
  act("tap uifriends toggle_chosen2");
  const std::string chosen = text("uifriends", "skillname");
  // The same marriage arrives again, a day older. The page is redrawn but must keep the second
  // skill chosen, as it must when the player leaves the page and returns.
  marry(10, 1);
  EXPECT_EQ(text("uifriends", "skillname"), chosen);
  act("tap uifriends toggle_mail\ntap uifriends toggle_marriage");
  EXPECT_EQ(text("uifriends", "skillname"), chosen);
  act("tap uifriends toggle_chosen1\ndivorce\nwait 0.2\ntap uimessagebox button_ok");
  EXPECT_TRUE(sees("uifriends", "group_notmarry"));
  marry(500, 10);
  // The role's sex decides who stands on which side. As the role is now female, Linnet appears
  // under the male name and Heron under the female one. Leaving the page and coming back makes it
  // draw this.
  ZQActorMain::Instance().setSex(EActorSex::EActorSex_Female);
  act("tap uifriends toggle_mail\ntap uifriends toggle_marriage");
  play(R"(screen uifriends
          expect text_namemale: Linnet
          expect text_namefemale: Heron
          expect text_lovevalue: 500
          expect text_level: Of One Heart
          expect text_name_marriagetime: Silk Wedding
          expect text_time_marriagetime: 20
          expect button_skill3 <passive_19003>
          expect skillname: Two Hearts
          screen uifriends uiactormodelmale
          expect fashion_1031
          expect fashion_2030
          expect fashion_2403
          expect plays jiehunzhao
          screen uifriends uiactormodelfemale
          expect fashion_1127
          expect fashion_1401
          tap uifriends toggle_chosen2
          screen uifriends
          expect skilldes: Together you hit 3 % harder.
          expect no button_useskill
          tap uifriends button_skill1)");
  ActorSkill& skills = ZQActorMain::Instance().getActorSkill();
  skills.addMainSkill(19001, 2);
  // With 1999 milliseconds left the toast says 1 second, so the rest is cut off and not rounded
  // up. The wait of 2 seconds below is just long enough.
  skills.setSkillCD(19001, 1999);
  act("tap uifriends button_useskill");
  EXPECT_TRUE(toast("Ready again in 1 seconds."));
  act("wait 2\ntap uifriends button_useskill");
  // The couple's skill takes the spouse as its target, though nobody was selected.
  EXPECT_EQ(ZQActorMain::Instance().getBattleActorID(), kLinnet);
  // By day 100 the third milestone is reached and none is left to count down to, so the group with
  // the time disappears.
  marry(500, 100);
  uifriends::Instance().refresh();
  EXPECT_FALSE(sees("uifriends", "group_time"));
}

TEST_F(MarriageTest, AProposalNeedsVowsAndCarriesTheLastGiftHeld) {
  act("courtship\nwait 0.2\ntap uiaskformarriage button_yes");
  EXPECT_TRUE(toast("A proposal needs a gift."));
  role().give(kSilverRing, 1);
  // The word NULL counts as no text at all, so it is turned down like an empty field and nothing
  // is sent.
  act("courtship\nwait 0.2\ntype uiaskformarriage inputfield NULL\ntap uiaskformarriage button_yes");
  EXPECT_TRUE(toast("A proposal needs your vows."));
  EXPECT_TRUE(sent<MarriageProposeReqC2G>().empty());

  act("courtship\nwait 0.2\ntap uiaskformarriage button_add");
  EXPECT_FALSE(sees("uimarryshop", "group_gift1/button_buy"));
  EXPECT_EQ(text("uimarryshop", "group_gift2/text_moneyprice"), "1314");
  act("tap uimarryshop group_gift2/button_buy\ntap uimessagebox button_ok");
  // The shop's entry, 19002, is not the item's id. The ring bought with it is item 19012, and that
  // is what the proposal must carry, though the silver ring is still held.
  EXPECT_EQ(last<ShopBuyReqC2G>(), "shopid: 19002 count: 1");
  EXPECT_FALSE(isShown("uimarryshop"));
  EXPECT_EQ(text("uiaskformarriage", "group_item/text_name"), "Jade Ring");
  act("type uiaskformarriage inputfield Always\ntap uiaskformarriage button_yes");
  EXPECT_EQ(last<MarriageProposeReqC2G>(), R"(spouseid: 2001 itemid: 19012 context: "Always")");
  // The two names are joined so that one comparison proves both sides: the role's spouse is
  // Linnet, and Linnet's is Heron.
  EXPECT_EQ(ZQActorMain::Instance().getSpouseName() + spouseOf(kLinnet), "LinnetHeron");
  EXPECT_EQ(HeadlessEffects::Instance().lastOnGround, ZQVector2(31, 81));
}

TEST_F(MarriageTest, WhoHasBeenRejectedMayProposeAgainAtOnce) {
  leaveUnanswered<MarriageProposeReqC2G>();
  // Returns how many proposals have been sent so far. The second call leaves it at 1, because a
  // proposal without an answer blocks the next; the rejection lifts that.
  const auto propose = [] {
    ZQMarriage::Instance().reqPropose(kLinnet, 19012, "Always");
    return sent<MarriageProposeReqC2G>().size();
  };
  EXPECT_EQ(propose(), 1u);
  EXPECT_EQ(propose(), 1u);
  receive(MarriageRejectAckG2C());
  EXPECT_EQ(propose(), 2u);
}

TEST_F(MarriageTest, TheAnswerGoesToTheProposerWhoIsShown) {
  act("proposal");
  MarriageProposeAckG2C second;
  second.set_spouseid(Int64(kRook));
  second.set_spousename("Rook");
  second.set_itemid(kJadeRing);
  second.set_context("<a href=ui:1>Mine</a>");
  // Rook's proposal replaces the one on display. The answer must follow what the player sees and
  // go to 2002, not to whoever asked first. Rook's vows are a player's text, so their markup is
  // shown as plain characters.
  hear(second);
  EXPECT_EQ(text("uianswermarriage", "textnew"), "＜a href=ui:1＞Mine＜/a＞");
  act("tap uianswermarriage button_no");
  EXPECT_EQ(last<MarriageReplyReqC2G>(), "spouseid: 2002 result: 0");
  // The answer waits for a lost connection's return.
  act("proposal\nwait 0.2\nhiccup\nwait 0.1\ntap uianswermarriage button_yes\nwait 8");
  // The first tap fell into the lost connection and left the window open, so the same proposal can
  // be answered now.
  act("tap uianswermarriage button_yes");
  EXPECT_EQ(last<MarriageReplyReqC2G>(), "spouseid: 2001 result: 1");
  EXPECT_FALSE(isShown("uianswermarriage"));
}

TEST_F(MarriageTest, ADivorceIsAskedOnlyOfTheMarriedAndClosingRefusesIt) {
  act("divorce");
  EXPECT_FALSE(isShown("uimessagebox"));
  marry(10, 0);
  // Closing the question counts as a refusal, so the other side gets result 0 and isn't left
  // waiting.
  act("divorce\nawait uimessagebox Linnet wants a divorce.\ntap uimessagebox button_close");
  EXPECT_EQ(last<MarriageDivorceReplyReqC2G>(), "result: 0");
  // The default result, 0, is the spouse's refusal of a divorce, and the marriage goes on.
  hear(MarriageDivorceReplyAckG2C());
  EXPECT_TRUE(toast("Linnet doesn't want a divorce."));
  act("divorce\nwait 0.2\ntap uimessagebox button_ok");
  EXPECT_FALSE(marriage().isMarried());
  EXPECT_EQ(ZQActorMain::Instance().getSpouseName() + spouseOf(kLinnet), "");
}

TEST_F(MarriageTest, OtherCouplesGetAndLoseEachOthersNames) {
  MarriageBroadcastNtfG2C wedding;
  wedding.set_player1(Int64(kLinnet));
  wedding.set_playername1("Linnet");
  wedding.set_player2(Int64(kRook));
  wedding.set_playername2("Rook");
  hear(wedding);
  EXPECT_EQ(spouseOf(kLinnet) + spouseOf(kRook), "RookLinnet");
  MarriageDivorceBroadcastNtfG2C divorce;
  divorce.set_player1(Int64(kLinnet));
  divorce.set_player2(Int64(kRook));
  // The message carries ids but no names, so each actor has to be found by id and its spouse's
  // name cleared.
  hear(divorce);
  EXPECT_EQ(spouseOf(kLinnet) + spouseOf(kRook), "");
}

}  // namespace
}  // namespace zq

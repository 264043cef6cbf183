/*
 * Checks the arena outside the fight: the ladder dialog with its opponents, standing, shop and
 * history, and the formation dialog from which a challenge starts. Most tests change the sample
 * server's ladder, open the dialog with the answer made from it, tap controls by script, and
 * compare the texts shown with the requests sent. Others hand the client a finished answer
 * directly. A formation is edited as a copy in the dialog and reaches the server by a request of
 * its own, apart from the challenge.
 */
#include "ArenaTest.h"
#include "pet/ZQPetManager.h"
#include "protocol/vip_protocol.h"
#include "sample/servers/SamplePartners.h"
#include "sample/servers/SamplePets.h"
#include "team/ZQTeam.h"

namespace zq {
namespace {

class LadderTest : public ArenaTest {
 protected:
  static Texts names() { return column("uiarena", "uilist_enemy", "text_name"); }
};

TEST_F(LadderTest, TheListBuildsItselfRowByRowAndOnlyThenTakesARefresh) {
  server().send(ladder().info());
  ASSERT_TRUE(client->waitUntil(1, [] { return isShown("uiarena"); }));
  // Only the first row exists when the dialog appears; the others follow within the next half
  // second. The tap below therefore falls into the fill and must send nothing, then or later.
  EXPECT_THAT(names(), ElementsAre("Merlin57"));
  play("tap uiarena button_refresh");
  client->wait(0.5);
  // Three opponents near the role's rank come first, then the two leaders of the ladder.
  EXPECT_THAT(names(), ElementsAre("Merlin57", "Plover58", "Siskin59", "Osprey1", "Merlin2"));
  EXPECT_TRUE(sent<RefreshArenaOpponentsReqC2G>().empty());

  EXPECT_EQ(text("uiarena", "uilist_enemy/0/text_score"), "530");
  EXPECT_EQ(text("uiarena", "uilist_enemy/0/text_power"), "3300");
  EXPECT_EQ(text("uiarena", "uilist_enemy/0/text_playerrank"), "57");
  EXPECT_FALSE(sees("uiarena", "uilist_enemy/0/image_title"));
  EXPECT_EQ(control("uiarena", "uilist_enemy/0/group_pet/image_icon").image(), "head_fox");
  EXPECT_EQ(control("uiarena", "uilist_enemy/4/image_title").image(), "title:honor_3");
  EXPECT_TRUE(sees("uiarena", "uilist_enemy/4/group_rank/image_r2"));
  EXPECT_FALSE(sees("uiarena", "uilist_enemy/4/group_rank/image_r1"));
  // The leaders are there to be looked at: their rows have no button for a challenge.
  EXPECT_FALSE(sees("uiarena", "uilist_enemy/4/button_start"));

  play("tap uiarena button_refresh");
  settle();
  EXPECT_THAT(names(), ElementsAre("Curlew55", "Osprey56", "Osprey1", "Merlin2"));
  // An accepted refresh blocks the next for 120 seconds. One tried meanwhile gives a notice and no
  // second request.
  EXPECT_EQ(text("uiarena", "text_refresh"), "Refresh(119s)");
  play("tap uiarena button_refresh");
  EXPECT_TRUE(toast("Wait a little"));
  EXPECT_EQ(sent<RefreshArenaOpponentsReqC2G>().size(), 1u);
  client->wait(120);
  EXPECT_EQ(text("uiarena", "text_refresh"), "Refresh");
}

TEST_F(LadderTest, AnAnswerInTheMiddleOfTheFillDoublesNoRowAndNamesAreNoMarkup) {
  ArenaInfoAckG2C shorter = ladder().info();
  shorter.clear_opponentlist();
  // This entry is the first in the answer but shows up second, below Osprey1, so the rows don't
  // follow the order of the message.
  shorter.ranklist()[0].mutable_playerdata().mutable_playerinfo().set_name("<a href=x>Kite");
  server().send(ladder().info());
  // Arrives a tenth of a second after the full answer, while its rows are still being added. The
  // fill has to start over, or rows of both answers would be mixed.
  server().send(shorter, 0.1);
  client->wait(1);
  EXPECT_THAT(names(), ElementsAre("Osprey1", testing::AllOf(HasSubstr("Kite"), Not(HasSubstr("<a")))));
}

// A null need means that no demand is shown, an empty bar that the bar is hidden. Bronze runs from
// 400 to 520, so 430 gives 30 / 120 = 0.25, while 390 lies below the group and has no bar. Silver
// at 710 has the points, so only the rank is still asked for: 51 misses it and 50 meets it.
TEST_F(LadderTest, TheStandingSaysWhatTheNextGroupTakes) {
  const struct {
    int group, score, rank;
    const char *name, *need;
    std::optional<double> bar;
  } cases[] = {{Bronze, 430, 60, "Bronze Blade", "520", 0.25},
               {Bronze, 390, 60, "Bronze Blade", "520", {}},
               {Bronze, 530, 60, "Bronze Blade", nullptr, {}},
               {Silver, 710, 51, "Silver Blade", "Rank 50 or better", {}},
               {Silver, 710, 50, "Silver Blade", nullptr, {}},
               {Jade, 950, 1, "Jade Blade", nullptr, {}},
               {99, 950, 1, "", nullptr, {}}};
  for (const auto& c : cases) {
    SCOPED_TRACE(testing::Message() << c.group << " " << c.score << " " << c.rank);
    ladder().group = c.group, ladder().score = c.score, ladder().rank = c.rank;
    // The default argument is evaluated at each call, so the answer contains the values just set.
    openLadder();
    EXPECT_EQ(text("uiarena", "text_rank"), c.name);
    EXPECT_EQ(sees("uiarena", "group_rank/image_rank2"), c.group == Silver);
    // An unknown group has an empty name and no awards; a known one has two.
    EXPECT_EQ(control("uiarena", "uilist_item_award").rowCount(), *c.name ? 2 : 0);
    ASSERT_EQ(sees("uiarena", "text_pointnext"), c.need != nullptr);
    // The null check comes first, since comparing a string with a null pointer is undefined.
    EXPECT_TRUE(!c.need || text("uiarena", "text_pointnext") == c.need);
    ASSERT_EQ(sees("uiarena", "slider_barnext"), c.bar.has_value());
    EXPECT_TRUE(!c.bar || control("uiarena", "slider_barnext").slider() == *c.bar);
  }
}

TEST_F(LadderTest, TheNextGroupsPanelAndTheShopFollowTheGroup) {
  ladder().group = Silver;
  openLadder();
  play("tap uiarena button_more");
  EXPECT_EQ(text("uiarena", "text_rank_next"), "Gold Blade");
  EXPECT_EQ(text("uiarena", "text_randneed"), "Rank 50 or better");
  EXPECT_EQ(text("uiarena", "text_pointneed"), "700");
  EXPECT_THAT(HeadlessUI::Instance().screenText("uiarena"), HasSubstr("70"));
  play("tap uiarena button_ok2");
  EXPECT_FALSE(sees("uiarena", "group_more"));

  // Nothing lies above Jade, so the button gives a notice and the panel stays closed.
  ladder().group = Jade;
  openLadder();
  play("tap uiarena button_more");
  EXPECT_TRUE(toast("highest group"));
  EXPECT_FALSE(sees("uiarena", "group_more"));

  ladder().group = Bronze;
  openLadder();
  play("tap uiarena button_shop");
  settle();
  EXPECT_THAT(screen("uishop"), testing::AllOf(HasSubstr(": 30"), Not(HasSubstr(": 80"))));
}

TEST_F(LadderTest, OnlyAGainOfFeatIsTold) {
  ladder().feat = 30;
  openLadder();
  EXPECT_TRUE(toast("You gain 30 arena feats."));
  UpdateFeatNtfG2C ntf;
  // From 30 to 10 is a loss of 20, which is stored without a word; from 10 to 17 is a gain of 7.
  // The gain is thus counted from the last value and not from the highest.
  for (const int feat : {10, 17}) {
    ntf.set_feat(feat);
    receive(ntf);
    EXPECT_EQ(arena().nArenaFeat, feat);
  }
  EXPECT_TRUE(toast("You gain 7 arena feats."));
  EXPECT_THAT(screen("uinotification"), Not(HasSubstr("-20")));
}

TEST_F(LadderTest, FeatsBuyWhatWasAskedForAndEachAnswerIsTold) {
  arena().reqBuyFeat(4030);
  settle();
  EXPECT_EQ(sent<ArenaFeatBuyReqC2G>().at(0).itemid(), 4030);
  for (const auto& [result, words] : {std::pair(EArenaFeatBuyResult::EArenaFeatBuy_ErrorID, "not for sale"),
                                      {EArenaFeatBuyResult::EArenaFeatBuy_NotEnoughFeat, "too few"},
                                      {EArenaFeatBuyResult::EArenaFeatBuy_BagFull, "bag is full"},
                                      {EArenaFeatBuyResult::EArenaFeatBuy_Success, "Bought."}}) {
    ArenaFeatBuyAckG2C ack;
    ack.set_result(result);
    receive(ack);
    EXPECT_TRUE(toast(words));
    // Time passes between the answers so that their notices don't pile up.
    client->wait(6);
  }
}

TEST_F(LadderTest, TheRankListIsReplacedWhole) {
  arena().reqRankList();
  settle();
  EXPECT_EQ(sent<ArenaRankListReqC2M>().size(), 1u);
  // The second list is shorter and in another order: names left over from the first, or sorted
  // ones, would show.
  for (const Texts& names : {Texts{"Kite", "Wren", "Jay"}, Texts{"Wren", "Kite"}}) {
    ArenaRankListAckM2C ack;
    for (const std::string& name : names) ack.add_playerlist().set_name(name);
    receive(ack);
    Texts kept;
    for (const ArenaPlayerInfo& player : arena().listArenaRank) kept.push_back(player.name());
    EXPECT_EQ(kept, names);
  }
}

TEST_F(LadderTest, TheHistorySignsEachChange) {
  ArenaRecordAckG2C ack;
  // An answer without records still opens the dialog, with a text in place of the list.
  receive(ack);
  EXPECT_TRUE(sees("uiarenahistory", "text_nohistory"));
  for (int type = 0; type < 4; ++type) {
    ArenaRecordData record = ack.add_recordlist();
    record.set_type(type);
    record.set_name("Kite");
    // The change is sent without a sign, and the type decides it: 0 and 3 are gains, 1 and 2
    // losses.
    record.set_changescore(10 + type);
    record.set_timestamp(Int64(static_cast<std::int64_t>(*parseClock("2026-03-07 09:05"))));
  }
  receive(ack);
  EXPECT_FALSE(sees("uiarenahistory", "text_nohistory"));
  EXPECT_THAT(column("uiarenahistory", "uilist_history", "text_score"),
              ElementsAre("+10", "-11", "-12", "+13"));
  EXPECT_EQ(text("uiarenahistory", "uilist_history/2/text_history"), "Kite beat you and took 12 points.");
  // Month, day and hour lose their leading zero; the minutes keep theirs.
  EXPECT_EQ(text("uiarenahistory", "uilist_history/0/text_time"), "2026-3-7 9:05");
}

TEST_F(LadderTest, ChallengesAreBoughtWithinWhatIsLeftAndCanBePaid) {
  server().on<VIPInfoReqC2G>([](const VIPInfoReqC2G&) {
    VIPInfoAckG2C ack;
    ack.mutable_vipinfo().set_arenatimebuy(2);
    server().send(ack);
  });
  play("give 3 45");
  openLadder();
  play("tap uiarena button_addtimes");
  settle();
  EXPECT_EQ(text("uiaddtimes", "text_message"), "You may buy 3 more today.");
  // Five taps stop at the 3 that may still be bought.
  for (int i = 0; i < 5; ++i) play("tap uiaddtimes button_numplus");
  EXPECT_EQ(text("uiaddtimes", "text_inputnum"), "3");
  // Three cost more than the 45 at hand, so the price is coloured, and confirming gives a notice
  // but keeps the dialog open.
  EXPECT_THAT(text("uiaddtimes", "text_inputprice"), HasSubstr("<color"));
  play("tap uiaddtimes button_ok");
  EXPECT_TRUE(toast("too little bound gold"));

  // Zero can be typed in and costs nothing, but confirming it must not send a request.
  play("tap uiaddtimes button_inputnum\ntap uiinputnumber button_0\ntap uiinputnumber button_ok");
  EXPECT_EQ(text("uiaddtimes", "text_inputprice"), "0");
  play("tap uiaddtimes button_ok");
  settle();
  EXPECT_TRUE(sent<BuyArenaTimeReqC2G>().empty());

  play("tap uiaddtimes button_numplus\ntap uiaddtimes button_numplus");
  EXPECT_EQ(text("uiaddtimes", "text_inputprice"), "40");
  play("tap uiaddtimes button_ok");
  settle();
  EXPECT_FALSE(isShown("uiaddtimes"));
  // Two challenges cost 40, which the 45 cover. Bought ones are added on top of the ten, so the
  // count may exceed the limit shown beside it.
  EXPECT_EQ(text("uiarena", "text_lefttime"), "12/10");
}

class FormationTest : public ArenaTest {
 protected:
  static constexpr int kPartner = 77;
  // Only the first value is tied to the protocol; the others rely on its kinds being numbered in
  // this same order.
  enum { Empty = eServerCharType::eCharType_Character, Role, Partner, Pet };

  // The partner goes into the second place of the sample's formation, and this has to happen
  // before open() fetches it.
  FormationTest() {
    ladder().formation[1].set_chartype(Partner);
    ladder().formation[1].set_avatarid(kPartner);
  }
  // Row 1 belongs to the opponent of rank 58, which is the target that a challenge from this
  // dialog must name.
  void open() {
    openLadder();
    play("tap uiarena uilist_enemy/1/button_start");
  }
  // Positions count from 1, as in the protocol, while the rows of the list count from 0.
  void tap(int position) {
    play("tap uiarenaenter uilist_actor/" + std::to_string(position - 1) + "/button_chosen");
  }
  static std::vector<int> kinds(const ArenaSetFightPositionReqC2G& req) {
    std::vector<int> kinds;
    for (const auto& fighter : req.arenafighters()) kinds.push_back(fighter.chartype());
    return kinds;
  }
};

TEST_F(FormationTest, ASwapEditsACopyWhichIsSentAtClosing) {
  open();
  // An empty place can't begin a swap, so this tap selects nothing. The tap on 2 selects the
  // partner, and the next one on 4 exchanges the two.
  tap(4);
  EXPECT_FALSE(sees("uiarenaenter", "button_gray"));
  tap(2);
  EXPECT_TRUE(sees("uiarenaenter", "uilist_actor/1/group_chosen"));
  EXPECT_TRUE(sees("uiarenaenter", "uilist_actor/3/group_change"));
  EXPECT_EQ(control("uiarenaenter", "uilist_actor/3").GetUserDataNumber(0), 4) << "the guide looks for it";
  tap(4);
  EXPECT_TRUE(sees("uiarenaenter", "uilist_actor/1/group_defaulthead"));
  EXPECT_TRUE(sees("uiarenaenter", "uilist_actor/3/group_partnerhead"));
  // The dialog already shows the swap, but the arena's own formation is untouched until the dialog
  // closes.
  EXPECT_EQ(arena().listArenaPosition[1].chartype, Partner);

  play("tap uiarenaenter button_close\nwait 1");
  const auto requests = sent<ArenaSetFightPositionReqC2G>();
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_THAT(kinds(requests[0]), ElementsAre(Role, Empty, Empty, Partner, Empty, Empty));
  EXPECT_EQ(requests[0].arenafighters()[3].avatarid(), kPartner);
  EXPECT_FALSE(requests[0].arenafighters()[1].has_avatarid());
  EXPECT_THAT(arena().getPartnerList(), ElementsAre(kPartner));
}

TEST_F(FormationTest, ASwapIsSentAtTheStartEvenWhenThatIsRefusedAndAgainAtClosing) {
  // Without a challenge left the start is refused, yet the swap goes out first. Closing sends the
  // same formation once more.
  ladder().challenges = 0;
  open();
  tap(1);
  tap(2);
  play("tap uiarenaenter button_start\nwait 0.2");
  ASSERT_EQ(sent<ArenaSetFightPositionReqC2G>().size(), 1u);
  play("tap uiarenaenter button_close\nwait 1");
  ASSERT_EQ(sent<ArenaSetFightPositionReqC2G>().size(), 2u);
  for (const auto& request : sent<ArenaSetFightPositionReqC2G>())
    EXPECT_THAT(kinds(request), ElementsAre(Partner, Role, Empty, Empty, Empty, Empty));
}

TEST_F(FormationTest, TheTeamEditorStartsFromTheFormationAndLeavesTheBattleTeamAlone) {
  ladder().formation[1].set_avatarid(102);
  play("partner 101\npartner 102");
  open();
  play("tap uiarenaenter button_change\ntoggle uipartnerteam uilist_partnerlist/[Bram]/toggle_puton on");
  play("tap uipartnerteam button_ok\nwait 0.2");
  // The editor begins with 102 from the formation, not with the empty battle team. The added
  // partner comes after it and takes the first free place, the third.
  EXPECT_THAT(arena().getPartnerList(), ElementsAre(102, 101));
  EXPECT_EQ(text("uiarenaenter", "uilist_actor/2/group_partnerhead/text_name"), "Bram");
  EXPECT_TRUE(SamplePartners::Instance().battle.empty());

  // Moves the role to the fifth place, so that a formation rebuilt from scratch by the editor
  // would be noticed.
  tap(1);
  tap(5);
  play("tap uiarenaenter button_change\ntoggle uipartnerteam uilist_partnerlist/[Bram]/toggle_puton off");
  play("tap uipartnerteam button_ok\nwait 0.2");
  EXPECT_THAT(arena().getPartnerList(), ElementsAre(102));
  EXPECT_TRUE(sees("uiarenaenter", "uilist_actor/4/group_head")) << "the swap before is kept";
}

TEST_F(FormationTest, TheTeamAnswerNamesPetAndPartnersAndOpensTheDialog) {
  MyArenaTeamInfoAckG2C ack;
  ack.set_petdbid(UInt64(31));
  for (const int partner : {103, 101}) ack.add_mypartnerlist(partner);
  receive(ack);
  EXPECT_TRUE(isShown("uiarenaenter"));
  EXPECT_EQ(arena().myPetDBID, UInt64(31));
  EXPECT_THAT(arena().getPartnerList(), ElementsAre(103, 101));
}

TEST_F(FormationTest, AChallengeNeedsOneLeftAndAsksBeforeLeavingATeam) {
  ladder().challenges = 0;
  open();
  play("tap uiarenaenter button_start");
  EXPECT_TRUE(toast("You have no challenges left."));
  EXPECT_TRUE(sent<ArenaChallengeReqC2G>().empty());

  // Only the client's count is raised; the server's stays at 0. The request therefore passes the
  // client's check and is turned down by the server, with different words.
  arena().nArenaChallengeCount = 1;
  ZQTeam::Instance().reqCreateTeam();
  settle();
  play("tap uiarenaenter button_start");
  // The question is still open, so neither the team nor the request may have moved. Confirming
  // does both.
  EXPECT_TRUE(sent<ArenaChallengeReqC2G>().empty());
  play("tap uimessagebox button_ok");
  settle();
  EXPECT_FALSE(ZQTeam::Instance().inTeam());
  ASSERT_EQ(sent<ArenaChallengeReqC2G>().size(), 1u);
  EXPECT_EQ(sent<ArenaChallengeReqC2G>()[0].playerid().value(), SampleArena::kOpponents + 58);
  EXPECT_TRUE(toast("no challenges left today"));
  // Nothing was swapped, so the challenge goes without a formation.
  EXPECT_TRUE(sent<ArenaSetFightPositionReqC2G>().empty());
}

TEST_F(FormationTest, ThePetsAnswerChangesItsPositionAloneAndARefusalNothing) {
  const ClientPetData fox = SamplePets::Instance().make({});
  SamplePets::Instance().add(fox);
  open();
  EXPECT_TRUE(sees("uiarenaenter", "group_kuangpet"));
  SetMyArenaPetAckG2C ack;
  ack.set_petdbid(fox.dbid());
  // Positions run from 1 to 6, so 0 and 7 must change nothing. The check at the top of each round
  // sees the effect of the answer before; only 2 replaces the partner.
  for (const int position : {0, 7, 2}) {
    EXPECT_TRUE(sees("uiarenaenter", "uilist_actor/1/group_partnerhead"));
    ack.set_position(position);
    receive(ack);
  }
  EXPECT_EQ(control("uiarenaenter", "uilist_actor/1/group_pet/image_icon").image(), "head_fox");
  EXPECT_FALSE(arena().listArenaPosition[1].avatarid);
  EXPECT_FALSE(sees("uiarenaenter", "group_kuangpet"));

  ArenaSetFightPositionAckG2C refusal;
  refusal.set_result(1);
  receive(refusal);
  EXPECT_EQ(arena().myPetDBID, fox.dbid());

  // A pet id of zero takes the pet away. The position is still 2 from the loop, and that place
  // becomes empty; the partner doesn't come back.
  ack.set_petdbid(UInt64::zero);
  receive(ack);
  EXPECT_FALSE(arena().myPetDBID);
  EXPECT_TRUE(sees("uiarenaenter", "uilist_actor/1/group_defaulthead"));
}

}  // namespace
}  // namespace zq

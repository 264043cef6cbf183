// Bids, the house's level, pets, drinking and awards.
#include "ManorTest.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "manor/uihouseauction.h"
#include "sample/servers/SampleTeam.h"
#include "support/GameTables.h"

namespace zq {
namespace {

// Many of these tests push a message straight to the client to show values of their own. Where a
// request of the client would bring the server's answer as well, that request is silenced first,
// or the answer would replace what was pushed.
class ManorServicesTest : public ManorTest {
 protected:
  // Neither a league nor a bidder is set, so the screen must fall back on its texts for both. The
  // markup in the name has to be defused before it is shown.
  static ManorInfoAckG2C rented(int price) {
    ManorInfoAckG2C info;
    info.set_manorid(Pear);
    info.set_ownerid(Int64(SampleWorld::kLinnet));
    info.set_ownername("<b>Linnet");
    info.set_playerlevel(41);
    info.set_faction(3);
    info.set_rentendtime(moment("2026-04-05 06:07:08"));
    info.set_currentprice(price);
    return info;
  }
  // The result is dereferenced, so the date must be one that parseClock can read.
  static Int64 moment(const std::string& date) { return Int64(static_cast<std::int64_t>(*parseClock(date))); }
  static std::string auction(const std::string& path) { return text("uihouseauction", path); }
  void comfort(int decorations, int house, int courtyard, int drink) {
    ManorComfortNtfG2C ntf;
    ntf.set_decorationcomfort(decorations);
    ntf.set_housecomfort(house);
    ntf.set_countyardcomfort(courtyard);
    ntf.set_drinkexpadd(drink);
    receive(ntf);
  }
  void announceAwards(const std::vector<int>& awards) {
    ShowManorAwardNoticeNtfG2C ntf;
    for (const int award : awards) ntf.add_manoritemid(award);
    receive(ntf);
  }
  // Answers a fetch with the same id and leaves the result unset, which counts as success.
  void acceptAwards() {
    server().on<FetchManorItemAwardC2G>([](const FetchManorItemAwardC2G& req) {
      FetchManorItemAwardAckG2C ack;
      ack.set_manoritemid(req.manoritemid());
      server().send(ack);
    });
  }
};

TEST_F(ManorServicesTest, AFreeCourtyardHasOnePrice) {
  goToLane();
  manor().reqManorInfo(Plum);
  settle();
  EXPECT_EQ(auction("text_mapname"), "Orchard Lane");
  EXPECT_EQ(auction("text_pos"), "at 10, 6");
  EXPECT_EQ(auction("text_havegoldnum"), "800");
  EXPECT_EQ(auction("text_gold"), "2500");
  EXPECT_EQ(auction("text_time"), "A week from today");
  for (const char* hidden : {"button_auctionpriceplus", "button_enter", "button_edit"})
    EXPECT_FALSE(sees("uihouseauction", hidden)) << hidden;
  // The first tap rents for 800 and leaves 1700 of the 2500. The second follows before the answer
  // and must not become a bid.
  play("tap uihouseauction button_auction\ntap uihouseauction button_auction");
  ASSERT_TRUE(client->waitUntil(1, [&] { return auction("text_buttonauction") == "Bid"; }));
  // Right after the label has changed a tap is still ignored. Half a second later one is taken,
  // which makes two bids in all.
  play("tap uihouseauction button_auction");
  EXPECT_TRUE(toast("Your bid is in."));
  settle();
  EXPECT_EQ(role().money, 1700) << "the second tap would bid for the next week";
  EXPECT_EQ(auction("text_mastername"), "Heron");
  client->wait(0.5);
  play("tap uihouseauction button_auction");
  EXPECT_EQ(sent<ManorBidReqC2G>().size(), 2u);

  uihouseauction::Instance().onBidAnswered(true);
  play("tap uihouseauction button_close\nwait 0.2");
  EXPECT_FALSE(isShown("uihouseauction")) << "its news come too late";

  standAt(12, 7);
  manor().reqManorInfo(Plum);
  settle();
  play("tap uihouseauction button_edit");
  EXPECT_TRUE(sees("uihouse", "toggle_house"));
  // Result 0 means success, so this announces a bid that was taken.
  receive(refusal<ManorBidAckM2C>(0));
  EXPECT_TRUE(toast("Your bid has been taken."));
}

TEST_F(ManorServicesTest, OnAPoorLineASecondTouchOnRentDoesntBid) {
  goToLane();
  manor().reqManorInfo(Plum);
  settle();
  // The answer takes longer than the 3.5 waited here, so the label still reads Rent at the second
  // touch. That touch must send nothing, neither now nor once the answer is in. When the label
  // reads Bid, a touch counts again.
  server().latency = 2;
  play("tap uihouseauction button_auction\nwait 3.5");
  EXPECT_EQ(auction("text_buttonauction"), "Rent");
  play("tap uihouseauction button_auction\nwait 3");
  EXPECT_EQ(auction("text_buttonauction"), "Bid");
  EXPECT_EQ(sent<ManorBidReqC2G>().size(), 1u);
  play("tap uihouseauction button_auction\nwait 3");
  EXPECT_EQ(sent<ManorBidReqC2G>().size(), 2u);
}

TEST_F(ManorServicesTest, ARentedCourtyardShowsItsRenterAndBidsStayInBounds) {
  logIn({.level = 35});
  silence<ManorInfoReqC2G>();
  receive(rented(1500));
  EXPECT_EQ(auction("text_mastername"), defuse("<b>Linnet"));
  EXPECT_EQ(auction("text_masterlevel"), "41");
  EXPECT_EQ(auction("text_guildname"), "No league");
  EXPECT_EQ(auction("text_auctionplayername"), "Nobody has bid");
  EXPECT_EQ(auction("text_time"), "2026-04-05 06:07:08");
  EXPECT_EQ(auction("text_comfortlimit"), "Comfort up to 200");
  EXPECT_EQ(auction("text_courtyardcomfortadd"), "Adds comfort: 25");
  EXPECT_EQ(control("uihouseauction", "image_ownerfaction").image(), "faction3");
  EXPECT_EQ(control("uihouseauction", "image_auctionplayerfaction").image(), "faction2");

  // The bid starts a step of 100 above the current price and can't sink below that: 1500 gives
  // 1600. At price 0 it starts at 1200, so one press down gives 1100, and twelve, which would
  // reach 0, stop at 100. The last row starts at INT_MAX - 50, where a plus stops at INT_MAX
  // instead of overflowing.
  const struct {
    int price;
    std::string presses;
    int bid;
  } cases[] = {{1500, "-", 1600},
               {1500, "++-", 1700},
               {0, "-", 1100},
               {0, "------------", 100},
               {INT_MAX - 150, "++", INT_MAX}};
  for (const auto& [price, presses, bid] : cases) {
    receive(rented(price));
    for (const char press : presses)
      play(std::string("tap uihouseauction button_auctionprice") + (press == '+' ? "plus" : "minus"));
    EXPECT_EQ(auction("text_mygold"), std::to_string(bid));
    play("wait 0.5\ntap uihouseauction button_auction");
    settle();
    EXPECT_EQ(sent<ManorBidReqC2G>().back().price(), bid) << price << presses;
    EXPECT_EQ(sent<ManorBidReqC2G>().back().manorid(), Pear);
  }
  EXPECT_TRUE(toast("You can't bid less."));
  play("tap uihouseauction button_enter");
  EXPECT_EQ(sent<ManorEnterReqC2G>().at(0).playerid(), Int64(SampleWorld::kLinnet));
}

TEST_F(ManorServicesTest, TheListSkipsWhatItCannotPlaceAndLeadsToTheRest) {
  // Courtyard 1 lies on map 777, which the game doesn't know, and id 9 below has no row. Both drop
  // out of the list, and two lines remain.
  start(packTablesOverSample("courtyards",
                             {{"house/courtyard",
                               "iID,strName,iMapID,iPosX,iPosY,iFlyPosX,iFlyPosY,bIsLeague\n"
                               "1,Lost,777,0,0,0,0,0\n2,Near,1,3,4,16,2,0\n3,Ours,1,0,0,5,5,1\n"}}));
  logIn({.level = 35});
  ZQConfig::Instance().nCreateCityDay = 999;
  ManorInfoListAckG2C ack;
  for (const int id : {1, 9, 2, 3}) ack.add_list().set_manorid(id);
  // Index 2 counts in the message, not in the shown list, and is courtyard 2. Its rent began on 1
  // February at noon and runs seven days, hence 8 February in the list.
  ack.list()[2].set_rentbegintime(moment("2026-02-01 12:00"));
  ack.list()[2].mutable_ownerbiddata().set_bidplayername("<b>Rook");
  ack.list()[2].mutable_ownerbiddata().set_faction(3);
  receive(ack);
  const auto listed = [](const char* child) { return column("uihouseinfo", "uilist_houseinfo", child); };
  EXPECT_THAT(listed("text_pos"), ElementsAre("3, 4", "0, 0"));
  EXPECT_THAT(listed("text_playername"), ElementsAre(defuse("<b>Rook"), "To let"));
  EXPECT_THAT(listed("text_time"), ElementsAre("2026-02-08 12:00:00", "A week from today"));
  EXPECT_TRUE(sees("uihouseinfo", "uilist_houseinfo/0/image_faction"));
  EXPECT_FALSE(sees("uihouseinfo", "uilist_houseinfo/1/image_faction"));

  play("tap uihouseinfo uilist_houseinfo/[Ours]/button_check");
  EXPECT_TRUE(toast("aren't open yet"));
  play("tap uihouseinfo uilist_houseinfo/[Near]/button_check");
  EXPECT_FALSE(isShown("uihouseinfo"));
  // The walk leads to the fly position 16, 2, not to the 3, 4 that the list shows.
  EXPECT_EQ(ZQActorMain::Instance().getPathDestPos(), (ZQVector2{16, 2}));
}

TEST_F(ManorServicesTest, ComfortShowsItsTierAndTheNext) {
  goHome();
  const auto shown = [](const char* path) {
    return sees("uihouselevelup", path) ? text("uihouselevelup", path) : "-";
  };
  // House and courtyard add 25 to the first number. So 4 makes 29, one short of the first tier, 5
  // makes 30 and is just in it, and 175 makes 200, the last tier, where the fields for the next
  // one are hidden and read as "-".
  const struct {
    int decorations;
    std::string total, percent, next, nextDrink;
  } cases[] = {{4, "29", "0", "Next at 30", "then +2% a drink"},
               {5, "30", "1", "Next at 80", "then +5% a drink"},
               {175, "200", "6", "-", "-"}};
  for (const auto& [decorations, total, percent, next, nextDrink] : cases) {
    // The drink bonus of 799 is in hundredths and is cut, not rounded, so 7 is shown.
    comfort(decorations, 10, 15, 799);
    play("tap uihouse button_levelup");
    EXPECT_EQ(shown("text_comforttotal"), total);
    EXPECT_EQ(shown("text_drinkexpadd"), "7");
    EXPECT_EQ(shown("text_baseattrpercent"), percent);
    EXPECT_EQ(shown("text_comforttotalnextlevel"), next);
    EXPECT_EQ(shown("text_drinkexpaddnextlevel"), nextDrink);
    // Set before the page is turned, since an id of 0 is what makes it read No courtyard. The
    // second tap on next must not lead past page 2.
    manor().iMyCourtyardID = decorations == 4 ? 0 : Plum;
    play("tap uihouselevelup button_nextpage\ntap uihouselevelup button_nextpage");
    EXPECT_EQ(shown("text_page"), "2 of 2");
    EXPECT_EQ(shown("text_manorcomfort"), std::to_string(decorations));
    EXPECT_EQ(shown("text_courtyardcomfort"), decorations == 4 ? "No courtyard" : "15");
    play("tap uihouselevelup button_close");
  }
}

TEST_F(ManorServicesTest, WhileANewLevelIsBuiltTheNextIsntForSale) {
  goHome();
  role().give(1, 1'000'000);
  play("tap uihouse button_levelup");
  // The taps go on until the screen closes, so several fall while the first level is being built.
  // The level still ends at 2.
  for (int tap = 0; tap < 40 && isShown("uihouselevelup"); ++tap)
    play("tap uihouselevelup button_levelup\nwait 0.05");
  EXPECT_FALSE(isShown("uihouselevelup"));
  awaitMap();
  EXPECT_EQ(manorServer().level, 2);
}

TEST_F(ManorServicesTest, APetOfAHigherSlotTrainsThoughTheHouseWasNotEntered) {
  logIn({.level = 35});
  ManorShowPetsAckG2C ack;
  ManorPetData pet = ack.add_petdata();
  // The list has two rows, so a slot of 3 can't serve as the row's number. The pet must get its
  // row all the same.
  pet.set_index(3);
  pet.set_dbid(UInt64(4, 4));
  receive(ack);
  EXPECT_TRUE(manor().isPetTraining(UInt64(4, 4)));
  EXPECT_THAT(column("uipettrain", "uilist_train", "text_train"), ElementsAre("Train", "Take back"));
}

TEST_F(ManorServicesTest, OneDrinksAtHomeAtAMatesAndAtTheSharedSpot) {
  start(packTablesOverSample("spot", {{"config", "iDrinkMapId,iDrinkMapPosX,iDrinkMapPosY\n1,12,6\n"}}));
  goHome();
  EXPECT_TRUE(manor().isInDrinkArea());
  visit(SampleWorld::kLinnet);
  EXPECT_FALSE(manor().isInDrinkArea());
  // A team with the owner is enough to make the same house count, without entering it again.
  SampleTeam::Instance().form({role().id, SampleWorld::kLinnet});
  settle();
  EXPECT_TRUE(manor().isInDrinkArea());

  manor().reqEnterDefend(role().id);
  awaitMap();
  manor().reqLeave();
  awaitMap();
  // The spot is a square around 12, 6, not a circle: 16.9, 1.1 is 4.9 off on both axes and counts,
  // while 5 off on one axis, as with x 17 or y 11, is already too far.
  for (const auto& [x, y, near] : {std::tuple{16.9, 1.1, true}, {17., 6., false}, {12., 11., false}}) {
    standAt(x, y);
    EXPECT_EQ(manor().isInDrinkArea(), near) << x << "," << y;
  }
}

TEST_F(ManorServicesTest, TheTrackerOffersADrinkWhileOneIsLeftAndAllowed) {
  goHome();
  // Settles before it looks, so that a notice or a new level has reached the tracker.
  const auto offered = [this] { return settle(), sees("uitaskarea", "button_drinkscroll"); };
  const auto setLeft = [](int drinks) {
    DrinkLeftTimeNtfG2C ntf;
    ntf.set_time(drinks);
    server().send(ntf);
  };
  EXPECT_TRUE(offered());
  setLeft(0);
  EXPECT_FALSE(offered());
  // Set by hand to show that the next notice puts the count back to 0.
  manor().iCurDrinkSkillCount = 4;
  setLeft(7);
  EXPECT_TRUE(offered());
  EXPECT_EQ(manor().iCurDrinkSkillCount, 0);
  EXPECT_EQ(text("uitaskarea", "text_drink_times"), "7");
  role().setLevel(29);
  EXPECT_FALSE(offered());
  role().setLevel(30);
  EXPECT_TRUE(offered());
  // The role shares no team with Linnet here, so this house is no place to drink.
  visit(SampleWorld::kLinnet);
  EXPECT_FALSE(offered());
}

TEST_F(ManorServicesTest, TheMenuReachesTheShopTheTeamAndMatching) {
  goHome();
  play("tap uihouse button_callteamer");
  EXPECT_TRUE(toast("You have no team to call."));
  play("tap uihouse button_shop\nawait uishop Paper Screen");
  play("tap uihouse button_drink\nawait uidrink\ntap uidrink button_team\nawait uiteamfinder Drinking");
}

TEST_F(ManorServicesTest, TheBestDrinkIsOfferedAgainAndTakenInSilence) {
  goHome();
  play("give 401 2\ngive 402 1");
  // Bonuses come in hundredths of a percent: 1000 is 10.0%, 250 is 2.5%, and their sum of 1250 is
  // 12.5%.
  ManorDrinkExpAddAckG2C bonus;
  bonus.set_comfortvalue(64);
  bonus.set_comfortadd(1000);
  bonus.set_teamadd(250);
  receive(bonus);
  EXPECT_EQ(text("uidrink", "group_item1/text_num"), "2");
  EXPECT_EQ(text("uidrink", "text_comfortadd"), "Comfort: +10.0%");
  EXPECT_EQ(text("uidrink", "text_teamadd"), "Company: +2.5% (0 in the team)");
  EXPECT_EQ(text("uidrink", "text_totaladd"), "In all: +12.5%");
  play("tap uidrink group_item1/button_item\ntap uimessagebox button_ok");
  EXPECT_FALSE(isShown("uidrink"));
  settle();
  EXPECT_TRUE(manor().isDrinking());
  EXPECT_EQ(manor().iDrinkLeftTime, 2);
  manor().reqDrinkExpAdd();
  settle();
  play("tap uidrink group_item2/button_item");
  EXPECT_TRUE(toast("You are drinking already."));

  // Nothing is tapped from here on. The first 401 was chosen by hand. Then the better 402 is
  // taken, then the 401 that is left, and with the stock and the two remaining drinks used up the
  // drinking ends.
  client->wait(60);
  std::vector<int> drunk;
  for (const auto& req : sent<ManorDrinkReqC2G>()) drunk.push_back(req.drinkid());
  EXPECT_THAT(drunk, ElementsAre(401, 402, 401));
  EXPECT_FALSE(manor().isDrinking());
}

TEST_F(ManorServicesTest, TheOfferOfAnotherDrinkStaysInTheHouse) {
  goHome();
  play("give 401 2");
  ManorDrinkEndNtfG2C end;
  end.set_leftdrinktime(1);
  receive(end);
  EXPECT_TRUE(isShown("uimessageboxcountdown"));
  // Leaving has to close the offer and stop its countdown, or a drink would be ordered outside.
  // The long wait below is there to let that moment pass.
  manor().reqLeave();
  awaitMap();
  client->wait(1);
  EXPECT_FALSE(isShown("uimessageboxcountdown"));
  client->wait(10);
  EXPECT_THAT(sent<ManorDrinkReqC2G>(), IsEmpty());
}

TEST_F(ManorServicesTest, ACallIsFollowedOnOKOnly) {
  logIn({.level = 35});
  ManorCallTeamateNtfG2C ntf;
  ntf.set_ownername("<b>Linnet");
  ntf.set_ownerid(Int64(SampleWorld::kLinnet));
  ntf.set_refmap(57);
  receive(ntf);
  EXPECT_THAT(screen("uimessagebox"), testing::HasSubstr(defuse("<b>Linnet") + " asks you in"));
  // The same call comes twice. Cancel must send nothing, so the single request found below belongs
  // to the OK.
  play("tap uimessagebox button_cancel");
  receive(ntf);
  play("tap uimessagebox button_ok");
  const auto agreed = sent<ManorAgreeCallReqC2G>();
  ASSERT_EQ(agreed.size(), 1u);
  EXPECT_EQ(agreed[0].ownerid(), Int64(SampleWorld::kLinnet));
  EXPECT_EQ(agreed[0].refmap(), 57);
}

TEST_F(ManorServicesTest, AwardsAreListedByStateWithTheirRedPoints) {
  goHome();
  silence<ManorAwardInfoReqC2G>();
  acceptAwards();
  ManorAwardInfoAckG2C info;
  info.add_fetcheditems(Screen);
  info.add_canfetchitems(Table);
  info.add_canfetchitems(Villa);
  // With the award screen closed the message sets the red point but doesn't open the screen.
  receive(info);
  EXPECT_FALSE(isShown("uimanoraward"));
  EXPECT_TRUE(sees("uihouse", "image_redpoint"));
  play("tap uihouse button_manoraward");
  receive(info);
  const auto states = [] { return column("uimanoraward", "uilist_award", "button_recieved/text"); };
  // What can be fetched comes first, then what isn't reached yet, then what is done. The villa can
  // be fetched too but belongs to toggle_3, so it is missing here and keeps that tab's red point
  // alight after the table is fetched.
  EXPECT_THAT(states(), ElementsAre("Fetch", "Not yet", "Fetched"));
  EXPECT_EQ(text("uimanoraward", "uilist_award/0/text_moneynum"), "300");
  EXPECT_EQ(text("uimanoraward", "uilist_award/1/text_attrvalue"), "+120");
  EXPECT_EQ(text("uimanoraward", "uilist_award/2/text_lockgoldnum"), "15");
  EXPECT_FALSE(sees("uimanoraward", "uilist_award/2/group_awardtype0"));
  EXPECT_FALSE(control("uimanoraward", "uilist_award/1/button_recieved").isEnabled());

  play("tap uimanoraward uilist_award/0/button_recieved");
  settle();
  EXPECT_EQ(sent<FetchManorItemAwardC2G>().at(0).manoritemid(), Table);
  EXPECT_THAT(states(), ElementsAre("Not yet", "Fetched", "Fetched"));
  EXPECT_FALSE(sees("uimanoraward", "image_redpoint_1"));
  EXPECT_TRUE(sees("uimanoraward", "image_redpoint_3"));
  play("toggle uimanoraward toggle_3 on");
  EXPECT_THAT(states(), ElementsAre("Fetch"));
}

TEST_F(ManorServicesTest, TheNoticeOffersEachKnownAwardOnce) {
  goHome();
  acceptAwards();
  // Award 555 is unknown and is skipped, and the chair is announced twice, so two notices remain
  // of the four ids.
  announceAwards({Chair, 555});
  announceAwards({Chair, Tiles});
  EXPECT_TRUE(sees("uihouse", "image_redpoint"));
  for (const char* name : {"A Seat by the Fire", "Cool Underfoot"}) {
    EXPECT_EQ(text("uimanorawardnotice", "text_name"), name);
    play("tap uimanorawardnotice button_recieved");
  }
  EXPECT_FALSE(isShown("uimanorawardnotice"));
  settle();
  EXPECT_EQ(sent<FetchManorItemAwardC2G>().size(), 2u);
  EXPECT_FALSE(sees("uihouse", "image_redpoint"));
}

}  // namespace
}  // namespace zq

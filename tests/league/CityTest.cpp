// The league's city: its models and tips, its plan, and the dialogs of its buildings.
#include <gmock/gmock.h>

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "chat/uichatmain.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "headless/HeadlessEditObjects.h"
#include "league/ZQLeague.h"
#include "league/uicitybuilding.h"
#include "league/uicitymain.h"
#include "league/uicityupgrade.h"
#include "league/uileaguebuiding.h"
#include "network/protocol.enums.h"
#include "protocol/manor_protocol.h"
#include "sample/servers/SampleLeague.h"
#include "sample/servers/SampleLeagueCity.h"
#include "sample/servers/SampleServer.h"
#include "support/SampleGameTest.h"

namespace zq {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

// Each test plays through a logged-in client against the sample server. The helpers change the
// server's league or the player's place and then settle, so an expectation after them sees a
// client that has caught up. A test that writes to reeds().state directly has to let a refresh(),
// a join or a setBuilding() follow when the client must be told.
class CityTest : public SampleGameTest {
 protected:
  // The values are the building ids of the protocol, so Store is 2 and Farm is 5. They are
  // independent of the spot a building stands on, although several tests use the same number for
  // both.
  enum Kind { Hall = 1, Store, Wheel, Well, Farm };
  static constexpr int kLeader = ELeaguePosition::ELeaguePosition_Leader;
  static constexpr int kMember = ELeaguePosition::ELeaguePosition_People;

  void SetUp() override { logIn({.level = 30}); }

  static SampleLeague& reeds() { return SampleLeague::Instance(); }
  // May be called again within a test to change the player's position: several tests join as a
  // member, are refused, and join once more as leader.
  void join(int position = kLeader) {
    reeds().join(position);
    settle();
  }
  void enterCity() {
    play("map 100");
    client->wait(3);
  }
  void standAt(double x, double y) {
    ZQActorMain::Instance().syncPos({x, y});
    settle();
  }
  // The server changes a building, or adds it; `seconds` of work are left on it.
  void setBuilding(int id, int level, int position, int steps = 9, int seconds = 0) {
    // The building is written through this object, with nothing copied back afterwards, so it has
    // to refer to the entry in the server's state.
    LeagueBuilding building = SampleLeagueCity::find(id);
    // An id that is already there is changed in place, so a second call moves or raises the
    // building and adds no double.
    if (!building) building = reeds().state.add_buildings();
    building.set_buildingid(id);
    building.set_buildinglevel(level);
    building.set_position(position);
    building.set_buildcount(steps);
    // The end of the work is a moment in server time and not a duration: 1830 seconds become now +
    // 1830. Zero stands for no running work.
    building.set_completetm(
        Int64(seconds ? static_cast<std::int64_t>(SampleServer::Instance().now()) + seconds : 0));
    reeds().refresh();
    settle();
  }
  // Gives one line per object on the map, as in "model_store1 20,16", in the container's own
  // order. Compare without order unless the order itself is meant.
  static std::vector<std::string> models() {
    std::vector<std::string> list;
    for (const auto& [id, object] : HeadlessEditObjects::Instance().objects)
      list.push_back(formatText("%s %d,%d", object.model, object.x, object.y));
    return list;
  }
  // Spots count from 1 but the rows of the list from 0, so cell(3, "text_name") is
  // "uilist_building/2/text_name".
  static std::string cell(int position, const std::string& path) {
    return formatText("uilist_building/%d/%s", position - 1, path);
  }
  void tapSpot(int position) { play("tap uicitymain " + cell(position, "button_choose")); }
};

TEST_F(CityTest, ModelsStandInTheCityAloneAndFollowTheBuildings) {
  // The player enters before joining, so the models have to appear through the join alone, with no
  // new loading of the map.
  enterCity();
  join();
  EXPECT_THAT(models(), ElementsAre("model_hall1 8,16", "model_store1 20,16", "house_cottage 7,27"));
  // The wheel has the id of Alder's courtyard.
  setBuilding(Wheel, 0, 3);
  // A building of level 0 already stands there, with the model of level 1.
  EXPECT_THAT(models(), Contains("model_wheel1 32,16"));
  setBuilding(Wheel, 2, 3);
  // Raising and moving must replace the old model. The list below has four entries, with a single
  // wheel at its new place.
  setBuilding(Wheel, 2, 6);
  const auto city = UnorderedElementsAre("model_hall1 8,16", "model_store1 20,16", "house_cottage 7,27",
                                         "model_wheel2 43,5");
  EXPECT_THAT(models(), city);

  play("map 1\nwait 3");
  // The well is added while the player is on another map. Nothing may be placed there, but the
  // next visit has to show it as the fifth model.
  setBuilding(Well, 1, 4);
  EXPECT_THAT(models(), IsEmpty());
  enterCity();
  EXPECT_EQ(models().size(), 5u);
  // Close enough to the hall for its tip, so that leaving the league has a tip, an open plan and
  // the models to clear away.
  standAt(8, 13);
  uicitymain::Instance().SetShow(true);
  reeds().leave();
  settle();
  EXPECT_THAT(models(), IsEmpty());
  EXPECT_FALSE(isShown("uicityinfo"));
  EXPECT_FALSE(isShown("uicitymain"));
}

TEST_F(CityTest, OneTipShowsAtATimeAndStays) {
  join();
  enterCity();
  // The hall stands at 8,16, exactly 7 away, and that is already too far for a tip. The next place
  // is 6.9 from the store at 20,16 and is near enough.
  standAt(8, 9);
  EXPECT_FALSE(isShown("uicityinfo"));
  standAt(20, 9.1);
  EXPECT_EQ(text("uicityinfo", "text_name"), "Store");
  // The tip hangs at 14 on the map's second axis, 2 short of the store's own 16.
  EXPECT_THAT(*control("uicityinfo", "group_tip").tracedPoint, ElementsAre(20, 0, 14));

  // The hall is now 8 away, while the cottage at 7,27 is little more than 3 away, so the house's
  // tip takes over from the building's.
  standAt(8, 24);
  EXPECT_FALSE(isShown("uicityinfo"));
  EXPECT_EQ(text("uihousetip", "text_courtyardname"), "Home of Alder");
  EXPECT_EQ(text("uihousetip", "text_leaguename"), "Reeds");
  // A marker in the control: any redraw would overwrite it, so its survival proves that a player
  // who stands still causes none.
  control("uihousetip", "text_leaguename").SetText("not redrawn");
  settle();
  EXPECT_EQ(text("uihousetip", "text_leaguename"), "not redrawn");
  // The notice carries the courtyard's id and no owner. It must redraw the tip although the player
  // has not moved.
  LeagueManorChangeOwnerNtfG2C ntf;
  ntf.mutable_manor().set_id(SampleLeagueCity::kAldersCourtyard);
  receive(ntf);
  EXPECT_EQ(text("uihousetip", "text_leaguename"), "To let");

  standAt(8, 15);
  EXPECT_FALSE(isShown("uihousetip"));
  play("tap uicityinfo button_check");
  EXPECT_EQ(text("uicitybuilding", "text_name"), "The Hall");
}

TEST_F(CityTest, ThePlanShowsEachStageAndItsButtonLeadsOn) {
  join();
  setBuilding(Well, 1, 4, 7);
  // With 1830 of 7200 seconds left the bar has to stand at 1 - 1830 / 7200, about 0.746.
  setBuilding(Store, 1, 2, 0, 1830);
  uicitymain::Instance().SetShow(true);
  EXPECT_EQ(text("uicitymain", cell(1, "text_name")), "Hall, level 1");
  EXPECT_TRUE(sees("uicitymain", cell(3, "image_emtpy")));
  EXPECT_EQ(text("uicitymain", cell(4, "text_progressbuildnew")), "7 of 9");
  EXPECT_NEAR(control("uicitymain", cell(2, "slider_bar")).slider(), 1 - 1830 / 7200.0, 0.001);
  EXPECT_EQ(control("uicitymain", "uilist_building/5").GetPosY(), -200);

  tapSpot(4);
  EXPECT_EQ(text("uicitymain", "text_upgrade"), "Build");
  // Its menu follows a building that somebody moves.
  setBuilding(Well, 1, 3, 7);
  play("tap uicitymain button_upgrade");
  setBuilding(Well, 1, 4, 7);
  EXPECT_EQ(text("uicitymain", "text_message"), "Spend 150 on the Wishing Well and earn 8 contribution?");
  // 7 of 9 steps are 77.7 percent; the text cuts the fraction off and does not round it up to 78.
  EXPECT_EQ(text("uicitymain", "group_messagebox/text_progress"), "77% built");
  // The store is selected while the question about the well is still open. The answer must go to
  // the building that was asked about, so the request below names the Well.
  tapSpot(2);
  play("tap uicitymain button_ok");
  const auto step = sent<LeagueBuildCreateReqC2M>().at(0);
  EXPECT_THAT((std::array{step.buildid(), step.type()}), ElementsAre(Well, 1));
  play("tap uicitymain button_upgrade");
  // The tap on spot 2 did select the store, so the same button now leads to its speed-up. 1830
  // seconds are 30.5 minutes, shown as 30.
  EXPECT_EQ(text("uileaguespeedup", "text_lefttime1"), "0 h 30 min left");
  // The well is back on spot 4, so spot 3 is empty and has no menu to offer.
  tapSpot(3);
  EXPECT_FALSE(sees("uicitymain", "group_menu"));

  // Four seconds are left: the text has to change by itself within 1.6 seconds. After 5.6 seconds
  // in all the bar must be gone, while the level stays at 1.
  setBuilding(Store, 1, 2, 0, 4);
  const std::string before = text("uicitymain", cell(2, "text_progress"));
  client->wait(1.6);
  EXPECT_NE(text("uicitymain", cell(2, "text_progress")), before);
  client->wait(4);
  EXPECT_FALSE(sees("uicitymain", cell(2, "group_upgrade")));
  EXPECT_EQ(text("uicitymain", cell(2, "text_name")), "Store, level 1");
}

TEST_F(CityTest, OnlyTheHallCanBeVisitedUntilTheCityOpens) {
  join();
  enterCity();
  uicitymain::Instance().SetShow(true);
  tapSpot(2);
  play("tap uicitymain button_goto");
  EXPECT_TRUE(toast("Only the hall is open"));
  // Before the opening a house can be chosen and named, but its manor is not asked for. This has
  // to be checked before the server's day is set below.
  play("tap uicitymain uilist_house/0/button_choosehouse\ntap uicitymain button_functionhouse");
  EXPECT_EQ(text("uicitymain", "text_menunamehouse"), "Home of Alder");
  EXPECT_FALSE(sees("uicitymain", "uilist_house/1/image_house"));
  EXPECT_THAT(sent<ManorInfoReqC2G>(), IsEmpty());

  ZQGameClient::Instance().setServerDay(7);
  play("tap uicitymain uilist_house/1/button_choosehouse\ntap uicitymain button_functionhouse");
  EXPECT_EQ(sent<ManorInfoReqC2G>().at(0).manorid(), SampleLeagueCity::kFreeCourtyard);
  play("tap uicitymain button_gotohouse");
  EXPECT_FALSE(isShown("uicitymain"));
  // Going to a house closes the plan and sets the walk's destination.
  EXPECT_EQ(ZQActorMain::Instance().getPathDestPos(), (ZQVector2{24, 24}));
}

TEST_F(CityTest, ABuildingIsPickedAndMovedByThoseWhoMay) {
  join(kMember);
  setBuilding(Wheel, 1, 3);
  uicitymain::Instance().SetShow(true);
  play("tap uicitymain button_changeposition");
  EXPECT_TRUE(toast("You may not move buildings."));
  join(kLeader);
  play("tap uicitymain button_changeposition");
  // Spot 5 is empty and spot 1 holds the hall, so neither gives a pick. The first tap on 3 picks
  // the wheel, the second does not drop it, and the occupied spot 2 neither takes it nor becomes
  // the pick itself.
  for (const int position : {5, 1, 3, 3, 2}) tapSpot(position);
  play("tap uicitymain uilist_house/0/button_choosehouse");
  // Fresh data from the server redraws the plan and must not lose the pick, nor may the tap on a
  // house before it.
  reeds().refresh();
  settle();
  EXPECT_TRUE(sees("uicitymain", cell(3, "image_selected")));
  EXPECT_FALSE(sees("uicitymain", cell(2, "image_selected")));
  // This button drops the pick. The tap on the empty spot 5 therefore sends nothing until the
  // wheel is picked anew.
  play("tap uicitymain button_minimap");
  tapSpot(5);
  EXPECT_THAT(sent<MoveLeagueBuildingReqC2M>(), IsEmpty());

  tapSpot(3);
  tapSpot(5);
  EXPECT_TRUE(toast("The building has been moved."));
  const auto move = sent<MoveLeagueBuildingReqC2M>().at(0);
  EXPECT_THAT((std::array{move.buildingid(), move.positionidx()}), ElementsAre(Wheel, 5));
  EXPECT_EQ(text("uicitymain", cell(5, "text_name")), "Great Wheel, level 1");
  EXPECT_FALSE(sees("uicitymain", cell(5, "image_selected")));
}

TEST_F(CityTest, FoundingWaitsForItsDayAndNeedsTheRight) {
  // The league is one day old. It is set before joining, so the join brings it to the client.
  reeds().state.mutable_data().set_birthday(
      Int64(static_cast<std::int64_t>(SampleServer::Instance().now()) - 86400));
  join(kMember);
  uicitymain::Instance().SetShow(true);
  play("tap uicitymain button_buildnew");
  EXPECT_THAT(column("uicitymain", "uilist_newbuilding", "text_newbuilding"),
              ElementsAre("Great Wheel", "Wishing Well", "Farm"));
  EXPECT_THAT(column("uicitymain", "uilist_newbuilding", "text_lock"), ElementsAre("0", "2", "397"));
  EXPECT_TRUE(sees("uicitymain", "uilist_newbuilding/0/text_price"));
  // The day of row 0 has come, so only the missing right can refuse the member. The leader is then
  // refused at row 1, where only the day is wrong.
  play("tap uicitymain uilist_newbuilding/0/button_newbuilding");
  EXPECT_TRUE(toast("You may not found buildings."));
  join(kLeader);
  play("tap uicitymain uilist_newbuilding/1/button_newbuilding");
  EXPECT_TRUE(toast("It is too early"));
  play("tap uicitymain uilist_newbuilding/0/button_newbuilding\ntap uimessagebox button_ok");
  settle();
  EXPECT_FALSE(sees("uicitymain", "group_newbuilding"));
  // The new building takes spot 3, the first one free after the hall and the store.
  EXPECT_EQ(text("uicitymain", cell(3, "text_buildnewname")), "Great Wheel");

  // The list stays open while the server adds the last two buildings, so it has to follow them and
  // end with the text that everything is built.
  play("tap uicitymain button_buildnew");
  setBuilding(Well, 1, 4);
  setBuilding(Farm, 1, 5);
  EXPECT_THAT(column("uicitymain", "uilist_oldbuilding", "text_oldbuilding"),
              ElementsAre("Hall", "Store", "Wishing Well", "Great Wheel", "Farm"));
  EXPECT_TRUE(sees("uicitymain", "text_buildall"));
  EXPECT_EQ(text("uicitymain", "text_leaguemoney"), "9000");
}

TEST_F(CityTest, RaisingIsRefusedByCapThenRightThenRunningWork) {
  join(kMember);
  // One step of nine leaves the wheel unfinished, which is the running work that the store is
  // refused for later.
  setBuilding(Wheel, 1, 3, 1);
  // A refusal needs both: the window stays shut and the reason is told.
  const auto refuses = [&](int building, const char* words) {
    uicityupgrade::Instance().show(building);
    return !isShown("uicityupgrade") && toast(words);
  };
  // Two reasons apply to each of the first two calls, and the order decides: the wheel's cap is
  // named before the member's missing right, and for the store the right is named before the
  // running work.
  EXPECT_TRUE(refuses(Wheel, "allows no more"));
  EXPECT_TRUE(refuses(Store, "You may not raise"));
  join(kLeader);
  EXPECT_TRUE(refuses(Store, "busy with another"));
  EXPECT_TRUE(refuses(Hall, "needs 1 other buildings of level 2"));
  // The request is made past the window, so the league itself has to hold it back as well.
  ZQLeague::Instance().reqBuildingLevelUp(Hall, LeagueBuildLevelUpType::LeagueBuildLevelUp_Up);
  EXPECT_THAT(sent<LeagueBuildLevelUpReqC2M>(), IsEmpty());

  // A store of level 2 meets the hall's condition. The wheel still stands at one step of nine, and
  // the hall may be raised all the same.
  setBuilding(Store, 2, 2);
  uicityupgrade::Instance().show(Hall);
  EXPECT_EQ(text("uicityupgrade", "text_levelup"), "2");
  EXPECT_EQ(text("uicityupgrade", "text_textinfo2"), "Room for 60 members");
  play("tap uicityupgrade button_ok");
  EXPECT_EQ(sent<LeagueBuildLevelUpReqC2M>().at(0).type(), LeagueBuildLevelUpType::LeagueBuildLevelUp_Up);
}

TEST_F(CityTest, AQuestionAboutALevelThatHasPassedIsAskedAnew) {
  join(kLeader);
  reeds().state.mutable_data().set_level(3);
  // The server agrees but changes nothing, so the levels in this test move only through
  // setBuilding().
  server().on<LeagueBuildLevelUpReqC2M>([](const auto&) { server().send(LeagueBuildLevelUpAckM2C()); });
  setBuilding(Store, 1, 2);
  uicityupgrade::Instance().show(Store);
  // The open question was about going from 1 to 2, and the store is at 2 now. The first OK must
  // not buy an unseen step to 3; it only renews the question, and the second OK sends.
  setBuilding(Store, 2, 2);
  play("tap uicityupgrade button_ok");
  EXPECT_THAT(sent<LeagueBuildLevelUpReqC2M>(), IsEmpty());
  EXPECT_EQ(text("uicityupgrade", "text_levelup"), "3");
  play("tap uicityupgrade button_ok");

  setBuilding(Store, 3, 2);
  uicitybuilding::Instance().show(Store);
  play("tap uicitybuilding button_downgrade");
  // The same for lowering: the question was asked at level 3. The count below stays at 1, which is
  // the raise sent above.
  setBuilding(Store, 2, 2);
  play("tap uimessagebox button_ok");
  EXPECT_EQ(sent<LeagueBuildLevelUpReqC2M>().size(), 1u);
  play("tap uicitybuilding button_downgrade\ntap uimessagebox button_ok");
  EXPECT_EQ(sent<LeagueBuildLevelUpReqC2M>().size(), 2u);
  setBuilding(Store, 3, 2);
  play("tap uicitybuilding button_downgrade\ntap uimessagebox button_ok");
  EXPECT_EQ(sent<LeagueBuildLevelUpReqC2M>().size(), 3u) << "the open window tells the new level";
}

TEST_F(CityTest, ABuildingTellsWhatItsNextLevelNeeds) {
  join();
  setBuilding(Wheel, 2, 3);
  const struct {
    int leagueLevel, building, level;
    std::string needs;
    bool lowers;
  } cases[] = {{1, Hall, 1, "Needs 1 other buildings of level 2", false},
               {3, Hall, 3, "The hall is as high as it gets.", true},
               {1, Store, 1, "", false},
               {3, Store, 3, "It is as high as it gets.", true},
               {2, Wheel, 2, "Needs a league of level 3", false}};
  for (const auto& [leagueLevel, building, level, needs, lowers] : cases) {
    // Set ahead of setBuilding(), whose refresh brings the league's new level to the client too.
    reeds().state.mutable_data().set_level(leagueLevel);
    setBuilding(building, level, building);
    uicitybuilding::Instance().show(building);
    // An empty text in the table means that the line is hidden, whatever text the control may
    // still hold.
    EXPECT_EQ(sees("uicitybuilding", "text_needlevel") ? text("uicitybuilding", "text_needlevel") : "",
              needs);
    EXPECT_EQ(sees("uicitybuilding", "button_downgrade"), lowers) << building;
    EXPECT_EQ(sees("uicitybuilding", "uilist_functions"), building == Store);
  }
  // The window still shows the last case, the wheel at level 2.
  EXPECT_EQ(text("uicitybuilding", "text_comfort"), "Comfort +30");

  uicitybuilding::Instance().show(Store);
  play("tap uicitybuilding button_downgrade");
  // There is no farm yet, so the window closes. The question about the store stays open and its
  // answer must still lower the store.
  uicitybuilding::Instance().show(Farm);
  EXPECT_FALSE(isShown("uicitybuilding"));
  play("tap uimessagebox button_ok");
  const auto lower = sent<LeagueBuildLevelUpReqC2M>().at(0);
  EXPECT_THAT((std::array{lower.buildid(), lower.type()}),
              ElementsAre(Store, LeagueBuildLevelUpType::LeagueBuildLevelUp_Down));
}

TEST_F(CityTest, ADoubleTapInTheListLowersByOneLevel) {
  join(kLeader);
  setBuilding(Store, 3, 2);
  uileaguebuiding::Instance().show();
  const auto lowered = [&](std::string_view touches) {
    // Drops the requests recorded so far, so each call counts its own touches alone.
    server().forget();
    play(touches);
    settle();
    return sent<LeagueBuildLevelUpReqC2M>().size();
  };
  play("toggle uileaguebuiding uilist_building/1/toggle_chosen on");
  // The second tap comes 0.2 seconds after the first and must not cost another level: the store
  // goes from 3 to 2 and not to 1. After a further half second a tap counts again.
  EXPECT_EQ(lowered("tap uileaguebuiding button_degrade\nwait 0.2\ntap uileaguebuiding button_degrade"), 1u);
  EXPECT_EQ(text("uileaguebuiding", "uilist_building/1/text_buildinglevel"), "Level 2 of 2");
  client->wait(0.5);
  EXPECT_EQ(lowered("tap uileaguebuiding button_degrade"), 1u);
  // The hall follows the store without an extra wait, so the guard against double taps has to be
  // kept for each building apart.
  EXPECT_EQ(lowered("toggle uileaguebuiding uilist_building/0/toggle_chosen on\n"
                    "tap uileaguebuiding button_degrade"),
            1u)
      << "another one";
}

TEST_F(CityTest, TheListsButtonsFollowTheSelectedBuildingThroughItsLevelUp) {
  join();
  uileaguebuiding::Instance().show();
  EXPECT_THAT(column("uileaguebuiding", "uilist_building", "text_buildinglevel"),
              ElementsAre("Level 1", "Level 1 of 2"));
  // 12000 less 24 times 18, that is 11568.
  EXPECT_EQ(text("uileaguebuiding", "text_propertynow"), std::to_string(12000 - 24 * 18));
  play("toggle uileaguebuiding uilist_building/1/toggle_chosen on\ntap uileaguebuiding button_levelup");
  settle();
  EXPECT_FALSE(sees("uileaguebuiding", "button_levelup"));
  EXPECT_EQ(text("uileaguebuiding", "uilist_building/1/text_lefttime"), "1 h 59 min left");

  play("tap uileaguebuiding button_speedmain");
  // 0 and 0.375, the middle between a quarter and a half, both cost the lowest price, while 0.4
  // already costs the next. 0.7 comes to rest at 0.75, which the request below sends as plan 3.
  for (const auto& [value, cost] :
       {std::pair{"0.4", "220"}, {"0.375", "100"}, {"0", "100"}, {"0.7", "500"}}) {
    play(std::string("slide uileaguespeedup slider_speed ") + value);
    EXPECT_EQ(text("uileaguespeedup", "text_costmoney"), cost) << value;
  }
  EXPECT_EQ(control("uileaguespeedup", "slider_speed").slider(), 0.75);
  EXPECT_EQ(text("uileaguespeedup", "text_addcontri"), "30");
  // The later taps come before the answer has been settled. Neither they nor the move of the
  // slider may send a second request or change the plan of the first.
  play(
      "tap uileaguespeedup button_speedup\ntap uileaguespeedup button_speedup\nslide uileaguespeedup "
      "slider_speed 1\ntap uileaguespeedup button_speedup");
  settle();
  EXPECT_EQ(sent<LeagueBuildAccelerateReqC2M>().size(), 1u) << "the second tap would pay again";
  const auto speedUp = sent<LeagueBuildAccelerateReqC2M>().at(0);
  EXPECT_THAT((std::array{speedUp.buildid(), speedUp.planttype()}), ElementsAre(Store, 3));
  EXPECT_FALSE(isShown("uileaguespeedup"));
  EXPECT_EQ(text("uileaguebuiding", "uilist_building/1/text_lefttime"), "0 h 59 min left");

  // 100 less the same 432 would be negative; the window shows 0 instead.
  reeds().state.mutable_data().set_assets(Int64(100));
  reeds().refresh();
  join(kMember);
  uileaguebuiding::Instance().show();
  EXPECT_EQ(text("uileaguebuiding", "text_propertynow"), "0");
  for (const char* button : {"button_levelup", "button_degrade", "button_speedmain"})
    EXPECT_FALSE(sees("uileaguebuiding", button)) << button;
}

TEST_F(CityTest, AMembersNameMakesNoLinkInTheNoticeOfALevelUp) {
  join();
  LeagueBuildNoticeNtfM2C ntf;
  // The name brings markup of its own. It has to be shown defused, while the link that the notice
  // itself adds at the end must keep working.
  ntf.set_name("<a href=ui:1>Rook</a>");
  ntf.set_buildid(Store);
  // The notice carries the level before the raise, so 4 reads as "from level 4 to 5".
  ntf.set_level(4);
  receive(ntf);
  uichatmain::Instance().show(EChatChannel::EChatChannel_League);
  settle();
  EXPECT_THAT(screen("uichatmain"),
              HasSubstr(defuse(ntf.name()) + " is raising the Store from level 4 to 5. <a href=ui:35:2>"));
}

TEST_F(CityTest, TheNewsOfALevelUpLeadsToItsSpeedUp) {
  join();
  reeds().state.mutable_data().set_level(2);
  // 3930 seconds are 1 hour and 5.5 minutes, shown as 5. The end is written into the state without
  // a refresh().
  SampleLeagueCity::find(Store).set_completetm(
      Int64(static_cast<std::int64_t>(SampleServer::Instance().now()) + 3930));
  LeagueBuildNoticeNtfM2C ntf;
  ntf.set_buildid(Store);
  receive(ntf);
  const auto& news = ZQActivity::Instance().listNews;
  ASSERT_EQ(news.size(), 1u);
  EXPECT_EQ(news[0].newsid, 12);
  // The news keeps in optvalue what is needed to find its building again; handing it back opens
  // the speed-up window.
  ZQLeague::Instance().reqLeagueBuildNotice(static_cast<int>(news[0].optvalue));
  settle();
  EXPECT_EQ(text("uileaguespeedup", "text_titlename"), "Store");
  EXPECT_EQ(text("uileaguespeedup", "text_titlelevel"), "Level 1 of 3");
  EXPECT_EQ(text("uileaguespeedup", "text_lefttime1"), "1 h 5 min left");
}

TEST_F(CityTest, NewsThatWereReadDontComeBackWithTheConnection) {
  join();
  auto& news = ZQActivity::Instance().listNews;
  // Empties the list before the break, so the result counts only the news that the new connection
  // brings.
  const auto newsAfterABreak = [&] {
    news.clear();
    play("hiccup\nwait 8");
    return news.size();
  };
  setBuilding(Store, 1, 2, 9, 3930);
  EXPECT_EQ(newsAfterABreak(), 1u) << "nobody has told of it";
  EXPECT_EQ(newsAfterABreak(), 0u);
  // Work on a new level is new news. The notice tells it at once, so the reconnection after it
  // must add nothing.
  setBuilding(Store, 2, 2, 9, 3930);
  LeagueBuildNoticeNtfM2C ntf;
  ntf.set_buildid(Store);
  ntf.set_level(2);
  receive(ntf);
  EXPECT_EQ(news.size(), 1u);
  EXPECT_EQ(newsAfterABreak(), 0u);
  // The store has the same id, level and work as before. What has been told must be forgotten with
  // the league, or the news would be missing here.
  reeds().leave();
  settle();
  join();
  EXPECT_EQ(news.size(), 1u) << "the next league's store is another";
}

TEST_F(CityTest, OnlyAWalkToABuildingGoesOnInTheCity) {
  join();
  uicitymain::Instance().SetShow(true);
  tapSpot(1);
  play("tap uicitymain button_goto");
  ZQLeague::Instance().reqEnterMap();
  const auto entries = sent<LeagueGotoLeagueMapReqC2G>();
  ASSERT_EQ(entries.size(), 2u);
  EXPECT_EQ(entries[0].iskeepfind(), 1);
  // Asks whether the field is there at all, since reading an unset field would just give its
  // default.
  EXPECT_FALSE(entries[1].has_iskeepfind());
}

TEST_F(CityTest, TheFarmsRequestsNameTheirPlotAndAreAnswered) {
  join();
  ZQLeague::Instance().reqPlant(4, 6);
  ZQLeague::Instance().reqHarvest(5);
  const auto plant = sent<LeagueCityFarmPlantReqC2M>().at(0);
  EXPECT_THAT((std::array{plant.plantid(), plant.positionidx()}), ElementsAre(4, 6));
  EXPECT_EQ(sent<LeagueCityFarmHarvestReqC2M>().at(0).positionidx(), 5);
  LeagueCityFarmPlantAckM2C refusal;
  // Any result but the default counts as a refusal here. The empty harvest answer that follows is
  // a success, and its toast must be the only good news.
  refusal.set_result(99);
  receive(refusal);
  receive(LeagueCityFarmHarvestAckM2C());
  EXPECT_TRUE(toast("The harvest is in."));
  EXPECT_THAT(screen("uinotification"), testing::Not(HasSubstr("It is planted.")));
}

TEST_F(CityTest, TheAwardButtonBelongsToTheDayThatShows) {
  join();
  // Opened, closed and opened again in quick succession, so the checks below run on the second
  // opening.
  play("citytasks\nwait 0.2\ntap uicitydaytask button_close\nwait 0.5\ncitytasks");
  settle();
  EXPECT_EQ(text("uicitydaytask", "text_day"), "Tasks of day 2");
  EXPECT_EQ(text("uicitydaytask", "text_task2"), "Answer a question (1/2)");
  EXPECT_FALSE(sees("uicitydaytask", "image_taskdone2"));
  EXPECT_TRUE(sees("uicitydaytask", "image_taskdone3"));
  EXPECT_EQ(text("uicitydaytask", "group_day3/text_day_lock"), "Day 3, locked");
  EXPECT_TRUE(sees("uicitydaytask", "group_day1/group_cangetaward"));

  // Day 3 is locked, so the tap on it must leave day 1 showing. The awards and the request below
  // therefore still belong to day 1.
  play("tap uicitydaytask group_day1/button_day\ntap uicitydaytask group_day3/button_day");
  EXPECT_EQ(text("uicitydaytask", "text_task3"), "");
  EXPECT_THAT(column("uicitydaytask", "uilist_buildingunlock", "text_unlock"),
              ElementsAre("Store", "Great Wheel"));
  EXPECT_THAT(column("uicitydaytask", "uilist_award", "text_num"), ElementsAre("500", "10"));
  play("tap uicitydaytask button_getaward");
  settle();
  EXPECT_EQ(sent<LeagueCityDayTaskAwardGetReqC2G>().at(0).day(), 1);
  EXPECT_TRUE(sees("uicitydaytask", "group_day1/group_done"));
  EXPECT_FALSE(sees("uicitydaytask", "button_getaward"));

  // The third day needs a server of 400 days and a role of 2.
  ZQGameClient::Instance().setServerDay(400);
  for (const auto& [age, day] : {std::pair{1, 2}, {2, 3}}) {
    // Despite its name the field holds a moment in seconds. A role registered one day ago is on
    // day 2, one of two days on day 3.
    ZQActorMain::Instance().iRegisterDay = ZQGameClient::Instance().getServerTime() - age * 86400;
    EXPECT_EQ(ZQLeague::Instance().getCurTaskDay(), day);
  }
}

}  // namespace
}  // namespace zq

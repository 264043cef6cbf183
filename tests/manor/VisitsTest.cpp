// Entering and leaving houses, and the courtyards in sight.
#include "ManorTest.h"
#include "common/Text.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "headless/HeadlessScene.h"
#include "protocol/gameworld_protocol.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// The helpers speak for the server, so a test sets owner, level and contents freely, without a
// request from the client. They differ in what they wait for: enter() returns once the map is
// there, while announce() and loseSight() only send, so that a test can put several messages
// before one settle().
class VisitsTest : public ManorTest {
 protected:
  void enter(std::int64_t owner, int level, const std::vector<Decoration>& decorations) {
    ManorOnEnterNtfG2C ntf;
    ntf.set_ownerid(Int64(owner));
    ntf.set_manorlevel(level);
    for (const Decoration& one : decorations) write(ntf.add_indecorations(), one);
    server().send(ntf);
    awaitMap();
  }
  // An absent owner leaves the name field unset, which is how a courtyard to let is announced. The
  // league name is set in either case, empty by default. Since nothing is awaited here, models and
  // tips show the change only after settle() or awaitMap().
  static void announce(int courtyard, const std::vector<Decoration>& decorations,
                       const std::optional<std::string>& owner = {}, const std::string& league = {}) {
    EnterSightNtfG2C sight;
    SnapShotManorData manor = sight.add_manorinfo();
    manor.set_manorid(courtyard);
    if (owner) manor.set_ownername(*owner);
    manor.set_leaguename(league);
    for (const Decoration& one : decorations) write(manor.add_outdecorations(), one);
    server().send(sight);
  }
  static void loseSight(int courtyard) {
    ExitSightNtfG2C exit;
    exit.add_manorid(courtyard);
    server().send(exit);
  }
  static std::string floor() { return HeadlessScene::Instance().floorName(); }
  static int state() { return UIManager::Instance().getUIState(); }

  // In a house of level 1, 12 by 12 with a step in the far corner.
  const std::vector<Decoration> stored = {
      {Planks, 0, 0, 0, UInt64(9, 1)}, {Table, 3, 4, 1, UInt64(9, 2)},      {Chair, 4, 4, 2, UInt64(9, 3)},
      {Table, 11, 0, 0, UInt64(9, 4)}, {Table, 10, 9, 0, UInt64(9, 5)},     {999999, 1, 1, 0, UInt64(9, 6)},
      {Hearth, 7, 1, 0, UInt64(9, 7)}, {Table, INT_MAX, 1, 0, UInt64(9, 8)}};
};

// The eight stored entries end in three ways. Four are built, three don't fit and go back, and the
// unknown kind 999999 is passed over: guid (9, 6) is neither among the models nor in the request.
TEST_F(VisitsTest, TheOwnHouseIsBuiltAndWhatDoesNotFitGoesBackTogether) {
  logIn({.level = 35});
  EXPECT_FALSE(manor().isInMyHouse());
  enter(role().id, 1, stored);
  EXPECT_EQ(floor(), "floor_21101_1");
  EXPECT_THAT(models(),
              ElementsAre("floor_plank 0,0 0", "table_oak 3,4 1", "chair_rush 4,4 2", "hearth_clay 7,1 0"));
  EXPECT_EQ(host().objects.begin()->second.chunk, "chunkjiaju");
  // One request has to carry all three guids; a request for each piece would make the size 3.
  const auto back = sent<ManorDecorationGetBackReqC2G>();
  ASSERT_EQ(back.size(), 1u);
  const auto guids = back[0].guid();
  // On 12 by 12 cells the last column is 11. The table at 11,0 and the one at 10,9, by the step in
  // the corner, don't fit. The one at INT_MAX checks that adding a width to a column can't wrap
  // round and make it seem to fit.
  EXPECT_THAT(std::vector<UInt64>(guids.begin(), guids.end()),
              ElementsAre(UInt64(9, 4), UInt64(9, 5), UInt64(9, 8)));
  EXPECT_EQ(state(), UIConstants::UISTATE_HOUSE);
  EXPECT_EQ(ZQActorMain::Instance().getPos(), (ZQVector2{2, 2}));
  EXPECT_FALSE(isShown("uitrans"));
  EXPECT_TRUE(sees("uihouse", "toggle_floor"));
  EXPECT_FALSE(sees("uihouse", "toggle_house"));

  play("tap uihouse button_goback");
  // Checked before awaitMap(): the house counts as left from the tap on, not from the end of the
  // load.
  EXPECT_FALSE(manor().isInHouse());
  awaitMap();
  EXPECT_THAT(models(), IsEmpty());
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
  EXPECT_FALSE(isShown("uihouse"));
}

// The table at 19,0 doesn't fit here either, but the house is Linnet's, so no request to take it
// back may go out. The same hearth entry that gives hearth_clay at level 1 gives hearth_stone at
// level 3.
TEST_F(VisitsTest, AVisitorTakesNothingBackAndIsOfferedOnlyTheWayOut) {
  logIn({.level = 35});
  enter(SampleWorld::kLinnet, 3, {stored[0], stored[6], {Table, 19, 0, 0, UInt64(9, 9)}});
  EXPECT_THAT(models(), ElementsAre("floor_plank 0,0 0", "hearth_stone 7,1 0"));
  EXPECT_THAT(sent<ManorDecorationGetBackReqC2G>(), IsEmpty());
  EXPECT_THAT(sent<ManorBagItemReqC2G>(), IsEmpty());
  // The level of the visited house, 3, must not overwrite the player's own.
  EXPECT_EQ(manor().iMyHouseLevel, 1);
  EXPECT_FALSE(sees("uihouse", "button_design"));
  EXPECT_FALSE(sees("uihouse", "uilist_manor"));
  play("tap uihouse button_goback_other");
  EXPECT_EQ(sent<ManorLeaveHouseReqC2G>().size(), 1u);
}

TEST_F(VisitsTest, ARefusedVisitIsTold) {
  logIn({.level = 35});
  manor().reqEnter(77);
  EXPECT_TRUE(toast("That can't be done here."));
  EXPECT_EQ(sent<ManorEnterReqC2G>().at(0).playerid(), Int64(77));
}

// Both houses have level 1 and the same floor, so a change of floor can't be what clears the old
// models. The visit begins in the middle of designing, with a chair picked from the list, and
// entering has to end that mode in the manager, in the host and on the screen.
TEST_F(VisitsTest, AHouseOnTheSameFloorLeavesNothingOfTheLast) {
  goHome();
  play("tap uihouse button_design\ntap uihouse uilist_manor/[Rush Chair]/button_item");
  enter(SampleWorld::kLinnet, 1, {stored[0], stored[1]});
  EXPECT_THAT(models(), ElementsAre("floor_plank 0,0 0", "table_oak 3,4 1"));
  EXPECT_FALSE(manor().getEditMode());
  EXPECT_FALSE(host().editing);
  EXPECT_FALSE(sees("uihouse", "button_design"));
  EXPECT_TRUE(sees("uihouse", "button_goback_other"));
}

// With no floor among the decorations the house still loads, on floor_bare. Laying tiles asks
// first and then loads another map, and the chair has to come through that load. Nothing is taken
// back, as there was no floor to replace.
TEST_F(VisitsTest, AHouseWithoutAFloorLoadsAndTakesOne) {
  logIn({.level = 35});
  manorServer().inside.clear();
  manorServer().furnish({Chair, 3, 3});
  visit(role().id);
  EXPECT_EQ(floor(), "floor_bare");
  manor().tryPutDecoration(Tiles);
  play("tap uimessagebox button_ok");
  awaitMap();
  EXPECT_THAT(sent<ManorDecorationGetBackReqC2G>(), IsEmpty());
  EXPECT_EQ(floor(), "floor_21102_1");
  // The order is left open, since the chair was there before the floor.
  EXPECT_THAT(models(), UnorderedElementsAre("floor_tile 0,0 0", "chair_rush 3,3 0"));
}

TEST_F(VisitsTest, DefendingAsksInADungeonAndKeepsTheMainScreen) {
  logIn({.level = 35});
  const ZQCsvEctypeBaseInfo dungeon{};
  // A set pointer is what makes the client count as being in a dungeon. It points to a local
  // variable, so it has to be null again before the test ends, and here before the answer to the
  // question is tapped.
  ZQSceneManager::Instance().csvEctypeBaseInfo = &dungeon;
  manor().reqEnterDefend(role().id);
  ZQSceneManager::Instance().csvEctypeBaseInfo = nullptr;
  // The question alone sends nothing; the request waits for the OK.
  EXPECT_THAT(sent<ManorDefendReqC2G>(), IsEmpty());
  play("tap uimessagebox button_ok");
  awaitMap();
  EXPECT_EQ(sent<ManorDefendReqC2G>().at(0).ownerid(), Int64(role().id));
  EXPECT_EQ(ZQSceneManager::Instance().iCurMapID, ZQManor::HouseDefendMap);
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
  EXPECT_EQ(ZQActorMain::Instance().getPos(), (ZQVector2{2, 2}));
  EXPECT_FALSE(manor().isInDrinkArea());
}

TEST_F(VisitsTest, ANewLevelRebuildsTheOwnHouseAndNoOther) {
  goHome();
  ManorLevelUpAckG2C ack;
  ack.set_level(2);
  // The second comes while the first is just ending.
  server().send(ack);
  server().send(ack, 0.6);
  client->wait(1.2);
  EXPECT_TRUE(isShown("uitrans"));
  awaitMap();
  EXPECT_EQ(floor(), "floor_21101_2");
  EXPECT_EQ(host().area.width, 16);
  EXPECT_THAT(models(), ElementsAre("floor_plank 0,0 0", "wall_clay 0,0 0", "hearth_brick 9,1 0"));

  visit(SampleWorld::kLinnet);
  ack.set_level(3);
  receive(ack);
  awaitMap();
  // The own level is noted even while the player stands in Linnet's house, whose floor stays that
  // of level 2.
  EXPECT_EQ(manor().iMyHouseLevel, 3);
  EXPECT_EQ(floor(), "floor_21101_2");
}

// Of two calls in a row the result is that of the last, level 2; the call with 9 leaves no trace
// in the models.
TEST_F(VisitsTest, TheTestHouseNeedsNoServerAndShowsNoHouseScreen) {
  logIn();
  manor().testHouse(9);
  manor().testHouse(2);
  awaitMap();
  EXPECT_THAT(models(), ElementsAre("floor_plank 0,0 0", "wall_clay 0,0 0", "hearth_brick 9,1 0"));
  EXPECT_EQ(state(), UIConstants::UISTATE_MAIN);
}

// Until a courtyard is built, a later list replaces an earlier one: the table of the first message
// doesn't appear. Guid 1 is used in Plum and in Pear, so a guid identifies a piece only within its
// courtyard.
TEST_F(VisitsTest, CourtyardsFollowTheirLastListAndLeaveWhole) {
  logIn();
  const Decoration chair{Chair, 11, 7, 0, UInt64(1)}, lantern{Lantern, 12, 7, 0, UInt64(2)};
  announce(Plum, {{Table, 1, 1, 0, UInt64(5)}});
  announce(Plum, {chair, lantern, {999999, 1, 1, 0, UInt64(3)}});
  announce(Pear, {{Screen, 25, 7, 2, UInt64(1)}});
  settle();
  EXPECT_THAT(models(), ElementsAre("chair_rush 11,7 0", "lantern_stone 12,7 0", "screen_paper 25,7 2"));
  EXPECT_EQ(host().objects.begin()->second.chunk, "chunk_courtyard");

  // Once built, an entry with a known guid moves its model, here the chair from 11,7 to 14,8. The
  // lantern, which this list doesn't name, stays.
  announce(Plum, {{Chair, 14, 8, 3, UInt64(1)}});
  settle();
  EXPECT_THAT(models(), ElementsAre("chair_rush 14,8 3", "lantern_stone 12,7 0", "screen_paper 25,7 2"));

  // The list is still waiting when sight is lost. It must be dropped with the courtyard, or the
  // chair would come back after the rest has gone.
  announce(Plum, {chair});
  loseSight(Plum);
  settle();
  EXPECT_THAT(models(), ElementsAre("screen_paper 25,7 2"));
}

TEST_F(VisitsTest, ACourtyardAnnouncedDuringALoadWaitsForItsEnd) {
  logIn();
  SampleWorld::Instance().changeMap(2);
  announce(Plum, {{Chair, 11, 7, 0, UInt64(1)}});
  settle();
  // settle() passes time but the load goes on, so the announcement has to be kept, not built into
  // a map about to be replaced.
  EXPECT_THAT(models(), IsEmpty());
  awaitMap();
  EXPECT_THAT(models(), ElementsAre("chair_rush 11,7 0"));
}

TEST_F(VisitsTest, TheTipFollowsTheNearestHouseAndItsOwner) {
  goToLane();
  standAt(13.5, 4);
  EXPECT_FALSE(isShown("uihousetip"));
  // The tip is traced to 13.5, 9 on the ground. From 13.5, 4 that is 5 away, which is too far;
  // from 13.5, 4.1 it is 4.9, and the tip shows.
  standAt(13.5, 4.1);
  EXPECT_EQ(text("uihousetip", "text_courtyardname"), "Plum Court");
  EXPECT_EQ(text("uihousetip", "text_leaguename"), "To let");
  EXPECT_FALSE(sees("uihousetip", "image_leagueicon"));
  EXPECT_THAT(*control("uihousetip", "group_tip").tracedPoint, ElementsAre(13.5, 2, 9));

  standAt(27, 9);
  EXPECT_EQ(text("uihousetip", "text_courtyardname"), "Home of Linnet");
  EXPECT_EQ(text("uihousetip", "text_leaguename"), "In no league");
  EXPECT_EQ(control("uihousetip", "image_leagueicon").image(), "faction2");
  // Names come from other players and may hold markup. They must be defused before they are put
  // into the text, while the "Home of" around them stays as it is.
  announce(Pear, {}, "<b>Rook", "<a href=x>Oaks");
  settle();
  EXPECT_EQ(text("uihousetip", "text_courtyardname"), "Home of " + defuse("<b>Rook"));
  EXPECT_EQ(text("uihousetip", "text_leaguename"), defuse("<a href=x>Oaks"));

  // From one courtyard without an owner to another.
  announce(Pear, {});
  settle();
  standAt(13, 9);
  play("tap uihousetip button_check");
  EXPECT_EQ(sent<ManorInfoReqC2G>().at(0).manorid(), Plum);
  // The role hasn't moved, so it is the loss of the courtyard alone that has to hide the tip.
  loseSight(Plum);
  settle();
  EXPECT_FALSE(isShown("uihousetip"));
}

TEST_F(VisitsTest, TheNearestHouseIsAskedAboutOrDesigned) {
  goToLane();
  standAt(21, 10);
  manor().reqNearestCourtyard();
  EXPECT_THAT(sent<ManorInfoReqC2G>(), IsEmpty());
  standAt(22, 10);
  manor().reqNearestCourtyard();
  EXPECT_EQ(sent<ManorInfoReqC2G>().at(0).manorid(), Pear);
  // The same call from the same place now opens the house screen, because the nearest courtyard
  // has become the player's own.
  manor().iMyCourtyardID = Pear;
  manor().reqNearestCourtyard();
  EXPECT_EQ(state(), UIConstants::UISTATE_HOUSE);
}

}  // namespace
}  // namespace zq

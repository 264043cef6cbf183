// The grid, the object in the hand, swaps and the stock.
#include "ManorTest.h"
#include "manor/uihouse.h"
#include "support/GameTables.h"

namespace zq {
namespace {

// A trial is followed from two sides here: puts() tells what was asked of the server, models()
// what the host shows. A refused trial must leave no request, and one that has ended no model.
class EditingTest : public ManorTest {
 protected:
  // At home with a table on x 5..6, y 5..7 and a chair on 1, 8.
  void design() {
    // The furniture goes in before the visit, so that it comes with the house and its cells are
    // taken when the design begins.
    logIn({.level = 35});
    manorServer().furnish({Table, 5, 5});
    manorServer().furnish({Chair, 1, 8});
    visit(role().id);
    play("tap uihouse button_design");
  }
  // The bid comes first because the design needs an own courtyard. The role then stands inside it,
  // so that the tip leads to a house screen with a design button.
  void designCourtyard() {
    goToLane();
    manor().reqBid(Plum, 800);
    standAt(12.5, 7.5);
    play("tap uihousetip button_check\ntap uihouse button_design");
    settle();
  }
  // A failed ASSERT leaves this helper but not the test that called it. The settling lets the
  // trial come into the hand before it is dragged.
  void tryAt(int item, int x, int y) {
    manor().tryPutDecoration(item);
    settle();
    ASSERT_TRUE(host().dragTo(x, y));
  }
  void pick(const std::string& model) {
    play("pick " + model);
    settle();
  }
  static std::vector<std::string> puts() {
    std::vector<std::string> list;
    for (const auto& req : sent<ManorPutDecorationReqC2G>())
      list.push_back(formatText("%d %d,%d %d", req.decorationid(), req.posx(), req.posy(), req.dir()));
    return list;
  }
  static std::vector<std::string> stockList() { return column("uihouse", "uilist_manor", "text_name"); }
};

TEST_F(EditingTest, AFootprintNeedsFreeLevelCellsInsideTheArea) {
  goHome();
  EditGrid grid;
  EXPECT_FALSE(grid._canPutDown({Chair, 0, 0}));
  // The floor has a step on cell 11, 11.
  grid.layOut({2, 3, 10, 9}, EditGrid::Sample::Centre);
  // Turned east the table lies on x 4..6 and y 5..6 instead of being two wide and three deep. So a
  // chair is refused on 6, 6 but fits on 7, 6 and on 4, 7.
  const Decoration table{Table, 4, 5, EManorDir::X_EAST};
  grid._addPosObject(7, table);
  // The area ends at x 11 (2 + 10 - 1) and y 11 (3 + 9 - 1). A table on 10, 3 takes x 10..11 and
  // fits, but turned west it would reach x 12. On 10, 9 it would touch the step, yet a chair fits
  // on 11, 11, since a single cell is level with itself. The planks fit in spite of the table, as
  // floor and furniture don't compete for cells. The last row must not overflow into a fit.
  const struct {
    Decoration decoration;
    int ignored;
    bool fits;
  } cases[] = {
      {{Chair, 6, 6}, 0, false},  {{Chair, 7, 6}, 0, true},
      {{Chair, 4, 7}, 0, true},   {{Table, 5, 5}, 7, true},
      {{Table, 5, 5}, 8, false},  {{Chair, 2, 3}, 0, true},
      {{Chair, 1, 3}, 0, false},  {{Chair, 12, 3}, 0, false},
      {{Table, 10, 3}, 0, true},  {{Table, 10, 3, EManorDir::X_WEST}, 0, false},
      {{Table, 10, 9}, 0, false}, {{Chair, 11, 11}, 0, true},
      {{Planks, 4, 5}, 0, true},  {{Clay, 0, 0}, 0, false},
      {{401, 8, 8}, 0, false},    {{Table, INT_MAX, INT_MIN}, 0, false},
  };
  // The ignored id names an object whose cells don't count: with 7 the table may overlap itself,
  // with 8 it is in its own way.
  for (const auto& [one, ignored, fits] : cases)
    EXPECT_EQ(grid._canPutDown(one, ignored), fits) << one.decorationid << " " << one.posx << "," << one.posy;
  grid._removePosObject(table);
  EXPECT_TRUE(grid._canPutDown({Chair, 6, 6}));

  // The ground must be close to a whole height, also below zero: 0.001 off still fits, 0.003 or a
  // half doesn't. The offset is set before each new layout, or the grid would keep the old
  // heights.
  for (const auto& [height, fits] :
       {std::pair{3.001, true}, {2.999, true}, {-2.0, true}, {3.003, false}, {2.5, false}}) {
    host().groundOffset = height;
    grid.layOut({2, 3, 10, 9}, EditGrid::Sample::Centre);
    EXPECT_EQ(grid._canPutDown(table), fits) << height;
  }
}

TEST_F(EditingTest, ATrialStaysInTheHandUntilItFitsAndThenHoldsItsCells) {
  design();
  // A trial starts on the role's cell with the fractions cut, so 3.9, 2.2 gives 3, 2.
  standAt(3.9, 2.2);
  play("tap uihouse uilist_manor/[Paper Screen]/button_item");
  settle();
  EXPECT_THAT(models("screen"), ElementsAre("screen_paper 3,2 2"));
  EXPECT_FALSE(sees("uihouse", "uilist_manor"));
  // In direction 2 the screen on 4, 7 also reaches 5, 7, where the table stands. The client
  // refuses this itself, so no put is sent. A turn to direction 3 lays it along y, on 4, 7 and 4,
  // 8, which is why the chair is refused on 4, 8 at the end.
  play("place 4 7\ntap uihouse button_yes");
  EXPECT_TRUE(toast("It doesn't fit there."));
  EXPECT_THAT(puts(), IsEmpty());
  play("tap uihouse button_turn\ntap uihouse button_yes");
  settle();
  EXPECT_THAT(puts(), ElementsAre("21002 4,7 3"));
  EXPECT_THAT(models("screen"), ElementsAre("screen_paper 4,7 3"));
  EXPECT_EQ(host().selected, 0);
  EXPECT_THAT(stockList(), ElementsAre("Oak Table", "Rush Chair"));
  tryAt(Chair, 4, 8);
  EXPECT_FALSE(manor().comfirmEdit());
}

TEST_F(EditingTest, EachKindTurnsItsOwnWay) {
  design();
  // The directions expected after one turn, two turns and so on. A chair starts at 0 and goes
  // round, a screen starts at 2 and swings between 2 and 3, and a lantern stays at 0.
  const std::pair<int, std::vector<int>> cases[] = {
      {Chair, {1, 2, 3, 0}}, {Screen, {3, 2, 3}}, {Lantern, {0}}};
  for (const auto& [item, turns] : cases) {
    tryAt(item, 2, 2);
    for (const int dir : turns) {
      manor().turnEdit();
      EXPECT_EQ(host().objects.at(host().selected).dir, dir) << item;
    }
  }
  // Each new trial has ended the last, and so does the end of the design.
  EXPECT_THAT(models("screen"), IsEmpty());
  // The panel has to finish sliding before its button takes a tap that ends the design.
  client->wait(2);
  play("tap uihouse button_design");
  EXPECT_THAT(models("lantern"), IsEmpty());
  EXPECT_TRUE(sees("uihouse", "uilist_manor"));
  EXPECT_THAT(puts(), IsEmpty());
}

TEST_F(EditingTest, AMoveFreesTheOldCellsAndARefusedOneIsUndone) {
  design();
  pick("table_oak");
  // The new place, x 6..7 and y 6..8, overlaps the old one, x 5..6 and y 5..7. The move passes
  // because the table's own cells don't stand in its way.
  play("place 6 6\ntap uihouse button_yes");
  settle();
  const Decoration moved = Decoration::of(sent<ManorDecorationMoveReqC2G>().at(0).deco());
  EXPECT_EQ(moved, (Decoration{Table, 6, 6, 0, manorServer().inside[3].guid}));
  // Cell 7, 8 belongs to the table's new place, and 5, 5 to the one it left.
  tryAt(Chair, 7, 8);
  EXPECT_FALSE(manor().comfirmEdit());
  host().dragTo(5, 5);
  EXPECT_TRUE(manor().comfirmEdit());
  settle();

  // With the server silent, the refusal below is the one answer to the second move. A move is
  // refused by the same message as a put, and the table returns to 6, 6, its last confirmed place,
  // not to 5, 5.
  silence<ManorDecorationMoveReqC2G>();
  pick("table_oak");
  play("place 9 4\ntap uihouse button_yes");
  receive(refusal<ManorPutDecorationAckG2C>());
  EXPECT_THAT(models("table"), ElementsAre("table_oak 6,6 0"));
}

TEST_F(EditingTest, PickingAnotherObjectSettlesTheOneInTheHand) {
  design();
  tryAt(Screen, 8, 8);
  pick("table_oak");
  EXPECT_THAT(puts(), ElementsAre("21002 8,8 2"));
  // On 1, 7 the table would cover the chair on 1, 8. A new pick confirms what fits, but sends this
  // one back without a request.
  host().dragTo(1, 7);
  pick("chair_rush");
  EXPECT_THAT(models("table"), ElementsAre("table_oak 5,5 0"));
  EXPECT_THAT(sent<ManorDecorationMoveReqC2G>(), IsEmpty());
  // A trial that doesn't fit has no old place to return to, so it vanishes.
  tryAt(Lantern, 5, 5);
  pick("table_oak");
  EXPECT_THAT(models("lantern"), IsEmpty());
  EXPECT_EQ(manor().getCurSelectDecoration()->decorationid, Table);
  EXPECT_TRUE(host().dragTo(4, 4));

  // The hearth is built in.
  pick("hearth_clay");
  EXPECT_EQ(host().selected, 0);
  EXPECT_FALSE(sees("uihouse", "button_yes"));
}

TEST_F(EditingTest, AnswersFindTheirTrialsAndLeaveNoGhost) {
  design();
  silence<ManorPutDecorationReqC2G>();
  for (const int x : {1, 2, 3}) {
    tryAt(Lantern, x, 1);
    ASSERT_TRUE(manor().comfirmEdit());
  }
  tryAt(Lantern, 4, 1);
  // The first answer matches the trial on 2, 1. The refusal names no place and ends another
  // waiting one. The last takes the server's place, 3, 2, though 3, 1 was asked for, and holds
  // that cell. The screen had no trial and is simply put up. The lantern still in the hand must
  // not be mistaken for any of these.
  receive(putAnswer({Lantern, 2, 1, 0, UInt64(72)}));
  receive(refusal<ManorPutDecorationAckG2C>(2));
  EXPECT_TRUE(toast("You have no such thing."));
  receive(putAnswer({Lantern, 3, 2, 0, UInt64(73)}));
  receive(putAnswer({Screen, 8, 8, 2, UInt64(74)}));
  EXPECT_THAT(models("lantern"),
              ElementsAre("lantern_stone 2,1 0", "lantern_stone 3,2 0", "lantern_stone 4,1 0"));
  EXPECT_THAT(models("screen"), ElementsAre("screen_paper 8,8 2"));
  host().dragTo(3, 2);
  EXPECT_FALSE(manor().comfirmEdit());
}

TEST_F(EditingTest, TakingBackAsksForWhatIsBuiltOnly) {
  design();
  // A trial isn't built yet, so it is dropped without a question.
  tryAt(Screen, 8, 8);
  play("tap uihouse button_dismantle");
  EXPECT_FALSE(isShown("uimessagebox"));
  EXPECT_THAT(models("screen"), IsEmpty());

  pick("table_oak");
  play("tap uihouse button_dismantle");
  // The question was about the table. With the chair in the hand by now, OK must take back
  // neither.
  pick("chair_rush");
  play("tap uimessagebox button_ok");
  EXPECT_THAT(sent<ManorDecorationGetBackReqC2G>(), IsEmpty());
  play("tap uihouse button_dismantle\ntap uimessagebox button_ok");
  EXPECT_TRUE(toast("New in your stock: Rush Chair x1"));
  EXPECT_THAT(models("chair"), IsEmpty());
  EXPECT_EQ(host().selected, 0);
  EXPECT_EQ(text("uihouse", "uilist_manor/[Rush Chair]/text_num"), "3");
  tryAt(Lantern, 1, 8);
  EXPECT_TRUE(manor().comfirmEdit());
}

TEST_F(EditingTest, FloorAndWallAreSwappedWhole) {
  design();
  play("give 21202\ntoggle uihouse toggle_floor on");
  EXPECT_THAT(stockList(), ElementsAre("Plank Floor", "Tile Floor"));
  EXPECT_TRUE(sees("uihouse", "uilist_manor/0/image_using"));
  EXPECT_FALSE(sees("uihouse", "uilist_manor/1/image_using"));
  play("tap uihouse uilist_manor/0/button_item");
  EXPECT_FALSE(isShown("uimessagebox"));

  // Read before the swap, since getCurWall gives the new wall afterwards.
  const UInt64 oldWall = manor().getCurWall()->guid;
  settle();
  play("toggle uihouse toggle_wall on\ntap uihouse uilist_manor/[Panelled Wall]/button_item");
  settle();
  EXPECT_EQ(UInt64(sent<ManorDecorationGetBackReqC2G>().at(0).guid()[0]), oldWall);
  EXPECT_THAT(models("wall"), ElementsAre("wall_panel 0,0 0"));
  EXPECT_THAT(stockList(), ElementsAre("Panelled Wall", "Clay Wall"));

  // The old floor is still held when the new one comes, and more comes during the rebuild.
  server().send(putAnswer({Tiles, 0, 0, 0, UInt64(71)}));
  server().send(putAnswer({Lantern, 2, 9, 0, UInt64(72)}));
  ManorDecorationGetBackAckG2C back;
  // Index 2 is the table by now, because the old wall has left the list ahead of it.
  back.add_guid(manorServer().inside[2].guid);
  server().send(back);
  awaitMap();
  EXPECT_THAT(models(), UnorderedElementsAre("floor_tile 0,0 0", "wall_panel 0,0 0", "hearth_clay 9,1 0",
                                             "chair_rush 1,8 0", "lantern_stone 2,9 0"));
}

TEST_F(EditingTest, ASwapTakesBackBeforeItPuts) {
  design();
  std::vector<std::string> order;
  // These handlers take the requests over and answer neither, so the put is seen to follow without
  // waiting for the first answer.
  server().on<ManorDecorationGetBackReqC2G>([&](const auto&) { order.push_back("take back"); });
  server().on<ManorPutDecorationReqC2G>([&](const auto&) { order.push_back("put"); });
  manor().tryPutDecoration(Panels);
  settle();
  EXPECT_THAT(order, ElementsAre("take back", "put"));
}

TEST_F(EditingTest, OnlyTheOwnCourtyardIsEdited) {
  designCourtyard();
  EXPECT_THAT((std::array{host().area.x, host().area.y, host().area.width, host().area.length}),
              ElementsAre(10, 6, 8, 9));
  pick("house_villa");
  EXPECT_EQ(host().selected, 0);
  EXPECT_EQ(manor().getCurSelectDecoration(), nullptr);
  // The area covers x 10..17, so 18 is one column too far. The other two places lie inside it and
  // are refused all the same.
  for (const auto& [x, y] : {std::pair{18, 7}, {10, 6}, {14, 12}}) {
    tryAt(Chair, x, y);
    EXPECT_FALSE(manor().comfirmEdit()) << x << "," << y;
  }
  host().dragTo(17, 14);
  EXPECT_TRUE(manor().comfirmEdit());
  settle();
  pick("chair_rush");
  EXPECT_NE(manor().getCurSelectDecoration(), nullptr);

  play("tap uihouse button_levelup");
  EXPECT_TRUE(toast("Go inside to enlarge your house."));
  play("tap uihouse button_reset");
  // The role walks out while the question is open, so the place has to be checked again on OK.
  standAt(18, 7);
  play("tap uimessagebox button_ok");
  EXPECT_TRUE(toast("You can only reset your own house or courtyard."));
  EXPECT_FALSE(manor().startEditCourtyard());
  standAt(17.9, 7);
  manor().reqReset();
  settle();
  EXPECT_THAT(models("chair"), IsEmpty());
}

TEST_F(EditingTest, TheTipOpensTheDesignAnewButDoesNotDisturbIt) {
  goToLane();
  manor().reqBid(Plum, 800);
  // The tip is within reach here, but the courtyard begins at y 6, so no design is offered.
  standAt(13.5, 5);
  play("tap uihousetip button_check");
  EXPECT_FALSE(sees("uihouse", "button_design"));
  standAt(13.5, 7);
  play("tap uihousetip button_check\ntap uihouse button_design");
  tryAt(Chair, 17, 14);
  play("tap uihousetip button_check");
  EXPECT_FALSE(isShown("uichat"));
  EXPECT_TRUE(manor().comfirmEdit());
}

TEST_F(EditingTest, ANewHouseMustFitWhereTheOldOneStands) {
  designCourtyard();
  EXPECT_FALSE(manor().tryChangeMyHouse(Mansion));
  EXPECT_TRUE(toast("That house has no room"));
  EXPECT_TRUE(manor().tryChangeMyHouse(Villa));
  settle();
  EXPECT_THAT(puts(), ElementsAre("21302 12,10 2"));
  EXPECT_THAT(models("house"), UnorderedElementsAre("house_villa 12,10 2", "house_villa 26,10 2"));
  play("toggle uihouse toggle_house on");
  EXPECT_THAT(stockList(), ElementsAre("Villa", "Cottage"));
  EXPECT_TRUE(isShown("uihousetip"));
}

TEST_F(EditingTest, ACourtyardWithoutItsHouseGetsTheNextWhereTheFirstStood) {
  designCourtyard();
  pick("house_cottage");
  play("tap uihouse button_dismantle\ntap uimessagebox button_ok");
  settle();
  // The first round ends in a refusal, the second in a new house. Both start without an own house,
  // so the refused one must have left no model behind.
  for (const bool refused : {true, false}) {
    ASSERT_THAT(models("house"), ElementsAre("house_villa 26,10 2"));
    EXPECT_TRUE(isShown("uihousetip"));
    // Leaving the screen and coming back must not lose the place where the old house stood.
    play(
        "tap uihouse button_goback\nwait 0.2\ntap uihousetip button_check\nwait 0.2\ntap uihouse "
        "button_design");
    play("toggle uihouse toggle_house on\ntap uihouse uilist_manor/[Villa]/button_item");
    play("tap uihouse uilist_manor/[Villa]/button_item");
    // Taken away after the taps, so that the client still sends its put and the server turns it
    // down.
    if (refused) manorServer().stock.erase(Villa);
    settle();
    manorServer().stock[Villa] = 2;
  }
  EXPECT_THAT(models("house"), UnorderedElementsAre("house_villa 12,10 2", "house_villa 26,10 2"));
  EXPECT_THAT(puts(), ElementsAre("21302 12,10 2", "21302 12,10 2")) << "the second taps put no second house";

  leaveUnanswered<ManorPutDecorationReqC2G>();
  // After a wait of 4 without an answer a tap counts again, unlike the quick second taps above.
  // Two earlier puts and these two make four.
  for (int tap = 0; tap < 2; ++tap) {
    play("tap uihouse uilist_manor/[Cottage]/button_item");
    client->wait(4);
  }
  EXPECT_EQ(puts().size(), 4u) << "an answer may never come";

  uibase::find("uisectwarinfo")->SetShow(true);
  play("tap uihouse button_goback\nwait 0.2");
  EXPECT_TRUE(isShown("uisectwarinfo")) << "the HUD keeps what shows only once";
  EXPECT_FALSE(isShown("uihouse"));
}

TEST_F(EditingTest, ACourtyardsRowCanFixItsHouseAndHangItsTipOutOfReach) {
  // The role stands 0.5 in x and 1 in y from either tip, so the height alone decides: 2.9 is
  // within reach and 3 isn't. The first row's bCanEdit of 0 still allows the design but not
  // another house.
  start(packTablesOverSample(
      "fixedyard",
      {{"house/courtyard",
        "iID,iMapID,iPosX,iPosY,iWidth,iLength,iInitDecoration,iPriceBase,fTipX,fTipY,fTipHeight,bCanEdit\n"
        "1,2100,10,6,8,9,11,800,13.5,9,3,0\n2,2100,24,6,8,9,12,1200,27.5,9,2.9,1\n"}}));
  goToLane();
  manor().reqBid(Plum, 800);
  standAt(27, 8);
  EXPECT_TRUE(isShown("uihousetip"));
  standAt(13, 8);
  EXPECT_FALSE(isShown("uihousetip"));
  ASSERT_TRUE(manor().startEditCourtyard());
  EXPECT_FALSE(manor().tryChangeMyHouse(Villa));
  EXPECT_THAT(puts(), IsEmpty());
}

TEST_F(EditingTest, TheDesignTakesTheChatsPlaceUntilTheScreenGoes) {
  design();
  EXPECT_EQ(text("uihouse", "text_edit"), "Done");
  EXPECT_FALSE(isShown("uichat"));
  play("tap uihouse button_design");
  EXPECT_TRUE(host().editing) << "the panel still slides";
  pick("table_oak");
  host().dragTo(1, 1);
  // Hiding the screen ends the design like the button does, and the table in the hand goes back to
  // its place.
  uihouse::Instance().SetShow(false);
  EXPECT_FALSE(host().editing);
  EXPECT_TRUE(isShown("uichat"));
  EXPECT_THAT(models("table"), ElementsAre("table_oak 5,5 0"));
}

TEST_F(EditingTest, OnlyGainsOfTheStockAreAnnounced) {
  goHome();
  ManorItemChangeAckG2C ntf;
  // The counts are new totals, not differences. Two chairs were in stock, so 5 is announced as x3,
  // while the lantern's 4 are all new. A total of 0 takes the table off the list.
  for (const auto& [item, count] : {std::pair{Chair, 5}, {Table, 0}, {Hearth, 0}, {Lantern, 4}}) {
    ManorStockItem change = ntf.add_changeitems();
    change.set_decorationid(item);
    change.set_num(count);
  }
  receive(ntf);
  EXPECT_THAT(stockList(), ElementsAre("Rush Chair", "Paper Screen", "Stone Lantern"));
  EXPECT_THAT(column("uihouse", "uilist_manor", "text_num"), ElementsAre("5", "1", "4"));
  EXPECT_FALSE(manor().hasManor(Hearth));
  EXPECT_TRUE(isShown("uiitemfly"));
  EXPECT_TRUE(toast("Rush Chair x3"));
  EXPECT_TRUE(toast("Stone Lantern x4"));
  // This message replaces the whole stock, so an empty one clears the list.
  receive(ManorBagItemAckG2C());
  EXPECT_THAT(stockList(), IsEmpty());
}

}  // namespace
}  // namespace zq

// Decomposing, and the recycle projects.
#include "core/ZQGameManager.h"
#include "item/ItemTest.h"
#include "item/ZQRecycle.h"
#include "item/uiitemdecompose.h"
#include "item/uirecycle.h"
#include "protocol/common_protocol.h"

namespace zq {
namespace {

// Stacks go into the bag before the screen opens. The tests then address them by row, and the rows
// have an order of their own: Relic, Charm and Copper come out as Charm, Copper, Relic.
class DecomposeTest : public ItemTest {
 protected:
  void open(const std::vector<ItemData>& stacks) {
    fillBag(stacks);
    settle();
    uiitemdecompose::Instance().SetShow(true);
  }
  // The same tap ticks a row and clears it again. The line break at the end lets several taps be
  // joined into one script.
  static std::string tick(int row) {
    return "tap uiitemdecompose uilist_item/" + std::to_string(row) + "/button_chosen\n";
  }
  // A mark for each row.
  static std::string ticks() {
    // Row 0 comes first, so "xx--x" means that of five rows the first two and the last are ticked.
    std::string marks;
    for (int row = 0; row < control("uiitemdecompose", "uilist_item").rowCount(); ++row)
      marks += sees("uiitemdecompose", "uilist_item/" + std::to_string(row) + "/image_equiped") ? 'x' : '-';
    return marks;
  }
  // The tap on the switch merely asks; the rows change when this answer arrives.
  void confirmAuto(int value) {
    SetAutoDecomposeItemAckG2C ack;
    ack.set_value(value);
    receive(ack);
  }
};

TEST_F(DecomposeTest, ShowsWhatTheSelectionYields) {
  open({stackOf(Relic, 3, 1), stackOf(Charm, 2, 2), stackOf(Copper, 7, 3), stackOf(Potion, 1, 4)});
  // The potion gets no row, as the list holds just what can be decomposed.
  EXPECT_THAT(column("uiitemdecompose", "uilist_item", "text_name"), ElementsAre("Charm", "Copper", "Relic"));
  EXPECT_EQ(toldBy("tap uiitemdecompose button_decompose"), "Choose what to decompose.");
  play(tick(2) + tick(0) + tick(1));
  EXPECT_EQ(text("uiitemdecompose", "text_recycle"), "34");
  EXPECT_THAT(column("uiitemdecompose", "uilist_rareitem", "text_name"), ElementsAre("Dust", "Ingot"));
  EXPECT_THAT(column("uiitemdecompose", "uilist_rareitem", "text_num"), ElementsAre("2", "25"));
  EXPECT_EQ(text("uiitemdecompose", "text_description"), "About Copper");
  // The ticks stay after the request, so this tap clears Copper, and the description goes back to
  // Charm, which was ticked before it.
  play("tap uiitemdecompose button_decompose\n" + tick(1));
  EXPECT_THAT(requests<DecomposeItemListReqC2G>(), ElementsAre("itemlist: 1 itemlist: 2 itemlist: 3"));
  EXPECT_EQ(text("uiitemdecompose", "text_itemname"), "Charm");
  play("tap uiitemdecompose button_item");
  EXPECT_THAT(screen("uiiteminfo"), AllOf(HasSubstr("About Charm"), Not(HasSubstr("button_"))));

  // With Charm cleared too, Relic is left alone. A single stack goes out in a request of its own
  // kind, with its full count of 3. The last tap empties the selection, and the tips take the
  // place of the description.
  play(tick(0) + "tap uiitemdecompose button_decompose\n" + tick(2));
  EXPECT_THAT(requests<DecomposeItemReqC2G>(), ElementsAre("guid: 1 count: 3"));
  EXPECT_TRUE(sees("uiitemdecompose", "group_tips") && !sees("uiitemdecompose", "group_iteminfo"));
  EXPECT_EQ(told([&] { receive(DecomposeItemListAckG2C()); }), "Decomposed.");
}

TEST_F(DecomposeTest, NeverNamesAPieceThatIsWornByNow) {
  open({stackOf(Sword, 1, 1), stackOf(GoldRing, 1, 2), stackOf(Copper, 7, 3)});
  play(tick(0) + tick(1) + tick(2));
  // The sword is put on after it was ticked, so the list must be checked again at the moment of
  // sending.
  changeBag({stackOf(Sword, 1, 1)}, EItemChange::EItemChange_Equip);
  play("tap uiitemdecompose button_decompose");
  EXPECT_THAT(requests<DecomposeItemListReqC2G>(), ElementsAre("itemlist: 2 itemlist: 3"));
}

TEST_F(DecomposeTest, KeepsToTheDailyLimits) {
  RoleDecomposeDailyLimitNtfG2C ntf;
  // Two of the 20 purple pieces (quality 4) are left for today, and none of the 10 orange ones
  // (quality 5).
  for (const auto& [quality, used] : {std::pair{4, 18}, {5, 10}}) {
    DecomposeLimitData limit = ntf.add_decomposelimitinfo();
    limit.set_quality(quality);
    limit.set_usedcount(used);
  }
  receive(ntf);
  open({stackOf(EpicSword), stackOf(EpicSword), stackOf(LateSword), stackOf(GoldRing), stackOf(Charm)});
  // Rows 0 and 1 use up the purple limit, 18 + 2 = 20, while the Charm in the last row doesn't
  // count towards it.
  play(tick(4) + tick(0) + tick(1));
  EXPECT_EQ(toldBy(tick(2)), "Only 20 purple pieces can be decomposed in a day.");
  EXPECT_EQ(toldBy(tick(3)), "Only 10 orange pieces can be decomposed in a day.");
  EXPECT_EQ(ticks(), "xx--x");
  // A refused tap leaves the description at the piece that was ticked last.
  EXPECT_EQ(text("uiitemdecompose", "text_itemname"), "Epic Sword");
  // Clearing row 0 gives one purple place back, so row 2 fits now: 18 + 1 + 1 = 20.
  play(tick(0) + tick(2));
  EXPECT_EQ(ticks(), "-xx-x");
}

TEST_F(DecomposeTest, TheRuleTicksItsRowsButNotThoseThePlayerSpared) {
  open({stackOf(FineSword), stackOf(EpicSword), stackOf(Copper), stackOf(Iron)});
  play(tick(3) + "tap uiitemdecompose toggle_auto");
  EXPECT_THAT(requests<SetAutoDecomposeItemReqC2G>(), ElementsAre("type: 2 value: 1"));
  // Until the server confirms, there is just the tick made by hand.
  EXPECT_EQ(ticks(), "---x");
  confirmAuto(1);
  EXPECT_EQ(ticks(), "x-xx");

  // The player spares row 0. The new piece then redraws the list with five rows, and the redraw
  // must not tick the spared one again.
  play(tick(0));
  changeBag({stackOf(Sword)});
  settle();
  EXPECT_EQ(ticks(), "--x-x");
  // Row 0 is ticked once more and row 1 by hand, which makes "xxx-x". Switching the rule off
  // clears the rows it covers and leaves row 1, which it had never ticked.
  play(tick(0) + tick(1) + "tap uiitemdecompose toggle_auto");
  confirmAuto(0);
  EXPECT_EQ(ticks(), "-x---");
  EXPECT_THAT(requests<SetAutoDecomposeItemReqC2G>(), ElementsAre("type: 2 value: 0"));
}

TEST_F(DecomposeTest, TheSwitchBelongsToTheRole) {
  ZQRecycle::Instance().bAutoDecompose = true;
  open({stackOf(Copper)});
  EXPECT_EQ(ticks(), "x");
  EXPECT_TRUE(control("uiitemdecompose", "toggle_auto").GetToggleOn());
  // Setting the switch while the screen opens must not pass for a tap of the player, or each visit
  // would send a request.
  EXPECT_THAT(requests<SetAutoDecomposeItemReqC2G>(), IsEmpty());
  // A row is spared for one visit only.
  play(tick(0) + "tap uiitemdecompose button_close");
  uiitemdecompose::Instance().SetShow(true);
  EXPECT_EQ(ticks(), "x");
  ZQGameManager::Instance().resetWhenLogin();
  EXPECT_FALSE(ZQRecycle::Instance().bAutoDecompose);
}

// The constructor shows the screen, so a request for the list has already gone out when a test
// begins. Kitchen is row 0 and Forge row 1.
class RecycleTest : public ItemTest {
 protected:
  enum { Kitchen = 4, Forge = 9 };

  RecycleTest() { uirecycle::Instance().show(); }
  // Each time is the seconds left in one slot, and 0 means done. Slots without a time are free, so
  // {3, 3725} has two in use and one open.
  static RecycleItemData project(int id, const std::vector<int>& times) {
    RecycleItemData data;
    data.set_recycleid(id);
    for (const int time : times) data.add_timelist(time);
    return data;
  }
  void report(int material, const std::vector<int>& kitchen, const std::vector<int>& forge) {
    GetRecycleItemListAckG2C ack;
    ack.set_recyclenum(material);
    ack.add_recycleitemlist(project(Kitchen, kitchen));
    ack.add_recycleitemlist(project(Forge, forge));
    receive(ack);
  }
  // Gives "+" for a free slot, "done" for a finished one and the remaining time for one that still
  // runs.
  static std::string slots(int row) {
    std::string all;
    for (const char* slot : {"1", "2", "3"}) {
      const std::string group = "uilist_recycle/" + std::to_string(row) + "/group_reward" + slot;
      if (sees("uirecycle", group + "/button_plus")) all += "+ ";
      if (sees("uirecycle", group + "/button_item")) all += "done ";
      if (sees("uirecycle", group + "/image_mask")) all += text("uirecycle", group + "/text_num") + " ";
    }
    return all;
  }
};

TEST_F(RecycleTest, CountsTheSlotsDownAlsoWhileClosed) {
  EXPECT_EQ(requests<GetRecycleItemListReqC2G>().size(), 1u);
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds.
  report(55, {3, 3725}, {});
  EXPECT_EQ(text("uirecycle", "text_mathave"), "55");
  EXPECT_THAT(column("uirecycle", "uilist_recycle", "text_description"),
              ElementsAre("20 material for one Cake", "40 material for one Ingot"));
  EXPECT_EQ(slots(0) + slots(1), "00:03 01:02:05 + + + + ");
  EXPECT_EQ(control("uirecycle", "uilist_recycle/0/group_reward2/image_icon").image(), "icon306");
  EXPECT_FALSE(sees("uirecycle", "image_redpoint"));
  client->wait(3.8);
  EXPECT_EQ(slots(0), "done 01:02:01 + ");
  EXPECT_TRUE(sees("uirecycle", "image_redpoint"));

  // The new report replaces the old slots, so the finished cake and its red point are gone, and
  // the next one is due while the screen is closed.
  report(55, {}, {2});
  uirecycle::Instance().SetShow(false);
  EXPECT_FALSE(ZQRecycle::Instance().getRedPoint());
  client->wait(2);
  EXPECT_TRUE(ZQRecycle::Instance().getRedPoint());
  uirecycle::Instance().show();
  EXPECT_EQ(slots(1), "done + + ");
}

TEST_F(RecycleTest, FillsWhatTheMaterialAllows) {
  // 39 pays for a Kitchen slot at 20 but falls one short of a Forge slot at 40. Filling everything
  // at once is refused as well.
  report(39, {}, {});
  EXPECT_EQ(toldBy("tap uirecycle uilist_recycle/1/group_reward1/button_plus"),
            "You are short of recycle material.");
  EXPECT_EQ(toldBy("tap uirecycle button_auto"), "You are short of recycle material.");
  // The request names the project and no slot, so both taps send the same. Two slots would cost
  // 40, but the 39 changes only with an answer.
  for (const char* slot : {"1", "3"})
    play(std::string("tap uirecycle uilist_recycle/0/group_reward") + slot + "/button_plus");
  EXPECT_THAT(requests<RecycleItemChangeReqC2G>(), ElementsAre("recycleid: 4", "recycleid: 4"));

  RecycleItemChangeAckG2C ack;
  // With an error the rest of the answer is ignored: Forge stays empty. The same message is
  // accepted below once the error is gone.
  ack.set_errorcode(ESysErrorType::ELeagueQuestion_TimeUp);
  ack.set_leftrecyclenum(20);
  ack.set_recycle(project(Forge, {600, 600, 600}));
  EXPECT_EQ(told([&] { receive(ack); }), "The time is up.");
  EXPECT_EQ(slots(1), "+ + + ");
  ack.set_errorcode(ESysErrorType::ESuccess);
  receive(ack);
  EXPECT_EQ(text("uirecycle", "text_mathave"), "20");
  EXPECT_THAT(requests<RecycleChangeOnceReqC2G>(), IsEmpty());
  // Forge is full now, and 20 is enough for a Kitchen slot.
  play("tap uirecycle button_auto");
  EXPECT_EQ(requests<RecycleChangeOnceReqC2G>().size(), 1u);

  RecycleChangeOnceAckG2C all;
  all.set_leftrecyclenum(1);
  // Only Kitchen is listed, and Forge keeps its slots, so all six are in use. That is reported
  // before the lack of material, of which 1 is left.
  all.add_recycleitemlist(project(Kitchen, {600, 600, 600}));
  receive(all);
  EXPECT_EQ(text("uirecycle", "text_mathave"), "1");
  EXPECT_EQ(toldBy("tap uirecycle button_auto"), "All slots are taken.");
  play("tap uirecycle button_add");
  EXPECT_TRUE(isShown("uiitemdecompose") && !isShown("uirecycle"));
}

TEST_F(RecycleTest, CollectsFromTheFirstSlotOn) {
  report(0, {600}, {});
  EXPECT_EQ(toldBy("tap uirecycle button_getreward"), "Nothing is ready yet.");
  // Kitchen's second slot is done while its first still runs, so a tap there sends nothing.
  // Forge's first is done, so a tap on its second collects for the project.
  report(0, {600, 0}, {0, 0});
  play(
      "tap uirecycle uilist_recycle/0/group_reward2/button_item\n"
      "tap uirecycle uilist_recycle/1/group_reward2/button_item\ntap uirecycle button_getreward");
  EXPECT_THAT(requests<RecycleGainReqC2G>(), ElementsAre("recycleid: 9"));
  EXPECT_EQ(requests<RecycleGainOnceReqC2G>().size(), 1u);

  RecycleGainAckG2C ack;
  ack.set_errorcode(ESysErrorType::ELeagueQuestion_TimeUp);
  ack.set_recycle(project(Forge, {0}));
  EXPECT_EQ(told([&] { receive(ack); }), "The time is up.");
  EXPECT_EQ(slots(1), "done done + ");
  ack.set_errorcode(ESysErrorType::ESuccess);
  receive(ack);
  EXPECT_EQ(slots(1), "done + + ");
  RecycleGainOnceAckG2C all;
  // A project without times has all its slots free again.
  all.add_recycleitemlist(project(Forge, {}));
  receive(all);
  EXPECT_EQ(slots(1), "+ + + ");
}

}  // namespace
}  // namespace zq

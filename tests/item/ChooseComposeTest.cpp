// The choice box, composing, and the sources of an item.
#include "item/ItemTest.h"
#include "item/ZQItemChoose.h"
#include "item/uiitemcompose.h"
#include "item/uiitemsource.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

using ChooseTest = ItemTest;

// The limit of 2 comes from the first row of the box, as the other rows say 9. Picks are sent in
// the order they were made, counted from 1: Iron is taken back, so Ingot (3) precedes Copper (1).
TEST_F(ChooseTest, SendsExactlyThePicksInTheirOrder) {
  fillBag({stackOf(Chest, 1, 8)});
  UIManager::Instance().showInfo(UInt64(8));
  play("tap uiiteminfo button_1");
  EXPECT_FALSE(isShown("uiiteminfo"));
  EXPECT_EQ(text("uiitemchoose", "text_title"), "Chest");
  EXPECT_EQ(control("uiitemchoose", "uilist_choice/0").name, "template_choicemore");
  EXPECT_THAT(column("uiitemchoose", "uilist_choice", "text_itemname"),
              ElementsAre("Copper", "Iron", "Ingot"));
  EXPECT_THAT(column("uiitemchoose", "uilist_choice", "text_num"), ElementsAre("10", "20", "30"));

  play("tap uiitemchoose uilist_choice/1/toggle_choice");
  EXPECT_EQ(text("uiitemchoose", "text_tips"), "Choose 2 (1/2)");
  EXPECT_EQ(toldBy("tap uiitemchoose button_ok"), "Choose 2 first.");
  play("tap uiitemchoose uilist_choice/2/toggle_choice");
  EXPECT_EQ(toldBy("tap uiitemchoose uilist_choice/0/toggle_choice"), "You can take only 2.");
  EXPECT_FALSE(control("uiitemchoose", "uilist_choice/0/toggle_choice").GetToggleOn());
  play(
      "tap uiitemchoose uilist_choice/1/toggle_choice\ntap uiitemchoose uilist_choice/0/toggle_choice\n"
      "tap uiitemchoose button_ok");
  // Another choice, before the answer.
  play(
      "tap uiitemchoose uilist_choice/2/toggle_choice\ntap uiitemchoose uilist_choice/2/toggle_choice\n"
      "tap uiitemchoose button_ok");
  // A single request, although the button was pressed twice: while an answer is awaited, neither
  // new taps nor a second press may send another.
  EXPECT_THAT(requests<UseClientSelectItemReqC2G>(), ElementsAre("guid: 8 index: 3 index: 1"));

  // A refusal leaves the box open with its picks, so the player can try again. Only success closes
  // it.
  UseClientSelectItemAckG2C ack;
  ack.set_result(ESysErrorType::ELeagueQuestion_TimeUp);
  EXPECT_EQ(told([&] { receive(ack); }), "The time is up.");
  EXPECT_EQ(text("uiitemchoose", "text_tips"), "Choose 2 (2/2)");
  ack.set_result(ESysErrorType::ESuccess);
  receive(ack);
  EXPECT_FALSE(isShown("uiitemchoose"));
}

TEST_F(ChooseTest, APreviewAllowsNoChoiceAndTheNextBoxStartsAfresh) {
  // An int means an item id and opens a preview, while a UInt64 means a stack in the bag. A
  // preview has no stack to open, hence no button and no picks.
  UIManager::Instance().showInfo(int{Pouch});
  EXPECT_EQ(control("uiitemchoose", "uilist_choice/0").name, "template_choiceonlyone");
  play("tap uiitemchoose uilist_choice/0/toggle_choice");
  EXPECT_THAT(screen("uiitemchoose"),
              AllOf(Not(HasSubstr("[on]")), Not(HasSubstr("button_ok")), HasSubstr("(0/1)")));

  fillBag({stackOf(Pouch, 1, 4), stackOf(Pouch, 1, 5)});
  ZQItemChoose::Instance().show(Pouch, std::nullopt, UInt64(4));
  play("tap uiitemchoose uilist_choice/0/toggle_choice");
  // Same item but another stack: the pick made for guid 4 must not carry over to guid 5.
  ZQItemChoose::Instance().show(Pouch, std::nullopt, UInt64(5));
  EXPECT_THAT(screen("uiitemchoose"), Not(HasSubstr("[on]")));
  play("tap uiitemchoose uilist_choice/1/toggle_choice\ntap uiitemchoose button_ok");
  EXPECT_THAT(requests<UseClientSelectItemReqC2G>(), ElementsAre("guid: 5 index: 2"));
}

TEST_F(ChooseTest, ABoxThatHasLeftTheBagIsNotAskedFor) {
  fillBag({stackOf(Pouch, 1, 4), stackOf(Pouch, 1, 5)});
  ZQItemChoose::Instance().show(Pouch, std::nullopt, UInt64(4));
  play("tap uiitemchoose uilist_choice/0/toggle_choice");
  // Another Pouch is still in the bag, but it must not be opened in place of the one that was
  // shown.
  changeBag({stackOf(Pouch, 0, 4)});
  EXPECT_EQ(toldBy("tap uiitemchoose button_ok"), "You don't have that item.");
  EXPECT_THAT(requests<UseClientSelectItemReqC2G>(), IsEmpty());
  EXPECT_FALSE(isShown("uiitemchoose"));
}

class ComposeTest : public ItemTest {
 protected:
  static std::vector<std::string> listed() { return column("uiitemcompose", "uilist_item", "text_name"); }
  // Joins material, owned and needed count, product and cost, so one comparison shows that they
  // all belong to the same recipe.
  static std::string panel() {
    return text("uiitemcompose", "group_mat/text_name") + " " + text("uiitemcompose", "group_mat/text_num") +
           " " + text("uiitemcompose", "group_outcome/text_name") + " " + text("uiitemcompose", "text_cost");
  }
};

TEST_F(ComposeTest, ComposesTheRowThatWasChosen) {
  // The two Iron stacks make one row of 7. LostRecipe names a recipe that has no row and Ingot
  // names none, so neither is listed.
  fillBag({stackOf(Iron, 4), stackOf(Copper, 27), stackOf(Iron, 3), stackOf(LostRecipe), stackOf(Ingot)});
  setPurse(350);
  uiitemcompose::Instance().SetShow(true);
  EXPECT_THAT(listed(), ElementsAre("Copper", "Iron"));
  EXPECT_EQ(panel(), "Copper " + white("27/5") + " Ingot 100");
  EXPECT_EQ(text("uiitemcompose", "text_money"), "350");
  // 27 Copper would do for 5 rounds, but 350 money pays for only 3 at 100 each, and the smaller
  // number is sent.
  play("tap uiitemcompose button_all\ntap uiitemcompose uilist_item/1/toggle_chosen");
  EXPECT_EQ(panel(), "Iron " + white("7/3") + " Relic 0");
  play("tap uiitemcompose button_one\ntap uiitemcompose button_all");
  EXPECT_THAT(requests<ComposeItemReqC2G>(),
              ElementsAre("formulaid: 11 composenum: 3", "formulaid: 12 composenum: 1",
                          "formulaid: 12 composenum: 2"));
}

TEST_F(ComposeTest, TellsWhatIsShort) {
  fillBag({stackOf(Copper, 4), stackOf(FreeDust, 6)});
  setPurse(99);
  uiitemcompose::Instance().SetShow(true);
  EXPECT_EQ(panel(), "Copper " + red("4/5") + " Ingot 100");
  // Both money and material are short here, and money is reported first.
  EXPECT_EQ(toldBy("tap uiitemcompose button_one"), "You can't pay for this recipe.");
  setPurse(100);
  EXPECT_EQ(toldBy("tap uiitemcompose button_all"), "You need more of this material.");
  // A recipe that needs none of its material.
  play("tap uiitemcompose uilist_item/1/toggle_chosen\ntap uiitemcompose button_all");
  // The recipe needs 0 Dust, which must not end in a division by zero. The 6 pieces owned give 6
  // rounds.
  EXPECT_THAT(requests<ComposeItemReqC2G>(), ElementsAre("formulaid: 13 composenum: 6"));
}

TEST_F(ComposeTest, TheSelectionLastsAsLongAsItsMaterial) {
  fillBag({stackOf(Copper, 5), stackOf(Iron, 6)});
  changeBag({stackOf(FreeDust), stackOf(Potion)});
  const auto order = guidsOf(bag.getItemList());
  uiitemcompose::Instance().show(Copper);
  // The item asked for moves to the front of the dialog's list, while the bag itself must keep its
  // order.
  uiitemcompose::Instance().show(Iron);
  EXPECT_THAT(listed(), ElementsAre("Iron", "Copper", "Dust"));
  EXPECT_EQ(guidsOf(bag.getItemList()), order);
  play("tap uiitemcompose uilist_item/2/toggle_chosen");
  setItemCount(Copper, 0);
  settle();
  // Dust has moved up a row since it was chosen, so the selection must follow the material and not
  // the row number.
  EXPECT_TRUE(control("uiitemcompose", "uilist_item/[Dust]/toggle_chosen").GetToggleOn());
  setItemCount(FreeDust, 0);
  settle();
  EXPECT_EQ(panel(), "Iron " + white("6/3") + " Relic 0");
  EXPECT_FALSE(sees("uiitemcompose", "group_nothing"));

  setItemCount(Iron, 0);
  settle();
  EXPECT_TRUE(sees("uiitemcompose", "group_nothing"));
  EXPECT_FALSE(sees("uiitemcompose", "group_mat/image_icon") ||
               sees("uiitemcompose", "group_outcome/text_num"));
  // With nothing left to select, the buttons do nothing and give no notice.
  EXPECT_EQ(toldBy("tap uiitemcompose button_one\ntap uiitemcompose button_all"), "");
  EXPECT_THAT(requests<ComposeItemReqC2G>(), IsEmpty());
}

// When a material runs out, the next one is selected by itself, and a finger already on its way
// would spend it. Presses are therefore ignored for a moment, which is over after 0.6 seconds. A
// row the player picks himself works at once.
TEST_F(ComposeTest, ATouchMeantForTheLastMaterialSparesTheNext) {
  fillBag({stackOf(Copper, 5), stackOf(Iron, 6), stackOf(FreeDust, 7)});
  setPurse(500);
  uiitemcompose::Instance().SetShow(true);
  // A bag change that leaves the selection alone must not block the button.
  changeBag({stackOf(Potion)});
  play("tap uiitemcompose button_one");
  EXPECT_THAT(requests<ComposeItemReqC2G>(), ElementsAre("formulaid: 11 composenum: 1"));
  setItemCount(Copper, 0);
  settle();
  play("tap uiitemcompose button_one\ntap uiitemcompose button_all");
  EXPECT_THAT(requests<ComposeItemReqC2G>(), IsEmpty());
  play("tap uiitemcompose uilist_item/[Dust]/toggle_chosen\ntap uiitemcompose button_one");
  EXPECT_THAT(requests<ComposeItemReqC2G>(), ElementsAre("formulaid: 13 composenum: 1")) << "his own choice";
  setItemCount(FreeDust, 0);
  client->wait(0.6);
  play("tap uiitemcompose button_all");
  EXPECT_THAT(requests<ComposeItemReqC2G>(), ElementsAre("formulaid: 12 composenum: 2"));
}

using SourceTest = ItemTest;

TEST_F(SourceTest, ListsThePlacesOfAnItem) {
  uiitemsource& popup = uiitemsource::Instance();
  popup.show(Unknown);
  EXPECT_FALSE(popup.IsShow());
  popup.show(Copper);
  EXPECT_THAT(screen("uiitemsource"), AllOf(HasSubstr("<color=#4DA6FFFF>Copper"), HasSubstr("About Copper"),
                                            HasSubstr("Level 6"), Not(HasSubstr("group_nosource"))));
  // The dungeon shows its name from another table, and the event for level 31 is locked for a
  // player of level 30. The other six rows, among them one without parameters, stay in the list
  // with an empty text.
  EXPECT_THAT(column("uiitemsource", "uilist_source", "text_sourcename"),
              ElementsAre("Sunken Hall", "Opens at level 31", "", "", "", "", "", ""));
  EXPECT_TRUE(sees("uiitemsource", "uilist_source/[Late event]/image_lock"));
  EXPECT_FALSE(sees("uiitemsource", "uilist_source/[Early event]/image_lock"));
  popup.show(Iron);
  EXPECT_THAT(column("uiitemsource", "uilist_source", "text_type"), IsEmpty());
  EXPECT_TRUE(sees("uiitemsource", "group_nosource"));
}

// The parameters of a person are the person, the shop type and the shop. Nobody does not exist and
// Elder has no third number, so neither may leave a shop behind. Smith comes last because he does
// set one.
TEST_F(SourceTest, TakesThePlayerThere) {
  const auto go = [&](const std::string& place) {
    uiitemsource::Instance().show(Copper);
    play("tap uiitemsource uilist_source/[" + place + "]/button_source");
    EXPECT_FALSE(isShown("uiitemsource")) << place;
    return std::pair(player.getDestShopType(), player.getDestShopID());
  };
  go("Open");
  EXPECT_TRUE(isShown("uipackage"));
  EXPECT_EQ(go("Nobody"), std::pair(0, 0));
  EXPECT_EQ(go("Elder"), std::pair(0, 0));
  EXPECT_TRUE(player.isPathFinding());
  EXPECT_EQ(go("Smith"), std::pair(4, 44));
}

}  // namespace
}  // namespace zq

/*
 * Plays the windows around tasks: the card, the choice of a piece to hand in, the scroll bag, the
 * link's card, the journal, the help and the tip. A test puts tasks or items into the client,
 * opens a window by a call or a tap, and then compares its labels, the requests that reached the
 * server or the destination of the walk.
 */
#include "TaskTest.h"
#include "chat/ZQLinkManager.h"
#include "protocol/item_protocol.h"
#include "task/uimptips.h"
#include "task/uitaskitem.h"
#include "task/uitaskmain.h"
#include "task/uitasktake.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

class CardTest : public TaskTest {
 protected:
  // Gives what show returns, which is false for a task that opens no card.
  static bool card(int task, int state) { return uitasktake::Instance().show(task, state); }
  // Runs a frame first, so that a request made just before can go out. The pieces of all done
  // requests are joined into one list, so a request without pieces leaves no trace here; asked
  // shows that one.
  std::vector<UInt64> handedIn() {
    client->frame();
    std::vector<UInt64> items;
    for (const TaskDoneReqC2G& req : sent<TaskDoneReqC2G>())
      for (const UInt64 item : req.itemlist()) items.push_back(item);
    return items;
  }
  // The texts come in the order of the names given, so expected values are matched by position.
  static Texts texts(const std::string& dialog, const Texts& controls) {
    Texts all;
    for (const std::string& name : controls) all.push_back(text(dialog, name));
    return all;
  }
  static Texts journalRows() { return column("uitaskmain", "uilist_tasktype", "text_taskname"); }
};

TEST_F(CardTest, TheCardShowsTheTaskAndWhatItPaysThisRole) {
  ASSERT_TRUE(card(Hunt, Offered));
  EXPECT_THAT(texts("uitasktake",
                    {"text_details", "text_fulfil", "text_money", "text_gold", "text_exp", "text_skillexp"}),
              ElementsAre("For Heron, a lad", "Do 1", "Plenty", "22", "33", "44"));
  EXPECT_THAT(column("uitasktake", "uilist_itemreward", "text_name"),
              ElementsAre("Copper Ore", "Iron Sword"));
  EXPECT_THAT(column("uitasktake", "uilist_itemreward", "text_num"), ElementsAre("5", "1"));
  EXPECT_FALSE(sees("uitasktake", "button_fulfil"));
  play("tap uitasktake button_take");
  EXPECT_THAT(asked<TaskAcceptReqC2G>(), ElementsAre(Hunt));

  // The reward list depends on the profession: the same task now shows no Iron Sword. The card is
  // opened again to be filled for the new one.
  player().setProfession(2);
  card(Hunt, Ready);
  EXPECT_EQ(text("uitasktake", "text_details"), "Thanks");
  EXPECT_THAT(column("uitasktake", "uilist_itemreward", "text_name"), ElementsAre("Copper Ore"));
  play("tap uitasktake button_fulfil");
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Hunt));
  // The tap sends the request but leaves the card open, and an optional index is set although
  // nothing was chosen.
  EXPECT_TRUE(isShown("uitasktake") && sent<TaskDoneReqC2G>()[0].has_optionalindex());

  card(Timed, Offered);
  // Before the server has told the round, the title keeps its placeholder; a loop number of 3 then
  // turns it into "Round 3".
  EXPECT_EQ(text("uitasktake", "text_tasktitle"), "Round %d");
  TaskUpdateTaskNtfG2C ntf = notice({{Timed}});
  ntf.taskupdateinfo()[0].set_loopnum(3);
  tasks().onTaskUpdateTaskNtfG2C(ntf);
  card(Timed, Ready);
  EXPECT_EQ(text("uitasktake", "text_tasktitle"), "Round 3");
}

TEST_F(CardTest, SomeTasksDoWithoutIt) {
  // For this task show sends the request itself instead of opening a card: the accept when
  // offered, the done request when ready.
  EXPECT_FALSE(card(Automatic, Offered));
  EXPECT_THAT(asked<TaskAcceptReqC2G>(), ElementsAre(Automatic));
  EXPECT_FALSE(card(Automatic, Ready));
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Automatic));
  EXPECT_FALSE(card(NoFile, Ready) || isShown("uitasktake"));
}

TEST_F(CardTest, ThePieceThatWasChosenIsHandedIn) {
  // Two stacks of the same item, which only their guids tell apart; the expectation below rests on
  // that.
  const ItemData good = stackOf(IronSword), spare = stackOf(IronSword);
  fillBag({good, spare});
  have({{Sword, Ready}});
  card(Sword, Ready);
  play(
      "tap uitasktake button_fulfil\ntap uitaskitem uilist_item/1/toggle_chosen\ntap uitaskitem "
      "button_turnover");
  // Row 1 was tapped, so the second piece goes and not the first.
  EXPECT_THAT(handedIn(), ElementsAre(spare.guid()));

  uitaskitem::Instance().show(Sword);
  // The first row is chosen from the start, without a tap.
  EXPECT_TRUE(control("uitaskitem", "uilist_item/0/toggle_chosen").GetToggleOn());
  // The bag changes while the window is open and the chosen first piece disappears from it. The
  // turnover then closes the window without a second request, so the one from above is still
  // alone.
  fillBag({spare});
  play("tap uitaskitem button_turnover");
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Sword)) << "the chosen piece had gone";
  EXPECT_FALSE(isShown("uitaskitem"));
}

TEST_F(CardTest, AfterItsTimeATaskWantsNoPiece) {
  TaskUpdateTaskNtfG2C ntf = notice({{Sword, Ready}});
  // The used time starts at 57 and runs on in the client. After 2.5 seconds it is near 59.5 and
  // the button still asks for a piece; the further wait of 1 takes it past 60, and the same button
  // then sends the request at once, with no piece.
  ntf.taskupdateinfo()[0].set_usedtime(57);
  tasks().onTaskUpdateTaskNtfG2C(ntf);
  client->wait(2.5);
  card(Sword, Ready);
  play("tap uitasktake button_fulfil\ntap uitaskitem button_close\nwait 1");
  // Closing the choice of pieces must not finish the task.
  EXPECT_THAT(asked<TaskDoneReqC2G>(), IsEmpty());
  card(Sword, Ready);
  play("tap uitasktake button_fulfil");
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Sword));
  EXPECT_THAT(handedIn(), IsEmpty());
}

TEST_F(CardTest, ThereIsAChoiceOnlyBetweenKindsOrPieces) {
  const UInt64 iron = setItemCount(IronOre, 4);
  setItemCount(CopperOre, 7);
  uitaskitem::Instance().show(Ore);
  // Only one kind and one stack will do here, so show hands it in without a tap.
  EXPECT_THAT(handedIn(), ElementsAre(iron));
  uitaskitem::Instance().show(Either);
  // Either ore will do, so the window stays open for a choice. Copper comes first although iron
  // was put into the bag before it.
  EXPECT_THAT(column("uitaskitem", "uilist_item", "text_num"), ElementsAre("7", "4"));
  play("tap uitaskitem button_buyother");
  EXPECT_EQ(destination(), "1: 31.5, 11.5");
}

TEST_F(CardTest, TheScrollBagFollowsTheBag) {
  ScrollButtonNtfG2C ntf;
  ntf.set_show(1);
  ntf.set_time(6);
  tasks().onScrollButtonNtfG2C(ntf);
  // The label takes its number from the notice, not from the bag.
  EXPECT_EQ(text("uitaskarea", "text_times"), "6");
  const UInt64 easy = setItemCount(2320, 3);
  for (const int scroll : {2350, 2330}) setItemCount(scroll, 1);
  play("tap uitaskarea button_taskscroll");
  EXPECT_THAT(column("uitaskscrollbag", "uilist_item", "text_name"), ElementsAre("Easy"));
  EXPECT_EQ(control("uitaskscrollbag", "uilist_item").rowCount(), 4);
  setItemCount(2340, 2);
  // The bag window is already open; a frame lets it take up the change.
  client->frame();
  EXPECT_THAT(column("uitaskscrollbag", "uilist_item", "text_num"), ElementsAre("2", "3"));
  play("tap uitaskscrollbag uilist_item/1/button_item\nwait 0.1");
  // The tap uses the scroll by the guid of its stack, the one setItemCount gave back.
  EXPECT_EQ(sent<UseItemReqC2G>().at(0).guid(), easy);
  update({{Scroll}});
  // A new scroll task closes the window by itself, so it has to be opened again for the next tap.
  EXPECT_FALSE(isShown("uitaskscrollbag"));
  play("tap uitaskarea button_taskscroll\ntap uitaskscrollbag button_compose");
  EXPECT_TRUE(isShown("uiitemcompose"));
}

TEST_F(CardTest, ATaskGoesIntoTheChatAndItsLinkOpensACard) {
  have({{Ore, Ready}, {Hunt}});
  ZQLinkManager& links = ZQLinkManager::Instance();
  // The link is made and clicked in the same client, so its address makes the whole round trip.
  links.onTextLinkClick(ZQLinkManager::createLinkTask(Ore)->url);
  EXPECT_THAT(texts("uitaskwatching", {"text_name", "text_target"}), ElementsAre("Task 3", "Deliver"));
  EXPECT_EQ(control("uitaskwatching", "image_tasktype").image(), "icon_task6");
  links.onTextLinkClick(ZQLinkManager::createLinkTask(Hunt)->url);
  // An open task shows what is to be done, while the ready one above shows where to deliver.
  EXPECT_EQ(text("uitaskwatching", "text_target"), "Do 1");
  EXPECT_EQ(control("uitaskwatching", "image_tasktype").image(), "icon_task1");
  play("tap uitaskwatching button_close\nwait 1");
  // An unknown id, a path in place of a number and a negative id: none may open the card. The
  // window was closed before, so one left over can't be mistaken for theirs.
  for (const char* address : {"task:999:1", "task:../task/1:1", "task:-1:0"}) links.onTextLinkClick(address);
  EXPECT_FALSE(isShown("uitaskwatching"));
}

TEST_F(CardTest, TheJournalOpensOneGroupAtATime) {
  play("tap uitaskarea toggle_task");
  // With no tasks the tap opens nothing.
  EXPECT_FALSE(isShown("uitaskmain"));
  have({{Guide}, {SpecialGuide}, {Scroll}, {Ore, Ready}, {Herbs, Failed}, {Hunt, Open, 2}});
  play("tap uitaskarea toggle_task");
  EXPECT_THAT(column("uitaskmain", "uilist_tasktype", "text_tasktype"), ElementsAre("Main", "Side", "Guide"));
  EXPECT_THAT(journalRows(), ElementsAre("Task 1"));
  EXPECT_THAT(texts("uitaskmain",
                    {"text_fulfil", "text_details", "text_money", "text_gold", "text_exp", "text_skillexp"}),
              ElementsAre("Do 1 (2/3)", "For Heron, a lad", "Plenty", "22", "33", "44"));
  EXPECT_THAT(column("uitaskmain", "uilist_itemreward", "group_itemreward/text_num"), ElementsAre("5", "1"));

  // Group headings and tasks are rows of one list, and the brackets pick a row by its text.
  play("tap uitaskmain uilist_tasktype/[Guide]/toggle_tasktype");
  EXPECT_THAT(journalRows(), ElementsAre("Task 25", "Task 24"));
  play("tap uitaskmain uilist_tasktype/[Side]/toggle_tasktype");
  EXPECT_EQ(text("uitaskmain", "text_fulfil"), "Failed");
  // A failed task can be neither walked to nor handed in.
  EXPECT_FALSE(sees("uitaskmain", "button_go") || sees("uitaskmain", "button_fulfil"));
  play("tap uitaskmain uilist_tasktype/[Task 3]/toggle_taskdata");
  // The update is for another task than the selected one, and the details must stay with Task 3.
  update({{Hunt, Open, 3}});
  EXPECT_EQ(text("uitaskmain", "text_fulfil"), "Deliver");
  EXPECT_EQ(control("uitaskmain", "image_tasktype").image(), "taskarea:icon_task6");
  play("tap uitaskmain button_fulfil");
  // Fulfilling from the journal sends the player walking and closes the window.
  EXPECT_EQ(destination(), "1: 16.5, 6.5");
  EXPECT_FALSE(isShown("uitaskmain"));
}

TEST_F(CardTest, TheJournalsOtherTabLeadsToTheGiver) {
  have({{Hunt}});
  play("tap uitaskarea toggle_task\ntoggle uitaskmain toggle_nottoken on");
  EXPECT_THAT(screen("uitaskmain"), Not(HasSubstr("Task 1")));
  EXPECT_FALSE(sees("uitaskmain", "button_go"));
  // The offer arrives while the tab is open, and the list has to follow without being opened
  // again.
  offer({Ore});
  EXPECT_THAT(journalRows(), ElementsAre("Task 3"));
  EXPECT_FALSE(sees("uitaskmain", "image_tasktype"));
  play("tap uitaskmain button_go");
  EXPECT_EQ(destination(), "1: 30.5, 11.5");
}

TEST_F(CardTest, TheHelpGoesByItselfAndTheTipComesOnce) {
  ZQOpenUIAction::Instance().open("uihelptask");
  // The help is still there after 4.8 seconds and gone after 5.8, so it closes itself in between.
  client->wait(4.8);
  EXPECT_TRUE(isShown("uihelptask"));
  client->wait(1);
  EXPECT_FALSE(isShown("uihelptask"));

  uimptips::Instance().show();
  play("tap uimptips button_close\nwait 1");
  uimptips::Instance().show();
  EXPECT_FALSE(isShown("uimptips"));
  // The memory of having shown the tip goes with the tasks' state, so after a reset it appears
  // again.
  tasks().reset();
  uimptips::Instance().show();
  EXPECT_TRUE(isShown("uimptips"));
}

}  // namespace
}  // namespace zq

/*
 * Checks how the task code keeps its state and what the player sees of it. Each test puts tasks in
 * place with the fixture's helpers, hands a server message to a handler or sends it through the
 * server, then reads back lists, toasts, dialogs, unlocks or marks. The tasks come from the
 * fixture's tables, so an expected order or text follows from the type and fields given there.
 * Waits matter: delayed effects, and the order of tasks with the same rank, depend on the time
 * that has passed.
 */
#include "TaskTest.h"
#include "equip/ZQLegendWeapon.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "shared/ZQGameModule.h"
#include "shared/shared.enums.h"
#include "task/ZQNoviceManager.h"
#include "task/uitasktake.h"
#include "ui/ZQOpenUIAction.h"

namespace zq {
namespace {

class StateTest : public TaskTest {};

// The input runs nearly from the lowest rank to the highest, so the expected order can't come from
// the order of the message. Sword and Ore are both of type 5; Sword comes later in the message and
// so stands first. NoFile has no data file: it counts as accepted but is missing from the list.
TEST_F(StateTest, TasksStandByRankThenTheLatestFirst) {
  have({{Odd},
        {Scroll},
        {Ore},
        {Sword},
        {Guide},
        {Walkless},
        {NoFile},
        {Timed},
        {SpecialGuide},
        {Errand},
        {Hunt}});
  EXPECT_THAT(listed(),
              ElementsAre(Hunt, Errand, SpecialGuide, Timed, Walkless, Guide, Sword, Ore, Scroll, Odd));
  EXPECT_TRUE(tasks().isTaskAccepted(NoFile));
  EXPECT_TRUE(tasks().hasScrollTask());

  const auto sides = [] { return listed(TaskConstant::STATE_ACCEPTED, TaskConstant::eTaskTypeLateral); };
  // Time must pass between the changes, as tasks of one rank are ordered by when they last moved
  // up. A mere item count, here 1 for Ore, doesn't move a task; becoming Ready does.
  client->wait(1);
  update({{Ore, Open, 0, 1}});
  EXPECT_THAT(sides(), ElementsAre(Sword, Ore));
  update({{Ore, Ready}});
  EXPECT_THAT(sides(), ElementsAre(Ore, Sword));
  client->wait(1);
  // Ore falls back to Open and becomes Ready a second time. That doesn't lift it again, so Sword,
  // Ready for the first time a second earlier, stays above it, and the new Quiz stands on top.
  update({{Sword, Ready}, {Ore, Open}});
  client->wait(1);
  update({{Ore, Ready}, {Quiz}});
  EXPECT_THAT(sides(), ElementsAre(Quiz, Sword, Ore)) << "only the first time moves it up";
  EXPECT_EQ(logged("task data file not found : 999"), 1);
}

TEST_F(StateTest, AnAcceptedTaskLeavesTheOffersAndStartsItsPlay) {
  // Ore is offered twice and listed once. The fresh offers keep the order of the message; after an
  // acceptance they stand by rank, with Herbs before Ore because it was offered later.
  offer({Ore, Plotted, Timed, Herbs, Ore, Hunt});
  EXPECT_THAT(listed(TaskConstant::STATE_ACCEPTABLE), ElementsAre(Ore, Plotted, Timed, Herbs, Hunt));
  uitasktake::Instance().show(Plotted, Offered);
  TaskAcceptAckG2C ack;
  ack.set_taskid(Plotted);
  // Result 1 is a refusal: the card stays open and the task stays on offer.
  ack.set_result(1);
  tasks().onTaskAcceptAckG2C(ack);
  EXPECT_TRUE(toast("You can't take this task."));
  EXPECT_TRUE(isShown("uitasktake") && tasks().isTaskAcceptable(Plotted));

  // Result 0 removes the offer and closes the card, but the task isn't accepted until an update
  // names it. Variable c comes from Plotted's play 3, whose row without delay carries c;1.
  ack.set_result(0);
  tasks().onTaskAcceptAckG2C(ack);
  EXPECT_THAT(listed(TaskConstant::STATE_ACCEPTABLE), ElementsAre(Hunt, Timed, Herbs, Ore));
  EXPECT_FALSE(isShown("uitasktake") || tasks().isTaskAccepted(Plotted));
  EXPECT_EQ(variable("c"), 1);

  update({{Herbs}});
  EXPECT_THAT(listed(TaskConstant::STATE_ACCEPTABLE), ElementsAre(Hunt, Timed, Ore)) << "given unasked";
}

TEST_F(StateTest, TheFirstUpdateIsSilentButForTheGuide) {
  // Each entry has something that could show: a plot, an item count, a finished main task. Only
  // the help of the ready Guide gets through.
  have({{Plotted}, {Herbs, Open, 0, 1}, {Hunt, Ready}, {Guide, Ready}});
  EXPECT_FALSE(toast("Copper Ore (1/2)"));
  EXPECT_FALSE(isShown("uitaskdialog"));
  EXPECT_EQ(tasks().nSelectedTaskID, 0);
  EXPECT_TRUE(ZQNoviceManager::Instance().csvHelp);

  update({{Herbs, Open, 0, 1}});
  EXPECT_TRUE(toast("Copper Ore (1/2)"));
  // Herbs is made Ready by a first update, which is silent. The ordinary update after it repeats
  // the same state, so a toast here could only come from a task already known to be finished.
  have({{Herbs, Ready, 0, 2}});
  update({{Herbs, Ready, 0, 2}});
  EXPECT_FALSE(toast("Copper Ore (2/2)")) << "what is known to be done tells no progress";
}

TEST_F(StateTest, ACancelledTaskStartsAnewWhenItIsTakenAgain) {
  have({{Hunt, Ready}});
  tasks().reqTaskCancel(Hunt);
  EXPECT_THAT(asked<TaskCancelReqC2G>(), ElementsAre(Hunt));
  TaskCancelAckG2C ack;
  ack.set_taskid(Hunt);
  // A refused cancel keeps the task; only result 0 drops it and hides the tracker's main group.
  ack.set_result(1);
  tasks().onTaskCancelAckG2C(ack);
  EXPECT_TRUE(tasks().isTaskAccepted(Hunt));
  ack.set_result(0);
  tasks().onTaskCancelAckG2C(ack);
  EXPECT_FALSE(tasks().isTaskAccepted(Hunt) || sees("uitaskarea", "group_maintask"));

  // Because the cancel made the client forget Hunt, this update counts as new and sends the player
  // to Orrin, who stands at 30.5, 11.5 and takes the hand-in.
  update({{Hunt, Ready}});
  client->wait(1.2);
  EXPECT_EQ(destination(), "1: 30.5, 11.5");
}

TEST_F(StateTest, AHandInTellsEverybodyWhoWaitsForIt) {
  have({{Legend, Ready}, {Plotted, Ready}});
  done(Legend, 1);
  EXPECT_TRUE(toast("The task isn't done yet."));
  EXPECT_FALSE(tasks().isTaskDone(Legend) || ZQGameModule::Instance().isUnlock(ZQGameModuleID::LegendWeapon));

  // The weapon's own record is cleared first, so that its later answer can only come from this
  // hand-in.
  ZQLegendWeapon::Instance().reset();
  done(Legend);
  EXPECT_THAT(listed(), ElementsAre(Plotted));
  EXPECT_TRUE(tasks().isTaskDone(Legend));
  EXPECT_TRUE(ZQGameModule::Instance().isUnlock(ZQGameModuleID::LegendWeapon));
  EXPECT_TRUE(ZQLegendWeapon::Instance().isTaskDone(Legend));
  EXPECT_TRUE(isShown("uiscreeneffect"));
  EXPECT_EQ(variable("c"), 1);
  EXPECT_EQ(control("uitaskchapter", "image_chapter").image(), "chapter_two");
  EXPECT_TRUE(control("uitaskarea", "fx_ui_group_listtask").IsActive());
  // The tracker's effect is still active right after the hand-in and has ended by 2.6 seconds.
  client->wait(2.6);
  EXPECT_FALSE(control("uitaskarea", "fx_ui_group_listtask").IsActive());

  // Plotted names plot 11 for its end, and that plot opens with the line containing Hush.
  done(Plotted);
  EXPECT_THAT(screen("uitaskbriefdialog"), HasSubstr("Hush"));
  tasks().reset();
  EXPECT_FALSE(tasks().isTaskDone(Legend));

  // Tasks finished earlier arrive as a plain list of ids. They must count as done for the tasks
  // and for the module unlocks without any hand-in answer.
  UpdateTaskOfOpenSystemNtfG2C earlier;
  earlier.add_tasklist(1002);
  tasks().onUpdateTaskOfOpenSystemNtfG2C(earlier);
  EXPECT_TRUE(tasks().isTaskDone(1002) && ZQGameModule::Instance().isUnlockModuleTaskDone(1002));
}

TEST_F(StateTest, AShopClosesOnceItHasSoldWhatATaskWants) {
  have({{Ore}});
  // Opens the shop afresh for each case, then reports a stack of three with the given reason. Ore
  // wants three of IronOre, so the shop closes only when item and reason both fit: CopperOre from
  // the shop and IronOre as a gift leave it open.
  const auto staysAfter = [this](int item, int reason) {
    ZQOpenUIAction::Instance().open("uishop", {5});
    settle();
    changeBag({stackOf(item, 3)}, reason);
    settle();
    return isShown("uishop");
  };
  EXPECT_TRUE(staysAfter(CopperOre, EItemChange::EItemChange_Shop));
  EXPECT_TRUE(staysAfter(IronOre, EItemChange::EItemChange_Gift));
  EXPECT_FALSE(staysAfter(IronOre, EItemChange::EItemChange_Shop));
}

TEST_F(StateTest, ShopsKnowWhatTasksStillWant) {
  have({{Ore}});
  // Two of the three wanted are in the bag, so the item is still needed; with three it isn't. The
  // other question follows the count reported by the server, and 4 is past the 3 that Ore asks
  // for.
  setItemCount(IronOre, 2);
  player().calcNeedInfo();
  EXPECT_TRUE(tasks().isTaskNeedItem(IronOre) && player().isNeedItem(IronOre));
  EXPECT_TRUE(tasks().isTaskFinishItem(IronOre));
  EXPECT_FALSE(tasks().isTaskNeedItem(CopperOre) || tasks().isTaskFinishItem(CopperOre));
  setItemCount(IronOre, 3);
  EXPECT_FALSE(tasks().isTaskNeedItem(IronOre));
  update({{Ore, Open, 0, 4}});
  EXPECT_FALSE(tasks().isTaskFinishItem(IronOre));
}

TEST_F(StateTest, MarksOutliveTheSightOfTheirNpc) {
  const auto mark = [](std::int64_t actor, int state, int task) {
    TaskNpcStateNtfG2C ntf;
    TaskNpcMark one = ntf.add_state();
    one.set_npcid(Int64(actor));
    one.set_state(state);
    one.set_taskid(task);
    tasks().onTaskNpcStateNtfG2C(ntf);
  };
  // The first mark goes to an actor that is no NPC. Maren's arrives while the player is on map 2
  // and she is on map 1, so it has to be kept until she comes into sight.
  mark(SampleWorld::kWolf, ENpcTaskState::eCanAcceptTask, Hunt);
  goTo(2);
  mark(SampleWorld::kNpcs + Maren, ENpcTaskState::eCanAcceptTask, Hunt);
  goTo(1);
  mark(SampleWorld::kNpcs + Orrin, ENpcTaskState::eCanDoneSuccessTask, Ore);
  play("look\nexpect Maren at (16.5, 6.5), marked 10024\nexpect Orrin at (30.5, 11.5), marked 10034");
  // Clearing Maren's mark must leave Orrin's alone.
  mark(SampleWorld::kNpcs + Maren, ENpcTaskState::eNoTask, 0);
  play("look\nexpect no marked 10024\nexpect marked 10034");
}

TEST_F(StateTest, TheBestScrollIsOfferedAndUsedUnlessRefused) {
  tasks().onShowTaskScrollNextTurnNtfG2C({});
  EXPECT_FALSE(isShown("uimessagebox"));
  // The player is level 20. Outgrown runs from 1 to 20, Too Hard starts at 21, Easy spans 1 to 99
  // and Fitting runs from 20 to 21, so Fitting is the one offered although Easy would also do.
  for (const int scroll : {2350, 2330, 2320}) setItemCount(scroll, 1);
  const UInt64 fitting = setItemCount(2340, 2);
  tasks().onShowTaskScrollNextTurnNtfG2C({});
  play("screen uimessagebox\nexpect Go on with Fitting?\ntap uimessagebox button_cancel");
  // This time nobody answers the box. Nothing is sent after 4.5 seconds, which also shows that the
  // cancel before it sent nothing; by 6 seconds one scroll of the two is used.
  tasks().onShowTaskScrollNextTurnNtfG2C({});
  client->wait(4.5);
  EXPECT_THAT(sent<UseItemReqC2G>(), IsEmpty());
  client->wait(1.5);
  ASSERT_EQ(sent<UseItemReqC2G>().size(), 1u);
  EXPECT_EQ(sent<UseItemReqC2G>()[0].guid(), fitting);
  EXPECT_EQ(sent<UseItemReqC2G>()[0].usecount(), 1);
}

TEST_F(StateTest, TheServerOpensWhatItNames) {
  MessageBoxNtfG2C box;
  box.set_content("Rain ahead");
  box.set_time(2);
  ShowDefaultUINtfG2C choice;
  choice.set_content("Join us?");
  OpenDialogNtfG2C plot;
  plot.set_dialogid(14);
  FullScreenDialogNtfG2C story;
  story.set_dialogid(1);
  ShowTaskChapterNtfG2C chapter;
  chapter.set_id(7);
  // Each case pairs a message with the dialog it opens and words that dialog must show. The last
  // three name only an id, so their words come from the tables: plot 14 says Dance, for example.
  const std::tuple<Record, const char*, const char*> cases[] = {{box, "uimessageboxconfirm", "Rain ahead"},
                                                                {choice, "uimessageboxfaction", "Join us?"},
                                                                {plot, "uidatebriefdialog", "Dance"},
                                                                {story, "uitaskfullscreendialog", "First"},
                                                                {chapter, "uitaskchapter", "the_blade"}};
  for (const auto& [message, dialog, words] : cases) {
    server().send(message);
    settle();
    EXPECT_THAT(screen(dialog), HasSubstr(words));
  }
  // The box was given a time of 2 and closes without a tap.
  client->wait(2);
  EXPECT_FALSE(isShown("uimessageboxconfirm"));
}

}  // namespace
}  // namespace zq

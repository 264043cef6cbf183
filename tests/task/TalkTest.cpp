/*
 * Checks conversations: what an NPC's answer opens, how lines, questions and plots lead to a task
 * card, and which voices play. The fixture's talk sends the request and hands over the answer at
 * once; the tests then tap through the dialogue or wait for it to pass by itself. What is read
 * back is the visible text, the running sounds and the requests sent. NPCs, plots and lines come
 * from the fixture's tables, many of them shaped for one edge case such as a loop, a missing next
 * line or an empty option.
 */
#include "TaskTest.h"
#include "core/Random.h"
#include "core/ZQGameManager.h"
#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessCamera.h"
#include "task/uitaskdialog.h"
#include "task/uitasktake.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

class TalkTest : public TaskTest {
 protected:
  static Texts options(const std::string& dialog) { return column(dialog, "uilist_options", "text_option"); }
  // "name: line" of the side that shows.
  static std::string spoken() {
    // Right is only assumed when the left group is hidden; the second check tells a right-hand
    // speaker from no dialogue at all.
    const std::string side = sees("uitaskdialog", "group_left") ? "left" : "right";
    if (!sees("uitaskdialog", "group_" + side)) return "nothing";
    return side + " " + text("uitaskdialog", "text_name" + side) + ": " +
           text("uitaskdialog", "text_dialog" + side);
  }
  void next() { play("tap uitaskdialog button_continue"); }
  void skip() { play("tap uitaskdialog button_skip"); }
};

TEST_F(TalkTest, AnNpcWithoutTasksGreetsOrCallsOrIsSilent) {
  // Silent has no texts, and 4444 isn't in the NPC table. The offer in the second answer is still
  // recorded, though there is nobody to show it.
  talk(Silent);
  talk(4444, {{Ore, Offered}});
  EXPECT_TRUE(tasks().isTaskAcceptable(Ore));
  // Crier has a call but no greeting, so the words appear in a chat bubble and no window opens. An
  // unfinished Hunt gives nothing to talk about either.
  talk(Crier, {{Hunt, Open}});
  play("await uichatbubble Hear ye!");
  EXPECT_FALSE(isShown("uinpctalk"));
  talk(Maren);
  EXPECT_EQ(text("uinpctalk", "text_name") + ": " + text("uinpctalk", "text_say"), "Maren: Good day.");
  const HeadlessModel& head = control("uinpctalk", "uiactor_head").model;
  EXPECT_EQ(std::tuple(head.file, head.scale, head.offset),
            std::tuple("elder", 1.5, std::array{1.0, 2.0, 3.0}));
  EXPECT_FALSE(isShown("uitaskarea"));
  // Orrin's row has scale 0 and only two of three offset numbers. They fall back to scale 1 and no
  // offset, and Maren's values must not linger on the shared head.
  talk(Orrin, {}, {1});
  EXPECT_EQ(std::tuple(head.animation, head.scale, head.offset),
            std::tuple("u_idle", 1.0, std::array{0.0, 0.0, 0.0}));
  play("tap uinpctalk button_close");
  EXPECT_TRUE(isShown("uitaskarea"));
  client->frame();
  EXPECT_EQ(sent<TaskNpcReqC2G>().back().npcid(), Orrin);
}

TEST_F(TalkTest, AnAnswerFromTheMapThatThePlayerHasLeftOpensNothing) {
  // The request goes out on map 1 and its answer arrives on map 2. The offer in it still counts,
  // but no card may open for an NPC left behind.
  tasks().reqTaskNpc(Orrin, false);
  goTo(2);
  TaskNpcAckG2C ack;
  TaskNpcEntry task = ack.add_task();
  task.set_taskid(Herbs);
  task.set_taskstate(Offered);
  server().send(ack);
  settle();
  EXPECT_TRUE(tasks().isTaskAcceptable(Herbs));
  EXPECT_FALSE(isShown("uitasktake"));
  EXPECT_TRUE(isShown("uitaskarea"));

  // The card is opened by hand here. A late refusal from the old map must not close it, unlike a
  // refusal on the map of the request, which does.
  uitasktake::Instance().show(Herbs, Offered);
  TaskNpcAckG2C refusal;
  refusal.set_result(ETaskMsgResult::TaskMsgResult_Success + 1);
  server().send(refusal);
  settle();
  EXPECT_TRUE(isShown("uitasktake"));
}

TEST_F(TalkTest, AGreetingIsOneOfTheLinesBeforeTheFirstGap) {
  // Maren's sounds are hello, hail, null and never. Only the two before the null can be chosen:
  // roll 99 gives hail and roll 0 gives hello.
  presetRolls({99});
  tasks().playNpcSound(Maren);
  // Neither an NPC without sounds nor a talk begun by a click cuts off the greeting that is
  // running.
  tasks().playNpcSound(Orrin);
  talk(Silent, {}, {}, true);
  EXPECT_EQ(playing("hail"), 1);
  presetRolls({0});
  tasks().playNpcSound(Maren);
  EXPECT_EQ(std::pair(playing("hello"), playing("hail")), std::pair(1, 0));
  // Without the click the same talk does end the greeting.
  talk(Silent);
  EXPECT_EQ(playing("hello"), 0);
}

TEST_F(TalkTest, AnNpcActsByItselfForWhoeverWaitsBesideItWithItsTask) {
  const auto requests = [] { return sent<NpcScriptReqC2G>(); };
  // Bell stands at 16.5, 6.5 on map 2. Being close without its task, or holding the task from
  // farther off, must not trigger it; both are needed.
  goTo(2);
  stand(15.5, 6.5);
  client->wait(4);
  EXPECT_THAT(requests(), IsEmpty());
  stand(10.5, 6.5);
  have({{Ringing}});
  client->wait(4);
  EXPECT_THAT(requests(), IsEmpty());

  tasks().pathFindImmediately(Ringing);
  ASSERT_TRUE(client->waitUntil(8, [&] { return !requests().empty(); }));
  EXPECT_EQ(std::pair(requests()[0].npcid(), requests()[0].reqid()), std::pair(int{Bell}, 1));
  EXPECT_THAT(sent<TaskNpcReqC2G>(), IsEmpty()) << "a bell isn't talked to";
  // Once the task is handed in, standing there for longer sends no second request.
  done(Ringing);
  client->wait(4);
  EXPECT_EQ(requests().size(), 1u);
}

TEST_F(TalkTest, AnNpcMayChatOnceToWhoeverComesClose) {
  // Steps out of reach and waits 3 seconds, longer than the 2 a bubble lasts, so that only a new
  // chat can be read. The rolls are set just before the step back into reach.
  const auto approach = [this](const std::vector<double>& rolls) {
    stand(15.5, 2.5);
    client->wait(3);
    presetRolls(rolls);
    stand(17.5, 2.5);
    settle();
    return column("uichatbubble", "uilist_bubble", "text_bubble");
  };
  goTo(2);
  // The first roll is held against the NPC's probability of 60: 60 fails and 59 passes. The second
  // picks the line by weights 30 and 70, so 29 gives the first line and 30 the second.
  EXPECT_THAT(approach({60}), IsEmpty());
  EXPECT_THAT(approach({59, 30}), ElementsAre("Have you heard?"));
  EXPECT_THAT(approach({0, 29}), ElementsAre("Rain again."));
  // Both rolls would allow a chat, but the player hasn't left since the last one. The empty preset
  // at the end clears rolls that were never used.
  presetRolls({0, 0});
  client->wait(3);
  EXPECT_THAT(column("uichatbubble", "uilist_bubble", "text_bubble"), IsEmpty());
  presetRolls({});
}

TEST_F(TalkTest, FourOptionsAtMostHandInsFirst) {
  // Script numbers count from 1 through Shop, NULL, Repair, Gossip. So 4 is Gossip and 3 is
  // Repair, while 0, the NULL at 2 and the 9 past the end are dropped. The order of the answer is
  // kept, and a tap sends the script number, not the row.
  talk(Orrin, {}, {0, 4, 2, 9, 3});
  EXPECT_THAT(options("uinpctalk"), ElementsAre("Gossip", "Repair"));
  play("tap uinpctalk uilist_options/1/button_option\nwait 0.1");
  EXPECT_EQ(sent<NpcScriptReqC2G>().at(0).npcid(), Orrin);
  EXPECT_EQ(sent<NpcScriptReqC2G>().at(0).reqid(), 3);

  // Sword is missing from the answer but is Ready and handed in to Orrin, so it joins the list,
  // while the open Timed doesn't. Finished tasks come first, then offers with the latest on top;
  // the shop would be fifth and is cut.
  have({{Hunt}, {Sword, Ready}, {Timed}});
  const std::vector<Entry> his = {{Hunt, Ready}, {Ore, Offered}, {Herbs, Offered}};
  talk(Orrin, his, {1});
  EXPECT_THAT(options("uinpctalk"),
              ElementsAre("[Main] Task 1", "[Side] Task 7", "[Side] Task 4", "[Side] Task 3"));
  play("tap uinpctalk uilist_options/3/button_option");
  EXPECT_EQ(text("uitasktake", "text_tasktitle"), "Task 3");
  EXPECT_FALSE(isShown("uinpctalk") || isShown("uitaskarea"));

  play("tap uitasktake button_close");
  talk(Orrin, his, {1});
  play("tap uinpctalk uilist_options/0/button_option");
  // The tag in this line is never closed, so it stays as plain text.
  EXPECT_EQ(spoken(), "left Orrin: Well <play=done");
  next();
  EXPECT_TRUE(sees("uitasktake", "button_fulfil")) << "though it has a reward to choose";
}

TEST_F(TalkTest, WhileThePlayerIsHeldAnNpcOnlyGreets) {
  tasks().setBusy(true);
  talk(Orrin, {}, {1, 3});
  EXPECT_EQ(text("uinpctalk", "text_say"), "Iron?");
  EXPECT_THAT(options("uinpctalk"), IsEmpty());
}

// The selected errand makes the talk send its script request without opening a window. When the
// errand is Ready, its lines pass by themselves after about 3 seconds each: Good still shows at
// 2.8, Next at 3.3, and the card has followed by 6.3.
TEST_F(TalkTest, AFactionErrandRunsByItself) {
  have({{Errand}});
  tasks().nSelectedTaskID = Errand;
  talk(Orrin, {}, {3});
  client->frame();
  EXPECT_FALSE(isShown("uinpctalk"));
  EXPECT_EQ(sent<NpcScriptReqC2G>().at(0).reqid(), 1);

  have({{Errand, Ready}});
  talk(Maren);
  client->wait(2.8);
  EXPECT_EQ(spoken(), "left Maren: Good");
  client->wait(0.5);
  EXPECT_EQ(spoken(), "left Maren: Next");
  client->wait(3);
  EXPECT_TRUE(sees("uitasktake", "button_fulfil"));
}

TEST_F(TalkTest, ATasksLinesLeadToItsCardAndARefusalClosesIt) {
  // A talk begun by a click counts as the greeting already, so the voice tag in the first line
  // stays silent.
  talk(Maren, {{Hunt, Offered}}, {}, true);
  EXPECT_EQ(playing("wolves"), 0);
  talk(Maren, {{Hunt, Offered}});
  EXPECT_EQ(spoken(), "left Maren: Wolves, Heron!");
  EXPECT_EQ(playing("wolves"), 1);
  next();
  // The me tag moves the line to the player's side, and the accept tag becomes the words of
  // agreement. The NULL after this line ends the talk, so the fourth line is never reached.
  EXPECT_EQ(spoken(), "right Heron: I am Heron. Leave it to me.");
  next();
  EXPECT_TRUE(sees("uitasktake", "button_take"));
  EXPECT_FALSE(isShown("uitaskdialog"));

  // A plot is opened over the card, so the refusal has two windows to close.
  tasks().showDialog(1);
  TaskNpcAckG2C refusal;
  refusal.set_result(1);
  tasks().onTaskNpcAckG2C(refusal);
  EXPECT_FALSE(isShown("uitasktake") || isShown("uitaskdialog"));
}

TEST_F(TalkTest, AQuestionSendsItsAnswerAndOneWithoutAnswersIsNoTrap) {
  have({{Quiz}});
  talk(Silent, {{Mute, Offered}});
  // The open Quiz goes before the offered Mute. Skipping stops at the question instead of running
  // past it, since the answer has to be chosen.
  skip();
  EXPECT_EQ(spoken(), "left Silent: Which?");
  EXPECT_FALSE(sees("uitaskdialog", "uiactor_left"));
  EXPECT_THAT(options("uitaskdialog"), ElementsAre("This", "That"));
  play("tap uitaskdialog uilist_options/1/button_option");
  EXPECT_THAT(asked<TaskDialogAnswerReqC2G>(), ElementsAre(Quiz));
  // Answers count from 0, so the second option, That, is sent as 1.
  EXPECT_EQ(sent<TaskDialogAnswerReqC2G>()[0].answer(), 1);
  EXPECT_FALSE(isShown("uitaskdialog") || isShown("uitasktake"));

  talk(Silent, {{Quiz, Ready}});
  EXPECT_EQ(spoken(), "left Silent: Right");
  next();
  EXPECT_TRUE(sees("uitasktake", "button_fulfil")) << "nothing is asked again";

  done(Quiz);
  // Mute announces a question but has no answers to show; its line therefore leads on to the card
  // like any other.
  talk(Silent, {{Mute, Offered}});
  next();
  EXPECT_EQ(text("uitasktake", "text_tasktitle"), "Task 9");
}

TEST_F(TalkTest, APlotEndsInTheOptionsOfItsLastLine) {
  update({{Plotted}});
  ZQEctypeManager::Instance().bPlayDialog = true;
  // Plotted's update isn't a first one, so its plot opens at once, with the name and sex filled
  // in.
  EXPECT_EQ(spoken(), "left Maren: One for Heron the lad");
  EXPECT_EQ(playing("voice_one"), 1);
  client->wait(5);
  next();
  // The dungeon waits also for a dialogue that comes back.
  UIManager::Instance().hideAllUIDlg();
  // Returning to the main state brings the hidden dialogue back at its second line, and the flag
  // stays set because the plot hasn't ended.
  UIManager::Instance().setUIState(UIConstants::UISTATE_MAIN);
  EXPECT_TRUE(ZQEctypeManager::Instance().bPlayDialog);
  EXPECT_EQ(spoken(), "right Heron: Two");
  skip();
  EXPECT_EQ(spoken(), "left Ghost: Three");
  // The options end at the null, which leaves out Unseen. The continue tag is cut from the first
  // one, and tapping that option keeps the line open.
  EXPECT_THAT(options("uitaskdialog"), ElementsAre("Stay", "Leave"));
  EXPECT_FALSE(sees("uitaskdialog", "button_skip") || sees("uitaskdialog", "button_continue"));
  play("tap uitaskdialog uilist_options/0/button_option");
  EXPECT_EQ(spoken(), "left Ghost: Three");

  EXPECT_EQ(tasks().showDialog(2), TaskConstant::FullScreen);
  EXPECT_EQ(spoken(), "right Heron: Two");
  EXPECT_THAT(options("uitaskdialog"), IsEmpty());
  skip();
  // Leave ends the plot: the flag falls, and the walk to Silent at 3.5, 11.5, where Plotted is
  // handed in, begins.
  play("tap uitaskdialog uilist_options/1/button_option");
  EXPECT_FALSE(isShown("uitaskdialog") || ZQEctypeManager::Instance().bPlayDialog);
  client->wait(1.2);
  EXPECT_EQ(destination(), "1: 3.5, 11.5");
}

TEST_F(TalkTest, APlotOfAHandInPassesByItselfAndOpensTheCard) {
  have({{Plotted}});
  talk(Silent, {{Plotted, Ready}});
  // Plot 4 has one line of 2.5 seconds: it still stands at 2.3 and has given way to the card at
  // 2.7.
  client->wait(2.3);
  EXPECT_EQ(spoken(), "left Maren: Four");
  client->wait(0.4);
  EXPECT_TRUE(sees("uitasktake", "button_fulfil"));
  play("tap uitasktake button_close");

  have({{Farewell}});
  talk(Silent, {{Farewell, Ready}});
  // Farewell's plot is a single line with options, so skipping can't pass it; choosing Leave opens
  // the card.
  skip();
  play("tap uitaskdialog uilist_options/1/button_option");
  EXPECT_EQ(text("uitasktake", "text_tasktitle"), "Task 30");
  EXPECT_FALSE(isShown("uitaskdialog"));
}

TEST_F(TalkTest, ABrokenPlotTrapsNobody) {
  EXPECT_FALSE(tasks().showDialog(99));
  tasks().showDialog(5);
  skip();
  EXPECT_FALSE(isShown("uitaskdialog"));
  tasks().showDialog(7);
  next();
  EXPECT_FALSE(isShown("uitaskdialog"));
  have({{Lost}});
  // With its plot missing altogether, the hand-in goes straight to the card.
  talk(Silent, {{Lost, Ready}});
  EXPECT_FALSE(isShown("uitaskdialog"));
  EXPECT_TRUE(sees("uitasktake", "button_fulfil"));
}

TEST_F(TalkTest, ADialogueOutlastsAChangeOfMapUntilItIsClosed) {
  tasks().showDialog(1);
  next();
  goTo(2);
  EXPECT_EQ(spoken(), "right Heron: Two");
  // Closing must also make the client forget the dialogue, or the next change of map would bring
  // it back.
  uitaskdialog::Instance().close();
  goTo(1);
  EXPECT_FALSE(isShown("uitaskdialog"));
}

TEST_F(TalkTest, AnNpcWithACameraPlaysItAfterTheDialogue) {
  have({{Filmed}});
  // Filmed has no card, so after its line the camera plays and the hand-in is requested directly.
  talk(Dreamer, {{Filmed, Ready}});
  skip();
  EXPECT_EQ(HeadlessCamera::Instance().animation, "dream");
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Filmed));
}

TEST_F(TalkTest, WhoHasGreetedThePlayerStaysSilentAfterALostConnection) {
  // The click marks the player as greeted, which silences the plot's voices. That has to survive
  // the reconnect, just as the open dialogue does.
  talk(Silent, {}, {}, true);
  tasks().showDialog(5);
  play("hiccup\nawait uiconnect\nwait 8");
  next();
  EXPECT_EQ(spoken(), "left Maren: And round");
  EXPECT_EQ(playing("voice_round"), 0);

  ZQGameManager::Instance().forgetRole();
  // Two steps round the loop, from 6 to 5 and back to 6, reach the line with the voice again.
  next();
  next();
  EXPECT_EQ(playing("voice_round"), 1) << "nobody has greeted the next role";
}

TEST_F(TalkTest, BriefLinesPassByTheirOwnTimes) {
  const auto line = [] {
    return isShown("uitaskbriefdialog")
               ? text("uitaskbriefdialog", "text_name") + ": " + text("uitaskbriefdialog", "text_autpdialog")
               : "nothing";
  };
  tasks().showDialog(13);
  EXPECT_EQ(tasks().showDialog(11), TaskConstant::Brief);
  EXPECT_EQ(std::pair(playing("voice_short"), playing("voice_hush")), std::pair(0, 1));
  client->wait(2.8);
  // Brief lines fill in the name but leave the sex tag as it stands.
  EXPECT_EQ(line(), "Isk: Hush Heron <sex>");
  EXPECT_TRUE(isShown("uitaskarea"));
  client->wait(2.1);
  EXPECT_EQ(line(), "Heron: Why?");
  client->wait(0.6);
  EXPECT_EQ(line(), "nothing");

  tasks().showDialog(13);
  client->wait(1.3);
  EXPECT_EQ(line(), "nothing");
  EXPECT_EQ(playing("voice_short"), 0);
  tasks().showDialog(14);
  client->wait(1.5);
  EXPECT_FALSE(isShown("uidatebriefdialog"));
  EXPECT_EQ(playing("voice_dance"), 1);
}

}  // namespace
}  // namespace zq

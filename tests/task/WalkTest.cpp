/*
 * Checks where a task sends the player, what happens on arrival, and what delays, replaces or
 * prevents the walk. A walk asked for directly starts at once unless something holds it, while one
 * caused by a notice starts after about a second, so the waits of 0.6 and 1.2 seconds lie on
 * either side of that moment. Dialogs, a flight or a skill hold a walk back; a fight or the
 * following of a leader may be ended by one. The place is read as text from the player's current
 * walk, so an old walk has to be cut before a new one is judged.
 */
#include "TaskTest.h"
#include "actor/ZQActorManager.h"
#include "protocol/ectype_protocol.h"
#include "protocol/manor_protocol.h"
#include "protocol/other_protocol.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/ZQAutoCombat.h"
#include "task/ZQCsvTaskChapter.h"
#include "task/ZQNoviceManager.h"
#include "task/uitaskchapter.h"
#include "task/uitasktake.h"
#include "team/ZQTeamFollow.h"

namespace zq {
namespace {

class WalkTest : public TaskTest {
 protected:
  // Cuts the old walk first, so a place left over can't pass for the new one. The task then
  // arrives as at login, which starts no walk, so the result comes from the direct request alone.
  static std::string wayTo(int task, int state = Open) {
    player().cutPathFind();
    have({{task, state}});
    tasks().pathFindImmediately(task);
    return destination();
  }
};

TEST_F(WalkTest, EachKindOfGoalHasItsPlace) {
  // The state matters as much as the task: Hunt leads to 18, 10 while open, to 30.5, 11.5 when it
  // can be handed in, and nowhere once failed.
  const std::tuple<int, int, const char*> cases[] = {
      {Hunt, Open, "1: 18, 10"},    {Hunt, Ready, "1: 30.5, 11.5"}, {Hunt, Failed, "nowhere"},
      {Ore, Open, "1: 31.5, 11.5"}, {Herbs, Open, "2: 4.5, 4.5"},   {Well, Open, "1: 6.5, 4"},
      {Well, Ready, "1: 6.5, 4"},   {Bucket, Open, "1: 12, 11"},    {DenWolf, Open, "1: 3.5, 11.5"},
      {Scroll, Open, "2: 12, 4"},   {Scroll, Ready, "nowhere"},     {Timed, Open, "1: 30.5, 11.5"}};
  for (const auto& [task, state, place] : cases) {
    EXPECT_EQ(wayTo(task, state), place) << task << " in state " << state;
    // The task is selected even if it has no place to go to.
    EXPECT_EQ(tasks().nSelectedTaskID, task);
  }
  // With all three ores in the bag the way leads on to the hand-in, although the state is still
  // the open one.
  setItemCount(IronOre, 3);
  EXPECT_EQ(wayTo(Ore), "1: 16.5, 6.5");
  // A task that is only offered has a way too, to the place where it can be taken.
  offer({Errand});
  player().cutPathFind();
  tasks().pathFindImmediately(Errand);
  EXPECT_EQ(destination(), "1: 16.5, 6.5");
  // The goal lies on map 1, and from map 3 no way leads there.
  goTo(3);
  EXPECT_EQ(wayTo(DenWolf), "nowhere");
}

TEST_F(WalkTest, AScrollsWayIsShownAndEndsInAFightWhichTheNextWalkEnds) {
  const ZQAutoCombat& fight = ZQAutoCombat::Instance();
  wayTo(Scroll);
  EXPECT_TRUE(player().isShowPathFinding());
  EXPECT_FALSE(fight.isRunning());
  ASSERT_TRUE(client->waitUntil(20, [&] { return fight.isRunning(); }));
  // The new task's walk is still to come, but the fight ends as soon as the notice is there.
  update({{Hunt, Ready}});
  EXPECT_FALSE(fight.isRunning());
}

TEST_F(WalkTest, TheServerMaySendThePlayerOnAfterAMoment) {
  have({{Hunt}, {Ore}});
  DoTaskSeekPosNtfG2C ntf;
  ntf.set_taskid(Ore);
  receive(ntf);
  EXPECT_EQ(destination(), "nowhere");
  client->wait(1.2);
  EXPECT_EQ(destination(), "1: 31.5, 11.5");
}

TEST_F(WalkTest, TheAnswerToATalkDoesntStopWhoeverTheServerHasLedOn) {
  // The order is the point: the server's way arrives between the request and its answer. The late,
  // empty answer must neither cut the walk nor open a talk, while an ordinary talk afterwards does
  // both.
  FindPathNtfG2C way;
  way.set_mapid(1);
  way.set_posx(3.5);
  way.set_posy(11.5);
  tasks().reqTaskNpc(Orrin, false);
  receive(way);
  receive(TaskNpcAckG2C());
  EXPECT_EQ(destination(), "1: 3.5, 11.5");
  EXPECT_FALSE(isShown("uinpctalk"));
  talk(Orrin);
  EXPECT_EQ(destination(), "nowhere");
  EXPECT_TRUE(isShown("uinpctalk"));
}

TEST_F(WalkTest, SomeGoalsAreNoPlace) {
  // Leaves the request to enter unanswered, so the player stays on this map for the goals that
  // follow.
  server().on<BeginSingleEctypeReqC2G>([](const auto&) {});
  EXPECT_EQ(wayTo(Walkless), "nowhere");
  EXPECT_TRUE(toast("You have to find the way yourself."));
  EXPECT_EQ(wayTo(Veteran), "nowhere");
  EXPECT_TRUE(toast("This task goes on at level 21."));
  EXPECT_EQ(wayTo(Dungeon), "nowhere");
  wayTo(Scripted);
  // Asking for the requests also runs a frame, which lets the dungeon's earlier request arrive
  // before it is counted below.
  EXPECT_THAT(asked<RunTaskMephoneScriptReqC2G>(), ElementsAre(Scripted));
  ASSERT_EQ(sent<BeginSingleEctypeReqC2G>().size(), 1u);
  EXPECT_EQ(sent<BeginSingleEctypeReqC2G>()[0].ectypeid(), 1402);
  wayTo(Screen);
  EXPECT_TRUE(isShown("uipackage"));
  EXPECT_TRUE(ZQNoviceManager::Instance().csvHelp);
}

TEST_F(WalkTest, AManorIsEnteredToDefendItAndWalkedToToCleanIt) {
  // Larger than 32 bits can hold, so an id cut short on its way would not match.
  constexpr std::int64_t kOwner = 5'000'000'001;
  server().on<ManorDefendReqC2G>([](const auto&) {});
  server().on<ManorEnterReqC2G>([](const auto&) {});
  TaskUpdateTaskNtfG2C ntf = notice({{Hunt}});
  TaskUpdateInfo info = ntf.taskupdateinfo()[0];
  info.set_manorownerid(Int64(kOwner));
  tasks().onTaskUpdateTaskNtfG2C(ntf);
  tasks().pathFindImmediately(Hunt);
  settle();
  EXPECT_EQ(sent<ManorDefendReqC2G>().at(0).ownerid().value(), kOwner);

  // With a manor to clean the same task no longer sends the request to defend. It leads to the
  // gate at 26, 8, and the request to enter follows only on arrival.
  info.set_needmanorid(2);
  info.set_needmanorownername("<b>Rook");
  tasks().onTaskUpdateTaskNtfG2C(ntf);
  EXPECT_EQ(text("uitaskarea", "text_maintaskdescription"), "Sweep the courtyard of ＜b＞Rook");
  goTo(2100);
  tasks().pathFindImmediately(Hunt);
  EXPECT_EQ(destination(), "2100: 26, 8");
  ASSERT_TRUE(client->waitUntil(60, [] { return !sent<ManorEnterReqC2G>().empty(); }));
  EXPECT_EQ(sent<ManorEnterReqC2G>()[0].playerid().value(), kOwner);
}

// At 1.2 seconds Herbs' walk would be due, but the second notice has replaced it and started the
// delay anew. At 1.8 the player walks for Hunt, the first of the second notice, and not for
// SecondMain.
TEST_F(WalkTest, OfOneNoticeTheFirstWalksAndOfTwoTheLast) {
  update({{Herbs}});
  client->wait(0.6);
  update({{Hunt, Ready}, {SecondMain}});
  client->wait(0.6);
  EXPECT_EQ(destination(), "nowhere");
  client->wait(0.6);
  EXPECT_EQ(destination(), "1: 30.5, 11.5");
}

TEST_F(WalkTest, AFightThatGoesOnAfterABreakIsntStoppedByTheTasksThatWereThere) {
  goTo(2);
  ZQAutoCombat::Instance().start();
  play("hiccup\nawait uiconnect\nwait 8");
  // These are the tasks sent again after the break, not news, so the fight goes on; the notice
  // below brings new ones and ends it.
  have({{SecondMain}});
  EXPECT_TRUE(ZQAutoCombat::Instance().isRunning());
  update({{Hunt}, {Ore}, {Herbs}});
  EXPECT_FALSE(ZQAutoCombat::Instance().isRunning());
}

TEST_F(WalkTest, ADialogHoldsTheLastWalkBackUntilTheLastDialogHasGone) {
  talk(Maren, {{Hunt, Offered}});
  // While a dialog is open each walk replaces the one waiting, so SecondMain wins here although it
  // comes second in its notice.
  update({{Herbs}, {SecondMain}});
  // Skipping the dialog leads to the window for taking the task, which holds the walk as well. The
  // delay starts only when that closes: nothing after 0.5 seconds, the walk by 1.2.
  play("tap uitaskdialog button_skip\nwait 2");
  EXPECT_EQ(destination(), "nowhere");
  play("tap uitasktake button_close\nwait 0.5");
  EXPECT_EQ(destination(), "nowhere");
  client->wait(0.7);
  EXPECT_EQ(destination(), "1: 3.5, 11.5");

  player().cutPathFind();
  offer({});
  // The chapter's screen goes by itself. It hides the tracker and holds the walk for between 3.8
  // and 4.2 seconds, its own time and the delay together.
  uitaskchapter::Instance().show(ZQCsvTaskChapterManager::Instance().getDataByID(7));
  update({{Hunt, Ready}});
  EXPECT_FALSE(isShown("uitaskarea"));
  client->wait(3.8);
  EXPECT_EQ(destination(), "nowhere");
  client->wait(0.4);
  EXPECT_EQ(destination(), "1: 30.5, 11.5");
  EXPECT_TRUE(isShown("uitaskarea"));
}

// The end of a dialog takes effect after a delay, and what has happened by then decides: a
// selection without a walk is cleared, while a walk begun or still waiting is kept.
TEST_F(WalkTest, ADialogsEndClearsTheSelectionButKeepsAWalk) {
  wayTo(Walkless);
  tasks().setBusy(false);
  client->wait(1.2);
  EXPECT_EQ(tasks().nSelectedTaskID, 0);

  tasks().setBusy(false);
  wayTo(Timed);
  client->wait(1.2);
  EXPECT_EQ(tasks().nSelectedTaskID, Timed);

  update({{SecondMain}});
  tasks().setBusy(false);
  client->wait(1.2);
  EXPECT_EQ(destination(), "1: 3.5, 11.5");
  EXPECT_EQ(logged("task data file"), 0);
}

TEST_F(WalkTest, TheMainTaskGoesOnAfterAMapThatAsksForIt) {
  have({{Ore}, {SecondMain}});
  // Both maps are left for map 1, but only leaving Muster sets the main task going. Ore, first in
  // the notice, isn't chosen.
  for (const auto& [left, place] : {std::pair{Camp, "nowhere"}, {Muster, "1: 3.5, 11.5"}}) {
    goTo(left);
    client->wait(1.2);
    EXPECT_EQ(destination(), "nowhere") << left;
    goTo(1);
    client->wait(1.2);
    EXPECT_EQ(destination(), place) << left;
  }
}

TEST_F(WalkTest, AWalkToAnNpcEndsInATalk) {
  wayTo(Ore, Ready);
  ASSERT_TRUE(client->waitUntil(10, [] { return !sent<TaskNpcReqC2G>().empty(); }));
  EXPECT_FALSE(tasks().bReqByClickActor);
  EXPECT_EQ(playing("hello") + playing("hail"), 0) << "the task's lines have voices of their own";
  // Time for a second request to show itself; arriving must ask only once.
  client->wait(2);
  ASSERT_EQ(sent<TaskNpcReqC2G>().size(), 1u);
  EXPECT_EQ(sent<TaskNpcReqC2G>()[0].npcid(), Maren);

  stand(12.5, 4.5);
  play("meet Maren");
  ASSERT_TRUE(client->waitUntil(10, [] { return sent<TaskNpcReqC2G>().size() == 2; }));
  EXPECT_TRUE(tasks().bReqByClickActor);
  // Either of the two greetings may be played, so their plays are added up.
  EXPECT_EQ(playing("hello") + playing("hail"), 1);
}

TEST_F(WalkTest, AWalkWaitsForTheEndOfAFlight) {
  player().pushSpecialMove(1, 20, 11, 3, 2, 3);
  client->frame();
  ASSERT_TRUE(player().isSpecialMove());
  update({{SecondMain}});
  // Also stops if a walk begins in mid-flight, so that the next line fails then instead of passing
  // after the landing.
  ASSERT_TRUE(client->waitUntil(20, [] { return !player().isSpecialMove() || destination() != "nowhere"; }));
  EXPECT_EQ(destination(), "nowhere");
  client->wait(1.2);
  EXPECT_EQ(destination(), "1: 3.5, 11.5");
}

TEST_F(WalkTest, AWalkWaitsForTheEndOfASkill) {
  have({{SecondMain}});
  // Even a direct request has to wait while the skill forbids moving: nothing after 1.8, then the
  // walk starts by itself.
  player().getActorSkill().initForbidMask(1020, 2);
  tasks().pathFindImmediately(SecondMain);
  client->wait(1.8);
  EXPECT_EQ(destination(), "nowhere");
  EXPECT_TRUE(client->waitUntil(6, [] { return destination() == "1: 3.5, 11.5"; }));
}

TEST_F(WalkTest, OnlyThePlayersOwnWishEndsTheFollowing) {
  play("teaminvite\nawait uimessagebox\ntap uimessagebox button_ok\nawait uiteam Linnet");
  ZQTeamFollow::Instance().start();
  // Neither a notice's walk nor a touch on a task that can't go on yet ends the following; only a
  // request that leads to a real walk does.
  update({{SecondMain}});
  client->wait(1.2);
  wayTo(Veteran);
  EXPECT_TRUE(ZQTeamFollow::Instance().isWork());
  wayTo(Hunt);
  EXPECT_FALSE(ZQTeamFollow::Instance().isWork());
  EXPECT_TRUE(toast("You no longer follow your leader."));
}

TEST_F(WalkTest, HerbsAreGatheredUntilTheServerHasCountedEnough) {
  const auto casts = [] { return sent<DoSkillReqC2G>().size(); };
  goTo(2);
  wayTo(Herbs);
  ASSERT_TRUE(client->waitUntil(5, [&] { return casts() == 1; }));
  client->wait(2.8);
  EXPECT_EQ(casts(), 1u);
  // Being carried keeps the player from casting. The server's count of one herb would call for the
  // next try, and the tries must fail silently until he is free.
  player().setHugged(99);
  update({{Herbs, Open, 0, 1}});
  client->wait(3);
  EXPECT_EQ(casts(), 1u);
  EXPECT_THAT(screen("uinotification"), Not(HasSubstr("hold hands"))) << "nobody asked for each try";
  player().stopHug();
  // The gathering was only held up, so it goes on within a second without a new request. Once the
  // server says the task can be handed in, it stops for good.
  ASSERT_TRUE(client->waitUntil(1, [&] { return casts() == 2; }));
  update({{Herbs, Ready, 0, 2}});
  client->wait(8);
  EXPECT_EQ(casts(), 2u);
}

TEST_F(WalkTest, AHandInEndsTheGathering) {
  goTo(2);
  wayTo(Herbs);
  ASSERT_TRUE(client->waitUntil(5, [] { return !sent<DoSkillReqC2G>().empty(); }));
  // The task is gone altogether here, without the count ever being reached, and the repeating must
  // notice that too.
  done(Herbs);
  client->wait(8);
  EXPECT_EQ(sent<DoSkillReqC2G>().size(), 1u);
}

}  // namespace
}  // namespace zq

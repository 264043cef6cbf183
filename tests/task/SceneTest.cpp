/*
 * Runs the staged parts of tasks on a headless client: timed plays, the panel that offers a deed
 * in an area, and the fullscreen story. A test sets up tasks or items with have() or
 * setItemCount(), moves the player with stand(), lets time pass with client->wait() and then looks
 * at windows, script variables and sent requests. Waits add up, so changing one shifts the checks
 * behind it in the same test.
 */
#include "TaskTest.h"
#include "actor/ZQActorManager.h"
#include "headless/HeadlessSkills.h"
#include "item/ZQPackageMain.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "task/ZQTaskPlay.h"
#include "task/uitaskfullscreendialog.h"
#include "task/uitaskinteract.h"

namespace zq {
namespace {

constexpr const char *kPanel = "uitaskinteract", *kStory = "uitaskfullscreendialog";

class SceneTest : public TaskTest {
 protected:
  static std::size_t uses() { return sent<UseItemReqC2G>().size(); }
};

TEST_F(SceneTest, EachRowOfAPlayRunsOnceWhenItIsDue) {
  const auto counts = [] { return std::tuple(variable("now"), variable("early"), variable("late")); };
  ZQTaskPlay::Instance().play(1);
  // Rows that are due at once run inside play(), before the next frame.
  EXPECT_EQ(counts(), std::tuple(11, 0, 0));
  client->wait(1.1);
  EXPECT_EQ(counts(), std::tuple(11, 1, 0));
  // With the 1.1 seconds before, this makes 4.1 since the start, by when the late row is due.
  client->wait(3);
  EXPECT_EQ(counts(), std::tuple(11, 1, 1));
  ZQTaskPlay::Instance().play(1);
  // An unknown play, started right behind the second run of play 1. By then now has gone from 11
  // to 22, while early and late must keep their 1.
  ZQTaskPlay::Instance().play(99);
  client->wait(3);
  EXPECT_EQ(counts(), std::tuple(22, 1, 1));
}

TEST_F(SceneTest, APlayThatStartsAnotherEndsWithThatRow) {
  ZQTaskPlay::Instance().play(2);
  client->wait(0.6);
  for (const char* name : {"a", "b", "c", "d"}) EXPECT_EQ(variable(name), 1) << name;
  // Would be set by a row behind the one that starts another play; such rows are dropped.
  EXPECT_EQ(variable("dropped"), 0);
  // Play 4 starts itself without delay, so this call would not return if there were no limit. It
  // is cut off after 16 turns and logged.
  ZQTaskPlay::Instance().play(4);
  EXPECT_EQ(variable("turns"), 16);
  EXPECT_GT(logged("starts itself"), 0);
}

TEST_F(SceneTest, AnAreaOffersItsDeedWithinItsMargin) {
  have({{Well}});
  // Most points lie in pairs on both sides of a border: one between x 4.2 and 4.3, one between y
  // 2.1 and 2.3, one between y 5.7 and 5.9. The last is outside, so the next stand() enters the
  // area afresh.
  for (const auto& [x, y, inside] : {std::tuple{4.2, 4.0, false},
                                     {4.3, 4.0, true},
                                     {8.85, 4.0, false},
                                     {8.0, 2.3, true},
                                     {8.0, 2.1, false},
                                     {8.0, 5.7, true},
                                     {8.0, 5.9, false}}) {
    stand(x, y);
    EXPECT_EQ(isShown(kPanel), inside) << x << ", " << y;
  }
  stand(6, 4);
  // Starts the journal empty, so it holds just what the deed does; the exact list below depends on
  // that.
  const Texts& actions = HeadlessSkills::Instance().journal.emplace();
  play("tap uitaskinteract button_interact\nwait 0.5");
  EXPECT_EQ(playing("77"), 1);
  // Leaving half a second into the deed breaks it off, and what it started, the pull and 77, has
  // to stop with it.
  stand(12, 4);
  EXPECT_EQ(playing("77"), 0);
  EXPECT_THAT(actions, ElementsAre(HasSubstr("plays pull"), HasSubstr("effect 77"), HasSubstr("stops pull")));
  stand(6, 4);
  uitaskinteract::Instance().SetShow(false);
  client->frame();
  EXPECT_TRUE(isShown(kPanel)) << "hidden from outside, it is offered again";
  EXPECT_EQ(text(kPanel, "text_interactname"), "Draw");
  // Well past the two seconds a deed takes, so the broken-off one would have asked by now.
  client->wait(6);
  EXPECT_THAT(asked<TaskDoneReqC2G>(), IsEmpty());
}

TEST_F(SceneTest, OnlyItsOwnersManorIsSwept) {
  visitHouse(SampleWorld::kLinnet);
  // Rook comes first: the panel must stay away for the wrong owner before the right one brings it
  // up on the same spot.
  for (const std::int64_t owner : {SampleWorld::kRook, SampleWorld::kLinnet}) {
    TaskUpdateTaskNtfG2C ntf = notice({{Sweep}});
    ntf.taskupdateinfo()[0].set_needmanorid(2);
    ntf.taskupdateinfo()[0].set_manorownerid(Int64(owner));
    tasks().onTaskUpdateTaskNtfG2C(ntf);
    stand(3, 3);
    EXPECT_EQ(isShown(kPanel), owner == SampleWorld::kLinnet);
  }
}

TEST_F(SceneTest, ADeedTurnsThePlayerAndAsksUntilItIsAnswered) {
  have({{Well}});
  stand(6, 4);
  player().setDir(-90);
  play("wait 0.1\ntap uitaskinteract button_interact\nwait 0.25");
  // From -90 to 90 the turn goes by way of 180, not 0. The angle may come as 180 or -180, hence
  // abs, and the player is still moving, hence the wide tolerance.
  EXPECT_NEAR(std::abs(player().getDir().getAngle()), 180, 20);
  client->wait(0.75);
  EXPECT_NEAR(player().getDir().getAngle(), 90, 0.01);
  // One second in (0.25 + 0.75) and half full: the deed takes two.
  EXPECT_NEAR(control(kPanel, "slider_progress").slider(), 0.5, 0.05);
  EXPECT_EQ(text(kPanel, "text_interactname"), "Drawing");
  // At 2.2 seconds the deed is over and has asked once; the tap must not add a request.
  play("wait 1.2\ntap uitaskinteract button_interact");
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Well));
  // No answer came, so it asks again by itself.
  client->wait(2);
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Well, Well));

  // The deed of WellPlot leads to a dialog instead of a request, so the list below still holds
  // just the two for Well.
  have({{WellPlot}});
  done(Well);
  play(
      "wait 0.2\ntap uitaskinteract button_interact\nawait uitaskdialog Four\ntap uitaskdialog "
      "button_skip\nwait 3");
  EXPECT_FALSE(isShown(kPanel)) << "not again while he stays";
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(Well, Well));
}

TEST_F(SceneTest, OfAStackInItsRegionOnlyOneIsUsed) {
  const UInt64 stack = setItemCount(EmptyBucket, 5);
  stand(12, 11);
  client->wait(1);
  EXPECT_EQ(text(kPanel, "text_interactname"), "Fill(2)");
  // Six seconds would be enough for a use, as the 4.3 below show, so the time must stand still
  // while the panel is covered.
  play("uiphoto.enterPhotoMode()\nwait 6\ntap uiphoto button_back");
  EXPECT_EQ(uses(), 0u) << "covered";
  client->wait(4.3);
  ASSERT_EQ(uses(), 1u);
  EXPECT_EQ(sent<UseItemReqC2G>()[0].guid(), stack);
  // The count is still 5, so the use counts as unanswered and is sent again.
  client->wait(3);
  EXPECT_EQ(uses(), 2u) << "the first was lost";
  // Plays the answer: one is gone and four are left, yet ten more seconds bring no further use.
  setItemCount(EmptyBucket, 4);
  client->wait(10);
  EXPECT_EQ(uses(), 2u);
  EXPECT_EQ(text(kPanel, "text_interactname"), "Fill");

  ZQActorManager::Instance().addLevelMonster(303, 1, 0, {13, 11});
  settle();
  EXPECT_FALSE(isShown(kPanel));
}

TEST_F(SceneTest, AnItemIsUsedAfterItsStory) {
  const UInt64 stack = setItemCount(2350, 2);
  stand(18, 11);
  // The story holds the use back even after its last line, until it is closed by hand.
  play("await uitaskfullscreendialog Last\nwait 5");
  EXPECT_EQ(uses(), 0u);
  play("tap uitaskfullscreendialog button_continue\nwait 5");
  ASSERT_EQ(uses(), 1u);
  EXPECT_EQ(sent<UseItemReqC2G>()[0].guid(), stack);
  EXPECT_FALSE(isShown(kStory));
}

TEST_F(SceneTest, OneOpenedByItsIdClosesAndInADungeonSetsItsVariable) {
  // drawn is both the switch and the expected value: 0 outside, 1 after entering 1402.
  for (const int drawn : {0, 1}) {
    if (drawn) enter(1402);
    uitaskinteract::Instance().show(2);
    // An unknown id leaves the open panel as it is.
    uitaskinteract::Instance().show(99);
    play("tap uitaskinteract button_interact\nwait 2.2");
    EXPECT_FALSE(isShown(kPanel));
    EXPECT_EQ(variable("drawn"), drawn);
  }
}

TEST_F(SceneTest, AStoryPlaysItsLinesByTheirTimes) {
  // An unknown story changes nothing, so the task area stays; a real one hides it until it ends.
  uitaskfullscreendialog::Instance().show(99);
  EXPECT_TRUE(isShown("uitaskarea"));
  uitaskfullscreendialog::Instance().show(1);
  EXPECT_FALSE(isShown("uitaskarea"));
  EXPECT_EQ(control(kStory, "image_bg_2").alpha, 0.5);
  EXPECT_EQ(control(kStory, "image_story_right").image(), "moon");
  EXPECT_FALSE(sees(kStory, "image_bg_1") || sees(kStory, "image_story"));
  // Tapped this early, it brings up no skip button. The next test waits 1.6 seconds first.
  play("tap uitaskfullscreendialog button_continue");
  EXPECT_FALSE(sees(kStory, "button_skip"));
  client->wait(2.7);
  EXPECT_THAT(column(kStory, "uilist_dialog_topleft", "text_dialog"), ElementsAre("First", "Second"));
  EXPECT_FALSE(sees(kStory, "image_bg_1") || sees(kStory, "image_bg_2") || sees(kStory, "image_story_right"));
  EXPECT_EQ(std::pair(playing("story_one"), playing("story_none")), std::pair(1, 0));
  // The last line is up by 5.7 seconds, but the end mark still waits for that line's own time to
  // pass.
  client->wait(3);
  EXPECT_THAT(column(kStory, "uilist_dialog_extra_2", "text_dialog"), ElementsAre("Last"));
  EXPECT_FALSE(sees(kStory, "group_end"));
  client->wait(1.5);
  EXPECT_TRUE(sees(kStory, "group_end"));
  play("tap uitaskfullscreendialog button_continue");
  EXPECT_TRUE(isShown("uitaskarea"));
  // The story was opened by its number and not for a task, so nothing is handed in.
  EXPECT_THAT(asked<TaskDoneReqC2G>(), IsEmpty());
}

TEST_F(SceneTest, ASkippedStoryStillLeadsToItsHandIn) {
  const char* skip =
      "wait 1.6\ntap uitaskfullscreendialog button_continue\ntap uitaskfullscreendialog button_skip";
  have({{WellStory}, {Plotted, Ready}});
  // Standing at the well is enough to start the story of WellStory.
  stand(6, 4);
  play("await uitaskfullscreendialog");
  play(skip);
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(WellStory));

  // Plotted is handed in through a dialog, so skipping opens that and sends no request.
  uitaskfullscreendialog::Instance().showByTask(1, Plotted);
  play(skip);
  EXPECT_THAT(screen("uitaskdialog"), HasSubstr("Four"));
  EXPECT_FALSE(isShown("uitaskarea"));
  play("tap uitaskdialog button_skip\ntap uitasktake button_close");

  // With the list emptied, the story has just the id it was given to find the dialog by.
  tasks().reset();
  uitaskfullscreendialog::Instance().showByTask(1, Plotted);
  play(skip);
  EXPECT_THAT(screen("uitaskdialog"), HasSubstr("Four")) << "though the list of tasks is still on its way";
  EXPECT_THAT(asked<TaskDoneReqC2G>(), ElementsAre(WellStory));
}

}  // namespace
}  // namespace zq

/*
 * Runs the game client without a screen on a small table of guide steps, and checks both what the
 * player would see and what the server is told. A step is begun by a play script or by showHelp();
 * its marks are read from the uinovicehelp overlay or from the dialog of a fly-in, and the
 * messages sent show which steps began and ended. The manager is a singleton that keeps its
 * current step between calls, so the order of calls inside a test matters. Many waits are chosen
 * to fall just before or just after a time in the table.
 */
#include <gmock/gmock.h>

#include "activity/uiactivitylist.h"
#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessEffects.h"
#include "item/uipackage.h"
#include "mainscreen/uimainsystembutton.h"
#include "protocol/task_protocol.h"
#include "support/GameTables.h"
#include "support/SampleGameTest.h"
#include "task/ZQNoviceManager.h"
#include "task/uiscreenzoom.h"
#include "task/uitaskarea.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using testing::ElementsAre;

// The values are the iID numbers of rows in kSteps, so a change in one place needs the same change
// in the other. Rows 31 to 33 have no name here and are begun by number, as in "guide 31".
enum Step {
  Idle = 1,
  Arrow = 10,
  Locked,
  Exits,
  GoesOn,
  Delayed,
  InBag,
  BeyondTheList,
  AtPosition,
  AnyTouch,
  InActivities,
  Function = 20,
  Skill,
  Activity,
  Zoom,
  FirstOfNumber,
  LastOfNumber,
  TeamTab,
  TaskTab,
  Last = 30
};

// Where they are set, iRelink is the row's iID plus 100 and iSkipHeadID is iID plus 200. The end
// message carries one of these two instead of iID, so a single number tells which step ended and
// how: 111 would mean that step 11 was finished, 211 that it was skipped.
constexpr const char* kSteps =
    "iID,iHelpType,strControlID,iIndexCategory,iCategoryID,iArrowType,strText,iNextID,iRelink,iSkipHeadID,"
    "fTime,fExistTime,fAutoNextTime,bLock,fLockOffsetLeft,fLockOffsetTop,fOffsetX,iSPFunc,iEffectType,"
    "strIconPath,strSound,bAlwaysUpdate,bStopWalk,bIsButtonNextOn,bMainTaskAuto\n"
    "1,1,,,,,,,,,,2,,,,,,,,,,,,,\n"
    "10,2,uimapinfo/button_mapinfo,,,6,Look here,30,110,210,,,,,,,15,,,,voice_a,1,1,,\n"
    "11,2,uimapinfo/button_mapinfo,,,2,null,30,111,211,,,,1,8,4,,,,,voice_b,,,,\n"
    "12,1,,,,,,30,112,212,,2,1,,,,,,,,,,,,\n"
    "13,1,,,,,,30,113,213,,,1,,,,,,,,,,,,\n"
    "14,6,uisetting/button_close,,,,,,114,,1,,,,,,,,,,,,,,\n"
    "15,6,uipackage/uilist_bag,3,2002,,,,115,,,,,,,,,,,,,,,,\n"
    "16,6,uimainsystembutton/uilist_activity,2,99,,,,116,,,,,,,,,,,,,,,,\n"
    "17,6,uimainsystembutton/uilist_activity,2,2,,,,117,,,,,,,,,,,,,,,,\n"
    "18,6,uimapinfo/button_mapinfo,,,,,,118,,,2,,,,,,,,,,,,1,1\n"
    "19,6,uiactivitylist/uilist_activitylist,3,2,,,,119,,,,,,,,,,,,,,,,\n"
    "20,3,,,4,,Arts,30,120,,,,,,,,,3,,,,,,,\n"
    "21,4,uimapinfo/button_mapinfo,,,,Whirlwind,30,121,,,,,,,,,,1,icon_whirl,,,,,\n"
    "22,7,,,2,,Bounty,30,122,,,,,,,,,,,icon_bounty,,,,,\n"
    "23,8,,,,,,30,123,,,,,,,,,,,,,,,,\n"
    "24,6,uimapinfo/button_mapinfo,3,7,,,,,,,,,,,,,,,,,,,,\n"
    "25,6,uimapinfo/button_mapinfo,4,7,,,,,,,,,,,,,,,,,,,,\n"
    "26,1,,,,,,,,,,,,,,,,2,,,,,,,\n"
    "27,1,,,,,,,,,,,,,,,,1,,,,,,,\n"
    "30,1,,,,,,,130,,,,,,,,,,,,,,,,\n"
    "31,2,,1,5,1,,,131,231,,,,1,,,15,3,,,,,,,\n"
    "32,6,,1,20,,,,132,,,,,,,,,,,,,,,,\n"
    "33,6,,1,24,,,,133,,,,,,,,,4,,,,,,,\n";

class NoviceGuideTest : public SampleGameTest {
 protected:
  // The static string packs the table once for the whole run, while each test starts and logs in
  // to a game of its own. Level 30 is above the levels at which the idle test expects help.
  NoviceGuideTest() {
    static const std::string game = packTablesOverSample("novice", {{"novicehelp", kSteps}});
    start(game);
    logIn({.level = 30});
  }
  static ZQNoviceManager& guide() { return ZQNoviceManager::Instance(); }
  template <class Message>
  static std::vector<int> ids() {
    // Order and repeats are kept, so a check with ElementsAre also fails when a message was sent
    // twice or one too many.
    std::vector<int> all;
    for (const Message& message : sent<Message>()) all.push_back(message.helpid());
    return all;
  }
  static std::vector<int> started() { return ids<StartNoviceHelpNtfC2G>(); }
  static std::vector<int> ended() { return ids<EndNoviceHelpReqC2G>(); }
  static HeadlessControl& overlay(const std::string& path) { return control("uinovicehelp", path); }
  static std::pair<double, double> place(const std::string& path) {
    return {overlay(path).GetPosX(), overlay(path).GetPosY()};
  }
  static HeadlessControl& anchor() { return control("uimapinfo", "button_mapinfo"); }
};

// A step ends only by a click on its own control. Row 10 stops the walk, which is why the script
// sets the player walking first, and the unknown number 999 must neither replace the step nor be
// reported to the server.
TEST_F(NoviceGuideTest, AnArrowFollowsItsAnchorUntilThatIsTouched) {
  play("world 30 4\nwait 0.3\nguide 10\nwait 0.3\nguide 999\nwait 0.2");
  EXPECT_FALSE(ZQActorMain::Instance().isMoving());
  EXPECT_EQ(overlay("group_arrowb2/text_bubble").GetText(), "Look here");
  EXPECT_TRUE(sees("uimapinfo", "button_mapinfo/group_novice"));
  anchor().SetPos(200, 50);
  client->wait(0.1);
  // The row's fOffsetX of 15 is added to the anchor's new place: 200 + 15 = 215.
  EXPECT_EQ(place("group_arrowcenter"), std::pair(215.0, 50.0));

  play("tap uimainsystembutton button_system");
  EXPECT_EQ(overlay("fx_ui_yingdao_cuowu").particles, 1);
  // Neither event may count: the first path merely begins like the anchor's, and the second names
  // the anchor but is no click.
  UIManager::Instance().onUIObjectEvent("uimapinfo/button_mapinfo2", UIConstants::EVENT_ButtonClick);
  UIManager::Instance().onUIObjectEvent("uimapinfo/button_mapinfo", UIConstants::EVENT_EditEnd);
  EXPECT_EQ(guide().nHelpID, Arrow);
  play("tap uimapinfo button_mapinfo");
  EXPECT_THAT(started(), ElementsAre(Arrow, Last));
  EXPECT_THAT(ended(), ElementsAre(110));
  EXPECT_FALSE(sees("uimapinfo", "button_mapinfo/group_novice"));

  guide().showHelp(Locked);
  // voice_a belongs to the step that has ended, so nothing of it may be left once the next step
  // speaks.
  EXPECT_EQ(HeadlessEffects::Instance().count("voice_a"), 0);
  EXPECT_EQ(HeadlessEffects::Instance().count("voice_b"), 1);
}

// The four numbers fit an anchor 100 wide and 40 high, centred on 200, 50. It spans 150 to 250 and
// 30 to 70; fLockOffsetLeft 8 moves the left edge to 142 and fLockOffsetTop 4 the lower edge to
// 74. The hole is therefore 108 wide and its centre lies at 196, 52.
TEST_F(NoviceGuideTest, TheLockLeavesAHoleAndAWayOutOfItsOwnStep) {
  anchor().SetPos(200, 50);
  anchor().SetHeight(40);
  guide().showHelp(Locked);
  EXPECT_TRUE(sees("uinovicehelp", "image_arrowl"));
  EXPECT_EQ(place("button_r"), std::pair(142.0, 30.0));
  EXPECT_EQ(place("button_b"), std::pair(142.0, 74.0));
  EXPECT_EQ(place("button_l"), std::pair(250.0, 74.0));
  EXPECT_EQ(place("image_black"), std::pair(196.0, 52.0));
  EXPECT_EQ(overlay("image_black").GetWidth(), 108);

  // The question may come only with the last of the counted taps, so its absence is checked before
  // every tap.
  const auto askToSkip = [&] {
    for (int tap = 0; tap < ZQConfig::Instance().nNoviceLockClickCount; ++tap) {
      EXPECT_FALSE(isShown("uimessagebox"));
      play("tap uinovicehelp button_t");
    }
  };
  askToSkip();
  // The box still asks about Locked when another step takes over. Its OK must then do nothing, and
  // the single 211 below proves that it sent nothing either.
  guide().showHelp(Arrow);
  play("tap uimessagebox button_ok\nwait 1");
  EXPECT_EQ(guide().nHelpID, Arrow);

  guide().showHelp(Locked);
  askToSkip();
  play("tap uimessagebox button_ok");
  EXPECT_EQ(guide().nHelpID, 0);
  EXPECT_THAT(ended(), ElementsAre(211));
  EXPECT_FALSE(isShown("uinovicehelp"));
}

// The step must hold on to one button by its number while level changes alter the hub around it,
// and it must hide and return with the page that holds the button.
TEST_F(NoviceGuideTest, AStepKeepsToItsButtonWhileTheHubChanges) {
  const auto pointsAt = [](const std::string& path) {
    return sees("uinovicehelp", "group_center") &&
           guide().uiobjHelp == UIObject(control("uimainsystembutton", path).shared_from_this());
  };
  const std::string pets = "uilist_systembutton/[main_pet]", mall = "uilist_activity/[main_mall]";
  play("level 9\nwait 0.2\nguide 31\nlevel 10\nwait 0.2");
  EXPECT_TRUE(pointsAt(pets));
  const auto shown = started();
  // A second handle to the same control, with an owner count of its own. The empty deleter is
  // needed because the UI owns the control and would otherwise see it freed twice. The step must
  // compare controls and not handles, or it would take this for a new button and report its start
  // again.
  const std::shared_ptr<HeadlessControl> otherHandle(&control("uimainsystembutton", pets),
                                                     [](HeadlessControl*) {});
  guide().uiobjHelp = otherHandle;
  client->wait(0.2);
  EXPECT_EQ(started(), shown);

  play("level 17\nwait 0.2");
  EXPECT_TRUE(pointsAt(pets));
  control("uimainsystembutton", pets).SetPos(200, 50);
  client->wait(0.1);
  EXPECT_EQ(place("group_arrowcenter"), std::pair(215.0, 50.0));
  // Row 31 has no lock offsets, so the hole is centred on the button itself, and only the arrow is
  // moved by 15.
  EXPECT_EQ(place("image_black"), std::pair(200.0, 50.0));

  for (int tap = 0; tap < ZQConfig::Instance().nNoviceLockClickCount; ++tap)
    play("tap uinovicehelp button_t");
  // Refusing to skip leaves the step as it was and tells the server nothing.
  play("tap uimessagebox button_cancel\nwait 1");
  EXPECT_TRUE(pointsAt(pets));
  EXPECT_TRUE(ended().empty());
  play("tap uimainsystembutton " + pets + "/button_systembutton\nwait 0.2");
  EXPECT_THAT(ended(), ElementsAre(131));

  play("tap uipetmain button_close\nlevel 30\nguide 32\nwait 0.5");
  EXPECT_TRUE(pointsAt(mall));
  play("tap uimainsystembutton toggle_control\nwait 0.2");
  EXPECT_FALSE(isShown("uinovicehelp"));
  play("tap uimainsystembutton toggle_control\nwait 0.2");
  EXPECT_TRUE(pointsAt(mall));

  // A row that turns the page away from its own button doesn't keep the player from that page.
  play("guide 33\nwait 0.2");
  for (int turn = 0; turn < 2; ++turn) play("tap uimainsystembutton toggle_control\nwait 0.2");
  EXPECT_TRUE(sees("uimainsystembutton", "uilist_activity/[main_newevent]"));
}

// Row 12 has both timers, fAutoNextTime 1 and fExistTime 2. At 1.5 seconds it still stands, so the
// longer one rules; it then goes without an end message and without its iNextID. Row 13 has only
// fAutoNextTime, so it reports 113 and hands over to 30.
TEST_F(NoviceGuideTest, OneTimerEndsAStepInSilenceAndTheOtherGoesOn) {
  play("guide 12\nwait 1.5");
  EXPECT_EQ(guide().nHelpID, Exits);
  play("wait 1\nguide 13\nwait 1.5");
  EXPECT_THAT(started(), ElementsAre(Exits, GoesOn, Last));
  EXPECT_THAT(ended(), ElementsAre(113));
}

// Being interrupted is not an end: a step whose dialog is hidden leaves the screen, sends no end
// message and comes back with the dialog.
TEST_F(NoviceGuideTest, AStepWaitsForItsDialogAndStartsAnewEachTimeThatIsBack) {
  uibase& settings = *uibase::find("uisetting");
  // The dialog is loaded but not shown. Two seconds exceed the row's fTime of 1, so a delay that
  // ran from the request would have started the step by now.
  settings.Preload();
  play("guide 14\nwait 2");
  EXPECT_TRUE(started().empty());
  for (int showing = 1; showing <= 2; ++showing) {
    settings.SetShow(true);
    // The delay of one second runs anew from each showing: nothing at 0.5, the hand at 1.5. The
    // second round would fail if the time of the first were kept.
    client->wait(0.5);
    EXPECT_FALSE(isShown("uinovicehelp"));
    client->wait(1);
    EXPECT_TRUE(sees("uinovicehelp", "image_hand"));
    settings.SetShow(false);
    settle();
    EXPECT_FALSE(isShown("uinovicehelp"));
  }

  guide().showHelp(Arrow);
  UIManager::Instance().hideBasicUI();
  settle();
  EXPECT_FALSE(guide().csvHelp);
  UIManager::Instance().showBasicUI();
  settle();
  EXPECT_TRUE(sees("uinovicehelp", "group_arrowb2"));
  play("map 2\nwait 5");
  EXPECT_TRUE(sees("uinovicehelp", "group_arrowb2"));
  EXPECT_TRUE(ended().empty());
}

// With iIndexCategory 2 the iCategoryID is a position counted from 1, and with 3 it is the number
// an item carries. Position 99 lies past the list's end, and no step remains.
TEST_F(NoviceGuideTest, AListsItemIsFoundByItsPositionOrItsNumber) {
  guide().showHelp(BeyondTheList);
  EXPECT_FALSE(guide().csvHelp);
  guide().showHelp(AtPosition);
  // Position 2 is index 1. Index 10 begins with the same digit and must not pass for it.
  UIManager::Instance().onUIObjectEvent("uimainsystembutton/uilist_activity/10/button_activity",
                                        UIConstants::EVENT_ButtonClick);
  EXPECT_EQ(guide().nHelpID, AtPosition);
  play("tap uimainsystembutton uilist_activity/1/button_activity");
  EXPECT_THAT(ended(), ElementsAre(117));

  // Only the item numbered 2002 is given seven times, so the text "7" identifies it beside the
  // others. The step is asked for before the bag is open and must find its item on opening.
  play("give 202 1\ngive 2002 7\ngive 4030 1\nguide 15\nwait 0.2");
  uipackage::Instance().SetShow(true);
  ASSERT_TRUE(guide().uiobjHelp);
  EXPECT_EQ(guide().uiobjHelp->FindChild("text_num")->GetText(), "7");

  guide().showHelp(InActivities);
  uiactivitylist::Instance().show();
  settle();
  ASSERT_TRUE(guide().uiobjHelp);
  EXPECT_EQ(guide().uiobjHelp->GetUserDataNumber(), 2);
}

// The numbers 5, 7, 7, 6 hold 7 at rows 1 and 2. iIndexCategory 3 takes the first of them and 4
// the last, and the list is scrolled to the row chosen.
TEST_F(NoviceGuideTest, OfItemsWithTheSameNumberAStepTakesTheFirstOrTheLast) {
  for (const int number : {5, 7, 7, 6}) anchor().TryAddListItem()->SetUserDataNumber(number);
  anchor().EndTryAddListItem();
  for (const auto& [step, row] : {std::pair{FirstOfNumber, 1}, {LastOfNumber, 2}}) {
    guide().showHelp(step);
    EXPECT_EQ(guide().uiobjHelp, anchor().GetListItemByIndex(row));
    EXPECT_EQ(anchor().centredRow, row);
  }
}

// Row 18 can end in two ways. When its fExistTime of 2 seconds runs out, the player stays where he
// is and no message is sent; a tap anywhere, even on another button, reports 118 and sends him
// off. Leaving map 1 is the sign that he walks.
TEST_F(NoviceGuideTest, AStepThatAnyTouchFinishesWalksOnToTheMainTaskUnlessItRanOut) {
  play("tasks\ntask 13001\nwait 0.5");
  const auto setsOff = [&] {
    return client->waitUntil(30, [] { return ZQSceneManager::Instance().getMapID() != 1; });
  };
  guide().showHelp(AnyTouch);
  EXPECT_FALSE(setsOff());
  EXPECT_EQ(guide().nHelpID, 0);

  guide().showHelp(AnyTouch);
  play("tap uimainsystembutton button_system");
  EXPECT_TRUE(setsOff());
  EXPECT_THAT(ended(), ElementsAre(118));
}

TEST_F(NoviceGuideTest, AStepTurnsTheTrackerToItsTabAndAnotherRoleFindsNoStep) {
  guide().showHelp(TeamTab);
  EXPECT_FALSE(uitaskarea::Instance().isSelectedTask());
  guide().showHelp(TaskTab);
  EXPECT_TRUE(uitaskarea::Instance().isSelectedTask());

  guide().showHelp(GoesOn);
  // A change of map brings a step back, as the dialog test shows. After these two calls it must
  // not, since the step belonged to the former role.
  guide().reset();
  guide().forgetRole();
  EXPECT_FALSE(isShown("uinovicehelp"));
  play("map 2\nwait 5");
  EXPECT_THAT(started(), ElementsAre(TeamTab, TaskTab, GoesOn));
  EXPECT_TRUE(ended().empty());
}

TEST_F(NoviceGuideTest, AFlyInHidesItsButtonOnTheWayAndEndsOnlyItsOwnStep) {
  guide().showHelp(Function);
  const std::string button = "uilist_systembutton/[main_skill]";
  EXPECT_EQ(control("uinewsystem", "image_system").image(), "main_skill");
  EXPECT_TRUE(sees("uinovicehelp", "group_bg"));
  EXPECT_FALSE(sees("uimainsystembutton", button));
  client->wait(2.5);
  EXPECT_TRUE(sees("uimainsystembutton", button));
  EXPECT_THAT(HeadlessUI::Instance().dialog("uinewsystem")->played,
              ElementsAre("fx_ui_newsystem", "fx_ui_newsystem_xiaoshi"));
  EXPECT_TRUE(ended().empty());
  client->wait(1.2);
  EXPECT_THAT(ended(), ElementsAre(120));

  anchor().SetPos(200, 50);
  guide().showHelp(Skill);
  EXPECT_EQ(control("uinewsystem", "image_skill").image(), "icon_whirl");
  EXPECT_EQ(control("uinewsystem", "text_skill").GetText(), "Whirlwind");
  EXPECT_FALSE(sees("uinewsystem", "group_activity"));
  // The flight is under way when another step takes over. It still arrives at the anchor and
  // closes, but its end must leave Last as the current step.
  guide().showHelp(Last);
  client->wait(4);
  EXPECT_EQ(control("uinewsystem", "group_move").GetPosX(), 200);
  EXPECT_FALSE(isShown("uinewsystem"));
  EXPECT_EQ(guide().nHelpID, Last);
}

TEST_F(NoviceGuideTest, TheActivitysCardAndTheZoomHintEndTheirSteps) {
  guide().showHelp(Activity);
  EXPECT_EQ(overlay("image_activitypicture").image(), "icon_bounty");
  EXPECT_EQ(overlay("group_newactivity").animator(), "fx_group_newactivity_come");
  client->wait(4.2);
  EXPECT_EQ(overlay("group_newactivity").animator(), "fx_group_newactivity_go");
  play("tap uinovicehelp button_go");
  EXPECT_TRUE(isShown("uiactivitylist"));

  // The zoom hint has a dialog of its own, so the overlay stays away, and hiding that dialog is
  // what finishes the step.
  guide().showHelp(Zoom);
  EXPECT_FALSE(isShown("uinovicehelp"));
  uiscreenzoom::Instance().SetShow(false);
  EXPECT_THAT(ended(), ElementsAre(122, 123));
  EXPECT_EQ(guide().nHelpID, Last);
}

// Help comes between 19 and 24 seconds after the last action, once each time. Level 10 gets none
// although 14 does, so the rule is no plain upper limit. Opening and closing the bag gives each
// round a fresh action to count from.
TEST_F(NoviceGuideTest, ANoviceWhoStandsAboutInTownIsHelped) {
  for (const auto& [level, helped] : {std::pair{15, false}, {10, false}, {1, true}, {14, true}}) {
    SCOPED_TRACE(level);
    play(formatText("level %d\nwait 0.2\ntap uimainrole button_myself_head\ntap uipackage button_close",
                    level));
    server().forget();
    client->wait(19);
    EXPECT_TRUE(started().empty());
    client->wait(5);
    EXPECT_EQ(started().size(), helped);
  }
  server().forget();
  // Each of these waits is longer than the 24 seconds above, so the team tab, the open dialog and
  // the other map are what keep the help away.
  play("toggle uitaskarea toggle_team on\nwait 30\ntoggle uitaskarea toggle_task on");
  play("tasks\nwait 0.5\nmeet Maren\nawait uitaskdialog\nwait 30");
  play("map 2\nwait 30");
  EXPECT_TRUE(started().empty());
}

}  // namespace
}  // namespace zq

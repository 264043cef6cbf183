/*
 * Feeds the task and team panel with task notices, team messages and walks between maps, then
 * reads back what its rows, marks and buttons show and which requests a touch sends. Most tests
 * follow one path: set up bag, level or position, let a notice or message arrive, let the client
 * settle, then compare texts in row order. The two tabs share one dialog, so a test about members
 * turns to the team tab first. The state lives in singletons such as the tracker, the team and the
 * blind date, and some fields are set directly, after which the panel has to be told to refresh.
 */
#include "TaskTest.h"
#include "activity/ZQActivityBlindDate.h"
#include "actor/ZQActorManager.h"
#include "core/ZQGameString.h"
#include "ectype/ZQEctypeManager.h"
#include "manor/ZQManor.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/character_protocol.h"
#include "protocol/manor_protocol.h"
#include "protocol/partner_protocol.h"
#include "sample/servers/SampleBlindDate.h"
#include "sample/servers/SamplePartners.h"
#include "sample/servers/SampleWorld.h"
#include "skill/ZQAutoCombat.h"
#include "task/uitaskarea.h"
#include "team/ZQTeam.h"
#include "team/ZQTeamFollow.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr const char* kArea = "uitaskarea";

class TrackerTest : public TaskTest {
 protected:
  // A row that doesn't show the control is left out, so the size of the result counts the rows
  // that have a mark, and an index into it is a list row only if every row shows that control.
  static Texts lines(const char* child = "text_taskdescription") { return column(kArea, "list_task", child); }
  static Texts rows(const char* child = "text_teamname") { return column(kArea, "list_team", child); }
  static uitaskarea& tracker() { return uitaskarea::Instance(); }

  // The player with Linnet, who is in sight, and with as many of two who aren't.
  void formTeam(std::int64_t leader, int size = 2) {
    // The message takes the place of a real invitation, so a test can name any member as leader.
    // The leader's id must be one of the members below for a row to get the leader's mark.
    TeamInfoSyncG2C sync;
    sync.set_teamid(7);
    sync.set_headerid(Int64(leader));
    // The order here is the order of the rows: the player is row 0, Linnet row 1. The markup in
    // the third name checks that a name can't format the panel's text.
    const std::pair<std::int64_t, const char*> members[] = {
        {player().getID(), "Heron"}, {SampleWorld::kLinnet, "Linnet"}, {9001, "<b>Far"}, {9002, "Gone"}};
    // Takes the first so many of the four, so size may not be more than 4.
    for (const auto& [id, name] : std::span(members).first(size)) {
      TeamMemberData member = sync.add_members();
      member.set_playerid(Int64(id));
      member.set_name(name);
      member.set_level(31);
      member.set_profession(1);
      // Only the fourth member is offline, so a team of four has each case: the player, one in
      // sight, one online elsewhere and one who is gone.
      member.set_online(id != 9002);
      member.set_csvmapid(2);
    }
    server().send(sync);
    settle();
    // Clears the mark of a new message, so that a test which wants it must set it itself.
    ZQTeam::Instance().setNewMsg(false);
    // Closed so that a later check that one of them is shown can only be answered by the touch
    // under test.
    for (const char* window : {"uiteam", "uiteamfinder"}) uibase::find(window)->SetShow(false);
    tracker().showType(uitaskarea::SelectType::Team);
  }
  // The partners are gained and put in the team before the dungeon is entered, since it is entered
  // with the team as it then stands. The tab is turned last, when the new map has had its say
  // about it.
  void enterWithPartners(int dungeon) {
    play("partner 101 20\npartner 104 18\npartnerteam 101 104\nwait 0.5");
    enter(dungeon);
    tracker().showType(uitaskarea::SelectType::Team);
  }
  // Reads the live actor of the first partner, so it can be used only once the partners stand in
  // the scene; without a partner, at(0) throws.
  static ZQActor& firstPartner() {
    return *ZQActorManager::Instance().findActorByID(ZQPartnerManager::Instance().getOfflinePartner().at(0));
  }
};

// The pinned main task has controls of its own and isn't repeated in the list. The list doesn't
// keep the order of the notice: Errand comes fourth there, but as the finished one it heads the
// rows.
TEST_F(TrackerTest, TheFirstMainTaskIsPinnedAndTheOthersListed) {
  // Ore is counted from the bag, so these two make its 2/3, although the notice below carries no
  // items for it. Herbs are counted by the server, whose 1 makes 1/2.
  setItemCount(IronOre, 2);
  have({{Ore}, {Herbs, Open, 0, 1}, {Scroll, Open, 0, 4}, {Errand, Ready}, {Hunt, Open, 2}, {Odd, Failed}});
  EXPECT_EQ(text(kArea, "text_maintaskname"), "[Main] Task 1");
  EXPECT_EQ(text(kArea, "text_maintaskdescription"), "Do 1 (2/3)");
  EXPECT_EQ(control(kArea, "group_mainrewarditem/image_icon").image(), "icon_item_212");
  // Scroll shows 0/5 although the notice says 4, so the server's item count isn't used for a task
  // of its kind.
  EXPECT_THAT(lines(), ElementsAre("Return to Maren", "Do 4 (1/2)", "Do 3 (2/3)", "Do 21 (0/5)", "Failed"));
  EXPECT_EQ(lines("text_taskname")[0], "[Faction] Task 5 <color=#45abf2>[Auto]</color>");
  EXPECT_EQ(control(kArea, "list_task/0/image_tasktype").image(), "taskarea:icon_task5");
  // Five rows are listed but four have an icon of their type, and only Errand, the one that can be
  // handed in, has the mark of completion.
  EXPECT_EQ(lines("image_tasktype").size(), 4u);
  EXPECT_EQ(lines("image_complete").size(), 1u);

  // A notice adds to the tasks already there. The newly arrived main task takes the pinned place,
  // and Hunt moves to the head of the list with its two kills kept.
  have({{SecondMain}, {Scripted, Ready}});
  EXPECT_EQ(text(kArea, "text_maintaskname"), "[Main] Task 2");
  EXPECT_EQ(lines()[0], "Do 1 (2/3)");
  EXPECT_THAT(lines(), testing::Contains("[error : ]23, 4444"));
  // With both main tasks handed in nothing is left to pin, and the whole group must go rather than
  // keep the last text.
  done(Hunt);
  done(SecondMain);
  EXPECT_FALSE(sees(kArea, "group_maintask"));
}

// The clock is worked out from the time used and then runs on in the client without further
// notices.
TEST_F(TrackerTest, ACountdownRunsWithoutHoursAndStopsAtZero) {
  TaskUpdateTaskNtfG2C ntf = notice({{Timed}});
  // The entry is a handle on the notice's own data: what is set through it is in ntf when that is
  // passed on, here and again further down.
  TaskUpdateInfo info = ntf.taskupdateinfo()[0];
  info.set_usedtime(100);
  info.set_loopnum(2);
  info.set_maxloopnum(9);
  tasks().onTaskUpdateTaskNtfG2C(ntf);
  EXPECT_THAT(lines(), ElementsAre("Do 6(02:05)"));
  EXPECT_THAT(lines("text_taskname"), ElementsAre("[Campaign] Round %d(2/9)"));
  // From 02:05, which is 125 seconds, 10.7 seconds leave 114.3. The fraction is dropped, which
  // gives 114 seconds or 01:54.
  client->wait(10.7);
  EXPECT_THAT(lines(), ElementsAre("Do 6(01:54)"));
  // This is 3724 seconds more than before. If the clock's 02:05 had an hour dropped from it, 3725
  // were left and now one is, so three seconds later it must stand at zero and not run below it.
  info.set_usedtime(3824);
  tasks().onTaskUpdateTaskNtfG2C(ntf);
  client->wait(3);
  EXPECT_THAT(lines(), ElementsAre("Do 6(00:00)"));
}

// Before any touch the effect already lies on Ore in row 1, although Timed stands above it. A
// touch then makes that row the selected one.
TEST_F(TrackerTest, ATouchSelectsAndWalksAndABeginnerIsAlwaysPointedOn) {
  const auto lit = [](int row) { return sees(kArea, formatText("list_task/%d/group_effect", row)); };
  have({{Timed}, {Ore}, {Scroll}});
  EXPECT_EQ(std::tuple(lit(0), lit(1), lit(2)), std::tuple(false, true, false));
  // Started only so that the touch has a fight to end; a walk and an automatic fight would pull
  // the player two ways.
  ZQAutoCombat::Instance().start();
  play("tap uitaskarea list_task/1/toggle_task");
  EXPECT_EQ(destination(), "1: 31.5, 11.5");
  EXPECT_TRUE(lit(1) && !ZQAutoCombat::Instance().isRunning());

  // At the higher level the effect follows the selection: the new main task doesn't draw it away
  // from the touched row, and a second touch on that row puts it out.
  player().setLevel(35);
  have({{Hunt}});
  EXPECT_TRUE(lit(1) && !sees(kArea, "group_maineffect"));
  EXPECT_TRUE(control(kArea, "list_task/1/toggle_task").GetToggleOn());
  play("tap uitaskarea list_task/1/toggle_task");
  EXPECT_FALSE(lit(1));
  // Rows are reused by position. When Ore leaves, another task moves up into row 1 and must not
  // inherit the selected state of its toggle.
  done(Ore);
  EXPECT_FALSE(control(kArea, "list_task/1/toggle_task").GetToggleOn());
}

// The panel is folded by hand first, so the second animation can only come from the change of map.
TEST_F(TrackerTest, AMapUnfoldsThePanelAndMayHideAMarkOfCompletion) {
  have({{Ore, Ready}, {Sword, Ready}});
  play("tap uitaskarea button_hide");
  goTo(3);
  // A superset is asked for, because other animations may have played on the dialog as well.
  EXPECT_THAT(HeadlessUI::Instance().dialog(kArea)->played,
              testing::IsSupersetOf({"fx_ui_uitaskarea_off", "fx_ui_uitaskarea_on"}));
  // The rows are found by the task's name, not by position. On map 3 Ore loses its mark while
  // Sword, just as finished, keeps it; on map 1 both have it again.
  EXPECT_TRUE(sees(kArea, "list_task/[Task 7]/image_complete"));
  EXPECT_FALSE(sees(kArea, "list_task/[Task 3]/image_complete"));
  goTo(1);
  EXPECT_EQ(lines("image_complete").size(), 2u);
}

// The steps build on each other, so their order matters. Map 1 shows the team after Camp but the
// tasks after Muster: leaving Muster turns the tab back. From Muster straight to Camp the team
// stays, since the map entered outweighs the one left.
TEST_F(TrackerTest, AMapChoosesTheTabAndTheNewMapsWordComesFirst) {
  for (const auto& [map, onTeam] :
       {std::pair<int, bool>{Muster, true}, {Camp, true}, {1, true}, {Muster, true}, {1, false}}) {
    goTo(map);
    EXPECT_EQ(sees(kArea, "group_listeam"), onTeam) << map;
    EXPECT_EQ(control(kArea, "toggle_task").GetToggleOn(), !onTeam) << map;
  }
}

// Inside the dungeon its own count stands in place of the task's description; outside it the
// description returns.
TEST_F(TrackerTest, ADungeonCountsItsKillsOnATasksLine) {
  have({{Hunt}});
  EXPECT_FALSE(sees(kArea, "button_mainectypeauto"));
  enter(1401);
  play("await uitaskarea Wolves 0 of 3");
  // Four deaths are reported but only two are counted, so a monster that the goal doesn't name, or
  // an id of 0, must leave the count alone.
  for (const int monster : {301, 312, 304, 0}) tracker().onMonsterDead(monster);
  EXPECT_EQ(text(kArea, "text_maintaskdescription"), "Wolves 2 of 3");
  play("tap uitaskarea button_mainectypeauto");
  EXPECT_TRUE(ZQAutoCombat::Instance().isRunning());
  goTo(3);
  EXPECT_FALSE(sees(kArea, "button_mainectypeauto")) << "though no scene was loaded";
  // Outside the dungeon a death must change neither the dungeon's old count nor the task's own
  // 0/3.
  tracker().onMonsterDead(301);
  EXPECT_EQ(text(kArea, "text_maintaskdescription"), "Do 1 (0/3)");
}

// The label has no numbers while there is no team and becomes Team(1/4) as soon as the player has
// founded one, which also removes the group for those without a team.
TEST_F(TrackerTest, WithoutATeamItsTabLeadsToOne) {
  have({{Hunt}});
  play("tap uitaskarea toggle_team");
  EXPECT_TRUE(isShown("uiteamfinder"));
  EXPECT_FALSE(sees(kArea, "group_maintask") || tracker().isSelectedTask());
  EXPECT_EQ(text(kArea, "text_teamnum"), "Team");
  play(
      "tap uitaskarea button_nearby\nawait uiteamnearby\ntap uitaskarea button_create\nawait uitaskarea "
      "Team(1/4)");
  EXPECT_FALSE(sees(kArea, "group_noteam"));
  // Coming back from the team only turns the tab; it must not open the task window as well.
  play("tap uitaskarea toggle_task");
  EXPECT_TRUE(sees(kArea, "group_maintask") && !isShown("uitaskmain"));
}

TEST_F(TrackerTest, MembersShowWhereTheyAreAndHowTheyFare) {
  formTeam(SampleWorld::kLinnet, 4);
  // The angle brackets arrive as full-width ones, so the name is shown as written instead of
  // turning the text bold.
  EXPECT_THAT(rows(), ElementsAre("Heron", "Linnet", "＜b＞Far", "Gone"));
  EXPECT_EQ(text(kArea, "text_teamnum"), "Team(4/4)");
  // All four are said to be on map 2, yet only one row names the place: the player and Linnet are
  // in sight, and the last member is offline.
  EXPECT_THAT(rows("text_inline"), ElementsAre("Reed Marsh"));
  EXPECT_TRUE(sees(kArea, "list_team/1/image_leader") && rows("image_leader").size() == 1);
  EXPECT_TRUE(sees(kArea, "list_team/3/group_offline") && !sees(kArea, "list_team/3/group_online"));
  EXPECT_EQ(text(kArea, "list_team/2/group_outview/text_teamlevel"), "31");
  // The message carries points, not a share. Linnet's 100 gives a bar of 0.25, so she has 400 in
  // full. The player's half may be rounded down, which is why his bar is compared with a
  // tolerance.
  for (const auto& [id, hp] :
       {std::pair{SampleWorld::kLinnet, 100}, {player().getID(), player().getHPMax() / 2}}) {
    UpdateHPNtfG2C ntf;
    ntf.set_charid(Int64(id));
    ntf.set_hp(hp);
    server().send(ntf);
  }
  settle();
  EXPECT_NEAR(control(kArea, "list_team/0/group_online/slider_bar").slider(), 0.5, 0.01);
  EXPECT_EQ(control(kArea, "list_team/1/group_online/slider_bar").slider(), 0.25);

  // The buttons depend on the state: following replaces the button to follow with one to cancel,
  // and cancelling must not bring up the leader's button, since Linnet leads.
  play("tap uitaskarea button_follow");
  EXPECT_TRUE(ZQTeamFollow::Instance().isWork() && !sees(kArea, "button_follow"));
  play("tap uitaskarea button_cancel");
  EXPECT_FALSE(ZQTeamFollow::Instance().isWork() || sees(kArea, "button_leader"));
  play("tap uitaskarea list_team/1/button_void");
  EXPECT_THAT(screen("uicheckfriend"), HasSubstr("Linnet"));

  // Once her actor is gone there is nobody to read the points from, so the row changes to the
  // group for members out of sight and keeps the last known share.
  ZQActorManager::Instance().removeActor(SampleWorld::kLinnet);
  settle();
  EXPECT_FALSE(sees(kArea, "list_team/1/group_online"));
  EXPECT_EQ(control(kArea, "list_team/1/group_outview/slider_bar").slider(), 0.25) << "as last seen";
}

TEST_F(TrackerTest, ALeaderRecruitsAndCallsButNotInADungeon) {
  // With two members in rows 0 and 1, row 2 is the invitation.
  formTeam(player().getID());
  ZQTeam::Instance().setNewMsg(true);
  EXPECT_TRUE(sees(kArea, "group_request"));
  play("tap uitaskarea button_leader\nawait uinotification You have called your team.");
  play("tap uitaskarea button_unfollow\nawait uinotification Your team no longer follows you.");
  EXPECT_EQ(sent<CancelTeamFollowReqC2M>().size(), 1u);
  play("tap uitaskarea list_team/2/button_void");
  EXPECT_TRUE(isShown("uiteam"));
  // While the server searches for members, the row of the search takes over the invitation's
  // place, so the count stays at three rows.
  AutoTeamStateAckG2C matching;
  matching.set_state(eAutoTeamState::eTeamAutoCreate);
  server().send(matching);
  settle();
  EXPECT_EQ(control(kArea, "list_team").rowCount(), 3);
  EXPECT_FALSE(sees(kArea, "list_team/2/button_void")) << "the search stands in the invitation's place";
  client->wait(10);
  goTo(3);
  play("tap uitaskarea button_leader\nawait uinotification You can't call your team here.");
  // Still the one call from before the dungeon: the refusal is made in the client and nothing is
  // sent.
  EXPECT_EQ(sent<CallTeamMemberReqC2G>().size(), 1u);

  // The earlier word that the team no longer follows must have left the screen, or the last check
  // would find it. With the server refusing to reconnect, the touch can't reach it, and the player
  // must not be told that it worked.
  client->wait(10);
  server().refuse = true;
  server().disconnect();
  settle();
  play("tap uitaskarea button_unfollow");
  settle();
  EXPECT_THAT(screen("uinotification"), testing::Not(HasSubstr("no longer follows")));
}

TEST_F(TrackerTest, ALeaderCallsIntoHisOwnHouseOnly) {
  formTeam(player().getID());
  visitHouse(SampleWorld::kLinnet);
  // The handler is called directly, so the test is about the choice it makes and not about the
  // button being in sight.
  tracker().onbutton_leader();
  EXPECT_TRUE(toast("You can't call your team into another's house."));
  EXPECT_THAT(sent<ManorCallTeamReqC2G>(), IsEmpty());

  // Leaves the first house before entering the second. In his own house the leader's call goes out
  // as the manor's request and not as the ordinary one.
  goTo(1);
  visitHouse(player().getID());
  tracker().onbutton_leader();
  EXPECT_TRUE(toast("You have called your team."));
  settle();
  EXPECT_EQ(sent<ManorCallTeamReqC2G>().size(), 1u);
  EXPECT_THAT(sent<CallTeamMemberReqC2G>(), IsEmpty());
}

TEST_F(TrackerTest, PartnersFillTheFreePlacesAndOnlyTheLeaderRevivesThem) {
  goTo(3);
  // Sends partners numbered from 101. All have 30 of 40 points, a bar of 0.75, except the second,
  // 102, who has fallen.
  const auto tell = [&](int count) {
    PartnerTeamInfoNtfG2C ntf;
    for (int i = 0; i < count; ++i) {
      PartnerTeamMember partner = ntf.add_partnerlist();
      partner.set_partnerid(101 + i);
      partner.set_hp(i == 1 ? 0 : 30);
      partner.set_maxhp(40);
    }
    server().send(ntf);
    settle();
  };
  tracker().showType(uitaskarea::SelectType::Team);
  tell(1);
  EXPECT_THAT(rows("text_unlocklevel"), ElementsAre("Opens at level 40"));
  EXPECT_FALSE(sees(kArea, "group_noteam"));
  // Two members leave two of the four places, so the third partner told of isn't shown. Linnet
  // leads, so the fallen partner has no offer of revival.
  formTeam(SampleWorld::kLinnet);
  tell(3);
  EXPECT_THAT(rows(), ElementsAre("Heron", "Linnet", "Bram", "Sable"));
  EXPECT_EQ(control(kArea, "list_team/2/group_online/slider_bar").slider(), 0.75);
  EXPECT_THAT(rows("group_revive"), IsEmpty());

  // The same team with the player as leader brings the offer up, in row 3 where 102 stands.
  formTeam(player().getID());
  EXPECT_THAT(rows("text_reviveprice"), ElementsAre("<color=#F76565FF>Revive for 10</color>"));
  play("tap uitaskarea list_team/3/button_lockgold\nawait uinotification You haven't enough bound gold.");
  // Exactly the price, in the purse's third amount. Now the touch asks for a confirmation before
  // anything is sent; without the gold it stopped at the notice.
  setPurse(0, 0, 10);
  play("tap uitaskarea list_team/3/button_lockgold\ntap uimessagebox button_ok\nwait 0.1");
  EXPECT_EQ(sent<PartnerReliveReqC2G>().at(0).partnerid(), 102);
}

TEST_F(TrackerTest, AFallenPartnerCanBeRevivedInEachDungeonOfTheClients) {
  enterWithPartners(1402);
  // In this dungeon the player has no row of his own, so the partners start at row 0.
  EXPECT_THAT(rows(), ElementsAre("Bram", "Yarrow"));
  EXPECT_THAT(rows("text_unlocklevel"), ElementsAre("Opens at level 40"));
  setPurse(0, 0, 10);
  // The client runs this dungeon, so the death is set on the actor itself and no message tells of
  // it. The wait gives the panel time to notice before the touch.
  firstPartner().setHP(0);
  play("wait 1.1\ntap uitaskarea list_team/0/button_lockgold\ntap uimessagebox button_ok\nwait 0.1");
  // A dungeon of this kind has its own request, and its field random carries the partner's id.
  EXPECT_EQ(sent<PartnerSingleEctypeReliveReqC2G>().at(0).random(), 101);
}

// The team tab is chosen before the connection breaks, so only the return can have turned the
// panel to the tasks.
TEST_F(TrackerTest, AReturnIntoADungeonTurnsToTheTasks) {
  enterWithPartners(1401);
  play("hiccup\nawait uiconnect\nwait 8");
  have({{Ore}, {Herbs}});
  EXPECT_EQ(lines("text_taskname").size(), 2u);
  EXPECT_THAT(rows(), IsEmpty());
}

TEST_F(TrackerTest, TheTowerHasATeamOfItsOwn) {
  play("partner 101 20\npartner 103 17\npartnerteam 101");
  // The tower's team is set before the roster goes out, and both before the entry. The ordinary
  // team holds 101, so a row for 103 with level 17 shows which of the two was used.
  SamplePartners::Instance().tower = {103};
  SamplePartners::Instance().sendRoster();
  goTo(1410);
  tracker().showType(uitaskarea::SelectType::Team);
  EXPECT_THAT(rows(), ElementsAre("Lark"));
  EXPECT_THAT(rows("group_online/text_teamlevel"), ElementsAre("17"));
}

TEST_F(TrackerTest, ShortcutsComeWithWhatTheyLeadTo) {
  // The number is read when the button is shown, so it is set first.
  ZQManor::Instance().iDrinkLeftTime = 4;
  tracker().showDrinkButton(true);
  EXPECT_EQ(text(kArea, "text_drink_times"), "4");
  play("tap uitaskarea button_drinkscroll\nwait 0.1");
  EXPECT_EQ(sent<ManorDrinkExpAddReqC2G>().size(), 1u);
  tracker().showDrinkButton(false);
  EXPECT_FALSE(sees(kArea, "button_drinkscroll"));

  for (const auto& [status, shown] : {std::pair{EBlindDateStatus::EBlindDateStatus_None, false},
                                      {EBlindDateStatus::EBlindDateStatus_Compose, false},
                                      {EBlindDateStatus::EBlindDateStatus_Matched, true}}) {
    // The status is set past the messages, so the panel has to be told to look again.
    ZQActivityBlindDate::Instance().nBlindDateStatus = status;
    tracker().refreshBlindDate();
    EXPECT_EQ(sees(kArea, "button_blinddatescroll"), shown) << status;
  }
  play("tap uitaskarea button_blinddatescroll");
  EXPECT_TRUE(isShown("uiblinddate"));
  EXPECT_FALSE(sees(kArea, "button_blinddatescroll"));
}

TEST_F(TrackerTest, TheBlindDatesButtonOpensWhatFitsWhereTheTwoStand) {
  using Status = EBlindDateStatus;
  // Two x positions, inside and outside the date's area; both people keep y at 2.5, so x alone
  // decides.
  constexpr double kIn = 18, kOut = 12;
  const struct {
    int status;
    double own, partners;
    const char* group;  // of the box; null for the date's screen
  } cases[] = {{Status::EBlindDateStatus_Matching, kOut, kOut, "group_match"},
               {Status::EBlindDateStatus_ReceiveInvitation, kIn, kIn, "group_invitation"},
               {Status::EBlindDateStatus_Matched, kOut, kIn, nullptr},
               {Status::EBlindDateStatus_Matched, kIn, kOut, "group_comefirst"},
               {Status::EBlindDateStatus_Matched, kIn, kIn, nullptr},
               {Status::EBlindDateStatus_SetCompose, kIn, kOut, "group_wait"},
               {Status::EBlindDateStatus_SetCompose, kOut, kIn, nullptr}};
  // The area and the partner must be known before the cases run, since the touch asks where both
  // stand.
  goTo(2100);
  ZQActivityBlindDate& date = ZQActivityBlindDate::Instance();
  date.iAreaID = SampleBlindDate::kArea;
  date.nPartnerID = SampleWorld::kLinnet;
  // Where the two stand decides only in the last two states. With a match, the player inside and
  // Linnet outside gets the box group_comefirst; with the player outside, the date's screen opens
  // wherever she is.
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    date.nBlindDateStatus = one.status;
    SampleBlindDate::placeLinnet(one.partners, 2.5);
    stand(one.own, 2.5);
    settle();
    // A window left from the case before would otherwise answer for this one.
    for (const char* dialog : {"uiblinddate", "uimessageboxdate"}) uibase::find(dialog)->SetShow(false);
    tracker().refreshBlindDate();
    play("tap uitaskarea button_blinddatescroll");
    EXPECT_EQ(isShown("uiblinddate"), !one.group);
    EXPECT_TRUE(one.group ? sees("uimessageboxdate", one.group) : !isShown("uimessageboxdate"));
  }

  uibase::find("uiblinddate")->SetShow(false);
  // Set without a refresh, because a refresh in this state takes the button away and there would
  // be nothing to touch.
  date.nBlindDateStatus = Status::EBlindDateStatus_Compose;
  play("tap uitaskarea button_blinddatescroll");
  EXPECT_TRUE(toast(gameText("blinddate_composing")));
}

}  // namespace
}  // namespace zq

/*
 * Plays the server for the queue, the match, the dance, the falling floor and the bonfire, and
 * taps through the yard's entrances. Tests hand notices to the client, let time pass or change the
 * map, then read the panels, the requests sent and what the headless scene, camera and effects
 * recorded. A match takes the queue's place and stays pending until it is declined, times out or
 * the role arrives in a room. Steps and plans may come before the room and take effect there;
 * leaving ends them. A map change takes game time, which the countdowns include.
 */
#include "ActivityTest.h"
#include "activity/ZQActivityDance.h"
#include "activity/ZQCsvChannellist.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/uibonfire.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorNpc.h"
#include "core/Calendar.h"
#include "core/ZQConfig.h"
#include "core/ZQGameManager.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessPhone.h"
#include "headless/HeadlessScene.h"
#include "league/ZQLeague.h"
#include "sample/servers/SampleServer.h"
#include "task/uinpctalk.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

const std::string kQueue = "uiactivityqueue", kConfirm = "uiactivityconfirm";

class Rooms : public ActivityTest {
 protected:
  void queued(int result) {
    TakeRoomActivityAckM2C ack;
    ack.set_result(result);
    ack.set_activityid(ZQActivityID::DropFloor);
    receive(ack);
  }
  void matched(int activity = ZQActivityID::DropFloor) {
    AskToEnterRoomEctypeNtfG2C ntf;
    ntf.set_activityid(activity);
    receive(ntf);
  }
  // Step 1 shows the wanted numbers, 2 marks the areas, 3 starts the camera show and 5 ends it.
  // The process picks the set of numbers.
  void step(int id, int process = 1) {
    DanceStepNtfG2C ntf;
    ntf.set_stepid(id);
    ntf.set_processid(process);
    receive(ntf);
  }
  void plan() {
    DoDropPlanNtfG2C ntf;
    ntf.set_planid(1);
    receive(ntf);
  }
  static int effects(int id) { return HeadlessEffects::Instance().count(std::to_string(id)); }
  // The channels that have been closed.
  static std::vector<int> dropped() {
    std::vector<int> channels;
    // A channel is in the map only once it has been switched, so an untouched one does not count
    // as closed.
    for (const auto& [channel, open] : HeadlessScene::Instance().openChannels)
      if (!open) channels.push_back(channel);
    return channels;
  }
};

TEST_F(Rooms, TheQueueCanBeLeftOnlyAfterItsLock) {
  queued(ERoomResult::eRoomResult_NoMoreTime);
  EXPECT_TRUE(told("eRoomResult_NoMoreTime"));
  EXPECT_FALSE(isShown(kQueue));
  queued(ERoomResult::eRoomResult_Success);
  client->wait(1);
  EXPECT_EQ(text(kQueue, "text_queue"), "Falling Floor: waiting..");
  EXPECT_EQ(text(kQueue, "text_cancel"), "Leave(2)");
  client->wait(3);
  EXPECT_TRUE(control(kQueue, "button_cancel").isEnabled());
  queued(ERoomResult::eRoomResult_HaveWaited);
  // HaveWaited counts as being in the queue and starts the lock anew. The map change below takes
  // long enough to end it.
  client->wait(2);
  EXPECT_FALSE(control(kQueue, "button_cancel").isEnabled());
  goTo(2);
  act("tap uiactivityqueue button_cancel");
  EXPECT_EQ(last<LeaveActivityQueueC2M>().activityid(), ZQActivityID::DropFloor);
  EXPECT_EQ(last<LeaveActivityQueueC2M>().istimeup(), 0);
  goTo(1);
  EXPECT_FALSE(isShown(kQueue));
}

TEST_F(Rooms, TheNextRoleIsInNoQueueAndHasNoMatch) {
  matched(ZQActivityID::Dance);
  queued(ERoomResult::eRoomResult_Success);
  SampleServer::Instance().sendRoles();
  client->wait(4);
  act("tap uichooserole button_create");
  client->wait(4);
  ASSERT_TRUE(isShown("uimainsystembutton"));
  EXPECT_FALSE(isShown(kQueue));
  EXPECT_FALSE(isShown(kConfirm));
}

TEST_F(Rooms, AMatchThatIsNotAnsweredIsLeftAsTimedOut) {
  matched(999);
  EXPECT_FALSE(isShown(kConfirm));
  queued(ERoomResult::eRoomResult_Success);
  matched();
  EXPECT_FALSE(isShown(kQueue));
  EXPECT_EQ(text(kConfirm, "text_lefttime"), "20");
  goTo(2);
  // The way to the map took about 3 of the 20 seconds. After 17 more nothing is sent yet; the
  // request follows within the next 1.2, and istimeup 1 tells it from a declined match.
  EXPECT_EQ(text(kConfirm, "text_lefttime"), "17");
  EXPECT_EQ(HeadlessPhone::Instance().vibrations, (Texts{"0;500", "0;500"}));
  client->wait(17);
  EXPECT_TRUE(sent<LeaveActivityQueueC2M>().empty());
  client->wait(1.2);
  EXPECT_EQ(last<LeaveActivityQueueC2M>().istimeup(), 1);
  EXPECT_FALSE(isShown(kConfirm));
}

TEST_F(Rooms, TheServerEndsAQueueAndThePlayerDeclinesAMatch) {
  queued(ERoomResult::eRoomResult_Success);
  receive(LeaveActivityQueueNtfG2C());
  EXPECT_FALSE(isShown(kQueue));
  for (const auto& [activity, button] : {std::pair<int, std::string>{ZQActivityID::Dance, "button_cancel"},
                                         {ZQActivityID::DropFloor, "button_close"}}) {
    matched(activity);
    act("tap uiactivityconfirm " + button);
    const auto req = last<LeaveActivityQueueC2M>();
    EXPECT_EQ(std::pair(req.activityid(), req.istimeup()), std::pair(activity, 0));
  }
  goTo(2);
  EXPECT_FALSE(isShown(kConfirm) || isShown(kQueue));
}

TEST_F(Rooms, OKEntersFromNoDungeonButTheLeagues) {
  ZQCsvEctypeBaseInfo dungeon{};
  matched();
  // The dungeon is a local, so the pointer has to be nullptr again before the test ends. With an
  // entry type of 0 the tap is refused with a notice; as the league's dungeon it enters, which
  // makes one request in all.
  ZQSceneManager::Instance().csvEctypeBaseInfo = &dungeon;
  EXPECT_TRUE(HeadlessUI::Instance().tap(kConfirm, "button_ok"));
  dungeon.iEnterPeopleType = EEnterPeopleType::eLeague;
  EXPECT_TRUE(HeadlessUI::Instance().tap(kConfirm, "button_ok"));
  ZQSceneManager::Instance().csvEctypeBaseInfo = nullptr;
  EXPECT_TRUE(told("uiactivityconfirm_inectype"));
  settle();
  ASSERT_EQ(sent<EnterRoomEctypeReqC2G>().size(), 1u);
  EXPECT_EQ(last<EnterRoomEctypeReqC2G>().activityid(), ZQActivityID::DropFloor);
  EXPECT_FALSE(isShown(kConfirm));
}

TEST_F(Rooms, AMatchIsPendingUntilTheRoomHoweverOftenTheConnectionBreaks) {
  matched();
  // Tapped during the break, OK cannot send its request. The panel has to stay, or the match could
  // not be answered any more.
  act("hiccup\nwait 0.2\ntap uiactivityconfirm button_ok");
  EXPECT_TRUE(isShown(kConfirm)) << "nothing went out";
  client->wait(5);
  act("tap uiactivityconfirm button_ok");
  EXPECT_EQ(sent<EnterRoomEctypeReqC2G>().size(), 1u);
  EXPECT_FALSE(isShown(kConfirm));
  // This break comes after the request but before the room. The match is still pending, so the
  // panel returns until the role arrives on the room's map.
  act("hiccup");
  client->wait(5);
  EXPECT_TRUE(isShown(kConfirm));
  goTo(ZQActivityDance::kRoomMap);
  EXPECT_FALSE(isShown(kConfirm));
}

TEST_F(Rooms, ArrivingInARoomEndsTheMatch) {
  ZQCsvEctypeBaseInfo dungeon{};
  matched();
  ZQSceneManager::Instance().csvEctypeBaseInfo = &dungeon;
  // The check opens each turn, so the second one proves that the league's dungeon left the match
  // pending. A dungeon entered through the queue ends it.
  for (const int entry : {EEnterPeopleType::eLeague, EEnterPeopleType::eQueue}) {
    EXPECT_TRUE(isShown(kConfirm));
    dungeon.iEnterPeopleType = entry;
    activities().onMapChangeStart();
  }
  ZQSceneManager::Instance().csvEctypeBaseInfo = nullptr;
  EXPECT_FALSE(isShown(kConfirm));
}

TEST_F(Rooms, EachAreaOfTheDanceShowsWhetherItHoldsItsNumberOfPlayers) {
  // The effect kZero + n is the number n: 20012 is a 2. The other two mark an area as right or
  // wrong.
  constexpr int kRight = 20001, kWrong = 20002, kZero = 20010;
  goTo(ZQActivityDance::kRoomMap);
  step(1);
  EXPECT_EQ(std::tuple(effects(kZero), effects(kZero + 1), effects(kZero + 2), effects(kRight)),
            std::tuple(1, 1, 1, 0));
  step(2);
  EXPECT_EQ(std::pair(effects(kRight), effects(kWrong)), std::pair(1, 2));
  player().syncPos({4, 4});
  ZQActorManager& actors = ZQActorManager::Instance();
  for (const int id : {71, 72}) {
    ZQActor& dancer = *actors.addActor(id, EActorType::Player);
    dancer.setProfession(EProfessionID::EProfessionID_Swordman);
    dancer.syncPos({12, 4});
  }
  // The player fills the area that wants 1, the two dancers the one that wants 2. The npc stands
  // where 0 is wanted and is not a player; if it counted, that area would be wrong.
  actors.addNpc(102)->syncPos({8, 4});
  settle();
  EXPECT_EQ(std::pair(effects(kRight), effects(kWrong)), std::pair(3, 0));
  EXPECT_EQ(ZQActivityDance::Instance().getDesignID({12, 4}), 3);
  step(2, 2);
  EXPECT_EQ(std::pair(effects(kRight), effects(kWrong)), std::pair(0, 3)) << "other numbers are wanted";
  step(4, 2);
  EXPECT_EQ(std::pair(effects(kWrong), effects(kZero + 3)), std::pair(0, 1));
  goTo(1);
  step(1);
  EXPECT_EQ(effects(kZero) + effects(kZero + 3), 0);

  // Who quits in the room leaves the dance there too.
  goTo(ZQActivityDance::kRoomMap);
  step(1);
  // The role quits here without leaving by a map change. No step comes on the next visit, so an
  // effect then could only be left over from the old dance.
  ZQSceneManager::Instance().reset();
  goTo(1);
  goTo(ZQActivityDance::kRoomMap);
  EXPECT_EQ(effects(kZero), 0);
}

TEST_F(Rooms, TheCameraShowWaitsForTheRoomAndGivesTheScreenBack) {
  step(3);
  EXPECT_FALSE(uibase::find("uicutscene2")->IsShow());
  goTo(ZQActivityDance::kRoomMap);
  EXPECT_TRUE(isShown("uicutscene2"));
  EXPECT_FALSE(HeadlessUI::Instance().disabledCanvases.contains(UIConstants::CANVAS_CutScene));
  EXPECT_FALSE(sees("uimainsystembutton", "button_system"));
  EXPECT_EQ(HeadlessCamera::Instance().values["smoothpitch"], 30);
  // The end of a talk must not bring the main screen's buttons back while the show runs.
  for (const bool talks : {true, false}) uinpctalk::Instance().SetShow(talks);
  EXPECT_FALSE(sees("uimainsystembutton", "button_system")) << "after a talk";
  step(5);
  EXPECT_EQ(HeadlessCamera::Instance().values["smoothpitch"], 45) << "the map's own";
  EXPECT_FALSE(uibase::find("uicutscene2")->IsShow());
  EXPECT_TRUE(HeadlessUI::Instance().disabledCanvases.contains(UIConstants::CANVAS_CutScene));
  EXPECT_TRUE(sees("uimainsystembutton", "button_system"));

  DanceShowUINtfG2C group;
  group.set_groupid(2);
  receive(group);
  EXPECT_TRUE(control("uinoticenumber", "group_2").IsActive() &&
              !control("uinoticenumber", "group_1").IsActive());
  client->wait(7.5);
  EXPECT_FALSE(isShown("uinoticenumber"));
}

TEST_F(Rooms, TheFloorDropsByItsPlanAndOnlyInTheRoom) {
  goTo(ZQActivityDance::kRoomMap);
  const double before = ZQGameClient::Instance().getServerTime();
  plan();
  EXPECT_NEAR(ZQGameClient::Instance().getServerTime(), before, 1)
      << "a plan without a time leaves the clock";
  client->wait(1.5);
  EXPECT_TRUE(dropped().empty());
  client->wait(2.5);
  EXPECT_EQ(dropped(), (std::vector{1, 2, 3}));
  goTo(1);
  goTo(ZQActivityDance::kRoomMap);
  client->wait(5);
  EXPECT_TRUE(dropped().empty()) << "who leaves the room leaves its plan there";
  goTo(1);
  plan();
  client->wait(2.5);
  EXPECT_TRUE(dropped().empty());
}

TEST_F(Rooms, APlanOutlastsTheWayIntoTheRoomAndAShortBreak) {
  plan();
  // The plan's time starts when it arrives. The way into the room uses up most of it, so one
  // second is enough.
  goTo(ZQActivityDance::kRoomMap);
  client->wait(1);
  EXPECT_EQ(dropped(), (std::vector{1, 2, 3}));
  plan();
  // Without this, the drops of the first plan would pass for those of the second.
  HeadlessScene::Instance().openChannels.clear();
  act("hiccup");
  client->wait(5);
  EXPECT_EQ(dropped(), (std::vector{1, 2, 3}));
}

TEST_F(Rooms, APlanSetsTheClockAndWhatLiesBeforeItsStart) {
  // The time of -1 moves this row before the plan's start. The row belongs to the loaded table,
  // hence the cast, and is changed before the plan arrives.
  const_cast<ZQCsvChannellist*>(ZQCsvChannellistManager::Instance().getDataByCsvIndex(1))->iTime = -1;
  goTo(ZQActivityDance::kRoomMap);
  DoDropPlanNtfG2C ntf;
  ntf.set_planid(1);
  SystemTimeDetail time = ntf.mutable_servertime();
  time.set_sys_year(2026), time.set_sys_mon(3), time.set_sys_mday(11), time.set_sys_hour(15);
  receive(ntf);
  EXPECT_EQ(Calendar::toDate(ZQGameClient::Instance().getServerTime()).hour, 15);
  client->wait(4.2);
  EXPECT_EQ(HeadlessScene::Instance().openChannels, (std::map<int, bool>{{1, true}, {2, true}, {3, false}}));
}

TEST_F(Rooms, TheBonfirePanelFollowsTheFireAndTheQuiz) {
  const std::string panel = "uibonfire";
  FireActivityInfoNtfG2C fire;
  fire.set_playernum(12);
  fire.set_expadd(30);
  fire.set_rollernum(2);
  receive(fire);
  EXPECT_FALSE(isShown(panel));
  // The fire lasts until 21:00 and the quiz starts at 20:30, so at 20:28:30 they are 31:30 and
  // 1:30 away. The same notice did not open the panel before, outside the hours.
  setClock(20, 28, 30);
  receive(fire);
  EXPECT_EQ((Texts{text(panel, "text_num"), text(panel, "text_expadd"), text(panel, "text_timesofdice"),
                   text(panel, "text_time_reduce"), text(panel, "text_notice")}),
            (Texts{"12", "30", "2", "31:30", "The quiz begins in 1:30"}));
  act("tap uibonfire button_answer\ntap uibonfire button_add\ntap uibonfire button_add");
  EXPECT_TRUE(told("league_bonfire_question_notstartprompt"));
  EXPECT_EQ(sent<AddFireReqC2G>().size(), 2u);

  ZQLeague& league = ZQLeague::Instance();
  league.iRound = 4, league.iRightNum = 3, league.iLeagueRightNum = 17;
  setClock(20, 35);
  uibonfire::Instance().refreshQuestionProgress();
  settle();
  EXPECT_EQ((Texts{text(panel, "text_questionstatic"), text(panel, "text_questionrightstatic"),
                   text(panel, "text_questionrightstaticleague"), text(panel, "text_notice")}),
            (Texts{"Question 4", "3", "17", "The quiz is on."}));
  league.bQuestionEnd = true;
  setClock(20, 59, 58);
  settle();
  EXPECT_EQ(text(panel, "text_notice"), "The fire goes out in 0:02");
  client->wait(2);
  EXPECT_FALSE(isShown(panel));
}

TEST_F(Rooms, ALaterFireHasItsOwnEnd) {
  auto& slots = const_cast<ZQCsvDayactivity*>(ZQCsvDayactivityManager::Instance().getDataByActivityID(14))
                    ->listStrTimeSlot;
  slots = {"12:00-12:10", "20:20-21:00"};
  // The first fire ends at 12:10, during the wait. The second must count to its own end, 20
  // minutes from 20:40; with the old end the panel would be closed.
  setClock(12, 9, 59);
  receive(FireActivityInfoNtfG2C());
  client->wait(1.5);
  setClock(20, 40);
  receive(FireActivityInfoNtfG2C());
  EXPECT_TRUE(says("uibonfire", "20:00"));
  goTo(2);
  EXPECT_FALSE(isShown("uibonfire"));
}

TEST_F(Rooms, TheFiresMapOpensThePanelDuringItsHours) {
  for (const auto& [hour, shown] : {std::pair{19, false}, {20, true}}) {
    setClock(hour, 30);
    goTo(ZQLeague::CityMapId);
    EXPECT_EQ(isShown("uibonfire"), shown) << hour;
    goTo(SampleWorld::kTown);
  }
}

TEST_F(Rooms, TheFiresFiguresAreOneRoles) {
  uibase& panel = *uibase::find("uibonfire");
  // The figures are kept while the panel is shut, so forgetting the role has to clear them both
  // for a panel that never opened and for one that was shown in the first turn.
  for (const char* when : {"before the panel was ever seen", "after it"}) {
    setClock(19, 30);  // outside its hours they are only kept
    FireActivityInfoNtfG2C fire;
    fire.set_playernum(12);
    receive(fire);
    ZQGameManager::Instance().forgetRole();
    setClock(20, 30);
    panel.SetShow(true);
    EXPECT_EQ(text("uibonfire", "text_num"), "0") << when;
    panel.SetShow(false);
  }
}

TEST_F(Rooms, TheEntrancesOfTheYardLeadToTheirNpcs) {
  // Entrance n uses entry n of this list. The first is no npc id and there is no eighth, so both
  // only fold the list; the second walks to npc 102. It comes last because each turn begins by
  // checking that the role is not walking.
  ZQConfig::Instance().listWarriorPKNPC = {"none", "102"};
  goTo(2400);
  EXPECT_TRUE(isShown("uipkentrance"));
  goTo(SampleWorld::kTown);
  uibase::find("uipkentrance")->SetShow(true);
  EXPECT_FALSE(sees("uipkentrance", "template_entrance1/button_white"));
  for (const char* entrance : {"1", "8", "2"}) {
    EXPECT_FALSE(player().isPathFinding());
    play(std::string("tap uipkentrance button_line\ntap uipkentrance template_entrance") + entrance +
         "/button_white");
    EXPECT_FALSE(control("uipkentrance", "group_entrance").IsActive());
  }
  EXPECT_TRUE(player().isPathFinding());
}

TEST_F(Rooms, ATouchBesideItFoldsAListOfTheMainScreenAway) {
  uibase::find("uipkentrance")->SetShow(true);
  // Read as a pair, so each tap proves that one list opened and the other folded. The button that
  // folds the other list still does its own work in the same tap.
  const auto open = [] {
    return std::pair(control("uipkentrance", "group_entrance").IsActive(),
                     control("uimainsystembutton", "group_systembuttonshow").IsActive());
  };
  play("tap uipkentrance button_line");
  EXPECT_EQ(open(), std::pair(true, false));
  play("tap uimainsystembutton button_system");
  EXPECT_EQ(open(), std::pair(false, true));
  play("tap uipkentrance button_line");
  EXPECT_EQ(open(), std::pair(true, false));
  EXPECT_TRUE(isShown("uipkentrance") && isShown("uimainsystembutton"));
}

}  // namespace
}  // namespace zq

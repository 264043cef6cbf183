/*
 * Runs the results of the dungeon flow by kind and checks that their values land in the right
 * place, be it a monster, the scene, the camera, a window or a companion. Monsters wait in a queue
 * until a frame has passed, so the tests let some time go by before they look. Where chance plays
 * a part, presetRolls fixes the rolls in the order of their use. 623 puts the player at a given
 * place, to which other results then relate.
 */
#include "EctypeTest.h"
#include "actor/ZQActorPet.h"
#include "core/Random.h"
#include "core/ZQConfig.h"
#include "core/core.enums.h"
#include "ectype/EctypeResult.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessCutScenes.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessScene.h"
#include "headless/HeadlessSkills.h"
#include "headless/HeadlessVoxel.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQPetManager.h"
#include "protocol/other_protocol.h"
#include "sample/servers/SamplePets.h"
#include "skill/ZQAutoCombat.h"
#include "ui/uibase.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {

class ResultTest : public EctypeTest {
 protected:
  ResultTest() { logInWith(""); }
  static HeadlessActor& host(const ZQActor& actor) { return *HeadlessActors::Instance().find(actor.getID()); }
  // "14001 at 4 5 facing 90", for those that came since the last call.
  std::vector<std::string> arrivals() {
    client->frame();
    std::vector<std::string> all;
    for (const ZQActorMonster* monster : monsters()) {
      const ZQVector2 pos = monster->getBornPos();
      all.push_back(formatText("%d at %d %d facing %d", monster->getCsvID(), std::round(pos.fX),
                               std::round(pos.fY), std::round(monster->getDir().getAngle())));
    }
    ZQActorManager::Instance().removeAllExceptMain();
    return all;
  }
};

TEST_F(ResultTest, EveryNamedKindHasAHandlerAndSurvivesNonsenseOnAnyMap) {
  ZQConfig::Instance().bIsDebug = true;
  for (const int map : {Town, Hollow}) {
    for (const EnumMember& kind : EEctypeConstants::members()) {
      if (!std::string_view(kind.name).starts_with("RUN_")) continue;
      // A kind tried before may have ended or stopped the dungeon. The way through the town gives
      // the next one a running dungeon again.
      if (map == Hollow && !dungeon().isRun()) play("map 1\nwait 3\nmap 1401\nwait 3");
      // Nothing at all, text and format signs where numbers belong, and numbers that don't fit
      // into 32 bits.
      for (const char* values : {"", "%s%n;x;,;;-1", "2147483647;-1e300;1e300;1e300;-5;99999999999;1e300"})
        run(kind.value, values);
      client->frame();
    }
    if (map == Town) EXPECT_THAT(endReports(), IsEmpty());
  }
  // No complaint so far means that the RUN_ kinds all found a handler. Kind 0 adds none either,
  // while 700 adds one that quotes its values.
  EXPECT_EQ(logged("EctypeFlowInfo param error:"), 0);
  run(0, "a");
  EctypeFlowInfoNtfG2C ntf;
  ntf.set_id(700);
  ntf.set_param("a;b");
  receive(ntf);
  EXPECT_EQ(logged("EctypeFlowInfo param error:"), 1);
  EXPECT_EQ(logged("EctypeFlowInfo param error:700 a;b"), 1);
}

TEST_F(ResultTest, MonstersComeWhereAndHowTheValuesSay) {
  enter();
  run(602, "14001;4");
  run(613, "313;20;21;90");
  run(641, "14002;22;23;-90");
  EXPECT_THAT(arrivals(),
              ElementsAre(HasSubstr("14001 at 4 0"), "313 at 20 21 facing 90", "14002 at 22 23 facing -90"));
  run(640, "14001;20;21;45;1");
  // Until a frame has passed the monster is still in the queue and monsters() is empty.
  client->frame();
  EXPECT_EQ(monsters().at(0)->getLevel(), 30);
  EXPECT_THAT(arrivals(), ElementsAre("14001 at 20 21 facing 45"));

  // One roll per monster, for its angle around 20 15. Three monsters split the radius of 6 into
  // steps of 2: 0 degrees at 2 gives 20 17, 90 at 4 gives 16 15 and 180 at 6 gives 20 9.
  presetRolls({0, 90, 180});
  run(645, "313;20;15;6;0;3;30");
  EXPECT_THAT(arrivals(),
              ElementsAre("313 at 20 17 facing 30", "313 at 16 15 facing 30", "313 at 20 9 facing 30"));
  // Here a monster takes two rolls, angle and facing. Two share the radius, so they stand 3 and 6
  // away.
  presetRolls({270, 10, 0, 20});
  run(685, "313;20;15;6;0;2");
  EXPECT_THAT(arrivals(), ElementsAre("313 at 23 15 facing 10", "313 at 20 21 facing 20"));
  // The distances start at 0 here and run on across the ids: 0, 2 and 4 for three monsters within
  // 6.
  presetRolls({0, 10, 0, 20, 90, 30});
  run(644, "20,15;6;313,2;0;14001,1");
  EXPECT_THAT(arrivals(),
              ElementsAre("313 at 20 15 facing 10", "313 at 20 17 facing 20", "14001 at 16 15 facing 30"));
  // 3 + 1 + 3 + 2 + 3 so far. Removing monsters from the scene doesn't lower the count.
  EXPECT_EQ(dungeon().getAddMonsterCount(), 12);

  // Counts of 0 and below add nothing. The third finds no place around -20 -15, and with radius
  // 100 the second monster of two would stand 50 away, so each method complains once.
  run(645, "313;20;15;6;0;0");
  run(685, "313;20;15;6;0;-4");
  run(645, "313;-20;-15;1;0;1");
  presetRolls({0, 0, 0});
  run(644, "20,15;100;14001,1;313,1");
  EXPECT_THAT(arrivals(), ElementsAre("14001 at 20 15 facing 0"));
  EXPECT_EQ(logged("addLevelMonsterRound not found the right position"), 1);
  EXPECT_EQ(logged("addMonsterRandomRound not found the right position"), 1);
  // Two billion monsters without a place to stand must be given up early, or the call would go on
  // for ages and flood the log.
  run(645, "313;-20;-15;1;0;2000000000");
  EXPECT_LT(logged("not found the right position"), 1000);
}

TEST_F(ResultTest, AQueuedMonsterKeepsItsOwnerAndThinksUnlessToldNotTo) {
  enter();
  run(623, "20;15");
  // Both wolves start 5 from the player. The one from 641 stays where it is, while the one from
  // 613 thinks and comes closer than 3. The toad queued with them must keep its own owner.
  run(641, "14001;25;15");
  run(613, "14001;15;15");
  dungeon().addMonster(Toad, 30, 25, std::nullopt, 0, true, player().getID());
  client->wait(2);
  const std::vector<ZQActorMonster*> all = monsters();
  ASSERT_EQ(all.size(), 3u);
  EXPECT_EQ(all[0]->getPos(), ZQVector2(25, 15));
  EXPECT_LT((all[1]->getPos() - player().getPos()).length(), 3);
  EXPECT_EQ(all[2]->getOwnerID(), player().getID());
}

TEST_F(ResultTest, CommandsReachTheLivingMonstersOfTheirID) {
  enter();
  // One to obey, one dead with the same id, and one with another id.
  ZQActorMonster &toad = spawn(Toad, {20, 15}), &dead = spawn(Toad, {21, 15}), &wolf = spawn(Wolf, {22, 15});
  dead.die();
  // Seen from 20 15, the player at 20 5 is straight down, which is -90 degrees.
  run(623, "20;5");
  run(632, "313");
  EXPECT_NEAR(host(toad).dir.getAngle(), -90, 0.1);
  run(629, "313;24;18");
  EXPECT_EQ(host(toad).nextPoint(), ZQVector2(24, 18));
  EXPECT_FALSE(wolf.isMoving() || dead.isMoving());
  client->wait(5);
  run(630, "14001;26;12");
  client->wait(3);
  EXPECT_EQ(wolf.getPos(), ZQVector2(26, 12));
  run(648, "14001;2");
  EXPECT_TRUE(wolf.isBoss() && !toad.isBoss());
  run(623, "24;16");
  presetRolls({10});
  run(635, "313;1");
  play("await uichatbubble walked all night");

  // The wolf stays idle although the player is one step away, until 642 switches its thinking on.
  run(623, "27;12");
  client->wait(2);
  EXPECT_EQ(wolf.getActorAI()->getAIState(), EAIStateType::Idle);
  run(642, "14001;1");
  client->wait(2);
  EXPECT_NE(wolf.getActorAI()->getAIState(), EAIStateType::Idle);

  run(672, "102");
  run(672, "101");
  run(679, "102");
  EXPECT_TRUE(ZQActorManager::Instance().findNpcByCsvID(101));
  EXPECT_FALSE(ZQActorManager::Instance().findNpcByCsvID(102));
}

TEST_F(ResultTest, TheSceneGetsEachValueInItsPlace) {
  // Values left out have defaults: 1 for the third of 667, 0 for the fourth of 669. The second
  // value of 669 chooses between enter and leave and isn't passed on; the word true doesn't count
  // as 1 there, so it means leave.
  const struct {
    int kind;
    const char *values, *change;
  } cases[] = {
      {667, "gate;0", "show gate 0 1"},
      {668, "gate;1;1;0", "enter gate 1 0"},
      {668, "gate;0;0;1", "leave gate 0 1"},
      {669, "wall;1;0;1", "chunkenter wall 0 1"},
      {669, "wall;true;1", "chunkleave wall 1 0"},
      {671, "pot;2.5", "break pot 2.5"},
      {673, "door;open", "action door open"},
      {675, "door;gold;1;0", "material door gold 1 0"},
      {676, "door;620", "effect door 620"},
      {677, "door;ruin", "model door ruin"},
      {678, "roof;1", "view roof 1"},
      {680, "wall;moss;0;1", "chunkmaterial wall moss 0 1"},
  };
  for (const auto& [kind, values, change] : cases) {
    run(kind, values);
    EXPECT_EQ(HeadlessVoxel::Instance().lastChange, change);
  }
  run(611, "4;1");
  run(612, "5;1");
  EXPECT_TRUE(HeadlessScene::Instance().openChannels[4] && HeadlessScene::Instance().runningCarriers[5]);
  run(646, "620;7;8");
  EXPECT_EQ(HeadlessEffects::Instance().lastOnGround, ZQVector2(7, 8));
  run(653, "drums");
  run(654, "gong");
  EXPECT_EQ(HeadlessEffects::Instance().count("drums") + HeadlessEffects::Instance().count("gong"), 2);

  HeadlessCamera& camera = HeadlessCamera::Instance();
  run(622, "distance=17;pitch=12");
  EXPECT_EQ(std::pair(camera.values["distance"], camera.values["pitch"]), std::pair(17.0, 12.0));
  run(608, "sweep");
  EXPECT_EQ(camera.animation, "sweep");
  run(609);
  EXPECT_EQ(camera.animation, "");
  run(631, "opening");
  client->wait(1.5);
  EXPECT_EQ(HeadlessCutScenes::Instance().playing, "opening");
  run(663);
  client->wait(1.5);
  EXPECT_EQ(HeadlessCutScenes::Instance().playing, "");
}

TEST_F(ResultTest, WhoeverFallsOutIsBroughtBackWhereTheClientRunsTheFight) {
  std::vector<std::string>& journal = HeadlessSkills::Instance().journal.emplace();
  // The line holds the player's id, so the fall of 4711 can't be counted. Of the three calls for
  // the player, two bring him back in the dungeon and none in town.
  const std::string back = std::to_string(player().getID()) + " goes back by balloon 2";
  const auto fall = [] {
    ZQVoxelManager& scene = ZQVoxelManager::Instance();
    scene.onFallOut(player().getID());
    scene.onChannelClosed(player().getID(), EVoxelChannelFunction::Obstruct);
    scene.onChannelClosed(player().getID(), EVoxelChannelFunction::Crash);
    scene.onFallOut(4711);
  };
  fall();
  EXPECT_EQ(std::ranges::count(journal, back), 0);
  enter();
  fall();
  EXPECT_EQ(std::ranges::count(journal, back), 2);
}

TEST_F(ResultTest, ThePlayerIsToldAndChanged) {
  enter();
  run(601, "wolves;2.5");
  run(505, "%s left;wolves");
  EXPECT_TRUE(toast("2.5 left"));
  run(501, "Run!;ignored");
  EXPECT_TRUE(toast("Run!"));
  // 1 comes before each of the other values, so the window is open and its hiding can be seen.
  for (const auto& [value, shown] : {std::pair{"1", true}, {"true", false}, {"1", true}, {"", false}}) {
    run(619, value);
    EXPECT_EQ(isShown("uiectypeblack"), shown) << value;
  }
  run(621, "0");
  EXPECT_FALSE(sees("uiectypecount", "text1"));
  run(621, "1");
  EXPECT_TRUE(sees("uiectypecount", "text1"));
  run(617, "504;1");
  EXPECT_TRUE(player().isExistBuff(504));
  run(660, "504");
  settle();
  EXPECT_FALSE(player().isExistBuff(504));
  run(664, "40");
  EXPECT_EQ(player().getRage(), 40);
  // The player needs time to walk to 8 6, because 647 reports the place where he stands.
  run(628, "8;6");
  client->wait(3);
  run(647, "12");
  settle();
  const auto point = sent<SingleEctypeOfflinePointNtfC2G>().at(0);
  EXPECT_EQ(
      std::tuple(point.playerid().value(), point.ectypeid(), point.pointnumber(), point.xpos(), point.ypos()),
      std::tuple(player().getID(), 1401, 12, 8, 6));

  ZQAutoCombat& combat = ZQAutoCombat::Instance();
  // 1 holds the automatic fight and 0 resumes what was held. Before 652 starts it there is nothing
  // to hold, so the first three steps leave it off.
  const std::tuple<int, const char*, bool> steps[] = {{638, "0", false}, {638, "1", false}, {638, "0", false},
                                                      {652, "", true},   {638, "1", false}, {638, "0", true}};
  for (const auto& [kind, value, running] : steps) {
    run(kind, value);
    EXPECT_EQ(combat.isRunning(), running);
  }

  // Hiding the head display lasts for this run; the next dungeon brings it back.
  run(661, "0");
  settle();
  EXPECT_FALSE(sees("uiactorhead", "group_main"));
  enter(Grotto);
  client->wait(2);
  EXPECT_TRUE(sees("uiactorhead", "group_main"));
}

TEST_F(ResultTest, OnlyAFullScreenPlotStopsTheDungeonAndAnInteractionSetsItsVariable) {
  enter();
  client->wait(2);
  // 14002 is a short plot beside the running dungeon. 14001 fills the screen and stops the dungeon
  // until continue is tapped.
  run(615, "14002");
  EXPECT_TRUE(isShown("uitaskbriefdialog") && dungeon().isRun());
  run(615, "14001");
  client->wait(3);
  EXPECT_FALSE(dungeon().isRun());
  play("tap uitaskdialog button_continue\nwait 1");
  EXPECT_TRUE(dungeon().isRun());

  // The flow may have hidden the HUD.
  run(621, "0");
  run(659, "14001");
  play("await uitaskinteract Open the gate\ntap uitaskinteract button_interact\nwait 2");
  EXPECT_EQ(dungeon().getVar("gate"), 1);
  for (const bool shown : {true, false}) {
    run(684, shown ? "1" : "2");
    // A window can be hidden and still count as shown, so both are asked. isShown comes first, so
    // that find is followed only when the window is there.
    EXPECT_EQ(isShown("uinovicehelpmove") && !uibase::find("uinovicehelpmove")->IsFakeHidden(), shown);
  }
  run(683, "13001");
  EXPECT_TRUE(toast("bell rings"));
  play("await uitaskfullscreendialog the ferry crossed");
}

TEST_F(ResultTest, PartnersAndThePetFightObeyTheFlowAreListedAndLeaveAtTheEnd) {
  // Partners and pet are chosen before the entry, which brings them in. The two stats below count
  // them: 2 partners and 1 pet.
  play("partner 101 20\npartner 102 20\npartnerteam 101 102\npet 1 10\nwait 0.3");
  ZQPetManager& pets = ZQPetManager::Instance();
  pets.reqSetBattle(SamplePets::Instance().pets.back().dbid());
  settle();
  enter();
  ZQActorManager& actors = ZQActorManager::Instance();
  const std::vector<std::int64_t> partners = ZQPartnerManager::Instance().getOfflinePartner();
  ASSERT_EQ(partners.size(), 2u);
  ASSERT_TRUE(pets.getOfflinePet());
  EXPECT_EQ(std::pair(dungeon().getStat(1009), dungeon().getStat(1010)), std::pair(2.0, 1.0));
  const auto farthest = [&] {
    double most = 0;
    for (const std::int64_t id : {partners[0], partners[1], pets.getOfflinePet()->getID()})
      most = std::max(most, (actors.findActorByID(id)->getPos() - player().getPos()).length());
    return most;
  };
  // With 0 they stop following, so the player's jump leaves them more than 12 behind even after 3
  // s. 651 fetches them within a frame.
  run(650, "0");
  run(623, "20;15");
  client->wait(3);
  EXPECT_GT((pets.getOfflinePet()->getPos() - player().getPos()).length(), 12);
  EXPECT_GT((actors.findActorByID(partners[1])->getPos() - player().getPos()).length(), 12);
  run(651);
  client->frame();
  EXPECT_LT(farthest(), 5);

  run(650, "1");
  ZQActorMonster& boss = spawn(Boss, {22, 15});
  // Enough health to last through the 8 s, so that the player and his three companions can all do
  // damage. The maximum goes first to make room for it.
  boss.setHPMax(100000);
  boss.setHP(100000);
  boss.getActorAI()->setEnabled(true);
  run(652);
  client->wait(8);
  run(604);
  play("await uiectypefinish Continue\ntap uiectypefinish button_statistics");
  const auto damage = [] { return column("uiectypestatistics", "uilist_player", "text_damage"); };
  const auto all = damage();
  EXPECT_THAT(all, ElementsAre(Not("0"), Not("0"), Not("0"), Not("0")));
  EXPECT_EQ(control("uiectypestatistics", "uilist_player/1/image_head").image(), "head_fox");
  EXPECT_FALSE(sees("uiectypestatistics", "uilist_player/1/image_quality"));
  EXPECT_TRUE(sees("uiectypestatistics", "uilist_player/2/image_quality"));
  // The companions leave as soon as the finish is requested, before an answer comes. The
  // statistics opened afterwards still show the same numbers, so they can't depend on living
  // actors.
  leaveUnanswered<EndSingleEctypeReqC2G>();
  dungeon().reqFinish();
  EXPECT_EQ(actors.getActorCount(), 1);
  EXPECT_THAT(ZQPartnerManager::Instance().getOfflinePartner(), IsEmpty());
  play("tap uiectypestatistics button_close\ntap uiectypefinish button_statistics");
  EXPECT_EQ(damage(), all);
}

}  // namespace
}  // namespace zq

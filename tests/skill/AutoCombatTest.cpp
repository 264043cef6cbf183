/*
 * Drives ZQAutoCombat through a headless client and checks what it casts, at whom, from what
 * distance, and when it starts, stops or walks back. The tests share singletons, so the order
 * inside the helpers matters: startAs resets the combat, sets a profession number that picks a set
 * of skill rows, then starts it. Monsters are placed around the player, who stands at (10, 9) at
 * first, and client->wait lets simulated time run. What the client did is then read from the
 * requests that reached the test server: casts() hands out the casts since it was last asked,
 * while sent() keeps its list until server().forget().
 */
#include "PlayerFightTest.h"
#include "core/ZQConfig.h"
#include "core/ZQEventManager.h"
#include "core/core.enums.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ectype.enums.h"
#include "headless/HeadlessActors.h"
#include "login/ZQGameSetting.h"
#include "mainscreen/uijoystick.h"
#include "protocol/ectype_protocol.h"
#include "protocol/login_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "skill/ZQAutoCombat.h"
#include "team/ZQTeam.h"

namespace zq {
namespace {

using Skills = std::vector<int>;

class AutoCombat : public PlayerFightTest {
 protected:
  static ZQAutoCombat& combat() { return ZQAutoCombat::Instance(); }
  // The server answers each cast with a cool-down.
  void coolDowns() {
    // Cut may be repeated at once while any other skill is blocked for 60 s. Within a test of a
    // few seconds such a skill thus turns up once, and Cut fills the gaps.
    server().on<DoSkillReqC2G>([](const DoSkillReqC2G& req) {
      SkillCDNtfG2C ntf;
      ntf.set_skillid(req.skillid());
      ntf.set_lasttime(req.skillid() == Cut ? 0 : 60000);
      server().send(ntf);
    });
  }
  // With the rows of this profession's number.
  void startAs(int profession) {
    // The new number has to be in place before start, so that the run begins with the rows of this
    // profession and not with those of the one before.
    combat().reset();
    main().setProfession(profession);
    combat().start();
  }
  // A fresh monster, selected by the player when the fight before is over.
  void choose(std::int64_t id, const ZQVector2& pos) {
    // Combat is stopped and the selection cleared before the wait, so that a blow still under way
    // can end. The monster appears after that, and so nothing can pick it before it is selected
    // here.
    combat().stop();
    main().clearSelectActorID();
    client->wait(2);
    monster(id, pos);
    main().setSelectActorID(id);
  }
  // Tells whether the rows of this profession let a cast through in the present situation. Combat
  // runs for 0.2 s, then it and the normal attack are switched off, and 0.6 s more let a cast on
  // its way reach the server. Since casts() empties its list, a true answer doesn't leak into the
  // next call.
  bool castsAs(int profession) {
    startAs(profession);
    client->wait(0.2);
    combat().stop();
    player().setAutoNormalAttack(false);
    client->wait(0.6);
    return !casts().empty();
  }
  // Forgets the older requests first, so the answer is the target of the next cast and not of an
  // earlier one. After 5 s without a cast the expectation fails and 0 comes back, an id that no
  // actor has in these tests.
  std::int64_t firstTarget() {
    server().forget();
    EXPECT_TRUE(client->waitUntil(5, [] { return !sent<DoSkillReqC2G>().empty(); }));
    return sent<DoSkillReqC2G>().empty() ? 0 : sent<DoSkillReqC2G>()[0].dstid().value();
  }
  static double distanceTo(const ZQVector2& point) { return (main().getPos() - point).length(); }
};

TEST_F(AutoCombat, TheCycleGoesByOrderAndPassesOverWhatItMayNotUse) {
  coolDowns();
  monster(7, {12, 9});
  // Runs one stretch of 3.5 s from fresh cool-downs and returns the other skills in the order of
  // their casts. The wait of 1 s before forget keeps late casts of the previous stretch out of the
  // result.
  const auto cycle = [&] {
    skills().resetCD();
    client->wait(1);
    server().forget();
    combat().start();
    client->wait(3.5);
    combat().stop();
    player().setAutoNormalAttack(false);
    Skills cast = casts();
    // With no cast at all, at(0) throws and so fails the test.
    EXPECT_EQ(cast.at(0), Cut);
    std::erase(cast, Cut);
    // Cut is gone from the list by now, so repeats of one skill stand side by side and shrink to a
    // single entry.
    cast.erase(std::unique(cast.begin(), cast.end()), cast.end());
    return cast;
  };
  EXPECT_EQ(cycle(), (Skills{Bolt, Chant}));
  // This call takes Chant out of the cycle, and the full rage brings Fury in. The exclusion stays
  // in force for the third cycle, where the map number alone is changed and Fury drops out as
  // well.
  combat().excludeSkillIndex(2, false);
  main().setRage(100);
  EXPECT_EQ(cycle(), (Skills{Bolt, Fury}));
  ZQSceneManager::Instance().iCurMapID = 35;
  EXPECT_EQ(cycle(), Skills{Bolt});
}

TEST_F(AutoCombat, AHurtPlayerCountsAsAFriendOnlyInTheTeam) {
  monster(7, {12.5, 9});
  ZQActor& other = add(20, EActorType::Player, {9, 9});
  other.setHPMax(100);
  other.setHP(10);
  // The other player has 10 of 100 HP both times. Nothing but the team message lies between the
  // two calls, so it is membership that turns the answer round.
  EXPECT_FALSE(castsAs(11));
  TeamInfoSyncG2C team;
  team.add_members().set_playerid(Int64(20));
  ZQTeam::Instance().onTeamInfoSyncG2C(team);
  EXPECT_TRUE(castsAs(11));
}

TEST_F(AutoCombat, ARowWaitsForItsConditions) {
  ZQActor& wolf = monster(7, {12.5, 9});
  // The conditions are tested on both sides of their limits: 151 HP is too much for row 11 and 150
  // is enough, 40 MP is too little for row 12 and 41 will do.
  main().setHP(151);
  EXPECT_FALSE(castsAs(11));
  main().setHP(150);
  EXPECT_TRUE(castsAs(11));

  main().setMP(40);
  EXPECT_FALSE(castsAs(12));
  main().setMP(41);
  EXPECT_TRUE(castsAs(12));

  // The wolf is 2.5 away from the player here and 1.5 after the move, which is near enough for row
  // 13.
  EXPECT_FALSE(castsAs(13));
  wolf.syncPos({11.5, 9}, true);
  EXPECT_TRUE(castsAs(13));

  EXPECT_FALSE(castsAs(15));
  // The time is in milliseconds. 300 of them outlast the 0.2 s for which castsAs lets combat run,
  // so Bolt is still cooling down when the row is judged.
  skills().setSkillCD(Bolt, 300);
  EXPECT_TRUE(castsAs(15));

  // Two stacks of Shadows are too few and three are enough. The row is reached through the
  // Assassin's own profession number.
  addStatus(main(), Shadows, 60, 2);
  EXPECT_FALSE(castsAs(EProfessionID::EProfessionID_Assassin));
  addStatus(main(), Shadows, 60, 3);
  EXPECT_TRUE(castsAs(EProfessionID::EProfessionID_Assassin));

  // The wolf is the first enemy, and each pass adds one more after its check, so the number of
  // enemies on the map equals the loop variable. The row casts for 2 and 3 but not for 1 or 4. The
  // added ones stand 10 away and still count.
  for (const int enemies : {1, 2, 3, 4}) {
    EXPECT_EQ(castsAs(14), enemies == 2 || enemies == 3) << enemies;
    monster(10 + enemies, {20, 9});
  }
  // A profession number for which nothing is cast, with five enemies around.
  EXPECT_FALSE(castsAs(99));
}

TEST_F(AutoCombat, ItWalksToTheRowsDistanceBeforeItCasts) {
  struct Case {
    int profession;
    double from, to;
  };
  // From 8 away he walks up to 4.5. At 5.05 he is near enough already and casts without a step.
  // Profession 17 backs off from 2 to 5, so its distance is also a lower limit.
  for (const Case& one : {Case{16, 8, 4.5}, Case{16, 5.05, 5.05}, Case{17, 2, 5}}) {
    main().syncPos({10, 9}, true);
    const ZQActor& wolf = monster(7, {10 + one.from, 9});
    startAs(one.profession);
    EXPECT_EQ(firstTarget(), 7);
    EXPECT_NEAR(distanceTo(wolf.getPos()), one.to, 0.15) << one.from;
    // Monster 7 is placed anew in the next pass, so the old fight has to be over and the selection
    // gone before that.
    combat().stop();
    main().clearSelectActorID();
    client->wait(0.6);
  }
}

TEST_F(AutoCombat, AnExtraCoolDownHoldsEveryCastBack) {
  monster(7, {12, 9});
  startAs(18);
  client->wait(2.2);
  // One Cut goes out in the first 2.2 s and the next one follows within the 0.3 s after it.
  // casts() starts from empty for the second check, so both lists hold a single entry.
  EXPECT_EQ(casts(), Skills{Cut});
  client->wait(0.3);
  EXPECT_EQ(casts(), Skills{Cut});
}

TEST_F(AutoCombat, ASingWaitsForTheServerAndThenClosesIn) {
  coolDowns();
  const ZQActor& wolf = monster(7, {13, 9});
  combat().start();
  // Lets the cycle begin with Chant, the skill that has to be sung, instead of at its usual start.
  combat().setSkillOrder(3);
  client->wait(0.3);
  // A reply for another skill is no sign that the song has begun. After 0.6 s he therefore still
  // stands 3 away from the wolf, just where he started.
  combat().replySkill(Bolt);
  client->wait(0.3);
  EXPECT_EQ(casts(), Skills{Chant});
  EXPECT_DOUBLE_EQ(distanceTo(wolf.getPos()), 3);
  client->wait(0.4);
  // No answer for Chant came, so he stops waiting and turns to Cut. The Chant was already taken
  // out by the casts() above, which is why Cut is first here.
  EXPECT_EQ(casts().at(0), Cut);

  combat().stop();
  main().clearSelectActorID();
  client->wait(1);
  // The server gave Chant a cool-down of 60 s in the first half, and without the reset it couldn't
  // be cast again.
  skills().resetCD();
  combat().start();
  combat().setSkillOrder(3);
  client->wait(0.1);
  // Now the server does confirm the song, and he comes up to a distance of 1 while it lasts.
  receive(singStart(Chant, main().getID(), 7));
  client->wait(0.8);
  EXPECT_NEAR(distanceTo(wolf.getPos()), 1, 0.15);
}

// The three monsters are 1, 2 and 2.5 away, so distance alone would give 7, 8, 9. The selected 8
// comes first, then 9 as an attacker, and 7 at last as the nearest. That 7 was reported as an
// attacker before the start gains it nothing, and 404, an id without an actor, is passed over.
TEST_F(AutoCombat, ItKeepsItsTargetThenTurnsToAttackersThenToTheNearest) {
  monster(7, {11, 9});
  ZQActor& kept = monster(8, {12, 9});
  ZQActor& attacker = monster(9, {12.5, 9});
  main().setSelectActorID(8);
  combat().addAttackerID(7);  // before the start
  startAs(18);
  combat().addAttackerID(404);
  combat().addAttackerID(9);
  EXPECT_EQ(firstTarget(), 8);
  kept.die();
  EXPECT_EQ(firstTarget(), 9);
  attacker.die();
  EXPECT_EQ(firstTarget(), 7);
}

TEST_F(AutoCombat, ATargetOnAnotherLevelGivesWayToThePreferredKindWhichItFaces) {
  // Reports the same spot on the ground as monster 7 but a height that lies fAutoCombatH above the
  // player, which is enough to count as another level.
  struct Above : HostActor {
    ZQVector2 GetPos() override { return {11, 9}; }
    double GetPosY() override { return main().getPosY() + ZQConfig::Instance().fAutoCombatH; }
  } above;
  ZQActor& kept = monster(7, {11, 9});
  // The monsters' faction makes this player an enemy. He is 1.5 away and monster 9 is 2 away, so 9
  // can win by the preferred kind but not by distance.
  add(8, EActorType::Player, {11.5, 9}).setFactionID(EFactionID::EFaction_MonsterA);
  monster(9, {10, 7});
  main().setSelectActorID(7);
  // Its full model would take the place of both host objects.
  ASSERT_TRUE(client->waitUntil(5, [] { return !HeadlessActors::Instance().find(7)->light; }));
  HostActor& host = kept.getCSClass();
  kept.changeCSClass(&above);
  startAs(18);
  combat().setPreferTargetType(EAutoSkillPreferTarget::Monster);
  EXPECT_EQ(firstTarget(), 9);
  // Monster 9 stands straight below on the map, from y 9 to y 7, so the direction sent with the
  // cast is about -1 in y.
  EXPECT_NEAR(sent<DoSkillReqC2G>().at(0).diry(), -1, 0.01);
  // The actor gets its own host object back before it is removed, and before the local object
  // above goes out of scope.
  kept.changeCSClass(&host);

  combat().stop();
  main().clearSelectActorID();
  actors().removeActor(7);
  client->wait(1);
  // Without a preference the player of the monsters' faction is as good a target as a monster, and
  // he is taken.
  combat().setPreferTargetType(EAutoSkillPreferTarget::None);
  startAs(18);
  EXPECT_EQ(firstTarget(), 8);
}

TEST_F(AutoCombat, ATargetLedOutOfTheAreaIsLetGo) {
  // The centre is where combat starts, at x 10. Monster 8 is 2 away from it and inside the radius
  // of 5, monster 7 is 10 away and outside.
  ZQConfig::Instance().fAutoCombatR = 5;
  monster(8, {8, 9});
  startAs(18);
  main().syncPos({16, 9}, true);
  client->wait(2);  // back by a walk of its own, which doesn't move the centre
  monster(7, {20, 9});
  main().setSelectActorID(7);
  // The first 8 s are left for going after 7 and giving it up. What is sent in the next 8 s
  // counts, and the comparison also fails if nothing was struck at all.
  client->wait(8);
  server().forget();
  client->wait(8);
  std::set<std::int64_t> struck;
  for (const auto& req : sent<DoSkillReqC2G>()) struck.insert(req.dstid().value());
  EXPECT_EQ(struck, std::set<std::int64_t>{8});
}

TEST_F(AutoCombat, ATargetWithoutAWayToItIsLetGo) {
  // Beyond the edge of the map. For the second one the host walks him to the edge, each time anew.
  for (const double y : {20.0, 14.6}) {
    SCOPED_TRACE(y);
    choose(7, {10, y});
    monster(8, {15, 9});
    startAs(18);
    EXPECT_EQ(firstTarget(), 8);
  }

  // One that he can't walk to for a moment is kept.
  choose(9, {20, 9});
  // Frost holds him for the first second after the start, until the server's message takes it
  // away. Monster 8 is nearer than 9 all that time, so a cast at 9 shows that the chosen target
  // wasn't given up.
  addStatus(main(), Frost, 60);
  startAs(18);
  client->wait(1);
  RemoveStatusAckG2C thaw;
  thaw.set_charid(Int64(main().getID()));
  thaw.set_statusid(Frost);
  receive(thaw);
  EXPECT_EQ(firstTarget(), 9);
}

TEST_F(AutoCombat, AChosenTargetIsKeptThoughHeHardlyMoves) {
  // The chosen monster is 3.05 away and the other one 1, so letting go of the target would show at
  // once. The question is asked twice because the loss might come after the first blow.
  choose(7, {13.05, 9});  // a short step away, at whose end the host's chase strikes
  monster(8, {10, 8});
  startAs(18);
  EXPECT_EQ(firstTarget(), 7);
  EXPECT_EQ(firstTarget(), 7);

  choose(9, {16, 9});
  startAs(18);
  // In 0.1 s he has hardly moved when he dies, which must not be taken for a target that can't be
  // reached.
  client->wait(0.1);
  main().die();
  client->wait(2);
  main().relive();
  EXPECT_EQ(firstTarget(), 9) << "he had just set out when he died";
}

TEST_F(AutoCombat, ATargetWithoutAWayToItIsShotAtWhileThereIsNoOther) {
  coolDowns();
  choose(7, {10, 14.6});
  startAs(1);
  client->wait(3);
  // Bolt and Chant go off once each because of their 60 s. Cut, which fills the gaps elsewhere, is
  // missing here. As soon as monster 8 offers a target that can be reached, he turns to it.
  EXPECT_EQ(casts(), Skills({Bolt, Chant}));
  monster(8, {15, 9});
  client->wait(3);
  EXPECT_EQ(firstTarget(), 8);
}

TEST_F(AutoCombat, ATargetWithoutAWayToItIsLeftWhenNobodyElseComes) {
  startAs(18);
  main().syncPos({16, 9}, true);
  client->wait(2);  // back by a walk of its own, which doesn't move the centre
  ZQActor& wolf = monster(7, {10, 14.6});
  main().setSelectActorID(7);
  // He lets go about a minute after the target was chosen: at 58 s he is still away from the
  // centre, and by 64 s he has walked back to it.
  client->wait(58);
  EXPECT_GT(distanceTo({10, 9}), 1) << "it may come back";
  client->wait(6);
  EXPECT_LT(distanceTo({10, 9}), 0.5);

  // Who has no place to go back to waits on.
  choose(7, {10, 14.6});
  main().syncPos({9.5, 10.5}, true);
  // Started from the spot where he stands, combat has its centre right there. He therefore waits
  // on past the minute, and strikes when the wolf comes within reach.
  startAs(18);
  client->wait(70);
  wolf.syncPos({10, 13}, true);
  EXPECT_EQ(firstTarget(), 7);
}

TEST_F(AutoCombat, ItIsAnnouncedAndCountsAsPlaying) {
  int announced = 0;
  EventListener listener([&](const ZQEvent&) { ++announced; });
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MainAutoPlay, listener);
  combat().start();
  // A second start while combat runs changes nothing and isn't announced, so the count is 1 here
  // and 2 after the stop.
  combat().start();
  settle();
  ZQConfig::Instance().fKickOffDuration = 2;
  // These 3 s are longer than the 2 s allowed without playing, yet no dialog comes while combat
  // runs. The same time after the stop brings it up.
  client->wait(3);
  EXPECT_EQ(announced, 1);
  EXPECT_FALSE(isShown("uikickoff"));
  combat().stop();
  client->wait(3);
  EXPECT_EQ(announced, 2);
  EXPECT_TRUE(isShown("uikickoff"));
}

TEST_F(AutoCombat, InAMaterialDungeonItWalksBackOnlyFromBeyondItsRadius) {
  // Static, because the scene manager goes on holding its address after the test body has ended.
  static ZQCsvEctypeBaseInfo dungeon;
  dungeon.iPlayGameMode = EEctypeMode::eMaterial;
  ZQSceneManager::Instance().csvEctypeBaseInfo = &dungeon;
  ZQConfig::Instance().fAutoCombatR = 5;
  combat().start();
  // With a centre at x 10 and a radius of 5, a push to 14 is 4 away and he stays there, while a
  // push to 16 is 6 away and he walks back to 10.
  for (const auto& [pushedTo, endsAt] : {std::pair(14.0, 14.0), std::pair(16.0, 10.0)}) {
    main().syncPos({pushedTo, 9}, true);
    client->wait(3);
    EXPECT_LT(distanceTo({endsAt, 9}), 0.5) << pushedTo;
  }
}

TEST_F(AutoCombat, ATasksMonsterIsTheOnlyTargetUntilItStops) {
  monster(7, {11, 9});
  monster(8, {12, 9}, 304);
  // The task's monster is 2 away and the other one 1, so it wins by its row id and not by
  // distance. Stopping drops the task, and the nearest is taken again.
  combat().setTaskMonsterCsvID(304);
  combat().start();
  EXPECT_EQ(firstTarget(), 8);
  combat().stop();
  main().clearSelectActorID();
  combat().start();
  EXPECT_EQ(firstTarget(), 7);
}

TEST_F(AutoCombat, ItReturnsToACentreThatOnlyThePlayerMoves) {
  combat().start();
  // Puts the player somewhere, reports one movement as his own through the callback, and returns
  // where he is 2 s later. If the report moved the centre he is still at the point, otherwise he
  // has walked back to the old centre.
  const auto pushedTo = [&](const ZQVector2& point, const std::function<void()>& then) {
    main().syncPos(point, true);
    then();
    client->wait(2);
    return main().getPos();
  };
  const double height = ZQConfig::Instance().fAutoCombatH;
  // A difference in height just under fAutoCombatH leaves the centre at x 10, one of the full
  // height takes it along to x 14. The calls build on each other, since each starts from the
  // centre that the last one left.
  EXPECT_EQ(pushedTo({14, 9}, [&] { combat().onJumpEnd(height - 0.1); }), (ZQVector2{10, 9}));
  EXPECT_EQ(pushedTo({14, 9}, [&] { combat().onJumpEnd(-height); }), (ZQVector2{14, 9}));
  EXPECT_EQ(pushedTo({12, 9}, [] { uijoystick::Instance().onPointerUp(); }), (ZQVector2{12, 9}));
  EXPECT_EQ(pushedTo({9, 9}, [&] { combat().onEndClimb(); }), (ZQVector2{9, 9}));
  play("world 20 9\nwait 5");
  EXPECT_LT(distanceTo({20, 9}), 0.5);
}

TEST_F(AutoCombat, OnARouteItWalksOnButForEnemiesAndThePlayersHand) {
  map.iAutoCombatType = EAutoType::FlowPath;
  ZQConfig::Instance().fAutoCutPathDuration = 2;
  main().setSeekPos({50, 9});
  combat().start();
  client->wait(1);
  EXPECT_TRUE(main().isMoving());

  // The player's hand holds the route back for fAutoCutPathDuration, here 2 s: he still stands at
  // 1.8 s and is on his way again at 2.2 s.
  combat().cut(ECutAutoReason::MoveByJoyStick);
  main().stopMove();
  client->wait(1.8);
  EXPECT_FALSE(main().isMoving());
  client->wait(0.4);
  EXPECT_TRUE(main().isMoving());

  // An enemy 2 ahead interrupts the walk. Once it is dead the goal at x 50 is taken up again
  // without another setSeekPos.
  ZQActor& wolf = monster(7, main().getPos() + ZQVector2{2, 0});
  EXPECT_EQ(firstTarget(), 7);
  EXPECT_FALSE(main().isMoving());
  wolf.die();
  client->wait(12);
  EXPECT_LT(distanceTo({50, 9}), 0.5);
}

TEST_F(AutoCombat, MapsStartAndStopIt) {
  map.bAutoCombat = true;
  combat().onMapChangeStart();
  EXPECT_TRUE(combat().isRunning());
  map.iAutoCombatType = EAutoType::Forbid;
  settle();
  EXPECT_FALSE(combat().isRunning());

  map.iAutoCombatType = EAutoType::InPlace;
  for (const bool stops : {false, true}) {
    // Death ends combat only if the map says so. The revival at the end of the pass gives the next
    // one a living player to start with.
    map.bStopAutoCombatOnDead = stops;
    combat().start();
    main().die();
    EXPECT_EQ(combat().isRunning(), !stops);
    main().relive();
  }
  combat().start();
  play("map 1\nwait 0.2");
  EXPECT_FALSE(combat().isRunning());
}

TEST_F(AutoCombat, ItLetsAWalkToAnotherMapGoThrough) {
  // Profession 17 keeps a distance of 5, so a fight with this monster would drive him away from
  // the transfer that he has to reach.
  monster(7, {1.2, 2});  // at the transfer: a fighter would step back from there
  startAs(17);
  main().findPathToMap(1, 16, 4);
  client->wait(15);
  EXPECT_LT(distanceTo({16, 4}), 0.5);
}

TEST_F(AutoCombat, ItLetsAFlightToAnotherMapGoThrough) {
  // Takes the request for a flight without answering it. The tests below let the flight come when
  // they choose, or not at all.
  server().on<SeekPosFlyReqC2G>([](const SeekPosFlyReqC2G&) {});
  const auto setOff = [&](int profession) {
    monster(7, {11, 9});
    startAs(profession);
    main().findPathToMap(3, 16, 4);
    server().forget();
  };
  // Waits for some seconds, plays the flight's song if one is asked for, changes the map and
  // checks that he still reaches his goal there. It returns how many blows fell between setting
  // off and the change of map, then goes back to map 2 for the next call.
  const auto fly = [&](int profession, double seconds, double sing = 0) {
    setOff(profession);
    client->wait(seconds);
    if (sing > 0) receive(singStart(Fly, main().getID()));
    client->wait(sing);
    const std::size_t blows = casts().size();
    SampleWorld::Instance().changeMap(3, 0, true);
    client->wait(15);
    EXPECT_LT(distanceTo({16, 4}), 0.5) << seconds;
    play("map 2\nwait 5");
    main().syncPos({10, 9}, true);
    return blows;
  };
  // For the first 2 s he holds still for the flight. After 8 s without an answer he fights again,
  // and even then, or with a song that begins after 14 s, the flight leads him to his goal.
  EXPECT_EQ(fly(17, 2), 0u);
  EXPECT_GT(fly(18, 8), 0u) << "slow servers find him fighting again";
  EXPECT_GT(fly(1, 14, 1.9), 0u);

  setOff(18);
  client->wait(18);
  server().forget();
  // The request was forgotten just before, so a new one after the jump would show that the old
  // goal is still pending.
  main().jump();
  client->wait(2);
  EXPECT_TRUE(sent<SeekPosFlyReqC2G>().empty()) << "no flight came, and the hunt has gone on";
}

TEST_F(AutoCombat, AStepThatItLeftUnfinishedIsNoGoalOfThePlayers) {
  for (const bool stopped : {true, false}) {
    // With a task's monster that isn't there he has no target, so the walk back to the centre is
    // the one movement combat makes.
    combat().setTaskMonsterCsvID(999);  // nobody to fight
    combat().start();
    main().syncPos({16, 9}, true);
    // The map is changed in the middle of that walk. If its end were taken along as a goal, he
    // would walk on from the place where he lands on map 1.
    client->wait(0.3);
    EXPECT_TRUE(main().isMoving()) << stopped;
    if (stopped) combat().stop();
    play("map 1\nwait 8");
    EXPECT_EQ(main().getPos(), (ZQVector2{12.5, 4.5})) << stopped;
    play("map 2\nwait 5");
  }
}

TEST_F(AutoCombat, OnAMapThatStartsItTheCentreIsWhereThePlayerLands) {
  // Writes into the shared row of map 1, and has to do so before the change of map that is meant
  // to start combat from it.
  auto& town = const_cast<ZQCsvWorldMap&>(*ZQCsvWorldMapManager::Instance().getDataByMapID(1));
  town.bAutoCombat = true;
  town.iAutoCombatType = EAutoType::InPlace;
  combat().setTaskMonsterCsvID(999);  // nobody to fight
  play("map 1\nwait 8");
  EXPECT_TRUE(combat().isRunning());
  // He was at another place before the change. With a centre left over from there he would have
  // walked away from the landing point during the 8 s.
  EXPECT_EQ(main().getPos(), (ZQVector2{town.fFlyInX, town.fFlyInY}));
}

TEST_F(AutoCombat, InSingleModeItClosesInDuringTheSingWithoutAServer) {
  ZQConfig::Instance().bIsOffline = true;
  main().initAttrs();
  const ZQActor& wolf = monster(7, {13, 9});
  combat().start();
  combat().setSkillOrder(3);
  // No server confirms the song, yet after 0.9 s he sings and has come from 3 to a distance of 1.
  client->wait(0.9);
  EXPECT_TRUE(skills().isSing(Chant));
  EXPECT_NEAR(distanceTo(wolf.getPos()), 1, 0.15);
  // Bolt follows in the cycle and gets its cool-down in the client itself. The empty list below
  // proves that no request was sent for either skill.
  EXPECT_TRUE(client->waitUntil(3, [] { return skills().getLeftCD(Bolt) > 0; }));
  EXPECT_EQ(casts(), Skills{});
}

TEST_F(AutoCombat, AfterTeamFollowItDoesWhatItDidBefore) {
  combat().start(ZQAutoCombat::EStartMode::TeamFollow);
  EXPECT_TRUE(combat().isRunning());
  EXPECT_TRUE(toast("while you follow"));
  // Brings back the state from before the following: here combat wasn't running and stops, below
  // it was running and goes on.
  combat().tryRecoverWhenTeamFollowStop();
  EXPECT_FALSE(combat().isRunning());

  combat().start();
  combat().start(ZQAutoCombat::EStartMode::TeamFollow);
  combat().tryRecoverWhenTeamFollowStop();
  EXPECT_TRUE(combat().isRunning());
}

TEST_F(AutoCombat, ItsSettingsAreEditedBehindALongPressAndStoredOnClosing) {
  // The press is long enough to open the settings. Letting go after they were closed must not
  // count as the short press that starts combat.
  play(R"(press uibattle button_auto
          wait 0.6
          tap uiautocombatsetting button_close
          wait 0.5
          release uibattle button_auto)");
  EXPECT_FALSE(combat().isRunning());
  play(R"(press uibattle button_auto
          wait 0.6
          release uibattle button_auto
          wait 0.2)");
  EXPECT_FALSE(combat().isRunning());
  EXPECT_EQ(control("uiautocombatsetting", "text_skillname_02").GetText(), "Sweep");
  EXPECT_EQ(control("uiautocombatsetting", "image_skillicon_03").image(), "bolt");
  EXPECT_EQ(control("uiautocombatsetting", "image_skillicon_04").image(), "skill:skill_lock");
  EXPECT_FALSE(sees("uiautocombatsetting", "toggle_choose_04"));
  // The tap on the auto button comes while the dialog is open, and it doesn't start combat either.
  play(R"(toggle uiautocombatsetting toggle_choose_02 off
          toggle uiautocombatsetting toggle_choose_05 off
          toggle uiautocombatsetting toggle_target_monster on
          tap uibattle button_auto
          tap uiautocombatsetting button_close
          wait 1)");
  EXPECT_FALSE(combat().isRunning());
  const SetGameSettingReqC2G stored = sent<SetGameSettingReqC2G>().at(0);
  // A toggle's bit is its number plus one: 02 gives 8 and 05 gives 64, 72 together. An excluded
  // skill has its bit set, so 0 would exclude nothing.
  EXPECT_EQ(stored.excludeskill(), 1 << 3 | 1 << 6);
  EXPECT_EQ(stored.preferredtarget(), EAutoSkillPreferTarget::Monster);

  // Both holders of the settings are emptied, and the reopened dialog still has to show the
  // choices made above.
  combat().reset();
  ZQGameSetting::Instance().reset();
  play("press uibattle button_auto\nwait 0.8");
  EXPECT_FALSE(control("uiautocombatsetting", "toggle_choose_02").GetToggleOn());
  EXPECT_TRUE(control("uiautocombatsetting", "toggle_choose_03").GetToggleOn());
  EXPECT_TRUE(control("uiautocombatsetting", "toggle_target_monster").GetToggleOn());
}

}  // namespace
}  // namespace zq

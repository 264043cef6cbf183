/*
 * Presses skill buttons as the player would and checks which cast requests reach the test server,
 * or with which code a press is refused. The server answers no cast, so a test that needs a cool
 * down, another variant or an interrupted song sends that message itself. A cast can set off the
 * repeating normal attack, which is why many tests switch it off before they wait or count.
 * Movement shares state with casting: a chase, a walk, a flight or a wait at a gate may be
 * replaced by a press.
 */
#include "PlayerFightTest.h"
#include "core/ZQGameString.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/league_protocol.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQSkillManager.h"
#include "task/ZQCsvNpc.h"

namespace zq {
namespace {

using PlayerCasting = PlayerFightTest;
using Skills = std::vector<int>;

// The code belongs to the latest attempt, so it has to be read before another cast is tried.
int lastCode() { return ZQSkillManager::Instance().getLastSkillCode(); }

TEST_F(PlayerCasting, ACastNamesTheSelectedActorOrThePointAndTheFacing) {
  monster(7, {12, 9});
  EXPECT_TRUE(main().getPKList().empty()) << "no map has players fight players by its colour";
  main().setSelectActorID(7);
  main().setDirVec({0, 1});
  EXPECT_TRUE(player().doSkillByButton(4));
  // Otherwise blows of the normal attack would join the two requests counted below.
  player().setAutoNormalAttack(false);
  EXPECT_EQ(main().getBattleActorID(), 7);
  installLob();
  client->wait(0.6);
  EXPECT_TRUE(player().doSkillByButton(4, 0, ZQVector2{13, 8}));
  settle();

  EXPECT_EQ(sent<SelectCharReqC2G>().at(0).charid().value(), 7);
  const auto requests = sent<DoSkillReqC2G>();
  ASSERT_EQ(requests.size(), 2u);
  const auto fields = [](const DoSkillReqC2G& req) {
    return std::vector<double>{
        1.0 * req.skillid(), 1.0 * req.dstid().value(), req.targetx(), req.targety(), req.dirx(), req.diry()};
  };
  // Bolt names the actor and leaves the point at 0, 0; the aimed Lob names the point and leaves
  // the actor at 0. Both send the facing set by hand, not the direction to the target.
  EXPECT_EQ(fields(requests[0]), (std::vector<double>{Bolt, 7, 0, 0, 0, 1}));
  EXPECT_EQ(fields(requests[1]), (std::vector<double>{Lob, 0, 13, 8, 0, 1}));
}

TEST_F(PlayerCasting, ARefusalBeforeTheRulesLeavesNoOlderCodeBehind) {
  monster(7, {40, 9});
  const auto afterDistance = [&](int button) {
    // Chant reaches 6 and the wolf stands 30 away, which plants Distance as the code that a later
    // refusal has to overwrite.
    EXPECT_FALSE(player().doSkillByButton(2, 7));
    EXPECT_EQ(lastCode(), ESkillResultCode::Distance);
    EXPECT_FALSE(player().doSkillByButton(button));
    return lastCode();
  };
  // Button 5 belongs to art 5, whose first level needs a player of level 50; this one has 30.
  EXPECT_EQ(afterDistance(5), ESkillResultCode::Config);
  SkillCDNtfG2C coolDown;
  coolDown.set_skillid(Sweep);
  coolDown.set_lasttime(1500);
  receive(coolDown);
  EXPECT_EQ(afterDistance(3), ESkillResultCode::CD);
  // A cast refused for distance can set the player walking to its target, and that walk must not
  // run on during the wait.
  main().cutPathFind();
  client->wait(1.5);
  EXPECT_TRUE(player().doSkillByButton(3));
}

TEST_F(PlayerCasting, OneSkillIsNotCastTwiceWithinHalfASecond) {
  main().setAttr(ECharAttr::CharAttr_AttackSpeed, 1000);  // its own pace would allow ten a second
  monster(8, {12, 9});
  EXPECT_TRUE(player().doSkill(Cut, 8));
  player().setAutoNormalAttack(false);
  client->wait(0.4);
  // Cut has no cool down of its own in the table, so the half second alone refuses it. The refused
  // try doesn't count as a cast: 0.2 seconds later, 0.6 after the first, the skill is free.
  EXPECT_FALSE(player().doSkill(Cut, 8));
  client->wait(0.2);
  EXPECT_TRUE(player().doSkill(Cut, 8));
}

TEST_F(PlayerCasting, WithoutMPTheNormalAttackStandsIn) {
  monster(7, {12, 9});
  main().setSelectActorID(7);
  main().setMP(9);
  // Chant costs 10 and 9 are left. The press reports failure, yet a Cut goes out in its place.
  EXPECT_FALSE(player().doSkillByButton(2));
  EXPECT_EQ(casts(), Skills{Cut});
}

TEST_F(PlayerCasting, AButtonPressedInTheCommonCoolDownIsTriedOnceInTheNextFrame) {
  monster(7, {12, 9});
  main().setSelectActorID(7);
  // The button 4 cast starts the common cool down, and button 3 is pressed 0.2 seconds into it.
  // With endsInTime the skills alone are updated until the cool down is over, so the next client
  // frame can cast the remembered press. Without it that frame finds the cool down still running
  // and the press is dropped, however long the wait after it.
  const auto sweeps = [&](bool endsInTime, bool cutPath) {
    EXPECT_TRUE(player().doSkillByButton(4));
    client->wait(0.2);
    EXPECT_FALSE(player().doSkillByButton(3));
    while (endsInTime && skills().isCommonCD()) skills().update();
    // Cutting the path forgets the remembered press as well, so nothing is cast although the cool
    // down has ended.
    if (cutPath) main().cutPathFind();
    client->wait(1);
    player().setAutoNormalAttack(false);
    return std::ranges::count(casts(), Sweep);
  };
  EXPECT_EQ(sweeps(false, false), 0);
  EXPECT_EQ(sweeps(true, true), 0);
  EXPECT_EQ(sweeps(true, false), 1);
}

TEST_F(PlayerCasting, WhatCanBeCollectedIsNeverHit) {
  monster(7, {11, 9}, Herb);
  monster(8, {12, 9});
  main().setSelectActorID(7);
  EXPECT_TRUE(player().doSkillByButton(4));
  settle();
  // The herb is selected and nearer, but the attack passes it over for the wolf; collecting it
  // takes the separate call below.
  EXPECT_EQ(sent<DoSkillReqC2G>().at(0).dstid().value(), 8);

  main().setSelectActorID(7);
  client->wait(0.5);
  EXPECT_TRUE(player().doCollection(7));
  settle();
  EXPECT_EQ(sent<DoSkillReqC2G>().back().skillid(), Gather);
  EXPECT_EQ(sent<DoSkillReqC2G>().back().dstid().value(), 7);
}

TEST_F(PlayerCasting, AChaseTakesThePlaceOfAWalk) {
  monster(7, {25, 9});
  main().findPathPos(50, 9);
  client->wait(0.3);
  player().doSkillByButton(1, 7);
  // From 10 to within Cut's range of 3 around 25 is a walk of about 12, so the cast comes well
  // before the old goal at 50.
  ASSERT_TRUE(client->waitUntil(5, [] { return !sent<DoSkillReqC2G>().empty(); }));
  const ZQVector2 pos = main().getPos();
  main().jump();
  client->wait(2);
  // Had the walk to 50 been put off and not replaced, it would go on here and carry the player
  // away.
  EXPECT_LT((main().getPos() - pos).length(), 0.5);

  // Also while a gate is asked to take him on.
  server().on<SceneCarryReqC2G>([](const auto&) {});
  main().syncPos({2, 2}, true);
  EXPECT_TRUE(main().findPathToMap(1, 30, 5));
  client->wait(1.5);
  EXPECT_FALSE(sent<SceneCarryReqC2G>().empty());
  // The gate's request stays unanswered because of the empty handler, so the way to the other map
  // is still open when the press ends it.
  player().doSkillByButton(1, 7);
  EXPECT_FALSE(main().isPathFinding());
}

TEST_F(PlayerCasting, WhoFightsWhereHeStandsGivesHisFlightUp) {
  server().on<SeekPosFlyReqC2G>([](const auto&) {});
  monster(7, {12, 9});
  // Starts a way that begins with a flight, has the server cut the flight's song, then casts the
  // given skill. Requests made so far are forgotten in between, so the result counts flights asked
  // for after the cast: none when the way was given up, one when it is tried again.
  const auto flights = [&](int skill) {
    EXPECT_TRUE(main().findPathToMap(3, 16, 4));
    receive(singStart(Fly, main().getID()));
    SkillCallCutAckG2C hit;
    hit.set_skillid(Fly);
    hit.set_attacker(Int64(main().getID()));
    receive(hit);
    server().forget();
    EXPECT_TRUE(player().doSkill(skill, 7));
    player().setAutoNormalAttack(false);
    client->wait(1);
    main().jump();
    client->wait(1);
    return sent<SeekPosFlyReqC2G>().size();
  };
  EXPECT_EQ(flights(Cut), 0u);
  skills().addMainSkill(Mend, 1);
  EXPECT_EQ(flights(Mend), 1u) << "to heal oneself is no fight";

  // Blows that go on by themselves leave a way alone on which the server is about to take him.
  server().on<LeagueGotoLeagueMapReqC2G>([](const auto&) {});
  // Puts the first NPC on the league's city map, so that the way to it leads through a request to
  // the server, which the handler above leaves unanswered.
  auto& steward = const_cast<ZQCsvNpc&>(*ZQCsvNpcManager::Instance().getDatas().front());
  steward.iFmapId = ZQLeague::CityMapId;
  EXPECT_TRUE(player().doSkill(Cut, 7));
  EXPECT_TRUE(main().findPathCsv(steward.iUniqueID, EDstCharType::NPC));
  client->wait(2);
  EXPECT_GT(casts().size(), 1u);
  EXPECT_TRUE(main().isPathFinding());
}

TEST_F(PlayerCasting, TheNormalAttackGoesOnUntilItsTargetIsOutOfReach) {
  ZQActor& wolf = monster(7, {12, 9});
  EXPECT_TRUE(player().doSkillByButton(1, 7));
  client->wait(2.2);
  // One blow at once and then about one a second: 0, 1 and 2 fall within 2.2 seconds.
  EXPECT_EQ(casts(), (Skills{Cut, Cut, Cut}));
  // A distance of 3.1, just beyond the range of 3. The player doesn't follow, and the wolf's
  // return to 12 doesn't take the attack up again, so the last count covers both waits.
  wolf.syncPos({13.1, 9}, true);
  client->wait(2);
  EXPECT_FALSE(main().isMoving());
  wolf.syncPos({12, 9}, true);
  client->wait(2);
  EXPECT_EQ(casts(), Skills{});
}

TEST_F(PlayerCasting, TheNormalAttackEndsWhenItsTargetBecomesAFriend) {
  ZQActor& rival = add(7, EActorType::Player, {12, 9});
  rival.setFactionID(EFactionID::EFaction_MonsterA);
  EXPECT_TRUE(player().doSkillByButton(1, 7));
  EXPECT_TRUE(player().isAutoNormalAttack());
  main().setFactionID(rival.getFactionID());  // a change of the rival's would select it anew
  // Long enough for the second blow, due after about a second, to find that the target is no
  // longer an enemy.
  client->wait(1.5);
  EXPECT_FALSE(player().isAutoNormalAttack());
  EXPECT_EQ(casts(), Skills{Cut});
}

TEST_F(PlayerCasting, OnlyThePlayersOwnPressIsRefusedAloud) {
  struct Carried : HostActor {
    ZQVector2 GetPos() override { return {10, 9}; }
    bool IsOnCarrier() override { return true; }
  } carried;
  monster(7, {12, 9});
  main().setSelectActorID(7);
  // The original host object is kept so it can be put back before carried, a local of this test,
  // goes away.
  HostActor& host = main().getCSClass();
  const std::pair<const char*, std::function<void(bool)>> obstacles[] = {
      {"interact_inaction", [&](bool on) { on ? main().setHugged(99) : main().stopHug(); }},
      {"ForbidSkill_OnCarrier", [&](bool on) { main().changeCSClass(on ? &carried : &host); }}};
  for (const auto& [key, hinder] : obstacles) {
    hinder(true);
    // The silent ways come first: a text already shown by the player's own press would still be on
    // screen and spoil their checks.
    player().setAutoNormalAttack(true);
    EXPECT_FALSE(toast(gameText(key))) << key;
    ZQAutoCombat::Instance().start();
    EXPECT_FALSE(toast(gameText(key))) << key;
    ZQAutoCombat::Instance().stop();
    EXPECT_FALSE(player().doSkillByButton(4));
    EXPECT_TRUE(toast(gameText(key))) << key;
    player().setAutoNormalAttack(false);
    hinder(false);
    EXPECT_EQ(casts(), Skills{});
  }
}

}  // namespace
}  // namespace zq

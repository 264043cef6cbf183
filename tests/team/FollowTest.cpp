/*
 * Checks how a player follows his team's leader across places, lines and maps, when he fights
 * beside him, and what ends it. Most tests form a team, start following and then act as the server
 * by moving the leader or sending a message, after which they let game time pass and look at the
 * player's position, the dialogs or the requests sent. Following, auto combat and the leader's
 * call are singletons that influence one another, so each test depends on the order of its steps.
 * A leader whose actor is present is followed by sight, and otherwise by the position the server
 * tells.
 */
#include "TeamTest.h"
#include "actor/actor.enums.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessActors.h"
#include "protocol/player_protocol.h"
#include "protocol/skill_protocol.h"
#include "protocol/task_protocol.h"
#include "sample/servers/SampleCombat.h"
#include "skill/ZQAutoCombat.h"
#include "team/ZQTeamFollow.h"
#include "ui/uibase.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

class Follow : public TeamTest {
 protected:
  static constexpr std::int64_t kMarshWolf = SampleWorld::kMonsters + 304;

  // The first name in form() is the leader, so each test begins with the player as a mere member
  // under Linnet.
  void SetUp() override {
    TeamTest::SetUp();
    form({kLinnet, me()});
  }
  static ZQTeamFollow& follow() { return ZQTeamFollow::Instance(); }
  static ZQAutoCombat& combat() { return ZQAutoCombat::Instance(); }
  static double distanceTo(const ZQVector2& pos) { return (player().getPos() - pos).length(); }
  // Stands in for the server's word on where the leader is. It matters when his actor is not in
  // the scene, so tests usually remove the actors first.
  void place(int map, const ZQVector2& pos = {5, 5}) {
    SynLeaderPositionNtfG2C ntf;
    ntf.set_refmapid(map);
    ntf.set_posx(pos.fX);
    ntf.set_posy(pos.fY);
    receive(ntf);
  }
  void target(std::int64_t id) {
    SynLeaderTargetNtfG2C ntf;
    ntf.set_targetid(Int64(id));
    receive(ntf);
  }
  // Moves the leader and not the player, who must come after him by his own request.
  void jump(int map, int line = 0) {
    world().jump(map, line);
    settle();
  }
};

// By sight he halts half a metre from the leader, so as not to stand in him; by a told position he
// walks onto the very spot.
TEST_F(Follow, HeStopsShortOfALeaderInSightAndOnTheSpotOfOneWhoIsNot) {
  act("tap uiteam button_follow");
  client->wait(2);
  EXPECT_NEAR(distanceTo({14, 6}), 0.5, 0.05);
  EXPECT_FALSE(isShown("uijoystick"));
  // Without his actor the leader is out of sight, and only the position sent next can lead the
  // player.
  ZQActorManager::Instance().removeAllExceptMain();
  place(1, {18, 4});
  client->wait(3);
  EXPECT_NEAR(distanceTo({18, 4}), 0, 0.05);
  act("tap uiteam button_cancel");
  EXPECT_TRUE(isShown("uijoystick") && sees("uiteam", "button_follow"));
}

// The leader stands still throughout, so no new movement of his can wake the player. Following
// itself must notice that the walk was broken off and begin it again.
TEST_F(Follow, WhateverStopsOrMovesHimHeWalksOnToALeaderWhoStands) {
  constexpr int kStunned = 501;
  const auto joinsHim = [&] {
    client->wait(7);
    return distanceTo(actor(kLinnet).getPos()) < 0.8;
  };
  actor(kLinnet).syncPos({24, 4});
  follow().start();
  client->wait(0.5);
  ASSERT_TRUE(SampleCombat::Instance().addStatus(me(), kStunned));
  client->wait(0.2);
  const ZQVector2 stunned = player().getPos();
  client->wait(0.5);
  EXPECT_EQ(player().getPos(), stunned);
  // More than three metres remain, which proves that the stun struck on the way and not after the
  // arrival.
  EXPECT_GT(distanceTo({24, 4}), 3);
  EXPECT_TRUE(joinsHim());
  player().syncPos({15, 6});
  EXPECT_TRUE(joinsHim());

  HeadlessActors::Instance().main()->climbing = true;
  player().syncPos({15, 6});
  EXPECT_TRUE(joinsHim());
  player().syncPos({15, 6});
  client->wait(0.1);
  player().stopMove();
  HeadlessActors::Instance().main()->climbing = false;
  player().onEndClimb();
  EXPECT_TRUE(joinsHim());

  ZQActorManager::Instance().removeAllExceptMain();
  place(1, {-20, 4});
  client->wait(10);
  // The place can't be reached. The count of walking orders must stand still, or he would be sent
  // off again and again from where he already is.
  const auto orders = HeadlessActors::Instance().main()->orders();
  client->wait(2);
  EXPECT_EQ(HeadlessActors::Instance().main()->orders(), orders) << "he is as near as he can come";
}

// A leader who shifts by less than a metre doesn't move him. The steps put the leader at 14.4 and
// 14.8, both measured from 14, so even together they stay below the limit.
TEST_F(Follow, WhereHeWentHimselfHeStaysUntilTheLeaderWalksOn) {
  constexpr int kSmith = 103;
  const ZQVector2 smith = {24.5, 5.5};
  follow().start();
  client->wait(2);
  const ZQVector2 there = player().getPos();
  for (const double step : {0.4, 0.8}) {
    actor(kLinnet).syncPos({14 + step, 6});
    client->wait(1);
  }
  EXPECT_EQ(player().getPos(), there) << "less than a metre";

  ASSERT_TRUE(player().findPathCsv(kSmith, EDstCharType::NPC, true));
  client->wait(6);
  EXPECT_LT(distanceTo(smith), 2);
  EXPECT_EQ(last<TaskNpcReqC2G>().npcid(), kSmith);
  // The leader is now three metres from where he first stood, and this calls the player back from
  // the smith.
  actor(kLinnet).syncPos({17, 6});
  client->wait(10);
  EXPECT_NEAR(distanceTo({17, 6}), 0.5, 0.1);
}

// isFollowing() is false while he fights and true again once the leader moves off, all without
// another start(). A wolf close by is no reason to fight until the leader has it as his target.
TEST_F(Follow, HeFightsTheTargetOfALeaderWhoIsNear) {
  jump(2);
  // The leader is on map 2 already. The player is brought there by hand, so that the flight is no
  // part of this test.
  SampleWorld::Instance().changeMap(2);
  client->wait(8);
  follow().start();
  actor(kMarshWolf).syncPos({7.5, 5.5});
  client->wait(1);
  EXPECT_TRUE(sent<DoSkillReqC2G>().empty());
  target(kMarshWolf);
  EXPECT_FALSE(follow().isFollowing());
  ASSERT_TRUE(client->waitUntil(5, [] { return !sent<DoSkillReqC2G>().empty(); }));
  EXPECT_EQ(last<DoSkillReqC2G>().dstid().value(), kMarshWolf);

  // As a task does that wants him to walk, and then has nowhere to go.
  combat().stop();
  settle();
  EXPECT_TRUE(combat().isRunning());

  receive(AutoAttackSwitchNtfG2C());
  client->wait(1);
  EXPECT_FALSE(combat().isRunning()) << "the server forbids it";

  target(404);
  EXPECT_FALSE(follow().isFollowing());
  target(kMarshWolf);
  // The leader walks away from the fight, which drops the target and resumes the walk.
  actor(kLinnet).syncPos({14, 5.5});
  settle();
  EXPECT_TRUE(follow().isFollowing());
  client->wait(5);
  EXPECT_NEAR(distanceTo({14, 5.5}), 0.5, 0.1);
  EXPECT_EQ(follow().getLeaderTargetID(), 0);
}

// A target named in town starts no fight, and following outlasts both a change of leader and the
// change of map.
TEST_F(Follow, BegunInTheTownItHoldsOnTheNextMap) {
  act("tap uiteam button_follow");
  client->wait(1);
  actor(kRook).syncPos({16, 6});
  target(kRook);
  client->wait(1);
  EXPECT_FALSE(combat().isRunning()) << "the town forbids it";
  // Rook leads for a moment and then Linnet again. The player has not stopped following in
  // between, so he must still go where Linnet goes.
  form({kRook, me(), kLinnet});
  form({kLinnet, me()});
  jump(2);
  client->wait(8);
  ASSERT_EQ(ZQSceneManager::Instance().iCurMapID, 2);
  EXPECT_FALSE(isShown("uijoystick"));
  actor(kMarshWolf).syncPos({7.5, 5.5});
  target(kMarshWolf);
  EXPECT_TRUE(client->waitUntil(5, [] { return !sent<DoSkillReqC2G>().empty(); }));
  leave();
  EXPECT_TRUE(isShown("uijoystick"));
  EXPECT_FALSE(combat().isRunning());
}

// Following turns auto combat on and must afterwards restore what was there before.
TEST_F(Follow, AutoCombatGoesBackToWhatItDid) {
  follow().start();
  // The second start must not take the combat switched on by the first for the player's own
  // choice, or stop() would leave it running.
  follow().start();
  EXPECT_TRUE(combat().isRunning());
  follow().stop();
  EXPECT_FALSE(combat().isRunning());

  combat().start();
  follow().start();
  follow().stop();
  EXPECT_TRUE(combat().isRunning());

  combat().stop();
  follow().start();
  // Pressed while he follows, the combat button ends the following and not the combat.
  combat().stop(ZQAutoCombat::EStopMode::Button);
  EXPECT_TRUE(combat().isRunning() && !follow().isWork());
  EXPECT_TRUE(toast("no longer follow"));
}

// One request is sent for each change of line or map, and walking about on the same map sends
// none.
TEST_F(Follow, HeFliesOnceToAnotherLineOrMapAndWalksOnThere) {
  follow().start();
  ZQActorEctype::Instance().reqLeaveEctype();  // a battle's result may come when he is in the town already
  client->wait(2);
  jump(1, 2);
  client->wait(2);
  EXPECT_EQ(ZQSceneManager::Instance().iLineID, 2);
  EXPECT_EQ(sent<ChangeMapByFollowReqC2G>().size(), 1u);

  // The server now leaves the request unanswered, so the count below shows that it isn't repeated
  // while he waits. changeMap() later does what the answer would have done.
  server().on<ChangeMapByFollowReqC2G>([](const auto&) {});
  world().walk({22, 4});
  client->wait(0.5);
  jump(2);
  client->wait(2);
  EXPECT_EQ(sent<ChangeMapByFollowReqC2G>().size(), 2u);
  EXPECT_EQ(last<ChangeMapByFollowReqC2G>().mapid(), 2);
  SampleWorld::Instance().changeMap(2);
  client->wait(8);
  EXPECT_EQ(ZQSceneManager::Instance().iCurMapID, 2);
  EXPECT_NEAR(distanceTo(actor(kLinnet).getPos()), 0.5, 0.05);
}

// A flight asked for in the middle of a special move is put off and not lost.
TEST_F(Follow, AFlightThatFallsIntoASpecialMoveIsMadeAfterIt) {
  follow().start();
  player().pushSpecialMove(ESpecialMoveType::Fly, 18, 4, 2, 2, 3);
  ASSERT_TRUE(client->waitUntil(1, [] { return player().isSpecialMove(); }));
  jump(2);
  // The move must still be running here, or the missing request below would prove nothing.
  ASSERT_TRUE(player().isSpecialMove());
  EXPECT_TRUE(sent<ChangeMapByFollowReqC2G>().empty());
  EXPECT_TRUE(client->waitUntil(15, [] { return ZQSceneManager::Instance().iCurMapID == 2; }));
}

// Map 50 ends the following at once, while map 3 puts a question first and only OK sets him
// following.
TEST_F(Follow, SomeMapsEndItAndSomeAskFirst) {
  follow().start();
  jump(50);
  EXPECT_FALSE(follow().isWork());
  EXPECT_TRUE(toast("where you can't follow"));

  server().on<ChangeMapByFollowReqC2G>([](const auto&) {});
  jump(3);
  act("tap uimessagebox button_ok");
  EXPECT_TRUE(follow().isWork());
  jump(3);
  EXPECT_FALSE(follow().isWork());
  leave();
  play("tap uimessagebox button_ok");
  // The two starts are the call at the top and the first OK. The OK given after leaving the team
  // must add none.
  EXPECT_EQ(logged("team follow starts"), 2);
}

// Leaving the dungeon alone must not fling him straight back in. He waits outside while the leader
// is there, goes along to the next map, and may enter again when the leader does.
TEST_F(Follow, WhoLeavesADungeonBeforeHisLeaderAwaitsHimOutside) {
  constexpr int kBarn = 54;
  const auto arrives = [&](int map) {
    return client->waitUntil(15, [&] {
      const ZQSceneManager& scene = ZQSceneManager::Instance();
      // The map's number alone isn't enough, since the next step needs a scene that has finished
      // loading.
      return scene.iCurMapID == map && scene.bLoadFinished;
    });
  };
  const auto leaderIsOn = [&](int map) {
    ZQActorManager::Instance().removeAllExceptMain();
    place(map);
  };
  follow().start();
  leaderIsOn(kBarn);
  ASSERT_TRUE(arrives(kBarn));
  ZQActorEctype::Instance().reqLeaveEctype();
  ASSERT_TRUE(arrives(1));
  leaderIsOn(kBarn);
  client->wait(8);
  EXPECT_EQ(ZQSceneManager::Instance().iCurMapID, 1);
  leaderIsOn(2);
  EXPECT_TRUE(arrives(2));

  leaderIsOn(kBarn);
  ASSERT_TRUE(arrives(kBarn)) << "he goes in once more";
  uibase::find("uiectypecontrol")->SetShow(true);
  // Leaving by the dungeon's own button and its question counts as giving up, unlike the bare
  // request above, after which he still followed.
  play("tap uiectypecontrol button_ectypecontrol5\ntap uimessagebox button_ok");
  ASSERT_TRUE(arrives(1));
  EXPECT_FALSE(follow().isWork()) << "he has given it up";
}

// A map without a known row is passed over and following goes on. One above his level gives a
// single message, and seven seconds later neither a second one nor a request to fly has come.
TEST_F(Follow, AMapAboveHisLevelIsToldOnceAndEndsIt) {
  constexpr int kFloodedMill = 112, kUnknown = 777;
  setLevel(20);
  ZQActorManager::Instance().removeAllExceptMain();
  follow().start();
  place(kUnknown);
  client->wait(4);
  EXPECT_TRUE(follow().isWork());
  place(kFloodedMill);
  act("tap uimessagebox button_ok\nwait 7");
  EXPECT_FALSE(isShown("uimessagebox") || follow().isWork());
  EXPECT_TRUE(sent<ChangeMapByFollowReqC2G>().empty());
}

// The refusal to follow into a house is tied to that leader: it holds for another start(), but a
// new leader or a new team clears it.
TEST_F(Follow, AHouseEndsItAndIsForgottenWithItsLeader) {
  follow().start();
  place(1000);
  EXPECT_FALSE(follow().isWork());
  follow().start();
  EXPECT_TRUE(toast("into a house"));

  follow().start();
  form({kRook, me()});
  follow().start();
  client->wait(4);
  EXPECT_TRUE(follow().isWork());
  EXPECT_NEAR(distanceTo(actor(kRook).getPos()), 0.5, 0.05)
      << "in sight, he needs no server to tell his place";

  const ZQVector2 here = player().getPos();
  // This leader is neither in sight nor has his position been told, so the player waits on the
  // spot without giving up.
  form({kFar, me()});
  client->wait(1);
  EXPECT_TRUE(follow().isWork());
  EXPECT_LT(distanceTo(here), 0.01);

  place(1001);
  leave();
  form({kRook, me()});
  follow().start();
  EXPECT_TRUE(follow().isWork());
}

TEST_F(Follow, TheLeadersWordOrHisGoingEndsIt) {
  // Starts afresh each time, so that one message can't profit from the effect of the one before.
  const auto survives = [&](const Record& message) {
    follow().start();
    receive(message);
    return follow().isWork();
  };
  PlayerSignOutSyncG2C gone;
  gone.set_playerid(Int64(kRook));
  EXPECT_TRUE(survives(gone));
  gone.set_playerid(Int64(kLinnet));
  EXPECT_FALSE(survives(gone));
  EXPECT_FALSE(survives(CancelTeamFollowNtfM2C()));
  follow().start();
  // He becomes the leader himself and has nobody left to follow.
  form({me(), kLinnet});
  EXPECT_FALSE(follow().isWork() || combat().isRunning());
}

// A call left unanswered is accepted by itself, so eleven seconds are enough to see the yes. A
// refusal sends 0, an acceptance 1.
TEST_F(Follow, OnlyHisOwnLeadersCallMovesHim) {
  act("teamcall");
  act("tap uimessageboxcountdown button_cancel");
  EXPECT_EQ(last<RspCallTeamMemberReqC2G>().result(), 0);
  EXPECT_FALSE(follow().isWork());

  act("teamcall");
  client->wait(11);
  EXPECT_EQ(last<RspCallTeamMemberReqC2G>().result(), 1);
  EXPECT_EQ(last<RspCallTeamMemberReqC2G>().leaderid().value(), kLinnet);
  EXPECT_EQ(last<FollowTeamLeaderReqC2G>().mapid(), 1);
  EXPECT_TRUE(follow().isWork());

  follow().stop();
  act("teamcall");
  // The lead changes while the call is open. The open call must not be accepted any more, and the
  // total of two answers proves that nothing was sent for it.
  form({kRook, me(), kLinnet});
  client->wait(11);
  act("teamcall");
  EXPECT_FALSE(isShown("uimessageboxcountdown") || follow().isWork());
  EXPECT_EQ(sent<RspCallTeamMemberReqC2G>().size(), 2u);
}

// In a dungeon for one, the question is put without a countdown, since accepting would take him
// out of it. Twelve seconds would have sufficed for the automatic yes.
TEST_F(Follow, InADungeonOfHisOwnTheCallWaitsForHim) {
  constexpr int kHollow = 1401;
  act("teamcall");
  ZQActorEctype::Instance().reqBeginSingleEctype(kHollow);
  client->wait(12);
  ASSERT_TRUE(ZQEctypeManager::Instance().isSingle());
  EXPECT_TRUE(sent<RspCallTeamMemberReqC2G>().empty()) << "asked before, he is asked anew";
  act("tap uimessagebox button_cancel");
  EXPECT_EQ(last<RspCallTeamMemberReqC2G>().result(), 0);
  act("teamcall\nwait 12");
  EXPECT_EQ(sent<RspCallTeamMemberReqC2G>().size(), 1u);
  act("tap uimessagebox button_ok");
  EXPECT_EQ(last<RspCallTeamMemberReqC2G>().result(), 1);
}

// The fifteen seconds of the scene don't count. After it, eight seconds bring no answer and twelve
// do, so nearly the whole countdown was still to run.
TEST_F(Follow, UnderACutSceneTheCallWaits) {
  act("teamcall");
  ZQCutSceneManager& scenes = ZQCutSceneManager::Instance();
  scenes.onCSStarted("long");
  client->wait(15);
  scenes.onCSFinished();
  client->wait(8);
  EXPECT_TRUE(sent<RspCallTeamMemberReqC2G>().empty());
  client->wait(4);
  EXPECT_EQ(last<RspCallTeamMemberReqC2G>().result(), 1);
}

TEST_F(Follow, OtherFollowersWalkWhereTheServerSays) {
  TeamFollowPosNtfG2C ntf;
  ntf.set_charid(Int64(kLinnet));
  ntf.set_posx(18);
  ntf.set_posy(4);
  receive(ntf);
  client->wait(5);
  EXPECT_NEAR((actor(kLinnet).getPos() - ZQVector2{18, 4}).length(), 0, 0.05);
}

// At 9.5 seconds the next call is refused, at 10.1 it goes out.
TEST_F(Follow, ALeaderCallsEveryTenSecondsAndHearsOfRefusals) {
  form({me(), kLinnet});
  EXPECT_TRUE(follow().reqCallTeamMember());
  client->wait(9.5);
  EXPECT_FALSE(follow().reqCallTeamMember());
  client->wait(0.6);
  EXPECT_TRUE(follow().reqCallTeamMember());
  RspCallTeamMemberNtfG2C refusal;
  refusal.set_answernick("Linnet");
  receive(refusal);
  EXPECT_TRUE(toast("Linnet doesn't follow"));
  EXPECT_EQ(sent<CallTeamMemberReqC2G>().size(), 2u);

  play("wait 10\nhiccup\nwait 0.1");
  EXPECT_FALSE(follow().reqCallTeamMember());
  // Eight seconds are less than the interval of ten, so a call that failed must not have started
  // it.
  client->wait(8);
  EXPECT_TRUE(follow().reqCallTeamMember()) << "nobody had heard the last one";
}

}  // namespace
}  // namespace zq

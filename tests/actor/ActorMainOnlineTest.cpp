// The player's own actor in a server's world: what the server hears of it, and what it tells the player.
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessScene.h"
#include "login/ZQLogin.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/common_define.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/player_protocol.h"
#include "protocol/task_protocol.h"
#include "skill/ZQAutoCombat.h"
#include "support/ClientTest.h"
#include "ui/uinotification.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Brings the client into map 1 as Heron, with id 1, level 10 and faction 1, and the tests count on
// these values. Movement is driven through the headless body or the player's own methods, and the
// headless server records what the client sends.
class ActorMainOnlineTest : public ClientTest {
 protected:
  // The connection is made first. The answer to entering the world then goes straight to the login
  // handler, which spares the tests the exchange of a real login. After that the map has to finish
  // loading.
  ActorMainOnlineTest() {
    startUp();
    ZQConfig::Instance().bIsOffline = false;
    ZQDrovNetwork::Instance().connectToServer("game", 7001);
    client->waitUntil(2, [] { return ZQDrovNetwork::Instance().isConnected(); });
    EnterWorldAckA2C answer;
    answer.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
    RoleData role = answer.mutable_roledata();
    role.set_roleid(Int64(1));
    role.set_name("Heron");
    role.set_level(10);
    role.set_mapid(1);
    role.set_factionid(1);
    BattleInfo battle = role.mutable_battleinfo();
    for (const auto& [type, value] :
         {std::pair(ECharAttr::CharAttr_MaxHP, 500), std::pair(ECharAttr::CharAttr_MoveSpeed, 249)}) {
      AttributeData attribute = battle.add_attrdata();
      attribute.set_attrtype(type);
      attribute.set_attrvalue(value);
    }
    battle.set_curhp(500);
    ZQLogin::Instance().onEnterWorldAckA2C(answer);
    client->waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; });
    // The notification screen has to be up, because notified() reads its text.
    uinotification::Instance().SetShow(true);
    client->wait(1);
  }
  // When the server hears of the movement in the time to come, in seconds, and whether as a stop.
  std::vector<std::pair<double, bool>> reports(double seconds) {
    // Forgetting first lets both counters start at 0. After each frame a grown count is noted with
    // the time of that frame, so the times are exact to one frame.
    server.forget();
    std::vector<std::pair<double, bool>> heard;
    std::size_t targets = 0, stops = 0;
    for (double time = 0; time < seconds; time += frame) {
      client->frame();
      if (server.received<CharMoveTargetReqC2G>().size() > targets)
        heard.emplace_back(time, false), ++targets;
      if (server.received<CharMoveEndReqC2G>().size() > stops) heard.emplace_back(time, true), ++stops;
    }
    return heard;
  }
  // Moves the body directly, without path finding and without the purposes that a walk may have.
  void walk(const ZQVector2& to) { HeadlessActors::Instance().main()->walk({to}); }
  // The first of the texts that comes up now, by its key. The lines are gone before the next look.
  std::string notified(const std::vector<std::string>& keys) {
    client->wait(0.5);
    const std::string shown = HeadlessUI::Instance().screenText("uinotification");
    client->wait(3);
    for (const std::string& key : keys)
      if (shown.find(gameText(key)) != std::string::npos) return key;
    return "";
  }

  ZQActorManager& actors = ZQActorManager::Instance();
  ZQActorMain& main = ZQActorMain::Instance();
  HeadlessServer& server = HeadlessServer::Instance();
};

// At this speed one world unit takes 0.4 s.
TEST_F(ActorMainOnlineTest, AWalkIsReportedByItsTargetsAndItsEnd) {
  main.syncPos({5, 11});
  walk({9, 11});
  const auto heard = reports(4);
  // The walk covers 4 units, which take 1.6 s. Reports near 0, 0.4, 0.8 and 1.2 s and the stop
  // make at least five.
  ASSERT_GE(heard.size(), 5u);
  EXPECT_LT(heard[0].first, 0.1);
  for (std::size_t i = 1; i < heard.size(); ++i) {
    EXPECT_NEAR(heard[i].first - heard[i - 1].first, 0.4, 0.04) << i;
    // Every report but the last is a target, and the last is the stop.
    EXPECT_EQ(heard[i].second, i + 1 == heard.size()) << i;
  }
  EXPECT_GE(heard.back().first, 1.6);
  CharMoveEndReqC2G end = server.received<CharMoveEndReqC2G>().at(0);
  EXPECT_NEAR(end.posx(), 9, 0.01);
  EXPECT_NEAR(end.posy(), 11, 0.01);
  EXPECT_EQ(end.dir(), 0);
  // A target report names the point the walk leads to, even when it is sent at the start.
  EXPECT_EQ(server.received<CharMoveTargetReqC2G>().at(0).tarposx(), 9);
  EXPECT_EQ(server.received<CharMoveTargetReqC2G>().at(0).tarposy(), 11);

  // The map goes along until the server has said that it moves the player there.
  EXPECT_EQ(end.mapid(), 1);
  MovingMapIDNtfG2C moving;
  moving.set_mapid(1);
  ZQActorHandler::Instance().onMovingMapIDNtfG2C(moving);
  // Two stops in a row: the second waits for its time.
  server.forget();
  // The first stop goes out at once, now without the map.
  main.onEndMove();
  EXPECT_EQ(server.received<CharMoveEndReqC2G>().size(), 1u);
  EXPECT_FALSE(server.received<CharMoveEndReqC2G>().at(0).has_mapid());
  main.onEndMove();
  // reports() forgets the stop that is already sent, so the one left is the stop held back for 0.4
  // s.
  const auto later = reports(1);
  ASSERT_EQ(later.size(), 1u);
  EXPECT_NEAR(later[0].first, 0.4, 0.04);
}

TEST_F(ActorMainOnlineTest, ATurnIsReportedSoonerAndADashNotAtAll) {
  main.syncPos({5, 11});
  walk({9, 11});
  // The first report goes out at once, and 0.1 s passes before the turn.
  ASSERT_EQ(reports(0.1).size(), 1u);
  walk({5, 9});
  const auto heard = reports(0.5);
  ASSERT_FALSE(heard.empty());
  // The turn is heard about 0.15 s later, so some 0.25 s after the first report rather than the
  // usual 0.4 s.
  EXPECT_NEAR(heard[0].first, 0.15, 0.05);

  // The walk has to end first, or its own reports would be counted against the dash.
  client->wait(3);
  main.pushFastMoveEvent(0, 20, 9, 12);
  EXPECT_TRUE(reports(2).empty());
  EXPECT_NEAR(main.getPos().fX, 20, 0.01);
}

// The town's safe area lies around (6, 11) with a radius of 5, for the factions 1 and 2.
TEST_F(ActorMainOnlineTest, SafeAreasAnnounceThemselves) {
  const std::string enter = "SafeRegionTip_EnterSafeRegion", enemy = "SafeRegionTip_EnterEnemyRegion",
                    exit = "SafeRegionTip_ExitSafeRegion";
  // The steps build on one another, as a tip depends on the side the player was on before. From 20
  // to 21 he stays outside, so nothing is said. Faction 3 is warned in the area, but isn't told
  // when it leaves.
  struct {
    double x;
    int faction;
    std::string tip;
  } const steps[] = {{6, 1, ""},  // the first look says nothing
                     {20, 1, exit}, {21, 1, ""}, {6, 1, enter}, {6, 3, enemy}, {20, 3, ""}};
  for (const auto& step : steps) {
    main.setFactionID(step.faction);
    main.syncPos({step.x, 11});
    client->wait(0.1);  // nothing is said to who stands
    // One unit of walking gives the movement that is needed for a tip and doesn't cross the
    // border: x = 6 stays inside and x = 20 outside.
    walk({step.x, 10});
    EXPECT_EQ(notified({enter, enemy, exit}), step.tip) << step.x;
  }
}

TEST_F(ActorMainOnlineTest, NobodyIsAttackedInTheirSafeArea) {
  ZQActor& other = *actors.addActor(7, EActorType::Player);
  struct {
    double x;
    int faction;
    // The player belongs to faction 1, yet faction 2 is protected as well. At x = 10.9 the
    // distance to the centre is 4.9, which is inside; at 11 it is exactly 5, which no longer
    // counts. Faction 3 finds no protection there.
    bool attacked;
  } const cases[] = {{6, 2, false}, {10.9, 1, false}, {11, 1, true}, {6, 3, true}};
  for (const auto& c : cases) {
    other.setFactionID(c.faction);
    other.syncPos({c.x, 11});
    EXPECT_EQ(other.canBeAttacked(), c.attacked) << c.x << " " << c.faction;
  }
  // Far outside the area nothing but the death can protect him.
  other.syncPos({20, 11});
  other.die();
  EXPECT_FALSE(other.canBeAttacked());
}

TEST_F(ActorMainOnlineTest, ASelectionEndsWithDistanceDeathAndSight) {
  // A reference to the live value, so each comparison sees the present mark.
  const std::int64_t& marked = HeadlessActors::Instance().selected;
  // Choosing oneself leaves no mark.
  main.setSelectActorID(main.getID());
  EXPECT_EQ(marked, 0);
  ZQActor& target = *actors.addActor(7, EActorType::Player);
  // The removal must come last, because target refers to the actor that it takes away.
  const std::function<void()> ends[] = {[&] {
                                          target.syncPos(main.getPos() + ZQVector2{31, 0});
                                        },
                                        [&] { target.die(); }, [&] { actors.removeActor(7); }};
  for (const auto& end : ends) {
    // Each round starts again with the target 2 units away, which undoes the distance of 31 from
    // the first one.
    target.syncPos(main.getPos() + ZQVector2{2, 0});
    main.setSelectActorID(7);
    client->frame();
    EXPECT_EQ(marked, 7);
    end();
    client->frame();
    client->frame();
    EXPECT_EQ(main.getSelectActorID(), 0);
    EXPECT_EQ(marked, 0);
  }
}

TEST_F(ActorMainOnlineTest, WhomTheNextTargetAndAutoCombatFind) {
  main.syncPos({20, 11});
  for (const auto& [id, type, x, hp] :
       {std::tuple(10, EActorType::Player, 22, 50), std::tuple(11, EActorType::Player, 24, 30),
        std::tuple(12, EActorType::Pet, 21, 90)}) {
    ZQActor& actor = *actors.addActor(id, type);
    actor.setHPMax(100);
    actor.setHP(hp);
    actor.setFactionID(EFactionID::EFaction_MonsterA);
    actor.syncPos({static_cast<double>(x), 11});
  }
  // No actor becomes 0, so that a search without a result can be compared like an id.
  const auto id = [](const ZQActor* actor) { return actor ? actor->getID() : 0; };
  // The pet at 21 is nearer, but the search by key passes it over and takes the player at 22. With
  // that one selected it goes on to the player at 24.
  EXPECT_EQ(id(actors.tabFindTarget()), 10);
  main.setSelectActorID(10);
  EXPECT_EQ(id(actors.tabFindTarget()), 11);

  const auto fight = [&](int prefer, const std::vector<std::int64_t>& attackers = {}) {
    return id(actors.findActorByAutoCombat({20, 11}, 10, prefer, attackers));
  };
  // Without a preference the nearest counts, which is the pet one unit away. With players
  // preferred it is the nearer of the two players.
  EXPECT_EQ(fight(EAutoSkillPreferTarget::None), 12);
  EXPECT_EQ(fight(EAutoSkillPreferTarget::Player), 10);
  EXPECT_EQ(fight(EAutoSkillPreferTarget::None, {12, 10, 11}), 11) << "the weakest attacker";
  EXPECT_EQ(fight(EAutoSkillPreferTarget::None, {99}), 12) << "an attacker that is gone";
  // Outside the area nobody counts, and from afar only the preferred kind does.
  EXPECT_EQ(id(actors.findActorByAutoCombat({30, 11}, 5, 0)), 0);
  // The player now stands 19.5 units from the pet. It is still found in the area of radius 10, but
  // not in the one of radius 3 around 22, although it lies inside. There the preferred player at
  // 22 is found, 20.5 units away.
  main.syncPos({1.5, 11});
  EXPECT_EQ(fight(EAutoSkillPreferTarget::None), 12);
  EXPECT_EQ(id(actors.findActorByAutoCombat({22, 11}, 3, EAutoSkillPreferTarget::None)), 0);
  EXPECT_EQ(id(actors.findActorByAutoCombat({22, 11}, 3, EAutoSkillPreferTarget::Player)), 10);
}

TEST_F(ActorMainOnlineTest, AWalkEndsInWhatItWasBegunFor) {
  constexpr int kMaren = 102, kIsk = 201, kWolf = 301;
  // Out in the field one may fight.
  ZQSceneManager::Instance().changeMap(2);
  ASSERT_TRUE(client->waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; }));
  const auto asked = [this] {
    std::vector<int> npcs;
    for (const TaskNpcReqC2G& req : server.received<TaskNpcReqC2G>()) npcs.push_back(req.npcid());
    return npcs;
  };
  const auto arrive = [this](const ZQVector2& pos) {
    // Being near isn't enough: the player must also have stopped, since a purpose is carried out
    // at the end of a walk.
    return client->waitUntil(30, [&] { return (main.getPos() - pos).length() < 0.6 && !main.isMoving(); });
  };
  // Maren is on another map, and the wolf stands where the next walk ends.
  const ZQVector2 start{6.5, 6.5}, den{12, 6.5};
  auto& wolf = static_cast<ZQActorMonster&>(*actors.addActor(9, EActorType::Monster));
  wolf.setCsvID(kWolf);
  wolf.setHPMax(10);
  wolf.setHP(10);
  wolf.syncPos(den);
  for (const auto& [id, kind] :
       {std::pair(kMaren, EDstCharType::NPC), std::pair(kWolf, EDstCharType::Monster)}) {
    main.syncPos(start, true);
    // Three walks are begun one after the other: to a task's destination, to a character or
    // monster, and to the den. The last one must wipe out the purposes of the first two, though it
    // ends right beside the wolf.
    main.setTaskScrollDest(2, 9, 6.5);
    ASSERT_TRUE(main.findPathToMap(2, 9, 6.5));
    main.findPathCsv(id, kind);
    ASSERT_TRUE(main.findPathToMap(2, den.fX, den.fY));
    ASSERT_TRUE(arrive(den));
    // A short wait gives a leftover purpose the time to show itself.
    client->wait(0.3);
    EXPECT_FALSE(ZQAutoCombat::Instance().isRunning());
  }
  EXPECT_EQ(asked(), std::vector<int>());
  main.syncPos(start, true);
  // Now the destination and the last walk agree, and the arrival starts auto combat.
  main.setTaskScrollDest(2, den.fX, den.fY);
  ASSERT_TRUE(main.findPathToMap(2, den.fX, den.fY));
  EXPECT_TRUE(client->waitUntil(30, [] { return ZQAutoCombat::Instance().isRunning(); }));
  // The fight is ended so that it can't interfere with the next walk.
  ZQAutoCombat::Instance().stop();

  // A jump on the way is no other walk.
  ASSERT_TRUE(main.findPathCsv(kIsk, EDstCharType::NPC));
  client->wait(0.3);
  // The jump comes 0.3 s into the walk. Isk must still be asked, and exactly once.
  main.jump();
  client->wait(5);
  EXPECT_EQ(asked(), std::vector{kIsk});
}

TEST_F(ActorMainOnlineTest, WhatThePlayerCarriesStaysOnItsMap) {
  CarryMovableObjG2C lift;
  lift.set_playerid(Int64(1));
  lift.set_objid(77);
  ChangeMapNtfG2C line;
  line.set_mapid(2);
  line.set_lineid(5);
  // The player leaves by himself in the first round and by the server's message in the second. By
  // then he is on map 2 already, so it is the line that changes.
  const std::function<void()> ways[] = {[] { ZQSceneManager::Instance().changeMap(2); },
                                        [&] { server.send(line); }};
  for (const auto& leave : ways) {
    ZQActorHandler::Instance().onCarryMovableObjG2C(lift);
    // While something is carried no skill is possible, so the answer for a null skill tells
    // whether the hands are full.
    ASSERT_FALSE(main.canDoSkill(nullptr));
    leave();
    client->wait(5);
    EXPECT_TRUE(main.canDoSkill(nullptr));
    EXPECT_EQ(HeadlessActors::Instance().main()->lifted, 0);
  }
}

TEST_F(ActorMainOnlineTest, TheServerHearsOfCarriersAndFalls) {
  main.syncPos({7, 12});
  main.onCarrierEvent(true, 31, 2);
  main.onCarrierEvent(false, 32, 3);
  const auto on = server.received<OnboardVehicleC2G>();
  const auto off = server.received<UnboardVehicleC2G>();
  // Both lists are indexed below, and a missing message would leave one of them empty.
  ASSERT_EQ(on.size() + off.size(), 2u);
  EXPECT_EQ(std::pair(on[0].vehicleid(), on[0].dockid()), std::pair(31, 2));
  EXPECT_EQ(std::pair(off[0].vehicleid(), off[0].dockid()), std::pair(32, 3));
  // Getting off also reports where the player stands.
  EXPECT_EQ(std::pair(off[0].posx(), off[0].posy()), std::pair(7.0, 12.0));

  // Through an open channel a fall is a way.
  HeadlessScene::Instance().openChannels[6] = true;
  for (const int channel : {6, 7}) main.onDropToBottom(channel);
  const auto falls = server.received<DropToBottomNtfC2G>();
  // The fall through channel 6 goes unreported because it is open, and channel 7 gives the single
  // message.
  ASSERT_EQ(falls.size(), 1u);
  EXPECT_EQ(falls[0].channelid(), 7);
}

TEST_F(ActorMainOnlineTest, AGuestIsAskedOnceToBindTheAccount) {
  // Plays an arrival on a map and tells whether the question is on the screen afterwards.
  const auto arrive = [this] {
    main.onMapChangeFinish();
    client->frame();
    return HeadlessUI::Instance().screenText("uimessagebox").find(gameText("login_r4_userbind")) !=
           std::string::npos;
  };
  ZQLogin::Instance().iSdkAccountType = ER4SdkAccountType::Guest;
  HeadlessHost::Instance().platformId = EPlatformType::EPlatformType_Velmara;
  ZQConfig::Instance().nTWR4BindLevel = 10;
  // The level is high enough from the start, but the account id hasn't arrived yet. Next the id is
  // there and level 9 is too low for the limit of 10. With both fulfilled the question comes.
  EXPECT_FALSE(arrive());
  main.bGotPlataccid = true;
  main.setLevel(9);
  EXPECT_FALSE(arrive());
  main.setLevel(10);
  ASSERT_TRUE(arrive());
  EXPECT_TRUE(HeadlessUI::Instance().tap("uimessagebox", "button_ok"));
  // Another arrival under the same conditions must stay silent after the answer.
  EXPECT_FALSE(arrive());
}

TEST_F(ActorMainOnlineTest, ANewNameIsAskedForAndTakenFromTheServer) {
  // Returns the number of requests sent so far, not just those of this call. The first name is
  // refused in the client and adds none, so the second brings the count to 1.
  const auto ask = [this](const std::string& name) {
    main.reqRename(name);
    EXPECT_TRUE(HeadlessUI::Instance().tap("uimessagebox", "button_ok"));
    return server.received<ChangeNameReqC2G>().size();
  };
  // Seven letters are one too many.
  EXPECT_EQ(ask("Curlews"), 0u);
  EXPECT_EQ(notified({"changename_errorlength"}), "changename_errorlength");
  EXPECT_EQ(ask("Rôôôôk"), 1u);  // six characters, more bytes

  ChangeNameAckG2C answer;
  answer.set_playerid(Int64(1));
  answer.set_name("Rook");
  // The refusal carries the new name as well, so the result has to be looked at before the name is
  // taken over.
  answer.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
  ZQActorHandler::Instance().onChangeNameAckG2C(answer);
  EXPECT_EQ(main.getName(), "Heron");
  answer.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
  ZQActorHandler::Instance().onChangeNameAckG2C(answer);
  EXPECT_EQ(main.getName(), "Rook");
}

}  // namespace
}  // namespace zq

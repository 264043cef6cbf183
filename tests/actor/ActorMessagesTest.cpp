/*
 * Hands messages of the game server to the actor handler, each built by the test itself, and
 * checks what becomes of the actors and their host objects. Sight messages create, renew and
 * remove actors, and the other messages find theirs by id. Some effects are there when the handler
 * returns, while others need handler.update() or some time of the client, such as the removal of a
 * task's npc, a walk or a hit. In the messages a direction is given in degrees, with 90 along the
 * y axis, and a speed in hundredths of what the host uses.
 */
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPlayer.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessSkills.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/common_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/player_protocol.h"
#include "support/ClientTest.h"
#include "ui/uibase.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Messages of the game server, in a loaded scene.
class ActorMessagesTest : public ClientTest {
 protected:
  ActorMessagesTest() {
    startUp();
    ZQConfig::Instance().bIsOffline = false;
    actors.createMain(1);
    ZQSceneManager::Instance().changeMap(1);
    client->waitUntil(10, [] { return ZQSceneManager::Instance().bLoadFinished; });
  }
  // The snapshot comes by value and still fills the message, because these protocol objects refer
  // to the data inside it; the objects returned by the mutable_ and add_ calls are used in the
  // same way.
  template <class Snapshot>
  static void fill(Snapshot data, std::int64_t id, const std::string& name, int hp = 100) {
    SnapShotFighterData fighter = data.mutable_fighterdata();
    fighter.mutable_characterdata().set_id(Int64(id));
    fighter.mutable_characterdata().set_name(name);
    fighter.mutable_characterdata().set_posx(10);
    fighter.mutable_characterdata().set_posy(5);
    fighter.set_hp(hp);
    fighter.set_hpmax(100);
    fighter.set_movespeed(250);
  }
  ZQActor* find(std::int64_t id) { return actors.findActorByID(id); }
  static const HeadlessActor& host(std::int64_t id) { return *HeadlessActors::Instance().find(id); }

  ZQActorManager& actors = ZQActorManager::Instance();
  ZQActorHandler& handler = ZQActorHandler::Instance();
  ZQActorMain& main = ZQActorMain::Instance();
};

TEST_F(ActorMessagesTest, ActorsEnterSightAndLeaveIt) {
  EnterSightNtfG2C enter;
  fill(enter.add_playerinfo(), 20, "Heron");
  // The id of the player's own actor. The entry must neither replace nor rename it.
  fill(enter.add_playerinfo(), 1, "an impostor");
  SnapShotMonsterData wolf = enter.add_monsterinfo();
  fill(wolf, 21, "Wolf", 0);
  wolf.set_dir(90);
  // An npc with nothing but an id is enough to create an actor.
  enter.add_npcinfo().mutable_characterdata().set_id(Int64(22));
  handler.onEnterSightNtfG2C(enter);
  ASSERT_TRUE(find(20) && find(21) && find(22));
  EXPECT_EQ(find(20)->getName(), "Heron");
  EXPECT_EQ(find(20)->getHP(), 100);
  // Also one that can't turn by itself.
  EXPECT_NEAR(HeadlessActors::Instance().find(21)->dir.fY, 1, 1e-6);
  EXPECT_EQ(find(1), &main);
  EXPECT_NE(main.getName(), "an impostor");

  // The id comes again, for another kind.
  EnterSightNtfG2C again;
  fill(again.add_monsterinfo(), 20, "Boar");
  handler.onEnterSightNtfG2C(again);
  // 20 was a player until now, and since the kind differs, a monster takes its place.
  EXPECT_TRUE(find(20)->isMonster());

  ExitSightNtfG2C exit;
  exit.add_charid(Int64(20));
  exit.add_charid(Int64(1));
  // An npc named here doesn't go at once. It stays noted until an update finds it farther from the
  // player than fRemoveNpcDist.
  exit.add_taskchangeworldnpc(Int64(22));
  handler.onExitSightNtfG2C(exit);
  EXPECT_FALSE(find(20));
  EXPECT_EQ(find(1), &main);
  ZQConfig::Instance().fRemoveNpcDist = 8;
  main.syncPos({0, 0});
  find(22)->syncPos({5, 0});
  handler.update();
  // It is 5 away, within the 8, so it stays although it is noted.
  EXPECT_TRUE(find(22));
  // Announced again, it isn't to go any more.
  EnterSightNtfG2C back;
  back.add_npcinfo().mutable_characterdata().set_id(Int64(22));
  handler.onEnterSightNtfG2C(back);
  find(22)->syncPos({9, 0});
  handler.update();
  // At 9 it would have gone, had the second sight message not cancelled the note.
  EXPECT_TRUE(find(22));
  // The same message once more. It notes the npc again, and also names 20, which is gone already,
  // and the player.
  handler.onExitSightNtfG2C(exit);
  handler.update();
  EXPECT_FALSE(find(22));
}

// A player starts anew, with the host object that is there; the others are only told what changed.
TEST_F(ActorMessagesTest, SightOfAnActorThatIsAlreadyThere) {
  EnterSightNtfG2C first;
  SnapShotPlayerData heron = first.add_playerinfo();
  fill(heron, 20, "Heron");
  heron.mutable_titleinfo().set_leagueid(3);
  fill(first.add_monsterinfo(), 21, "Wolf");
  handler.onEnterSightNtfG2C(first);
  ZQActor &player = *find(20), &monster = *find(21);
  // Kept to compare addresses later: the host object has to be the very same one after the second
  // message.
  const HostActor* object = &player.getCSClass();
  EXPECT_EQ(player.getLeagueID(), 3);
  player.setHP(0);
  monster.setHeadFrame(5);

  EnterSightNtfG2C again;
  fill(again.add_playerinfo(), 20, "Rook", 60);
  fill(again.add_monsterinfo(), 21, "Old wolf", 70);
  handler.onEnterSightNtfG2C(again);
  ASSERT_EQ(find(20), &player);
  EXPECT_EQ(&player.getCSClass(), object);
  EXPECT_EQ(player.getName(), "Rook");
  // The second message brings no title info, and a player that starts anew keeps nothing from the
  // first, so the 3 is gone.
  EXPECT_EQ(player.getLeagueID(), 0);
  EXPECT_EQ(player.getHP(), 60);
  EXPECT_FALSE(player.isDead() || HeadlessActors::Instance().find(20)->dead);
  ASSERT_EQ(find(21), &monster);
  EXPECT_EQ(monster.getHP(), 70);
  // The message doesn't speak of the head frame, so the monster, which isn't reset, still has it.
  EXPECT_EQ(monster.getHeadFrame(), 5);

  // One that died lives on the host again too.
  monster.setHP(0);
  ASSERT_TRUE(host(21).dead);
  // The message gives the wolf 70 HP, and that has to revive both the actor and its host object.
  handler.onEnterSightNtfG2C(again);
  EXPECT_FALSE(monster.isDead() || host(21).dead);
}

TEST_F(ActorMessagesTest, ALookOrTitleForANonPlayerIsPassedOver) {
  EnterSightNtfG2C enter;
  fill(enter.add_monsterinfo(), 30, "Wolf");
  handler.onEnterSightNtfG2C(enter);
  // The id belongs to an actor, but a monster. Finding it isn't enough to treat it as a player,
  // and both messages must leave it as it is.
  StatusTitleNtfG2C title;
  title.set_playerid(Int64(30));
  title.set_id(7);
  handler.onStatusTitleNtfG2C(title);
  ChangeVIPLevelNtfG2C vip;
  vip.set_charid(Int64(30));
  vip.set_viplevel(9);
  handler.onChangeVIPLevelNtfG2C(vip);
  EXPECT_EQ(find(30)->getName(), "Wolf");
}

TEST_F(ActorMessagesTest, ExperienceAndLevels) {
  ExpedNtfG2C gain;
  // The message carries the new total and the gain apart: the actor takes the total of 740, and
  // the notice on the screen tells of the 65.
  gain.set_exp(Int64(std::int64_t{740}));
  gain.set_expchange(Int64(std::int64_t{65}));
  gain.set_reason(EItemChange::EItemChange_Task);
  handler.onExpedNtfG2C(gain);
  client->wait(0.5);
  EXPECT_EQ(main.getExp().toString(), "740");
  EXPECT_NE(HeadlessUI::Instance().screenText("uinotification").find(gameText("chat_addexp", "65")),
            std::string::npos);

  LevelUpNtfG2C own;
  own.set_level(13);
  // The experience is set and not added: 21 replaces the 740 from before.
  own.set_exp(Int64(std::int64_t{21}));
  handler.onLevelUpNtfG2C(own);
  EXPECT_TRUE(uibase::find("uiscreeneffect")->IsShow());

  actors.addActor(8, EActorType::Player);
  LevelUpToOtherNtfG2C other;
  other.set_charid(Int64(std::int64_t{8}));
  other.set_level(44);
  handler.onLevelUpToOtherNtfG2C(other);
  EXPECT_EQ(find(8)->getLevel(), 44);
  // The level of somebody else, 44, must not reach the player's own actor.
  EXPECT_EQ(main.getLevel(), 13);
  EXPECT_EQ(main.getExp().toString(), "21");
}

TEST_F(ActorMessagesTest, ThePlayerIsNoCharacterOfATask) {
  ExitSightNtfG2C exit;
  // The player's own id among the npcs of a task. Neither this message nor the start of a map
  // change may remove that actor.
  exit.add_taskchangeworldnpc(Int64(std::int64_t{1}));
  handler.onExitSightNtfG2C(exit);
  handler.onMapChangeStart();
  EXPECT_EQ(find(1), &main);
}

TEST_F(ActorMessagesTest, TheMaximumArrivesBeforeTheHP) {
  CharBattleInfoNtfG2C ntf;
  CharBattleInfo info = ntf.mutable_battleinfo();
  // The new HP lies above the old maximum, and the new maximum comes in the same message. The
  // handler has to take the maximum into account first, or the 5000 could be cut to the old one.
  info.set_curhp(5000);
  AttributeData most = info.add_attrdata();
  most.set_attrtype(ECharAttr::CharAttr_MaxHP);
  most.set_attrvalue(6000);
  // An attribute that nobody knows is no reason to make room for it.
  info.add_attrdata().set_attrtype(std::numeric_limits<int>::max());
  handler.onCharBattleInfoNtfG2C(ntf);
  EXPECT_EQ(main.getHP(), 5000);
  // A message without battle info changes nothing; the HP must not fall to 0.
  handler.onCharBattleInfoNtfG2C(CharBattleInfoNtfG2C());
  EXPECT_EQ(main.getHP(), 5000);
}

TEST_F(ActorMessagesTest, OthersWalkAndStopAsTheServerSays) {
  EnterSightNtfG2C enter;
  fill(enter.add_playerinfo(), 40, "Heron");
  handler.onEnterSightNtfG2C(enter);
  CharMoveEndNtfG2C walk;
  walk.set_charid(Int64(40));
  walk.set_posx(14);
  walk.set_posy(5);
  walk.set_dir(90);
  handler.onCharMoveEndNtfG2C(walk);
  // From x 10 to 14 at 2.5 units a second takes 1.6 seconds, well within the 5.
  ASSERT_TRUE(client->waitUntil(5, [&] { return !find(40)->isMoving(); }));
  client->frame();
  EXPECT_NEAR(find(40)->getPos().fX, 14, 0.01);
  EXPECT_NEAR(find(40)->getDir().fY, 1, 0.01);
  ChangePosNtfG2C jump;
  jump.set_charid(Int64(40));
  jump.set_posx(3);
  jump.set_posy(3);
  handler.onChangePosNtfG2C(jump);
  // A jump to a new position counts at once, without any frame in between.
  EXPECT_EQ(find(40)->getPos(), (ZQVector2{3, 3}));
}

TEST_F(ActorMessagesTest, WhatElseOthersDoReachesTheHost) {
  EnterSightNtfG2C enter;
  fill(enter.add_playerinfo(), 40, "Heron");
  handler.onEnterSightNtfG2C(enter);
  client->wait(0.5);
  // Begins an empty journal after the actor has settled. The reference follows what is added
  // later, so the comparison below can ask for exactly two entries.
  const auto& journal = HeadlessSkills::Instance().journal.emplace();
  const Int64 heron(40), stranger(41);

  CharMoveWithSpeedNtfG2C hurry;
  hurry.set_charid(heron);
  hurry.set_posx(16);
  hurry.set_posy(7);
  hurry.set_speed(480);
  handler.onCharMoveWithSpeedNtfG2C(hurry);
  EXPECT_EQ(host(40).nextPoint(), (ZQVector2{16, 7}));
  EXPECT_EQ(host(40).speed, 4.8);
  // The speed of 480 is for this walk only. The actor's own speed stays at 250, and the next
  // ordinary walk uses it again.
  EXPECT_EQ(find(40)->getMoveSpeed(), 250);
  CharMoveNtfG2C walk;
  walk.set_charid(heron);
  walk.set_posx(8);
  walk.set_posy(4);
  handler.onCharMoveNtfG2C(walk);
  EXPECT_EQ(host(40).nextPoint(), (ZQVector2{8, 4}));
  EXPECT_EQ(host(40).speed, 2.5);
  ASSERT_TRUE(find(40)->isMoving());
  CharStopMoveNtfG2C stop;
  stop.set_charid(heron);
  handler.onCharStopMoveNtfG2C(stop);
  EXPECT_FALSE(find(40)->isMoving());

  ChangeDirNtfG2C turn;
  turn.set_charid(heron);
  turn.set_dir(270);
  handler.onChangeDirNtfG2C(turn);
  // 270 degrees points down the y axis.
  EXPECT_NEAR(host(40).dir.fY, -1, 1e-6);
  JumpNtfG2C jump;
  jump.set_playerid(heron);
  jump.set_jumptype(3);
  handler.onJumpNtfG2C(jump);
  FlyPosNtfG2C fly;
  fly.set_charid(heron);
  fly.set_movetype(ESpecialMoveType::Fly);
  fly.set_posx(18);
  fly.set_posy(9);
  fly.set_speed(6);
  fly.set_height(2);
  handler.onFlyPosNtfG2C(fly);
  EXPECT_EQ(journal, (std::vector<std::string>{"40 jumps 3", "40 makes move 0 to 18 9 with 6 2 6"}));
  client->wait(3);
  EXPECT_EQ(host(40).pos, (ZQVector2{18, 9}));
  // No special move belongs to -1, so the actor is put at the position directly, with no time
  // needed. The y of 9 is left over from the message before.
  fly.set_movetype(-1);
  fly.set_posx(12);
  handler.onFlyPosNtfG2C(fly);
  EXPECT_EQ(host(40).pos, (ZQVector2{12, 9}));

  // A reference, so each check below sees the latest place.
  const ZQVector2& ground = HeadlessActors::Instance().putDown;
  CarryMovableObjG2C lift;
  lift.set_playerid(heron);
  lift.set_objid(77);
  handler.onCarryMovableObjG2C(lift);
  EXPECT_EQ(host(40).lifted, 77);
  // Whoever carries an object can't use skills until it is put down.
  EXPECT_FALSE(find(40)->canDoSkill(nullptr));
  PutMovableObjSuccG2C put;
  put.set_playerid(heron);
  put.set_posx(11);
  put.set_posy(13);
  handler.onPutMovableObjSuccG2C(put);
  EXPECT_EQ(host(40).lifted, 0);
  EXPECT_EQ(ground, (ZQVector2{11, 13}));
  EXPECT_TRUE(find(40)->canDoSkill(nullptr));
  // Somebody out of sight does it too.
  put.set_playerid(stranger);
  put.set_posx(15);
  handler.onPutMovableObjSuccG2C(put);
  EXPECT_EQ(ground, (ZQVector2{15, 13}));
}

TEST_F(ActorMessagesTest, AttributesChangeForWhomTheServerNames) {
  actors.addActor(8, EActorType::Player);
  // Both messages have add_attrdata, so one generic lambda serves the player's own, which carries
  // no id, and that of the others.
  const auto fillIn = [](auto& msg, double attack, double speed) {
    for (const auto& [type, value] : {std::pair(ECharAttr::CharAttr_PhysicalAttack, attack),
                                      std::pair(ECharAttr::CharAttr_MoveSpeed, speed)}) {
      AttributeData attribute = msg.add_attrdata();
      attribute.set_attrtype(type);
      attribute.set_attrvalue(value);
    }
  };
  AttrChangedMeNtfG2C own;
  fillIn(own, 77, 310);
  AttrChangedOtherNtfG2C other;
  other.set_charid(Int64(8));
  fillIn(other, 55, 190);
  handler.onAttrChangedMeNtfG2C(own);
  handler.onAttrChangedOtherNtfG2C(other);
  // The attack is read back as it was sent, while the speed is checked on the host, where 310
  // becomes 3.1 and 190 becomes 1.9.
  for (const auto& [id, attack, speed] : {std::tuple(1, 77, 3.1), std::tuple(8, 55, 1.9)}) {
    EXPECT_EQ(find(id)->getAttr(ECharAttr::CharAttr_PhysicalAttack), attack);
    EXPECT_DOUBLE_EQ(host(id).speed, speed);
  }
}

TEST_F(ActorMessagesTest, AHitIsTakenWhenTheHostHasPlayedIt) {
  EnterSightNtfG2C enter;
  fill(enter.add_playerinfo(), 50, "Heron");
  handler.onEnterSightNtfG2C(enter);
  // change is the difference and now the HP after it, both as the server reports them.
  const auto hurt = [&](int change, int now) {
    HPChangeNtfG2C ntf;
    ntf.set_charid(Int64(50));
    ntf.set_changehp(change);
    ntf.set_curhp(now);
    handler.onHPChangeNtfG2C(ntf);
  };
  hurt(-30, 70);
  // A loss waits for the host to play the hit, so right after the message the old value still
  // holds.
  EXPECT_EQ(find(50)->getHP(), 100);
  client->wait(1);
  EXPECT_EQ(find(50)->getHP(), 70);
  hurt(20, 90);
  // A gain has no hit to wait for and counts immediately.
  EXPECT_EQ(find(50)->getHP(), 90);
  // What the server says in the meantime is newer than the hit.
  hurt(-10, 80);
  UpdateHPNtfG2C update;
  update.set_charid(Int64(50));
  update.set_hp(95);
  handler.onUpdateHPNtfG2C(update);
  client->wait(1);
  // The hit left 80, but the update came while it was still being played. When it ends, it must
  // not overwrite the newer 95.
  EXPECT_EQ(find(50)->getHP(), 95);
  hurt(-95, 0);
  client->wait(1);
  EXPECT_TRUE(find(50)->isDead());
  CharReliveNtfG2C relive;
  relive.set_charid(Int64(50));
  handler.onCharReliveNtfG2C(relive);
  EXPECT_FALSE(find(50)->isDead());
  // The message names only the actor, and it comes back with its full 100 HP.
  EXPECT_EQ(find(50)->getHP(), 100);
}

}  // namespace
}  // namespace zq

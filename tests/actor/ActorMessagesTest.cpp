#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPlayer.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "headless/HeadlessActors.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/common_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/player_protocol.h"
#include "support/ClientTest.h"
#include "ui/uibase.h"
#include "world/ZQSceneManager.h"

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

  ZQActorManager& actors = ZQActorManager::Instance();
  ZQActorHandler& handler = ZQActorHandler::Instance();
  ZQActorMain& main = ZQActorMain::Instance();
};

TEST_F(ActorMessagesTest, ActorsEnterSightAndLeaveIt) {
  EnterSightNtfG2C enter;
  fill(enter.add_playerinfo(), 20, "Heron");
  fill(enter.add_playerinfo(), 1, "an impostor");
  SnapShotMonsterData wolf = enter.add_monsterinfo();
  fill(wolf, 21, "Wolf", 0);
  wolf.set_dir(90);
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
  EXPECT_TRUE(find(20)->isMonster());

  ExitSightNtfG2C exit;
  exit.add_charid(Int64(20));
  exit.add_charid(Int64(1));
  exit.add_taskchangeworldnpc(Int64(22));
  handler.onExitSightNtfG2C(exit);
  EXPECT_FALSE(find(20));
  EXPECT_EQ(find(1), &main);
  ZQConfig::Instance().fRemoveNpcDist = 8;
  main.syncPos({0, 0});
  find(22)->syncPos({5, 0});
  handler.update();
  EXPECT_TRUE(find(22));
  find(22)->syncPos({9, 0});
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
  HostActor* host = &player.getCSClass();
  EXPECT_EQ(player.getLeagueID(), 3);
  player.setHP(0);
  monster.setHeadFrame(5);

  EnterSightNtfG2C again;
  fill(again.add_playerinfo(), 20, "Rook", 60);
  fill(again.add_monsterinfo(), 21, "Old wolf", 70);
  handler.onEnterSightNtfG2C(again);
  ASSERT_EQ(find(20), &player);
  EXPECT_EQ(&player.getCSClass(), host);
  EXPECT_EQ(player.getName(), "Rook");
  EXPECT_EQ(player.getLeagueID(), 0);
  EXPECT_EQ(player.getHP(), 60);
  EXPECT_FALSE(player.isDead() || HeadlessActors::Instance().find(20)->dead);
  ASSERT_EQ(find(21), &monster);
  EXPECT_EQ(monster.getHP(), 70);
  EXPECT_EQ(monster.getHeadFrame(), 5);
}

TEST_F(ActorMessagesTest, ALookOrTitleForANonPlayerIsPassedOver) {
  EnterSightNtfG2C enter;
  fill(enter.add_monsterinfo(), 30, "Wolf");
  handler.onEnterSightNtfG2C(enter);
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
  own.set_exp(Int64(std::int64_t{21}));
  handler.onLevelUpNtfG2C(own);
  EXPECT_TRUE(uibase::find("uiscreeneffect")->IsShow());

  actors.addActor(8, EActorType::Player);
  LevelUpToOtherNtfG2C other;
  other.set_charid(Int64(std::int64_t{8}));
  other.set_level(44);
  handler.onLevelUpToOtherNtfG2C(other);
  EXPECT_EQ(find(8)->getLevel(), 44);
  EXPECT_EQ(main.getLevel(), 13);
  EXPECT_EQ(main.getExp().toString(), "21");
}

TEST_F(ActorMessagesTest, ThePlayerIsNoCharacterOfATask) {
  ExitSightNtfG2C exit;
  exit.add_taskchangeworldnpc(Int64(std::int64_t{1}));
  handler.onExitSightNtfG2C(exit);
  handler.onMapChangeStart();
  EXPECT_EQ(find(1), &main);
}

TEST_F(ActorMessagesTest, TheMaximumArrivesBeforeTheHP) {
  CharBattleInfoNtfG2C ntf;
  CharBattleInfo info = ntf.mutable_battleinfo();
  info.set_curhp(5000);
  AttributeData most = info.add_attrdata();
  most.set_attrtype(ECharAttr::CharAttr_MaxHP);
  most.set_attrvalue(6000);
  // An attribute that nobody knows is no reason to make room for it.
  info.add_attrdata().set_attrtype(std::numeric_limits<int>::max());
  handler.onCharBattleInfoNtfG2C(ntf);
  EXPECT_EQ(main.getHP(), 5000);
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
  ASSERT_TRUE(client->waitUntil(5, [&] { return !find(40)->isMoving(); }));
  client->frame();
  EXPECT_NEAR(find(40)->getPos().fX, 14, 0.01);
  EXPECT_NEAR(find(40)->getDir().fY, 1, 0.01);
  ChangePosNtfG2C jump;
  jump.set_charid(Int64(40));
  jump.set_posx(3);
  jump.set_posy(3);
  handler.onChangePosNtfG2C(jump);
  EXPECT_EQ(find(40)->getPos(), (ZQVector2{3, 3}));
}

TEST_F(ActorMessagesTest, AHitIsTakenWhenTheHostHasPlayedIt) {
  EnterSightNtfG2C enter;
  fill(enter.add_playerinfo(), 50, "Heron");
  handler.onEnterSightNtfG2C(enter);
  const auto hurt = [&](int change, int now) {
    HPChangeNtfG2C ntf;
    ntf.set_charid(Int64(50));
    ntf.set_changehp(change);
    ntf.set_curhp(now);
    handler.onHPChangeNtfG2C(ntf);
  };
  hurt(-30, 70);
  EXPECT_EQ(find(50)->getHP(), 100);
  client->wait(1);
  EXPECT_EQ(find(50)->getHP(), 70);
  hurt(20, 90);
  EXPECT_EQ(find(50)->getHP(), 90);
  // What the server says in the meantime is newer than the hit.
  hurt(-10, 80);
  UpdateHPNtfG2C update;
  update.set_charid(Int64(50));
  update.set_hp(95);
  handler.onUpdateHPNtfG2C(update);
  client->wait(1);
  EXPECT_EQ(find(50)->getHP(), 95);
  hurt(-95, 0);
  client->wait(1);
  EXPECT_TRUE(find(50)->isDead());
  CharReliveNtfG2C relive;
  relive.set_charid(Int64(50));
  handler.onCharReliveNtfG2C(relive);
  EXPECT_FALSE(find(50)->isDead());
  EXPECT_EQ(find(50)->getHP(), 100);
}

}  // namespace

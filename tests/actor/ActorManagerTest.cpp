/*
 * Tests the actor manager by itself, without logging in: the fixture creates the main actor with
 * id 1, and frame() runs the manager's two steps by hand. Each actor has a counterpart in
 * HeadlessActors, the host object, which is either light or a full model, and the manager
 * exchanges one for the other as range, limit and state demand. The tests therefore look at both
 * sides, the actor for what the game knows and the host object for what is shown. The later tests
 * cover who belongs together and the order in which searches give their finds.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPlayer.h"
#include "core/ZQConfig.h"
#include "headless/HeadlessActors.h"
#include "login/ZQGameSetting.h"
#include "network/protocol.enums.h"
#include "skill/SkillOrigin.h"
#include "skill/ZQCsvSkill.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

class ActorManagerTest : public ClientTest {
 protected:
  ActorManagerTest() {
    main.setID(1);
    actors.createMain(1);
    ZQConfig& config = ZQConfig::Instance();
    config.nMaxModelActorRange = 30;
    config.nMaxModelActorHeightHigher = config.nMaxModelActorHeightLower = 10;
    // Wide enough that all the actors of a test can be handled in a single frame, so one call of
    // frame() settles which models are shown.
    config.nMaxUpdateLightActorCountOnce = config.nMaxUpdateActorCountOnce = 100;
    ZQGameSetting::Instance().nMaxVisibleActors = 3;
  }
  // Adds a player that is alive: an actor fresh from the manager has 0 HP. The same id and kind
  // again gives the actor that is already there, with its HP and position set anew.
  ZQActor& player(std::int64_t id, const ZQVector2& pos = {}) {
    ZQActor& actor = *actors.addActor(id, EActorType::Player);
    actor.setHPMax(100);
    actor.setHP(100);
    actor.syncPos(pos);
    return actor;
  }
  void frame() {
    actors.preUpdate();
    actors.update();
  }
  // Keeps the order of the finds, so comparing the result with a list checks the order as well.
  std::vector<std::int64_t> ids(const std::vector<ZQActor*>& found) {
    std::vector<std::int64_t> all;
    for (const ZQActor* actor : found) all.push_back(actor->getID());
    return all;
  }

  ZQActorManager& actors = ZQActorManager::Instance();
  ZQActorMain& main = ZQActorMain::Instance();
};

TEST_F(ActorManagerTest, AnIdIsTakenByOneActorOfTheRightKind) {
  ZQActor& first = player(7);
  EXPECT_EQ(actors.addActor(7, EActorType::Player), &first);
  // Counts the light host objects. The main actor has a full one, so only player 7 is counted, and
  // asking for it twice made no second object.
  EXPECT_EQ(HeadlessActors::Instance().count(true), 1);
  first.setName("a player");
  ZQActor* monster = actors.addActor(7, EActorType::Monster);
  EXPECT_TRUE(monster->isMonster());
  // The monster took the place of the player with the same id, which leaves it and the main actor.
  EXPECT_EQ(actors.getActorCount(), 2);
  // The player's object goes back to its pool, and comes out of it as new.
  ZQActor* next = actors.addActor(8, EActorType::Player);
  EXPECT_EQ(next, &first);
  EXPECT_EQ(next->getName(), "");
  EXPECT_EQ(next->getHP(), 0);
  // There is no actor type 77, so nothing is created.
  EXPECT_EQ(actors.addActor(9, 77), nullptr);
}

TEST_F(ActorManagerTest, ActorsComeAndGoWhileTheyAreWalked) {
  for (int id = 10; id < 15; ++id) player(id);
  std::vector<std::int64_t> seen;
  // Each visit removes the next id and adds 20 players, enough to make a growing container move
  // its contents. Visiting 10 removes 11 and visiting 12 removes 13, so neither is seen, and the
  // newcomers, from 200 upwards, aren't visited in the same walk.
  actors.forEach([&](ZQActor& actor) {
    seen.push_back(actor.getID());
    actors.removeActor(actor.getID() + 1);
    for (int i = 0; i < 20; ++i) player(100 + actor.getID() * 100 + i);
  });
  EXPECT_EQ(seen, (std::vector<std::int64_t>{1, 10, 12, 14}));
  EXPECT_EQ(actors.findActorByID(11), nullptr);
  actors.removeAllExceptMain();
  EXPECT_EQ(actors.getActorCount(), 1);
  EXPECT_EQ(HeadlessActors::Instance().count(true) + HeadlessActors::Instance().count(false), 1);
  EXPECT_EQ(actors.findActorByID(1), &main);
}

// As when a walk ends in a change of map.
TEST_F(ActorManagerTest, TheListIsEmptiedWhileItIsWalked) {
  for (int id = 10; id < 15; ++id) player(id);
  std::vector<std::int64_t> seen;
  actors.forEach([&](const ZQActor& actor) {
    seen.push_back(actor.getID());
    actors.removeAllExceptMain();
    player(20);
  });
  // The first visit, to the main actor, removes all the others before their turn, and player 20
  // was added too late for this walk.
  EXPECT_EQ(seen, (std::vector<std::int64_t>{1}));
  frame();
  // The frame after such a walk has to find a sound list: the main actor and the one player 20,
  // although it was added from within.
  EXPECT_EQ(actors.getActorCount(), 2);
  EXPECT_EQ(actors.findActorByID(20)->getID(), 20);
}

TEST_F(ActorManagerTest, FullModelsGoToTheLivingUpToTheLimit) {
  for (int id = 10; id < 15; ++id) player(id);
  player(15).die();
  actors.addDontShieldActor(14);
  ZQActor& monster = *actors.addActor(16, EActorType::Monster);
  monster.setHPMax(1);
  monster.setHP(1);
  // Runs one frame and gives the ids of those that have a full model afterwards.
  const auto full = [&] {
    frame();
    std::set<std::int64_t> ids;
    actors.forEach([&](const ZQActor& actor) {
      if (!HeadlessActors::Instance().find(actor.getID())->light) ids.insert(actor.getID());
    });
    return ids;
  };
  // The limit counts the player's own role; monsters and who is never hidden come on top.
  EXPECT_EQ(full(), (std::set<std::int64_t>{1, 10, 11, 14, 16}));
  // A dead one keeps its model, whatever happens around it.
  actors.findActorByID(11)->die();
  ZQGameSetting::Instance().nMaxVisibleActors = 0;
  // With no places left 10 becomes light, while the main actor, the dead 11, the unhidden 14 and
  // the monster stay.
  EXPECT_EQ(full(), (std::set<std::int64_t>{1, 11, 14, 16}));
}

TEST_F(ActorManagerTest, AWalkGoesOnWithANewHostObject) {
  ZQActor& actor = player(7);
  actor.setMoveSpeed(200);
  // The walk begins on the light host object, and the frame below exchanges that for a full one in
  // the middle of it. Target and final direction have to be carried over.
  actor.pushDirMoveEvent(4, 0, 0, 1);
  frame();
  ASSERT_FALSE(HeadlessActors::Instance().find(7)->light);
  ASSERT_TRUE(actor.isMoving());
  // 200 is 2 units a second on the host, so the 4 units take 2 seconds and 3 are enough.
  HeadlessActors::Instance().find(7)->tick(3);
  actors.preUpdate();
  EXPECT_EQ(actor.getPos(), (ZQVector2{4, 0}));
  EXPECT_EQ(actor.getDir(), (ZQVector2{0, 1}));
}

TEST_F(ActorManagerTest, ANewHostObjectKnowsWhatTheOldOneDidAndNothingElseChanges) {
  ZQActor& actor = player(7, {3, 4});
  actor.setHP(40);
  actor.setMoveSpeed(250);
  actor.setModelFile("model/hero");
  actor.raiseObject(77);
  // The exchange is no change of HP, so this index has to be the same before and after it.
  const int hpIndex = actor.getCurHPIndex();
  frame();
  const HeadlessActor* host = HeadlessActors::Instance().find(7);
  ASSERT_TRUE(host && !host->light);
  EXPECT_EQ(HeadlessActors::Instance().count(true), 0);
  EXPECT_EQ(host->pos, (ZQVector2{3, 4}));
  // The host counts in units a second, the actor in hundredths of that: 250 becomes 2.5.
  EXPECT_EQ(host->speed, 2.5);
  EXPECT_EQ(host->model, "model/hero");
  EXPECT_EQ(host->lifted, 77);
  EXPECT_EQ(logged("still has its other object"), 0);
  EXPECT_EQ(actor.getHP(), 40);
  EXPECT_EQ(actor.getCurHPIndex(), hpIndex);
  // Out of sight it goes without a model again.
  actor.syncPos({100, 0});
  frame();
  EXPECT_TRUE(HeadlessActors::Instance().find(7)->light);
  EXPECT_EQ(HeadlessActors::Instance().find(7)->lifted, 77);
}

TEST_F(ActorManagerTest, WhoBelongsTogether) {
  ZQActor &owner = player(7), &stranger = player(8);
  ZQActor &pet = *actors.addActor(9, EActorType::Pet), &partner = *actors.addActor(10, EActorType::Partner);
  ZQActor& npc = *actors.addActor(11, EActorType::Npc);
  pet.setOwnerID(7);
  partner.setOwnerID(7);
  // An actor is its own friend but not its own teammate. A pet and a partner belong together
  // through their common owner, and an npc is a friend without being a teammate.
  struct {
    const ZQActor &one, &other;
    bool friends, teammates;
  } const cases[] = {{owner, owner, true, false},   {owner, stranger, false, false},
                     {owner, pet, true, true},      {pet, partner, true, true},
                     {stranger, pet, false, false}, {main, stranger, false, false},
                     {stranger, npc, true, false}};
  for (const auto& c : cases) {
    const std::string who = std::to_string(c.one.getID()) + " and " + std::to_string(c.other.getID());
    EXPECT_EQ(c.one.isFriend(&c.other), c.friends) << who;
    // Asked the other way round, the answer must be the same.
    EXPECT_EQ(c.other.isFriend(&c.one), c.friends) << who;
    EXPECT_EQ(c.one.isTeammate(&c.other), c.teammates) << who;
  }
}

TEST_F(ActorManagerTest, ASearchGivesTheNearestAndTheFirstComeAmongEquals) {
  player(20, {5, 0});
  player(21, {0, 2});
  player(22, {-2, 0});
  player(23, {40, 0});
  player(24, {0, 3}).die();
  // 21 and 22 are both 2 away, and 21 was added first. 20 is at exactly 5 and still counts, 23 is
  // too far off, and 24 is dead.
  EXPECT_EQ(ids(actors.findActorsByRange(main, {0, 0}, 5, true)), (std::vector<std::int64_t>{21, 22, 20}));
  EXPECT_EQ(actors.findNearestActor(main, {0, 0}, 10, true)->getID(), 21);
  // Whoever moves within the frame is found where it stands now.
  actors.findActorByID(23)->syncPos({0, 1});
  EXPECT_EQ(actors.findNearestActor(main, {0, 0}, 10, true)->getID(), 23);
  // 23 stands at exactly 1, and unlike the search by range above, this one leaves out whoever is
  // on the edge.
  EXPECT_EQ(actors.findNearestActor(main, {0, 0}, 1, true), nullptr);
  // And so is one whose position is read anew from the host.
  HeadlessActors::Instance().find(20)->pos = {0.5, 0};
  // The position was changed on the host only, and the actor reads it again once its cache is
  // dropped.
  actors.findActorByID(20)->dropCache();
  EXPECT_EQ(actors.findNearestActor(main, {0, 0}, 10, true)->getID(), 20);
}

// The player looks along the x axis, and the fan opens 90 degrees around that.
TEST_F(ActorManagerTest, AFanTakesThoseAheadInTheOrderOfTheSkill) {
  // Within 45 degrees to either side and 5 units are 10, 11, 12 and 16. 13 is just outside at
  // about 46 degrees, 14 is behind, and 15 is 6 away.
  const struct {
    std::int64_t id;
    int type;
    ZQVector2 pos;
    int hp, most;
  } crowd[] = {{10, EActorType::Player, {4, 0}, 90, 100}, {11, EActorType::Player, {3, 2}, 60, 300},
               {12, EActorType::Pet, {2, -1}, 10, 100},   {13, EActorType::Player, {2, 2.1}, 1, 100},
               {14, EActorType::Player, {-3, 0}, 1, 100}, {15, EActorType::Player, {6, 0}, 1, 100},
               {16, EActorType::Partner, {3, -2}, 5, 100}};
  for (const auto& one : crowd) {
    ZQActor& actor = *actors.addActor(one.id, one.type);
    actor.setHPMax(one.most);
    actor.setHP(one.hp);
    actor.syncPos(one.pos);
  }
  ZQCsvSkill skill;
  skill.listITargetType = {ESkillTargetType::Enemy};
  skill.fHeightDifference = -1;
  skill.iAOEAngle = 90;
  // One less than the number of those in the fan, so the order also decides who is left out.
  skill.iAOETargetNum = 3;
  // Without an order they come as they were added. By distance 11 and 16 are equal, and 11 was
  // added earlier. By share of HP 16 has 5 percent, 12 has 10 and 11 has 20. Doctor puts the
  // players first, the more hurt 11 before 10, and then pet 12 ahead of partner 16, although 16
  // has the smaller share.
  const struct {
    int order;
    std::vector<std::int64_t> found;
  } cases[] = {{EAoeChooseType::None, {10, 11, 12}},
               {EAoeChooseType::Distance, {12, 11, 16}},
               {EAoeChooseType::HPPercent, {16, 12, 11}},
               {EAoeChooseType::Doctor, {11, 10, 12}}};
  for (const auto& one : cases) {
    skill.iAOETargetOrderType = one.order;
    const auto found = actors.findActorsBySkillCircle(SkillOrigin(main), {0, 0}, 5, skill);
    EXPECT_EQ(ids({found.begin(), found.end()}), one.found) << one.order;
  }
}

}  // namespace
}  // namespace zq

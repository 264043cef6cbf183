/*
 * Follows a pet in battle from the request to its return: the portrait on uimainrole, the actor in
 * the world, the rest after death, and the pet that the client makes itself in a dungeon it runs.
 * sendToBattle() asks petServer(), whose answer gives pets() the dbid and the actor id that the
 * tests compare. In the den the actor is the offline pet, built from the record, so the tests
 * there check where the two may differ. LoginWithPetTest covers a pet that was out before the
 * player came in.
 */
#include "PetTest.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorPet.h"
#include "core/ZQCommon.h"
#include "csvtable/ZQCsvConfig.h"
#include "headless/HeadlessEffects.h"
#include "pet/uipetmain.h"

namespace zq {
namespace {

using testing::HasSubstr;

class BattlePetTest : public PetTest {
 protected:
  static constexpr char kPanel[] = "uimainrole";

  void SetUp() override { logIn({.level = 15}); }
  // Looks the actor up anew by the id that pets() holds now, so it follows the pet to another
  // actor after a change of map.
  static ZQActor* actor() { return ZQActorManager::Instance().findActorByID(pets().getBattlePetActorID()); }
  static int position(const ClientPetData& pet) {
    return pets().getPetByDBID(pet.dbid())->clientPetData.position();
  }
  // Waits for the map's name to appear and then a little longer, so the pet has time to arrive as
  // well.
  void goToMarsh() { play("map 2\nawait uimapinfo Reed Marsh\nwait 2"); }
  void goToDen() { play("map 3\nawait uimapinfo Wolf Den\nwait 3"); }
};

TEST_F(BattlePetTest, ThePortraitShowsItAndSendsItBackIn) {
  const ClientPetData fox = givePet({.level = 7}), crane = givePet({.kind = Crane});
  EXPECT_FALSE(sees(kPanel, "group_pet"));
  // Asking for no pet must send nothing: the count below leaves room for the crane's request
  // alone.
  pets().reqSetBattle(std::nullopt);
  sendToBattle(crane);
  EXPECT_TRUE(toast("Your level is too low for this pet."));
  EXPECT_EQ(sent<SetBattleReqC2G>().size(), 1);
  EXPECT_FALSE(pets().getBattlePetDBID());

  sendToBattle(fox);
  EXPECT_EQ(position(fox), EPetPosition::ePetPos_Battle);
  EXPECT_EQ(pets().getBattlePetActorID(), petServer().actor);
  EXPECT_THAT(screen(kPanel), HasSubstr("<head_fox>"));
  EXPECT_EQ(control(kPanel, "text_petlevel").GetText(), "7");
  EXPECT_FALSE(sees(kPanel, "text_fight"));

  // A pet called back by its owner owes no rest, unlike one that died: no countdown and no toast
  // about it.
  pets().reqCallBack();
  settle();
  EXPECT_EQ(position(fox), EPetPosition::ePetPos_Default);
  EXPECT_FALSE(pets().getBattlePetDBID());
  EXPECT_TRUE(sees(kPanel, "text_fight"));
  EXPECT_FALSE(sees(kPanel, "slider_cd"));
  EXPECT_THAT(screen("uinotification"), testing::Not(HasSubstr("rest")));

  // With no pet out, the portrait sends the last one again, which is why fox returns without being
  // chosen.
  play("tap uimainrole button_pet_head\nwait 0.2");
  EXPECT_EQ(pets().getBattlePetDBID(), fox.dbid());
  petServer().callBack(EPetCallBackReason::ePetCallBack_HaveRest);
  EXPECT_TRUE(toast("Your pet must rest."));
  // This reason brings a toast but starts no countdown; only a death sets the time.
  EXPECT_EQ(pets().getPetDeadTime(), 0);
}

// An answer that fits nothing the client knows is dropped: a death without a battle pet starts no
// rest, and an ack for dbid 5, which nobody owns, leaves the current pet and its actor id alone.
TEST_F(BattlePetTest, AnswersAboutNoPetChangeNothing) {
  CallBackAckG2C back;
  back.set_result(EPetCallBackReason::ePetCallBack_PetDead);
  receive(back);
  EXPECT_EQ(pets().getPetDeadTime(), 0);

  const ClientPetData fox = givePet();
  sendToBattle(fox);
  SetBattleAckG2C ack;
  ack.set_dbid(UInt64(5));
  ack.set_charid(Int64(6));
  receive(ack);
  EXPECT_EQ(pets().getBattlePetDBID(), fox.dbid());
  EXPECT_EQ(pets().getBattlePetActorID(), petServer().actor);
}

// Takes the wait from the config, so the test holds for another setting too. Requests are counted
// throughout: one in the town, where the pet stays in after its rest, a second by hand in the
// marsh, and a third that the client sends there by itself.
TEST_F(BattlePetTest, AFallenPetWaitsAndComesBackWhereTheMapAllows) {
  const double wait = ZQCommon::getSharedConfig()->fPetReviveTime;
  const ClientPetData fox = givePet();
  sendToBattle(fox);
  play("petdies");
  client->wait(0.4 * wait);
  // The progress runs from 1 down to 0, so after 0.4 of the wait 0.6 is left.
  EXPECT_NEAR(pets().getPetDeadProgress(), 0.6, 0.01);
  EXPECT_NEAR(control(kPanel, "slider_cd").GetSliderValue(), 0.6, 0.01);
  play("tap uimainrole button_pet_head");
  EXPECT_TRUE(toast("Your pet needs more rest."));
  client->wait(0.6 * wait + 1);
  EXPECT_EQ(pets().getPetDeadTime(), 0);
  EXPECT_FALSE(sees(kPanel, "slider_cd"));
  EXPECT_EQ(sent<SetBattleReqC2G>().size(), 1) << "not by itself in the town";

  goToMarsh();
  sendToBattle(fox);
  play("petdies");
  EXPECT_TRUE(toast("Your pet has fallen."));
  client->wait(wait + 1);
  EXPECT_EQ(sent<SetBattleReqC2G>().size(), 3);
  EXPECT_EQ(pets().getBattlePetDBID(), fox.dbid());

  play("petdies");
  // Stops half a second short, so the rest ends while the connection is down and the return has to
  // be made up for afterwards.
  client->wait(wait - 0.5);
  play("hiccup\nwait 10");
  EXPECT_EQ(pets().getBattlePetDBID(), fox.dbid()) << "the wait has ended without a connection";
}

TEST_F(BattlePetTest, ItKeepsUpWithItsOwner) {
  sendToBattle(givePet());
  const ZQVector2 start = actor()->getPos();
  play("world 18.5 11.5\nwait 5");
  EXPECT_GT((actor()->getPos() - start).length(), 4);
  EXPECT_LT((actor()->getPos() - ZQActorMain::Instance().getPos()).length(), 3.5);
}

// The offline pet must carry over what the record says. Of the three sockets set here only Marsh
// Fire becomes a skill: Thick Fur is passive and Pounce sits in a closed socket. Nip comes after
// it, though no socket set here holds it.
TEST_F(BattlePetTest, InAClientRunDungeonItIsMadeFromItsRecord) {
  ClientPetData fox = givePet({.seniority = 2, .stars = 6});
  fox.set_quality(3);
  fox.set_strengthlvl(1);
  setSocket(fox, 1, ThickFur, 1);
  setSocket(fox, 3, MarshFire, 2);
  setSocket(fox, 4, Pounce, 1, EPetSocketState::ePetSocket_Closed);
  update(fox);
  // Read before the hit points drop to 123, so that the current and the full value differ in the
  // check below.
  const int most = fox.hp();
  fox.set_hp(123);
  UpdatePetAckG2C hurt;
  hurt.add_petlist(fox);
  receive(hurt);
  sendToBattle(fox);
  goToDen();

  const ZQActorPet* pet = pets().getOfflinePet();
  ASSERT_TRUE(pet);
  EXPECT_EQ(actor(), pet);
  EXPECT_EQ(pet->getName(), "Reed Fox");
  EXPECT_EQ(
      (std::vector{pet->getHP(), pet->getHPMax(), pet->getQuality(), pet->getSeniority(), pet->getStarNum()}),
      (std::vector{123, most, 3, 2, 6}));
  EXPECT_EQ(pet->getOwnerID(), role().id);
  EXPECT_EQ(pet->getFactionID(), ZQActorMain::Instance().getFactionID());
  ASSERT_EQ(pet->getSkillCount(), 2);
  EXPECT_EQ(
      (std::vector{pet->getSkillID(1), pet->getSkillLevel(1), pet->getSkillID(2), pet->getSkillLevel(2)}),
      (std::vector<int>{MarshFire, 2, Nip, 1}));

  // The id is taken first because the pointer is no longer valid once the pet is removed.
  const std::int64_t id = pet->getID();
  pets().removeOfflinePet();
  EXPECT_FALSE(ZQActorManager::Instance().findActorByID(id));
  EXPECT_EQ(pets().getBattlePetActorID(), 0);
}

TEST_F(BattlePetTest, ThereItFightsTheSelectedEnemyAndCallsOutItsSkill) {
  sendToBattle(givePet({.level = 15}));
  goToDen();
  play("addmonster 312 6\nwait 1");
  const ZQActorMonster* found = ZQActorManager::Instance().findMonsterByCsvID(312);
  ASSERT_TRUE(found);
  const std::int64_t wolf = found->getID();
  play("meet Den Wolf\nawait uichatbubble Pounce! (level 1)\nwait 1");
  // Looked up again by id instead of keeping the pointer through the fight.
  const ZQActor* hit = ZQActorManager::Instance().findActorByID(wolf);
  EXPECT_LT(hit->getHP(), hit->getHPMax());
}

// The offline pet has a lower level than its record's 7. Comparing the two on an update would look
// like a rise, so the level effect must not play.
TEST_F(BattlePetTest, ThereAnUpdateOfItsRecordIsNoNewLevel) {
  const ClientPetData fox = givePet({.level = 7});
  sendToBattle(fox);
  goToDen();
  ASSERT_TRUE(pets().getOfflinePet());
  ASSERT_LT(pets().getOfflinePet()->getLevel(), 7);
  update(fox);
  EXPECT_EQ(HeadlessEffects::Instance().count("10063"), 0);
}

// Calling another pet in the den doesn't replace the one that is there. With its hit points at 1,
// the page of the later pet would show 1 if it read the actor instead of its own record.
TEST_F(BattlePetTest, ThereTheOneThatCameAlongFightsOnWhenAnotherIsCalled) {
  sendToBattle(givePet({.level = 7}));
  const ClientPetData later = givePet();
  goToDen();
  pets().getOfflinePet()->setHP(1);
  sendToBattle(later);
  uipetmain::Instance().show(uipetmain::Attr, later.dbid());
  settle();
  EXPECT_EQ(text("uipetattr", "text_hp"), formatText("%d/%d", later.hp(), later.hp()));
}

// The first visit makes an offline pet; the second, after the call back in the marsh, must not
// bring it back.
TEST_F(BattlePetTest, WithoutABattlePetTheDungeonHasNone) {
  sendToBattle(givePet());
  goToDen();
  goToMarsh();
  pets().reqCallBack();
  settle();
  goToDen();
  EXPECT_FALSE(pets().getOfflinePet());
  EXPECT_EQ(pets().getBattlePetActorID(), 0);
}

// Has no SetUp of its own that logs in, so a test can put a fighting pet on the server first.
class LoginWithPetTest : public PetTest {};

TEST_F(LoginWithPetTest, TheActorOfAPetThatFightsAlreadyIsFoundAndGrows) {
  startUp();
  ClientPetData fox = petServer().make({.level = 3});
  fox.set_position(EPetPosition::ePetPos_Battle);
  petServer().pets = {fox};
  logIn({.level = 15});
  ASSERT_EQ(pets().getBattlePetActorID(), petServer().actor);

  const auto effects = [] { return HeadlessEffects::Instance().count("10063"); };
  // The same level again is no rise. Only the step from 3 to 4 plays the effect, and it reaches
  // the actor and the portrait too.
  update(fox);
  EXPECT_EQ(effects(), 0);
  fox.set_level(4);
  update(fox);
  EXPECT_EQ(effects(), 1);
  EXPECT_EQ(ZQActorManager::Instance().findActorByID(petServer().actor)->getLevel(), 4);
  EXPECT_EQ(control("uimainrole", "text_petlevel").GetText(), "4");
}

}  // namespace
}  // namespace zq

/*
 * Calls the pet manager's growth requests without a dialog in between and checks three things: the
 * client's copy of the pet, the messages sent and the toasts. Calls are followed by settle() where
 * a test needs the answer applied, while answer() delivers a result that nobody asked for. The
 * second fixture deals with the choice to pay with bound gold, which is kept for several roles in
 * one string of the user configuration. Its tests load that string, draw a roster over it and save
 * it again.
 */
#include "PetTest.h"
#include "core/ZQConfig.h"
#include "login/ZQUserConfig.h"
#include "manor/ZQManor.h"
#include "pet/uipetmain.h"

namespace zq {
namespace {

using testing::HasSubstr;

class GrowthRequestsTest : public PetTest {
 protected:
  void SetUp() override {
    logIn({.level = 12});
    // The lamb comes first so that the pet under test is not the first of the roster. A request
    // that fell back to the first pet would change the lamb, and the checks on fox() would fail.
    givePet({.kind = Lamb});
    dbid = givePet().dbid();
  }
  // Looks the pet up at each call, so it shows the state after the latest answer. The pet must
  // still be in the roster, as the pointer is used unchecked.
  const ClientPetData& fox() const { return pets().getPetByDBID(dbid)->clientPetData; }
  // Takes an int and not an enum so that a test can also pass a result that no enum value covers,
  // such as 77 below.
  template <class Ack>
  void answer(int result) {
    Ack ack;
    ack.set_result(result);
    receive(ack);
  }

  UInt64 dbid;
};

TEST_F(GrowthRequestsTest, FoodFillsTheBarAndAFullPetIsStillOfferedIt) {
  play("give 1001 2\ngive 1002\ngive 1003 3");
  pets().reqUsePetExpItem(UInt64(5), Pie);
  pets().reqUsePetExpItem(dbid, Pie);
  settle();
  EXPECT_EQ(std::pair(fox().level(), fox().exp()), std::pair(4, 50));
  pets().reqAutoUsePetExpItem(dbid);
  settle();
  // Feeding stops at level 12, which is the level of the player in SetUp.
  EXPECT_EQ(std::pair(fox().level(), fox().exp()), std::pair(12, 650));
  EXPECT_THAT(screen("uinotification"), testing::Not(HasSubstr("outgrow")));
  pets().reqUsePetExpItem(dbid, Feast);
  EXPECT_TRUE(toast("Your pet cannot outgrow you."));
  // Three single requests make two messages: the one for id 5, which no pet has, is not sent,
  // while the Feast for the full pet is, and its refusal is the toast above.
  EXPECT_EQ(sent<UsePetExpItemReqC2G>().size(), 2);

  AddPetExpAckG2C ack;
  ack.set_dbid(dbid);
  // The value is the new total and not an amount to add: 650 becomes 77, not 727.
  ack.set_curexp(77);
  receive(ack);
  EXPECT_EQ(fox().exp(), 77);
}

TEST_F(GrowthRequestsTest, EachRequestGrowsThePetThatItNames) {
  play("give 1011 2\ngive 1014 2\ngive 1015 2");
  EXPECT_EQ(pets().getSumFruitGrowth(pets().getPetByDBID(dbid)), 0);
  pets().reqStrengthenPet(dbid);
  pets().reqUsePetFruit(dbid);
  EXPECT_TRUE(toast("Your pet has eaten the fruit."));
  pets().reqPetStarUp(dbid);
  EXPECT_TRUE(toast("Your pet has gained a star."));
  settle();
  EXPECT_EQ((std::vector{fox().strengthlvl(), fox().fruitstep(), fox().star()}), (std::vector{1, 1, 2}));
  EXPECT_EQ(sent<StrengthenPetReqC2G>().at(0).time(), 1);

  ZQPetData fed(petServer().make({}));
  // Growth adds up over the steps and then levels off: 3 steps give 100, and so do two billion. A
  // negative step counts as none.
  for (const auto& [steps, growth] : {std::pair(2, 50), {3, 100}, {2'000'000'000, 100}, {-1, 0}}) {
    fed.clientPetData.set_fruitstep(steps);
    EXPECT_EQ(pets().getSumFruitGrowth(&fed), growth) << steps;
  }
  EXPECT_EQ(pets().getSumFruitGrowth(nullptr), 0);
}

TEST_F(GrowthRequestsTest, ABookFromTheBagOpensTheHubAndThenTeachesTheSelectedPet) {
  giveItem(1203, 1);
  // The book is the last entry of the bag only because it was given just before.
  const UInt64 book = role().bag.back().guid();
  // No pet is selected yet, so this must send nothing; the check for that follows the way through
  // the bag.
  pets().reqLearnPetSkill(book);
  play(R"(tap uimainrole button_myself_head
          tap uipackage uilist_bag/[Book of Thick Fur]/button_item
          tap uiiteminfo button_1
          wait 1)");
  EXPECT_TRUE(isShown("uipetskill"));
  EXPECT_TRUE(sent<LearnPetSkillReqC2G>().empty());

  // Row 1 is the pet under test, since the lamb holds row 0.
  play("toggle uipetmain content_petlist/1/toggle_select on");
  pets().reqLearnPetSkill(book);
  EXPECT_TRUE(toast("Your pet has learnt the skill."));
  settle();
  // The index counts from 0, so this is the socket that setSocket would call 2.
  EXPECT_EQ(fox().skillinfo()[1].skillid(), ThickFur);
}

TEST_F(GrowthRequestsTest, APetInTrainingIsRefusedSomeThingsOnly) {
  // The entry is written straight into the client's list, so the pet counts as training without
  // any message.
  ZQManor::Instance().listPetTrain[1] = {.dbid = dbid, .begintime = 1};
  // Learning a skill names only the book and takes the hub's selection as its pet. Without this
  // line that request would not be about the pet in training.
  uipetmain::Instance().show(uipetmain::Skill, dbid);
  settle();
  pets().reqRemovePet(dbid);
  pets().reqSetBattle(dbid);
  pets().reqStrengthenPet(dbid);
  pets().reqLearnPetSkill(UInt64(5));
  pets().reqRebirthPet(dbid, false);
  EXPECT_TRUE(toast("That pet is in training."));
  // Counts cannot be negative, so a sum of 0 proves that none of the five requests went out.
  EXPECT_EQ(sent<RemovePetReqC2G>().size() + sent<SetBattleReqC2G>().size() +
                sent<StrengthenPetReqC2G>().size() + sent<LearnPetSkillReqC2G>().size() +
                sent<RebirthPetReqC2G>().size(),
            0);

  pets().reqUsePetExpItem(dbid, Pie);
  pets().reqLevelUpPetSkill(dbid, 1);
  pets().reqUsePetFruit(dbid);
  pets().reqPetStarUp(dbid);
  settle();
  EXPECT_EQ(sent<UsePetExpItemReqC2G>().size() + sent<LevelUpPetSkillReqC2G>().size() +
                sent<UsePetFruitReqC2G>().size() + sent<PetStarUpReqC2G>().size(),
            4);
}

TEST_F(GrowthRequestsTest, RefusalsAreTold) {
  answer<LearnPetSkillAckG2C>(EPetRaiseResult::ePetRaise_SkillKnown);
  EXPECT_TRUE(toast("Your pet knows that skill already."));
  answer<LevelUpPetSkillAckG2C>(EPetRaiseResult::ePetRaise_MaxSkillLevel);
  EXPECT_TRUE(toast("The skill is at its highest level."));
  answer<PetStarUpAckG2C>(EPetBreedResult::ePetBreedResult_MaxStar);
  EXPECT_TRUE(toast("This pet has all its stars."));
  answer<UsePetFruitAckG2C>(EPetFruitResult::ePetAddHole_LackLevel);
  EXPECT_TRUE(toast("Your pet is not ready for this fruit."));
  answer<UsePetFruitAckG2C>(EPetFruitResult::ePetAddHole_LackItem);
  EXPECT_TRUE(toast("You lack the fruit."));

  // Gives the toasts above time to leave the screen. If one vanished after the snapshot, the
  // comparison below would fail for the wrong reason.
  client->wait(15);
  const std::string quiet = screen("uinotification");
  // An unknown result and a failed strengthening add no toast; the strengthening dialog shows a
  // failure by an effect of its own.
  answer<UsePetFruitAckG2C>(77);
  answer<StrengthenPetAckG2C>(EPetRaiseResult::ePetRaise_Fail);
  EXPECT_EQ(screen("uinotification"), quiet);
}

TEST_F(GrowthRequestsTest, ARebirthIsHeldUntilAnyAnswerToApplyingIt) {
  pets().reqRebirthPet(dbid, false);
  EXPECT_TRUE(toast("You lack the items."));
  EXPECT_FALSE(pets().getRebirthDBID());

  // Pays for both rebirths of this test, which are asked for with the flag set to true. The
  // request above, with false, was refused for lack of items.
  giveItem(3, 120);
  pets().reqRebirthPet(dbid, true);
  settle();
  // An answer about another pet must not displace the roll that is held.
  RebirthPetAckG2C stranger;
  stranger.set_dbid(UInt64(5));
  receive(stranger);
  EXPECT_EQ(pets().getRebirthDBID(), dbid);
  // The roll is kept apart from the pet: quality 2 waits while the pet still has 1.
  EXPECT_EQ(std::pair(fox().quality(), pets().getRebirthData()->quality()), std::pair(1, 2));
  pets().reqSetPetRebirthData();
  EXPECT_TRUE(toast("Your pet is reborn."));
  settle();
  EXPECT_EQ(fox().quality(), 2);
  EXPECT_FALSE(pets().getRebirthDBID() || pets().getRebirthData());

  pets().reqRebirthPet(dbid, true);
  settle();
  ASSERT_TRUE(pets().getRebirthDBID());
  // A refusal clears the held roll as well, for otherwise the client would go on offering one that
  // the server does not have.
  answer<SetPetRebirthDataAckG2C>(ESetPetRebirth::eSetPetRebirth_NoData);
  EXPECT_TRUE(toast("There is no rebirth to take."));
  EXPECT_FALSE(pets().getRebirthDBID());
}

TEST_F(GrowthRequestsTest, ASkillIsDescribedWithTheValuesOfItsLevel) {
  ZQConfig::Instance().strColorSkillParam = "00FF00FF";
  EXPECT_EQ(pets().getPetSkillDescription(Pounce, 2),
            "Leaps at an enemy for <color=#00FF00FF>160</color> % of its attack.");
  EXPECT_EQ(pets().getPetSkillDescription(ThickFur, 3),
            "Raises HP by <color=#00FF00FF>150</color> and by <color=#00FF00FF>6</color> %.");
  // Neither pair of skill and level has a row, so each gives an empty text and a line in the log.
  EXPECT_EQ(pets().getPetSkillDescription(Pounce, 4) + pets().getPetSkillDescription(Nip, 1), "");
  EXPECT_EQ(logged("21011, level 4, has no row in petskilllevelup") + logged("21001, level 1"), 2);
}

class LockGoldChoiceTest : public PetTest {
 protected:
  void SetUp() override { logIn(); }
  static std::string own() { return std::to_string(role().id) + ":"; }
  static std::string saved() { return ZQUserConfig::Instance().getCostGoldPetIDs(); }
  // As the hub does.
  static void draw(const std::vector<UInt64>& roster) {
    // Starts a new round. Chosen pets that are not judged after it drop out of the choice, so this
    // must come before the loop.
    pets().beginJudgeCostPetID();
    for (const UInt64& dbid : roster) pets().judgeCostGoldPetID(dbid);
  }
};

TEST_F(LockGoldChoiceTest, AChoiceOutlastsTheHubAndOneSwitchedOffStaysOff) {
  // Both halves of the first id have their top bit set, so they would come out negative if they
  // were written as signed 32-bit numbers.
  const UInt64 big(0xFFFFFFFE, 0x80000000), small(1, 2);
  pets().deserializeCostGoldPetIDs();
  pets().serializeCostGoldPetIDs();
  EXPECT_EQ(saved(), own());

  pets().deserializeCostGoldPetIDs();
  // The id added twice is saved once, at its first place.
  for (const UInt64& dbid : {big, small, big}) pets().addJudgeCostPetID(dbid);
  pets().serializeCostGoldPetIDs();
  EXPECT_EQ(saved(), own() + "4294967294,2147483648;1,2");

  pets().reset();
  pets().deserializeCostGoldPetIDs();
  draw({big, small});
  EXPECT_TRUE(pets().containJudgeCostPetID(big));
  // The saved string still lists this pet, so the second draw also proves that drawing does not
  // read the string again.
  pets().removeJudgeCostPetID(big);
  draw({big, small});
  EXPECT_FALSE(pets().containJudgeCostPetID(big));
  pets().serializeCostGoldPetIDs();
  EXPECT_EQ(saved(), own() + "1,2");
}

TEST_F(LockGoldChoiceTest, BrokenPiecesFarRolesAndGonePetsFallAway) {
  ZQConfig::Instance().iPetHoleMaxNum = 5;
  // Groups are split by '-', role and pets by ':', pets by ';' and the halves of an id by ','. Of
  // role 7 only two pieces survive: 4294967297 does not fit in 32 bits while 4294967295 just does,
  // and 6,6 is well formed but the sixth piece where the maximum is 5.
  ZQUserConfig::Instance().setCostGoldPetIDs("7:1,1;x,2;3;4294967297,4;4294967295,5;6,6-no:1,1-" + own() +
                                             "2,2;3,3-8:1,1:2-9:1,1");
  pets().deserializeCostGoldPetIDs();
  // Leaves out 2,2, which therefore falls away as a pet that is gone. Drawing 1,1 does not choose
  // it for this role, as only role 7 has it.
  draw({UInt64(1, 1), UInt64(3, 3)});
  pets().serializeCostGoldPetIDs();
  EXPECT_EQ(saved(), own() + "3,3-7:1,1;4294967295,5");
}

}  // namespace
}  // namespace zq

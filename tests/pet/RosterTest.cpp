/*
 * Exercises the player's list of pets and what depends on it: the battle pet, name plates, slots
 * and badges. State comes in two ways, as messages handed straight to the client with receive, and
 * as requests or script lines that the pet server answers. An answer isn't there at once, which is
 * why settle stands between a request and the checks that need its result. Those checks read the
 * pet manager, the actor on the field, the conditions in ZQRPManager or the text on the screen.
 */
#include "PetTest.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPet.h"
#include "pet/ZQCsvPet.h"
#include "sample/servers/SampleWorld.h"
#include "shared/ZQRPManager.h"

namespace zq {
namespace {

using testing::HasSubstr;
using testing::Not;

class RosterTest : public PetTest {
 protected:
  void SetUp() override { logIn({.level = 30}); }

  // Joins the names in list order, so one comparison catches a missing, extra, doubled or
  // misplaced pet. The strength level is part of a name: 3 turns "Reed Fox" into "Reed Fox +3".
  static std::string names() {
    std::string all;
    for (const ZQPetData* pet : pets().getPetDataList()) all += pet->getName() + ";";
    return all;
  }
  // Needs a pet on the field, so sendToBattle comes first: the found actor is dereferenced and
  // cast unchecked. It is looked up anew at each call.
  static ZQActorPet& actor() {
    return static_cast<ZQActorPet&>(*ZQActorManager::Instance().findActorByID(petServer().actor));
  }
  // Asks whether a condition is met, while has asks only whether it is registered. A skill that
  // could be raised but can't be paid for yet answers true to has and false to lit.
  static bool lit(int system, std::int64_t id) {
    return ZQRPManager::Instance().checkCondition(system, id, true);
  }
  static bool has(int system, std::int64_t id) {
    return ZQRPManager::Instance().getCondition(system, id) != nullptr;
  }
};

TEST_F(RosterTest, TheListReplacesWhatWasThereAndAResetEmptiesIt) {
  givePet({.kind = Lamb});
  // These two are made but not given, so they can reach the client only through the list below,
  // and the lamb must vanish because the list lacks it.
  ClientPetData fox = petServer().make({.kind = Fox}), crane = petServer().make({.kind = Crane});
  fox.set_petpower(700);
  fox.set_strengthlvl(3);
  crane.set_petpower(400);
  crane.set_position(EPetPosition::ePetPos_Battle);
  ClientPetData stranger;
  stranger.set_petid(999);
  stranger.set_name("Stranger");
  PetListAckG2C list;
  for (const ClientPetData& pet : {crane, fox, stranger}) list.add_petdata(pet);
  list.set_availableholenum(5);
  list.set_rebirthdbid(fox.dbid());
  list.mutable_rebirthdata().set_quality(4);
  receive(list);

  EXPECT_EQ(names(), "Mist Crane;Reed Fox +3;Stranger;");
  // The strongest pet is neither the first in the list nor the one in battle, so 700 can only come
  // from comparing them all.
  EXPECT_EQ(pets().getMaxFightPower(), 700);
  EXPECT_EQ(pets().iAvailableHoleNum, 5);
  EXPECT_TRUE(pets().hasPet(Crane));
  // The lamb was replaced, 999 is the stranger's kind, which doesn't count as owned although its
  // record is listed, and the empty optional names no kind.
  for (const std::optional<int> kind : {std::optional<int>(Lamb), {999}, {}})
    EXPECT_FALSE(pets().hasPet(kind));
  EXPECT_EQ(pets().getPetByDBID(UInt64(0, fox.dbid().getL())), nullptr) << "both halves count";
  EXPECT_EQ(pets().getBattlePetDBID(), crane.dbid());
  EXPECT_EQ(pets().getRebirthDBID(), fox.dbid());
  EXPECT_EQ(pets().getRebirthData()->quality(), 4);
  EXPECT_THAT(screen("uimainrole"), HasSubstr("<head_crane>"));

  pets().reset();
  pets().forgetRole();
  EXPECT_EQ(pets().getPetCount() + pets().getMaxFightPower() + pets().iAvailableHoleNum, 0);
  EXPECT_FALSE(pets().getBattlePetDBID() || pets().getLastBattleDBID() || pets().getRebirthDBID());
  // The rebirth fields are never set in this message, and reading them must not produce a zero id
  // or a default record.
  receive(PetListAckG2C());
  EXPECT_FALSE(pets().getRebirthDBID() || pets().getRebirthData()) << "absent is not zero";
}

TEST_F(RosterTest, AttributesAreFoundByTypeAndPositionsAreChecked) {
  ClientPetData record;
  for (const auto& [type, value] :
       {std::pair(ECharAttr::CharAttr_Hit, 17), {ECharAttr::CharAttr_MaxHP, 300}}) {
    // Held by value, yet what is set here has to reach record, or the lookups below would find
    // nothing.
    PetAttrData attr = record.add_attrdata();
    attr.set_attrtype(type);
    attr.set_attrvalue(value);
  }
  ZQPetData pet(record);
  // Asked in the opposite order to the one they were added in, so a lookup by index would fail. A
  // type the record lacks gives 0.
  EXPECT_EQ(pet.getAttr(ECharAttr::CharAttr_MaxHP), 300);
  EXPECT_EQ(pet.getAttr(ECharAttr::CharAttr_Hit), 17);
  EXPECT_EQ(pet.getAttr(ECharAttr::CharAttr_MaxMP), 0);
  // The valid position goes first: if Max or -1 were accepted afterwards, it would overwrite
  // Battle in the record, which setPosition writes through to.
  for (const int position : {int{EPetPosition::ePetPos_Battle}, int{EPetPosition::ePetPos_Max}, -1})
    pet.setPosition(position);
  EXPECT_EQ(record.position(), EPetPosition::ePetPos_Battle);
}

TEST_F(RosterTest, AnEggHatchesAndASlotIsBought) {
  givePet({.kind = Lamb});
  play(R"(give 1102
          wait 0.2
          tap uimainrole button_myself_head
          tap uipackage uilist_bag/[Mist Crane Egg]/button_item
          tap uiiteminfo button_1)");
  EXPECT_TRUE(toast("Mist Crane has joined you."));
  EXPECT_EQ(names(), "Hill Lamb;Mist Crane;");

  giveItem(3, 50);
  pets().reqOpenPetHole();
  settle();
  EXPECT_EQ(pets().iAvailableHoleNum, 5);
}

TEST_F(RosterTest, AnUpdateReplacesKnownRecordsOnly) {
  givePet({.kind = Lamb});
  ClientPetData fox = givePet({.kind = Fox});
  fox.set_name("Ember");
  UpdatePetAckG2C msg;
  // The client has never been given this crane. It stands before the fox so that skipping an
  // unknown record must not end the loop over the rest.
  msg.add_petlist(petServer().make({.kind = Crane}));
  msg.add_petlist(fox);
  receive(msg);
  EXPECT_EQ(names(), "Hill Lamb;Ember;");
}

TEST_F(RosterTest, ReleasingTheBattlePetLeavesNoTraceOfIt) {
  const ClientPetData lamb = givePet({.kind = Lamb}), fox = givePet({.kind = Fox});
  givePet({.kind = Crane});
  sendToBattle(fox);
  pets().reqRemovePet(fox.dbid());
  EXPECT_TRUE(toast("You cannot afford the parting."));
  EXPECT_EQ(pets().getPetCount(), 3);

  // Two gifts have to cover both releases that follow, the lamb's and the fox's.
  giveItem(PartingGift, 2);
  pets().reqRemovePet(lamb.dbid());
  EXPECT_TRUE(toast("Your pet has gone its own way."));
  // Releasing another pet must leave the battle pet and its badge alone. Seeing the badge here
  // also gives its absence further down a meaning.
  EXPECT_EQ(pets().getBattlePetDBID(), fox.dbid());
  EXPECT_TRUE(has(RPSystem::PetSkillLevelup, Pounce));

  pets().reqRemovePet(fox.dbid());
  settle();
  EXPECT_EQ(names(), "Mist Crane;");
  EXPECT_FALSE(pets().getBattlePetDBID() || pets().getLastBattleDBID());
  EXPECT_EQ(pets().getBattlePetActorID(), 0);
  EXPECT_FALSE(has(RPSystem::PetSkillLevelup, Pounce));
  EXPECT_FALSE(sees("uimainrole", "group_pet"));
}

TEST_F(RosterTest, ANewNameReachesTheRecordAndThePlateButNotAsMarkup) {
  const ClientPetData fox = givePet();
  sendToBattle(fox);
  pets().reqChangeName(fox.dbid(), "Ember");
  settle();
  EXPECT_EQ(names(), "Ember;");
  EXPECT_THAT(screen("uiactorhead"), HasSubstr("I Ember"));

  BattlePetChangeNameAckG2C ack;
  ack.set_name("<b>Ash");
  // The message names an actor, not a dbid. Only the pet's own plate may change: Linnet keeps her
  // name though the message was addressed to her as well.
  for (const std::int64_t id : {petServer().actor, SampleWorld::kLinnet, std::int64_t{77}}) {
    ack.set_charid(Int64(id));
    receive(ack);
  }
  EXPECT_THAT(screen("uiactorhead"),
              testing::AllOf(HasSubstr("Ash"), Not(HasSubstr("<b>")), HasSubstr("Linnet")));
}

TEST_F(RosterTest, NorAreTheNamesOnItsOwnersPlateMarkup) {
  ZQActorMain& owner = ZQActorMain::Instance();
  // Each of the three names carries its own tag, and the check covers the whole screen, so a
  // single one shown raw fails the test.
  owner.setName("<b>Ash");
  LeagueTitle league;
  league.set_leaguename("<b>Elms");
  owner.setLeagueTitle(league);
  owner.setSpouseName("<b>Oak");
  settle();
  EXPECT_THAT(screen("uiactorhead"),
              testing::AllOf(HasSubstr("Ash"), HasSubstr("Elms"), HasSubstr("Oak"), Not(HasSubstr("<b>"))));
}

TEST_F(RosterTest, ANoticeChangesTheLevelOrWhatElseItHas) {
  sendToBattle(givePet({.level = 4, .seniority = 2, .stars = 3}));
  // The vectors below list level, quality, strength level, stars and seniority, in that order.
  const auto looks = [] {
    return std::vector{actor().getLevel(), actor().getQuality(), actor().getStrengthLvl(),
                       actor().getStarNum(), actor().getSeniority()};
  };
  PetChangeNtfG2C ntf;
  ntf.set_petid(Int64(petServer().actor));
  // While a level is present it is the only thing taken: 4 becomes 9, but quality stays 1 and
  // strength 0 although both are set.
  ntf.set_level(9);
  ntf.set_quality(4);
  ntf.set_strengthlvl(5);
  receive(ntf);
  EXPECT_EQ(looks(), (std::vector{9, 1, 0, 3, 2}));
  // Without a level the other fields count, and those still unset, stars and seniority, keep their
  // 3 and 2 instead of falling to 0.
  ntf.clear_level();
  receive(ntf);
  EXPECT_EQ(looks(), (std::vector{9, 4, 5, 3, 2}));
  ntf.set_starnum(7);
  ntf.set_seniority(3);
  receive(ntf);
  EXPECT_EQ(looks(), (std::vector{9, 4, 5, 7, 3}));
  EXPECT_THAT(screen("uiactorhead"),
              testing::AllOf(HasSubstr("III Reed Fox 7 stars"), HasSubstr("Peerless")));

  // The wolf is an actor too, but not a pet, so the notice must pass it by.
  ntf.set_petid(Int64(SampleWorld::kWolf));
  ntf.set_level(99);
  receive(ntf);
  EXPECT_NE(ZQActorManager::Instance().findActorByID(SampleWorld::kWolf)->getLevel(), 99);
}

TEST_F(RosterTest, SkillBadgesFollowTheLastBattlePetsOpenSockets) {
  const ClientPetData fox = givePet();
  setSocket(fox, 1, Pounce, 2);
  setSocket(fox, 2, ThickFur, 3);
  setSocket(fox, 4, MarshFire, 1, EPetSocketState::ePetSocket_Closed);
  update(fox);
  EXPECT_FALSE(has(RPSystem::PetSkillLevelup, Pounce));
  sendToBattle(fox);
  // The pet is no longer on the field from here on, yet its badges remain, because they follow the
  // last battle pet.
  pets().reqCallBack();
  EXPECT_FALSE(has(RPSystem::PetSkillLevelup, ThickFur)) << "at its top level";
  EXPECT_FALSE(has(RPSystem::PetSkillLevelup, MarshFire));
  // Raising Pounce from level 2 takes 3 notes and 600 of currency 1: two notes leave the badge
  // dark, the third lights it.
  giveItem(Notes, 2);
  EXPECT_FALSE(lit(RPSystem::PetSkillLevelup, Pounce));
  giveItem(Notes, 1);
  EXPECT_TRUE(lit(RPSystem::PetSkillLevelup, Pounce));
  play("take 1 1901\nwait 0.2");
  EXPECT_FALSE(lit(RPSystem::PetSkillLevelup, Pounce)) << "599 of 600";

  // Brings the purse back to exactly 600. The raise takes Pounce to 3, its top level, so its
  // condition must disappear altogether, not just go dark.
  giveItem(1, 1);
  pets().reqLevelUpPetSkill(fox.dbid(), 1);
  EXPECT_TRUE(toast("The skill has grown."));
  settle();
  EXPECT_FALSE(has(RPSystem::PetSkillLevelup, Pounce)) << "the record came after the answer";
}

TEST_F(RosterTest, EachPetOfAKindToReleaseHasItsBadge) {
  const auto id = [](const ClientPetData& pet) { return Int64(pet.dbid()).value(); };
  const ClientPetData first = givePet({.kind = Turtle}), fox = givePet(), second = givePet({.kind = Turtle});
  // A turtle's release needs two gifts. With two in the bag both turtles light up, since each
  // condition is judged by itself and keyed by dbid, not by kind.
  giveItem(PartingGift, 1);
  EXPECT_FALSE(lit(RPSystem::PetSetFree, id(first)));
  giveItem(PartingGift, 1);
  EXPECT_TRUE(lit(RPSystem::PetSetFree, id(first)) && lit(RPSystem::PetSetFree, id(second)));
  EXPECT_FALSE(has(RPSystem::PetSetFree, id(fox)));
  pets().reqRemovePet(first.dbid());
  settle();
  EXPECT_FALSE(has(RPSystem::PetSetFree, id(first)));
  EXPECT_TRUE(has(RPSystem::PetSetFree, id(second)));
}

}  // namespace
}  // namespace zq

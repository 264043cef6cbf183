/*
 * Tests the breeding dialog uipetbirth in its two modes: alone, with both parents the player's
 * own, and in a team, where mate() plays the other side. pick() chooses from the list, marks()
 * tells which rows are chosen, and the buttons lock or commit. The request for a birth may go out
 * only when both sides stand committed, so the tests commit and withdraw in different orders and
 * count what was sent. A birth ends with the hub open on the player's first or own parent.
 */
#include "PetTest.h"
#include "manor/ZQManor.h"
#include "pet/uipetbirth.h"
#include "pet/uipetmain.h"

namespace zq {
namespace {

class BreedingTest : public PetTest {
 protected:
  BreedingTest() {
    logIn({.level = 40});
    // Room enough for the pets and their young; a test that wants a full house lowers it.
    petServer().holes = 8;
  }
  void open(const std::string& mode) {
    play("breed " + mode);
    settle();
  }
  void tap(const std::string& path) {
    play("tap uipetbirth " + path);
    settle();
  }
  void pick(int row) { tap("content_petlist/" + std::to_string(row) + "/button_pethead"); }
  void mate(const std::string& step) {
    play("mate " + step);
    settle();
  }
  static std::string text(const std::string& path) { return control("uipetbirth", path).GetText(); }
  // One character for each row in list order, x for a chosen one: "x---x-" means rows 0 and 4 of
  // six.
  static std::string marks() {
    std::string marks;
    for (const auto& row : control("uipetbirth", "content_petlist").items())
      marks += row->child("image_birth")->IsActive() ? 'x' : '-';
    return marks;
  }
};

// Seven pets are given but six rows appear, because the one of seniority 2 isn't listed. So row 1
// is the lamb, row 2 the fighting pet and row 3 the one in training.
TEST_F(BreedingTest, OnlyTwoFreePetsOfOneKindAndTheFirstGenerationAreChosen) {
  givePet({.level = 7});
  givePet({.seniority = 2});
  givePet({.kind = Lamb});
  sendToBattle(givePet());
  ZQManor::Instance().listPetTrain[1] = {.dbid = givePet().dbid(), .begintime = 1};
  givePet();
  givePet();
  open("single");
  EXPECT_EQ(text("content_petlist/0/text_petlevel"), "Lv 7");
  EXPECT_TRUE(sees("uipetbirth", "content_petlist/2/text_fighting"));
  EXPECT_TRUE(sees("uipetbirth", "content_petlist/3/text_training"));
  pick(0);
  for (const auto& [row, refusal] :
       {std::pair{1, "of one kind"}, {2, "Call that pet back"}, {3, "in training"}}) {
    pick(row);
    EXPECT_TRUE(toast(refusal)) << refusal;
  }
  EXPECT_EQ(marks(), "x-----");
  pick(4);
  pick(5);
  EXPECT_TRUE(toast("Two parents"));
  EXPECT_EQ(marks(), "x---x-");
  // Picking a chosen pet again lets it go. The other parent stays, so the lamb is still refused as
  // being of another kind.
  pick(0);
  EXPECT_FALSE(sees("uipetbirth", "group_pet1"));
  pick(1);
  EXPECT_EQ(marks(), "----x-");

  tap("button_close");
  EXPECT_EQ(sent<MultiPetBreedCancelReqC2G>().size(), 1u);
  EXPECT_FALSE(isShown("uipetbirth"));
}

// The pets are given in the reverse order of their roles: row 1 is picked first and becomes the
// first parent. The offspring's range appears once both are there and starts from the better one:
// 4 and 3 stars give 4 to 6.
TEST_F(BreedingTest, AloneTheRequestGoesWhenBothAreCommittedAndTheHubOpensOnTheFirst) {
  const ClientPetData second = givePet({.stars = 3}), first = givePet({.stars = 4});
  open("single");
  pick(1);
  EXPECT_EQ(text("group_pet1/text_birthstar"), "");
  pick(0);
  EXPECT_EQ(text("group_pet1/text_birthstar"), "Offspring: 4 to 6 stars");
  EXPECT_EQ(text("group_pet2/text_playername"), "Owner: Heron");
  const std::string one = "group_pet1/group_birth_single/button_birth_single";
  const std::string two = "group_pet2/group_birth_single/button_birth_single";
  tap(one);
  EXPECT_EQ(text(one + "/text"), "Withdraw");
  tap(one);
  // The first parent has been withdrawn by now, so at no moment were both committed and nothing
  // may be sent.
  tap(two);
  EXPECT_TRUE(sent<SinglePetBreedReqC2G>().empty());

  // Two pets fill two places, so the young one has no room. The refusal clears both choices, and
  // with three places it works.
  petServer().holes = 2;
  tap(one);
  EXPECT_TRUE(toast("no room"));
  EXPECT_EQ(marks(), "--");

  petServer().holes = 3;
  pick(1);
  pick(0);
  tap(one);
  tap(two);
  const auto requests = sent<SinglePetBreedReqC2G>();
  ASSERT_EQ(requests.size(), 2u);
  // Index 0 is the request that was refused for lack of room.
  EXPECT_EQ(requests[1].dbid1(), first.dbid());
  EXPECT_EQ(requests[1].dbid2(), second.dbid());
  EXPECT_TRUE(toast("is born"));
  EXPECT_FALSE(isShown("uipetbirth"));
  EXPECT_EQ(uipetmain::Instance().getSelectedPetDBID(), first.dbid());
}

TEST_F(BreedingTest, InATeamEachSideLocksCommitsAndMayStepBack) {
  givePet();
  const ClientPetData own = givePet({.stars = 5});
  const std::string lock = "group_pet1/group_birth_team/button_lock_team";
  const std::string birth = "group_pet1/group_birth_team/button_birth_team";
  const std::string mine = "group_pet1/group_birth_team/text_waiting";
  const std::string theirs = "group_pet2/group_birth_team/text_waiting";
  open("team");
  pick(0);
  pick(1);
  EXPECT_FALSE(control("uipetbirth", birth).isEnabled());
  tap(lock);
  // The second tap unlocks and also drops the choice, so the pet has to be picked again. While the
  // lock holds, another pick changes nothing.
  tap(lock);
  EXPECT_EQ(marks(), "--");
  pick(1);
  tap(lock);
  pick(0);
  EXPECT_EQ(marks(), "-x");
  // Locking alone isn't enough: committing has to wait until the teammate has locked as well.
  tap(birth);
  EXPECT_TRUE(toast("Wait until"));
  EXPECT_TRUE(sent<MultiPetBreedCommitReqC2G>().empty());

  mate("lock");
  EXPECT_EQ(text("group_pet2/text_playername"), "Owner: Linnet");
  EXPECT_EQ(text("group_pet1/text_birthstar"), "Offspring: 5 to 7 stars");
  tap(birth);
  EXPECT_EQ(text(mine), "Confirmed");
  EXPECT_FALSE(control("uipetbirth", lock).isEnabled());
  // The same button takes the commitment back and leaves the pet locked.
  tap(birth);
  EXPECT_EQ(text(mine), "Locked");
  tap(birth);
  // When the teammate unlocks, the player's commitment falls with it, since it was given for a pet
  // that is gone from the dialog. His own lock stays.
  mate("unlock");
  EXPECT_TRUE(toast("Confirm again"));
  EXPECT_EQ(text(mine), "Locked");
  EXPECT_FALSE(sees("uipetbirth", "group_pet2"));

  mate("lock");
  mate("commit");
  EXPECT_EQ(text(theirs), "Your teammate has confirmed.");
  mate("uncommit");
  EXPECT_EQ(text(theirs), "Your teammate has locked this pet.");
  mate("commit");
  tap(birth);
  EXPECT_EQ(pets().getPetCount(), 3);
  EXPECT_EQ(uipetmain::Instance().getSelectedPetDBID(), own.dbid());
}

// The teammate's texts come from outside, so tags must not act as markup, nor %s as a format.
TEST_F(BreedingTest, ATeammatesWordsAreNoMarkupAndEitherSideCancels) {
  givePet({.stars = 9});
  open("team");
  pick(0);
  ClientPetData theirs = petServer().make({.stars = 10});
  theirs.set_name("<b>Rex</b>");
  MultiPetBreedTargetLockNtfG2C ntf;
  ntf.set_petdata(theirs);
  ntf.set_targetname("<b>%s</b>");
  receive(ntf);
  EXPECT_THAT(text("group_pet2/text_petname"), testing::HasSubstr("Rex"));
  EXPECT_THAT(screen("uipetbirth"), testing::Not(testing::HasSubstr("<b>")));
  // The better parent has 10 stars, and the upper end stops at 10 instead of reaching 12.
  EXPECT_EQ(text("group_pet2/text_birthstar"), "Offspring: 10 to 10 stars");
  EXPECT_TRUE(sees("uipetbirth", "group_pet2/fx_ui_petstar_2"));

  MultiPetBreedLockAckG2C refusal;
  refusal.set_result(EPetBreedResult::ePetBreedResult_InManor);
  receive(refusal);
  EXPECT_TRUE(toast("in training"));
  // A refused lock must leave the button ready for another try.
  EXPECT_EQ(text("group_pet1/group_birth_team/button_lock_team/text"), "Lock");

  mate("cancel");
  EXPECT_TRUE(toast("Your teammate has called"));
  EXPECT_FALSE(isShown("uipetbirth"));
  open("team");
  EXPECT_FALSE(sees("uipetbirth", "group_pet2"));
  tap("button_close");
  EXPECT_TRUE(toast("You have called"));
}

}  // namespace
}  // namespace zq

/*
 * Plays the skill page of the pet window, the skill tip and the window that lists books and eggs.
 * A test sets purse, bag and pets, opens the page, taps through the script and reads the controls
 * back. No server raises or teaches anything here: requests are only collected for sent, and the
 * test itself supplies the new record with update. Pets are selected by an index from 0, while
 * sockets are numbered from 1 in button names and requests.
 */
#include "pet/PetHubTest.h"
#include "pet/uipetegg.h"
#include "pet/uipetskilltip.h"
#include "protocol/player_protocol.h"

namespace zq {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

// For the wording of texts that carry markup between the words; HasSubstr looks at the raw text,
// codes included. The empty description lets the failure message be built from the matcher's name
// and argument.
MATCHER_P(Shows, words, "") { return HeadlessUI::shows(arg, words); }

class PetSkillPageTest : public PetHubTest {
 protected:
  // The pets must be owned before the page is shown, as it opens on the first of them.
  void open(const std::vector<Pet>& pets) {
    own(pets);
    hub().show(uipetmain::Skill);
  }
  void tap(const std::string& button) { play("tap uipetskill " + button + "\nwait 0.2"); }
  // Hides the two-argument text of the base class, so the other dialogs are read through
  // PetHubTest::text.
  static std::string text(const std::string& path) { return PetHubTest::text("uipetskill", path); }
  static bool effectPlays() { return sees("uipetskill", "group_effect_skillinfo"); }

  // Puts each row into one string, in the order shown: icon, count, then a word for each mark or
  // button that is visible, as in "icon_item_1201 2 learned use". Comparing the strings checks
  // sorting and buttons together.
  static std::vector<std::string> listed() {
    std::vector<std::string> rows;
    for (int row = 0; row < control("uipetegg", "list_petegg").rowCount(); ++row) {
      const std::string cell = "list_petegg/" + std::to_string(row) + "/";
      rows.push_back(control("uipetegg", cell + "image_icon").image() + " " +
                     PetHubTest::text("uipetegg", cell + "text_num") +
                     (sees("uipetegg", cell + "image_learned") ? " learned" : "") +
                     (sees("uipetegg", cell + "button_item") ? " use" : "") +
                     (sees("uipetegg", cell + "button_source") ? " find" : ""));
    }
    return rows;
  }
};

TEST_F(PetSkillPageTest, ThePanelShowsTheChosenSocketAndFollowsBagAndPurse) {
  setPurse(450);
  setItemCount(kNotes, 1);
  open({{.id = 1, .sockets = {{kPounce, 2}, {kFur, 3}, {}}}, {.id = 2, .sockets = {{kFire, 1}, {kFur, 1}}}});
  EXPECT_EQ(text("text_skillname"), "Pounce");
  EXPECT_EQ(text("group_petskill/text_skilllevel"), "2");
  EXPECT_EQ(control("uipetskill", "group_petskill/image_petskill_icon").image(), "skill_21011");
  EXPECT_THAT(text("text_skillinfo"), AllOf(Shows("for 160 %"), HasSubstr("424242FF")));
  EXPECT_THAT(text("text_nextlevelinfo"), Shows("for 170 %"));
  EXPECT_EQ(text("text_needmoneynum"), "600");
  EXPECT_EQ(text("text_havemoneynum"), "450");
  EXPECT_THAT(text("group_item/text_num"), HasSubstr("1/3"));
  // The page stays open while purse and bag change, so it has to refresh by itself.
  MoneyNtfG2C purse;
  purse.set_money(UInt64(700));
  receive(purse);
  setItemCount(kNotes, 5);
  settle();
  EXPECT_EQ(text("text_havemoneynum"), "700");
  // Compared whole, unlike the 1/3 above: with enough notes there is nothing around the numbers.
  EXPECT_EQ(text("group_item/text_num"), "5/3");

  tap("button_petskill3");
  for (const char* hidden : {"group_petskill", "group_item", "text_needmoneynum"})
    EXPECT_FALSE(sees("uipetskill", hidden)) << hidden;
  tap("button_petskill2");
  EXPECT_THAT(text("text_nextlevelinfo"), HasSubstr("There is nothing more to learn."));
  // Both pets have Thick Fur in the second socket, so a choice carried over from the first pet
  // would show that name instead.
  select(1);
  EXPECT_EQ(text("text_skillname"), "Marsh Fire") << "another pet begins at its first socket";
}

TEST_F(PetSkillPageTest, RaisingIsRefusedForTheFirstThingThatIsMissing) {
  struct Case {
    int seniority, level, money, notes;
    const char* refusal;
  };
  // Each case also lacks what the later ones check, which pins the order: seniority, top level,
  // money, items. The first fails on all four counts; the third has 599 of 600 and also just 1 of
  // 3 notes; the last has the money exactly and is one note short.
  const Case cases[] = {{1, 3, 0, 0, "can't raise its skills"},
                        {2, 3, 0, 0, "The skill is at its highest level."},
                        {2, 2, 599, 1, "You can't pay for the lesson."},
                        {2, 2, 600, 2, "You lack the items for the lesson."}};
  for (const Case& one : cases) {
    setPurse(one.money);
    setItemCount(kNotes, one.notes);
    open({{.seniority = one.seniority, .fights = true, .sockets = {{kPounce, one.level}}}});
    EXPECT_FALSE(sees("uipetskill", "image_redpoint_petskilllevelup")) << one.refusal;
    tap("button_skilllevelup");
    EXPECT_TRUE(toast(one.refusal)) << one.refusal;
  }
  // Money and notes now suffice for the first socket, so only the choice of the second, which this
  // pet doesn't have, holds the request back. The empty list covers the four refusals as well.
  setItemCount(kNotes, 3);
  tap("button_petskill2");
  tap("button_skilllevelup");
  EXPECT_TRUE(sent<LevelUpPetSkillReqC2G>().empty());
}

TEST_F(PetSkillPageTest, ARaiseNamesTheSocketAndPlaysWhenTheRecordShowsIt) {
  setPurse(600);
  setItemCount(kNotes, 3);
  // Pounce is at its top level and Thick Fur is not, so the red point can only come from the
  // second socket.
  Pet pet = {.id = 2, .fights = true, .sockets = {{kPounce, 3}, {kFur, 2}}};
  open({{.id = 1, .sockets = {{kFire, 1}}}, pet});
  EXPECT_FALSE(sees("uipetskill", "image_redpoint_petskilllevelup")) << "it doesn't fight";
  select(1);
  // The level shown went from 1 to 3 by changing pets, which must not pass for a raise.
  EXPECT_FALSE(effectPlays());
  tap("button_petskill2");
  EXPECT_TRUE(sees("uipetskill", "image_redpoint_petskilllevelup"));
  tap("button_skilllevelup");
  ASSERT_EQ(sent<LevelUpPetSkillReqC2G>().size(), 1u);
  EXPECT_EQ(sent<LevelUpPetSkillReqC2G>()[0].dbid(), dbid(2));
  EXPECT_EQ(sent<LevelUpPetSkillReqC2G>()[0].index(), 2);

  // The same record again: an update without a higher level must not start the effect.
  update(pet);
  EXPECT_FALSE(effectPlays());
  pet.sockets[1].level = 3;
  update(pet);
  EXPECT_TRUE(effectPlays());
  EXPECT_EQ(text("group_petskill/text_skilllevel"), "3");
  pet.sockets.push_back({kFire, 1});
  update(pet);
  EXPECT_FALSE(effectPlays()) << "another socket changed";
}

TEST_F(PetSkillPageTest, TheTipShowsALevelBesideTheNext) {
  uipetskilltip& tip = uipetskilltip::Instance();
  // No skill, a level below the first and one above Pounce's top level of 3: none of them may open
  // the tip.
  tip.show(0, 1);
  tip.show(kPounce, 0);
  tip.show(kPounce, 4);
  EXPECT_FALSE(tip.IsShow());
  tip.show(kPounce, 3);
  EXPECT_THAT(PetHubTest::text("uipetskilltip", "text_nextlevelinfo"), HasSubstr("nothing more to learn"));
  tip.show(kFur, 1);
  EXPECT_EQ(PetHubTest::text("uipetskilltip", "text_skillname"), "Thick Fur");
  EXPECT_EQ(PetHubTest::text("uipetskilltip", "text_skilllevel"), "1");
  EXPECT_THAT(PetHubTest::text("uipetskilltip", "text_skillinfo"), Shows("by 50 and by 2"));
  EXPECT_THAT(PetHubTest::text("uipetskilltip", "text_nextlevelinfo"), Shows("by 100 and by 4"));
}

TEST_F(PetSkillPageTest, BooksComeUnlearnedThenLearnedThenMissing) {
  const ItemData fur = stackOf(1203, 4);
  fillBag({fur, stackOf(1201, 2), stackOf(1202, 3), stackOf(1101)});
  // The first pet's seniority is too low for books. The second knows Pounce, but its other skill
  // is marked false and must not count, so just one book below is learned.
  open({{.id = 1, .seniority = 1}, {.id = 2, .sockets = {{kPounce, 1}, {kFire, 1, false}}}});
  tap("button_learnnewskill");
  EXPECT_TRUE(toast("can't learn from books"));
  EXPECT_FALSE(isShown("uipetegg"));
  select(1);
  tap("button_learnnewskill");
  // Within each group the books go by id, not by their order in the bag, and the egg 1101 is left
  // out.
  EXPECT_THAT(listed(), ElementsAre("icon_item_1202 3 use", "icon_item_1203 4 use",
                                    "icon_item_1201 2 learned use", "icon_item_1204 0 find"));
  // A book that runs out moves to the last group and offers its source instead of its use.
  setItemCount(1202, 0);
  settle();
  EXPECT_THAT(listed(), ElementsAre("icon_item_1203 4 use", "icon_item_1201 2 learned use",
                                    "icon_item_1202 0 find", "icon_item_1204 0 find"));

  // The top row is 1203 by now, so the request must carry the guid of that stack, not the item's
  // id.
  play("tap uipetegg list_petegg/0/button_item\ntap uiiteminfo button_1\nwait 0.2");
  ASSERT_EQ(sent<LearnPetSkillReqC2G>().size(), 1u);
  EXPECT_EQ(sent<LearnPetSkillReqC2G>()[0].dbid(), dbid(2));
  EXPECT_EQ(sent<LearnPetSkillReqC2G>()[0].itemdbid(), fur.guid());
  EXPECT_FALSE(isShown("uipetegg"));
}

TEST_F(PetSkillPageTest, AHiddenEggIsListedOnlyWhileItIsOwned) {
  fillBag({stackOf(1103), stackOf(1102, 2)});
  uipetegg::Instance().show(EItemType::ZQ_ITEM_TYPE_PETEGG);
  // The order of the two owned eggs is left open here. 1101 is listed without being owned, whereas
  // 1103 must drop out once its count is 0.
  EXPECT_THAT(listed(), testing::UnorderedElementsAre("icon_item_1103 1 use", "icon_item_1102 2 use",
                                                      "icon_item_1101 0 find"));
  setItemCount(1103, 0);
  settle();
  EXPECT_THAT(listed(), ElementsAre("icon_item_1102 2 use", "icon_item_1101 0 find"));
}

}  // namespace
}  // namespace zq

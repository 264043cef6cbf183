/*
 * Runs the pet hub and its four pages against rosters that the fixture delivers as server
 * messages. A test sends a roster, opens the hub and then reads the controls or taps them, mostly
 * by the row of a slot. The cases follow what has to stay in step: slots, selection, visible page,
 * red points and the choice to pay with bound gold, while pets change, the hub closes or its
 * dialogs are unloaded. Since requests stay unanswered here, a test that needs an answer sends it
 * itself.
 */
#include "login/ZQLogin.h"
#include "login/ZQUserConfig.h"
#include "manor/ZQManor.h"
#include "pet/PetHubTest.h"

namespace zq {
namespace {

using testing::ElementsAre;

// Goes through the pages in a fixed order and skips those that cannot be found or are hidden. Two
// pages shown at once would give two names, so a match with one element also proves that the
// others are away.
std::vector<std::string> pagesShown() {
  std::vector<std::string> pages;
  for (const char* page : {"uipetattr", "uipetrebirth", "uipetstrengthen", "uipetskill"})
    if (uibase* dialog = uibase::find(page); dialog && dialog->IsShow()) pages.push_back(page);
  return pages;
}

TEST_F(PetHubTest, ASlotIsAPetOrOpenOrLocked) {
  // Two pets and three places give each kind of row: 0 is a pet, 1 a pet that fights, 2 an open
  // place and 3 a locked one.
  own({{.id = 1, .strength = 3}, {.id = 2, .kind = kCrane, .name = "Birch", .level = 25, .fights = true}}, 3);
  hub().show(uipetmain::Attr);
  ASSERT_EQ(control("uipetmain", "content_petlist").rowCount(), 8);
  // Names come out in the order of this list, whatever their order on the screen, and the matches
  // below rely on that.
  const auto children = [](int row) {
    std::vector<std::string> seen;
    for (const char* child :
         {"image_locked", "text_locked", "image_open", "text_open", "button_petitem", "image_pethead",
          "text_petlevel", "text_petname", "text_fighting", "text_training"})
      if (sees("uipetmain", slot(row, child))) seen.push_back(child);
    return seen;
  };
  EXPECT_THAT(children(0), ElementsAre("image_pethead", "text_petlevel", "text_petname"));
  // The mark for fighting takes the place of the name.
  EXPECT_THAT(children(1), ElementsAre("image_pethead", "text_petlevel", "text_fighting"));
  EXPECT_THAT(children(2), ElementsAre("image_open", "text_open", "button_petitem"));
  EXPECT_THAT(children(3), ElementsAre("image_locked", "text_locked", "button_petitem"));
  EXPECT_EQ(text("uipetmain", slot(0, "text_petname")), "Ash +3");
  EXPECT_EQ(text("uipetmain", slot(1, "text_petlevel")), "25");
  EXPECT_EQ(control("uipetmain", slot(1, "image_pethead")).image(), "head_crane");
  EXPECT_EQ(control("uipetmain", slot(1, "image_staricon")).image(), "ui:pet_badge2");
  EXPECT_FALSE(control("uipetmain", slot(2, "toggle_select")).isEnabled());
  // The player has level 30; the tabs open at 20, 30 and 40.
  EXPECT_FALSE(sees("uipetmain", "image_skill"));
  EXPECT_FALSE(sees("uipetmain", "image_strengthen"));
  // Reaching a limit exactly is enough: at level 30 just the tab that opens at 40 still has its
  // image.
  EXPECT_TRUE(sees("uipetmain", "image_rebirth"));
}

TEST_F(PetHubTest, TheSelectionIsAPetAndFallsBackToTheFirst) {
  own({{.id = 1}, {.id = 2, .name = "Birch"}, {.id = 3, .name = "Cedar"}});
  // No pet has id 99, so the hub falls back to the first.
  hub().show(uipetmain::Attr, dbid(99));
  EXPECT_EQ(hub().getSelectedPetDBID(), dbid(1));
  select(2);
  EXPECT_EQ(text("uipetattr", "text_petname"), "II Cedar");

  // Cedar moves up from row 2 to row 1. The selection is tied to the id, so it moves along instead
  // of staying on the row.
  release(1);
  EXPECT_EQ(hub().getSelectedPetDBID(), dbid(3));
  EXPECT_TRUE(control("uipetmain", slot(1, "toggle_select")).GetToggleOn());
  // Now the selected pet itself goes, and the first one left takes over.
  release(3);
  EXPECT_EQ(text("uipetattr", "text_petname"), "II Birch");
  // With no pet left the selected id is zero, and the page has to hide what it drew for Birch.
  release(2);
  EXPECT_FALSE(hub().getSelectedPetDBID());
  EXPECT_FALSE(control("uipetmain", slot(0, "toggle_select")).GetToggleOn());
  EXPECT_EQ(stars("uipetattr"), "");
  for (const char* hidden :
       {"group_baseattr", "group_mainattr", "group_advcontent", "uiactor_pet", "button_gobirth"})
    EXPECT_FALSE(sees("uipetattr", hidden)) << hidden;
}

TEST_F(PetHubTest, OnePageShowsAndAllGoWithTheHub) {
  own({{.id = 1}, {.id = 2, .name = "Birch"}});
  hub().show();
  EXPECT_THAT(pagesShown(), ElementsAre("uipetattr"));
  play("toggle uipetmain toggle_skill on");
  EXPECT_THAT(pagesShown(), ElementsAre("uipetskill"));
  // Two pets and the default of four places leave row 2 open, and tapping an open place leads to
  // the eggs.
  play("tap uipetmain " + slot(2, "button_petitem"));
  EXPECT_EQ(text("uipetegg", "text_petegg"), "Choose: Pet egg");

  play("tap uipetmain button_close\nwait 1");
  EXPECT_THAT(pagesShown(), ElementsAre());
  EXPECT_FALSE(isShown("uipetegg"));
  EXPECT_FALSE(hub().getSelectedPetDBID());
  // News of a pet that arrives while the hub is closed must not bring a page back.
  update({.id = 1});
  EXPECT_THAT(pagesShown(), ElementsAre());

  hub().show();
  EXPECT_THAT(pagesShown(), ElementsAre("uipetskill")) << "where it was left";
  // A page that is named wins over the one remembered, even when the hub is open already.
  hub().show(uipetmain::Attr, dbid(2));
  EXPECT_THAT(pagesShown(), ElementsAre("uipetattr"));
  EXPECT_EQ(text("uipetattr", "text_petname"), "II Birch");
}

TEST_F(PetHubTest, RedPointsFollowThePetAndChooseTheTab) {
  setPurse(500);
  fillBag({stackOf(kGift, 2), stackOf(kNotes, 2)});
  own({{.id = 1, .fights = true, .sockets = {{kPounce, 1}}}, {.id = 2, .kind = kTurtle}, {.id = 3}});
  // With None the hub picks the page itself, here by the red point of the named pet.
  hub().show(uipetmain::None, dbid(1));
  EXPECT_THAT(pagesShown(), ElementsAre("uipetskill"));
  EXPECT_TRUE(sees("uipetmain", "image_redpoint_skill"));
  EXPECT_FALSE(sees("uipetmain", "image_redpoint_attr"));
  for (const int row : {0, 1, 2, 3})
    EXPECT_EQ(sees("uipetmain", slot(row, "image_redpoint_petlist")), row < 2);
  // The points on the tabs belong to the selected pet, while those in the list stay with their
  // rows.
  select(1);
  EXPECT_FALSE(sees("uipetmain", "image_redpoint_skill"));
  EXPECT_TRUE(sees("uipetmain", "image_redpoint_attr"));

  hub().SetShow(false);
  hub().show(uipetmain::None, dbid(2));
  EXPECT_THAT(pagesShown(), ElementsAre("uipetattr"));
  EXPECT_TRUE(sees("uipetattr", "image_redpoint_setfree"));

  hub().SetShow(false);
  hub().show();
  EXPECT_THAT(pagesShown(), ElementsAre("uipetattr")) << "no pet named, and one fights";
  hub().SetShow(false);
  // Calls the fighting pet back. The skill tab loses its red point by this, yet the hub still
  // opens on the skill page.
  receive(CallBackAckG2C());
  hub().show();
  EXPECT_THAT(pagesShown(), ElementsAre("uipetskill")) << "no pet named, and none fights";
  EXPECT_FALSE(sees("uipetmain", "image_redpoint_skill"));
}

TEST_F(PetHubTest, TheTabsRedPointFollowsASelectionThatFellBack) {
  setPurse(500);
  setItemCount(kGift, 2);
  // The turtle has the red point but is not selected. Its release of the other pet makes it the
  // selection, and the tab must be redrawn although nothing about the turtle changed.
  own({{.id = 1, .kind = kTurtle}, {.id = 2}});
  hub().show(uipetmain::Attr, dbid(2));
  EXPECT_FALSE(sees("uipetmain", "image_redpoint_attr"));
  release(2);
  EXPECT_TRUE(sees("uipetmain", "image_redpoint_attr"));
}

TEST_F(PetHubTest, ALockedSlotIsBoughtWithLockGold) {
  // With a single place, row 1 is the first locked one.
  own({}, 1);
  hub().show();
  const std::string tap = "tap uipetmain " + slot(1, "button_petitem") + "\n";
  // The third amount is the bound gold. It is one short of the price of 50, and the plenty in the
  // other two must not make up for it.
  setPurse(9999, 9999, 49);
  play(tap + "screen uimessagebox\nexpect for 50 bound gold\ntap uimessagebox button_ok");
  EXPECT_TRUE(toast("You don't have enough bound gold."));
  setPurse(0, 0, 50);
  play(tap + "tap uimessagebox button_cancel\nwait 1");
  EXPECT_TRUE(sent<OpenPetHoleC2G>().empty());
  play(tap + "tap uimessagebox button_ok\nwait 1");
  EXPECT_EQ(sent<OpenPetHoleC2G>().size(), 1u);

  OpenPetHoleResG2C opened;
  // The number is the total of places and not the number added, so 2 opens row 1.
  opened.set_holenum(2);
  receive(opened);
  play(tap);
  EXPECT_TRUE(isShown("uipetegg"));
}

TEST_F(PetHubTest, TheChoiceToBuyOutlastsEveryWayOfOpening) {
  own({{.id = 1}, {.id = 2}});
  ZQPetManager& pets = ZQPetManager::Instance();
  hub().show();
  pets.addJudgeCostPetID(dbid(2));
  // Shows the hub again while it is open, which must keep the choice just as closing and reopening
  // does below.
  hub().show(uipetmain::Skill);
  EXPECT_TRUE(pets.containJudgeCostPetID(dbid(2)));
  hub().SetShow(false);
  hub().show();
  EXPECT_TRUE(pets.containJudgeCostPetID(dbid(2)));
  EXPECT_FALSE(pets.containJudgeCostPetID(dbid(1)));
  pets.removeJudgeCostPetID(dbid(2));
  // Makes the hub draw its list again, which must not revive the choice that was just taken back.
  update({.id = 1});
  EXPECT_FALSE(pets.containJudgeCostPetID(dbid(2)));

  // It is the choice of the role that leaves with the hub open.
  pets.addJudgeCostPetID(dbid(1));
  // Read before quitting, while the role is still there.
  const std::string owner = std::to_string(role().id);
  ZQLogin::Instance().quitToRoleChose();
  play("await uichooserole");
  EXPECT_THAT(ZQUserConfig::Instance().getCostGoldPetIDs(), testing::StartsWith(owner + ":"));
}

TEST_F(PetHubTest, APetInTrainingShowsThatInPlaceOfItsName) {
  own({{.id = 1}, {.id = 2}});
  PetTrainSlot& place = ZQManor::Instance().listPetTrain[1];
  // Training is marked in the manor's list alone; the roster message says nothing of it.
  place.dbid = dbid(2);
  place.begintime = 1;
  hub().show();
  for (const int row : {0, 1}) {
    EXPECT_EQ(sees("uipetmain", slot(row, "text_training")), row == 1);
    EXPECT_EQ(sees("uipetmain", slot(row, "text_petname")), row == 0);
  }
}

TEST_F(PetHubTest, EachPageHasItsHelp) {
  own({{.id = 1}});
  hub().show();
  const std::pair<std::string, const char*> pages[] = {{"attr", "Your pet"},
                                                       {"rebirth", "Rebirth"},
                                                       {"strengthen", "Strengthening a pet"},
                                                       {"skill", "Pet skills"}};
  for (const auto& [page, title] : pages) {
    // One word names both controls: "skill" gives toggle_skill in the hub and the dialog
    // uipetskill.
    play("toggle uipetmain toggle_" + page + " on\ntap uipet" + page + " button_inquiry");
    EXPECT_EQ(text("uiinquiry", "text_title"), title);
  }
}

TEST_F(PetHubTest, ItComesBackWholeAfterItWasUnloaded) {
  own({{.id = 1, .star = 7, .sockets = {{kPounce, 2}}}, {.id = 2, .name = "Birch"}});
  hub().show(uipetmain::Skill);
  hub().SetShow(false);
  // Long enough for hidden dialogs to be unloaded, which the two checks below make sure of.
  client->wait(12);
  ASSERT_FALSE(hub().IsLoaded());
  ASSERT_FALSE(uibase::find("uipetskill")->IsLoaded());
  // Changes the count while there is no control to show it, which must do no harm.
  setItemCount(kNotes, 4);
  settle();

  hub().show();
  // The page that was left is forgotten with the unloading, so the first one shows.
  EXPECT_THAT(pagesShown(), ElementsAre("uipetattr"));
  play("toggle uipetmain toggle_skill on");
  EXPECT_TRUE(sees("uipetskill", "fx_ui_petstar_2"));
  // A change after the reload proves that the page hears of the bag again, and does not just draw
  // once.
  setItemCount(kNotes, 5);
  settle();
  EXPECT_EQ(text("uipetskill", "group_item/text_num"), "5/3");
  select(1);
  EXPECT_EQ(text("uipetskill", "text_petname"), "II Birch");
}

}  // namespace
}  // namespace zq

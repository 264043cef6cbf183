// The equipment screen, its strengthen and gem pages, and their popups.
#include "actor/ZQActorMain.h"
#include "equip/EquipTest.h"
#include "equip/uibatchesofpromotion.h"
#include "equip/uiequipmaster.h"
#include "equip/uiequipmastershow.h"
#include "equip/uiequiprandompro.h"
#include "ui/UIManager.h"

namespace zq {

// Plays through the equipment screen with its strengthen and gem pages and the popups they open.
// Tests put on pieces and set the growth of their parts, open a page, and then mix taps with
// changes from the server, since both redraw what is shown. The helpers report which of the four
// pages are up and how many rows a list has. Much of the checking is about which page belongs to
// the chosen piece and tab, and when it must come, stay or go.
class ScreenTest : public EquipTest {
 protected:
  static std::vector<std::string> pages() {
    std::vector<std::string> shown = {"uiequipstrengthen", "uiequipgem", "uiequiprandompro",
                                      "uiequipchangeskill"};
    // Filtering keeps the order of the list above, so expectations must name the pages in that
    // order, not in the order of opening.
    std::erase_if(shown, std::not_fn(isShown));
    return shown;
  }
  static int rows(const std::string& dialog, const std::string& list) {
    return control(dialog, list).GetListItemCount();
  }
};

TEST_F(ScreenTest, OpensOnThePartWithSomethingToDoAndShowsOnePageAtATime) {
  wear(kIronSword);
  wear(kLeggings);
  grow(kWeapon, {.strengthen = 10});
  give(kJade1);
  // No part is named, so the screen picks one itself: the jade fits the leggings in row 1 and not
  // the sword in row 0.
  open(uiequipmain::Gem);
  EXPECT_TRUE(control("uiequipmain", "uilist_equip/1/toggle_chosen").GetToggleOn());
  EXPECT_EQ(control("uiequipmain", "uilist_equip").centredRow, 1);
  EXPECT_TRUE(sees("uiequipmain", "uilist_equip/1/image_redpoint"));
  EXPECT_TRUE(sees("uiequipmain", "image_redpoint_gem"));
  EXPECT_FALSE(sees("uiequipmain", "image_redpoint_strengthen"));
  EXPECT_FALSE(sees("uiequipmain", "uilist_equip/0/group_breakthrough"));
  EXPECT_THAT(pages(), ElementsAre("uiequipgem"));

  // Strengthen comes last because the checks after the loop read that page. The badge on the
  // leggings is about gems, so it is gone on each of these three.
  for (const auto& [toggle, page] : {std::pair{"changeskill", "uiequipchangeskill"},
                                     {"recast", "uiequiprandompro"},
                                     {"strengthen", "uiequipstrengthen"}}) {
    play(std::string("toggle uiequipmain toggle_") + toggle + " on");
    EXPECT_THAT(pages(), ElementsAre(page));
    EXPECT_FALSE(sees("uiequipmain", "uilist_equip/1/image_redpoint"));
  }
  EXPECT_EQ(text("uiequipmain", "uilist_equip/0/text_name"), "Iron Sword  +10");
  EXPECT_TRUE(sees("uiequipmain", "uilist_equip/0/group_breakthrough"));
  EXPECT_EQ(text("uiequipmain", "uilist_equip/1/text_num"), "182");
  EXPECT_EQ(text("uiequipstrengthen", "group_chosenequip/text_name"), "Ranger's Leggings");
  play("toggle uiequipmain uilist_equip/0/toggle_chosen on");
  EXPECT_EQ(text("uiequipstrengthen", "group_chosenequip/text_name"), "Iron Sword  +10");

  play("tap uiequipmain button_close");
  EXPECT_THAT(pages(), IsEmpty());
  EXPECT_FALSE(isShown("uiequipmain"));
}

TEST_F(ScreenTest, TheStarsShowThePiecesAloneAndEveryTabLeadsOn) {
  wear(kIronSword);
  // The stars have no page of their own. The tab chosen before them must still open its page when
  // it is chosen again right afterwards.
  for (const auto& [page, tab] :
       {std::pair{uiequipmain::Gem, "toggle_gem"}, {uiequipmain::Recast, "toggle_recast"}}) {
    open(page);
    open(uiequipmain::None);
    open(uiequipmain::Star);
    EXPECT_THAT(pages(), IsEmpty());
    EXPECT_EQ(rows("uiequipmain", "uilist_equip"), 1);
    HeadlessUI::Instance().toggle("uiequipmain", tab, true);
    EXPECT_EQ(pages().size(), 1) << tab;
  }
}

TEST_F(ScreenTest, ALockedPageHasNoTab) {
  wear(kIronSword);
  // The strengthen tab appears from level 3 on, and the same screen has to notice the change when
  // it is opened again.
  for (const int level : {2, 3}) {
    ZQActorMain::Instance().setLevel(level);
    open(uiequipmain::Gem);
    EXPECT_EQ(sees("uiequipmain", "toggle_strengthen"), level == 3);
    EXPECT_TRUE(sees("uiequipmain", "toggle_gem"));
    EXPECT_FALSE(sees("uiequipmain", "toggle_star"));
  }
}

TEST_F(ScreenTest, TheTransferPageScoresThePieceAndTheOthersItsPart) {
  wear(kIronSword);
  grow(kWeapon, {.strengthen = 6});
  for (const auto& [page, score] :
       {std::pair{uiequipmain::Strengthen, "473"}, {uiequipmain::Transfer, "215"}}) {
    open(page);
    EXPECT_EQ(text("uiequipmain", "uilist_equip/0/text_num"), score);
  }
}

TEST_F(ScreenTest, FollowsAPieceThatIsTakenOffFromItsPage) {
  const UInt64 sword = wear(kIronSword);
  wear(kCoat);
  open(uiequipmain::Strengthen, kWeapon);
  play("tap uiequipstrengthen button_item\n tap uiitemequipinfo button_1");
  settle();
  EXPECT_THAT(pages(), IsEmpty());
  // The screen stays with the empty weapon part instead of jumping to the coat, the only row left.
  // That is why putting the sword on again brings the page back by itself.
  EXPECT_TRUE(sees("uiequipmain", "group_noequip"));
  EXPECT_EQ(rows("uiequipmain", "uilist_equip"), 1);

  equipment().equip(sword);
  settle();
  EXPECT_THAT(pages(), ElementsAre("uiequipstrengthen"));
  play("toggle uiequipmain uilist_equip/1/toggle_chosen on");
  EXPECT_FALSE(sees("uiequipmain", "group_noequip"));
  EXPECT_EQ(text("uiequipstrengthen", "group_chosenequip/text_name"), "Ranger's Coat");
}

TEST_F(ScreenTest, ARecastPageOverAnotherOneOutlastsItsCostButNotTheScreen) {
  wear(kRiverSword);
  open(uiequipmain::Strengthen);
  // Shown directly and not through its tab, so it lies over the strengthen page and both are up.
  uiequiprandompro::Instance().showPart(kWeapon);
  // The recast page isn't the one the tab stands for, and a redraw caused by money must not clear
  // it away.
  give(1, 100);
  EXPECT_THAT(pages(), ElementsAre("uiequipstrengthen", "uiequiprandompro"));
  equipment().unEquipByPart(kWeapon);
  settle();
  UIManager::Instance().hideAllSystemUI();
  EXPECT_THAT(pages(), IsEmpty());
}

TEST_F(ScreenTest, NoPageIsLeftWithoutTheScreenByALostConnection) {
  wear(kRiverSword);
  open(uiequipmain::Strengthen);
  // The connection is lost, uiconnect comes up, and the wait then gives the client time to give
  // up. Both the screen and its page have to be gone by then.
  play("hiccup\nawait uiconnect\nwait 8");
  EXPECT_FALSE(isShown("uiequipmain"));
  EXPECT_THAT(pages(), IsEmpty());
}

TEST_F(ScreenTest, APageThatThePlayerHasClosedWaitsForHisNextChoice) {
  wear(kRiverSword);
  wear(kCoat);
  open(uiequipmain::Recast, kWeapon);
  play("tap uiequiprandompro button_close\nwait 1");
  // A change of money redraws the screen, which must not bring back a page that the player has
  // closed.
  give(1, 100);
  EXPECT_THAT(pages(), IsEmpty());
  // Another piece, the same again, and the same tab.
  for (const char* choice :
       {"uilist_equip/1/toggle_chosen", "uilist_equip/1/toggle_chosen", "toggle_recast"}) {
    // The second and third choice are already on when tapped. They change no toggle, yet each must
    // open the page again.
    play(std::string("tap uiequipmain ") + choice);
    EXPECT_THAT(pages(), ElementsAre("uiequiprandompro")) << choice;
    play("tap uiequiprandompro button_close\nwait 1");
    EXPECT_THAT(pages(), IsEmpty()) << choice;
  }
}

TEST_F(ScreenTest, TheStrengthenPageShowsTheNextStepAndItsCost) {
  const std::string page = "uiequipstrengthen";
  wear(kIronSword);
  grow(kWeapon, {.strengthen = 6});
  give(kWhetstone);
  open(uiequipmain::Strengthen);
  EXPECT_EQ(text(page, "group_chosenequip/text_num"), "473");
  EXPECT_EQ(text(page, "group_pro1/text_name"), "Physical Attack");
  EXPECT_EQ(text(page, "group_pro1/text_old"), "44");
  EXPECT_EQ(text(page, "group_pro1/text_new"), "48");
  EXPECT_FALSE(sees(page, "group_pro3"));
  EXPECT_EQ(text(page, "group_itemcost1/text_num"), red("1/2"));
  EXPECT_FALSE(sees(page, "group_itemcost2"));
  EXPECT_EQ(text(page, "text_money"), "160");
  EXPECT_EQ(text(page, "text_moneyhave"), "2500");
  EXPECT_EQ(text(page, "text_limit"), "");
  EXPECT_FALSE(sees(page, "image_redpointauto"));
  give(kWhetstone);
  EXPECT_TRUE(sees(page, "image_redpointauto"));

  grow(kWeapon, {.strengthen = 15});
  // Leaves 2500 - 1001 = 1499, which is red because the step from +15 costs more than that.
  play("take 1 1001");
  settle();
  EXPECT_EQ(text(page, "text_moneyhave"), red("1499"));
  EXPECT_EQ(text(page, "text_limit"), "Goes on at level 30");

  grow(kWeapon, {.strengthen = 20});
  // At +20 there is no next step, so the new value gives way to text_top and the cost has no
  // numbers.
  open(uiequipmain::Strengthen);
  EXPECT_TRUE(sees(page, "group_pro2/text_top"));
  EXPECT_FALSE(sees(page, "group_pro2/text_new"));
  EXPECT_EQ(text(page, "group_itemcost1/text_num"), "-/-");
  EXPECT_EQ(text(page, "text_limit"), "");
}

TEST_F(ScreenTest, StrengtheningShowsItsResultWhetherTheAnswerOrTheNoticeComesFirst) {
  wear(kCoat);
  open(uiequipmain::Strengthen);
  // There is no material yet. The request is sent and refused, which is why it is in the list at
  // the end, and no effect may play.
  play("tap uiequipstrengthen button_strengthen");
  EXPECT_TRUE(toast("unknown error"));
  EXPECT_FALSE(sees("uiequipstrengthen", "fx_equipstrengthen_icon"));

  give(kWhetstone, 3);
  play("tap uiequipstrengthen button_strengthen");
  settle();
  EXPECT_EQ(text("uiequipstrengthen", "group_pro1/text_old"), "165");
  // From here the answer arrives before the notice with the new level instead of after it. The
  // page must show the new value and play the effect either way.
  smith().answerFirst = true;
  play("tap uiequipstrengthen button_auto");
  settle();
  EXPECT_EQ(text("uiequipstrengthen", "group_pro1/text_old"), "195");
  // Two strengthenings have succeeded by now, one in each order. The coat has two attributes, so
  // the third effect stays hidden.
  EXPECT_EQ(control("uiequipstrengthen", "fx_equipstrengthen_shuxing2").particles, 2);
  EXPECT_FALSE(sees("uiequipstrengthen", "fx_equipstrengthen_shuxing3"));
  EXPECT_THAT(requests<StrengthenReqC2G>(),
              ElementsAre("partid: 2 times: 1", "partid: 2 times: 1", "partid: 2 times: 10"));
}

TEST_F(ScreenTest, ABreakThroughLeadsToTheSourceOfWhatIsLacking) {
  wear(kIronSword);
  grow(kWeapon, {.strengthen = 10});
  give(kWhetstone, 10);  // worth the two fine ones
  open(uiequipmain::Strengthen);
  // At +10 the next step is a break through, which is done singly, so there is no button for
  // several steps.
  EXPECT_FALSE(sees("uiequipstrengthen", "button_auto"));
  play("tap uiequipstrengthen button_breakthrough");
  // The whetstones make up for the finer material, and only the flux is lacking. The page leads to
  // its source and sends nothing.
  EXPECT_THAT(screen("uiitemsource"), HasSubstr("Tempering Flux"));
  EXPECT_THAT(sent<StrengthenReqC2G>(), IsEmpty());

  give(kFlux);
  play("tap uiequipstrengthen button_breakthrough");
  EXPECT_THAT(requests<StrengthenReqC2G>(), ElementsAre("partid: 1 times: 1"));
}

TEST_F(ScreenTest, ThePopupListsChangedPartsThenWaitingOnesAndLeadsToTheChangedOne) {
  wear(kIronSword);
  wear(kLeggings);
  grow(kWeapon, {.strengthen = 10});
  smith().parts[kArmour].strengthen = 2;
  smith().parts[kTrousers].strengthen = 10;
  smith().report({kArmour, kTrousers});
  client->wait(0.4);
  const std::string popup = "uibatchesofpromotion";
  ASSERT_EQ(rows(popup, "uilist_info"), 3);
  EXPECT_EQ(text(popup, "uilist_info/0/text_info"), "Armour strengthened");
  EXPECT_EQ(text(popup, "uilist_info/0/text_oldvalue"), "0");
  EXPECT_EQ(text(popup, "uilist_info/0/text_newvalue"), "2");
  // The weapon hasn't changed, but at +10 it waits for its break through, so it is listed after
  // the two changed parts and in a text field of its own.
  EXPECT_EQ(text(popup, "uilist_info/2/text_info_strength"), "Weapon strengthened");
  // Weapon and trousers both wait at +10; the button prefers the one that has just changed.
  play("tap uibatchesofpromotion button_gotobreak");
  EXPECT_FALSE(isShown(popup));
  EXPECT_EQ(text("uiequipstrengthen", "group_chosenequip/text_name"), "Ranger's Leggings  +10");
}

TEST_F(ScreenTest, ThePopupShowsTenLinesForThreeSecondsAndForgetsTheRestWhenItHides) {
  auto& popup = uibatchesofpromotion::Instance();
  // The list takes ten lines at a time, each batch for three seconds. The waits add up to 0.3,
  // 3.0, 3.7 and 7.0 seconds, which falls into the first batch twice, then into the second and the
  // third.
  for (int i = 0; i < 35; ++i) popup.addCommon("line " + std::to_string(i), "1", "2");
  for (const auto& [seconds, first] :
       {std::pair{0.3, "line 0"}, {2.7, "line 0"}, {0.7, "line 10"}, {3.3, "line 20"}}) {
    client->wait(seconds);
    EXPECT_EQ(text("uibatchesofpromotion", "uilist_info/0/text_info"), first);
    EXPECT_EQ(rows("uibatchesofpromotion", "uilist_info"), 10);
  }
  popup.SetShow(false);
  popup.addCommon("later", "1", "2");
  client->wait(0.3);
  EXPECT_EQ(rows("uibatchesofpromotion", "uilist_info"), 1);
  EXPECT_FALSE(sees("uibatchesofpromotion", "group_break"));
}

TEST_F(ScreenTest, NewMasterLevelsAreAnnouncedOneByOneInPlaceOfThePopup) {
  const std::string popup = "uiequipmastershow";
  // Three parts at +5 make strengthen master 1, and the two rubies on the weapon make gem master
  // 2. One report brings both, so two announcements have to queue.
  for (int part = 1; part <= 3; ++part) smith().parts[part].strengthen = 5;
  smith().parts[1].gems = {kRuby3, kRuby2};
  smith().report({1, 2, 3});
  settle();
  EXPECT_EQ(text(popup, "text_title"), "You are strengthen master 1");
  EXPECT_EQ(text(popup, "text_unlock"), "3 parts at +5");
  EXPECT_EQ(text(popup, "text_levelold"), "Level 0");
  EXPECT_EQ(text(popup, "uilist_proold/1/text_pro"), "0");
  EXPECT_EQ(text(popup, "uilist_pronew/1/text_pro"), "10");
  EXPECT_FALSE(isShown("uibatchesofpromotion"));

  play("tap uiequipmastershow button_close");
  // Closing the first announcement brings up the next one. It compares level 2 with a level that
  // already gives 80, not with nothing.
  EXPECT_EQ(text(popup, "text_title"), "You are gem master 2");
  EXPECT_TRUE(sees(popup, "text_unlock"));
  EXPECT_EQ(text(popup, "uilist_proold/0/text_pro"), "80");
  EXPECT_EQ(text(popup, "uilist_pronew/0/text_pro"), "200");

  // Two closes must be enough to empty the popup after these calls: the first brings up the
  // strengthen level, the second hides it.
  uiequipmastershow::Instance().show({MasterKind::Gem, MasterKind::Strengthen});
  uiequipmastershow::Instance().show(MasterKind::Star);
  EXPECT_FALSE(sees(popup, "text_unlock"));
  play("tap uiequipmastershow button_close");
  EXPECT_EQ(text(popup, "text_title"), "You are strengthen master 1");
  play("tap uiequipmastershow button_close");
  EXPECT_FALSE(isShown(popup));
}

TEST_F(ScreenTest, TheMasterDialogTellsWhatTheNextLevelNeeds) {
  const std::string dialog = "uiequipmaster";
  wear(kIronSword);
  grow(kWeapon, {.strengthen = 5, .gems = {kRuby2, kRuby1}});
  open(uiequipmain::Strengthen);
  play("tap uiequipstrengthen button_masterstrengthen");
  EXPECT_EQ(text(dialog, "text_title"), "Not a strengthen master yet");
  EXPECT_EQ(text(dialog, "uilist_pro/0/text_pro"), "100");
  // Only the weapon has reached +5, so one of three parts counts.
  EXPECT_EQ(text(dialog, "text_unlock"), "Next: 1 of 3 parts at +5");

  // Moves the dialog to see what showing it does to its place: the plain call leaves it at 40, the
  // call with true further down puts it back to 0.
  control(dialog, "group_master").SetPos(40, 9);
  uiequipmaster::Instance().show(MasterKind::Gem);
  EXPECT_EQ(text(dialog, "text_title"), "Gem master 1");
  EXPECT_EQ(text(dialog, "text_unlock"), "Next: gem score 40 of 120");
  EXPECT_EQ(control(dialog, "group_master").GetPosX(), 40);

  grow(kWeapon, {.gems = {kRuby3, kRuby3}});
  uiequipmaster::Instance().show(MasterKind::Gem, true);
  EXPECT_TRUE(sees(dialog, "group_top"));
  EXPECT_FALSE(sees(dialog, "group_next"));
  EXPECT_EQ(control(dialog, "group_master").GetPosX(), 0);
}

TEST_F(ScreenTest, EachTouchInlaysAnotherGem) {
  wear(kIronSword);
  give(kRuby1, 3);
  open(uiequipmain::Gem, kWeapon);
  const std::string touch = "tap uiequipgem uilist_gembag/0/button_item\n";
  // Both taps run without a settle between them, so the second one comes before the client has
  // seen the first gem inlaid. It must still take another gem and fill the other slot.
  play(touch + touch);
  settle();
  EXPECT_THAT(equipment().getPartInfo(kWeapon)->gems, ElementsAre(kRuby1, kRuby1));
}

TEST_F(ScreenTest, GemsGoFromTheGridIntoTheSlotsAndBack) {
  const std::string page = "uiequipgem";
  wear(kIronSword);
  wear(kRing);
  const UInt64 chipped = give(kRuby1, 3);
  give(kJade1);
  give(kRuby2);
  open(uiequipmain::Gem, kWeapon);
  // Two slots are open, and the grid has 14 cells even for two kinds of gem. The better ruby comes
  // first; the jade doesn't fit a weapon and is left out, so cell 2 is empty and can't be tapped.
  EXPECT_EQ(rows(page, "uilist_gem"), 2);
  EXPECT_EQ(rows(page, "uilist_gembag"), 14);
  EXPECT_EQ(text(page, "uilist_gembag/0/text_name"), "Plain Ruby");
  EXPECT_EQ(text(page, "uilist_gembag/1/text_num"), "3");
  EXPECT_FALSE(HeadlessUI::Instance().tap(page, "uilist_gembag/2/button_item"));
  EXPECT_EQ(text(page, "text_limit"), "Another slot opens at level 30");

  play("tap uiequipgem uilist_gembag/1/button_item");
  settle();
  EXPECT_EQ(sent<GemUpReqC2G>().at(0).guid(), chipped);
  EXPECT_EQ(text(page, "uilist_gem/0/text_num"), "Physical Attack +8");
  EXPECT_EQ(text(page, "uilist_gembag/1/text_num"), "2");
  // The bag still holds a ruby of a higher level than the one just inlaid.
  EXPECT_TRUE(sees(page, "uilist_gem/0/image_better"));
  EXPECT_TRUE(sees(page, "uilist_gem/0/fx_ui_quipgem"));
  EXPECT_EQ(control(page, "uilist_gem/0/fx_ui_quipgem").particles, 1);
  EXPECT_TRUE(sees("uiequipmain", "uilist_equip/0/uilist_partgem/1/image_nogem"));

  play("tap uiequipgem button_auto");
  settle();
  // The guid 0 names no gem and leaves the choice to the server.
  EXPECT_EQ(requests<GemUpReqC2G>().at(1), "partid: 1 guid: 0");
  play("tap uiequipgem uilist_gembag/0/button_item");
  EXPECT_TRUE(toast("No slot is free"));
  // With both slots full the tap ends in the toast, so there are still only the two earlier
  // requests.
  EXPECT_EQ(sent<GemUpReqC2G>().size(), 2);

  // Going to the ring and back must clear the effects of the last inlay, or they would show for a
  // piece just chosen.
  play(
      "toggle uiequipmain uilist_equip/1/toggle_chosen on\n toggle uiequipmain uilist_equip/0/toggle_chosen "
      "on");
  EXPECT_FALSE(sees(page, "uilist_gem/1/fx_ui_quipgem"));
  play("tap uiequipgem uilist_gem/1/button_item");
  settle();
  // Slots count from 1 in the request, so row 1 is sent as index 2.
  EXPECT_THAT(requests<GemDownReqC2G>(), ElementsAre("partid: 1 index: 2"));
  EXPECT_TRUE(sees(page, "uilist_gem/1/group_puton"));

  // The last cell is empty, and an empty cell leads to where gems come from.
  play("tap uiequipgem uilist_gembag/13/button_source");
  EXPECT_THAT(screen("uiitemsource"), HasSubstr("Chipped Ruby"));
}

TEST_F(ScreenTest, TheGemGridFollowsTheBagAndOutlivesAnUnload) {
  wear(kIronSword);
  give(kRuby1);
  open(uiequipmain::Gem);
  // Fourteen stacks and the chipped ruby make 15 entries, more than the usual 14 cells, so the
  // grid grows to 16. Each stack shows the total of 14 * 2 = 28, not its own 2.
  for (int i = 0; i < 14; ++i) role().addStack(role().newStack(kRuby2, 2));
  settle();
  EXPECT_EQ(rows("uiequipgem", "uilist_gembag"), 16);
  EXPECT_EQ(text("uiequipgem", "uilist_gembag/13/text_num"), "28");
  EXPECT_EQ(text("uiequipgem", "uilist_gembag/14/text_name"), "Chipped Ruby");
  // Takes away all fourteen stacks at once. The chipped ruby must move up to the first cell and
  // leave the others empty.
  play("take 2102 28");
  settle();
  EXPECT_EQ(text("uiequipgem", "uilist_gembag/0/text_name"), "Chipped Ruby");
  EXPECT_FALSE(sees("uiequipgem", "uilist_gembag/1/image_icon"));

  open(uiequipmain::None);
  // Throws the page's controls away while it is hidden, so opening it again has to build and fill
  // the grid anew.
  uibase::find("uiequipgem")->Unload();
  open(uiequipmain::Gem);
  EXPECT_EQ(rows("uiequipgem", "uilist_gembag"), 14);
  EXPECT_EQ(text("uiequipgem", "uilist_gembag/0/text_name"), "Chipped Ruby");
}

TEST_F(ScreenTest, LevellingUpAGemShowsItsPriceAndAsksOnlyForTheGemShown) {
  const std::string popup = "uiequipgemcompose";
  wear(kIronSword);
  grow(kWeapon, {.gems = {kRuby1, kRuby2}});
  give(kRuby1);
  give(kRuby3);
  give(3, 19);
  open(uiequipmain::Gem);
  play("tap uiequipgem uilist_gem/1/button_levelup");
  EXPECT_EQ(text(popup, "group_gemnew/text_name"), "Fine Ruby");
  EXPECT_EQ(text(popup, "group_fu/text_num"), red("0/1"));
  // Of the two rubies in the bag only one is listed as material for this step.
  EXPECT_EQ(rows(popup, "uilist_gembag"), 1);
  EXPECT_EQ(text(popup, "text_need"), "19");  // of 50
  EXPECT_EQ(text(popup, "text_have"), "4");
  play("tap uiequipgemcompose button_ok");
  settle();
  // The request for slot 2 has gone out, but the gem hasn't been raised, so the popup stays.
  EXPECT_TRUE(isShown(popup));

  // Slot 2 now holds another gem than the one the popup was opened for. OK must send nothing then:
  // it is tapped three times up to the check of the requests, but only two were sent.
  grow(kWeapon, {.gems = {kRuby1, kRuby3}});
  play("tap uiequipgemcompose button_ok\n tap uiequipgem uilist_gem/0/button_levelup");
  EXPECT_FALSE(sees(popup, "group_costmore"));
  EXPECT_EQ(text(popup, "text_need"), "10");
  EXPECT_EQ(text(popup, "text_have"), "0");
  play("tap uiequipgemcompose button_ok");
  settle();
  EXPECT_FALSE(isShown(popup));
  EXPECT_THAT(requests<SmartUpgradeGemReqC2G>(), ElementsAre("partid: 1 index: 2", "partid: 1 index: 1"));

  // Lower gems count, and so does gold.
  constexpr int kGemMaterial = 2020;
  grow(kWeapon, {.gems = {kRuby1, kRuby2}});
  give(kRuby1, 4);
  give(kGemMaterial);
  play("tap uiequipgem uilist_gem/1/button_levelup");
  EXPECT_EQ(text(popup, "text_need") + " " + text(popup, "text_have"), "9 2");
  play("tap uiequipgemcompose button_ok");
  settle();
  // Read from the server's side, so it proves that the gem was really raised and not just redrawn.
  EXPECT_EQ(smith().parts[kWeapon].gems, (std::vector{kRuby1, kRuby3}));
  EXPECT_EQ(std::tuple(role().count(kRuby1), role().count(kGemMaterial), role().gold),
            std::tuple(0L, 0L, 18L));
}

}  // namespace zq

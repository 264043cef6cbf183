/*
 * Drives the wardrobe dialog by taps and compares what it shows with what it asks of the server.
 * Pieces come in through own, the dialog is opened, and short helpers turn part, piece, colour and
 * slot into control paths. Lists are read back as one line of text with the chosen row in
 * brackets, so a single comparison covers order, choice and page. The base fixture leaves requests
 * unanswered, and a test sends the replies when it wants them. The helpers act on the part last
 * given to choosePart, so the part has to be switched through that method.
 */
#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "fashion/WardrobeTest.h"
#include "support/Bag.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

constexpr int kRainbowDye = 4010, kBlueDye = 4012, kGreenDye = 4013;
// Colours are compared as text, so the case of the letters counts: these are spelled as the model
// holds them, while the dialog's images end in a small ff.
constexpr const char *kUndyed = "0x00000000", *kRed = "0xB03A2EFF", *kBlue = "0x2E86C1FF";

class WardrobeDialogTest : public WardrobeTest {
 protected:
  // The pieces arrive before the dialog shows, so its first choice is made from the full list.
  void open(const std::vector<Piece>& pieces) {
    own(pieces);
    dialog.show();
    tap("button_show");
  }
  void tap(const std::string& path, Place place = Place::current()) { play("tap uifashion " + path, place); }
  static HeadlessControl& at(const std::string& path, Place place = Place::current()) {
    return control("uifashion", path, place);
  }
  static bool seen(const std::string& path) { return sees("uifashion", path); }
  void answerBox(const std::string& button) { play("tap uimessagebox " + button); }

  // Parts count from 1 and rows from 0. The part is also remembered, because inPart builds its
  // paths from it.
  void choosePart(int part) {
    tap(formatText("uilist_fashionlist/%d/toggle_chosentype", (_part = part) - 1));
  }
  std::string inPart(const std::string& path) const {
    return formatText("uilist_fashionlist/%d/%s", _part - 1, path);
  }
  // By only id, or by minus the kind for a preview.
  void choose(int number) {
    const auto& rows = at(inPart("uilist_fashionitem")).items();
    // The number has to be on the page that is showing. Otherwise the search ends one past the
    // last row and the tap names a row that doesn't exist, so tests turn the page first.
    const auto row =
        std::ranges::find_if(rows, [&](const auto& one) { return one->GetUserDataNumber(0) == number; });
    tap(inPart(formatText("uilist_fashionitem/%d/toggle_chosenitem", row - rows.begin())));
  }
  // Random (-1) is row 0 and undyed (999) row 1; the dyes follow, so dye 4 is in row 5.
  void chooseColor(int color) {
    tap(formatText("uilist_color/%d/toggle_chosencolor", color == -1 ? 0 : color == 999 ? 1 : color + 1));
  }
  void chooseSlot(int slot) { tap(formatText("group_color_%d/toggle_chosendyeindex", slot)); }

  // The numbers of a list's rows, the chosen one in brackets.
  static std::string rows(const std::string& list, const std::string& toggleName) {
    std::string text;
    for (int row = 0; row < at(list).rowCount(); ++row) {
      HeadlessControl& toggle = at(formatText("%s/%d/%s", list, row, toggleName));
      text += formatText(toggle.GetToggleOn() ? "[%d] " : "%d ", toggle.GetUserDataNumber(0));
    }
    return text;
  }
  // The rows' text ends in a space, so the page label can follow directly, as in "[1] -1103 2/2".
  std::string grid() const {
    return rows(inPart("uilist_fashionitem"), "toggle_chosenitem") + at(inPart("text_pages")).GetText();
  }
  static std::string colors() { return rows("uilist_color", "toggle_chosencolor"); }
  static HeadlessModel& model() { return at("uiactor_fashion").model; }
  static std::string clothColor(int slot) { return model().colors[{ZQAvatarPart::Armour, slot}]; }
  static std::string cost() { return at("text_needitemname").GetText() + " " + at("text_money").GetText(); }

 private:
  // Has to match the part at which the dialog opens, as tests use the paths before any choosePart.
  int _part = kCloth;
};

TEST_F(WardrobeDialogTest, PagesHoldTheOwnedPiecesAndThenThePreviews) {
  std::vector<Piece> pieces{{1, Leather, {999}, true}};
  // Nine silks, the leather piece and one preview make eleven entries. Nine fill the first page,
  // so the worn leather piece and the preview are left for the second.
  for (int id = 11; id <= 19; ++id) pieces.push_back({id, Silk});
  open(pieces);
  EXPECT_EQ(grid(), "[1] -1103 2/2") << "it opens at the worn piece; an owned kind is no preview";
  // The open part's row is tall because it holds the grid; the closed one has only its header.
  EXPECT_EQ(std::pair(at("uilist_fashionlist/0").GetHeight(), at("uilist_fashionlist/1").GetHeight()),
            std::pair(655.0, 105.0));
  tap(inPart("button_pagedown"));
  tap(inPart("button_pageup"));
  EXPECT_EQ(grid(), "11 12 13 14 15 16 17 18 19 1/2");
  choose(13);
  choose(12);
  EXPECT_EQ(grid(), "11 [12] 13 14 15 16 17 18 19 1/2");

  choosePart(FashionPart::Fashion_Face);
  EXPECT_EQ(grid(), "-1302 1/1") << "neither the other sex's nor those for both";
  EXPECT_FALSE(seen("uilist_fashionlist/0/group_fashions"));
  EXPECT_FALSE(seen("button_dyecolor"));
  EXPECT_EQ(logged("[ERR]"), 0);
}

TEST_F(WardrobeDialogTest, ADestroyedPieceTakesItsPageAndItsChoiceAlong) {
  // Ten pieces, with 3 the last in order, so it is alone on the second page. Destroying it has to
  // remove that page and move the choice back to the worn piece.
  std::vector<Piece> pieces{{1, Robe, {999, 999, 999}, true}, {2, Leather, {999}}, {3, Leather, {999}}};
  for (int id = 11; id <= 17; ++id) pieces.push_back({id, Silk});
  open(pieces);
  tap(inPart("button_pagedown"));
  choose(3);
  tap("button_details");
  tap("button_destroy");
  EXPECT_THAT(screen("uimessagebox"), HasSubstr(">Silk Scraps</color>] x 4"));
  answerBox("button_ok");
  // OK only sends the request. The piece stays until the server's answer below.
  EXPECT_THAT(requests<FashionDecomposeReqC2G>(), ElementsAre("onlyid: 3"));
  answerDestroyed(3);
  EXPECT_EQ(grid(), "11 12 13 14 15 16 17 [1] 2 1/1");
  EXPECT_FALSE(dialog.isChanged());
  EXPECT_FALSE(seen("button_destroy"));
  EXPECT_EQ(model().parts[ZQAvatarPart::Armour], "fashion_1103");
}

TEST_F(WardrobeDialogTest, AfterASpareCopyTheWornOneIsNotNextToGo) {
  open({{1, Silk, {4, 999}, true}, {2, Silk}, {3, Silk}});
  choose(2), tap("button_details");
  EXPECT_TRUE(seen("button_destroy"));
  answerDestroyed(2);
  EXPECT_EQ(grid(), "[1] 3 -1103 -1104 1/1");
  // The choice has jumped to the worn piece, which still has a spare. Had the details stayed open,
  // the destroy button would now be aimed at it.
  EXPECT_FALSE(seen("group_item_detail"));
  choose(3), tap("button_details");
  answerDestroyed(3);
  EXPECT_TRUE(seen("group_item_detail") && !seen("button_destroy")) << "the last copy is safe";
}

TEST_F(WardrobeDialogTest, APieceIsNewUntilItsPageShowsItChosen) {
  // All three pieces are new. Opening shows piece 1 chosen, which already counts as looking at it,
  // while piece 2 waits for a tap and piece 3 for its part to be opened.
  open(
      {{1, Coat, {999, 999}, true, true}, {2, Silk, {999, 999}, false, true}, {3, Tail, {1, 2}, true, true}});
  EXPECT_FALSE(seen(inPart("uilist_fashionitem/0/image_redpoint"))) << "it is worn";
  EXPECT_TRUE(seen(inPart("uilist_fashionitem/1/image_redpoint")));
  EXPECT_TRUE(seen(inPart("toggle_chosentype/image_redpoint")));
  choose(2);
  EXPECT_FALSE(seen(inPart("uilist_fashionitem/1/image_redpoint")));
  EXPECT_FALSE(seen(inPart("toggle_chosentype/image_redpoint")));
  // Going back and forth between pieces already seen must not report them again; the list below
  // has each id once.
  choose(1);
  choose(2);
  EXPECT_THAT(requests<HitOneFashionReqC2G>(), ElementsAre("onlyid: 1", "onlyid: 2"));
  choosePart(kHair);
  EXPECT_FALSE(seen(inPart("toggle_chosentype/image_redpoint")));
  EXPECT_THAT(requests<HitOneFashionReqC2G>(), ElementsAre("onlyid: 1", "onlyid: 2", "onlyid: 3"));
}

TEST_F(WardrobeDialogTest, SavesEachPartsChoice) {
  open({{1, Coat, {999, 999}, true}, {2, Silk}, {3, Tail}, {4, Calm, {}}, {5, Smile, {}}});
  // Nothing has changed yet, so this save must send nothing. The exact list of two requests below
  // proves it.
  tap("button_save");
  choose(2);
  tap("button_save");
  for (const auto& [part, id] : {std::pair(2, 3), {3, 4}, {4, 5}}) choosePart(part), choose(id);
  tap("button_save");
  EXPECT_THAT(requests<FashionEquipReqC2G>(),
              ElementsAre("cloth: 2 hair: 0 face: 0 emotion: 0", "cloth: 2 hair: 3 face: 4 emotion: 5"));
  answerWorn({2, 3, 4, 5});
  EXPECT_EQ(model().animation, "u_idle") << "the last part that changed is the expression";
  EXPECT_FALSE(dialog.isChanged());
  // Only the cloth differs from the answer before, so the model plays the dressing animation.
  // Closing the dialog puts it back to idle, which readies the next check.
  answerWorn({1, 3, 4, 5});
  EXPECT_EQ(std::pair(model().animation, model().priority), std::pair(std::string("dress"), 4));
  dialog.SetShow(false);
  EXPECT_EQ(model().animation, "u_idle");
  dialog.show();
  // The first answer takes off hair, face and expression, so that the second changes the hair
  // alone.
  answerWorn({1});
  answerWorn({1, 3});
  EXPECT_EQ(model().animation, "dress") << "for hair too";
}

TEST_F(WardrobeDialogTest, ClosingAsksAndKeepsWhatLiesUnderAPreview) {
  open({{1, Coat, {999, 999}, true}, {3, Tail}});
  choose(-Robe);
  tap("button_close");
  EXPECT_FALSE(dialog.IsShow() || isShown("uimessagebox")) << "a preview alone is nothing to save";

  // Cancel and OK both close the dialog, but only OK saves. The choices are made again in each
  // round because the first was discarded. Under the previewed robe the request has to name cloth
  // 1, the piece that is really worn.
  for (const char* button : {"button_cancel", "button_ok"}) {
    dialog.show();
    choosePart(kHair), choose(3);
    choosePart(kCloth), choose(-Robe);
    tap("button_close");
    EXPECT_TRUE(dialog.IsShow());
    answerBox(button);
    EXPECT_FALSE(dialog.IsShow());
  }
  EXPECT_THAT(requests<FashionEquipReqC2G>(), ElementsAre("cloth: 1 hair: 3 face: 0 emotion: 0"));
}

TEST_F(WardrobeDialogTest, APreviewIsTriedOnAndLeavesNoTrace) {
  open({{3, Tail, {1, 2}, true}});
  // A copy, because model() refers to the live one, which the preview is about to change.
  const HeadlessModel before = model();
  EXPECT_EQ(std::tuple(before.file, model().parts[ZQAvatarPart::Face], model().parts[ZQAvatarPart::Armour],
                       clothColor(1)),
            std::tuple("body_m", "face_m", "armour_1m", "0xB5A58CFF"));
  EXPECT_EQ((model().colors[{ZQAvatarPart::Hair, 2}]), kBlue);

  choose(-Robe);
  EXPECT_EQ(colors(), "-1 [999] 1 2 3 4 5 ");
  // Only slot 3 takes the tried colour; slot 1 of the previewed robe stays undyed.
  chooseSlot(3), chooseColor(2);
  EXPECT_EQ(std::tuple(model().parts[ZQAvatarPart::Armour], model().tiles[ZQAvatarPart::Armour],
                       clothColor(1), clothColor(3)),
            std::tuple("fashion_1103", "tile_1103", kUndyed, "0xAED6F1FF"));
  tap("button_fashionsource");
  EXPECT_THAT(screen("uiitemsource"), HasSubstr("Cloud Robe (male)"));
  // The cloth preview lasts while another part is open, so saving and reverting stay hidden there
  // too.
  choosePart(kHair);
  EXPECT_TRUE(seen("image_previewbg") && !seen("button_save") && !seen("button_revert"));

  tap("button_previewrevert");
  EXPECT_EQ(std::tie(model().parts, model().colors, model().tiles),
            std::tie(before.parts, before.colors, before.tiles));
  EXPECT_TRUE(!seen("image_previewbg") && seen("button_save")) << "though no cloth is worn";

  choosePart(kCloth), choose(-Robe);
  // The previewed kind is now owned: its preview leaves the grid, the real piece takes its place,
  // and saving is possible again.
  gain({8, Robe, {999, 999, 999}});
  EXPECT_EQ(grid(), "8 -1104 1/1");
  EXPECT_TRUE(seen("button_save"));
}

TEST_F(WardrobeDialogTest, TheDyePanelShowsEachSlotsColoursAndCost) {
  setPurse(900);
  open({{1, Silk, {4, 999}, true}, {2, Leather, {1}}, {4, Calm, {}}});
  EXPECT_EQ(colors(), "-1 999 1 2 3 [4] 5 ");
  // Row 5 is dye 4, the colour that slot 1 has. Slot 2 is undyed, and silk has no third slot, so
  // that one is barred and the tap on it below must fail.
  EXPECT_TRUE(seen("uilist_color/5/image_equip") && seen("group_color_2/image_colorno") &&
              seen("image_cant3"));
  EXPECT_EQ(at("group_color_1/image_color").image(), "0xF4D03Fff");
  EXPECT_FALSE(client->run("tap uifashion group_color_3/toggle_chosendyeindex"));
  chooseColor(-1);
  EXPECT_EQ(cost(), "Rainbow Dye <color=#FFFFFFFF>300</color>");
  EXPECT_EQ(clothColor(1), "0xF4D03FFF") << "random shows the present colour";

  chooseSlot(2);
  EXPECT_EQ(colors(), "-1 [999] 1 2 3 4 5 ");
  // With a purse of 900 the price of 900 is still white; at 899 the same price turns red.
  chooseColor(1);
  EXPECT_EQ(cost(), "Red Dye <color=#FFFFFFFF>900</color>");
  EXPECT_EQ(clothColor(2), kRed);
  setPurse(899);
  chooseColor(2);
  EXPECT_EQ(cost(), "Blue Dye <color=#F76565FF>900</color>");

  // Slot 2 was chosen, but leather has only one slot, so the panel falls back to slot 1, where dye
  // 1 is in use and three dyes are on offer.
  choose(2);
  EXPECT_EQ(colors(), "-1 999 [1] 2 3 ") << "back at the slot that this piece has";
  EXPECT_THAT(cost(), HasSubstr(">800<"));
  EXPECT_EQ(clothColor(2), kUndyed);

  choosePart(FashionPart::Fashion_Face), choose(4);
  EXPECT_TRUE(seen("text_cant") && !seen("uilist_color") && !seen("button_dyecolor"));
  EXPECT_EQ(at("group_needitem/text_num").GetText() + cost(), "--/-- --");
}

TEST_F(WardrobeDialogTest, ATriedColourStaysWithItsPieceAndTheSlotWithItsPart) {
  open({{1, Silk, {4, 999}, true}, {2, Coat, {3, 5}}, {3, Tail, {1, 2}, true}});
  // The tried colour is never sent. It has to survive the trip to the hair and back, while the
  // slot starts again at 1 for the other part.
  chooseSlot(2), chooseColor(1);
  choosePart(kHair);
  EXPECT_TRUE(at("group_color_1/toggle_chosendyeindex").GetToggleOn());
  choosePart(kCloth), chooseSlot(2);
  EXPECT_EQ(colors(), "-1 999 [1] 2 3 4 5 ");
  // The slot stays 2 within the part: dye 5 is the coat's second colour. Reverting then goes back
  // to the worn silk at slot 1, with dye 4, and drops the red tried on slot 2.
  choose(2);
  EXPECT_EQ(colors(), "-1 999 1 2 3 4 [5] ");
  tap("button_revert");
  EXPECT_EQ(colors(), "-1 999 1 2 3 [4] 5 ");
  EXPECT_EQ(clothColor(2), kUndyed);
}

TEST_F(WardrobeDialogTest, DyeingChecksColourDyeAndMoneyInTurn) {
  // The purse is one short of the 600 needed. Each step below meets one more condition, so each
  // message shows which check comes next, and no question appears until all are met.
  setPurse(599);
  open({{1, Silk, {4, 999}, true}});
  tap("button_dyecolor");
  EXPECT_TRUE(toast("It has that colour already."));
  chooseColor(2);
  setItemCount(kBlueDye, 1);
  tap("button_dyecolor");
  EXPECT_TRUE(toast("You don't have enough dye."));
  setItemCount(kBlueDye, 2);
  tap("button_dyecolor");
  EXPECT_TRUE(toast("You don't have enough money."));
  EXPECT_FALSE(isShown("uimessagebox"));
  setPurse(600);
  tap("button_dyecolor");
  answerBox("button_ok");

  setItemCount(kRainbowDye, 1);
  chooseSlot(2), chooseColor(-1);
  for (const char* button : {"button_cancel", "button_ok"}) tap("button_dyecolor"), answerBox(button);
  // The request counts slots from 0, so slot 1 goes out as 0, and random goes out as colour 0. The
  // cancelled question sends nothing.
  EXPECT_THAT(requests<FashionColorReqC2G>(),
              ElementsAre("onlyid: 1 colorindex: 0 colorid: 2", "onlyid: 1 colorindex: 1 colorid: 0"));

  tap("button_details");
  // The server decides what random gave: slot 2 comes back as dye 1, red. The answer replaces the
  // piece's record, but its attributes must still count.
  answerDyed({1, Silk, {2, 1}, true});
  EXPECT_EQ(at(inPart("uilist_fashionitem/0/image_color2")).image(), "0xB03A2Eff");
  EXPECT_EQ(clothColor(2), kRed);
  tap("button_details"), tap("button_details");
  EXPECT_EQ(at("uilist_attr/1/text_attrvalue").GetText(), "<color=#4DA6FFFF>8</color>") << "it still counts";
}

TEST_F(WardrobeDialogTest, AQuestionActsOnWhatItAskedAbout) {
  setItemCount(kGreenDye, 3);
  open({{1, Coat, {999, 999}, true}, {2, Silk}, {3, Silk}});
  // Hiding the dialog directly avoids the question that the close button would ask, and reopening
  // resets the choice to the worn piece.
  const auto reopen = [this] { dialog.SetShow(false), dialog.show(), tap("button_show"); };
  // The question is about piece 2, slot 2. After reopening another piece is chosen, yet OK still
  // has to dye the one that was asked about.
  choose(2), chooseSlot(2), chooseColor(3);
  tap("button_dyecolor");
  reopen();
  answerBox("button_ok");
  chooseColor(3), tap("button_dyecolor");
  // The dye is used up while the question is open, so the answer has to check the stock again and
  // send nothing.
  setItemCount(kGreenDye, 0);
  answerBox("button_ok");
  EXPECT_THAT(requests<FashionColorReqC2G>(), ElementsAre("onlyid: 2 colorindex: 1 colorid: 3"))
      << "the second time the dye was gone";

  choose(3), tap("button_close");
  reopen();
  answerBox("button_ok");
  EXPECT_THAT(requests<FashionEquipReqC2G>(), ElementsAre("cloth: 3 hair: 0 face: 0 emotion: 0"));
  reopen();

  choose(3), tap("button_details"), tap("button_destroy");
  reopen();
  answerBox("button_ok");
  // The question about 2 opens while 3 still exists. Then 3 goes, so OK has to check again whether
  // a spare is left.
  choose(2), tap("button_details"), tap("button_destroy");
  answerDestroyed(3);
  answerBox("button_ok");
  EXPECT_THAT(requests<FashionDecomposeReqC2G>(), ElementsAre("onlyid: 3"))
      << "the other has become the last";
}

TEST_F(WardrobeDialogTest, AttributesCountByTheVipLevel) {
  // At this level the first two pieces in order count. Both are silks, so the robe's attributes
  // appear in grey.
  ZQActorMain::Instance().setVIPLevel(1);
  open({{1, Silk}, {2, Silk}, {3, Robe, {999, 999, 999}}, {4, Tail}});
  tap("button_attr"), tap("button_help");
  ASSERT_EQ(at("uilist_sumattr").rowCount(), 2);
  EXPECT_EQ(at("uilist_sumattr/0/text_value").GetText() + " " + at("uilist_sumattr/1/text_value").GetText(),
            "240 19");
  EXPECT_TRUE(seen("image_btnreduce") && !seen("image_btnplus"));
  EXPECT_THAT(at("text_info").GetText(), HasSubstr("the first 2 "));

  choose(3), tap("button_details");
  ASSERT_EQ(at("uilist_attr").rowCount(), 2) << "a name that is empty has no row";
  EXPECT_EQ(at("uilist_attr/1/text_attrvalue").GetText(), "<color=#999999FF>15</color>");
  tap("button_hide");
  EXPECT_FALSE(seen("group_item_detail") || seen("group_dye"));
}

TEST_F(WardrobeDialogTest, TakesWhateverTheServerSaysOfColours) {
  // Odd data on purpose: a coat without colours, a silk with a negative dye, a dye past the fifth
  // and more colours than slots, and a negative id. The piece with that id is left out, so the
  // robe is still offered as a preview.
  open({{1, Coat, {}, true}, {2, Silk, {-7, 6, 3, 3, 3}}, {-3, Robe}});
  EXPECT_EQ(grid(), "[1] 2 -1103 -1104 1/1");
  EXPECT_EQ(colors(), "[-1] 999 1 2 3 4 5 ");
  choose(2);
  EXPECT_EQ(colors(), "[-1] 999 1 2 3 4 5 ");
  EXPECT_FALSE(seen("group_chosenfashionitem/image_color1") || seen("group_chosenfashionitem/image_color3"));
  // A new full list replaces the old one while the dialog is open, and the worn piece becomes the
  // choice.
  own({{7, Silk, {1, 1}, true}});
  EXPECT_EQ(grid(), "[7] -1103 -1104 1/1") << "a full list redraws";
}

}  // namespace
}  // namespace zq

/*
 * Checks the equipment tooltip by building a state with wear(), grow() and give(), opening it and
 * reading its controls by path. A guid shows a piece that the role holds, whereas a plain item id
 * shows a preview. When two pieces are compared, the main controls carry the worn one and those
 * ending in "contrast" the other. One tooltip serves all calls, so several tests open a second
 * piece over the first to prove that nothing of it stays behind.
 */
#include "actor/ZQActorMain.h"
#include "equip/EquipTest.h"
#include "equip/uiitemequipinfo.h"
#include "item/uiiteminfo.h"
#include "protocol/other_protocol.h"
#include "shared/shared.enums.h"
#include "ui/UIManager.h"

namespace zq {

class TooltipTest : public EquipTest {
 protected:
  static UIManager& ui() { return UIManager::Instance(); }
  // The labels of the four buttons, "-" for one that is hidden.
  std::string buttons() const {
    // The main side's two labels come first, then the contrast side's two. The order is fixed, so
    // "Take off, -, Put on, Sell" tells which piece each button acts on.
    std::string labels;
    for (const std::string name : {"1", "2", "1contrast", "2contrast"})
      labels += (labels.empty() ? "" : ", ") +
                (sees(tip, "button_" + name) ? text(tip, "text_button" + name) : "-");
    return labels;
  }
  std::string arrows() const {
    std::string shown;
    // Every name is followed by a space, the last one too, so expected strings end in a space
    // unless they are empty.
    for (const std::string name : {"up", "down", "upcontrast", "downcontrast"})
      if (sees(tip, "image_" + name)) shown += name + " ";
    return shown;
  }

  const std::string tip = "uiitemequipinfo";
  // A random attribute for wear(). A River Sword worn without one counts as not identified, so
  // passing it also decides which buttons appear.
  const Line hit{ECharAttr::CharAttr_Hit, 7};
};

TEST_F(TooltipTest, AWornPieceShowsWithTheGrowthOfItsPart) {
  wear(kLeggings);
  const UInt64 coat = wear(kCoat, {hit});
  // Growth belongs to the part and not to the coat, so it can be set after the coat is worn. Four
  // star levels at 2% each make the 8% below.
  grow(kArmour, {.strengthen = 3, .starlv = 4, .gems = {0, kJade1}});
  ui().showInfo(coat);
  EXPECT_EQ(text(tip, "text_itemname"), "<color=#4DA6FFFF>Ranger's Coat +3</color>");
  EXPECT_EQ(text(tip, "text_score"), "259");
  EXPECT_EQ(text(tip, "text_type"), "Armour");
  EXPECT_EQ(text(tip, "text_baseattr2"), "Physical Defence 20 (stars +8%)");
  EXPECT_EQ(text(tip, "text_baseattr3"), "");
  EXPECT_TRUE(sees(tip, "image_equiped"));
  // The coat is itself the worn piece, so there is nothing to compare it with.
  EXPECT_FALSE(sees(tip, "iteminfo_bgcontrast"));
  EXPECT_FALSE(sees(tip, "group_addskill"));

  EXPECT_THAT(text(tip, "text_randomattr"), HasSubstr("Gifts of the Forge"));
  EXPECT_EQ(text(tip, "text_randomattrscore"), "33");
  EXPECT_EQ(control(tip, "uilist_randomattr").GetListItemCount(), 3);
  EXPECT_EQ(text(tip, "uilist_randomattr/0/text_randomvar"), "<color=#4DA6FFFF>Keen Hit +7</color>");
  // The coat has one attribute but the list has three rows, and the rows left over say so instead
  // of vanishing.
  EXPECT_TRUE(sees(tip, "uilist_randomattr/1/text_none"));
  // The first socket is empty and the jade sits in the second, yet it is row 0: the list leaves
  // empty sockets out.
  EXPECT_EQ(text(tip, "uilist_gem/0/text_gem"), "Chipped gem: Max HP +50");
  // Leggings and coat make two of three pieces, so the first bonus is active and the one for three
  // pieces is not.
  EXPECT_EQ(text(tip, "text_set"), "Ranger's Garb (2/3)");
  EXPECT_TRUE(sees(tip, "uilist_setattr/0/attr_active"));
  EXPECT_EQ(text(tip, "uilist_setattr/1/attr_unactive/text_attrunactive"), "3 pieces: Dodge +15");
}

TEST_F(TooltipTest, APieceThatNobodyHoldsShowsItsPreview) {
  wear(kIronSword);
  // The id names a kind of sword and no piece in the bag, so the tooltip offers no button and
  // makes no comparison, although a sword is worn.
  ui().showInfo(kDawnSword);
  EXPECT_THAT(text(tip, "text_itemname"), HasSubstr(">Eternal Dawnbreaker<"));
  EXPECT_EQ(text(tip, "text_level"), red("Level 35"));
  EXPECT_EQ(text(tip, "uilist_addskill/1/text_skillname"), "[Thick Hide]");
  EXPECT_THAT(text(tip, "uilist_randomattr/1/text_randomvar"), HasSubstr("Max HP +300"));
  EXPECT_FALSE(sees(tip, "iteminfo_bgcontrast"));
  EXPECT_EQ(buttons(), "-, -, -, -");

  ui().showInfo(10011);  // over the open tooltip
  EXPECT_EQ(text(tip, "text_pro"), red("Assassin"));
  // The sword before this one filled its skills and random attributes; a plain item must hide
  // those groups again.
  for (const char* hidden : {"text_score", "group_randomattr", "group_addskill", "image_bind"})
    EXPECT_FALSE(sees(tip, hidden)) << hidden;
}

TEST_F(TooltipTest, AnotherPlayersPieceStandsOnTheirPartBesideOurs) {
  wear(kRiverSword);
  grow(kWeapon, {.strengthen = 1});
  EquipPartInfo theirs;
  theirs.set_strengthen(9);
  // The piece is made but not added to the bag, so the role doesn't hold it. That is why no
  // buttons appear for it.
  const ItemData piece = role().newStack(kIronSword, 1);
  ui().showInfo(kIronSword);
  // The content list gets its height by hand while the tooltip is open, so the frame's size and
  // position below follow from a known number.
  control(tip, "uilist_equipcontent").SetHeight(900);
  ui().showInfoByMsgItem(piece, theirs);
  EXPECT_THAT(text(tip, "text_itemname"), HasSubstr("Riverlight Sword +1"));
  // The +9 comes from the part info sent with the piece. Taking it from our own weapon part would
  // give +1.
  EXPECT_THAT(text(tip, "text_itemnamecontrast"), HasSubstr("Iron Sword +9"));
  EXPECT_EQ(text(tip, "text_baseattr1contrast"), "Physical Attack 56 (stars +0%)");
  EXPECT_EQ(arrows(), "up downcontrast ");
  EXPECT_EQ(buttons(), "-, -, -, -");
  EXPECT_EQ(control(tip, "iteminfo_bg").GetHeight(), 1073);
  EXPECT_EQ(control(tip, "iteminfo_bg").GetPosX(), -369);
  EXPECT_EQ(control(tip, "iteminfo_bg").GetPosY(), -1);

  // Shown as CSVData, the same piece stands alone on the main side, without the worn sword, its
  // mark or the arrows.
  ui().showInfoByMsgItem(piece, theirs, {}, uiiteminfo::CSVData);
  EXPECT_THAT(text(tip, "text_itemname"), HasSubstr("Iron Sword +9"));
  EXPECT_FALSE(sees(tip, "image_equiped"));
  EXPECT_EQ(arrows(), "");
}

TEST_F(TooltipTest, TheButtonsFitWhereThePieceIs) {
  const UInt64 tradable = give(kTemperedSword);
  ItemData bound = SampleEquip::newPiece(kTemperedSword);
  // The status alone makes the difference to the tradable sword: the same kind of piece loses its
  // Sell button.
  bound.set_status(EItemStatus::ZQ_ITEM_STATE_CANTDEAL);
  role().addStack(bound);
  settle();
  // The comma opens the tooltip first and then reads its buttons.
  const auto buttonsOf = [&](const UInt64& guid) { return ui().showInfo(guid), buttons(); };

  EXPECT_EQ(buttonsOf(tradable), "Put on, Sell, -, -");
  EXPECT_EQ(buttonsOf(bound.guid()), "Put on, -, -, -");
  EXPECT_EQ(buttonsOf(wear(kIronSword)), "Take off, -, -, -");
  EXPECT_EQ(buttonsOf(wear(kTemperedSword, {hit})), "Take off, -, -, -");
  // With a piece worn, the one from the bag moves to the contrast side and takes its Put on and
  // Sell along. Both are Tempered Swords, so neither gets an arrow.
  EXPECT_EQ(buttonsOf(tradable), "Take off, -, Put on, Sell");
  EXPECT_EQ(arrows(), "");
  // Without attributes the River Sword offers Identify and has a frame around it; with one it
  // offers Recast and the frame goes.
  EXPECT_EQ(buttonsOf(wear(kRiverSword)), "Take off, Identify, -, -");
  EXPECT_TRUE(sees(tip, "group_kuang_2"));
  EXPECT_EQ(buttonsOf(wear(kRiverSword, {hit})), "Take off, Recast, -, -");
  EXPECT_FALSE(sees(tip, "group_kuang_2"));

  buttonsOf(tradable);
  // Many tooltips have been opened by now, but the variable has been saved just once.
  EXPECT_THAT(requests<PlayerVariableSaveReqC2G>(), ElementsAre("index: 3 value: 1"));
  play("tap uiitemequipinfo button_1contrast");
  EXPECT_EQ(sent<EquipReqC2G>().at(0).itemguid(), tradable);
  EXPECT_FALSE(isShown(tip));
}

TEST_F(TooltipTest, IdentifyingFillsTheOpenTooltipAndLeadsOnToTheRecast) {
  const UInt64 sword = wear(kRiverSword);
  ui().showInfo(sword);
  EXPECT_EQ(text(tip, "text_randomattr"), "Not identified");
  play("tap uiitemequipinfo button_2");
  // The answer fills the tooltip while it is open; it isn't shown again before the labels are
  // read.
  settle();
  EXPECT_EQ(sent<ItemCheckUpReqC2G>().at(0).guid(), sword);
  EXPECT_THAT(text(tip, "uilist_randomattr/1/text_randomvar"), HasSubstr("Mighty Physical Attack +18"));
  // Take off disappears once the piece is identified, and the second button turns from Identify
  // into Recast. The same tap therefore leads to another dialog the next time.
  EXPECT_EQ(buttons(), "-, Recast, -, -");
  EXPECT_FALSE(lit(RPSystem::EquipCheckup, kWeapon));
  play("tap uiitemequipinfo button_2");
  EXPECT_TRUE(isShown("uiequiprandompro"));
  EXPECT_FALSE(isShown(tip));
}

TEST_F(TooltipTest, FromLevelFortyAPieceJustIdentifiedCanBeTakenOff) {
  // The limit is tested on both sides: at 39 nothing is offered after identifying, at 40 Take off
  // stays. The coat offers no Recast in either case.
  for (const auto& [level, offered] : {std::pair{39, "-, -, -, -"}, {40, "Take off, -, -, -"}}) {
    ZQActorMain::Instance().setLevel(level);
    ui().showInfo(wear(kCoat));
    play("tap uiitemequipinfo button_2");
    settle();
    EXPECT_EQ(buttons(), offered);
  }
}

TEST_F(TooltipTest, APiecePutOnFromTheBagMovesToItsSlotAndBack) {
  const UInt64 sword = give(kTemperedSword);
  // The bag is opened first, because its screen is read below to see where the icon goes.
  play("tap uimainrole button_myself_head");
  ui().showInfo(sword);
  EXPECT_FALSE(sees(tip, "image_bind"));
  play("tap uiitemequipinfo button_1");
  settle();
  EXPECT_THAT(screen("uipackage"), HasSubstr("image_weapon <icon_tempered_sword>"));

  ui().showInfo(sword);
  // Putting the sword on has bound it. The first button, which was Put on, now takes it off.
  EXPECT_TRUE(sees(tip, "image_bind"));
  play("tap uiitemequipinfo button_1");
  settle();
  EXPECT_THAT(screen("uipackage"), Not(HasSubstr("image_weapon <icon_tempered_sword>")));
  // The icon must have left the weapon slot but still be somewhere on the screen, namely back in
  // the bag.
  EXPECT_THAT(screen("uipackage"), HasSubstr("<icon_tempered_sword>"));
}

TEST_F(TooltipTest, ATransferShowsOnlyAWornPieceAndNoButtons) {
  const UInt64 worn = wear(kRiverSword), spare = give(kIronSword);
  // The first argument must be the worn piece. With the two swapped, the call shows nothing at
  // all.
  uiitemequipinfo::Instance().showTransfer(spare, worn);
  EXPECT_FALSE(isShown(tip));
  uiitemequipinfo::Instance().showTransfer(worn, spare);
  EXPECT_THAT(text(tip, "text_itemname"), HasSubstr("Riverlight Sword"));
  EXPECT_EQ(buttons(), "-, -, -, -");
}

TEST_F(TooltipTest, QuickUseHighlightsTheOfferAndItsSkills) {
  wear(kIronSword);
  const UInt64 offer = give(kDawnSword);
  // The second round opens the same offer without quick use, so the highlights from the first must
  // go out. The arrows don't depend on it.
  for (const bool quickUse : {true, false}) {
    ui().showInfo(offer, {}, quickUse);
    EXPECT_EQ(sees(tip, "group_kuang"), quickUse);
    EXPECT_EQ(sees(tip, "fx_newskill"), quickUse);
    EXPECT_EQ(arrows(), "down upcontrast ");
  }
}

TEST_F(TooltipTest, TakingOffSparesAPieceThatWasNotShown) {
  ui().showInfo(wear(kRiverSword));
  // The swap happens behind the open tooltip, which still shows the River Sword. Its button must
  // not take off the Tempered Sword that now sits on the part.
  equipment().equip(give(kTemperedSword));
  settle();
  play("tap uiitemequipinfo button_1");
  EXPECT_THAT(sent<UnEquipReqC2G>(), IsEmpty());
}

}  // namespace zq

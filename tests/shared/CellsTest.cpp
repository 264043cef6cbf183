/*
 * Checks the helpers that fill item cells, partner cells and lists, and those that find and
 * remember child controls. The manager writes to children by name, and the tests read the same
 * children back from headless controls. Cells are filled again and again, so a fill has to hide
 * what it doesn't set as well as show what it does.
 */
#include "core/ZQCommon.h"
#include "item/ZQItemManager.h"
#include "partner/ZQCsvPartner.h"
#include "ui/UITest.h"
#include "ui/uinotification.h"
#include "ui/uitip.h"

namespace zq {

// Children are asked for by name without being added first; a test makes one absent by putting its
// name in the parent's missing set.
class CellsTest : public UITest {
 protected:
  HeadlessControl& child(const std::string& name) { return *cell->child(name); }
  bool shows(const std::string& name) { return child(name).IsActive(); }

  std::shared_ptr<HeadlessControl> cell = std::make_shared<HeadlessControl>("cell");
  std::shared_ptr<HeadlessControl> list = std::make_shared<HeadlessControl>("list");
};

TEST_F(CellsTest, ACellShowsItsItem) {
  manager.quickSetItemByItemID(cell, 101, {.countText = "12", .gray = true, .rare = true});
  EXPECT_EQ(child("image_icon").image(), "icon_root");
  EXPECT_TRUE(child("image_icon").isGray());
  EXPECT_EQ(child("image_smallicon").image(), "small_new");
  EXPECT_EQ(child("text_name").GetText(), "Root");
  EXPECT_EQ(child("text_level").GetText(), "Lv5");
  EXPECT_EQ(child("text_num").GetText(), "12");
  EXPECT_TRUE(shows("image_rare") && shows("image_sequence"));
  EXPECT_FALSE(shows("group_effect_yongheng"));
  EXPECT_EQ(child("button_item").GetUserDataNumber(0), 101);

  // Frames of this item show in the bag only.
  for (const bool inBag : {true, false}) {
    manager.quickSetItemByItemID(cell, 100, {.inBag = inBag});
    EXPECT_EQ(shows("image_sequence"), inBag);
  }
  // Item 101 left all four of these visible in the same cell, so the fill with item 100 has to
  // hide them.
  EXPECT_FALSE(shows("image_smallicon") || shows("text_level") || shows("image_rare") || shows("text_num"));
  EXPECT_TRUE(shows("group_effect_yongheng"));

  // An id without a row hides the item's pictures and name, but the count came from the caller and
  // still shows.
  manager.quickSetItemByItemID(cell, 999, {.countText = "3"});
  EXPECT_FALSE(shows("image_icon") || shows("text_name") || shows("image_qualitybg"));
  EXPECT_TRUE(shows("text_num"));
  // An empty handle must simply be ignored; the call passes by returning.
  manager.quickSetItemByItemID({}, 100);
}

TEST_F(CellsTest, NeededCountsTurnRedWhenShort) {
  struct Case {
    ItemCell show;
    std::string text;  // empty when it is hidden
    bool source;
  };
  // Owning 3 of 5 is short: red text and the source mark. With 7 of 5 both go. With ownOnly the
  // needed count is left out, and owning just one shows no number at all. A needed count given as
  // text appears as it is.
  const Case cases[] = {
      {{.needCount = 5, .ownCount = 3}, "<color=#F76565FF>3/5</color>", true},
      {{.needCount = 5, .ownCount = 7}, "7/5", false},
      {{.needCount = 1, .ownOnly = true, .ownCount = 1}, "", false},
      {{.needCount = 1, .ownOnly = true, .ownCount = 4}, "4", false},
      {{.needCount = "x5"}, "x5", false},
      {{.countText = "9"}, "9", true},
      {{}, "", true},
  };
  for (const Case& one : cases) {
    manager.quickSetItemByItemID(cell, 100, one.show);
    // A hidden label may still hold the text of the case before, so its text counts only while it
    // is shown.
    EXPECT_EQ(shows("text_num") ? child("text_num").GetText() : "", one.text);
    EXPECT_EQ(child("button_source").child("image_source")->IsActive(), one.source) << one.text;
  }
}

TEST_F(CellsTest, TouchesGoToTheLatestListener) {
  int clicks = 0;
  // Without a button the touch has to arrive through the toggle.
  cell->missing = {"button_item"};
  manager.quickSetItemByItemID(cell, 100);
  manager.quickSetItemByItemID(
      cell, 100,
      {.onClick =
           [&](const UIEvent& event) { clicks += static_cast<int>(event.control->GetUserDataNumber()); },
       .userData = 3});
  child("toggle_chosen").SetToggleOn(true);
  // Adds up user data instead of counting calls: 3 means one call that carried the given number,
  // where a listener called twice would make 6.
  EXPECT_EQ(clicks, 3);
}

TEST_F(CellsTest, PartnerCells) {
  manager.quickSetPartnerByStar(cell, 7, 8);
  EXPECT_EQ(child("image_head").image(), "head_lin");
  EXPECT_EQ(child("uilist_star").items().size(), 3u);
  const std::string quality = child("image_quality").image();
  manager.quickSetPartner(cell, 7);  // not the player's: the quality of its first star, and no stars
  EXPECT_EQ(child("text_name").GetText(), "Lin");
  EXPECT_NE(child("image_quality").image(), quality);
  EXPECT_TRUE(child("uilist_star").items().empty());
  // Partner 0 empties the pictures and the level but leaves the name of the partner shown before.
  manager.quickSetPartner(cell, 0);
  EXPECT_FALSE(shows("image_head") || shows("image_quality") || shows("text_level") || shows("image_level"));
  EXPECT_EQ(child("text_name").GetText(), "Lin");
}

TEST_F(CellsTest, ListsCountAndSelect) {
  // The sizes make the list grow, shrink, become empty and fill again.
  for (const int count : {4, 5, 2, 0, 3}) {
    manager.quickSetListCount(list, count);
    EXPECT_EQ(list->GetListItemCount(), count);
  }
  EXPECT_FALSE(manager.getCurListSelectItemIndex(list));
  EXPECT_FALSE(manager.getCurListSelectItem(list));
  list->items()[0]->missing = {"toggle_chosen"};
  list->items()[2]->child("toggle_chosen")->SetUserDataNumber(40, 0);
  // Positions count from 1, so this is items()[0], which has no toggle, and 9 lies past the end.
  // Neither selects anything.
  manager.setListSelect(list, 1);
  manager.setListSelect(list, 9);
  EXPECT_TRUE(manager.getCurListSelectItemIndexes(list).empty());
  // With the flag, 40 is looked up in the toggles' user data and finds the third row. Selecting
  // position 2 afterwards adds to it, and the first selected row is the one returned.
  manager.setListSelect(list, 40, true);
  manager.setListSelect(list, 2);
  EXPECT_EQ(manager.getCurListSelectItemIndexes(list), (std::vector<int>{2, 3}));
  EXPECT_TRUE(manager.getCurListSelectItem(list) == UIObject(list->items()[1]));
  manager.setListSelect({}, 1);
}

TEST_F(CellsTest, TextsAndHeads) {
  EXPECT_EQ(UIManager::getColorString("abc", ""), "abc");
  EXPECT_EQ(UIManager::getColorString("abc", "F76565FF"), "<color=#F76565FF>abc</color>");
  EXPECT_EQ(manager.getImageHeadFrame(9), std::pair(std::string("frame_gold"), std::string("frame_top")));
  EXPECT_EQ(manager.getImageHeadFrame(8), manager.getImageHeadFrame());
  EXPECT_EQ(manager.getImageHeadExpression(1, 0, 9), "frame_gold");
  // Without a frame the picture falls back to the player's chat head icon.
  EXPECT_EQ(manager.getImageHeadExpression(1, 0, 0), ZQCommon::getPlayerChatHeadIcon(1, 0));
}

TEST_F(CellsTest, RememberedChildrenLeaveWithTheirDialog) {
  uitip& tip = uitip::Instance();
  tip.show("a", "b");
  auto parent = host(tip).child("text_title");
  const UIObject found = manager.findChildForMainUI(tip, parent, "group/icon");
  EXPECT_TRUE(found);
  // The child can't be found any more, so the same object coming back proves that it was
  // remembered and not searched for.
  parent->child("group")->missing = {"icon"};
  EXPECT_TRUE(manager.findChildForMainUI(tip, parent, "group/icon") == found);
  EXPECT_FALSE(manager.findChildForMainUI(tip, parent, "missing/../x") == found);
  parent.reset();
  // Unloading must drop the remembered children, or the reopened dialog would be given a control
  // of the old one.
  tip.Unload();
  tip.show("a", "b");
  const UIObject anew = manager.findChildForMainUI(tip, host(tip).child("text_title"), "group/icon");
  EXPECT_TRUE(anew);
  EXPECT_FALSE(anew == found);
}

TEST_F(CellsTest, LongListsRecycleTheirRows) {
  std::vector<int> filled;
  // Rows are reused for other indexes, so the listener has to write the whole content each time.
  // Indexes here count from 0, unlike the selection's positions.
  list->RegListener(UIConstants::EVENT_LoopSetData, [&](const UIEvent& event) {
    filled.push_back(event.index);
    event.item->SetText(std::to_string(event.index));
  });
  list->SetListLoopModeCount(100);
  EXPECT_EQ(filled, (std::vector<int>{0, 1, 2, 3, 4, 5, 6, 7}));
  list->scrollTo(99);
  EXPECT_EQ(list->row(99)->GetText(), "99");
  // Only the rows around the visible end exist after the jump to 99.
  EXPECT_EQ(list->row(5), nullptr);
  list->SetListLoopModeCount(3);
  EXPECT_EQ(list->row(2)->GetText(), "2");
}

}  // namespace zq

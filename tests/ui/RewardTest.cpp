/*
 * Checks which items and counts the two reward dialogs list, for a preview looked up by id and for
 * items the server says were gained.
 */
#include "support/ClientTest.h"
#include "ui/uirewardpreview.h"
#include "ui/uirewardshow.h"

namespace zq {

class RewardTest : public ClientTest {
 protected:
  RewardTest() { startUp(); }
  static HeadlessControl& control(const uibase& dialog, const std::string& name) {
    return *HeadlessUI::Instance().dialog(dialog.getName())->child(name);
  }
  // The count that each cell of the list shows.
  static std::vector<std::string> counts(const uibase& dialog) {
    std::vector<std::string> counts;
    for (const auto& cell : control(dialog, "uilist_item").items()) {
      const auto text = cell->child("text_num");
      // A hidden count is given as an empty string, so that cells without a number still keep
      // their place.
      counts.push_back(text->IsActive() ? text->GetText() : "");
    }
    return counts;
  }
  using Counts = std::vector<std::string>;
};

TEST_F(RewardTest, APreviewLeavesOutEmptyPositionsAndZeroCounts) {
  auto& preview = uirewardpreview::Instance();
  // An id without a reward doesn't open the dialog.
  preview.show(99, {});
  EXPECT_FALSE(preview.IsShow());
  preview.show(1, {});
  EXPECT_EQ(counts(preview), (Counts{"1000", "", "500"}));
  EXPECT_EQ(control(preview, "iteminfo_bg").GetWidth(), control(preview, "uilist_item").GetWidth() + 28);
  // The cells of reward 1 must go when a reward with nothing to list follows.
  preview.show(2, {});
  EXPECT_EQ(counts(preview), Counts{});
}

TEST_F(RewardTest, GainedItemsAddUpUnlessSplit) {
  auto& reward = uirewardshow::Instance();
  GainItemTableAckG2C msg;
  // Item 1 comes twice and adds up to 1 + 3 = 4. Item 13 has a count of 0 and is left out, split
  // or not.
  for (const auto& [id, num] : {std::pair(1, 1), {10, 2}, {1, 3}, {13, 0}}) {
    GainItem item = msg.add_itemtable();
    item.set_id(id);
    item.set_num(num);
  }
  // Showing the same message twice must not add to the former totals, which would give 8 and 4.
  for (int time = 0; time < 2; ++time) {
    reward.show(msg);
    EXPECT_EQ(counts(reward), (Counts{"4", "2"}));
  }
  msg.set_split(true);
  reward.show(msg);
  EXPECT_EQ(counts(reward), (Counts{"1", "2", "3"}));
  HeadlessUI::Instance().tap("uirewardshow", "button_close");
  EXPECT_FALSE(reward.IsShow());
}

}  // namespace zq

// Cells from a row's lists, amounts that are short, and the count stepper.
#include <gmock/gmock.h>

#include "core/ZQConfig.h"
#include "support/Bag.h"
#include "ui/Amounts.h"
#include "ui/CountStepper.h"
#include "ui/ItemCells.h"
#include "ui/UITest.h"

namespace zq {
namespace {

using AmountsTest = UITest;

TEST_F(AmountsTest, EachDesignHasItsColours) {
  // The configured red belongs to the second design alone. The first has a fixed red of its own
  // and leaves sufficient amounts without markup, while the second wraps those in white.
  ZQConfig::Instance().strColorRed = "AA0000FF";
  EXPECT_EQ(ownedOfNeeded(4, 5), "<color=#F76565FF>4/5</color>");
  EXPECT_EQ(ownedOfNeeded(5, 5), "5/5");
  EXPECT_EQ(ownedOfNeeded(4, 5, ShortColor::RedOrWhite), "<color=#AA0000FF>4/5</color>");
  EXPECT_EQ(ownedOfNeeded(6, 5, ShortColor::RedOrWhite), "<color=#FFFFFFFF>6/5</color>");
}

TEST_F(AmountsTest, CellsComeFromParallelLists) {
  const auto list = std::make_shared<HeadlessControl>("list");
  const auto count = [&](int row, const std::string& cell = "") {
    const auto item = list->items().at(row);
    const auto number = (cell.empty() ? item : item->child(cell))->child("text_num");
    return number->IsActive() ? number->GetText() : "none";
  };
  const std::vector<int> ids = {100, 0, 101, 100}, counts = {3, 4, 5};
  // Position 1 has id 0 and is skipped together with its count 4, so 101 still gets the 5. The
  // fourth id has no count and its number is hidden.
  EXPECT_EQ(fillItemCells(list, ids, counts), 3);
  EXPECT_EQ(count(0) + " " + count(1) + " " + count(2), "3 5 none");
  EXPECT_EQ(list->items()[1]->child("text_name")->GetText(), "Root");

  fillBag({stackOf(100, 7)});
  // The bag holds 7 and the list needs 3, hence 7/3. The two rows left over from the first filling
  // must go.
  EXPECT_EQ(fillItemCells(list, std::span(ids).first(1), counts, {.cell = "group_item", .needed = true}), 1);
  EXPECT_EQ(list->GetListItemCount(), 1);
  EXPECT_EQ(count(0, "group_item"), "7/3");
}

TEST_F(AmountsTest, TheStepperStaysWithinItsBounds) {
  std::vector<int> drawn;
  // The callback reads the stepper it's passed to, which works because it first runs on a later
  // change.
  CountStepper stepper([&] { drawn.push_back(stepper.count()); });
  const auto key = [](const char* name) { ASSERT_TRUE(HeadlessUI::Instance().tap("uiinputnumber", name)); };
  stepper.reset(2);
  // Counting starts at 1 with a bound of 2, so the first sub and the second add change nothing and
  // draw nothing.
  for (const auto step : {&CountStepper::sub, &CountStepper::add, &CountStepper::add, &CountStepper::sub})
    (stepper.*step)();
  stepper.input();
  // The 7 is cut to 2, and deleting it gives 0, below what sub allows.
  key("button_7");
  key("button_back");
  // A reset cuts the open number pad off, so the 1 typed afterwards leaves the 4 alone.
  stepper.reset(9, 4);
  key("button_1");
  EXPECT_THAT(drawn, testing::ElementsAre(2, 1, 2, 0));
  EXPECT_EQ(stepper.count(), 4);
}

}  // namespace
}  // namespace zq

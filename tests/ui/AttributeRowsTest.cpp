/*
 * Fills lists, fixed texts and stars from parallel names and values, then reads back the controls.
 * The lines are built first, either for each name or just for values other than zero, and the
 * filling functions then place them. Values are one shorter than names on purpose, so each way of
 * building lines meets an absent value.
 */
#include "support/ClientTest.h"
#include "ui/AttributeRows.h"
#include "ui/Stars.h"

namespace zq {

class AttributeRowsTest : public ClientTest {
 protected:
  AttributeRowsTest() { startUp(); }
  static std::string cell(const HeadlessControl& list, int row, const char* child) {
    return list.row(row)->child(child)->GetText();
  }

  const std::vector<std::string> names = {"Hit", "Dodge", "Crit", "PhysicalAttack"};
  const std::vector<int> values = {7, 0, 150};
  const std::shared_ptr<HeadlessControl> list = std::make_shared<HeadlessControl>("list");
};

TEST_F(AttributeRowsTest, AListSkipsEmptyPositionsAndDropsRowsLeftOver) {
  fillAttributeList(list, attributeLines(names, values), "name", "value", {.color = "112233FF"});
  // PhysicalAttack has no value and is listed as 0, just like Dodge.
  ASSERT_EQ(list->GetListItemCount(), 4);
  EXPECT_EQ(cell(*list, 3, "value"), "<color=#112233FF>0</color>");

  // The same list is filled again: the zero and the absent value are left out, and two of the four
  // rows disappear.
  fillAttributeList(list, bonusLines(names, values), "name", "value");
  ASSERT_EQ(list->GetListItemCount(), 2);
  EXPECT_EQ(cell(*list, 1, "name"), "Crit");
  EXPECT_EQ(cell(*list, 1, "value"), "150");
}

TEST_F(AttributeRowsTest, FixedTextsKeepTheirPositions) {
  std::vector<AttributeTexts> texts;
  // Five places for four names: the last one has no line at all and must be hidden too.
  for (int i = 0; i < 5; ++i) {
    const UIObject row = list->AddListItem();
    texts.push_back({row->FindChild("name"), row->FindChild("value")});
  }
  showAttributeTexts(texts, bonusLines(names, values), {.afterName = ":", .withUnit = true});
  for (int i = 0; i < 5; ++i) {
    EXPECT_EQ(texts[i].name->IsActive(), i == 0 || i == 2) << i;
    EXPECT_EQ(texts[i].value->IsActive(), i == 0 || i == 2) << i;
  }
  EXPECT_EQ(texts[2].name->GetText(), "Crit:");
  // Crit is kept in hundredths of a percent, so 150 reads 1.50%.
  EXPECT_EQ(texts[2].value->GetText(), "1.50%");
}

TEST_F(AttributeRowsTest, TheFirstStarsAreLit) {
  const auto lit = [&] {
    std::string stars;
    for (const auto& place : list->items()) stars += place->child("image_star")->IsActive() ? '*' : '.';
    return stars;
  };
  fillStarList(list, 2, 5, "gold");
  EXPECT_EQ(lit(), "**...");
  EXPECT_EQ(list->row(1)->child("image_star")->image(), "gold");
  // Lighting follows the order given and not the rows: 4 and 3 light up, 0 goes out. Row 1 isn't
  // passed and stays lit.
  showStars({list->row(4), list->row(3), list->row(0)}, 2);
  EXPECT_EQ(lit(), ".*.**");
}

}  // namespace zq

/*
 * Checks the dialog that grades the player's fight power and lists what to train, and the popup
 * that counts a rise in power. The guidance tests set level and power on the main actor, open the
 * dialog anew and read its controls, against the small tables packed by MainScreenTables. The
 * popup tests call show() and let client time pass, since what is on the screen depends on how
 * long ago the rise began. One test runs on EquipTest instead, because it needs worn and
 * strengthened equipment to measure.
 */
#include "equip/EquipTest.h"
#include "mainscreen/MainScreenTest.h"
#include "mainscreen/uifightpowerguidance.h"
#include "mainscreen/uifightpowerpopup.h"
#include "protocol/skill_protocol.h"
#include "skill/ZQPlayerSkill.h"

namespace zq {
namespace {

constexpr char kGuidance[] = "uifightpowerguidance", kPopup[] = "uifightpowerpopup";

class FightPowerTest : public MainScreenTest {
 protected:
  // Level and power are set before the dialog appears. Hiding it first makes each call a real
  // opening, even when the dialog is still up from the last one.
  static void openGuidance(int level, int power = 0) {
    ZQActorMain::Instance().setLevel(level);
    ZQActorMain::Instance().setFightPower(power);
    uifightpowerguidance::Instance().SetShow(false);
    uifightpowerguidance::Instance().SetShow(true);
  }
  // Puts a semicolon after every name, so an empty list gives an empty string and the order of the
  // rows can be compared in one go.
  static std::string systems() {
    std::string all;
    for (const auto& item : control(kGuidance, "uilist_system").items())
      all += item->child("text_name")->GetText() + ";";
    return all;
  }
  static int counted() { return std::stoi(control(kPopup, "text_value").GetText()); }

  uifightpowerpopup& popup = uifightpowerpopup::Instance();
};

TEST_F(FightPowerTest, GradesThePlayerByTheRecommendedPower) {
  // The table recommends 1001 at level 30 and 1000 at 31, which puts the cases on both sides of
  // each limit. 500 of 1001 is just under half and gives b, 500 of 1000 is half and gives a; 1000
  // of 1000 gives s; 1501 of 1001 stays just under one and a half, and 1500 of 1000 reaches ss.
  const std::tuple<int, int, const char*> cases[] = {{30, 500, "grade_b"},  {31, 500, "grade_a"},
                                                     {31, 999, "grade_a"},  {31, 1000, "grade_s"},
                                                     {30, 1501, "grade_s"}, {31, 1500, "grade_ss"}};
  for (const auto& [level, power, grade] : cases) {
    openGuidance(level, power);
    EXPECT_EQ(control(kGuidance, "image_score").image(), grade) << power;
  }
  // These lines read what the last case, level 31 with 1500, left in the dialog.
  EXPECT_EQ(control(kGuidance, "text_mypower").GetText(), "1500");
  EXPECT_EQ(control(kGuidance, "text_targetpower").GetText(), "1000");
  EXPECT_EQ(control(kGuidance, "text_levelpower").GetText(), "Recommended at level 31");
}

TEST_F(FightPowerTest, ListsTheFirstRowOfEachSystemByProgress) {
  const auto train = [](int level) {
    SkillDataNtfG2C data;
    data.add_martialart().set_level(level);
    ZQPlayerSkill::Instance().onSkillDataNtfG2C(data);
  };
  const auto skills = [](const std::string& child) -> HeadlessControl& {
    return control(kGuidance, "uilist_system/[Skills]/" + child);
  };
  // Thresholds that are all 0, or too few, make no progress: such systems stand by their sort ids.
  openGuidance(30);
  // Without progress the sort ids decide: Pets 4, Gems 5, Skills 9. The row "Skills twice" has
  // sort id 1 but never shows, because an earlier row of its type already fits the level.
  EXPECT_EQ(systems(), "Pets;Gems;Skills;");
  EXPECT_EQ(control(kGuidance, "uilist_system/[Gems]/slider_bar").slider(), 0);
  EXPECT_EQ(skills("text_grade").GetText(), "Neglected");

  train(200);
  openGuidance(30);
  // Progress goes before the sort id, so Skills moves from last to first. A level of 200 against
  // thresholds of 100, 200 and 300 fills two thirds of the bar.
  EXPECT_EQ(systems(), "Skills;Pets;Gems;");
  EXPECT_DOUBLE_EQ(skills("slider_bar").slider(), 2.0 / 3);
  EXPECT_EQ(skills("text_grade").GetText(), "Good");
  EXPECT_EQ(skills("fill_color").image(), "bar_blue");
  EXPECT_EQ(skills("image_icon").image(), "icon_arts");
  EXPECT_EQ(skills("text_equipname").GetText(), "Arts");

  // The row "Skills later" stands first in the table with an unlock level of 30, yet at 30 it was
  // passed over. One level higher it fits and takes the place of the row below it.
  openGuidance(31);
  EXPECT_EQ(systems(), "Skills later;Pets;Gems;");
}

using EquipmentGuidanceTest = EquipTest;

TEST_F(EquipmentGuidanceTest, EachSystemIsMeasuredByItsOwnValue) {
  // Equipment and growth are chosen to keep the values apart: strengthening is 4 and the star
  // level 3, so a type that read its neighbour's value would be noticed.
  wear(kDawnSword, {{ECharAttr::CharAttr_PhysicalAttack, 90}, {ECharAttr::CharAttr_Hit, 5}});
  grow(kWeapon, {.strengthen = 4, .starlv = 3, .gems = {kRuby2}});
  const std::map<int, double> values = {{1, equipment().getAllEquipFightPower()},
                                        {2, 4},
                                        {6, 3},
                                        {7, equipment().getTotalGemScore()},
                                        {8, equipment().getAllEquipRandomAttrFightPower()},
                                        {9, equipment().getAllEquipSkillScore()},
                                        {10, 0}};
  // insert() reports false for a value already held. Type 10 expects 0, so another type whose
  // value came out as 0 would fail here too, instead of passing without having measured anything.
  std::set<double> distinct;
  for (const auto& [type, value] : values) {
    EXPECT_EQ(uifightpowerguidance::getCurPowerByType(type), value) << type;
    EXPECT_TRUE(distinct.insert(value).second) << type << " shares its value, " << value;
  }
}

TEST_F(FightPowerTest, ALevelWithoutARowLeavesNothingOfTheLastOpening) {
  openGuidance(30);
  // The level table has rows for 30, 31 and 40 but none for 32. Opening at 30 first fills the
  // texts, the grade and the list, which must then be empty again although the power is still
  // shown.
  openGuidance(32, 77);
  EXPECT_EQ(control(kGuidance, "text_mypower").GetText(), "77");
  EXPECT_EQ(control(kGuidance, "text_targetpower").GetText(), "");
  EXPECT_FALSE(sees(kGuidance, "image_score"));
  EXPECT_EQ(systems(), "");
}

TEST_F(FightPowerTest, ATipClosesTheGuidanceOnlyWhenItOpensSomething) {
  openGuidance(30);
  EXPECT_FALSE(sees(kGuidance, "group_tips"));
  // Pets names screen 77, which the openui table lacks, so confirming its tip closes the tip and
  // leaves the guidance open.
  play("tap uifightpowerguidance uilist_system/[Pets]/button_howtonb\ntap uifightpowerguidance button_ok");
  EXPECT_TRUE(isShown(kGuidance));
  EXPECT_FALSE(sees(kGuidance, "group_tips"));

  control(kGuidance, "uilist_system/[Pets]/button_howtonb").SetUserDataNumber(4, 0);
  play("tap uifightpowerguidance uilist_system/[Pets]/button_howtonb");
  EXPECT_FALSE(sees(kGuidance, "group_tips"));

  // Skills names screen 1, which the table maps to uisetting. Here the guidance gives way to the
  // screen that opens.
  play("tap uifightpowerguidance uilist_system/[Skills]/button_howtonb");
  EXPECT_EQ(control(kGuidance, "text_message").GetText(), "Train more");
  EXPECT_EQ(control(kGuidance, "text_ok").GetText(), "Go");
  play("tap uifightpowerguidance button_ok");
  EXPECT_TRUE(isShown("uisetting"));
  EXPECT_FALSE(isShown(kGuidance));
}

// Equal values are no rise and show nothing. A rise holds its start for the first half second,
// then counts and is done by 1.5 seconds. The second show() comes while the popup is still up and
// must begin at its own 1400, not at the 1500 on display.
TEST_F(FightPowerTest, ThePopupCountsEachRiseFromItsOwnStart) {
  popup.show(1000, 1000);
  EXPECT_FALSE(popup.IsShow());
  popup.show(1000, 1500);
  client->wait(0.5);
  EXPECT_EQ(counted(), 1000);
  EXPECT_EQ(control(kPopup, "text_value_lz").GetText(), "500");
  client->wait(0.3);
  // The count moves once a frame, so the middle of the climb is checked within a margin instead of
  // exactly.
  EXPECT_NEAR(counted(), 1400, 35);
  client->wait(0.7);
  EXPECT_EQ(counted(), 1500);

  popup.show(1400, 1700);
  EXPECT_EQ(counted(), 1400);
  client->wait(1.5);
  ASSERT_TRUE(popup.IsShow());
  EXPECT_EQ(counted(), 1700);
  client->wait(0.7);
  EXPECT_FALSE(popup.IsShow());
  EXPECT_EQ(counted(), 1700);
}

// The test above sees the popup gone 2.2 seconds after show(). With an animation still playing it
// is up at 2.4 and gone by 2.6, so there is a limit to the wait.
TEST_F(FightPowerTest, ThePopupDoesNotWaitForAnAnimationThatNeverEnds) {
  popup.show(1, 2);
  client->wait(1.5);
  control(kPopup, "animation_offset").PlayAnimation("fx_ui_up_go", 1);
  client->wait(0.9);
  EXPECT_TRUE(popup.IsShow());
  client->wait(0.2);
  EXPECT_FALSE(popup.IsShow());
}

}  // namespace
}  // namespace zq

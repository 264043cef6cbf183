/*
 * Checks the texts and lookups that the game shows or reads from its data: attributes, item kinds,
 * money, durations and dates, then range conditions and the XML reader. The fixture starts a
 * client first, and the tests then call the singletons directly. Most cases pair a normal value
 * with an unknown or extreme one, to fix what the fallback is.
 */
#include <cstdlib>
#include <ctime>
#include <fstream>

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQXmlFile.h"
#include "network/protocol.enums.h"
#include "shared/ZQCondition.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

class CommonTextTest : public ClientTest {
 protected:
  CommonTextTest() { startUp(); }
};

TEST_F(CommonTextTest, AttributesByValueAndByName) {
  // The names looked up are not those of the constants: "HPMax" is known and "MaxHP" is not.
  EXPECT_EQ(ZQCommon::getCharAttrByName("HPMax"), ECharAttr::CharAttr_MaxHP);
  EXPECT_EQ(ZQCommon::getCharAttrByName("MaxHP"), ECharAttr::CharAttr_Invalid);
  EXPECT_EQ(ZQCommon::getAttrString(ECharAttr::CharAttr_MaxMP), "MPMax");
  EXPECT_EQ(ZQCommon::getAttrString(4711), std::nullopt);
  EXPECT_EQ(ZQCommon::getCharAttrText(ECharAttr::CharAttr_MaxHP), "Max HP");
  EXPECT_EQ(ZQCommon::getCharAttrText("Nonsense"), "Unknown attribute");

  // Some attributes count hundredths of a percent, so 1250 is 12.50%, while CritDmgResistPercent
  // counts whole percents. With a sign, the two CritDmgResist attributes show a minus for a
  // positive value; DizzyResistance keeps its plus. SpecAttack1 has no text either way.
  const struct {
    const char* name;
    double value;
    const char *plain, *withSign;
  } kCases[] = {
      {"Crit", 1250, "12.50%", "+12.50%"},
      {"Crit", 5, "0.05%", "+0.05%"},
      {"DizzyResistance", 100, "1.00%", "+1.00%"},
      {"CritDmgResistPercent", 3, "3.00%", "-3.00%"},
      {"PhysicalAttack", 120, "120", "+120"},
      {"CritDmgResist", 7.5, "7.5", "-7.5"},
      {"SpecAttack1", 9, "", ""},
  };
  for (const auto& one : kCases) {
    EXPECT_EQ(ZQCommon::getAttrValueText(one.name, one.value), one.plain) << one.name;
    EXPECT_EQ(ZQCommon::getAttrValueText(one.name, one.value, true), one.withSign) << one.name;
  }
}

TEST_F(CommonTextTest, KindsCodesAndIcons) {
  EXPECT_EQ(ZQCommon::getItemTypeByName("manor"), EItemType::ZQ_ITEM_TYPE_MANORITEM);
  // As with attributes, the word in the constant is not a valid name.
  EXPECT_EQ(ZQCommon::getItemTypeByName("manoritem"), EItemType::ZQ_ITEM_TYPE_INVALID);
  EXPECT_EQ(ZQCommon::getItemTypeText(EItemType::ZQ_ITEM_TYPE_MANORITEM), "Manor");
  EXPECT_EQ(ZQCommon::getItemTypeText(4711), std::nullopt);
  EXPECT_EQ(ZQCommon::getEquipTypeByName("amulet"), EquipPart::Equip_Amulet);
  EXPECT_EQ(ZQCommon::getEquipTypeByName("max"), EquipPart::Equip_ErrorPart);
  EXPECT_EQ(ZQCommon::getSysErrorText(-7), "No errorcode: an unknown error");
  EXPECT_EQ(ZQCommon::getChatChannelText(4711), "err");
  EXPECT_EQ(ZQCommon::getChatChannelBg(4711), "chat_none");
  EXPECT_EQ(ZQCommon::getStarIcon(10), "star1");
  // Ten levels share an icon: 1 to 10 give star1, 11 begins star2, and 0 is held at star1.
  EXPECT_EQ(ZQCommon::getStarIcon(11), "star2");
  EXPECT_EQ(ZQCommon::getStarIcon(0), "star1");
  // With true, quality 1 is left without a colour tag; otherwise it is wrapped in white.
  EXPECT_EQ(ZQCommon::getQualityColoredText(1, "x", true), "x");
  EXPECT_EQ(ZQCommon::getQualityColoredText(1, "x"), "<color=#FFFFFFFF>x</color>");
  // Empty pieces and pieces that are no number are left out, so positions in the result needn't
  // match those in the text.
  EXPECT_EQ(ZQCommon::getNumberListByString("3;;5;x", ";"), (std::vector<double>{3, 5}));
  // -1 can't be mistaken for a distance, as 0 could.
  EXPECT_EQ(ZQCommon::getDistance(nullptr, &ZQActorMain::Instance()), -1);
}

TEST_F(CommonTextTest, Money) {
  EXPECT_EQ(ZQCommon::getMoneyText(999999), "999999");
  EXPECT_EQ(ZQCommon::getMoneyText(1000000), "1000K");
  EXPECT_EQ(ZQCommon::getMoneyText(UInt64(0, 999999)), "999999");
  // Cut down to full ten thousands: 1234567 holds 123 of them, shown as 1230K.
  EXPECT_EQ(ZQCommon::getMoneyText(UInt64(0, 1234567)), "1230K");
  // 10 * 2^32 is 42949672960, beyond 32 bits, and is cut the same way.
  EXPECT_EQ(ZQCommon::getMoneyText(UInt64(10, 0)), "42949670K");
}

TEST_F(CommonTextTest, Durations) {
  // 86400 + 3600 + 60 + 1, one of each unit.
  EXPECT_EQ(ZQCommon::getTimeStr(90061), "1d1h1m1s");
  EXPECT_EQ(ZQCommon::getTimeStr(3600), "1h");
  // True keeps the units that are zero below the largest one.
  EXPECT_EQ(ZQCommon::getTimeStr(3600, true), "1h0m0s");
  EXPECT_EQ(ZQCommon::getTimeStr(0), "");
  EXPECT_EQ(ZQCommon::getTimeShortStr(59.9), "0m59s");
  // Only the two largest units are shown, and the very short form shows one.
  EXPECT_EQ(ZQCommon::getTimeShortStr(90061), "1d1h");
  // Zero has a text here, while getTimeStr gives an empty one.
  EXPECT_EQ(ZQCommon::getTimeVeryShortStr(0), "0s");
  EXPECT_EQ(ZQCommon::getTimeVeryShortStr(7200), "2h");
  EXPECT_EQ(ZQCommon::getColonTimeStr(3725), "01:02:05");
  EXPECT_EQ(ZQCommon::getColonTimeStr(125, true), "02:05");
  EXPECT_EQ(ZQCommon::getColonTimeStr(360000), "100:00:00");
  // Hours run on past a day: 24 + 1.
  EXPECT_EQ(ZQCommon::getTimeMiniStr(90061), "25:01:01");
}

TEST_F(CommonTextTest, Dates) {
  // Midnight in UTC is another date in some zones, so the zone is fixed for these checks.
  setenv("TZ", "UTC", 1);
  tzset();
  constexpr double kSunday = 1767484800;  // 4 January 2026
  EXPECT_EQ(ZQCommon::getServerDateStr(kSunday), "2026-1-4");
  EXPECT_EQ(ZQCommon::getWeekDay(kSunday), 7);
  EXPECT_EQ(ZQCommon::getWeekDay(kSunday + 86400), 1);
  unsetenv("TZ");
  tzset();
  // The game day changes at 75600, which is 21:00 UTC, and again 86400 seconds later. The zone is
  // unset by now, so the result must not depend on it.
  for (const auto& [time, day] : {std::pair(75599, 1), {75600, 2}, {161999, 2}, {162000, 3}})
    EXPECT_EQ(ZQCommon::getFormatGameDay(time), day) << time;
}

TEST_F(CommonTextTest, RangesIncludeTheirEnds) {
  const ZQCondition& condition = ZQCondition::Instance();
  EXPECT_TRUE(condition.checkValue(5, 5, 5));
  // A limit that is left out or empty is open, but a missing value fails even with no limits.
  EXPECT_FALSE(condition.checkValue(4, 5));
  EXPECT_FALSE(condition.checkValue(6, std::nullopt, 5));
  EXPECT_FALSE(condition.checkValue(std::nullopt));
  EXPECT_TRUE(condition.checkValue(UInt64(1, 0), UInt64(1, 0)));
  // The high word decides: 5 is below 2^32.
  EXPECT_FALSE(condition.checkValue(UInt64(0, 5), UInt64(1, 0)));
}

TEST_F(CommonTextTest, XmlKeepsTheOrderAndTellsWhatIsMissing) {
  const std::string config = folder() + "gameconfig";
  // Whatever stands here is taken away first, so that the test writes into a folder of its own.
  std::filesystem::remove(config);
  std::filesystem::create_directories(config);
  const auto read = [&](const std::string& text) {
    std::ofstream(config + "/test.cfg") << text;
    // Written with a backslash and capitals on purpose: it must find gameconfig/test.cfg.
    return ZQXmlFile::Instance().readXml("GameConfig\\Test.cfg");
  };
  const auto root = read("<?xml version=\"1.0\"?><!-- old -->\n<list>\n  <a n=\"1\"/>text<b/><a/>\n</list>");
  ASSERT_TRUE(root);
  EXPECT_EQ(root->name, "list");
  // The line break and blanks before the first element are kept as a text node.
  EXPECT_EQ(root->children.front().kind, XmlNode::Kind::Text);
  const auto found = root->elements("a");
  ASSERT_EQ(found.size(), 2u);
  EXPECT_EQ(found[0]->attribute("n"), "1");
  EXPECT_EQ(found[1]->attribute("n"), std::nullopt);
  std::string deep;
  // 100000 nested elements would exhaust the stack of a reader that recurses without a limit, so
  // such a file must be refused.
  for (int i = 0; i < 100000; ++i) deep += "<a>";
  for (const auto& broken : {std::string("<list>"), std::string("words"), std::string(), deep})
    EXPECT_FALSE(read(broken)) << broken.substr(0, 20);
  EXPECT_FALSE(ZQXmlFile::Instance().readXml("gameconfig/none.cfg"));
}

}  // namespace
}  // namespace zq

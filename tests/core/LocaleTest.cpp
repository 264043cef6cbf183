/*
 * Runs number formatting, parsing, name lookups and saved settings under German and Turkish
 * locales. Both write a decimal comma, which must not reach the game's texts or files.
 */
#include <clocale>
#include <cstdlib>

#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "login/ZQUserConfig.h"
#include "network/protocol.enums.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

// A host that has taken over the device's language, as engines do. Every playthrough is played in one too.
class LocaleTest : public ClientTest, public testing::WithParamInterface<const char*> {
 protected:
  LocaleTest() {
    // Has to be set before setlocale, which searches this folder.
    setenv("LOCPATH", LANGUAGES_DIR, 1);
    std::setlocale(LC_ALL, GetParam());
  }
  ~LocaleTest() override { std::setlocale(LC_ALL, "C"); }
  // If the locale were missing, setlocale would change nothing and the tests would prove nothing.
  // A fatal assertion can't stand in a constructor, hence SetUp.
  void SetUp() override { ASSERT_STREQ(std::localeconv()->decimal_point, ","); }
};
INSTANTIATE_TEST_SUITE_P(Languages, LocaleTest, testing::Values("de_DE.UTF-8", "tr_TR.UTF-8"),
                         [](const auto& test) { return std::string(test.param, 2); });

TEST_P(LocaleTest, NumbersAndNamesAreThoseOfTheGame) {
  EXPECT_EQ(formatText("%.2f|%6.1f|%g|%s|%d", 0.99, -2.5, 1234567.5, 0.25, 1234567),
            "0.99|  -2.5|1.23457e+06|0.25|1234567");
  EXPECT_EQ(toNumber("1234.5"), 1234.5);
  EXPECT_EQ(toNumber("0,99"), std::nullopt);
  // Turkish pairs i with a dotted capital, so names with an i fail if case is changed by locale.
  EXPECT_EQ(ZQCommon::getItemTypeByName("equip"), EItemType::ZQ_ITEM_TYPE_EQUIP);
  EXPECT_EQ(ZQCommon::getEquipTypeByName("ring"), EquipPart::Equip_Ring);
}

TEST_P(LocaleTest, SettingsAreReadBack) {
  startUp();
  ZQUserConfig::Instance().setMusicVolume(0.35);
  start();
  startUp();
  EXPECT_EQ(ZQUserConfig::Instance().getMusicVolume(), 0.35);
  EXPECT_EQ(logged("[ERR]"), 0);
}

}  // namespace
}  // namespace zq

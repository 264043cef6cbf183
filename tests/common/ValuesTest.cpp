/*
 * Checks the value helpers against worked results: 64-bit numbers built from two words, Base64,
 * text formatting, and splitting and measuring of UTF-8. Many cases sit at an edge, such as the
 * largest number or a text that ends inside a character. The formatting test also catches the log,
 * since a format that doesn't fit is returned unchanged and reported there.
 */
#include <gtest/gtest.h>

#include "common/Format.h"
#include "common/Log.h"
#include "common/Text.h"
#include "common/ZQBase64.h"
#include "common/ZQInt64.h"

namespace zq {
namespace {

constexpr std::uint32_t kAll = 0xffffffff;

TEST(ZQInt64Test, SignednessFollowsBothOperands) {
  // High word first; with all bits set this is -1 as signed and 2^64 - 1 as unsigned.
  const Int64 minusOne(kAll, kAll);
  EXPECT_EQ(Int64(0, 5), UInt64(0, 5));
  EXPECT_EQ(minusOne, UInt64(kAll, kAll));
  EXPECT_TRUE(minusOne < Int64::zero);
  // One unsigned operand makes the comparison unsigned, so -1 counts as the largest number.
  EXPECT_FALSE(minusOne < UInt64::zero);
  EXPECT_FALSE((Int64(0, 5) + UInt64(0, 3)).isSigned());
  EXPECT_TRUE((Int64(0, 5) + Int64(0, 3)).isSigned());
  EXPECT_EQ((Int64(0, 3) - Int64(0, 5)).toString(), "-2");
  EXPECT_EQ((Int64(0, 10) * 0.5).toString(), "5");
  EXPECT_EQ((Int64(0, 10) * -1).toString(), "-10");
}

TEST(ZQInt64Test, LargeValuesKeepTheirDigits) {
  EXPECT_EQ(UInt64(kAll, kAll).toString(), "18446744073709551615");
  EXPECT_EQ(CreateUInt64FromString("18446744073709551615"), UInt64(kAll, kAll));
  EXPECT_EQ(CreateInt64FromString("-9223372036854775808").toString(), "-9223372036854775808");
  // Division gives a floating-point number and keeps the fraction.
  EXPECT_EQ(UInt64(std::uint64_t{12345678901234567}) / UInt64(0, 10000), 1234567890123.4567);
  // One stray character makes the whole text zero, not 12.
  EXPECT_EQ(CreateUInt64FromString("12x"), UInt64::zero);
  // Beyond the range, an amount stops at its end; dividing by nothing gives nothing.
  EXPECT_EQ((UInt64(kAll, kAll) * 1.5).toString(), "18446744073709551615");
  EXPECT_EQ(UInt64(0, 5) / UInt64::zero, 0);
  // The object is the whole and the argument the part: 50 / 200.
  EXPECT_EQ(Int64(0, 200).getPercent(Int64(0, 50)), 0.25);
}

TEST(Base64Test, DecodesOnlyWholePaddedText) {
  for (std::string_view bytes : {"", "a", "ab", "abc", "\xff\xfe\xfd\xfc"})
    EXPECT_EQ(ZQBase64::decode(ZQBase64::encode(bytes)), bytes);
  EXPECT_EQ(ZQBase64::encode("ab"), "YWI=");
  EXPECT_EQ(ZQBase64::decode("YWJ="), "ab") << "the surplus low bits are ignored";
  for (std::string_view broken : {"YWI", "YW I=", "Y===", "YW=I", "====", "YWI=\n"})
    EXPECT_EQ(ZQBase64::decode(broken), std::nullopt) << broken;
}

TEST(FormatTest, FillsOnlyWhatFits) {
  std::string said;
  setLogSink([&](std::string_view line) { said = line; });
  // 2.25 is exact in binary, so the tie goes to the even digit: 2.2.
  EXPECT_EQ(formatText("%d: %s is %.1f%%, %03d", 3, "it", 2.25, 7), "3: it is 2.2%, 007");
  EXPECT_EQ(formatText("%d %s", 5.0, UInt64(kAll, kAll)), "5 18446744073709551615");
  EXPECT_EQ(formatText("%5s|%-5s|%.2s", "ab", "ab", "abc"), "   ab|ab   |ab");
  EXPECT_EQ(said, "");
  // %d cuts the fraction off towards zero: 2.9 gives 2 and -7.5 gives -7.
  EXPECT_EQ(formatText("%d s, %02d%%", 2.9, -7.5), "2 s, -7%");
  for (const char* text : {"%d", "%s %s", "%n", "%999999d", "100%", "%*d"}) {
    // Cleared each time so that every text has to cause its own line.
    said.clear();
    EXPECT_EQ(formatText(text, "word"), text);
    EXPECT_NE(said, "") << text;
  }
  // The sink refers to a local string and must not outlive it.
  setLogSink(nullptr);
}

TEST(TextTest, SplitsAndTrims) {
  EXPECT_EQ(split("a;;b;", ";"), (std::vector<std::string>{"a", "", "b", ""}));
  EXPECT_EQ(split("abc", ";"), std::vector<std::string>{"abc"});
  EXPECT_TRUE(split("NULL", ";").empty());
  EXPECT_TRUE(split("", ";").empty());
  EXPECT_EQ(trim("  a b\t"), "a b");
  EXPECT_EQ(replace("1+1", "+", "%"), "1%1");
  // An empty pattern matches before each character and at the end.
  EXPECT_EQ(replace("ab", "", "-"), "-a-b-");
}

TEST(TextTest, CountsAndCutsCharacters) {
  const std::string ten = "\u4e00\u4e01\u4e02\u4e03\u4e04\u4e05\u4e06\u4e07\u4e08\u4e09";
  EXPECT_EQ(utf8len("ab\u4e00\u4e01"), 4);
  EXPECT_EQ(subUtf8(ten, 1, 2), "\u4e00\u4e01");
  EXPECT_EQ(subUtf8(ten, 1, 60), ten);
  EXPECT_EQ(subUtf8(ten, 1, 0), "");
  // At two columns each, ten characters take 20, more than 15. Seven are kept, the first count to
  // reach 13 columns, and 7 * 3 bytes is 21.
  EXPECT_EQ(shortName(ten, 15, 13), ten.substr(0, 21) + "...");
  EXPECT_EQ(shortName("abcde", 4, 1), "a...");
  EXPECT_EQ(shortName("abcd", 4, 1), "abcd");
  // A text that ends inside a character is read to its end and no further.
  EXPECT_EQ(utf8len("a\xe4\xb8"), 2);
  EXPECT_EQ(subUtf8("a\xe4\xb8", 1, 2), "a\xe4\xb8");
  // Halves go up, not away from zero.
  EXPECT_EQ(roundHalfUp(-2.5), -2);
  EXPECT_EQ(toInteger("99999999999"), std::nullopt);
  EXPECT_EQ(toNumber("1.5 "), 1.5);
  EXPECT_EQ(toNumber("x"), std::nullopt);
}

}  // namespace
}  // namespace zq

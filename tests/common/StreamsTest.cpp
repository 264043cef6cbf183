/*
 * Feeds hand-written bytes to the stream readers and the key and value file, and compares what
 * comes out. A stream keeps an index that each read moves on, so the order of calls within a test
 * decides what the later ones see. The file tests write to a temporary path, load it and ask for
 * values. The last two pin down that a failed save leaves the old file in place and that altered
 * bytes still load.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "common/Files.h"
#include "common/ZQStreamFile.h"
#include "common/ZQStringFile.h"
#include "support/Damage.h"

namespace zq {
namespace {

using namespace std::string_literals;

// Files stay behind after a run, so a test that needs a free path removes it first.
std::string temporary(const std::string& name) { return testing::TempDir() + "StreamsTest." + name; }

TEST(ZQStreamDataTest, FixedWidthsInBothOrders) {
  const auto little = [](const std::string& bytes) { return ZQStreamData(bytes, Endian::Little); };
  const auto big = [](const std::string& bytes) { return ZQStreamData(bytes, Endian::Big); };
  // The s suffix keeps the zero bytes: without it the second string would end at its first zero
  // and hold one byte.
  const std::string bytes = "\x12\x34"s, most = "\x80\0\0\0"s;
  EXPECT_EQ(little(bytes).unpackUint16(), 0x3412);
  EXPECT_EQ(big(bytes).unpackUint16(), 0x1234);
  // 0x80000000 has only the sign bit set, the least 32-bit value.
  EXPECT_EQ(big(most).unpackInt32(), INT32_MIN);
  // Each call of big makes a new stream, so this reads the first byte again: 0x80 is -128.
  EXPECT_EQ(big(most).unpackInt8(), -128);
  const std::string low = "\1\0\0\0\2\0\0\0"s, high = "\0\0\0\2\0\0\0\1"s;
  // The constructor takes the high word first: 2 * 2^32 + 1. In little order the low word leads
  // the bytes, in big order the high one.
  EXPECT_EQ(little(low).unpackUint64(), UInt64(2, 1));
  EXPECT_EQ(big(high).unpackUint64(), UInt64(2, 1));
  // 0x3f000000 is 0.5 as an IEEE 754 float: exponent 126, one below the bias, and an empty
  // fraction.
  const std::string half = "\x3f\0\0\0"s;
  EXPECT_EQ(big(half).unpackFloat(), 0.5f);
}

TEST(ZQStreamDataTest, TheEndGivesNothingAndMovesOn) {
  const std::string bytes = "\1\2\3";
  ZQStreamData stream(bytes);
  EXPECT_FALSE(stream.unpackInt32());
  // The failed read still moves on by its full width, past the 3 bytes there are. Had the index
  // stayed at 0, the next read would find two bytes and succeed.
  EXPECT_EQ(stream.getCurIndex(), 4u);
  EXPECT_FALSE(stream.unpackUint16());
}

TEST(ZQStreamDataTest, TextsAndLists) {
  // Two numbers; a text of 5 bytes of which 2 are left.
  const std::string bytes = "\0\2\0\0\0\1\0\0\0\2\0\5ab"s;
  ZQStreamData stream(bytes, Endian::Big);
  // The count takes two bytes, here 2, and each number four.
  EXPECT_EQ(stream.unpackList(&ZQStreamData::unpackInt32), (std::vector<int>{1, 2}));
  EXPECT_EQ(stream.unpackString(), "ab");
  // A negative length gives no value at all, unlike a text that is merely cut short.
  EXPECT_FALSE(stream.unpackBytes(-1));
  // A text that is no Base64 leaves its place empty, and the next one is read.
  const std::string texts = "\0\2\0\1?\0\4YWJj"s;
  ZQStreamData list(texts, Endian::Big);
  // The count is 2: a text of one byte, "?", then one of four, "YWJj", which is "abc". The first
  // keeps its place so that later entries don't move up.
  EXPECT_EQ(list.unpackList(&ZQStreamData::unpackStringBase64), (std::vector<std::string>{"", "abc"}));
  // A count far beyond the bytes ends with them.
  const std::string endless = "\xff\xff\0\0\0\1"s;
  ZQStreamData cut(endless, Endian::Big);
  // The count says 65535, but only four bytes follow, so the list stops after its first number.
  EXPECT_EQ(cut.unpackList(&ZQStreamData::unpackInt32), std::vector<int>{1});
}

TEST(ZQStreamFileTest, ReadsToTheEndOfTheFile) {
  const std::string path = temporary("file");
  // The unnamed stream is closed at the end of the statement, so the bytes are on file before load
  // reads them.
  std::ofstream(path, std::ios::binary) << "\0\0\0\7ab"s;
  ZQStreamFile file;
  EXPECT_FALSE(file.unpackInt32());
  ASSERT_TRUE(file.load(path, Endian::Big));
  EXPECT_EQ(file.getLength(), 6u);
  EXPECT_EQ(file.unpackInt32(), 7);
  // Two bytes are left, too few for a number. The read moves past them all the same, so the single
  // byte asked for next is not there either.
  EXPECT_FALSE(file.unpackInt32());
  EXPECT_FALSE(file.unpackBytes(1));
  EXPECT_FALSE(file.load(path + ".missing"));
  // After a load that fails there is nothing to read.
  EXPECT_FALSE(file.readAll());
}

TEST(ZQStringFileTest, Lines) {
  const std::string path = temporary("lines");
  std::ofstream(path, std::ios::binary) << "plain Hello world\n"
                                           "blanks  two\n"
                                           "quoted \"Hello world\" dropped\n"
                                           "inside say \"hello\"\n"
                                           "empty \n"
                                           "quotes \"\"\n"
                                           "nothing\n\n"
                                           " nameless\n"
                                           "twice 1\ntwice 2\n"
                                           "open \"no end\n"
                                           "return x\r";
  ZQStringFile file;
  ASSERT_TRUE(file.load(path));
  // The key ends at the first blank and the rest is the value, so a second blank belongs to it. A
  // value that begins with a quote runs to the next quote, or to the end of the line if there is
  // none; quotes further in are kept. Of two lines with one key the last counts, and a carriage
  // return is not stripped.
  const std::pair<const char*, const char*> cases[] = {{"plain", "Hello world"},
                                                       {"blanks", " two"},
                                                       {"quoted", "Hello world"},
                                                       {"inside", "say \"hello\""},
                                                       {"empty", ""},
                                                       {"quotes", ""},
                                                       {"nothing", "Null = nothing"},
                                                       {"", "nameless"},
                                                       {"twice", "2"},
                                                       {"open", "no end"},
                                                       {"return", "x\r"}};
  for (const auto& [key, value] : cases) EXPECT_EQ(file.getString(key), value) << key;
  // A line without a blank defines no key. getString covers this with its "Null = " text;
  // tryGetString shows the absence.
  EXPECT_FALSE(file.tryGetString("nothing"));
  EXPECT_FALSE(file.load(path + ".missing"));
}

TEST(ZQStringFileTest, SavesAllOrNothing) {
  const std::string path = temporary("saved");
  std::filesystem::remove(path);
  ZQStringFile file;
  file.setString("volume", 0.5);
  file.setString("voice", true);
  // The blanks at both ends must survive writing and reading.
  file.setString("name", " a b ");
  EXPECT_FALSE(file.save());  // it has no path yet
  ASSERT_TRUE(file.save(path));
  ZQStringFile read;
  ASSERT_TRUE(read.load(path));
  EXPECT_EQ(read.getString("volume"), "0.5");
  EXPECT_EQ(read.getString("voice"), "true");
  EXPECT_EQ(read.getString("name"), " a b ");

  // A write that fails says so, and leaves the file that was there.
  std::filesystem::create_directory(path + ".new");
  // load has given this object its path, so save needs none; what stops it is the directory in the
  // way at path + ".new".
  read.setString("volume", 1);
  EXPECT_FALSE(read.save());
  // A directory left here would make the first save of the next run fail too.
  std::filesystem::remove(path + ".new");
  // A new object is needed to see the disk, because read already holds the changed volume in
  // memory.
  ZQStringFile again;
  ASSERT_TRUE(again.load(path));
  EXPECT_EQ(again.getString("volume"), "0.5");
}

TEST(ZQStringFileTest, DamagedFiles) {
  const std::string path = temporary("damaged");
  const auto valid = readFile(SAMPLE_DIR "gameconfig/gamestring.text");
  ASSERT_TRUE(valid);
  Damage damage(1);
  for (int i = 0; i < 2000; ++i) {
    std::filesystem::remove(path);  // some disks write a truncated file out at once
    std::ofstream(path, std::ios::binary) << damage(valid->substr(0, 600));
    ZQStringFile file;
    // Whatever the bytes are, loading a file that exists succeeds.
    ASSERT_TRUE(file.load(path));
    // A key ends at the first blank, so no line can define "no such key" and its lookup gives the
    // "Null = " text. The condition therefore holds even if damage empties login_kick; what counts
    // is that both lookups return.
    EXPECT_FALSE(file.getString("login_kick").empty() && file.getString("no such key").empty());
  }
}

}  // namespace
}  // namespace zq

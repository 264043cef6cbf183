/*
 * Builds table files byte by byte, loads them through the table manager and checks rows, lookups
 * and messages. An index names the data files, each data file names its table and holds the
 * records, and a text file may supply the words for keys. Loading is done in slices, so load
 * repeats the call until it reports the end. Later tests break or alter the files to show that
 * loading stops with one reason and that reading whatever was loaded still returns.
 */
#include <fstream>

#include "common/Files.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvConfig.h"
#include "csvtable/ZQCsvExpamplify.h"
#include "csvtable/ZQCsvServerlevel.h"
#include "csvtable/ZQCsvTableManager.h"
#include "csvtable/ZQCsvUnlockmodule.h"
#include "fashion/ZQCsvFashion.h"
#include "item/ZQCsvShoptoken.h"
#include "login/ZQCsvCreateRoleDiy.h"
#include "login/ZQUserConfig.h"
#include "support/ClientTest.h"
#include "support/Damage.h"

namespace zq {
namespace {

// Writes the lowest width bytes, highest first: big(13, 4) gives 0, 0, 0, 13. Higher bits are
// dropped, and width must not exceed 4, since a shift by 32 or more is undefined.
std::string big(std::uint32_t value, int width) {
  std::string bytes;
  for (int i = width; i-- > 0;) bytes += static_cast<char>(value >> 8 * i);
  return bytes;
}
// The length goes in front in two bytes, so a value must stay below 65536 bytes.
std::string text(std::string_view value) { return big(value.size(), 2) + std::string(value); }

// A phone, where a file in the update folder takes the place of the shipped one.
class TablesTest : public ClientTest {
 protected:
  TablesTest() {
    // The client goes before its folder is deleted, and the platform is set before the new one
    // starts.
    client.reset();
    std::filesystem::remove_all(folder());  // a desktop's folder shows the shipped files themselves
    runtime = ZQConstants::OS_iOS;
    start();
  }
  void write(const std::string& name, const std::string& bytes) {
    const std::string path = folder() + "gameconfig/table/" + name;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    std::filesystem::remove(path);  // some disks write a truncated file out at once
    std::ofstream(path, std::ios::binary) << bytes;
  }
  // Layout: a zero byte and "csv ver", the version, 16 bytes, the number of names and then the
  // names. The loader accepts version 13 and refuses 12.
  static std::string index(const std::vector<std::string>& names, int version = 13) {
    std::string bytes = std::string(1, '\0') + "csv ver" + big(version, 4) + std::string(16, '\0');
    bytes += big(names.size(), 4);
    for (const auto& name : names) bytes += text(name);
    return bytes;
  }
  // Layout: 16 bytes, the size of the payload, then the payload with the table's name in Base64,
  // the number of records and the records. The size in front of a record includes its own four
  // bytes, so a record of 8 bytes says 12.
  static std::string table(std::string_view name, const std::vector<std::string>& records) {
    std::string payload = text(ZQBase64::encode(name)) + big(records.size(), 2);
    for (const auto& record : records) payload += big(record.size() + 4, 4) + record;
    return std::string(16, '\0') + big(payload.size(), 4) + payload;
  }
  // The number of calls until the task has ended.
  int load() {
    // Cleared so that logged counts only the messages of this load and of the reads after it.
    log.clear();
    int calls = 1;
    while (!ZQCsvTableManager::Instance().load()) ++calls;
    return calls;
  }
  int loaded() const { return ZQCsvTableManager::Instance().iLoadedCsvCount; }
};

TEST_F(TablesTest, SampleTables) {
  load();
  EXPECT_EQ(logged("tables:"), 0);
  EXPECT_EQ(logged("No code match"), 0);
  const auto& tokens = ZQCsvShoptokenManager::Instance();
  ASSERT_TRUE(tokens.getDataByID(12));
  EXPECT_EQ(tokens.getDataByID(12)->strName, "League contribution");
  // Asking twice gives the same row object, not a new one.
  EXPECT_EQ(tokens.getDataByID(12), tokens.getDataByID(12));
  EXPECT_EQ(tokens.getDataByID(999), nullptr);

  const auto& amplify = ZQCsvExpamplifyManager::Instance();
  ASSERT_EQ(amplify.getDataListByServerLevel(40).size(), 2u);
  EXPECT_EQ(amplify.getDataListByServerLevel(40)[1]->fCoefficient, 1.25f);
  EXPECT_TRUE(amplify.getDataListByServerLevel(41).empty());
  const auto& levels = ZQCsvServerlevelManager::Instance();
  // These indexes count from 1, so 0 and the count plus one both miss.
  EXPECT_EQ(levels.getDataByCsvIndex(0), nullptr);
  EXPECT_EQ(levels.getDataByCsvIndex(2)->iDay, 7);
  EXPECT_EQ(levels.getDataByCsvIndex(levels.getDatasCount() + 1), nullptr);

  const auto& config = ZQCsvConfigManager::Instance();
  ASSERT_EQ(config.getDatas().size(), 1u);
  EXPECT_EQ(config.getDataByWorldChatCD(config.getDatas()[0]->iWorldChatCD), config.getDatas()[0]);
  EXPECT_EQ(config.getDataByWorldChatCD(-1), nullptr);
  EXPECT_TRUE(config.getDataListByWorldChatCD(-1).empty());
  EXPECT_EQ(ZQCsvUnlockmoduleManager::Instance().getDataByID(34)->strModuleName, "Skill");
}

TEST_F(TablesTest, LookupsByTextForTheConsole) {
  load();
  const auto& tokens = ZQCsvShoptokenManager::Instance();
  // Gives row numbers that count from 0. An unknown lookup has no result, while a known one
  // without a match has an empty list.
  const auto rows = [&](const CsvTable& table, std::string_view lookup, std::vector<std::string> values) {
    return table.search(lookup, values);
  };
  ASSERT_EQ(rows(tokens, "getDataByID", {"4"}), std::vector{2});
  EXPECT_EQ(tokens.rowText(2),
            "iID = 4\nstrName = Gold\niItemID = 4\nbShowInPackage = true\niShowOrder = 2\niOpenShop = 0\n"
            "strCurrencyIcon = icon_gold");
  // Index 3 is row 2, because the lookup counts from 1 and the result from 0.
  EXPECT_EQ(rows(tokens, "getDataByCsvIndex", {"3"}), std::vector{2});
  EXPECT_EQ(rows(tokens, "getDataByCsvIndex", {"0"}), std::vector<int>());
  EXPECT_EQ(rows(tokens, "getDataByID", {"999"}), std::vector<int>());
  EXPECT_FALSE(rows(tokens, "getDataByName", {"Gold"}));
  // A list lookup exists only for tables that offer one; here the ID has just the single form.
  EXPECT_FALSE(rows(tokens, "getDataListByID", {"4"}));
  EXPECT_EQ(rows(ZQCsvExpamplifyManager::Instance(), "getDataListByServerLevel", {"40"}),
            (std::vector{0, 1}));
  EXPECT_EQ(rows(ZQCsvConfigManager::Instance(), "getDataByWorldChatCD", {"10"}), std::vector{0});
  const auto& looks = ZQCsvCreateRoleDiyManager::Instance();
  const auto* look = looks.getDataByCsvIndex(1);
  ASSERT_TRUE(look);
  // The values go in the order of the keys in the lookup's name.
  EXPECT_EQ(rows(looks, "getDataByPro_Sex", {std::to_string(look->iPro), std::to_string(look->iSex)}),
            std::vector{0});
  EXPECT_EQ(looks.getDataByPro_Sex(look->iPro, look->iSex), look);
}

TEST_F(TablesTest, OfRowsWithOneKeyTheLastCounts) {
  // The columns in file order: ID, name, item, a flag of one byte, order, shop and icon. The name
  // is a key into the table's text file.
  const auto token = [](int id, const char* name) {
    return big(id, 4) + text(name) + big(0, 4) + '\0' + big(0, 4) + big(0, 4) + text("");
  };
  write("table.data", index({"a", "b"}));
  write("a.data", table("item/shoptoken", {token(1, "t1"), token(2, "t9"), token(1, "t2")}));
  const auto module = [](int id, int level) {
    // The 1 in two bytes is the length of the list and the 7 its only entry.
    return big(id, 4) + text("") + big(level, 4) + big(1, 2) + big(7, 4) + big(0, 4);
  };
  write("b.data", table("unlockmodule", {module(1, 10), module(1, 20)}));
  write("shoptoken.text", "t1 \"One\"\nt2 \"Two\"\n");
  load();
  const auto& tokens = ZQCsvShoptokenManager::Instance();
  EXPECT_EQ(tokens.getDataByID(1)->strName, "Two");
  // The earlier row with the same ID is not lost: it can still be reached by its index.
  EXPECT_EQ(tokens.getDataByCsvIndex(1)->strName, "One");
  // A key that the text file lacks shows itself behind "Null = ".
  EXPECT_EQ(tokens.getDataByID(2)->strName, "Null = t9");
  const auto& modules = ZQCsvUnlockmoduleManager::Instance();
  EXPECT_EQ(modules.getDataByID(1)->iUnlockLevel, 20);
  EXPECT_EQ(modules.getDatas().size(), 2u);
  EXPECT_EQ(modules.getDataByID(1)->listIUnlockTask, std::vector{7});
}

TEST_F(TablesTest, AnIllegibleTextIsReportedWhenItsRowIsRead) {
  const auto token = [](int id, std::string_view icon) {
    return big(id, 4) + text("t1") + big(0, 4) + '\0' + big(0, 4) + big(0, 4) + text(icon);
  };
  write("table.data", index({"a"}));
  // The icon column holds Base64, and "gold!" is none.
  write("a.data", table("item/shoptoken", {token(1, ZQBase64::encode("gold")), token(2, "gold!")}));
  load();
  const auto& tokens = ZQCsvShoptokenManager::Instance();
  EXPECT_EQ(tokens.getDataByID(1)->strCurrencyIcon, "gold");
  // Still no message, although the bad row is loaded: a row is decoded when it is first asked for.
  EXPECT_EQ(logged("table item/shoptoken"), 0);
  EXPECT_EQ(tokens.getDataByID(2)->strCurrencyIcon, "");
  EXPECT_EQ(logged("table item/shoptoken: record 2"), 1);
}

TEST_F(TablesTest, AnOlderTableHasEmptyCellsAndEndsNothing) {
  // Ends after the third column, as if written before the others existed.
  const std::string older = big(7, 4) + text("t1") + big(70, 4);
  write("table.data", index({"a", "preloaded", "b"}));
  // Four records: one cut after the item, one with only an ID, an empty one, and one that reaches
  // the order column. The first and last share ID 7, so the last is the one found by ID.
  write("a.data", table("item/shoptoken", {older, big(8, 4), "", older + '\1' + big(3, 4)}));
  write("preloaded.data", table("unlockmodule", {big(5, 4) + text("") + big(12, 4)}));
  write("b.data", table("serverlevel", {big(1, 4) + big(2, 4)}));
  write("shoptoken.text", "t1 \"One\"\n");
  load();
  EXPECT_EQ(loaded(), 3);
  const auto* module = ZQCsvUnlockmoduleManager::Instance().getDataByID(5);
  ASSERT_TRUE(module);
  EXPECT_EQ(module->iUnlockLevel, 12);
  // The record ends before the length of its list, which then has no entries.
  EXPECT_TRUE(module->listIUnlockTask.empty());
  const auto& tokens = ZQCsvShoptokenManager::Instance();
  ASSERT_EQ(tokens.getDatasCount(), 4);
  EXPECT_EQ(tokens.getDataByID(7)->iItemID, 70);
  EXPECT_EQ(tokens.getDataByID(7)->iShowOrder, 3);
  EXPECT_EQ(tokens.getDataByID(7)->strCurrencyIcon, "");
  EXPECT_EQ(tokens.getDataByCsvIndex(1)->strName, "One");
  EXPECT_EQ(tokens.getDataByID(8)->strName, "") << "not the words for a text that is missing";
  // The empty record counts as a row but can't be found under ID 0.
  EXPECT_EQ(tokens.getDataByID(0), nullptr);
  EXPECT_EQ(logged("table item/shoptoken"), 0) << "a playthrough ends at an error";
}

TEST_F(TablesTest, PausesBetweenSlices) {
  const std::vector<std::string> rows(450, big(1, 4) + big(2, 4));
  write("table.data", index({"long"}));
  write("long.data", table("serverlevel", rows));
  EXPECT_EQ(load(), 4);  // three slices, then the call that says so
  EXPECT_EQ(ZQCsvServerlevelManager::Instance().getDatasCount(), 450);

  // A new client, so the count of loaded tables begins at zero again.
  start();
  const std::vector<std::string> names(13, "other");
  // The same file 13 times over. Each counts as loaded although no code knows its table, so the
  // number of tables also limits a slice.
  write("table.data", index(names));
  write("other.data", table("no/such", {}));
  EXPECT_EQ(load(), 4);
  EXPECT_EQ(loaded(), 13);
  EXPECT_EQ(logged("No code match the file: no/such"), 13);
  // A call after the end reports it again and loads nothing twice.
  EXPECT_TRUE(ZQCsvTableManager::Instance().load());
  EXPECT_EQ(loaded(), 13);

  start();
  write("table.data", index({}));
  EXPECT_EQ(load(), 2);
}

TEST_F(TablesTest, EveryEarlyEndSaysWhy) {
  const std::string row = big(1, 4) + big(2, 4);
  const std::string good = table("serverlevel", {row, row});
  std::string cut = good;
  // The payload is now one byte shorter than its stated size.
  cut.resize(cut.size() - 1);
  std::string small = good;
  // Each record takes 12 bytes, so the last 24 are the two records and this is the lowest byte of
  // the first size. The 3 is less than the four bytes of the size itself.
  small[small.size() - 21] = 3;  // the size of its first record
  const std::string config = table("config", {std::string(20, '\0')});
  // Long enough for its columns, but its list runs past its end.
  const std::string list = table("unlockmodule", {big(1, 4) + text("") + big(1, 4) + big(9, 2) + big(0, 4)});
  const std::string illegible = table("uimode", {text("no Base64") + '\0' + big(0, 2)});
  // The last number is how many tables count as loaded before the end. The index with an empty
  // second name still loads its first table, hence 1.
  const struct {
    const char* name;
    std::string index, first;
    const char* reason;
    int loaded;
  } cases[] = {
      {"magic", "?csv var" + std::string(24, '\0'), good, "table.data: it is no table index", 0},
      {"version", index({"first", "second"}, 12), good, "table.data: it has version 12", 0},
      {"index ends", index({"second", "", "second"}), good, "table.data: it ends before its last table", 1},
      {"missing", index({"nowhere", "second"}), good, "nowhere.data", 0},
      {"no name", index({"first", "second"}), std::string(24, '\0'), "first.data: it has no table name", 0},
      {"cut", index({"first", "second"}), cut, "first.data: it has a broken record", 0},
      {"no size", index({"first", "second"}), small, "first.data: it has a broken record", 0},
      {"short record", index({"first", "second"}), config, "first.data: it has a broken record", 0},
      {"long list", index({"first", "second"}), list, "first.data: it has a broken record", 0},
      {"Base64", index({"first", "second"}), illegible, "first.data: it has a broken record", 0},
  };
  // A whole table without rows. If loading went on past a broken first file, this one would raise
  // the count. start leaves the folder alone, so writing it once is enough.
  write("second.data", table("growthup/expamplify", {}));
  for (const auto& one : cases) {
    SCOPED_TRACE(one.name);
    start();
    write("table.data", one.index);
    write("first.data", one.first);
    load();
    EXPECT_EQ(loaded(), one.loaded);
    EXPECT_EQ(logged(one.reason), 1);
    // A missing file gives one message and any other end gives the other; together there must be
    // exactly one.
    EXPECT_EQ(logged("tables: loading ends") + logged("not found : "), 1);
  }
}

// A tool, an update server or a bad disk may have had the files in hand.
TEST_F(TablesTest, DamagedFiles) {
  const auto file = [](const char* name) {
    return readFile(std::string(SAMPLE_DIR "gameconfig/table/") + name).value();
  };
  const std::string fashion = file("item/fashion.data"), looks = file("createrolediy.data");
  const std::string tokens = file("item/shoptoken.data"), texts = file("fashion.text");
  Damage damage(2);
  int whole = 0;
  for (int i = 0; i < 1500; ++i) {
    const std::string names = index({"first", "second", "third"});
    // The index is altered in one round of three; in the others it is whole, so that the tables
    // behind it are reached.
    write("table.data", i % 3 == 0 ? damage(names) : names);
    // Loading ends at the first file that fails: the later ones are reached past files that are whole.
    write("first.data", i % 4 == 1 || i % 4 == 2 ? fashion : damage(fashion));
    // By i % 4: at 0 and 3 the first two files are altered, at 1 only the second is, and at 2
    // neither. The third is altered in each round.
    write("second.data", i % 4 == 2 ? looks : damage(looks));
    write("third.data", damage(tokens));
    write("fashion.text", damage(texts));
    start();
    // An altered count must not draw loading out.
    ASSERT_LT(load(), 1000);
    whole += loaded() == 3;
    for (const CsvEntry& entry : csvEntries()) {
      const CsvTable& table = entry.table();
      // Rows are decoded when they are read, so damage inside a record only shows up here. The
      // text itself doesn't matter.
      for (int row = 0; row < table.getDatasCount(); ++row) table.rowText(row);
    }
    // The IDs needn't exist: hits and misses alike have to return.
    for (int id = 0; id < 20; ++id) {
      ZQCsvFashionManager::Instance().getDataByID(id);
      ZQCsvFashionManager::Instance().getDataListByPartType(id);
      ZQCsvCreateRoleDiyManager::Instance().getDataByPro_Sex(id, 1);
      ZQCsvShoptokenManager::Instance().getDataByID(id);
    }
  }
  EXPECT_GT(whole, 0);  // not everything fell at the first hurdle
}

TEST_F(TablesTest, DamagedSettingsAndTexts) {
  std::filesystem::create_directories(folder() + "gameconfig");
  ZQUserConfig::Instance().load();
  // Writes user.cfg, which is read just below as the undamaged original; without it value() would
  // throw.
  ZQUserConfig::Instance().save();
  // Kept in memory, so that each round damages the originals and changes don't pile up.
  const std::pair<std::string, std::string> files[] = {
      {"gameconfig/zqconfig.cfg", readFile(SAMPLE_DIR "gameconfig/zqconfig.cfg").value()},
      {"gameconfig/gamestring.text", readFile(SAMPLE_DIR "gameconfig/gamestring.text").value()},
      {"user.cfg", readFile(folder() + "user.cfg").value()}};
  Damage damage(5);
  for (int i = 0; i < 500; ++i) {
    for (const auto& [name, bytes] : files) {
      std::filesystem::remove(folder() + name);
      std::ofstream(folder() + name, std::ios::binary) << damage(damage(bytes));
    }
    // The files are in place before the new client starts, since starting may read them.
    start();
    ZQConfig::Instance().load();
    ZQGameString::Instance().load();
    ZQUserConfig::Instance().load();
  }
  // Looks at the last round: however the file was altered, the duration is still above zero.
  EXPECT_GT(ZQConfig::Instance().fKickOffDuration, 0);
}

}  // namespace
}  // namespace zq

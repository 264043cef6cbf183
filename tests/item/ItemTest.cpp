/*
 * Builds the game tables of the item tests and the helpers that play the server and read the
 * screen. packGame() joins the tables written here with those of the sample directory, ItemTables
 * starts a client on them, and ItemTest adds a login with an empty bag and no equipment. Tests
 * then send messages through receive() or wear() and read the outcome with told() or column().
 */
#include "item/ItemTest.h"

#include <fstream>
#include <regex>

#include "common/Text.h"
#include "protocol/livingskill_protocol.h"
#include "support/GameTables.h"

namespace zq {
namespace {

struct Row {
  int id;
  std::string type, name;
  // Only what differs from the defaults in itemTable() is listed. A column named by neither
  // becomes 0.
  std::map<std::string, int> columns = {};
};

// Ids, levels and flags here are tied to the numbers in packGame() and to the expectations of the
// tests. LatePotion, for example, needs level 31 because the player logs in with 30.
std::string itemTable() {
  const std::vector<Row> rows = {
      {1, "other", "Money"},
      {3, "other", "Bound Gold"},
      {Potion, "restore", "Potion", {{"iCDType", 7}, {"iBagLabel", 1}}},
      {LatePotion, "restore", "Late Potion", {{"iLimitLevel", 31}, {"bCanDeal", 1}, {"iShortCut", 1}}},
      {BigPotion, "restore", "Big Potion"},
      {RowlessPotion, "restore", "Rowless Potion"},
      {Placebo, "restore", "Placebo"},
      {Copper,
       "other",
       "Copper",
       {{"iRecipe", 11},
        {"bCanDeal", 1},
        {"bCanRecycle", 1},
        {"iRecycleNum", 2},
        {"iAutoRecycleLevel", 30},
        {"iAccess", 1},
        {"iQuality", 3},
        {"iLimitLevel", 6}}},
      {Iron,
       "other",
       "Iron",
       {{"iRecipe", 12}, {"bCanRecycle", 1}, {"iRecycleNum", 5}, {"iAutoRecycleLevel", 31}}},
      {FreeDust, "other", "Dust", {{"iRecipe", 13}}},
      {LostRecipe, "other", "Lost", {{"iRecipe", 99}}},
      {Ingot, "other", "Ingot", {{"bCanDeal", 1}, {"iBagLabel", 3}}},
      {Charm,
       "charm",
       "Charm",
       {{"bCanRecycle", 1}, {"iRecycleNum", 10}, {"bCanResolve", 1}, {"iResolveID", 21}, {"iQuality", 4}}},
      {Relic, "other", "Relic", {{"bCanResolve", 1}, {"iResolveID", 22}, {"iQuality", 5}}},
      {Shard, "nonsense", "Shard"},
      {Chest, "other", "Chest", {{"iShortCut", 1}}},
      {Pouch, "other", "Pouch", {{"iShortCut", 2}}},
      {OddBox, "other", "Odd Box"},
      {Purse, "other", "Purse", {{"iScript", 1}, {"iShortCut", 2}, {"iMaxInputCount", 10}}},
      {Scroll,
       "other",
       "Scroll",
       {{"iScript", 1}, {"iSing", 1500}, {"iSingTips", 1}, {"iSingTipEffect", 812}, {"iMaxInputCount", 3}}},
      {Cake,
       "other",
       "Cake",
       {{"iScript", 1},
        {"iCDType", 4},
        {"bNotAutoCloseTip", 1},
        {"bShowLeftCount", 1},
        {"iMaxInputCount", 10},
        {"iShortCut", 1}}},
      {Bucket, "task", "Bucket"},
      {Map, "treasuremap", "Map", {{"iShortCut", 1}}},
      {Egg, "petegg", "Egg", {{"iMaxInputCount", 2}}},
      {Whetstone, "strengthen", "Whetstone"},
      {Tome, "petskillbook", "Tome"},
      {Wine, "drink", "Wine", {{"iQuality", 3}, {"iLimitLevel", 10}}},
      {OldWine, "drink", "Old Wine", {{"iQuality", 3}, {"iLimitLevel", 40}}},
      {Brandy, "drink", "Brandy", {{"iQuality", 2}, {"iLimitLevel", 20}}},
      {Water, "other", "Water", {{"iQuality", 1}}},
      {Table, "manor", "Table"},
      {Carpet, "manor", "Carpet"},
      {Statue, "manor", "Statue"},
      {Rose, "other", "Rose", {{"bCanGift", 1}, {"bCanDeal", 1}}},
      {GiftPotion, "restore", "Gift Potion", {{"bCanGift", 1}, {"bCanDeal", 1}}},
      {Ribbon, "charm", "Ribbon", {{"bCanGift", 1}, {"bCanDeal", 1}}},
      {GiftGem, "gem", "Gift Gem", {{"bCanGift", 1}}},
      {Ruby, "gem", "Ruby"},
      {Jade, "gem", "Jade", {{"bCanDeal", 1}}},
      {Pebble, "other", "Pebble"},
      {Sword, "equip", "Sword", {{"iQuality", 2}}},
      {FineSword, "equip", "Fine Sword", {{"iQuality", 3}}},
      {EpicSword, "equip", "Epic Sword", {{"iQuality", 4}}},
      {LateSword, "equip", "Late Sword", {{"iQuality", 4}, {"iLimitLevel", 35}}},
      {Dagger, "equip", "Dagger", {{"iQuality", 3}, {"iLimitLevel", 35}}},
      {GoldRing, "equip", "Gold Ring", {{"iQuality", 5}}},
      {Husk, "equip", "Husk", {{"iQuality", 3}}},
  };
  const std::map<std::string, int> usual = {
      {"iQuality", 1}, {"iBagLabel", 1}, {"iMaxInputCount", 1}, {"iAutoRecycleLevel", 999}};
  const std::map<std::string, int> equipment = {
      {"iBagLabel", 2}, {"iShortCut", 1}, {"bCanRecycle", 1}, {"iRecycleNum", 1}};
  // The header is made of the names that rows list themselves. A name found only in the defaults
  // below would get no column, and its value would be lost.
  std::set<std::string> names;
  for (const Row& row : rows)
    for (const auto& column : row.columns) names.insert(column.first);
  std::string csv = "iItemID,strType,strName,strTips,strIcon";
  for (const std::string& name : names) csv += "," + name;
  // A copy, because the defaults are filled in and the lookup further down inserts a 0 for each
  // name still absent.
  for (Row row : rows) {
    // insert() keeps existing keys, so the row wins over the equipment defaults and those win over
    // the usual ones. Sword gets iBagLabel 2, not 1, and keeps its own iQuality of 2. Swapping the
    // two inserts would change that.
    if (row.type == "equip") row.columns.insert(equipment.begin(), equipment.end());
    row.columns.insert(usual.begin(), usual.end());
    const std::string id = std::to_string(row.id);
    // Nothing is quoted, so a name must not contain a comma.
    csv += "\n" + id + "," + row.type + "," + row.name + ",About " + row.name + ",icon" + id;
    for (const std::string& name : names) csv += "," + std::to_string(row.columns[name]);
  }
  return csv + "\n";
}

std::string packGame() {
  // Semicolons part the entries of a list, and parallel lists go together by position: split 21
  // yields two of 205 and one of 203. Some ids lack a row or a parameter on purpose, as the tests
  // rely on these gaps.
  std::map<std::string, std::string> tables = {
      {"item/item", itemTable()},
      {"item/restore",
       "iID,iType,iHP,iHPPercent\n101,1,50,0\n102,1,90,0\n103,2,0,30\n105,1,0,0\n888,1,5,0\n"},
      {"item/itemcompose",
       "iID,n64NeedMoney,listINeedItems,listINeedItemCounts,iProduct\n11,100,201,5,205\n12,0,202,3,207\n13,0,"
       "203,0,205\n"},
      {"item/itemsplit", "iID,listIOutItemID,listIOutItemNum\n21,205;203,2;1\n22,205,7\n"},
      {"item/itemchoose",
       "iItemID,iIndex,iMax,iRewardID,iNum\n301,1,2,201,10\n301,2,9,202,20\n301,3,9,205,30\n"
       "302,1,1,101,4\n302,2,1,103,5\n303,2,1,101,1\n"},
      {"item/itemsource",
       "iID,iType,strButtonName,listIParam\n1,3,Dungeon,70\n1,8,Late event,5\n1,8,Early event,6\n1,5,Open,1\n"
       "1,6,Smith,103;4;44\n1,6,Elder,102;4\n1,6,Nobody,999;5;55\n1,3,Broken,\n"},
      {"ectype/ectypebaseinfo", "iUniqueID,iMapID,strEctypeName\n70,77,Sunken Hall\n"},
      {"activity/dayactivity", "iActivityID,iActivityLv\n5,31\n6,30\n"},
      {"item/itemregionuse", "iID,iMap,fX,fY,fLength,fWidth\n307,1,14,8,2,1\n"},
      {"item/drink", "iID\n401\n402\n403\n404\n"},
      {"item/manoritem", "iID,iManorItemType\n405,1\n406,3\n"},
      {"item/gift", "iID,iType\n408,2\n409,1\n411,1\n205,1\n"},
      {"item/gem", "iGemID,iType,bWeapon,bRing\n501,1,1,0\n502,2,1,1\n503,1,1,1\n411,1,0,1\n"},
      {"equip/equip",
       "iEquipID,strPartType,iEquipLevel,iProfessional,iFightPower,strIconEffect\n601,weapon,1,1,10,\n"
       "602,weapon,1,1,20,\n603,weapon,1,0,30,glow\n604,weapon,1,1,40,\n605,weapon,1,2,50,\n606,ring,1,0,60,"
       "\n"},
      {"skill/status", "iStatusID,iLv,iMaxNum,listIBreakType,iKeepCounts,iInterTime\n700,1,1,6,1,60000\n"},
      {"trade/tradeitem", "iId,bHotSale\n205,1\n201,0\n"},
      {"item/recycle", "iID,strName,strHeadIcon,iItem,iCost\n4,Kitchen,cook,306,20\n9,Forge,smith,205,40\n"},
      {"livingskill/livingskillbase",
       "iProfessionID,iLivingskillID,iPassiveID,strSkillName,strIconPath,strDescription\n"
       "1,4,0,Brewing,pot,Brews\n2,5,0,Poisons,vial,Kills\n1,6,13001,Quick "
       "Hands,hand,\n1,8,0,Mining,pick,Digs\n"},
      {"livingskill/livinglevelup",
       "iSkillID,iSkillLevel,n64MoneyCost,iContriCost\n4,1,100,10\n4,2,200,20\n4,3,300,30\n6,1,150,15\n6,2,"
       "250,25\n"
       "8,1,1,1\n"},
      {"livingskill/outputbase",
       "iOutputID,iSkillID,iUnlockLevel,strDescription,iNeedVital,iOutputItemID,listIAdditionalItem\n"
       "5,4,1,Weak,25,101,103;205\n3,4,2,Plain,10,103,\n7,4,3,Strong,60,102,\n9,8,1,Ore,5,201,\n"},
  };
  const std::filesystem::path sample = std::filesystem::path(SOURCE_DIR) / "sample" / "table";
  for (const auto& file : std::filesystem::recursive_directory_iterator(sample)) {
    // The iterator also delivers the directories themselves, which have no text to read.
    if (!file.is_regular_file()) continue;
    std::ostringstream text;
    text << std::ifstream(file.path()).rdbuf();
    // emplace() does not overwrite, so a table written above takes the place of the sample with
    // the same name. The key is the path below the sample directory without its extension, as in
    // item/gem.
    tables.emplace(file.path().lexically_relative(sample).replace_extension().string(), text.str());
  }
  return packTables("item-tables", tables);
}

}  // namespace

ItemTables::ItemTables() {
  // Packed once for the whole run, when the first fixture is built, and shared by the tests after
  // it.
  static const std::string game = packGame();
  start(game);
}

ItemTest::ItemTest() {
  // Level 30 is the border the tables are built around: the activity for 30 is open and the one
  // for 31 is locked.
  logIn({.level = 30});
  // These requests get no automatic answer, so a test can look at them and send the reply it
  // wants, or none.
  leaveUnanswered<UseClientSelectItemReqC2G, ComposeItemReqC2G, SplitItemReqC2G, ItemCDReqC2G, EquipReqC2G,
                  DecomposeItemReqC2G, DecomposeItemListReqC2G, SetAutoDecomposeItemReqC2G,
                  GetRecycleItemListReqC2G, RecycleItemChangeReqC2G, RecycleChangeOnceReqC2G,
                  RecycleGainReqC2G, RecycleGainOnceReqC2G, LivingSkillInfoReqC2G, LevelUpLivingSkillReqC2G,
                  DoLivingSkillReqC2G>();
  fillBag({});
  wear({});
}

// Returns only after the client has settled, so the effects of the message can be checked at once.
void ItemTest::receive(const Record& message) {
  server().send(message);
  settle();
}

// Returns the notices that appear while act runs and in the second after it, one per line, or an
// empty text if there are none.
std::string ItemTest::told(const std::function<void()>& act) {
  // A notice is what follows the first colon and space of a screen line, so later colons in its
  // text survive. Lines of text_name are left out.
  const auto lines = [] {
    std::string all;
    for (const std::string& line : split(screen("uinotification"), "\n"))
      if (line.find(": ") != line.npos && line.find("text_name") == line.npos)
        all += line.substr(line.find(": ") + 2) + "\n";
    return all;
  };
  // Older notices must fade first, or they would be taken for the result of act. It is an EXPECT
  // because an ASSERT cannot be used in a function that returns a value.
  EXPECT_TRUE(client->waitUntil(60, [&] { return lines().empty(); }));
  act();
  client->wait(1);
  return trim(lines());
}

std::string ItemTest::toldBy(std::string_view lines, Place place) {
  return told([&] { play(lines, place); });
}

void ItemTest::wear(const std::vector<ItemData>& pieces, int strengthen) {
  EquipInfoNtfG2C ntf;
  for (const ItemData& piece : pieces) ntf.add_equis(piece);
  // The weapon part is sent even without a piece, so its strengthening can be set on its own.
  EquipPartInfo weapon = ntf.add_parts();
  weapon.set_part(EquipPart::Equip_Weapon);
  weapon.set_strengthen(strengthen);
  receive(ntf);
}

std::vector<std::string> ItemTest::column(const std::string& dialog, const std::string& list,
                                          const std::string& child) {
  std::vector<std::string> texts;
  // A child that is hidden or absent adds nothing, while a visible one without text adds an empty
  // string. The result can thus be shorter than the list, and its positions need not be row
  // numbers.
  for (int row = 0, rows = control(dialog, list).rowCount(); row < rows; ++row)
    if (const auto shown =
            HeadlessUI::Instance().findVisible(dialog, list + "/" + std::to_string(row) + "/" + child))
      texts.push_back(shown->GetText());
  return texts;
}

// Keeps the order of the stacks, which the tests on sorting depend on.
std::vector<std::uint64_t> ItemTest::guidsOf(const std::vector<ItemData>& stacks) {
  std::vector<std::uint64_t> guids;
  for (const ItemData& stack : stacks) guids.push_back(stack.guid().bits());
  return guids;
}

// Turns the line breaks of the debug text into single spaces, so a request with two fields reads
// like "guid: 5 index: 2". trim() takes off the space left at the end.
std::string ItemTest::oneLine(const Record& message) {
  return trim(std::regex_replace(message.debugText(), std::regex("\\s+"), " "));
}

}  // namespace zq

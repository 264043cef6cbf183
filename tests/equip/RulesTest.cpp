// Scores and growth checks, over tables small enough to work the results out by hand.
#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "equip/ZQCsvGem.h"
#include "equip/ZQEquipData.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQPackageMain.h"
#include "protocol/item_protocol.h"
#include "shared/ZQRPManager.h"
#include "support/ClientTest.h"
#include "support/GameTables.h"

namespace zq {

// Checks the calculations behind the equipment screens without opening one. The constructor packs
// a small set of tables, starts the client on them and fixes profession and level; a test then
// fills the bag, hands over worn pieces and part growth as a server notice, and compares scores,
// levels, costs and badges. Expected numbers follow from the rows in the constructor, so changing
// a row there can break several tests at once.
class RulesTest : public ClientTest {
 protected:
  RulesTest() {
    // Being static, the tables are packed once and shared by all tests of the fixture.
    static const std::string game = packTables(
        "equip-rules",
        {{"config", "fFightPowerRatePlayer\n1.5\n"},
         {"unlockmodule", "iID,iUnlockLevel\n1,5\n23,1\n61,1\n"},
         {"item/item",
          "iItemID,strType,iQuality,iRecipe\n1,equip,4,0\n2,equip,5,0\n3,equip,3,0\n4,equip,3,0\n"
          "21,strengthen,1,0\n22,strengthen,1,0\n23,other,1,0\n"
          "31,gem,1,1\n32,gem,1,2\n33,gem,1,3\n34,gem,1,0\n41,gem,1,0\n42,gem,1,0\n"},
         {"item/itemcompose",
          "iID,iProduct,n64NeedMoney,listINeedItemCounts\n1,32,70,3\n2,33,0,3\n3,34,0,3\n"},
         {"item/gem",
          "iGemID,iScore,iLevel,iInsertLevel,iDroppedComposeTarget,bWeapon,iComposeTarget,iGemNum,iItem,"
          "iItemNum,iLockGold\n"
          "31,5,1,1,77,1,32,2,23,1,10\n32,15,2,1,0,1,33,2,23,2,30\n33,45,3,1,0,1,34,2,23,4,90\n34,99,4,50,0,"
          "1,0,2,23,0,0\n"
          "41,1,1,1,0,0,42,2,23,1,10\n42,1,2,1,0,0,41,2,23,1,10\n"},
         {"equip/equip",
          "iEquipID,strPartType,iEquipLevel,listStrAttrName,listIAttrValue,iSetID,iRandomAttrMax,"
          "iFightPower\n"
          "1,weapon,45,PhysicalAttack;Hit;MPMax;HPMax,10;0;9;7,6,3,100\n"
          "2,armour,45,HPMax,20,6,3,11\n3,helmet,40,,,0,3,0\n"},
         {"growthup/attrtofightpower",
          "iProfessional,iLevel,iHPMax,iHit,iPhysicalAttack,iMoveSpeed\n1,15,2,3,5,7\n2,15,90,90,90,90\n"},
         {"skill/passiveskill", "iID,iLv,iAddFightPower\n8,1,13\n8,2,31\n"},
         {"equip/randomattrscore", "iQuality,iScore\n3,5\n5,10\n"},
         {"equip/randomattrfightpower", "iEquipLevel,iQuality,iFightPower\n45,3,4\n45,5,17\n"},
         {"equip/randomattrcost",
          "iEquipLevel,iQuality,iSkillNum,iCostMoney,iCostItem,listICostItemCount\n45,4,0,60,23,2;9\n45,5,1,"
          "0,0,\n40,3,0,0,0,\n"},
         {"equip/strengthen",
          "iPart,iLevel,listIAttrValue\n1,1,1\n1,2,9\n1,2,4;5;0;1\n1,3,6\n1,5,8\n2,1,1\n"},
         {"equip/strengthencost",
          "iLevel,listINeedMaterial,listINeedCount,iNeedMoney,iNeedLevel\n"
          "0,21;0,4;0,50,1\n1,0;0,0;0,0,1\n2,0;0,0;0,0,10\n3,0;0,0;0,0,20\n4,0;0,0;0,0,0\n"},
         {"equip/strengthencostrate", "iItemID,iBaseRate,iBaseItem\n21,10,22\n22,1,22\n23,1,23\n"},
         {"equip/star", "iLevel,iAttrValue\n3,25\n"},
         {"equip/strengthenset",
          "iLevel,iNeedLevel,iNeedPartCount,strIcon\n1,1,1,first\n2,2,2,second\n3,2,1,third\n"},
         {"equip/starset", "iLevel,iNeedLevel,iNeedPartCount\n1,3,1\n2,4,1\n"},
         {"equip/gemset", "iLevel,iNeedScore,strIcon\n1,10,a\n2,10,b\n3,20,c\n"},
         {"equip/equipgemcount", "iCount,iNeedLevel\n2,3\n3,30\n4,20\n"}});
    start(game);
    startUp();
    // Profession 1 at level 15 picks the weights HPMax 2, Hit 3, PhysicalAttack 5 and MoveSpeed 7.
    // The other row, full of 90s, would show up at once in a score if the profession were ignored.
    ZQActorMain::Instance().setProfession(1);
    setLevel(15);
  }

  static ZQEquipMain& equipment() { return ZQEquipMain::Instance(); }
  static void setLevel(int level) { ZQActorMain::Instance().setLevel(level); }
  static void setMoney(std::uint64_t money) { ZQPackageMain::Instance().setMoney(UInt64(money)); }
  static bool lit(int system, int part) { return ZQRPManager::Instance().checkCondition(system, part, true); }

  // Lines are type, value and quality; skills are levels of the one skill.
  ItemData piece(int item, const std::vector<std::array<int, 3>>& lines = {},
                 const std::vector<int>& skills = {}) {
    ItemData record;
    // Counting up first makes 1 the first id, and no two pieces of a test share one.
    record.set_guid(UInt64(++_guids));
    record.set_itemid(item);
    record.set_itemnum(1);
    for (const auto& [type, value, quality] : lines) {
      EquipAttr line = record.add_attr();
      line.set_attrtype(type);
      line.set_attrvalue(value);
      line.set_equipqulity(quality);
    }
    for (const int level : skills) {
      EquipSkill skill = record.add_skill();
      skill.set_skillid(8);
      skill.set_skilllevel(level);
    }
    return record;
  }
  void fillBag(const std::map<int, int>& counts) {
    // What an earlier case left is removed first, so the bag holds exactly the given counts.
    ZQPackageMain& bag = ZQPackageMain::Instance();
    while (bag.getTotalItemCount() > 0) bag.removeItemByIndex(1);
    for (const auto& [item, count] : counts) {
      ItemData stack = piece(item);
      stack.set_itemnum(count);
      bag.addItem(stack);
    }
  }
  // Parts and pieces are separate lists in the notice: a part can have growth without a piece, and
  // a piece can come without its part. Several tests depend on one of these.
  static void dress(const std::vector<PartInfo>& parts, const std::vector<ItemData>& pieces = {}) {
    EquipInfoNtfG2C ntf;
    for (const PartInfo& info : parts) {
      EquipPartInfo record = ntf.add_parts();
      record.set_part(info.part);
      record.set_strengthen(info.strengthen);
      record.set_starlv(info.starlv);
      for (const int gem : info.gems) record.add_gems(gem);
    }
    for (const ItemData& worn : pieces) ntf.add_equis(worn);
    equipment().onEquipInfoNtfG2C(ntf);
  }

 private:
  std::uint64_t _guids = 0;
};

constexpr int kHit = ECharAttr::CharAttr_Hit, kSpeed = ECharAttr::CharAttr_MoveSpeed;

TEST_F(RulesTest, EachScoreCountsItsOwnShareOfAPiece) {
  const ItemData sword = piece(1, {{kHit, 5, 5}, {kSpeed, 2, 5}, {999, 50, 3}}, {2, 9});
  dress({{.part = 1, .strengthen = 2, .starlv = 3}, {.part = 2, .strengthen = 1, .starlv = 4}},
        {sword, piece(2, {}, {1})});

  EXPECT_EQ(equipment().getEquipBaseScore(sword), 10 * 5 + 7 * 2);  // MPMax has no weight
  // The sum is 81.5 and is cut to 81. Type 999 has no weight, yet its quality 3 still brings 4.
  EXPECT_EQ(equipment().getEquipRecastScore(sword), 81);            // (15 + 14) * 1.5 + 17 + 17 + 4
  // Level 2 of the skill gives 31; level 9 has no row and gives nothing.
  EXPECT_EQ(equipment().getEquipSkillScore(sword), 31);
  EXPECT_EQ(equipment().getEquipScore(sword), 64 + 81 + 31);
  EXPECT_EQ(equipment().getEquipQuickUseScore(sword), 242);  // (64 + 31) * 1.5 + 100
  // Strengthen level 2 raises the attack from 10 to 14 and HPMax from 7 to 8. Star level 3 adds 25
  // percent, and 107.5 is cut to 107.
  EXPECT_EQ(equipment().getEquipAndPartScore(sword), 107);   // (14 * 5 + 8 * 2) * 1.25
  // HPMax is 20 + 1 with weight 2. Star level 4 has no row, so nothing is added for it.
  EXPECT_EQ(equipment().getEquipAndPartScore(equipment().getEquipInfo(2)), 42);
  // The qualities score 10 + 10 + 5 = 25. Against 60, six lines at the best score of 10, that is
  // 41.6 percent, cut to 41.
  EXPECT_EQ(equipment().getEquipRecastPercent(sword), 41);

  EXPECT_EQ(equipment().getAllEquipFightPower(), 111);
  EXPECT_EQ(equipment().getAllEquipRandomAttrFightPower(), 38);
  EXPECT_EQ(equipment().getAllEquipSkillScore(), 44);
  EXPECT_EQ(equipment().getTotalStrengthenLevel(), 3);
  EXPECT_EQ(equipment().getTotalStarLevel(), 7);
  EXPECT_EQ(equipment().getEquipSetCount(6), 2);

  setLevel(16);  // no weights
  // Without a row of weights the lines count for nothing, not even the 38 for their qualities;
  // only the skill's 31 is left. The quick score below becomes 31 * 1.5 + 100, cut to 146.
  EXPECT_EQ(equipment().getEquipScore(sword), 31);
  EXPECT_EQ(equipment().getEquipAndPartScore(sword), 0);
  EXPECT_EQ(equipment().getEquipQuickUseScore(sword), 146);
}

TEST_F(RulesTest, WhatIsNoEquipmentScoresNothingAndIsNotWorn) {
  // Item 4 is equipment without a row in the equip table, 21 is a material and 777 is unknown, so
  // only the helmet, item 3, is put on. Parts 11 and -1 are dropped.
  dress({{.part = 1}, {.part = 11}, {.part = -1}}, {piece(4), piece(21), piece(777), piece(3)});
  for (const ItemData& record : {ItemData(noRecord), piece(4), piece(21), piece(777)})
    EXPECT_EQ(equipment().getEquipScore(record) + equipment().getEquipQuickUseScore(record) +
                  equipment().getEquipAndPartScore(record) + equipment().getEquipRecastPercent(record),
              0);
  for (int part = -1; part <= 11; ++part) {
    EXPECT_EQ(static_cast<bool>(equipment().getEquipInfo(part)), part == EquipPart::Equip_Helmet) << part;
    EXPECT_EQ(equipment().getPartInfo(part) != nullptr, part == 1) << part;
  }
  // The helmet has set id 0, which stands for no set and isn't counted as one.
  EXPECT_EQ(equipment().getEquipSetCount(0), 0);
}

TEST_F(RulesTest, StrengtheningAddsToTheLinesThatAPieceHas) {
  dress({{.part = 1, .strengthen = 2}}, {piece(1)});
  std::vector<std::optional<int>> values;
  for (int index = 0; index <= 6; ++index) values.push_back(equipment().getEquipAttrValue(1, index));
  // Attributes count from 1. Attack gets 10 + 4 and HPMax 7 + 1, but Hit stays 0 although the row
  // offers 5, because the piece has no Hit of its own. Place 5 is empty and gives 0; 0 and 6 are
  // out of range.
  EXPECT_THAT(values, testing::ElementsAre(std::nullopt, 14, 0, 9, 8, 0, std::nullopt));
  EXPECT_EQ(equipment().getEquipShowAttrValue(2, 1), std::nullopt);  // its part is unknown
  EXPECT_EQ(ZQEquipData::Instance().getMaxStrengthenLevel(1), 3);    // the row of level 5 lies behind a gap
}

TEST_F(RulesTest, AMasterLevelNeedsAllThoseBelowIt) {
  dress({{.part = 1}});
  EXPECT_EQ(ZQEquipData::Instance().getStrengthenMasterIcon(), "master_strengthen0");
  // One part at +2 would satisfy level 3, but level 2 asks for two such parts, so the count stops
  // at 1. With both parts at +2 all three levels are met.
  dress({{.part = 1, .strengthen = 2, .starlv = 3}, {.part = 10, .strengthen = 1}});
  EXPECT_EQ(equipment().getStrengthenSetLevel(), 1);
  EXPECT_EQ(equipment().getStarSetLevel(), 1);
  dress({{.part = 1, .strengthen = 2}, {.part = 10, .strengthen = 2}});
  EXPECT_EQ(ZQEquipData::Instance().getStrengthenMasterIcon(), "third");

  // One gem 31 scores 5, and neither the empty slot nor the material adds to it. Two make exactly
  // 10, which stays at the first level though the second also asks for 10; 15 passes both, and 45
  // reaches the third.
  const std::pair<std::vector<int>, const char*> gems[] = {
      {{31, 0, 21}, "master_gem0"}, {{31, 31}, "a"}, {{32}, "b"}, {{33}, "c"}};
  for (const auto& [inlaid, icon] : gems) {
    dress({{.part = 4, .gems = inlaid}});
    EXPECT_EQ(ZQEquipData::Instance().getGemMasterIcon(), icon);
  }
}

TEST_F(RulesTest, TheRolesLevelOpensSlotsAndStrengthenLevels) {
  // Level 4 would do for two slots, but module 1 unlocks only at 5. At 25 the fourth slot's 20 is
  // met, yet the third wants 30 and holds it back. The cap follows the steps: those from 0 and 1
  // need level 1, the next ones 10 and 20, so it goes from 2 to 4.
  const struct { int level, slots, cap; } cases[] = {{4, 0, 2}, {15, 2, 3}, {25, 2, 4}, {99, 4, 4}};
  for (const auto& c : cases) {
    setLevel(c.level);
    EXPECT_EQ(equipment().getMaxGemSlotCount(), c.slots) << c.level;
    EXPECT_EQ(equipment().getCurMaxStrengthenLevel(), c.cap) << c.level;
  }
  EXPECT_EQ(equipment().getNextGemSlotData(), nullptr);
}

TEST_F(RulesTest, CheaperMaterialsStandInAndTheBadgeGoesOutAtTheTop) {
  fillBag({{21, 2}, {22, 25}, {23, 100}});
  // Ten of item 22 stand in for one of 21: 2 + 25 / 10 makes 4, and the remaining 5 are lost. It
  // doesn't work the other way round.
  EXPECT_EQ(equipment().getTotalReplaceableItemCount(21), 4);
  EXPECT_EQ(equipment().getTotalReplaceableItemCount(22), 25);
  EXPECT_EQ(equipment().getTotalReplaceableItemCount(31), 0);

  dress({{.part = 1}, {.part = 2, .strengthen = 1}}, {piece(1), piece(2)});
  setMoney(49);
  EXPECT_FALSE(lit(RPSystem::EquipStrengthen, 1));
  setMoney(50);
  EXPECT_TRUE(lit(RPSystem::EquipStrengthen, 1));
  // Now 2 + 19 / 10 makes only 3 of the 4 needed.
  fillBag({{21, 2}, {22, 19}});
  EXPECT_FALSE(lit(RPSystem::EquipStrengthen, 1));
  EXPECT_FALSE(lit(RPSystem::EquipStrengthen, 2));  // its step costs nothing, but the armour ends at 1
}

TEST_F(RulesTest, LevellingUpAGemWalksDownToWhatTheBagHolds) {
  // A step up uses the gem itself and two more like it, so a missing gem costs three of the level
  // below. In the third case one 33 is missing, which takes three 32; two of those are missing,
  // which takes six 31. Materials are 4 + 2 + 2 = 8, and the four missing 31 cost 10 gold each.
  // With an empty bag it is 4 + 4 + 6 materials and eighteen gems for 180.
  const struct {
    std::map<int, int> bag;
    int materials, lockGold;
  } cases[] = {
      {{{33, 2}}, 4, 0}, {{{33, 1}, {32, 3}}, 6, 0}, {{{33, 1}, {32, 1}, {31, 2}}, 8, 40}, {{}, 14, 180}};
  for (const auto& c : cases) {
    fillBag(c.bag);
    EXPECT_EQ(equipment().getGemComposeCost(33)->materials, c.materials);
    EXPECT_EQ(equipment().getGemComposeCost(33)->lockGold, c.lockGold);
  }
  EXPECT_FALSE(equipment().getGemComposeCost(21));
  // The walk has to stop instead of going round between the two. The bag is still empty from the
  // last case, so two gems are paid at 10 each.
  EXPECT_EQ(equipment().getGemComposeCost(41)->lockGold, 20);  // 41 and 42 compose into each other
  // 77 stands only in the column iDroppedComposeTarget, which the lookup must not take for
  // iComposeTarget.
  EXPECT_EQ(ZQCsvGemManager::Instance().getDataByComposeTarget(77), nullptr);
}

TEST_F(RulesTest, InlayingComesBeforeComposing) {
  // At level 15 there are two slots. The first case could compose as well, with the inlaid 31 as
  // the third gem, but the free slot goes first. Gem 34 needs level 50, which rules it out both
  // for inlaying and as a product, and gem 41 isn't for weapons.
  const struct {
    const char* what;
    std::vector<int> inlaid;
    std::map<int, int> bag;
    std::uint64_t money;
    bool inlay, compose;
  } cases[] = {
      {"a free slot", {31}, {{31, 2}, {23, 1}}, 70, true, false},
      {"a better gem", {33, 31}, {{32, 1}}, 70, true, false},
      {"a better gem for a higher level", {33, 33}, {{34, 1}}, 70, false, false},
      {"a gem of another part", {}, {{41, 1}}, 70, false, false},
      {"all that the recipe takes", {33, 31}, {{31, 2}, {23, 1}}, 70, false, true},
      {"too little money", {33, 31}, {{31, 2}, {23, 1}}, 69, false, false},
      {"a gem too few", {33, 31}, {{31, 1}, {23, 1}}, 70, false, false},
      {"no material", {33, 31}, {{31, 2}}, 70, false, false},
      {"a product for a higher level", {33, 33}, {{33, 2}, {23, 9}}, 70, false, false},
  };
  for (const auto& c : cases) {
    fillBag(c.bag);
    setMoney(c.money);
    dress({{.part = 1, .gems = c.inlaid}}, {piece(1)});
    EXPECT_EQ(lit(RPSystem::EquipGem, 1), c.inlay) << c.what;
    EXPECT_EQ(lit(RPSystem::EquipGemCompose, 1), c.compose) << c.what;
  }
}

TEST_F(RulesTest, APieceAsksToBeIdentifiedThenRecastUntilItHasAllItsLines) {
  const std::array<int, 3> line = {kHit, 1, 3};
  // The cost row is found by equipment level, quality and, for orange, the number of skills. The
  // sword's row asks for 2 stones and 60 money; the armour's asks for nothing but exists only for
  // one skill. The helmet has a free row too, yet its level 40 brings no badge.
  const struct {
    const char* what;
    int part;
    ItemData piece;
    int stones;
    bool checkup, recast;
  } cases[] = {
      {"no lines", 1, piece(1), 2, true, false},
      {"some lines; skills don't count below orange", 1, piece(1, {line}, {1}), 2, false, true},
      {"too few stones", 1, piece(1, {line}), 1, false, false},
      {"all lines", 1, piece(1, {line, line, line}), 2, false, false},
      {"orange with the skills of its row", 2, piece(2, {line}, {1}), 0, false, true},
      {"orange without a row", 2, piece(2, {line}), 0, false, false},
      {"equipment level 40", 4, piece(3, {line}), 0, false, false},
  };
  setMoney(60);
  for (const auto& c : cases) {
    fillBag({{23, c.stones}});
    dress({{.part = c.part}}, {c.piece});
    EXPECT_EQ(lit(RPSystem::EquipCheckup, c.part), c.checkup) << c.what;
    EXPECT_EQ(lit(RPSystem::EquipRecast, c.part), c.recast) << c.what;
  }
}

}  // namespace zq

// What every change of the bag or the money costs a fully equipped role: 10 worn parts with 4 gems each, 120
// kinds of gems and 200 stacks. No badge is lit, and each check fails only at its last test.
#include <benchmark/benchmark.h>

#include "Bench.h"
#include "actor/ZQActorMain.h"
#include "common/Format.h"
#include "equip/ZQEquipMain.h"
#include "equip/uiequipmain.h"
#include "headless/HeadlessUI.h"
#include "item/ZQPackageMain.h"
#include "protocol/item_protocol.h"
#include "shared/ZQRPManager.h"
#include "support/Bag.h"
#include "support/GameTables.h"

namespace zq {
namespace {

// The bag gets one stack of stones and 12 * 6 = 72 of gems; 127 stacks of other things bring it to
// 200.
constexpr int kGemTypes = 12, kGemLevels = 10, kInlaidLevel = 6, kStacks = 200, kStrengthenLevels = 150;
// Above the highest gem, gemId(11, 10) = 2110, so the IDs of the fillers can't meet those of gems,
// parts or stones.
constexpr int kStone = 50, kFirstOther = 5000;

// Types count from 0 and levels from 1, so type 3 at level 6 is 1306. IDs stay unique as long as
// levels are below 100.
int gemId(int type, int level) { return 1000 + type * 100 + level; }

// Writes all tables as text and returns the folder they are packed in. The values in each row must
// keep the order of the column names in its table's first line.
std::string game() {
  std::string items =
      "iItemID,strType,strName,iQuality,iRecipe\n50,strengthen,Stone,1,0\n51,other,Glue,1,0\n";
  std::string equips = "iEquipID,strPartType,listStrAttrName,listIAttrValue\n";
  std::string bonuses = "iPart,iLevel,listIAttrValue\n";
  std::string costs = "iLevel,listINeedMaterial,listINeedCount,iNeedMoney,iNeedLevel\n";
  std::string recipes = "iID,iProduct,listINeedItemCounts\n";
  std::string gems =
      "iGemID,iLevel,iType,strAttrType,iComposeTarget,iGemNum,iItem,iItemNum,iLockGold,"
      "bWeapon,bArmour,bTrousers,bHelmet,bGlove,bShoe,bRing,bBracelet,bNeck,bAmulet\n";
  // One number serves as the item, the equipment and the part, from 1 for the weapon to 10 for the
  // amulet. Equipped relies on that when it puts on item `part` as part `part`.
  int part = 0;
  for (const char* word :
       {"weapon", "armour", "trousers", "helmet", "glove", "shoe", "ring", "bracelet", "neck", "amulet"}) {
    items += formatText("%d,equip,A piece of equipment,4,0\n", ++part);
    equips += formatText("%d,%s,HPMax;Hit,100;10\n", part, word);
    for (int level = 1; level <= kStrengthenLevels; ++level)
      bonuses += formatText("%d,%d,5;1\n", part, level);
  }
  // Each step asks for 9 stones where the bag holds 8, while money and level suffice: from level
  // 100 it takes 100 coins and role level 1 + 100 / 2 = 51, and the role has 60. So the stones are
  // what is lacking.
  for (int level = 0; level < kStrengthenLevels; ++level)
    costs += formatText("%d,50;0,9;0,100,%d\n", level, 1 + level / 2);
  for (int type = 0; type < kGemTypes; ++type)
    for (int level = 1; level <= kGemLevels; ++level) {
      // A gem of the top level has no next one, which the tables write as 0.
      const int id = gemId(type, level), next = level < kGemLevels ? id + 1 : 0;
      items += formatText("%d,gem,A gem of some level,3,%d\n", id, id);
      recipes += formatText("%d,%d,2\n", id, next);
      // The shift comes after the multiplication, so the price is 4 to the power of the level: 4
      // at level 1, 4096 at level 6. The ten ones at the end let the gem go into every part.
      gems += formatText("%d,%d,%d,Hit,%d,2,51,1,%d,1,1,1,1,1,1,1,1,1,1\n", id, level, type, next,
                         1 << 2 * level);
    }
  for (int i = 0; i < kStacks; ++i) items += formatText("%d,other,Something else,1,0\n", kFirstOther + i);
  return packTables("equip-bench", {{"item/item", items},
                                    {"item/gem", gems},
                                    {"item/itemcompose", recipes},
                                    {"equip/equip", equips},
                                    {"equip/strengthen", bonuses},
                                    {"equip/strengthencost", costs},
                                    {"equip/strengthencostrate", "iItemID,iBaseRate,iBaseItem\n50,1,50\n"},
                                    {"equip/equipgemcount", "iCount,iNeedLevel\n4,1\n"},
                                    {"unlockmodule", "iID,iUnlockLevel\n1,1\n23,1\n61,1\n"}});
}

struct Equipped : BenchClient {
  // The base class needs the folder before this object exists, hence the static function.
  Equipped() : BenchClient(tables()) {
    wait(4);
    ZQActorMain::Instance().setLevel(60);
    setPurse(1'000'000);
    // One stone short of the 9 that a strengthening costs; with one more, a badge could light up.
    std::vector<ItemData> stacks = {stackOf(kStone, 8)};
    for (int type = 0; type < kGemTypes; ++type)
      for (int level = 1; level <= kInlaidLevel; ++level) stacks.push_back(stackOf(gemId(type, level)));
    // Goes by the size of the list, so the fillers run from 5073 to 5199, each a different item.
    while (std::ssize(stacks) < kStacks)
      stacks.push_back(stackOf(kFirstOther + static_cast<int>(stacks.size())));
    fillBag(stacks, kStacks);

    EquipInfoNtfG2C ntf;
    // The tables know parts 1 to 10 only, so this range must not reach beyond them.
    for (int part = ZQEquipMain::EquipStartPart; part <= ZQEquipMain::EquipEndPart; ++part) {
      EquipPartInfo info = ntf.add_parts();
      info.set_part(part);
      info.set_strengthen(100);
      // Four neighbouring types, wrapping at 12: part 10 gets types 10, 11, 0 and 1. They have the
      // highest level found in the bag, so no loose gem is better than an inlaid one.
      for (int slot = 0; slot < 4; ++slot) info.add_gems(gemId((part + slot) % kGemTypes, kInlaidLevel));
      ntf.add_equis(stackOf(part));
    }
    ZQEquipMain::Instance().onEquipInfoNtfG2C(ntf);
  }
  // The tables are packed once and shared by all the benchmarks here.
  static const std::string& tables() {
    static const std::string directory = game();
    return directory;
  }
};

void EquipBadges(benchmark::State& state) {
  const Equipped role;
  // A lit badge would let the check stop early and make the figure too small, so it ends the
  // benchmark with an error.
  for (auto _ : state)
    if (ZQRPManager::Instance().checkEquipRP(true)) state.SkipWithError("a badge is lit");
}
BENCHMARK(EquipBadges)->Unit(benchmark::kMicrosecond);

// The list of parts and the page. The in-memory host's work on the controls is counted in.
void GemPageRefresh(benchmark::State& state) {
  const Equipped role;
  uiequipmain::Instance().showUI(uiequipmain::Gem);
  // Guards against timing a page that has nothing on it.
  if (!HeadlessUI::Instance().findVisible("uiequipgem", "uilist_gem/3/button_levelup"))
    state.SkipWithError("the page doesn't show its gems");
  for (auto _ : state) uiequipmain::Instance().refresh();
}
BENCHMARK(GemPageRefresh)->Unit(benchmark::kMicrosecond);

// The same when a count in the grid of 72 gems has changed.
void GemPageRefreshAfterGemChange(benchmark::State& state) {
  const Equipped role;
  uiequipmain::Instance().showUI(uiequipmain::Gem);
  ZQPackageMain& bag = ZQPackageMain::Instance();
  ItemData stack = bag.getItemByItemID(gemId(0, 1));
  int count = 0;
  for (auto _ : state) {
    // The stack goes out and comes back under the same guid, so the bag keeps its number of
    // stacks.
    bag.removeItemByOnlyId(stack.guid());
    // Gives 2, 1, 2, 1 and so on, so the count differs from that of the round before.
    stack.set_itemnum(1 + ++count % 2);
    bag.addItem(stack);
    uiequipmain::Instance().refresh();
  }
}
BENCHMARK(GemPageRefreshAfterGemChange)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace zq

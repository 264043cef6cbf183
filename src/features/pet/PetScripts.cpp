// What the player's pet says. The lines are shown as they stand here.
#include <algorithm>
#include <vector>

#include "actor/ZQActorPet.h"
#include "ai/ZQDesignerScriptRegistry.h"
#include "core/Random.h"

namespace zq {
namespace {

// A null line takes its share of the draw but says nothing. One line beside two of these is heard
// one time in three.
constexpr const char* kNothing = nullptr;
constexpr const char* kTest = "test";
constexpr const char* kDigits = "123";
constexpr const char* kFreshAir = "很久没出来放风了！";
constexpr const char* kPurple = "紫色的装备好漂亮啊！";
constexpr const char* kSellForFood = "装备卖掉可以给我买点吃的吗";
constexpr const char* kRain = "我喜欢下雨天";
constexpr const char* kMissHer = "主人，你有想念左姑娘吗";
constexpr const char* kPackets = "帮派里有好多红包啊";
constexpr const char* kMissMe = "主人主人，你想我了吗";
constexpr const char* kLookAtMe = "主人主人，你快看看我";
constexpr const char* kSlowDown = "主人主人，慢点走好不好";
constexpr const char* kSweets = "好想念月宫的桂花糖";
constexpr const char* kQuack = "嘎…嘎…";
constexpr const char* kQuacking = "嘎嘎嘎…嘎嘎…";
constexpr const char* kLastQuack = "嘎嘎…嘎嘎嘎…";
constexpr const char* kBaa = "咩";
constexpr const char* kBaaBaa = "咩...咩...";
constexpr const char* kMealTime = "开饭时间到了吗";
constexpr const char* kPacketsForFood = "抢了红包可以给我买吃的吗";
constexpr const char* kHungry = "饿了...";
constexpr const char* kWow = "(*@ο@*) 哇～";
constexpr const char* kWhere = "这里是哪";
constexpr const char* kRidge = "难道这里就是景阳冈吗";
constexpr const char* kLonely = "总是自己一个人，还真是寂寞呢！";
constexpr const char* kFridays = "同伴们，在星期五，千万不要爬树";
constexpr const char* kHowl = "嗷";
constexpr const char* kOrange = "橙色的装备好漂亮啊！";
constexpr const char* kMissFriend = "好想美美啊";
constexpr const char* kLastWord = "安妮...";
constexpr const char* kOrangeIsBest = "橙色的装备是最强的！";

// A draw from 1 to `sides`, which passes from `least` to `most`.
struct Gate {
  // Both ends count: {3, 2, 2} passes on a 2 alone, one time in three, and {10000, 1, 9} nine
  // times in ten thousand.
  int sides, least, most;
};
constexpr Gate oneIn(int sides) { return {sides, 1, 1}; }
// Passes on the draws beyond the limit: above(9999, 10009) takes 10000 to 10009, ten draws of
// 10009, or about one in a thousand.
constexpr Gate above(int limit, int sides) { return {sides, limit + 1, sides}; }
// One in two, one in a thousand and one in ten thousand. Each passes on the highest draw alone.
constexpr Gate kHalf = above(1, 2), kRarely = above(999, 1000), kHardlyEver = above(9999, 10000);

// When all gates pass, one of the lines is said; a single line takes no draw.
struct Block {
  // A block without gates always passes. It needs at least one line, since the first is read
  // without a check.
  std::vector<Gate> gates;
  std::vector<const char*> lines;
};

using Reaction = decltype(DesignerScript::onMove);

// The blocks are moved into the closure, which must own them because it is called long after the
// table they came from is gone.
Reaction says(std::vector<Block> blocks) {
  return [blocks = std::move(blocks)](ZQActorPet& pet) {
    const auto passes = [](const Gate& gate) {
      const int draw = randomInt(1, gate.sides);
      return draw >= gate.least && draw <= gate.most;
    };
    for (const Block& block : blocks) {
      // Gates are drawn in order up to the first that fails, so their chances multiply:
      // kHardlyEver with oneIn(2) is one in 20000. A failed block doesn't stop the next, so one
      // event can bring several bubbles, as when 1001 is set to battle.
      if (!std::ranges::all_of(block.gates, passes)) continue;
      const int count = static_cast<int>(block.lines.size());
      // The draw starts at 1 and the lines at 0, hence the minus one: of three lines, draws 1 to 3
      // give indexes 0 to 2.
      if (const char* line = block.lines[count > 1 ? randomInt(1, count) - 1 : 0])
        pet.addChatBubble(line, std::nullopt, false);
    }
  };
}

struct Behaviour {
  std::vector<int> scripts;
  DesignerScript reactions;
};

// Each row joins the script ids that react alike with their reactions. A reaction that a row
// doesn't name is left as DesignerScript has it.
std::vector<Behaviour> behaviours() {
  // Used whole by most walkers; 1004 and 1005 take only its lines and put other gates in front.
  const Block onTheWay = {{kHardlyEver}, {kPurple, kSellForFood, kPackets}};
  // Once in a thousand times, either the given line or kSellForFood, with equal chances.
  const auto ofGear = [](const char* line) { return Block{{kRarely}, {line, kSellForFood}}; };
  const auto greets = [](const char* line) { return says({{{oneIn(3)}, {line}}}); };
  // 1000 has a row without reactions, so makePetScript finds it and gives a silent script instead
  // of nullopt.
  return {
      {{1000}, {}},
      {{1001},
       {.onSetBattle = says({{{}, {kTest}}, {{}, {kDigits}}, {{{3, 2, 2}}, {kFreshAir}}}),
        .onDoSkill = says({ofGear(kPurple)})}},
      {{1002},
       {.onSetBattle = says({{{}, {kRain, kNothing, kNothing}}}),
        .onDoSkill = says({{{{10000, 1, 9}, oneIn(2)}, {kMissHer}}, ofGear(kPurple)})}},
      {{1003, 1008, 1240}, {.onMove = says({onTheWay})}},
      {{1004},
       {.onSetBattle = says({{{oneIn(5)}, {kMissMe}}}),
        .onDoSkill = says({{{kHardlyEver, oneIn(2)}, {kLookAtMe}}, {{kRarely}, onTheWay.lines}})}},
      {{1005, 1030},
       {.onDoSkill = says({{{kHardlyEver, oneIn(2)}, {kSweets}}}),
        .onMove = says({{{kHardlyEver, oneIn(500)}, {kSlowDown}}, {{above(9999, 10009)}, onTheWay.lines}})}},
      {{1006, 1220},
       {.onSetBattle = greets(kQuack),
        .onMove = says({{{kHardlyEver, oneIn(10)}, {kQuacking}}, onTheWay}),
        .onDead = says({{{kHalf}, {kLastQuack}}})}},
      {{1007, 1230},
       {.onSetBattle = says({{{}, {kBaa, kBaaBaa, kNothing, kNothing}}}), .onMove = says({onTheWay})}},
      {{1009, 1420},
       {.onSetBattle = greets(kMealTime),
        .onMove = says({{{kHardlyEver}, {kPackets, kPacketsForFood, kHungry}}})}},
      {{1010, 1430}, {.onSetBattle = greets(kWow), .onMove = says({onTheWay})}},
      {{1011, 1440},
       {.onSetBattle = greets(kWhere),
        .onDoSkill = says({ofGear(kPurple)}),
        .onDead = says({{{kHalf}, {kRidge}}})}},
      {{1012, 1450},
       {.onSetBattle = greets(kLonely),
        .onDoSkill = says({ofGear(kPurple)}),
        .onDead = says({{{}, {kFridays}}})}},
      {{1013, 1620},
       {.onSetBattle = greets(kHowl),
        .onDoSkill = says({ofGear(kPurple)}),
        .onDead = says({{{kHalf}, {kHowl}}})}},
      {{1014, 1630}, {.onDoSkill = says({ofGear(kOrange)}), .onDead = says({{{kRarely}, {kMissFriend}}})}},
      {{1015, 1640}, {.onDoSkill = says({ofGear(kPurple)}), .onDead = says({{{kRarely}, {kLastWord}}})}},
      {{1016, 1019, 1020, 1021, 1022, 1023, 1024, 1025, 1026, 1027,
        1441, 1451, 1641, 1650, 1820, 1830, 1840, 1841, 1850, 1851},
       {.onDoSkill = says({ofGear(kOrange)})}},
      {{1017, 1651}, {.onDoSkill = says({ofGear(kOrangeIsBest)})}},
      {{1018, 1231}, {.onDoSkill = says({ofGear(kPurple)})}}};
}

}  // namespace

// The table is built anew on each call, so moving the reactions out of it takes nothing from later
// calls. The first row with the id wins, so an id belongs in one row only.
std::optional<DesignerScript> makePetScript(int id) {
  for (Behaviour& behaviour : behaviours())
    if (std::ranges::count(behaviour.scripts, id)) return std::move(behaviour.reactions);
  return std::nullopt;
}

}  // namespace zq

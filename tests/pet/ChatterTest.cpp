/*
 * Checks what pets say in their bubbles. The scripts choose their lines by random draws, so the
 * tests preset the draws, fire one event on a live pet actor and read the bubble.
 */
#include "PetTest.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPet.h"
#include "ai/ZQDesignerScriptRegistry.h"
#include "chat/uichatbubble.h"
#include "core/Random.h"

namespace zq {
namespace {

class ChatterTest : public PetTest {
 protected:
  void SetUp() override { logIn(); }
  static ZQActorPet& actor() {
    // The cast holds because petServer().actor is the id of the pet sent to battle; a pet must be
    // out before this is called.
    return static_cast<ZQActorPet&>(*ZQActorManager::Instance().findActorByID(petServer().actor));
  }
};

TEST_F(ChatterTest, APetGreetsItsOwnerUnlessItHasNoScript) {
  sendToBattle(givePet({.kind = Cat}));
  EXPECT_FALSE(uichatbubble::Instance().exist(petServer().actor));
  sendToBattle(givePet({.kind = Fox}));
  EXPECT_TRUE(uichatbubble::Instance().exist(petServer().actor));
}

// Each row gives a script, an event, its draws and the line they lead to, with an empty line for
// silence. For script 1002 a first draw of 10 keeps onDoSkill silent, while 9 lets it go on.
TEST_F(ChatterTest, TheDrawsDecideWhatIsSaid) {
  using Script = DesignerScript;
  const struct {
    int script;
    decltype(&Script::onMove) event;
    std::vector<double> draws;
    std::string line;
  } cases[] = {{1001, &Script::onSetBattle, {3}, "123"},
               {1001, &Script::onSetBattle, {2}, "很久没出来放风了！"},
               {1002, &Script::onSetBattle, {1}, "我喜欢下雨天"},
               {1002, &Script::onSetBattle, {2}, ""},
               {1002, &Script::onDoSkill, {10, 999}, ""},
               {1002, &Script::onDoSkill, {9, 1, 999}, "主人，你有想念左姑娘吗"},
               {1002, &Script::onDoSkill, {9, 1, 1000, 2}, "装备卖掉可以给我买点吃的吗"},
               {1240, &Script::onMove, {9999}, ""},
               {1240, &Script::onMove, {10000, 3}, "帮派里有好多红包啊"},
               {1030, &Script::onMove, {10000, 1, 9999}, "主人主人，慢点走好不好"},
               {1030, &Script::onMove, {10000, 500, 10009, 1}, "紫色的装备好漂亮啊！"},
               {1220, &Script::onDead, {1}, ""},
               {1220, &Script::onDead, {2}, "嘎嘎…嘎嘎嘎…"},
               {1230, &Script::onSetBattle, {2}, "咩...咩..."},
               {1420, &Script::onMove, {10000, 3}, "饿了..."},
               {1450, &Script::onDead, {}, "同伴们，在星期五，千万不要爬树"},
               {1651, &Script::onDoSkill, {1000, 1}, "橙色的装备是最强的！"},
               {1851, &Script::onDoSkill, {1000, 1}, "橙色的装备好漂亮啊！"}};
  // The cat has no script, so no chatter of its own mixes with the cases.
  sendToBattle(givePet({.kind = Cat}));
  for (const auto& one : cases) {
    SCOPED_TRACE(testing::Message() << one.script << " " << one.line);
    uichatbubble::Instance().removeBubble(petServer().actor);
    std::vector<double> draws = one.draws;
    // One spare draw goes on the end and must be the only one left. With {9, 1, 999} four are
    // preset and three used; a script that drew more or fewer would be caught.
    draws.push_back(1);
    presetRolls(draws);
    (makePetScript(one.script).value().*one.event)(actor());
    EXPECT_EQ(presetRollsLeft(), 1) << "it took another number of draws";
    presetRolls({});
    // This decides the silent cases, since the text check below holds for an empty line whatever
    // is shown.
    EXPECT_EQ(uichatbubble::Instance().exist(petServer().actor), !one.line.empty());
    settle();
    EXPECT_THAT(screen("uichatbubble"), testing::HasSubstr(one.line));
  }
}

TEST_F(ChatterTest, NoScriptIsLost) {
  int known = 0;
  for (int id = 0; id < 2000; ++id) known += makePetScript(id).has_value();
  EXPECT_EQ(known, 51);
}

}  // namespace
}  // namespace zq

/*
 * Tests the sample role's bag and purse, the way its changes reach the client, and its waking
 * after death. The first test calls the role directly; the others log in, play lines or send a
 * message, then read ZQActorMain or SampleWorld.
 */
#include "actor/ZQActorMain.h"
#include "core/ZQConstants.h"
#include "protocol/character_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "support/SampleGameTest.h"

namespace zq {
namespace {

using SampleRoleTest = SampleGameTest;

TEST_F(SampleRoleTest, PaysAllOrNothingAcrossStacks) {
  constexpr int kOre = 900001, kMoney = ZQConstants::MoneyItemID;
  role().give(kOre, 3);
  const ItemData second = role().newStack(kOre, 4);
  role().addStack(second);
  // The ore would do, 5 of 7, but 2501 is one more than the purse holds. The ore must stay too,
  // which the count of 7 below proves.
  EXPECT_FALSE(role().pay({{kOre, 5}, {kMoney, 2501}}));
  EXPECT_FALSE(role().pay({{kOre, 4}, {kOre, 4}})) << "what is named twice is needed twice";
  EXPECT_EQ(std::pair(role().count(kOre), role().money), std::pair(7L, 2500L));

  // Five ore use up the stack of 3 and take 2 of the second's 4. Two remain, so taking 3 is
  // refused and taking 2 removes the stack.
  EXPECT_TRUE(role().pay({{kOre, 5}, {kMoney, 400}}));
  EXPECT_EQ(role().money, 2100);
  EXPECT_EQ(role().bag, std::vector{second});
  EXPECT_FALSE(role().takeFrom(second.guid(), 3));
  EXPECT_TRUE(role().takeFrom(second.guid(), 2));
  EXPECT_FALSE(role().find(second.guid()));
}

TEST_F(SampleRoleTest, TheClientHearsOfIt) {
  role().exp = 70;
  logIn({.level = 19});
  play("level 21\npower 4321\nvip 3\ngive 10 5");
  settle();
  const ZQActorMain& player = ZQActorMain::Instance();
  EXPECT_EQ(std::tuple(player.getLevel(), player.getFightPower(), player.getVIPLevel()),
            std::tuple(21, 4321, 3));
  // The 70 from before the login and the 5 that were given.
  EXPECT_EQ(player.getExp().toString(), "75");
}

// The offer to rise closes by itself, and asks the servers for nothing.
TEST_F(SampleRoleTest, WhoeverLiesDeadWakesInTownWhateverHappensMeanwhile) {
  logIn();
  for (const char* meanwhile : {"wait 1", "hiccup", "map 2 2"}) {
    // Takes the role out of town again, where the round before has left it.
    play("map 2\nwait 5");
    HPChangeNtfG2C wound;
    wound.set_charid(Int64(role().id));
    wound.set_curhp(1);
    receive(wound);
    play("meet Marsh Wolf\ntap uibattle button_skill1\nawait uirevive");
    play(meanwhile);
    const auto isAwake = [] {
      return !player().isDead() && SampleWorld::Instance().map() == SampleWorld::kTown;
    };
    EXPECT_TRUE(client->waitUntil(80, isAwake)) << meanwhile;
    client->wait(5);
  }
}

}  // namespace
}  // namespace zq

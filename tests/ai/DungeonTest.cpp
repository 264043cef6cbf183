/*
 * Checks how a dungeon starts, keeps time and adds monsters, by entering maps whose rows differ in
 * one setting or another. Entering a map decides who runs the dungeon, where the player stands and
 * which variables survive. Monsters asked for through addMonster wait in a queue, so a test must
 * let a frame pass before it looks for them.
 */
#include "FightTest.h"
#include "actor/ZQActorPartner.h"
#include "core/ZQGameClient.h"
#include "partner/ZQPartnerManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using DungeonTest = FightTest;

TEST_F(DungeonTest, OnlyAClientRunMapStartsOneAndEachStartsAfresh) {
  EXPECT_EQ(dungeon.getCurEctypeID(), 30);
  EXPECT_THAT(main.getPos(), At(20, 15));
  dungeon.setVar("10", 4);
  dungeon.addVar("10", 2);
  EXPECT_EQ(dungeon.getVar("10"), 6);
  spawn(Dummy, {5, 5});
  ZQSceneManager::Instance().changeMap(Town);
  EXPECT_FALSE(ZQGameClient::Instance().isSingleMode());
  enter(4);
  EXPECT_FALSE(dungeon.isSingle()) << "the server runs that one";
  enter(Den);
  EXPECT_TRUE(dungeon.isAIWork());
  EXPECT_EQ(dungeon.getVar("10"), 0);
  // The Dummy from the first visit is gone too; the player alone is left.
  EXPECT_EQ(actors.getActorCount(), 1);
}

TEST_F(DungeonTest, AStoryMayKeepThePlayersPlaceAndARaceBeginsAtZero) {
  dungeon.setVar("laps", 3);
  enter(5);
  EXPECT_THAT(main.getPos(), At(20, 15));
  EXPECT_THAT(main.getDir(), At(0, 1));
  // Row 50 names no race variable, so laps survives; row 60 names it and sets it to zero.
  EXPECT_EQ(dungeon.getVar("laps"), 3);
  enter(6);
  EXPECT_THAT(main.getPos(), At(8, 9)) << "its row asks to keep the place too, but it is no story";
  EXPECT_THAT(main.getDir(), At(-1, 0));
  EXPECT_EQ(dungeon.getVar("laps"), 0);
}

TEST_F(DungeonTest, ThePlayerIsBornAfterLoadingWhereTheRowSaysSoWhoeverRunsTheDungeon) {
  for (const auto& [map, births] : {std::pair{5, 0}, {6, 1}, {4, 2}}) {
    // The detour through the town makes each map a fresh entry. Births add up over the loop: map 5
    // adds none, 6 one, and 4, which the server runs, another.
    for (const int next : {int{Town}, map}) {
      enter(next);
      client->wait(3);
    }
    EXPECT_EQ(host(main).births, births) << map;
  }
}

TEST_F(DungeonTest, ARatedMonsterMayTakeTheLevelThatThePlayerCameWith) {
  main.setLevel(7);
  enter(5);
  main.setLevel(9);
  dungeon.addMonster(Dummy, 5, 5, std::nullopt, 3);
  client->frame();
  const ZQActor& monster = *actors.findMonsterByCsvID(Dummy);
  // Level 7 was noted on entry, so the later 9 doesn't count: 70 HP times 3 for the rate is 210.
  EXPECT_EQ(std::pair(monster.getLevel(), monster.getHP()), std::pair(7, 210));
}

TEST_F(DungeonTest, TimeAndTheQueueStandStillUnderADialogAndAfterThePlayersDeath) {
  ZQPartnerManager::Instance().addOfflinePartner(1);
  client->wait(1);
  dungeon.addTimer("gate");
  client->wait(2);
  dungeon.bPlayDialog = true;
  dungeon.addMonster(Dummy, 5, 5);
  client->wait(5);
  // The dialog's 5 seconds count for neither clock: the timer has 2, and the 2 minutes of
  // iCloseTime have lost 1 + 2 seconds.
  EXPECT_NEAR(dungeon.getTimer("gate"), 2, 0.05);
  EXPECT_NEAR(dungeon.getLeftCountTime(), 117, 0.1);
  EXPECT_FALSE(actors.findMonsterByCsvID(Dummy));
  dungeon.bPlayDialog = false;
  client->frame();
  EXPECT_EQ(actors.getActorCount(), 3);
  main.setHP(0);
  client->wait(0.1);
  EXPECT_TRUE(dungeon.isSingle());
  EXPECT_FALSE(dungeon.isAIWork());
  EXPECT_EQ(actors.getActorCount(), 2) << "the partner has gone";
}

TEST_F(DungeonTest, AnAddedMonsterTakesItsLevelFromTheDungeonOrItsOwnRow) {
  // Without a rate the statue's own row decides: level 7 and rate 2 give 70 * 2 = 140. The wolf's
  // rate of 3 brings in the dungeon's level 9, so 90 * 3 = 270.
  dungeon.addMonster(Statue, 5, 6, 90, 0, false, 55);
  dungeon.addMonster(Wolf, 21, 15, std::nullopt, 3, true);
  dungeon.addMonster(999, 5, 5);
  client->wait(1);
  const ZQActorMonster &statue = *actors.findMonsterByCsvID(Statue), &wolf = *actors.findMonsterByCsvID(Wolf);
  EXPECT_EQ(std::tuple(statue.getLevel(), statue.getHP(), statue.getOwnerID(), statue.getLeftTime()),
            std::tuple(7, 140, 55, 45));
  EXPECT_THAT(statue.getBornPos(), At(5, 6));
  EXPECT_THAT(statue.getDir(), At(0, 1)) << "though it can't turn";
  EXPECT_EQ(std::pair(wolf.getLevel(), wolf.getHP()), std::pair(9, 270));
  EXPECT_THAT(hits, IsEmpty()) << "its AI is off";
  EXPECT_EQ(logged("AddMonster 999 error check csv"), 1);
  EXPECT_EQ(actors.getActorCount(), 3);
}

}  // namespace
}  // namespace zq

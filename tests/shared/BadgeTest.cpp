/*
 * Checks when a system's badge lights up and how often its conditions are worked out. Features
 * register needs under a system and an id with updateCondition; changes of level or items mark
 * what must be looked at again, and a cycle, run by timer or forced with updateRP, renews the
 * verdicts that checkCondition and checkRP give. The tests count calls of a registered check to
 * prove that no needless work is done.
 */
#include "actor/ZQActorMain.h"
#include "common/ZQObjectManager.h"
#include "core/ZQGameManager.h"
#include "csvtable/ZQCsvUnlockmodule.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

// EquipGemCompose counts whatever is unlocked and is looked at again when the level, money or items change.
constexpr int kSystem = RPSystem::EquipGemCompose;

class BadgeTest : public ClientTest {
 protected:
  BadgeTest() {
    // The wait outlasts the timer of a little more than 5 seconds, so a first cycle is over before
    // a test begins; the counter is cleared last for the same reason.
    startUp();
    badges.init();
    client->wait(6);
    checks = 0;
  }
  // The check captures the fixture itself, so it may only be called while the test is alive.
  RPNeeds counted(bool answer = true) {
    return {.check = [this, answer](const RPCondition&, bool) {
      ++checks;
      return answer;
    }};
  }
  ZQRPManager& badges = ZQRPManager::Instance();
  int checks = 0;
};

TEST_F(BadgeTest, CheapNeedsComeBeforeTheFeaturesCheck) {
  ZQActorMain::Instance().setLevel(10);
  badges.updateCondition(kSystem, 1, {});
  EXPECT_TRUE(badges.checkCondition(kSystem, 1)) << "nothing is asked for";

  // One object serves three registrations, each failing on a single cheap need: level 11 against
  // 10, then money, then three of item 5. The check must not run for them, so the counter stays at
  // 0.
  RPNeeds needs = counted();
  needs.level = 11;
  badges.updateCondition(kSystem, 2, needs);
  needs.level = 10;
  needs.money = UInt64(1, 0);
  badges.updateCondition(kSystem, 3, needs);
  needs.money = UInt64::zero;
  needs.items = {{5, 3}};
  badges.updateCondition(kSystem, 4, needs);
  EXPECT_EQ(checks, 0);
  ZQRPManager::Conditions met;
  EXPECT_TRUE(badges.checkRP(kSystem, true, &met));
  EXPECT_EQ(met.size(), 1u);

  badges.onItemChange(5, 3);
  EXPECT_TRUE(badges.checkCondition(kSystem, 4, true));
  // What didn't change keeps its verdict.
  client->wait(6);
  EXPECT_TRUE(badges.checkCondition(kSystem, 4, true));
  // The second argument is the new total and not a gain: 2 falls short of 3, while a sum of 3 and
  // 2 would still be enough.
  badges.onItemChange(5, 2);
  EXPECT_FALSE(badges.checkCondition(kSystem, 4, true));
}

TEST_F(BadgeTest, ACycleLooksAgainOnlyAtWhatMayHaveChanged) {
  badges.updateCondition(kSystem, 1, counted());
  badges.updateCondition(RPSystem::LeagueSign, 1, counted());
  checks = 0;
  badges.updateRP(true);
  EXPECT_EQ(checks, 0);
  // Only one of the two checks runs after a new level, and the next cycle, with nothing changed,
  // runs none.
  ZQActorMain::Instance().setLevel(ZQActorMain::Instance().getLevel() + 1);
  badges.updateRP(true);
  EXPECT_EQ(checks, 1);
  badges.updateRP(true);
  EXPECT_EQ(checks, 1);
}

TEST_F(BadgeTest, OnceACycleHoweverManyAsk) {
  badges.updateCondition(RPSystem::EquipGemCompose, 1, counted());
  // Condition 1 is wanted three times in one cycle, by the walk itself and by the checks of 2 and
  // 3, but must be worked out once.
  for (int id : {2, 3})
    badges.updateCondition(kSystem, id, {.check = [this](const RPCondition&, bool) {
                             badges.checkCondition(kSystem, 1, true);
                             // Registering while the system is walked is a feature's right.
                             badges.updateCondition(kSystem, 9, {});
                             return false;
                           }});
  checks = 0;
  // Without a reported change the cycle would pass the system over and the count would stay 0.
  badges.onItemChange(1, 1);
  badges.updateRP(true);
  EXPECT_EQ(checks, 1);
}

TEST_F(BadgeTest, AForcedCyclePutsOffTheNext) {
  badges.init();  // its timer counts from here, and fires after a little more than 5 seconds
  badges.updateCondition(kSystem, 1, counted());
  // A change is reported before each step of 0.1 seconds, so every cycle finds work and the number
  // of checks equals the number of cycles.
  const auto cyclesAfter = [&](double seconds) {
    checks = 0;
    // The margin absorbs rounding: eighty steps of 0.1 add up to slightly less than 8 and would
    // let in one step more.
    for (double passed = 0; passed < seconds - 0.01; passed += 0.1) {
      badges.onItemChange(1, 1);
      client->wait(0.1);
    }
    return checks;
  };
  EXPECT_EQ(cyclesAfter(8), 1);
  // The timer's next cycle was due a little after 10 seconds. Forced at 8, it moves to a little
  // after 13, so none falls before 12.5 and one before 16.5.
  badges.updateRP(true);
  EXPECT_EQ(cyclesAfter(4.5), 0);
  EXPECT_EQ(cyclesAfter(4), 1);
}

TEST_F(BadgeTest, ALockedSystemCountsForNothingAndKeepsItsResults) {
  ASSERT_TRUE(ZQCsvUnlockmoduleManager::Instance().getDataByID(ZQGameModuleID::Journey));
  const int level = ZQGameModule::Instance().getUnlockLevel(ZQGameModuleID::Journey);
  ASSERT_GT(level, 1);
  ZQActorMain::Instance().setLevel(level - 1);
  badges.updateCondition(RPSystem::Journey, 1, {});
  EXPECT_FALSE(badges.checkRP(RPSystem::Journey));
  // The lock holds back the system's badge, not the verdict of the condition, so the new level
  // alone lights it.
  EXPECT_TRUE(badges.checkCondition(RPSystem::Journey, 1));
  ZQActorMain::Instance().setLevel(level);
  EXPECT_TRUE(badges.checkRP(RPSystem::Journey));
}

TEST_F(BadgeTest, ALeaguesSystemsCountOnlyForItsMembers) {
  ZQActorMain::Instance().setLevel(60);
  badges.updateCondition(RPSystem::LeagueSign, 1, {});
  EXPECT_FALSE(badges.checkLeagueRP());
  ZQLeague::Instance().iLeagueID = 7;
  ZQLeague::Instance().iLeagueState = ELeagueStatusType::ELeagueStatus_In;
  EXPECT_TRUE(badges.checkLeagueRP());
}

// The items came while the module was locked, and nothing comes with the level that opens it.
TEST_F(BadgeTest, WhatCameWhileASystemWasLockedCountsWhenItOpens) {
  const int level = ZQGameModule::Instance().getUnlockLevel(ZQGameModuleID::HonorTitle);
  ASSERT_GT(level, 1);
  ZQActorMain::Instance().setLevel(level - 1);
  badges.updateCondition(RPSystem::HonoraryTitle, 1, {.items = {{4031, 3}}});
  badges.onItemChange(4031, 3);
  badges.updateRP(true);
  // Cycles that pass over a locked system must not use up the mark left by the item change,
  // however many they are.
  badges.updateRP(true);
  EXPECT_FALSE(badges.checkRP(RPSystem::HonoraryTitle));
  ZQActorMain::Instance().setLevel(level);
  badges.updateRP(true);
  EXPECT_TRUE(badges.checkRP(RPSystem::HonoraryTitle));
}

TEST_F(BadgeTest, OneTaskOpensAModuleUntilTheNextRole) {
  ZQGameModule& modules = ZQGameModule::Instance();
  modules.reset();
  for (const auto* row : ZQCsvUnlockmoduleManager::Instance().getDatas()) {
    // A module that level 1 opens anyway would prove nothing about its task.
    if (row->listIUnlockTask.empty() || row->iUnlockLevel <= 1) continue;
    const int task = row->listIUnlockTask.back();
    ZQActorMain::Instance().setLevel(1);
    EXPECT_FALSE(modules.isUnlock(row->iID));
    EXPECT_TRUE(modules.isUnlockModuleTask(task));
    modules.setUnlockModuleTaskDone(task);
    EXPECT_TRUE(modules.isUnlock(row->iID));

    // Leaves something of the old role behind in the badges and the object pool; the login must
    // clear both, but not the pause time.
    badges.updateCondition(kSystem, 1, {});
    ZQGameManager::Instance().fPausedTime = 5;
    ZQObjectManager::Instance().pushObject(std::make_unique<int>(7));
    ZQGameManager::Instance().resetWhenLogin();
    EXPECT_FALSE(modules.isUnlock(row->iID));
    EXPECT_FALSE(badges.getCondition(kSystem, 1));
    EXPECT_EQ(*ZQObjectManager::Instance().popObject<int>(), 0);
    EXPECT_EQ(ZQGameManager::Instance().fPausedTime, 5) << "not the role's";
    // One suitable row is enough. Running out of rows ends in a failure, so the test can't pass
    // without having checked one.
    return;
  }
  FAIL() << "no module of the sample game opens by a task";
}

}  // namespace
}  // namespace zq

/*
 * Drives passive skills with raised events and reads the outcome from the recorded strikes, or
 * from the numbers the passives answer. A test changes table rows first, then adds the passives,
 * starts them where a trigger is at stake, and lets frames run the cool downs. Going online
 * changes what the player's passives do, and two tests end with that switch.
 */
#include "skill/SkillTest.h"
#include "skill/ZQCutEventManager.h"

namespace zq {
namespace {

class PassiveSkillTest : public SkillTest {
 protected:
  static void raise(int event) { ZQCutEventManager::Instance().onEvent(player(), event); }
  ActorPassiveSkill& passives = player().getActorPassiveSkill();
};

TEST_F(PassiveSkillTest, ATriggerCoolsDownWhetherOrNotItCast) {
  monster(7, {7, 8});
  ZQCsvPassiveSkill& row = passive(1, 2);
  row.listITrigger = {ECutEventType::UseItem};
  row.iTriggerEventRate = 30;
  row.iTriggerCoolDownTime = 5000;
  row.iTriggerSkillID = A;
  const auto casts = [&](double roll, int event = ECutEventType::UseItem) {
    strikes.clear();
    presetRolls({roll});
    raise(event);
    return !strikes.empty();
  };
  passives.addPassiveSkill(1, 2);
  EXPECT_FALSE(casts(1)) << "not started";
  passives.onMapChangeFinish();
  EXPECT_FALSE(casts(1, ECutEventType::Move));
  EXPECT_FALSE(casts(31));
  frames(79);
  // The roll of 31 missed the rate of 30 but still started the cool down of 5000, so even a 1 is
  // refused 79 frames later. This refusal doesn't start it anew: one frame more and a 30 casts.
  EXPECT_FALSE(casts(1));
  frames(1);
  EXPECT_TRUE(casts(30));
  EXPECT_EQ(strikes, (Strikes{{A, 2, kPlayer, 7, 1}}));

  wait(5);
  goOnline();
  passives.onMapChangeFinish();
  // Offline again before the event, so the refusal must come from the earlier stop and not from
  // being online at that moment.
  ZQConfig::Instance().bIsOffline = true;
  EXPECT_FALSE(casts(1)) << "stopped";
}

TEST_F(PassiveSkillTest, AHitIsAnsweredAtWhoeverDealsItNow) {
  ZQActor &near = monster(7, {6, 8}), &far = monster(8, {9, 8});
  // An older hit, dealt before the passive exists, gives the answer a wrong actor to pick.
  cast(near, B, kPlayer);
  passive(1).listITrigger = {ECutEventType::Hurt, ECutEventType::IntonateSkillCut, ECutEventType::Dispel};
  passive(1).iTriggerEventRate = 100;
  passive(1).iTriggerSkillID = A;
  passives.addPassiveSkill(1, 1);
  passives.start();
  cast(far, B, kPlayer);
  EXPECT_EQ(strikes.back(), (Strike{A, 1, kPlayer, 8, 1}));

  frames(1);
  status(X).strBuffBeginEffect = "HP;-5;0";
  ZQBuffManager::Instance().addBuff(monster(9, {8, 9}), X, 1, player());
  EXPECT_EQ(strikes.back(), (Strike{A, 1, kPlayer, 9, 1}));

  frames(1);
  strikes.clear();
  raise(ECutEventType::IntonateSkillCut);
  frames(1);
  raise(ECutEventType::Dispel);
  // Both events are listed as triggers, yet together they bring one strike. They name no dealer,
  // so it goes to 9, the last to hurt the player.
  EXPECT_EQ(strikes, (Strikes{{A, 1, kPlayer, 9, 1}}));
}

TEST_F(PassiveSkillTest, TheFirstAnswerForAButtonCounts) {
  for (const int id : {1, 2, 3}) passive(id).iSkillButtonChangeID = 3;
  passive(2).iCDDecrease = 10;
  passive(3).iCDDecrease = 20;
  passive(3).iMPCostDecrease = 40;
  passive(3).iSkillFormulaChange = 2;
  for (const int id : {1, 2, 3}) passives.addPassiveSkill(id, 1);
  const auto answers = [&](int button) {
    return std::tuple(passives.getReduceCD(button), passives.getReduceCostMP(button),
                      passives.getFormulaID(button));
  };
  // Passive 1 answers 0 and is passed over. The 10 of passive 2 then beats the 20 of passive 3:
  // values are neither added up nor compared.
  EXPECT_EQ(answers(3), std::tuple(10, 40, 2));
  EXPECT_EQ(answers(2), std::tuple(0, 0, 0));
  passives.updatePassiveSkill(2, 9);
  EXPECT_EQ(logged("passive skill 2 has no row for level 9"), 1);
  EXPECT_EQ(player().getPassiveSkillLevel(2), 9);
  goOnline();
  // Without a row passive 2 has no say, so the 20 of passive 3 comes through. The formula is 0
  // online, though passive 3's row still holds 2.
  EXPECT_EQ(answers(3), std::tuple(20, 40, 0));
}

TEST_F(PassiveSkillTest, LuckyNumbersComeAndGoWithTheirSkills) {
  passive(1, 1).iLuckyNumber = 3;
  passive(1, 2).iLuckyNumber = passive(2, 1).iLuckyNumber = 4;
  const auto numbers = [&] { return std::pair(passives.hasLuckyNum(3), passives.hasLuckyNum(4)); };
  passives.addPassiveSkill(1, 1);
  passives.addPassiveSkill(1, 2);
  EXPECT_EQ(numbers(), std::pair(false, true));
  passives.addPassiveSkill(1, 1);
  EXPECT_EQ(numbers(), std::pair(true, true));
  passives.updatePassiveSkill(1, 2);
  passives.updatePassiveSkill(2, 1);
  passives.removePassiveSkill(2);
  EXPECT_EQ(numbers(), std::pair(true, false));
  EXPECT_EQ(std::pair(player().getPassiveSkillLevel(1), player().getPassiveSkillLevel(2)), std::pair(2, 0));
}

}  // namespace
}  // namespace zq

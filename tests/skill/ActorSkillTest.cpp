// An actor's skills: cool-downs, the chain of normal attacks, cast phases and what they forbid.
#include "protocol/skill_protocol.h"
#include "skill/SkillConstants.h"
#include "skill/SkillTest.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uising.h"

namespace zq {
namespace {

using Code = ESkillResultCode;
using Forbid = EForbidBehaviourType;

class ActorSkillTest : public SkillTest {
 protected:
  static ActorSkill& skills() { return player().getActorSkill(); }
  // The flag is set on the row, which other actors' casts read too, and before adding, so that the
  // three join as one chain and take up a single main entry.
  static void giveChain(ZQActor& actor) {
    for (const int id : {A, B, C}) {
      skill(id).bNormalAttack = true;
      actor.getActorSkill().addMainSkill(id, 1);
    }
  }
};

TEST_F(ActorSkillTest, ACastCostsManaRageAndItsCoolDownLessWhatPassiveSkillsSave) {
  monster(7, {7, 8});
  skill(OnButton2).iCD = 1000;
  skill(OnButton2).iMPUse = 30;
  // The passive skill names button 2, so its savings touch OnButton2: 30 mana less 10 percent is
  // 27, exactly what the player has.
  passive(1).iSkillButtonChangeID = 2;
  passive(1).iCDDecrease = 25;
  passive(1).iMPCostDecrease = 10;
  player().getActorPassiveSkill().addPassiveSkill(1, 1);
  skills().addMainSkill(OnButton2, 4);
  skills().addMainSkill(OnButton6, 1);
  player().setMP(27);
  player().setRage(60);

  EXPECT_EQ(cast(player(), OnButton2, 7), Code::Success);
  EXPECT_EQ(strikes, (Strikes{{OnButton2, 4, kPlayer, 7, 1}})) << "a main skill has its own level";
  EXPECT_EQ(player().getMP(), 0);
  EXPECT_EQ(player().getRage(), 60);
  player().setMP(100);
  // A cool-down of 1000 less 25 percent is 750, and 500 have passed. The progress is still
  // measured against the row's full 1000, hence 0.25 and not a third.
  wait(0.5);
  EXPECT_EQ(skills().getLeftCD(OnButton2), 250);
  EXPECT_EQ(skills().getCDProgress(OnButton2), 0.25);
  EXPECT_EQ(cast(player(), OnButton2, 7), Code::CD);
  EXPECT_EQ(cast(player(), OnButton6, 7), Code::Success);
  EXPECT_EQ(player().getRage(), 0);
  EXPECT_EQ(skills().getCDProgress(OnButton6), 0) << "a row without a cool-down";

  // Clearing one skill must leave the other's 900 alone; resetCD then takes it away too.
  skills().setSkillCD(OnButton6, 900);
  player().clearSkillCD(OnButton2);
  EXPECT_EQ(skills().getLeftCD(OnButton2), 0);
  EXPECT_EQ(skills().getLeftCD(OnButton6), 900);
  skills().resetCD();
  EXPECT_EQ(skills().getLeftCD(OnButton6), 0);
}

TEST_F(ActorSkillTest, TheCommonAndTheNormalAttackCoolDown) {
  monster(7, {7, 8});
  skill(A).bNormalAttack = true;
  skill(A).fCDR = 2.5;
  // The plus signs turn the enumerators into int, since the elements of a braced list must share
  // one type with the last id.
  for (const int id : {+A, +B, +C, SkillConst::SeekPosSkillID}) skills().addMainSkill(id, 1);
  player().setFixedAttr(ECharAttr::CharAttr_AttackSpeed, 200);

  EXPECT_EQ(cast(player(), A, 7), Code::Success);
  // At 200 percent attack speed 2.5 becomes 1.25. This is in seconds, while the cool-down from iCD
  // above is in milliseconds.
  EXPECT_EQ(skills().getLeftCD(A), 1.25);
  EXPECT_EQ(cast(player(), A, 7), Code::CD);
  EXPECT_EQ(cast(player(), B, 7), Code::Success);
  // Casting B puts the common half second in place of what A had left.
  EXPECT_EQ(skills().getLeftCD(A), 0.5);
  wait(0.25);
  EXPECT_EQ(cast(player(), C, 7), Code::CD);
  EXPECT_EQ(cast(player(), D, 7), Code::Success) << "a trigger skill waits for neither";
  // Goes through during the common cool-down and starts it afresh: 0.25 seconds were left, or four
  // frames, yet C stays blocked until the eighth.
  cast(player(), SkillConst::SeekPosSkillID, 7);
  frames(7);
  EXPECT_TRUE(skills().isCD(C));
  frames(1);
  EXPECT_FALSE(skills().isCD(C));
  EXPECT_EQ(struckSkills(), (std::vector<int>{A, B, D, SkillConst::SeekPosSkillID}));

  // A speed of 0 can't be divided by; the cool-down is then half a second.
  player().setFixedAttr(ECharAttr::CharAttr_AttackSpeed, 0);
  cast(player(), A, 7);
  EXPECT_EQ(skills().getLeftCD(A), 0.5);
}

TEST_F(ActorSkillTest, AddingAndRemovingMainSkills) {
  EXPECT_TRUE(skills().addMainSkill(OnButton2, 3));
  // A skill that is already there and an id without a row are both refused and logged, and the
  // first level stays.
  EXPECT_FALSE(skills().addMainSkill(OnButton2, 5));
  EXPECT_FALSE(skills().addMainSkill(999, 5));
  EXPECT_EQ(logged("addMainSkill: skill"), 2);
  EXPECT_EQ(skills().getSkillData(OnButton2)->getSkillLevel(), 3);
  EXPECT_EQ(skills().getSkillData(OnButton2)->getMartialartID(), 12);

  ActorSkill& wolf = monster(7, {7, 8}).getActorSkill();
  wolf.addMainSkill(OnButton2, 1);
  EXPECT_EQ(wolf.getButtonID(OnButton2), 0);

  giveChain(player());
  EXPECT_EQ(skills().getMainSkills().size(), 2);
  skills().removeMainSkill(A);
  // C was the chain's third attack and so not the current main skill. It becomes one now because
  // removing A took the entire chain away.
  skills().addMainSkill(C, 1);
  EXPECT_TRUE(skills().isMainSkill(C)) << "the chain went with its entry";
}

TEST_F(ActorSkillTest, LevelsFollowTheMartialArtAndAreOneWithoutAny) {
  SkillDataNtfG2C data;
  auto art = data.add_martialart();
  art.set_martialartid(12);
  art.set_level(7);
  // The message only reaches the player's martial arts; refreshSkillLevel carries the level over
  // to the skills. OnButton2 belongs to art 12 and gets 7, while A has no art and drops from 3 to
  // 1.
  ZQPlayerSkill::Instance().onSkillDataNtfG2C(data);
  for (const int id : {A, OnButton2}) skills().addMainSkill(id, 3);
  skills().refreshSkillLevel();
  EXPECT_EQ(skills().getSkillData(OnButton2)->getSkillLevel(), 7);
  EXPECT_EQ(skills().getSkillData(A)->getSkillLevel(), 1);
}

TEST_F(ActorSkillTest, ThePlayersNormalAttacksGoRoundAndStartOverAfterARest) {
  monster(7, {7, 8});
  giveChain(player());
  const auto attack = [&](double rest) {
    // The main skills hold just the chain's current attack, so the first entry is the one whose
    // turn it is.
    const int next = (*skills().getMainSkills().begin()).getSkillCsv()->iSkillID;
    EXPECT_TRUE(skills().isMainSkill(next));
    cast(player(), next, 7);
    wait(rest);
    return host(player()).lastSkill.attackChain;
  };
  EXPECT_FALSE(attack(1));
  // A rest of exactly 3 seconds still leads on from B to C. After C the round begins again with A,
  // and one frame more than 3 seconds makes it start over, so A comes twice.
  EXPECT_TRUE(attack(3));
  attack(1);
  attack(3 + kFrame);
  EXPECT_FALSE(attack(1));
  EXPECT_EQ(struckSkills(), (std::vector<int>{A, B, C, A, A}));
}

TEST_F(ActorSkillTest, ASungNormalAttackStepsTheChainWhenItLands) {
  monster(7, {7, 8});
  singing(A, 500);
  giveChain(player());
  cast(player(), A, 7);
  // While the sing lasts the chain must not move on, since a cut would otherwise cost an attack.
  EXPECT_TRUE(skills().isMainSkill(A));
  wait(0.6);
  EXPECT_FALSE(skills().isMainSkill(A));
  EXPECT_TRUE(skills().isMainSkill(B));
}

TEST_F(ActorSkillTest, APartnersChainStaysUnderItsFirstAttack) {
  monster(7, {7, 8});
  ZQActor& partner = add(9, EActorType::Partner, {6, 8});
  giveChain(partner);
  // The caller always asks for A, and the chain picks the attack behind it. After 2.5 seconds it
  // has already started over, where the player's would still go on to C.
  for (const double rest : {1.0, 2.5, 1.0, 1.0}) {
    EXPECT_EQ(cast(partner, A, 7), Code::Success);
    wait(rest);
  }
  EXPECT_EQ(struckSkills(), (std::vector<int>{A, B, A, B}));
}

TEST_F(ActorSkillTest, ASingForbidsWhatItsRowSaysTicksAndLandsAtItsEnd) {
  ZQActor& wolf = monster(7, {7, 8});
  ZQCsvSkill& row = singing(A, 1000);
  row.iCastIntervalTime = 400;
  row.listICannotCastAct = {Forbid::Move, Forbid::SkillAttack};
  // The third number picks the moment: 0 at the start, 1 at each tick, 2 at the end. Ticks every
  // 400 in a sing of 1000 give B once, C twice and D when it lands.
  row.strNextSkill = "102;100;0|103;100;1|104;100;2";
  row.strEndAction = "rest";
  HeadlessSkills::Instance().animationLengths["rest"] = 0.5;

  cast(wolf, A, kPlayer);
  EXPECT_EQ(played().front(), "7 sings 101 at 1");
  EXPECT_EQ(wolf.getActorSkill().getSingSkillID(), A);
  EXPECT_FALSE(wolf.canMove());
  EXPECT_FALSE(wolf.getActorSkill().isExistForbidBehaviour(Forbid::NormalAttack));
  // A frame is a sixteenth of a second, so fifteen leave the sing one frame short of its end.
  frames(15);
  EXPECT_EQ(struckSkills(), (std::vector<int>{B, C, C}));
  EXPECT_EQ(wolf.getActorSkill().getSkillTime(A), kFrame);
  // Reading the lines also empties them, so the next comparison sees only what the last frame
  // brought.
  played();
  frames(1);
  EXPECT_EQ(played(), (Lines{"7 ends 101", "1 takes -10 from 7 by 101", "7 casts 104 at 1",
                             "1 takes -10 from 7 by 104"}));
  EXPECT_EQ(wolf.getActorSkill().getSingSkillID(), 0);
  // The end action forbids the normal attack as well, though the row's own list doesn't name it,
  // and frees the wolf after its half second.
  EXPECT_TRUE(wolf.getActorSkill().isExistForbidBehaviour(Forbid::NormalAttack)) << "during the end action";
  wait(0.5);
  EXPECT_TRUE(wolf.canMove());
  EXPECT_EQ(wolf.getActorSkill().getSkillData(A), nullptr);
}

TEST_F(ActorSkillTest, ThePlayersSingHasABarAndEndsFacingItsFirstTarget) {
  ZQActor& wolf = monster(7, {5, 6});
  areaSkill(A, ECenterPosChoseType::Self, 3).bTurnFace = true;
  singing(A, 1000).bShowTimeLine = true;
  uising& bar = uising::Instance();
  cast(wolf, A);
  EXPECT_FALSE(bar.IsShow());

  cast(player(), A);
  EXPECT_TRUE(bar.IsShow());
  // The player stands at 5, 8 and turns to the wolf in reach even though the cast names no target.
  // The direction is taken again at the landing, when the wolf is on the other side.
  EXPECT_AT(player().getDir(), 0, -1);
  wolf.syncPos({5, 10});
  wait(1);
  EXPECT_AT(player().getDir(), 0, 1);
  wait(3);

  // With a minute to go the bar can't run out by itself, so only stopSkillAction can have hidden
  // it.
  skill(A).iSkillTimeAll = 60000;
  cast(player(), A);
  player().stopSkillAction();
  wait(3);
  EXPECT_FALSE(bar.IsShow());
}

TEST_F(ActorSkillTest, WhatCutsASing) {
  ZQActor& wolf = monster(7, {7, 8});
  ZQCsvSkill& row = singing(A, 1000);
  row.iCastIntervalTime = 200;
  row.listIStopSkillType = {ECutEventType::Hurt, ECutEventType::Move};
  row.listICannotCastAct = {Forbid::Jump};
  row.strNextSkill = "102;100;1";
  // Without a formula B strikes nothing, so the list at the end holds only the wolf's hit.
  skill(B).iFormula = 0;
  skills().addMainSkill(A, 1);
  // Breaks with the cut of a sing, and lasts a minute, so its absence shows that the cut was
  // announced to the statuses.
  status(X).listIBreakType = {ECutEventType::IntonateSkillCut};
  status(X).iInterTime = 60000;

  // The order matters: the refused follow skill makes B too dear and the last case undoes that,
  // and the wolf dies last because the others need it as a target.
  const std::pair<const char*, std::function<void()>> cuts[] = {
      {"a hit", [&] { cast(wolf, C, kPlayer); }},
      {"a step", [&] { player().pushNormalMoveEvent(5, 9); }},
      {"a formula", [&] { player().cutSkill(A); }},
      {"a change of map", [&] { skills().onMapChangeStart(); }},
      {"a refused follow skill", [&] { skill(B).iMPUse = 500; }},
      {"the target's death", [&] { skill(B).iMPUse = 0, wolf.die(); }}};
  for (const auto& [name, cut] : cuts) {
    SCOPED_TRACE(name);
    addBuff(player(), X);
    ASSERT_EQ(cast(player(), A, 7), Code::Success);
    cut();
    // Long enough for the tick at 0.2 seconds, at which the follow skill is refused. The further
    // second below passes the time at which A would have landed.
    wait(0.5);
    EXPECT_EQ(std::ranges::count(played(), "1 breaks off 101"), 1);
    EXPECT_FALSE(skills().isSing(A));
    EXPECT_TRUE(player().canJump());
    EXPECT_FALSE(player().isExistBuff(X));
    wait(1);
  }
  EXPECT_EQ(struckSkills(), std::vector<int>{C});
}

TEST_F(ActorSkillTest, NothingFollowsASingWhoseTargetHasLeft) {
  monster(7, {7, 8});
  monster(8, {6, 8});
  singing(A, 500).strNextSkill = "102;100;2";
  cast(player(), A, 7);
  // Removed in the middle of the sing: neither the landing nor the follow skill may use the target
  // that is gone.
  ZQActorManager::Instance().removeActor(7);
  wait(0.6);
  EXPECT_EQ(strikes, Strikes{});
  cast(player(), A, 8);
  wait(0.6);
  EXPECT_EQ(struckSkills(), (std::vector<int>{A, B}));
}

TEST_F(ActorSkillTest, ASingThatItsOwnFollowSkillGetsCutNeverLands) {
  ZQActor& wolf = monster(7, {7, 8});
  // Being hurt makes the wolf strike back with D. So C, cast by the sing itself, brings D onto the
  // player, which cuts the sing from inside its own step. A meets this at its start and B at its
  // first tick.
  status(X).listITrigger = {ECutEventType::Hurt, D, 100};
  status(X).iInterTime = 60000;
  addBuff(wolf, X);
  singing(A, 500).strNextSkill = "103;100;0";
  singing(B, 500).strNextSkill = "103;100;1";
  skill(B).iCastIntervalTime = 100;
  for (const int id : {A, B}) {
    skill(id).listIStopSkillType = {ECutEventType::Hurt};
    strikes.clear();
    cast(player(), id, 7);
    wait(1);
    EXPECT_EQ(struckSkills(), (std::vector<int>{C, D})) << id;
  }
}

TEST_F(ActorSkillTest, AMissileFollowsItsTargetAlsoAsATriggerSkill) {
  ZQActor& wolf = monster(7, {9, 8});
  skill(A).iIntonateType = EIntonateType::Remote;
  skill(A).iBulletFlySpeed = 4;
  cast(player(), A, 7);
  wait(0.5);
  // The way grows from 4 to 6 while the missile flies. At speed 4 that takes 1.5 seconds, or 24
  // frames: 8 have passed, 15 more are not enough and the next one lands it.
  wolf.syncPos({11, 8});
  frames(15);
  EXPECT_TRUE(strikes.empty());
  frames(1);
  EXPECT_EQ(strikes, (Strikes{{A, 1, kPlayer, 7, 1}}));

  wolf.syncPos({9, 8});
  cast(player(), A, 7);
  // A missile whose target has gone ends without a strike, so the count stays at one.
  ZQActorManager::Instance().removeActor(7);
  frames(1);
  EXPECT_EQ(played().back(), "1 ends 101");
  EXPECT_EQ(strikes.size(), 1u);
}

TEST_F(ActorSkillTest, ADashPhaseLastsAsLongAsItsWay) {
  monster(7, {10.5, 8});
  ZQCsvSkill& row = skill(A);
  row.fRangeForClient = 8;
  row.iIntonateType = EIntonateType::Assault;
  row.iMeMoveType = EMeMoveType::Assault;
  row.fMeMoveSpeed = 8;
  row.iSkillTimeAll = 2000;
  row.listICannotCastAct = {Forbid::Move};
  cast(player(), A, 7);
  // From 5 to 9 are 4 units at speed 8, half a second or eight frames. The phase ends then, not
  // after the row's 2000, and the ban on moving ends with it.
  frames(7);
  EXPECT_TRUE(strikes.empty());
  frames(1);
  EXPECT_EQ(strikes.size(), 1u);
  EXPECT_AT(player().getPos(), 9, 8);
  EXPECT_TRUE(player().canMove());

  cast(player(), A, 7);
  frames(1);
  EXPECT_EQ(strikes.size(), 2u) << "without a way to go it ends with the next frame";
}

TEST_F(ActorSkillTest, OnlyAMainSkillOfTheActorsOwnWillCountsAsAnAttack) {
  monster(7, {7, 8});
  status(X).listIBreakType = {ECutEventType::SkillAttack};
  status(Y).listIBreakType = {ECutEventType::NormalAttack};
  status(X).iInterTime = status(Y).iInterTime = 60000;
  skill(A).bNormalAttack = true;
  skill(B).iAddBuffIDForMe = Z;
  for (const int id : {A, B}) skills().addMainSkill(id, 2);
  addBuff(player(), X);
  addBuff(player(), Y);

  // C is no main skill and B is started as a passive one, so both statuses, waiting for a skill
  // and a normal attack, must survive.
  cast(player(), C, 7);
  rules().doSkill(kPlayer, B, 1, 7, std::nullopt, false, /*passive=*/true);
  // The call says level 1, but the status takes level 2, with which B was added as a main skill.
  EXPECT_EQ(player().getActorBuff().getBuff(Z)->buffCsv->iLv, 2);
  wait(1);
  cast(player(), A, 7);
  EXPECT_TRUE(player().isExistBuff(X));
  EXPECT_FALSE(player().isExistBuff(Y));
  cast(player(), B, 7);
  EXPECT_FALSE(player().isExistBuff(X));
}

TEST_F(ActorSkillTest, StolenStatusesKeepTheirLevelAndStayWithTheTarget) {
  ZQActor& wolf = monster(7, {7, 8});
  skill(A).strStealStatusIDList = "501;30|502;30|503|922;100";
  for (const int id : {X, Y, Z}) addBuff(wolf, id, 2);
  // 0.29 is below 30 percent and takes X; 0.31 is above it and leaves Y. Z has no chance in its
  // entry and isn't taken, and the last status isn't on the wolf at all.
  presetRolls({0.29, 0.31, 0});
  cast(player(), A, 7);
  ASSERT_TRUE(player().isExistBuff(X));
  EXPECT_EQ(player().getActorBuff().getBuff(X)->buffCsv->iLv, 2);
  EXPECT_TRUE(wolf.isExistBuff(X));
  for (const int id : {Y, Z, QuickRun}) EXPECT_FALSE(player().isExistBuff(id)) << id;
}

TEST_F(ActorSkillTest, MasksAndSingRecordsRunOutAndNoneIsLeftForThePoolsNextActor) {
  ActorSkill& wolf = monster(7, {7, 8}).getActorSkill();
  // 99 and -1 are no behaviours; they must be passed over without harming the mask.
  singing(A, 500).listICannotCastAct = {Forbid::Jump, 99, -1};
  wolf.initForbidMask(A);
  wolf.initForbidMask(B, 0);
  wolf.initForbidMask(999, 60);
  wolf.beginSkillSing(skill(A));
  EXPECT_TRUE(wolf.isExistForbidBehaviour(Forbid::Move));
  frames(1);
  EXPECT_FALSE(wolf.isExistForbidBehaviour(Forbid::Move));
  EXPECT_TRUE(wolf.isExistForbidBehaviour(Forbid::Jump));
  // The ban on jumping ends after eight frames, the 500 of the row, while the record of the sing
  // lasts one frame longer.
  frames(7);
  EXPECT_FALSE(wolf.isExistForbidBehaviour(Forbid::Jump));
  EXPECT_TRUE(wolf.isSing(A));
  frames(1);
  EXPECT_FALSE(wolf.isSing(A));
  EXPECT_EQ(wolf.getSingSkillID(), A);

  wolf.initForbidMask(A, 60);
  ZQActorManager::Instance().removeActor(7);
  ZQActor& next = monster(8, {7, 8});
  // Makes sure that the pool really hands out the same object, for only then does the next line
  // prove that the long mask was wiped.
  ASSERT_EQ(&next.getActorSkill(), &wolf);
  EXPECT_TRUE(next.canMove());
}

TEST_F(ActorSkillTest, ASummonBeyondTheLimitDestroysTheOldestThatIsStillThere) {
  ZQActorManager& actors = ZQActorManager::Instance();
  skill(A).iSummonNumLimit = skill(B).iSummonNumLimit = 2;
  const auto summon = [&](std::int64_t id, int by) {
    monster(id, {7, 8}).setOwnerID(kPlayer);
    skills().addSummonObject(ESummonObjectType::Monster, id, skill(by));
    frames(1);
  };
  summon(10, B);
  summon(11, A);
  summon(12, A);
  // A summon that has gone no longer counts against the limit of 2, so 13 fits beside 11. With 14
  // there are three and 11, the oldest, goes. The limit is kept per skill, so B's 10 stays.
  actors.removeActor(12);
  summon(13, A);
  EXPECT_TRUE(actors.findActorByID(11));
  summon(14, A);
  EXPECT_FALSE(actors.findActorByID(11));
  for (const int id : {10, 13, 14}) EXPECT_TRUE(actors.findActorByID(id)) << id;
}

}  // namespace
}  // namespace zq

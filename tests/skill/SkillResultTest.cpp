// What a cast does in single mode, what follows it, and what the host is told.
#include "actor/ZQActorMonster.h"
#include "ai/ZQMonsterAI.h"
#include "core/core.enums.h"
#include "skill/SkillTest.h"

namespace zq {
namespace {

using Centre = ECenterPosChoseType;
using SkillResultTest = SkillTest;

// The area of 2 lies around the main target at (8, 8). Monster 10 is 3 away and stays out, while
// player 11 is 1 away but shares the caster's side. The last field of each strike is 1 for the
// main target and, for the others, distance over range: 1 / 2 = 0.5 and 1.5 / 2 = 0.75.
TEST_F(SkillResultTest, ATargetSkillWithAnAreaTreatsItsMainTargetApart) {
  ZQActor &main = monster(7, {8, 8}), &aside = monster(8, {9, 8}), &dodger = monster(9, {8, 9.5});
  monster(10, {11, 8});
  add(11, EActorType::Player, {8, 7});
  dodging = {9};
  ZQCsvSkill& row = areaSkill(A, Centre::None, 2);
  row.iTargetBuffID = X;
  row.iTargetAsideBuffID = Y;
  row.iTargetBuffRandRate = 40;
  row.iTargetAsideBuffRate = 70;
  row.listICancelTargetBuffID = {Z};
  addBuff(main, Z);
  addBuff(aside, Z);
  // Buff rates are percentages but their rolls are fractions of one, so 0.39 just passes a rate of
  // 40 and 0.69 a rate of 70.
  presetRolls({0.39, 0.69});

  cast(player(), A, 7, std::nullopt, 2);
  EXPECT_EQ(strikes, (Strikes{{A, 2, kPlayer, 7, 1}, {A, 2, kPlayer, 8, 0.5}, {A, 2, kPlayer, 9, 0.75}}));
  EXPECT_EQ(played(), (Lines{"1 casts 101 at 7", "7 takes -10 from 1 by 101",
                             "8 takes -10 from 1 by 101 aside", "9 takes 0 from 1 by 101 aside"}));
  const auto buffs = [](const ZQActor& actor) {
    return std::tuple(actor.isExistBuff(X), actor.isExistBuff(Y), actor.isExistBuff(Z));
  };
  // The main target gains X and loses Z; a bystander gains Y and keeps Z, since the cancel list
  // does not reach it. The dodger still gets a damage line of 0 but neither buff.
  EXPECT_EQ(buffs(main), std::tuple(true, false, false));
  EXPECT_EQ(buffs(aside), std::tuple(false, true, true));
  EXPECT_EQ(buffs(dodger), std::tuple(false, false, false));
  // The buff takes the level of the cast, 2, not a level of its own.
  EXPECT_EQ(main.getActorBuff().getBuff(X)->buffCsv->iLv, 2);
  EXPECT_EQ(main.getHP(), 1000) << "until the host has played the hit";
  wait(1.5);
  EXPECT_EQ(main.getHP(), 990);

  // Both rolls now just miss their rates. The check for no buffs also relies on those of the first
  // cast having run out during the wait.
  presetRolls({0.41, 0.71});
  // With the selection cleared beforehand, the one found afterwards must come from the result
  // itself. It is 9, the last target struck, not the main target passed in.
  player().clearSelectActorID();
  rules().processResult(player(), row, 1, &main, std::nullopt);
  EXPECT_FALSE(main.isExistBuff(X) || aside.isExistBuff(Y));
  EXPECT_EQ(player().getSelectActorID(), 9);
}

// A cast centred on a point looks for its targets in the area alone. The actor passed as target is
// 1.5 off the line of the cast, outside a rectangle 2 wide, and is not struck. The one that is
// struck counts as a full target: its line has no "aside" and it gets the target buff, not the
// aside buff.
TEST_F(SkillResultTest, AnAreaSkillHasNoMainTargetAndGivesAllTheTargetBuff) {
  ZQActor &first = monster(7, {11, 8}), &given = monster(8, {9, 9.5});
  ZQCsvSkill& row = areaSkill(A, Centre::Point, 0);
  row.iAOETargetShapeType = ETargetRangeType::Rect;
  row.listFAOERange = {6, 2};
  row.iTargetBuffID = X;
  row.iTargetBuffRandRate = 100;
  // Exactly the 10 that the formula takes, so the result must report a kill at the boundary.
  first.setHP(10);
  const auto [target, kills] = rules().processResult(player(), row, 1, &given, ZQVector2{9, 8});
  EXPECT_EQ(strikes, (Strikes{{A, 1, kPlayer, 7, 2}}));
  EXPECT_EQ(played(), Lines{"7 takes -10 from 1 by 101"});
  EXPECT_EQ(target, &first);
  EXPECT_TRUE(kills);
  EXPECT_TRUE(first.isExistBuff(X));

  // A rectangle without sizes finds nobody, and the result then carries a null target that callers
  // must expect.
  row.listFAOERange = {};
  EXPECT_EQ(rules().processResult(player(), row, 1, nullptr, ZQVector2{9, 8}).target, nullptr);
}

TEST_F(SkillResultTest, WhichFormulaRunsAndForWhom) {
  ZQActor& wolf = monster(7, {7, 8});
  player().getActorSkill().addMainSkill(OnButton2, 1);
  // The passive skill acts on the skill in button 2 and swaps its formula for number 2, which is
  // why the hit is 25 and not 10.
  passive(1).iSkillButtonChangeID = 2;
  passive(1).iSkillFormulaChange = 2;
  player().getActorPassiveSkill().addPassiveSkill(1, 1);
  cast(player(), OnButton2, 7);
  EXPECT_EQ(played().back(), "7 takes -25 from 1 by 105");
  EXPECT_EQ(rules().getSkillParams(2)->getParam(2), 3);
  EXPECT_EQ(rules().getSkillParams(2)->getParam(3), 0);

  add(9, EActorType::Player, {20, 8});
  ZQActor& monument = monster(8, {6, 8}, Monument);
  // For an owned monument the formula runs with the owner as caster, so the strike names 9, while
  // the host is still told that the damage comes from 8.
  monument.setOwnerID(9);
  cast(monument, A, 7);
  EXPECT_EQ(strikes.back(), (Strike{A, 1, 9, 7, 1}));
  EXPECT_EQ(played().back(), "7 takes -10 from 8 by 101");

  ZQActorManager::Instance().removeActor(9);
  skill(A).iTargetBuffID = X;
  skill(A).iTargetBuffRandRate = 100;
  cast(monument, A, 7);
  // The count stays at the two strikes made so far, one by the player and one for the owner. The
  // buff lands all the same, so a missing owner skips the formula but not the rest of the result.
  EXPECT_EQ(strikes.size(), 2u) << "no formula without the owner";
  EXPECT_TRUE(wolf.isExistBuff(X));
}

// Monster 8 answers its hit with B while the player's A is still working through its targets. The
// inner cast computes a whole result of its own, so state shared between results has to be put
// back before the outer one goes on.
TEST_F(SkillResultTest, ACounterAttackInsideAnAreaLeavesTheOuterResultWhole) {
  areaSkill(A, Centre::Self, 4);
  areaSkill(B, Centre::Self, 2).iFormula = 2;
  status(X).listITrigger = {ECutEventType::Hurt, B, 100};
  monster(7, {8, 8});
  addBuff(monster(8, {6, 8}), X);
  monster(9, {5, 11});
  cast(player(), A);
  // Targets are struck in the order 7, 8, 9. The counter comes from 8 and therefore falls between
  // the second and third strike of A.
  EXPECT_EQ(struckSkills(), (std::vector<int>{A, A, B, A}));
  const Lines lines = played();
  for (const char* hit :
       {"1 takes -25 from 8 by 102", "7 takes -10 from 1 by 101", "9 takes -10 from 1 by 101"})
    EXPECT_EQ(std::ranges::count(lines, hit), 1) << hit;
  // Once the outermost result is done no caster may remain set, or later code would take itself to
  // be inside a result.
  EXPECT_EQ(rules().getResultCaster(), nullptr);
  wait(0.2);
  EXPECT_EQ(ZQActorManager::Instance().findActorByID(8)->getHP(), 990);
}

// The formula here changes HP twice for one hit, and each change fires the Hurt trigger. The
// triggered casts must not leak into the sums of the hit that caused them: each monster gets one
// line of 2 * -98 = -196, and each heal a separate line of 2 * 3 = 6.
TEST_F(SkillResultTest, WhatAHitSetsOffLeavesThatHitAlone) {
  areaSkill(A, Centre::Self, 4);
  skill(B).iFormula = 2;
  areaSkill(C, Centre::Self, 4).listITargetType = {ESkillTargetType::SameFaction};
  status(X).listITrigger = {ECutEventType::Hurt, B, 100};
  status(Y).listITrigger = {ECutEventType::Hurt, C, 100};
  const FormulaSkill::Formula twoBlows = [](const ZQCsvSkill& row, int, ZQActor& caster, ZQActor& target,
                                            const ZQSkillParams&, double) {
    const bool heals = row.iSkillID == C;
    target.setShowFlag(heals ? EShowFlagType::HealHP : EShowFlagType::NormalHurt);
    for (int blow = 0; blow < 2; ++blow) target.modifyHP(heals ? 3 : -98);
    if (!heals) caster.modifyMP(-7);
  };
  rules().setFormula(1, &twoBlows);
  addBuff(monster(7, {8, 8}), X);
  monster(8, {8, 7}).setHP(900);
  addBuff(monster(9, {7, 6}), Y);
  cast(player(), A);
  Lines lines = played();
  // Triggered casts mix their lines with those of the outer hit, so the cast lines are dropped and
  // the rest sorted: the test is about the amounts, not the order.
  std::erase_if(lines, [](const std::string& line) { return line.find("casts") != line.npos; });
  std::ranges::sort(lines);
  // Monster 7 counters twice, once per blow, giving two lines of -25. Monster 9 heals twice as
  // well, and each heal reaches the three monsters, which makes six lines of 6.
  EXPECT_EQ(lines,
            (Lines{"1 takes -25 from 7 by 102", "1 takes -25 from 7 by 102", "7 takes -196 from 1 by 101",
                   "7 takes 6 from 9 by 103", "7 takes 6 from 9 by 103", "8 takes -196 from 1 by 101",
                   "8 takes 6 from 9 by 103", "8 takes 6 from 9 by 103", "9 takes -196 from 1 by 101",
                   "9 takes 6 from 9 by 103", "9 takes 6 from 9 by 103"}));
  // The formula costs its caster 7 MP per target, and the heals cost nothing: 100 - 3 * 7 = 79.
  EXPECT_EQ(player().getMP(), 100 - 3 * 7);
}

TEST_F(SkillResultTest, LoopsOfCastsEnd) {
  monster(7, {7, 8});
  // The skill names itself as its follow-up at 100 percent, so nothing but a limit on the chain
  // can end it. It stops after 8 strikes, and the first cast still reports success.
  skill(A).strNextSkill = "101;100;0";
  EXPECT_EQ(cast(player(), A, 7), ESkillResultCode::Success);
  EXPECT_EQ(strikes.size(), 8u);

  // Two crowds in which everybody strikes back at everybody.
  areaSkill(B, Centre::Self, 5);
  status(X).listITrigger = {ECutEventType::Hurt, B, 100};
  // The crowds stand 1 apart and spread over 2.5, so the farthest pair is about 2.7 apart, well
  // within the range of 5. Each cast therefore strikes the six on the other side.
  for (int i = 0; i < 6; ++i) {
    addBuff(monster(10 + i, {20, 6 + 0.5 * i}), X);
    addBuff(add(20 + i, EActorType::Player, {21, 6 + 0.5 * i}), X);
  }
  // The limit is 256 casts of 6 strikes each, 1536 in total. The second round must reach the same
  // number, which shows that the count starts afresh with each outermost cast.
  for (int round = 0; round < 2; ++round) {
    strikes.clear();
    rules().doSkill(20, B, 1);
    EXPECT_EQ(strikes.size(), 256u * 6);
  }
}

TEST_F(SkillResultTest, FollowSkillsAreRolledInOrderUntilOneIsRefused) {
  monster(7, {7, 8});
  // The third field is the moment at which an entry runs, so the first entry, with 2, waits until
  // those with 0 are through. The entry with two fields is passed over.
  skill(A).strNextSkill = "104;100;2|102;30;0|103;100|103;30;0|105;100;0|102;100;0";
  // The caster stands 3 from the player, so a range of 1 gets this follow-up refused. That ends
  // the walk, and the last entry is not reached although its chance is 100.
  skill(OnButton2).fRangeForClient = 1;
  // These rolls are whole percentages: 31 misses a chance of 30, and 30 still meets it.
  presetRolls({31, 30});
  cast(monster(8, {8, 8}), A, kPlayer, std::nullopt, 2);
  EXPECT_EQ(strikes, (Strikes{{A, 2, 8, kPlayer, 1}, {C, 2, 8, kPlayer, 1}, {D, 2, 8, kPlayer, 1}}));

  // The callback refuses whatever it is offered, which separates the three outcomes: B has no list
  // at all, A has no entry for Interval and so finishes, and its entry for End is offered and
  // refused.
  const auto walk = [](int id, int time) {
    return rules().walkFollowSkills(&player(), skill(id), nullptr, time, false, [](int) { return false; });
  };
  EXPECT_EQ(walk(B, EFollowSkillTime::End), ZQSkillManager::Follow::NoList);
  EXPECT_EQ(walk(A, EFollowSkillTime::Interval), ZQSkillManager::Follow::Done);
  EXPECT_EQ(walk(A, EFollowSkillTime::End), ZQSkillManager::Follow::Refused);
}

TEST_F(SkillResultTest, TheFirstKnownRequirementChoosesTheExtraSkills) {
  ZQActor& wolf = monster(7, {7, 8});
  status(X).iMaxNum = 5;
  addBuff(player(), X);
  addBuff(player(), X);
  addBuff(wolf, Y);
  player().getActorPassiveSkill().addPassiveSkill(3, 1);
  // The first field picks the kind of condition: 1 asks for a status on the caster, with an
  // optional number of stacks, 2 for one on the target, 3 for a kill and 4 for a passive skill.
  // The caster has two stacks of 501, so asking for 2 passes and for 3 fails. Unknown kinds such
  // as 0 and 9 are skipped, and the first known one decides alone: "1;503|1;501" fails although
  // its second half would pass.
  const std::pair<const char*, bool> cases[] = {
      {"", false},      {"1;501", true}, {"1;501;2", true},   {"1;501;3", false},
      {"1;502", false}, {"2;502", true}, {"2;501", false},    {"4;3", true},
      {"4;2", false},   {"3", false},    {"0;1|9|4;3", true}, {"1;503|1;501", false}};
  // A deque does not move its earlier elements when it grows, so each case keeps a row with an
  // address of its own.
  std::deque<ZQCsvSkill> rows;
  for (const auto& [text, met] : cases) {
    rows.emplace_back().strNextSkillRequirements = text;
    EXPECT_EQ(rules().meetCondition(&player(), rows.back(), &wolf, false), met) << text;
  }

  skill(A).strNextSkillRequirements = "3";
  skill(A).strNextSkill = "102;100;2";
  skill(A).strExtraNextSkill = "103;100;2";
  cast(player(), A, 7);
  // The first cast leaves the wolf alive and goes on with the normal follow-up, B. With 10 HP the
  // same hit kills, the requirement is met and the extra skill C takes the place of B.
  wolf.setHP(10);
  cast(player(), A, 7);
  EXPECT_EQ(struckSkills(), (std::vector<int>{A, B, A, C}));
}

TEST_F(SkillResultTest, TheCasterDashesTeleportsOrSwaps) {
  ZQActor &wolf = monster(7, {12.5, 8}), &aside = monster(8, {13, 9});
  ZQCsvSkill& row = areaSkill(A, Centre::None, 2);
  row.fRangeForClient = 20;
  row.iMeMoveType = EMeMoveType::Assault;
  row.fMeMoveSpeed = 12;
  cast(player(), A, 7);
  // The dash stops 1.5 short of the wolf at 12.5, so it covers 5 to 11. Those 6 units at a speed
  // of 12 take exactly this half second.
  wait(0.5);
  EXPECT_AT(player().getPos(), 11, 8);
  EXPECT_EQ(std::pair(wolf.getHP(), aside.getHP()), std::pair(1000, 1000)) << "the hits wait for the dash";
  frames(2);
  EXPECT_EQ(std::pair(wolf.getHP(), aside.getHP()), std::pair(990, 990));
  // The caster already stands where the dash would stop, so there is no move to make and no end
  // point.
  EXPECT_FALSE(rules().processMeMove(player(), row, &wolf, std::nullopt).end);

  row.iMeMoveType = EMeMoveType::SwitchPos;
  cast(player(), A, 7);
  EXPECT_AT(player().getPos(), 12.5, 8);
  EXPECT_AT(wolf.getPos(), 11, 8);

  areaSkill(B, Centre::Point, 1).iMeMoveType = EMeMoveType::Teleport;
  cast(player(), B, 0, ZQVector2{12.5, 4});
  // A teleport keeps the same gap of 1.5 as the dash, here measured from the chosen point: coming
  // from y = 8 towards 4 it ends at 5.5.
  EXPECT_AT(player().getPos(), 12.5, 5.5);
}

TEST_F(SkillResultTest, WhereAStraightMoveStops) {
  // A free path returns the exact end, such as (14.5, 5.5); a blocked one returns whole numbers,
  // such as (9, 1). The drop flag lets the move pass some obstacles but not others: row 1 becomes
  // free, row 2 still stops at 9, and row 3 stops later, at 12.
  const struct {
    double y;
    bool drop;
    ZQVector2 end;
  } cases[] = {{1.5, false, {9, 1}}, {1.5, true, {14.5, 1.5}}, {2.5, true, {9, 2}},
               {3.5, true, {12, 3}}, {3.5, false, {9, 3}},     {5.5, false, {14.5, 5.5}}};
  for (const auto& [y, drop, end] : cases)
    EXPECT_EQ(rules().getCrashPoint({7.5, y}, {14.5, y}, drop), end) << y << " " << drop;
}

TEST_F(SkillResultTest, APlayedHitPushesPullsOrFlingsItsTarget) {
  const struct {
    int type;
    float speed;
    int row;
    // The player stands at (5, 8), and a push of 2 leads straight away from there. A target on the
    // very same spot has no such direction and goes along +x. A speed of 0 still gets the target
    // to its end, the statue does not budge, and the flying push leaves the position alone and
    // sets the host's flag instead.
    ZQVector2 from, to;
  } cases[] = {{ETargetMoveType::PushOther, 16, Wolf, {5, 6}, {5, 4}},
               {ETargetMoveType::PushOther, 16, Wolf, {5, 8}, {7, 8}},
               {ETargetMoveType::PushOther, 0, Wolf, {7, 8}, {9, 8}},
               {ETargetMoveType::PullOther, 16, Wolf, {9, 8}, {7, 8}},
               {ETargetMoveType::PushOther, 16, Statue, {7, 8}, {7, 8}},
               {ETargetMoveType::PushOtherFly, 16, Wolf, {7, 8}, {7, 8}}};
  for (const auto& [type, speed, row, from, to] : cases) {
    SCOPED_TRACE(from.tostring() + to.tostring());
    ZQActor& wolf = monster(7, from, row);
    skill(A).iForceMoveTargetType = type;
    skill(A).fForceMoveTargetDist = 2;
    skill(A).fForceMoveTargetSpeed = speed;
    cast(player(), A, 7);
    wait(0.4);
    EXPECT_AT(wolf.getPos(), to.fX, to.fY);
    EXPECT_EQ(host(wolf).IsHitFly(), type == ETargetMoveType::PushOtherFly);
    // The id is used again by the next case, so the old wolf has to go first.
    ZQActorManager::Instance().removeActor(7);
  }

  goOnline();
  ZQActor& wolf = monster(7, {7, 8});
  // Online, the last two arguments are the destination, and (0, 0) means there is none. The pull
  // to (6, 9) does not lead towards the player, so the point given decides and not the type of
  // move.
  rules().pushTargetMoveEvent(kPlayer, 7, A, ETargetMoveType::PushOther, 0, 0);
  EXPECT_FALSE(wolf.isMoving());
  rules().pushTargetMoveEvent(kPlayer, 7, A, ETargetMoveType::PullOther, 6, 9);
  wait(0.4);
  EXPECT_AT(wolf.getPos(), 6, 9);
}

TEST_F(SkillResultTest, APlayedHitKillsOnceAndForGood) {
  ZQActor& wolf = monster(7, {7, 8});
  status(X).listIEffectType = {EStatusEffectType::NoDead};
  skill(A).fDeadTargetFlyDist = 3;
  skill(A).fDeadTargetFlySpeed = 12;
  addBuff(wolf, X);
  rules().postProcessHurtEvent(7, -1000, 0, 0, kPlayer, A);
  EXPECT_EQ(wolf.getHP(), 1);
  // Adding this to an HP of 1 would overflow an int, so the sum must be limited to the maximum of
  // 1000 without wrapping round.
  rules().postProcessHurtEvent(7, std::numeric_limits<int>::max(), 0, 0, kPlayer, A);
  EXPECT_EQ(wolf.getHP(), 1000);
  wolf.getActorBuff().removeBuff(X);
  rules().postProcessHurtEvent(7, -1000, 0, 0, kPlayer, A);
  // Healing that arrives after death must not revive: HP stays at 0.
  rules().postProcessHurtEvent(7, 50, 0, 0, kPlayer, A);
  EXPECT_TRUE(wolf.isDead());
  EXPECT_EQ(wolf.getHP(), 0);
  const HostSkillDead& death = HeadlessSkills::Instance().deaths.at(A);
  EXPECT_EQ(std::pair(death.flyDistance, death.flySpeed), std::pair(3.0, 12.0));
}

TEST_F(SkillResultTest, AKillingHitSparesWhoeverTakesTheDeadOnesPlaceInThePool) {
  // As a dungeon does that answers a death with the next wave.
  struct Answer : HostActor {
    std::function<void()> onDeath;
    // The callback runs in the middle of the hit. It removes the dying actor and creates another
    // one, so a pointer held across this call may afterwards refer to somebody else.
    bool PushDeadEvent(std::int64_t, int, const std::string&) override {
      onDeath();
      return false;
    }
  } answer;
  ZQActor& wolf = monster(7, {7, 8});
  ZQActor* next = nullptr;
  answer.onDeath = [&] {
    ZQActorManager::Instance().removeActor(7);
    next = &monster(8, {9, 8});
  };
  wolf.setCSClass(&answer);
  rules().postProcessHurtEvent(7, -1200, 0, 0, kPlayer, A);
  // The test proves something only if the pool really handed out the same object again, so this is
  // asserted before the new monster's state is looked at.
  ASSERT_EQ(next, &wolf);
  EXPECT_FALSE(next->isDead());
  EXPECT_EQ(next->getHP(), 1000);
}

TEST_F(SkillResultTest, ASkillDispelsPurifiesAndTaunts) {
  ZQActor& wolf = monster(7, {7, 8});
  // Dispel takes off status type 1 and Purify type 2. Z is given neither type here and outlasts
  // both. A target that dodges keeps its statuses.
  status(X).iStatusType = 1;
  status(Y).iStatusType = 2;
  for (const int id : {X, Y, Z}) addBuff(wolf, id);
  skill(A).listIEventTarget = {ECutEventType::Dispel};
  skill(B).listIEventTarget = {ECutEventType::Purify};
  dodging = {7};
  cast(player(), A, 7);
  EXPECT_TRUE(wolf.isExistBuff(X));
  dodging = {};
  cast(player(), A, 7);
  EXPECT_FALSE(wolf.isExistBuff(X));
  EXPECT_TRUE(wolf.isExistBuff(Y));
  cast(player(), B, 7);
  EXPECT_FALSE(wolf.isExistBuff(Y));
  EXPECT_TRUE(wolf.isExistBuff(Z));

  static_cast<ZQActorMonster&>(wolf).initAI();
  // The other player leads with 500, so the taunt has to lift its caster past that, to 600, to
  // come out on top.
  wolf.getActorAI()->setAggro(add(9, EActorType::Player, {6, 8}), 500);
  skill(C).listIEventTarget = {ECutEventType::Taunt};
  skill(C).iFormula = 0;
  cast(player(), C, 7);
  const auto top = wolf.getActorAI()->getAggroTarget();
  EXPECT_EQ(top.actor, &player());
  EXPECT_DOUBLE_EQ(top.value, 600);
}

TEST_F(SkillResultTest, SummonsStandAroundTheCentreAndBelongToTheCaster) {
  ZQCsvSkill& row = skill(A);
  // Entries of the per-monster lists match by position. The unknown 999 is skipped without ending
  // the summoning, so the second monster made is the third entry, and the same-model flag in
  // fourth place goes to the third monster made.
  row.listISummonMonsterID = {Wolf, 999, Statue, Wolf};
  row.listISummonMonsterAttrRate = {1};
  row.listISummonMonsterDir = {90};
  row.listISummonSameModel = {0, 0, 0, 1};
  player().setModelFile("hero");
  const auto summon = [&](const ZQVector2& centre) {
    // Earlier summons are cleared first, so what is collected below comes from this one call.
    ZQActorManager::Instance().removeAllExceptMain();
    rules().summonMonster(row, 6, centre, player());
    std::vector<ZQActor*> made;
    ZQActorManager::Instance().forEach([&](ZQActor& actor) {
      if (actor.isMonster()) made.push_back(&actor);
    });
    return made;
  };
  auto made = summon({8, 8});
  ASSERT_EQ(made.size(), 3u);
  EXPECT_AT(made[0]->getPos(), 8, 9);
  EXPECT_AT(made[0]->getDir(), 0, 1);
  EXPECT_AT(made[1]->getPos(), 8, 7);
  EXPECT_AT(made[1]->getDir(), -1, 0);
  EXPECT_EQ(host(*made[0]).model, "wolf");
  EXPECT_EQ(host(*made[2]).model, "hero");
  EXPECT_EQ(std::tuple(made[1]->getOwnerID(), made[1]->getFactionID(), made[1]->getLevel()),
            std::tuple(kPlayer, 1, 6));

  made = summon({10.5, 4.5});
  ASSERT_EQ(made.size(), 3u);
  // The second place would be 1 below the centre, at (10.5, 3.5). The monster ends up at (5, 8)
  // instead, where the caster stands.
  EXPECT_AT(made[1]->getPos(), 5, 8);
  EXPECT_TRUE(summon({10.5, 1.5}).empty()) << "the step under the first ends it for all";
}

TEST_F(SkillResultTest, MonstersThatSummonTheirOwnKindFindAnEnd) {
  monster(7, {7, 8});
  skill(A).listISummonMonsterID = {Wolf};
  skill(A).listISummonMonsterAttrRate = {1};
  std::vector<ZQActor*> pack;
  for (int round = 0; round < 10; ++round) {
    // The wolves are gathered before any of them summons, because summoning adds actors to the
    // collection that forEach walks.
    pack.clear();
    ZQActorManager::Instance().forEach([&](ZQActor& actor) {
      if (actor.isMonster()) pack.push_back(&actor);
    });
    for (ZQActor* wolf : pack) rules().summonMonster(skill(A), 1, {7, 8}, *wolf);
  }
  // The pack doubles from 1 to 128 in seven rounds. By then 127 are summoned, so the next round
  // has room for 73 more: 200 plus the first wolf. The refusals are many, but the log line appears
  // once.
  EXPECT_EQ(pack.size(), 201u);
  EXPECT_EQ(logged("no room for more than 200 summoned monsters"), 1);
}

TEST_F(SkillResultTest, ALuckyDigitMayStrikeOnceMore) {
  ZQActor& wolf = monster(7, {7, 8});
  const auto grant = [](int number) {
    passive(number).iLuckyNumber = number;
    player().getActorPassiveSkill().addPassiveSkill(number, 1);
  };
  const auto lucky = [&](int change, double roll) {
    presetRolls({roll});
    rules().tryDoLuckySkill(wolf, change, true, 0, formula, skill(A), 1, player(), *rules().getSkillParams(2),
                            1);
    return played();
  };
  grant(7);
  // With one lucky number the chance is 10 percent: a roll of 10 strikes again and 11 does not.
  // The change must be a loss that contains the digit, so -136 and the gain of 137 give nothing.
  EXPECT_EQ(lucky(-137, 10), Lines{"7 takes -25 from 0 by 0 aside"});
  EXPECT_EQ(lucky(-137, 11), Lines{});
  EXPECT_EQ(lucky(-136, 1), Lines{});
  EXPECT_EQ(lucky(137, 1), Lines{});
  for (const int number : {1, 2, 3, 4, 8}) grant(number);
  // More lucky numbers raise the chance, so a roll of 20 now passes, yet there is still just one
  // extra strike.
  EXPECT_EQ(lucky(-137, 20).size(), 1u);
  dodging = {7};
  EXPECT_EQ(lucky(-137, 1), Lines{});
  // A dodged extra strike stays silent: it adds no line and must not leave a Miss flag behind for
  // the real hit.
  EXPECT_FALSE(wolf.hasShowFlag(EShowFlagType::Miss));
}

TEST_F(SkillResultTest, TheHostGetsTheFieldsOfEachKindOfEventBySex) {
  ZQCsvSkill& row = skill(A);
  // Each field gets a number of its own, so a value copied into the wrong host field shows up
  // below.
  std::tie(row.iCasterEffect, row.iCasterMoveEffect, row.iSkillEffect) = std::tuple(11, 12, 13);
  std::tie(row.iCasterEffectFemale, row.iCasterMoveEffectFemale, row.iSkillEffectFemale) =
      std::tuple(21, 22, 23);
  std::tie(row.iEffectDelayTime, row.iEndEffect, row.iTargetEffect, row.iTargetAsideEffect) =
      std::tuple(31, 32, 33, 34);
  std::tie(row.iMeMoveType, row.iForceMoveTargetType, row.iCenterPosChoseType, row.iTargetHitActionRate) =
      std::tuple(1, 2, 3, 35);
  std::tie(row.strImmediateCastAction, row.strKeepCastAction, row.strEndAction, row.strTargetHitAction) =
      std::tuple("cast", "keep", "end", "hit");
  row.bTurnFace = row.bCutActionOnEnd = true;
  ZQActor& actor = add(9, EActorType::Player, {6, 8});
  HeadlessSkills& got = HeadlessSkills::Instance();
  rules().refreshCSSkillCsv(actor, EEventType::Skill, A);
  const HostSkillCast& c = got.casts.at(A);
  EXPECT_EQ(std::tuple(c.meMoveType, c.centerPosChoseType, c.castAction, c.casterEffect, c.casterMoveEffect,
                       c.skillEffect, c.effectDelayTime, c.turnFace, c.canLegMove),
            std::tuple(1, 3, "cast", 11, 12, 13, 31, true, false));

  actor.setSex(EActorSex::EActorSex_Female);
  // The last argument sends the Skill event to the sing record instead of the cast record filled
  // above.
  for (const int kind : {EEventType::Move, EEventType::Skill, EEventType::Hurt})
    rules().refreshCSSkillCsv(actor, kind, A, true);
  const HostSkillSing& s = got.sings.at(A);
  EXPECT_EQ(std::tuple(s.meMoveType, s.centerPosChoseType, s.keepAction, s.cutActionOnEnd, s.casterEffect,
                       s.skillEffect, s.effectDelayTime, s.turnFace, s.canLegMove, s.endAction, s.endEffect),
            std::tuple(1, 3, "keep", true, 21, 23, 31, true, false, "end", 32));
  const HostSkillMove& m = got.moves.at(A);
  EXPECT_EQ(std::tuple(m.range, m.forceMoveTargetType, m.meMoveType, m.castAction, m.endAction, m.endEffect),
            std::tuple(5.0, 2, 1, "cast", "end", 32));
  const HostSkillHurt& h = got.hurts.at(A);
  // The hurt record takes the caster effect 11 even for a female actor, while its skill effect is
  // the female one, 23.
  EXPECT_EQ(std::tuple(h.castAction, h.hitAction, h.hitActionRate, h.asideEffect, h.targetEffect,
                       h.casterEffect, h.skillEffect, h.effectDelayTime),
            std::tuple("cast", "hit", 35, 34, 33, 11, 23, 31));

  // Id 0 stands for no skill and passes quietly; the unknown 999 accounts for the single log line.
  rules().refreshCSSkillCsv(actor, EEventType::Skill, 0);
  rules().refreshCSSkillCsv(actor, EEventType::Skill, 999);
  EXPECT_EQ(logged("refreshCSSkillCsv error : "), 1);
}

TEST_F(SkillResultTest, OnlyThePlayerSpeaks) {
  skill(A).listStrVoiceMale = {"one", "two", "three"};
  const auto voice = [](const ZQActor& actor, std::vector<int> chance, std::vector<double> rolls) {
    skill(A).listIVoiceChance = chance;
    presetRolls(rolls);
    rules().refreshCSSkillCsv(actor, EEventType::Skill, A);
    return HeadlessSkills::Instance().casts.at(A).voice;
  };
  // The first roll is held against the chance: 40 speaks and 41 stays silent. A second entry in
  // the list names the voice, so 2 gives "two" whatever the next roll. Without it that roll is the
  // position: 3 gives "three", and 5 lies past the end and gives nothing.
  EXPECT_EQ(voice(player(), {40, 2}, {40, 9}), "two");
  EXPECT_EQ(voice(player(), {40, 2}, {41, 1}), "");
  EXPECT_EQ(voice(player(), {40}, {1, 3}), "three");
  EXPECT_EQ(voice(player(), {40}, {1, 5}), "");
  EXPECT_EQ(voice(add(9, EActorType::Player, {6, 8}), {100}, {1, 1}), "");
}

TEST_F(SkillResultTest, ACastCarriesItsMarkerAndThePlayersAttackSpeed) {
  ZQActor& wolf = monster(7, {7, 9});
  ZQConfig::Instance().fNormalAttackBaseSpeed = 80;
  // Player and wolf get the same attack speed, yet the rate is 160 / 80 = 2 just for the player,
  // and just for a normal attack. The wolf's stays at 1.
  player().setFixedAttr(ECharAttr::CharAttr_AttackSpeed, 160);
  wolf.setAttr(ECharAttr::CharAttr_AttackSpeed, 160);
  ZQCsvSkill& row = areaSkill(A, Centre::None, 3);
  row.iRangeEffect = 61;
  const auto shown = [&](ZQActor& actor) {
    rules().pushSkillNormalEvent(actor, row, &wolf);
    const HostSkillEvent& event = host(actor).lastSkill;
    return std::tuple(event.rangeEffect, event.rangeSize, event.speedRate);
  };
  // Without bShowRange the marker is -1 with no size, although the row names an effect. Once
  // shown, a round area reports its range of 3 and a rectangle reports 1; an effect of 0 drops the
  // size too.
  EXPECT_EQ(shown(player()), std::tuple(-1, 0, 1));
  EXPECT_AT(host(player()).lastSkill.pos, 7, 9);
  row.bShowRange = row.bNormalAttack = true;
  EXPECT_EQ(shown(player()), std::tuple(61, 3, 2));
  row.iAOETargetShapeType = ETargetRangeType::Rect;
  EXPECT_EQ(shown(wolf), std::tuple(61, 1, 1));
  row.iRangeEffect = 0;
  EXPECT_EQ(shown(wolf), std::tuple(0, 0, 1));
}

TEST_F(SkillResultTest, AChainEffectRunsOutwardsFromOneTarget) {
  std::vector<ZQActor*> targets;
  for (const int id : {11, 12, 13, 14}) targets.push_back(&monster(id, {7, 8}));
  skill(A).iCastChainEffect = 5;
  const auto chain = [&](int type, std::size_t count) {
    skill(A).iCastChainType = type;
    // The roll picks the second target, 12, as the start; the others follow in list order, each
    // linked from the one before.
    presetRolls({2});
    rules().castChainEffect(player(), std::span(targets).first(count), skill(A));
    return played();
  };
  EXPECT_EQ(chain(1, 4), (Lines{"1 shows effect 5 to 12", "12 shows effect 5 to 11",
                                "11 shows effect 5 to 13", "13 shows effect 5 to 14"}));
  // Type 2 leaves out the link from the caster, type 3 draws that link alone, and type 1 needs
  // more than one target to draw anything.
  EXPECT_EQ(chain(2, 2), Lines{"12 shows effect 5 to 11"});
  EXPECT_EQ(chain(1, 1), Lines{});
  EXPECT_EQ(chain(3, 1), Lines{"1 shows effect 5 to 11"});
  EXPECT_EQ(chain(0, 4), Lines{});
}

}  // namespace
}  // namespace zq

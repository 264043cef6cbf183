// Buffs: the rules by which they come, what they do while they are on, and how they go.
#include "ectype/ZQEctypeManager.h"
#include "headless/HeadlessEffects.h"
#include "skill/SkillTest.h"
#include "skill/ZQCutEventManager.h"

namespace zq {
namespace {

using Effect = EStatusEffectType;
using Attr = ECharAttr;

// The tests put their buffs on a wolf, or on the player where mana, casting or a map change
// matters. They change the status rows first and add the buff afterwards. Time goes by frames of a
// sixteenth of a second, so an interval of 2000 ms is 32 frames.
class BuffTest : public SkillTest {
 protected:
  // Zero stands for a buff that is not on. The question goes to isExistBuff, because getBuff still
  // returns a cut buff until the next sweep.
  int levelOf(int id) { return wolf.isExistBuff(id) ? buffs.getBuff(id)->buffCsv->iLv : 0; }
  static int effects(const char* name) { return HeadlessEffects::Instance().count(name); }
  std::vector<int> shown() {
    std::vector<int> ids;
    for (const ActorBuffData* buff : buffs.getShowBuffs()) ids.push_back(buff->getCsvID());
    return ids;
  }
  // As a message of the server does it.
  static void receive(ZQActor& actor, int id, int count, double seconds) {
    // This call returns null for a level without a row, so the id needs a row at level 1. Count
    // and duration are set before the start, so that the buff starts with the values of the
    // message.
    ActorBuffData* buff = actor.getActorBuff().addBuff(id, 1);
    buff->setCount(count);
    buff->setDuration(seconds);
    buff->start();
  }

  ZQActor& wolf = monster(7, {7, 8});
  // Has to stay below wolf: members are initialised in the order of their declaration.
  ActorBuff& buffs = wolf.getActorBuff();
};

// Level 3 has no row here, so the first add lands as level 1. A higher level takes the place of a
// lower one, a lower one is refused, and the same level renews the time.
TEST_F(BuffTest, LevelsReplaceEachOtherAndAMissingOneFallsBackToTheFirst) {
  EXPECT_TRUE(addBuff(wolf, X, 3));
  EXPECT_EQ(levelOf(X), 1);
  EXPECT_TRUE(addBuff(wolf, X, 2));
  wait(0.5);
  EXPECT_FALSE(addBuff(wolf, X, 1));
  EXPECT_EQ(levelOf(X), 2);
  // The refused level 1 must not touch what is on: of one second, half is left.
  EXPECT_EQ(buffs.getBuff(X)->getDuration(), 0.5);
  EXPECT_TRUE(addBuff(wolf, X, 2));
  EXPECT_EQ(buffs.getBuff(X)->getDuration(), 1);

  EXPECT_FALSE(addBuff(wolf, 999));
  // The fall back to level 1 belongs to the rules around the actor's own addBuff. Called directly,
  // it returns null and leaves level 2 as it was.
  EXPECT_EQ(buffs.addBuff(X, 3), nullptr);
  EXPECT_EQ(levelOf(X), 2);
  EXPECT_EQ(logged("has no row for level"), 2);
}

TEST_F(BuffTest, StacksRenewTheBuffAndMayTurnItIntoAnother) {
  status(X).iMaxNum = 2;
  status(X).strBuffBeginEffect = "MP;-5;0";
  status(X).iShowEffect = 60;
  // An entry is a stack count and the effect for it. The second has no number as its count and the
  // third has no effect, so both are passed over, and two stacks show the effect 60 of the row.
  status(X).strStackEffect = "1;61|x;62|2";
  addBuff(wolf, X);
  const double added = buffs.getBuff(X)->getAddTime();
  EXPECT_EQ(effects("61"), 1);
  wait(0.5);
  addBuff(wolf, X);
  addBuff(wolf, X);
  EXPECT_EQ(wolf.getBuffStackCount(X), 2);
  // The begin effect runs for each of the three adds, also for the last one, which finds the
  // stacks full: 100 - 3 * 5 = 85.
  EXPECT_EQ(wolf.getMP(), 85);
  EXPECT_EQ(buffs.getBuff(X)->getDuration(), 1);
  // A stack renews the remaining time but leaves the time at which the buff came.
  EXPECT_EQ(buffs.getBuff(X)->getAddTime(), added);
  EXPECT_EQ(std::pair(effects("61"), effects("60")), std::pair(0, 1));

  status(Y).iMaxNum = 5;
  // The third add reaches the count: the buff goes with its stacks and the other one begins with a
  // single stack. The limit of 5 is not reached before that.
  status(Y).iChangeAfterCount = 3;
  status(Y).iChangeToStatusID = Z;
  for (const auto& counts : {std::pair(1, 0), {2, 0}, {0, 1}}) {
    EXPECT_TRUE(addBuff(wolf, Y));
    EXPECT_EQ(std::pair(wolf.getBuffStackCount(Y), wolf.getBuffStackCount(Z)), counts);
  }
}

// Two buffs share group 4, and the later drives out the earlier. The other two have no group set
// and stay beside each other, so a missing group excludes nothing.
TEST_F(BuffTest, AGroupHasOneBuffAtATime) {
  status(X).iStatusGroup = status(Y).iStatusGroup = 4;
  status(X).strBuffEndEffect = "MP;-5;0";
  for (const int id : {Z, X, Y, QuickRun}) addBuff(wolf, id);
  EXPECT_EQ(buffs.getBuff(X), nullptr);
  for (const int id : {Z, Y, QuickRun}) EXPECT_TRUE(wolf.isExistBuff(id)) << id;
  EXPECT_EQ(wolf.getMP(), 100) << "what is replaced has no end of its own";
}

TEST_F(BuffTest, ResistanceShortensAndExactlyAHundredMakesImmune) {
  const std::tuple<int, int, int> kinds[] = {
      {EResistType::Dizzy, Attr::CharAttr_DizzyResistance, Attr::CharAttr_DizzyPenetrate},
      {EResistType::Sleep, Attr::CharAttr_KnockdownResistance, Attr::CharAttr_KnockdownPenetrate},
      {EResistType::Silent, Attr::CharAttr_SilenceResistance, Attr::CharAttr_SilencePenetrate},
      {EResistType::Frozen, Attr::CharAttr_FrozenResistance, Attr::CharAttr_FrozenPenetrate}};
  status(X).iKeepCounts = 5;
  for (const auto& [type, resistance, penetration] : kinds) {
    SCOPED_TRACE(type);
    status(X).iResistType = type;
    // Penetration counts on the side of the caster, here the player. It is taken off the
    // resistance and the rest counts in ten-thousandths: (2000 - 500) / 10000 is 15 percent, and 5
    // seconds become 4.25. With 101 or 99 the difference is below zero, which does not lengthen
    // the buff.
    player().setFixedAttr(penetration, 500);
    for (const auto& [value, seconds] : {std::pair(2000, 4.25), {101, 5}, {99, 5}}) {
      wolf.setAttr(resistance, value);
      EXPECT_TRUE(addBuff(wolf, X));
      EXPECT_DOUBLE_EQ(buffs.getBuff(X)->getTotalDuration(), seconds);
    }
    // The value 100 is compared before penetration is taken off; otherwise the 500 of the player
    // would let the buff land.
    wolf.setAttr(resistance, 100);
    EXPECT_FALSE(addBuff(wolf, X));
    // Both go back to zero, so that the next kind is measured by its own pair of attributes.
    wolf.setAttr(resistance, 0);
    player().setFixedAttr(penetration, 0);
  }

  status(Y).iResistType = EResistType::Dizzy;
  status(Y).iShowEffect = 60;
  status(Y).strBuffBeginEffect = "MP;-5;0";
  status(Y).strBuffEndEffect = "MP;-20;0";
  // Full resistance is not immunity. The buff is still put on, with no time left, so the begin
  // effect and the look are skipped and the next frame ends it: 100 - 20 = 80.
  wolf.setAttr(Attr::CharAttr_DizzyResistance, 10000);
  addBuff(wolf, Y);
  EXPECT_EQ(effects("60"), 0);
  frames(1);
  EXPECT_EQ(buffs.getBuff(Y), nullptr);
  EXPECT_EQ(wolf.getMP(), 80) << "no start, but an end";
}

// The first half keeps off one kind of resistance and lets another pass. The second half makes the
// chance depend on the level of the target.
TEST_F(BuffTest, ABuffOrALevelGapMayKeepAnotherOff) {
  status(X).iAntiResistType = EAntiResistType::AntiSilent;
  status(Y).iResistType = EResistType::Silent;
  status(Z).iResistType = EResistType::Frozen;
  addBuff(wolf, X);
  EXPECT_FALSE(addBuff(wolf, Y));
  EXPECT_TRUE(addBuff(wolf, Z));

  status(Z).bLevelReduce = true;
  // A roll below the chance lands. The chance lies between 0.24 and 0.26 at level 4 and between
  // 0.09 and 0.11 at level 50. The buff is on already from above, so the roll also decides about a
  // renewal.
  const std::tuple<int, double, bool> cases[] = {
      {1, 0.99, true}, {4, 0.24, true}, {4, 0.26, false}, {50, 0.09, true}, {50, 0.11, false}};
  for (const auto& [level, roll, lands] : cases) {
    wolf.setLevel(level);
    presetRolls({roll});
    EXPECT_EQ(addBuff(wolf, Z), lands) << level << " " << roll;
  }
}

TEST_F(BuffTest, AttributesAddUpByStacksAndASetValueWins) {
  status(X).iMaxNum = 3;
  // An entry is a name, a flat part and a percentage, both counted once per stack. An unknown name
  // is passed over. A flat part that is no number counts as nothing, but its percentage stays: two
  // stacks of 50 percent double the HP maximum.
  status(X).strPercentAddAttr = "MoveSpeed;10;5|Nonsense;1;1|HPMax;x;50";
  status(Y).strPercentAddAttr = "MoveSpeed;0;40";
  // A set value of 0 sets nothing, so the HP maximum keeps its sum of 2000.
  status(Z).strSetAttr = "MoveSpeed;50|HPMax;0";
  // A buff lasts its count of intervals times their length, so this one is over after half a
  // second while the others go on.
  status(Z).iInterTime = 500;
  for (const int id : {X, X, Y}) addBuff(wolf, id);
  // The percentages are added before they are applied, 2 * 5 + 40 = 50, and the flat part of 2 *
  // 10 comes after them. The host gets a hundredth of the result.
  EXPECT_DOUBLE_EQ(wolf.getMoveSpeed(), 200 * 1.5 + 20);
  EXPECT_DOUBLE_EQ(host(wolf).speed, 3.2);
  addBuff(wolf, Z);
  EXPECT_EQ(host(wolf).speed, 0.5);
  EXPECT_EQ(wolf.getHPMax(), 2000);
  wait(0.5);
  EXPECT_DOUBLE_EQ(host(wolf).speed, 3.2);
  wait(0.5);
  EXPECT_EQ(host(wolf).speed, 2);
  EXPECT_EQ(wolf.getHPMax(), 1000);
}

TEST_F(BuffTest, ItActsAtItsStartAtEachIntervalAndAtItsEnd) {
  ZQCsvStatus& row = status(X, 2);
  // Three intervals of two seconds make 96 frames. The interval actions come at frames 32 and 64;
  // at frame 96 the end comes in place of a third.
  row.iKeepCounts = 3;
  row.iInterTime = 2000;
  row.strBuffBeginEffect = "HP;0;-10";
  row.strBuffEveryTimeEffect = "MP;-10;-50";
  row.strBuffEndEffect = "HP;100;1";
  row.listIBuffBeginSkill = {A, 100};
  row.listIBuffIntervalSkill = {B, 30};
  row.listIBuffEndSkill = {C, 100};
  addBuff(wolf, X, 2);
  EXPECT_EQ(played().front(), "7 takes -100 from 1 by 0");
  frames(31);
  EXPECT_EQ(wolf.getMP(), 100);
  // A roll equal to the chance still casts the skill, so 30 does and the 31 of the next interval
  // does not.
  presetRolls({30});
  frames(1);
  // The flat part goes first and the percentage is taken of what is left: 100 - 10 = 90, half of
  // it is 45. The next interval makes 45 - 10 = 35 into 17.5.
  EXPECT_EQ(wolf.getMP(), 45);
  frames(31);
  presetRolls({31});
  frames(32);
  EXPECT_EQ(wolf.getMP(), 17.5);
  // The holder casts the skills of a buff, at the level of the buff and at the one who put it on.
  EXPECT_EQ(strikes, (Strikes{{A, 2, 7, kPlayer, 1}, {B, 2, 7, kPlayer, 1}}));
  // Empties the record, so that the front below is the first line of the last frame.
  played();
  frames(1);
  EXPECT_EQ(played().front(), "7 takes 110 from 1 by 0");
  EXPECT_EQ(struckSkills(), (std::vector<int>{A, B, C}));
  EXPECT_EQ(buffs.getBuff(X), nullptr);
}

TEST_F(BuffTest, AFormulaGetsTheCasterForAsLongAsItIsThere) {
  std::vector<std::tuple<int, int, std::int64_t, std::int64_t, int>> calls;
  const BuffFormula::Formula tick = [&](int id, int level, ZQActor* caster, ZQActor& holder, int startHP) {
    calls.emplace_back(id, level, caster ? caster->getID() : 0, holder.getID(), startHP);
    holder.setShowFlag(EShowFlagType::NormalHurt);
    holder.modifyHP(-3);
  };
  status(X, 2).iKeepCounts = status(X, 2).iMaxNum = 3;
  // The rules keep the address of the local tick, so it has to live as long as the buff can still
  // act.
  const_cast<StatusRules&>(ZQBuffManager::Instance().getRules(status(X, 2))).everyTimeFormula = &tick;
  wolf.setHP(800);
  ZQBuffManager::Instance().addBuff(add(9, EActorType::Player, {6, 8}), X, 2, wolf);
  // A stack from somebody else changes neither the caster nor the HP at the start.
  wolf.setHP(700);
  addBuff(wolf, X, 2);
  wait(1.5);
  ZQActorManager::Instance().removeActor(9);
  // Somebody new must not be taken for the caster who left. The second call gets null, and its
  // loss is shown as from 0.
  add(10, EActorType::Player, {6, 8});
  wait(2);
  // Three intervals give two calls, and the second second of waiting reaches past the end. Both
  // carry 800, the HP at the first add.
  EXPECT_EQ(calls, (decltype(calls){{X, 2, 9, 7, 800}, {X, 2, 0, 7, 800}}));
  EXPECT_EQ(played(), (Lines{"7 takes -3 from 9 by 0", "7 takes -3 from 0 by 0"}));
}

TEST_F(BuffTest, ACutBuffEndsOnceAndIsGoneForTheRulesBeforeTheSweep) {
  status(X).iMaxNum = 5;
  // The same event stands here twice, yet the buff ends once for it.
  status(X).listIBreakType = {ECutEventType::Hurt, ECutEventType::Hurt};
  status(X).strBuffEndEffect = "HP;-30;0";
  status(X).strPercentAddAttr = "MoveSpeed;10;0";
  addBuff(wolf, X);
  addBuff(wolf, X);
  wolf.cutBuff(X);
  wolf.cutBuff(X);
  EXPECT_FALSE(wolf.isExistBuff(X));
  EXPECT_EQ(wolf.getBuffStackCount(X), 0);
  // A cut sets the remaining time to zero or less and leaves the entry in place. The rules take it
  // as gone at once, but its attributes count until the sweep: 200 + 2 * 10.
  EXPECT_LE(buffs.getBuff(X)->getDuration(), 0);
  EXPECT_EQ(wolf.getMoveSpeed(), 220);
  // Added before the sweep, it begins again at one stack instead of going on from two, and the
  // sweep must not take the new one along.
  addBuff(wolf, X);
  frames(1);
  EXPECT_EQ(wolf.getBuffStackCount(X), 1);

  ZQCutEventManager::Instance().onEvent(wolf, ECutEventType::Hurt);
  frames(1);
  EXPECT_EQ(buffs.getBuff(X), nullptr);
  EXPECT_EQ(played(), (Lines{"7 takes -30 from 1 by 0", "7 takes -30 from 1 by 0"}));
}

// The loss from the second buff's start cuts the first, whose end belongs to the player. When that
// inner effect is done, the wolf must name actor 9 again, and after the outer one no result caster
// may remain. The HP are 1000 - 5 - 30.
TEST_F(BuffTest, AnEffectInsideAnotherGivesTheOuterCasterBack) {
  status(X).listIBreakType = {ECutEventType::Hurt};
  status(X).strBuffEndEffect = "HP;-30;0";
  status(Y).strBuffBeginEffect = "HP;-5;0";
  ZQActor& other = add(9, EActorType::Player, {6, 8});
  addBuff(wolf, X);
  ZQBuffManager::Instance().addBuff(other, Y, 1, wolf);
  EXPECT_EQ(wolf.getCasterID(), 9);
  EXPECT_EQ(ZQBuffManager::Instance().getResultCaster(), nullptr);
  wait(0.2);
  EXPECT_EQ(wolf.getHP(), 965);
}

TEST_F(BuffTest, EachTriggerIsARollOfItsOwn) {
  // The three numbers are the event, the skill and its chance in percent.
  status(X).listITrigger = {ECutEventType::UseItem, A, 50};
  status(X).listIBreakType = {ECutEventType::Move};
  addBuff(wolf, X);
  // No frame passes in this loop, so the buff of one second outlasts all the events. With 200
  // rolls the usual spread is about 7, which leaves a margin of 30 wide enough.
  for (int i = 0; i < 200; ++i) ZQCutEventManager::Instance().onEvent(wolf, ECutEventType::UseItem);
  EXPECT_NEAR(strikes.size(), 100, 30);
  strikes.clear();
  // The lowest roll would make the trigger succeed if a move asked it at all. The move cuts the
  // buff instead.
  presetRolls({0});
  wolf.pushNormalMoveEvent(9, 8);
  frames(1);
  EXPECT_TRUE(strikes.empty());
  EXPECT_FALSE(wolf.isExistBuff(X));
}

TEST_F(BuffTest, ABuffMayBeReplacedFromInsideItsOwnStartAndEnd) {
  for (const int id : {A, B}) skill(id).iFormula = 0;
  // The begin skill puts the same buff on its caster, who is the holder, while the start is still
  // running. One buff with one effect has to come out of it, and removing it must leave no effect
  // behind.
  skill(A).iAddBuffIDForMe = X;
  status(X).iShowEffect = 60;
  status(X).listIBuffBeginSkill = {A, 100};
  addBuff(wolf, X);
  EXPECT_TRUE(wolf.isExistBuff(X));
  EXPECT_EQ(effects("60"), 1);
  buffs.removeBuff(X);
  EXPECT_EQ(effects("60"), 0);

  skill(B).iAddBuffIDForMe = Y;
  status(Y).iShowOrder = 1;
  status(Y).listIBuffEndSkill = {B, 100};
  addBuff(wolf, Y);
  // Each end puts the buff on again for a second. After the ends at 1, 2 and 3 seconds the fourth
  // has used a quarter of its time.
  wait(3.25);
  ASSERT_TRUE(wolf.isExistBuff(Y));
  EXPECT_EQ(buffs.getBuff(Y)->getDuration(), 0.75);
  EXPECT_EQ(shown(), std::vector<int>{Y});
}

TEST_F(BuffTest, HitShieldsComeBeforeDamageShieldsAndTheOldestFirst) {
  status(X).iDamageBlock = 50;
  status(Y).iBlockCount = 2;
  status(Z).iDamageBlock = 150;
  status(QuickRun).iBlockCount = 1;
  for (const int id : {X, Y, Z, QuickRun}) addBuff(wolf, id);
  // A hit shield takes a hit of any size and loses one count. The older of the two pays, from 2 to
  // 1, although a damage shield came before both.
  EXPECT_EQ(buffs.absorbDamage(-9999), 0);
  EXPECT_EQ(std::pair(buffs.getBuff(Y)->getShieldHit(), buffs.getBuff(QuickRun)->getShieldHit()),
            std::pair(1, 1));
  buffs.absorbDamage(-1);
  buffs.absorbDamage(-1);
  EXPECT_FALSE(wolf.isExistBuff(Y) || wolf.isExistBuff(QuickRun));
  frames(1);
  EXPECT_EQ(buffs.getShieldHurtProgress(), 1);

  // The older damage shield gives its 50 and goes, the other gives 75 of its 150. Once the first
  // is swept, progress is 75 / 150. The next hit of 100 finds 75, and 25 come through.
  EXPECT_EQ(buffs.absorbDamage(-125), 0);
  EXPECT_FALSE(wolf.isExistBuff(X));
  frames(2);
  EXPECT_EQ(buffs.getShieldHurtProgress(), 0.5);
  EXPECT_EQ(buffs.absorbDamage(-100), -25);
  EXPECT_FALSE(wolf.isExistBuff(Z));
}

// The hit is 10 and the shield takes 4. Breaking the shield runs its end effect in the middle of
// that hit, and the remaining 6 must survive it: 1000 - 100 - 6 = 894.
TEST_F(BuffTest, WhatGetsThroughAShieldIsNotLostInTheShieldsOwnEnd) {
  status(X).iDamageBlock = 4;
  status(X).strBuffEndEffect = "HP;-100;0";
  addBuff(wolf, X);
  cast(player(), A, 7);
  wait(0.2);
  EXPECT_EQ(wolf.getHP(), 894);

  // A heal that waited for the next hit shows with that end, and only there.
  addBuff(wolf, X);
  wolf.modifyHP(30);
  cast(player(), A, 7);
  wait(0.2);
  EXPECT_EQ(wolf.getHP(), 894 + 30 - 100 - 6);
}

TEST_F(BuffTest, ADrainLeavesEnoughManaForASkillThatCostsNone) {
  // The drain is larger than the 100 there are, and mana stops at 0. Below zero, even a cost of
  // nothing would be too much.
  status(X).strBuffBeginEffect = "MP;-130;0";
  addBuff(player(), X);
  EXPECT_EQ(player().getMP(), 0);
  EXPECT_EQ(cast(player(), A, 7), ESkillResultCode::Success);
}

TEST_F(BuffTest, APurgeTakesOneKindWithoutItsEndActions) {
  status(X).iStatusType = 2;
  status(X).strBuffEndEffect = "MP;-5;0";
  status(Y).iStatusType = status(Z).iStatusType = 1;
  status(Y).listIEffectType = {Effect::RemoveNegativeBuff};
  // Its own status type is 1 as well, so this buff purges itself together with the other. That
  // happens before its look begins, and no dizziness is played.
  status(Z).listIEffectType = {Effect::RemovePositiveBuff, Effect::Dizzy};
  addBuff(wolf, X);
  addBuff(wolf, Y);
  EXPECT_EQ(std::pair(levelOf(X), levelOf(Y)), std::pair(0, 1));
  addBuff(wolf, Z);
  EXPECT_EQ(std::pair(levelOf(Y), levelOf(Z)), std::pair(0, 0));
  frames(1);
  EXPECT_EQ(wolf.getMP(), 100);
  EXPECT_EQ(std::ranges::count(played(), "7 plays vertigo"), 0);
}

TEST_F(BuffTest, LooksComeAndGoWithIt) {
  ZQCsvStatus& row = status(X);
  row.fSizeModify = 2;
  row.strModel = "toad";
  row.strBornAnimation = "croak";
  row.listIEffectType = {Effect::Dizzy, Effect::KnockDown};
  ZQActor& statue = monster(8, {8, 8}, Statue);
  wolf.pushNormalMoveEvent(20, 8);
  addBuff(wolf, X);
  addBuff(wolf, QuickRun);
  const HeadlessActor& seen = host(wolf);
  EXPECT_EQ(std::tuple(seen.updateScale, seen.model, seen.bornAnim, seen.quickRun),
            std::tuple(2, "toad", "croak", true));
  // Reading the record also empties it, so the list after the wait holds what the end did.
  EXPECT_EQ(played(), (Lines{"7 plays vertigo", "7 plays hit_down", "7 plays hit_down_idle"}));
  EXPECT_FALSE(wolf.isMoving() || wolf.canMove());
  wait(1);
  EXPECT_EQ(std::tuple(seen.updateScale, seen.model, seen.quickRun), std::tuple(0, "wolf", false));
  EXPECT_EQ(played(),
            (Lines{"7 stops vertigo", "7 stops hit_down", "7 stops hit_down_idle", "7 plays hit_down_up"}));
  EXPECT_TRUE(wolf.canMove());

  // A statue keeps its own model whatever the row says.
  addBuff(statue, X);
  EXPECT_EQ(host(statue).model, "statue");
}

TEST_F(BuffTest, AModelThatComesLaterShowsTheBuffsToo) {
  status(QuickRun).fSizeModify = 2;
  status(QuickRun).iShowEffect = 60;
  status(QuickRun).listIEffectType = {Effect::Dizzy};
  addBuff(wolf, QuickRun);
  // Drops what the light host was told, so that the next reading shows what the full host is given
  // anew.
  played();
  // Lets one light host per frame become a full one, which is what the single frame below relies
  // on.
  ZQConfig::Instance().nMaxUpdateLightActorCountOnce = 1;
  frames(1);
  ASSERT_FALSE(host(wolf).light);
  EXPECT_EQ(played(), (Lines{"7 shows effect 60 to 0", "7 plays vertigo"}));
  EXPECT_EQ(std::tuple(host(wolf).updateScale, host(wolf).quickRun, effects("60")), std::tuple(2, true, 1));
}

TEST_F(BuffTest, IconsGoByOrderAndThenTheNewestFirst) {
  status(X).iShowOrder = status(Z).iShowOrder = 3;
  status(Y).iShowOrder = 5;
  for (const int id : {X, Y, QuickRun, Z}) addBuff(wolf, id);
  // The buff without a show order has no icon. Order 5 stands before 3, and among equals the later
  // one comes first.
  EXPECT_EQ(shown(), (std::vector<int>{Y, Z, X}));
  // Adding it again makes it the newest, so it passes the other of the same order.
  addBuff(wolf, X);
  buffs.removeBuff(Y);
  EXPECT_EQ(shown(), (std::vector<int>{X, Z}));
  // Offline, death clears the buffs at once, without waiting for a frame.
  wolf.die();
  EXPECT_TRUE(shown().empty());
  EXPECT_FALSE(wolf.isExistBuff(QuickRun));
}

TEST_F(BuffTest, OnlineItOnlyMirrorsTheServer) {
  goOnline();
  ZQCsvStatus& row = status(X);
  row.iKeepCounts = 4;
  row.listIEffectType = {Effect::Fixed};
  row.listIBreakType = {ECutEventType::Hurt};
  row.strBuffBeginEffect = row.strBuffEveryTimeEffect = row.strBuffEndEffect = "MP;-5;0";
  receive(wolf, X, 3, 2);
  EXPECT_EQ(wolf.getBuffStackCount(X), 3);
  // The row names this effect, but online the mask decides, and none has been set yet.
  EXPECT_FALSE(wolf.isExistEffect(Effect::Fixed));
  buffs.setEffectMask(1 << 11);
  EXPECT_TRUE(wolf.isExistEffect(Effect::Dizzy));
  EXPECT_FALSE(wolf.isExistEffect(0) || wolf.isExistEffect(76));
  ZQCutEventManager::Instance().onEvent(wolf, ECutEventType::Hurt);

  wait(1.5);
  // The time comes in milliseconds and replaces the half second that was left. A quarter of a
  // second is four frames, so the buff is still there after three.
  buffs.updateBuffData(X, 4, 250, 6, 70);
  const ActorBuffData& buff = *buffs.getBuff(X);
  EXPECT_EQ(std::tuple(buff.getCount(), buff.getDuration(), buff.getShieldHit(), buff.getShieldHurt()),
            std::tuple(4, 0.25, 6, 70));
  frames(3);
  EXPECT_TRUE(wolf.isExistBuff(X));
  frames(1);
  EXPECT_EQ(buffs.getBuff(X), nullptr);
  // None of the three effects of the row has run here; the mana is left to the server.
  EXPECT_EQ(wolf.getMP(), 100);

  status(Y).listIBreakType = {ECutEventType::Dead};
  receive(wolf, Y, 1, 9);
  receive(wolf, Z, 1, 9);
  wolf.die();
  // Online, death takes the buff that names it as a break and leaves the other.
  EXPECT_EQ(std::pair(levelOf(Y), levelOf(Z)), std::pair(0, 1));
}

TEST_F(BuffTest, TheBuffsOfADungeonDoNotFollowThePlayerOut) {
  status(X).strPercentAddAttr = "MoveSpeed;0;100";
  player().setAttr(Attr::CharAttr_MoveSpeed, 400);
  addBuff(player(), X);
  player().onMapChangeStart();
  player().onMapChangeFinish();
  // The player has 400, doubled by the buff, and the host gets a hundredth of it.
  EXPECT_EQ(host(player()).speed, 8) << "offline they stay";

  ZQEctypeManager::Instance().nCurEctypeID = 1;
  goOnline();
  receive(player(), Y, 1, 9);
  // The order matters: the player's start runs while the dungeon is still the current one, and the
  // buff stays until the finish. Then the one from the local rules goes and the one from the
  // server's message stays.
  player().onMapChangeStart();
  EXPECT_TRUE(player().isExistBuff(X));
  ZQEctypeManager::Instance().onMapChangeStart();
  player().onMapChangeFinish();
  EXPECT_FALSE(player().isExistBuff(X));
  EXPECT_TRUE(player().isExistBuff(Y));
  EXPECT_EQ(host(player()).speed, 4);

  addBuff(player(), Z);
  // With the dungeon left behind, the start alone is enough to take such a buff off.
  player().onMapChangeStart();
  EXPECT_FALSE(player().isExistBuff(Z));
}

}  // namespace
}  // namespace zq

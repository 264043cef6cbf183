/*
 * Plays debugging commands in the sample game and checks their effect on the player, the selected
 * wolf and the headless host. Commands that print or show something are compared as text through
 * outcome(), the others by the state they leave behind. Many act on the current selection, so the
 * tests also clear it to see what a command does without a target.
 */
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessCutScenes.h"
#include "headless/HeadlessDrops.h"
#include "headless/HeadlessSkills.h"
#include "headless/HeadlessVoxel.h"
#include "skill/ActorBuff.h"
#include "support/SampleGameTest.h"

namespace zq {
namespace {

// In the town, with the Grey Wolf selected.
class DebugCommandsTest : public SampleGameTest {
 protected:
  DebugCommandsTest() {
    logIn({.level = 30});
    wolf = ZQActorManager::Instance().findMonsterByCsvID(301);
    // Without the monster the pointer stays null, and SetUp() then ends the test before its body
    // can use it. The check sits there because googletest's ASSERT macros can't be used in a
    // constructor.
    if (wolf) player().setSelectActorID(wolf->getID());
  }
  void SetUp() override { ASSERT_TRUE(wolf); }
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  // What a command said, and what the host played of it.
  std::string outcome(const std::string& line) {
    // Everything is emptied before the command is played, so the result holds its traces alone:
    // first the log, then the skill journal, then the last voxel change.
    log.clear();
    HeadlessVoxel::Instance().lastChange.clear();
    auto& journal = HeadlessSkills::Instance().journal;
    // The journal is an optional; this gives it a fresh, empty list, so it can be dereferenced
    // below.
    journal.emplace();
    play(line);
    std::string text;
    for (const auto& lines : {log, *journal})
      for (const std::string& one : lines) text += one;
    return text + HeadlessVoxel::Instance().lastChange;
  }
  ZQActorMonster* wolf = nullptr;
};

TEST_F(DebugCommandsTest, WhatTheySayAndPlay) {
  const std::string me = std::to_string(player().getID()), target = std::to_string(wolf->getID());
  const std::pair<std::string, std::string> cases[] = {
      {"me", me},
      {"changematerial", "material shabi b 0 1"},
      {"changeaction", "action shabi dead"},
      {"changeeffect", "effect shabi 10002"},
      {"changemodel", "model shabibaba shabi2"},
      {"fly", me + " makes move 0 to 26 34 with 2 5 10"},
      {"balloon", me + " makes move 1 to 26 34 with 2 5 5"},
      {"playeffect 12", me + " shows effect 12 to " + target},
      {"playeffecttarget 13", target + " shows effect 13 to 0"},
      {"avatar", "fashion: body_m,sword,,armour_1m,0xB5A58CFF,,,hair_1m,0x3A2A1EFF,,,,,face_m,calm"},
  };
  for (const auto& [line, expected] : cases) EXPECT_EQ(outcome(line), expected) << line;

  // Only the beginnings are compared; for the two message commands a measured time follows.
  EXPECT_TRUE(outcome("showattr").starts_with("Max HP : 500 \nMax MP : 100 \n"));
  EXPECT_TRUE(outcome("showtargetattr").starts_with("Max HP : 200 \n"));
  EXPECT_TRUE(outcome("warmmsg").starts_with("Parse Msg Time: "));
  EXPECT_TRUE(outcome("testsimplemsg").starts_with("Parse Simple Msg Time: "));
  player().clearSelectActorID();
  EXPECT_EQ(outcome("playeffecttarget 13"), "") << "nobody is selected";
}

TEST_F(DebugCommandsTest, WhatTheyChange) {
  play("addbuff 922\naddbufftarget 502 1\nsf 1\nsetpos 20 21");
  EXPECT_TRUE(player().getActorBuff().hasBuff(922));
  EXPECT_TRUE(wolf->getActorBuff().hasBuff(502));
  EXPECT_TRUE(HeadlessActors::Instance().main()->fighting);
  EXPECT_EQ(player().getPos(), (ZQVector2{20, 21}));
  play("sf 2");
  EXPECT_FALSE(HeadlessActors::Instance().main()->fighting);

  play("hugging");
  // A hug is kept on both sides, each actor holding the other's id, so stophug has to reset both
  // to 0. The command hugged swaps the roles.
  EXPECT_EQ(player().getHuggingActorID(), wolf->getID());
  EXPECT_EQ(wolf->getHuggedActorID(), player().getID());
  play("stophug");
  EXPECT_EQ(player().getHuggingActorID(), 0);
  EXPECT_EQ(wolf->getHuggedActorID(), 0);
  play("hugged");
  EXPECT_EQ(player().getHuggedActorID(), wolf->getID());
  EXPECT_EQ(wolf->getHuggingActorID(), player().getID());
  player().clearSelectActorID();
  // With nobody selected the command writes 0 over the wolf's id from the hug before.
  play("hugged");
  EXPECT_EQ(player().getHuggedActorID(), 0);

  play("playcam");
  EXPECT_EQ(HeadlessCamera::Instance().animation, "test1");
  const std::size_t lying = HeadlessDrops::Instance().lying.size();
  // Counted as a difference, so drops that already lie there don't matter.
  play("drop");
  EXPECT_EQ(HeadlessDrops::Instance().lying.size() - lying, 30u) << "10 piles, 15 pieces and 5 more";
  const int actors = ZQActorManager::Instance().getActorCount();
  play("testactor");
  EXPECT_EQ(ZQActorManager::Instance().getActorCount(), actors + 300);
  // Has to follow testactor, whose crowd supplies the actor.
  play("mm 55");
  EXPECT_EQ(HeadlessCutScenes::Instance().actors.size(), 1u) << "one of those 300, beside the player";
}

}  // namespace
}  // namespace zq

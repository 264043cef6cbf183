/*
 * Works the battle screen's buttons and aiming stick as a player would and checks what the screen
 * shows against what is sent to the server. Taps and presses go through play(), while calls such
 * as onSkillstick_Drag reach the dialog directly. The looks of a part are read through part() and
 * shows(), where a slash leads to a child. Many checks depend on time, so the waits are chosen to
 * fall just before or after a limit.
 */
#include "PlayerFightTest.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "headless/HeadlessEffects.h"
#include "skill/ZQAutoCombat.h"
#include "skill/uibattle.h"

namespace zq {
namespace {

using Skills = std::vector<int>;

class BattleControls : public PlayerFightTest {
 protected:
  static HeadlessControl& part(const std::string& path) { return control("uibattle", path); }
  static bool shows(const std::string& path) { return sees("uibattle", path); }
};

TEST_F(BattleControls, AnEmptyButtonIsLockedAndCastsNothing) {
  EXPECT_EQ(part("button_skill3/image_skill").image(), "sweep");
  EXPECT_TRUE(shows("button_skill3/slider_cd"));
  EXPECT_EQ(part("button_skill5/image_skill").image(), "skill:localization_skill_lock_4");
  EXPECT_FALSE(shows("button_skill5/slider_cd"));
  play("tap uibattle button_skill5");
  // The tap is still answered by the click effect, but neither the cast effect nor a skill follows
  // from it.
  EXPECT_TRUE(shows("group_clickeffect"));
  EXPECT_FALSE(shows("group_cast"));
  EXPECT_FALSE(player().bDoSkillByButton);
  EXPECT_EQ(casts(), Skills{});
}

TEST_F(BattleControls, EachEffectPlaysOnItsButtonForItsOwnTwoSeconds) {
  // The buttons get positions of their own, so the place of an effect tells which button it was
  // put on.
  part("button_skill3").SetPos(30, 31);
  part("button_jump").SetPos(70, 71);
  play("tap uibattle button_skill3\nwait 1\ntap uibattle button_jump");
  EXPECT_EQ(part("group_cast").GetPosY(), 31);
  EXPECT_EQ(part("group_clickeffect").GetPosX(), 70);
  EXPECT_TRUE(main().isJumping());
  // The cast effect is now 2.2 s old and gone, the click effect of the jump is 1.2 s old and still
  // there. One more second takes that past its 2 s as well.
  client->wait(1.2);
  EXPECT_FALSE(shows("group_cast"));
  EXPECT_TRUE(shows("group_clickeffect"));
  client->wait(1);
  EXPECT_FALSE(shows("group_clickeffect"));
  EXPECT_EQ(casts(), Skills{Sweep});
}

TEST_F(BattleControls, ABarRunsDownAndASkillThatCanBePaidForSaysThatItIsReady) {
  skills().setSkillCD(Sweep, 2000);
  client->wait(0.5);
  // After 0.5 s of 2000 ms, 1500 are left, and 1500 / 2000 is 0.75.
  EXPECT_NEAR(part("button_skill3/slider_cd").slider(), 0.75, 0.03);
  // One MP less than Sweep costs. When the cool-down ends the button stays dim and no sign of
  // readiness appears, while button 2 isn't affected.
  main().setMP(19);
  client->wait(1.7);
  EXPECT_EQ(part("button_skill3/slider_cd").slider(), 0);
  EXPECT_EQ(part("button_skill3").alpha, 0.6);
  EXPECT_EQ(part("button_skill3/image_skill").alpha, 0.6);
  EXPECT_EQ(part("button_skill2").alpha, 1);
  EXPECT_FALSE(shows("group_cdok"));

  main().setMP(20);
  // With 20 MP the same end of a cool-down lights the button and sets off the particles once.
  skills().setSkillCD(Sweep, 200);
  client->wait(0.5);
  EXPECT_EQ(part("button_skill3").alpha, 1);
  EXPECT_EQ(part("group_cdok").particles, 1);
}

TEST_F(BattleControls, TheRageSkillWaitsForFullRage) {
  main().setRage(99);
  // At 99 the tap has no effect at all. The casts() further down covers both taps, so its single
  // Fury also proves that this one sent nothing.
  play("wait 0.1\ntap uibattle button_skill6");
  EXPECT_DOUBLE_EQ(part("slider_rage").slider(), 0.99);
  EXPECT_EQ(part("button_skill6").alpha, 0.6);
  EXPECT_FALSE(shows("group_clickeffect") || shows("group_ragefull"));
  main().setRage(100);
  play("wait 0.1\ntap uibattle button_skill6");
  EXPECT_EQ(part("button_skill6").alpha, 1);
  EXPECT_TRUE(shows("group_ragefull"));
  EXPECT_EQ(casts(), Skills{Fury});

  skills().removeMainSkill(Fury);
  // The bar belongs to the rage skill: without one it stands at 0 although the player still has
  // his rage attribute.
  uibattle::Instance().refresh();
  EXPECT_EQ(part("slider_rage").slider(), 0);
}

TEST_F(BattleControls, AnAimedVariantTakesTheStickFromItsButton) {
  HeadlessEffects& effects = HeadlessEffects::Instance();
  uibattle& battle = uibattle::Instance();
  EXPECT_FALSE(shows("group_joystick"));
  installLob();
  EXPECT_EQ(part("group_joystick").skillIndex, 4);
  // The stick lies in the place of button 4 and carries its index, so the button itself can't be
  // tapped any more.
  EXPECT_FALSE(HeadlessUI::Instance().tap("uibattle", "button_skill4"));

  battle.onSkillstick_PointerDown();
  battle.onSkillstick_Drag(0, -1, 0.25);
  EXPECT_EQ(effects.count("88"), 1);
  // A quarter of the way up the map moves the mark by 2, from (10, 9) to (10, 7), so the full way
  // is 8. Half of it to the right then gives the target x 14, which is 10 + 0.5 * 8. The entry
  // with the highest key is the latest mark.
  EXPECT_EQ(effects.moved.rbegin()->second, (ZQVector2{10, 7}));
  battle.onSkillstick_PointerUp(4, 1, 0, 0.5);
  EXPECT_EQ(effects.count("88"), 0);
  EXPECT_TRUE(shows("group_cast"));
  settle();
  EXPECT_EQ(sent<DoSkillReqC2G>().at(0).targetx(), 14);
  EXPECT_EQ(sent<DoSkillReqC2G>().at(0).targety(), 9);

  // Letting go with a different index and pressing twice in a row are out of order. However many
  // marks that makes, hiding the screen has to remove them.
  battle.onSkillstick_PointerUp(7, 1, 0, 0.5);
  battle.onSkillstick_PointerDown();
  battle.onSkillstick_PointerDown();
  battle.SetShow(false);
  EXPECT_EQ(effects.count("88"), 0);
}

TEST_F(BattleControls, AShortPressSwitchesAutoCombatWhereTheDungeonAllows) {
  play("press uibattle button_auto\nwait 0.3\nrelease uibattle button_auto");
  EXPECT_TRUE(ZQAutoCombat::Instance().isRunning());
  EXPECT_TRUE(shows("group_active") && !shows("group_notactive"));
  play("tap uibattle button_auto");
  EXPECT_FALSE(ZQAutoCombat::Instance().isRunning());
  EXPECT_TRUE(!shows("group_active") && shows("group_notactive"));

  play("press uibattle button_auto");
  // Hiding the screen ends the press, so the settings don't open after it is shown again, though
  // the button was never released.
  uibattle::Instance().SetShow(false);
  uibattle::Instance().SetShow(true);
  client->wait(1);
  EXPECT_FALSE(isShown("uiautocombatsetting"));

  static ZQCsvEctypeBaseInfo dungeon;
  dungeon.bIsHideAuto = true;
  ZQSceneManager::Instance().csvEctypeBaseInfo = &dungeon;
  // The button follows the dungeon when the end of a map change is announced. The event is
  // delivered during settle, not by the post itself.
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MapChangeFinish);
  settle();
  EXPECT_FALSE(shows("button_auto"));
}

TEST_F(BattleControls, ChangeOfTargetTakesTheNearestOtherEnemy) {
  monster(7, {11, 9});
  monster(8, {13, 9});
  // The selected monster is also the nearest, 1 away against 3, so the search has to leave it out
  // to arrive at 8.
  main().setSelectActorID(7);
  play("tap uibattle button_changetarget");
  EXPECT_EQ(main().getSelectActorID(), 8);
}

TEST_F(BattleControls, OnlyTheAssassinSeesItsStacks) {
  addStatus(main(), Shadows, 60, 2);
  EXPECT_FALSE(shows("slider_guiyingbuffstack"));
  main().setProfession(EProfessionID::EProfessionID_Assassin);
  // A status of another kind with 5 stacks mustn't count. The bar shows the plain number of
  // Shadows stacks, 2, and not a share of something.
  addStatus(main(), Might, 60, 5);
  EXPECT_TRUE(shows("slider_guiyingbuffstack"));
  EXPECT_EQ(part("slider_guiyingbuffstack").slider(), 2);
}

TEST_F(BattleControls, APeacefulMapLeavesOnlyTheJump) {
  // Here the jump sits on a screen of its own that takes the place of uibattle, and its click
  // effect has to play there.
  play("map 1\nwait 5\ntap uibattlenofight button_jump");
  EXPECT_FALSE(isShown("uibattle"));
  EXPECT_TRUE(sees("uibattlenofight", "group_clickeffect"));
  EXPECT_TRUE(main().isJumping());
}

}  // namespace
}  // namespace zq

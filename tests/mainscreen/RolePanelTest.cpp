/*
 * Checks the panel with the player's portrait, bars, values and buffs, and the joystick's idea of
 * being dragged. The panel tests change the main actor and let a frame or some seconds pass before
 * they read the controls, since the panel follows the actor instead of being told what to show.
 * The buff test depends on elapsed time, so its waits add up from one check to the next. The
 * joystick test needs a logged-in sample game and doesn't use the small tables.
 */
#include "core/ZQGameClient.h"
#include "headless/HeadlessActors.h"
#include "mainscreen/MainScreenTest.h"
#include "mainscreen/uijoystick.h"
#include "mainscreen/uimainrole.h"
#include "network/protocol.enums.h"
#include "skill/ActorBuff.h"

namespace zq {
namespace {

constexpr char kPanel[] = "uimainrole";

class RolePanelTest : public MainScreenTest {
 protected:
  static std::string text(const std::string& name) { return control(kPanel, name).GetText(); }
  static std::string icons() { return images(kPanel, "uilist_buff", "image_buff"); }
  // The duration is set before the start. Status numbers refer to the skill/status table of
  // MainScreenTables.
  void addBuff(int status, double seconds) {
    ActorBuffData* buff = player.getActorBuff().addBuff(status, 0);
    buff->setDuration(seconds);
    buff->start();
  }

  uimainrole& panel = uimainrole::Instance();
};

TEST_F(RolePanelTest, FollowsThePlayersValues) {
  player.setProfession(2);
  player.setSex(1);
  // A maximum of 0 must leave the bar empty and not divide by it.
  player.setHPMax(0);
  panel.SetShow(true);
  EXPECT_EQ(control(kPanel, "image_pro").image(), "profession2");
  EXPECT_EQ(control(kPanel, "button_myself_head").image(), "head_assassin_f");
  EXPECT_EQ(control(kPanel, "slider_hpbar").slider(), 0);
  EXPECT_TRUE(sees(kPanel, "group_vip"));
  EXPECT_FALSE(sees(kPanel, "group_pet"));

  // The bars keep fractions while the texts drop them: 12.7 of 25.4 fills half the bar and reads
  // 12.
  player.setHPMax(200);
  player.setHP(50);
  player.setMPMax(25.4);
  player.setMP(12.7);
  player.setVIPLevel(3);
  player.setFightPower(910);
  // Posted ahead of reachLevel(), whose frame then serves both events.
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MainFightPower);
  reachLevel(17);
  EXPECT_EQ(control(kPanel, "slider_hpbar").slider(), 0.25);
  EXPECT_EQ(control(kPanel, "slider_mpbar").slider(), 0.5);
  EXPECT_EQ(text("text_hp") + " " + text("text_mp") + " " + text("text_vip") + " " + text("text_level") +
                " " + text("text_fightpower"),
            "50 12 3 17 910");

  // A new maximum reaches the bars with the next frame and without an event posted here: 50 of 500
  // is 0.1, and 12.7 of 50.8 is 0.25.
  player.setAttr(ECharAttr::CharAttr_MaxHP, 500);
  player.setAttr(ECharAttr::CharAttr_MaxMP, 50.8);
  client->frame();
  EXPECT_EQ(control(kPanel, "slider_hpbar").slider(), 0.1);
  EXPECT_EQ(control(kPanel, "slider_mpbar").slider(), 0.25);

  // The panel is opened again because the setting is checked when it is shown.
  panel.SetShow(false);
  ZQGameClient::Instance().setPaidHidden(true);
  panel.SetShow(true);
  EXPECT_FALSE(sees(kPanel, "group_vip"));
}

TEST_F(RolePanelTest, ShowsTheFirstSevenBuffsAndWarnsOfTheirEnd) {
  panel.SetShow(true);
  // Status 6 lasts 3 seconds, the others 60. The icons run from the highest show order down: 9 has
  // order 0 and is left out, 1 would be the eighth, and 2 has no icon name and falls back on its
  // UI icon.
  for (int status = 1; status <= 9; ++status) addBuff(status, status == 6 ? 3 : 60);
  EXPECT_EQ(icons(), "image8 image7 image6 image5 image4 image3 sprite2");
  play("tap uimainrole uilist_buff/0/button_buff");
  EXPECT_TRUE(HeadlessUI::shows(screen("uibufflist"), "image8"));
  // Row 2 is status 6. With 2.2 seconds left it is steady, with 1.8 left it twinkles, while its
  // neighbour with a minute to go does not.
  client->wait(0.8);
  EXPECT_FALSE(sees(kPanel, "uilist_buff/2/image_twinkle"));
  client->wait(0.4);
  EXPECT_TRUE(sees(kPanel, "uilist_buff/2/image_twinkle"));
  EXPECT_FALSE(sees(kPanel, "uilist_buff/1/image_twinkle"));

  // Samples the opacity over thirty frames, since a single reading couldn't tell blinking from a
  // fixed value.
  std::set<double> opacities;
  for (int frame = 0; frame < 30; ++frame) {
    client->frame();
    opacities.insert(control(kPanel, "uilist_buff/2/image_twinkle").alpha);
  }
  EXPECT_LT(*opacities.begin(), 0.2);
  EXPECT_GT(*opacities.rbegin(), 0.8);

  // The list ends at a buff that has run out, until the server takes it away.
  client->wait(1);
  EXPECT_EQ(icons(), "image8 image7");
  player.getActorBuff().removeBuff(6);
  EXPECT_EQ(icons(), "image8 image7 image5 image4 image3 sprite2 image1");
  // This row now belongs to status 5, so the twinkle of its former buff must be gone.
  EXPECT_FALSE(sees(kPanel, "uilist_buff/2/image_twinkle"));
}

using JoystickTest = SampleGameTest;

// Hiding the stick ends the drag at once, even under a finger. Showing it again later, when the
// finger has gone, must not bring the drag back.
TEST_F(JoystickTest, IsDraggedWhileItShowsUnderAFinger) {
  logIn();
  uijoystick& stick = uijoystick::Instance();
  EXPECT_FALSE(stick.isDrag());
  HeadlessActors::Instance().joystick({1, 0}, 1);
  client->wait(0.5);
  EXPECT_TRUE(stick.isDrag());
  stick.SetShow(false);
  EXPECT_FALSE(stick.isDrag());
  stick.SetShow(true);
  client->wait(1);
  EXPECT_FALSE(stick.isDrag());
}

}  // namespace
}  // namespace zq

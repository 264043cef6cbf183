/*
 * Checks the honorary title and its weapon effect from the badge conditions to the dialogs. A test
 * writes levels, fight power and bag straight into the client through hold, then opens and taps
 * the dialog with play scripts. The fixture's server handlers do nothing, so a request stays
 * pending until the test sends an acknowledgement itself through answerTitle or answerEffect. That
 * lets a test look at the time between a request and its answer, where double taps must not send
 * twice. The player, the bag and the dialogs are shared singletons, so a later hold in the same
 * test builds on what is already open.
 */
#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "fashion/ZQHonararyTitle.h"
#include "fashion/uihonorarytitle.h"
#include "headless/HeadlessActors.h"
#include "protocol/achievement_protocol.h"
#include "shared/ZQRPManager.h"
#include "support/Bag.h"
#include "support/SampleGameTest.h"

namespace zq {
namespace {

constexpr int kSeal = 4030, kWhetstone = 4031, kRefusal = 1000;

// A performer, the third profession, and a woman: no column or action is the first of its kind. The sample's
// titles 2 to 4 have weapon effects.
class TitleTest : public SampleGameTest {
 protected:
  // Empty handlers take the two requests without answering. Were they to answer, the tests could
  // not tap again while a request is pending.
  TitleTest() {
    logIn({.level = 30, .profession = 3, .sex = 1});
    server().on<HonorTitleUpgradeReqC2G>([](const auto&) {});
    server().on<HonorEquipActiveReqC2G>([](const auto&) {});
  }
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  // Sets the whole starting state at once. A count of zero adds no stack, and fillBag runs even
  // with an empty list, so nothing of an earlier hold stays in the bag; the table of cases below
  // relies on that.
  void hold(int title, int effect, int power = 0, int seals = 0, int whetstones = 0) {
    player().setHonorID(title);
    player().setHonorWeaponEffectID(effect);
    player().setFightPower(power);
    std::vector<ItemData> bag;
    if (seals > 0) bag.push_back(stackOf(kSeal, seals));
    if (whetstones > 0) bag.push_back(stackOf(kWhetstone, whetstones));
    fillBag(bag);
  }
  // Serves both to open the dialog and to bring an open one up to date after another hold.
  void open() { uihonorarytitle::Instance().showOrRedraw(); }
  // A result other than 0 is a refusal. The id is sent even then, so a test can show that the
  // client ignores it. settle lets the client handle the message before the test goes on.
  void answerTitle(int id, int result = 0) {
    HonorTitleUpgradeAckG2C ack;
    ack.set_result(result);
    ack.set_honorid(id);
    server().send(ack);
    settle();
  }
  void answerEffect(int id, int result = 0) {
    HonorEquipActiveAckG2C ack;
    ack.set_result(result);
    ack.set_honorequipid(id);
    server().send(ack);
    settle();
  }
};

TEST_F(TitleTest, TheBadgesTellWhenARaiseIsPossible) {
  struct Case {
    int title, effect, power, seals, whetstones;
    bool titleLit, effectLit;
    const char* why;
  };
  // The rows sit on either side of each limit. Without a title, 1000 fight power lights the title
  // badge and 999 doesn't. Title 1 asks for 2 seals as well as 1500. The first effect takes 3
  // whetstones, and going on from effect 2 takes 4, but with title 3 even 99 are no use.
  const Case cases[] = {
      {0, 0, 1000, 0, 0, true, false, "fight power alone, just enough, with an empty bag"},
      {0, 0, 999, 9, 3, false, true, "the first effect, whatever the title"},
      {1, 0, 1500, 2, 2, true, false, "seals and fight power"},
      {1, 0, 1500, 1, 0, false, false, "a seal short"},
      {3, 2, 0, 0, 99, false, false, "the effect of the title's own level lights none"},
      {4, 2, 99999, 99, 4, false, true, "the highest title"},
      {4, 2, 0, 0, 3, false, false, "a whetstone short"},
      {INT_MAX, INT_MAX, 99999, 99, 99, false, false, "no such levels"},
  };
  ZQRPManager& badges = ZQRPManager::Instance();
  for (const Case& one : cases) {
    hold(one.title, one.effect, one.power, one.seals, one.whetstones);
    // The check comes straight after hold with no time let pass, and passes true; the next test
    // leaves that argument out and waits instead.
    EXPECT_EQ(badges.checkRP(RPSystem::HonoraryTitle, true), one.titleLit) << one.why;
    EXPECT_EQ(badges.checkRP(RPSystem::HonoraryEffect, true), one.effectLit) << one.why;
    EXPECT_EQ(ZQHonararyTitle::Instance().getRedPoint(), one.titleLit || one.effectLit) << one.why;
  }
}

// Levels and bag stay the same between the two checks, so only the step from 999 to 1000 can have
// lit the badge. The first check proves that it was dark before.
TEST_F(TitleTest, FightPowerAloneLightsTheBadge) {
  hold(0, 0, 999);
  client->wait(6);
  EXPECT_FALSE(ZQRPManager::Instance().checkRP(RPSystem::HonoraryTitle));
  role().setFightPower(1000);
  client->wait(6);
  EXPECT_TRUE(ZQRPManager::Instance().checkRP(RPSystem::HonoraryTitle));
}

TEST_F(TitleTest, ShowsBothLevelsForTheProfession) {
  hold(2, 0, 3000, 4);
  open();
  // Title 2 is compared with title 3: the first attribute goes from 180 to 280, and the third
  // exists only at the next level, so it has a new value but no old one. With 4 seals of 5 the
  // badge stays dark.
  play(R"(screen uihonorarytitle
          expect image_oldhonorarytitle <title:honor_2>
          expect text_attr1: 180
          expect text_attr2: 14
          expect no text_attr3
          expect text_newattr1: 280
          expect text_newattr3: 3.00%
          expect text_havefightpower: <color=#F76565FF>3000</color>
          expect text_needfightpower: 3000
          expect text_needitemname: Seal of Renown
          expect text_num: 4/5
          expect no image_redpoint_levelup)");
  EXPECT_EQ(control("uihonorarytitle", "text_attr2name").GetText(), ZQCommon::getCharAttrText("MagicAttack"));
  // There is no open here: the dialog has to notice the change in the bag by itself.
  setItemCount(kSeal, 6);
  play("await uihonorarytitle text_num: 6/5");

  // At the highest title and effect there is nothing to raise or browse to, so costs, next values
  // and buttons all have to go.
  hold(4, 4);
  open();
  play("screen uihonorarytitle");
  for (const std::string hidden : {"button_titlelevelup", "group_levelupneed", "image_newhonorarytitle",
                                   "text_newattr1", "button_effectlevelup", "button_next", "button_last"})
    play("expect no " + hidden);

  // An unknown title is logged once, and the dialog keeps the picture of title 4 that it showed
  // before.
  hold(77, 0);
  open();
  EXPECT_EQ(logged("there is no honorary title 77"), 1);
  play("await uihonorarytitle image_oldhonorarytitle <title:honor_4>");
}

TEST_F(TitleTest, ARaiseNeedsSealsThenFightPowerAndIsAskedForOnce) {
  const std::string tap = "tap uihonorarytitle button_titlelevelup";
  // Both needs are unmet, 1 seal of 2 and 1499 fight power of 1500, so the first message shows
  // which one is checked first.
  hold(1, 0, 1499, 1);
  open();
  play(tap);
  EXPECT_TRUE(toast("You lack the materials."));
  setItemCount(kSeal, 2);
  play(tap);
  EXPECT_TRUE(toast("Your fight power is too low."));
  player().setFightPower(1500);
  // The second tap comes a second later while the first request still has no answer, so it must
  // not send another.
  play(tap + "\nwait 1\n" + tap);
  EXPECT_EQ(sent<HonorTitleUpgradeReqC2G>().size(), 1);

  // Both refusals name level 2. Neither may change the stored levels or open the level-up dialog.
  answerTitle(2, kRefusal);
  answerEffect(2, kRefusal);
  EXPECT_TRUE(toast(ZQCommon::getSysErrorText(kRefusal)));
  EXPECT_EQ(std::pair(player().getHonorID(), player().getHonorWeaponEffectID()), std::pair(1, 0));
  EXPECT_FALSE(isShown("uihonorarytitlelevelup"));
}

TEST_F(TitleTest, ADoubleTapWithTheAnswerInBetweenRaisesOneTitle) {
  const std::string tap = "tap uihonorarytitle button_titlelevelup\n";
  // Seals and fight power are enough for both raises, so only the guard against quick taps can
  // hold back the second request.
  hold(1, 0, 99999, 99);
  open();
  play(tap);
  answerTitle(2);
  // The answer has ended the first request, yet these two taps follow too soon to count. After
  // another 0.4 the same tap sends the second request.
  play(tap + tap);
  EXPECT_EQ(sent<HonorTitleUpgradeReqC2G>().size(), 1);
  play("wait 0.4\n" + tap);
  EXPECT_EQ(sent<HonorTitleUpgradeReqC2G>().size(), 2);
}

TEST_F(TitleTest, TheShowStartsAnewAndEndsWithItsDialog) {
  hold(2, 2, 9000, 12);
  answerTitle(3);
  EXPECT_TRUE(ZQRPManager::Instance().checkCondition(RPSystem::HonoraryTitle, 3, true));
  // A reference to the live model, not a copy: the later checks read it again as the show goes on,
  // even after the dialog has closed.
  const HeadlessModel& model = control("uihonorarytitlelevelup", "uiactor").model;
  EXPECT_EQ(model.effect, 12023) << "before the role is dressed";
  play("wait 1");
  // The second raise comes 1 after the first. Another 1 later the first show would already have
  // revealed the actor, but the restarted one does so only by 1.5 after the second answer.
  answerTitle(4);
  play("wait 1");
  EXPECT_FALSE(sees("uihonorarytitlelevelup", "uiactor")) << "the first show's time has passed";
  play("wait 0.5");
  EXPECT_TRUE(sees("uihonorarytitlelevelup", "uiactor"));
  EXPECT_EQ(std::tuple(model.file, model.animation, model.effect),
            std::tuple("body_f", "titleup_performer_f", 12023));
  // The wait after closing gives any step of the show that is still due time to run; the animation
  // has to stay as it was.
  play("tap uihonorarytitlelevelup button_close\nwait 1");
  EXPECT_EQ(model.animation, "titleup_performer_f");
}

TEST_F(TitleTest, TheEffectsDotGoesOutWithTheRaise) {
  // Whetstones are plentiful, so after the raise to effect 2 only the level of title 3 can keep
  // the dot dark. The next effect can still be browsed to, and its button shows without a dot.
  hold(3, 0, 0, 0, 99);
  open();
  play(R"(screen uihonorarytitle
          expect Weapon effect-Ember
          expect image_redpoint_exclusiveweapon
          expect no button_next)");
  answerEffect(2);
  EXPECT_FALSE(ZQHonararyTitle::Instance().getRedPoint());
  play(R"(tap uihonorarytitle button_next
          screen uihonorarytitle
          expect button_effectlevelup
          expect no image_redpoint_exclusiveweapon)");
}

TEST_F(TitleTest, BrowsesToTheNextEffectAndRaisesIt) {
  hold(4, 2, 0, 0, 3);
  open();
  // Effect 2 is held and effect 3 is the next. The value 22(+10) reads as 22 now and 10 more after
  // the raise, which is why 32 is expected once the server has agreed. With 3 whetstones of 4 the
  // confirmation is refused.
  play(R"(screen uihonorarytitle
          expect <color=#FF9933FF>Weapon effect-Ember</color>
          expect effect 12023
          expect no button_effectlevelup
          expect no button_last
          tap uihonorarytitle button_next
          screen uihonorarytitle
          expect effect 12033
          expect no button_next
          tap uihonorarytitle button_attr
          screen uihonorarytitle
          expect Effect attributes-Frost
          expect text_buttonattr: Back
          expect text_weaponattr1: 22(+10)
          expect text_weaponattr2: 0.12%
          expect no uiactor_weapon
          tap uihonorarytitle button_last
          screen uihonorarytitle
          expect Effect attributes-Ember
          expect no text_weaponattr2
          tap uihonorarytitle button_next
          tap uihonorarytitle button_effectlevelup
          tap uiweaponeffectlevelup button_confirm
          await uinotification You lack the materials.)");
  // The confirmation is still open and has to count the new whetstone. After confirming, the raise
  // button is tapped again, so a confirmation is open when the answer arrives.
  setItemCount(kWhetstone, 4);
  play(R"(await uiweaponeffectlevelup text_num: 4/4
          tap uiweaponeffectlevelup button_confirm
          tap uihonorarytitle button_effectlevelup)");
  EXPECT_EQ(sent<HonorEquipActiveReqC2G>().size(), 1);

  answerEffect(3);
  EXPECT_EQ(HeadlessActors::Instance().main()->weaponEffect, 12033);
  play(R"(await uihonorarytitle text_weaponattr1: 32
          tap uiweaponeffectlevelup button_confirm)");
  EXPECT_EQ(sent<HonorEquipActiveReqC2G>().size(), 1) << "the level that it asked about has been reached";
  EXPECT_FALSE(isShown("uiweaponeffectlevelup"));
}

}  // namespace
}  // namespace zq
